namespace Brelvox.ApiTest;

/// <summary>The server's routes that the API test scene tries. A route only names its case: the model that is called builds the address.</summary>
public static partial class ApiTestCatalog
{
    private const string AfterGame = "/:id/:id";

    /// <summary>In the order in which they are listed and run.</summary>
    public static readonly CatalogEntry[] CatalogEntries =
    [
        new("/popup_infos", "POST"),
        new("/users/:id/menu/:id", "GET"),
        new("/users/:id/menu", "POST"),
        new("/:id/user_infos_flg", "GET"),
        new("/users/:id/select", "GET"),
        new("/sign_in", "POST"),
        new("/account_infos_flg", "GET"),
        new("/users/:id/rockets", "GET"),
        new("/play/:q_type/:stage/:user_id", "GET"),
        new("/play/start", "POST"),
        new("/play/finish", "POST"),
        new("/check", "GET"),
        new("/init", "GET"),
        new("/kiyaku", "GET"),
        new("/users/:id/seiseki/:id", "GET"),
        new("/users/:id/comet_medals", "GET"),
        new("/users/:id/comet_questions", "GET"),
        new("/users/:id/content_shows", "POST"),
        new("/dungeons/start", "POST"),
        new("/users/update", "POST"),
        new("/dungeons/finish", "POST"),
        new("/users/:id/rockets", "POST"),
        new("/users/:id/seiseki/top", "GET"),
        new("/taikai/monthly/:id/:id", "GET"),
        new("/taikai/start", "POST"),
        new("/taikai/monthlypractice/:id/:id", "GET"),
        new("/account_infos", "POST"),
        new("/taikai/finish", "POST"),
        new("/:id/user_infos", "POST"),
        new("/play/stop", "POST"),
        new("/comet_open_sub_questions", "POST"),
        new("/dungeons/onestroke/:id/:id", "GET"),
        new("/users/:id/comet_questions/:id", "GET"),
        new("/comet_answers", "POST"),
        new("/account_infos_first", "GET"),
        new("/users/create", "POST"),
        new("/extra_play/start", "POST"),
        new("/extra_play/finish", "POST"),
        new("/sign_up", "POST"),
        new("/dungeons/stop", "POST"),
        new("/users/:id/menu/:id/open", "POST"),
        new("/dungeons/squarepuzzle/:id/:id", "GET"),
        new("/dungeons/inorder/:id/:id", "GET"),
        new("/play/:id/:id/:id", "GET"),
        new("/dungeons/laserbeam/:id/:id", "GET"),
        new("/comet_watch_question_arrivals", "POST"),
        new("/accounts/email_regist2", "POST"),
        new("/dungeons/numberslime/:id/:id", "GET"),
        new("/extra_play/exsquarepuzzle/:id/:id", "GET"),
        new("/extra_play/extwinmaze/:id/:id", "GET"),
        new("/dungeons/digmaze/:id/:id", "GET"),
        new("/questionnaire_answers", "POST"),
        new("/extra_play/:id/:id/:id", "GET"),
        new("/accounts/get_notice", "POST"),
        new("/extra_play/exmoaimaze/:id/:id", "GET"),
        new("/dungeons/moaimaze/:id/:id", "GET"),
        new("/taikai/stop", "POST"),
        new("/dungeons/othello/:id/:id", "GET"),
        new("/extra_play/exdevelopment/:id/:id", "GET"),
        new("/taikai/:id/:id", "GET"),
        new("/dungeons/rotatedoor/:id/:id", "GET"),
        new("/dungeons/bomb2nd/:id/:id", "GET"),
        new("/dungeon_resets", "POST"),
        new("/dungeons/numberballoon/:id/:id", "GET"),
        new("/accounts/email_connect2", "GET"),
        new("/users/choose", "POST"),
        new("/extra_play/stop", "POST"),
        new("/comet_read_tutorials", "POST"),
        new("/users/delete", "POST"),
        new("/accounts/email_settings", "POST"),
        new("/accounts/del_notice", "POST"),
        new("/contact", "POST"),
        new("/accounts/set_notice", "POST"),
        new("/users/noreview", "POST"),
        new("/users/review", "POST"),
    ];

    public static List<ApiTestCaseDefinition> Load() =>
        [.. CatalogEntries.Select(entry => CreateDefinition(entry.Route, entry.Method))];

    public static ApiTestCaseDefinition CreateDefinition(string route, string method)
    {
        var rule = Rules.First(rule => rule.Fits(route, method));
        var hint = rule.NamesGame ? ExtractHint(route, rule.Part) : "";
        return new ApiTestCaseDefinition(rule.HandlerKey, route, method, rule.Suite, rule.Notes, hint);
    }

    /// <summary>The game that a route names after its prefix, or nothing.</summary>
    public static string ExtractHint(string route, string prefix)
    {
        if (route.Split(prefix, 2) is not [_, var rest])
            return "";
        return rest.Split(AfterGame, 2) is [var game, _] ? game : "";
    }

    public readonly record struct CatalogEntry(string Route, string Method);
}

using static Brelvox.ApiTest.ApiTestSuite;

namespace Brelvox.ApiTest;

public static partial class ApiTestCatalog
{
    /// <summary>The first that fits a route decides; the last fits all.</summary>
    private static readonly Rule[] Rules =
    [
        new(Excluded, "sign_up_unsafe", "Unsafe for existing production accounts.", Part: "/sign_up"),
        new(GameplayAuto, "play_start", "Play start.", Part: "/play/start"),
        new(GameplayAuto, "play_finish", "Play finish.", Part: "/play/finish"),
        new(GameplayAuto, "play_stop", "Play stop.", Part: "/play/stop"),
        new(GameplayAuto, "play_prepare", "Play prepare.", End: "/play/:q_type/:stage/:user_id"),
        new(GameplayAuto, "play_prepare", "Play prepare.", End: "/play/:id/:id/:id"),
        new(GameplayAuto, "taikai_start", "Taikai start.", Part: "/taikai/start"),
        new(GameplayAuto, "taikai_finish", "Taikai finish.", Part: "/taikai/finish"),
        new(GameplayAuto, "taikai_stop", "Taikai stop.", Part: "/taikai/stop"),
        new(GameplayAuto, "taikai_prepare_monthlypractice", "Monthly practice prepare.", Part: "/taikai/monthlypractice/"),
        new(GameplayAuto, "taikai_prepare_monthly", "Monthly prepare.", Part: "/taikai/monthly/"),
        new(ReadAuto, "ranking", "Taikai ranking.", End: "/taikai/:id/:id"),
        new(GameplayAuto, "dungeon_start", "Dungeon start.", Part: "/dungeons/start"),
        new(GameplayAuto, "dungeon_finish", "Dungeon finish.", Part: "/dungeons/finish"),
        new(GameplayAuto, "dungeon_stop", "Dungeon stop.", Part: "/dungeons/stop"),
        new(IrreversibleAuto, "dungeon_reset", "Dungeon reset.", Part: "/dungeon_resets"),
        new(
            GameplayAuto,
            "dungeon_prepare_specific",
            "Specific dungeon prepare.",
            Part: "/dungeons/",
            End: "/:id/:id",
            NamesGame: true
        ),
        new(GameplayAuto, "extra_start", "Vazirorerez start.", Part: "/extra_play/start"),
        new(GameplayAuto, "extra_finish", "Vazirorerez finish.", Part: "/extra_play/finish"),
        new(GameplayAuto, "extra_stop", "Vazirorerez stop.", Part: "/extra_play/stop"),
        new(GameplayAuto, "extra_prepare", "Vazirorerez prepare.", End: "/extra_play/:id/:id/:id"),
        new(
            GameplayAuto,
            "extra_prepare_specific",
            "Specific vazirorerez prepare.",
            Part: "/extra_play/",
            End: "/:id/:id",
            NamesGame: true
        ),
        new(ReadAuto, "check", "Check update.", End: "/check"),
        new(ReadAuto, "init", "Init.", End: "/init"),
        new(ReadAuto, "contract", "Contract.", End: "/kiyaku"),
        new(StatefulAuto, "sign_in", "Re-authenticate current session.", End: "/sign_in"),
        new(ReadAuto, "account_infos", "Account news.", End: "/account_infos"),
        new(ReadAuto, "account_infos_first", "Newest account news.", End: "/account_infos_first"),
        new(ReadAuto, "account_infos_flg", "Account news flag.", End: "/account_infos_flg"),
        new(ReadAuto, "popup_infos", "Popup infos.", End: "/popup_infos"),
        new(ReadAuto, "get_notice", "Get notice.", End: "/accounts/get_notice"),
        new(IrreversibleAuto, "set_notice", "Set notice.", End: "/accounts/set_notice"),
        new(IrreversibleAuto, "del_notice", "Delete notice.", End: "/accounts/del_notice"),
        new(IrreversibleAuto, "email_register", "Register email.", End: "/accounts/email_regist2"),
        new(IrreversibleAuto, "email_connect", "Request email restore.", End: "/accounts/email_connect2"),
        new(IrreversibleAuto, "email_settings", "Email settings.", End: "/accounts/email_settings"),
        new(IrreversibleAuto, "contact", "Contact form.", End: "/contact"),
        new(IrreversibleAuto, "survey_answer", "Survey answer.", End: "/questionnaire_answers"),
        new(ReadAuto, "users_select", "Get users.", End: "/users/:id/select"),
        new(ReadAuto, "space_menu", "Main menu.", End: "/users/:id/menu"),
        new(ReadAuto, "menu_planet", "Planet menu.", End: "/users/:id/menu/:id"),
        new(StatefulAuto, "vazirorerez_open_card", "Vazirorerez open card.", End: "/users/:id/menu/:id/open"),
        new(StatefulAuto, "rockets_get", "Get rockets.", End: "/users/:id/rockets", Method: "GET"),
        new(StatefulAuto, "rockets_post", "Change rocket for target user.", End: "/users/:id/rockets", Method: "POST"),
        new(ReadAuto, "player_grades_top", "Player grades top.", End: "/users/:id/seiseki/top"),
        new(ReadAuto, "player_grades", "Player grades.", End: "/users/:id/seiseki/:id"),
        new(StatefulAuto, "comet_medals", "Comet medals.", End: "/users/:id/comet_medals"),
        new(StatefulAuto, "comet_questions", "Comet questions.", End: "/users/:id/comet_questions"),
        new(StatefulAuto, "comet_question_query", "Comet question detail.", End: "/users/:id/comet_questions/:id"),
        new(StatefulAuto, "content_shows", "Content shows.", End: "/users/:id/content_shows"),
        new(StatefulAuto, "users_update", "Update sandbox user.", End: "/users/update"),
        new(StatefulAuto, "users_create", "Create sandbox user.", End: "/users/create"),
        new(StatefulAuto, "users_delete", "Delete sandbox user.", End: "/users/delete"),
        new(StatefulAuto, "users_choose", "Switch active users.", End: "/users/choose"),
        new(IrreversibleAuto, "accept_review", "Accept review.", End: "/users/review"),
        new(IrreversibleAuto, "reject_review", "Reject review.", End: "/users/noreview"),
        new(ReadAuto, "user_infos", "User news.", End: "/:id/user_infos"),
        new(ReadAuto, "user_infos_flg", "User news flag.", End: "/:id/user_infos_flg"),
        new(StatefulAuto, "comet_open_sub_questions", "Open comet sub question.", End: "/comet_open_sub_questions"),
        new(StatefulAuto, "comet_answers", "Post comet answer.", End: "/comet_answers"),
        new(
            StatefulAuto,
            "comet_watch_question_arrivals",
            "Watch comet question arrival.",
            End: "/comet_watch_question_arrivals"
        ),
        new(StatefulAuto, "comet_read_tutorials", "Read comet tutorials.", End: "/comet_read_tutorials"),
        new(Excluded, "excluded", "No client-side wrapper was mapped."),
    ];

    /// <param name="Part">What the route has to contain.</param>
    /// <param name="End">What it has to end with.</param>
    /// <param name="NamesGame">A qtype follows the part.</param>
    private sealed record Rule(
        ApiTestSuite Suite,
        string HandlerKey,
        string Notes,
        string Part = "",
        string End = "",
        string? Method = null,
        bool NamesGame = false
    )
    {
        public bool Fits(string route, string method) =>
            route.Contains(Part, StringComparison.Ordinal)
            && route.EndsWith(End, StringComparison.Ordinal)
            && (Method is null || Method == method);
    }
}

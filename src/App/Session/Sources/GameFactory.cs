using Brelvox.HTTP;
using DataController.Json;
using DataController.Sql;

namespace DataController;

/// <summary>Fetches what a play needs and makes its source: from the server, or offline from what came with the game.</summary>
public sealed class GameFactory(string qtype, Stage stage, bool isRenewal = true, int dungeonLevel = 0)
{
    private static bool isOffline;

    private readonly string qtype = !isRenewal && !isOffline && qtype == Const.Qtypes.TUTORIAL ? "tutorial3" : qtype;
    private JsonMap? baseNode;
    private bool cancelled;

    /// <summary>The name of a question that an offline play is to have, whatever its stage (developer tools).</summary>
    public string FirstQuestion { get; init; } = "";

    /// <summary>A refusal that opens no dialog, because the caller has a better answer (developer tools).</summary>
    public string? OwnCode { get; init; }

    /// <summary>Counts for all plays until it is set again.</summary>
    public static void SetOffline(bool flag) => isOffline = flag;

    /// <summary>The child gave up waiting for the content: there is no play.</summary>
    public bool Cancelled() => cancelled;

    public async Task GetContents(bool freePlay)
    {
        baseNode = isOffline ? ReadBuiltIn() : await WWWManager.Instance.SendData(null, Route(freePlay), ownCode: OwnCode);
        cancelled = baseNode == null;
    }

    public IGame GetGame() => isOffline ? new SqlGame(baseNode!, qtype, stage) : new JsonGame(baseNode!, stage);

    private string Route(bool freePlay)
    {
        var route =
            stage.IsExtra() ? Urls.VAZIROREREZ_PREPARE
            : stage == Stage.dungeon ? Urls.DUNGEON_PLAY_PREPARE
            : IsTaikai() ? Urls.TAIKAI_PREPARE
            : freePlay ? Urls.FREEPLAY_PREPARE
            : Urls.PLAY_PREPARE;
        return route
            .ForUser()
            .With("[QTYPE]", Uri.EscapeDataString(qtype))
            .With("[STAGE]", (int)stage)
            .With("[NUMBER]", dungeonLevel);
    }

    private bool IsTaikai() =>
        qtype is Const.Qtypes.WORLDCUP or Const.Qtypes.WORLDCUP_PRACTICE or Const.Qtypes.MONTHLY or Const.Qtypes.MONTHLY_PRACTICE;

    /// <summary>A table made for this very play, or else the stage's part of the game's questions.</summary>
    private JsonMap ReadBuiltIn()
    {
        var name = BuiltInName();
        Log.Info($"Loading offline JSON: {name}");
        return BuiltInJson.Read(name)
            ?? ShippedQuestions.Of(qtype, stage, FirstQuestion)
            ?? throw new FileNotFoundException($"{name}のJSONがない！");
    }

    private string BuiltInName() =>
        qtype switch
        {
            Const.Qtypes.WORLDCUP or Const.Qtypes.MONTHLY or Const.Qtypes.TUTORIAL => $"{stage}",
            Const.Qtypes.WORLDCUP_PRACTICE or Const.Qtypes.MONTHLY_PRACTICE => $"{stage}practice",
            _ when stage.IsExtra() => $"{qtype}_{stage - Stage.ex_easy + Stage.easy}",
            _ when stage is Stage.test or Stage.junior => qtype,
            _ => $"{qtype}_{stage}",
        } + (stage == Stage.dungeon ? $"{dungeonLevel}" : "");
}

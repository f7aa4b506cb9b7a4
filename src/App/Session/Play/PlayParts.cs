namespace Core;

/// <summary>What follows from the game and the kind of play.</summary>
public static class PlayParts
{
    private const string UsualView = "NormalView";

    /// <summary>Whether a class can play it in a lesson: a game or a mix on a stage of its own. Contests, weeks and towers have other scenes around them.</summary>
    public static bool FitsLesson(string qtype, Stage stage) =>
        stage is >= Stage.test and <= Stage.veryhard or Stage.junior && ViewName(qtype, stage) == UsualView;

    /// <summary>The name of the view that suits a play.</summary>
    public static string ViewName(string qtype, Stage stage) =>
        qtype switch
        {
            Const.Qtypes.WORLDCUP or Const.Qtypes.WORLDCUP_PRACTICE => "WorldCupView",
            Const.Qtypes.MONTHLY or Const.Qtypes.MONTHLY_PRACTICE => "MonthlyView",
            _ => stage.IsExtra() ? "VazirorerezView" : UsualView,
        };
}

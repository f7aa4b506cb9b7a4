namespace Core;

/// <summary>What every loader does to put a play together.</summary>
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

    /// <summary>One row of points for each game of the play. The host of a mix is told which games these are.</summary>
    public static int[][] PointTable(IGame game, string qtype, Stage stage, AbstractGameController controller)
    {
        if (!Const.Qtypes.IsMixGame(qtype))
            return
            [
                [game.NormalPoint(), game.HintPoint(), game.MinusPoint(), game.BonusScore(), game.BonusHintScore()],
            ];
        var mix = (MixQuestionManager)game.Questions(stage);
        controller.SetMixQtypes(mix.Qtypes());
        return mix.Points();
    }
}

namespace Core;

/// <summary>What every loader does to put a play together.</summary>
public static class PlayParts
{
    /// <summary>The name of the view that suits a play.</summary>
    public static string ViewName(string qtype, Stage stage) =>
        qtype switch
        {
            Const.Qtypes.WORLDCUP or Const.Qtypes.WORLDCUP_PRACTICE => "WorldCupView",
            Const.Qtypes.MONTHLY or Const.Qtypes.MONTHLY_PRACTICE => "MonthlyView",
            _ => stage.IsExtra() ? "VazirorerezView" : "NormalView",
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

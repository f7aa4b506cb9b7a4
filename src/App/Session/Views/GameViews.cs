namespace Core;

/// <summary>Which heads-up view a play gets.</summary>
public static class GameViews
{
    public static HudView Create(Node scene, string qtype, Stage stage)
    {
        HudView view = qtype switch
        {
            Const.Qtypes.WORLDCUP or Const.Qtypes.WORLDCUP_PRACTICE => new WorldCupView(),
            Const.Qtypes.MONTHLY or Const.Qtypes.MONTHLY_PRACTICE => new MonthlyView(),
            _ => stage.IsExtra() ? new VazirorerezView() : new NormalView(),
        };
        return Make.Cover(scene, view.GetType().Name).Add(view);
    }
}

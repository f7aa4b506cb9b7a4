namespace Core;

/// <summary>The heads-up views by their names.</summary>
public static class GameViews
{
    /// <summary>A kind of play that has no view of its own gets the normal one.</summary>
    public static HudView Create(Node scene, string name) =>
        Make.Cover(scene, name)
            .Add<HudView>(
                name switch
                {
                    nameof(WorldCupView) => new WorldCupView(),
                    nameof(MonthlyView) => new MonthlyView(),
                    nameof(VazirorerezView) => new VazirorerezView(),
                    _ => new NormalView(),
                }
            );
}

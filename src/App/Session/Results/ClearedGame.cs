namespace Core;

/// <summary>A stage that has just earned stars: the planet that the game stands on shows it when the child comes back.</summary>
public static class ClearedGame
{
    private static readonly Dictionary<bool, (string Qtype, Stage Stage, int Stars)> Waiting = [];

    public static void Set(bool onPremiumPlanet, string qtype, Stage stage, int stars) =>
        Waiting[onPremiumPlanet] = (qtype, stage, stars);

    public static (string Qtype, Stage Stage, int Stars)? Peek(bool onPremiumPlanet) =>
        Waiting.TryGetValue(onPremiumPlanet, out var cleared) ? cleared : null;

    /// <summary>Gives it once.</summary>
    public static (string Qtype, Stage Stage, int Stars)? Take(bool onPremiumPlanet) =>
        Waiting.Remove(onPremiumPlanet, out var cleared) ? cleared : null;
}

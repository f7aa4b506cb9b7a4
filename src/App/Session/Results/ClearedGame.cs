namespace Core;

/// <summary>A stage that has just earned stars: the planet that the game stands on shows it when the child comes back.</summary>
public static class ClearedGame
{
    private static readonly Dictionary<(int Child, bool OnPremiumPlanet), (string Qtype, Stage Stage, int Stars)> Waiting = [];

    public static void Set(bool onPremiumPlanet, string qtype, Stage stage, int stars) =>
        Waiting[Place(onPremiumPlanet)] = (qtype, stage, stars);

    public static (string Qtype, Stage Stage, int Stars)? Peek(bool onPremiumPlanet) =>
        Waiting.TryGetValue(Place(onPremiumPlanet), out var cleared) ? cleared : null;

    public static void Forget(bool onPremiumPlanet) => Waiting.Remove(Place(onPremiumPlanet));

    /// <summary>Another child of the family may be the next to play.</summary>
    private static (int Child, bool OnPremiumPlanet) Place(bool onPremiumPlanet) => (BaseResponse.UserId, onPremiumPlanet);
}

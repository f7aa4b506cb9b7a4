namespace Brelvox.UI.Menu;

/// <summary>Where the small things in the sky stand, on a strip whose middle is 0.</summary>
public static class PlanetPlaceInfo
{
    public static readonly PlanetPlace[] PlanetPlaces =
    [
        new("planet_small_pink", new Vector2(-360, 250), 0.36f, Depth: 1),
        new("moon", new Vector2(400, -150), 0.3f, Depth: 1),
        new("planet_small_blue", new Vector2(1050, 230), 0.42f, Depth: 1),
        new("asteroid", new Vector2(-1000, -110), 0.3f, Depth: 1),
        new("satellite", new Vector2(430, 280), 0.6f, Depth: 0),
        new("ufo", new Vector2(-1100, 300), 0.55f, Depth: 0),
    ];

    /// <param name="Depth">0 on the near strip, 1 on the far one.</param>
    public sealed record PlanetPlace(string Art, Vector2 Position, float Scale, int Depth);
}

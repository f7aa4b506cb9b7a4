using Games.Kit.Paths;

namespace Games.JunbanPlane;

/// <summary>A sky with its gates and storm clouds, measured in units from its middle, y up. It knows one way through.</summary>
public sealed class SkyLevel
{
    public const float GateRadius = 1.15f,
        StormRadius = 1.5f;

    private readonly Vector2[] way;
    private readonly List<int> stops;

    /// <param name="recipe">"size", "storms", the "way" from the plane's place on, and which of its points are "gates".</param>
    /// <exception cref="FormatException">The level has no plane or no gates.</exception>
    public SkyLevel(JsonMap recipe)
    {
        way = Polyline.Parse(recipe.Text("way"));
        stops = [0, .. recipe.Ints("gates")];
        if (stops.Count < 2 || stops[^1] >= way.Length || stops.Zip(stops.Skip(1)).Any(leg => leg.First >= leg.Second))
            throw new FormatException("A level needs a plane, and gates along its way.");
        Size = Polyline.Parse(recipe.Text("size")) is [var size] ? size : throw new FormatException("The level has no size.");
        Gates = [.. stops.Skip(1).Select(stop => way[stop])];
        Storms = Polyline.Parse(recipe.Text("storms"));
    }

    public Vector2 Size { get; }
    public Vector2 Start => way[0];

    /// <summary>Gate 1 comes first.</summary>
    public Vector2[] Gates { get; }
    public Vector2[] Storms { get; }

    public static SkyLevel Of(JsonMap question) => new(Recipes.Of(question, typeof(SkyLevel)));

    /// <summary>Where a finger leads the plane from the gate before to this one.</summary>
    public Vector2[] Leg(int gate) => Polyline.Paced(Polyline.Rounded(way[stops[gate - 1]..(stops[gate] + 1)], 2), 0.6f);
}

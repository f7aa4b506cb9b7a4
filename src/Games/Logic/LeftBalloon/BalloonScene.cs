namespace Games.LeftBalloon;

/// <summary>Where an arrow lies, and where it points: degrees counter-clockwise from the right.</summary>
public readonly record struct ArrowPlace(Vector2 At, float Angle)
{
    public Vector2 Way => new(float.CosPi(Angle / 180), float.SinPi(Angle / 180));

    /// <summary>How far the arrow flies until it is nearest to a point.</summary>
    public float WayTo(Vector2 point) => MathF.Max(0, Vector2.Dot(point - At, Way));

    /// <summary>How near to a point its flight comes.</summary>
    public float Passes(Vector2 point) => Vector2.Distance(point, At + Way * WayTo(point));

    public bool Hits(Vector2 balloon) => Passes(balloon) < BalloonScene.Radius;

    /// <summary>The eye can tell whether it hits: it goes well through the balloon, or well past it.</summary>
    public bool IsClearAbout(Vector2 balloon) => Passes(balloon) is < BalloonScene.ClearHit or > BalloonScene.ClearMiss;
}

/// <summary>Balloons and arrows anywhere in the sky, measured from its middle.</summary>
public sealed record BalloonScene(IReadOnlyList<Vector2> Balloons, IReadOnlyList<ArrowPlace> Arrows)
{
    public const float Radius = 52,
        ClearHit = 26,
        ClearMiss = 86,
        ArrowLength = 150;

    public static readonly Vector2 Size = new(880, 800);

    /// <summary>The numbers, from 0, of the balloons that no arrow touches.</summary>
    public IEnumerable<int> Survivors =>
        Enumerable.Range(0, Balloons.Count).Where(i => !Arrows.Any(arrow => arrow.Hits(Balloons[i])));

    public static string BalloonName(int index) => $"balloon_{index + 1}";

    public static string ArrowName(int index) => $"arrow_{index + 1}";

    /// <exception cref="FormatException">There is no such scene, or it has no balloon.</exception>
    public static BalloonScene Read(JsonMap question)
    {
        var recipe = Recipes.Of(question, typeof(BalloonScene));
        var balloons = Run(recipe, BalloonName, 2).ConvertAll(place => new Vector2(place[0], place[1]));
        var arrows = Run(recipe, ArrowName, 3).ConvertAll(place => new ArrowPlace(new(place[0], place[1]), place[2]));
        return balloons.Count > 0 ? new(balloons, arrows) : throw new FormatException("The scene has no balloon.");
    }

    /// <summary>The things of one kind, up to the first missing number.</summary>
    private static List<List<int>> Run(JsonMap recipe, Func<int, string> name, int numbers)
    {
        var things = Enumerable.Range(0, recipe.Count).Select(name).TakeWhile(recipe.ContainsKey).Select(recipe.Ints).ToList();
        return things.TrueForAll(thing => thing.Count == numbers)
            ? things
            : throw new FormatException($"\"{name(0)}\" and its like need {numbers} numbers each.");
    }
}

namespace Games.FindShape;

/// <summary>A move is the number of a wanted shape, in the picture's order.</summary>
public sealed class FindShapeRules : GameRules
{
    private const float SmallestShape = 64;

    /// <summary>Shapes don't fill their boxes, so the middles of two may be as near as this share of their sizes.</summary>
    private const float Nearest = 0.47f;

    public override string Qtype => "findshape";

    public override GameKind Kind => GameKind.Junior;

    public override Solution? Solve(JsonMap question, int limit = 10_000_000) =>
        new([.. Enumerable.Range(0, FindShapeScene.Targets).Select(i => $"{i}")], FindShapeScene.Read(question).Shapes.Count());

    public override string Form(JsonMap question)
    {
        var scene = FindShapeScene.Read(question);
        return $"{scene.Theme.Name} {scene.Wanted}";
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var shapes = FindShapeScene.Read(question).Shapes.ToList();
        var picture = Area.At(Vector2.Zero, FindShapeScene.Size);
        if (shapes.Exists(shape => shape.Size < SmallestShape))
            yield return "has a shape that is too small";
        if (shapes.Exists(shape => !picture.Grow(-shape.Size / 2).Contains(shape.At)))
            yield return "has a shape that sticks out of the picture";
        if (shapes.Index().Any(one => shapes.Take(one.Index).Any(other => Overlap(one.Item, other))))
            yield return "has shapes that overlap";
    }

    private static bool Overlap(SceneShape one, SceneShape other) =>
        Vector2.Distance(one.At, other.At) < (one.Size + other.Size) * Nearest;
}

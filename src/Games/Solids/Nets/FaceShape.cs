namespace Games.Nets;

/// <summary>An edge on which another face may hang.</summary>
/// <param name="Turn">From this face's heading to that one's, in degrees against the clock.</param>
public readonly record struct FaceSide(Vector2 Middle, int Turn);

/// <summary>A flat piece whose hinge lies on the x axis, centred on the origin, and which reaches towards +y. A square is one unit wide.</summary>
/// <param name="outline">Clockwise. If a corner points inwards, it is the first.</param>
public sealed class FaceShape(Vector2[] outline, params FaceSide[] sides)
{
    public const int Ahead = 0,
        Left = 90,
        Back = 180,
        Right = 270;

    private const float TriangleHeight = 0.8660254f;

    public static FaceShape Square { get; } = Rectangle(1, 1);

    /// <summary>Two squares along its hinge.</summary>
    public static FaceShape Rect { get; } = Rectangle(2, 1);

    /// <summary>Two squares away from its hinge.</summary>
    public static FaceShape LongRect { get; } = Rectangle(1, 2);

    public static FaceShape Triangle { get; } =
        new(
            [new(-0.5f, 0), new(0, TriangleHeight), new(0.5f, 0)],
            new FaceSide(new(-0.25f, TriangleHeight / 2), 60),
            new FaceSide(new(0.25f, TriangleHeight / 2), 300),
            new FaceSide(Vector2.Zero, Back)
        );

    public IReadOnlyList<Vector2> Outline => outline;

    public IReadOnlyList<FaceSide> Sides => sides;

    public Vector2 Middle { get; } = outline.Aggregate(Vector2.Add) / outline.Length;

    private IEnumerable<(Vector2 From, Vector2 To)> Edges => outline.Zip([.. outline[1..], outline[0]]);

    /// <summary>What is left of this shape when a part is cut away.</summary>
    /// <param name="turns">The sides that still take a neighbour.</param>
    public FaceShape Cut(Vector2[] rest, params int[] turns) =>
        new(rest, Array.FindAll(sides, side => turns.Contains(side.Turn)));

    /// <summary>Two points on each unit of its edge: faces that meet along an edge share them.</summary>
    /// <param name="inset">Moves them into the face.</param>
    public IEnumerable<Vector2> Stitches(float inset = 0) =>
        from edge in Edges
        let count = 2 * Math.Max(1, (int)(Vector2.Distance(edge.From, edge.To) + 0.01f))
        from i in Enumerable.Range(0, count)
        select Vector2.Lerp(edge.From, edge.To, (i + 0.5f) / count) + Inwards(edge) * inset;

    /// <summary>The outline, so far further in all round.</summary>
    public IEnumerable<Vector2> Inset(float by) =>
        Edges.Zip(
            Edges.SkipLast(1).Prepend(Edges.Last()),
            (edge, before) =>
                edge.From + (Inwards(edge) + Inwards(before)) * by / (1 + Vector2.Dot(Inwards(edge), Inwards(before)))
        );

    public bool Contains(Vector2 point) =>
        Edges.Count(edge =>
            edge.From.Y > point.Y != edge.To.Y > point.Y
            && point.X < float.Lerp(edge.From.X, edge.To.X, (point.Y - edge.From.Y) / (edge.To.Y - edge.From.Y))
        ) % 2
        == 1;

    private static Vector2 Inwards((Vector2 From, Vector2 To) edge) =>
        Vector2.Normalize(new Vector2(edge.To.Y - edge.From.Y, edge.From.X - edge.To.X));

    private static FaceShape Rectangle(float width, float depth) =>
        new(
            [new(-width / 2, 0), new(-width / 2, depth), new(width / 2, depth), new(width / 2, 0)],
            new FaceSide(new(0, depth), Ahead),
            new FaceSide(new(-width / 2, depth / 2), Left),
            new FaceSide(new(width / 2, depth / 2), Right),
            new FaceSide(Vector2.Zero, Back)
        );
}

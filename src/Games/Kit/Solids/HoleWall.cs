using Brelvox.Engine.Space;

namespace Games.Kit.Solids;

/// <summary>
/// A wall of square tiles between two posts, with a hole for a figure to pass. Its origin is its middle. Unturned it takes an outline seen from
/// <see cref="LookFrom.Front"/>; turned about y by 90 one from the left, by -90 one from the right.
/// </summary>
public sealed class HoleWall
{
    public const float Thickness = 0.24f;

    /// <summary>How far the posts reach beyond the tiles, to the sides and upwards.</summary>
    public const float PostMargin = 0.6f;

    private const float PostWidth = 0.34f,
        KnobRadius = 0.28f;

    private static readonly Colour TileColour = Colour.Hex("#fff1d6"),
        PostColour = Colour.Hex("#ff8f7a"),
        KnobColour = Colour.Hex("#ffd75e");

    private readonly Node body;
    private readonly MeshView tiles,
        posts;

    public HoleWall(Node space)
    {
        Node = new Node("wall", space);
        body = new Node("body", Node);
        tiles = Make.Cubes(body, Meshes.Cube, Colour.Clear);
        tiles.Node.Scale = new Vector3(1, 1, Thickness);
        posts = Make.Solid(body, Meshes.Cube, Colour.Clear);
    }

    public Node Node { get; }

    /// <param name="hole">The tiles that are left out; (0, 0) is the lower left one.</param>
    /// <param name="legs">How far the posts reach below the tiles.</param>
    public void Show(int columns, int rows, FlatFigure hole, float legs = 0)
    {
        var places = (
            from x in Enumerable.Range(0, columns)
            from y in Enumerable.Range(0, rows)
            where !hole.Cells.Contains((x, y))
            select new Cube(x, y, 0)
        ).ToList();
        body.Angles = Vector3.Zero;
        tiles.Colour = places.Count == 0 ? Colour.Clear : TileColour;
        if (places.Count > 0)
        {
            var figure = new CubeFigure(places);
            tiles.Mesh = CubeMesh.Build(figure);
            tiles.Node.Position = figure.Middle - new Vector3(columns - 1, rows - 1, 0) / 2;
        }
        posts.Colour = Colour.White;
        posts.Mesh = Posts(new Vector2(columns, rows) / 2, legs);
    }

    /// <summary>Something has run into it.</summary>
    public void Knock() => body.PunchAngles(new Vector3(5, 0, 0), 0.6f, 6);

    private static Mesh Posts(Vector2 half, float legs)
    {
        var builder = new MeshBuilder();
        foreach (var side in (int[])[-1, 1])
        {
            var top = new Vector3(side * (half.X + PostWidth / 2), half.Y + PostMargin - KnobRadius, 0);
            builder.Colour = PostColour;
            builder.Rod(top with { Y = -half.Y - legs }, top, PostWidth, 12);
            builder.Colour = KnobColour;
            builder.Ball(top, new Vector3(KnobRadius), 14);
        }
        return builder.Outline(Make.Ink, 0.035f).Build();
    }
}

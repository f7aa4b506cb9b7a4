using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.SuperProjection;

/// <summary>The two walls, and the lanes that lead to them over a floating lawn, whose empty front runs out of the picture.</summary>
public sealed class WallCourt
{
    public const float DistanceToBlocks = 5;

    /// <summary>What the panel's rim takes of its height, in canvas units.</summary>
    private const float PanelRim = 42;

    private const float LawnDepth = 0.45f,
        LawnRim = 0.7f,
        ArrowSize = 2.6f,
        Lift = 0.02f,
        InkWidth = 0.05f;

    /// <summary>The lanes lie so much lower than the lawns of the walls, or their outline would run on over those.</summary>
    private static readonly Vector3 Step = new(0, -1.2f * InkWidth, 0);

    private static readonly Colour SoilColour = Colour.Hex("#e0a868");

    private readonly Dictionary<WallSide, HoleWall> walls;
    private readonly Dictionary<WallSide, Node> markers;
    private readonly Node ground;
    private readonly Picture arrow;

    public WallCourt(GameScreen screen, Picture arrow)
    {
        this.arrow = arrow;
        var size = new Vector2(screen.Board.Size.X, screen.Panel.Size.Y - PanelRim);
        // A child of the board, so that it changes sides with it.
        Space = Make.Space(
            screen.Board,
            size,
            new Vector2(0, 6 - screen.Board.Y),
            SuperProjectionPuzzle.CameraAngles,
            fieldOfView: 0
        );
        ground = new Node("ground", Space.Node);
        walls = Enum.GetValues<WallSide>().ToDictionary(side => side, _ => new HoleWall(Space.Node));
        walls[WallSide.Left].Node.Angles = new Vector3(0, -90, 0);
        markers = walls.ToDictionary(wall => wall.Key, wall => SpaceMarker.Over(wall.Value.Node));
    }

    public Diorama Space { get; }

    /// <summary>The edge of a cube and of a tile. Large walls are made of smaller tiles.</summary>
    public float BaseLength { get; private set; }

    public float Floor => -BaseLength / 2;

    public HoleWall this[WallSide side] => walls[side];

    public static Vector3 WayTo(WallSide side) => side == WallSide.Left ? -Vector3.UnitX : Vector3.UnitZ;

    public void Show(SuperProjectionPuzzle puzzle, Colour lawnColour)
    {
        var count = puzzle.RowCount;
        BaseLength = count < 6 ? 1.3f : 8f / count;
        var middle = (count - 1) * BaseLength / 2;
        var centre = new Vector3(middle, Floor, -middle);
        var halfWall = (count / 2f + HoleWall.PostMargin) * BaseLength;
        var height = Vector3.UnitY * (count + HoleWall.PostMargin) * BaseLength;
        var front = puzzle.Figure.Cubes.Max(cube => cube.X - cube.Z + 1) * BaseLength / 2;
        List<Vector3> seen = [new(front, Floor, -front)];
        var lawn = new MeshBuilder();
        ground.DestroyChildren();
        foreach (var (side, wall) in walls)
        {
            var way = WayTo(side);
            var across = Vector3.Cross(way, Vector3.UnitY);
            var foot = centre + way * (middle + DistanceToBlocks);
            wall.Node.Position = foot with { Y = middle };
            wall.Node.Zoom = BaseLength;
            wall.Show(count, count, puzzle.HoleOf(side));
            foreach (var end in (float[])[halfWall, -halfWall])
                seen.AddRange([
                    foot + across * end + height,
                    foot + across * end + new Vector3(0, -3 * LawnDepth, 0) + way * LawnRim,
                ]);

            AddLawn(lawn, lawnColour, centre + (across - way) * middle + Step, foot - across * middle + Step);
            AddLawn(lawn, lawnColour, foot + across * halfWall - way * LawnRim, foot - across * halfWall + way * LawnRim);
            var sign = Make.Sprite(ground, arrow, ArrowSize, foot - way * ArrowSize + Vector3.UnitY * Lift).Node;
            sign.Angles = new Vector3(90, side == WallSide.Left ? -90 : 0, 0);
        }
        Make.Solid(ground, lawn.Outline(Make.Ink, InkWidth).Build(), Colour.White);
        Space.Frame(seen, fill: 0.97f);
    }

    public void Celebrate(WallSide side) => Effects.Stars(markers[side]);

    /// <summary>Between two opposite corners of its top.</summary>
    private static void AddLawn(MeshBuilder builder, Colour colour, Vector3 corner, Vector3 opposite)
    {
        var (min, max) = (Vector3.Min(corner, opposite), Vector3.Max(corner, opposite));
        var (down, inset, radii) = (Vector3.UnitY * LawnDepth, new Vector3(0.12f, 0, 0.12f), new Vector3(0.5f, 0.15f, 0.5f));
        builder.Colour = colour;
        builder.RoundedBox(min - down, max, radii);
        builder.Colour = SoilColour;
        builder.RoundedBox(min - 2 * down + inset, max - down / 2 - inset, radii);
    }
}

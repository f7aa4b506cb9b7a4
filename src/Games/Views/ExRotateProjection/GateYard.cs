/*
 * Sets up the three-dimensional scene with two walls at right angles and a terrace below. The
 * constructor makes the parts once, and Show fits them to each level: distance, holes, floor
 * height and the camera's frame. Other code reads Space to place figures in it, DistanceToBlocks
 * for the flight, and the indexer to reach one wall.
 */
using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.ExRotateProjection;

/// <summary>Two gates on a terrace, and a carpet from the figure to each. The figure turns about the origin.</summary>
public sealed class GateYard
{
    private const float LeastDistance = 5,
        FloorThickness = 0.35f,
        CarpetHalfWidth = 0.8f;

    /// <summary>
    /// The turn of 45 degrees shows the walls at +x and +z equally well.
    /// </summary>
    private static readonly Vector3 CameraAngles = new(27, 45, 0);
    private static readonly Colour Stone = Colour.Hex("#f2b880"),
        Carpet = Colour.Hex("#2fa7a0"),
        Shadow = Colour.Hex("#289692"),
        Border = Colour.Hex("#ffe9a8");

    /// <summary>
    /// Indexed by the number of the Wall value, so left comes first.
    /// </summary>
    private readonly HoleWall[] walls;
    private readonly MeshView floor;

    public GateYard(Node board)
    {
        Space = Make.Space(board, board.Size, default, CameraAngles, fieldOfView: 0);
        floor = Make.Solid(Space.Node, Meshes.Cube, Colour.Clear);
        walls = [new(Space.Node), new(Space.Node)];
        // Both walls are built alike, so the right one is turned to face along x.
        this[Wall.Right].Node.Angles = new Vector3(0, 90, 0);
    }

    public Diorama Space { get; }

    /// <summary>From the origin to each wall. Large walls stand farther back, or the figure would hide their holes.</summary>
    public float DistanceToBlocks { get; private set; }

    public HoleWall this[Wall wall] => walls[(int)wall];

    /// <param name="reach">How far the figure reaches from the origin while it turns.</param>
    public void Show(LevelData level, float reach)
    {
        var (side, box) = (level.tiles_row_count, level.Box);
        // A side of 4 still stands at 5, while a side of 7 stands at 7.
        DistanceToBlocks = MathF.Max(LeastDistance, side);

        // A band that can't lie in the very middle of its wall leaves the wall half a cell aside.
        float Aside(int count) => (side - count) / 2f - level.HolePositionIndex(count);
        // Shifts the walls so that the box's place in the hole stays centred on the origin. With
        // side 5, a width of 2 and position index 1, the hole starts at column 5 - 2 - 1 = 2 and X
        // is -0.5, which puts its two columns at -0.5 and 0.5.
        var middle = new Vector3(-Aside(box.X), Aside(box.Y), -Aside(box.Z));
        var half = side / 2f;
        // The floor lies below both the walls and the turning figure: side 5 gives -2.8 at a reach
        // of 2, but -3.5 at a reach of 3.5.
        var floorY = -MathF.Max(half + 0.3f, reach);
        var firstRow = level.HolePositionIndex(box.Y);
        var left = ExRotateProjectionBoard
            .Outline(level.Home, Wall.Left)
            .Moved(side - box.X - level.HolePositionIndex(box.X), firstRow);
        // Seen on this wall, the horizontal axis runs along -z, so box.Z - 1 first brings the
        // outline back to zero.
        var right = ExRotateProjectionBoard
            .Outline(level.Home, Wall.Right)
            .Moved(box.Z - 1 + level.HolePositionIndex(box.Z), firstRow);
        // The gap between the wall's lower edge and the floor.
        var legs = middle.Y - half - floorY;
        this[Wall.Left].Show(side, side, left, legs);
        this[Wall.Left].Node.Position = middle with { Z = DistanceToBlocks };
        this[Wall.Right].Show(side, side, right, legs);
        this[Wall.Right].Node.Position = middle with { X = DistanceToBlocks };

        var edge = half + HoleWall.PostMargin;
        floor.Mesh = Terrace(middle, edge);
        floor.Colour = Colour.White;
        floor.Node.Y = floorY;
        // These points are the outer ends of both walls, the top of the left one and the near
        // corner of the terrace, so the camera takes in the whole yard.
        Space.Frame(
            [
                new Vector3(middle.X - edge, floorY, DistanceToBlocks + 1),
                new Vector3(DistanceToBlocks + 1, floorY, middle.Z - edge),
                new Vector3(middle.X + edge, middle.Y + edge, DistanceToBlocks),
                new Vector3(-CarpetHalfWidth * 2, floorY - FloorThickness, -CarpetHalfWidth * 2),
            ],
            0.98f
        );
    }

    /// <summary>
    /// Builds the mesh with its floor at height 0, and Show then lowers the node. One slab lies
    /// under the figure and one strip under each wall.
    /// </summary>
    private Mesh Terrace(Vector3 middle, float edge)
    {
        const float Near = -CarpetHalfWidth * 2,
            HalfSill = 0.7f;
        var (sill, far) = (DistanceToBlocks - HalfSill, DistanceToBlocks + HalfSill);
        var builder = new MeshBuilder { Colour = Stone };
        builder.Box(new Vector3(Near, -FloorThickness, Near), new Vector3(sill, 0, sill));
        builder.Box(new Vector3(middle.X - edge, -FloorThickness, sill), new Vector3(middle.X + edge, 0, far));
        builder.Box(new Vector3(sill, -FloorThickness, middle.Z - edge), new Vector3(far, 0, middle.Z + edge));
        foreach (
            var (colour, width, height) in new[] { (Border, CarpetHalfWidth + 0.15f, 0.03f), (Carpet, CarpetHalfWidth, 0.06f) }
        )
        {
            builder.Colour = colour;
            builder.Box(new Vector3(-width, 0, -width), new Vector3(far, height, width));
            // Starts where the first band ends, so the two do not overlap. The border is wider but
            // lower than the carpet, which leaves a rim of 0.15 showing.
            builder.Box(new Vector3(-width, 0, width), new Vector3(width, height, far));
        }
        builder.Colour = Shadow;
        // Lies at carpet height right below the point about which the figure turns.
        builder.Ball(new Vector3(0, 0.06f, 0), new Vector3(0.65f, 0.02f, 0.65f));
        return builder.Build();
    }
}

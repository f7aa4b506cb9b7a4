using Games.Kit.Solids;
using Games.RotateProjection;

namespace Games.ExRotateProjection;

public enum Wall
{
    /// <summary>Towards +z.</summary>
    Left,

    /// <summary>Towards +x.</summary>
    Right,
}

/// <summary>A figure before two walls. It has to pass both holes in one pose.</summary>
public sealed class ExRotateProjectionBoard : TurningBoard
{
    public static readonly IReadOnlyList<Wall> Walls = [Wall.Left, Wall.Right];

    private readonly HashSet<Vector2>[] openQuarters;

    /// <summary>From the middle of the box to the middle of the cubes at the start, in half cells.</summary>
    private readonly Cube startOffset;

    public ExRotateProjectionBoard(LevelData level)
        : base(level.Home.Turned(level.DefaultRotation))
    {
        Level = level;
        var far = level.Box - new Cube(1, 1, 1);
        startOffset = level.DefaultRotation.Apply(level.Home.Min + level.Home.Max - far);
        openQuarters =
        [
            .. Walls.Select(wall =>
                level.Home.Cubes.SelectMany(cube => Quarters(OnWall(wall, cube.Centre - far.Centre / 2))).ToHashSet()
            ),
        ];
    }

    public LevelData Level { get; }

    /// <summary>Where the middle of the cubes lies, seen from the point about which they turn.</summary>
    public Vector3 Offset => Pose.Apply(startOffset).Centre / 2;

    public override bool Fits => !Walls.Any(wall => Blocked(wall).Any());

    public static Vector3 WayTo(Wall wall) => wall == Wall.Left ? Vector3.UnitZ : Vector3.UnitX;

    public static FlatFigure Outline(CubeFigure figure, Wall wall) =>
        FlatFigure.Of(figure, wall == Wall.Left ? LookFrom.Front : LookFrom.Left);

    /// <summary>Of a cube of the figure, seen from the point about which it turns.</summary>
    public Vector3 PlaceOf(Cube cube) => cube.Centre - Figure.Middle + Offset;

    /// <summary>The cubes that would run into this wall.</summary>
    public IEnumerable<Cube> Blocked(Wall wall) =>
        Figure.Cubes.Where(cube => !Quarters(OnWall(wall, PlaceOf(cube))).All(openQuarters[(int)wall].Contains));

    private static Vector2 OnWall(Wall wall, Vector3 place) => new(wall == Wall.Left ? place.X : -place.Z, place.Y);
}

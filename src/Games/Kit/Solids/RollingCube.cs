namespace Games.Kit.Solids;

/// <summary>The side of a cube that looks a certain way. The front looks at the viewer.</summary>
public enum Face
{
    Top,
    Left,
    Front,
    Right,
    Back,
    Bottom,
}

/// <summary>A cube that rolls over its lower edge from cell to cell: its pose as data, and the movement to show it.</summary>
public readonly record struct RollingCube(int X, int Z, CubeTurn Pose)
{
    private static readonly Cube[] Outwards =
    [
        new(0, 1, 0),
        new(-1, 0, 0),
        new(0, 0, -1),
        new(1, 0, 0),
        new(0, 0, 1),
        new(0, -1, 0),
    ];

    /// <summary>Its edges are one unit long, and the floor lies at height 0.</summary>
    public Vector3 Middle => new(X, 0.5f, Z);

    public FloorCell Cell => new(X, Z);

    public static Cube WayOf(Face face) => Outwards[(int)face];

    /// <summary>Where a side is after one roll.</summary>
    public static Face After(Face face, Direction way) => (Face)Array.IndexOf(Outwards, TurnOf(way).Apply(WayOf(face)));

    /// <summary>The turn that brings an upright picture from the front to another side.</summary>
    /// <param name="top">Where the picture's top points then; without it upwards, or on a lying side away from the viewer.</param>
    public static CubeTurn Facing(Face face, Face? top = null)
    {
        var up = WayOf(top ?? (face is Face.Top or Face.Bottom ? Face.Back : Face.Top));
        return CubeTurn.All.First(turn => turn.Apply(WayOf(Face.Front)) == WayOf(face) && turn.Up == up);
    }

    /// <summary>Which way the side looks that is the front of the unturned cube.</summary>
    public Face Front => (Face)Array.IndexOf(Outwards, Pose.Apply(WayOf(Face.Front)));

    /// <summary>Right is +x, Up is away from the viewer.</summary>
    public RollingCube Roll(Direction way) => new(X + way.Step().Columns, Z - way.Step().Rows, Pose.Then(TurnOf(way)));

    public void Place(Node cube)
    {
        cube.Position = Middle;
        cube.Rotation = Pose.ToQuaternion();
    }

    /// <summary>Tips an object over the leading edge.</summary>
    /// <param name="from">With <paramref name="to"/>, the part of the roll that is shown: 0 stands here, 1 on the next cell.</param>
    public Tween Show(Node cube, Direction way, float seconds, float from = 0, float to = 1)
    {
        var start = Middle;
        var pose = Pose.ToQuaternion();
        var step = Roll(way).Middle - start;
        var edge = start + (step - Vector3.UnitY) / 2;
        var axis = Vector3.Cross(Vector3.UnitY, step);
        return Tween.Count(
            cube,
            from,
            to,
            seconds,
            share =>
            {
                var roll = Quaternion.CreateFromAxisAngle(axis, share * MathF.PI / 2);
                cube.Position = edge + Vector3.Transform(start - edge, roll);
                cube.Rotation = roll * pose;
            }
        );
    }

    private static CubeTurn TurnOf(Direction way) =>
        way switch
        {
            Direction.Right => CubeTurn.AboutZ.Back(),
            Direction.Left => CubeTurn.AboutZ,
            Direction.Up => CubeTurn.AboutX,
            _ => CubeTurn.AboutX.Back(),
        };
}

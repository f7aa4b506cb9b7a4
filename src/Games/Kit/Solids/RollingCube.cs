namespace Games.Kit.Solids;

/// <summary>A cube that rolls over its lower edge from cell to cell: its pose as data, and the movement to show it.</summary>
public readonly record struct RollingCube(int X, int Z, CubeTurn Pose)
{
    /// <summary>Right is +x, Up is away from the viewer.</summary>
    public RollingCube Roll(Direction way) => way switch
    {
        Direction.Right => new(X + 1, Z, Pose.Then(CubeTurn.AboutZ.Back())),
        Direction.Left => new(X - 1, Z, Pose.Then(CubeTurn.AboutZ)),
        Direction.Up => new(X, Z + 1, Pose.Then(CubeTurn.AboutX)),
        _ => new(X, Z - 1, Pose.Then(CubeTurn.AboutX.Back())),
    };

    /// <summary>Which side of the cube, as it lay at first, now looks this way.</summary>
    public Cube SideLooking(Cube way) => Pose.Back().Apply(way);

    /// <summary>Rolls an object of edge length 1 that stands with its middle half a unit above the ground. It ends exactly in place.</summary>
    public async Task Show(Node cube, Direction way, float seconds)
    {
        var next = Roll(way);
        var (from, turn) = (cube.Position, Pose.ToQuaternion());
        var step = new Vector3(next.X - X, 0, next.Z - Z);
        var edge = from + step / 2 - Vector3.UnitY / 2;
        var axis = Vector3.Cross(Vector3.UnitY, step);
        await Tween.To(cube, () => 0f, share =>
        {
            var roll = Quaternion.CreateFromAxisAngle(axis, share * MathF.PI / 2);
            cube.Position = edge + Vector3.Transform(from - edge, roll);
            cube.Rotation = roll * turn;
        }, 1f, seconds).Ease(Ease.InOutQuad);
        (cube.Position, cube.Rotation) = (from + step, next.Pose.ToQuaternion());
    }
}

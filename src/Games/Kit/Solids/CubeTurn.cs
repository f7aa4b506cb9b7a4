namespace Games.Kit.Solids;

/// <summary>One of the 24 ways in which a cube can lie. Turns are exact, so they can be compared and put together without rounding.</summary>
public readonly record struct CubeTurn(Cube Right, Cube Up, Cube Away)
{
    public static readonly CubeTurn None = new(new(1, 0, 0), new(0, 1, 0), new(0, 0, 1));

    // Seen along an axis from its tip, y comes to z about x, z to x about y, x to y about z.
    public static readonly CubeTurn AboutX = new(new(1, 0, 0), new(0, 0, 1), new(0, -1, 0));
    public static readonly CubeTurn AboutY = new(new(0, 0, -1), new(0, 1, 0), new(1, 0, 0));
    public static readonly CubeTurn AboutZ = new(new(0, 1, 0), new(-1, 0, 0), new(0, 0, 1));

    public static IReadOnlyList<CubeTurn> All { get; } = FindAll();

    /// <summary>Where the turn takes a place.</summary>
    public Cube Apply(Cube cube) =>
        new(
            cube.X * Right.X + cube.Y * Up.X + cube.Z * Away.X,
            cube.X * Right.Y + cube.Y * Up.Y + cube.Z * Away.Y,
            cube.X * Right.Z + cube.Y * Up.Z + cube.Z * Away.Z
        );

    /// <summary>First this one, then the other.</summary>
    public CubeTurn Then(CubeTurn next) => new(next.Apply(Right), next.Apply(Up), next.Apply(Away));

    /// <summary>The turn that takes it back.</summary>
    public CubeTurn Back() => new(new(Right.X, Up.X, Away.X), new(Right.Y, Up.Y, Away.Y), new(Right.Z, Up.Z, Away.Z));

    public Quaternion ToQuaternion() =>
        Quaternion.CreateFromRotationMatrix(
            new Matrix4x4(Right.X, Right.Y, Right.Z, 0, Up.X, Up.Y, Up.Z, 0, Away.X, Away.Y, Away.Z, 0, 0, 0, 0, 1)
        );

    private static List<CubeTurn> FindAll()
    {
        var all = new List<CubeTurn> { None };
        for (var i = 0; i < all.Count; i++)
            foreach (var turn in (CubeTurn[])[AboutX, AboutY, AboutZ])
                if (all[i].Then(turn) is var next && !all.Contains(next))
                    all.Add(next);
        return all;
    }
}

namespace Games.Kit.Solids;

/// <summary>A unit cube's place: x right, y up, z away from the viewer.</summary>
public readonly record struct Cube(int X, int Y, int Z)
{
    /// <summary>The steps to the six neighbours.</summary>
    public static IReadOnlyList<Cube> Ways { get; } =
    [new(1, 0, 0), new(-1, 0, 0), new(0, 1, 0), new(0, -1, 0), new(0, 0, 1), new(0, 0, -1)];

    public static Cube operator +(Cube a, Cube b) => new(a.X + b.X, a.Y + b.Y, a.Z + b.Z);

    public static Cube operator -(Cube a, Cube b) => new(a.X - b.X, a.Y - b.Y, a.Z - b.Z);

    public Vector3 Centre => new(X, Y, Z);
}

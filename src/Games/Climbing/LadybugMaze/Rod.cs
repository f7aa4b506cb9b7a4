using Games.Kit.Solids;

namespace Games.LadybugMaze;

/// <summary>A rod from a point of the lattice, counted from 1, to the next one along X (direction 1), Y (2) or Z (3).</summary>
public readonly record struct Rod(int Direction, int X, int Y, int Z)
{
    public string Name => $"{Direction}{X}{Y}{Z}";

    public string[] Texts => [$"{Direction}", $"{X}", $"{Y}", $"{Z}"];

    /// <summary>In the space of the unturned cube, where x and z fall as X and Z grow.</summary>
    public Cube From => new(1 - X, Y - 1, 1 - Z);

    public Cube To => From + new Cube(Direction == 1 ? -1 : 0, Direction == 2 ? 1 : 0, Direction == 3 ? -1 : 0);

    public Vector3 Middle => (From.Centre + To.Centre) / 2;

    public static Rod Between(Cube one, Cube other) =>
        new(
            one.X != other.X ? 1
                : one.Y != other.Y ? 2
                : 3,
            1 - Math.Max(one.X, other.X),
            1 + Math.Min(one.Y, other.Y),
            1 - Math.Max(one.Z, other.Z)
        );

    /// <summary>Every rod that a cube of so many cells a side can have.</summary>
    public static List<Rod> All(int masu)
    {
        var points = Enumerable.Range(1, masu + 1);
        var rods =
            from direction in Enumerable.Range(1, 3)
            from x in points
            from y in points
            from z in points
            where new[] { x, y, z }[direction - 1] <= masu
            select new Rod(direction, x, y, z);
        return [.. rods];
    }
}

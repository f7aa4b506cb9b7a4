namespace Games.Kit;

/// <summary>What a <see cref="WalkerBody"/> walks in: level ground as large as a grid, with obstacles on it.</summary>
public sealed class Terrain
{
    /// <summary>A little more than half a cell.</summary>
    private static readonly Vector3 Nearness = new(0.51f);

    private readonly Obstacle[][] near;

    public Terrain(CellGrid grid, IEnumerable<Obstacle> obstacles)
    {
        Grid = grid;
        var all = obstacles.ToList();
        near = [.. grid.Cells.Select(cell => all.Where(one => IsNear(one, grid.InSpace(cell))).ToArray())];
    }

    public CellGrid Grid { get; }

    /// <summary>All that can cover this point.</summary>
    public Obstacle[] Near(Vector3 point) => near[Grid.CellAt(point)];

    /// <summary>A walker there is wholly on the grid.</summary>
    public bool Holds(Vector3 feet)
    {
        var half = new Vector2(Grid.Columns - 1, Grid.Rows - 1) / 2;
        return MathF.Abs(feet.X - half.X) <= half.X + 0.5f - WalkerBody.Radius
            && MathF.Abs(feet.Z + half.Y) <= half.Y + 0.5f - WalkerBody.Radius;
    }

    private static bool IsNear(Obstacle obstacle, Vector3 middle) =>
        new Obstacle(obstacle.Min - Nearness, obstacle.Max + Nearness).Covers(middle);
}

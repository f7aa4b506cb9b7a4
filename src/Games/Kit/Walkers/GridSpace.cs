namespace Games.Kit;

/// <summary>A grid in space: a cell is one unit, the ground lies at height 0, row 0 is the far one.</summary>
public static class GridSpace
{
    public static Vector3 InSpace(this CellGrid grid, int cell) => new(grid.Column(cell), 0, -grid.Row(cell));

    public static int CellAt(this CellGrid grid, Vector3 point) =>
        (int)MathF.Floor(0.5f - point.Z) * grid.Columns + (int)MathF.Floor(point.X + 0.5f);

    public static Vector3 InSpace(this Direction way) => new(way.Step().Columns, 0, -way.Step().Rows);

    /// <summary>The axis at right angles to a way.</summary>
    public static Vector3 Across(this Direction way) => way.IsVertical() ? Vector3.UnitX : Vector3.UnitZ;

    /// <summary>The turn about the upright axis that makes something look this way.</summary>
    public static Vector3 Heading(this Direction way) =>
        new(0, float.RadiansToDegrees(MathF.Atan2(way.InSpace().X, way.InSpace().Z)), 0);
}

namespace Games.WaterMaze;

/// <summary>A stage in space: a cell is one unit, the ground lies at height 0, row 0 is the far one.</summary>
public static class StageSpace
{
    public const float BlockHeight = 0.9f,
        DeckThickness = 0.1f,
        WalkerRadius = 0.2f;

    /// <summary>From the middle of a ladder's cell to its foot: a walker in the middle passes by.</summary>
    private const float LadderFoot = 0.1f;

    /// <summary>Narrower than a lane, or one could step from its head onto a block beside it.</summary>
    private const float LadderHalfWidth = 0.28f;

    private static readonly Vector3 Top = new(0, BlockHeight, 0),
        Half = new(0.5f, 0, 0.5f);

    public static Vector3 At(this WaterMazeStage stage, int cell) => new(stage.Grid.Column(cell), 0, -stage.Grid.Row(cell));

    public static Vector3 TopOf(this WaterMazeStage stage, int cell) => stage.At(cell) + Top;

    public static int CellAt(this WaterMazeStage stage, Vector3 point) =>
        (int)MathF.Floor(0.5f - point.Z) * stage.Grid.Columns + (int)MathF.Floor(point.X + 0.5f);

    public static Vector3 InSpace(this Direction way) => new(way.Step().Columns, 0, -way.Step().Rows);

    /// <summary>The axis at right angles to a way.</summary>
    public static Vector3 Across(this Direction way) => way.IsVertical() ? Vector3.UnitX : Vector3.UnitZ;

    /// <summary>The turn about the upright axis that makes something look this way.</summary>
    public static Vector3 Heading(this Direction way) =>
        new(0, float.RadiansToDegrees(MathF.Atan2(way.InSpace().X, way.InSpace().Z)), 0);

    public static IEnumerable<Obstacle> Obstacles(this WaterMazeStage stage) =>
        stage
            .Grid.Cells.Where(stage.IsBlock)
            .SelectMany(cell => OfBlock(stage, cell))
            .Concat(stage.Pieces.SelectMany(piece => OfPiece(stage, piece)))
            .Concat(stage.All(WaterMazeStage.Ladder).SelectMany(cell => OfLadder(stage, cell)));

    private static IEnumerable<Obstacle> OfBlock(WaterMazeStage stage, int cell)
    {
        var top = stage.TopOf(cell);
        yield return Grown(stage.At(cell) - Half, top + Half);
        foreach (var side in Ways.All.Where(side => stage.HasBarrier(cell, side)))
            yield return Barrier(top, top, side, Tide.Always);
        // A stone takes its whole block, or there would be a ledge around it.
        if (stage[cell] == WaterMazeStage.Stone)
            yield return Grown(top - Half, top + Half + Top);
    }

    private static IEnumerable<Obstacle> OfPiece(WaterMazeStage stage, Piece piece)
    {
        var tide = piece.IsRaft ? Tide.High : Tide.Always;
        var (first, last) = (stage.TopOf(piece.Cells[0]), stage.TopOf(piece.Cells[^1]));
        yield return Grown(Vector3.Min(first, last) - Half with { Y = DeckThickness }, Vector3.Max(first, last) + Half, tide);
        foreach (var side in Ways.All.Where(side => side.IsVertical() != piece.IsVertical))
            yield return Barrier(first, last, side, tide);
    }

    private static IEnumerable<Obstacle> OfLadder(WaterMazeStage stage, int cell)
    {
        var side = stage.LadderSide(cell);
        if (stage.Grid.Next(cell, side) is not { } next || !stage.IsBlock(next))
            yield break;
        var foot = stage.At(cell) + side.InSpace() * LadderFoot - side.Across() * LadderHalfWidth;
        var head = stage.TopOf(cell) + side.InSpace() * (0.5f - WalkerRadius) + side.Across() * LadderHalfWidth;
        // It reaches a hair into its block, or a step could end on the line between the two.
        head += side.InSpace() * 0.01f;
        yield return new Obstacle(Vector3.Min(foot, head), Vector3.Max(foot, head), Tide.Low, side.InSpace());
        yield return Barrier(stage.TopOf(cell), stage.TopOf(cell), side, Tide.High);
    }

    /// <summary>A wall along one side of a row of cells.</summary>
    private static Obstacle Barrier(Vector3 first, Vector3 last, Direction side, Tide tide)
    {
        var edge = side.InSpace() / 2;
        return Grown(
            Vector3.Min(first, last) + edge - side.Across() / 2,
            Vector3.Max(first, last) + edge + side.Across() / 2 + Top,
            tide
        );
    }

    private static Obstacle Grown(Vector3 min, Vector3 max, Tide tide = Tide.Always)
    {
        var radius = new Vector3(WalkerRadius, 0, WalkerRadius);
        return new Obstacle(min - radius, max + radius, tide);
    }
}

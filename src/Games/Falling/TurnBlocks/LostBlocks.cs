namespace Games.TurnBlocks;

/// <summary>Blocks that have dropped out of the box lie small beside it, so that a child sees that they won't come back.</summary>
/// <param name="all">As they are whole: they leave the box cell by cell.</param>
/// <param name="ground">How far it lies below the middle of the box.</param>
public sealed class LostBlocks(Node place, IReadOnlyList<BlockGroup> all, CellField field, float ground)
{
    private const float PopSeconds = 0.3f;

    /// <summary>As shares of the box's side: a cell, and from the middle the outer edge of both heaps. The gear leaves these corners free.</summary>
    private const float Cell = 0.1f,
        Edge = 0.67f;

    /// <summary>Of the heaps at the left and at the right.</summary>
    private readonly float[] heights = [0, 0];

    public void Add(int value)
    {
        var cells = all.First(group => group.Value == value).Cells;
        var (left, top) = (cells.Min(cell => cell.X), cells.Min(cell => cell.Y));
        var (columns, rows) = (cells.Max(cell => cell.X) - left + 1, cells.Max(cell => cell.Y) - top + 1);
        var heap = heights[1] <= heights[0] ? 1 : 0;
        var cell = Cell * field.Size.X;
        var size = new Vector2(Math.Max(columns, rows), Math.Min(columns, rows)) * cell;
        var at = new Vector2((2 * heap - 1) * (Edge * field.Size.X - size.X / 2), heights[heap] + size.Y / 2 - ground);
        heights[heap] += size.Y;

        var block = new Node("lost", place) { Anchored = at, Angle = rows > columns ? 90 : 0 };
        var piece = new Node("piece", block).Add<TurnBlocksPiece>();
        piece.Show(new BlockGroup(value, Array.ConvertAll(cells, cell => (cell.X - left, cell.Y - top))), field);
        piece.Node.Anchored = new Vector2(1 - columns, rows - 1) * field.Cell / 2;
        block.ScaleTo(cell / field.Cell, PopSeconds).From(0).Ease(Ease.OutBack);
    }
}

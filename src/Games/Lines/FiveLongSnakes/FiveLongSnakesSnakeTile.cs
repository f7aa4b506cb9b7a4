namespace Games.FiveLongSnakes;

/// <summary>One snake: its cells from the egg to the head.</summary>
public sealed class FiveLongSnakesSnakeTile(CellGrid grid, int egg, int colour)
{
    public const int FullLength = 5,
        Colours = 5;

    private readonly List<int> cells = [egg];

    public int SnakeColor => colour;

    public IReadOnlyList<int> Cells => cells;

    public int Head => cells[^1];

    public bool IsCompleted() => cells.Count == FullLength;

    public bool DoesContainTileIndex(int tileIndex) => cells.Contains(tileIndex);

    public bool IsNextIndexNearby(int tileIndex) => grid.Neighbours(Head).Contains(tileIndex);

    /// <returns>False when the snake is full, or the cell is its own or not beside its head.</returns>
    public bool InsertSnakeBody(int tileIndex)
    {
        if (IsCompleted() || DoesContainTileIndex(tileIndex) || !IsNextIndexNearby(tileIndex))
            return false;
        cells.Add(tileIndex);
        return true;
    }

    public bool CanReduceSnakeLength(int tileIndex) => tileIndex != Head && DoesContainTileIndex(tileIndex);

    /// <summary>The part on this cell becomes the head.</summary>
    public void ReduceSnakeLength(int tileIndex)
    {
        while (CanReduceSnakeLength(tileIndex))
            cells.RemoveAt(cells.Count - 1);
    }

    /// <summary>From the head towards a cell, however far away; sideways comes first.</summary>
    public Direction GetBodyDirection(int target) =>
        (grid.Column(target) - grid.Column(Head)) switch
        {
            < 0 => Direction.Left,
            > 0 => Direction.Right,
            _ => target < Head ? Direction.Up : Direction.Down,
        };
}

namespace Games.Tiles;

/// <summary>Column and row, from the upper left.</summary>
public readonly record struct TilePosition(int X, int Y)
{
    /// <summary>Paths name their ends by one digit each, so only so many rows and columns can be reached.</summary>
    private const int Reach = 10;

    /// <summary>Its number in a <see cref="CellSet"/>.</summary>
    public int Cell => Y * Reach + X;

    public TilePosition Next(Direction way) => new(X + way.Step().Columns, Y + way.Step().Rows);

    public override string ToString() => $"{X}-{Y}";
}

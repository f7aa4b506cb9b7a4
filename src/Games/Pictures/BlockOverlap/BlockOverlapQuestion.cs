/*
 * Reads the two shapes of a question into flat arrays that share one grid, so that a cell number
 * means the same place in both. Parse refuses shapes of unequal size and an empty left one.
 * Combined and Overlap then compare the arrays cell by cell, anew each time they are enumerated.
 */
using Games.Kit.Polyominoes;

namespace Games.BlockOverlap;

public enum TileTypes
{
    Empty,
    Block,
}

/// <summary>Two shapes on grids of one size; "1" is a filled cell.</summary>
public sealed record BlockOverlapQuestion(TileTypes[] left, TileTypes[] right, CellGrid Grid)
{
    public IEnumerable<int> Combined => Grid.Cells.Where(cell => left[cell] == TileTypes.Block || right[cell] == TileTypes.Block);

    public IEnumerable<int> Overlap => Grid.Cells.Where(cell => left[cell] == TileTypes.Block && right[cell] == TileTypes.Block);

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public static BlockOverlapQuestion Parse(JsonMap question)
    {
        var (left, grid) = ReadShape(question, "left");
        var (right, rightGrid) = ReadShape(question, "right");
        if (rightGrid != grid)
            throw new FormatException("\"left\" and \"right\" must have the same size.");
        // The hint is cut down to the filled columns and rows of left, so there must be some. The
        // right shape may be empty: Overlap then has no cells.
        if (!left.Contains(TileTypes.Block))
            throw new FormatException("\"left\" has no filled cell.");
        return new(left, right, grid);
    }

    public Polyomino ShapeOf(TileTypes[] tiles) => new(Polyomino.SquaresOf(Grid, cell => tiles[cell] == TileTypes.Block));

    private static (TileTypes[] Tiles, CellGrid Grid) ReadShape(JsonMap question, string key)
    {
        var rows = new StringGrid(question.GetValueOrDefault(key)).Rows.ConvertAll(row => row.Elements);
        if (rows.Count == 0 || rows.Exists(row => row.Count != rows[^1].Count))
            throw new FormatException($"\"{key}\" must have rows of one length.");
        // The rows are joined one after another, so with 3 columns the second row starts at index
        // 3. A code other than "1" counts as empty.
        var tiles = rows.SelectMany(row => row).Select(code => code == "1" ? TileTypes.Block : TileTypes.Empty);
        return ([.. tiles], new CellGrid(rows[^1].Count, rows.Count));
    }
}

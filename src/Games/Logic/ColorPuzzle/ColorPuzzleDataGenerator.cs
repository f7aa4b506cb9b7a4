/*
 * Turns a question's text into tiles and answers. GetData splits the rows into codes, has
 * ConstructTile check and build each tile, and then picks out the answers for rotatable tiles.
 * Both sides use the same numbering, a code's position in reading order plus 1, which is how an
 * answer finds its tile. The resulting record also knows the grid's size and which cells form the
 * outline.
 */
namespace Games.ColorPuzzle;

public enum TileShape
{
    Triangle,
    Square,
}

/// <param name="AnswerData">The colours that a tile has to show, by its number.</param>
public sealed record ColorPuzzleGameData(
    IReadOnlyDictionary<int, TileBase> TilesData,
    IReadOnlyDictionary<int, string> AnswerData,
    TileShape QuestionType,
    int ColCount,
    int RowCount
)
{
    private const int SquareColClopAmount = 1,
        TriangleColClopAmount = 2;

    /// <summary>The columns on each side that only hold guides.</summary>
    public static int OutlineColumns(TileShape shape) => shape == TileShape.Square ? SquareColClopAmount : TriangleColClopAmount;

    /// <summary>
    /// With 5 columns, tile 7 gives row 1, column 1. Its distance to the nearer side is 1, so it is
    /// inside on a square board, but in the outline on a triangle board, where two columns count.
    /// </summary>
    public bool IsOutlineTile(int id)
    {
        var (row, column) = Math.DivRem(id - 1, ColCount);
        return row == 0 || row == RowCount - 1 || Math.Min(column, ColCount - 1 - column) < OutlineColumns(QuestionType);
    }
}

/// <summary>Reads a question's rows of tile codes, such as "r*0123": type, option, corner colours.</summary>
public static class ColorPuzzleDataGenerator
{
    /// <summary>
    /// A symbol's position is cast to its enum value, so both strings must keep the order of
    /// TileType and TileOption: 'g' is at 2, which is Guide.
    /// </summary>
    private const string TypeSymbols = "rfgh",
        OptionSymbols = "ud*",
        ColorSymbols = "0123!-";

    /// <exception cref="FormatException">The rows cannot be read.</exception>
    public static ColorPuzzleGameData GetData(IReadOnlyList<string> tileRawData, IReadOnlyList<string> answerRawData)
    {
        var codes = CellCodes.ByCommas(tileRawData);
        var tiles = codes.Grid.Cells.ToDictionary(cell => cell + 1, cell => ConstructTile(cell + 1, codes[cell]));
        if (tiles.Values.DistinctBy(tile => tile.CornerColors.Length).Count() > 1)
            throw new FormatException("Squares and triangles are mixed.");
        // The index runs on across rows, so with five codes to a row the second code of the second
        // row has index 6 and belongs to tile 7. Codes of other types are skipped but still
        // counted. The first two characters are dropped: "r*0123" leaves "0123".
        var answers = answerRawData
            .SelectMany(row => row.Split(','))
            .Index()
            .Where(code => code.Item is ['r', _, ..])
            .ToDictionary(code => code.Index + 1, code => code.Item[2..]);
        // IsSolved looks up every answer's tile without checking, and with no answers it would be
        // true at once.
        if (answers.Count == 0 || !answers.Keys.All(tiles.ContainsKey))
            throw new FormatException("\"answer\" does not fit the tiles.");
        // One tile is enough to tell, since mixed corner counts were refused above.
        var shape = tiles[1] is Square ? TileShape.Square : TileShape.Triangle;
        return new(tiles, answers, shape, codes.Grid.Columns, codes.Grid.Rows);
    }

    /// <exception cref="FormatException">That is no tile's code.</exception>
    public static TileBase ConstructTile(int tileId, string code)
    {
        // Five characters make a triangle and six a square. The length is tested first, so an
        // empty code is refused before it is indexed.
        if (code.Length is not (5 or 6) || !TypeSymbols.Contains(code[0]) || !OptionSymbols.Contains(code[1]))
            throw new FormatException($"\"{code}\" is no tile.");
        var (type, option, colors) = (
            (TileType)TypeSymbols.IndexOf(code[0]),
            (TileOption)OptionSymbols.IndexOf(code[1]),
            code[2..]
        );
        if (!colors.All(ColorSymbols.Contains))
            throw new FormatException($"\"{code}\" has an unknown colorChar.");
        return colors.Length == 4 ? new Square(tileId, type, option, colors) : new Triangle(tileId, type, option, colors);
    }
}

namespace Games.Kit;

/// <summary>A question's rows, read into one code for each cell. A code may hold several marks, as in "s|_".</summary>
public sealed class CellCodes
{
    private readonly string[] codes;

    /// <exception cref="FormatException">There are no cells, or the rows differ in length.</exception>
    public CellCodes(IReadOnlyList<string[]> rows)
    {
        if (rows is [] or [[], ..])
            throw new FormatException("The question has no maze.");
        Grid = new CellGrid(rows[0].Length, rows.Count);
        if (rows.Any(row => row.Length != Grid.Columns))
            throw new FormatException("The rows of the maze differ in length.");
        codes = [.. rows.SelectMany(row => row)];
    }

    public CellGrid Grid { get; }

    public string this[int cell] => codes[cell];

    /// <summary>Rows such as "s,.,j|".</summary>
    /// <param name="cutsLongRows">Cells beyond the length of the first row are left out instead of refused.</param>
    public static CellCodes ByCommas(IEnumerable<string> rows, bool cutsLongRows = false)
    {
        var cells = rows.Select(row => row.Split(',')).ToList();
        return new(cutsLongRows ? cells.ConvertAll(row => row.Take(cells[0].Length).ToArray()) : cells);
    }

    /// <summary>Rows such as "s..g", one character a cell.</summary>
    /// <param name="filler">When given, short rows are filled up with it instead of refused.</param>
    public static CellCodes ByCharacters(IReadOnlyList<string> rows, char? filler = null)
    {
        var width = rows.Select(row => row.Length).DefaultIfEmpty().Max();
        var filled = rows.Select(row => filler is { } mark ? row.PadRight(width, mark) : row);
        return new([.. filled.Select(row => row.Select(char.ToString).ToArray())]);
    }

    /// <summary>For questions with several floors or mazes: the rows of each.</summary>
    /// <exception cref="FormatException">One of them is no list.</exception>
    public static List<List<string>> RowLists(JsonMap question, string key) =>
        question
            .List(key)
            .ConvertAll(rows =>
                (rows as List<object?> ?? throw new FormatException($"\"{key}\" must hold lists of rows.")).ConvertAll(
                    Question.ParseString
                )
            );

    public bool Has(int cell, char mark) => codes[cell].Contains(mark);

    /// <summary>The cells with this mark, in reading order.</summary>
    public IEnumerable<int> With(char mark) => Grid.Cells.Where(cell => Has(cell, mark));

    /// <summary>The last cell in reading order whose code fits.</summary>
    /// <param name="what">Its name for the complaint: "start", "goal".</param>
    /// <exception cref="FormatException">There is none.</exception>
    public int Last(string what, Predicate<string> fits) =>
        Array.FindLastIndex(codes, fits) is var cell and >= 0 ? cell : throw new FormatException($"The maze has no {what}.");
}

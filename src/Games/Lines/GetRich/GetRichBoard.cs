using System.Globalization;
using Games.Kit.Paths;

namespace Games.GetRich;

public enum CalcType
{
    Add,
    Subtract,
    Multiply,
    None,
}

/// <summary>What a cell does to the score.</summary>
public readonly record struct Calculation(CalcType CellType, int Value)
{
    /// <exception cref="FormatException">No number follows the first character.</exception>
    public static Calculation Parse(string code)
    {
        if (code.Length == 0 || !int.TryParse(code.AsSpan(1), CultureInfo.InvariantCulture, out var value))
            throw new FormatException($"\"{code}\" is no cell.");
        var type = code[0] switch
        {
            '+' => CalcType.Add,
            '-' => CalcType.Subtract,
            '*' => CalcType.Multiply,
            _ => CalcType.None,
        };
        return new(type, value);
    }

    public int Apply(int score) =>
        CellType switch
        {
            CalcType.Add => score + Value,
            CalcType.Subtract => score - Value,
            CalcType.Multiply => score * Value,
            _ => score,
        };
}

/// <summary>The sums and the target. Places are measured in cells from the board's middle, y up.</summary>
public sealed class GetRichBoard
{
    /// <summary>A line takes the cells whose middle it passes this near.</summary>
    public const float Reach = 0.35f;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public GetRichBoard(JsonMap question)
    {
        Cells = Array.ConvertAll(string.Join(',', question.Texts("board")).TrimEnd(',').Split(','), Calculation.Parse);
        Grid = CellGrid.Square(Cells.Length, 3, 7);
        BorderScore = question.Int("border_score", 1);
        if (BorderScore is < short.MinValue or > short.MaxValue)
            throw new FormatException($"The target {BorderScore} is out of range.");
    }

    public Calculation[] Cells { get; }
    public CellGrid Grid { get; }
    public int BorderScore { get; }

    public static Vector2 Middle(CellGrid grid, int cell) => new CellField(grid.Columns, grid.Rows, 1).At(cell);

    /// <summary>The cells that a line touches, empty or not, in the order of travel.</summary>
    public static IEnumerable<int> Touched(CellGrid grid, Vector2 from, Vector2 to) =>
        grid
            .Cells.Where(cell => Polyline.Distance(Middle(grid, cell), from, to) <= Reach)
            .OrderBy(cell => Vector2.Dot(Middle(grid, cell), to - from));

    public List<int> Route(Vector2 from, Vector2 to) =>
        [.. Touched(Grid, from, to).Where(cell => Cells[cell].CellType != CalcType.None)];

    public int Score(IEnumerable<int> route) => route.Aggregate(0, (score, cell) => Cells[cell].Apply(score));
}

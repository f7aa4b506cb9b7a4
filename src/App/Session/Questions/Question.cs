namespace Core;

/// <summary>One question as it came from the server or a file. Games with keys of their own derive from it.</summary>
public class Question
{
    /// <summary>Questions that share this number form a level; it is also their difficulty, 1 to 100.</summary>
    public int sortingnum;
    public int id;

    /// <summary>Unique; answers and saved plays refer to it.</summary>
    public string? name;

    /// <summary>The higher, the easier.</summary>
    public float predict_score = 1;

    public JsonMap question = [];

    public virtual void Parse(JsonMap question)
    {
        this.question = question;
        if (!question.ContainsKey("sortingnum"))
            throw new FormatException($"Question \"{question.Text("name")}\" has no \"sortingnum\".");
        sortingnum = ParseInt(question["sortingnum"]);
        if (question.TryGetValue("id", out var idValue))
            id = ParseInt(idValue);
        if (question.TryGetValue("name", out var nameValue))
            name = ParseString(nameValue);
    }

    public static int ParseInt(object? value)
    {
        try
        {
            return value switch
            {
                null => 0,
                long or int or double or float => checked((int)Math.Round(Convert.ToDouble(value))),
                string text => int.Parse(text),
                _ => throw new FormatException($"{value} is no whole number."),
            };
        }
        catch (OverflowException)
        {
            throw new FormatException($"{value} is too large a number.");
        }
    }

    public static string ParseString(object? value) => $"{value}";

    public static bool ParseBool(object? value) =>
        value switch
        {
            null => false,
            bool flag => flag,
            string text => bool.Parse(text),
            long number => number != 0,
            double number => number != 0,
            _ => throw new FormatException($"{value} is neither true nor false."),
        };

    /// <summary>Splits at every comma; blanks vanish, empty pieces stay.</summary>
    public static List<string> ParseStringList(object? value) => [.. ParseString(value).Replace(" ", "").Split(',')];
}

/// <summary>One row of a board written as "a,b,c".</summary>
public sealed class StringRow(object? row)
{
    public List<string> Elements { get; } = Question.ParseStringList(row);
}

/// <summary>A board written as a list of rows.</summary>
public sealed class StringGrid(object? grid)
{
    public List<StringRow> Rows { get; } = AsList(grid).ConvertAll(row => new StringRow(row));

    internal static List<object?> AsList(object? value) =>
        value as List<object?> ?? throw new FormatException("A board must be a list of rows.");
}

/// <summary>Several boards.</summary>
public sealed class StringGrids(object? grids)
{
    public List<StringGrid> Grids { get; } = StringGrid.AsList(grids).ConvertAll(grid => new StringGrid(grid));
}

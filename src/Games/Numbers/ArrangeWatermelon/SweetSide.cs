namespace Games.ArrangeWatermelon;

/// <summary>A sweet, or the marker of where one will go.</summary>
/// <param name="Key">Joins a movable sweet and its marker; null for a plain sweet.</param>
public readonly record struct SweetItem(int Column, int Row, int? Key);

/// <summary>One side of a question, in reading order.</summary>
public sealed class SweetSide
{
    private readonly List<SweetItem> sweets = [],
        markers = [];

    private SweetSide(JsonMap question, string side)
    {
        var rows = question.Texts(side).ConvertAll(row => row.Split(','));
        if (rows.Count == 0)
            throw new FormatException($"The question has no rows in \"{side}\".");
        Grid = new CellGrid(rows[0].Length, rows.Count);
        var items =
            from row in rows.Index()
            from cell in row.Item.Index()
            where cell.Item != "_"
            from code in cell.Item.Split(';')
            select (code, new SweetItem(cell.Index, row.Index, KeyOf(code)));
        foreach (var (code, item) in items)
            (code.Contains('f') ? markers : sweets).Add(item);
        RefuseTwins(markers);
    }

    public CellGrid Grid { get; }
    public IReadOnlyList<SweetItem> Sweets => sweets;
    public IReadOnlyList<SweetItem> Markers => markers;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public static (SweetSide Left, SweetSide Right) Read(JsonMap question)
    {
        var (left, right) = (new SweetSide(question, "left"), new SweetSide(question, "right"));
        RefuseTwins([.. left.Sweets, .. right.Sweets]);
        return (left, right);
    }

    /// <summary>In cells from the middle of the side.</summary>
    public Vector2 PlaceOf(SweetItem item) => new(item.Column - (Grid.Columns - 1) / 2f, (Grid.Rows - 1) / 2f - item.Row);

    private static int? KeyOf(string code)
    {
        if (!code.Contains('f') && !code.Contains('s'))
            return null;
        return short.TryParse(code[1..], out var key)
            ? key
            : throw new FormatException($"\"{code}\" has no number after its letter.");
    }

    private static void RefuseTwins(List<SweetItem> items)
    {
        if (
            items.Select(item => item.Key).OfType<int>().GroupBy(key => key).FirstOrDefault(same => same.Count() > 1) is { } twins
        )
            throw new FormatException($"The key {twins.Key} is used twice.");
    }
}

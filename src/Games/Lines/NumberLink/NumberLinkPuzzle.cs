using Games.Kit.Dots;

namespace Games.NumberLink;

/// <summary>
/// Circles with numbers, to be joined across, down or aslant until each has as many lines as it says. Slanted lines must not cross.
/// A circle may get too many lines on the way. A move here draws one line or takes it away.
/// </summary>
public sealed class NumberLinkPuzzle : Board<DotLine>
{
    private readonly JsonMap question;
    private HashSet<DotLine> drawn = [];

    public NumberLinkPuzzle(JsonMap question)
    {
        this.question = question;
        var rows = question.Texts("board").ConvertAll(row => Array.ConvertAll(row.Split(','), ReadNumber));
        if (rows.Count == 0)
            throw new FormatException("The question has no board.");
        (Columns, Rows) = (rows[0].Length, rows.Count);
        if (rows.Exists(row => row.Length != Columns))
            throw new FormatException("The rows of the board differ in length.");
        Numbers = rows.SelectMany((row, y) => row.Select((number, x) => (Circle: new Dot(x, y), Number: number)))
            .Where(place => place.Number != 0)
            .ToDictionary();
        Guides = Numbers.Keys.SelectMany(LinesOnward).Where(line => Numbers.ContainsKey(line.B)).ToHashSet();
    }

    public int Columns { get; }
    public int Rows { get; }

    /// <summary>In reading order, without the empty places.</summary>
    public IReadOnlyDictionary<Dot, int> Numbers { get; }

    /// <summary>Every place where a line can be.</summary>
    public IReadOnlySet<DotLine> Guides { get; }

    public IReadOnlySet<DotLine> Drawn => drawn;

    public override bool IsSolved => Numbers.All(circle => LinesAt(circle.Key) == circle.Value);

    public override string Key => string.Join(' ', drawn.Order());

    /// <summary>To the neighbours that come later in reading order.</summary>
    public static DotLine[] LinesOnward(Dot from) =>
        [
            new(from, new Dot(from.X + 1, from.Y)),
            new(from, new Dot(from.X - 1, from.Y + 1)),
            new(from, new Dot(from.X, from.Y + 1)),
            new(from, new Dot(from.X + 1, from.Y + 1)),
        ];

    /// <summary>The other diagonal of a slanted line's square; null for a straight line.</summary>
    public static DotLine? Across(DotLine line) =>
        line.A.X != line.B.X && line.A.Y != line.B.Y
            ? new DotLine(line.A with { X = line.B.X }, line.B with { X = line.A.X })
            : null;

    public int LinesAt(Dot circle) => drawn.Count(line => line.Touches(circle));

    /// <summary>It needs every line that it can have.</summary>
    public bool IsObvious(Dot circle) => Numbers[circle] == Guides.Count(line => line.Touches(circle));

    /// <returns>The drawn line that is in the way of this one, or null.</returns>
    public DotLine? CheckLineCrossed(DotLine line) =>
        Guides.Contains(line) && Across(line) is { } other && drawn.Contains(other) ? other : null;

    /// <returns>How many lines a circle still misses; below 0 it has too many.</returns>
    public int Missing(Dot circle) => Numbers[circle] - LinesAt(circle);

    /// <summary>It can be drawn, and both its ends miss one.</summary>
    public bool IsOpen(DotLine line) =>
        !drawn.Contains(line) && CheckLineCrossed(line) is null && line.Ends.All(end => Missing(end) > 0);

    public override IEnumerable<DotLine> Moves() => Guides;

    /// <summary>Any child stops at a lamp that shines.</summary>
    public override IEnumerable<DotLine> Presses() => Guides.Where(IsOpen);

    public override bool Apply(DotLine move) =>
        drawn.Remove(move) || Guides.Contains(move) && CheckLineCrossed(move) is null && drawn.Add(move);

    public override NumberLinkPuzzle Copy() => new(question) { drawn = [.. drawn] };

    private static int ReadNumber(string text) =>
        int.TryParse(text, out var number) ? number : throw new FormatException($"\"{text}\" is no number for a circle.");
}

using Games.Kit.Dots;

namespace Games.ConnectMark;

/// <summary>The dots with their marks, and the judge of the lines between them.</summary>
public sealed class ConnectMarkQuestion
{
    public const int Blank = 0,
        Kinds = 5;

    /// <exception cref="FormatException">The rows differ in length, or a mark is unknown.</exception>
    public ConnectMarkQuestion(JsonMap question)
        : this(new CellCodes(CellCodes.RowLists(question, "array").ConvertAll(row => row.ToArray()))) { }

    public ConnectMarkQuestion(CellCodes codes)
    {
        (yokoSize, tateSize) = codes.Grid;
        mark = codes.Grid.Cells.ToDictionary(cell => new Dot(cell % yokoSize, cell / yokoSize), cell => ReadMark(codes[cell]));
    }

    /// <summary>Rows.</summary>
    public int tateSize { get; }

    /// <summary>Columns.</summary>
    public int yokoSize { get; }

    public IReadOnlyDictionary<Dot, int> mark { get; }

    /// <summary>The dots of each mark that is on the board.</summary>
    public IEnumerable<Dot[]> Mates =>
        mark.Keys.Where(dot => mark[dot] != Blank).GroupBy(dot => mark[dot]).Select(same => same.ToArray());

    /// <summary>Whether each mark has one path that takes in all its dots and no others, and no line is left over.</summary>
    public bool Judgement(IReadOnlyCollection<DotLine> lines)
    {
        int Degree(Dot dot) => lines.Count(line => line.Touches(dot));
        bool HasTwoEnds(Dot[] mates) => mates.All(dot => Degree(dot) is 1 or 2) && mates.Count(dot => Degree(dot) == 1) == 2;
        return mark.Keys.All(dot => mark[dot] != Blank || Degree(dot) is 0 or 2)
            && Mates.All(HasTwoEnds)
            && lines.All(line => MarksReached(line.A) == 1);

        int MarksReached(Dot from) =>
            Stroke.Reachable(from, lines).Select(dot => mark[dot]).Where(kind => kind != Blank).Distinct().Count();
    }

    private static int ReadMark(string code) =>
        int.TryParse(code, out var kind) && kind is >= Blank and <= Kinds
            ? kind
            : throw new FormatException($"\"{code}\" is no mark from {Blank} to {Kinds}.");
}

using Games.PaintInOrder;

namespace Games.PaintRoller;

/// <param name="KillingPower">The squares that it rolls over before it stops; 0 for no limit.</param>
public sealed record Roller(int Cell, Heading Heading, int KillingPower)
{
    public bool NoLimit => KillingPower == 0;

    public override string ToString() => $"{Heading.Digit}-{KillingPower}";
}

/// <summary>A square grid of bare squares, painted squares and blanks with rollers on them: the question, or one of the pictures.</summary>
public sealed class RollerArea
{
    public const string Bare = "g",
        Painted = "r",
        Blank = ".";

    private readonly IReadOnlyList<string> codes;

    /// <exception cref="FormatException">There are no cells, or a roller has no digits.</exception>
    public RollerArea(IReadOnlyList<string> codes)
    {
        var side = (int)Math.Sqrt(codes.Count);
        if (side == 0)
            throw new FormatException("An area has no cells.");
        this.codes = codes;
        Grid = new CellGrid(side, side);
        Rollers = [.. Grid.Cells.Where(cell => codes[cell].Length == 3).Select(ReadRoller)];
    }

    public CellGrid Grid { get; }

    public IReadOnlyList<Roller> Rollers { get; }

    public IEnumerable<int> PaintedSquares => Grid.Cells.Where(IsPainted);

    /// <summary>The painted squares once every roller has rolled.</summary>
    public HashSet<int> Outcome => [.. PaintedSquares, .. Rollers.SelectMany(Contacts)];

    public static RollerArea Read(JsonMap question, string key) =>
        new(question.List(key).ConvertAll(code => code as string ?? Blank));

    public bool IsSquare(int cell) => codes[cell] is Bare or Painted;

    public bool IsPainted(int cell) => codes[cell] == Painted;

    /// <summary>The squares that a roller meets. Painted ones count like bare ones; blanks and other rollers don't.</summary>
    public IEnumerable<int> Contacts(Roller roller) =>
        roller.Heading.Ahead(Grid, roller.Cell).Where(IsSquare).Take(roller.NoLimit ? Grid.Count : roller.KillingPower);

    private Roller ReadRoller(int cell) =>
        codes[cell] is [var direction, _, >= '0' and <= '9' and var number]
            ? new Roller(cell, Heading.Read(direction), number - '0')
            : throw new FormatException($"The roller \"{codes[cell]}\" has no number.");
}

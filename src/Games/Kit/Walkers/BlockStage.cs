namespace Games.Kit;

/// <summary>A bridge or a raft, with the cells that it covers from end to end.</summary>
public record Deck(IReadOnlyList<int> Cells, bool IsVertical);

/// <param name="IsUp">On a block or a deck; else on the ground.</param>
public readonly record struct Footing(int Cell, bool IsUp);

/// <summary>
/// A square of ground with blocks, ladders and decks, and where they let a walker go from cell to cell.
/// The ground leads under the decks. An edge without a barrier is a drop.
/// </summary>
public abstract class BlockStage
{
    public const string Block = "X",
        Goal = "G",
        Stone = "S",
        Open = " ",
        Ladder = "L";

    private readonly CellCodes codes;

    /// <exception cref="FormatException">It is no square.</exception>
    protected BlockStage(CellCodes codes)
    {
        this.codes = codes;
        if (Grid.Columns != Grid.Rows || Grid.Rows < 3)
            throw new FormatException("The stage must be a square of at least 3 cells a side.");
    }

    public CellGrid Grid => codes.Grid;

    /// <summary>The walker begins in the near row, on the line between the last cell but one and the one before it, or on the one that is free.</summary>
    /// <exception cref="FormatException">Both are blocks.</exception>
    public virtual int StartCell =>
        !IsBlock(Grid.Count - 2) ? Grid.Count - 2
        : !IsBlock(Grid.Count - 3) ? Grid.Count - 3
        : throw new FormatException("The walker's place is built over.");

    public string this[int cell] => codes[cell];

    public IEnumerable<int> All(string code) => Grid.Cells.Where(cell => codes[cell] == code);

    public abstract bool IsBlock(int cell);

    /// <summary>A block is fenced towards open ground and towards the outside.</summary>
    public bool HasBarrier(int cell, Direction side) =>
        IsBlock(cell) && (Grid.Next(cell, side) is not { } next || IsOpenGround(next));

    /// <summary>The side of its cell on which a ladder stands.</summary>
    public virtual Direction LadderSide(int cell) =>
        LeansLeft(cell) ? Direction.Left
        : Beside(cell, Direction.Right) == Block ? Direction.Right
        : Beside(cell, Direction.Up) == Block ? Direction.Up
        : Direction.Down;

    /// <summary>In words, what a child would stumble over on any such stage.</summary>
    public IEnumerable<string> Faults()
    {
        if (codes[Grid.Count - 2] != Open || codes[Grid.Count - 3] != Open)
            yield return "leaves the walker's place not free";
        if (All(Ladder).Any(cell => LadderSide(cell) == Direction.Down))
            yield return "hides a ladder behind its block";
    }

    protected static bool HasRail(Deck? deck, Direction way) => deck is not null && deck.IsVertical != way.IsVertical();

    protected virtual bool IsOpenGround(int cell) => codes[cell] == Open;

    /// <param name="decks">For each cell the deck that spans it now.</param>
    /// <returns>Null when something is in the way.</returns>
    protected Footing? Step(Footing from, Direction way, Deck?[] decks)
    {
        if (Grid.Next(from.Cell, way) is not { } next)
            return null;
        if (!from.IsUp && !IsBlock(next))
            return new Footing(next, false);
        var isBarred = from.IsUp
            ? HasBarrier(from.Cell, way)
                || HasBarrier(next, way.Opposite())
                || HasRail(decks[from.Cell], way)
                || HasRail(decks[next], way)
            : codes[from.Cell] != Ladder || LadderSide(from.Cell) != way;
        return isBarred || codes[next] == Stone ? null : new Footing(next, IsBlock(next) || decks[next] is not null);
    }

    /// <summary>A deck of one cell leads away from a plain block on its left, a longer one follows its marks; any other runs downwards.</summary>
    /// <param name="marks">The codes of the further cells under a long deck.</param>
    /// <exception cref="FormatException">It does not fit on the board.</exception>
    protected Deck DeckFrom(int cell, int length, params string[] marks)
    {
        var way =
            length == 1
                ? LeansLeft(cell)
                    ? Direction.Right
                    : Direction.Down
                : ((Direction[])[Direction.Left, Direction.Right, Direction.Up]).FirstOrDefault(
                    side => marks.Contains(Beside(cell, side)),
                    Direction.Down
                );
        var cells = new List<int> { cell };
        while (cells.Count < length)
            cells.Add(Grid.Next(cells[^1], way) ?? throw new FormatException("A long piece reaches beyond the board."));
        return new Deck(cells, way.IsVertical());
    }

    /// <summary>A ladder or a short deck here takes its direction from the block on its left.</summary>
    protected virtual bool LeansLeft(int cell) => Beside(cell, Direction.Left) == Block;

    protected string? Beside(int cell, Direction side) => Grid.Next(cell, side) is { } next ? codes[next] : null;
}

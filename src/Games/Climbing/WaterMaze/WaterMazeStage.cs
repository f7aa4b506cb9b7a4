namespace Games.WaterMaze;

/// <summary>A bridge or a raft, with the cells that it covers from end to end.</summary>
public sealed record Piece(IReadOnlyList<int> Cells, bool IsVertical, bool IsRaft);

/// <summary>Where the walker is, and how the water stands.</summary>
/// <param name="IsUp">On a block, a bridge or a floating raft; else on the ground.</param>
public readonly record struct Spot(int Cell, bool IsUp, bool IsUpwater);

/// <summary>
/// What stands on a board, and where that lets a walker go from cell to cell. The ground leads under bridges and over stranded rafts.
/// An edge without a barrier is a drop while the water is low; into high water nobody steps.
/// </summary>
public sealed class WaterMazeStage
{
    public const string Block = "X",
        Crystal = "XB",
        Goal = "G",
        Stone = "S",
        Water = " ",
        Bridge = "0",
        Raft = "1",
        Ladder = "L";
    public const string UnderBridge = "b",
        UnderRaft = "B";

    private readonly CellCodes codes;
    private readonly Piece?[] pieceAt;
    private readonly List<Piece> pieces = [];

    /// <exception cref="FormatException">The board is outside the format.</exception>
    public WaterMazeStage(CellCodes codes)
    {
        this.codes = codes;
        if (Grid.Columns != Grid.Rows || Grid.Rows < 3)
            throw new FormatException("The stage must be a square of at least 3 cells a side.");
        pieceAt = new Piece?[Grid.Count];
        for (var cell = 0; cell < Grid.Count; cell++)
        {
            if (codes[cell] is Bridge or Raft or "2" or "3")
                AddPiece(cell);
            else if (!IsBlock(cell) && codes[cell] is not (Water or Ladder or UnderBridge or UnderRaft))
                throw new FormatException($"\"{codes[cell]}\" is no cell of a stage.");
        }
        var start = IsBlock(Grid.Count - 2) ? Grid.Count - 3 : Grid.Count - 2;
        Start = IsBlock(start) ? throw new FormatException("The walker's place is built over.") : new Spot(start, false, false);
    }

    public CellGrid Grid => codes.Grid;

    public Spot Start { get; }

    public IReadOnlyList<Piece> Pieces => pieces;

    public string this[int cell] => codes[cell];

    public static WaterMazeStage Read(JsonMap question) =>
        new(new CellCodes(CellCodes.RowLists(question, "stage").ConvertAll(row => row.ToArray())));

    public IEnumerable<int> All(string code) => Grid.Cells.Where(cell => codes[cell] == code);

    public bool IsBlock(int cell) => codes[cell] is Block or Crystal or Goal or Stone;

    public bool HasRaft(int cell) => pieceAt[cell] is { IsRaft: true };

    /// <summary>A block is fenced towards open water and towards the outside.</summary>
    public bool HasBarrier(int cell, Direction side) => IsBlock(cell) && Beside(cell, side) is null or Water;

    /// <summary>The side of its cell on which a ladder stands.</summary>
    public Direction LadderSide(int cell) =>
        Beside(cell, Direction.Left) == Block ? Direction.Left
        : Beside(cell, Direction.Right) == Block ? Direction.Right
        : Beside(cell, Direction.Up) == Block ? Direction.Up
        : Direction.Down;

    /// <returns>Null when something is in the way.</returns>
    public Spot? Step(Spot from, Direction way)
    {
        if (Grid.Next(from.Cell, way) is not { } next)
            return null;
        if (!from.IsUp)
        {
            if (!IsBlock(next))
                return new Spot(next, false, false);
            if (codes[from.Cell] != Ladder || LadderSide(from.Cell) != way)
                return null;
        }
        else if (
            HasBarrier(from.Cell, way)
            || HasBarrier(next, way.Opposite())
            || HasRail(from.Cell, way, from)
            || HasRail(next, way, from)
        )
            return null;
        if (codes[next] == Stone)
            return null;
        if (IsBlock(next) || Deck(next, from) is not null)
            return new Spot(next, true, from.IsUpwater ^ codes[next] == Crystal);
        return from.IsUpwater ? null : new Spot(next, false, false);
    }

    /// <summary>Whether a walker on a crystal has room on this side to let go of it and touch it again, without leaving its block.</summary>
    public bool CanStepAside(Spot from, Direction way) =>
        codes[from.Cell] == Crystal
        && !HasBarrier(from.Cell, way)
        && Grid.Next(from.Cell, way) is { } next
        && codes[next] != Stone
        && !HasRail(next, way, from)
        && !(from.IsUpwater && codes[next] == Ladder && LadderSide(next) == way.Opposite());

    private string? Beside(int cell, Direction side) => Grid.Next(cell, side) is { } next ? codes[next] : null;

    private Piece? Deck(int cell, Spot walker) =>
        pieceAt[cell] is { } piece && (walker.IsUpwater || !piece.IsRaft) ? piece : null;

    private bool HasRail(int cell, Direction way, Spot walker) =>
        Deck(cell, walker) is { } piece && piece.IsVertical != way.IsVertical();

    private void AddPiece(int cell)
    {
        var isSingle = codes[cell] is Bridge or Raft;
        var way =
            !isSingle ? WayOfLongPiece(cell)
            : Beside(cell, Direction.Left) == Block ? Direction.Right
            : Direction.Down;
        var length = isSingle ? 1 : codes[cell][0] - '0';
        var cells = new List<int> { cell };
        while (cells.Count < length)
            cells.Add(Grid.Next(cells[^1], way) ?? throw new FormatException("A long piece reaches beyond the board."));
        var piece = new Piece(cells, way.IsVertical(), isSingle ? codes[cell] == Raft : codes[cells[1]] == UnderRaft);
        pieces.Add(piece);
        foreach (var covered in cells)
            pieceAt[covered] = piece;
    }

    private Direction WayOfLongPiece(int cell) =>
        ((Direction[])[Direction.Left, Direction.Right, Direction.Up]).FirstOrDefault(
            way => Beside(cell, way) is UnderBridge or UnderRaft,
            Direction.Down
        );
}

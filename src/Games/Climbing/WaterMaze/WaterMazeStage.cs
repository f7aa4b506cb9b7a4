namespace Games.WaterMaze;

/// <summary>A bridge or a raft.</summary>
public sealed record Piece(IReadOnlyList<int> Cells, bool IsVertical, bool IsRaft) : Deck(Cells, IsVertical);

/// <summary>Where the walker is, and how the water stands.</summary>
/// <param name="IsUp">On a block, a bridge or a floating raft; else on the ground.</param>
public readonly record struct Spot(int Cell, bool IsUp, bool IsUpwater);

/// <summary>A stage with crystals and rafts. The ground leads over stranded rafts; into high water nobody steps.</summary>
public sealed class WaterMazeStage : BlockStage
{
    public const string Crystal = "XB",
        Water = Open,
        Bridge = "0",
        Raft = "1";
    public const string UnderBridge = "b",
        UnderRaft = "B";

    private readonly Piece?[] pieceAt,
        bridgeAt;
    private readonly List<Piece> pieces = [];

    /// <exception cref="FormatException">The board is outside the format.</exception>
    public WaterMazeStage(CellCodes codes)
        : base(codes)
    {
        pieceAt = new Piece?[Grid.Count];
        for (var cell = 0; cell < Grid.Count; cell++)
        {
            if (codes[cell] is Bridge or Raft or "2" or "3")
                AddPiece(cell);
            else if (!IsBlock(cell) && codes[cell] is not (Water or Ladder or UnderBridge or UnderRaft))
                throw new FormatException($"\"{codes[cell]}\" is no cell of a stage.");
        }
        bridgeAt = Array.ConvertAll(pieceAt, piece => piece is { IsRaft: false } ? piece : null);
        Start = new Spot(StartCell, false, false);
    }

    public Spot Start { get; }

    public IReadOnlyList<Piece> Pieces => pieces;

    public IEnumerable<Piece> Bridges => pieces.Where(piece => !piece.IsRaft);

    public static WaterMazeStage Read(JsonMap question) =>
        new(new CellCodes(CellCodes.RowLists(question, "stage").ConvertAll(row => row.ToArray())));

    public override bool IsBlock(int cell) => this[cell] is Block or Crystal or Goal or Stone;

    public bool HasRaft(int cell) => pieceAt[cell] is { IsRaft: true };

    /// <returns>Null when something is in the way.</returns>
    public Spot? Step(Spot from, Direction way)
    {
        if (Step(new Footing(from.Cell, from.IsUp), way, Decks(from)) is not var (next, isUp))
            return null;
        if (isUp)
            return new Spot(next, true, from.IsUpwater ^ this[next] == Crystal);
        return from.IsUpwater ? null : new Spot(next, false, false);
    }

    /// <summary>Whether a walker on a crystal has room on this side to let go of it and touch it again, without leaving its block.</summary>
    public bool CanStepAside(Spot from, Direction way) =>
        this[from.Cell] == Crystal
        && !HasBarrier(from.Cell, way)
        && Grid.Next(from.Cell, way) is { } next
        && this[next] != Stone
        && !HasRail(Decks(from)[next], way)
        && !(from.IsUpwater && this[next] == Ladder && LadderSide(next) == way.Opposite());

    private Deck?[] Decks(Spot walker) => walker.IsUpwater ? pieceAt : bridgeAt;

    private void AddPiece(int cell)
    {
        var isSingle = this[cell] is Bridge or Raft;
        var (cells, isVertical) = DeckFrom(cell, isSingle ? 1 : this[cell][0] - '0', UnderBridge, UnderRaft);
        var piece = new Piece(cells, isVertical, isSingle ? this[cell] == Raft : this[cells[1]] == UnderRaft);
        pieces.Add(piece);
        foreach (var covered in cells)
            pieceAt[covered] = piece;
    }
}

using Games.Kit.Dots;

namespace Games.SimplePuzzle;

/// <summary>A piece is laid on a cell, turned so many quarters clockwise; without a cell it goes back to the tray.</summary>
public readonly record struct PieceMove(int Piece, int? Cell, int Turn = 0);

/// <summary>A jigsaw without a picture: a piece may lie wherever its four sides fit. Piece i was cut from cell i.</summary>
public sealed class SimplePuzzleBoard : Board<PieceMove>
{
    private readonly List<int> pieceKeys;
    private readonly List<int> cutTurns;
    private PieceMove?[] boardState;

    /// <summary>An empty board.</summary>
    /// <exception cref="FormatException">The question cannot be read.</exception>
    public SimplePuzzleBoard(JsonMap question)
    {
        Size = SimplePuzzleSize.Of(question.Int("level", -1));
        Grid = new CellGrid(Size.Length, Size.Length);
        (pieceKeys, cutTurns) = (question.Ints("piece"), question.Ints("pt"));
        if (pieceKeys.Count != Grid.Count || pieceKeys.Any(key => key < 0 || key >= Sides.PieceInfo.Count))
            throw new FormatException($"\"piece\" must hold {Grid.Count} keys of shapes.");
        if (cutTurns.Count != Grid.Count || cutTurns.Any(turn => turn is < 0 or > 3))
            throw new FormatException($"\"pt\" must hold {Grid.Count} turns from 0 to 3.");
        PresetCount = Math.Max(question.Index("set", Grid.Count), Grid.Count - Size.TraySlots);
        boardState = new PieceMove?[Grid.Count];
    }

    public SimplePuzzleSize Size { get; }
    public CellGrid Grid { get; }

    /// <summary>How many pieces lie on the board from the start.</summary>
    public int PresetCount { get; }

    public override bool IsSolved => Array.TrueForAll(boardState, laid => laid is not null);

    public override string Key => string.Join(';', boardState);

    public Sides GetPieceInfo(int piece) => Sides.PieceInfo[pieceKeys[piece]];

    /// <summary>The move that lays a piece where it was cut.</summary>
    public PieceMove AsCut(int piece) => new(piece, piece, cutTurns[piece]);

    public override IEnumerable<PieceMove> Moves() =>
        from piece in Grid.Cells
        where CellOf(piece) is null
        from cell in Grid.Cells
        from turn in Enumerable.Range(0, 4)
        select new PieceMove(piece, cell, turn);

    public override bool Apply(PieceMove move)
    {
        var from = CellOf(move.Piece);
        if (move.Cell == from || (move.Cell is { } cell && !IsPieceSettable(move, cell)))
            return false;
        if (from is { } old)
            boardState[old] = null;
        if (move.Cell is { } to)
            boardState[to] = move;
        return true;
    }

    public override Board<PieceMove> Copy()
    {
        var copy = (SimplePuzzleBoard)MemberwiseClone();
        copy.boardState = [.. boardState];
        return copy;
    }

    /// <returns>Null while it is in the tray.</returns>
    public int? CellOf(int piece) => Array.Find(boardState, laid => laid?.Piece == piece)?.Cell;

    public Sides SidesOf(PieceMove move) => GetPieceInfo(move.Piece).Turned(move.Turn);

    private bool IsPieceSettable(PieceMove move, int cell) =>
        boardState[cell] is null && Ways.All.All(way => SideFits(move, cell, way));

    private bool SideFits(PieceMove move, int cell, Direction way)
    {
        var side = SidesOf(move)[way];
        if (Grid.Next(cell, way) is not { } next)
            return side == 0;
        // The cell that the piece is leaving counts as empty.
        return boardState[next] is not { } neighbour
            || neighbour.Piece == move.Piece
            || SidesOf(neighbour)[way.Opposite()] == -side;
    }
}

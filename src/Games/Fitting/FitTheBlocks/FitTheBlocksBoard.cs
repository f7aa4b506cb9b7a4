using Games.Kit.Dots;
using Games.Kit.Polyominoes;

namespace Games.FitTheBlocks;

/// <summary>A wall with holes, and one piece. A move is the squares on which the piece is laid; holes may be left over.</summary>
public sealed class FitTheBlocksBoard : Board<Polyomino>
{
    private Polyomino? laid;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public FitTheBlocksBoard(JsonMap question)
    {
        var (board, shape) = (question.Ints("board"), question.Ints("shape"));
        var boardSize = (int)Math.Sqrt(board.Count);
        if (boardSize == 0)
            throw new FormatException("The question has no board.");
        Level = question.Int("level");
        Grid = new CellGrid(boardSize, boardSize);
        Holes = Polyomino.SquaresOf(Grid, cell => board[cell] != 1).ToHashSet();
        Piece = new Polyomino(Polyomino.SquaresOf(Grid, cell => shape.ElementAtOrDefault(cell) == 1));
    }

    public int Level { get; }
    public CellGrid Grid { get; }
    public IReadOnlySet<Dot> Holes { get; }
    public Polyomino Piece { get; }

    public override bool IsSolved => laid is not null;

    public override string Key => laid?.ToString() ?? "";

    /// <summary>Every place on the wall, whether it fits there or not.</summary>
    public override IEnumerable<Polyomino> Moves() => Piece.Placements(Grid.Squares().ToHashSet(), Freedom.TurnsAndFlips);

    public bool CheckFit(Polyomino place) => place.FitsIn(Holes) && Piece.IsLike(place, Freedom.TurnsAndFlips);

    public override bool Apply(Polyomino move)
    {
        if (IsSolved || !CheckFit(move))
            return false;
        laid = move;
        return true;
    }

    public override Board<Polyomino> Copy() => (FitTheBlocksBoard)MemberwiseClone();
}

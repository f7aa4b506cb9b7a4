using Games.Kit.Polyominoes;

namespace Games.Pieces;

/// <summary>
/// Holes, and one piece that fits into some of them. A move is the squares on which the piece is laid, in the order of its own;
/// holes may be left over.
/// </summary>
public abstract class FittingBoard(CellGrid grid, Polyomino piece) : Board<Polyomino>
{
    private Polyomino? laid;

    public CellGrid Grid => grid;
    public Polyomino Piece => piece;

    public override bool IsSolved => laid is not null;

    public override string Key => laid?.ToString() ?? "";

    public abstract bool IsFittable(Polyomino place);

    public override bool Apply(Polyomino move)
    {
        if (IsSolved || !IsFittable(move))
            return false;
        laid = move;
        return true;
    }

    public override FittingBoard Copy() => (FittingBoard)MemberwiseClone();
}

namespace Games.OneStrokeProgramming;

/// <summary>The front of a piece: what is dropped here comes just before it.</summary>
public sealed class CornerPuzzlePiece : Component, IPieceTarget
{
    public BasePuzzlePiece ParentPuzzlePiece { get; init; } = null!;

    public EndPuzzlePiece? Row => ParentPuzzlePiece.Row;

    public void Take(BasePuzzlePiece piece) => Row?.Insert(piece, ParentPuzzlePiece);
}

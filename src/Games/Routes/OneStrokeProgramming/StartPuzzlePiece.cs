/*
 * Shows the start piece and lets its picture bob between 0 and 8 while the program runs.
 * SetTriggerToPlay starts the endless loop; SetTriggerToIdle, also reached through the recursive
 * reset to default, ends it.
 */
namespace Games.OneStrokeProgramming;

/// <summary>The robot's face at the head of the program. It nods along while the program runs.</summary>
public sealed class StartPuzzlePiece : BasePuzzlePiece
{
    private static readonly Colour StartPieceColor = Colour.Hex("#fff08a");

    private Image pieceImage = null!;
    private Tween? nod;

    public override void SetPuzzlePieceSprite(PieceColorState state) =>
        pieceImage.Colour = state == PieceColorState.Default ? Colour.White : StartPieceColor;

    public override void RecursivelySetPuzzlePieceSpriteDefault()
    {
        base.RecursivelySetPuzzlePieceSpriteDefault();
        SetTriggerToIdle();
    }

    public void SetTriggerToPlay() => nod = pieceImage.Node.MoveYTo(8, 0.15f).Loop(Loops.Yoyo);

    public void SetTriggerToIdle()
    {
        // Killing the loop can leave the picture halfway up, hence the reset of Y.
        nod?.Kill();
        pieceImage.Node.Y = 0;
    }

    protected override void Build() =>
        pieceImage = Make.Picture(Node, GameArt.Get(this, "piece_start"), "frame", new Vector2(Width + Gap, Height));
}

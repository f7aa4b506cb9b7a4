namespace Games.OneStrokeProgramming;

/// <summary>One step. While it is walked it stands up green, or askew and red where the step leaves the path.</summary>
public sealed class MovePuzzlePiece : BasePuzzlePiece
{
    private static readonly string[] Arrows = ["up", "right", "down", "left"],
        Frames = ["piece", "piece_correct", "piece_wrong"];

    private Image pieceImage = null!;

    public PieceColorState State { get; private set; }

    public override void SetPuzzlePieceSprite(PieceColorState state)
    {
        State = state;
        pieceImage.Picture = GameArt.Get(this, Frames[(int)state]);
        pieceImage.Node.Zoom = state == PieceColorState.Default ? 1 : 1.14f;
        pieceImage.Node.Angle = state == PieceColorState.WrongAnswer ? 12 : 0;
    }

    protected override void Build()
    {
        pieceImage = Make.Picture(Node, null, "frame", new Vector2(Width + Gap, Height));
        Make.Ornament(pieceImage.Node, "icons/arrow_" + Arrows[(int)Command.Type], 58, new Vector2(0, 3));
    }
}

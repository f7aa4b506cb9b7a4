using Games.Kit.Dots;
using Games.Kit.Polyominoes;
using Games.Pieces;

namespace Games.FitTheColorfulBlocks;

/// <summary>The child turns and flips a bar of sweets and carries it onto cups of the same colours.</summary>
[Game("fitthecolorfulblocks", Preview = 9)]
public sealed class FitTheColorfulBlocksController : FittingGame<FitTheColorfulBlocksBoard>
{
    private const float SinkSeconds = 1,
        TurnSeconds = 0.3f,
        timeToRotate = 0.2f;

    /// <summary>The doily's lace shows around the bar.</summary>
    private const float SlotRoom = 1.1f;

    private static readonly Colour Chocolate = Colour.Hex("#c98d55");

    /// <summary>Below the cells.</summary>
    private Node inside = null!;
    private Dictionary<Dot, Node> cups = [];

    public override void Furnish() => FurnishWithButtons(Colour.Hex("#e2ccfa"), frame: "box", tray: "doily");

    public override void Rotate(bool left) => Handle(() => Piece.Turn(left ? -1 : 1, TurnSeconds).Ease(Ease.OutExpo));

    public override void Flip() => Handle(() => Piece.Flip().Ease(Ease.Linear));

    protected override FitTheColorfulBlocksBoard Read(JsonMap question) => new(question);

    protected override void CreateBoard()
    {
        inside = new Node("inside", Ground);
        cups = Board.Holes.ToDictionary(hole => hole.Key, hole => AddCell(hole.Key, $"cup_{hole.Value}", isHole: true));
        foreach (var square in Board.Grid.Squares().Except(Board.Holes.Keys))
            AddCell(square, "wafer", isHole: false);
    }

    protected override PolyominoPiece CreatePiece() =>
        PolyominoPiece.Create(
            AddSlot(SlotRoom),
            Ground,
            Board.Piece,
            Chocolate,
            [.. Board.Colours.Select(colour => Art($"candy_{colour}"))]
        );

    /// <summary>The first pieces lie as they fit, and need no finger.</summary>
    protected override void Guide() { }

    /// <summary>The outline alone does not tell.</summary>
    protected override bool LiesRight(Polyomino pose, Polyomino move) =>
        Board.IsFittable(pose.Moved(move.Corner.X, move.Corner.Y));

    protected override async Task Animate(FitTheColorfulBlocksBoard before, Polyomino move)
    {
        Buttons.Disable();
        Piece.Face.Cheer();
        // The bar sinks into these, and behind all others.
        foreach (var square in move.Squares)
            cups[square].MoveFirst();
        await Piece.SnapTo(inside, Cells.At(move.Squares[Piece.Held]));
    }

    protected override async Task Celebrate()
    {
        Play("fall");
        Effects.Stars(Ground);
        Piece.Node.ScaleTo(0, SinkSeconds).Ease(Ease.OutCubic);
        Piece.Node.MoveTo(new Vector2(0, -Cells.Size.Y * 0.4f), SinkSeconds).Ease(Ease.OutCubic);
        await Wait.Seconds(SinkSeconds / 2);
    }

    /// <summary>The buttons rest until the piece has all but come round.</summary>
    private void Handle(Action change)
    {
        if (!IsReady)
            return;
        AudioManager.Instance?.PlaySE(AudioName.SE_KAITEN);
        Buttons.Disable();
        change();
        After(timeToRotate, EnableButtons);
    }
}

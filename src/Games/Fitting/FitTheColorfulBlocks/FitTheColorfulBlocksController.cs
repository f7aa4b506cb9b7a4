using Games.Kit.Dots;
using Games.Kit.Dragging;
using Games.Kit.Polyominoes;
using Games.Pieces;

namespace Games.FitTheColorfulBlocks;

/// <summary>The child turns and flips a bar of sweets and carries it onto cups of the same colours. There is no wrong answer.</summary>
[Game("fitthecolorfulblocks", Preview = 9)]
public sealed class FitTheColorfulBlocksController : TableGame<FitTheColorfulBlocksBoard, Polyomino>
{
    private const float ButtonsHeight = 160,
        SinkSeconds = 1,
        HopSeconds = 0.4f,
        TurnSeconds = 0.3f,
        timeToRotate = 0.2f;

    private static readonly Colour Chocolate = Colour.Hex("#c98d55"),
        Glow = Colour.Hex("#fff6b8");

    private Node boardRect = null!;

    /// <summary>Below the cups, so that the bar sinks into the box.</summary>
    private Node inside = null!;

    /// <summary>Above the cups: the sweets stay.</summary>
    private Node served = null!;
    private List<Node> sweets = [];

    public TurnButtons Buttons { get; private set; } = null!;
    public PolyominoPiece Piece { get; private set; } = null!;

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    private CellField Cells => new(Board.Grid);

    public override void Furnish()
    {
        Furnish(Colour.Hex("#e2ccfa"), frame: "box", tray: "doily", ButtonsHeight);
        Buttons = new TurnButtons(Table.Buttons, Rotate, Flip);
    }

    public void Rotate(bool left) => Handle(() => Piece.Turn(left ? -1 : 1, TurnSeconds).Ease(Ease.OutExpo));

    public void Flip() => Handle(() => Piece.Flip().Ease(Ease.Linear));

    public Vector2 OnCanvas(Dot square) => boardRect.ToCanvas(Cells.At(square));

    protected override FitTheColorfulBlocksBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        MakeBoard();
        MakeDragBlocks();
    }

    protected override void ShowBoard() => Buttons.Enable();

    /// <summary>The first pieces lie as they fit, and need no finger.</summary>
    protected override void Guide() { }

    protected override bool Ignores(Polyomino move) => !Board.IsFittable(move);

    protected override async Task Animate(FitTheColorfulBlocksBoard before, Polyomino move)
    {
        Buttons.Disable();
        Piece.Face.Cheer();
        // The bar hides them until it sinks.
        ServeSweets(move);
        await Piece.SnapTo(inside, Cells.At(move.Squares[Piece.Held]));
    }

    protected override async Task Celebrate()
    {
        Play("fall");
        Effects.Stars(boardRect);
        foreach (var (index, sweet) in sweets.Index())
            sweet.PunchScale(0.2f, HopSeconds, 2).Delay(HopSeconds * index / sweets.Count);
        Piece.Node.ScaleTo(0, SinkSeconds).Ease(Ease.OutCubic);
        Piece.Node.MoveTo(new Vector2(0, -Cells.Size.Y * 0.4f), SinkSeconds).Ease(Ease.OutCubic);
        await Wait.Seconds(SinkSeconds / 2);
    }

    protected override IEnumerable<Gesture> Gestures(Polyomino move)
    {
        foreach (var press in Buttons.Presses(Piece.Shape, pose => Board.IsFittable(pose.Moved(move.Corner.X, move.Corner.Y))))
            yield return press;
        yield return Piece.CarryTo(move, OnCanvas);
    }

    /// <summary>The buttons rest until the piece has all but come round.</summary>
    private void Handle(Action change)
    {
        if (!IsReady)
            return;
        AudioManager.Instance?.PlaySE(AudioName.SE_KAITEN);
        Buttons.Disable();
        change();
        After(
            timeToRotate,
            () =>
            {
                if (!answering)
                    Buttons.Enable();
            }
        );
    }

    /// <param name="place">Its squares in the order of the piece's colours.</param>
    private void ServeSweets(Polyomino place)
    {
        var glow = CellBlob.Create(served, [.. place.Squares.Select(square => (square.X, square.Y))], Cells.Cell, Glow);
        glow.Anchored = Cells.At(0);
        Node Serve(Dot square, int colour) =>
            Make.Picture(served, Art($"candy_{colour}"), "sweet", new Vector2(Cells.Cell), Cells.At(square)).Node;
        sweets = [.. place.Squares.Zip(Board.Colours, Serve)];
    }

    private void MakeBoard()
    {
        boardRect = Table.AddBoard(Cells);
        inside = new Node("inside", boardRect);
        Node AddCell(Dot square, string picture) =>
            Make.Picture(boardRect, Art(picture), "cell", new Vector2(Cells.Cell), Cells.At(square)).Node;
        foreach (var (square, colour) in Board.Holes)
            AddCell(square, $"cup_{colour}").Add(new DropTarget { Dropped = _ => Move(Piece.Over(square)) });
        foreach (var square in Board.Grid.Squares().Except(Board.Holes.Keys))
            AddCell(square, "wafer");
        served = new Node("served", boardRect);
    }

    private void MakeDragBlocks()
    {
        var slot = Tray.Slots(Table.AddTray(), 1, PolyominoPiece.RoomFor(Board.Piece) * 1.1f, boardRect.Zoom)[0];
        Piece = PolyominoPiece.Create(
            slot,
            boardRect,
            Board.Piece,
            Chocolate,
            [.. Board.Colours.Select(colour => Art($"candy_{colour}"))]
        );
        Piece.Drag.IsFree = () => IsReady;
        Piece.Drag.Lifted += () => AudioManager.Instance?.PlaySE(AudioName.SE_PIECE);
    }
}

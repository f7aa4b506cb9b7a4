using Games.Kit.Dots;
using Games.Kit.Dragging;
using Games.Kit.Polyominoes;
using Games.Pieces;

namespace Games.FitTheBlocks;

/// <summary>The child turns and flips one piece and carries it into the holes of a wall. There is no wrong answer.</summary>
[Game("fittheblocks")]
public sealed class FitTheBlocksController : TableGame<FitTheBlocksBoard, Polyomino>
{
    private const float ButtonsHeight = 160;

    private Node boardBlocksRect = null!;
    private TutorialStep tutorialProgress;

    private enum TutorialStep
    {
        Turn,
        Drag,
        Done,
    }

    public TurnButtons Buttons { get; private set; } = null!;
    public PolyominoPiece Piece { get; private set; } = null!;

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    private CellField Cells => new(Board.Grid);

    public override void Furnish()
    {
        Furnish(Colour.Hex("#6ac3fb"), frame: "wall", tray: "plan", ButtonsHeight);
        Buttons = new TurnButtons(Table.Buttons, Rotate, Flip);
    }

    public void Rotate(bool left)
    {
        if (!IsReady)
            return;
        AudioManager.Instance?.PlaySE(AudioName.SE_KAITEN);
        Buttons.Flip.Disable();
        Piece.Turn(left ? -1 : 1).OnComplete(EnableButtons);
        if (isSortingNumOne && tutorialProgress == TutorialStep.Turn)
            ShowHowToDrag();
    }

    public void Flip()
    {
        if (!IsReady)
            return;
        AudioManager.Instance?.PlaySE(AudioName.SE_KAITEN);
        Buttons.Disable();
        Piece.Flip().OnComplete(EnableButtons);
    }

    public Vector2 OnCanvas(Dot square) => boardBlocksRect.ToCanvas(Cells.At(square));

    protected override FitTheBlocksBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        InstantiateBoardBlocks();
        InstantiateDragBlocks();
    }

    protected override void ShowBoard() => Buttons.Enable();

    protected override void Guide()
    {
        if (tutorialProgress == TutorialStep.Turn)
            PlayAssist.Tap(Buttons.Left.Node, Vector2.Zero);
    }

    protected override bool Ignores(Polyomino move) => !Board.CheckFit(move);

    protected override async Task Animate(FitTheBlocksBoard before, Polyomino move)
    {
        AudioManager.Instance?.PlaySE(AudioName.SE_FITTHEBLOCK);
        Buttons.Disable();
        await Piece.SnapTo(boardBlocksRect, Cells.At(move.Squares[Piece.Held]));
    }

    protected override Task Celebrate()
    {
        Piece.Face.Cheer();
        Effects.Stars(boardBlocksRect);
        return Task.CompletedTask;
    }

    protected override IEnumerable<Gesture> Gestures(Polyomino move)
    {
        foreach (var press in Buttons.Presses(Piece.Shape, move))
            yield return press;
        yield return Piece.CarryTo(move, OnCanvas);
    }

    private static Colour ColourOf(int level) =>
        level switch
        {
            5 or 10 or 15 => ColorPalatte.Turquoise,
            30 => ColorPalatte.LightGreen,
            50 => ColorPalatte.Orange,
            _ => ColorPalatte.DarkRed,
        };

    private void InstantiateBoardBlocks()
    {
        boardBlocksRect = Table.AddBoard(Cells);
        foreach (var square in Board.Grid.Squares())
        {
            var isHole = Board.Holes.Contains(square);
            var picture = Art(isHole ? "hole" : $"brick_{(square.X + square.Y) % 2}");
            var cell = Make.Picture(boardBlocksRect, picture, "cell", new Vector2(Cells.Cell), Cells.At(square)).Node;
            if (isHole)
                cell.Add(new DropTarget { Dropped = _ => Move(Piece.Over(square)) });
        }
    }

    private void InstantiateDragBlocks()
    {
        var slot = Tray.Slots(Table.AddTray(), 1, PolyominoPiece.RoomFor(Board.Piece), boardBlocksRect.Zoom)[0];
        Piece = PolyominoPiece.Create(slot, boardBlocksRect, Board.Piece.Turned(-RandomRotation()), ColourOf(Board.Level));
        Piece.Drag.CarriedAlpha = 0.5f;
        Piece.Drag.IsFree = () => IsReady;
        Piece.Drag.Lifted += OnLifted;
    }

    /// <summary>Quarter turns against the clock.</summary>
    private int RandomRotation() => isSortingNumOne ? 1 : Chance.Below(4);

    private void EnableButtons()
    {
        if (!answering)
            Buttons.Enable();
    }

    private void ShowHowToDrag()
    {
        tutorialProgress = TutorialStep.Drag;
        var hole = Board.Holes.Aggregate(Vector2.Zero, (sum, square) => sum + OnCanvas(square)) / Board.Holes.Count;
        PlayAssist.Move(Node, Node.ToLocal(Piece.Node.CanvasCentre), Node.ToLocal(hole));
    }

    private void OnLifted()
    {
        AudioManager.Instance?.PlaySE(AudioName.SE_PIECE);
        if (tutorialProgress != TutorialStep.Drag)
            return;
        tutorialProgress = TutorialStep.Done;
        PlayAssist.Finish();
    }
}

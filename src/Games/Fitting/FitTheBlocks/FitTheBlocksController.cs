using Games.Kit.Dots;
using Games.Kit.Dragging;
using Games.Kit.Polyominoes;

namespace Games.FitTheBlocks;

/// <summary>The child turns and flips one piece and carries it into the holes of a wall. There is no wrong answer.</summary>
public sealed class FitTheBlocksController : SimpleGameController, IPlaysMoves
{
    private const float JoySeconds = 0.45f;

    private Node field = null!;
    private TutorialStep tutorialProgress;

    private enum TutorialStep
    {
        Turn,
        Drag,
        Done,
    }

    public GameScreen Screen { get; init; } = null!;
    public Buddy Buddy { get; init; } = null!;
    public DragTable Table { get; init; } = null!;
    public TurnButtons Buttons { get; set; } = null!;
    public FitTheBlocksBoard Board { get; private set; } = null!;
    public PolyominoPiece Piece { get; private set; } = null!;

    bool IPlaysMoves.IsReady => Piece.IsAlive() && !answering;

    private bool TakesMoves => Piece.IsAlive() && TakesInput && !answering;

    public override void LoadQuestion(JsonMap question)
    {
        PlayAssist.Finish();
        Table.Clear();
        base.LoadQuestion(question);
        Board = new FitTheBlocksBoard(question);
        InstantiateBoardBlocks();
        InstantiateDragBlocks(ColourOf(question.Int("level")));
        Buttons.Enable();
        if (isSortingNumOne && tutorialProgress == TutorialStep.Turn)
            PlayAssist.Tap(Buttons.Left.Node, Vector2.Zero);
    }

    public override void SetToLeftHandMode() => Table.SetToLeftHandMode();

    public void Rotate(bool left)
    {
        if (!TakesMoves)
            return;
        AudioManager.Instance?.PlaySE(AudioName.SE_KAITEN);
        Buttons.Flip.Disable();
        Piece.Turn(left ? -1 : 1).OnComplete(EnableButtons);
        if (isSortingNumOne && tutorialProgress == TutorialStep.Turn)
            ShowHowToDrag();
    }

    public void Flip()
    {
        if (!TakesMoves)
            return;
        AudioManager.Instance?.PlaySE(AudioName.SE_KAITEN);
        Buttons.Disable();
        Piece.Flip().OnComplete(EnableButtons);
    }

    public Vector2 OnCanvas(Dot square) => field.ToCanvas(new CellField(Board.Grid).At(square.X, square.Y));

    IEnumerable<Gesture> IPlaysMoves.Show(string move)
    {
        var place = Polyomino.Parse(move);
        foreach (var press in Buttons.Presses(Piece.Shape, place))
            yield return press;
        yield return Piece.CarryTo(place, OnCanvas);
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
        var cells = new CellField(Board.Grid);
        field = Table.Spread(cells);
        foreach (var square in Polyomino.SquaresOf(Board.Grid, _ => true))
        {
            var isHole = Board.Holes.Contains(square);
            var picture = GameArt.Get(this, isHole ? "hole" : $"brick_{(square.X + square.Y) % 2}");
            var cell = Make.Picture(field, picture, "cell", new Vector2(cells.Cell), cells.At(square.X, square.Y)).Node;
            if (!isHole)
                continue;
            cell.Add(new DropTarget { Dropped = _ => DropOn(square, cell) });
        }
    }

    private void InstantiateDragBlocks(Colour colour)
    {
        var slot = Tray.Slots(Table.Tray, 1, PolyominoPiece.RoomFor(Board.Piece), field.Zoom)[0];
        Piece = PolyominoPiece.Create(slot, field, Board.Piece.Turned(-RandomRotation()), colour);
        Piece.Drag.CarriedAlpha = 0.5f;
        Piece.Drag.IsFree = () => TakesMoves;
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
        PlayAssist.Move(Node, Node.ToLocal(Table.Tray.CanvasCentre), Node.ToLocal(hole));
    }

    private void OnLifted()
    {
        AudioManager.Instance?.PlaySE(AudioName.SE_PIECE);
        if (tutorialProgress != TutorialStep.Drag)
            return;
        tutorialProgress = TutorialStep.Done;
        PlayAssist.Finish();
    }

    private void DropOn(Dot square, Node cell)
    {
        if (!TakesMoves || !Board.Apply(Piece.Over(square)))
            return;
        AudioManager.Instance?.PlaySE(AudioName.SE_FITTHEBLOCK);
        // The piece becomes the cell's child, and must lie above the other cells.
        cell.MoveLast();
        Piece.SnapTo(cell);
        Run(GoToNextQuestion);
    }

    private async Task GoToNextQuestion()
    {
        OnClickAnswer();
        Buttons.Disable();
        Piece.Face.Cheer();
        Buddy.Cheer();
        Effects.Stars(field.Parent!);
        await Wait.Seconds(JoySeconds);
        await SubmitAnswer(true, null);
    }
}

using Games.Kit.Dots;
using Games.Kit.Dragging;
using Games.Kit.Polyominoes;

namespace Games.Pieces;

/// <summary>
/// The child turns and flips the piece of a <see cref="FittingBoard"/> with three buttons and carries it to its holes.
/// One that does not fit flies back; there is no wrong answer.
/// </summary>
public abstract class FittingGame<TBoard> : TableGame<TBoard, Polyomino>
    where TBoard : FittingBoard
{
    private const float ButtonsHeight = 160;

    public TurnButtons Buttons { get; private set; } = null!;
    public PolyominoPiece Piece { get; private set; } = null!;

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    protected CellField Cells => new(Board.Grid);

    /// <summary>Holds the cells.</summary>
    protected Node Ground { get; private set; } = null!;

    public Vector2 OnCanvas(Dot square) => Ground.ToCanvas(Cells.At(square));

    public abstract void Rotate(bool left);

    public abstract void Flip();

    protected void FurnishWithButtons(Colour ground, string frame, string tray)
    {
        Furnish(ground, frame, tray, ButtonsHeight);
        Buttons = new TurnButtons(Table.Buttons, Rotate, Flip);
    }

    protected override void Build()
    {
        Ground = Table.AddBoard(Cells);
        CreateBoard();
        Piece = CreatePiece();
        Piece.Drag.IsFree = () => IsReady;
        Piece.Drag.Lifted += () => AudioManager.Instance?.PlaySE(AudioName.SE_PIECE);
    }

    /// <summary>Each square of the <see cref="Ground"/> gets an <see cref="AddCell"/>.</summary>
    protected abstract void CreateBoard();

    /// <summary>In an <see cref="AddSlot"/>.</summary>
    protected abstract PolyominoPiece CreatePiece();

    protected Node AddCell(Dot square, string picture, bool isHole)
    {
        var cell = Make.Picture(Ground, Art(picture), "cell", new Vector2(Cells.Cell), Cells.At(square)).Node;
        if (isHole)
            cell.Add(new DropTarget { Dropped = _ => Move(Piece.Over(square)) });
        return cell;
    }

    /// <param name="room">What the piece needs, as a multiple of its size.</param>
    protected Node AddSlot(float room = 1) =>
        Tray.Slots(Table.AddTray(), 1, PolyominoPiece.RoomFor(Board.Piece) * room, Ground.Zoom)[0];

    protected override void ShowBoard() => EnableButtons();

    protected void EnableButtons()
    {
        if (!answering)
            Buttons.Enable();
    }

    protected override bool Ignores(Polyomino move) => !Board.IsFittable(move);

    /// <param name="pose">At the corner.</param>
    protected virtual bool LiesRight(Polyomino pose, Polyomino move) => move.AtCorner().Equals(pose);

    protected override IEnumerable<Gesture> Gestures(Polyomino move)
    {
        foreach (var press in Buttons.Presses(Piece.Shape, pose => LiesRight(pose, move)))
            yield return press;
        yield return Piece.CarryTo(move, OnCanvas);
    }
}

using Games.Kit.Dots;
using Games.Kit.Dragging;
using Games.Kit.Polyominoes;

namespace Games.Pieces;

/// <summary>The child carries the pieces of a <see cref="LayingBoard"/> from the tray to the board. One that does not fit goes back to the tray.</summary>
public abstract class LayingGame<TBoard> : TableGame<TBoard, Laying>
    where TBoard : LayingBoard
{
    /// <summary>The solver's finger has seen every pose by then.</summary>
    private const int MostTaps = 4;

    public List<PolyominoPiece> Pieces { get; } = [];

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    protected CellField Cells => new(Board.Grid);

    /// <summary>Holds the cells, and above them the pieces that are laid.</summary>
    protected Node Ground { get; private set; } = null!;

    public Vector2 OnCanvas(Dot square) => Ground.ToCanvas(Cells.At(square));

    protected override void Build()
    {
        Pieces.Clear();
        Ground = Table.AddBoard(Cells);
        CreateBoard();
        foreach (var (index, piece) in CreatePieces().Index())
        {
            piece.Drag.IsFree = () => IsReady;
            piece.Drag.Tapped += () => OnClick(index);
            piece.Drag.Missed += () => BackToField(index);
            Pieces.Add(piece);
        }
    }

    /// <summary>Draws the cells on the <see cref="Ground"/>; each tile gets an <see cref="AddTarget"/>.</summary>
    protected abstract void CreateBoard();

    /// <summary>In the board's order, each in one of the <see cref="AddSlots"/>.</summary>
    protected abstract IEnumerable<PolyominoPiece> CreatePieces();

    protected abstract void OnClick(int piece);

    /// <summary>A piece has come to a new place, and the board knows it.</summary>
    protected abstract void Landed();

    /// <summary>A piece was put back where it lay.</summary>
    protected virtual void LandedAgain() => Landed();

    /// <param name="move">What a drop would do now; null where the carried piece cannot land.</param>
    protected virtual void ChangeTileSprite(Laying? move) { }

    /// <summary>All pieces are made in the tray, and there is no undo.</summary>
    protected override void ShowBoard() { }

    /// <summary>These games have no guiding finger.</summary>
    protected override void Guide() { }

    protected override bool Ignores(Laying move) => Board.IsSamePlace(move);

    protected override Task Animate(TBoard before, Laying move)
    {
        if (move.Place is null)
            Pieces[move.Piece].Drag.GoHome();
        else
        {
            Snap(move);
            Landed();
        }
        return Task.CompletedTask;
    }

    protected override IEnumerable<Gesture> Gestures(Laying move)
    {
        var piece = Pieces[move.Piece];
        for (var taps = 0; taps < MostTaps && !piece.Shape.Equals(move.Place!.AtCorner()); taps++)
        {
            yield return Gesture.Tap(piece.Node.CanvasCentre);
            yield return Gesture.Rest(PolyominoPiece.TurnSeconds);
        }
        yield return piece.CarryTo(move.Place!, OnCanvas);
    }

    protected Node AddTarget(Dot pos)
    {
        var node = Make.Box(Ground, $"tile {pos}", new Vector2(Cells.Cell), Cells.At(pos));
        node.Add(
            new DropTarget
            {
                Dropped = thing => DropAction(thing, pos),
                Hovered = thing => ChangeTileSprite(LayingAt(thing, pos)),
            }
        );
        return node;
    }

    /// <param name="margin">What a slot needs beside its piece.</param>
    protected List<Node> AddSlots(Vector2 margin)
    {
        var room = Board.Pieces.Select(PolyominoPiece.RoomFor).Aggregate(Vector2.Max);
        return Tray.Slots(Table.AddTray(), Board.Pieces.Count, room + margin, Ground.Zoom);
    }

    protected void BackToField(int piece) => Move(new Laying(piece, null));

    private Laying? LayingAt(Draggable? thing, Dot pos)
    {
        var piece = Pieces.FindIndex(piece => piece.Drag == thing);
        if (piece < 0)
            return null;
        var place = Pieces[piece].Over(pos);
        return Board.CanDropCheck(piece, place) ? new Laying(piece, place) : null;
    }

    private void DropAction(Draggable thing, Dot pos)
    {
        if (LayingAt(thing, pos) is not { } move)
            return;
        if (Board.IsSamePlace(move))
        {
            Snap(move);
            LandedAgain();
        }
        else
            Move(move);
    }

    private void Snap(Laying move)
    {
        var piece = Pieces[move.Piece];
        piece.SnapTo(Ground, Cells.At(move.Place!.Squares[piece.Held]));
    }
}

/*
 * Runs the jigsaw table, where SimplePuzzleBoard holds the rules and the nodes show its state.
 * Read draws at random which pieces lie on the board from the start, and Build then makes their
 * pictures, the free cells and the tray pieces. A drop on a cell or on the tray becomes a
 * PieceMove through SetPiece or ReturnPiece, and Animate moves the piece's node to match. Parse,
 * Gestures and Guide look pieces up in Pieces, so they need Build to have run.
 */
using Games.Kit.Dragging;

namespace Games.SimplePuzzle;

/// <summary>The child turns the pieces in the tray and carries them into the frame until it is full. There is no wrong answer.</summary>
[Game("simplepuzzle")]
public sealed class SimplePuzzleController : TableGame<SimplePuzzleBoard, PieceMove>
{
    private const float JoySeconds = 0.45f;

    private static readonly Colour TouchedColor = new(0.7f, 0.7f, 0.7f);

    private Node cells = null!;

    /// <summary>The pieces that the child lays, by their slots in the tray.</summary>
    public List<SimplePuzzlePieceHandler> Pieces { get; private set; } = [];

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    private CellField Places => new(Board.Grid);

    public override void Furnish() => Furnish(Colour.Hex("#ffd6dc"), frame: "frame", tray: "quilt");

    public Vector2 OnCanvas(int cell) => cells.ToCanvas(Places.At(cell));

    protected override SimplePuzzleBoard Read(JsonMap question)
    {
        var board = new SimplePuzzleBoard(question);
        var drawn = board.Grid.Cells.ToList();
        drawn.Shuffle();
        // Apply has an effect here: it lays the preset pieces one by one, and All stops at the
        // first that does not fit.
        return drawn.Take(board.PresetCount).All(piece => board.Apply(board.AsCut(piece)))
            ? board
            : throw new FormatException("The preset pieces do not fit their own cells.");
    }

    protected override void Build()
    {
        cells = Table.AddBoard(Places);
        // Pieces and the cells they were cut from share numbers, so this list also names the cells
        // that are still free.
        var waiting = Board.Grid.Cells.Where(piece => Board.CellOf(piece) is null).ToList();
        waiting.ForEach(CreateFreeCell);
        foreach (var piece in Board.Grid.Cells.Except(waiting))
            CreatePresetPiece(piece);
        var tray = Table.AddTray();
        tray.Add(new DropTarget { Dropped = ReturnPiece });
        Pieces = [.. waiting.Zip(Tray.Slots(tray, waiting.Count, new Vector2(PiecePicture.Size), cells.Zoom), CreateTrayPiece)];
    }

    /// <summary>The pieces are made where they lie, and there is no undo.</summary>
    protected override void ShowBoard() { }

    /// <summary>
    /// True for a piece dropped on its own cell, or on the tray while it is there already, as null
    /// equals null.
    /// </summary>
    protected override bool Ignores(PieceMove move) => move.Cell == Board.CellOf(move.Piece);

    protected override Task Animate(SimplePuzzleBoard before, PieceMove move)
    {
        var piece = PieceOf(move).Drag;
        if (move.Cell is { } cell)
            piece.PutOn(cells, Places.At(cell));
        else
            piece.GoHome();
        return Task.CompletedTask;
    }

    protected override Task Celebrate()
    {
        // The value grows with the distance from the origin of the cells node: 0 there, 0.225 at
        // half the board's width.
        foreach (var face in cells.AllBelow<DragFace>())
            face.Cheer(JoySeconds * cells.ToLocal(face.Node.CanvasCentre).Length() / cells.Size.X);
        Effects.Stars(cells);
        return Task.CompletedTask;
    }

    /// <summary>
    /// A move is a tray slot: "0" means Pieces[0], laid on its own cell with the turn it was cut
    /// in.
    /// </summary>
    protected override PieceMove Parse(string move) => Board.AsCut(Pieces[int.Parse(move)].Pindex);

    protected override IEnumerable<Gesture> Gestures(PieceMove move)
    {
        var piece = PieceOf(move);
        // Sides are compared, not turns, since a piece with four tabs looks the same in each turn
        // and needs no tap. The steps are made lazily, so piece.Turn is read again after a tap has
        // been played.
        for (var taps = 0; taps < 3 && piece.Sides.Turned(piece.Turn) != Board.SidesOf(move); taps++)
        {
            yield return Gesture.Tap(piece.Node.CanvasCentre);
            // IsFree is false while a piece spins, so the pause outlasts the turn.
            yield return Gesture.Rest(SimplePuzzlePieceHandler.TurnSeconds + 0.05f);
        }
        yield return Gesture.Stroke(0.35f, piece.Node.CanvasCentre, OnCanvas(move.Cell!.Value));
    }

    /// <summary>The finger taps the first piece until it is turned right, then carries it.</summary>
    protected override void Guide()
    {
        var piece = Pieces[0];
        var from = Node.ToLocal(piece.Node.CanvasCentre);
        if (piece.Sides.Turned(piece.Turn) == Board.SidesOf(Board.AsCut(piece.Pindex)))
            PlayAssist.Move(Node, from, Node.ToLocal(OnCanvas(piece.Pindex)));
        else
            PlayAssist.Tap(Node, from);
    }

    /// <summary>
    /// Throws for a preset piece, as Pieces holds the tray pieces alone.
    /// </summary>
    private SimplePuzzlePieceHandler PieceOf(PieceMove move) => Pieces.First(piece => piece.Pindex == move.Piece);

    private void CreateFreeCell(int cell)
    {
        var outline = Make.Picture(cells, Art("cell"), $"handler{cell}", new Vector2(Places.Cell), Places.At(cell));
        outline.Node.Add(
            new DropTarget
            {
                Hovered = piece => outline.Colour = piece is null ? Colour.White : TouchedColor,
                Dropped = piece => SetPiece(piece.Get<SimplePuzzlePieceHandler>()!, cell),
            }
        );
    }

    private void CreatePresetPiece(int index)
    {
        var node = Make.Box(cells, $"clone{index}", Vector2.Zero, Places.At(index));
        // No Draggable is added, so a preset piece cannot be carried off.
        PiecePicture.Create(node, Board.SidesOf(Board.AsCut(index)), Board.Size.SetColor);
        DragFace.Create(node, null, SimplePuzzlePieceHandler.FaceSize);
    }

    private SimplePuzzlePieceHandler CreateTrayPiece(int index, Node slot)
    {
        var piece = new SimplePuzzlePieceHandler
        {
            Pindex = index,
            Sides = Board.GetPieceInfo(index),
            Colour = Board.Size.UnsetColor,
            Turn = Chance.Below(4),
        };
        // SetUp creates Drag and subscribes Rotate first, so the handler below must be added after
        // it and finds Turn already changed.
        Make.Box(slot, $"clone{index}", new Vector2(Places.Cell)).Add(piece).SetUp(cells, () => IsReady);
        piece.Drag.Tapped += () =>
        {
            if (isSortingNumOne && Pieces[0].Drag.IsHome)
                Guide();
        };
        return piece;
    }

    private void SetPiece(SimplePuzzlePieceHandler piece, int cell)
    {
        AudioManager.Instance?.PlaySE(AudioName.SE_PIECE);
        Move(new PieceMove(piece.Pindex, cell, piece.Turn));
    }

    private void ReturnPiece(Draggable piece) => Move(new PieceMove(piece.Get<SimplePuzzlePieceHandler>()!.Pindex, null));
}

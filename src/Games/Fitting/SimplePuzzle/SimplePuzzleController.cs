using Games.Kit.Dragging;

namespace Games.SimplePuzzle;

/// <summary>The child turns the pieces in the tray and carries them into the frame until it is full. There is no wrong answer.</summary>
public sealed class SimplePuzzleController : SimpleGameController, IPlaysMoves
{
    private const float JoySeconds = 0.45f;

    private static readonly Colour TouchedColor = new(0.7f, 0.7f, 0.7f);

    private Node field = null!;

    public GameScreen Screen { get; init; } = null!;
    public Buddy Buddy { get; init; } = null!;
    public DragTable Table { get; init; } = null!;
    public SimplePuzzleBoard Board { get; private set; } = null!;

    /// <summary>The pieces that the child lays, by their slots in the tray.</summary>
    public List<SimplePuzzlePieceHandler> Pieces { get; } = [];

    bool IPlaysMoves.IsReady => Pieces.Count > 0 && !answering;

    private bool TakesMoves => TakesInput && !answering;

    private CellField Cells => new(Board.Grid);

    public override void LoadQuestion(JsonMap question)
    {
        Table.Clear();
        Pieces.Clear();
        base.LoadQuestion(question);
        Board = new SimplePuzzleBoard(question);
        field = Table.Spread(Cells);
        var drawn = Board.Grid.Cells.ToList();
        drawn.Shuffle();
        var waiting = drawn[Board.PresetCount..].Order().ToList();
        waiting.ForEach(CreateFreeCell);
        drawn[..Board.PresetCount].ForEach(CreatePresetPiece);
        var slots = Tray.Slots(Table.Tray, waiting.Count, new Vector2(PiecePicture.Size), field.Zoom);
        Pieces.AddRange(waiting.Zip(slots, CreateTrayPiece));
    }

    public void ReturnPiece(Draggable piece)
    {
        if (!TakesMoves)
            return;
        Board.Apply(new PieceMove(piece.Get<SimplePuzzlePieceHandler>()!.Index, null));
        piece.GoHome();
    }

    public Vector2 OnCanvas(int cell) => field.ToCanvas(Cells.At(cell));

    IEnumerable<Gesture> IPlaysMoves.Show(string move)
    {
        var piece = Pieces[int.Parse(move)];
        var wanted = piece.Sides.Turned(Board.AsCut(piece.Index).Turn);
        for (var taps = 0; taps < 3 && piece.Sides.Turned(piece.Turn) != wanted; taps++)
        {
            yield return Gesture.Tap(piece.Node.CanvasCentre);
            yield return Gesture.Rest(SimplePuzzlePieceHandler.TurnSeconds + 0.05f);
        }
        yield return Gesture.Stroke(0.35f, piece.Node.CanvasCentre, OnCanvas(piece.Index));
    }

    private void CreateFreeCell(int cell)
    {
        var outline = Make.Picture(field, GameArt.Get(this, "cell"), "outline", new Vector2(Cells.Cell), Cells.At(cell));
        // All outlines lie below all seats, or they would cover the tabs of their neighbours.
        outline.Node.MoveFirst();
        var seat = Make.Box(field, $"handler{cell}", outline.Node.Size, Cells.At(cell));
        seat.Add(
            new DropTarget
            {
                Hovered = piece => outline.Colour = piece is null ? Colour.White : TouchedColor,
                Dropped = piece => SetPiece(piece.Get<SimplePuzzlePieceHandler>()!, cell, seat),
            }
        );
    }

    private void CreatePresetPiece(int index)
    {
        var move = Board.AsCut(index);
        if (!Board.Apply(move))
            throw new FormatException($"Piece {index} does not fit its own cell.");
        var node = Make.Box(field, $"clone{index}", Vector2.Zero, Cells.At(index));
        PiecePicture.Create(node, Board.GetPieceInfo(index).Turned(move.Turn), Board.Size.SetColor);
        DragFace.Create(node, null, SimplePuzzlePieceHandler.FaceSize);
    }

    private SimplePuzzlePieceHandler CreateTrayPiece(int index, Node slot)
    {
        var piece = new SimplePuzzlePieceHandler
        {
            Index = index,
            Sides = Board.GetPieceInfo(index),
            Colour = Board.Size.UnsetColor,
            Turn = Chance.Below(4),
        };
        Make.Box(slot, $"clone{index}", new Vector2(Cells.Cell)).Add(piece).SetUp(field, () => TakesMoves);
        return piece;
    }

    private void SetPiece(SimplePuzzlePieceHandler piece, int cell, Node seat)
    {
        if (!TakesMoves)
            return;
        AudioManager.Instance?.PlaySE(AudioName.SE_PIECE);
        if (!Board.Apply(new PieceMove(piece.Index, cell, piece.Turn)))
            return;
        piece.Drag.PutOn(seat);
        if (Board.IsSolved)
            Run(SubmitAns);
    }

    private async Task SubmitAns()
    {
        OnClickAnswer();
        foreach (var face in field.AllBelow<DragFace>())
            face.Cheer(JoySeconds * field.ToLocal(face.Node.CanvasCentre).Length() / Cells.Size.X);
        Buddy.Cheer();
        Effects.Stars(field.Parent!);
        await Wait.Seconds(JoySeconds);
        await SubmitAnswer(true, null);
    }
}

/*
 * Read makes the board and its scene, and from these Build lays out the frame, a drop target for
 * each missing cell and a shuffled tray of draggable pieces. A drop on an empty gap or a miss from
 * the frame becomes a move on the board, and Animate then brings the piece to where the board has
 * it. A full but wrong frame shakes in LeaveDeadEnd, after which the misplaced pieces go home and
 * the right ones stay locked. Read must run before Build, since the pieces are drawn from the
 * scene.
 */
using Games.Kit.Dragging;

namespace Games.Puzzle;

/// <summary>
/// The child carries pieces into the gaps of a picture; the full frame is judged. A variant that judges a wrong frame in another way
/// overrides <see cref="LeaveDeadEnd"/>, and keeps recipes and pictures of its own in its folder.
/// </summary>
[Game("puzzle")]
public class PuzzleController : TableGame<PuzzleBoard, PieceDrop>
{
    private const float ShakeTime = 1.6f,
        ShakeStrength = 12,
        GlideSeconds = 0.2f,
        TrayGap = 22;

    /// <summary>The white rims of the tray's pieces. In the frame they are hidden, since the halves must meet.</summary>
    private readonly Dictionary<int, Node> rims = [];

    private PuzzleScene scene = null!;
    private Node frame = null!;
    /// <summary>
    /// True from a wrong full frame until its shake ends; meanwhile IsFree goes by the piece's
    /// place instead of IsReady.
    /// </summary>
    private bool isShaking;

    /// <summary>The empty cells, by their numbers.</summary>
    public Dictionary<int, Node> Gaps { get; private set; } = [];

    /// <summary>The pieces of the tray, by their numbers.</summary>
    public Dictionary<int, Draggable> RestPieces { get; private set; } = [];

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    /// <summary>
    /// Holds for a solved frame too, as it only compares the number of filled cells with the number
    /// of gaps.
    /// </summary>
    protected override bool IsDeadEnd => Board.IsFull;

    private CellField Places => new(Board.Grid);

    public override void Furnish()
    {
        Furnish(Colour.Hex("#f6e3c4"), frame: "frame", tray: "tray");
        useRestart = false;
    }

    protected override PuzzleBoard Read(JsonMap question)
    {
        var board = new PuzzleBoard(question);
        scene = new PuzzleScene(question, board, GetType());
        return board;
    }

    protected override void Build()
    {
        isShaking = false;
        frame = Table.AddBoard(Places);
        // Cells count from 1 on the board but from 0 in the field, hence the cell - 1.
        foreach (var cell in Enumerable.Range(1, Board.Grid.Count).Except(Board.NowAnswerArray))
            PuzzleArt.Draw(Make.Box(frame, $"Piece{cell}", new Vector2(Places.Cell), Places.At(cell - 1)), scene, cell);
        Gaps = Board.NowAnswerArray.ToDictionary(cell => cell, CreateGap);
        var candidates = Board.Candidates.ToList();
        candidates.Shuffle();
        var slots = Tray.Slots(Table.AddTray(), candidates.Count, new Vector2(Places.Cell + TrayGap), frame.Zoom);
        RestPieces = candidates.Zip(slots).ToDictionary(pair => pair.First, pair => CreateRestPiece(pair.First, pair.Second));
    }

    /// <summary>The pieces are made where they lie, and there is no undo.</summary>
    protected override void ShowBoard() { }

    protected override bool Ignores(PieceDrop move) => move.Cell == Board.CellOf(move.Piece);

    protected override Task Animate(PuzzleBoard before, PieceDrop move)
    {
        if (move.Cell is { } cell)
            Seat(move.Piece, cell);
        else
            RestPieces[move.Piece].GoHome();
        return Task.CompletedTask;
    }

    protected override async Task LeaveDeadEnd()
    {
        OnClickAnswer();
        // A quick child reaches for the next piece already.
        isShaking = Node.Group().CatchesPointer = true;
        await Wait.Seconds(0.05);
        Buddy.Startle();
        foreach (var piece in Board.Misplaced)
            rims[piece].SetActive(true);
        await frame.ShakePosition(ShakeStrength, ShakeTime, vibrations: 20, randomness: 30);
        isShaking = false;
        // The reset takes the wrong pieces off the board, so Misplaced had to be read before it. A
        // piece in the child's hand is not pulled away: its cell is null by now, so a miss sends
        // it home and a drop on an empty gap is a new move.
        foreach (var piece in Board.ResetIncorrectPieces().Where(piece => !RestPieces[piece].IsCarried))
            RestPieces[piece].GoHome();
        IncorrectAnswerFinished();
    }

    protected override async Task Celebrate()
    {
        // Lasts as long as a piece's flight, so the gleam waits until the last piece has landed.
        await Wait.Seconds(GlideSeconds);
        await CorrectAction();
    }

    /// <summary>A gleam sweeps over the picture.</summary>
    private async Task CorrectAction()
    {
        var mask = Make.Box(frame, "mask", Places.Size);
        mask.Add<ClipBox>();
        // The bar starts off one corner and crosses the centre to the opposite point; the clipping
        // mask hides what juts out of the picture.
        var corner = Places.Size * new Vector2(-0.6f, 0.6f);
        var bar = Make.Picture(mask, PuzzleArt.Get("bar"), "bar", Places.Size * 1.5f, corner).Node;
        await bar.MoveTo(-corner, Board.NowAnswerArray.Count == 1 ? 0.25f : 0.3f).Ease(Ease.Linear);
        mask.Destroy();
    }

    /// <summary>
    /// Needs a move with a cell, as PuzzleBoard.Moves yields them; a move back to the tray would
    /// throw.
    /// </summary>
    protected override IEnumerable<Gesture> Gestures(PieceDrop move) =>
        [Gesture.Stroke(0.35f, RestPieces[move.Piece].Node.CanvasCentre, Gaps[move.Cell!.Value].CanvasCentre)];

    /// <summary>A finger would give the answer away.</summary>
    protected override void Guide() { }

    protected virtual void OnLifted() => Play("grab");

    protected virtual void OnSeated(int piece, int cell) => Play("drop");

    private Node CreateGap(int cell)
    {
        var gap = Make.Picture(frame, PuzzleArt.Get("gap"), $"Piece{cell}", new Vector2(Places.Cell), Places.At(cell - 1));
        gap.Node.Add(
            new DropTarget
            {
                Hovered = piece => gap.Colour = piece is null ? Colour.White : Colour.Hex("#ffe27a"),
                Dropped = piece => Drop(RestPieces.First(pair => pair.Value == piece).Key, cell),
            }
        );
        return gap.Node;
    }

    private Draggable CreateRestPiece(int piece, Node slot)
    {
        var node = Make.Box(slot, $"RestPiece{piece}", new Vector2(Places.Cell));
        node.Add<HitArea>();
        // Made before the picture so that it lies behind it, and 12 larger so that its edge shows.
        var rim = rims[piece] = Make.Box(node, "rim", node.Size + new Vector2(12));
        rim.Add(new RoundBox { Radius = 8, CatchesPointer = false });
        PuzzleArt.Draw(node, scene, piece);
        var drag = node.Add(
            new Draggable
            {
                Board = frame,
                FlightSeconds = GlideSeconds,
                IsFree = () => isShaking ? Board.CellOf(piece) != piece : IsReady && !Board.IsLocked(piece),
                Grip = _ => Vector2.Zero,
            }
        );
        drag.Lifted += OnLifted;
        drag.Missed += () => Miss(piece);
        drag.Released += () => rim.SetActive(drag.IsHome);
        return drag;
    }

    /// <summary>
    /// A piece from the tray just flies back, as the board has nothing to change. One from the
    /// frame needs a move without a cell, and Animate sends it home.
    /// </summary>
    private void Miss(int piece)
    {
        if (Board.CellOf(piece) is null)
            RestPieces[piece].GoHome();
        else
            Move(new PieceDrop(piece, null));
    }

    /// <summary>
    /// Back on its own cell, a piece is only seated again, because the board refuses a move that
    /// changes nothing. A gap that holds another piece gets no move.
    /// </summary>
    private void Drop(int piece, int cell)
    {
        if (Board.CellOf(piece) == cell)
            Seat(piece, cell);
        else if (Board.Candidates.All(other => Board.CellOf(other) != cell))
            Move(new PieceDrop(piece, cell));
    }

    private void Seat(int piece, int cell)
    {
        OnSeated(piece, cell);
        RestPieces[piece].PutOn(Gaps[cell]);
    }
}

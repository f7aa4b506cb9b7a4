/*
 * Lets the child drag road pieces between the tray's slots and the open frames. Build lays out
 * frames, slots, pieces, stars and caution marks anew for each question. A drop becomes a Carry
 * given to Move, and Animate then seats the piece through Land, which also reacts to a full but
 * wrong board. The index in Places is the same number as the place in Board, and drops, moves and
 * gestures all rely on that.
 */
using Games.Kit.Dragging;

namespace Games.PathGame;

/// <summary>The child carries pieces of road into the empty frames. A wrong full board only shakes; it is never handed in.</summary>
[Game("pathgame", Preview = 6)]
public sealed class PathGameKaizenController : TableGame<PathGameBoard, Carry>
{
    private const float JoySeconds = 0.45f,
        ShakeSeconds = 0.5f,
        ShakeStrength = 30,
        StarSize = 112,
        CautionSize = 76;

    private readonly List<(int Frame, Direction Side, Node Mark)> cautions = [];
    private readonly List<Image> stars = [];
    private Node questionSpace = null!;

    /// <summary>The frame or slot whose piece is in the child's hand.</summary>
    private int? lifted;

    /// <summary>The frames, then the slots.</summary>
    public List<Node> Places { get; } = [];

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    /// <summary>
    /// Made afresh from the board at each use, so it follows a change of question.
    /// </summary>
    private CellField Cells => new(Board.Grid);

    public override void Furnish() => Furnish(Colour.Hex("#8d86e8"), frame: "sky", tray: "cloud");

    protected override PathGameBoard Read(JsonMap question) => new(question, pieces => pieces.Shuffle());

    protected override void Build()
    {
        lifted = null;
        // Half a frame all round is left for the stars.
        questionSpace = Table.AddBoard(Cells with { Columns = Cells.Columns + 1, Rows = Cells.Rows + 1 });
        Places.Clear();
        // Frames must go in before slots to match the board's numbering. With four frames, one of
        // them fixed, the frames are 0 to 3 and the slots 4 to 6.
        Places.AddRange(Board.Grid.Cells.Select(CreateFrame));
        Places.AddRange(Tray.Slots(Table.AddTray(), Board.Slots.Count(), new Vector2(Cells.Cell * 1.08f), questionSpace.Zoom));
        foreach (var (place, node) in Places.Index())
            node.Add(new DropTarget { Dropped = piece => Drop(piece, place) });
        foreach (var slot in Board.Slots)
            CreatePiece(slot);
        CreateStars();
        CreateCautions();
    }

    /// <summary>No marks show before the first piece is laid, and there is no undo.</summary>
    protected override void ShowBoard() { }

    protected override Task Animate(PathGameBoard before, Carry move)
    {
        // The piece still sits below its old place here; Land is what reseats it.
        Land(Places[move.From].GetBelow<Draggable>()!, move.To);
        return Task.CompletedTask;
    }

    protected override Task Celebrate()
    {
        Play("joined");
        foreach (var star in stars)
        {
            star.Picture = Art("star_happy");
            star.Node.TurnBy(-360, JoySeconds);
            star.Node.ScaleTo(1.35f, JoySeconds).Ease(Ease.OutBack);
        }
        Effects.Stars(questionSpace);
        return Task.CompletedTask;
    }

    protected override Carry Parse(string move)
    {
        // A move names only the frame. The piece is taken from the first slot holding the type
        // that belongs there; emptied slots are null and never match, and First throws if no slot
        // has it.
        var frame = int.Parse(move);
        return new(Board.Slots.First(slot => Board[slot] == Board.Ans[frame]), frame);
    }

    protected override IEnumerable<Gesture> Gestures(Carry move) =>
        [Gesture.Stroke(0.35f, Places[move.From].CanvasCentre, Places[move.To].CanvasCentre)];

    /// <summary>The hollow frames say it all.</summary>
    protected override void Guide() { }

    private Node CreateFrame(int frame)
    {
        var picture = Art(Board.IsFixed(frame) ? "fixed" : "frame");
        var node = Make.Picture(questionSpace, picture, $"frame{frame}", new Vector2(Cells.Cell), Cells.At(frame)).Node;
        // While building, only fixed frames hold a type. Their road is a plain picture without
        // Draggable, so it cannot be lifted.
        if (Board[frame] is { } type)
            Make.Picture(node, Art($"road_{type}"), "road", node.Size);
        return node;
    }

    private void CreatePiece(int slot)
    {
        var size = new Vector2(Cells.Cell);
        Make.Picture(Places[slot], Art("slot"), "hollow", size);
        var node = Make.Picture(Places[slot], Art("piece"), "piece", size).Node;
        Make.Picture(node, Art($"road_{Board[slot]}"), "road", size);
        var piece = node.Add(new Draggable { Board = questionSpace, IsFree = () => IsReady });
        piece.Lifted += () =>
        {
            Play("lift");
            // Looked up from the seat rather than taken from slot, because the piece may have
            // moved to a frame since it was created.
            lifted = Places.IndexOf(piece.Seat);
            PassableCheck();
        };
        piece.Missed += () =>
        {
            // A piece from a frame that lands nowhere goes back to the last empty slot: with slots
            // 4 and 6 empty, to 6. There is one, since the tray has as many slots as pieces. This
            // needs lifted, so it has to run before Released clears it.
            if (lifted is { } frame && frame < Board.Grid.Count)
                Move(new Carry(frame, Board.Slots.Last(slot => Board[slot] is null)));
        };
        piece.Released += () =>
        {
            lifted = null;
            PassableCheck();
        };
    }

    private void CreateStars()
    {
        stars.Clear();
        foreach (var (frame, side) in PathGameBoard.Markers(Board.Grid))
        {
            var isShown = Board.Stars.Contains((frame, side));
            var at = Cells.Side(frame, side) + CellField.Way(side) * StarSize * 0.42f;
            var marker = Make.Picture(questionSpace, Art(isShown ? "star" : "no_star"), "star", new Vector2(StarSize), at);
            marker.CatchesPointer = false;
            // Every outer side gets a picture, but only real stars pulse and are kept for
            // Celebrate.
            if (!isShown)
                continue;
            marker.Node.Pulse(1.08f, 0.8f);
            stars.Add(marker);
        }
    }

    /// <summary>One mark on each seam serves both frames.</summary>
    private void CreateCautions()
    {
        cautions.Clear();
        foreach (var frame in Board.Grid.Cells)
        foreach (var side in (Direction[])[Direction.Right, Direction.Down])
        {
            var mark = Make.Picture(questionSpace, Art("caution"), "caution", new Vector2(CautionSize), Cells.Side(frame, side));
            mark.CatchesPointer = false;
            mark.Node.SetActive(false);
            cautions.Add((frame, side, mark.Node));
        }
    }

    private void Drop(Draggable piece, int place)
    {
        var from = Places.IndexOf(piece.Seat);
        // Fixed frames always hold a type, so this turns them down as well.
        if (place != from && Board[place] is not null)
        {
            piece.PutOn(piece.Seat);
            return;
        }
        Play("drop");
        // Putting a piece back where it was is no move: Board.Apply would refuse it, because the
        // target still counts as taken.
        if (place == from)
            Land(piece, place);
        else
            Move(new Carry(from, place));
    }

    private void Land(Draggable piece, int place)
    {
        piece.PutOn(Places[place]);
        if (!Board.IsFull || Board.IsSolved)
            return;
        Play("incorrect");
        Buddy.Startle();
        questionSpace.ShakePosition(ShakeStrength, ShakeSeconds);
    }

    private void PassableCheck()
    {
        // The board still counts a lifted piece as lying in its frame, so seams on either side of
        // that frame are left out while it is in the hand.
        foreach (var (frame, side, mark) in cautions)
            mark.SetActive(Board.Clashes(frame, side) && frame != lifted && Board.Grid.Next(frame, side) != lifted);
    }
}

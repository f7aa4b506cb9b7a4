/*
 * Takes the child's presses, keeps the line between a start and a goal piece, and carries out the
 * journey. PlacePiece and OnDrag both end in SetLine, which redraws the line and works out the
 * route that Travel later follows. The controller decides through IsReady whether presses count.
 * Positions here are in the field's own units, while the board reckons in cells, so they are
 * divided by the cell size on the way there.
 */
using Games.Kit.Dots;

namespace Games.GetRich;

/// <summary>The cells of one try, and the line that the child lays over them: by a stroke or by two taps. A third press starts over.</summary>
public sealed class GetRichField : Component, IPointerDown, IDrag, IPointerUp
{
    public const float Side = 630;

    /// <summary>A first press that wanders less than this is still a tap.</summary>
    private const float Wobble = 28;

    private const float LineShare = 0.09f;

    private static readonly Colour LineColour = Colour.Hex("#ff6f61"),
        Check = Colour.Hex("#ffd9d2");

    /// <summary>
    /// Keyed by cell. Cells without a sum have no entry.
    /// </summary>
    private readonly Dictionary<int, GetRichCalculationPiece> calcElements = [];
    private GetRichController controller = null!;
    private GetRichBoard board = null!;
    private CellField cells;
    private InkLine line = null!;
    private Node arrow = null!;
    private GetRichPieceController? start,
        goal;
    /// <summary>
    /// In order of travel, and replaced whole at each change of the line. Travel relies on its
    /// order.
    /// </summary>
    private List<int> route = [];

    public bool HasLine => goal is not null;

    public bool IsOpen => controller.IsReady;

    public static GetRichField Create(Node parent, Vector2 at, GetRichController controller, GetRichBoard board)
    {
        var field = Make.Box(parent, "grid field", new Vector2(Side), at).Add<GetRichField>();
        (field.controller, field.board) = (controller, board);
        field.cells = new CellField(board.Grid.Columns, board.Grid.Rows, Side / board.Grid.Columns);
        field.Build();
        return field;
    }

    /// <param name="place">In cells from the middle.</param>
    public Vector2 OnCanvas(Vector2 place) => Node.ToCanvas(place * cells.Cell);

    /// <summary>
    /// A finger that slides off the field still places or drags a piece, which then stays on the
    /// edge.
    /// </summary>
    public Vector2 ReturnInFieldPos(Vector2 canvasPoint) => Vector2.Clamp(Node.ToLocal(canvasPoint), Node.Box.Min, Node.Box.Max);

    public void OnPointerDown(PointerEvent e)
    {
        if (!IsOpen)
            return;
        PlayAssist.Finish();
        // The press that clears a finished line also sets the start of the next one.
        if (HasLine)
            DestroyPicees();
        PlacePiece(ReturnInFieldPos(e.At));
    }

    public void OnDrag(PointerEvent e)
    {
        if (!IsOpen || start is null)
            return;
        var at = ReturnInFieldPos(e.At);
        // A tap may tremble by less than 28 and still leave the start alone, so that a second
        // press can set the goal. Once the goal exists, even small moves count.
        if (goal is null && Vector2.Distance(at, start.Node.Anchored) < Wobble)
            return;
        if (goal is null)
            PlacePiece(at);
        start.Hold();
        goal!.Node.Anchored = at;
        SetLine();
    }

    public void OnPointerUp(PointerEvent e)
    {
        // After a first tap there is just a start, which goes on waiting for its goal.
        if (!IsOpen || !HasLine)
            return;
        Play("place");
        start!.Release();
        goal!.Release();
    }

    public void SetLine()
    {
        if (start is null || goal is null)
        {
            // No line yet, but ShowRoute still moves a number out of the way of a lone start
            // piece.
            ShowRoute([]);
            return;
        }
        var (from, to) = (start.Node.Anchored, goal.Node.Anchored);
        line.Stretch(from, to);
        // On a line no longer than one cell the arrow is left out.
        arrow.SetActive(Vector2.Distance(from, to) > cells.Cell);
        arrow.Angle = (to - from).Degrees();
        // The arrow sits 0.45 of a cell before the goal. Normalizing a zero vector gives NaN, so a
        // fixed direction is used when both ends coincide.
        arrow.Anchored = to - Vector2.Normalize(to == from ? Vector2.UnitX : to - from) * cells.Cell * 0.45f;
        ShowRoute(board.Route(from / cells.Cell, to / cells.Cell));
        controller.SubmitButton.Reset();
    }

    /// <summary>The start piece rolls to the goal and takes each cell of the route as it comes to it.</summary>
    public async Task Travel(float speed, Action<Calculation> take)
    {
        // Taken before the journey, since the start piece itself moves and its later position
        // would spoil the distances below.
        var (from, to) = (start!.Node.Anchored, goal!.Node.Anchored);
        // At least 1, so that a line whose ends coincide does not divide by zero.
        var length = MathF.Max(1, Vector2.Distance(from, to));
        start.Node.MoveLast();
        start.Face(to - from);
        var trip = Tween.Sequence(this).Append(start.Node.AnchoredTo(to, length / speed).Ease(Ease.Linear));
        foreach (var cell in route)
        {
            // How far along the line the piece meets the cell's circle: the middle projected on
            // the line, less the reach. With cells 100 wide, a middle 300 along is taken at 265. A
            // negative result is taken at once.
            var way = Vector2.Dot(cells.At(cell) - from, to - from) / length - GetRichBoard.Reach * cells.Cell;
            // The end of the trip also releases the wait, so a cell right at the goal is not
            // missed through rounding.
            await Wait.Until(() => trip.IsOver || Vector2.Distance(from, start.Node.Anchored) >= way);
            calcElements[cell].FlyOff();
            // The callback runs once for each cell of the route, in order, so the score builds up
            // as the piece rolls.
            take(board.Cells[cell]);
        }
        await trip;
        start.Node.PunchScale(0.25f, 0.3f, 2);
    }

    public void Play(string sound) => controller.PlayAudio(GameSounds.Get(this, sound));

    private void Build()
    {
        Node.Add<Layer>();
        var cloth = Make.Picture(Node, GameArt.Get(this, "cloth"), "cloth", new Vector2(Side + 50));
        cloth.Node.Add<DrawOrder>().Order = InkLine.Ground;
        foreach (var cell in board.Grid.Cells)
        {
            if (board.Grid.IsEven(cell))
                Make.Box(cloth.Node, "check", new Vector2(cells.Cell - 4), cells.At(cell))
                    .Add(new RoundBox { Colour = Check, Radius = 14 });
            // Travel looks pieces up by cell without a check. That works because Route leaves out
            // the same cells that get no piece here.
            if (board.Cells[cell].CellType != CalcType.None)
                calcElements[cell] = GetRichCalculationPiece.Create(Node, cells.At(cell), board.Cells[cell], cells.Cell);
        }
        line = InkLine.Create(Node, Vector2.Zero, Vector2.One, cells.Cell * LineShare, LineColour);
        arrow = Make.Picture(Node, GameArt.Get(this, "arrow"), "arrow", new Vector2(cells.Cell * 0.32f)).Node;
        arrow.SetActive(false);
    }

    private void PlacePiece(Vector2 at)
    {
        if (start is null)
        {
            Play("piece");
            start = GetRichPieceController.Create(this, GetRichPieceController.Start, cells.Columns, at);
        }
        else
            goal = GetRichPieceController.Create(this, GetRichPieceController.Goal, cells.Columns, at);
        // Also runs after the start alone, to refresh the numbers around it.
        SetLine();
    }

    private void DestroyPicees()
    {
        controller.SubmitButton.Disable();
        start?.Node.Destroy();
        goal?.Node.Destroy();
        // Cleared before ShowRoute, which reads both pieces to find the ends of the line.
        start = goal = null;
        ShowRoute([]);
        line.Hide();
        arrow.SetActive(false);
    }

    private void ShowRoute(List<int> touched)
    {
        route = touched;
        // OfType drops the missing pieces, so there are none, one or two ends.
        Vector2[] ends = [.. new[] { start, goal }.OfType<GetRichPieceController>().Select(end => end.Node.Anchored)];
        foreach (var (cell, piece) in calcElements)
        {
            // Cells on the route turn dim and the others bright again, which shows the child what
            // the line will take.
            piece.SetPieceEnabled(!route.Contains(cell));
            piece.MakeRoomFor(ends);
        }
    }
}

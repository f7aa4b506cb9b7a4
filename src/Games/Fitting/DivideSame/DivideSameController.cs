/*
 * Runs a painting round in which a figure is coloured into equal pieces, beside a card with the
 * piece count and, where the question gives it, the piece's shape. Read turns the question into
 * the board and the hint, SetUp takes the pen's field and adds the touch component, and Build
 * fills field and card from them. Strokes then pass through OnPress and OnEnter to Paint, which
 * keeps the board and the blocks on screen in step. CheckAnswer asks the board and hands Celebrate
 * to Win. Geometry, backing and blocks are virtual, so a subclass can use cells of another form.
 */
using Games.Kit.Dots;
using Games.Kit.Paths;
using Games.Kit.Polyominoes;
using Games.Painting;

namespace Games.DivideSame;

/// <summary>Colouring a quilt so that it falls into equal pieces. There is no wrong answer.</summary>
[Game("dividesame")]
public class DivideSameController : DividingGame
{
    private const float FadeSeconds = 0.1f,
        CountSeconds = 0.2f,
        MostHintZoom = 0.5f,
        CountHeight = 120,
        CardMargin = 45;

    private static readonly Colour Hem = Colour.Hex("#fff6f9"),
        HemEdge = Colour.Hex("#7a58b8");

    /// <summary>
    /// Keyed by the grid's cell index, the same key that Board takes.
    /// </summary>
    private readonly Dictionary<int, DivideSameBlock> activeBlockList = [];
    private Polyomino? hint;
    private Node questionArea = null!,
        hintParent = null!;

    public Node questionMark { get; private set; } = null!;
    public Label hintCount { get; private set; } = null!;

    /// <summary>
    /// Comes from the board, so it can be used only once Read has run.
    /// </summary>
    protected Polyomino Figure => Board.Division.Figure;

    protected virtual Colour Ground => Colour.Hex("#d9c6f7");

    /// <summary>The card shows the shape of a piece, or a question mark, above the number of pieces.</summary>
    public override void Furnish()
    {
        var card = FurnishWithCard("panel_cream", "panel_white", isModel: true);
        Screen.Tint(Ground);
        Screen.AddScenery(Folder);
        var inside = card.Size - new Vector2(CardMargin * 2);
        // The lowest 120 units of the inside are kept for the number. With an inside 500 high, the
        // shape's box is 380 high around 60, from -130 to 250, and the number's centre lies at
        // -190.
        var shapeAt = new Vector2(0, CountHeight / 2);
        hintParent = Make.Box(card, "hint", inside - new Vector2(0, CountHeight), shapeAt);
        questionMark = Make.Picture(card, Art("mystery"), "question mark", new Vector2(250), shapeAt).Node;
        var countAt = new Vector2(0, (CountHeight - inside.Y) / 2);
        hintCount = Make.Text(card, "", 88, inside with { Y = CountHeight + 10 }, countAt, Make.Ink);
    }

    /// <summary>The place at a point of the canvas.</summary>
    public int? CellUnder(Vector2 point) => CellAt(questionArea.ToLocal(point));

    /// <summary>A stroke that starts off the blocks paints with a new colour.</summary>
    public void TouchBesideCells()
    {
        // The pen handles a press first, so a stroke that it began on a cell is already touching
        // here and keeps its colour.
        if (!answering && !isTouching)
            BeginStroke(null);
    }

    /// <summary>Runs when the pointer enters a place, not when a press has painted one.</summary>
    public void CheckAnswer()
    {
        if (!answering && Board.CheckAnswer())
            Win(Celebrate);
    }

    protected override CellGrid Read(JsonMap question)
    {
        Board = new DivideSameBoard(DivideSameBoard.ReadBlocksInfo(question, Lattice));
        hint = DivideSameBoard.ReadHint(question);
        return Board.Division.Grid;
    }

    protected override void SetUp(CellPen pen)
    {
        base.SetUp(pen);
        // CellUnder measures from this node, so it is set before the touch component is added.
        questionArea = pen.Field;
        pen.Node.Add(new DivideSameTouchDitector { controller = this });
    }

    protected override void Build(Node field)
    {
        AddBacking(field);
        InstantiateQuestionBlocks(field);
        hintCount.Text = $"× {Board.Division.Pieces.Count}";
        InstantiateHintBlocks();
        Appear();
    }

    protected override void OnPress(int cell)
    {
        // A finger enters the place that it presses. It must not wipe a block of a board that is right.
        CheckAnswer();
        if (answering)
            return;
        // This stroke began beside the board.
        if (isTouching)
            OnEnter(cell);
        else
            base.OnPress(cell);
    }

    protected override void OnEnter(int cell)
    {
        base.OnEnter(cell);
        CheckAnswer();
    }

    protected override void Paint(int cell, int? color)
    {
        // A stroke that comes back over its own cells stops here and does not play the sound
        // again. Wiping a cell, with null, is silent too.
        if (Board[cell] == color)
            return;
        Board[cell] = color;
        activeBlockList[cell].Paint(color);
        if (color is not null)
            Play("select_block");
    }

    protected override Vector2 PlaceOf(Dot cell) => PlaceIn(Figure, cell);

    /// <summary>Where a cell lies, seen from the middle of a shape.</summary>
    protected virtual Vector2 PlaceIn(Polyomino shape, Dot cell) =>
        new CellField(shape.Box).At(cell.X - shape.Corner.X, cell.Y - shape.Corner.Y);

    protected virtual Vector2 SizeOf(Polyomino shape) => new CellField(shape.Box).Size;

    /// <summary>
    /// Turns a point seen from the field's middle, with y upwards, into a column and a row counted
    /// from the upper left. In a field of 300 × 200 with cells of 100, (-120, 60) becomes (30, 40)
    /// and so column 0, row 0. Floor matters: a cast would pull a point just left of the field from
    /// -1 into column 0.
    /// </summary>
    protected virtual int? CellAt(Vector2 point)
    {
        var steps = (Cells.Size / 2 + point with { Y = -point.Y }) / Cells.Cell;
        return Cells.Grid.At((int)MathF.Floor(steps.X), (int)MathF.Floor(steps.Y));
    }

    protected virtual void AddBacking(Node field) => CellPlate.Add(field, Cells, Board.Division.IsBlock, 30, Hem, HemEdge);

    protected virtual DivideSameBlock CreateBlock(Node parent, Dot cell, Vector2 at) =>
        DivideSameBlock.Create(parent, at, Art("patch_tint"), CellField.UsualCell, printSize: 100, Art("print_bare"));

    protected virtual void Appear()
    {
        hintParent.Group().Alpha = questionArea.Group().Alpha = 0;
        questionArea.FadeTo(1, FadeSeconds);
        hintParent.FadeTo(1, FadeSeconds);
        hintCount.Node.ScaleTo(1, CountSeconds).From(0).Ease(Ease.OutBack);
    }

    protected virtual void Shine(DivideSameBlock block) => block.AnimateSlash();

    private void InstantiateQuestionBlocks(Node field)
    {
        activeBlockList.Clear();
        // Pairs the two lists by position, so both must name the figure's squares in the same
        // order. Otherwise a touch would colour a block elsewhere.
        foreach (var (cell, square) in Board.Division.CellsOf(Figure).Zip(Figure.Squares))
            activeBlockList[cell] = CreateBlock(field, square, PlaceOf(square));
    }

    private void InstantiateHintBlocks()
    {
        // The card outlives a question, so the last hint is cleared before a new one is drawn or
        // the question mark shown.
        hintParent.DestroyChildren();
        questionMark.SetActive(hint is null);
        if (hint is null)
            return;
        // How often the shape fits into the box, across and down. The smaller ratio wins, but
        // never more than 0.5: ratios of 0.4 and 0.75 give 0.4, while 2 and 1 give 0.5.
        var room = hintParent.Size / SizeOf(hint);
        var hintGrid = new Node("hint grid", hintParent) { Zoom = MathF.Min(MostHintZoom, MathF.Min(room.X, room.Y)) };
        foreach (var cell in hint.Squares)
            CreateBlock(hintGrid, cell, PlaceIn(hint, cell)).Dye(0);
    }

    private Task Celebrate()
    {
        foreach (var block in activeBlockList.Values)
            Shine(block);
        foreach (var piece in Board.Division.Pieces)
            activeBlockList[HeartOf(piece)].Smile();
        // Nothing is awaited, so Win gets a finished task while the blocks still move.
        return Task.CompletedTask;
    }
}

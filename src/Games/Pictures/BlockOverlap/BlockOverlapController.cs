/*
 * Takes a question from its tiles to the revealed answer. Build makes three sets of tiles over one
 * CellField, for the left shape, the right shape and both combined, all keyed by cell number, so
 * that a cell of one set can be looked up in another. Taps mark the combined tiles, ClickedButton
 * turns the marks into the answer text, and Reveal copies them onto the two shapes and slides
 * these apart. On the first question Demonstrate plays the slide the other way round, and
 * isDemonstrating keeps IsReady false meanwhile.
 */
namespace Games.BlockOverlap;

/// <summary>Two slices of cheese lie over each other. The child marks where it is double; then they slide apart.</summary>
[Game("blockoverlap")]
public sealed partial class BlockOverlapController : AnswerGame
{
    /// <summary>
    /// The two SE times count from the start of a slide and are shorter than movingSec, so each
    /// sound falls within it: 0.3 s before the end in Reveal, 0.05 s before it in Demonstrate.
    /// </summary>
    private const float movingSec = 0.5f,
        secUntilOrvessa = 0.35f,
        secUntilShowAnsMotion = 0.3f,
        secUntilShowAnsSE = 0.2f,
        secUntilDemonstrateMotion = 1.1f,
        secUntilDemonstrateSE = 0.45f,
        LargestHintScale = 0.55f;

    /// <summary>By the width of the shapes' grid, from 1: small ones part further.</summary>
    private static readonly float[] moveWidthValues = [75, 65, 55, 48, 42, 36, 30];

    private BlockOverlapQuestion puzzle = null!;

    /// <summary>From the middle to each shape's nearest edge when they lie apart.</summary>
    private float moveWidth;
    private CellField cells;
    private Node leftGrid = null!,
        rightGrid = null!,
        questionGrid = null!;
    private Dictionary<int, BlockOverlapBlock> leftPanel = [],
        rightPanel = [],
        questionPanel = [];
    private bool isDemonstrating;

    public override bool IsReady => base.IsReady && !isDemonstrating;

    protected override string RightAnswer => string.Join(' ', puzzle.Overlap);

    private IEnumerable<KeyValuePair<int, BlockOverlapBlock>> BothShapes => leftPanel.Concat(rightPanel);

    /// <summary>How far from the middle the left shape reaches to the right, and the right one to the left.</summary>
    private (float Left, float Right) InnerEdges => (Reach(leftPanel, 1), Reach(rightPanel, -1));

    public override void OnStartedGame()
    {
        base.OnStartedGame();
        if (isFirstQuestion && IsReady)
            Run(Demonstrate);
    }

    public override IEnumerable<Gesture> Show(string move) =>
        [Gesture.Tap((move == BlockOverlapRules.Go ? ansButton.Node : questionPanel[int.Parse(move)].Node).CanvasCentre)];

    /// <summary>
    /// Sorting by cell number makes the order of the taps irrelevant. With tiles 7 and 4 selected
    /// the text is "4 7", the same form that RightAnswer builds from the overlap; with none
    /// selected it is empty.
    /// </summary>
    public void ClickedButton() =>
        Answer(string.Join(' ', questionPanel.Keys.Where(cell => questionPanel[cell].IsSelected).Order()));

    /// <param name="values">One for each width from 1; the last one holds for all wider grids.</param>
    public void SetMoveWidth(int width, IReadOnlyList<float> values) =>
        moveWidth = values[Math.Clamp(width, 1, values.Count) - 1];

    protected override void Build(JsonMap question)
    {
        Initialize();
        puzzle = BlockOverlapQuestion.Parse(question);
        // A grid of 4 columns gets 48, and one of 9 columns gets the last value, 30.
        SetMoveWidth(puzzle.Grid.Columns, moveWidthValues);
        // The tiles take their places from this field, so it must be set before the first
        // SetAnswerBlocks.
        cells = new CellField(puzzle.Grid.Columns, puzzle.Grid.Rows, BlockOverlapBlock.Size);
        (leftGrid, leftPanel) = SetAnswerBlocks("left", puzzle.Grid.Cells.Where(cell => puzzle.left[cell] == TileTypes.Block));
        (rightGrid, rightPanel) = SetAnswerBlocks(
            "right",
            puzzle.Grid.Cells.Where(cell => puzzle.right[cell] == TileTypes.Block)
        );
        SetIsCorrect();
        TrimmingHint();
        SetQuestion();
        ShowShapes(false);
        // panelsRect stays from question to question and MovePanel may have left it shrunk, so its
        // zoom is set anew.
        panelsRect.Zoom = ScaleFor(cells.Size, panelsRect.Size);
    }

    protected override async Task Reveal(string answer)
    {
        foreach (var (cell, tile) in BothShapes)
        {
            // Combined holds the cells of both shapes, so this lookup finds a tile for each of
            // them.
            tile.Select(questionPanel[cell].IsSelected);
            if (tile.IsCorrect)
                tile.ShowEdges();
        }
        ShowShapes(true);
        await Wait.Seconds(secUntilShowAnsMotion);
        var slide = MovePanel(isApart: true, movingSec);
        await Wait.Seconds(secUntilShowAnsSE);
        Play("show_answer");
        await slide;
        if (answer == RightAnswer)
            mouse.Cheer();
        else
            mouse.Startle();
        await Wait.Seconds(secUntilOrvessa);
    }

    protected override void LightRightAnswer()
    {
        foreach (var (_, tile) in BothShapes.Where(tile => tile.Value.IsCorrect))
            tile.Node.PunchScale(0.12f, 0.5f, 4);
    }

    /// <summary>
    /// The tighter of the two directions decides: a field of 900 by 600 in a room of 810 by 700
    /// gives 0.9. A field that would fit more than once is held at most.
    /// </summary>
    private static float ScaleFor(Vector2 size, Vector2 room, float most = 1) =>
        MathF.Min(most, MathF.Min(room.X / size.X, room.Y / size.Y));

    /// <summary>
    /// The distance from the middle to the shape's outermost edge on the side that way points to.
    /// With cells of 150 centred at -150, 0 and 150, a shape in the first two columns gives 0 + 75
    /// = 75 to the right and 150 + 75 = 225 to the left. A panel without tiles gives 0.
    /// </summary>
    private float Reach(Dictionary<int, BlockOverlapBlock> panel, int way) =>
        panel.Keys.Select(cell => way * cells.At(cell).X + cells.Cell / 2).DefaultIfEmpty().Max();

    private void Initialize()
    {
        panelsRect.DestroyChildren();
        hintBlocksRect.DestroyChildren();
        // Demonstrate clears this flag only at its end. Had it been cut short, taps would stay
        // blocked in the next question.
        isDemonstrating = false;
        mouse.Calm();
    }

    private (Node Grid, Dictionary<int, BlockOverlapBlock> Tiles) SetAnswerBlocks(string name, IEnumerable<int> filled)
    {
        var grid = new Node(name, panelsRect);
        var tiles = filled.ToDictionary(cell => cell, cell => BlockOverlapBlock.Create(grid, cell, cells.At(cell)));
        return (grid, tiles);
    }

    private void SetIsCorrect()
    {
        foreach (var (cell, tile) in BothShapes)
            tile.IsCorrect = puzzle.Overlap.Contains(cell);
    }

    /// <summary>The left shape without its empty rows and columns, with its long side across.</summary>
    private void TrimmingHint()
    {
        // The sorted lists turn a column or row into its rank among the filled ones: if only
        // columns 2 and 3 are filled, they become 0 and 1.
        var columns = leftPanel.Keys.Select(puzzle.Grid.Column).Distinct().Order().ToList();
        var rows = leftPanel.Keys.Select(puzzle.Grid.Row).Distinct().Order().ToList();
        var trimmed = new CellField(columns.Count, rows.Count, cells.Cell);
        var isUpright = columns.Count < rows.Count;
        var hintGrid = new Node("hint", hintBlocksRect)
        {
            Angle = isUpright ? 90 : 0,
            Zoom = ScaleFor(
                isUpright ? new(trimmed.Size.Y, trimmed.Size.X) : trimmed.Size,
                hintBlocksRect.Size,
                LargestHintScale
            ),
        };
        foreach (var (i, cell) in leftPanel.Keys.Index())
        {
            var at = trimmed.At(columns.IndexOf(puzzle.Grid.Column(cell)), rows.IndexOf(puzzle.Grid.Row(cell)));
            BlockOverlapBlock.Create(hintGrid, i, at);
        }
    }

    /// <summary>What both shapes cover together, for the child to mark.</summary>
    private void SetQuestion()
    {
        (questionGrid, questionPanel) = SetAnswerBlocks("combined", puzzle.Combined);
        foreach (var tile in questionPanel.Values)
            tile.OnTouch = Selected;
    }

    private void Selected(BlockOverlapBlock tile)
    {
        if (!IsReady)
            return;
        tile.Select(!tile.IsSelected);
        Play(tile.IsSelected ? "touched" : "untouched");
        // A tap during the last bounce would otherwise leave two tweens working on the same scale.
        tile.Node.KillTweens();
        tile.Node.ScaleTo(1, 0.18f).From(0.85f).Ease(Ease.OutBack);
    }

    /// <summary>The two shapes, or else the combined panel.</summary>
    private void ShowShapes(bool areShown)
    {
        leftGrid.SetActive(areShown);
        rightGrid.SetActive(areShown);
        questionGrid.SetActive(!areShown);
    }

    /// <summary>Side by side the shapes need more room, so the whole shrinks on the way.</summary>
    private Tween MovePanel(bool isApart, float seconds)
    {
        // If both inner edges reach 75 past the middle and moveWidth is 55, each grid moves by 130
        // and its inner edge stops 55 from the middle. With outer edges at 225, half is 130 + 225
        // = 355, so the zoom is measured for a width of 710.
        var (left, right) = isApart ? (InnerEdges.Left + moveWidth, InnerEdges.Right + moveWidth) : (0, 0);
        var half = MathF.Max(left + Reach(leftPanel, -1), right + Reach(rightPanel, 1));
        var size = Vector2.Max(cells.Size, new Vector2(2 * half, 0));
        panelsRect.ScaleTo(ScaleFor(size, panelsRect.Size), seconds).Ease(Ease.InCubic);
        leftGrid.MoveXTo(-left, seconds).Ease(Ease.InCubic);
        // The three tweens last equally long, so awaiting this one covers the zoom and the left
        // shape too.
        return rightGrid.MoveXTo(right, seconds).Ease(Ease.InCubic);
    }

    private async Task Demonstrate()
    {
        isDemonstrating = true;
        questionGrid.SetActive(false);
        ansButton.Disable();
        // Build has hidden the shapes, so this jump to the outer places is not seen; they appear
        // only once they are placed and tinted.
        await MovePanel(isApart: true, 0);
        foreach (var (_, tile) in BothShapes)
            tile.SetColor(TileColor.DemonstrateColor);
        ShowShapes(true);
        await Wait.Seconds(secUntilDemonstrateMotion);
        var slide = MovePanel(isApart: false, movingSec);
        await Wait.Seconds(secUntilDemonstrateSE);
        Play("demonstrate");
        await slide;
        ShowShapes(false);
        isDemonstrating = false;
        if (TakesInput)
            ansButton.Reset();
    }
}

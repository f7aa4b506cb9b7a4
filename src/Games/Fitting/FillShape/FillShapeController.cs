/*
 * Runs a game in which strokes place or pop bubbles until they form the wanted number of separate
 * copies of a shape. LoadQuestion clears what belongs to the last question before the base loads
 * the next, and Build lays the tiles and hands the shape to the card. Presses and entered cells
 * both go to OnTouchedBubble, and SetEnableBubble changes the board at once while the tile's
 * animation runs beside it. The answer is judged from the board alone; the tiles only follow it.
 */
using Games.Painting;

namespace Games.FillShape;

/// <summary>Blowing bubbles in the bath until they make so many separate copies of one shape. There is no wrong answer.</summary>
[Game("fillshape")]
public sealed class FillShapeController : PaintingGame
{
    private const float RainbowDelaySeconds = 0.3f;

    private static readonly Colour Enamel = Colour.Hex("#ffffff");

    /// <summary>
    /// Holds only cells that exist. GetTile throws for others, so callers rule those out first.
    /// </summary>
    private readonly Dictionary<int, FillShapeTileScript> allTileList = [];
    private Node gridBoard = null!;
    private Node? guide;
    private string? previousQuestion;

    /// <summary>Whether the stroke places bubbles or removes them. Its first open cell decides.</summary>
    private bool? isOpenDrag;

    public FillShapeAnswerGroupScript answerScript { get; private set; } = null!;
    public FillShapeBoard Board { get; private set; } = null!;

    private IEnumerable<int> fixTileList => Board.Grid.Cells.Where(Board.IsFixed);

    public override void Furnish()
    {
        var card = FurnishWithCard("panel_blue", "panel_tint", isModel: true);
        Screen.AddScenery(Folder);
        answerScript = FillShapeAnswerGroupScript.Create(card);
    }

    public override void LoadQuestion(JsonMap question)
    {
        // Compared before the name is overwritten. If the same question is loaded again while its
        // guide is showing, the guide comes back; once a bubble has been changed it is gone and
        // stays away.
        var keepsGuide = guide is not null && question.Text("name") == previousQuestion;
        previousQuestion = question.Text("name");
        // StartGuideAnimation does nothing while a guide is set, so the old one must be let go
        // here.
        guide = null;
        isOpenDrag = null;
        allTileList.Clear();
        base.LoadQuestion(question);
        if (keepsGuide)
            StartGuideAnimation();
    }

    public override void OnStartedGame()
    {
        base.OnStartedGame();
        StartGuideAnimation();
    }

    public override void SetToLeftHandMode() => Screen.SetToLeftHandMode();

    public FillShapeTileScript GetTile(int cell) => allTileList[cell];

    protected override CellGrid Read(JsonMap question) => (Board = new FillShapeBoard(question)).Grid;

    protected override void Build(Node field)
    {
        gridBoard = field;
        // The question's number is an index into this list and must lie within it.
        var colours = FillShapeFaceType.allFaceTypes[nextQuestion.Int("sortingnum")];
        Screen.Tint(colours.Wall);
        answerScript.SetupAnswer(Board.CurrentAnswerShape, colours);
        bool Exists(int cell) => !Board.IsEmpty(cell);
        CellPlate.Add(field, Cells, Exists, 40, Enamel, colours.backgroundShadowColor);
        CellPlate.Add(field, Cells, Exists, 14, colours.mainBackGroundColor, colours.backgroundShadowColor);
        foreach (var cell in Board.Grid.Cells.Where(Exists))
            allTileList[cell] = FillShapeTileScript.Create(field, Cells.At(cell), colours, Board.IsFixed(cell));
        // No bubble is selected on a new board, so only the fixed ones need borders yet.
        foreach (var cell in fixTileList)
        {
            GetTile(cell).AddFace();
            UpdateBorder(cell);
        }
    }

    protected override void OnPress(int cell) => OnTouchedBubble(cell);

    protected override void OnEnter(int cell) => OnTouchedBubble(cell);

    protected override void OnRelease() => isOpenDrag = null;

    private void OnTouchedBubble(int cell)
    {
        // IsEmpty is asked first because an empty cell has no tile to look up. A tile still in
        // motion ignores the touch.
        if (Board.IsEmpty(cell) || Board.IsFixed(cell) || GetTile(cell).isAnimating)
            return;
        // A stroke that starts on a free cell only places and passes over bubbles already there;
        // one that starts on a bubble only pops.
        isOpenDrag ??= !Board.IsSelected(cell);
        if (Board.IsSelected(cell) != isOpenDrag)
            SetEnableBubble(cell, Board.IsSelected(cell));
    }

    /// <param name="isSelected">Before the change.</param>
    private void SetEnableBubble(int cell, bool isSelected)
    {
        StopGuide();
        // Comes before the animation and the check, since both read the new state from the board.
        Board.Select(cell, !isSelected);
        Run(() => SetEnableBubbleAnim(cell));
        CheckingAnswer();
    }

    private async Task SetEnableBubbleAnim(int cell)
    {
        if (!Board.IsSelected(cell))
        {
            Play("bubble_pop");
            // The neighbours' borders change before the bubble goes, but after a new one has been
            // placed.
            UpdateBordersAround(cell);
            await GetTile(cell).Remove();
            return;
        }
        Play("bubble_placed");
        // Taken before the wait, so bubbles changed in the meantime do not alter which ones blink.
        var blinkTileList = Board.GetConnectedTileGroupList(cell);
        await GetTile(cell).Place();
        UpdateBordersAround(cell);
        foreach (var joined in blinkTileList)
            GetTile(joined).Blink();
    }

    /// <summary>At once: a fast stroke enters several cells in one frame.</summary>
    private void CheckingAnswer()
    {
        if (Board.IsSolved)
            Win(OnFinishedTween);
        else
            CheckOnFaceTile();
    }

    private void CheckOnFaceTile()
    {
        // Only fixed bubbles were given a face in Build. They always count as active, as MoodOf
        // needs.
        foreach (var cell in fixTileList)
            GetTile(cell).faceScript!.Show(Board.MoodOf(cell));
    }

    private async Task OnFinishedTween()
    {
        await Wait.Seconds(RainbowDelaySeconds);
        var bubbles = Board.Grid.Cells.Where(Board.GetIsActive).Select(GetTile);
        FillShapeTileShadowScrollScript.SetScrollingAnimation(gridBoard, bubbles, Art("rainbow"));
        Play("bubble_rainbow");
        // ToList starts all the faces together. Without it, each would start only when the one
        // before had finished.
        foreach (var grin in fixTileList.Select(cell => GetTile(cell).faceScript!.GetFinalFaceAnimation()).ToList())
            await grin;
    }

    private void UpdateBordersAround(int cell)
    {
        // The filter drops neighbours where the board has no cell.
        foreach (var near in Board.Grid.Neighbours(cell).Append(cell).Where(allTileList.ContainsKey))
            UpdateBorder(near);
    }

    private void UpdateBorder(int cell) => GetTile(cell).UpdateBorder(way => Board.IsJoined(cell, way));

    private void StartGuideAnimation()
    {
        // The guide belongs to guide questions only, stays out of previews and is never made
        // twice.
        if (!FillShapeRules.IsGuide(nextQuestion) || GamePreview.IsRunning || guide is not null)
            return;
        var at = FillShapeRules.GuideTile;
        if (Cells.Grid.At(at.X, at.Y) is { } cell && allTileList.TryGetValue(cell, out var tile))
            guide = FillShapeMoveGuideScript.TapGuide(tile.Node);
    }

    private void StopGuide()
    {
        guide?.Destroy();
        guide = null;
    }
}

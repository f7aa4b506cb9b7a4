/*
 * Runs the puzzle on the screen. Furnish sets up the scenery, Read clears what belonged to the
 * last question, and Build makes the slices and tiles for the new board. A tap on a tile calls
 * Move; Animate then turns the tile, ends the tutorial and plays the clearing of the slices if the
 * board is solved, while Bump shakes a tile instead. Tiles, slices and the tutorial flag are
 * shared between these steps, so Read has to reset them before Build fills them.
 */
namespace Games.ColorPuzzle;

/// <summary>Taps turn tiles until the wedges in their corners make whole slices of fruit. A question is only ever handed in as solved.</summary>
[Game("colorpuzzle", Preview = 4)]
public sealed class ColorPuzzleController : BoardGame<ColorPuzzleBoard, int>
{
    private const float FullAnimationWaitTime = 0.6f,
        PartialAnimationWaitTime = 0.45f,
        TutorialDelay = 0.5f,
        RotateSpeed = 0.2f;

    /// <summary>
    /// Factors on a duration, so a smaller one turns faster: 0.7 makes 0.2 seconds into 0.14.
    /// </summary>
    private static readonly ColourBands<float> RotationSpeedFactors = new((0, 1), (40, 0.85f), (60, 0.7f));

    private static readonly ColourBands<Colour> Backgrounds = new(
        (0, Colour.Hex("#ffe9a8")),
        (20, Colour.Hex("#ffcfc4")),
        (40, Colour.Hex("#c4efcf")),
        (60, Colour.Hex("#bfe6ff"))
    );

    private Fill background = null!;
    private Onlooker toucan = null!;
    private List<ColorPuzzleAnimationObject> slices = [];
    private int questionCount;
    private bool fullAnim;

    public Dictionary<int, ColorPuzzleTile> Tiles { get; private set; } = [];
    public bool IsBouncing { get; private set; }

    /// <summary>
    /// The count must be at most 1 for both stages, since "or" joins the stages inside the pattern.
    /// </summary>
    private bool ShowTutorial => questionCount <= 1 && stage is Stage.test or Stage.easy;

    public override void Furnish()
    {
        var screen = GameScreen.Create(Node);
        screen.AddScenery(Folder);
        background = screen.AddLandscape(Colour.Hex("#f2b866"), Art("beach")).AddGround();
        Furnish(screen);
        toucan = Onlooker.BelowBuddy(this, "toucan");
    }

    public override void OnStartedGame()
    {
        base.OnStartedGame();
        if (ShowTutorial)
            After(TutorialDelay, StartTutorial);
    }

    public override void OnGameFinished()
    {
        base.OnGameFinished();
        slices.ForEach(slice => slice.CancelClearAnimation());
    }

    protected override ColorPuzzleBoard Read(JsonMap question)
    {
        // Counted before Build asks for ShowTutorial, so the first question is number 1.
        questionCount++;
        (Tiles, slices, IsBouncing) = ([], [], false);
        return new(question);
    }

    protected override void Build()
    {
        toucan.Calm();
        background.Colour = Backgrounds[Board.Level];
        var tileFactory = new ColorPuzzleTileFactory(Board, Field);
        Field.Size = tileFactory.Size;
        // The zoom is worked out from the field's size, and the scenery is fitted to the field
        // after both are set.
        Field.Zoom = Screen.FillScale(Field.Size, most: 1.25f);
        Screen.FitScenery(Field);
        slices = tileFactory.CreateSlices();
        Tiles = Board.DrawnTiles.ToDictionary(tile => tile.TileId, tile => tileFactory.GenerateTile(tile, Move));
        // A placeholder beside the last drawn tile selects the longer wait after solving, 0.6
        // seconds instead of 0.45.
        fullAnim = Board.GuideColors(Board.DrawnTiles.Last()).Contains(TileBase.Placeholder);
        // The flag is set now, but the tiles start to swell after the delay. A turn made before
        // then clears it, and StartTutorial finds nothing to do.
        IsBouncing = ShowTutorial;
    }

    // Tiles are made as they stand, and no turn is taken back.
    protected override void ShowBoard() { }

    protected override Task Bump(int id)
    {
        Play("fixed");
        Tiles[id].ShakeTile();
        // The shake is not waited for.
        return Task.CompletedTask;
    }

    protected override async Task Animate(ColorPuzzleBoard before, int id)
    {
        Play("rotate");
        await Tiles[id].OnRotateTile(RotateSpeed * RotationSpeedFactors[Board.Level]);
        EndTutorial();
        // Comes after the awaited turn, so the slices don't clear while the last tile is still
        // moving.
        await CheckAnswer();
    }

    protected override IEnumerable<Gesture> Gestures(int id) => [Gesture.Tap(Tiles[id].Node.CanvasCentre)];

    /// <summary>A solved board shows its whole slices before it is handed in.</summary>
    private async Task CheckAnswer()
    {
        if (!Board.IsSolved || model.IsTimeUp())
            return;
        Busy();
        Play("clear");
        toucan.Cheer();
        // Pairs each drawn corner's point with the colour now showing there. Where tiles share a
        // point, the first in the list gives the slice its colour. A match is always found,
        // because the slices were made from these same points.
        var colors = Board.DrawnTiles.SelectMany(tile => Board.Corners(tile).Zip(tile.CurrentRotation())).ToList();
        foreach (var slice in slices)
            slice.StartClearAnimation(colors.Find(corner => corner.First == slice.Point).Second);
        await Wait.Seconds(fullAnim ? FullAnimationWaitTime : PartialAnimationWaitTime);
    }

    private void StartTutorial()
    {
        foreach (var id in IsBouncing ? Board.Moves() : [])
            Tiles[id].StartTutorial();
    }

    private void EndTutorial()
    {
        foreach (var id in IsBouncing ? Board.Moves() : [])
            Tiles[id].EndTutorial();
        // Cleared after the loop, which depends on it; later turns then leave the tiles' scale
        // alone.
        IsBouncing = false;
    }
}

/*
 * Runs one question from loading to verdict. LoadQuestion clears the canvas, fills it from a
 * ShortCutQuestion and sets the walkers on it. When the canvas reports that the goal is reached,
 * Judge lets the race run, shows the buddy's reaction and submits the answer.
 */
namespace Games.ShortCut;

/// <summary>The child taps out the shortest way to the cake, and a race shows whether it was.</summary>
[Game("shortcut")]
public sealed class ShortCutController : MiniGame, IPlaysMoves
{
    /// <summary>Small boards must not grow without end.</summary>
    private const float MostZoom = 1.3f;

    private static readonly ColourBands<Colour> Grass = new(
        (1, Colour.Hex("#7fd37a")),
        (25, Colour.Hex("#62c795")),
        (50, Colour.Hex("#a9c955")),
        (75, Colour.Hex("#4fae7c"))
    );

    private ShortCutWalkerController walkerController = null!;

    public ShortCutCanvasController canvasController { get; private set; } = null!;

    /// <summary>A finger leads along the right route, and no other point can be tapped. The shipped game leaves it off.</summary>
    public bool IsTutorial
    {
        get => isTutorial;
        // The board receives this in LoadQuestion, so a change does not reach a question already
        // on the screen.
        set => isTutorial = value;
    }

    public bool IsReady => canvasController.isTouchable && TakesInput;

    public override void Furnish()
    {
        Furnish(GameScreen.Create(Node));
        useRestart = true;
        Screen.AddScenery(Folder);
        canvasController = new Node("canvas", Screen.Board).Add<ShortCutCanvasController>();
        canvasController.Node.Add<Layer>();
        canvasController.GoalClicked += OnGoalClicked;
        var size = new Vector2(300, 230);
        Make.Picture(ExampleCard.Create(Screen, "panel_green", size), Art("example"), "example", size);
    }

    public override void Load()
    {
        base.Load();
        // Finishing the game locks the stones, which also makes IsReady false.
        AddOnFinshedEvent(() => canvasController.isTouchable = false);
        AddTutorial(() => Run(canvasController.StartTutorial));
    }

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        canvasController.InitializeCanvas();
        var map = new ShortCutQuestion(question);
        canvasController.SetQuestion(map, isTutorial);
        var canvas = canvasController.Node;
        // The walkers are made after SetQuestion, since InitializeCanvas destroys the canvas's
        // children and SetQuestion gives it its size.
        walkerController = ShortCutWalkerController.Create(canvas, map);
        // The extra 30 units of height leave some room beyond the grid when the zoom is chosen.
        canvas.Zoom = Screen.FillScale(canvas.Size + new Vector2(0, 30), MostZoom);
        Screen.Tint(Grass[this.question.sortingnum]);
        Screen.FitScenery(canvas);
        // StartTutorial brings the first finger after its pause; a question loaded once the game
        // is ready shows it at once. Without the tutorial Guided is null and no finger taps.
        if (gameReady)
            canvasController.ShowGuide();
    }

    public void OnGoalClicked()
    {
        OnClickAnswer();
        Run(Judge);
    }

    /// <summary>
    /// A move is a point's number as text, so "7" taps the middle of the stone for point 7. The
    /// point must be shown, or NodeOf has no entry for it.
    /// </summary>
    IEnumerable<Gesture> IPlaysMoves.Show(string move) => [Gesture.Tap(canvasController.NodeOf(int.Parse(move)).CanvasCentre)];

    private async Task Judge()
    {
        // Right means the very points of routeCoord in their order; another route does not count,
        // even one of equal length.
        var isSeikai = canvasController.Board.IsRight;
        await walkerController.Walk(canvasController.Board);
        if (isSeikai)
            Buddy.Cheer();
        else
        {
            Buddy.Startle();
            // The right roads light up only after the race, so the colour does not give away the
            // result beforehand.
            canvasController.LightShortestRoute();
        }
        await SubmitAnswer(isSeikai, null);
    }
}

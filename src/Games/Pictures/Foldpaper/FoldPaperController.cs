/*
 * Shows a sheet whose flap twitches as a hint, deals three pictures of folded sheets, and folds
 * the sheet once one is picked. Build reads the puzzle, makes the sheet and cards, and may start
 * the twitching. The routines FlipAnimation and StartAnimation only time things and switch flags;
 * OnFrame reads those flags and does the turning. Reveal has to stop the hint before it starts the
 * fold, since both move the same flap.
 */
namespace Games.Foldpaper;

/// <summary>A sheet of paper twitches its flap. The child picks how it will look when folded; then it folds.</summary>
[Game("foldpaper")]
public sealed class FoldPaperController : CardGame
{
    private const float AppearSeconds = 0.1f,
        VerdictSeconds = 1,
        LargestScale = 150,
        CardMargin = 10,
        TigerSize = 230,
        SmallTigerSize = 170,
        WidePanel = 1250;

    /// <summary>The share of its way that the flap would turn in a second.</summary>
    private const float FoldRate = 3.5f,
        FlipRate = 1.5f,
        BackRate = 5;

    /// <summary>As the landscape shows it.</summary>
    private static readonly Vector2 Easel = new(776, 700);

    private static readonly ColourBands<Colour> quadColors = new(
        (0, Colour.Hex("#f48940")),
        (20, Colour.Hex("#40bc72")),
        (40, Colour.Hex("#a38ed6")),
        (60, Colour.Hex("#4494ea")),
        (80, Colour.Hex("#f95a66"))
    );

    private FoldPaperPuzzle puzzle = null!;
    private string questionName = "";
    private Colour quadColor;
    /// <summary>
    /// The running twitch, or null when there is none; OnStartedGame relies on the null to avoid
    /// starting a second loop.
    /// </summary>
    private Routine? ansAnimRoutine;
    private bool isAnimating,
        isFlipping,
        isBack;
    private Onlooker tiger = null!;

    /// <summary>As large as the room for the sheet.</summary>
    private Node table = null!;

    /// <summary>
    /// Null from CleanUp until the next sheet is made, which is why OnFrame checks it.
    /// </summary>
    public PaperModel? questionObj { get; private set; }

    protected override string RightAnswer => FoldPaperPuzzle.PictureNames[0];

    public override void Furnish()
    {
        Furnish(GameScreen.CreateWithLargeCards(Node));
        Screen.AddLandscape(Colour.Hex("#d9785f"), Art("landscape"));
        Screen.FitScenery(Make.Box(Screen.Panel, "easel", Easel));
        var size = Screen.Panel.Size.X < WidePanel ? SmallTigerSize : TigerSize;
        // Keeps the tiger 10 inside the panel's left edge but no further out than -520: a panel
        // 1000 wide gives (170 - 1000) / 2 + 10 = -405.
        var besideTable = MathF.Max(-520, (size - Screen.Panel.Size.X) / 2 + 10);
        tiger = new Onlooker(this, Screen.Panel, "tiger", size, new Vector2(besideTable, -280));
        table = Make.Box(Screen.Panel, "table", new Vector2(640, 540), new Vector2(0, 18));
        Cards = new AnswerCards(Screen.Cards!, FoldPaperPuzzle.PictureNames.Length, Pick, Screen.CardColumns);
    }

    public override void OnStartedGame()
    {
        base.OnStartedGame();
        if (!answering)
            ansAnimRoutine ??= Run(FlipAnimation);
    }

    protected override void Build(JsonMap question)
    {
        CleanUp();
        puzzle = FoldPaperPuzzle.Read(question);
        questionName = question.Text("name");
        quadColor = quadColors[question.Int("sortingnum")];
        CreateQuestionObj();
        CreateAnswerObj();
        // The first question's twitch is left to OnStartedGame, unless mixController is set.
        if (!isFirstQuestion || mixController)
            ansAnimRoutine = Run(FlipAnimation);
    }

    protected override async Task Reveal(string answer)
    {
        StopHint();
        questionObj!.Line.Destroy();
        // A share of 1 lays the flap flat at once, so the fold starts from the same place wherever
        // the twitch had left it.
        questionObj.TurnTowards(Quaternion.Identity, 1);
        // Not awaited: the fold's steps last about 1.5 seconds, so the tiger reacts while they are
        // still running.
        Run(() => StartAnimation(questionObj));
        await Wait.Seconds(VerdictSeconds);
        if (answer == RightAnswer)
            tiger.Cheer();
        else
            tiger.Startle();
    }

    protected override string AnswerData(string answer) => questionName + answer;

    protected override void OnFrame()
    {
        base.OnFrame();
        // TurnTowards covers a share of the way still left, so the flap slows near its goal. At a
        // rate of 3.5, a frame of 0.02 seconds takes about 7 percent of the rest.
        var seconds = GameTime.FrameStep * GameTime.Scale;
        if (isAnimating)
            questionObj?.TurnTowards(puzzle.Folded, FoldRate * seconds);
        if (isFlipping)
            questionObj?.TurnTowards(puzzle.Folded, FlipRate * seconds);
        if (isBack)
            questionObj?.TurnTowards(Quaternion.Identity, BackRate * seconds);
    }

    /// <summary>
    /// The largest scale that fits both ways, up to the cap: a 4 by 3 sheet in 640 by 540 could
    /// take 160 and gets 150.
    /// </summary>
    private static float ScaleFor(Vector2 size, Vector2 room) =>
        MathF.Min(LargestScale, MathF.Min(room.X / size.X, room.Y / size.Y));

    private static void Appear(PaperModel model) => model.Node.ScaleTo(1, AppearSeconds).From(0).Ease(Ease.Linear);

    private void CleanUp()
    {
        StopHint();
        // Otherwise a fold still under way would go on to turn the next question's sheet.
        isAnimating = false;
        questionObj = null;
        table.DestroyChildren();
        Cards.Clear(0);
        tiger.Calm();
    }

    private void StopHint()
    {
        // The routine stops before the flags are cleared, or it could set them again.
        ansAnimRoutine?.Stop();
        ansAnimRoutine = null;
        isFlipping = isBack = false;
    }

    private void CreateQuestionObj()
    {
        // Measures the open corners together with the folded flap, so the sheet fits the table
        // both before and after folding.
        var bounds = new Sheet([.. puzzle.Paper.Corners], puzzle.Outcome.Flap).Bounds;
        questionObj = new PaperModel(table, puzzle.Paper, ScaleFor(bounds.Size, table.Size), bounds.Centre, quadColor);
        Appear(questionObj);
    }

    /// <summary>All three at one scale.</summary>
    private void CreateAnswerObj()
    {
        // Takes the maximum of each axis separately: pictures of 3 by 2 and 2 by 4 give 3 by 4.
        var largest = puzzle.Pictures.Select(picture => picture.Bounds.Size).Aggregate(Vector2.Max);
        Deal(
            FoldPaperPuzzle.PictureNames,
            (card, answer) =>
            {
                var sheet = puzzle.Pictures[answer];
                var scale = ScaleFor(largest, card.Size - new Vector2(2 * CardMargin));
                var picture = new PaperModel(card, sheet, scale, sheet.Bounds.Centre, quadColor);
                picture.Line.Destroy();
                // The picture's flap is already drawn in its folded place and never turned, so its
                // pale back must be switched on here.
                picture.ShowSide(isBack: true);
                Appear(picture);
            }
        );
    }

    private async Task FlipAnimation()
    {
        while (true)
        {
            await Flip(lifts: true, 0.2);
            await Flip(lifts: false, 0.1);
            await Flip(lifts: true, 0.1);
            await Flip(lifts: false, 0.4);
            // Turning back only approaches flat, so the flap is set flat for the three-second
            // rest.
            isBack = false;
            questionObj?.TurnTowards(Quaternion.Identity, 1);
            await Wait.Seconds(3);
        }

        Wait Flip(bool lifts, double seconds)
        {
            (isFlipping, isBack) = (lifts, !lifts);
            return Wait.Seconds(seconds);
        }
    }

    private async Task StartAnimation(PaperModel paper)
    {
        isAnimating = true;
        await Wait.Seconds(0.1);
        Play("fold");
        await Wait.Seconds(0.18);
        // The flap is darker for the 0.7 seconds in the middle of the fold.
        paper.ChangePlaneColor(true);
        await Wait.Seconds(0.7);
        paper.ChangePlaneColor(false);
        await Wait.Seconds(0.52);
        isAnimating = false;
    }
}

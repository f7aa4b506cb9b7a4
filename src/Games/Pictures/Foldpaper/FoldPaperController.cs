namespace Games.Foldpaper;

/// <summary>A sheet of paper twitches its flap. The child picks how it will look when folded; then it folds.</summary>
public sealed class FoldPaperController : CardGame
{
    private const float AppearSeconds = 0.1f,
        VerdictSeconds = 1,
        LargestScale = 150,
        CardMargin = 10;

    /// <summary>The share of its way that the flap would turn in a second.</summary>
    private const float FoldRate = 3.5f,
        FlipRate = 1.5f,
        BackRate = 5;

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
    private Routine? ansAnimRoutine;
    private bool isAnimating,
        isFlipping,
        isBack;

    /// <summary>As large as the room for the sheet.</summary>
    public Node Table { get; set; } = null!;
    public Onlooker Tiger { get; set; } = null!;
    public PaperModel? questionObj { get; private set; }

    protected override string RightAnswer => FoldPaperPuzzle.PictureNames[0];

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
        if (!isFirstQuestion || mixController)
            ansAnimRoutine = Run(FlipAnimation);
    }

    protected override async Task Reveal(string answer)
    {
        StopHint();
        questionObj!.Line.Destroy();
        questionObj.TurnTowards(Quaternion.Identity, 1);
        Run(() => StartAnimation(questionObj));
        await Wait.Seconds(VerdictSeconds);
        if (answer == RightAnswer)
            Tiger.Cheer();
        else
            Tiger.Startle();
    }

    protected override string AnswerData(string answer) => questionName + answer;

    protected override void OnFrame()
    {
        base.OnFrame();
        var seconds = GameTime.FrameStep * GameTime.Scale;
        if (isAnimating)
            questionObj?.TurnTowards(puzzle.Folded, FoldRate * seconds);
        if (isFlipping)
            questionObj?.TurnTowards(puzzle.Folded, FlipRate * seconds);
        if (isBack)
            questionObj?.TurnTowards(Quaternion.Identity, BackRate * seconds);
    }

    private static float ScaleFor(Vector2 size, Vector2 room) =>
        MathF.Min(LargestScale, MathF.Min(room.X / size.X, room.Y / size.Y));

    private static void Appear(PaperModel model) => model.Node.ScaleTo(1, AppearSeconds).From(0).Ease(Ease.Linear);

    private void CleanUp()
    {
        StopHint();
        isAnimating = false;
        questionObj = null;
        Table.DestroyChildren();
        Cards.Clear(0);
        Tiger.Calm();
    }

    private void StopHint()
    {
        ansAnimRoutine?.Stop();
        ansAnimRoutine = null;
        isFlipping = isBack = false;
    }

    private void CreateQuestionObj()
    {
        var bounds = new Sheet([.. puzzle.Paper.Corners], puzzle.Outcome.Flap).Bounds;
        questionObj = new PaperModel(Table, puzzle.Paper, ScaleFor(bounds.Size, Table.Size), bounds.Centre, quadColor);
        Appear(questionObj);
    }

    /// <summary>All three at one scale.</summary>
    private void CreateAnswerObj()
    {
        var largest = puzzle.Pictures.Select(picture => picture.Bounds.Size).Aggregate(Vector2.Max);
        Deal(
            FoldPaperPuzzle.PictureNames,
            (card, answer) =>
            {
                var sheet = puzzle.Pictures[answer];
                var scale = ScaleFor(largest, card.Size - new Vector2(2 * CardMargin));
                var picture = new PaperModel(card, sheet, scale, sheet.Bounds.Centre, quadColor);
                picture.Line.Destroy();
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
        paper.ChangePlaneColor(true);
        await Wait.Seconds(0.7);
        paper.ChangePlaneColor(false);
        await Wait.Seconds(0.52);
        isAnimating = false;
    }
}

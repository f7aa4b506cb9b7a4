using Games.Kit.Solids;

namespace Games.ShadowPicture;

/// <summary>Only the shadow of a figure is seen, but it can be turned. Which of three stacks is it? The lamp tells.</summary>
[Game("shadowpicture", Preview = 12)]
public sealed class ShadowPictureController : CardGame
{
    /// <summary>In cubes; a small figure would else look like a wall.</summary>
    private const float LeastViewHeight = 3.4f;

    private const float ScreenMargin = 0.3f;

    private ShadowPictureQuestion? puzzle;
    private Routine? opening;
    private bool isDoorOpen;

    public ShadowTheatre Theatre { get; private set; } = null!;
    public StackView[] AnswerParents { get; private set; } = [];

    protected override string RightAnswer => ShadowPictureQuestion.Keys[0];

    /// <summary>The slider that the preview's finger moves; null when the figure can't be turned.</summary>
    private Slider? FirstSlider =>
        puzzle is null ? null
        : puzzle.ShowsMoreWhenTipped ? Theatre.Sliders.VerticalSlider
        : puzzle.TurnsSideways ? Theatre.Sliders.HorizontalSlider
        : null;

    public override void Furnish()
    {
        Furnish(GameScreen.CreateWithCards(Node));
        Screen.AddLandscape(Colour.Hex("#d3b8ff"), Art("hall"));
        Theatre = new ShadowTheatre(Screen.Board, Art);
        Cards = new AnswerCards(Screen.Cards!, ShadowPictureQuestion.Keys.Count, Pick) { IsOpen = false };
        AnswerParents = [.. Cards.Contents.Select(content => new StackView(content, content.Size + new Vector2(10)))];
        foreach (var view in Cards.Contents.SelectMany(content => content.Children))
            view.OutlivesQuestions = true;
    }

    protected override void Build(JsonMap question)
    {
        // Until the first answer of a play, a restart leaves the figures as they stand.
        if (restarted && isFirstQuestion && Cards.IsOpen)
        {
            Theatre.Open();
            return;
        }
        Clear();
        puzzle = ShadowPictureQuestion.Read(question);
        if (isScreenshot)
            OnScreenshot(puzzle);
        else if (gameReady)
            StartOpening();
    }

    public override void OnStartedGame()
    {
        base.OnStartedGame();
        if (!isScreenshot)
            StartOpening();
    }

    public override void SetToLeftHandMode()
    {
        Screen.SetToLeftHandMode();
        Theatre.SetToLeftHandMode();
    }

    /// <summary>Nothing hides the answers, but a child who watches the preview must see that the shadow turns.</summary>
    public override IEnumerable<Gesture> Uncover()
    {
        if (!GamePreview.IsRunning || FirstSlider is not { } slider)
            return [];
        var (knob, push) = (slider.Knob!.CanvasCentre, SpringSliders.Push(slider));
        return [Gesture.Stroke(2.4f, knob, knob + push, knob - push, knob)];
    }

    protected override async Task Reveal(string answer)
    {
        Theatre.Sliders.Enable(false);
        Theatre.Shadow.Figure.TurnTo(ShadowPictureQuestion.AnswerPosition, 0.5f).Ease(Ease.InQuint);
        await Wait.Seconds(0.25);
        Play("fireLight");
        Theatre.IsLampOn = true;
        Theatre.Shadow.LightUp();
        await Wait.Seconds(0.25);
    }

    /// <summary>The number of the tapped card.</summary>
    protected override string AnswerData(string answer) => $"{Shown.TakeWhile(shown => shown.Name != answer).Count()}";

    private void Clear()
    {
        puzzle = null;
        Cards.IsOpen = false;
        foreach (var box in AnswerParents)
            box.Clear();
        Theatre.Shadow.Clear();
        Theatre.Shadow.Figure.Angles = Vector3.Zero;
        Theatre.IsLampOn = false;
    }

    /// <summary>A game that comes up later in a mix hears of the start before it has a question; its opening then begins with that.</summary>
    private void StartOpening()
    {
        opening?.Stop();
        if (puzzle is { } loaded)
            opening = Run(() => AnimateOpening(loaded));
    }

    private async Task AnimateOpening(ShadowPictureQuestion loaded)
    {
        Theatre.Sliders.Show(loaded.TurnsSideways, loaded.TipsOver);
        if (isDoorOpen)
        {
            Theatre.FadeLight(false);
            await Wait.Frame();
            await Wait.Seconds(0.2);
        }
        else
        {
            await Wait.Seconds(0.15);
            Play("doorOpen");
            await Wait.Seconds(0.1);
            await Theatre.RaiseBars();
            isDoorOpen = true;
        }
        Theatre.FadeLight(true);
        await Wait.Frame();
        ShowStacks(loaded);
        Theatre.Sliders.Enable(true);
    }

    private void ShowStacks(ShadowPictureQuestion loaded)
    {
        var colour = CubeColours.OfDifficulty(question.sortingnum);
        var pose = ShadowPictureQuestion.AnswerPosition;
        // One scale for all three, or their size would tell.
        var height = MathF.Max(LeastViewHeight, loaded.Stacks.Max(stack => AnswerParents[0].HeightFor(stack, pose)));
        var boxes = Cards.Contents.Zip(AnswerParents).ToDictionary();
        Deal(ShadowPictureQuestion.Keys, (card, i) => boxes[card].ShowLit(loaded.Stacks[i], colour, pose, height));
        Theatre.Shadow.ShowShadow(
            loaded.Stacks[0],
            colour,
            MathF.Max(LeastViewHeight, loaded.Stacks[0].Radius * 2) + ScreenMargin
        );
        Cards.IsOpen = true;
    }

    private void OnScreenshot(ShadowPictureQuestion loaded)
    {
        Theatre.Open();
        ShowStacks(loaded);
        Theatre.Shadow.Figure.Angles = ShadowPictureQuestion.AnswerPosition;
        Theatre.Shadow.LightUp();
    }
}

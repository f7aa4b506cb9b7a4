using Games.Kit.Solids;

namespace Games.ShadowPicture;

/// <summary>Only the shadow of a figure is seen, but it can be turned. Which of three stacks is it? The lamp tells.</summary>
public sealed class ShadowPictureController : SimpleGameController, IPlaysMoves
{
    /// <summary>In cubes; a small figure would else look like a wall.</summary>
    private const float LeastViewHeight = 3.4f;

    private const float ScreenMargin = 0.3f;

    /// <summary>Which stack stands on each card.</summary>
    private readonly int[] indexes = [0, 1, 2];

    private ShadowPictureQuestion? puzzle;
    private Routine? opening;
    private bool isDoorOpen;

    public GameScreen Screen { get; set; } = null!;
    public ShadowTheatre Theatre { get; set; } = null!;
    public AnswerCards Cards { get; set; } = null!;
    public StackView[] AnswerBoxes { get; set; } = [];
    public Buddy Buddy { get; set; } = null!;

    bool IPlaysMoves.IsReady => !answering && Cards.IsOpen;

    private int Answer => Array.IndexOf(indexes, 0);

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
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

    public void OnAnswerSelected(int selected)
    {
        if (answering)
            return;
        OnClickAnswer();
        Theatre.Sliders.Enable(false);
        Run(() => AnimateAnswer(selected));
    }

    IEnumerable<Gesture> IPlaysMoves.Show(string move) =>
        [Cards.Tap(Array.FindIndex(indexes, index => ShadowPictureQuestion.Keys[index] == move))];

    private void Clear()
    {
        puzzle = null;
        Cards.IsOpen = false;
        foreach (var box in AnswerBoxes)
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
            PlayAudio(GameSounds.Get(this, "doorOpen"));
            await Wait.Seconds(0.1);
            await Theatre.RaiseBars();
            isDoorOpen = true;
        }
        Theatre.FadeLight(true);
        await Wait.Frame();
        Build(loaded);
        Theatre.Sliders.Enable(true);
    }

    private void Build(ShadowPictureQuestion loaded)
    {
        indexes.Shuffle();
        var colour = CubeColours.OfDifficulty(question.sortingnum);
        var pose = ShadowPictureQuestion.AnswerPosition;
        // One scale for all three, or their size would tell.
        var height = MathF.Max(LeastViewHeight, loaded.Stacks.Max(stack => AnswerBoxes[0].HeightFor(stack, pose)));
        foreach (var (box, index) in AnswerBoxes.Zip(indexes))
            box.ShowLit(loaded.Stacks[index], colour, pose, height);
        Theatre.Shadow.ShowShadow(
            loaded.Stacks[0],
            colour,
            MathF.Max(LeastViewHeight, loaded.Stacks[0].Radius * 2) + ScreenMargin
        );
        Cards.IsOpen = true;
    }

    private async Task AnimateAnswer(int selected)
    {
        Theatre.Shadow.Figure.TurnTo(ShadowPictureQuestion.AnswerPosition, 0.5f).Ease(Ease.InQuint);
        await Wait.Seconds(0.25);
        PlayAudio(GameSounds.Get(this, "fireLight"));
        Theatre.IsLampOn = true;
        Theatre.Shadow.LightUp();
        await Wait.Seconds(0.25);
        if (selected == Answer)
            Buddy.Cheer();
        else
            Buddy.Startle();
        await SubmitAnswer(selected == Answer, $"{selected}");
    }

    private void OnScreenshot(ShadowPictureQuestion loaded)
    {
        Theatre.Open();
        Build(loaded);
        Theatre.Shadow.Figure.Angles = ShadowPictureQuestion.AnswerPosition;
        Theatre.Shadow.LightUp();
    }
}

using ButtonStatus = Core.ViewButtonManager.ButtonStatus;

namespace Core;

/// <summary>
/// What all heads-up views do: countdown, timer, hint, restart and skip, the marks of an answer, the pause, the banner at the end.
/// Each kind of play adds what it counts, its pause window and its result.
/// </summary>
public abstract class HudView : Component, GameView
{
    /// <summary>How long the mark of an answer stays.</summary>
    protected const float MarkSeconds = 1;

    private const float BeforeMark = 0.5f,
        BeforeResult = 1,
        BannerFade = 0.3f;

    protected string qtype = "";
    protected Stage stage;
    protected AbstractGameController game = null!;
    protected int? bestScore;
    protected int courseIndex;
    protected bool isGameDebug,
        isFreePlay;

    private bool isRestore;
    private Fill imageBackground = null!;
    private AnswerMarks marks = null!;
    private Node? banner;
    private string bgm = "";

    /// <summary>Where the game's objects stand: above the sky, below everything else.</summary>
    public Node PlaceForGame { get; private set; } = null!;

    /// <summary>Above the game. What is put in later lies on top.</summary>
    protected Node Front { get; private set; } = null!;
    protected HudBar Bar { get; private set; } = null!;
    protected CountdownLayer Countdown { get; private set; } = null!;
    protected PauseWindow Pause { get; private set; } = null!;

    /// <summary>The scene that a child who leaves the countdown comes to.</summary>
    protected abstract string Home { get; }

    /// <summary>Only the game is seen, as in a demonstration.</summary>
    public void HideFront() => Front.Group().Alpha = 0;

    /// <summary>For a game that keeps its own score and starts its own rounds.</summary>
    public void KeepOnlyPauseAndTimer() => Bar.KeepOnlyPauseAndTimer();

    public void SetContents(
        string qtype,
        Stage stage,
        AbstractGameController gameController,
        string bgm,
        int? bestScore,
        int courseIndex,
        bool isFreePlay,
        bool isGameDebug,
        bool isRestore
    )
    {
        this.qtype = qtype;
        this.stage = stage;
        this.bgm = bgm;
        this.bestScore = bestScore;
        this.courseIndex = courseIndex;
        this.isFreePlay = isFreePlay;
        this.isGameDebug = isGameDebug;
        this.isRestore = isRestore;
        game = gameController;

        Bar.Hint.OnUse(AudioName.SE_HINT, game.Hint);
        Bar.Restart.OnUse(AudioName.SE_HAJIMEKARA, game.Restart);
        Bar.Skip.OnUse(AudioName.SE_HAJIMEKARA, game.Skip);
        LetLeaveCountdown(byButton: !isRestore, byKey: true);
        Prepare(isRestore);
        Pause = CreatePauseWindow();
        Pause.isGameDebug = isGameDebug;
        ConnectPauseWindow();
    }

    public virtual void SetQtype(string qtype) { }

    public virtual async Task StartCountdown()
    {
        await Countdown.Count();
        await OnLoad();
        Pause.Started();
        AndroidEscapeKeyHandler.Instance.SetOnEscape(Pause.OnClickedPauseButton);
    }

    public void OnClickedStopCountdownBtn()
    {
        Countdown.Stop();
        if (isRestore)
            DataSerializer.GiveUp();
        PlayExit.To(Home, isGameDebug);
    }

    public void SetBackgroundColor(Colour? colour)
    {
        imageBackground.Node.SetActive(colour is not null);
        if (colour is { } given)
            imageBackground.Colour = given;
    }

    // The rules stand in the stage window and the pause window, not above the board.
    public void SetTitle(string title) { }

    public void SetSubtitle(string subtitle) { }

    public void ToggleTitleActive(bool active) { }

    public abstract Task ChangeScore(
        bool correct,
        int newscore,
        int points,
        int correctCount,
        int targetScore,
        bool isBonusQuestion
    );

    public virtual void RestoreScoreAndPlayCount(int newscore, int correctCount, int playCount, int targetScore) { }

    public void OnTimeUpdate(float playtime) => Bar.Timer.Show(playtime);

    public virtual void OnTimesUp() => End(EndBanner.TimesUp(Front));

    public virtual void OnCleared() { }

    public void OnResult(int score, IGame gameData) =>
        After(
            BeforeResult,
            () =>
            {
                // It fades while the result's own dusk falls: the board must not light up between them.
                banner?.FadeTo(0, BannerFade).OnComplete(banner.Destroy);
                try
                {
                    SetResults(score, gameData);
                }
                catch (Exception fault)
                {
                    // The server has the play; without a result there would be no way out of this scene.
                    Log.Error("The result can't be shown", fault);
                    PlayExit.To(Home, isGameDebug);
                }
            }
        );

    public void SetHintStatus(ButtonStatus status, bool force) => Bar.Hint.Set(status, force);

    public void SetRestartStatus(ButtonStatus status, bool force) => Bar.Restart.Set(status, force);

    public void SetSkipStatus(ButtonStatus status, bool force) => Bar.Skip.Set(status, force);

    public void HintProgress(float progress) => Bar.Hint.Fill = 1 - progress;

    public void SkipProgress(float progress) => Bar.Skip.Fill = 1 - progress;

    /// <summary>Fills the middle of the bar and gives the countdown its look.</summary>
    protected abstract void Prepare(bool isRestore);

    protected abstract PauseWindow CreatePauseWindow();

    protected virtual void ConnectPauseWindow() => Pause.Control(game);

    protected abstract void SetResults(int score, IGame gameData);

    protected override void OnCreated()
    {
        Make.Sky(Node);
        imageBackground = Make.Cover(Node, "background").Add<Fill>();
        imageBackground.Node.SetActive(false);
        PlaceForGame = Make.Cover(Node, "game");
        PlaceForGame.Add<Layer>();
        Front = Make.Cover(Node, "front");
        Front.Add<Layer>();
        Bar = new HudBar(Front, () => Pause.OnClickedPauseButton());
        marks = new AnswerMarks(Front, PlaceForGame);
        Countdown = new CountdownLayer(Front, OnClickedStopCountdownBtn);
    }

    /// <summary>The veil lifts, the music starts and the game begins.</summary>
    protected async Task OnLoad()
    {
        await Wait.Frame();
        SceneLoader.Instance.LoadingGradient(false, 0.3f);
        AudioManager.Instance?.PlayBGM(bgm);
        game.OnStartedGame();
    }

    protected void LetLeaveCountdown(bool byButton, bool byKey)
    {
        Countdown.ShowsBackButton = byButton;
        AndroidEscapeKeyHandler.Instance.SetOnEscape(byKey ? OnClickedStopCountdownBtn : null);
    }

    /// <summary>Shows the mark of an answer, after the game has had a moment for its own cheer.</summary>
    /// <param name="count">Starts what the answer changes in the bar; it may take as long as the mark stays.</param>
    protected async Task ShowMark(bool correct, Action count)
    {
        await Wait.Seconds(BeforeMark);
        marks.Show(correct);
        count();
        await Wait.Seconds(MarkSeconds);
        marks.Hide();
    }

    protected void End(Node endBanner)
    {
        AndroidEscapeKeyHandler.Instance.SetOnEscape(null);
        Pause.Finished();
        AudioManager.Instance?.StopBGM();
        AudioManager.Instance?.PlaySE(AudioName.SE_TIMEUP);
        marks.Hide();
        banner = endBanner;
    }

    protected static void PlayResultMusic() => AudioManager.Instance?.PlayBGM(AudioName.BGM_SCORE);
}

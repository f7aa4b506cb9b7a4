using ButtonStatus = Core.ViewButtonManager.ButtonStatus;

namespace Core;

/// <summary>The common part of the heads-up views. Each kind of play adds what happens after an answer and at the end.</summary>
public abstract class HudView : Component, GameView
{
    protected string qtype = "", bgm = "";
    protected Stage stage;
    protected AbstractGameController game = null!;
    protected int? bestScore;
    protected int courseIndex;
    protected bool isGameDebug;

    protected HudParts Parts { get; private set; } = null!;
    protected CountdownLayer Countdown { get; private set; } = null!;

    /// <summary>Where the game's objects stand.</summary>
    public Node PlaceForGame => Parts.GamePlace;

    /// <summary>Between the bar's groups on wide screens.</summary>
    protected virtual float WideSpacing => 290;

    public virtual void SetContents(string qtype, Stage stage, AbstractGameController gameController, string bgm, int? bestScore, int courseIndex, bool isFreePlay, bool isGameDebug, bool isRestore)
    {
        (this.qtype, this.stage, game, this.bgm, this.bestScore, this.courseIndex, this.isGameDebug) = (qtype, stage, gameController, bgm, bestScore, courseIndex, isGameDebug);
        Countdown.Title.Text = LocalText.Get("コンテンツ/名前/" + qtype.ToLowerInvariant());
    }

    public virtual void SetQtype(string qtype) { }

    public async Task StartCountdown()
    {
        await Countdown.Count(() => AndroidEscapeKeyHandler.Instance.SetOnEscape(null));
        await Wait.Frame();
        SceneLoader.Instance.LoadingGradient(false, 0.3f);
        AudioManager.Instance?.PlayBGM(bgm, 0, AudioManager.BGM_FADE_SPEED_RATE_HIGH);
        game.OnStartedGame();
        OnStarted();
    }

    public void SetBackgroundColor(Colour? colour)
    {
        Parts.Colour.Node.SetActive(colour is not null);
        if (colour is { } given) Parts.Colour.Colour = given;
    }

    public virtual void SetTitle(string title) { }
    public virtual void SetSubtitle(string subtitle) { }
    public abstract Task ChangeScore(bool correct, int newscore, int points, int correctCount, int targetScore, bool isBonusQuestion);
    public abstract void RestoreScoreAndPlayCount(int newscore, int correctCount, int playCount, int targetScore);

    public void OnTimeUpdate(float playtime)
    {
        var seconds = Math.Max(0, (int)playtime);
        if (seconds != shownSeconds) Parts.Timer.Text = TimeText(shownSeconds = seconds);
        if (playtime <= 10) Parts.Timer.Colour = BaseColors.DANGER_TIME;
        else if (playtime <= 30) Parts.Timer.Colour = BaseColors.WARNING_TIME;
    }

    public virtual void OnTimesUp()
    {
        AndroidEscapeKeyHandler.Instance.SetOnEscape(null);
        OnFinished();
        AudioManager.Instance?.StopBGM();
        AudioManager.Instance?.PlaySE(AudioName.SE_TIMEUP);
        Parts.Correct.SetActive(false);
        Parts.Incorrect.SetActive(false);
        Parts.TimesUp.SetActive(true);
        Parts.TimesUp.ScaleTo(1, 0.3f).From(Vector3.Zero).Ease(Ease.OutBack);
    }

    public virtual void OnCleared() { }
    public abstract void OnResult(int score, IGame gameData);
    public void SetHintStatus(ButtonStatus status, bool force) => Parts.Hint.Set(status, force);
    public void SetRestartStatus(ButtonStatus status, bool force) => Parts.Restart.Set(status, force);
    public void SetSkipStatus(ButtonStatus status, bool force) => Parts.Skip.Set(status, force);
    public void HintProgress(float progress) => Parts.Hint.Fill = 1 - progress;
    public void SkipProgress(float progress) => Parts.Skip.Fill = 1 - progress;
    public virtual void ToggleTitleActive(bool active) { }

    /// <summary>Remaining seconds as "3:00".</summary>
    public static string TimeText(int seconds) => $"{seconds / 60}:{seconds % 60:00}";

    /// <summary>The countdown is over and the clock about to start.</summary>
    protected abstract void OnStarted();

    /// <summary>The time is up.</summary>
    protected abstract void OnFinished();

    /// <summary>The child leaves before the play has begun.</summary>
    protected abstract void LeaveCountdown();

    protected override void OnCreated()
    {
        Parts = new HudParts(Node);
        Countdown = new CountdownLayer(Node, LeaveCountdown);
        Parts.Hint.Button.OnPointerClickFinished += () => Use(Parts.Hint, AudioName.SE_HINT, game.Hint);
        Parts.Restart.Button.OnPointerClickFinished += () => Use(Parts.Restart, AudioName.SE_HAJIMEKARA, game.Restart);
        Parts.Skip.Button.OnPointerClickFinished += () => Use(Parts.Skip, AudioName.SE_HAJIMEKARA, game.Skip);
        // Compared as the screen's own numbers would be: 1920 / 1080 counts as wide.
        if (World.Current.Aspect >= 1.777f) Parts.Row.Spacing = new Vector2(WideSpacing, 0);
        else Parts.Header.Scale = new Vector3(MathF.Min(1, World.Current.CanvasSize.X / 1640));
    }

    protected async Task ShowMark(Node mark, string sound)
    {
        mark.SetActive(true);
        mark.ScaleTo(1, 0.25f).From(new Vector3(0.3f)).Ease(Ease.OutBack);
        AudioManager.Instance?.PlaySE(sound);
        await Wait.Seconds(1);
        mark.SetActive(false);
    }

    private int shownSeconds = -1;

    private static void Use(HudButton button, string sound, Action act)
    {
        if (button.Status != ButtonStatus.Free) return;
        AudioManager.Instance?.PlaySE(sound);
        button.Set(ButtonStatus.Busy, false);
        act();
    }
}

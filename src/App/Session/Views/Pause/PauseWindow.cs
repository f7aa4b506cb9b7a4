namespace Core;

/// <summary>
/// What all pause windows do: stop the play and its music, hide the board, and let the child go on (as long as pauses are left) or leave.
/// They know the play through three events only.
/// </summary>
public abstract class PauseWindow : Component
{
    /// <summary>The room at the left that each window fills in its own way.</summary>
    protected static readonly Vector2 CardAt = new(-290, 70),
        CardSize = new(720, 520);

    private const float ButtonsX = 420;

    private readonly Node objectRestartButton,
        rectPauseCount;
    private readonly Label textPauseCount,
        textPausesLeft;
    private WarningPopup? warningPopup;
    private bool started,
        finished,
        isQuitting;

    protected PauseWindow(Node parent)
    {
        Make.Cover(parent, "pause window").Add(this);
        Sky = new PlaySky(Node);
        Title = PlayLook.Banner(Node, "pink", "", new Vector2(1000, 150), new Vector2(0, 440));

        var pauses = PlayLook.Pill(Node, PlayLook.Night.WithAlpha(0.6f), new Vector2(460, 96), new Vector2(ButtonsX, 265)).Node;
        textPausesLeft = Make.Text(pauses, "", 38, new Vector2(310, 70), new Vector2(-45, 2));
        rectPauseCount = Make.Ornament(pauses, "panels/round_pink", 116, new Vector2(180, -2)).Node;
        textPauseCount = Make.Text(rectPauseCount, "", 68, new Vector2(100), new Vector2(0, 8));
        objectRestartButton = AddButton("orange", "play", "プレイ/つづける", new Vector2(500, 180), 85, OnClickedRestartButton);
        AddButton("blue", "home", "プレイ/やめる", new Vector2(440, 130), -115, OnClickedQuitBtn);
        Node.SetActive(false);
    }

    public event Action? onPause;

    /// <summary>Its handler tells the pauses left.</summary>
    public event Func<int>? onResume;

    /// <summary>The window waits for its handler before it leaves the scene.</summary>
    public event Func<Task>? onQuit;

    public bool isGameDebug { get; set; }

    /// <summary>How often the child may still go on.</summary>
    public int pauseCount { get; private set; } = 3;

    protected PlaySky Sky { get; }
    protected Label Title { get; }

    /// <summary>The child may go on whatever the count says.</summary>
    protected virtual bool IsEndless => false;

    /// <summary>Leaving throws a play away that could go on, so the window asks first.</summary>
    protected virtual bool AsksBeforeQuitting => pauseCount > 0;

    protected virtual string QuitQuestionKey => Edition.IsSchool ? "PC/quit_or_continue" : "プレイ/quit_or_continue";

    /// <summary>The scene that quitting leads to.</summary>
    protected abstract string Home { get; }

    /// <summary>Pauses, resumes and stops this game, and opens when the program is put away during it.</summary>
    public void Control(AbstractGameController game)
    {
        onPause += game.Pause;
        onResume += game.Resume;
        onQuit += game.OnGameStopped;
        game.AddOnSendToBackgroundEvent(OnBackground);
        // The banner waits for a last answer; a play that is over must not be given up meanwhile.
        game.AddOnFinshedEvent(Finished);
    }

    public void SetPauseCounter(int pauseCount) => this.pauseCount = pauseCount;

    public void Started() => started = true;

    public void Finished() => finished = true;

    public virtual void OnBackground() => OnClickedPauseButton();

    /// <summary>Does nothing before the play has started, after its end, and while the window is open.</summary>
    public void OnClickedPauseButton()
    {
        if (!started || finished || Node.ActiveSelf)
            return;
        AndroidEscapeKeyHandler.Instance.SetOnEscape(pauseCount > 0 ? OnClickedRestartButton : null);
        onPause?.Invoke();
        AudioManager.Instance?.PauseBGM();
        AudioManager.Instance?.StopSE();
        AudioManager.Instance?.PlaySE(AudioName.SE_PAUSE);
        Show();
    }

    public void OnClickedRestartButton()
    {
        if (isQuitting)
            return;
        AndroidEscapeKeyHandler.Instance.SetOnEscape(OnClickedPauseButton);
        if (onResume is not null)
            pauseCount = onResume();
        Node.SetActive(false);
        GameTime.Scale = 1;
        AudioManager.Instance?.RestartBGM();
        AudioManager.Instance?.PlaySE(AudioName.SE_RESTART);
    }

    public void OnClickedQuitBtn()
    {
        AudioManager.Instance?.PlaySE(AudioName.SE_QUIT);
        if (AsksBeforeQuitting)
            Ask();
        else
            Run(Quit);
    }

    protected virtual void Show()
    {
        objectRestartButton.SetActive(IsEndless || pauseCount > 0);
        textPausesLeft.Text = LocalText.Get(
            pauseCount == 1 && !IsEndless ? "プレイ/さいごのおやすみ" : "プレイ/のこりのおやすみ"
        );
        textPauseCount.Text = IsEndless ? "∞" : $"{pauseCount}";
        Node.SetActive(true);
        rectPauseCount.PopIn(0.3f).RealTime();
        GameTime.Scale = 0;
    }

    /// <summary>What moves in the window is hidden while the question whether to quit stands over it.</summary>
    protected virtual void ShowContent(bool shown) { }

    /// <summary>What happens between the decision to quit and the veil.</summary>
    protected virtual Task StopPlay()
    {
        GameTime.Scale = 1;
        return ReportStop();
    }

    /// <summary>Tells the server that the play was given up.</summary>
    protected Task ReportStop() => onQuit is null ? Task.CompletedTask : BlackFader.During(onQuit);

    private void Ask()
    {
        var backKey = AndroidEscapeKeyHandler.Instance;
        backKey.SetOnEscape(null);
        ShowContent(false);
        warningPopup ??= WarningPopup.Create(Node);
        warningPopup.Show();
        warningPopup.SetValues(LocalText.Get(QuitQuestionKey), LocalText.Get("やめない"), LocalText.Get("やめる"), true);
        warningPopup.SetOnClickedAllowButton(() => Run(Quit));
        warningPopup.SetOnClickedDenyButton(warningPopup.Hide);
        warningPopup.SetOnPopupOpened(() => backKey.SetOnEscape(warningPopup.Hide));
        warningPopup.SetOnPopupClosed(() =>
        {
            backKey.SetOnEscape(OnClickedRestartButton);
            ShowContent(true);
        });
    }

    private async Task Quit()
    {
        if (isQuitting)
            return;
        isQuitting = true;
        AndroidEscapeKeyHandler.Instance.SetOnEscape(null);
        try
        {
            await StopPlay();
        }
        finally
        {
            // Also when the game has a fault: the child wants to leave, and this window has no other way out.
            AudioManager.Instance?.StopBGM();
            PlayExit.To(Home, isGameDebug);
        }
    }

    private Node AddButton(string colour, string sign, string key, Vector2 size, float y, Action onClick)
    {
        var button = Make.Button(Node, colour, LocalText.Get(key), size, new Vector2(ButtonsX, y), onClick, SEType.None).Node;
        var signSize = size.Y * 0.6f;
        var word = button.Child("text")!;
        word.X += signSize / 2;
        word.Size -= new Vector2(signSize * 0.6f, 0);
        Make.Ornament(button, "icons/" + sign, signSize, new Vector2((size.Y - size.X) / 2, size.Y * 0.04f));
        return button;
    }
}

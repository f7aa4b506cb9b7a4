/*
 * Covers a running play, holds game time at 0 while it is open, and ends in a resume or a change
 * of scene. Create builds it hidden; courseIndex must be set before SetValues, which picks the
 * look by it. The play is reached through events: onPause on opening, onResume for the new count
 * of pauses, onQuit awaited before leaving. pauseCount decides whether the button and the back key
 * offer to go on.
 */
namespace Core;

public delegate void OnPauseNormalView();

/// <returns>The pauses left.</returns>
public delegate int OnResumeNormalView();
/// <summary>
/// The window awaits this task before it changes the scene.
/// </summary>
public delegate Task OnQuitNormalView();

/// <summary>Stops the play, shows the rules, and lets the child go on (as long as pauses are left) or leave.</summary>
public sealed class NormalViewPauseWindow : Component
{
    private Fill imageBackground = null!;
    private Image imageAnimFrame = null!;
    private Label textGameInfo = null!, textPauseCount = null!;
    private Node rectPauseCount = null!, objectRestartButton = null!, rectPartner = null!, animParent = null!;
    private WarningPopup warningPopup = null!;
    /// <summary>
    /// Not counted down here: SetPauseCounter or the answer of onResume replaces it.
    /// </summary>
    private int pauseCount = 3;
    /// <summary>
    /// initialized lets SetValues work once, started and finished limit when OnBackground may open
    /// the window, and isQuitting keeps Quit from running twice.
    /// </summary>
    private bool initialized, started, finished, isQuitting;

    public event OnPauseNormalView? onPause;
    /// <summary>
    /// With several handlers, only the last one's return value reaches pauseCount.
    /// </summary>
    public event OnResumeNormalView? onResume;
    public event OnQuitNormalView? onQuit;

    /// <summary>Further steps when the window opens, and when the child goes on.</summary>
    public Action? onClickedPauseButton { get; set; }
    public Action? onClickedRestartButton { get; set; }
    public bool isGameDebug { get; set; }
    public bool isFreePlay { get; set; }
    public int courseIndex { get; set; }
    public int PauseCount => pauseCount;

    public static NormalViewPauseWindow Create(Node parent)
    {
        var node = Make.Cover(parent, "pause");
        var window = node.Add<NormalViewPauseWindow>();
        node.SetActive(false);
        return window;
    }

    public void SetValues(string qtype, Stage stage)
    {
        // Later calls change nothing, even with another qtype.
        if (initialized) return;
        initialized = true;
        var key = qtype.ToLowerInvariant();
        textGameInfo.Text = LocalText.Get("コンテンツ/ルール/" + key);
        // Keeps the index within the four frames: -1 gives 0, 7 gives 3. Only the look uses it;
        // Quit reads courseIndex itself.
        var course = Math.Clamp(courseIndex, 0, 3);
        imageAnimFrame.Picture = Make.Art("panels/" + ((string[])["frame_free", "frame_standard", "frame_premium", "frame_dungeon"])[course]);
        imageBackground.Colour = BaseColors.STAGESELECT_BACKGROUNDS[course];
        GamePreview.Create(animParent, key);
        Make.Picture(rectPartner, $"partners/partner_{Math.Clamp(BaseResponse.PartnerId, 1, 3)}", new Vector2(380));
        ShowCount();
    }

    public void SetPauseCounter(int pauseCount)
    {
        this.pauseCount = pauseCount;
        ShowCount();
    }

    public void Started() => started = true;

    public void Finished() => finished = true;

    public void OnBackground()
    {
        // Opens only during a play and while closed; otherwise onPause would be raised again for a
        // play already paused. OnClickedPauseButton itself doesn't test this.
        if (started && !finished && !isQuitting && !Node.ActiveSelf) OnClickedPauseButton();
    }

    public void OnClickedPauseButton()
    {
        // Without pauses left the back key gets no handler, in step with the button hidden below.
        AndroidEscapeKeyHandler.Instance.SetOnEscape(pauseCount < 1 ? null : OnClickedRestartButton);
        onPause?.Invoke();
        onClickedPauseButton?.Invoke();
        objectRestartButton.SetActive(pauseCount > 0);
        AudioManager.Instance?.PauseBGM();
        // Has to come before SE_PAUSE is played, or it would cut that sound off too.
        AudioManager.Instance?.StopSE();
        AudioManager.Instance?.PlaySE(AudioName.SE_PAUSE);
        Show();
    }

    public void OnClickedRestartButton()
    {
        AndroidEscapeKeyHandler.Instance.SetOnEscape(OnClickedPauseButton);
        // The handler's answer is the new count. If it returns 0, this resume still goes through,
        // but the next opening hides the button. Without a handler the count stays.
        if (onResume is not null) pauseCount = onResume();
        onClickedRestartButton?.Invoke();
        ShowCount();
        Hide();
        AudioManager.Instance?.RestartBGM();
        AudioManager.Instance?.PlaySE(AudioName.SE_RESTART);
    }

    public void OnClickedQuitBtn()
    {
        AudioManager.Instance?.PlaySE(AudioName.SE_QUIT);
        // No question when the play couldn't go on anyway, or in free play.
        if (pauseCount < 1 || isFreePlay)
        {
            Run(Quit);
            return;
        }
        // The preview is hidden under the question and comes back when the popup closes.
        animParent.SetActive(false);
        warningPopup.Show();
        warningPopup.SetValues(LocalText.Get("プレイ/quit_or_continue"), LocalText.Get("やめない"), LocalText.Get("やめる"), true);
        warningPopup.SetOnClickedAllowButton(() => Run(Quit));
        warningPopup.SetOnClickedDenyButton(warningPopup.Hide);
        // While the question is open, the back key means "no"; after closing it means "go on"
        // again, which is allowed because this branch needs at least one pause left.
        warningPopup.SetOnPopupOpened(() => AndroidEscapeKeyHandler.Instance.SetOnEscape(warningPopup.Hide));
        warningPopup.SetOnPopupClosed(() =>
        {
            AndroidEscapeKeyHandler.Instance.SetOnEscape(OnClickedRestartButton);
            animParent.SetActive(true);
        });
    }

    public void Show()
    {
        Node.SetActive(true);
        // Game time stops at the end of this method, so both movements must run in real time or
        // they would freeze at their start.
        rectPauseCount.ScaleTo(1, 0.3f).From(Vector3.Zero).Ease(Ease.OutBack).RealTime();
        rectPartner.Anchored = rectPartner.Anchored with { Y = -200 };
        rectPartner.AnchoredYTo(130, 0.3f).Ease(Ease.OutBack).RealTime();
        GameTime.Scale = 0;
    }

    public void Hide()
    {
        Node.SetActive(false);
        GameTime.Scale = 1;
    }

    protected override void OnCreated()
    {
        imageBackground = Make.Cover(Node, "background").Add<Fill>();
        Make.Cover(Node, "stars").Add<Image>(image => (image.Picture, image.Tiled, image.Alpha) = (Make.Art("scenery/stars_near"), true, 0.6f));
        // Positions follow the canvas width up to 1920. A canvas 1600 wide puts the preview at x =
        // -336, one 2400 wide at -403.2, the same as 1920.
        var wide = MathF.Min(World.Current.CanvasSize.X, 1920);
        var preview = new Vector2(-wide * 0.21f, 170);
        Make.Picture(Node, "panels/panel_cream", new Vector2(730, 490), preview);
        imageAnimFrame = Make.Picture(Node, "panels/frame_free", new Vector2(760, 520), preview);
        animParent = Make.Box(imageAnimFrame.Node, "preview", new Vector2(690, 440));
        var rules = Make.Picture(Node, "panels/panel_white", new Vector2(wide * 0.36f, 300), new Vector2(wide * 0.26f, 280));
        textGameInfo = Make.Text(rules.Node, "", 44, rules.Node.Size - new Vector2(90, 70), new Vector2(0, 4), Make.Ink);
        var buttons = new Vector2(wide * 0.26f, 0);
        // Both buttons are made without a sound, since their handlers play their own.
        objectRestartButton = Make.Button(Node, "orange", LocalText.Get("プレイ/つづける"), new Vector2(520, 150), buttons + new Vector2(0, -20), OnClickedRestartButton, SEType.None).Node;
        Make.Button(Node, "blue", LocalText.Get("プレイ/やめる"), new Vector2(520, 130), buttons + new Vector2(0, -200), OnClickedQuitBtn, SEType.None);
        // A child of the go-on button, so the count disappears with it when no pauses are left.
        rectPauseCount = Make.Picture(objectRestartButton, "panels/round_pink", new Vector2(104), new Vector2(252, 62)).Node;
        textPauseCount = Make.Text(rectPauseCount, "3", 60, new Vector2(80, 80), new Vector2(0, 4));
        rectPartner = new Node("partner", Node) { Anchor = new Vector2(0.5f, 0), Size = new Vector2(380), Anchored = new Vector2(-wide * 0.21f, 130) };
        // Made last, so that it lies above the rest of the window.
        warningPopup = WarningPopup.Create(Node);
    }

    private void ShowCount() => textPauseCount.Text = pauseCount.ToString();

    private async Task Quit()
    {
        // A second tap while onQuit is awaited would otherwise report the stop twice.
        if (isQuitting) return;
        isQuitting = true;
        var scenes = SceneLoader.Instance;
        AndroidEscapeKeyHandler.Instance.SetOnEscape(null);
        // The scale is shared by the whole program; left at 0, it would hold the next scene still.
        GameTime.Scale = 1;
        scenes.LoadingBlack(true, 0.1f);
        if (onQuit is not null) await onQuit();
        scenes.LoadingBlack(false, 0.1f);
        scenes.LoadingGradient(true, 0.3f, () =>
        {
            // The first match wins: a debug play of course 3 returns to SCENE_GAMEDEBUG, not to
            // the dungeon map. The expedition's launch scene is skipped while a tutorial is in
            // progress.
            var back = isGameDebug ? SceneName.SCENE_GAMEDEBUG
                : Brelvox.UI.Menu.Launch.IsExpedition && TutorialStatus.Progress == TutorialStatus.Status.None ? SceneName.SCENE_LAUNCH
                : courseIndex switch { 3 => SceneName.SCENE_DUNGEONMAP, 2 => SceneName.SCENE_PREMIUM, _ => SceneName.SCENE_ZUVARUVIDE };
            // Only the dungeon map is loaded through ReplaceAB.
            if (courseIndex == 3 && back == SceneName.SCENE_DUNGEONMAP) scenes.ReplaceAB(back, false);
            else scenes.Replace(back, false);
        });
        await Wait.Frame();
    }
}

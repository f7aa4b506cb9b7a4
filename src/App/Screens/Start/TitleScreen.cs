namespace Brelvox.UI.Start;

/// <summary>
/// What the two titles share, the one before there is an account and the one after: the picture, the question about quitting, and the way to an
/// account of another device.
/// </summary>
public abstract class TitleScreen : Component
{
    private const float VeilTime = 0.3f;

    protected WarningPopup warningPopup = null!;
    protected ReportPopup reportPopup = null!;
    protected RestoreWindow restoreWindow = null!;
    private WarningPopup? wayPopup;

    protected static string VersionLine => "Ver " + Device.Version;

    protected abstract string Music { get; }

    /// <summary>Adds the buttons to the title picture, and the screen's own windows above it.</summary>
    protected abstract void Build(Node page);

    protected override void OnCreated()
    {
        AudioManager.Instance?.PlayBGM(Music);
        BackKey.Set(null);
        Scenery.Sky(Node);
        var page = Make.Cover(Node, "title");
        TitleArt.Build(page);
        Build(page);
        restoreWindow = RestoreWindow.Create(Node);
        reportPopup = ReportPopup.Create(Node);
        warningPopup = WarningPopup.Create(Node);
    }

    protected void ShowQuitAppPopup() => warningPopup.AskToQuit();

    /// <summary>A question that has to be answered before anything else.</summary>
    /// <param name="left">The key of the left button's text, as <paramref name="right"/> is of the right one's.</param>
    protected void AskWay(string question, string left, Action onLeft, string right, Action onRight)
    {
        var popup = wayPopup ??= WarningPopup.Create(Node);
        popup.SetValues(question, LocalText.Get(left), LocalText.Get(right), true);
        popup.SetOnClickedDenyButton(() => CloseThen(onLeft));
        popup.SetOnClickedAllowButton(() => CloseThen(onRight));
        popup.Show();

        void CloseThen(Action next)
        {
            popup.SetOnPopupClosed(() => After(0, next));
            popup.Hide();
        }
    }

    /// <summary>It leaves the children and their records behind.</summary>
    protected void ConfirmNewStart(Action onBack, Action onStart) =>
        AskWay(LocalText.Get("スタート/はじめから確認"), "もどる", onBack, "スタート/はじめから", onStart);

    /// <param name="force">There is nothing to go back to, so the window can't be closed and the back key asks about quitting.</param>
    protected void OnClickedRestoreButton(bool force)
    {
        Action leave = force ? ShowQuitAppPopup : restoreWindow.Hide;
        restoreWindow.onClickedCloseButton = leave;
        restoreWindow.onWindowOpened = () => BackKey.Set(leave);
        restoreWindow.onWindowClosed = () => BackKey.Set(ShowQuitAppPopup);
        restoreWindow.SetOnRestored(ShowRestored);
        restoreWindow.Show(force);
        AnalyticsManager.Instance?.LogEvent("restore", "using", "idpass");
    }

    /// <summary>The title takes taps as soon as it begins to show.</summary>
    protected static void Uncover(Action? onUncovered)
    {
        SceneLoader.Instance.LoadingGradient(false, VeilTime, onUncovered);
        SceneLoader.Instance.LetTapsThroughGradient();
    }

    protected static void GoTo(string scene) =>
        SceneLoader.Instance.LoadingGradient(true, VeilTime, () => SceneLoader.Instance.Replace(scene, true));

    private void ShowRestored()
    {
        reportPopup.SetValues(LocalText.Get("データの引き継ぎ/引き継ぎ成功"), null, false);
        reportPopup.SetOnClickedCloseButton(() => GoTo(SceneName.SCENE_START));
        reportPopup.Show();
    }
}

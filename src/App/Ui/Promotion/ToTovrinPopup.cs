namespace Brelvox.Common;

/// <summary>Invites a Japanese family once, after the tutorial, to look at the makers' learning kit.</summary>
public sealed class ToTovrinPopup : Component
{
    private const int Armed = 1,
        Shown = 2;

    public ReportPopup _reportPopup { get; set; } = null!;
    public ParentalGatePopup _parentalGatePopup { get; set; } = null!;
    public IFanpageWindow? _fanpageWindow { get; set; }

    public static bool IsJapanese => LocalText.Language == "Japanese";

    private static int Trigger
    {
        get => Preferences.Int(PlayerPrefsKey.TRIGGER_TOTVB_TUTORIAL_PROGRESS);
        set => Preferences.Set(PlayerPrefsKey.TRIGGER_TOTVB_TUTORIAL_PROGRESS, value);
    }

    public static void SetTriggerTutorialProgress()
    {
        if (IsJapanese && Trigger != Shown)
            Trigger = Armed;
    }

    public void ShowParentalGateAndFanPage(string callFrom)
    {
        // The invitation gives the back key back now, so that the gate finds the screen's own.
        _reportPopup.onPopupClosed?.Invoke();
        _reportPopup.SetOnPopupClosed(null);
        _reportPopup.Hide();
        _parentalGatePopup.Guard(() => ShowFanPage(callFrom));
    }

    public void ShowFanPage(string callFrom)
    {
        if (_fanpageWindow is not { } window)
            return;
        var before = AndroidEscapeKeyHandler.Instance.GetOnEscape();
        window.onClickedBackButton = window.Hide;
        window.onWindowOpened = _ => AndroidEscapeKeyHandler.Instance.SetOnEscape(window.Hide);
        window.onWindowClosed = () => AndroidEscapeKeyHandler.Instance.SetOnEscape(before);
        window.Show(callFrom);
    }

    /// <summary>A screen without a fan page keeps the invitation for one that has it.</summary>
    protected override void OnStart()
    {
        if (!IsJapanese || Trigger != Armed || _fanpageWindow is null)
            return;
        _reportPopup.SetValues("つくる・しらべる・えがく\nおうちでもっと楽しんでみませんか？", "もっと見る", wide: false);
        _reportPopup.SetOnClickedCloseButton(() => ShowParentalGateAndFanPage(AnalyticsActions.SHOW_TVB_POPUP_AFTER_TUTORIAL));
        _reportPopup.ShowWithBackKey();
        AnalyticsManager.Instance?.LogEvent(AnalyticsActions.SHOW_TVB_POPUP_AFTER_TUTORIAL);
        Trigger = Shown;
    }
}

namespace Brelvox.UI.Start;

// This computer's account can't be opened, neither now nor at the next start: its credentials are gone, or the server does not know it.
public sealed partial class StartMenu
{
    private void OfferWayOut() =>
        AskWay(
            LocalText.Get("スタート/アカウントがない"),
            "スタート/はじめから",
            () => ConfirmNewStart(OfferWayOut, StartAnew),
            "スタート/ひきつぎ",
            OpenTransfer
        );

    /// <summary>The window for a transfer is open below.</summary>
    private void ShowNoTokenError() =>
        AskWay(
            LocalText.Get("データの引き継ぎ/3002エラー"),
            "スタート/はじめから",
            () => ConfirmNewStart(ShowNoTokenError, StartAnew),
            "OK",
            () => { }
        );

    private void OpenTransfer()
    {
        OnClickedRestoreButton(force: false);
        restoreWindow.onWindowClosed = () =>
        {
            BackKey.Set(null);
            OfferWayOut();
        };
    }

    private static void StartAnew()
    {
        PlayerPrefsKey.DeletePlayerPrefsOnRestore();
        Preferences.Save();
        GoTo(SceneName.SCENE_STARTPRE);
    }
}

namespace Brelvox.UI.Start;

// The server does not know this computer's account, and would refuse it at every start.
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

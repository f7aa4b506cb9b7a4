namespace Brelvox.UI.Start;

// The server does not know this computer's account, and would refuse it at every start.
public sealed partial class StartMenu
{
    private WarningPopup? wayOutPopup;

    private void OfferWayOut() =>
        AskWayOut("スタート/アカウントがない", "スタート/はじめから", ConfirmNewStart, "スタート/ひきつぎ", OpenTransfer);

    private void ConfirmNewStart() =>
        AskWayOut("スタート/はじめから確認", "もどる", OfferWayOut, "スタート/はじめから", StartAnew);

    private void AskWayOut(string question, string left, Action onLeft, string right, Action onRight)
    {
        var popup = wayOutPopup ??= WarningPopup.Create(Node);
        popup.SetValues(LocalText.Get(question), LocalText.Get(left), LocalText.Get(right), true);
        popup.SetOnClickedDenyButton(() => CloseThen(onLeft));
        popup.SetOnClickedAllowButton(() => CloseThen(onRight));
        popup.Show();

        void CloseThen(Action next)
        {
            popup.SetOnPopupClosed(() => After(0, next));
            popup.Hide();
        }
    }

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

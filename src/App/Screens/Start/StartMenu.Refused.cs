namespace Brelvox.UI.Start;

// This computer's account can't be opened, neither now nor at the next start: its credentials are gone, or the server does not know it.
public sealed partial class StartMenu
{
    private WarningPopup? wayOutPopup;

    private void OfferWayOut() =>
        AskWayOut(
            "スタート/アカウントがない",
            "スタート/はじめから",
            () => ConfirmNewStart(OfferWayOut),
            "スタート/ひきつぎ",
            OpenTransfer
        );

    /// <summary>The window for a transfer is open below.</summary>
    private void ShowNoTokenError() =>
        AskWayOut("データの引き継ぎ/3002エラー", "スタート/はじめから", () => ConfirmNewStart(ShowNoTokenError), "OK", () => { });

    private void ConfirmNewStart(Action onBack) =>
        AskWayOut("スタート/はじめから確認", "もどる", onBack, "スタート/はじめから", StartAnew);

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

namespace Brelvox.UI;

public static class BackKey
{
    public static void Set(Action? action) => AndroidEscapeKeyHandler.Instance.SetOnEscape(action);

    /// <summary>Opens a popup which the back key closes. Afterwards the key does again what it does now.</summary>
    public static void ShowWithBackKey(this Popup popup, Action? onClosed = null)
    {
        popup.EndMotion();
        popup.LendBackKey(AndroidEscapeKeyHandler.Instance.GetOnEscape());
        popup.onPopupClosed += onClosed;
        popup.Show();
    }

    /// <summary>Asks whether to end the program, and ends it on a yes.</summary>
    public static void AskToQuit(
        this WarningPopup popup,
        string bodyKey = "ゲーム終了メッセージ",
        string stayKey = "やめない",
        string quitKey = "やめる"
    )
    {
        popup.SetValues(LocalText.Get(bodyKey), LocalText.Get(stayKey), LocalText.Get(quitKey), true);
        popup.SetOnClickedDenyButton(popup.Hide);
        popup.SetOnClickedAllowButton(World.Current.Quit);
        popup.ShowWithBackKey();
    }

    /// <summary>Says what is wrong with a form, until its button or the back key is pressed.</summary>
    public static void ShowFormError(this WarningPopup popup, string message)
    {
        popup.SetValues(message, null, LocalText.Get("とじる"), true);
        popup.SetOnClickedAllowButton(popup.Hide);
        popup.ShowWithBackKey();
    }
}

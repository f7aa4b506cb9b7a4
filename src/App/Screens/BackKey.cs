namespace Brelvox.UI;

public static class BackKey
{
    public static void Set(Action? action) => AndroidEscapeKeyHandler.Instance.SetOnEscape(action);

    /// <summary>Opens a popup which the back key closes. Afterwards the key does again what it does now.</summary>
    public static void ShowWithBackKey(this Popup popup, Action? onClosed = null)
    {
        popup.LendBackKey(AndroidEscapeKeyHandler.Instance.GetOnEscape());
        popup.onPopupClosed += onClosed;
        popup.Show();
    }

    /// <summary>Says what is wrong with a form, until its button or the back key is pressed.</summary>
    public static void ShowFormError(this WarningPopup popup, string message)
    {
        popup.SetValues(message, null, LocalText.Get("とじる"), true);
        popup.SetOnClickedAllowButton(popup.Hide);
        popup.ShowWithBackKey();
    }
}

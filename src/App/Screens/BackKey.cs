namespace Brelvox.UI;

public static class BackKey
{
    /// <summary>Opens a popup which the back key closes. Afterwards the key does again what it does now.</summary>
    public static void ShowWithBackKey(this Popup popup, Action? onClosed = null)
    {
        popup.LendBackKey(AndroidEscapeKeyHandler.Instance.GetOnEscape());
        popup.onPopupClosed += onClosed;
        popup.Show();
    }
}

namespace Brelvox.UI.Menu;

internal static class PopupOpening
{
    /// <summary>Opens a popup which the back key closes. Afterwards the key does again what it does now.</summary>
    public static void Present(this Popup popup, Action? onClosed = null)
    {
        popup.LendBackKey(AndroidEscapeKeyHandler.Instance.GetOnEscape());
        popup.onPopupClosed += onClosed;
        popup.Show();
    }
}

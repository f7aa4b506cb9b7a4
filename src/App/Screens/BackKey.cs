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

    /// <summary>The back key closes the window while it is open, and afterwards does what <paramref name="backKeyAfter"/> says.</summary>
    public static void LendBackKey(this FadeWindow window, Action close, Action? backKeyAfter)
    {
        window.SetOnWindowOpened(() => AndroidEscapeKeyHandler.Instance.SetOnEscape(close));
        window.SetOnWindowClosed(() => AndroidEscapeKeyHandler.Instance.SetOnEscape(backKeyAfter));
    }
}

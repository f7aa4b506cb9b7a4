namespace Brelvox.UI;

public static class BackKey
{
    /// <summary>Gives the back key to a window.</summary>
    /// <returns>Gives it back to whoever had it.</returns>
    public static Action Lend(Action? close)
    {
        var handler = AndroidEscapeKeyHandler.Instance;
        var before = handler.GetOnEscape();
        handler.SetOnEscape(close);
        return () => handler.SetOnEscape(before);
    }

    /// <summary>Opens a popup which the back key closes.</summary>
    public static void ShowWithBackKey(this Popup popup, Action? onClosed = null)
    {
        var giveBack = Lend(null);
        popup.SetOnPopupOpened(() => AndroidEscapeKeyHandler.Instance.SetOnEscape(popup.Hide));
        popup.SetOnPopupClosed(giveBack + onClosed);
        popup.Show();
    }
}

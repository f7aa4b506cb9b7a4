namespace Brelvox.UI.Start;

/// <summary>Short forms for screens that hand the back key from window to window.</summary>
internal static class BackKey
{
    public static void Set(Action? action) => AndroidEscapeKeyHandler.Instance.SetOnEscape(action);

    /// <summary>Opens a window that the back key closes.</summary>
    /// <param name="afterwards">What the back key does once it has closed.</param>
    public static void ShowWithBackKey(this Popup popup, Action? afterwards)
    {
        popup.LendBackKey(afterwards);
        popup.Show();
    }

    /// <summary>Says what is wrong with a form.</summary>
    public static void ShowFormError(this WarningPopup popup, string message, Action? afterwards)
    {
        popup.SetValues(message, null, LocalText.Get("とじる"), true);
        popup.SetOnClickedAllowButton(popup.Hide);
        popup.ShowWithBackKey(afterwards);
    }
}

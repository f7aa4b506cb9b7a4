namespace Brelvox.UI;

/// <summary>With a warning sign, and in the registry of its scene.</summary>
public sealed class WarningPopup : QuestionPopup
{
    private Node warningImage = null!;

    public static WarningPopup Create(Node parent)
    {
        var popup = Create<WarningPopup>(parent, withIcon: true);
        popup.warningImage = Make.Picture(popup.rectPopupPanel, "icons/warning", new Vector2(120), new Vector2(0, 205)).Node;
        return popup;
    }

    public void SetValues(string body, string? denyButtonText, string? allowButtonText, bool showWarningIcon)
    {
        Set(body, denyButtonText, allowButtonText);
        if (!showWarningIcon)
            warningImage.SetActive(false);
    }

    /// <summary>Opens with one button that only closes it, as the back key does.</summary>
    public void ShowNotice(string body, string closeText, Action? backKeyAfter)
    {
        Show();
        SetValues(body, null, closeText, showWarningIcon: true);
        onClickedAllowButton = Hide;
        LendBackKey(backKeyAfter);
    }

    protected override void OnCreated() => PopupLocator.Add(this);
}

/*
 * Shows a message above a single button, in a narrow or a wide panel. SetValues fills it for
 * openers that arrange callbacks and back key themselves, while ShowNotice does the whole job in
 * one call. The button runs onClickedCloseButton and closes nothing by itself.
 */
namespace Brelvox.UI;

/// <summary>A message with one button.</summary>
public sealed class ReportPopup : Popup
{
    private Label textBody = null!,
        texCloseButton = null!;

    public Action? onClickedCloseButton { get; set; }

    public static ReportPopup Create(Node parent) =>
        Create<ReportPopup>(
            parent,
            new Vector2(960, 620),
            (popup, panel) =>
            {
                // The anchors set below span the panel's width, so -160 is a margin: 800 for the
                // text in a panel of 960, 1040 in one of 1200.
                popup.textBody = Make.Text(panel, "", 44, new Vector2(-160, 330), new Vector2(0, 60), Make.Ink);
                popup.textBody.Node.AnchorMin = new Vector2(0, 0.5f);
                popup.textBody.Node.AnchorMax = new Vector2(1, 0.5f);
                var close = Make.Button(
                    panel,
                    "orange",
                    "",
                    new Vector2(420, 120),
                    new Vector2(0, -190),
                    popup.OnClickedCloseButton,
                    SEType.Cancel
                );
                popup.texCloseButton = close.Node.GetBelow<Label>(alsoInactive: true)!;
            }
        );

    public void SetValues(string body, string? closeText, bool wide)
    {
        textBody.Text = body;
        rectPopupPanel.Size = rectPopupPanel.Size with { X = wide ? 1200 : 960 };
        texCloseButton.Text = string.IsNullOrEmpty(closeText) ? LocalText.Get("閉じる") : closeText;
    }

    /// <summary>Opens narrow, with the usual word on its button. The back key does what the button does.</summary>
    /// <param name="onClose">Without it the window closes, and the back key is as it was.</param>
    public void ShowNotice(string body, Action? onClose = null)
    {
        // Has to come before the back key is read. A closing under way gives the key back in its
        // callback; read earlier, the key would still hold this window's own action, and that
        // would be restored at the end.
        EndMotion();
        var keys = AndroidEscapeKeyHandler.Instance;
        var before = keys.GetOnEscape();
        Show();
        SetValues(body, null, wide: false);
        // A given onClose replaces Hide, so it must hide the window itself.
        onClickedCloseButton = onClose ?? Hide;
        // Set after Show, yet in time: the slot is read when the growing is complete.
        onPopupOpened = () => keys.SetOnEscape(OnClickedCloseButton);
        onPopupClosed = () => keys.SetOnEscape(before);
    }

    public void SetOnClickedCloseButton(Action? action) => onClickedCloseButton = action;

    public void OnClickedCloseButton() => onClickedCloseButton?.Invoke();

    /// <summary>
    /// Lets PopupLocator.Get find this window; one created later takes its place there.
    /// </summary>
    protected override void OnCreated() => PopupLocator.Add(this);
}

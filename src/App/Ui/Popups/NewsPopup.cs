/*
 * Shows a headline and one message in a scrolling window. Unlike windows that only report the tap,
 * it closes itself: the button calls Hide, and the opener need not fill a callback.
 */
namespace Brelvox.UI;

/// <summary>One piece of news. Its button closes it.</summary>
public sealed class NewsPopup : Popup
{
    private Label textTitle = null!;
    private ScrollingText textMessage = null!;

    /// <summary>
    /// A tap in the 0.2 s of growing or shrinking does nothing, the close button included.
    /// </summary>
    protected override bool WaitsUntilOpen => true;

    public static NewsPopup Create(Node parent) =>
        Create<NewsPopup>(
            parent,
            new Vector2(1200, 860),
            (popup, panel) =>
            {
                Make.Ornament(panel, "icons/news", 120, new Vector2(-460, 310));
                // 890 wide around x 70, it starts at -375, just right of the bell-sized icon,
                // which ends at -400.
                popup.textTitle = Make.Text(panel, "", 52, new Vector2(890, 120), new Vector2(70, 310), Make.Ink).AlignLeft();
                popup.textMessage = ScrollingText.Create(panel, new Vector2(1040, 460), new Vector2(0, 0), 38);
                Make.Button(
                    panel,
                    "orange",
                    LocalText.Get("閉じる"),
                    new Vector2(420, 110),
                    new Vector2(0, -315),
                    popup.OnClickedCloseButton,
                    SEType.Cancel
                );
            }
        );

    public void Show(string title, string message)
    {
        Show();
        textTitle.Text = title;
        textMessage.Set([message]);
    }

    public void OnClickedCloseButton() => Hide();
}

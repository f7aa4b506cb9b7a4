/*
 * Fills a tall window with a title and scrolling text. The button only reports to
 * onClickedCloseButton, so the opener has to put a call that hides the window there; with the slot
 * empty, a tap makes the sound and the window stays.
 */
namespace Brelvox.UI;

/// <summary>A long legal text to scroll through.</summary>
public sealed class ContractPopup : Popup
{
    private Label textTitle = null!;
    private ScrollingText textContent = null!;

    public Action? onClickedCloseButton { get; set; }

    /// <summary>
    /// OnClickedCloseBtn plays the sound itself, and the button has SEType.None, so a tap is heard
    /// once. Hiding from code is silent.
    /// </summary>
    protected override string? CloseSound => null;

    public static ContractPopup Create(Node parent) =>
        Create<ContractPopup>(
            parent,
            new Vector2(1300, 980),
            (popup, panel) =>
            {
                popup.textTitle = Make.Text(panel, "", 52, new Vector2(1100, 90), new Vector2(0, 390), Make.Ink);
                popup.textContent = ScrollingText.Create(panel, new Vector2(1140, 630), new Vector2(0, 15), 32);
                Make.Button(
                    panel,
                    "orange",
                    LocalText.Get("閉じる"),
                    new Vector2(420, 110),
                    new Vector2(0, -378),
                    popup.OnClickedCloseBtn,
                    SEType.None
                );
            }
        );

    /// <param name="body">Any number of chunks.</param>
    public void Show(string title, IEnumerable<string> body)
    {
        // Show first ends a closing still under way, so its callbacks run before the new text goes
        // in.
        Show();
        textTitle.Text = title;
        textContent.Set(body);
    }

    public void SetOnClickedCloseBtn(Action? action) => onClickedCloseButton = action;

    public void OnClickedCloseBtn()
    {
        onClickedCloseButton?.Invoke();
        AudioManager.Instance?.PlaySE(AudioName.SE_POPUP_CLOSE);
    }
}

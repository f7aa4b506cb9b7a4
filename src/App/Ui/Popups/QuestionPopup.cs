/*
 * Supplies the text, the two buttons and their callback slots for windows that ask something. A
 * derived class builds itself through Create, then hands its texts to Set, which decides which
 * buttons appear and where. A tap only runs the slot for that button, so a slot must call Hide if
 * the answer is to close the window.
 */
namespace Brelvox.UI;

/// <summary>A question with up to two answers. The answers' callbacks close the window when they want to.</summary>
public abstract class QuestionPopup : Popup
{
    protected Label textBody = null!,
        textAllowButton = null!,
        textDenyButton = null!;
    protected ButtonEventListener allowButton = null!,
        denyButton = null!;

    public Action? onClickedAllowButton { get; set; }
    public Action? onClickedDenyButton { get; set; }

    protected override bool RunsOnRealTime => true;

    public void SetOnClickedAllowButton(Action? action) => onClickedAllowButton = action;

    public void SetOnClickedDenyButton(Action? action) => onClickedDenyButton = action;

    public void OnClickedAllowButton() => onClickedAllowButton?.Invoke();

    public void OnClickedDenyButton() => onClickedDenyButton?.Invoke();

    /// <summary>A label that is missing or empty takes its button away.</summary>
    protected void Set(string body, string? denyButtonText, string? allowButtonText)
    {
        textBody.Text = body;
        Label(allowButton, textAllowButton, allowButtonText);
        Label(denyButton, textDenyButton, denyButtonText);
        // Uses the same test as Label, so the positions agree with the buttons that are switched
        // on.
        var both = !string.IsNullOrEmpty(allowButtonText) && !string.IsNullOrEmpty(denyButtonText);
        // Two buttons 400 wide at 220 and -220 leave a gap of 40 between them; a single one goes
        // to the middle. With both labels empty no button remains, and code or the back key has to
        // close the window.
        allowButton.Node.X = both ? 220 : 0;
        denyButton.Node.X = both ? -220 : 0;
    }

    protected static T Create<T>(Node parent, bool withIcon)
        where T : QuestionPopup, new() =>
        Popup.Create<T>(
            parent,
            new Vector2(1060, 620),
            (popup, panel) =>
            {
                // With an icon the 250 high text reaches up to 140, and a 120 high icon centred at
                // 205 begins at 145. Without one the text moves up into that room.
                popup.textBody = Make.Text(panel, "", 46, new Vector2(900, 250), new Vector2(0, withIcon ? 15 : 70), Make.Ink);
                popup.denyButton = Make.Button(
                    panel,
                    "blue",
                    "",
                    new Vector2(400, 120),
                    new Vector2(-220, -190),
                    popup.OnClickedDenyButton,
                    SEType.Cancel
                );
                popup.allowButton = Make.Button(
                    panel,
                    "orange",
                    "",
                    new Vector2(400, 120),
                    new Vector2(220, -190),
                    popup.OnClickedAllowButton
                );
                // The buttons are made with an empty text, so their labels are looked up here for
                // Set to fill later.
                popup.textDenyButton = popup.denyButton.Node.GetBelow<Label>(alsoInactive: true)!;
                popup.textAllowButton = popup.allowButton.Node.GetBelow<Label>(alsoInactive: true)!;
            }
        );

    private static void Label(ButtonEventListener button, Label label, string? text)
    {
        // Switches the button both ways, because the same window may have hidden it for an earlier
        // question.
        button.Node.SetActive(!string.IsNullOrEmpty(text));
        label.Text = text ?? "";
    }
}

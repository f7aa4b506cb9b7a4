/*
 * Gives the transfer forms their common look and their way of reporting faulty entries. A derived
 * form calls Page in OnCreated to get the panel with explanation and button, then puts its fields
 * on that panel with Field. The popups are handed in from outside and may be shared by several
 * forms.
 */
namespace Brelvox.UI;

/// <summary>A page of the account transfer: an explanation, fields, and a button that sends them.</summary>
public abstract class TransferForm : Component
{
    protected WarningPopup warningPopup = null!;
    protected ReportPopup reportPopup = null!;

    /// <summary>Runs when the message about a missing or wrong entry has closed.</summary>
    public Action? onErrorPopupClosed { get; set; }

    public void SetOnErrorPopupClosed(Action? action) => onErrorPopupClosed = action;

    /// <summary>
    /// The popups are set before Add attaches the form, since an OnCreated may already need them:
    /// RestoreWithEMailAddress passes them on to its second form there.
    /// </summary>
    protected static T Create<T>(Node parent, WarningPopup warningPopup, ReportPopup reportPopup)
        where T : TransferForm, new() =>
        Make.Cover(parent, typeof(T).Name).Add(new T { warningPopup = warningPopup, reportPopup = reportPopup });

    protected static Node Page(Node parent, string explanationKey, string buttonKey, Action onSubmit)
    {
        var panel = Make.Picture(parent, "panels/panel_popup", new Vector2(1200, 800), new Vector2(0, -50)).Node;
        // Explanation and button go through MailTexts, so they change their wording when letters
        // land in a folder. The explanation at 255 and the button at -265 leave the middle of the
        // panel to the fields.
        Make.Text(panel, MailTexts.Get(explanationKey), 42, new Vector2(1060, 170), new Vector2(0, 255), Make.Ink);
        Make.Button(panel, "orange", MailTexts.Get(buttonKey), new Vector2(520, 125), new Vector2(0, -265), onSubmit);
        return panel;
    }

    protected static TextField Field(Node page, string name, string placeholderKey, float y, TextKind kind = TextKind.Text)
    {
        var field = Make.Field(page, LocalText.Get(placeholderKey), new Vector2(900, 110), new Vector2(0, y), kind);
        field.Node.Name = name;
        return field;
    }

    /// <summary>
    /// Puts each message on its own line, and hands the popup the escape action that is in force at
    /// this moment.
    /// </summary>
    protected void ShowErrors(IEnumerable<string> messages)
    {
        warningPopup.ShowNotice(
            string.Join('\n', messages),
            LocalText.Get("閉じる"),
            AndroidEscapeKeyHandler.Instance.GetOnEscape()
        );
        warningPopup.onPopupClosed += () => onErrorPopupClosed?.Invoke();
    }
}

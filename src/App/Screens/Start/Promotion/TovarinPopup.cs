/*
 * Offers a discount code and buttons to web pages. Create hands over the gate and the report
 * window, then Build lays out the panel, with BuildOffer, SettingsName and NotePage as the places
 * where a subclass differs. CodeRow shows a code and lets it be copied; PageButton opens an
 * address after the gate. The two meet in copiedPRCode: a copied code travels with the pages that
 * ask for it until the window is shown again.
 */
namespace Brelvox.UI.Start;

/// <summary>
/// Tells the grown-ups of the makers' learning kit, with a discount code to copy. Its pages lie behind the parental gate;
/// their addresses are settings, and a page without one has no button.
/// </summary>
public class TovarinPopup : Popup
{
    /// <summary>
    /// Part of each code: another value would change the code of every account.
    /// </summary>
    private const uint Salt = 0x5EED17;

    private static readonly Vector2 PageButtonSize = new(500, 110);

    private ParentalGatePopup parentalGatePopup = null!;
    private ReportPopup reportPopup = null!;
    /// <summary>
    /// Empty means that nothing was copied since the window was last shown, and addresses then go
    /// out without a code.
    /// </summary>
    private string copiedPRCode = "";

    protected override bool WaitsUntilOpen => true;

    /// <summary>What the names of its settings begin with.</summary>
    protected virtual string SettingsName => "kit";

    /// <summary>The gate and the message must lie above it.</summary>
    public static T Create<T>(Node parent, ParentalGatePopup gate, ReportPopup report)
        where T : TovarinPopup, new() =>
        Create<T>(
            parent,
            new Vector2(1240, 940),
            (popup, panel) =>
            {
                popup.parentalGatePopup = gate;
                popup.reportPopup = report;
                popup.Build(panel);
            }
        );

    /// <summary>Two numbers made from the account's id, then the plan. Empty without an account.</summary>
    public static string EncryptedPRCode(bool isLumpSumPayment)
    {
        // An id that is missing, negative or not a number gives no code.
        if (!ulong.TryParse(Preferences.Text(PlayerPrefsKey.ACCOUNT_ID), out var account))
            return "";
        var scrambled = account ^ Salt;
        // The remainder, 0 to 96, is written without a leading zero. A scrambled number of 1000
        // leaves 30, so the code is 1000-30-3 for the single payment and 1000-30-1 otherwise.
        var checkDigits = scrambled % 97;
        return $"{scrambled}-{checkDigits}-{(isLumpSumPayment ? 3 : 1)}";
    }

    public override void Show()
    {
        AnalyticsManager.Instance?.LogEvent("show_box_campaign_popup");
        // Cleared before the window opens, so that a code copied last time does not join an
        // address now.
        copiedPRCode = "";
        base.Show();
    }

    protected virtual void BuildOffer(Node panel)
    {
        Make.Text(panel, LocalText.Get("トバリン/コードのせつめい"), 36, new Vector2(1040, 70), new Vector2(0, -50), Make.Ink);
        CodeRow(panel, "トバリン/いっかつ", isLumpSumPayment: true, y: -160);
    }

    /// <summary>A page is about to be opened.</summary>
    protected virtual void NotePage(string identifier) { }

    protected void CodeRow(Node panel, string key, bool isLumpSumPayment, float y)
    {
        // Worked out once, when the panel is built, so the field and the copy button hold the same
        // text. The account's id must be stored by then.
        var code = EncryptedPRCode(isLumpSumPayment);
        Make.Text(panel, LocalText.Get(key), 34, new Vector2(240, 80), new Vector2(-410, y), Make.Ink);
        Make.Text(
            Make.Picture(panel, "panels/field", new Vector2(540, 92), new Vector2(0, y)).Node,
            code,
            46,
            new Vector2(490, 70),
            colour: Make.Ink
        );
        Make.Button(
            panel,
            "blue",
            LocalText.Get("トバリン/コピー"),
            new Vector2(240, 92),
            new Vector2(410, y),
            () => Copy(code)
        ).Node.Name = key;
    }

    /// <param name="withCode">The address ends in a query; the code that was copied since the window opened joins it.</param>
    protected void PageButton(
        Node panel,
        string colour,
        string key,
        Vector2 size,
        Vector2 at,
        string address,
        bool withCode,
        Action note
    )
    {
        if (address == "")
            return;
        Make.Button(
            panel,
            colour,
            LocalText.Get(key),
            size,
            at,
            () =>
                parentalGatePopup.Guard(() =>
                {
                    // Inside the guard, so a visit is noted only when the gate lets the grown-up
                    // through. The copied code is also read here, and so may have been copied long
                    // after the button was made.
                    note();
                    OutsideLink.Open(withCode && copiedPRCode != "" ? $"{address}&code={copiedPRCode}" : address);
                })
        );
    }

    private void Build(Node panel)
    {
        Scenery.Prop(panel, Scenery.Art("kit"), 460, new Vector2(-310, 220));
        Make.Text(panel, LocalText.Get("トバリン/タイトル"), 58, new Vector2(580, 90), new Vector2(240, 320), Make.Brown)
            .AlignLeft();
        Make.Text(
                panel,
                LocalText.Get("トバリン/せつめい"),
                36,
                new Vector2(580, 200),
                new Vector2(240, 160),
                Make.Ink,
                bold: false
            )
            .AlignLeft();
        // Called while the panel is being built, so an override must not count on anything that
        // Show sets.
        BuildOffer(panel);
        PageButton(
            panel,
            "white",
            "トバリン/くわしく",
            PageButtonSize,
            new Vector2(-275, -340),
            Settings.Text(SettingsName + "_explain_url"),
            withCode: false,
            () => Note("explain_tovarin", "on_clicked_box_campaign_explain")
        );
        PageButton(
            panel,
            "orange",
            "トバリン/ホームページ",
            PageButtonSize,
            new Vector2(275, -340),
            Settings.Text(SettingsName + "_home_url"),
            withCode: true,
            () => Note("tovarin_entry", "on_clicked_box_campaign_positive")
        );
        Make.CloseButton(panel, Hide, SEType.None);
    }

    private void Note(string identifier, string eventName)
    {
        // Does nothing in this class; a subclass can add an event of its own to the one logged
        // below.
        NotePage(identifier);
        AnalyticsManager.Instance?.LogEvent(eventName);
    }

    private void Copy(string code)
    {
        // Remembered as well as put on the clipboard, because PageButton reads this field and not
        // the clipboard.
        copiedPRCode = code;
        Clipboard.Text = code;
        reportPopup.SetValues("コピーしました。", null, false);
        reportPopup.SetOnClickedCloseButton(reportPopup.Hide);
        reportPopup.ShowWithBackKey();
    }
}

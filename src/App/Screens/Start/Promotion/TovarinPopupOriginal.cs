/*
 * Replaces the offer of the base window with two codes and two entry buttons, and reads its page
 * addresses from settings of its own. The gate, the copying and the page buttons are inherited.
 */
namespace Brelvox.UI.Start;

/// <summary>The fuller form of the promotion: a code for each way of paying, and a button straight to each plan's entry.</summary>
public sealed class TovarinPopupOriginal : TovarinPopup
{
    protected override string SettingsName => "kit_full";

    public override void Show()
    {
        AnalyticsManager.Instance?.LogEvent("show_view", "view_name", "tovarin_pr");
        // The base logs its own event too, so one opening counts under both names.
        base.Show();
    }

    protected override void BuildOffer(Node panel)
    {
        CodeRow(panel, "トバリン/いっかつ", isLumpSumPayment: true, y: -10);
        CodeRow(panel, "トバリン/まいつき", isLumpSumPayment: false, y: -112);
        TovarinEntryButton(panel, "トバリン/いっかつでもうしこむ", "lump_sum", -275);
        TovarinEntryButton(panel, "トバリン/まいつきでもうしこむ", "monthly", 275);
    }

    protected override void NotePage(string identifier) =>
        AnalyticsManager.Instance?.LogEvent("open_url", "identifier", identifier);

    private void TovarinEntryButton(Node panel, string key, string plan, float x)
    {
        var site = Settings.Text("kit_site_url");
        // The empty text must stay empty: with the path added, PageButton would no longer see that
        // the address is missing and would make a button that leads nowhere.
        var address = site == "" ? "" : $"{site}/entry?plan={plan}";
        PageButton(
            panel,
            "green",
            key,
            new Vector2(500, 92),
            new Vector2(x, -222),
            address,
            withCode: true,
            () => NotePage("tovarin_entry_" + plan)
        );
    }
}

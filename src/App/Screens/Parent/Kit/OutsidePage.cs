namespace Brelvox.UI;

/// <summary>A page of the web whose address is a setting. Without the setting nothing offers it.</summary>
public readonly record struct OutsidePage(string Setting)
{
    public static readonly OutsidePage Kit = new("kit_site_url"),
        GoodsShop = new("goods_shop_url");

    public bool IsSet => Settings.Text(Setting) != "";

    public void Open() => OutsideLink.Open(Settings.Text(Setting));

    /// <param name="identifier">What the visit is counted as.</param>
    public void Open(string identifier)
    {
        Open();
        AnalyticsManager.Instance?.LogEvent("open_url", "identifier", identifier);
    }
}

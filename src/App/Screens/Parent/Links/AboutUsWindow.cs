/*
 * Lays out a dark field with logo, text and a link button, and below it two groups of three lines
 * with icons. Create runs Build once through the base class, and Show only adds a log event to
 * what the base does. The link button depends on a setting that is read while building.
 */
using Brelvox.UI.Start;

namespace Brelvox.UI;

/// <summary>What the game is, what it promises, and what a child can win in it.</summary>
public sealed class AboutUsWindow : ParentWindow
{
    private const string Texts = "保護者モード/About/";

    private static readonly OutsidePage Site = new("about_url");

    public static AboutUsWindow Create(Node parent) => Create(parent, "保護者モード/トップ/About", new AboutUsWindow());

    public override void Show()
    {
        base.Show();
        AnalyticsManager.Instance?.LogEvent("show_view", "view_name", "about_us_window");
    }

    protected override void Build(Node page)
    {
        var top = ParentParts.Well(page, new Vector2(Inside.X, 320), new Vector2(0, 230), "#2f2f7a");
        // The logo moves up by 50 to make room for the link button at -100; without an address the
        // button is inactive and the logo stays centred.
        Scenery.Prop(top, Scenery.Art("logo_en"), 500, new Vector2(-350, Site.IsSet ? 50 : 0));
        Make.Text(top, "", 34, new Vector2(660, 280), new Vector2(270, 0), bold: false).Says(Texts + "本文").AlignLeft();
        ParentParts
            .Button(
                top,
                "orange",
                Texts + "サイト",
                new Vector2(400, 84),
                new Vector2(-350, -100),
                () => Site.Open("lumbrix_from_aboutuspage")
            )
            .Node.SetActive(Site.IsSet);
        Group(page, "proof", -320, ["hourglass", "lock", "hint"]);
        Group(page, "awards", 320, ["star_happy", "medal_gold", "trophy"]);
    }

    private static void Group(Node page, string name, float x, string[] icons)
    {
        var well = ParentParts.Well(page, new Vector2(620, 440), new Vector2(x, -170));
        ParentParts.Text(well, Texts + name, 38, new Vector2(560, 60), new Vector2(0, 170));
        foreach (var (row, icon) in icons.Index())
        {
            // Rows stand at 76, -36 and -148. The last icon ends at -194, just inside the field's
            // lower edge at -220, so a fourth row would need a taller field or smaller steps.
            var y = 76 - row * 112;
            Make.Ornament(well, "icons/" + icon, 92, new Vector2(-236, y));
            // The icon's name is also the end of the text's key, so exchanging an icon needs a
            // text under the new name.
            ParentParts
                .Text(well, $"{Texts}{name}/{icon}", 30, new Vector2(460, 100), new Vector2(60, y), bold: false)
                .AlignLeft();
        }
    }
}

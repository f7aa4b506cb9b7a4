/*
 * Shows three partner cards on a stage above a grid of link buttons, with the stage shrinking as
 * the grid gains rows. Which links appear is decided once, in Build, by whether their settings
 * have a value. Show(callFrom) remembers the caller, and a later tap uses it to choose the event
 * that is logged. The first entry of Links has a part of its own: it decides HasKitPage, gets the
 * orange button and can have a caller's own click event, so changing the order of Links changes
 * more than the layout.
 */
using Brelvox.Common;
using Brelvox.UI.Start;

namespace Brelvox.UI;

/// <summary>The three partners, and those of the makers' pages whose addresses are set.</summary>
public sealed class FanpageWindow : ParentWindow, IFanpageWindow
{
    private const string Texts = "保護者モード/ファンページ/";
    private const int Columns = 4;
    private const float Gap = 12;

    private static readonly Vector2 LinkSize = new(306, 84);

    /// <summary>The address of each is the setting "fanpage_NAME_url".</summary>
    private static readonly string[] Links =
    [
        "tovarin",
        "oskel",
        "dornival",
        "sumtrail",
        "lineaddfriend",
        "twitter",
        "instagram",
        "facebook",
        "lumbrix",
        "linestampstore",
    ];

    /// <summary>The callers that have events of their own: for the opening, and for the kit's button.</summary>
    private static readonly Dictionary<string, (string Shown, string KitClicked)> Callers = new()
    {
        [AnalyticsActions.SHOW_TVB_POPUP_AFTER_TUTORIAL] = (
            AnalyticsActions.SHOW_FANPAGE_AFTER_TUTORIAL,
            AnalyticsActions.ON_CLICKED_TVBLP_AFTER_TUTORIAL
        ),
        [Parent.Parent.FanpageBannerCallID] = (
            AnalyticsActions.SHOW_FANPAGE_PARENTS_MENU_BIG_BANNER,
            AnalyticsActions.ON_CLICKED_TVBLP_PARENTS_MENU_BIG_BANNER
        ),
    };

    /// <summary>
    /// Kept from the last Show(callFrom) until a link is tapped, because Open needs the caller to
    /// pick its event.
    /// </summary>
    private string from = "";

    /// <summary>There is a learning kit to lead a family to.</summary>
    public static bool HasKitPage => PageOf(Links[0]).IsSet;

    public static FanpageWindow Create(Node parent) => Create(parent, "保護者モード/トップ/ファンページ", new FanpageWindow());

    public void Show(string callFrom)
    {
        from = callFrom;
        Show();
        if (Callers.TryGetValue(from, out var events))
            AnalyticsManager.Instance?.LogEvent(events.Shown);
        else
            AnalyticsManager.Instance?.LogEvent("show_view", "view_name", "fan_page_window");
    }

    protected override void Build(Node page)
    {
        var links = Links.Where(name => PageOf(name).IsSet).ToList();
        // Adding Columns - 1 before the whole-number division rounds the rows up: 10 links give 13
        // / 4 = 3 rows and a height of 3 * 96 = 288, 4 links give one row, and no links give 0,
        // which leaves the whole page to the stage.
        var linksHeight = (links.Count + Columns - 1) / Columns * (LinkSize.Y + Gap);
        // The stage takes the rest of the height and moves up by half of what it lost. With 288
        // for the links it is 492 high around 144, so it reaches from -102 to the page's top at
        // 390.
        var stage = ParentParts.Well(page, Inside - new Vector2(0, linksHeight), new Vector2(0, linksHeight / 2), "#2f2f7a");
        BuildPartners(stage);

        // The counterpart of the stage: with 288 its centre is at -246, and it fills the page from
        // -390 up to the stage's lower edge at -102.
        var grid = Make.Box(page, "links", new Vector2(Inside.X, linksHeight), new Vector2(0, (linksHeight - Inside.Y) / 2));
        grid.Add(
            new GridLayout
            {
                Columns = Columns,
                Cell = LinkSize,
                Spacing = new Vector2(Gap),
                Align = new Vector2(0.5f, 0),
            }
        );
        foreach (var name in links)
            ParentParts.Button(grid, name == Links[0] ? "orange" : "blue", Texts + name, LinkSize, default, () => Open(name));
    }

    private static OutsidePage PageOf(string name) => new($"fanpage_{name}_url");

    private static void BuildPartners(Node stage)
    {
        Make.Stars(stage, near: true).Node.SizeDelta = new Vector2(-30);
        var cast = Make.Box(stage, "partners", Inside);
        // The cast is laid out for a full page, 780 high, and scaled as a whole to the stage; a
        // stage of 492 gives about 0.63. Positions below are therefore in the page's measure, not
        // the stage's.
        cast.Zoom = stage.Size.Y / Inside.Y;
        Make.Text(cast, "", 46, new Vector2(1160, 140), new Vector2(0, 290)).Says(Texts + "あいさつ");
        for (var id = 1; id <= 3; id++)
        {
            var x = (id - 2) * 400;
            Make.Ornament(cast, "effects/glow", 420, new Vector2(x, 40)).Alpha = 0.5f;
            Scenery.Partner(cast, id, 300, new Vector2(x, 40)).Node.Hover(12, 1.2f + id * 0.2f);
            var card = Make.Picture(cast, "panels/panel_cream", new Vector2(380, 220), new Vector2(x, -245)).Node;
            Make.Text(card, "", 42, new Vector2(330, 56), new Vector2(0, 62), Make.Brown).Says($"partner/name/p{id}");
            ParentParts
                .Text(
                    card,
                    $"オンボーディング/partnerselection/p{id}",
                    28,
                    new Vector2(344, 110),
                    new Vector2(0, -22),
                    bold: false
                )
                .OneLine();
        }
    }

    private void Open(string name)
    {
        // A kit visit from a listed caller is logged with that caller's event alone. Other visits
        // go through the overload that logs "open_url", with an identifier such as
        // "twitter_from_fanpage".
        if (name == Links[0] && Callers.TryGetValue(from, out var events))
        {
            PageOf(name).Open();
            AnalyticsManager.Instance?.LogEvent(events.KitClicked);
        }
        else
            PageOf(name).Open(name + "_from_fanpage");
    }
}

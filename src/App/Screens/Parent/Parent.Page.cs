/*
 * Builds the hub's page and fits it to the news and the language. Build runs from OnCreated and
 * makes the nodes, then the windows that need some of them. SetOneNews and ShowEntriesOfLanguage
 * come later, once Init has the server's answers, and again after a change of language; they only
 * fill, show or hide what Build has made. FillRoomWithBanners then fits the grid and the plate to
 * the banners that are left.
 */
using Brelvox.UI.Start;

namespace Brelvox.UI.Parent;

// The hub's page: the news line, four large cards, banners, and the small print.
public sealed partial class Parent
{
    private const int LongestNewsLine = 68,
        BannersInRow = 3;
    /// <summary>
    /// Four cards of 325 or three banners of 440 fill the width exactly: 4 * 325 + 3 * 20 and 3 *
    /// 440 + 2 * 20 are both 1360.
    /// </summary>
    private const float Width = 1360,
        Gap = 20;

    private static readonly Vector2 PlateSize = new(Width + 56, 870),
        CardSize = new(325, 320),
        BannerSize = new(440, 154);

    /// <summary>
    /// The buttons are made in this order, and ShowEntriesOfLanguage pairs them with these entries
    /// by position. An identifier ends the button's text key and is also passed to Open.
    /// </summary>
    private static readonly (string Identifier, OutsidePage Page, bool IsJapaneseOnly)[] LegalPages =
    [
        ("license", new("license_url"), false),
        ("law", new("law_url"), true),
        ("cookiepolicy", new("cookie_policy_url"), true),
    ];

    private Node page = null!,
        body = null!,
        plate = null!,
        newsLine = null!,
        legalButtons = null!,
        surveyWindowPrent = null!,
        objectOneNewsBadge = null!,
        objectPlayCountBadge = null!,
        eventNewsBadge = null!,
        objectFanpageBanner = null!,
        objectAboutUsBanner = null!,
        tovarinBanner = null!,
        goodsBanner = null!,
        tovarinBannerOneTimeBadge = null!,
        goodsBannerOneTimeBadge = null!;
    private Label textOneNewsTitle = null!,
        textOneNewsBody = null!;
    private NewsWindow newsWindow = null!;
    private EventNewsWindow eventNewsWindow = null!;
    private SettingWindow settingWindow = null!;
    private AccountWindow accountWindow = null!;
    private QAWindow qaWindow = null!;
    private InquiryWindow inquiryWindow = null!;
    private PlayCountWindow playCountWindow = null!;
    private FanpageWindow fanpageWindow = null!;
    private AboutUsWindow aboutUsWindow = null!;
    private GoodsPopup goodsPopup = null!;
    private ParentPopups popups = null!;

    /// <summary>
    /// Marks and line breaks turn into spaces before the measuring, so "a$$$b" counts as "a b". The
    /// limit is compared with GetByteCount, not with the number of characters, and the dots are
    /// added after the cut.
    /// </summary>
    private static string OneLine(string text)
    {
        var line = text.Replace("\n", " ").Replace(NewsWindow.ParagraphMark, " ").Replace(NewsWindow.NameMark, " ");
        return line.GetByteCount() > LongestNewsLine ? line.Left(LongestNewsLine) + "..." : line;
    }

    /// <summary>
    /// Wraps a handler so that a tap is logged before anything opens. The tap is therefore counted
    /// even when the opening fails later.
    /// </summary>
    private static Action Counted(string content, Action open) =>
        () =>
        {
            AnalyticsManager.Instance?.LogEvent(AnalyticsActions.ON_CLICKED_PARENTS_MENU, "content", content);
            open();
        };

    private static void Card(Node row, string name, Picture icon, string tint, Action onClick)
    {
        var key = "保護者モード/トップ/" + name;
        var card = Make.Picture(row, Make.Art("panels/panel_white"), key, CardSize).Node;
        var disc = ParentParts.Well(card, new Vector2(CardSize.X - 44, 168), new Vector2(0, 56), tint);
        Make.Picture(disc, icon, "icon", new Vector2(146)).KeepsAspect = true;
        ParentParts.Text(card, key, 38, new Vector2(CardSize.X - 40, 54), new Vector2(0, -60)).OneLine();
        ParentParts.Text(card, key + "/説明", 24, new Vector2(CardSize.X - 40, 36), new Vector2(0, -104), bold: false).OneLine();
        card.Press(onClick).AnimatedScale = 1.05f;
    }

    /// <summary>
    /// The order matters: the two news windows are given badges that BuildNewsLine and BuildBanners
    /// make, and several windows are given the popups, so these have to exist first.
    /// </summary>
    private void Build()
    {
        page = Make.Cover(Node, "hub");
        ParentParts.Backdrop(page);
        ParentParts.Heading(page, "保護者モード/トップ/タイトル");
        body = Make.Cover(page, "body");
        plate = Make.Picture(body, "panels/panel_night", PlateSize, new Vector2(0, -32)).Node;
        // With the pivot on the top edge, a smaller Size in FillRoomWithBanners takes away from
        // the bottom, and the top keeps its distance to the news line.
        plate.MovePivot(new Vector2(0.5f, 1));
        BuildNewsLine();
        BuildCards();
        BuildBanners();
        BuildLegalButtons();
        surveyWindowPrent = Make.Cover(page, "survey");
        // Above the survey, which has no way out of its own.
        Make.BackButton(page, OnClickedTopBackButton);

        var windows = Make.Cover(Node, "windows");
        popups = new ParentPopups(Make.Cover(Node, "popups"));
        newsWindow = NewsWindow.Create(windows, objectOneNewsBadge);
        eventNewsWindow = EventNewsWindow.Create(windows, eventNewsBadge);
        settingWindow = SettingWindow.Create(windows, popups);
        accountWindow = AccountWindow.Create(windows, popups);
        qaWindow = QAWindow.Create(windows);
        inquiryWindow = InquiryWindow.Create(windows, popups);
        playCountWindow = PlayCountWindow.Create(windows);
        fanpageWindow = FanpageWindow.Create(windows);
        aboutUsWindow = AboutUsWindow.Create(windows);
        goodsPopup = GoodsPopup.Create(windows);
    }

    private void BuildNewsLine()
    {
        newsLine = Make.Picture(
            body,
            Make.Art("panels/panel_cream"),
            "news line",
            new Vector2(Width, 136),
            new Vector2(0, 308)
        ).Node;
        Make.Ornament(newsLine, "icons/news", 92, new Vector2(-600, 6));
        var line = new Vector2(1120, 46);
        textOneNewsTitle = Make.Text(newsLine, "", 34, line, new Vector2(30, 28), Make.Brown).AlignLeft().OneLine().Plain();
        textOneNewsBody = Make.Text(newsLine, "", 28, line, new Vector2(30, -16), Make.Ink, bold: false)
            .AlignLeft()
            .OneLine()
            .Plain();
        Make.Ornament(newsLine, "icons/talk_next", 56, new Vector2(625, 6)).Node.Angle = 90;
        objectOneNewsBadge = ParentParts.Badge(newsLine);
        newsLine.Press(Counted("account_news", () => Run(OpenNews))).AnimatedScale = 1.02f;
    }

    private void BuildCards()
    {
        var row = Make.Box(body, "cards", CardSize with { X = Width }, new Vector2(0, 66));
        row.Add(new RowLayout { Spacing = new Vector2(Gap) });
        Card(row, "設定", Make.Art("icons/gear"), "#bfe6ff", Counted("settings", OpenSettings));
        Card(row, "アカウント", Scenery.Art("transfer"), "#c9f2cf", Counted("data_transfer", OpenAccount));
        Card(row, "Q&A", Make.Art("icons/question"), "#ffe9a8", Counted("qa", OpenQuestions));
        Card(row, "お問い合わせ", Make.Art("icons/letter"), "#ffd3e0", Counted("contact", OpenContact));
    }

    private void BuildBanners()
    {
        // The box has the height of two rows even when the banners fill only one;
        // FillRoomWithBanners makes up for the empty one.
        var grid = Make.Box(body, "banners", new Vector2(Width, 2 * BannerSize.Y + Gap), new Vector2(0, -272));
        grid.Add(
            new GridLayout
            {
                Columns = BannersInRow,
                Cell = BannerSize,
                Spacing = new Vector2(Gap),
            }
        );
        var playCount = Banner(
            "プレイ回数",
            Make.Art("icons/life"),
            "#ffd3e0",
            Counted("play_count_limit", () => Run(OpenPlayCount))
        );
        objectPlayCountBadge = ParentParts.Badge(playCount);
        Banner("パスコード", Make.Art("icons/lock"), "#bfe6ff", OpenPasscodeSetting);
        eventNewsBadge = ParentParts.Badge(Banner("イベント", ParentParts.Art("calendar"), "#c9f2cf", () => Run(OpenEventNews)));
        objectFanpageBanner = Banner(
            "ファンページ",
            Make.Art("icons/star_happy"),
            "#e3d3ff",
            Counted("fanpage", () => Prepared(fanpageWindow).Show(""))
        );
        objectAboutUsBanner = Banner(
            "About",
            Make.Art("icons/star_happy"),
            "#e3d3ff",
            Counted("AboutUs", () => Prepared(aboutUsWindow).Show())
        );
        // The handlers of the kit and the goods log their own events, so they aren't wrapped in
        // Counted.
        tovarinBanner = Banner("トバリン", Scenery.Art("kit"), "#ffe9a8", OpenKitPage);
        tovarinBannerOneTimeBadge = ParentParts.Badge(tovarinBanner);
        goodsBanner = Banner("グッズ", ParentParts.Art("goods"), "#ffdcb8", OpenGoods);
        goodsBannerOneTimeBadge = ParentParts.Badge(goodsBanner);

        Node Banner(string name, Picture icon, string tint, Action onClick) =>
            ParentParts.Banner(grid, "保護者モード/トップ/" + name, icon, tint, BannerSize, onClick);
    }

    private void BuildLegalButtons()
    {
        legalButtons = Make.Box(page, "legal", new Vector2(Width, 64), new Vector2(0, -502));
        legalButtons.Add(new RowLayout { Spacing = new Vector2(Gap), Align = new Vector2(0.5f) });
        foreach (var (identifier, legal, _) in LegalPages)
            ParentParts.Button(
                legalButtons,
                "white",
                "保護者モード/トップ/" + identifier,
                new Vector2(400, 64),
                default,
                () => legal.Open(identifier)
            );
    }

    /// <summary>
    /// The first entry is taken as the newest. Without news the line is hidden, and its texts and
    /// badge are left as they were.
    /// </summary>
    private void SetOneNews()
    {
        newsLine.SetActive(newsResponse.news.Length > 0);
        if (newsResponse.news is not [var newest, ..])
            return;
        objectOneNewsBadge.SetActive(newsBadgeResponse.news_flg);
        textOneNewsTitle.Text = OneLine(newest.title);
        textOneNewsBody.Text = OneLine(newest.body);
    }

    /// <summary>
    /// The play count, passcode and event banners are not touched here, so three remain in a
    /// language other than Japanese and English. English has four, and Japanese four to six,
    /// depending on whether the kit and the shop are set.
    /// </summary>
    private void ShowEntriesOfLanguage()
    {
        objectFanpageBanner.SetActive(IsJapanese);
        objectAboutUsBanner.SetActive(IsEnglish);
        tovarinBanner.SetActive(IsJapanese && OutsidePage.Kit.IsSet);
        goodsBanner.SetActive(IsJapanese && OutsidePage.GoodsShop.IsSet);
        // Retire stores 1 under this key when the banner is tapped, which keeps the badge hidden
        // from then on.
        tovarinBannerOneTimeBadge.SetActive(Preferences.Int(PlayerPrefsKey.ENABLE_TOVARIN_BANNER_ONETIME_BADGE) == 0);
        goodsBannerOneTimeBadge.SetActive(Preferences.Int(PlayerPrefsKey.ENABLE_GOODS_BANNER_ONETIME_BADGE) == 0);
        foreach (var (button, legal) in legalButtons.Children.Zip(LegalPages))
            button.SetActive(legal.Page.IsSet && (IsJapanese || !legal.IsJapaneseOnly));
        // Comes last, since it counts the banners that the lines above have switched on.
        FillRoomWithBanners(objectFanpageBanner.Parent!);
    }

    /// <summary>Four stand two by two. With a single row the plate is lower, and hangs in the middle of the room.</summary>
    private void FillRoomWithBanners(Node grid)
    {
        var count = grid.Children.Count(banner => banner.ActiveSelf);
        var layout = grid.Get<GridLayout>()!;
        // With three columns a cell is (1360 + 20) / 3 - 20 = 440 wide, with two it is 1380 / 2 -
        // 20 = 670.
        layout.Columns = count == 4 ? 2 : BannersInRow;
        layout.Cell = BannerSize with { X = (Width + Gap) / layout.Columns - Gap };
        // Three banners leave out a row of 154 + 20 = 174: the plate shrinks from 870 to 696, and
        // the body moves down by 87, half of the row, to centre what is left.
        var missingRow = count > BannersInRow ? 0 : BannerSize.Y + Gap;
        plate.Size = PlateSize - new Vector2(0, missingRow);
        body.Y = -missingRow / 2;
    }
}

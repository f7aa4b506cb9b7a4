/*
 * Explains the limits on plays in a popup with two pages. Build makes everything once: the pages
 * lie side by side in one wide content node, and a SnapScrollRect moves between them. It reports
 * the page to OnChangedPage, which puts that page's title in the header. Show sets the zoom and
 * goes back to the first page at each opening.
 */
namespace Brelvox.UI;

/// <summary>Two pages that tell why plays are limited, and how the two modes differ.</summary>
public sealed class PopupPlayCountIntroduction : Popup
{
    private const float NarrowScale = 0.85f;

    /// <summary>16:10, as exactly as a window's pixels allow.</summary>
    private const float WidestNarrowScreen = 1.605f;
    private const int Days = 7;

    private static readonly Vector2 PageSize = new(1160, 640);
    /// <summary>
    /// The page number from the scroll indexes this array, so its order has to match the order of
    /// the pages in Build.
    /// </summary>
    private static readonly string[] Pages =
    [
        PlayCountWindow.Texts + "プレイ回数制限とは/",
        PlayCountWindow.Texts + "プレイスタイル/",
    ];

    /// <summary>Plays on each day of a week, as an example of each mode.</summary>
    private static readonly int[] EvenWeek = [3, 3, 3, 3, 3, 3, 3],
        FreeWeek = [2, 0, 3, 0, 4, 6, 6];

    private SnapScrollRect snapScroll = null!;
    private Label headerText = null!;

    /// <summary>
    /// OnClickClosed plays the sound itself, so neither this nor the close button brings one.
    /// </summary>
    protected override string? CloseSound => null;

    public static PopupPlayCountIntroduction Create(Node parent) =>
        Create<PopupPlayCountIntroduction>(parent, new Vector2(1420, 940), (popup, panel) => popup.Build(panel));

    public override void Show()
    {
        // A 16:10 screen has 1.6, which is below 1.605, and gets 0.85; 16:9, at about 1.78, keeps
        // the full size.
        Node.Zoom = World.Current.Aspect < WidestNarrowScreen ? NarrowScale : 1;
        base.Show();
        snapScroll.SetUp(Pages.Length);
        snapScroll.Init();
        snapScroll.Offset = Vector2.Zero;
    }

    private static void BuildReason(Node page)
    {
        var scene = ParentParts.Well(page, new Vector2(1100, 330), new Vector2(0, 145), "#ffe9f0");
        Make.Ornament(scene, "partners/partner_1_proud", 270, new Vector2(-360, 0));
        for (var heart = 0; heart < 3; heart++)
            Make.Ornament(scene, "icons/life", 140, new Vector2(-90 + heart * 150, 0)).Node.Pulse(1.08f, 0.7f + heart * 0.1f);
        Make.Ornament(scene, "icons/hourglass", 170, new Vector2(410, 0));
        ParentParts.Text(page, Pages[0] + "本文", 36, new Vector2(1080, 270), new Vector2(0, -175), bold: false);
    }

    /// <summary>
    /// Needs an entry in plays for each of the seven days. Both examples add up to 21 plays, 7 * 3
    /// and 2 + 0 + 3 + 0 + 4 + 6 + 6, so they differ only in how the plays are spread.
    /// </summary>
    private static void BuildMode(Node page, string name, float x, int[] plays)
    {
        var card = ParentParts.Well(page, new Vector2(550, 620), new Vector2(x, 0));
        ParentParts.Text(card, PlayCountWindow.Texts + name, 44, new Vector2(500, 64), new Vector2(0, 260));
        for (var day = 0; day < Days; day++)
        {
            // The fourth day stands in the middle, and the columns run from -216 to 216.
            var column = (day - 3) * 72;
            // Six hearts reach up to -40 + 5 * 46 + 27 = 217, just under the title's box, which
            // begins at 228. A seventh would run into it.
            for (var play = 0; play < plays[day]; play++)
                Make.Ornament(card, "icons/life", 54, new Vector2(column, -40 + play * 46));
            ParentParts.Text(card, AlertSchedule.DayKey(day + 1), 22, new Vector2(68, 40), new Vector2(column, -92)).OneLine();
        }
        ParentParts.Text(card, Pages[1] + name, 30, new Vector2(500, 170), new Vector2(0, -210), bold: false);
    }

    private void Build(Node panel)
    {
        headerText = Make.Text(panel, "", 52, new Vector2(1100, 84), new Vector2(0, 375), Make.Ink);
        var view = Make.Box(panel, "pages", PageSize);
        var content = Make.Box(view, "content", PageSize with { X = Pages.Length * PageSize.X });
        // Held by its upper left corner, the content shows its first page at offset zero, which
        // Show relies on.
        content.Anchor = content.Pivot = new Vector2(0, 1);
        // The content is 2 * 1160 = 2320 wide, so the centres of its halves lie at -580 and 580. A
        // third page would need other offsets for all of them.
        BuildReason(Make.Box(content, "reason", PageSize, new Vector2(-PageSize.X / 2, 0)));
        var modes = Make.Box(content, "modes", PageSize, new Vector2(PageSize.X / 2, 0));
        BuildMode(modes, "日ごと", -285, EvenWeek);
        BuildMode(modes, "週ごと", 285, FreeWeek);

        var dots = Make.Box(panel, "dots", new Vector2(200, 40), new Vector2(0, -375));
        dots.Add(new RowLayout { Spacing = new Vector2(24), Align = new Vector2(0.5f) });
        snapScroll = view.Add(
            new SnapScrollRect
            {
                Content = content,
                Horizontal = true,
                isValuable = true,
                playSlideSE = true,
                prevBtn = Make.RoundButton(panel, "blue", "arrow_left", 100, new Vector2(-170, -375), null, SEType.None),
                nextBtn = Make.RoundButton(panel, "blue", "arrow_right", 100, new Vector2(170, -375), null, SEType.None),
                circleParent = dots,
                circleBtn = parent => Make.Box(parent, "dot", new Vector2(32)).Add<RoundBox>(),
                circleBackColor = Make.Ink.WithAlpha(0.25f),
                circleHoverColor = Make.Ink,
            }
        );
        snapScroll.AddListener(OnChangedPage);
        Make.CloseButton(panel, OnClickClosed, SEType.None);
    }

    private void OnChangedPage(int page) => headerText.Text = LocalText.Get(Pages[page] + "タイトル");

    private void OnClickClosed()
    {
        Hide();
        AudioManager.Instance?.PlaySE(AudioName.SE_POPUP_CLOSE);
    }
}

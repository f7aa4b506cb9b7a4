/*
 * Lists events as cards in a scrolling column, under a scene and above a row of school links.
 * SetValues must come before Show, which reads the response and creates the first cards; ShowMore
 * appends the others and Hide removes them all. A tapped card calls back into ReadRequest, which
 * reports the reading, updates the shared response and then the hub's badge.
 */
namespace Brelvox.UI;

/// <summary>Events with their dates: the first three, and the others on request.</summary>
/// <param name="bannersBadge">The hub's mark of unread events.</param>
public sealed class EventNewsWindow(Node bannersBadge) : ParentWindow
{
    private const string Texts = "保護者モード/イベント/";
    private const int ShownAtFirst = 3;

    private static readonly float Width = Inside.X - ParentParts.BarRoom;

    private EventNewsResponse eventResponse = new();
    private ScrollView list = null!;
    private Node ListParent = null!,
        noNewsText = null!,
        moreButton = null!;

    public static EventNewsWindow Create(Node parent, Node bannersBadge) =>
        Create(parent, "保護者モード/トップ/イベント", new EventNewsWindow(bannersBadge));

    /// <summary>
    /// Only stores the response; cards on screen stay as they are until the next Show.
    /// </summary>
    public void SetValues(EventNewsResponse eventResponse) => this.eventResponse = eventResponse;

    /// <summary>Without events it opens, but doesn't report that.</summary>
    public override void Show()
    {
        AnalyticsManager.Instance?.LogEvent("show_view", "view_name", "event_news_window");
        // Activated here because the case without events returns before base.Show, which would
        // otherwise do it.
        Node.SetActive(true);
        list.VerticalPosition = 1;
        noNewsText.SetActive(!eventResponse.ExistsNews());
        moreButton.SetActive(eventResponse.ExistsThreeNewsGt());
        if (!eventResponse.ExistsNews())
            return;
        // The smaller number keeps the range inside the array: 2 events give 0..2, while 5 give
        // 0..3 and leave 3..5 to ShowMore.
        CreateList(0, Math.Min(eventResponse.event_news.Length, ShownAtFirst));
        base.Show();
    }

    public override void Hide()
    {
        // Show creates cards without clearing the column, so cards left here would appear twice at
        // the next opening.
        ListParent.DestroyChildren();
        base.Hide();
    }

    protected override void Build(Node page)
    {
        list = ParentParts.List(page, Inside);
        var content = list.Content;
        var scene = ParentParts.Well(content, new Vector2(Width, 190), tint: "#2f2f7a");
        Make.Ornament(scene, "planets/planet_contest", 170, new Vector2(-510, 0)).Node.Rock(5, 2);
        Make.Ornament(scene, "planets/planet_challenge", 170, new Vector2(510, 0)).Node.Rock(5, 2.6f);
        Make.Text(scene, "", 36, new Vector2(820, 150)).Says(Texts + "説明");
        noNewsText = ParentParts.Text(content, Texts + "なし", 40, new Vector2(Width, 240)).Node;
        ListParent = ParentParts.Column(content, "events", Width);
        moreButton = Make.Box(content, "more", new Vector2(Width, 96));
        ParentParts.Button(moreButton, "blue", Texts + "もっと見る", new Vector2(420, 88), default, ShowMore);

        var schools = Make.Box(content, "schools", new Vector2(Width, 96));
        schools.Add(new RowLayout { Spacing = new Vector2(24), Align = new Vector2(0.5f) });
        SchoolButton(schools, "zindo");
        SchoolButton(schools, "orvessa");
        // Hides the row when neither school has an address, so that the column doesn't keep an
        // empty strip. It must follow both SchoolButton calls, which set the states it looks at.
        schools.SetActive(schools.Children.Any(button => button.ActiveSelf));
    }

    private static void SchoolButton(Node row, string which)
    {
        var school = new OutsidePage(which + "_school_url");
        ParentParts.Button(row, "green", Texts + which, new Vector2(520, 88), default, Open).Node.SetActive(school.IsSet);

        void Open()
        {
            AnalyticsManager.Instance?.LogEvent("on_clicked_school_open_url", "which", which);
            school.Open();
        }
    }

    private void ShowMore()
    {
        // Appends below the cards already there. The button goes away afterwards, as another press
        // would add the same events again.
        CreateList(ShownAtFirst, eventResponse.event_news.Length);
        moreButton.SetActive(false);
    }

    private void CreateList(int from, int to)
    {
        // item.is_new is read when the card is tapped, not when it is made, so it reflects a
        // reading that was recorded meanwhile.
        foreach (var item in eventResponse.event_news[from..to])
            EventNewsElement.Create(ListParent, item, () => ReadRequest(item.id, item.is_new));
    }

    private async Task ReadRequest(int eventNewsId, bool isNew)
    {
        // An event already read sends no request. If During gives false, the event stays new and
        // the hub's badge unchanged; in both cases the card still goes on to open its page.
        if (!isNew || !await BlackFader.During(() => new EventNewsResponse().Read(eventNewsId)))
            return;
        eventResponse.event_news.Last(item => item.id == eventNewsId).is_new = false;
        // The hub's badge stays as long as another event is unread.
        bannersBadge.SetActive(eventResponse.ExistsNewNews());
    }
}

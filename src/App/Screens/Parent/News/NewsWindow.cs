/*
 * Fills the parents' window of news. Create makes the window and Build its scrolling list, which
 * has to exist before SetValues is called. Each SetValues replaces the whole list, splits the
 * bodies by their marks into paragraphs and rows of names, and clears the signs of unread news.
 */
namespace Brelvox.UI;

/// <summary>The news for the parents, one below the other.</summary>
/// <param name="newsBadge">The hub's mark of unread news.</param>
public sealed class NewsWindow(Node newsBadge) : ParentWindow
{
    /// <summary>In a body: between paragraphs, and between the names of a row of names.</summary>
    public const string ParagraphMark = "$$$",
        NameMark = "¥¥¥";

    private const int LongestName = 7;

    private ScrollView list = null!;

    public static NewsWindow Create(Node parent, Node newsBadge) =>
        Create(parent, "保護者モード/お知らせ/タイトル", new NewsWindow(newsBadge));

    public void SetValues(IEnumerable<NewsResponse.News> newses)
    {
        // The old entries go first, or a second opening would list the news twice.
        list.Content.DestroyChildren();
        foreach (var news in newses)
            Fill(NewsNode.Create(list.Content, Inside.X - ParentParts.BarRoom), news);
        list.VerticalPosition = 1;
        newsBadge.SetActive(false);
        NotificationManager.Instance?.SetBadgeCount(0);
    }

    protected override void Build(Node page) => list = ParentParts.List(page, Inside);

    private static void Fill(NewsNode node, NewsResponse.News news)
    {
        node.title.Text = news.title;
        node.newBadge.SetActive(news.is_new);
        node.date.Text = Converter.ShowDate(news.display_date, isChild: false, isShort: false);
        // Splitting an empty string gives one empty piece, which would add an empty paragraph, so
        // an empty body is skipped.
        foreach (var piece in news.body == "" ? [] : news.body.Split(ParagraphMark))
            AddPiece(node, piece);
        node.url.Text = news.url;
        node.url.Node.SetActive(news.url != "");
        node.urlBtn.AnimatedScale = 1;
        node.urlBtn.OnPointerClickFinished += () => OutsideLink.Open(news.url);
    }

    private static void AddPiece(NewsNode node, string piece)
    {
        if (!piece.Contains(NameMark, StringComparison.Ordinal))
        {
            node.bodyObj(piece);
            return;
        }
        var row = node.nameBoxObj();
        // A name of up to seven characters stays whole; one of eight keeps its first seven and
        // gets three dots.
        foreach (var name in piece.Split(NameMark))
            NewsNode.nameObj(row, name.Length > LongestName ? name[..LongestName] + "..." : name);
    }
}

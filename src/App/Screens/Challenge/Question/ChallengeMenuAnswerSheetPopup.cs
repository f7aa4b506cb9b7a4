/*
 * Shows the pictures of a solution side by side in a pager that snaps to whole pages. Setup must
 * come before Show, since it fills the pager and fixes the page count and the close callback that
 * Show reads. One page gets a plain close button, several get a footer with arrows, a page number
 * and a close button of its own. Both close buttons go through Hide, which runs the callbacks
 * around the closing.
 */
namespace Brelvox.UI.Challenge;

/// <summary>The worked solution, page by page.</summary>
public sealed class ChallengeMenuAnswerSheetPopup : Popup
{
    private static readonly Vector2 PageSize = new(1224, 792);

    private SnapScrollRect scrollAnswerSheet = null!;
    private Label textPageIndicator = null!;
    private Node leftScrollButton = null!,
        rightScrollButton = null!,
        cgCloseButton = null!,
        normalCloseButton = null!,
        ScrollFooter = null!;
    private Action? onClickedClose,
        onWindowOpened,
        onWindowClosed;
    private int totalPages;

    protected override bool WaitsUntilOpen => true;

    private Node rootAnswerSheets => scrollAnswerSheet.Content;

    public static ChallengeMenuAnswerSheetPopup Create(Node parent) =>
        Create<ChallengeMenuAnswerSheetPopup>(parent, new Vector2(1340, 1020), (popup, panel) => popup.Fill(panel));

    public void SetOnWindowOpened(Action? action) => onWindowOpened = action;

    public void SetOnWindowClosed(Action? action) => onWindowClosed = action;

    /// <summary>
    /// A null onClickedClose means that nothing follows the solution; Show then offers the close
    /// button at once.
    /// </summary>
    public void Setup(CometAnswerImage[] answerSheets, Action? onClickedClose)
    {
        this.onClickedClose = onClickedClose;
        totalPages = answerSheets.Length;
        // The popup is used again for other questions, so the pages of the last one have to go
        // first.
        rootAnswerSheets.DestroyChildren();
        // Without any sheets the content still keeps the width of one page.
        rootAnswerSheets.Size = PageSize with { X = PageSize.X * Math.Max(1, totalPages) };
        foreach (var (place, sheet) in answerSheets.Index())
        {
            // Places are counted from the content's left edge, to which the anchor below ties
            // them: 612, 1836 and 3060 for three pages in a content 3672 wide.
            var page = Props.Photo(rootAnswerSheets, "page", PageSize, new Vector2((place + 0.5f) * PageSize.X, 0));
            page.Node.Anchor = new Vector2(0, 0.5f);
            // A sheet without an image keeps its empty page, so the numbering still matches the
            // sheets.
            page.Picture = sheet.image?.sprite;
        }
        scrollAnswerSheet.SetUp(totalPages);
        scrollAnswerSheet.Init();
        // Exactly one of the two is active, and Show picks its close button by the same test on
        // totalPages.
        normalCloseButton.SetActive(totalPages <= 1);
        ScrollFooter.SetActive(totalPages > 1);
    }

    public override void Show()
    {
        // Straight after the medal the way out comes a moment later, so that a hasty tap doesn't skip the solution.
        var close = totalPages > 1 ? cgCloseButton : normalCloseButton;
        close.Reveal(onClickedClose is null);
        // Taps are accepted only after the delay and the fade, 0.9 seconds in all.
        if (onClickedClose is not null)
            close.FadeTo(1, 0.2f).Delay(0.7f).OnComplete(() => close.TakeInput(true));
        // Begins at the first page, even if the reader left the last showing further on.
        scrollAnswerSheet.Offset = Vector2.Zero;
        base.Show();
        onWindowOpened?.Invoke();
    }

    public override void Hide()
    {
        // A second tap while the window is closing would otherwise run both callbacks again.
        if (IsClosing)
            return;
        // The caller's follow-up runs before the window starts to close, and onWindowClosed only
        // after the base has been told to hide.
        onClickedClose?.Invoke();
        base.Hide();
        onWindowClosed?.Invoke();
    }

    public void OnClickedScrollButton(int direction) => scrollAnswerSheet.ScrollTo(scrollAnswerSheet.GetIndex() + direction, 0);

    /// <summary>
    /// The arrows disappear at the ends, which keeps their steps within the pages. Of three pages,
    /// index 0 shows "1/3" with only the right arrow, and index 2 shows "3/3" with only the left.
    /// </summary>
    private void OnChangedPage(int nextIndex)
    {
        textPageIndicator.Text = $"{nextIndex + 1}/{totalPages}";
        leftScrollButton.SetActive(nextIndex > 0);
        rightScrollButton.SetActive(nextIndex + 1 < totalPages);
    }

    private void Fill(Node panel)
    {
        const float FooterY = -405;
        var close = LocalText.Get("raveru/結果/とじる");
        scrollAnswerSheet = Make.Box(panel, "pages", PageSize, new Vector2(0, 62))
            .Add<SnapScrollRect>(pager =>
            {
                (pager.Horizontal, pager.isValuable, pager.playSlideSE) = (true, true, true);
                // Anchor and pivot at the upper left make the content grow to the right as Setup
                // widens it.
                pager.Content = new Node("content", pager.Node) { Anchor = new Vector2(0, 1), Pivot = new Vector2(0, 1) };
                pager.AddListener(OnChangedPage);
            });
        normalCloseButton = Make.Button(
            panel,
            "orange",
            close,
            new Vector2(380, 104),
            new Vector2(0, FooterY),
            Hide,
            SEType.None
        ).Node;
        ScrollFooter = Make.Box(panel, "footer", Vector2.Zero, new Vector2(0, FooterY));
        textPageIndicator = Make.Text(ScrollFooter, "", 52, new Vector2(160, 80), colour: Make.Ink);
        leftScrollButton = Make.RoundButton(
            ScrollFooter,
            "blue",
            "arrow_left",
            108,
            new Vector2(-150, 0),
            () => OnClickedScrollButton(-1)
        ).Node;
        rightScrollButton = Make.RoundButton(
            ScrollFooter,
            "blue",
            "arrow_right",
            108,
            new Vector2(150, 0),
            () => OnClickedScrollButton(1)
        ).Node;
        cgCloseButton = Make.Button(
            ScrollFooter,
            "orange",
            close,
            new Vector2(300, 104),
            new Vector2(455, 0),
            Hide,
            SEType.None
        ).Node;
    }
}

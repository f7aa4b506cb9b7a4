/*
 * Builds a blackboard menu from the games a subclass offers and keeps the board, the page numbers
 * and the section's name on the same page. OnCreated puts it together, and AddPages opens the page
 * kept in Saved. From then on a tapped number and a page change reported by GamePages both go
 * through OnClickedPageButton, which moves the parts and saves the place. The strip's Settled
 * event later brings the saved strip position up to date. Going back to the start clears the
 * place; leaving for a game keeps it.
 */
using Brelvox.UI.Start;

namespace Brelvox.UI.School;

/// <summary>What the school's and the monitor's menu share: a blackboard with pages of games, the child's name above and the page numbers below.</summary>
public abstract class PagedGameMenu : SchoolScreen
{
    private const float TopBoardHidden = 150,
        TopBoardY = 468,
        StripY = -462;

    /// <summary>A narrower screen has no room beside the page numbers.</summary>
    private const float WidthForCompany = 1900;

    protected SchoolStageSelectWindow schoolStageSelectWindow = null!;
    protected WarningPopup warningPopup = null!;

    private ClassType[] sections = [];
    private GamePages pages = null!;
    private PageStrip strip = null!;
    private Node rectTopBoard = null!;
    private Label textSection = null!;
    private bool isLeaving;

    /// <summary>Where the child left the menu. It outlives the scene.</summary>
    protected abstract (int Index, float StripPosition) Saved { get; set; }

    protected abstract IEnumerable<MenuGame> Games { get; }

    /// <summary>
    /// AddPages passes false to open the menu where the child left it: without sound, saving or
    /// gliding, so the strip position just restored stays as it is.
    /// </summary>
    public void OnClickedPageButton(int index, bool scrollAnim)
    {
        strip.Select(index);
        pages.Show(index, scrollAnim);
        textSection.Text = MenuLook.NameOf(sections[index]);
        if (!scrollAnim)
            return;
        AudioManager.Instance?.PlaySE(AudioName.SE_SLIDE);
        // The strip has not moved yet. Settled saves its final position once Follow has ended.
        Saved = (index, strip.Position);
        strip.Follow(index);
    }

    public void ReturnToStart(bool logout) =>
        Run(async () =>
        {
            isLeaving = true;
            // Logging out is awaited, and a tap in the meantime must not open a game or leave a
            // second time.
            Node.Group().Interactable = false;
            if (logout)
                await SchoolProfile.Instance.Logout();
            GoTo(SceneName.SCHOOL_START);
        });

    public void OnClickedUserLoginQuitButton() =>
        warningPopup.AskToQuit("PC/ほんとうにしゅうりょう", "とじる", "PC/しゅうりょうする");

    protected abstract void OnChosen(MenuGame game);

    protected static void PlayMusic() => AudioManager.Instance?.PlayBGM(AudioName.BGM_ZUVARUVIDE);

    protected override void OnCreated()
    {
        PlayMusic();
        MenuLook.Backdrop(Node, MenuLook.Art("blackboard"));
        AddCompany();
        // Comes before AddPages, which shows a page at once and writes its section into
        // textSection.
        AddTopBoard();
        AddPages(GameTable.Pages(Games));
        schoolStageSelectWindow = SchoolStageSelectWindow.Create(Node);
        warningPopup = WarningPopup.Create(Node);
    }

    protected override void OnUncovered() => rectTopBoard.AnchoredYTo(0, 1).Ease(Ease.OutExpo);

    /// <summary>Only now, since the page numbers may still be gliding when the child leaves.</summary>
    protected override void OnDestroyed()
    {
        if (isLeaving)
            Saved = default;
    }

    private void AddPages(MenuGame[][] games)
    {
        // A page takes the section of its first game, so no page may be empty.
        sections = [.. games.Select(page => page[0].Type)];
        pages = new GamePages(Node, 6, games, OnChosen, index => OnClickedPageButton(index, true));
        strip = new PageStrip(Node, StripY, sections, index => OnClickedPageButton(index, true));
        strip.Position = Saved.StripPosition;
        // Keeps the saved index, since an arrow moves the row of numbers without choosing a page.
        strip.Settled += () => Saved = (Saved.Index, strip.Position);
        // A saved index past the end is cut: 7 with five pages opens index 4. There must be at
        // least one page, or this would be -1.
        OnClickedPageButton(Math.Min(Saved.Index, games.Length - 1), false);
    }

    private void AddTopBoard()
    {
        rectTopBoard = Make.Box(Node, "top board", World.Current.CanvasSize, new Vector2(0, TopBoardHidden));
        var edge = Scenery.Across(1);
        Make.BackButton(rectTopBoard, () => ReturnToStart(false)).Node.Anchored = new Vector2(85, -72);
        var close = Make.RoundButton(
            rectTopBoard,
            "pink",
            "close",
            120,
            new Vector2(edge - 85, TopBoardY),
            OnClickedUserLoginQuitButton
        );
        close.Node.Name = "quit button";

        // With edge 960 this is 550, cut to 440; with 800 it is 390. The centre below keeps the
        // plate's left end 160 from the side at any width.
        var width = Math.Clamp(edge - 410, 310, 440);
        var plate = Make.Picture(
            rectTopBoard,
            "panels/button_white",
            new Vector2(width, 100),
            new Vector2(160 + width / 2 - edge, TopBoardY)
        ).Node;
        Make.Ornament(plate, $"partners/partner_{PartnerIds.Current}_icon", 76, new Vector2(52 - width / 2, 4));
        var textUserName = Make.Text(
            plate,
            SchoolProfile.Instance.ShownName(),
            42,
            new Vector2(width - 125, 76),
            new Vector2(36, 4),
            Make.Ink
        );
        // A child's name is shown letter for letter, with nothing in it read as a markup tag.
        textUserName.Style = textUserName.Style with { HasTags = false };

        textSection = PlayLook.Banner(
            rectTopBoard,
            "violet",
            "",
            new Vector2(MathF.Min(edge - 240, 640), 124),
            new Vector2(0, TopBoardY - 4)
        );
    }

    /// <summary>Classmates on the blackboard's ledge.</summary>
    private void AddCompany()
    {
        if (World.Current.CanvasSize.X < WidthForCompany)
            return;
        // Halfway between 780 and the side: with an edge of 960 they stand 870 from the middle.
        var x = (Scenery.Across(1) + 780) / 2;
        Scenery.Partner(Node, 2, 172, new Vector2(-x, -452), EyesDirection.Right);
        Scenery.Partner(Node, 3, 172, new Vector2(x, -452), EyesDirection.Left);
    }
}

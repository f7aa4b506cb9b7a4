/*
 * Builds a full-screen list of game tiles and sends a tapped game out through Chosen, which
 * listeners receive as OnGameSelectAsObservable. OnCreated lays out the scenery, heading and grid
 * and works out zoom; Initialize needs all of these, so it comes after. Each Initialize replaces
 * the tiles and leaves the view hidden until ShowAsync fades it in.
 */
using R3;

namespace Brelvox.UI;

/// <summary>The games that can be added to a planet, in a list.</summary>
public sealed class GameSelectionView : GameChoiceView
{
    private const int Columns = 3;
    private const float Gap = 36,
        LargestZoom = 1.15f,
        PartnerRoom = 380;

    private ScrollView scrollRect = null!;
    private Label heading = null!;
    private Node cells = null!;
    /// <summary>
    /// Set once from the canvas width. Grid cells and tile holders both use it, so their sizes
    /// agree.
    /// </summary>
    private float zoom;

    public Observable<ZuvaruvideResponse.Content> OnGameSelectAsObservable => Chosen;

    public static GameSelectionView Create(Node parent) => Make.Cover(parent, "GameSelectionView").Add<GameSelectionView>();

    public void Initialize(IReadOnlyList<ZuvaruvideResponse.Content> contents)
    {
        // Any is false for an empty list, so without the count check no games at all would read as
        // all asleep.
        var areAllAsleep = contents.Count > 0 && !contents.Any(content => content.can_play);
        heading.Text = LocalText.Get(areAllAsleep ? "ジンドトピア/あしたえらべる" : "ジンドトピア/どのゲームであそぶ");
        cells.DestroyChildren();
        foreach (var (place, content) in contents.Index())
        {
            // A cell springs back to its own full size after a tap, so it is its holder that is enlarged.
            var holder = Make.Box(Make.Box(cells, "place", GameTileFace.Size * zoom), "holder", GameTileFace.Size);
            // The place around the holder already has the enlarged size, so the zoomed tile fills
            // its grid cell exactly.
            holder.Zoom = zoom;
            var cell = Make.Box(holder, $"candidate {place + 1}", GameTileFace.Size).Add<GameSelectionCellView>();
            cell.Initialize(content, () => OnCellClicked(content));
        }
        SetVisible(false);
    }

    public async Task ShowAsync(CancellationToken token)
    {
        scrollRect.VerticalPosition = 1;
        // Set before the fade, so taps are caught while the view is still half transparent;
        // HideAsync lets go only after its fade.
        cgMine.CatchesPointer = true;
        await cgMine.FadeTo(1, 0.2f).From(0).Ease(Ease.Linear).Until(token);
    }

    public async Task HideAsync(CancellationToken token)
    {
        await cgMine.FadeTo(0, 0.2f).From(1).Ease(Ease.Linear).Until(token);
        cgMine.CatchesPointer = false;
    }

    public void OnCellClicked(ZuvaruvideResponse.Content content) => Chosen.OnNext(content);

    protected override void OnCreated()
    {
        var canvas = World.Current.CanvasSize;
        Make.Sky(Node);
        Make.Picture(Node, "scenery/hills", new Vector2(canvas.X, 300), new Vector2(0, -390));
        var board = Make.Picture(Node, "panels/header_bar", new Vector2(1000, 116), new Vector2(0, 455)).Node;
        heading = Make.Text(board, "", 62, new Vector2(920, 90)).OneLine();
        Make.BackButton(Node, OnCloseButtonClicked);
        // A canvas 1200 wide gives ((1200 - 36) / 3 - 36) / 380, about 0.93; one 1920 wide would
        // give 1.56 and is held at 1.15.
        zoom = MathF.Min(LargestZoom, ((canvas.X - Gap) / Columns - Gap) / GameTileFace.Size.X);
        var width = Columns * (GameTileFace.Size.X * zoom + Gap);
        // Below the largest zoom the list leaves only one Gap free, so the partner appears just on
        // wide canvases: at 1.15 the list takes 1419, and 1920 leaves 501.
        var hasPartner = canvas.X - width > PartnerRoom;
        if (hasPartner)
            AddPartner(-width / 2);
        scrollRect = Make.Box(Node, "list", new Vector2(width, 900), new Vector2(hasPartner ? PartnerRoom / 2 : 0, -90))
            .Add<ScrollView>();
        cells = scrollRect.Content;
        cells.Add(
            new GridLayout
            {
                Columns = Columns,
                Cell = GameTileFace.Size * zoom,
                Spacing = new Vector2(Gap),
                Padding = new Vector4(0, Gap, 0, Gap),
                Align = new Vector2(0.5f, 1),
                FitsHeight = true,
            }
        );
        SetVisible(false);
    }

    /// <summary>It waits for the child's choice, below a planet of the sky.</summary>
    private void AddPartner(float x)
    {
        Make.Ornament(Node, "planets/planet_small_pink", 170, new Vector2(x - 50, 230));
        Make.Ornament(Node, "icons/question", 130, new Vector2(x + 70, -10)).Node.Hover();
        Make.Ornament(Node, $"partners/partner_{PartnerIds.Current}", 380, new Vector2(x - 10, -260));
    }
}

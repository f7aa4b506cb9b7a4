/*
 * Lays out a menu's games as a strip of pages and moves the strip to the page that is asked for.
 * Swipe, wheel and arrow keys all end in Turn, which changes nothing itself but reports the wanted
 * page through onTurned. The owner must answer with Show, which sets Index, moves the strip and
 * wakes the tiles. Tiles are built switched off, so nothing is seen until the first Show.
 */
namespace Brelvox.UI.School;

/// <summary>The pages of tiles side by side, each as wide as the screen. A swipe, the wheel and the arrow keys ask for the next one.</summary>
public sealed class GamePages : Component, IDragBegin, IDragWhole, IDragEnd, IWheel
{
    private const int Columns = 4,
        TilesInFrame = 2;
    private const float SlideTime = 0.4f,
        Height = 770,
        RowGap = 14,
        WidestGap = 90,
        ShortestSwipe = 120,
        LargestZoom = 1.6f,
        GiveBeyondEnds = 0.3f;

    private readonly Node gameGridRect;
    private readonly Action<int> onTurned;
    private float grip,
        wheelTurned;

    /// <param name="onTurned">Gets the page that the child asks for, and is to <see cref="Show"/> it.</param>
    public GamePages(Node parent, float y, MenuGame[][] pages, Action<MenuGame> onChosen, Action<int> onTurned)
    {
        this.onTurned = onTurned;
        // Adding the component gives it its Node, which the lines below and PageWidth rely on.
        Make.Box(parent, "pages", new Vector2(World.Current.CanvasSize.X, Height), new Vector2(0, y)).Add(this);
        Node.Add<HitArea>();
        Node.Add<ClipBox>();
        gameGridRect = Make.Box(Node, "grid", Node.Size);
        foreach (var (index, games) in pages.Index())
            AddPage(index, games, onChosen);
        if (pages is [{ Length: <= Columns } few])
            Enlarge(few.Length);
    }

    public int Index { get; private set; }

    private float PageWidth => Node.Size.X;

    /// <summary>
    /// Index must still hold the old page during the loop, as that page slides out of view and has
    /// to stay lit. Jumping from 0 to 3 spares pages 0, 2, 3 and 4 and switches off page 1.
    /// </summary>
    public void Show(int index, bool slides)
    {
        // Only what can come into view is switched on, so that a long jump paints no thumbnails on its way.
        foreach (var place in Enumerable.Range(0, gameGridRect.Children.Count))
            if (Math.Abs(place - index) > 1 && place != Index)
                foreach (var tile in TilesOf(place))
                    tile.SetActive(false);
        Index = index;
        // Stops the waking that an earlier Show began, which would go on lighting tiles around a
        // page already left.
        StopAllRoutines();
        Run(() => WakeTiles(slides ? TilesInFrame : int.MaxValue));
        gameGridRect.KillTweens();
        if (slides)
            Slide();
        else
            gameGridRect.Anchored = new Vector2(-index * PageWidth, 0);
    }

    public void OnDragBegin(PointerEvent e)
    {
        gameGridRect.KillTweens();
        // The distance between strip and finger at the start, so the strip doesn't jump to the
        // finger.
        grip = gameGridRect.Anchored.X - e.At.X;
    }

    public void OnDragWhole(PointerEvent e)
    {
        var wanted = grip + e.At.X;
        var within = Math.Clamp(wanted, (1 - gameGridRect.Children.Count) * PageWidth, 0);
        // Between the ends both values are equal and the strip follows the finger. Pulled 100 past
        // the first page, it gives way by only 30.
        gameGridRect.Anchored = new Vector2(float.Lerp(within, wanted, GiveBeyondEnds), 0);
    }

    public void OnDragEnd(PointerEvent e)
    {
        // Positive when the finger went left, which asks for the next page. A swipe that is too
        // short, or has no page to go to, slides back to Index.
        var way = e.PressedAt.X - e.At.X;
        if (MathF.Abs(way) < ShortestSwipe || !Turn(MathF.Sign(way)))
            Slide();
    }

    public void OnWheel(float notches)
    {
        // Fine wheels send parts of a notch: three times 0.4 turns one page, and the remaining 0.2
        // is dropped. A burst of several notches also turns just one.
        wheelTurned += notches;
        if (MathF.Abs(wheelTurned) < 1)
            return;
        Turn(MathF.Sign(wheelTurned));
        wheelTurned = 0;
    }

    protected override void OnEnabled() => World.Current.Pointer.KeyWasPressed += OnKey;

    protected override void OnDisabled() => World.Current.Pointer.KeyWasPressed -= OnKey;

    private void OnKey(Key key)
    {
        // Keys arrive wherever the pointer is, so the topmost node at the centre decides: if it
        // isn't part of these pages, something covers them and the key is ignored.
        var isUncovered = World.Current.Pointer.AllAt(Node.CanvasCentre) is [var top, ..] && top.GetAbove<GamePages>() == this;
        if (isUncovered && key is Key.Left or Key.Right)
            Turn(key == Key.Left ? -1 : 1);
    }

    /// <returns>False when there is no page that way.</returns>
    private bool Turn(int way)
    {
        var next = Index + way;
        if (next < 0 || next >= gameGridRect.Children.Count)
            return false;
        onTurned(next);
        return true;
    }

    /// <summary>
    /// Empty for a page before the first or after the last, so callers may ask for neighbours
    /// without checking.
    /// </summary>
    private IReadOnlyList<Node> TilesOf(int page) => gameGridRect.Children.ElementAtOrDefault(page)?.Children ?? [];

    /// <summary>First the page that comes, then its neighbours. Painting eight thumbnails at once would make the slide stumble.</summary>
    private async Task WakeTiles(int inFrame)
    {
        await Wake(TilesOf(Index), inFrame);
        await Wake([.. TilesOf(Index + 1), .. TilesOf(Index - 1)], inFrame: 1);
    }

    private static async Task Wake(IEnumerable<Node> tiles, int inFrame)
    {
        // Tiles that are already lit are left out and cost no frame.
        foreach (var some in tiles.Where(tile => !tile.ActiveSelf).Chunk(inFrame))
        {
            foreach (var tile in some)
                tile.SetActive(true);
            await Wait.Frame();
        }
    }

    private void Slide() => gameGridRect.AnchoredXTo(-Index * PageWidth, SlideTime).Ease(Ease.OutExpo);

    /// <summary>A menu with a single row of tiles would be lost on its blackboard.</summary>
    private void Enlarge(int tiles)
    {
        var width = tiles * (SchoolGameGridElement.Size.X + RowGap);
        // Children[0] is the only page here, as the constructor calls this for a single page of at
        // most four tiles.
        gameGridRect.Children[0].Zoom = MathF.Min(LargestZoom, PageWidth / width);
    }

    private void AddPage(int index, MenuGame[] games, Action<MenuGame> onChosen)
    {
        var page = Make.Box(gameGridRect, $"tiles {index + 1}", Node.Size, new Vector2(index * PageWidth, 0));
        var tileSize = SchoolGameGridElement.Size;
        // Shares the free width in eight parts: three lie between the columns, two and a half at
        // either side. With 400 free the gap is 50 and each margin 125.
        var gap = MathF.Min(WidestGap, (PageWidth - Columns * tileSize.X) / (Columns + 4));
        var step = tileSize + new Vector2(gap, RowGap);
        var rows = games.Chunk(Columns).ToList();
        foreach (var (row, inRow) in rows.Index())
        foreach (var (column, game) in inRow.Index())
        {
            var tile = SchoolGameGridElement.Create(page, MenuLook.CardOf(game.Type));
            // Centres each row by its own length, so a last row of three stands at -1, 0 and 1
            // steps. Row 0 is the highest.
            tile.Node.Anchored = step * new Vector2(column - (inRow.Length - 1) / 2f, (rows.Count - 1) / 2f - row);
            tile.Node.SetActive(false);
            tile.SetValues(game.Qtype);
            tile.SetOnClickedOwn(() => onChosen(game));
        }
    }
}

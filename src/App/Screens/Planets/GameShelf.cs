namespace Brelvox.UI.GamePlanets;

/// <summary>The room for a planet's tiles. Expeditions keep bringing games, so it scrolls once they no longer fit.</summary>
public sealed class GameShelf : Component
{
    private const int MostColumns = 4;
    private const float Height = 790,
        Margin = 36,
        Rail = 12,
        LargestZoom = 1.08f,
        /// <summary>Of more rows than fit, the next one peeps in: a child who sees no half tile doesn't look for more games.</summary>
        RowsInView = 2.4f;

    private static readonly Colour BoardColour = Colour.Hex("#1b2a6b").WithAlpha(0.5f),
        RailColour = Colour.Hex("#a9b8f5");

    private ScrollView scroll = null!;
    private Node board = null!,
        rails = null!;
    private int pauses;

    public GameGridController Grid { get; private set; } = null!;

    private GridLayout Layout => Grid.Get<GridLayout>()!;

    public static GameShelf Create(Node parent) =>
        Make.Box(parent, "shelf", new Vector2(World.Current.CanvasSize.X, Height), new Vector2(0, 5)).Add<GameShelf>();

    public GameGridElement? TileOf(string? qtype) => qtype is null ? null : Grid.GetGameElementsDir().GetValueOrDefault(qtype);

    /// <summary>Call it when all tiles are there.</summary>
    /// <param name="inView">The game whose tile must be seen.</param>
    public void Arrange(string? inView)
    {
        // Scripts find a tile by its place, whichever games a planet has.
        foreach (var (place, game) in Grid.GetGameElementsDir().Values.Index())
            game.Node.Name = $"tile {place + 1}";
        var step = Layout.Cell + Layout.Spacing;
        var tiles = Grid.Node.Children.Count;
        // Five or six stand in two rows of three, which leaves the landscape at the sides in view.
        var columns = Layout.Columns = tiles is 5 or 6 ? 3 : MostColumns;
        var rows = (tiles + columns - 1) / columns;
        Grid.Node.Size = step * new Vector2(columns, rows);
        Grid.Node.Zoom = MathF.Min(LargestZoom, (World.Current.CanvasSize.X - 2 * Margin) / Grid.Node.Size.X);
        if (rows > RowsInView)
            Grid.Node.Zoom = MathF.Min(Grid.Node.Zoom, Height / (RowsInView * step.Y));
        Layout.PlaceNow();
        var height = Grid.Node.Size.Y * Grid.Node.Zoom + Margin;
        scroll.Enabled = height > Height;
        board.SetActive(scroll.Enabled);
        rails.SetActive(scroll.Enabled);
        if (scroll.Enabled)
        {
            Node.Size = new Vector2(Grid.Node.Size.X * Grid.Node.Zoom + 2 * Margin, Height);
            foreach (var rail in rails.Children)
                rail.Size = new Vector2(Node.Size.X, Rail);
        }
        scroll.Content.Size = new Vector2(Node.Size.X, MathF.Max(Height, height));
        // A single row stands clear of the landscape.
        Grid.Node.Anchored = new Vector2(0, rows == 1 ? 70 : 0);
        if (!scroll.Enabled || TileOf(inView) is not { } tile)
            return;
        var fromTop = height / 2 - tile.Node.Y * Grid.Node.Zoom;
        scroll.Offset = new Vector2(0, Math.Clamp(fromTop - Height / 2, 0, scroll.Range.Y));
    }

    /// <summary>Tiles that are cut off slide under something.</summary>
    private void AddRail(float y) =>
        Make.Box(rails, "rail", new Vector2(Node.Size.X, Rail), new Vector2(0, y)).Add(new RoundBox { Colour = RailColour });

    /// <summary>The tiles take no taps for a while.</summary>
    public void Rest(double seconds) => Run(() => RestDuring(async () => await Wait.Seconds(seconds)));

    /// <summary>Rests may overlap: the tiles wake when the last one is over.</summary>
    public async Task RestDuring(Func<Task> something)
    {
        pauses++;
        Node.Group().CatchesPointer = false;
        await something();
        Node.Group().CatchesPointer = --pauses == 0;
    }

    /// <summary>Takes a tile out; the others keep their places.</summary>
    public void Lift(string qtype, Node parent)
    {
        Layout.Enabled = false;
        // A tile springs back to its own full size after a tap, so the grid's zoom must stay above it.
        parent.Zoom = Grid.Node.Zoom;
        Grid.SetParentByQtype(parent, qtype);
    }

    protected override void OnCreated()
    {
        board = Make.Cover(Node, "board");
        board.Add(new Fill { Colour = BoardColour });
        scroll = Node.Add(new ScrollView { BarColour = Colour.White, BarWidth = 20 });
        Grid = GameGridController.Create(scroll.Content, Vector2.Zero, Vector2.Zero, MostColumns);
        rails = Make.Cover(Node, "rails");
        AddRail((Height - Rail) / 2);
        AddRail((Rail - Height) / 2);
    }
}

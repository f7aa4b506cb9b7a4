/*
 * Builds the fixed scene once in Furnish: sea and shores, the floe with its nine tiles, a panel
 * for each side, the walls and the retry picture. The floe and the instruction cards share one
 * zoomed node, so they shrink together on a narrow canvas. The game's other half only fades,
 * enables and fills what is made here, and it looks up tiles and panels by their place in the
 * lists.
 */
namespace Games.BlackWhiteTictactoe;

// The sea, the floe with its nine cells, and the panels that slide in beside it.
public sealed partial class BlackWhiteTictactoe
{
    private const float MiddleY = -66,
        FloeSize = 880,
        WallWidth = 46,
        Cell = 256;

    private static readonly Vector2 CardSize = new(430, 860);

    /// <summary>A wall overlaps the card that comes from behind it.</summary>
    private static readonly float WallX = FloeSize / 4 + CardSize.X / 2 - 6 + WallWidth / 2;

    /// <summary>Black's, then White's.</summary>
    private IReadOnlyList<BlackWhiteTictactoePlayerArea> playerAreas = [];

    /// <summary>Holds the pool, and travels to the panel of the side to move.</summary>
    private Node sharedChoices = null!;

    /// <summary>The board and both panels.</summary>
    private CanvasGroup rootObjectsCanvasGroup = null!;
    /// <summary>
    /// The first holds the floe with its tiles, the second the retry picture.
    /// </summary>
    private CanvasGroup gameCanvasGroup = null!,
        imageRetry = null!;

    public IReadOnlyList<BlackWhiteTictactoeTile> tiles { get; private set; } = [];

    public override void Furnish()
    {
        AddSea();
        var objects = Make.Cover(Node, "objects");
        rootObjectsCanvasGroup = objects.Group();
        var room = World.Current.CanvasSize.X - 2 * (BlackWhiteTictactoePlayerArea.Width + BlackWhiteTictactoePlayerArea.Margin);
        var middle = Make.Box(objects, "middle", new Vector2(FloeSize), new Vector2(0, MiddleY));
        // The outer edges of the walls lie 2 * 452 + 46 = 950 apart. If the panels leave only 760
        // between them, everything in the middle shrinks to 0.8; it is never enlarged.
        middle.Zoom = MathF.Min(1, room / (2 * WallX + WallWidth));
        var floe = Add(middle, "floe", middle.Size).Node;
        gameCanvasGroup = floe.Group();
        var cells = new CellField(3, 3, Cell);
        // A tile's place in this list is also its cell number on the board, so the order must stay
        // that of the grid.
        tiles = [.. cells.Grid.Cells.Select(cell => new BlackWhiteTictactoeTile(floe, cell, Cell - 20, cells.At(cell)))];
        // AreaToMove takes White's panel by index 1, so this order matters.
        TurnState[] sides = [TurnState.Black, TurnState.White];
        playerAreas =
        [
            .. sides.Select(side => new BlackWhiteTictactoePlayerArea(objects, side, AddInstruction(middle, side), MiddleY)),
        ];
        // Comes after the panels, because making those puts the instruction cards into the same
        // parent, and the walls have to overlap the cards.
        AddWalls(middle);
        sharedChoices = new Node("pool", objects);
        // Hangs on the root and not on "objects", so it can still be pressed when the board and
        // panels no longer take input.
        imageRetry = CreateRetry(Node, OnPressedRetry);
    }

    private Image Add(Node parent, string art, Vector2 size, Vector2 at = default) =>
        Make.Picture(parent, GameArt.Get(this, art), art, size, at);

    private void AddSea()
    {
        Add(Node, "icebergs", new Vector2(2400, 200), new Vector2(0, 440));
        // The middle of the strip, one panel and one margin wide, at the canvas edge.
        var x =
            World.Current.CanvasSize.X / 2 - BlackWhiteTictactoePlayerArea.Width / 2 - BlackWhiteTictactoePlayerArea.Margin / 2;
        foreach (var side in (int[])[-1, 1])
        {
            var shore = Add(Node, "shore", new Vector2(400, 860), new Vector2(side * x, MiddleY));
            shore.Mirrored = side < 0;
            shore.Node.Zoom = BlackWhiteTictactoePlayerArea.Width / shore.Node.Size.X;
        }
    }

    /// <summary>From behind them the instructions come, and there they go.</summary>
    private void AddWalls(Node middle)
    {
        foreach (var side in (int[])[-1, 1])
            Add(middle, "wall", new Vector2(WallWidth, FloeSize + 4), new Vector2(side * WallX, 0)).Mirrored = side < 0;
    }

    /// <summary>The three rules in pictures, each in the player's own colour.</summary>
    private Node AddInstruction(Node parent, TurnState side)
    {
        const float Piece = 124;
        var isWhite = side == TurnState.White;
        var (own, other) = isWhite ? ("white", "black") : ("black", "white");
        // The window's middle is 220 from the floe's, so it spans 5 to 435 on its side. The wall
        // begins at 429 and hides the last 6.
        var window = Make.Box(parent, "instruction", CardSize, new Vector2((isWhite ? 1 : -1) * FloeSize / 4, 0));
        window.Add<ClipBox>();
        // The window lies over half of the floe and would otherwise keep presses from the tiles
        // there.
        window.Group().CatchesPointer = false;
        var card = Make.Picture(window, "panels/panel_tint", CardSize);
        card.Colour = BlackWhiteTictactoePlayerArea.ColourOf(side);
        var ink = isWhite ? Make.Ink : Colour.White;
        Make.Text(card.Node, BlackWhiteTictactoePlayerArea.NameOf(side), 62, new Vector2(360, 90), new Vector2(0, 365), ink);
        (string Key, string[] Pictures)[] rules =
        [
            ("ペンギン/ならべる", [own, own, own]),
            ("ペンギン/ひっくりかえす", [other, "turn", own]),
            ("ペンギン/こおり", ["black_frozen", "no_turn", "white_frozen"]),
        ];
        foreach (var (row, (key, pictures)) in rules.Index())
        {
            // The picture rows lie at 245, 7 and -231, each with its text 115 lower.
            var y = 245 - row * 238;
            foreach (var (column, name) in pictures.Index())
                Add(card.Node, name, new Vector2(Piece), new Vector2((column - 1) * Piece, y));
            Make.Text(card.Node, LocalText.Get(key), 34, new Vector2(380, 100), new Vector2(0, y - 115), ink);
        }
        // The card is handed out and the window kept, so that the card can slide while the
        // clipping edge stays in place.
        return card.Node;
    }
}

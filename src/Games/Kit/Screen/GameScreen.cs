namespace Games.Kit;

/// <summary>
/// The usual picture of a game: the board in a large panel, beside it the partner and the controls. It fits every screen from 4:3 to 13:6.
/// </summary>
public sealed class GameScreen
{
    /// <summary>What the bar with time and score covers.</summary>
    public const float HeaderHeight = 155;

    private const float Margin = 50,
        StripHeight = 170;

    private Scenery? scenery;

    private GameScreen(Node root, string panel, Area board, Area side)
    {
        Panel = Make.Box(root, "board panel", board.Size, board.Centre);
        Panel.Add(new Image { Picture = Make.Art("panels/" + panel), CatchesPointer = false });
        Board = Make.Box(Panel, "board", board.Size - new Vector2(70, 80), new Vector2(0, 8));
        Side = Make.Box(root, "side", side.Size, side.Centre);
    }

    /// <summary>The screen is wide enough for <see cref="CreateWhole"/> to give a board more room than a strip below it would.</summary>
    public static bool HasRoomForWhole => World.Current.Aspect >= 1.7f;

    public Node Panel { get; }

    /// <summary>The room for the board, inside the panel's rim.</summary>
    public Node Board { get; }

    /// <summary>The column beside it; on a wide screen the strip below it.</summary>
    public Node Side { get; }

    /// <summary>The column for <see cref="AnswerCards"/>, on a screen made for them.</summary>
    public Node? Cards { get; private init; }

    public int CardColumns { get; private init; } = 1;

    /// <param name="panel">Which panel lies below the board: panel_green, panel_blue, panel_cream, panel_white, panel_night.</param>
    public static GameScreen Create(Node root, string panel = "panel_green")
    {
        var room = Room();
        var sideWidth = Math.Clamp(World.Current.CanvasSize.X * 0.3f, 430, 600);
        var edge = room.Max.X - sideWidth;
        var side = new Area(room.Min with { X = edge + Margin / 2 }, room.Max with { X = room.Max.X + Margin / 2 });
        return new GameScreen(root, panel, new Area(room.Min, room.Max with { X = edge }), side);
    }

    /// <summary>For games that show several things side by side and need no controls: the panel takes the whole width, the partner stands below.</summary>
    public static GameScreen CreateWide(Node root, string panel = "panel_green")
    {
        var room = Room();
        var edge = room.Min.Y - Margin + StripHeight;
        var strip = new Area(room.Min with { Y = edge - StripHeight }, room.Max with { Y = edge });
        return new GameScreen(root, panel, new Area(room.Min with { Y = edge }, room.Max), strip);
    }

    /// <summary>For a scene without controls that needs all the height: the panel takes the whole room, and the partner stands in it beside the board.</summary>
    /// <param name="withCards">Leaves a column for <see cref="Cards"/> beside the panel.</param>
    public static GameScreen CreateWhole(Node root, string panel = "panel_green", bool withCards = false)
    {
        var room = Room();
        var column = CardColumn(room, CardWidth);
        if (withCards)
            room = room with { Max = room.Max with { X = column.Min.X - Margin / 2 } };
        var size = new Vector2(430, 500);
        var screen = new GameScreen(
            root,
            panel,
            room,
            Area.At(new Vector2(room.Max.X - (size.X + Margin) / 2, room.Centre.Y), size)
        )
        {
            Cards = withCards ? Make.Box(root, "cards", column.Size, column.Centre) : null,
        };
        // There the scenery keeps clear of the partner.
        screen.Side.SetParent(screen.Panel);
        screen.Board.Size -= new Vector2(size.X, 0);
        screen.Board.X -= size.X / 2;
        return screen;
    }

    /// <summary>For games that are answered with large cards: these take the whole column, and the partner stands below the panel.</summary>
    public static GameScreen CreateWithCards(Node root, string panel = "panel_green") =>
        CreateWithCards(root, panel, CardWidth, 1);

    /// <summary>For cards with much to see on them: where the screen is wide enough they lie in two <see cref="CardColumns"/>.</summary>
    public static GameScreen CreateWithLargeCards(Node root, string panel = "panel_green")
    {
        const float LeastPanel = 1020,
            LeastCards = 660,
            MostCards = 900;
        var width = MathF.Min(MostCards, Room().Width - LeastPanel);
        return width < LeastCards ? CreateWithCards(root, panel) : CreateWithCards(root, panel, width, 2);
    }

    private static GameScreen CreateWithCards(Node root, string panel, float width, int columns)
    {
        const float StripWidth = 1160;
        var room = Room();
        var column = CardColumn(room, width);
        var board = new Area(
            room.Min with
            {
                Y = room.Min.Y - Margin + StripHeight,
            },
            room.Max with
            {
                X = column.Min.X - Margin / 2,
            }
        );
        var strip = Area.At(new Vector2(board.Centre.X, board.Min.Y - StripHeight / 2), new Vector2(StripWidth, StripHeight));
        var screen = new GameScreen(root, panel, board, strip)
        {
            Cards = Make.Box(root, "cards", column.Size, column.Centre),
            CardColumns = columns,
        };
        screen.Side.Zoom = MathF.Min(1, board.Width / StripWidth);
        return screen;
    }

    /// <summary>Gives the panel a colour of the game's own.</summary>
    public void Tint(Colour colour)
    {
        var image = Panel.Get<Image>()!;
        image.Picture = Make.Art("panels/panel_tint");
        image.Colour = colour;
    }

    /// <summary>Fills what a board leaves free with the game's art/scenery_left, scenery_right and scenery_small, as far as it has them.</summary>
    /// <param name="folder">The game's.</param>
    /// <param name="trifles">Another name for the last one, where a question <see cref="ChangeTrifles">changes</see> it.</param>
    public void AddScenery(string folder, string trifles = "small") => scenery ??= Scenery.Create(Panel, folder, trifles);

    /// <summary>The small things around the board suit the question.</summary>
    public void ChangeTrifles(Picture picture) => scenery?.Trifles = picture;

    /// <summary>Keeps the scenery off the whole box of a board, also where it has no pieces.</summary>
    public void FitScenery(params Node[] fields) => scenery?.Fields = fields;

    /// <summary>Board and controls change sides.</summary>
    public void SetToLeftHandMode()
    {
        Panel.Anchored = Panel.Anchored with { X = -Panel.Anchored.X };
        Side.Anchored = Side.Anchored with { X = -Side.Anchored.X };
        Cards?.Anchored = Cards.Anchored with { X = -Cards.Anchored.X };
        Board.X = -Board.X;
    }

    /// <summary>The scale at which something fills the board's room.</summary>
    /// <param name="most">Small boards must not grow without end.</param>
    public float FillScale(Vector2 size, float most = 2) =>
        MathF.Min(most, MathF.Min(Board.Size.X / MathF.Max(size.X, 1), Board.Size.Y / MathF.Max(size.Y, 1)));

    private static float CardWidth => Math.Clamp(World.Current.CanvasSize.X * 0.22f, 320, 440);

    private static Area CardColumn(Area room, float width) => room with { Min = room.Min with { X = room.Max.X - width } };

    private static Area Room()
    {
        var half = World.Current.CanvasSize / 2;
        return new Area(new Vector2(Margin) - half, half - new Vector2(Margin, HeaderHeight));
    }
}

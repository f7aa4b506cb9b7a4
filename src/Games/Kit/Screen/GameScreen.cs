namespace Games.Kit;

/// <summary>
/// The usual picture of a game: the board in a large panel, beside it the partner and the controls. It fits every screen from 4:3 to 2.17:1.
/// </summary>
public sealed class GameScreen
{
    /// <summary>What the bar with time and score covers.</summary>
    public const float HeaderHeight = 155;

    private const float Margin = 50;

    private static readonly Vector2 ScenerySize = new(240, 860);

    private GameScreen(Node root, string panel)
    {
        var canvas = World.Current.CanvasSize;
        var sideWidth = Math.Clamp(canvas.X * 0.3f, 430, 600);
        var size = new Vector2(canvas.X - sideWidth - Margin * 2, canvas.Y - HeaderHeight - Margin);
        var middle = (Margin - HeaderHeight) / 2;
        Panel = Make.Box(root, "board panel", size, new Vector2((size.X - canvas.X) / 2 + Margin, middle));
        Panel.Add<Image>(image => (image.Picture, image.CatchesPointer) = (Make.Art("panels/" + panel), false));
        Board = Make.Box(Panel, "board", size - new Vector2(70, 80), new Vector2(0, 8));
        Side = Make.Box(root, "side", new Vector2(sideWidth, size.Y), new Vector2((canvas.X - sideWidth) / 2 - Margin / 2, middle));
    }

    public Node Panel { get; }

    /// <summary>The room for the board, inside the panel's rim.</summary>
    public Node Board { get; }

    /// <summary>The column beside it.</summary>
    public Node Side { get; }

    /// <param name="panel">Which panel lies below the board: panel_green, panel_blue, panel_cream, panel_white, panel_night.</param>
    public static GameScreen Create(Node root, string panel = "panel_green") => new(root, panel);

    /// <summary>Gives the panel a colour of the game's own.</summary>
    public void Tint(Colour colour)
    {
        var image = Panel.Get<Image>()!;
        image.Picture = Make.Art("panels/panel_tint");
        image.Colour = colour;
    }

    /// <summary>Fills the strips that a square board leaves free with the game's art/scenery_left and art/scenery_right, if it has them.</summary>
    /// <param name="folder">The game's.</param>
    public void AddScenery(string folder)
    {
        foreach (var (side, x) in new[] { ("left", 0), ("right", 1) })
        {
            var name = $"{folder}/art/scenery_{side}";
            if (!Pictures.Exists(name)) continue;
            var strip = Make.Picture(Panel, Pictures.Get(name), "scenery", ScenerySize);
            strip.CatchesPointer = false;
            strip.Node.Anchor = strip.Node.Pivot = new Vector2(x, 0.5f);
            strip.Node.MoveFirst();
        }
    }

    /// <summary>Board and controls change sides.</summary>
    public void SetToLeftHandMode()
    {
        Panel.Anchored = Panel.Anchored with { X = -Panel.Anchored.X };
        Side.Anchored = Side.Anchored with { X = -Side.Anchored.X };
    }

    /// <summary>The scale at which something fills the board's room.</summary>
    /// <param name="most">Small boards must not grow without end.</param>
    public float FillScale(Vector2 size, float most = 2) =>
        MathF.Min(most, MathF.Min(Board.Size.X / MathF.Max(size.X, 1), Board.Size.Y / MathF.Max(size.Y, 1)));
}

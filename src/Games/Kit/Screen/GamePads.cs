namespace Games.Kit;

/// <summary>The buttons that many games share, in one look and one place.</summary>
public static class GamePads
{
    private const float PadSize = 160,
        PadStep = 166;

    /// <summary>Longer than a child's tap, so that one tap is one step however short the step is.</summary>
    private const float RepeatSeconds = 0.3f;

    private static readonly Dictionary<DirectionButtonType, (Vector2 Way, string Icon)> Layout = new()
    {
        [DirectionButtonType.Up] = (new(0, 1), "arrow_up"),
        [DirectionButtonType.Down] = (new(0, -1), "arrow_down"),
        [DirectionButtonType.Left] = (new(-1, 0), "arrow_left"),
        [DirectionButtonType.Right] = (new(1, 0), "arrow_right"),
        [DirectionButtonType.UpLeft] = (new(-1, 1), "arrow_up_left"),
        [DirectionButtonType.UpRight] = (new(1, 1), "arrow_up_right"),
        [DirectionButtonType.DownLeft] = (new(-1, -1), "arrow_down_left"),
        [DirectionButtonType.DownRight] = (new(1, -1), "arrow_down_right"),
    };

    /// <summary>
    /// Four direction pads in the side column, as large as the room below a small <see cref="Buddy"/> allows. They change sides with the column,
    /// and the arrow keys press them too.
    /// </summary>
    /// <param name="onPress">Called at once and then again and again while held.</param>
    /// <param name="onRelease">For a walker that goes on until the pad is let go.</param>
    public static Node Arrows(GameScreen screen, Action<Direction> onPress, Action<Direction>? onRelease = null)
    {
        var (size, at) = RoomIn(screen);
        return Arrows(screen.Side, size, at, onPress, onRelease);
    }

    /// <summary>The same in a square of one's own choice.</summary>
    public static Node Arrows(Node parent, float size, Vector2 at, Action<Direction> onPress, Action<Direction>? onRelease = null)
    {
        var panel = Panel(parent, size, at);
        foreach (var way in Ways.All)
            Arrow(panel, PadOf(way), () => onPress(way), () => onRelease?.Invoke(way)).Key = Enum.Parse<Key>(way.ToString());
        return panel;
    }

    /// <summary>The <see cref="Arrows"/> for a <see cref="SlantedBoard"/>: each lies and points where its way leads on the screen.</summary>
    public static Node SlantedArrows(GameScreen screen, Action<Direction> onPress)
    {
        const float Spread = 0.68f,
            Zoom = 1.3f;
        var (size, at) = RoomIn(screen);
        var panel = Panel(screen.Side, size, at);
        foreach (var way in Ways.All)
        {
            var step = CellField.Way(way);
            var slanted = Layout.First(pad => pad.Value.Way == new Vector2(step.X + step.Y, step.Y - step.X)).Key;
            var pad = Arrow(panel, slanted, () => onPress(way), () => { });
            pad.Key = Enum.Parse<Key>(way.ToString());
            pad.Node.Tag = PlayAssist.TagOf(PadOf(way));
            pad.Node.Anchored *= Spread;
            pad.Node.Zoom = Zoom;
        }
        return panel;
    }

    /// <summary>The <see cref="Arrows"/> with the four diagonals, each of which two arrow keys press together.</summary>
    public static Node EightArrows(
        GameScreen screen,
        Action<DirectionButtonType> onPress,
        Action<DirectionButtonType>? onRelease = null
    )
    {
        var (size, at) = RoomIn(screen);
        return EightArrows(screen.Side, size, at, onPress, onRelease);
    }

    /// <summary>The same in a square of one's own choice.</summary>
    public static Node EightArrows(
        Node parent,
        float size,
        Vector2 at,
        Action<DirectionButtonType> onPress,
        Action<DirectionButtonType>? onRelease = null
    )
    {
        var panel = Panel(parent, size, at);
        var pads = Layout.ToDictionary(
            pad => pad.Value.Way,
            pad => Arrow(panel, pad.Key, () => onPress(pad.Key), () => onRelease?.Invoke(pad.Key))
        );
        panel.Add(new EightWayKeys(pads));
        return panel;
    }

    /// <summary>An undo button in the middle of the <see cref="Arrows"/>.</summary>
    public static LongPressButton UndoAmid(Node arrows, Action onPress) =>
        Pad(arrows, "pad_orange", "undo", PadSize * 0.8f, Vector2.Zero, onPress);

    public static DirectionButtonType PadOf(Direction way) => Enum.Parse<DirectionButtonType>(way.ToString());

    /// <summary>Where on the canvas a finger finds one of a game's <see cref="Arrows"/>.</summary>
    public static Vector2 PlaceOf(Node game, Direction way) => PlaceOf(game, PadOf(way));

    public static Vector2 PlaceOf(Node game, DirectionButtonType pad) =>
        game.WithAllBelow().First(node => node.Tag == PlayAssist.TagOf(pad)).CanvasCentre;

    /// <summary>A button that acts at once and goes on while held.</summary>
    public static LongPressButton Hold(Node parent, string pad, string icon, float size, Vector2 at, Action onPress)
    {
        var node = Make.Box(parent, icon, new Vector2(size), at);
        node.Add<Image>().Picture = Make.Art("panels/" + pad);
        Make.Picture(node, "icons/" + icon, new Vector2(size * 0.62f), new Vector2(0, size * 0.03f)).CatchesPointer = false;
        var button = node.Add<LongPressButton>(button =>
        {
            button.pressedButton = Shade(node, "pressed", Make.Art("panels/" + pad), 0.25f);
            button.disabledButton = Shade(node, "disabled", Make.Art("panels/pad_grey"), 0.6f);
        });
        button.onPress += onPress;
        return button;
    }

    /// <summary>A wide undo button with its word at the foot of the side column, for games without pads.</summary>
    public static LongPressButton Undo(GameScreen screen, Action onPress) =>
        Undo(screen.Side, new Vector2(0, 110 - screen.Side.Size.Y / 2), onPress);

    /// <summary>The same at a place of one's own choice.</summary>
    public static LongPressButton Undo(Node side, Vector2 at, Action onPress)
    {
        var size = new Vector2(MathF.Min(side.Size.X - 40, 420), 130);
        var node = Make.Box(side, "undo", size, at);
        node.Add<Image>(image => (image.Picture, image.BorderScale) = (Make.Art("panels/button_orange"), size.Y / 100));
        Make.Picture(node, "icons/undo", new Vector2(70), new Vector2(-size.X / 2 + 75, 4)).CatchesPointer = false;
        var word = Make.Text(
            node,
            LocalText.Get("ゲーム/ひとつもどす"),
            46,
            size - new Vector2(150, 30),
            new Vector2(42, 5),
            Make.Brown
        );
        word.Style = word.Style with { Wraps = false };
        var button = node.Add<LongPressButton>(button =>
        {
            (button.fixableButtonSize, button.fixableButtonPosition) = (false, false);
            var shade = Make.Picture(node, "panels/button_grey", size);
            (shade.Alpha, shade.BorderScale, shade.CatchesPointer) = (0.6f, size.Y / 100, false);
            shade.Node.SetActive(false);
            button.disabledButton = shade.Node;
        });
        button.onPress += onPress;
        return button;
    }

    private static (float Size, Vector2 At) RoomIn(GameScreen screen)
    {
        var column = screen.Side.Size;
        var room = new Vector2(column.X - 10, column.Y - Buddy.SmallHeight);
        return (MathF.Min(room.X, room.Y), new Vector2(0, (room.Y - column.Y) / 2));
    }

    private static Node Panel(Node parent, float size, Vector2 at)
    {
        var panel = Make.Box(parent, "pads", new Vector2(PadStep * 3), at);
        panel.Zoom = size / panel.Size.X;
        return panel;
    }

    private static LongPressButton Arrow(Node panel, DirectionButtonType type, Action onPress, Action onRelease)
    {
        var (way, icon) = Layout[type];
        var pad = Pad(panel, "pad_blue", icon, PadSize, way * PadStep, onPress);
        pad.onRelease += onRelease;
        pad.Node.Tag = PlayAssist.TagOf(type);
        return pad;
    }

    private static LongPressButton Pad(Node panel, string pad, string icon, float size, Vector2 at, Action onPress)
    {
        var button = Hold(panel, pad, icon, size, at, onPress);
        button.intervalAction = button.LeastHold = RepeatSeconds;
        button.fixableButtonSize = button.fixableButtonPosition = false;
        return button;
    }

    private static Node Shade(Node over, string name, Picture picture, float alpha)
    {
        var shade = Make.Picture(over, picture, name, over.Size);
        (shade.Colour, shade.CatchesPointer) = (shade.Colour.WithAlpha(alpha), false);
        if (name == "pressed")
            (shade.Colour, shade.Flat) = (Make.Ink.WithAlpha(alpha), 1);
        shade.Node.SetActive(false);
        return shade.Node;
    }
}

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
            Arrow(panel, PadOf(way), () => onPress(way), () => onRelease?.Invoke(way)).StandFor(way);
        return panel;
    }

    /// <summary>The <see cref="Arrows"/> for a <see cref="SlantedBoard"/>: each lies and points where its way leads on the screen.</summary>
    /// <param name="leavesRoom">They keep to the corners, so that <see cref="Beside"/> can put buttons between them.</param>
    public static Node SlantedArrows(GameScreen screen, Action<Direction> onPress, bool leavesRoom = false)
    {
        const float Spread = 0.68f,
            Zoom = 1.3f;
        var (size, at) = RoomIn(screen);
        var panel = Panel(screen.Side, size, at);
        foreach (var way in Ways.All)
        {
            var step = CellField.Way(way);
            var slanted = Layout.First(pad => pad.Value.Way == new Vector2(step.X + step.Y, step.Y - step.X)).Key;
            var pad = Arrow(panel, slanted, () => onPress(way), () => { }).StandFor(way);
            if (leavesRoom)
                continue;
            pad.Node.Anchored *= Spread;
            pad.Node.Zoom = Zoom;
        }
        return panel;
    }

    /// <summary>The <see cref="Arrows"/> with the four diagonals, each of which two arrow keys press together.</summary>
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
    public static LongPressButton UndoAmid(Node arrows, Action onPress)
    {
        const float Size = PadSize * 0.8f,
            CornerZoom = 1.15f;
        // The enlarged slanted arrows meet in the middle: they give way to the corners.
        foreach (var pad in arrows.Children.Where(pad => pad.Zoom > CornerZoom))
        {
            pad.Zoom = CornerZoom;
            pad.Anchored = pad.Anchored / Vector2.Abs(pad.Anchored) * (Size + PadSize * CornerZoom) / 2;
        }
        return Pad(arrows, "pad_orange", "undo", Size, Vector2.Zero, onPress);
    }

    /// <summary>A further button among the <see cref="Arrows"/>. It acts once for each press.</summary>
    /// <param name="place">In pads from the middle: (1, 1) is the upper right corner.</param>
    public static LongPressButton Beside(Node arrows, string name, Picture icon, Vector2 place, Action onPress, Key? key = null)
    {
        var button = Hold(arrows, "pad_orange", name, icon, PadSize * 0.94f, place * PadStep, onPress);
        (button.Key, button.intervalAction) = (key, float.MaxValue);
        return button;
    }

    /// <summary>For <see cref="IPlaysMoves.Show"/>: a tap on the pad or on the button <see cref="Beside"/> them that has this name.</summary>
    public static Gesture TapOn(Node game, string move) =>
        Gesture.Tap(Enum.TryParse(move, out Direction way) ? PlaceOf(game, way) : game.Find(move)!.CanvasCentre);

    public static DirectionButtonType PadOf(Direction way) => Enum.Parse<DirectionButtonType>(way.ToString());

    /// <summary>Where on the canvas a finger finds one of a game's <see cref="Arrows"/>.</summary>
    public static Vector2 PlaceOf(Node game, Direction way) => PlaceOf(game, PadOf(way));

    public static Vector2 PlaceOf(Node game, DirectionButtonType pad) =>
        game.WithAllBelow().First(node => node.Tag == PlayAssist.TagOf(pad)).CanvasCentre;

    /// <summary>The arrow key of this way presses the pad, and the guiding finger finds it.</summary>
    public static LongPressButton StandFor(this LongPressButton pad, Direction way)
    {
        pad.Key = Enum.Parse<Key>(way.ToString());
        pad.Node.Tag = PlayAssist.TagOf(PadOf(way));
        return pad;
    }

    /// <summary>A button that acts at once and goes on while held.</summary>
    /// <param name="icon">One of the shared icons. The button is named after it.</param>
    public static LongPressButton Hold(Node parent, string pad, string icon, float size, Vector2 at, Action onPress) =>
        Hold(parent, pad, icon, Make.Art("icons/" + icon), size, at, onPress);

    /// <summary>The same with a picture of the game's own.</summary>
    public static LongPressButton Hold(
        Node parent,
        string pad,
        string name,
        Picture picture,
        float size,
        Vector2 at,
        Action onPress
    )
    {
        var face = Make.Picture(parent, Make.Art("panels/" + pad), name, new Vector2(size), at);
        Make.Picture(face.Node, picture, "icon", new Vector2(size * 0.62f), new Vector2(0, size * 0.03f)).CatchesPointer = false;
        return HoldOn(face, Make.Art("panels/pad_grey"), onPress);
    }

    /// <summary>A wide undo button with its word at the foot of the side column, for games without pads.</summary>
    public static LongPressButton Undo(GameScreen screen, Action onPress) =>
        Undo(screen.Side, new Vector2(0, 110 - screen.Side.Size.Y / 2), onPress);

    /// <summary>The same at a place of one's own choice.</summary>
    public static LongPressButton Undo(Node side, Vector2 at, Action onPress)
    {
        var size = new Vector2(MathF.Min(side.Size.X - 40, 420), 130);
        var face = Make.Picture(side, Make.Art("panels/button_orange"), "undo", size, at);
        face.BorderScale = size.Y / 100;
        Make.Picture(face.Node, "icons/undo", new Vector2(70), new Vector2(-size.X / 2 + 75, 4)).CatchesPointer = false;
        var word = LocalText.Get("ゲーム/ひとつもどす");
        Make.Text(face.Node, word, 46, size - new Vector2(150, 30), new Vector2(42, 5), Make.Brown).OneLine();
        var button = HoldOn(face, Make.Art("panels/button_grey"), onPress);
        button.LeastHold = RepeatSeconds;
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
        return button;
    }

    /// <param name="off">Lies over the face while the button can't be used.</param>
    private static LongPressButton HoldOn(Image face, Picture off, Action onPress)
    {
        var pressed = Shade(face, face.Picture!, 0.25f);
        (pressed.Colour, pressed.Flat) = (Make.Ink.WithAlpha(pressed.Alpha), 1);
        var button = face.Node.Add(
            new LongPressButton
            {
                fixableButtonSize = false,
                fixableButtonPosition = false,
                pressedButton = pressed.Node,
                disabledButton = Shade(face, off, 0.6f).Node,
            }
        );
        button.onPress += onPress;
        return button;
    }

    private static Image Shade(Image face, Picture picture, float alpha)
    {
        var shade = Make.Picture(face.Node, picture, "shade", face.Node.Size);
        (shade.Alpha, shade.BorderScale, shade.CatchesPointer) = (alpha, face.BorderScale, false);
        shade.Node.SetActive(false);
        return shade;
    }
}

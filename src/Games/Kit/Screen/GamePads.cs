namespace Games.Kit;

/// <summary>The buttons that many games share, in one look and one place.</summary>
public static class GamePads
{
    private const float PadSize = 158, PadStep = 166;

    /// <summary>Four direction pads at the lower right (for left-handers at the lower left); the arrow keys press them too.</summary>
    /// <param name="onPress">Gets the direction; called at once and then again and again while held.</param>
    /// <param name="withUndo">An undo button in the middle.</param>
    public static Node Arrows(Node root, Action<DirectionButtonType> onPress, Action? withUndo = null)
    {
        // The pad panel places itself: its pivot and anchors are what LongPressButton.FixRect expects.
        var panel = new Node("pads", root) { Anchor = new Vector2(1, 0), Pivot = new Vector2(1, 0), Size = new Vector2(PadStep * 3), Anchored = new Vector2(-45, 45) };
        (DirectionButtonType Way, Key Key, Vector2 At)[] pads =
        [
            (DirectionButtonType.Up, Key.Up, new Vector2(0, 1)), (DirectionButtonType.Down, Key.Down, new Vector2(0, -1)),
            (DirectionButtonType.Left, Key.Left, new Vector2(-1, 0)), (DirectionButtonType.Right, Key.Right, new Vector2(1, 0)),
        ];
        foreach (var (way, key, at) in pads)
        {
            var pad = Hold(panel, "pad_blue", "arrow_" + way.ToString().ToLowerInvariant(), PadSize, at * PadStep, () => onPress(way));
            pad.Key = key;
            pad.Node.Tag = PlayAssist.TagOf(way);
        }
        if (withUndo is not null) Hold(panel, "pad_orange", "undo", PadSize * 0.8f, Vector2.Zero, withUndo);
        return panel;
    }

    /// <summary>For <see cref="GameTemplate.BuildPreview"/>: small pads on the thumbnail's corner, one of which the finger presses.</summary>
    public static void Preview(Node preview)
    {
        const float Step = 62;
        var middle = new Vector2(105, -105);
        foreach (var way in Enum.GetValues<Direction>())
        {
            var pad = Make.Ornament(preview, "panels/pad_blue", Step, middle + CellField.Way(way) * Step).Node;
            Make.Ornament(pad, "icons/arrow_" + way.ToString().ToLowerInvariant(), Step * 0.62f, new Vector2(0, 2));
        }
        GamePreview.AddFinger(preview, middle + new Vector2(0, Step));
    }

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

    /// <summary>A wide undo button with its word, for games without pads.</summary>
    public static LongPressButton Undo(Node side, Vector2 at, Action onPress)
    {
        var size = new Vector2(MathF.Min(side.Size.X - 40, 420), 130);
        var node = Make.Box(side, "undo", size, at);
        node.Add<Image>(image => (image.Picture, image.BorderScale) = (Make.Art("panels/button_orange"), size.Y / 100));
        Make.Picture(node, "icons/undo", new Vector2(70), new Vector2(-size.X / 2 + 75, 4)).CatchesPointer = false;
        var word = Make.Text(node, LocalText.Get("ゲーム/ひとつもどす"), 46, size - new Vector2(150, 30), new Vector2(42, 5), Make.Brown);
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

    private static Node Shade(Node over, string name, Picture picture, float alpha)
    {
        var shade = Make.Picture(over, picture, name, over.Size);
        (shade.Colour, shade.CatchesPointer) = (shade.Colour.WithAlpha(alpha), false);
        if (name == "pressed") (shade.Colour, shade.Flat) = (Make.Ink.WithAlpha(alpha), 1);
        shade.Node.SetActive(false);
        return shade.Node;
    }
}

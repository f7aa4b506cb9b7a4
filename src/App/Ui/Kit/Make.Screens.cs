namespace Brelvox.UI;

public static partial class Make
{
    /// <summary>The round way back, in the upper left corner of a screen.</summary>
    public static ButtonEventListener BackButton(Node screen, Action? onClick)
    {
        var button = RoundButton(screen, "blue", "back", 120, new Vector2(100, -85), onClick, SEType.Cancel);
        button.Node.Anchor = new Vector2(0, 1);
        button.Node.Name = "back button";
        return button;
    }

    /// <summary>The round cross on the upper right corner of a window's panel.</summary>
    public static ButtonEventListener CloseButton(Node panel, Action? onClick, SEType sound = SEType.Cancel)
    {
        var button = RoundButton(panel, "pink", "close", 110, new Vector2(-25), onClick, sound);
        button.Node.Anchor = Vector2.One;
        return button;
    }

    /// <summary>A picture that lets taps through to what it lies on.</summary>
    public static Image Ornament(Node parent, string art, float size, Vector2 at = default)
    {
        var image = Picture(parent, art, new Vector2(size), at);
        image.CatchesPointer = false;
        image.KeepsAspect = true;
        return image;
    }

    /// <summary>Whether taps stop at this object and its controls react: both or neither.</summary>
    public static void TakeInput(this Node node, bool enable)
    {
        var group = node.Group();
        group.CatchesPointer = enable;
        group.Interactable = enable;
    }
}

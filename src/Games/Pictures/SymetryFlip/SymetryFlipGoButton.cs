/*
 * Shows the number of flips left and passes a press on at once, without waiting for the release.
 * The controller sets the number through UpdateCountText, after a flip and whenever it shows the
 * board anew, and zero alone disables the button.
 */
namespace Games.SymetryFlip;

/// <summary>Flips as soon as it is pressed, and shows how many flips are left.</summary>
public sealed class SymetryFlipGoButton : Component, IPointerDown, IPointerUp, IPointerExit
{
    private const float PressedZoom = 0.95f;
    /// <summary>
    /// Indexed by the flips left minus one, so a count may be 0, 1 or 2; zero takes the grey ink
    /// instead.
    /// </summary>
    private static readonly Colour[] textColor = [Make.InkOn("green"), Colour.Hex("#d8385f")];

    private Action onPress = null!;
    private Image face = null!;
    private Label countText = null!;
    private bool disabled;

    public static SymetryFlipGoButton Create(Node parent, Vector2 size, Vector2 at, Action onPress)
    {
        var face = Make.Picture(parent, null, "flip", size, at);
        face.BorderScale = size.Y / 100;
        var button = face.Node.Add(new SymetryFlipGoButton { face = face, onPress = onPress });
        Make.Picture(
            face.Node,
            GameArt.Get(button, "flip"),
            "icon",
            new Vector2(size.Y * 1.15f, size.Y * 0.77f),
            new Vector2(-size.X * 0.14f, 6)
        );
        var badge = Make.Box(face.Node, "count", new Vector2(size.Y * 0.62f), new Vector2((size.X - size.Y) / 2 - 6, 6));
        badge.Add<RoundBox>();
        button.countText = Make.Text(badge, "", size.Y * 0.48f, badge.Size, new Vector2(0, 3));
        return button;
    }

    public void UpdateCountText(int count)
    {
        disabled = count == 0;
        face.Picture = Make.Art(disabled ? "panels/button_grey" : "panels/button_green");
        countText.Text = $"{count}";
        countText.Colour = disabled ? Make.InkOn("grey") : textColor[count - 1];
    }

    public void OnPointerDown(PointerEvent e)
    {
        if (disabled)
            return;
        Node.Zoom = PressedZoom;
        // The last flip sets the count to zero inside this call, so the button may be disabled
        // before the finger lifts. Release and exit therefore restore the zoom without asking.
        onPress();
    }

    public void OnPointerUp(PointerEvent e) => Node.Zoom = 1;

    public void OnPointerExit(PointerEvent e) => Node.Zoom = 1;
}

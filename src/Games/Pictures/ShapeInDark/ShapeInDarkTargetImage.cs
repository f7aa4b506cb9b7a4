/*
 * Builds the revealed figure unseen, with the hidden shape's own radius and edge so that the two
 * match, and later fades it in over the screen.
 */
namespace Games.ShapeInDark;

/// <summary>The shape as it is revealed, awake and in a glow.</summary>
public sealed class ShapeInDarkTargetImage : Component
{
    private const float GlowSize = 590,
        FaceSize = 190;

    public void SetImage(Contour shape, Colour colour)
    {
        Node.Group().Alpha = 0;
        Node.DestroyChildren();
        Make.Ornament(Node, "effects/glow", GlowSize);
        var body = shape.Fill(Node, ShapeInDarkTargetShape.Radius, colour, edge: ShapeInDarkTargetShape.Edge);
        Make.Picture(body, GameArt.Get(this, "face"), "face", new Vector2(FaceSize)).CatchesPointer = false;
    }

    public async Task FadeIn(float duration)
    {
        Node.SetActive(true);
        await Node.FadeTo(1, duration).Ease(Ease.InExpo);
        // Not awaited, so FadeIn ends with the fade while the punch still plays.
        Node.PunchScale(0.08f, 0.6f, 4);
    }

    public void Show()
    {
        Node.SetActive(true);
        Node.Group().Alpha = 1;
    }
}

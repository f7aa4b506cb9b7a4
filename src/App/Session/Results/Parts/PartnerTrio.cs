/*
 * Holds three faces under one node, so that moving this node between Hidden and 0 raises or sinks
 * them together. Being surprised is temporary: PartnerSuprised schedules the return to the idle
 * look itself.
 */
namespace Core;

/// <summary>The three partners, who rise at the lower corners of a result and look up at it.</summary>
public sealed class PartnerTrio : Component
{
    private const float Hidden = -500,
        Size = 300;

    private readonly PartnerFaceController[] faces;

    public PartnerTrio(Node popup)
    {
        new Node("partners", popup) { Anchored = new Vector2(0, Hidden) }.Add(this);
        // Wide canvases keep the outer partners 740 from the middle; narrower ones pull them in to
        // 135 from the border. A width of 1600 gives 665, which puts the second partner at -475.
        var edge = MathF.Min(World.Current.CanvasSize.X / 2 - 135, 740);
        faces = [Add(1, -edge, -255), Add(2, 190 - edge, -395), Add(3, edge - 40, -380)];

        PartnerFaceController Add(int partner, float x, float y) =>
            PartnerFaceController.Create(Node, partner, Size, new Vector2(x, y));
    }

    public void PartnersAnim(Ease ease, float seconds = 0.3f, float delay = 0.2f)
    {
        PartnersIdle();
        Node.AnchoredYTo(0, seconds).Delay(delay).Ease(ease);
    }

    public void Sink(float seconds) => Node.AnchoredYTo(Hidden, seconds).Ease(Ease.InCubic);

    /// <summary>They jump with wide eyes, and calm down after a second.</summary>
    public void PartnerSuprised()
    {
        for (var i = 0; i < faces.Length; i++)
        {
            faces[i].SuprisedAnimtion(Gaze(i));
            // Each partner starts 0.08 seconds after the one before, so the hops run as a wave.
            faces[i].Node.HopTo(faces[i].Node.Position, 60, 0.7f, 2).Ease(Ease.Linear).Delay(i * 0.08f);
        }
        After(1, PartnersIdle);
    }

    private void PartnersIdle()
    {
        for (var i = 0; i < faces.Length; i++)
            faces[i].IdleAnimtion(true, Gaze(i));
    }

    /// <summary>
    /// The third partner stands on the right and looks left; the other two look right, so they all
    /// face the panel.
    /// </summary>
    private static EyesDirection Gaze(int index) => index == 2 ? EyesDirection.TopLeft : EyesDirection.TopRight;
}

/*
 * Builds a finger and a ripple under a tile and runs one looping sequence on them. The sequence
 * belongs to the returned guide node, so whoever holds that node ends the tutorial by destroying
 * it.
 */
namespace Games.FillShape;

/// <summary>The tutorial's hand: it dips onto one cell, again and again until it is destroyed.</summary>
public static class FillShapeMoveGuideScript
{
    private const float Size = 200,
        DipDegrees = 48.88f,
        DelaySeconds = 1;

    public static Node TapGuide(Node tile)
    {
        var guide = new Node("guide", tile);
        guide.Add<DrawOrder>().Order = 100;
        var spot = Make.Picture(guide, "icons/ripple", new Vector2(Size));
        var hand = Make.Picture(guide, "icons/finger", new Vector2(Size));
        // Turning and shrinking happen about the fingertip, so it stays on the cell.
        hand.Node.Pivot = TapAssistFinger.Tip;
        spot.Alpha = hand.Alpha = 0;
        // A round ends with angle, scale and both alphas as they began, so the loop shows no jump.
        // The steps take 1.8 seconds without the delay.
        Tween
            .Sequence(guide)
            .Append(hand.FadeTo(1, 0.1f))
            .Append(hand.Node.SpinTo(DipDegrees, 0.3f))
            .Join(hand.Node.ScaleTo(0.8f, 0.3f))
            .Append(spot.FadeTo(1, 0.1f))
            .Wait(0.2f)
            .Append(spot.FadeTo(0, 0))
            .Append(hand.Node.SpinTo(0, 0.3f))
            .Join(hand.Node.ScaleTo(1, 0.3f))
            .Wait(0.2f)
            .Append(hand.FadeTo(0, 0.1f))
            .Wait(0.5f)
            .Delay(DelaySeconds)
            .Loop();
        return guide;
    }
}

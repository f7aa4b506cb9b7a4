/*
 * Animates a block by scaling its node for touch and release, and by running a light and sparkles
 * over it for a right answer. The overlay is built once and then only moved and scaled, so every
 * answer animation starts by resetting it to its hidden state.
 */
namespace Games.MovingBlock;

/// <summary>A block swells under the finger, and gleams in its hole.</summary>
public sealed class MovingBlockBlockAnimation : Component
{
    private const float LightRest = 230,
        TouchSeconds = 0.1f;

    private static readonly Vector2[] SparklePlaces = [new(-62, 58), new(66, 20), new(-30, -62)];

    private Node reflectedLight = null!;
    private Node[] particleLights = [];
    private Tween? moveTween,
        reflectedLightSequence;
    private Sequence? particleLightSequence;
    private bool enableBlockTouchAnimation = true;

    public void DoBlockTouchAnimation() => Swell(true, 1.1f, Ease.InExpo);

    public void DoBlockReleaseAnimation() => Swell(false, 1, Ease.OutExpo);

    public void DoAnswerAnimation()
    {
        ResetAnimation();
        // Each of the two passes runs from 230 down to -230, and the clipping window shows only
        // the part over the block.
        reflectedLightSequence = reflectedLight.MoveYTo(-LightRest, 0.5f).Loop(2);
        particleLightSequence = Tween.Sequence(this);
        foreach (var sparkle in particleLights)
            particleLightSequence.Append(sparkle.ScaleTo(1, 0.2f).Ease(Ease.InCubic)).Wait(0.2f).Append(sparkle.ScaleTo(0, 0.2f));
    }

    public void DoAnswerShakeAnimation() => Node.ShakePosition(new Vector2(30, 0), 0.5f, 10, randomness: 0, fades: false);

    /// <summary>
    /// The tweens are killed first, or they would go on changing the values set here.
    /// </summary>
    public void ResetAnimation()
    {
        reflectedLightSequence?.Kill();
        particleLightSequence?.Kill();
        reflectedLight.Y = LightRest;
        foreach (var sparkle in particleLights)
            sparkle.Zoom = 0;
    }

    protected override void OnCreated()
    {
        var lights = Make.Box(Node, "lights", Node.Size);
        lights.Group().CatchesPointer = false;
        var window = Make.Box(lights, "window", Node.Size * 0.78f);
        window.Add<ClipBox>();
        reflectedLight = Make.Picture(window, GameArt.Get(this, "light"), "light", Node.Size).Node;
        particleLights = Array.ConvertAll(SparklePlaces, at => Make.Picture(lights, "effects/sparkle", new Vector2(80), at).Node);
        ResetAnimation();
    }

    private void Swell(bool isTouched, float scale, Ease ease)
    {
        // The flag is true at rest, so repeated touch calls during a drag start one swelling, and
        // a release without a touch does nothing.
        if (enableBlockTouchAnimation != isTouched)
            return;
        enableBlockTouchAnimation = !isTouched;
        moveTween?.Kill();
        moveTween = Node.ScaleTo(scale, TouchSeconds).Ease(ease);
    }
}

namespace Brelvox.Utils;

/// <summary>Fades its object in and lets each of its children twinkle at a pace of its own.</summary>
public sealed class ShiningAnimator : Component
{
    private const float FadeSeconds = 0.2f,
        FastestBeat = 0.2f,
        SlowestBeat = 0.4f;

    protected override void OnEnabled()
    {
        var group = Node.Group();
        group.Alpha = 0;
        group.Interactable = group.CatchesPointer = false;
        group.FadeTo(1, FadeSeconds).Ease(Ease.Linear);
        foreach (var sparkle in Node.Children)
        {
            var beat = float.Lerp(FastestBeat, SlowestBeat, Chance.Share());
            sparkle.KillTweens();
            sparkle.Zoom = 1;
            Tween.Sequence(sparkle).Append(sparkle.ScaleTo(0.5f, beat)).Append(sparkle.ScaleTo(1, beat)).Loop();
        }
    }
}

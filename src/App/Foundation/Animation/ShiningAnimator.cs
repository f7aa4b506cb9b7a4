namespace Brelvox.Utils;

/// <summary>Fades its object in and lets each of its children twinkle at a pace of its own, also during a pause.</summary>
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
        group.FadeTo(1, FadeSeconds).Ease(Ease.Linear).RealTime();
        foreach (var sparkle in Node.Children)
        {
            var beat = float.Lerp(FastestBeat, SlowestBeat, Chance.Share());
            sparkle.KillTweens();
            sparkle.Zoom = 1;
            sparkle.ScaleTo(0.5f, beat).Ease(Ease.Linear).Loop(Loops.Yoyo).RealTime();
        }
    }
}

/*
 * Loops a node's height between 98 and 102 percent until stopped, then puts back the scale it had
 * when this object was made.
 */
namespace Brelvox.UI.Rivozora;

/// <summary>Something that gently stretches and shrinks in height.</summary>
/// <param name="startDelay">A rest before every breath.</param>
public sealed class MonthlyTopBreathingObject(Node target, float startDelay = 0)
{
    private const float MinScaleY = 0.98f,
        MaxScaleY = 1.02f,
        oneWayDuration = 1;

    private readonly Vector3 defaultScale = target.Scale;
    private Tween? breathingSequence;

    public void Play()
    {
        // Ends an earlier loop, so that calling Play twice does not leave two sequences working on
        // one node.
        Stop();
        // The breath also ends at this height, so the loop repeats without a jump.
        target.Scale = defaultScale with { Y = MinScaleY };
        breathingSequence = Tween
            .Sequence(target)
            .Wait(startDelay)
            .Append(target.ScaleYTo(MaxScaleY, oneWayDuration).Ease(Ease.InOutSine))
            .Append(target.ScaleYTo(MinScaleY, oneWayDuration).Ease(Ease.InOutSine))
            .Loop()
            .RealTime()
            .InSteps();
    }

    public void Stop()
    {
        breathingSequence?.Kill();
        target.Scale = defaultScale;
    }
}

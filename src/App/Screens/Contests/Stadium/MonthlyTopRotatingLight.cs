namespace Brelvox.UI.Rivozora;

/// <summary>A light that swings to and fro, and may blink. Stopped, it is as it was handed over.</summary>
public sealed class MonthlyTopRotatingLight(Node target, Graphic? blinkGraphic = null)
{
    private const float oneWayDuration = 3,
        blinkDuration = 0.5f,
        BlinkMinAlpha = 0.75f;

    private readonly float defaultAngle = target.Angle,
        defaultAlpha = blinkGraphic?.Alpha ?? 1;
    private Tween? rotationTween,
        blinkTween;

    /// <summary>Where the swing turns back, in degrees.</summary>
    public float MinZ { get; init; } = -10;

    /// <summary>Where it begins.</summary>
    public float MaxZ { get; init; } = 10;

    public void Play()
    {
        Stop();
        rotationTween = target.TurnTo(MinZ, oneWayDuration).From(MaxZ).Ease(Ease.InOutSine).Loop(Loops.Yoyo).RealTime().InSteps();
        blinkTween = blinkGraphic?.FadeTo(BlinkMinAlpha, blinkDuration).Ease(Ease.Linear).Loop(Loops.Yoyo).RealTime().InSteps();
    }

    public void Stop()
    {
        rotationTween?.Kill();
        blinkTween?.Kill();
        target.Angle = defaultAngle;
        blinkGraphic?.Alpha = defaultAlpha;
    }
}

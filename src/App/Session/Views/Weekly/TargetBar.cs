namespace Core;

/// <summary>How near a weekly play has come to its target score. A crown waits at the end.</summary>
public sealed class TargetBar
{
    private const float CrownSize = 150;

    private readonly Node rectCrown;
    private readonly Image crownsBackFlash;

    public TargetBar(Node parent, Vector2 at)
    {
        Gauge = new Gauge(parent, at);
        var end = new Vector2(Gauge.EdgeAt(1) + CrownSize * 0.3f, 6);
        var shadow = Make.Ornament(Gauge.Node, "icons/crown", CrownSize * 0.9f, end);
        shadow.Flat = 1;
        shadow.Colour = Colour.Hex("#8d99d6");
        crownsBackFlash = Make.Ornament(Gauge.Node, "effects/rays", CrownSize * 4, end);
        rectCrown = Make.Ornament(Gauge.Node, "icons/crown", CrownSize, end).Node;
        rectCrown.Zoom = crownsBackFlash.Node.Zoom = 0;
    }

    public Gauge Gauge { get; }

    /// <summary>0 to 1. A target of 0 is reached from the start.</summary>
    public static float Progress(int score, int targetScore) =>
        score >= targetScore ? 1 : Math.Max(0, (float)score / targetScore);

    /// <summary>Stripes lie over the bar while it grows.</summary>
    public Tween Grow(float progress, float seconds)
    {
        const float StripeFade = 0.1f;
        Tween
            .Sequence(Gauge.Node)
            .Append(Gauge.Stripe.FadeTo(1, StripeFade))
            .Wait(seconds - StripeFade * 2)
            .Append(Gauge.Stripe.FadeTo(0, StripeFade));
        return Gauge.FillTo(progress, seconds);
    }

    public Tween ShowCrown() =>
        Tween
            .Sequence(Gauge.Node)
            .Append(rectCrown.ScaleTo(1, 0.4f).Ease(Ease.OutBack))
            .Join(crownsBackFlash.Node.ScaleTo(1, 0.4f).Ease(Ease.OutCubic))
            .Append(crownsBackFlash.FadeTo(0, 0.2f).Ease(Ease.Linear));
}

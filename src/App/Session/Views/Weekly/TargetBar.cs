namespace Core;

/// <summary>How near a weekly play has come to its target score. A crown waits at the end.</summary>
public sealed class TargetBar
{
    private const float CrownSize = 150;

    private readonly Node rectCrown;
    private readonly Image imageCrownsBackFlash;

    public TargetBar(Node parent, Vector2 at)
    {
        Gauge = new Gauge(parent, at);
        var end = new Vector2(Gauge.EdgeAt(1) + CrownSize * 0.3f, 6);
        var shadow = Make.Ornament(Gauge.Node, "icons/crown", CrownSize * 0.9f, end);
        shadow.Flat = 1;
        shadow.Colour = Colour.Hex("#8d99d6");
        imageCrownsBackFlash = Make.Ornament(Gauge.Node, "effects/rays", CrownSize * 4, end);
        rectCrown = Make.Ornament(Gauge.Node, "icons/crown", CrownSize, end).Node;
        rectCrown.Zoom = imageCrownsBackFlash.Node.Zoom = 0;
    }

    public Gauge Gauge { get; }

    /// <summary>0 to 1. A target of 0 is reached from the start.</summary>
    public static float Progress(int score, int targetScore) =>
        score >= targetScore ? 1 : Math.Max(0, (float)score / targetScore);

    /// <summary>0 to 100, in whole numbers: 29 of 100 must not come out as 28.</summary>
    public static int Percent(int score, int targetScore) =>
        score >= targetScore ? 100 : (int)(Math.Max(0, score) * 100L / Math.Max(1, targetScore));

    /// <summary>A pin at the best result before this one.</summary>
    public void MarkPrevious(float progress, int percent)
    {
        var marker = new Node("previous best", Gauge.Node) { Anchored = new Vector2(Gauge.EdgeAt(progress), 0) };
        PlayLook.Pill(marker, PlayLook.Pink, new Vector2(10, 110), new Vector2(0, -14));
        var tag = PlayLook.Pill(marker, PlayLook.Pink, new Vector2(210, 60), new Vector2(0, -88)).Node;
        Make.Text(tag, LocalText.Get("プレイ/ベスト"), 26, new Vector2(84, 44), new Vector2(-48, 1));
        Make.Text(tag, $"{percent}<size=20>%</size>", 40, new Vector2(100, 60), new Vector2(44, 3));
    }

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
            .Join(imageCrownsBackFlash.Node.ScaleTo(1, 0.4f).Ease(Ease.OutCubic))
            .Append(imageCrownsBackFlash.FadeTo(0, 0.2f).Ease(Ease.Linear));
}

namespace Core;

/// <summary>Sparkles in a ring around a prize, each pulsing at its own pace.</summary>
internal static class Shine
{
    private const int Sparkles = 7;
    private const float ShortestPulse = 0.2f,
        LongestPulse = 0.4f;

    public static void Around(Node prize)
    {
        var ring = new Node("shine", prize);
        ring.FadeTo(1, 0.2f).From(0).Ease(Ease.Linear).RealTime();
        for (var i = 0; i < Sparkles; i++)
        {
            // The ring is open below, where words stand.
            var (sin, cos) = MathF.SinCos((i / (Sparkles - 1f) * 1.3f - 0.15f) * MathF.PI);
            var at = new Vector2(cos, sin) * prize.Size.X * (i % 2 == 0 ? 0.47f : 0.55f);
            var sparkle = Make.Ornament(ring, "effects/sparkle", prize.Size.X * (i % 2 == 0 ? 0.24f : 0.16f), at);
            sparkle.Colour = PlayLook.Gold;
            sparkle
                .Node.ScaleTo(0.5f, float.Lerp(ShortestPulse, LongestPulse, Chance.Share()))
                .Ease(Ease.Linear)
                .Loop(Loops.Yoyo)
                .RealTime();
        }
    }
}

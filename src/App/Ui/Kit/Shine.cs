namespace Core;

/// <summary>Sparkles that twinkle in a ring around a prize.</summary>
internal static class Shine
{
    private const int Sparkles = 7;

    public static void Around(Node prize)
    {
        var ring = new Node("shine", prize);
        for (var i = 0; i < Sparkles; i++)
        {
            // The ring is open below, where words stand.
            var (sin, cos) = MathF.SinCos((i / (Sparkles - 1f) * 1.3f - 0.15f) * MathF.PI);
            var at = new Vector2(cos, sin) * prize.Size.X * (i % 2 == 0 ? 0.47f : 0.55f);
            Make.Ornament(ring, "effects/sparkle", prize.Size.X * (i % 2 == 0 ? 0.24f : 0.16f), at).Colour = PlayLook.Gold;
        }
        ring.Add<ShiningAnimator>();
    }
}

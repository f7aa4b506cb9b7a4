namespace Brelvox.Engine.Sound;

/// <summary>The mouth: which frequencies a vowel lets through. The shapes are a small creature's, so about a quarter higher than a grown-up's.</summary>
internal static class Formants
{
    private static readonly Dictionary<char, (float First, float Second)> Vowels = new()
    {
        ['a'] = (950, 1600),
        ['e'] = (620, 2500),
        ['i'] = (380, 3100),
        ['o'] = (600, 1050),
        ['u'] = (420, 900),
        ['m'] = (250, 700),
    };

    public static bool Known(char vowel) => Vowels.ContainsKey(vowel);

    /// <summary>How strongly a frequency comes out, the mouth having gone this share (0 to 1) of its way through the vowels.</summary>
    public static float Level(string vowels, float way, float frequency)
    {
        var place = Math.Clamp(way, 0, 1) * (vowels.Length - 1);
        var at = Math.Min((int)place, Math.Max(vowels.Length - 2, 0));
        var (from, to, share) = (Vowels[vowels[at]], Vowels[vowels[Math.Min(at + 1, vowels.Length - 1)]], place - at);
        var first = from.First + (to.First - from.First) * share;
        var second = from.Second + (to.Second - from.Second) * share;
        return 0.06f + Peak(frequency, first, 130) + 0.45f * Peak(frequency, second, 220);
    }

    private static float Peak(float frequency, float centre, float width)
    {
        var off = (frequency - centre) / width;
        return 1 / (1 + off * off);
    }
}

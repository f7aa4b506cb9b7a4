using Brelvox.Engine.Sound;

namespace Brelvox.Tests.Sound;

public class EffectLevelTests
{
    /// <summary>A-weighting takes 0, 4 and 11 dB at these pitches; the speaker another 0, 2 and 7.</summary>
    [Theory, InlineData("b5", 0), InlineData("a4", 6), InlineData("g3", 18)]
    public void Low_sounds_get_lost(string note, double loss) =>
        Assert.Equal(loss, Loudness.Of(new SoundClip("tone", Tone("volume 0.3", note))).Loss, 1.0);

    /// <summary>Near 1000 Hz nothing is weighted, so the height of the wave tells its loudness: -25 dB is 0.08, and -20 dB is 0.14.</summary>
    [Theory]
    [InlineData("volume 0.01", "b5", 0.08)]
    [InlineData("volume 5", "b5", 0.14)]
    [InlineData("volume 0.01", "c3", 0.65)]
    public void The_speakers_get_an_effect_within_the_band_and_never_overdriven(string settings, string note, double peak) =>
        Assert.Equal(peak, Peak(settings, note, isEffect: true), 0.012);

    [Fact]
    public void A_background_hum_stays_as_it_is_written() =>
        Assert.Equal(Peak("volume 0.01", "b5", isEffect: false), Peak("background\nvolume 0.01", "b5", isEffect: true));

    private static float Peak(string settings, string note, bool isEffect) =>
        Ear.Hear(new SoundClip("tone", Tone(settings, note), isEffect), 1).Max();

    private static string Tone(string settings, string note) =>
        $"tempo 60\n{settings}\nvoice sine attack=0.05 sustain=1 release=0.1\n{note}:0.6";
}

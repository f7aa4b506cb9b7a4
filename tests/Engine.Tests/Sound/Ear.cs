/*
 * Gives the sound tests a mixer without a device: clips do their background work at once on the
 * calling thread, and Hear pulls samples as speakers would.
 */
using Brelvox.Engine.Sound;

namespace Brelvox.Tests.Sound;

/// <summary>Listens to what the speakers would get.</summary>
internal static class Ear
{
    public static SoundMixer NewMixer()
    {
        SoundClip.Background = work => work();
        return new SoundMixer();
    }

    /// <returns>Samples, left and right in turn.</returns>
    public static float[] Hear(SoundMixer mixer, double seconds)
    {
        // Rounding down comes before the doubling, so the count stays even and left and right stay
        // paired.
        var samples = new float[(int)(seconds * SoundMixer.Rate) * 2];
        mixer.Fill(samples);
        return samples;
    }

    public static float[] Hear(SoundClip clip, double seconds)
    {
        var mixer = NewMixer();
        // A clip with a loop point goes round for as long as is heard; others fall silent at their
        // end.
        mixer.AddPlayer(loops: clip.LoopStart > 0).Play(clip);
        return Hear(mixer, seconds);
    }
}

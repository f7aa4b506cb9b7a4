/*
 * Turns a recipe into stereo samples on the thread that calls Run, while players read from the
 * same array. Compute mixes the tones into a block, applies effects, volume and fade, and hands
 * over frame after frame: Store keeps them, Measure only weighs them. A reader has to stay below
 * Ready, which rises as blocks are finished.
 */
namespace Brelvox.Engine.Sound;

/// <summary>The samples of one clip, filled from the start by one thread while others already play them.</summary>
internal sealed class Rendering(SoundRecipe recipe, Lazy<float> gain)
{
    private const int Block = 1024;

    private readonly short[] samples = new short[recipe.Frames * 2];
    private volatile int ready;

    /// <summary>Frames that may be read.</summary>
    public int Ready => ready;

    /// <summary>Left and right by turns.</summary>
    public short[] Samples => samples;

    /// <summary>
    /// Takes its gain as a number because the clip calls it with 1 to find out the lazy gain;
    /// reading that here would go in a circle.
    /// </summary>
    public static Loudness Measure(SoundRecipe recipe, float gain)
    {
        var loudness = new Loudness();
        Compute(recipe, gain, (_, left, right) => loudness.Add(left, right));
        return loudness;
    }

    public void Run()
    {
        try
        {
            Compute(recipe, gain.Value, Store);
        }
        finally
        {
            // Set after a failure too, so that players don't wait for frames that will not come;
            // those stay zero. It also releases a last block of fewer than 1024 frames, which
            // Store doesn't announce.
            ready = recipe.Frames;
        }
    }

    /// <param name="take">Gets each frame's number, its left and its right sample.</param>
    private static void Compute(SoundRecipe recipe, float gain, Action<int, float, float> take)
    {
        var (left, right) = (new float[Block], new float[Block]);
        var effects = new Effects(recipe);
        var sounding = new List<Tone>();
        var next = 0;
        for (var start = 0; start < recipe.Frames; start += Block)
        {
            Array.Clear(left);
            Array.Clear(right);
            foreach (var tone in sounding)
                tone.Add(left, right);
            sounding.RemoveAll(tone => tone.Ended);
            // Relies on the notes being sorted by start. One at frame 1500 is taken up in the
            // block from 1024, at offset 476.
            for (; next < recipe.Notes.Count && recipe.Notes[next].Start < start + Block; next++)
            {
                var tone = new Tone(recipe.Notes[next]);
                var offset = (int)(recipe.Notes[next].Start - start);
                tone.Add(left.AsSpan(offset), right.AsSpan(offset));
                sounding.Add(tone);
            }
            effects.Apply(left, right);
            var count = Math.Min(Block, recipe.Frames - start);
            for (var i = 0; i < count; i++)
            {
                var volume = recipe.Volume * gain * Fade(recipe, start + i);
                take(start + i, left[i] * volume, right[i] * volume);
            }
        }
    }

    /// <summary>A sound that was cut to a length, or still echoes, ends softly.</summary>
    private static float Fade(SoundRecipe recipe, int frame)
    {
        if (recipe.Loops)
            return 1;
        // One second of sound has 44100 frames, so the smaller value is 8820; 4410 frames before
        // the end the factor is 0.5.
        var fade = Math.Min(recipe.Frames / 4, SoundMixer.Rate / 5);
        return Math.Min((float)(recipe.Frames - frame) / fade, 1);
    }

    private void Store(int frame, float left, float right)
    {
        samples[frame * 2] = (short)(Math.Clamp(left, -1, 1) * short.MaxValue);
        samples[frame * 2 + 1] = (short)(Math.Clamp(right, -1, 1) * short.MaxValue);
        // The volatile write comes after the samples, so a thread that sees the new count sees
        // them as well.
        if (frame % Block == Block - 1)
            ready = frame + 1;
    }
}

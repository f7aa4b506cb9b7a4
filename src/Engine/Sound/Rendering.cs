namespace Brelvox.Engine.Sound;

/// <summary>The samples of one clip, filled from the start by one thread while others already play them.</summary>
internal sealed class Rendering(SoundRecipe recipe)
{
    private const int Block = 1024;

    private readonly short[] samples = new short[recipe.Frames * 2];
    private volatile int ready;

    /// <summary>Frames that may be read.</summary>
    public int Ready => ready;

    /// <summary>Left and right by turns.</summary>
    public short[] Samples => samples;

    public void Run()
    {
        try
        {
            Compute();
        }
        finally
        {
            ready = recipe.Frames;
        }
    }

    private void Compute()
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
                var loudness = recipe.Volume * Fade(start + i) * short.MaxValue;
                samples[(start + i) * 2] = (short)Math.Clamp(left[i] * loudness, short.MinValue, short.MaxValue);
                samples[(start + i) * 2 + 1] = (short)Math.Clamp(right[i] * loudness, short.MinValue, short.MaxValue);
            }
            ready = start + count;
        }
    }

    /// <summary>A sound that was cut to a length, or still echoes, ends softly.</summary>
    private float Fade(int frame)
    {
        if (recipe.Loops)
            return 1;
        var fade = Math.Min(recipe.Frames / 4, SoundMixer.Rate / 5);
        return Math.Min((float)(recipe.Frames - frame) / fade, 1);
    }
}

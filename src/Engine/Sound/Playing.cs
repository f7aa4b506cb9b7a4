namespace Brelvox.Engine.Sound;

/// <summary>One sound on its way through a clip.</summary>
internal sealed class Playing(SoundClip clip, Rendering samples, bool loops)
{
    /// <summary>Loudness changes this much a frame at most (all of it in 8 ms), so that no order makes a click.</summary>
    private const float Softly = 1f / 350;

    private float loudness = -1;

    public SoundClip Clip => clip;

    public int Frame { get; set; }

    /// <summary>Told to stop; it fades in a moment.</summary>
    public bool Leaving { get; set; }

    public bool Ended { get; private set; }

    public void Mix(Span<float> interleaved, float volume, bool paused)
    {
        var aim = Leaving || paused ? 0 : volume;
        // From the start a clip begins by itself; in the middle it has to be faded in.
        if (loudness < 0)
            loudness = Frame == 0 ? aim : 0;
        for (var i = 0; i < interleaved.Length && !Ended; i += 2)
        {
            loudness += Math.Clamp(aim - loudness, -Softly, Softly);
            if (loudness == 0 && Leaving)
                Ended = true;
            if (loudness == 0 && aim == 0 && paused || Frame >= samples.Ready)
                return;
            interleaved[i] += samples.Samples[Frame * 2] * loudness / short.MaxValue;
            interleaved[i + 1] += samples.Samples[Frame * 2 + 1] * loudness / short.MaxValue;
            Move(1);
        }
    }

    /// <summary>Lets time pass where nobody listens.</summary>
    public void Skip(int frames, bool paused)
    {
        if (Leaving)
            Ended = true;
        else if (!paused)
            Move(frames);
    }

    private void Move(int frames)
    {
        Frame += frames;
        if (Frame < clip.Frames)
            return;
        if (loops)
            Frame = clip.LoopFrame + (Frame - clip.Frames) % (clip.Frames - clip.LoopFrame);
        else
            Ended = true;
    }
}

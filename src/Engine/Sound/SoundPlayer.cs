namespace Brelvox.Engine.Sound;

/// <summary>One player of the mixer, with its own volume. The game thread gives the orders; the mixer moves what sounds.</summary>
public sealed class SoundPlayer
{
    /// <summary>More sounds at once are only noise; the oldest makes room.</summary>
    public const int MostTogether = 12;

    private const double SameMoment = 0.03;

    private readonly Lock gate;
    private readonly List<Playing> sounding = new(MostTogether * 2);
    private Playing? main;
    private float volume = 1;
    private bool muted,
        paused;

    internal SoundPlayer(Lock gate) => this.gate = gate;

    /// <summary>Whether what <see cref="Play"/> starts begins again at its end.</summary>
    public bool Loops { get; init; }

    /// <summary>0 to 1.</summary>
    public float Volume
    {
        get => volume;
        set
        {
            lock (gate)
                volume = Math.Clamp(value, 0, 1);
        }
    }

    /// <summary>A muted player plays on silently.</summary>
    public bool Muted
    {
        get => muted;
        set
        {
            lock (gate)
                muted = value;
        }
    }

    /// <summary>What <see cref="Play"/> started last; none after <see cref="Stop"/>.</summary>
    public SoundClip? Clip => main?.Clip;

    /// <summary>False while paused.</summary>
    public bool IsPlaying
    {
        get
        {
            lock (gate)
                return !paused && sounding.Exists(playing => !playing.Leaving);
        }
    }

    /// <summary>Seconds into <see cref="Clip"/>.</summary>
    public double Position
    {
        get
        {
            lock (gate)
                return main is null ? 0 : (double)main.Frame / SoundMixer.Rate;
        }
    }

    /// <summary>Plays this in place of what sounds here.</summary>
    public void Play(SoundClip clip, double from = 0)
    {
        lock (gate)
        {
            Stop();
            main = new Playing(clip, clip.Samples(), Loops)
            {
                Frame = (int)Math.Clamp(from * SoundMixer.Rate, 0, clip.Frames - 1),
            };
            sounding.Add(main);
        }
    }

    /// <summary>Plays this once, on top of what sounds here.</summary>
    public void PlayOneShot(SoundClip clip)
    {
        lock (gate)
        {
            // Ten tiles that land together shall not be ten times as loud.
            if (
                sounding.Exists(playing =>
                    playing.Clip == clip && !playing.Leaving && playing.Frame < SameMoment * SoundMixer.Rate
                )
            )
                return;
            if (sounding.Count(playing => !playing.Leaving) >= MostTogether)
                sounding.Find(playing => !playing.Leaving)!.Leaving = true;
            sounding.Add(new Playing(clip, clip.Samples(), loops: false));
        }
    }

    /// <summary>Ends everything that sounds here.</summary>
    public void Stop()
    {
        lock (gate)
        {
            foreach (var playing in sounding)
                playing.Leaving = true;
            main = null;
            paused = false;
        }
    }

    public void Pause()
    {
        lock (gate)
            paused = true;
    }

    public void Resume()
    {
        lock (gate)
            paused = false;
    }

    /// <summary>Adds the next frames to the buffer, or only lets them pass when there is none. The mixer holds the gate.</summary>
    internal void Pass(Span<float> interleaved, int frames)
    {
        for (var i = sounding.Count - 1; i >= 0; i--)
        {
            var playing = sounding[i];
            var loudness = muted ? 0 : volume;
            if (interleaved.IsEmpty)
                playing.Skip(frames, paused);
            else
                playing.Mix(interleaved, loudness, paused);
            if (!playing.Ended)
                continue;
            sounding.RemoveAt(i);
            if (main == playing)
                main = null;
        }
    }
}

using Brelvox.Engine.Objects;
using Brelvox.Engine.Sound;

namespace Brelvox.Tests;

/// <summary>Listens to the speakers of a play without music, frame by frame.</summary>
public sealed class Ear
{
    private readonly float[] samples = new float[SoundMixer.Rate / 5];

    public Ear() => Hush();

    /// <summary>In how many frames a sound began.</summary>
    public int Onsets { get; private set; }

    public void Step()
    {
        World.Current.Step();
        AudioManager.Instance!.Mixer.Fill(samples);
        if (samples.AsSpan().ContainsAnyExcept(0))
            Onsets++;
        Hush();
    }

    private void Hush()
    {
        AudioManager.Instance!.StopSE();
        AudioManager.Instance.Mixer.Fill(samples);
    }
}

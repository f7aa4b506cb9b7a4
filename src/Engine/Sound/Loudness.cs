namespace Brelvox.Engine.Sound;

/// <summary>How loud a sound is to a child in front of a small speaker, which plays little below 300 Hz. Figures are dB below full scale.</summary>
public sealed class Loudness
{
    /// <summary>The ear sums up about so long: a shorter sound seems softer.</summary>
    private const double MomentSeconds = 0.1;

    private const int Slice = SoundMixer.Rate / 100,
        SlicesOfAMoment = (int)(MomentSeconds * SoundMixer.Rate / Slice);

    /// <summary>The two corners that shape the A-weighting in the range of our instruments, then those of the speaker.</summary>
    private static readonly float[] Keeps = Array.ConvertAll(
        [107.7f, 737.9f, 250, 250],
        hertz => MathF.Exp(-MathF.Tau * hertz / SoundMixer.Rate)
    );

    /// <summary>Makes up for what the corners take from 1000 Hz.</summary>
    private const float Lift = 1.45f;

    private readonly float[] lows = new float[Keeps.Length];
    private readonly List<double> slices = [];
    private double heardEnergy,
        wholeEnergy;
    private int frames;

    /// <summary>The largest sample, unweighted, from 0 to 1.</summary>
    public float Peak { get; private set; }

    /// <summary>Of the loudest moment: what counts for an effect.</summary>
    public double Loudest =>
        Decibels(
            Enumerable
                .Range(0, slices.Count)
                .Select(first => slices.Skip(first).Take(SlicesOfAMoment).Sum())
                .DefaultIfEmpty()
                .Max() / (Slice * SlicesOfAMoment)
        );

    /// <summary>Over its whole length: what counts for music.</summary>
    public double Average => Decibels(heardEnergy / Math.Max(frames, 1));

    /// <summary>How many dB of it get lost between speaker and ear, because it lies low.</summary>
    public double Loss => Decibels(wholeEnergy) - Decibels(heardEnergy);

    /// <summary>Of the clip as a player at full volume gives it out. Computes all its samples on this thread.</summary>
    public static Loudness Of(SoundClip clip) => clip.Measure();

    internal void Add(float left, float right)
    {
        Peak = MathF.Max(Peak, MathF.Max(MathF.Abs(left), MathF.Abs(right)));
        var sample = (left + right) / 2;
        wholeEnergy += sample * sample;
        for (var i = 0; i < lows.Length; i++)
        {
            lows[i] = sample + (lows[i] - sample) * Keeps[i];
            sample -= lows[i];
        }
        var energy = sample * sample * Lift * Lift;
        heardEnergy += energy;
        if (frames++ % Slice == 0)
            slices.Add(0);
        slices[^1] += energy;
    }

    private static double Decibels(double energy) => 10 * Math.Log10(energy + 1e-12);
}

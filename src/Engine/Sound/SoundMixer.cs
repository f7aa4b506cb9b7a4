namespace Brelvox.Engine.Sound;

/// <summary>
/// Brings all sources together. The speakers pull from it on their own thread; where there are none, or they have stopped pulling,
/// the game's own time moves the sounds on, so that they end when they should.
/// </summary>
public sealed class SoundMixer
{
    /// <summary>Frames a second; a frame is one left and one right sample.</summary>
    public const int Rate = 44100;

    /// <summary>Speakers pull in bursts; only after a longer silence are they taken for gone.</summary>
    private const double Patience = 0.5;

    private readonly Lock gate = new();
    private readonly List<SoundSource> sources = [];
    private bool pulled, speakers;
    private double unheard;

    public SoundSource AddSource(bool loops = false)
    {
        var source = new SoundSource(gate) { Loops = loops };
        lock (gate) sources.Add(source);
        return source;
    }

    /// <summary>Writes the next frames, left and right by turns. Called by the speakers' thread; makes no garbage.</summary>
    public void Fill(Span<float> interleaved)
    {
        interleaved.Clear();
        lock (gate)
        {
            pulled = speakers = true;
            foreach (var source in sources) source.Pass(interleaved, interleaved.Length / 2);
        }
        foreach (ref var sample in interleaved) sample = Gentle(sample);
    }

    /// <summary>Tells the real time that has passed, once a frame, with speakers or without.</summary>
    public void Advance(double seconds)
    {
        lock (gate)
        {
            unheard = pulled ? 0 : unheard + seconds;
            pulled = false;
            if (speakers && unheard < Patience) return;
            speakers = false;
            var frames = (int)(unheard * Rate);
            unheard -= (double)frames / Rate;
            foreach (var source in sources) source.Pass([], frames);
        }
    }

    /// <summary>Leaves usual loudness as it is and bends the rest, so that many sounds together never crackle.</summary>
    private static float Gentle(float sample)
    {
        const float Usual = 0.6f;
        var over = MathF.Abs(sample) - Usual;
        return over <= 0 ? sample : MathF.CopySign(Usual + (1 - Usual) * over / (over + 1 - Usual), sample);
    }
}

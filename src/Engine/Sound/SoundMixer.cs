namespace Brelvox.Engine.Sound;

/// <summary>
/// Brings all players together. The speakers pull from it on their own thread; where there are none, or they have stopped pulling,
/// the game's own time moves the sounds on, so that they end when they should.
/// </summary>
public sealed class SoundMixer : ISoundSource
{
    /// <summary>Frames a second; a frame is one left and one right sample.</summary>
    public const int Rate = 44100;

    /// <summary>Speakers pull in bursts; only after a longer silence are they taken for gone.</summary>
    private const double Patience = 0.5;

    private readonly Lock gate = new();
    private readonly List<SoundPlayer> players = [];
    private bool pulled,
        speakers;
    private double unheard;

    public SoundPlayer AddPlayer(bool loops = false)
    {
        var player = new SoundPlayer(gate) { Loops = loops };
        lock (gate)
            players.Add(player);
        return player;
    }

    public void RemovePlayer(SoundPlayer player)
    {
        lock (gate)
            players.Remove(player);
    }

    /// <summary>Writes the next frames, left and right by turns. Called by the speakers' thread; makes no garbage.</summary>
    public void Fill(Span<float> interleavedStereo)
    {
        interleavedStereo.Clear();
        lock (gate)
        {
            pulled = speakers = true;
            foreach (var player in players)
                player.Pass(interleavedStereo, interleavedStereo.Length / 2);
        }
        foreach (ref var sample in interleavedStereo)
            sample = Gentle(sample);
    }

    /// <summary>Tells the real time that has passed, once a frame, with speakers or without.</summary>
    public void Advance(double seconds)
    {
        lock (gate)
        {
            unheard = pulled ? 0 : unheard + seconds;
            pulled = false;
            if (speakers && unheard < Patience)
                return;
            speakers = false;
            var frames = (int)(unheard * Rate);
            unheard -= (double)frames / Rate;
            foreach (var player in players)
                player.Pass([], frames);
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

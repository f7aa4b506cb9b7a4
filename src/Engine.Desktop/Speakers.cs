using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Brelvox.Engine.Sound;
using Raylib_cs;

namespace Brelvox.Engine.Desktop;

/// <summary>The sound card. It pulls samples on a thread of its own; without one the game runs on in silence.</summary>
public sealed unsafe class Speakers : IDisposable
{
    private static ISoundSource? playing;
    private static volatile bool isQuiet;
    private readonly AudioStream stream;

    private Speakers(AudioStream stream) => this.stream = stream;

    /// <summary>While the window is minimised nothing is played, and the sounds stand still.</summary>
    public static bool IsQuiet
    {
        get => isQuiet;
        set => isQuiet = value;
    }

    /// <returns>Null when there is no sound card. Takes some time: best called off the game thread.</returns>
    public static Speakers? Open(ISoundSource source, int samplesPerSecond)
    {
        using (new SilencedErrors())
            Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
            return null;
        var stream = Raylib.LoadAudioStream((uint)samplesPerSecond, 32, 2);
        playing = source;
        Raylib.SetAudioStreamCallback(stream, &Pull);
        Raylib.PlayAudioStream(stream);
        return new Speakers(stream);
    }

    public void Dispose()
    {
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
        playing = null;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Pull(void* samples, uint pairs)
    {
        var room = new Span<float>(samples, (int)pairs * 2);
        if (isQuiet || playing is not { } source)
            room.Clear();
        else
            source.Fill(room);
    }
}

using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Brelvox.Engine.Sound;
using Raylib_cs;

namespace Brelvox.Engine.Desktop;

/// <summary>The sound card. It pulls samples on a thread of its own; without one the game runs on in silence.</summary>
public sealed unsafe partial class Speakers : IDisposable
{
    /// <summary>Raylib plays whatever sounds from the middle so much softer.</summary>
    private const float RaylibMiddle = 0.6875f;

    /// <summary>PulseAudio makes a buffer of 40 ms of it. Raylib's own 19 ms run dry while memory is cleaned up.</summary>
    private const string Latency = "53";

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
        if (OperatingSystem.IsLinux())
            SetVariable("PULSE_LATENCY_MSEC", Latency, overwrite: 0);
        using (new SilencedErrors())
            Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
            return null;
        var stream = Raylib.LoadAudioStream((uint)samplesPerSecond, 32, 2);
        playing = source;
        Raylib.SetAudioStreamCallback(stream, &Pull);
        Raylib.SetAudioStreamVolume(stream, 1 / RaylibMiddle);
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

    /// <summary>Native libraries don't see what .NET sets.</summary>
    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrite);
}

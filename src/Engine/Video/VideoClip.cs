using Brelvox.Engine.Sound;
using SkiaSharp;

namespace Brelvox.Engine.Video;

/// <summary>A short film: an animated WebP or GIF, kept packed. Those formats have no sound, so its track is given beside it.</summary>
public sealed class VideoClip
{
    private const int LongestSide = 4096,
        ShortestFrameMilliseconds = 10;

    private readonly byte[] file;

    private VideoClip(byte[] file, SKCodec codec, SoundClip? track)
    {
        this.file = file;
        Track = track;
        (Width, Height) = (codec.Info.Width, codec.Info.Height);
        FrameSeconds = [.. codec.FrameInfo.Select(frame => Math.Max(frame.Duration, ShortestFrameMilliseconds) / 1000.0)];
    }

    public int Width { get; }
    public int Height { get; }
    public SoundClip? Track { get; }

    /// <summary>How long each frame stays.</summary>
    public IReadOnlyList<double> FrameSeconds { get; }

    /// <returns>Null when these bytes are no film, or a monstrous one.</returns>
    public static VideoClip? Read(byte[] file, SoundClip? track = null)
    {
        using var codec = Open(file);
        return codec is { FrameCount: > 0, Info: { Width: <= LongestSide, Height: <= LongestSide } }
            ? new VideoClip(file, codec, track)
            : null;
    }

    internal SKCodec Open() => Open(file)!;

    private static SKCodec? Open(byte[] file)
    {
        using var data = SKData.CreateCopy(file);
        return SKCodec.Create(data);
    }
}

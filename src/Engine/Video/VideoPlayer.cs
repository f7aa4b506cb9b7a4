using Brelvox.Engine.Art;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Sound;
using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;
using SkiaSharp;

namespace Brelvox.Engine.Video;

/// <summary>Plays its clip over and over, on real time. It starts from the beginning whenever it is switched on or given a clip.</summary>
public sealed class VideoPlayer : Component
{
    private SKCodec? codec;
    private SKBitmap? pixels;
    private int frame;
    private double shownFor;

    /// <summary>The first frame is on the <see cref="Texture"/>.</summary>
    public event Action? Started;

    public VideoClip? Clip
    {
        get;
        set
        {
            Stop();
            field = value;
        }
    }

    /// <summary>Another one at each start; null while nothing plays.</summary>
    public PixelPicture? Texture { get; private set; }

    /// <summary>Where the clip's sound goes; without it the film is silent.</summary>
    public SoundPlayer? AudioOutput { get; set; }

    protected override void OnFrame()
    {
        if (Clip is not { } clip)
            return;
        if (codec is null)
        {
            Start(clip);
            return;
        }
        shownFor += GameTime.FrameStep;
        while (shownFor >= clip.FrameSeconds[frame])
        {
            shownFor -= clip.FrameSeconds[frame];
            Show((frame + 1) % clip.FrameSeconds.Count);
        }
    }

    protected override void OnDisabled() => Stop();

    private void Start(VideoClip clip)
    {
        codec = clip.Open();
        pixels = new SKBitmap(clip.Width, clip.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        Texture = new PixelPicture(clip.Width, clip.Height);
        shownFor = 0;
        Show(0);
        Started?.Invoke();
    }

    private void Show(int number)
    {
        frame = number;
        // Most frames hold only what differs from the one before, which still lies in the pixels.
        var buildsOnLast = number > 0 && codec!.GetFrameInfo(number, out var info) && info.RequiredFrame == number - 1;
        var options = new SKCodecOptions(number, buildsOnLast ? number - 1 : -1);
        if (codec!.GetPixels(pixels!.Info, pixels.GetPixels(), options) != SKCodecResult.Success)
            Log.WarnOnce($"The film of {this} has a damaged frame.");
        using var image = SKImage.FromPixels(pixels.Info, pixels.GetPixels());
        Texture!.Clear();
        Texture.Draw(canvas => canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default));
        if (number == 0 && Clip!.Track is { } track)
            AudioOutput?.Play(track);
    }

    private void Stop()
    {
        codec?.Dispose();
        pixels?.Dispose();
        Texture?.Release();
        AudioOutput?.Stop();
        (codec, pixels, Texture) = (null, null, null);
    }
}

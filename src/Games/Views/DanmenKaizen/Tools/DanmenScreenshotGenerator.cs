using Brelvox.Engine.Space;

namespace Games.DanmenKaizen;

/// <summary>For developers: takes what one camera sees, on a clear ground and as many pixels large as on the screen.</summary>
public sealed class DanmenScreenshotGenerator : Component
{
    public required Diorama screenshotCamera { get; init; }

    /// <exception cref="InvalidOperationException">There is no window.</exception>
    public PixelPicture CaptureScreenshot()
    {
        var target = new Snapshot(screenshotCamera.Node.Size);
        try
        {
            return target.Develop(screenshotCamera.Node);
        }
        finally
        {
            target.Release();
        }
    }

    public PixelPicture SaveScreenshotToFile(string fileName)
    {
        var picture = CaptureScreenshot();
        File.WriteAllBytes(fileName, picture.ToPng());
        return picture;
    }
}

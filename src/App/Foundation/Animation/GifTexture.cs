namespace Brelvox;

/// <summary>A flip-book on its object's image. It goes on during a pause.</summary>
public sealed class GifTexture : Component
{
    private float dTime;
    private int frameNum;

    public Picture[] sprites { get; set; } = [];
    public float changeFrameSecond { get; set; }

    /// <summary>The image takes the size of each picture.</summary>
    public bool setNativeSize { get; set; } = true;

    protected override void OnFrame()
    {
        if (sprites.Length == 0 || Get<Image>() is not { } image)
            return;
        dTime += GameTime.FrameStep;
        if (dTime > changeFrameSecond)
        {
            dTime = 0;
            frameNum++;
        }
        frameNum %= sprites.Length;
        image.Picture = sprites[frameNum];
        if (setNativeSize)
            image.UseNaturalSize();
    }
}

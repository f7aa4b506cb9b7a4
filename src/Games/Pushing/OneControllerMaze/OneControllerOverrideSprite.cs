namespace Games.OneControllerMaze;

/// <summary>Shows another picture in its object's image, whatever else has been set there during the frame.</summary>
public sealed class OneControllerOverrideSprite(Image image) : Component
{
    /// <summary>Null leaves the image alone.</summary>
    public Picture? OverrideTexture { get; set; }

    protected override void OnLateFrame() => image.Picture = OverrideTexture ?? image.Picture;
}

using SkiaSharp;

namespace Games.Kit;

/// <summary>A landscape with the colour of its ground painted into it: as two layers both would be drawn wherever something moves before them.</summary>
internal sealed class GroundedPicture : Picture
{
    private readonly DrawnPicture whole;
    private readonly Fill ground;
    private Colour painted;

    public GroundedPicture(DrawnPicture landscape, Fill ground)
    {
        this.ground = ground;
        whole = landscape.On(canvas => canvas.Clear(new SKColorF(painted.R, painted.G, painted.B, painted.A)));
    }

    public override Vector2 Size => whole.Size;

    public override PictureRegion At(float pixelsPerUnit, float fullGrown)
    {
        if (painted != ground.Colour)
        {
            painted = ground.Colour;
            whole.Repaint();
        }
        return whole.At(pixelsPerUnit, fullGrown);
    }
}

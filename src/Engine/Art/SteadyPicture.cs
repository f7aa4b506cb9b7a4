using System.Numerics;

namespace Brelvox.Engine.Art;

/// <summary>A picture that is painted once, at one scale: enough for something soft, however large it is shown.</summary>
public sealed class SteadyPicture(Picture picture, float paintedPixelsPerUnit) : Picture
{
    public override Vector2 Size => picture.Size;
    public override bool Alive => picture.Alive;

    public override PictureRegion At(float pixelsPerUnit, float fullGrown) => picture.At(paintedPixelsPerUnit);
}

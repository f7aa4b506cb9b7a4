using System.Numerics;

namespace Brelvox.Engine.Art;

/// <summary>A picture that is painted once, at one scale: for something large and soft that would be painted again and again while it grows.</summary>
public sealed class SteadyPicture(Picture picture, float paintedPixelsPerUnit) : Picture
{
    public override Vector2 Size => picture.Size;
    public override bool Alive => picture.Alive;

    public override PictureRegion At(float pixelsPerUnit, float fullGrown) => picture.At(paintedPixelsPerUnit);
}

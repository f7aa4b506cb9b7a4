using System.Numerics;
using Brelvox.Engine.Drawing;

namespace Brelvox.Engine.Art;

/// <summary>A part of a picture, on its own. It shares what is painted of the whole.</summary>
/// <param name="part">In shares of the whole (0 to 1 each way, y up).</param>
public sealed class PictureDetail(Picture whole, Area part) : Picture
{
    public override Vector2 Size => whole.Size * part.Size;

    public override bool Alive => whole.Alive;

    public override PictureRegion At(float pixelsPerUnit, float fullGrown)
    {
        var region = whole.At(pixelsPerUnit, fullGrown);
        float width = region.U1 - region.U0,
            height = region.V1 - region.V0;
        return new PictureRegion(
            region.Page,
            region.U0 + width * part.Min.X,
            region.V0 + height * (1 - part.Max.Y),
            region.U0 + width * part.Max.X,
            region.V0 + height * (1 - part.Min.Y)
        );
    }
}

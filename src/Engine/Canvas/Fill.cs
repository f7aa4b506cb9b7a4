using Brelvox.Engine.Art;

namespace Brelvox.Engine.Canvas;

/// <summary>Fills the object's box with its colour.</summary>
public sealed class Fill : Graphic
{
    public override void Draw(Painter painter)
    {
        if (Colour.A * painter.GroupAlpha > 0)
            painter.Quad(PictureRegion.Plain, Node.Box, Colour);
    }
}

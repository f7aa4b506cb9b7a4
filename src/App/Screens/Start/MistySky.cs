using SkiaSharp;

namespace Brelvox.UI.Start;

/// <summary>
/// The colours of the gradient above it, with mist before them. They are one picture, since each layer of the sky is drawn again wherever
/// something moves over it; and a small one, since it is soft.
/// </summary>
internal sealed class MistySky : Graphic
{
    private const float PixelsPerUnit = 0.4f;

    private Picture? picture;
    private (Colour Top, Colour Bottom) painted;

    public override void Draw(Painter painter)
    {
        var gradient = Node.Parent!.Get<Gradient>()!;
        if (picture is null || painted != (gradient.Top, gradient.Bottom))
        {
            painted = (gradient.Top, gradient.Bottom);
            var mist = Scenery.Art("nebula");
            var sky = (mist as DrawnPicture)?.On(canvas => PaintColours(canvas, mist.Size.Y));
            picture = new SteadyPicture(sky ?? mist, PixelsPerUnit);
        }
        painter.Picture(picture, Node.Box, Colour);
    }

    private void PaintColours(SKCanvas canvas, float height)
    {
        using var paint = new SKPaint();
        using var shader = SKShader.CreateLinearGradient(
            new SKPoint(0, 0),
            new SKPoint(0, height),
            [ToSkia(painted.Top), ToSkia(painted.Bottom)],
            SKShaderTileMode.Clamp
        );
        paint.Shader = shader;
        canvas.DrawPaint(paint);
    }

    private static SKColor ToSkia(Colour colour) => new(Part(colour.R), Part(colour.G), Part(colour.B));

    private static byte Part(float share) => (byte)MathF.Round(share * byte.MaxValue);
}

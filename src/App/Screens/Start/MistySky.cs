using SkiaSharp;

namespace Brelvox.UI.Start;

/// <summary>
/// The colours of the gradient above it, with mist before them. They are one picture, since each layer of the sky is drawn again wherever
/// something moves over it; and a small one, since it is soft.
/// </summary>
internal sealed class MistySky : Graphic
{
    private const float PixelsPerUnit = 0.4f;

    private static readonly Vector2 Size = new(1920, 1080);

    private Picture? picture;
    private (Colour Top, Colour Bottom) painted;

    public override void Draw(Painter painter)
    {
        var gradient = Node.Parent!.Get<Gradient>()!;
        if (picture is null || painted != (gradient.Top, gradient.Bottom))
        {
            painted = (gradient.Top, gradient.Bottom);
            picture = new SteadyPicture(new DrawnPicture(Size, canvas => Paint(canvas, painted)), PixelsPerUnit);
        }
        painter.Picture(picture, Node.Box, Colour);
    }

    private static void Paint(SKCanvas canvas, (Colour Top, Colour Bottom) colours)
    {
        using var paint = new SKPaint();
        using var shader = SKShader.CreateLinearGradient(
            new SKPoint(0, 0),
            new SKPoint(0, Size.Y),
            [ToSkia(colours.Top), ToSkia(colours.Bottom)],
            SKShaderTileMode.Clamp
        );
        paint.Shader = shader;
        canvas.DrawPaint(paint);
        (Scenery.Art("nebula") as DrawnPicture)?.DrawOn(canvas);
    }

    private static SKColor ToSkia(Colour colour) => new(Part(colour.R), Part(colour.G), Part(colour.B));

    private static byte Part(float share) => (byte)MathF.Round(share * byte.MaxValue);
}

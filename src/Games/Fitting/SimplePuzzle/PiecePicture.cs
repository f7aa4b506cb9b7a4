/*
 * Draws a jigsaw piece from its four Sides as a closed path with a fill, a shaded rim and an
 * outline. Create makes the image node and calls Show, which can be called again when the sides or
 * the colour change. Show paints sides that are already turned and does not turn the finished
 * picture, which is why the light stays at the top.
 */
using SkiaSharp;

namespace Games.SimplePuzzle;

/// <summary>Draws a piece of the jigsaw, lit from above however it lies.</summary>
public sealed class PiecePicture : Component
{
    /// <summary>A cell with a tab on each side.</summary>
    public const float Size = 304;

    private const float Half = CellField.UsualCell / 2;
    private const float Outline = 7;

    private DrawnPicture? picture;

    public static PiecePicture Create(Node parent, Sides sides, Colour colour)
    {
        var image = Make.Picture(parent, null, "shape", new Vector2(Size));
        image.CatchesPointer = false;
        var piece = image.Node.Add<PiecePicture>();
        piece.Show(sides, colour);
        return piece;
    }

    public void Show(Sides sides, Colour colour)
    {
        // The component owns its picture, so the old one is released before another takes its
        // place; OnDestroyed releases the last.
        picture?.Release();
        Get<Image>()!.Picture = picture = new DrawnPicture(new Vector2(Size), canvas => Paint(canvas, sides, colour));
    }

    protected override void OnDestroyed() => picture?.Release();

    private static void Paint(SKCanvas canvas, Sides sides, Colour colour)
    {
        using var shape = Shape(sides);
        using var paint = new SKPaint { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
        void Layer(Colour ink, float stroke = 0, float lower = 0)
        {
            paint.ColorF = new SKColorF(ink.R, ink.G, ink.B, ink.A);
            (paint.IsStroke, paint.StrokeWidth) = (stroke > 0, stroke);
            canvas.Translate(0, lower);
            canvas.DrawPath(shape, paint);
            canvas.Translate(0, -lower);
        }
        canvas.Translate(Size / 2, Size / 2);
        Layer(colour);
        canvas.Save();
        // Inside the clip, a stroke 14 wide moved up by 7 leaves a dark band at the bottom edges
        // and nothing at the top; one 10 wide moved down by 5 lights the top edges.
        canvas.ClipPath(shape, antialias: true);
        Layer(Make.Ink.WithAlpha(0.18f), stroke: 14, lower: -7);
        Layer(Colour.White.WithAlpha(0.6f), stroke: 10, lower: 5);
        canvas.Restore();
        Layer(MazeColours.Shade(colour, 0.9f), Outline);
    }

    private static SKPath Shape(Sides sides)
    {
        var corner = $"M{-Half} {-Half}";
        // Select passes the index as the number of quarters, so the order must run clockwise from
        // the top, where the path starts.
        var around = new[] { sides.Top, sides.Right, sides.Bottom, sides.Left }.Select(Side);
        return SKPath.ParseSvgPathData($"{corner} {string.Join(' ', around)} Z");
    }

    /// <summary>A side as path text: drawn as the top one, from left to right, then turned into its place.</summary>
    private static string Side(int bulge, int quarters)
    {
        string At(float along, float outward)
        {
            // A blank (-1) mirrors the tab inward and so matches its curve; 0 puts all points on
            // the straight edge.
            var point = new Vector2(along, -Half - outward * bulge);
            for (var turn = 0; turn < quarters; turn++)
                point = new Vector2(-point.Y, point.X);
            return $"{point.X} {point.Y}";
        }
        return $"L{At(-26, 0)} C{At(-10, 0)} {At(-16, 9)} {At(-21, 16)} C{At(-31, 32)} {At(-18, 46)} {At(0, 46)} "
            + $"C{At(18, 46)} {At(31, 32)} {At(21, 16)} C{At(16, 9)} {At(10, 0)} {At(26, 0)} L{At(Half, 0)}";
    }
}

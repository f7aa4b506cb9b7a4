/*
 * Paints each sign once, when the type is first used, and keeps the result in All, from which Of
 * hands out the shared layers. Paint strokes one centre line with pens of different widths for the
 * outline, rim and body, so these follow each other at an even distance. Bricks, gold and shine
 * are drawn across the whole area and clipped to the body.
 */
using SkiaSharp;

namespace Brelvox.UI.Dungeon;

/// <summary>The five layers of a digit or the slash, all painted from the one stroke that writes it.</summary>
internal sealed record DigitPictures(Picture Base, Picture Color, Picture Bricks, Picture Gold, Picture Shine)
{
    /// <summary>
    /// Must stay above All: static fields are initialised in the order they are written, and Layer
    /// reads Size while All is being built.
    /// </summary>
    public static readonly Vector2 Size = new(170, 230);

    /// <summary>
    /// Widths count across the stroke, so the rim shows (56 - 38) / 2 = 9 beyond the body and the
    /// outline 6 more. A stroke needs 34 around it to stay within Size; the 4 reaches x = 130 and
    /// its outline 164 of 170.
    /// </summary>
    private const float BodyWidth = 38,
        RimWidth = 56,
        OutlineWidth = 68,
        BrickHeight = 28,
        BrickWidth = 44;

    private static readonly Dictionary<char, DigitPictures> All = new Dictionary<char, string>
    {
        ['0'] = "M85 48 C30 48 30 182 85 182 C140 182 140 48 85 48 Z",
        ['1'] = "M58 74 L94 48 V182",
        ['2'] = "M48 78 C54 36 124 38 122 84 C120 116 70 140 48 182 H124",
        ['3'] = "M50 62 C80 34 122 52 117 82 Q113 108 80 112 Q124 114 123 148 C120 190 68 190 47 166",
        ['4'] = "M105 182 V48 L40 146 H130",
        ['5'] = "M118 48 H58 L53 108 C92 88 126 112 123 144 C120 188 70 192 48 167",
        ['6'] = "M106 48 C62 54 44 104 46 144 C48 196 124 196 124 144 C124 98 60 96 47 136",
        ['7'] = "M46 48 H124 Q84 110 74 182",
        ['8'] = "M85 111 C36 104 42 48 85 48 C128 48 134 104 85 111 C28 118 36 182 85 182 C134 182 142 118 85 111 Z",
        ['9'] = "M64 182 C108 176 126 126 124 86 C122 34 46 34 46 86 C46 132 110 134 123 94",
        ['/'] = "M108 52 L62 178",
    }.ToDictionary(sign => sign.Key, sign => Paint(sign.Value));

    /// <returns>Null for a sign that is neither a digit nor the slash.</returns>
    public static DigitPictures? Of(char sign) => All.GetValueOrDefault(sign);

    private static DigitPictures Paint(string stroke)
    {
        // The drawing callbacks hold on to this path, so it must not be disposed when Paint
        // returns.
        var path = SKPath.ParseSvgPathData(stroke);
        return new DigitPictures(
            Layer(canvas =>
            {
                // The wider outline goes first; drawn second, it would cover the rim.
                Write(canvas, OutlineWidth, 0xff24204a);
                Write(canvas, RimWidth, SKColors.White);
            }),
            Layer(canvas => Write(canvas, BodyWidth, SKColors.White)),
            Layer(canvas => LayBricks(ClipToBody(canvas))),
            Layer(canvas => Wash(ClipToBody(canvas), 0xfffff2a8, 0xffffa716)),
            Layer(canvas => Wash(ClipToBody(canvas), 0x70ffffff, 0x00ffffff))
        );

        void Write(SKCanvas canvas, float width, SKColor colour)
        {
            using var pen = Pen(width, colour);
            canvas.DrawPath(path, pen);
        }

        // Turns the stroke into a filled shape and clips to it. The clip stays on the canvas until
        // Layer restores it, and the canvas is returned so that the call can be nested.
        SKCanvas ClipToBody(SKCanvas canvas)
        {
            using var pen = Pen(BodyWidth, SKColors.White);
            using var body = pen.GetFillPath(path, 4);
            canvas.ClipPath(body, antialias: true);
            return canvas;
        }
    }

    private static DrawnPicture Layer(Action<SKCanvas> draw) =>
        new(
            Size,
            canvas =>
            {
                using var restore = new SKAutoCanvasRestore(canvas);
                draw(canvas);
            }
        );

    private static void LayBricks(SKCanvas canvas)
    {
        using var pen = Pen(3, 0x48200a00);
        for (var row = 0; row * BrickHeight < Size.Y; row++)
        {
            var y = row * BrickHeight;
            canvas.DrawLine(0, y, Size.X, y, pen);
            // Odd rows start half a brick in, at 22 instead of 0.
            for (var x = row % 2 * BrickWidth / 2; x < Size.X; x += BrickWidth)
                canvas.DrawLine(x, y, x, y + BrickHeight, pen);
        }
    }

    private static void Wash(SKCanvas canvas, SKColor top, SKColor bottom)
    {
        // The colours change only between y = 30 and 170; Clamp holds the end colours beyond, so
        // the shine is fully transparent below 170.
        using var shader = SKShader.CreateLinearGradient(new(0, 30), new(0, 170), [top, bottom], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawPaint(paint);
    }

    private static SKPaint Pen(float width, SKColor colour) =>
        new()
        {
            IsAntialias = true,
            IsStroke = true,
            StrokeWidth = width,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
            Color = colour,
        };
}

/*
 * Builds SkiaSharp paths from centres, sizes and points, in coordinates whose y runs downwards.
 * Ovals and boxes get their rectangle from Around, figures made of points go through Through, and
 * Outline turns a line into an area that can be filled. Every method returns a new path, which
 * passes to the caller, while the builders and paints used on the way are disposed.
 */
using System.Numerics;
using SkiaSharp;

namespace Brelvox.Server.Pictures;

/// <summary>Outlines for a <see cref="Painting"/> to fill.</summary>
internal static class Shape
{
    public static SKPath Ellipse(Vector2 centre, float width, float height)
    {
        using var path = new SKPathBuilder();
        path.AddOval(Around(centre, width, height));
        return path.Detach();
    }

    public static SKPath Circle(Vector2 centre, float radius) => Ellipse(centre, radius * 2, radius * 2);

    public static SKPath Box(Vector2 centre, float width, float height, float corner)
    {
        using var path = new SKPathBuilder();
        path.AddRoundRect(Around(centre, width, height), corner, corner);
        return path.Detach();
    }

    /// <summary>A star, or with both radii alike a regular figure; its corners are round.</summary>
    public static SKPath Star(Vector2 centre, int points, float outer, float inner, float corner)
    {
        var corners = Enumerable
            .Range(0, points * 2)
            .Select(i =>
            {
                // Corner 0 points straight up, because y runs downwards, and the rest follow
                // clockwise. With 5 points there are 10 corners, 36 degrees apart: even ones lie
                // on the outer radius, odd ones on the inner.
                var (sin, cos) = MathF.SinCos(MathF.PI * i / points);
                return centre + new Vector2(sin, -cos) * (i % 2 == 0 ? outer : inner);
            });
        using var sharp = Through(corners, isClosed: true);
        using var rounding = SKPathEffect.CreateCorner(corner * 2);
        // The paint keeps its default fill style, so GetFillPath only applies the rounding and
        // adds no stroke.
        using var paint = new SKPaint { PathEffect = rounding };
        return paint.GetFillPath(sharp);
    }

    public static SKPath Polygon(Vector2[] corners) => Through(corners, isClosed: true);

    /// <summary>A line through the points, as a round brush draws it.</summary>
    public static SKPath Stroke(Vector2[] points, float thickness)
    {
        using var line = Through(points, isClosed: false);
        return Outline(line, thickness);
    }

    /// <summary>What a round brush covers on its way along the path.</summary>
    public static SKPath Outline(SKPath path, float thickness)
    {
        // Half the thickness falls on each side of the path: an edge of 6 reaches 3 beyond the
        // shape.
        using var brush = new SKPaint
        {
            Style = SKPaintStyle.Stroke,
            StrokeWidth = thickness,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
        };
        return brush.GetFillPath(path);
    }

    private static SKPath Through(IEnumerable<Vector2> points, bool isClosed)
    {
        using var path = new SKPathBuilder();
        path.AddPoly(points.Select(point => new SKPoint(point.X, point.Y)).ToArray(), isClosed);
        return path.Detach();
    }

    /// <summary>
    /// Centre (320, 500) with 900 by 220 gives left -130 and top 390.
    /// </summary>
    private static SKRect Around(Vector2 centre, float width, float height) =>
        SKRect.Create(centre.X - width / 2, centre.Y - height / 2, width, height);
}

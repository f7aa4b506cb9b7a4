using System.Numerics;

namespace Brelvox.Server.Pictures;

/// <summary>A shape as a rule that tells how far a point lies outside it, with the box it fills.</summary>
internal sealed record Shape(Vector2 From, Vector2 To, Func<Vector2, float> Distance)
{
    public static Shape Ellipse(Vector2 centre, float width, float height)
    {
        var radii = new Vector2(width, height) / 2;
        return new(
            centre - radii,
            centre + radii,
            point => (((point - centre) / radii).Length() - 1) * Math.Min(radii.X, radii.Y)
        );
    }

    public static Shape Circle(Vector2 centre, float radius) => Ellipse(centre, radius * 2, radius * 2);

    public static Shape Box(Vector2 centre, float width, float height, float corner)
    {
        var half = new Vector2(width, height) / 2;
        return new(
            centre - half,
            centre + half,
            point =>
            {
                var beyond = Vector2.Abs(point - centre) - half + new Vector2(corner);
                return Vector2.Max(beyond, Vector2.Zero).Length() + Math.Min(Math.Max(beyond.X, beyond.Y), 0) - corner;
            }
        );
    }

    /// <summary>A star, or with both radii alike a regular figure; its corners are round.</summary>
    public static Shape Star(Vector2 centre, int points, float outer, float inner, float corner)
    {
        var corners = Enumerable
            .Range(0, points * 2)
            .Select(i =>
            {
                float angle = (MathF.PI * i / points) - (MathF.PI / 2);
                return centre + (new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * ((i % 2 == 0 ? outer : inner) - corner));
            })
            .ToArray();
        return new(
            centre - new Vector2(outer),
            centre + new Vector2(outer),
            point =>
            {
                bool isInside = false;
                for (int i = 0, before = corners.Length - 1; i < corners.Length; before = i++)
                {
                    Vector2 from = corners[before],
                        to = corners[i];
                    if (
                        from.Y > point.Y != to.Y > point.Y
                        && point.X < ((to.X - from.X) * (point.Y - from.Y) / (to.Y - from.Y)) + from.X
                    )
                        isInside = !isInside;
                }
                float edge = ToLine(point, corners[^1], corners[0]);
                for (int i = 1; i < corners.Length; i++)
                    edge = Math.Min(edge, ToLine(point, corners[i - 1], corners[i]));
                return (isInside ? -edge : edge) - corner;
            }
        );
    }

    /// <summary>A line through the points, as a round brush draws it.</summary>
    public static Shape Stroke(Vector2[] points, float thickness)
    {
        var half = new Vector2(thickness / 2);
        return new(
            points.Aggregate(Vector2.Min) - half,
            points.Aggregate(Vector2.Max) + half,
            point =>
            {
                float nearest = Vector2.Distance(point, points[0]);
                for (int i = 1; i < points.Length; i++)
                    nearest = Math.Min(nearest, ToLine(point, points[i - 1], points[i]));
                return nearest - half.X;
            }
        );
    }

    public Shape Wider(float by) => new(From - new Vector2(by), To + new Vector2(by), point => Distance(point) - by);

    private static float ToLine(Vector2 point, Vector2 from, Vector2 to)
    {
        Vector2 along = to - from,
            offset = point - from;
        float part = Math.Clamp(Vector2.Dot(offset, along) / Math.Max(along.LengthSquared(), 0.0001f), 0, 1);
        return (offset - (along * part)).Length();
    }
}

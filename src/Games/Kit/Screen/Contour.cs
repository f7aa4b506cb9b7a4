using System.Globalization;

namespace Games.Kit;

/// <summary>A flat shape by its outline, which doesn't cross itself. It reaches about 1 from its middle, y up.</summary>
public sealed class Contour(IEnumerable<Vector2> points)
{
    private const int CurveSteps = 8;
    private const float WrittenUnits = 10,
        EdgeShade = 0.5f;

    public static Contour Circle { get; } = Regular(40);
    public static Contour Star { get; } = new(Enumerable.Range(0, 10).Select(i => Polar.Point(36 * i, i % 2 == 0 ? 1 : 0.48f)));
    public static Contour Heart { get; } = Mirrored("0,4 ~2,9 6,8 ~10,7 9,2 ~8,-3 0,-9");
    public static Contour Moon { get; } = Parse("4,9 ~-9,10 -9,0 ~-9,-10 4,-9 7,-7 ~-3,-7 -3,0 ~-3,7 7,7");

    public Vector2[] Points { get; } = [.. points];

    /// <summary>Clockwise, and standing on a side.</summary>
    public static Contour Regular(int corners) =>
        new(Enumerable.Range(0, corners).Select(i => Polar.Point(180 + (i + 0.5f) * 360 / corners, 1)));

    /// <param name="text">Points as "x,y" from -10 to 10. One written "~x,y" is not touched: it bends the line between its neighbours.</param>
    public static Contour Parse(string text)
    {
        var line = new List<Vector2>();
        Vector2? bend = null;
        foreach (var word in text.Split(' '))
        {
            var numbers = Array.ConvertAll(
                word.TrimStart('~').Split(','),
                part => float.Parse(part, CultureInfo.InvariantCulture)
            );
            var point = new Vector2(numbers[0], numbers[1]) / WrittenUnits;
            if (word.StartsWith('~'))
            {
                bend = point;
                continue;
            }
            if (bend is { } pull)
                line.AddRange(Curve(line[^1], pull, point));
            line.Add(point);
            bend = null;
        }
        return new Contour(line);
    }

    /// <param name="half">The right half as for <see cref="Parse"/>, from the middle line to the middle line.</param>
    public static Contour Mirrored(string half)
    {
        var right = Parse(half).Points;
        return new Contour([.. right, .. right[1..^1].Reverse().Select(point => point with { X = -point.X })]);
    }

    public bool Contains(Vector2 point) => PictureOutline.Contains([Points], point);

    /// <summary>Filled, with an edge in a dark shade of its colour. It takes no taps.</summary>
    public Node Fill(Node parent, float radius, Colour colour, Vector2 at = default, float edge = 5)
    {
        var node = Make.Box(parent, "shape", new Vector2(2 * radius), at);
        node.Add(new Polygon { Colour = colour, CatchesPointer = false }).Set(Scaled(radius));
        Trace(node, radius, Colour.Lerp(colour, Colour.Black, EdgeShade), edge);
        return node;
    }

    /// <summary>Only as a line.</summary>
    public Node Trace(Node parent, float radius, Colour colour, float width, Vector2 at = default, bool isClosed = true)
    {
        var node = Make.Box(parent, "line", new Vector2(2 * radius), at);
        node.Add(
                new Line
                {
                    Colour = colour,
                    Width = width,
                    IsClosed = isClosed,
                }
            )
            .Set(Scaled(radius));
        return node;
    }

    private static IEnumerable<Vector2> Curve(Vector2 from, Vector2 pull, Vector2 to) =>
        Enumerable
            .Range(1, CurveSteps - 1)
            .Select(step => (float)step / CurveSteps)
            .Select(share => Vector2.Lerp(Vector2.Lerp(from, pull, share), Vector2.Lerp(pull, to, share), share));

    private Vector2[] Scaled(float radius) => Array.ConvertAll(Points, point => point * radius);
}

using System.Globalization;
using System.Numerics;

namespace Brelvox.Server.Pictures;

/// <summary>The things that the server's pictures are made of: little fellows, numbers, medals, a tower.</summary>
internal static class Figures
{
    private static readonly (int Light, int Full)[] Colours =
    [
        (0xff9d7a, 0xf0553c),
        (0x8fd8ff, 0x2f8fe0),
        (0xffe27a, 0xf5a623),
        (0xa7e86b, 0x4fb54a),
        (0xd7a6ff, 0x9152d8),
    ];

    /// <summary>Strokes of each sign on a field 6 wide and 10 high.</summary>
    private static readonly Dictionary<char, string[]> Signs = new()
    {
        ['0'] = ["3,0 4.8,.7 6,3 6,7 4.8,9.3 3,10 1.2,9.3 0,7 0,3 1.2,.7 3,0"],
        ['1'] = ["1,2 3.2,0 3.2,10"],
        ['2'] = ["0,2.6 .9,.7 3,0 5,.7 5.8,2.6 5,5 0,10 6,10"],
        ['3'] = [".3,1.2 2,.1 3.6,0 5.3,1 5.5,3 4.4,4.5 2.4,4.8", "2.4,4.8 4.6,5.2 6,7 5.6,8.9 3.8,10 2,9.9 .2,8.8"],
        ['4'] = ["4.6,10 4.6,0 0,7 6,7"],
        ['5'] = ["5.6,0 1,0 .5,4.6 2.8,3.8 5,4.6 6,6.8 5.3,9 3.3,10 1.6,9.9 .1,9"],
        ['6'] = ["5,.3 2.6,1.8 .8,4.6 .1,7.2 1.1,9.3 3,10 5,9.3 5.9,7.2 5,5.1 3,4.4 1.2,5.2 .2,6.9"],
        ['7'] = ["0,0 6,0 2.2,10"],
        ['8'] =
        [
            "3,4.7 1,3.8 .5,2.2 1.4,.5 3,0 4.6,.5 5.5,2.2 5,3.8 3,4.7 .9,5.8 0,7.6 1.1,9.5 3,10 4.9,9.5 6,7.6 5.1,5.8 3,4.7",
        ],
        ['9'] = ["1,9.7 3.4,8.2 5.2,5.4 5.9,2.8 4.9,.7 3,0 1,.7 .1,2.8 1,4.9 3,5.6 4.8,4.8 5.8,3.1"],
        ['+'] = ["3,2 3,8", "0,5 6,5"],
        ['='] = ["0,3.5 6,3.5", "0,6.5 6,6.5"],
        ['?'] = [".3,2.5 1.1,.7 3,0 4.9,.7 5.7,2.5 4.9,4.2 3.2,5.3 3,7", "3,9.9 3,10"],
    };

    public static Painting Sign(this Painting painting, char sign, Vector2 centre, float height, int colour = Painting.Edge)
    {
        foreach (string stroke in Signs[sign])
        {
            var points = stroke
                .Split(' ')
                .Select(point => point.Split(','))
                .Select(point => centre + (new Vector2(Number(point[0]) - 3, Number(point[1]) - 5) * height / 10))
                .ToArray();
            painting.Fill(Shape.Stroke(points.Length > 4 ? Rounded(points) : points, height / 6), colour);
        }
        return painting;
    }

    /// <summary>A little fellow with a face; the number chooses its colour and shape.</summary>
    public static Painting Fellow(this Painting painting, int kind, Vector2 centre, float size)
    {
        Vector2 At(float x, float y) => centre + (new Vector2(x, y) * size);
        var (light, full) = Colours[kind % Colours.Length];
        var body = (kind % Colours.Length) switch
        {
            0 => Shape.Circle(centre, size * 0.44f),
            1 => Shape.Box(centre, size * 0.84f, size * 0.8f, size * 0.2f),
            2 => Shape.Star(At(0, 0.03f), 5, size * 0.53f, size * 0.36f, size * 0.1f),
            3 => Shape.Star(At(0, 0.1f), 3, size * 0.6f, size * 0.36f, size * 0.14f),
            _ => Shape.Star(centre, 6, size * 0.5f, size * 0.43f, size * 0.1f),
        };
        painting.Fill(Shape.Ellipse(At(0, 0.47f), size * 0.7f, size * 0.1f), 0x1b2a55, strength: 0.18f);
        painting.FillEdged(body, light, full, size * 0.035f);
        foreach (int side in new[] { -1, 1 })
        {
            painting.Fill(Shape.Ellipse(At(side * 0.13f, 0), size * 0.09f, size * 0.14f), 0x1d2a52);
            painting.Fill(Shape.Circle(At((side * 0.13f) + 0.015f, -0.035f), size * 0.018f), 0xffffff);
            painting.Fill(Shape.Ellipse(At(side * 0.25f, 0.1f), size * 0.09f, size * 0.06f), 0xff8fa3, strength: 0.8f);
        }
        return painting.Fill(
            Shape.Stroke([At(-0.08f, 0.1f), At(-0.04f, 0.135f), At(0.04f, 0.135f), At(0.08f, 0.1f)], size * 0.03f),
            0x1d2a52
        );
    }

    public static Painting NightSky(this Painting painting, int width, int height, int seed)
    {
        painting.Fill(Shape.Box(new Vector2(width, height) / 2, width + 4, height + 4, 0), 0x2b3a7d, 0x6a68d2);
        var random = new Random(seed);
        for (int star = 0; star < 40; star++)
            painting.Fill(
                Shape.Circle(new Vector2(random.Next(width), random.Next(height)), 1 + (random.NextSingle() * 2.5f)),
                0xffffff,
                strength: 0.7f
            );
        return painting;
    }

    /// <summary>Cuts the corners of a curve, but leaves its ends where they are.</summary>
    private static Vector2[] Rounded(Vector2[] points) =>
        [
            points[0],
            .. points
                .Zip(points.Skip(1))
                .SelectMany(pair =>
                    new[] { Vector2.Lerp(pair.First, pair.Second, 0.2f), Vector2.Lerp(pair.First, pair.Second, 0.8f) }
                ),
            points[^1],
        ];

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}

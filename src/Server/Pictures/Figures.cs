/*
 * Draws small faced figures and a starry background by filling shapes one over another on the
 * caller's painting. Both methods hand the painting back, so calls can be chained. The sky covers
 * the whole area and has to come before any figure meant to stand in it.
 */
using System.Numerics;

namespace Brelvox.Server.Pictures;

/// <summary>The things that the server's pictures are made of: little fellows and the night sky.</summary>
internal static class Figures
{
    /// <summary>
    /// The place in this list also picks the body in Fellow, so a sixth pair would share the last
    /// shape there.
    /// </summary>
    private static readonly (int Light, int Full)[] Colours =
    [
        (0xff9d7a, 0xf0553c),
        (0x8fd8ff, 0x2f8fe0),
        (0xffe27a, 0xf5a623),
        (0xa7e86b, 0x4fb54a),
        (0xd7a6ff, 0x9152d8),
    ];

    /// <summary>A little fellow with a face; the number chooses its colour and shape.</summary>
    public static Painting Fellow(this Painting painting, int kind, Vector2 centre, float size)
    {
        // Offsets are fractions of the size, with y growing downwards: at size 100, At(0, 0.47f)
        // lies 47 below the centre.
        Vector2 At(float x, float y) => centre + (new Vector2(x, y) * size);
        // Kinds repeat after the last colour, so 7 looks like 2; a negative one would fall outside
        // the array.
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
            // The glint shifts to the right in both eyes, not mirrored like the cheeks.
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
        // Reaches 2 beyond each side, so the box's edge stays out of the picture.
        painting.Fill(Shape.Box(new Vector2(width, height) / 2, width + 4, height + 4, 0), 0x2b3a7d, 0x6a68d2);
        // The same seed and measures give the same stars; another draw inside the loop would move
        // them.
        var random = new Random(seed);
        for (int star = 0; star < 40; star++)
            painting.Fill(
                Shape.Circle(new Vector2(random.Next(width), random.Next(height)), 1 + (random.NextSingle() * 2.5f)),
                0xffffff,
                strength: 0.7f
            );
        return painting;
    }
}

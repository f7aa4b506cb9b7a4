/*
 * Sets lines in which capital letters become little fellows, and adds plates, arrows and stars for
 * the puzzles' pictures. Formula places one line sign by sign; Formulas stacks several of them and
 * Plate frames a single one. All three rely on Width, which must measure a sign just as Formula
 * draws it, or lines drift off centre.
 */
using System.Numerics;
using Brelvox.Server.Pictures;

namespace Brelvox.Server.Comets;

/// <summary>What the puzzles' pictures have in common. In a formula the letters A to D are little fellows.</summary>
internal static class Marks
{
    /// <summary>
    /// Both the drawn size and the width of a fellow, relative to the letters beside it.
    /// </summary>
    private const float FellowSize = 1.3f;

    /// <param name="firstFellow">The kind of fellow that A is.</param>
    public static Painting Formula(this Painting painting, string line, Vector2 centre, float size, int firstFellow)
    {
        // Only ever shrinks: a line wider than 1240 is scaled down to about that width.
        size *= MathF.Min(1, (CometPuzzle.Room.X - 40) / Width(line, size));
        // Measured again, since the size may have changed.
        float x = centre.X - Width(line, size) / 2;
        foreach (char sign in line)
        {
            float width = Width($"{sign}", size);
            var at = centre with { X = x + width / 2 };
            if (char.IsAsciiLetterUpper(sign))
                painting.Fellow(sign - 'A' + firstFellow, at, size * FellowSize);
            else
                painting.Text($"{sign}", at, size, sign == '?' ? CometPuzzle.Red : Painting.Edge);
            x += width;
        }
        return painting;
    }

    /// <summary>One below the other, the last one underlaid.</summary>
    public static void Formulas(this Painting painting, string[] lines, int firstFellow)
    {
        // Two lines keep the full pitch of 170 and size of 76; six get about 107 and 60. The stack
        // is centred, so its last line lies at last and its first at -last. At least one line is
        // needed.
        float pitch = MathF.Min(170, CometPuzzle.Room.Y / lines.Length),
            size = MathF.Min(76, pitch * 0.56f),
            last = (lines.Length - 1) / 2f * pitch;
        // Painted before the lines, so that it lies beneath the last one.
        painting.Fill(
            Shape.Box(new Vector2(0, last), MathF.Min(CometPuzzle.Room.X, Width(lines[^1], size) + 70), size * 1.6f, 30),
            0xffffff
        );
        foreach (var (row, line) in lines.Index())
            painting.Formula(line, new Vector2(0, row * pitch - last), size, firstFellow);
    }

    /// <summary>What is asked for, on a plate of its own.</summary>
    public static Painting Plate(this Painting painting, string line, Vector2 centre, int firstFellow)
    {
        float size = MathF.Min(96, 96 * 560 / Width(line, 96));
        return painting
            .FillEdged(Shape.Box(centre, Width(line, size) + 90, 190, 40), 0xffffff, 0xffe3ea)
            .Formula(line, centre, size, firstFellow);
    }

    public static Painting Arrow(this Painting painting, Vector2 centre, Vector2 way, float length)
    {
        // Turns steps along the arrow and across it into points. The way should have length 1, or
        // the arrow grows and shrinks with it.
        Vector2 At(float along, float aside) => centre + (way * along + new Vector2(-way.Y, way.X) * aside) * length;
        return painting.FillEdged(
            Shape.Polygon([
                At(0.5f, 0),
                At(0, 0.38f),
                At(0, 0.15f),
                At(-0.5f, 0.15f),
                At(-0.5f, -0.15f),
                At(0, -0.15f),
                At(0, -0.38f),
            ]),
            0xffb05e,
            0xff8a3c,
            length / 16
        );
    }

    /// <summary>
    /// Notches, rounding and edge all follow the radius, so a star keeps its shape at any size.
    /// </summary>
    public static Painting PaintStar(this Painting painting, Vector2 centre, float radius) =>
        painting.FillEdged(Shape.Star(centre, 5, radius, radius * 0.52f, radius * 0.08f), 0xfff3a0, 0xffc93c, radius / 10);

    /// <summary>
    /// Signs are measured one by one, because Formula also places them singly.
    /// </summary>
    private static float Width(string line, float size) =>
        line.Sum(sign => char.IsAsciiLetterUpper(sign) ? size * FellowSize : Lettering.Width($"{sign}", size));
}

using System.Numerics;
using Brelvox.Server.Games;

namespace Brelvox.Server.Pictures;

/// <summary>The pictures the server gives, each painted when it is asked for. The game keeps them under their names, so a name always means the same picture.</summary>
internal static class Gallery
{
    private const int Row = 200,
        Margin = 60;

    private const string CometTail = """
        <svg xmlns="http://www.w3.org/2000/svg" width="480" height="360">
          <linearGradient id="fade"><stop stop-color="#fff1a8" stop-opacity=".8"/><stop offset="1" stop-color="#fff1a8" stop-opacity="0"/></linearGradient>
          <path d="M170 150Q300 40 470 10Q400 60 350 100Q420 80 475 70Q400 130 360 160Q410 150 465 135Q340 230 200 260Z" fill="url(#fade)"/>
        </svg>
        """;

    /// <summary>The lines of a puzzle such as "A+B=7", one below the other. A letter is a little fellow.</summary>
    public static byte[] Puzzle(IReadOnlyList<string> lines, int seed)
    {
        int width = lines.Max(line => line.Sum(WidthOf)) + (Margin * 2),
            height = (lines.Count * Row) + (Margin * 2);
        using var painting = new Painting(width, height);
        painting.Fill(Shape.Box(new Vector2(width, height) / 2, width + 4, height + 4, 0), 0xfff6e0, 0xffe6b5);
        for (int row = 0; row < lines.Count; row++)
        {
            float y = Margin + (row * Row) + (Row / 2),
                x = Margin;
            if (row > 0)
                painting.Fill(Shape.Box(new Vector2(width / 2f, y - (Row / 2)), width - Margin, 4, 2), 0xc98a3a, strength: 0.35f);
            foreach (char sign in lines[row])
            {
                var centre = new Vector2(x + (WidthOf(sign) / 2f), y);
                if (char.IsAsciiLetterUpper(sign))
                    painting.Fellow(sign - 'A' + seed, centre, 130);
                else
                    painting.Sign(sign, centre, sign is '+' or '=' ? 60 : 88, sign == '?' ? 0xe0543e : Painting.Edge);
                x += WidthOf(sign);
            }
        }
        return painting.ToPng();
    }

    /// <summary>The little fellow of a comet, with its tail across the night sky.</summary>
    public static byte[] Comet(int number)
    {
        const int Width = 480,
            Height = 360;
        using var painting = new Painting(Width, Height).NightSky(Width, Height, number);
        var head = new Vector2(180, 200);
        painting.Svg(CometTail, new Vector2(Width, Height) / 2, new Vector2(Width, Height));
        return painting.Fellow(number, head, 220).ToPng();
    }

    /// <summary>A medal with one to five stars of worth; none is the grey one of a medal still to be won.</summary>
    public static byte[] Medal(int stars)
    {
        const int Size = 256;
        var (light, full) = stars switch
        {
            0 => (0xe6e9f2, 0xa9b2c8),
            <= 2 => (0xf0b98a, 0xb9713a),
            <= 4 => (0xffffff, 0xa8b8d8),
            _ => (0xffe98a, 0xf5a623),
        };
        var centre = new Vector2(Size / 2f, 146);
        using var painting = new Painting(Size, Size);
        painting.Fill(Shape.Box(new Vector2(Size / 2f), Size + 4, Size + 4, 0), 0x2b3a7d, 0x6a68d2);
        foreach (int side in new[] { -1, 1 })
            painting.Fill(Shape.Stroke([new Vector2(128 + (side * 62), 14), centre], 40), 0xf0553c);
        return painting
            .FillEdged(Shape.Circle(centre, 88), light, full, 8)
            .FillEdged(Shape.Star(centre, 5, 54, 30, 6), 0xffffff, light, 6)
            .ToPng();
    }

    /// <summary>The picture of a tower's game, on a hill under the stars.</summary>
    /// <param name="thumbnail">The game's own picture as SVG text. Without one a fellow stands there.</param>
    public static byte[] Tower(string game, int number, string? thumbnail)
    {
        const int Width = 640,
            Height = 480;
        int seed = (Seeds.Number(game) & 0xffff) + number;
        var middle = new Vector2(320, 236);
        using var painting = new Painting(Width, Height).NightSky(Width, Height, seed);
        painting.Fill(Shape.Ellipse(new Vector2(320, 500), 900, 220), 0x62c884, 0x1f6470);
        if (thumbnail is null)
            return painting.Fellow(seed, middle, 320).ToPng();
        painting.FillEdged(Shape.Box(middle, 416, 416, 76), 0xffe88f, 0xffb62e);
        return painting.Svg(thumbnail, middle, new Vector2(388)).ToPng();
    }

    private static int WidthOf(char sign) =>
        char.IsAsciiLetterUpper(sign) ? 140
        : char.IsAsciiDigit(sign) ? 72
        : 92;
}

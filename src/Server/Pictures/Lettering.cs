using System.Collections.Concurrent;
using System.Numerics;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Brelvox.Server.Pictures;

/// <summary>Writes into a painting, with the fonts that the game uses.</summary>
internal static partial class Lettering
{
    private const float LineHeight = 1.3f,
        HalfCapital = 0.37f;

    private static readonly ConcurrentDictionary<string, SKTypeface> Faces = new();

    /// <summary>One line around its middle.</summary>
    public static Painting Text(
        this Painting painting,
        string text,
        Vector2 centre,
        float size,
        int colour = Painting.Edge,
        string language = "ja"
    )
    {
        using var font = Font(size, language);
        using var paint = new SKPaint { IsAntialias = true, Color = new SKColor((uint)colour).WithAlpha(255) };
        painting.Canvas.DrawText(text, centre.X, centre.Y + size * HalfCapital, SKTextAlign.Center, font, paint);
        return painting;
    }

    /// <summary>Breaks the text into lines, and makes it smaller until it fits the box.</summary>
    public static Painting Paragraph(
        this Painting painting,
        string text,
        Vector2 centre,
        Vector2 box,
        float size,
        string language
    )
    {
        // Lines that were broken by hand rather grow a little smaller than break again.
        if (
            text.Contains('\n')
            && box.X / text.Split('\n').Max(line => Width(line, size, language)) is < 1 and > 0.74f and var fit
        )
            size = MathF.Floor(size * fit);
        var lines = Lines(text, box.X, size, language);
        while (lines.Count * size * LineHeight > box.Y || lines.Any(line => Width(line, size, language) > box.X))
            lines = Lines(text, box.X, --size, language);
        lines = Even(lines, text, box.X, size, language);
        foreach (var (row, line) in lines.Index())
            painting.Text(
                line,
                centre + new Vector2(0, (row - (lines.Count - 1) / 2f) * size * LineHeight),
                size,
                language: language
            );
        return painting;
    }

    public static float Width(string text, float size, string language = "ja")
    {
        using var font = Font(size, language);
        return font.MeasureText(text);
    }

    /// <summary>No more lines, but as equal as can be: none ends in a lonely word.</summary>
    private static List<string> Even(List<string> lines, string text, float width, float size, string language)
    {
        const float Step = 20;
        while (true)
        {
            width -= Step;
            var narrower = Lines(text, width, size, language);
            if (narrower.Count > lines.Count || narrower.Any(line => Width(line, size, language) > width))
                return lines;
            lines = narrower;
        }
    }

    private static List<string> Lines(string text, float width, float size, string language)
    {
        var lines = new List<string>();
        foreach (string paragraph in text.Split('\n'))
        {
            string line = "";
            foreach (Match word in (language == "zh" ? ChineseWord() : SpacedWord()).Matches(paragraph))
            {
                if (line != "" && Width((line + word.Value).TrimEnd(), size, language) > width)
                {
                    lines.Add(line.TrimEnd());
                    line = "";
                }
                line += word.Value;
            }
            lines.Add(line.TrimEnd());
        }
        return lines;
    }

    private static SKFont Font(float size, string language) => new(Faces.GetOrAdd(language, Face), size) { Subpixel = true };

    private static SKTypeface Face(string language) =>
        SKFontManager.Default.MatchCharacter(
            language == "zh" ? "Noto Sans CJK SC" : "Noto Sans CJK JP",
            SKFontStyle.Bold,
            [language == "zh" ? "zh-Hans" : "ja"],
            language == "zh" ? '题' : 'あ'
        ) ?? SKTypeface.Default;

    /// <summary>Japanese for children has blanks between its words too. A number stays with the word it counts.</summary>
    [GeneratedRegex(@"(\d+\s+)?[^\s、。]+[、。]?\s*")]
    private static partial Regex SpacedWord();

    /// <summary>A number or one character, with the marks that must not begin a line.</summary>
    [GeneratedRegex(@"“?(\d+|.)[，。、！？：；”\s]*")]
    private static partial Regex ChineseWord();
}

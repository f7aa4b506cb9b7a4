/*
 * Breaks a shaped text into lines and returns the share of the style's size at which they fit a
 * box. Fit picks the size, by trial if a smaller one is allowed, then evens out centred lines.
 * Each trial goes through Break, which refills the shared lines, Width, Height and splitsWords, so
 * these tell of the latest break alone and the wanted one must come last. Measures stay those of
 * the full size: a smaller size is tried by widening the limit instead.
 */
namespace Brelvox.Engine.Text;

/// <summary>One line, in units at the wanted size. <see cref="End"/> counts the spaces at its end, <see cref="Width"/> doesn't.</summary>
internal readonly record struct TextLine(int Start, int End, float Width, float Ascent, float Descent, float Height);

/// <summary>Breaks a shaped text into lines and finds the size at which it fits.</summary>
internal sealed class TextLines
{
    /// <summary>So much smaller a text may get only to keep its lines whole.</summary>
    private const float LeastShareForWholeLines = 0.85f;

    /// <summary>Of the box's width. A shorter last line looks lost, so the one before it gives away a word or two.</summary>
    private const float LeastShareOfLastLine = 1 / 5f;

    private readonly List<TextLine> lines = [];
    /// <summary>
    /// Set when a piece without a break in it is wider than the limit. Fits and Balance turn such a
    /// limit down.
    /// </summary>
    private bool splitsWords;

    public IReadOnlyList<TextLine> All => lines;
    public float Width { get; private set; }
    public float Height { get; private set; }

    /// <returns>The share of the wanted size at which the text fits its box.</returns>
    public float Fit(ShapedText text, TextStyle style, float boxWidth, float boxHeight)
    {
        var size = SizeForWholeLines(text, style, boxWidth);
        if (style.MinSize > 0 && style.MinSize < size && !Fits(size))
        {
            var small = style.MinSize;
            // Halves the gap until it is at most 1: between 20 and 40 it tries 30, then 25 or 35.
            // MinSize itself is not tried, so it is the result when no tried size fits.
            while (size - small > 1)
            {
                var middle = MathF.Round((size + small) / 2);
                if (Fits(middle))
                    small = middle;
                else
                    size = middle;
            }
            size = small;
        }
        var scale = size / style.Size;
        // A box of 300 at a scale of 0.75 holds 400 units of the full size.
        var limit = style.Wraps ? boxWidth / scale : float.PositiveInfinity;
        // The last trial may have been a size that failed, so the lines are made again for the
        // chosen one.
        Break(text, style, limit);
        if (style.AlignX == AlignX.Centre && lines.Count > 1 && !splitsWords && style.Wraps)
            Balance(text, style, limit);
        return scale;

        bool Fits(float tried)
        {
            var share = tried / style.Size;
            Break(text, style, style.Wraps ? boxWidth / share : float.PositiveInfinity);
            return !splitsWords && Width * share <= boxWidth + 0.01f && Height * share <= boxHeight + 0.01f;
        }
    }

    /// <summary>A line that is only a little too long would leave its last word or letter alone below it: the text rather gets smaller.</summary>
    private float SizeForWholeLines(ShapedText text, TextStyle style, float boxWidth)
    {
        if (!style.Wraps || style.MinSize <= 0)
            return style.Size;
        // Without a limit, Width is that of the longest paragraph. At size 40, MinSize 20 and a
        // box of 400, a Width of 440 gives about 36.4, which is above 34 and taken; 500 gives 32,
        // so the size stays 40 and the text wraps.
        Break(text, style, float.PositiveInfinity);
        var size = style.Size * boxWidth / Width;
        return size < style.Size && size >= MathF.Max(style.MinSize, style.Size * LeastShareForWholeLines) ? size : style.Size;
    }

    /// <summary>Makes centred lines about equally long, so that no last word stands alone.</summary>
    private void Balance(ShapedText text, TextStyle style, float limit)
    {
        var count = lines.Count;
        // Searches for the narrowest limit that needs no more lines and splits no word. wideEnough
        // takes only limits that passed, so the last Break uses it.
        var (tooNarrow, wideEnough) = (limit / 2, limit);
        while (wideEnough - tooNarrow > style.Size / 4)
        {
            var middle = (tooNarrow + wideEnough) / 2;
            Break(text, style, middle);
            if (lines.Count > count || splitsWords)
                tooNarrow = middle;
            else
                wideEnough = middle;
        }
        Break(text, style, wideEnough);
    }

    private void Break(ShapedText text, TextStyle style, float limit)
    {
        lines.Clear();
        splitsWords = false;
        (Width, Height) = (0, 0);
        var letters = text.Letters;
        var start = 0;
        // The test comes last so that an empty text still gets one line.
        do
        {
            var end = EndOfLine(text, start, limit + 0.01f, out var width);
            SpareForLastLine(text, start, limit, ref end, ref width);
            Add(text, style, start, end, width);
            start = end;
            if (end == letters.Length)
                break;
            if (letters[end] != '\n')
                continue;
            // The newline belongs to no line. When it ends the text, an empty line follows it.
            start++;
            if (start == letters.Length)
                Add(text, style, start, start, 0);
        } while (start < letters.Length);
    }

    private void SpareForLastLine(ShapedText text, int start, float limit, ref int end, ref float width)
    {
        if (splitsWords)
            return;
        var missing = limit * LeastShareOfLastLine;
        for (var i = end; i < text.Letters.Length && text.Letters[i] != '\n' && missing > 0; i++)
            missing -= text.Widths[i];
        if (end == text.Letters.Length || text.Letters[end] == '\n' || missing <= 0)
            return;
        var earlier = EndOfLine(text, start, width - missing, out var shorter);
        if (!splitsWords && shorter > limit / 2)
            (end, width) = (earlier, shorter);
        // It was false on entry, but the trial may have set it, even when its result is not used.
        splitsWords = false;
    }

    private int EndOfLine(ShapedText text, int start, float limit, out float width)
    {
        var letters = text.Letters;
        // The pen counts spaces; width stops after the last letter that is no space.
        var (lastBreak, widthAtBreak, pen) = (-1, 0f, 0f);
        width = 0;
        var i = start;
        for (; i < letters.Length && letters[i] != '\n'; i++)
        {
            if (i > start && text.Breaks[i])
                (lastBreak, widthAtBreak) = (i, width);
            var step = text.Widths[i];
            var isSpace = LineBreaks.IsSpace(letters[i]);
            // Spaces may hang over the limit rather than start a line. The first letter is taken
            // however wide it is, so that Break always moves on.
            if (!isSpace && step > 0 && i > start && pen + step > limit)
            {
                if (lastBreak < 0)
                {
                    splitsWords = true;
                    return i;
                }
                width = widthAtBreak;
                return lastBreak;
            }
            pen += step;
            if (!isSpace)
                width = pen;
        }
        return i;
    }

    private void Add(ShapedText text, TextStyle style, int start, int end, float width)
    {
        var (ascent, descent, height) = (0f, 0f, 0f);
        foreach (var run in text.Runs)
            if (run.Start < end && run.End > start)
                Include(run.Face, run.Size);
        // No run touches an empty line between runs, so the style's own font gives its height.
        if (height == 0)
            Include(Fonts.Face(style.Font, style.WeightOf(false), ' '), style.Size);

        height *= style.LineSpacing;
        // Further lines add the distance between baselines: with ascent 30, descent 10 and height
        // 50, one line is 40 high and two are 40 - 10 + 50 + 10 = 90.
        Height = lines.Count == 0 ? ascent + descent : Height - lines[^1].Descent + height + descent;
        Width = MathF.Max(Width, width);
        lines.Add(new TextLine(start, end, width, ascent, descent, height));

        void Include(FontFace face, float size)
        {
            ascent = MathF.Max(ascent, face.Ascent * size);
            descent = MathF.Max(descent, face.Descent * size);
            height = MathF.Max(height, face.LineHeight * size);
        }
    }
}

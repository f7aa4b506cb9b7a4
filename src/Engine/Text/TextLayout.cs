/*
 * Turns a text into textured rectangles in a box and tells where its carets stand. Lay compares
 * its arguments with the last ones; if they differ, LayAnew has ShapedText shape the letters and
 * TextLines fit them, then PlaceLines sets base lines and carets and PlaceGlyphs makes the
 * rectangles. Draw hands these to the draw list, and lays the text anew itself when one of their
 * atlas places is no longer alive. CaretAt and LetterAt read the carets of the last layout, so Lay
 * has to come first.
 */
using System.Numerics;
using Brelvox.Engine.Art;
using Brelvox.Engine.Drawing;

namespace Brelvox.Engine.Text;

/// <summary>A letter to draw, measured from the lower left corner of the text's box.</summary>
public readonly struct GlyphQuad
{
    internal GlyphQuad(AtlasPlace place, Area area, Colour colour, int character) =>
        (Place, Area, Colour, Character) = (place, area, colour, character);

    internal AtlasPlace Place { get; }
    public PictureRegion Region => Place.Region;
    public Area Area { get; }
    public Colour Colour { get; }

    /// <summary>The number of the character it belongs to, as a reader counts them.</summary>
    public int Character { get; }
}

/// <summary>The line between two letters where typing goes on.</summary>
public readonly record struct Caret(float X, float Bottom, float Top);

/// <summary>
/// A text placed in a box. Keep one for each label and call <see cref="Lay"/> before each drawing: while nothing has changed it costs nothing.
/// </summary>
public sealed class TextLayout
{
    private const int CallsToRest = 5;

    private readonly ShapedText shaped = new();
    private readonly TextLines lines = new();
    private GlyphQuad[] quads = new GlyphQuad[32];
    private int quadCount;
    private float[] carets = new float[32];
    private float[] baseLines = new float[4];

    private string? text;
    private TextStyle style = new();
    private Vector2 size;
    private Vector2 origin;
    private int fontsVersion;
    private float pixelsPerUnit;
    private float otherScale;
    private int callsAtOtherScale;
    private float share = 1;
    private Vector2 lastPlace;

    /// <summary>Outlines first, then the letters.</summary>
    public ReadOnlySpan<GlyphQuad> Quads => quads.AsSpan(0, quadCount);

    /// <summary>Without tags and line ends.</summary>
    public int CharacterCount => shaped.CharacterCount;

    /// <summary>The text without its tags; <see cref="CaretAt"/> counts these letters.</summary>
    public ReadOnlySpan<char> Letters => shaped.Letters;

    /// <summary>What the text covers, without outline.</summary>
    public Vector2 TextSize => new Vector2(lines.Width, lines.Height) * share;

    /// <param name="box">In the coordinates that <see cref="Draw"/>'s matrix starts from.</param>
    /// <param name="pixelsPerUnit">Screen pixels that one unit of these coordinates covers.</param>
    public void Lay(string text, TextStyle style, Area box, float pixelsPerUnit)
    {
        // Set even when nothing else has changed: quads and carets are measured from this corner,
        // so a moved box needs no new layout.
        origin = box.Min;
        var scale = MathF.Max(PaintScale.Fit(pixelsPerUnit), PaintScale.Screen / 8);
        var isSame =
            this.text == text
            && size == box.Size
            && fontsVersion == Fonts.Version
            && (ReferenceEquals(this.style, style) || this.style == style);
        // MakesDo may raise the scale before it refuses, and the raised one is then laid out and
        // kept.
        if (isSame && (scale == this.pixelsPerUnit || MakesDo(ref scale)))
            return;
        (this.text, this.style, size, fontsVersion, this.pixelsPerUnit) = (text, style, box.Size, Fonts.Version, scale);
        LayAnew();
    }

    /// <param name="place">From the box's coordinates to the canvas.</param>
    /// <param name="tint">Multiplies all colours.</param>
    /// <param name="characters">How many to show, for a text that is being typed.</param>
    public void Draw(DrawList list, in Matrix4x4 place, Area clip, Colour tint, int characters = int.MaxValue)
    {
        foreach (ref readonly var quad in Quads)
        {
            // LayAnew refills the quads this loop runs over, so the loop has to end after it.
            if (quad.Place.Alive)
                continue;
            LayAnew();
            break;
        }

        var start = Snap(Vector2.Transform(origin, place), place, list.CanvasSize);
        var right = new Vector2(place.M11, place.M12);
        var up = new Vector2(place.M21, place.M22);
        for (var first = 0; first < quadCount; )
        {
            var page = quads[first].Place.Page;
            // Neighbours on one page go out together. Sorting all quads by page instead could put
            // an outline over a letter.
            var (end, shown) = (first, 0);
            for (; end < quadCount && quads[end].Place.Page == page; end++)
                if (quads[end].Character < characters)
                    shown++;
            if (shown > 0)
                DrawRun(list, page, clip, first, end, shown, tint, characters, start, right, up);
            first = end;
        }
    }

    /// <param name="letter">Counts <see cref="Letters"/>; their number gives the place behind the last one.</param>
    public Caret CaretAt(int letter)
    {
        if (lines.All.Count == 0)
            return default;
        letter = Math.Clamp(letter, 0, shaped.Letters.Length);
        var index = lines.All.Count - 1;
        // Searches from the end, so that a place shared by two lines counts as the start of the
        // lower one.
        while (index > 0 && lines.All[index].Start > letter)
            index--;
        var line = lines.All[index];
        return new Caret(
            origin.X + carets[letter + index],
            origin.Y + baseLines[index] - line.Descent * share,
            origin.Y + baseLines[index] + line.Ascent * share
        );
    }

    /// <summary>The place between two letters that lies nearest to a point.</summary>
    public int LetterAt(Vector2 point)
    {
        if (lines.All.Count == 0)
            return 0;
        point -= origin;
        var index = 0;
        while (index < lines.All.Count - 1 && point.Y < baseLines[index] - lines.All[index].Descent * share)
            index++;
        var line = lines.All[index];
        var nearest = line.Start;
        for (var letter = line.Start; letter <= line.End; letter++)
        {
            // Passes over places inside a character of several chars. The tests for the line's two
            // ends come first, since the text has no letter before its first and none behind its
            // last.
            var startsCharacter =
                letter == line.Start || letter == line.End || shaped.Characters[letter] != shaped.Characters[letter - 1];
            if (startsCharacter && MathF.Abs(carets[letter + index] - point.X) < MathF.Abs(carets[nearest + index] - point.X))
                nearest = letter;
        }
        return nearest;
    }

    /// <summary>While a text grows or shrinks its letters are only scaled; they are painted sharply again when it rests.</summary>
    private bool MakesDo(ref float scale)
    {
        // The count starts at 0 with each new scale, so the sixth call in a row with the same one
        // is the first to count as rest.
        callsAtOtherScale = scale == otherScale ? callsAtOtherScale + 1 : 0;
        otherScale = scale;
        if (callsAtOtherScale >= CallsToRest)
            return false;
        if (scale <= pixelsPerUnit * 1.25f)
            return true;
        // More than a quarter larger would look blurred, so it is painted at screen scale or
        // above, which leaves room to grow: going from 1 to 1.5 with a screen scale of 2 paints
        // for 2, and that does up to 2.5.
        scale = MathF.Max(scale, PaintScale.Screen);
        return false;
    }

    private void LayAnew()
    {
        // The shaping buffer is static and shared by all layouts, so only one may work at a time.
        lock (GlyphAtlas.Gate)
        {
            shaped.Read(text!, style);
            share = lines.Fit(shaped, style, size.X, size.Y);
            PlaceLines();
            quadCount = 0;
            // Each letter form may need two quads, outline and letter; PlaceGlyphs adds them
            // without checking for room.
            if (quads.Length < shaped.Glyphs.Count * 2)
                quads = new GlyphQuad[shaped.Glyphs.Count * 3];
            if (style.OutlineWidth > 0 && style.OutlineColour.A > 0)
                PlaceGlyphs(style.OutlineWidth);
            PlaceGlyphs(0);
        }
    }

    private void PlaceLines()
    {
        var count = lines.All.Count;
        if (baseLines.Length < count)
            baseLines = new float[count * 2];
        // Each line has a caret more than letters.
        if (carets.Length < shaped.Letters.Length + count + 1)
            carets = new float[(shaped.Letters.Length + count + 1) * 2];

        var height = lines.Height * share;
        // The upper edge of the text: in a box 100 high, a text of 40 starts at 100, 70 or 40.
        var y = style.AlignY switch
        {
            AlignY.Top => size.Y,
            AlignY.Middle => (size.Y + height) / 2,
            _ => height,
        };
        for (var index = 0; index < count; index++)
        {
            var line = lines.All[index];
            y -= (index == 0 ? line.Ascent : line.Height) * share;
            baseLines[index] = y;
            var x = style.AlignX switch
            {
                AlignX.Left => 0,
                AlignX.Centre => (size.X - line.Width * share) / 2,
                _ => size.X - line.Width * share,
            };
            for (var letter = line.Start; letter < line.End; letter++)
            {
                carets[letter + index] = x;
                x += shaped.Widths[letter] * share;
            }
            carets[line.End + index] = x;
        }
    }

    private void PlaceGlyphs(float outline)
    {
        var (index, lastLetter, pen) = (0, -1, 0f);
        foreach (var glyph in shaped.Glyphs)
        {
            // Counts on glyphs coming in the order of their letters, which ShapedText gets by
            // shaping from left to right.
            while (glyph.Letter >= lines.All[index].End && index < lines.All.Count - 1)
                index++;
            // Several forms of one letter follow each other's advances; a new letter starts at its
            // own caret again.
            if (glyph.Letter != lastLetter)
                pen = carets[glyph.Letter + index];
            lastLetter = glyph.Letter;

            var x = (pen + glyph.X * share) * pixelsPerUnit;
            var y = MathF.Round((baseLines[index] + glyph.Y * share) * pixelsPerUnit);
            // Moves on before the atlas is asked, so that a form without a picture still takes its
            // room.
            pen += glyph.Advance * share;
            var painted = GlyphAtlas.Get(
                glyph.Face,
                glyph.Id,
                glyph.Size * share * pixelsPerUnit,
                outline * pixelsPerUnit,
                ref x
            );
            if (painted.Place is null)
                continue;

            var corner = new Vector2(x + painted.Left, y + painted.Top);
            var extent = new Vector2(painted.Place.Area.Width, painted.Place.Area.Height);
            // Back from pixels to units, where corner is the upper left one. At 2 pixels per unit,
            // corner (10, 40) and extent (6, 8) give an area from (5, 16) to (8, 20).
            var area = new Area(
                new Vector2(corner.X, corner.Y - extent.Y) / pixelsPerUnit,
                new Vector2(corner.X + extent.X, corner.Y) / pixelsPerUnit
            );
            var colour = outline > 0 ? style.OutlineColour : shaped.LookAt(glyph.Letter).Colour ?? style.Colour;
            quads[quadCount++] = new GlyphQuad(painted.Place, area, colour, shaped.Characters[glyph.Letter]);
        }
    }

    /// <summary>A resting text stands on whole pixels: that is what makes it sharp.</summary>
    private Vector2 Snap(Vector2 at, in Matrix4x4 place, Vector2 canvas)
    {
        var rests = at == lastPlace;
        lastPlace = at;
        // A moving text is left unrounded, as steps of whole pixels would make it jerk. One that
        // is turned, or scaled otherwise than it was painted, would not meet the pixels anyway.
        var isUpright = place.M12 == 0 && place.M21 == 0 && MathF.Abs(place.M11 * PaintScale.Screen - pixelsPerUnit) < 0.001f;
        if (!rests || !isUpright)
            return at;
        // Canvas places count from its middle, pixels from its edge. With a screen scale of 2 and
        // a canvas 101 wide, 0.3 becomes pixel 101.6, is rounded to 102 and comes back as 0.5.
        var pixels = (at + canvas / 2) * PaintScale.Screen;
        return new Vector2(MathF.Round(pixels.X), MathF.Round(pixels.Y)) / PaintScale.Screen - canvas / 2;
    }

    private void DrawRun(
        DrawList list,
        TexturePage page,
        Area clip,
        int first,
        int end,
        int shown,
        Colour tint,
        int characters,
        Vector2 start,
        Vector2 right,
        Vector2 up
    )
    {
        // Asks for exactly the shown quads, so the loop must skip by the same test with which Draw
        // counted them.
        var number = list.AddFlat(page, clip, shown * 4, shown * 6, out var corners, out var indices);
        var (corner, index) = (0, 0);
        for (var i = first; i < end; i++)
        {
            ref readonly var quad = ref quads[i];
            if (quad.Character >= characters)
                continue;
            quad.Place.LastUsed = PaintScale.Frame;
            var region = quad.Place.Region;
            var colour = (quad.Colour * tint).Pack();
            var (min, max) = (quad.Area.Min, quad.Area.Max);
            corners[corner] = At(min.X, min.Y, region.U0, region.V1);
            corners[corner + 1] = At(max.X, min.Y, region.U1, region.V1);
            corners[corner + 2] = At(max.X, max.Y, region.U1, region.V0);
            corners[corner + 3] = At(min.X, max.Y, region.U0, region.V0);
            // Two triangles, 0-1-2 and 0-2-3, share a diagonal; if number is 100, the second quad
            // gets 104, 105, 106 and 104, 106, 107.
            indices[index] = indices[index + 3] = number + corner;
            indices[index + 1] = number + corner + 1;
            indices[index + 2] = indices[index + 4] = number + corner + 2;
            indices[index + 5] = number + corner + 3;
            corner += 4;
            index += 6;

            Corner At(float x, float y, float u, float v)
            {
                var point = start + right * x + up * y;
                return new Corner(point.X, point.Y, u, v, colour, 0, 0);
            }
        }
    }
}

/*
 * Lays out and draws what a text field holds, and answers where in the text a point, a
 * neighbouring line or a line's end lies. The field hands in its state through Show, ShowCaret and
 * HideCaret, which only store it. Questions and drawing alike go through Laid, so they share one
 * layout, shift and scale. Draw first settles the shift with FollowCaret, then paints selection,
 * text and caret from the layout this leaves behind.
 */
using System.Numerics;
using Brelvox.Engine.Art;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Text;
using Brelvox.Engine.Time;

namespace Brelvox.Engine.Canvas;

/// <summary>What a <see cref="TextField"/> shows: its text, the caret, and what is selected. It moves the text so that the caret stays in view.</summary>
internal sealed class TypedText : Graphic
{
    private const float CaretWidth = 4;

    private readonly TextLayout layout = new();
    private string text = "";
    private TextStyle style = new();
    private bool isPlaceholder;
    /// <summary>
    /// A caret of -1 means hidden; start equal to end means nothing is selected.
    /// </summary>
    private int caret = -1,
        start,
        end;
    /// <summary>
    /// Added to the box before laying out, so a positive x moves the text right and a positive y
    /// moves it up.
    /// </summary>
    private Vector2 shift;
    private double shownAt;
    private float scale = PaintScale.Screen;

    public TypedText() => CatchesPointer = false;

    public void Show(string text, bool isPlaceholder, TextStyle style) =>
        (this.text, this.isPlaceholder, this.style) = (text, isPlaceholder, style);

    /// <param name="start">Of what is selected, and its end.</param>
    public void ShowCaret(int caret, int start, int end)
    {
        (this.caret, this.start, this.end) = (caret, start, end);
        // Restarts the blinking, so the caret is visible right after each key or tap.
        shownAt = GameTime.Real;
    }

    public void HideCaret() => (caret, start, end) = (-1, 0, 0);

    /// <summary>
    /// A placeholder is not typed text, so a tap on it can only mean place 0.
    /// </summary>
    public int PlaceAt(Vector2 canvasPoint) => isPlaceholder ? 0 : Laid().LetterAt(Node.ToLocal(canvasPoint));

    /// <summary>The place a line up or down; from the first and the last one, their ends.</summary>
    public int PlaceBeside(int place, bool up)
    {
        // Laid must come first: the calls on layout below read what it has just laid out.
        var here = Laid().CaretAt(place);
        var height = here.Top - here.Bottom;
        // Probes half a line's height beyond this line, at the same x. If the place found has the
        // same Bottom, there was no further line that way.
        var found = layout.LetterAt(new Vector2(here.X, up ? here.Top + height / 2 : here.Bottom - height / 2));
        return layout.CaretAt(found).Bottom != here.Bottom ? found
            : up ? 0
            : text.Length;
    }

    public int EndOfLine(int place, bool isStart)
    {
        var here = Laid().CaretAt(place);
        return layout.LetterAt(new Vector2(isStart ? -1e5f : 1e5f, (here.Top + here.Bottom) / 2));
    }

    public override void Draw(Painter painter)
    {
        // Kept for the questions asked between two draws, so that they lay out at the scale last
        // drawn.
        scale = painter.PixelsPerLocalUnit;
        FollowCaret();
        if (start != end && !isPlaceholder)
            DrawSelected(painter);
        var alpha = painter.GroupAlpha * (isPlaceholder ? 0.45f : 1);
        if (text.Length > 0 && alpha > 0)
            layout.Draw(painter.List, painter.Matrix, painter.Clip, Colour.White.WithAlpha(alpha));
        // Visible for the first 0.55 of each second: 1.3 s after ShowCaret it is drawn, at 1.7 s
        // it is not.
        if (caret < 0 || (GameTime.Real - shownAt) % 1 > 0.55)
            return;
        var at = layout.CaretAt(isPlaceholder ? 0 : caret);
        // Centred on its place but held inside the box: with the right edge at 200, a caret at 200
        // starts at 196, not 198.
        var x = Math.Clamp(at.X - CaretWidth / 2, Node.Box.Min.X, Node.Box.Max.X - CaretWidth);
        painter.Quad(PictureRegion.Plain, new Area(new Vector2(x, at.Bottom), new Vector2(x + CaretWidth, at.Top)), style.Colour);
    }

    private TextLayout Laid()
    {
        var box = Node.Box;
        layout.Lay(text, style, new Area(box.Min + shift, box.Max + shift), scale);
        return layout;
    }

    private void FollowCaret()
    {
        if (caret < 0 || isPlaceholder)
            shift = Vector2.Zero;
        Laid();
        if (caret < 0 || isPlaceholder)
            return;
        // Measured after laying out with the old shift, so Follow yields a further step and not a
        // new total; a step needs a second layout.
        var (at, first, last, box) = (layout.CaretAt(caret), layout.CaretAt(0), layout.CaretAt(text.Length), Node.Box);
        var way = new Vector2(
            Follow(shift.X, at.X, at.X, box.Min.X, box.Max.X, first.X, last.X),
            style.Wraps ? Follow(shift.Y, at.Bottom, at.Top, box.Min.Y, box.Max.Y, last.Bottom, first.Top) : 0
        );
        if (way == Vector2.Zero)
            return;
        shift += way;
        Laid();
    }

    /// <summary>How much further the text must be moved along one axis; it leaves no empty room at its ends.</summary>
    private static float Follow(float shift, float low, float high, float min, float max, float textLow, float textHigh)
    {
        // Text that fits goes back to its unshifted place.
        if (textHigh - textLow <= max - min)
            return -shift;
        if (low < min)
            return min - low;
        if (high > max)
            return max - high;
        // The caret is in view, but deleting may have left room at one end. In a box from 0 to
        // 100, text from -50 to 80 moves by min(20, 50) = 20. The second bound keeps the other end
        // from coming inside.
        return textHigh < max ? MathF.Min(max - textHigh, min - textLow)
            : textLow > min ? MathF.Max(min - textLow, max - textHigh)
            : 0;
    }

    private void DrawSelected(Painter painter)
    {
        var from = layout.CaretAt(start);
        var to = from;
        for (var place = start + 1; place <= end; place++)
        {
            var next = layout.CaretAt(place);
            // Another Bottom means another line, so the run so far is painted and a new one begins
            // there.
            if (next.Bottom != from.Bottom)
            {
                Mark(painter, from, to);
                from = next;
            }
            to = next;
        }
        Mark(painter, from, to);
    }

    private void Mark(Painter painter, in Caret from, in Caret to) =>
        painter.Quad(
            PictureRegion.Plain,
            new Area(new Vector2(from.X, from.Bottom), new Vector2(to.X, from.Top)),
            style.Colour.WithAlpha(0.25f)
        );
}

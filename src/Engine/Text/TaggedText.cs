/*
 * Splits a marked-up string into bare letters and, beside each letter, a byte that points into a
 * list of looks. Read goes through the string once; TryTag and TryClose take the tags out and move
 * the current look, with a stack of open tags to find the way back. ShapedText then uses LookAt
 * and SameLook to cut the letters into runs. Each Read overwrites the result of the one before.
 */
using System.Globalization;
using Brelvox.Engine.Drawing;

namespace Brelvox.Engine.Text;

/// <summary>What tags say about a stretch of text; unset values come from the style.</summary>
internal readonly record struct TextLook(float? Size, Colour? Colour, bool Bold);

/// <summary>
/// Takes the tags out of a text: &lt;color=#rrggbb&gt; or &lt;color=#rrggbbaa&gt;, &lt;size=75&gt;, &lt;b&gt;, each with its closing form.
/// Anything else in angle brackets is text.
/// </summary>
internal sealed class TaggedText
{
    /// <summary>Behind an opening bracket it tells that no tag begins there. It is never shown.</summary>
    public const char NoTag = '\u2060';

    private readonly List<TextLook> looks = [];
    /// <summary>
    /// Look is the one in force before the tag, so closing goes back to it.
    /// </summary>
    private readonly Stack<(char Kind, int Look)> open = new();
    private char[] letters = new char[64];
    private byte[] lookOf = new byte[64];

    public int Length { get; private set; }
    public ReadOnlySpan<char> Letters => letters.AsSpan(0, Length);

    public TextLook LookAt(int index) => looks[lookOf[index]];

    /// <summary>
    /// Compares places in the list, not values: two bold stretches with tags of their own count as
    /// different.
    /// </summary>
    public bool SameLook(int a, int b) => lookOf[a] == lookOf[b];

    public void Read(string text, bool hasTags)
    {
        // Letters are only left out, so the length of the text is room enough.
        if (letters.Length < text.Length)
        {
            letters = new char[text.Length * 2];
            lookOf = new byte[text.Length * 2];
        }
        looks.Clear();
        looks.Add(default);
        open.Clear();
        Length = 0;
        var look = 0;
        for (var i = 0; i < text.Length; i++)
        {
            if (hasTags && text[i] == '<' && TryTag(text.AsSpan(i), ref look, out var length))
            {
                i += length - 1;
                continue;
            }
            // NoTag is dropped only here, after it has kept TryTag from recognising the name
            // behind the bracket.
            if (text[i] is '\r' or NoTag)
                continue;
            lookOf[Length] = (byte)look;
            letters[Length++] = text[i];
        }
    }

    private bool TryTag(ReadOnlySpan<char> text, ref int look, out int length)
    {
        // 0 without a closing bracket, 2 for an empty pair; the shortest tag has 3.
        length = text.IndexOf('>') + 1;
        if (length < 3)
            return false;
        var tag = text[1..(length - 1)];
        if (tag[0] == '/')
            return TryClose(tag[1..], ref look);

        // Starts from the look around it, so a b tag inside size=75 gives bold letters of size 75.
        var now = looks[look];
        char kind;
        if (tag.Equals("b", StringComparison.OrdinalIgnoreCase))
            (kind, now) = ('b', now with { Bold = true });
        else if (
            Value(tag, "size=") is { Length: > 0 } size
            && float.TryParse(size, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
            && number is > 0 and < 10000
        )
            (kind, now) = ('s', now with { Size = number });
        else if (Value(tag, "color=") is { Length: > 0 } hex && Colour.TryHex(hex, out var colour))
            (kind, now) = ('c', now with { Colour = colour });
        else
            return false;

        open.Push((kind, look));
        // The list ends at 255 looks, so that each place in it fits a byte.
        if (looks.Count < byte.MaxValue)
            looks.Add(now);
        look = looks.Count - 1;
        return true;
    }

    private bool TryClose(ReadOnlySpan<char> name, ref int look)
    {
        var kind =
            name.Equals("b", StringComparison.OrdinalIgnoreCase) ? 'b'
            : name.Equals("size", StringComparison.OrdinalIgnoreCase) ? 's'
            : name.Equals("color", StringComparison.OrdinalIgnoreCase) ? 'c'
            : ' ';
        if (kind == ' ')
            return false;
        // Only the innermost open tag can be closed; another known closing tag disappears without
        // changing the look.
        if (open.TryPeek(out var last) && last.Kind == kind)
        {
            open.Pop();
            look = last.Look;
        }
        return true;
    }

    private static ReadOnlySpan<char> Value(ReadOnlySpan<char> tag, ReadOnlySpan<char> name) =>
        tag.StartsWith(name, StringComparison.OrdinalIgnoreCase) ? tag[name.Length..].Trim('"') : default;
}

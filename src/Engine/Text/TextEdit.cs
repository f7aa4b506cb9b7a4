using System.Globalization;
using System.Text;

namespace Brelvox.Engine.Text;

/// <summary>What may be typed into a field.</summary>
public enum TextKind
{
    Text,

    /// <summary>A whole number, with a minus sign if need be.</summary>
    Number,

    /// <summary>The same, with a decimal point if need be.</summary>
    DecimalNumber,
    Email,

    /// <summary>Any text, shown as dots and never copied.</summary>
    Password,

    /// <summary>Digits, hidden like a password.</summary>
    Pin,

    /// <summary>The letters A to Z and digits.</summary>
    Alphanumeric,

    /// <summary>Words of letters, each beginning with a capital; single blanks, hyphens and apostrophes may stand between them.</summary>
    Name,
}

/// <summary>A text being typed: its caret, what is selected, and what keys do to it. Places count its chars and never lie within a character.</summary>
public sealed class TextEdit
{
    private const string EmailSigns = ".!#$%&'*+-/=?^_`{|}~";

    public string Text { get; private set; } = "";

    /// <summary>Where typing goes on.</summary>
    public int Caret { get; private set; }

    /// <summary>The other end of what is selected; the caret's own place when nothing is.</summary>
    public int Anchor { get; private set; }

    public TextKind Kind { get; set; }

    public bool IsSecret => Kind is TextKind.Password or TextKind.Pin;

    public bool IsMultiline { get; set; }

    /// <summary>Most chars it takes; 0 sets no limit.</summary>
    public int MaxLength { get; set; }

    public int Start => Math.Min(Caret, Anchor);

    public int End => Math.Max(Caret, Anchor);

    public bool HasSelection => Caret != Anchor;

    public string Selected => Text[Start..End];

    /// <summary>Replaces all; the caret goes to the end.</summary>
    public void Set(string text)
    {
        SelectAll();
        Insert(text);
    }

    /// <summary>In place of what is selected. Letters that don't belong here are left out, and so is what would be too long.</summary>
    public void Insert(string text)
    {
        var (before, after) = (Text[..Start], Text[End..]);
        text = Clean(text, before, after);
        if (MaxLength > 0)
            text = Shorten(text, MaxLength - before.Length - after.Length);
        Text = before + text + after;
        Caret = Anchor = before.Length + text.Length;
    }

    /// <summary>Deletes what is selected, or else one character.</summary>
    public void Delete(bool backwards)
    {
        if (!HasSelection)
            Anchor = backwards ? Before(Caret) : After(Caret);
        Text = Text.Remove(Start, End - Start);
        Caret = Anchor = Start;
    }

    public void MoveTo(int place, bool selects)
    {
        Caret = Math.Clamp(place, 0, Text.Length);
        if (!selects)
            Anchor = Caret;
    }

    /// <summary>One character on; without selecting, first out of what is selected.</summary>
    public void Step(bool backwards, bool selects)
    {
        if (HasSelection && !selects)
            MoveTo(backwards ? Start : End, false);
        else
            MoveTo(backwards ? Before(Caret) : After(Caret), selects);
    }

    public void SelectAll() => (Anchor, Caret) = (0, Text.Length);

    private int After(int place) => place >= Text.Length ? place : place + StringInfo.GetNextTextElementLength(Text, place);

    private int Before(int place)
    {
        var last = 0;
        for (var at = 0; at < place; at += StringInfo.GetNextTextElementLength(Text, at))
            last = at;
        return last;
    }

    private string Clean(string text, string before, string after)
    {
        var clean = new StringBuilder();
        foreach (var letter in text.Replace("\r\n", "\n"))
            if (Kind is TextKind.Text or TextKind.Password)
            {
                if (!char.IsControl(letter) || (letter == '\n' && IsMultiline))
                    clean.Append(letter);
            }
            else
                AddPlain(Narrow(letter), before + clean);
        return clean.ToString();

        void AddPlain(char letter, string ahead)
        {
            var beginsName = Kind == TextKind.Name && ahead is "" or [.., ' '];
            if (Fits(letter, ahead, after))
                clean.Append(beginsName ? char.ToUpperInvariant(letter) : letter);
        }
    }

    private bool Fits(char letter, string before, string after)
    {
        var isFirstOfItsKind = !before.Contains(letter) && !after.Contains(letter);
        var fitsNumber = char.IsAsciiDigit(letter) || (letter == '-' && before == "" && isFirstOfItsKind);
        return Kind switch
        {
            TextKind.Number => fitsNumber,
            TextKind.DecimalNumber => fitsNumber || (letter == '.' && isFirstOfItsKind),
            TextKind.Pin => char.IsAsciiDigit(letter),
            TextKind.Alphanumeric => char.IsAsciiLetterOrDigit(letter),
            TextKind.Name => char.IsLetter(letter) || (letter is ' ' or '-' or '\'' && char.IsLetter(before.LastOrDefault())),
            _ => char.IsAsciiLetterOrDigit(letter) || EmailSigns.Contains(letter) || (letter == '@' && isFirstOfItsKind),
        };
    }

    /// <summary>An input method may write digits and letters in their wide forms.</summary>
    private static char Narrow(char letter) => letter is >= '！' and <= '～' ? (char)(letter - '！' + '!') : letter;

    private static string Shorten(string text, int length)
    {
        if (text.Length <= length)
            return text;
        var end = 0;
        while (end < text.Length && end + StringInfo.GetNextTextElementLength(text, end) is var next && next <= length)
            end = next;
        return text[..end];
    }
}

using System.Globalization;
using System.Text;
using HarfBuzzSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace Brelvox.Engine.Text;

/// <summary>A letter form and its place from the end of the one before, in units at the wanted size.</summary>
internal readonly record struct Glyph(FontFace Face, uint Id, int Letter, float Size, float Advance, float X, float Y);

/// <summary>A stretch of one font and size.</summary>
internal readonly record struct TextRun(int Start, int End, FontFace Face, float Size);

/// <summary>A text turned into letter forms, not yet into lines. Used under the lock of <see cref="GlyphAtlas"/>.</summary>
internal sealed class ShapedText
{
    private static readonly Buffer Buffer = new();
    private static readonly Feature[] NoFeatures = [];

    private readonly TaggedText tagged = new();
    private float[] widths = new float[64];
    private bool[] breaks = new bool[64];
    private int[] characters = new int[64];

    public List<Glyph> Glyphs { get; } = [];
    public List<TextRun> Runs { get; } = [];
    public ReadOnlySpan<char> Letters => tagged.Letters;

    /// <summary>How far each letter moves the pen; marks and the later parts of a joined form have none.</summary>
    public ReadOnlySpan<float> Widths => widths.AsSpan(0, tagged.Length);

    /// <summary>Whether a line may end before the letter.</summary>
    public ReadOnlySpan<bool> Breaks => breaks.AsSpan(0, tagged.Length);

    /// <summary>How many characters, as a reader counts them, come before each letter.</summary>
    public ReadOnlySpan<int> Characters => characters.AsSpan(0, tagged.Length);

    public int CharacterCount { get; private set; }

    public TextLook LookAt(int letter) => tagged.LookAt(letter);

    public void Read(string text, TextStyle style)
    {
        tagged.Read(text, style.HasTags);
        if (widths.Length < tagged.Length)
        {
            var room = tagged.Length * 2;
            (widths, breaks, characters) = (new float[room], new bool[room], new int[room]);
        }
        widths.AsSpan(0, tagged.Length).Clear();
        LineBreaks.Find(Letters, breaks);
        CountCharacters();
        Glyphs.Clear();
        Runs.Clear();
        for (var start = 0; start < tagged.Length; )
        {
            if (Letters[start] == '\n')
                start++;
            else
                start = ShapeRun(start, style);
        }
    }

    private void CountCharacters()
    {
        CharacterCount = 0;
        for (var start = 0; start < tagged.Length; )
        {
            var length = StringInfo.GetNextTextElementLength(Letters[start..]);
            characters.AsSpan(start, length).Fill(CharacterCount);
            if (Letters[start] != '\n')
                CharacterCount++;
            start += length;
        }
    }

    /// <returns>Where the next run starts.</returns>
    private int ShapeRun(int start, TextStyle style)
    {
        var look = tagged.LookAt(start);
        var weight = style.WeightOf(look.Bold);
        var size = look.Size ?? style.Size;
        FontFace? face = null;
        var end = start;
        while (end < tagged.Length && Letters[end] != '\n' && tagged.SameLook(start, end))
        {
            Rune.DecodeFromUtf16(Letters[end..], out var letter, out var length);
            if (face is null || !StaysWith(face, letter))
            {
                var own = Fonts.Face(style.Font, weight, letter.Value);
                if (face is not null && own != face)
                    break;
                face = own;
            }
            end += length;
        }

        Buffer.ClearContents();
        Buffer.AddUtf16(Letters, start, end - start);
        Buffer.GuessSegmentProperties();
        Buffer.Direction = Direction.LeftToRight;
        face!.Shaper.Shape(Buffer, NoFeatures);

        var infos = Buffer.GetGlyphInfoSpan();
        var positions = Buffer.GetGlyphPositionSpan();
        for (var i = 0; i < infos.Length; i++)
        {
            var letter = (int)infos[i].Cluster;
            var advance = face.ToEm(positions[i].XAdvance) * size;
            widths[letter] += advance;
            Glyphs.Add(
                new Glyph(
                    face,
                    infos[i].Codepoint,
                    letter,
                    size,
                    advance,
                    face.ToEm(positions[i].XOffset) * size,
                    face.ToEm(positions[i].YOffset) * size
                )
            );
        }
        Runs.Add(new TextRun(start, end, face, size));
        return end;
    }

    /// <summary>Spaces and marks belong to the letters before them.</summary>
    private static bool StaysWith(FontFace face, Rune letter) =>
        Rune.GetUnicodeCategory(letter) switch
        {
            UnicodeCategory.Format => true,
            UnicodeCategory.SpaceSeparator or UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark => face.Has(
                letter.Value
            ),
            _ => false,
        };
}

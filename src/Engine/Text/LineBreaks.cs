namespace Brelvox.Engine.Text;

/// <summary>Where a line may end.</summary>
internal static class LineBreaks
{
    /// <summary>Between words of a text that has spaces between its words, no stretch is longer than this.</summary>
    private const int LongestWord = 14;

    private const char FirstHiragana = '\u3041',
        LastHiragana = '\u309f',
        FirstKatakana = '\u30a0',
        LastKatakana = '\u30ff',
        FirstKanji = '\u4e00',
        LastKanji = '\u9fff';

    private const string NeverFirst =
        "、。，．・：；？！゛゜ヽヾゝゞ々ー）］｝〕〉》」』】〟’”…‥〜～％℃ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶ,.!?:;)]}%៖។៕ៗ៘";
    private const string NeverLast = "（［｛〔〈《「『【〝‘“￥＄([{$#";

    /// <summary>Fills in whether a line may end before each letter. A text that has spaces between its words breaks only there, after a sentence and after a comma.</summary>
    public static void Find(ReadOnlySpan<char> text, Span<bool> allowed)
    {
        for (var start = 0; start < text.Length; )
        {
            var length = text[start..].IndexOf('\n');
            if (length < 0)
                length = text.Length - start;
            FindInParagraph(text.Slice(start, length), allowed.Slice(start, length));
            start += length + 1;
        }
        if (Fonts.Language == "zh")
            ChineseWords.KeepWhole(text, allowed);
    }

    public static bool IsSpace(char c) => c is ' ' or '\u3000' or '\u200b' or '\t';

    private static void FindInParagraph(ReadOnlySpan<char> text, Span<bool> allowed)
    {
        var onlyAtSpaces = HasSpacesBetweenWords(text);
        var isForGrownUps = MixesKanjiAndHiragana(text);
        if (text.Length > 0)
            allowed[0] = false;
        for (var i = 1; i < text.Length; i++)
        {
            var (before, after) = (text[i - 1], text[i]);
            allowed[i] =
                !IsSpace(after)
                && !char.IsLowSurrogate(after)
                && !NeverFirst.Contains(after)
                && !NeverLast.Contains(before)
                && (
                    IsSpace(before)
                    || before is '。' or '！' or '？' or '、'
                    || before == '-' && char.IsLetter(after)
                    || !onlyAtSpaces
                        && (IsWide(before) || IsWide(after) || StartsKhmerSyllable(before, after))
                        && (!isForGrownUps || StartsPhrase(before, after))
                );
        }
    }

    /// <summary>Books for small children put spaces between Japanese words; Khmer has invisible ones.</summary>
    private static bool HasSpacesBetweenWords(ReadOnlySpan<char> text)
    {
        var (spaces, stretch) = (0, 0);
        for (var i = 0; i < text.Length; i++)
        {
            if (IsSpace(text[i]) || char.IsPunctuation(text[i]))
            {
                if (IsSpace(text[i]) && i > 0 && !char.IsPunctuation(text[i - 1]))
                    spaces++;
                stretch = 0;
            }
            else if (++stretch > LongestWord && !char.IsAscii(text[i]))
                return false;
        }
        return spaces > 0;
    }

    private static bool MixesKanjiAndHiragana(ReadOnlySpan<char> text)
    {
        var (hasKanji, hasHiragana) = (false, false);
        foreach (var c in text)
        {
            hasKanji |= c is >= FirstKanji and <= LastKanji;
            hasHiragana |= c is >= FirstHiragana and <= LastHiragana;
        }
        return hasKanji && hasHiragana;
    }

    /// <summary>
    /// In a Japanese text for grown-ups a phrase begins with kanji, a katakana word or a number, and the hiragana behind it belongs to it.
    /// </summary>
    private static bool StartsPhrase(char before, char after) =>
        after is >= FirstHiragana and <= LastHiragana ? before is 'を' or '）' or '」'
        : before is >= FirstHiragana and <= LastHiragana ? before is not ('お' or 'ご')
        : !char.IsAsciiDigit(before) && (!IsPartOfWord(before) || !IsPartOfWord(after));

    private static bool IsPartOfWord(char c) => c is >= FirstKatakana and <= LastKatakana or >= FirstKanji and <= LastKanji;

    private static bool IsWide(char c) =>
        c is >= '\u2e80' and < '\ua000' or >= '\uac00' and < '\ue000' or >= '\uf900' and < '\ufb00' or >= '\uff00' and < '\uffe7';

    private static bool StartsKhmerSyllable(char before, char after) =>
        after is >= '\u1780' and <= '\u17b3' && before is >= '\u1780' and < '\u1800' and not '\u17d2';
}

using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Brelvox;

/// <summary>Checks of what people type.</summary>
public static partial class Validation
{
    public static bool IsNullOrWhiteSpace(string? value) => string.IsNullOrWhiteSpace(value);

    public static bool IsEmail(string value) => Email().IsMatch(value);

    public static bool IsDate(int iYear, int iMonth, int iDay) =>
        iYear is >= 1 and <= 9999 && iMonth is >= 1 and <= 12 && iDay >= 1 && iDay <= DateTime.DaysInMonth(iYear, iMonth);

    /// <summary>Whether the name holds a refused word. The list has one list of words a language.</summary>
    public static bool IsUsernameInvalid(string value, JsonMap? blacklist)
    {
        if (blacklist == null)
            return false;
        foreach (var language in blacklist.Keys)
        {
            if (language == "en_US" && !PrintableAscii().IsMatch(value))
                continue;
            if (language == "ja_JP" && !Japanese().IsMatch(value))
                continue;
            foreach (var word in blacklist.Texts(language))
            {
                if (word.Length == 0)
                    continue; // it would refuse every name
                var hit =
                    language == "en_US"
                        ? Regex.IsMatch(
                            value,
                            $@"(\s*\b{ToHex(word)}\b\s*)",
                            RegexOptions.IgnoreCase | RegexOptions.CultureInvariant
                        )
                        : value.Contains(word, StringComparison.Ordinal);
                if (hit)
                    return true;
            }
        }
        return false;
    }

    /// <summary>A pattern of the word in which each letter may be repeated.</summary>
    public static string ToHex(string input) => string.Concat(input.Select(letter => $@"\x{(int)letter:X2}{{1,}}"));

    /// <summary>No emoji and nothing like them.</summary>
    public static bool IsClean(string text) => !text.Any(IsEmoji);

    public static bool IsEmoji(char c) =>
        char.GetUnicodeCategory(c)
            is UnicodeCategory.NonSpacingMark
                or UnicodeCategory.SpacingCombiningMark
                or UnicodeCategory.EnclosingMark
                or UnicodeCategory.LetterNumber
                or UnicodeCategory.OtherNumber
                or UnicodeCategory.Format
                or UnicodeCategory.PrivateUse
                or UnicodeCategory.OtherNotAssigned
                or UnicodeCategory.Surrogate;

    public static string Sanitize(string text) => string.Concat(text.Where(letter => !IsEmoji(letter)));

    public static bool IsChar2Byte(char c) =>
        c >= 0x81 && c is not (>= '\uF8F0' and <= '\uF8F3') and not (>= '\uFF61' and <= '\uFF9F');

    /// <summary>Width on screen: a full-width letter counts two.</summary>
    public static int GetByteCount(this string self) => self.Sum(letter => IsChar2Byte(letter) ? 2 : 1);

    /// <summary>The beginning of this width; a full-width letter at the edge still comes along.</summary>
    public static string Left(this string self, int byteCount)
    {
        var text = new StringBuilder();
        foreach (var letter in self)
        {
            if (byteCount <= 0)
                break;
            text.Append(letter);
            byteCount -= IsChar2Byte(letter) ? 2 : 1;
        }
        return text.ToString();
    }

    public static string ConvertNullToHyphen(int? num) => ConvertNullToNullString(num) ?? "-";

    public static string? ConvertNullToNullString(int? num) => num?.ToString(CultureInfo.InvariantCulture);

    [GeneratedRegex(@"^[A-Z0-9._%+-]+@[A-Z0-9.-]+\.[A-Z]{2,4}\z", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex Email();

    [GeneratedRegex(@"[\x21-\x7E]+")]
    private static partial Regex PrintableAscii();

    [GeneratedRegex(@"[\p{IsHiragana}+|\p{IsKatakana}+]|[\u3400-\u4DB5\u4E00-\u9FCB\uF900-\uFA6A]")]
    private static partial Regex Japanese();
}

/*
 * Turns dates and months into text for the language in LocalText.Language, picks quotation marks
 * by the same setting, and plays a pet's cry. ShowDate tests a text first and hands it to
 * ConvertDateFormat only when it can be parsed, so it suits doubtful input; ConvertDateFormat
 * itself throws. Languages other than Japanese and Chinese get English month names.
 */
using System.Globalization;
using System.Text;

namespace Brelvox;

/// <summary>Dates, months and quotation marks as the current language writes them.</summary>
public static class Converter
{
    private static readonly string[] monthNames =
    [
        "January",
        "February",
        "March",
        "April",
        "May",
        "June",
        "July",
        "August",
        "September",
        "October",
        "November",
        "December",
    ];

    private static readonly string[] shortMonthNames =
    [
        "Jan.",
        "Feb.",
        "Mar.",
        "Apr.",
        "May",
        "Jun.",
        "Jul.",
        "Aug.",
        "Sep.",
        "Oct.",
        "Nov.",
        "Dec.",
    ];

    /// <param name="date">As the server writes it.</param>
    /// <param name="isChild">For a child: month and day only.</param>
    /// <exception cref="FormatException">The text is no date.</exception>
    public static string ConvertDateFormat(string date, bool isChild, bool isShort)
    {
        // The invariant culture keeps the device's region from swapping day and month: 3/5 is the
        // fifth of March everywhere.
        var day = DateTime.Parse(date, CultureInfo.InvariantCulture);
        return (LocalText.Language, isChild) switch
        {
            ("Japanese" or "Chinese", false) => $"{day.Year:0000}.{day.Month}.{day.Day}",
            ("Japanese", true) => $"{FullWidth(day.Month)}がつ{FullWidth(day.Day)}にち",
            ("Chinese", true) => $"{day.Month}月{day.Day}日",
            (_, true) => $"{MonthName(day.Month, isShort)} {day.Day}",
            _ => $"{MonthName(day.Month, isShort)} {day.Day}, {day.Year:0000}",
        };
    }

    /// <summary>For a date that a server may have left out or garbled: it is then shown as it came.</summary>
    public static string ShowDate(string date, bool isChild, bool isShort) =>
        DateTime.TryParse(date, CultureInfo.InvariantCulture, out _) ? ConvertDateFormat(date, isChild, isShort) : date;

    /// <summary>
    /// Cuts the dot from short names, so Jan. becomes Jan. Only the branch with names limits the
    /// month to 1 to 12.
    /// </summary>
    public static string ConvertMonthFormat(int month, bool isShort) =>
        LocalText.Language is "Japanese" or "Chinese" ? $"{month}月" : MonthName(month, isShort).TrimEnd('.');

    public static string GetQuotationLeft() => LocalText.Language == "Japanese" ? "「" : "'";

    public static string GetQuotationRight() => LocalText.Language == "Japanese" ? "」" : "'";

    public static void PlayPetCryById(int petID)
    {
        string[] cries =
        [
            AudioName.SE_NAKIGOE_NEKO,
            AudioName.SE_NAKIGOE_FROG,
            AudioName.SE_NAKIGOE_PENGUIN,
            AudioName.SE_NAKIGOE_FUSEN,
        ];
        // Ids count from 1: 1 gives the first cry and 4 the last, while 0 or 5 finds nothing and
        // stays silent, as does a missing AudioManager.
        if (cries.ElementAtOrDefault(petID - 1) is { } cry)
            AudioManager.Instance?.PlaySE(cry);
    }

    /// <summary>
    /// Months count from 1 and the arrays from 0; a month outside 1 to 12 throws.
    /// </summary>
    private static string MonthName(int month, bool isShort) => (isShort ? shortMonthNames : monthNames)[month - 1];

    private static string FullWidth(int number)
    {
        var text = new StringBuilder(number.ToString(CultureInfo.InvariantCulture));
        // Moves each digit by its distance from 0, so 12 becomes １２. This holds for digits only; a
        // minus sign would turn into another character.
        for (var i = 0; i < text.Length; i++)
            text[i] = (char)(text[i] - '0' + '０');
        return text.ToString();
    }
}

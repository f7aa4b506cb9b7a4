using System.Globalization;

namespace Brelvox.Utils;

/// <summary>Months and ordinal numbers in words, for languages that write them so.</summary>
public static class StringConverter
{
    public static string ConvertMonth(string month) =>
        !KeepsNumbers
        && int.TryParse(month, NumberStyles.None, CultureInfo.InvariantCulture, out var number)
        && number is >= 1 and <= 12
        && month[0] != '0'
            ? CultureInfo.InvariantCulture.DateTimeFormat.GetMonthName(number)
            : month;

    public static string ConvertNumber(string date) =>
        KeepsNumbers
            ? date
            : date
                + date switch
                {
                    "1" or "21" or "31" => "st",
                    "2" or "22" => "nd",
                    "3" or "23" => "rd",
                    _ => "th",
                };

    private static bool KeepsNumbers => LocalText.Language is "Japanese" or "Chinese";
}

using System.Globalization;

namespace Brelvox.UI.Rivozora;

/// <summary>The words and numbers of the contests. A date that can't be read gives an empty text, never a broken screen.</summary>
public static class ContestTexts
{
    /// <summary>For what was not played, or has nobody in it.</summary>
    public const string Nothing = "-";

    private const string ParticipantsKey = "diziz/Xにんちょうせんちゅう！";

    public static string Number(int value) => $"{value:#,0}";

    /// <summary>What follows the number of a place.</summary>
    public static string PlaceUnit(int place) =>
        (LocalText.Language, place % 10, place % 100) switch
        {
            ("English", 1, not 11) => "st",
            ("English", 2, not 12) => "nd",
            ("English", 3, not 13) => "rd",
            _ => LocalText.Get("diziz/い"),
        };

    public static string GetLocalizedFormat(string key, string fallback) =>
        LocalText.Has(key) && LocalText.Get(key) is { Length: > 0 } text && text != key ? text : fallback;

    /// <returns>Empty when there is no such text: the message is then left out.</returns>
    public static string GetLocalizedMessage(string key, params object?[] values) =>
        string.Format(
            GetLocalizedFormat(key, ""),
            [.. values.Select(value => value is string text ? TextStyle.Plain(text) : value)]
        );

    public static DateTime? Day(string? date) =>
        DateTime.TryParse(date, CultureInfo.InvariantCulture, out var day) ? day.Date : null;

    public static string FormatDateRange(string startDate, string endDate) =>
        (Day(startDate), Day(endDate)) is ({ } start, { } end) ? $"{start:M/d} - {end:M/d}" : "";

    /// <summary>Month and day, as a child reads them.</summary>
    public static string FormatDay(string? date) =>
        Day(date) is null ? "" : Converter.ConvertDateFormat(date!, isChild: true, isShort: true);

    public static string FormatParticipants(int count) =>
        count < 1 ? Nothing : string.Format(GetLocalizedFormat(ParticipantsKey, "{0:#,0}"), count);

    public static string FormatParticipantsText(int count) => string.Format(GetLocalizedFormat(ParticipantsKey, "{0}"), count);

    /// <param name="date">Today; empty takes this computer's date.</param>
    public static string FormatDaysLeft(string date, string endDate) =>
        Day(endDate) - (date == "" ? GameTime.LocalNow.Date : Day(date)) is { } left
            ? string.Format(GetLocalizedFormat("diziz/あとX日", "{0}"), Math.Max(0, left.Days))
            : "";

    /// <summary>On two lines.</summary>
    public static string CourseOf(Stage? stage) =>
        stage switch
        {
            Stage.monthly1 => LocalText.Get("diziz/6さいいかコース改行"),
            Stage.monthly2 => LocalText.Get("diziz/7-9さいコース改行"),
            Stage.monthly3 => LocalText.Get("diziz/10さいいじょうコース改行"),
            _ => "",
        };

    public static char LetterOf(Stage stage) =>
        stage switch
        {
            Stage.challengey => 'Y',
            Stage.challengez => 'Z',
            _ => 'X',
        };

    /// <returns>Empty for a stage that is no challenge.</returns>
    public static string GetLocalizedChallengeName(int stage) =>
        GetLocalizedFormat(
            $"diziz/ワールドカップ/チャレンジ{stage}",
            ((Stage)stage).IsChallenge() ? $"Challenge {LetterOf((Stage)stage)}" : ""
        );
}

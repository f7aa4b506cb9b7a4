using System.Globalization;

namespace Brelvox.Utils;

/// <summary>Checks a child's name and birthday before they are sent. The messages are ready to be shown.</summary>
public static class Validator
{
    private const int OldestAge = 150;

    public static (bool ok, string message) ValidatePlayerName(string? playerName)
    {
        var name = playerName ?? "";
        List<string> faults = [];
        if (Validation.IsNullOrWhiteSpace(name))
            faults.Add(LocalText.Get("ユーザーロビー/ニックネーム空白"));
        if (!Validation.IsClean(name))
            faults.Add(LocalText.Get("ユーザーロビー/ニックネームブラックリスト"));
        if (IsRefusedName(name))
            faults.Add(LocalText.Get("ユーザーロビー/ニックネームブラックリスト"));
        return (faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>It holds a refused word, and is not one of the names that are allowed all the same.</summary>
    public static bool IsRefusedName(string name) =>
        Validation.IsUsernameInvalid(name, InitResponse.GetBlackList()) && InitResponse.GetWhitelist()?.Contains(name) != true;

    /// <param name="birthDay">Null counts as the first of the month.</param>
    public static (bool ok, string message) ValidateBirthday(
        string? birthYear,
        string? birthMonth,
        string? birthDay,
        bool allowedAllEmpty
    )
    {
        var isLeftOut = allowedAllEmpty && string.IsNullOrEmpty(birthYear + birthMonth + birthDay);
        return isLeftOut || IsCorrectBirthday(birthYear, birthMonth, birthDay ?? "01")
            ? (true, "")
            : (false, LocalText.Get("ユーザーロビー/誕生日空白"));
    }

    /// <summary>A day in the past on which a living person can have been born.</summary>
    public static bool IsCorrectBirthday(string? birthYear, string? birthMonth, string? birthDay) =>
        birthYear?.Length == 4
        && DateOf(Number(birthYear), Number(birthMonth), Number(birthDay)) is { } date
        && date > GameTime.LocalNow.AddYears(-OldestAge)
        && date < GameTime.LocalNow;

    /// <summary>Who was born then has had this many birthdays.</summary>
    public static bool IsAgeGTE(int birthYear, int birthMonth, int birthDay, int age) =>
        DateOf(birthYear, birthMonth, birthDay) <= GameTime.LocalNow.AddYears(-age);

    private static int Number(string? text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : 0;

    private static DateTime? DateOf(int year, int month, int day) =>
        Validation.IsDate(year, month, day) ? new DateTime(year, month, day) : null;
}

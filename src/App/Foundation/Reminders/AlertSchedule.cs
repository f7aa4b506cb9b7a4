namespace Brelvox.UI;

/// <summary>The study alert as it is stored: hour and minute with two digits, and the days as codes, "0" for every day, "1" Monday to "7" Sunday.</summary>
public static class AlertSchedule
{
    public const char EveryDay = '0';

    private const int LongestFirstLine = 14;

    private static readonly string[] DayNames = ["毎日", "月曜日", "火曜日", "水曜日", "木曜日", "金曜日", "土曜日", "日曜日"];

    public static bool IsStored => Time is not null && Preferences.Has(PlayerPrefsKey.ALERT_DAYOFWEEK);

    public static (int Hour, int Minute)? Time =>
        int.TryParse(Preferences.Text(PlayerPrefsKey.ALERT_HOUR), out var hour)
        && int.TryParse(Preferences.Text(PlayerPrefsKey.ALERT_MINUTE), out var minute)
            ? (hour, minute)
            : null;

    public static string TimeText => Time is var (hour, minute) ? $"{hour:00}:{minute:00}" : "- - : - -";

    public static string DayKey(int code) => "保護者モード/設定/アラーム/" + DayNames[code];

    public static string DaysText(string codes)
    {
        if ("1234567".All(codes.Contains))
            return LocalText.Get(DayKey(0));
        var text = "";
        foreach (var (index, code) in codes.Index())
        {
            if (code is >= EveryDay and <= '7')
                text += LocalText.Get(DayKey(code - EveryDay));
            if (code == EveryDay)
                break;
            if (index < codes.Length - 1)
                text += " ";
            if (text.Length >= LongestFirstLine && !text.Contains('\n'))
                text += "\n";
        }
        return text;
    }

    public static void Store(int hour, int minute, string days)
    {
        Preferences.Set(PlayerPrefsKey.ALERT, 1);
        Preferences.Set(PlayerPrefsKey.ALERT_HOUR, $"{hour:00}");
        Preferences.Set(PlayerPrefsKey.ALERT_MINUTE, $"{minute:00}");
        Preferences.Set(PlayerPrefsKey.ALERT_DAYOFWEEK, days);
        Preferences.Save();
    }

    /// <summary>The stored alert takes the place of everything that was scheduled.</summary>
    public static void RegistLocalNotification()
    {
        if (!IsStored)
            return;
        NotificationManager.Instance?.CancelLocalNotification();
        Plan();
    }

    /// <summary>An alert that is planned comes at its hour again, whatever has become of the clock since.</summary>
    public static void Renew()
    {
        if (IsStored && ReminderBook.All.Any(reminder => reminder.interval > 0))
            Plan();
    }

    private static void Plan()
    {
        if (Time is var (hour, minute))
            NotificationManager.Instance?.SetLocalNotification(
                hour,
                minute,
                [.. Preferences.Text(PlayerPrefsKey.ALERT_DAYOFWEEK).Select(code => $"{code}")]
            );
    }
}

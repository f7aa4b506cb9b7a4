using Brelvox.Utils.V2;

namespace Brelvox.Managers;

/// <summary>The parent's alert, and messages that were pushed to this device.</summary>
public sealed class NotificationManager : SingletonComponent<NotificationManager>
{
    /// <summary>Id of the daily alert. The weekly ones have their weekday's code as id, 1 (Monday) to 7.</summary>
    public const int AlertNotificationID1 = 0;

    private const string EveryDay = "0";
    private const double SecondsBetweenLooks = 5;
    private static readonly string[] WeekdayCodes = ["1", "2", "3", "4", "5", "6", "7"];

    private Routine? watch;

    /// <summary>What the message that opened the game asks for; the screen that does it empties this.</summary>
    public string ReceivedAppLinkOption { get; set; } = "";

    /// <summary>From now on reminders are shown as they fall due.</summary>
    public void Initialize()
    {
        if (watch != null)
            return;
        Log.Info("Nobody pushes messages to this device: there is no such service here.");
        watch = Run(ShowDueReminders);
    }

    /// <summary>From a push service, once there is one.</summary>
    public void OnTokenReceived(string token)
    {
        Log.Info("Received Registration Token: *****");
        if (token.Length > 0)
            Preferences.Set(PlayerPrefsKey.REGISTER_TOKEN, token);
    }

    /// <param name="notificationOpened">The player opened the game with this message.</param>
    public void OnMessageReceived(bool notificationOpened, IReadOnlyDictionary<string, string>? data)
    {
        if (!notificationOpened || data == null)
            return;
        foreach (var (key, value) in data)
        {
            if (key == "applink")
                ReceivedAppLinkOption = value;
            else if (key == "push_label")
                AnalyticsManager.Instance?.LogEvent(value);
        }
        var label = Json.TryParseMap(data.GetValueOrDefault("data"))?.Text("push_label") ?? "";
        if (label.Length > 0)
            AnalyticsManager.Instance?.LogEvent(label);
    }

    /// <summary>The game shows its reminders itself, so nothing can forbid them.</summary>
    public bool NotificationsEnabled() => true;

    /// <summary>There are no system settings for a game's own messages.</summary>
    public void GoToAppSettings() => Log.Info("Notifications need no system settings here.");

    /// <param name="dayOfWeeks">"0" every day, "1" Monday to "7" Sunday.</param>
    public void SetLocalNotification(int hour, int mins, IReadOnlyCollection<string> dayOfWeeks)
    {
        var now = GameTime.LocalNow;
        var target = LocalNotificationReminders.CreateDate(now, hour, mins);
        var hasPassed = target <= now;
        if (dayOfWeeks.Contains(EveryDay) || WeekdayCodes.All(dayOfWeeks.Contains))
        {
            Repeat(AlertNotificationID1, hasPassed ? target.AddDays(1) : target, TimeUtils.DaysToSeconds(1));
            return;
        }
        for (var id = 1; id <= WeekdayCodes.Length; id++)
        {
            if (!dayOfWeeks.Contains(WeekdayCodes[id - 1]))
                continue;
            var days = GetAddDays(now.DayOfWeek, (DayOfWeek)(id % 7));
            Repeat(id, target.AddDays(days == 0 && hasPassed ? 7 : days), TimeUtils.DaysToSeconds(7));
        }
    }

    public void CancelLocalNotification() => SimpleLocalNotificationWrapper.CancelAllScheduledNotifications();

    public void CancelAllDisplayedNotifications() => SimpleLocalNotificationWrapper.CancelAllDisplayedNotifications();

    /// <summary>There is no icon that could carry a number.</summary>
    public void SetBadgeCount(int badgeCount) { }

    public static int GetAddDays(DayOfWeek todayDayOfWeek, DayOfWeek targetDayOfWeek) =>
        ((int)targetDayOfWeek - (int)todayDayOfWeek + 7) % 7;

    private static async Task ShowDueReminders()
    {
        var wasPlaying = false;
        for (var isFirstLook = true; ; )
        {
            await Wait.RealSeconds(SecondsBetweenLooks);
            // Nothing may distract a child from a play against the clock, nor hide the stars that the planet then shows.
            var isBusy = wasPlaying;
            wasPlaying = SceneName.IsPlay(Scenes.Current);
            if (isBusy || wasPlaying || World.Current.IsInBackground)
                continue;
            // Alerts of several weekdays that were all missed say the same.
            var due = ReminderBook.TakeDue();
            foreach (var reminder in due.DistinctBy(reminder => reminder.body))
                NoticeBoard.Instance.Show(Words(reminder.title), Words(reminder.body), onTap: () => Open(reminder));
            if (isFirstLook || due.Count > 0)
                AlertSchedule.Renew();
            isFirstLook = false;
        }
    }

    private static string Words(string text) => LocalText.IsOfApp(text) ? LocalText.Get(text) : text;

    private static void Open(Reminder reminder)
    {
        if (reminder.push_label != "")
            AnalyticsManager.Instance?.LogEvent(reminder.push_label);
    }

    private static void Repeat(int id, DateTime first, int interval) =>
        SimpleLocalNotificationWrapper.ReserveNotificationRepeating(
            id,
            "保護者モード/アラート通知/タイトル",
            "保護者モード/アラート通知/メッセージ",
            TimeUtils.ToSecondsFromNow(first),
            interval
        );
}

/*
 * Reserves one reminder for 18:55 local time tomorrow, as seconds from now, and cancels it by the
 * same id.
 */
namespace Brelvox.Utils;

/// <summary>The reminder on the evening after the first day.</summary>
public static class LocalNotificationReminders
{
    /// <summary>
    /// Stays clear of 0 to 7, which the parent's alerts use.
    /// </summary>
    public const int id_installReminder1 = 21;

    public static void SetDayOneReminder()
    {
        var time = CreateDate(GameTime.LocalNow.AddDays(1), 18, 55);
        SimpleLocalNotificationWrapper.ReserveNotification(
            id_installReminder1,
            "おしらせ/2日目/タイトル",
            "おしらせ/2日目/メッセージ",
            TimeUtils.ToSecondsFromNow(time)
        );
    }

    /// <summary>
    /// Drops newDate's own time of day first.
    /// </summary>
    public static DateTime CreateDate(DateTime newDate, int hours, int minutes) =>
        newDate.Date.AddHours(hours).AddMinutes(minutes);

    public static void CancelDayOneReminder() => SimpleLocalNotificationWrapper.CancelScheduledNotification(id_installReminder1);

    /// <summary>
    /// The parent's alerts stay.
    /// </summary>
    public static void CancelAllReminders() => CancelDayOneReminder();
}

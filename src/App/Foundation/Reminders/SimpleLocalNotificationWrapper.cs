/*
 * Turns requests for local notifications into entries of ReminderBook, keyed by an id that the
 * caller chooses. Delays come in as seconds from now and are stored as points in time, counted
 * from GameTime.UtcNow. Cancelling and looking up go by the same id, while messages already on
 * show belong to NoticeBoard and are cleared apart from the book.
 */
namespace Brelvox.Utils;

/// <summary>Notifications that this computer makes for itself.</summary>
public static class SimpleLocalNotificationWrapper
{
    public static void ReserveNotification(int explicitId, string title, string body, int afterSec) =>
        ReminderBook.Add(
            new Reminder
            {
                id = explicitId,
                title = title,
                body = body,
                fire_at = After(afterSec),
                push_label = $"local_push_{explicitId}",
            }
        );

    public static void ReserveNotificationRepeating(
        int explicitId,
        string title,
        string body,
        int firstFireTime,
        int intervalSec
    ) =>
        ReminderBook.Add(
            new Reminder
            {
                id = explicitId,
                title = title,
                body = body,
                fire_at = After(firstFireTime),
                interval = intervalSec,
            }
        );

    public static void CancelScheduledNotification(int explicitId) => ReminderBook.Cancel(explicitId);

    public static void CancelAllScheduledNotifications() => ReminderBook.CancelAll();

    public static void CancelAllDisplayedNotifications() => NoticeBoard.Instance.Clear();

    public static bool HasScheduledNotification(int explicitId) => ReminderBook.All.Any(reminder => reminder.id == explicitId);

    /// <summary>A desktop game needs nobody's leave to show its own messages.</summary>
    public static Task RequestNotificationPermission()
    {
        Log.Info("request.Status: Allowed");
        return Task.CompletedTask;
    }

    /// <summary>
    /// Unix seconds in UTC, so a change of time zone doesn't move a reminder. At 1,000, a delay of
    /// 60 gives 1,060; 0 gives the present second.
    /// </summary>
    private static long After(int seconds) => GameTime.UtcNow.ToUnixTimeSeconds() + seconds;
}

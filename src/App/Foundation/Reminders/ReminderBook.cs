namespace Brelvox.Utils;

/// <summary>A message to be shown at a time of day, once or again and again.</summary>
public sealed class Reminder
{
    public int id;

    /// <summary>It and the body are the keys of their texts, for the language may change. Earlier versions kept the words themselves.</summary>
    public string title = "";
    public string body = "";

    /// <summary>Seconds since 1970, UTC.</summary>
    public long fire_at;

    /// <summary>Seconds; 0 for once.</summary>
    public long interval;

    /// <summary>Counted when the player opens it.</summary>
    public string push_label = "";
}

/// <summary>The reminders that are still to come, in a file. While the game is closed nothing can show them, so what fell due then is shown at the next start.</summary>
public static class ReminderBook
{
    private const string FileName = "reminders.json";

    public static IReadOnlyList<Reminder> All => Read().reminders;

    public static void Add(Reminder reminder) =>
        Change(all =>
        {
            all.RemoveAll(other => other.id == reminder.id);
            all.Add(reminder);
        });

    public static void Cancel(int id) => Change(all => all.RemoveAll(reminder => reminder.id == id));

    public static void CancelAll() => Change(all => all.Clear());

    /// <summary>Those that have fallen due. A repeated one moves on to its next time; several missed times count as one.</summary>
    public static List<Reminder> TakeDue()
    {
        var now = GameTime.UtcNow.ToUnixTimeSeconds();
        var due = Read().reminders.FindAll(reminder => reminder.fire_at <= now);
        if (due.Count == 0)
            return due;
        var isNoted = Change(all =>
        {
            all.RemoveAll(reminder => reminder.fire_at <= now && reminder.interval <= 0);
            foreach (var reminder in all.Where(reminder => reminder.fire_at <= now))
                reminder.fire_at += ((now - reminder.fire_at) / reminder.interval + 1) * reminder.interval;
        });
        // On a full disk they would come again and again.
        return isNoted ? due : [];
    }

    /// <returns>False when the file couldn't be written.</returns>
    private static bool Change(Action<List<Reminder>> change)
    {
        var book = Read();
        change(book.reminders);
        return DataFiles.Saved.WriteText(FileName, JsonRecord.Write(book));
    }

    private static Book Read()
    {
        if (!DataFiles.Saved.Has(FileName))
            return new Book();
        if (JsonRecord.Read<Book>(DataFiles.Saved.ReadText(FileName)) is { } book)
            return book;
        DataFiles.Saved.SetAside(FileName);
        return new Book();
    }

    private sealed class Book
    {
        public List<Reminder> reminders = [];
    }
}

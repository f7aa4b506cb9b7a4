/*
 * Checks reminders, push messages, analytics events and the picture cache through their shared
 * static instances. xUnit makes a new object of the class for each test, so the constructor runs
 * first and opens player data without a folder, builds a World and puts a hand-set clock at 08:00
 * on 2 December 2024. Tests then move that clock, or replace it, and ask the reminder book what is
 * planned or due. Since the managers are reached statically, a test must set what it depends on
 * before it calls them.
 */
using Brelvox.Constants;
using Brelvox.Engine.Art;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;
using Brelvox.Managers;
using Brelvox.UI;
using Brelvox.Utils;

namespace Brelvox.Tests.Foundation;

public sealed class ServicesTests
{
    private readonly HandClock clock = new(new DateTime(2024, 12, 2, 8, 0, 0));

    public ServicesTests()
    {
        PlayerData.Open(null);
        _ = new World();
        GameTime.Calendar = clock;
    }

    /// <summary>
    /// Code 0 gives one daily alert, and so do all seven weekday codes together. 1 to 7 stand for
    /// Monday to Sunday and give a weekly alert each, so "67x" plans Saturday the 7th and Sunday
    /// the 8th and drops the x. An alert whose time is exactly now goes to its next turn: at 07:30
    /// the daily one is planned for the 3rd.
    /// </summary>
    [Theory]
    [InlineData("2024-12-02 08:00", "0", "0 12-03 07:30 1")] // a Monday
    [InlineData("2024-12-02 07:00", "0", "0 12-02 07:30 1")]
    [InlineData("2024-12-02 07:30", "0", "0 12-03 07:30 1")]
    [InlineData("2024-12-02 07:00", "7654321", "0 12-02 07:30 1")]
    [InlineData("2024-12-02 08:00", "1", "1 12-09 07:30 7")]
    [InlineData("2024-12-02 07:00", "1", "1 12-02 07:30 7")]
    [InlineData("2024-12-02 08:00", "67x", "6 12-07 07:30 7, 7 12-08 07:30 7")]
    [InlineData("2024-12-02 08:00", "", "")]
    public void The_parents_alert_comes_next_at_its_hour(string now, string codes, string expected)
    {
        clock.Now = DateTime.Parse(now);
        // Splits the codes into one-letter strings, so "67x" becomes three entries and an empty
        // text an empty list, which must leave nothing planned.
        NotificationManager.Instance!.SetLocalNotification(7, 30, codes.Select(code => $"{code}").ToList());

        // Both fields count seconds. The time is printed in UTC, so 07:30 matches only while the
        // hand-set clock's zone has no offset; 604,800 seconds of interval print as 7 days.
        var planned = ReminderBook.All.Select(alert =>
            $"{alert.id} {DateTimeOffset.FromUnixTimeSeconds(alert.fire_at):MM-dd HH:mm} {alert.interval / 86_400}"
        );
        Assert.Equal(expected, string.Join(", ", planned));
    }

    [Fact]
    public void A_reminder_missed_for_days_comes_once_and_then_at_its_next_time()
    {
        clock.Now = new DateTime(2024, 12, 2, 8, 0, 0);
        NotificationManager.Instance!.SetLocalNotification(7, 30, ["0"]);
        LocalNotificationReminders.SetDayOneReminder();
        Assert.Empty(ReminderBook.TakeDue());

        // The daily alert was first due on the 3rd at 07:30, so three turns have passed by now,
        // yet it may come just once.
        clock.Now = new DateTime(2024, 12, 5, 9, 0, 0);
        // Sorted by id, so the test doesn't depend on the order in which due reminders are handed
        // out. 21 is the id of the day-one reminder.
        Assert.Equal([0, 21], ReminderBook.TakeDue().Select(due => due.id).Order());
        Assert.Empty(ReminderBook.TakeDue());
        // Taking the daily alert moved it on to the next future turn, the 6th at 07:30, and a
        // reminder is due at its very second. The day-one reminder doesn't repeat.
        clock.Now = new DateTime(2024, 12, 6, 7, 30, 0);
        Assert.Equal([0], ReminderBook.TakeDue().Select(due => due.id));
    }

    [Fact]
    public void The_parents_alert_keeps_its_hour_when_the_clocks_change_and_speaks_the_language_of_the_day()
    {
        // The clocks go forward at 02:00 on 31 March, the first day the loop visits. From then on
        // 07:30 on the wall is 06:30 without the summer hour, which is why the alert is awaited at
        // 06:30. An alert that merely added 24 hours to a winter time would come an hour late.
        var calendar = new HandClock(new DateTime(2024, 3, 30, 8, 0, 0)) { Zone = ZoneWithSummerTime() };
        GameTime.Calendar = calendar;
        AlertSchedule.Store(7, 30, "0");
        AlertSchedule.RegistLocalNotification();
        NotificationManager.Instance!.Initialize();
        // Set after the alert was registered, so the words must be chosen when it is shown and not
        // when it is planned.
        LocalText.Language = "English";
        for (var day = 0; day < 2; day++)
        {
            calendar.Now = calendar.Now.Date.AddDays(1).AddHours(6).AddMinutes(29);
            Hand.Pass(6);
            Assert.False(Hand.Sees("It's puzzle time!"));
            calendar.Now = calendar.Now.AddMinutes(1);
            Hand.Pass(6);
            Assert.True(Hand.Sees("It's puzzle time!"));
            // The next round begins by asserting that the message is not seen, so it has to be
            // gone by then.
            Hand.Pass(10);
        }

        static TimeZoneInfo ZoneWithSummerTime()
        {
            // A transition's time of day must be given on 1 January of year 1, or .NET throws.
            var twoOClock = new DateTime(1, 1, 1, 2, 0, 0);
            // The rule's first and last day may not carry a time of day, hence Date on both. A
            // zone made here keeps the test independent of the zones installed on the machine.
            var rule = TimeZoneInfo.AdjustmentRule.CreateAdjustmentRule(
                DateTime.MinValue.Date,
                DateTime.MaxValue.Date,
                TimeSpan.FromHours(1),
                TimeZoneInfo.TransitionTime.CreateFixedDateRule(twoOClock, 3, 31),
                TimeZoneInfo.TransitionTime.CreateFixedDateRule(twoOClock, 10, 27)
            );
            return TimeZoneInfo.CreateCustomTimeZone("zone", TimeSpan.Zero, "zone", "winter", "summer", [rule]);
        }
    }

    [Fact]
    public void After_a_damaged_file_reminders_can_be_planned_again()
    {
        // Unreadable text has to count as an empty book: nothing is due, nothing throws, and the
        // next reminder can be stored.
        DataFiles.Saved.WriteText("reminders.json", "{damaged");
        Assert.Empty(ReminderBook.TakeDue());
        LocalNotificationReminders.SetDayOneReminder();
        Assert.Single(ReminderBook.All);
    }

    [Fact]
    public void Only_a_message_that_opened_the_game_counts()
    {
        var manager = NotificationManager.Instance!;
        var events = new List<string>();
        AnalyticsManager.Instance!.Attribution = (name, _) => events.Add(name);
        // The label stands both in the map itself and in the JSON text under "data". Each is
        // reported as an event of its own, the outer one first.
        var data = new Dictionary<string, string>
        {
            ["applink"] = "parent-settings",
            ["push_label"] = "one",
            ["data"] = """{"push_label": "two"}""",
        };

        // False means that the message didn't open the game. It must leave no link and no event;
        // otherwise the list at the end would hold four labels instead of two.
        manager.OnMessageReceived(false, data);
        Assert.Equal("", manager.ReceivedAppLinkOption);
        manager.OnMessageReceived(true, data);
        Assert.Equal("parent-settings", manager.ReceivedAppLinkOption);
        Assert.Equal(["one", "two"], events);
    }

    [Fact]
    public void A_push_token_is_kept_and_never_logged()
    {
        // Has to listen before the token arrives, or a logged token would go unnoticed.
        using var log = new HeardLog();
        NotificationManager.Instance!.OnTokenReceived("secret");
        // An empty token must not overwrite the one already kept.
        NotificationManager.Instance.OnTokenReceived("");

        Assert.Equal("secret", Preferences.Text(PlayerPrefsKey.REGISTER_TOKEN));
        Assert.DoesNotContain(log.Lines, line => line.Contains("secret"));
    }

    [Fact]
    public void Events_carry_the_users_properties_which_win_over_parameters()
    {
        var analytics = AnalyticsManager.Instance!;
        IReadOnlyDictionary<string, string> sent = new Dictionary<string, string>();
        analytics.Attribution = (_, values) => sent = values;
        analytics.SetProperty("language", "japanese");
        analytics.LogEvent("tutorial", new Dictionary<string, string> { ["language"] = "x", ["progress"] = "1" });

        Assert.Equal("japanese 1", $"{sent["language"]} {sent["progress"]}");
        // With true as second argument the call counts up and returns the new number, 1 and then
        // 2; with false it just reads, so the third call still gives 2.
        Assert.Equal(
            [1, 2, 2],
            [
                analytics.GetActionCount("x", true, false),
                analytics.GetActionCount("x", true, false),
                analytics.GetActionCount("x", false, false),
            ]
        );
    }

    [Fact]
    public void Addresses_are_hidden_in_crash_notes()
    {
        // Makes the server's address the same as the one in the text below, so that it has to be
        // masked. The mail address is masked too, while the path and the other values stay
        // readable.
        Urls.SERVER_URL = "http://127.0.0.1:1";
        Assert.Equal(
            "https://*****.*****/a?b=1?email=*****@*****.***&c=2",
            AnalyticsManager.HideConfidentialString("http://127.0.0.1:1/a?b=1&email=x@y.jp&c=2")
        );
    }

    [Fact]
    public void A_downloaded_picture_comes_back_from_its_file()
    {
        var picture = new PixelPicture(2, 3);
        picture.Fill(0, 0, 2, 3, Colors.Red);
        Assert.True(CacheUtil.SavePNG(picture, "https://host/a/x.png?1"));
        // Another folder in the address finds the same file: the key is the last part of the
        // address with its query, here "x.png?1".
        var loaded = CacheUtil.LoadPNG("https://host/b/x.png?1");

        Assert.Equal((2, 3, Colors.Red), (loaded!.Width, loaded.Height, loaded[1, 2]));
        // The second load must return the very same object, so it comes from memory and isn't
        // decoded again.
        Assert.Same(loaded, CacheUtil.LoadPNG("x.png?1"));
        CacheUtil.ClearCache();
        // Clearing makes a picture that is still held invalid but leaves its file, from which the
        // next line loads a valid one.
        Assert.False(CacheUtil.IsSpriteValid(loaded, "x.png?1"));
        Assert.True(CacheUtil.IsSpriteValid(CacheUtil.LoadPNG("x.png?1"), "x.png?1"));
        DataFiles.Cache.WriteText("bad.png", "no picture");
        Assert.Null(CacheUtil.LoadPNG("bad.png"));
    }

    [Fact]
    public void A_full_picture_cache_forgets_the_oldest()
    {
        var folder = Directory.CreateTempSubdirectory("pictures-").FullName;
        try
        {
            PlayerData.Open(folder);
            // Three files make 21,000,000 bytes. With the small fourth one the oldest must go and
            // the other two stay, so the limit has to lie above 14 million and below about 21
            // million bytes.
            foreach (var name in (string[])["1", "2", "3"])
                DataFiles.Cache.Write(name, new byte[7_000_000]);
            CacheUtil.SavePNG(new PixelPicture(2, 3), "4");
            Assert.Equal(["2", "3", "4"], new[] { "1", "2", "3", "4" }.Where(DataFiles.Cache.Has));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}

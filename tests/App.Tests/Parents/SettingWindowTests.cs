/*
 * Covers the parents' settings: the daily alert with its days and time wheels, push and reminder
 * switches, volume, language, and editing or deleting a child, along with the play count page.
 * Tests set preferences and reminders first, open the page through Enter, and then compare three
 * things that have to agree: what the switches show, what the preferences hold and what
 * ReminderBook has planned. Some enter a second time or reopen the player data to prove that a
 * change outlives the page.
 */
using Brelvox.Constants;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Models;
using Brelvox.Tests.Start;
using Brelvox.Tools;
using Brelvox.UI;
using Brelvox.Utils;

namespace Brelvox.Tests.Parents;

public sealed class SettingWindowTests : ParentsTest
{
    private const string Texts = "保護者モード/設定/",
        Alert = "アラーム switch",
        Push = "プッシュ通知 switch",
        Reminder = "リマインダー switch",
        Save = Texts + "アラーム/保存",
        Delete = Texts + "削除確認/削除する";

    /// <summary>
    /// Sorted, so that comparisons don't depend on the order in which reminders were planned.
    /// </summary>
    private static int[] Planned => [.. ReminderBook.All.Select(reminder => reminder.id).Order()];

    /// <summary>
    /// Digit 0 stands for every day and outweighs others, so "01" is still Daily, as are all seven
    /// days together. Longer lists break after the fourth name.
    /// </summary>
    [Theory]
    [InlineData("", "")]
    [InlineData("0", "Daily")]
    [InlineData("01", "Daily")]
    [InlineData("1234567", "Daily")]
    [InlineData("135", "Mon Wed Fri")]
    [InlineData("123456", "Mon Tue Wed Thu \nFri Sat")]
    public void The_days_of_the_alert_are_named(string codes, string text)
    {
        LocalText.Language = "English";
        Assert.Equal(text, AlertSchedule.DaysText(codes));
    }

    /// <summary>
    /// Day 0 is ticked from the start. Tapping 1 adds to it, giving "01" and still the one daily
    /// reminder; tapping 0, 5, 1 clears the 0 first and stores "15" in sorted order, with a
    /// reminder for each day.
    /// </summary>
    [Theory]
    [InlineData("", "0", new[] { 0 })]
    [InlineData("1", "01", new[] { 0 })]
    [InlineData("051", "15", new[] { 1, 5 })]
    public async Task The_ticked_days_are_stored_and_planned_in_place_of_all_else(string taps, string stored, int[] planned)
    {
        // Plans something unrelated beforehand, so that the comparison of ids fails if saving
        // merely adds to the book.
        LocalNotificationReminders.SetDayOneReminder();
        await Enter([Hub + "設定", Alert, .. taps.Select(code => AlertSchedule.DayKey(code - '0')), Save]);
        Assert.Equal(stored, Preferences.Text(PlayerPrefsKey.ALERT_DAYOFWEEK));
        Assert.Equal(planned, Planned);
        Assert.True(IsOn(Alert) && Hand.Sees("09:00"));
    }

    [Fact]
    public async Task The_wheels_turn_past_their_ends_by_drag_wheel_and_tap()
    {
        await Enter(Hub + "設定", Alert);
        var input = World.Current.Input;
        var (hours, minutes) = (OnScreen.Find("hours")!.CanvasCentre, OnScreen.Find("minutes")!.CanvasCentre);
        input.PointerPressed(hours);
        Hand.Step();
        // Starting from 09:00, dragging by two rows takes the hours to 07.
        input.PointerMoved(hours with { Y = hours.Y - 2 * NumberWheel.RowHeight });
        Hand.Pass();
        input.PointerReleased(World.Current.Pointer.At);
        Hand.Pass();
        // Tapping three rows from the centre turns the minutes from 00 past the end to 57. The
        // pointer stays over that wheel, so the following notch moves the minutes on to 58.
        Hand.TapAt(minutes with { Y = minutes.Y + 3 * NumberWheel.RowHeight });
        Hand.Pass();
        input.WheelTurned(1);
        await Tap(Save);
        Assert.Equal(("07", "58"), (Preferences.Text(PlayerPrefsKey.ALERT_HOUR), Preferences.Text(PlayerPrefsKey.ALERT_MINUTE)));
    }

    [Fact]
    public async Task The_alert_is_on_exactly_when_something_is_planned()
    {
        // Tapping day 0 unticks the only day, so saving is refused with a message. Closing the
        // panel then leaves the switch off, since no schedule was ever saved.
        await Enter(Hub + "設定", Alert, AlertSchedule.DayKey(0), Save);
        Assert.True(Hand.Sees(Texts + "曜日を選択してください"));
        await Tap("とじる", "close");
        Assert.True(!IsOn(Alert) && Hand.Sees("- - : - -"));

        // Once a schedule has been saved, switching off clears the plan but keeps the time on
        // display.
        await Tap(Alert, Save, Alert);
        Assert.True(!IsOn(Alert) && Hand.Sees("09:00"));
        Assert.Empty(Planned);

        await Tap(Alert);
        // Leaving by back is enough this time: switching on again takes up the saved schedule, so
        // the switch stays on and reminder 0 is planned.
        Hand.Back();
        Assert.True(IsOn(Alert));
        Assert.Equal([0], Planned);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task The_switches_are_as_they_were_left(bool hasPushToken)
    {
        if (hasPushToken)
            Preferences.Set(PlayerPrefsKey.REGISTER_TOKEN, "device");
        Preferences.Set(PlayerPrefsKey.REMINDER, 1);
        LocalNotificationReminders.SetDayOneReminder();
        await Enter(Hub + "設定", Push, Reminder, "slider", "音量 switch");
        await Enter(Hub + "設定");
        Assert.Equal((true, false, false, false), (IsOn(Push), IsOn(Reminder), IsOn("音量 switch"), Hand.Sees("slider")));
        // Without a token the push choice is stored under this key; with one the key stays absent,
        // yet the switch still comes back on.
        Assert.Equal(!hasPushToken, Preferences.Has(PlayerPrefsKey.NOTIFICATION_ENABLED));
        // Tapping the slider's middle gives one half, and muting afterwards hides the slider
        // without losing that value.
        Assert.Equal(0.5f, Preferences.Float(PlayerPrefsKey.SE_VOLUME_KEY), 0.01f);
        Assert.Empty(Planned);
    }

    [Theory]
    [InlineData(PlayerPrefsKey.ALERT_HOUR, Alert, Save)]
    [InlineData(PlayerPrefsKey.ALERT, Alert, Save, Alert)]
    [InlineData(PlayerPrefsKey.NOTIFICATION_ENABLED, Push)]
    [InlineData(PlayerPrefsKey.REMINDER, Reminder)]
    [InlineData(PlayerPrefsKey.BGM_VOLUME_KEY, "slider")]
    [InlineData(PlayerPrefsKey.AUDIO_MUTE, "音量 switch")]
    [InlineData(PlayerPrefsKey.LOCALE, Texts + "English")]
    public async Task Each_change_is_on_the_disk_at_once(string key, params string[] taps)
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        try
        {
            PlayerData.Open(folder);
            await Enter(Hub + "設定");
            await Tap(taps[..^1]);
            // Flushes the earlier taps, so that the last one alone is left to prove itself.
            Preferences.Save();
            var before = Preferences.Text(key);

            await Tap(taps[^1]);
            var shown = Preferences.Text(key);
            // Reopening reads the file again and drops what was merely in memory. The inequality
            // below keeps the test from passing when the tap changed nothing.
            PlayerData.Open(folder);

            Assert.NotEqual(before, shown);
            Assert.Equal(shown, Preferences.Text(key));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    [Theory]
    [InlineData(Alert)]
    [InlineData(Push)]
    [InlineData(Reminder)]
    public async Task Where_the_system_forbids_notifications_a_switch_only_offers_its_settings(string name)
    {
        string[] keys = [PlayerPrefsKey.ALERT, PlayerPrefsKey.REMINDER, PlayerPrefsKey.NOTIFICATION_ENABLED];
        // The stored wishes are on, but the switch has to show off while the system forbids
        // notifications. Tapping it must leave those wishes at 1, so that they hold again once
        // permission is given.
        Array.ForEach(keys, key => Preferences.Set(key, 1));
        await Enter(Hub + "設定");
        Game.World.Scene.GetBelow<SettingWindow>()!.SetValues(notificationsEnabledByOS: false);
        Assert.False(IsOn(name));
        await Tap(name, "通知/許可する", Hub + "Q&A");
        Assert.All([.. keys, PlayerPrefsKey.SHOWN_PUSH_DESCRIPTION], key => Assert.Equal(1, Preferences.Int(key)));
    }

    [Theory]
    [InlineData("Ken", "Mika", SceneName.MAIN_MENU)]
    [InlineData("Mika", "Ken", SceneName.SCENE_START)]
    public async Task Deleting_needs_a_fresh_tick_removes_one_child_and_never_leads_back_to_its_menu(
        string gone,
        string left,
        string scene
    )
    {
        // Consent is ticked for one child and then cancelled, and the other child is chosen. The
        // delete button must be locked again, or the old tick would count for the wrong child.
        await Enter(Hub + "設定", Texts + "ユーザー削除", left, Texts + "削除確認/同意", Texts + "削除確認/やめる", gone);
        Assert.False(Hand.CanTouch(Delete));
        await Tap(Texts + "削除確認/同意", Delete, Close);
        Assert.Equal(left, Assert.Single(await Game.Children()).nickname);
        Assert.Equal((true, false), (Hand.CanTouch(left), Hand.Sees(gone)));
        // Three presses lead out of the settings and the hub. If the deleted child was the one
        // playing, the main menu is skipped and the title comes up.
        for (var step = 0; step < 3; step++)
            Hand.Back();
        AssertScene(scene);
    }

    [Fact]
    public async Task An_edited_name_is_checked_and_reaches_the_child_who_plays()
    {
        await Enter(Hub + "設定", Texts + "ユーザー編集", "Mika");
        await Tap("nickname");
        Game.World.Input.Typed("!");
        Hand.Pass();
        Assert.True(Hand.CanTouch("ユーザー編集/けってい"), "The button wakes while the name is being typed.");
        // A blank name is refused with a message, and the form stays open for another try.
        Hand.Write("nickname", " ");
        await Tap("ユーザー編集/けってい", "とじる");
        Hand.Write("nickname", "Mia");
        await Tap("ユーザー編集/けってい");
        Assert.True(Hand.CanTouch("Mia"));
        Assert.Equal("Mia", BaseResponse.Nickname);
    }

    [Fact]
    public async Task The_play_count_explains_itself_once_and_changes_only_for_the_other_mode()
    {
        const string Count = "保護者モード/プレイ回数変更/";
        await Enter(Hub + "プレイ回数", "arrow_right");
        Assert.True(Hand.Sees(Count + "プレイスタイル/タイトル"));
        // Tapped directly, without closing anything: the introduction doesn't come a second time.
        // Daily is already the current mode, so nothing changes on the server.
        await Enter(Hub + "プレイ回数", Count + "日ごと");
        Assert.Equal("今日の残り 3回", Balloon());
        Assert.DoesNotContain(await Game.Children(), child => child.is_week_limit);
        await Tap(Count + "週ごと");
        Assert.Equal([false, true], (await Game.Children()).Select(child => child.is_week_limit));
        Assert.Equal("on_clicked_play_count_limit_week_parent", Events[^1]);
        // The weekly allowance is seven times the daily one, 7 x 3 = 21.
        Assert.Equal("今週の残り 21回", Balloon());

        // Several balloons may be in the scene, so the one that isn't transparent is taken; Single
        // fails if two are visible together.
        string Balloon() =>
            Assert
                .Single(Game.World.Scene.WithAllBelow(), node => node.Name == "balloon" && node.Group().Alpha > 0)
                .GetBelow<Label>()!
                .Text;
    }
}

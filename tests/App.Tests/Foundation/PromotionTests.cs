/*
 * Sets the hand-turned clock, the language and the stored preferences, then checks whether
 * something comes up without being asked for and whether it stays away the next time. Scenes are
 * opened through AppTest, and what is shown is read from Texts. The pages behind a promotion are
 * caught by FanPage and OpenedPages, so a test can tell whether one was really opened.
 */
using System.Numerics;
using Brelvox.Common;
using Brelvox.Constants;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Managers;
using Brelvox.UI;
using Brelvox.Utils;

namespace Brelvox.Tests.Foundation;

/// <summary>What comes up by itself: reminders, the invitation, the survey banner.</summary>
public sealed class PromotionTests : AppTest
{
    [Fact]
    public void A_reminder_waits_until_a_play_and_its_stars_are_over_and_is_shown_once()
    {
        NotificationManager.Instance!.Initialize();
        LocalNotificationReminders.SetDayOneReminder();
        Open(SceneName.SCENE_GAME);
        // Two days on, the reminder for day one is overdue, so only the running play holds it
        // back.
        Clock.Now = Clock.Now.AddDays(2);
        Pass(6);
        Assert.Empty(Texts);
        Open(SceneName.MAIN_MENU);
        // Back in the menu it waits on: nothing after 6 s, but it is there after 12 s.
        Pass(6);
        Assert.Empty(Texts);
        Pass(6);
        Assert.Contains("きょうも あそぼう！", Texts);
        Pass(10);
        // It leaves the screen by itself and is also gone from the book, so it cannot come up
        // again.
        Assert.Equal((0, 0), (Texts.Count, ReminderBook.All.Count));
    }

    /// <summary>
    /// The clock stands at 2025-05-05 09:00. A sign-up at 10:00 on the 2nd is 2 days and 23 hours
    /// old and still spared; at 09:00 it is exactly 3 days old and no longer is. Without a sign-up
    /// time nobody is spared.
    /// </summary>
    [Theory]
    [InlineData(null, true)]
    [InlineData("2025-05-02 10:00:00", false)]
    [InlineData("2025-05-02 09:00:00", true)]
    public void Beginners_are_spared_the_promotion_for_three_days(string? signUp, bool isShown)
    {
        if (signUp != null)
            Preferences.Set(PlayerPrefsKey.SIGNUP_TIME, signUp);
        PRStatus.SetBoxCampaign(17);
        Assert.Equal((isShown, false), (PRStatus.EnableTovarinCP, PRStatus.EnableTovarinCPSub));
    }

    [Theory]
    [InlineData("Japanese", 1)]
    [InlineData("English", 0)]
    public void The_invitation_comes_once_and_its_page_lies_behind_the_gate(string language, int times)
    {
        LocalText.Language = language;
        var (page, shown) = (new FanPage(), 0);
        // The same visit is made twice, and in Japanese only one of them may bring the invitation.
        foreach (var _ in (int[])[1, 2])
        {
            Open(SceneName.SCENE_START);
            ToTovrinPopup.SetTriggerTutorialProgress();
            var (popup, gate) = (ReportPopup.Create(World.Scene), ParentalGatePopup.Create(World.Scene));
            World.Scene.Add(
                new ToTovrinPopup
                {
                    _reportPopup = popup,
                    _parentalGatePopup = gate,
                    _fanpageWindow = page,
                }
            );
            Pass(0.5);
            if (!Texts.Contains("もっと見る"))
                continue;
            shown++;
            // This button leads to the parental gate. OpenedFrom is still null, so the page does
            // not open before the gate is passed.
            popup.OnClickedCloseButton();
            Pass(0.5);
            Assert.Equal((true, null), (gate.Node.IsActive, page.OpenedFrom));
        }
        Assert.Equal(times, shown);
    }

    /// <summary>
    /// The first day and the whole of the last day count, from 2024-12-04 to the end of 2025-12-31.
    /// Chinese gets no banner even between them.
    /// </summary>
    [Theory]
    [InlineData("2024-12-03", "Japanese", false)]
    [InlineData("2024-12-04", "Japanese", true)]
    [InlineData("2025-12-31 23:59", "Japanese", true)]
    [InlineData("2026-01-01", "Japanese", false)]
    [InlineData("2025-06-01", "Chinese", false)]
    public void The_survey_banner_has_its_days_and_adds_the_account_once(string day, string language, bool isShown)
    {
        Clock.Now = DateTime.Parse(day);
        LocalText.Language = language;
        Preferences.Set(PlayerPrefsKey.ACCOUNT_ID, "42");
        var opened = new OpenedPages();
        var button = Make.Button(World.Scene, "blue", "", new Vector2(300, 100), default, null);
        new Node("banner").Add(new BannerLocalTimeTerm { _button = button, _linkURL = "https://example.org/?id=" });
        World.Step();
        Tap(button.Node);
        // The second tap must open the same address: an account added at each tap would end in
        // 4242.
        Tap(button.Node);
        Assert.Equal(Enumerable.Repeat("https://example.org/?id=42", isShown ? 2 : 0), opened);
    }

    /// <summary>
    /// Only remembers who opened it; null means that it was never shown.
    /// </summary>
    private sealed class FanPage : IFanpageWindow
    {
        public string? OpenedFrom { get; private set; }
        public Action? onClickedBackButton { get; set; }
        public Action<bool>? onWindowOpened { get; set; }
        public Action? onWindowClosed { get; set; }

        public void Show(string callFrom) => OpenedFrom = callFrom;

        public void Hide() { }
    }
}

/*
 * Checks the title scene of a family that already has an account: lost credentials, the lobby, the
 * parental gate, messages that open a part of the title, notices and the promotion. Most cases use
 * the OnlineGame's own server after BootWith; where the exact answer matters, BootAgainst points
 * the game at a NoteTaker that gives one reply to everything and notes the requests. BootByMessage
 * leaves an option with NotificationManager before booting, for the title to find. Back keys are
 * checked step by step, since a press should close only the topmost thing.
 */
using Brelvox.Constants;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;
using Brelvox.Engine.Storage;
using Brelvox.Managers;
using Brelvox.UI.Start;

namespace Brelvox.Tests.Start;

public sealed class StartMenuTests : IAsyncDisposable
{
    private const string Quit = "ゲーム終了メッセージ",
        NoAccount = "データの引き継ぎ/3002エラー";

    private readonly OnlineGame game = new();

    public ValueTask DisposeAsync() => game.DisposeAsync();

    [Fact]
    public async Task Without_its_credentials_the_title_insists_on_a_transfer_and_the_back_key_asks_to_quit()
    {
        await BootWithout(PlayerPrefsKey.TOKEN);
        await game.Tap("OK");
        Hand.Back();
        Assert.True(Hand.Sees(Quit));
        Hand.Back();
        Assert.False(Hand.Sees(Quit));

        await game.Tap("by id");
        Hand.Back();
        // The first press leaves the transfer by id, and only the second asks about quitting. Once
        // the question is closed, the transfer is still offered instead of the title.
        Hand.Back();
        Assert.True(Hand.Sees(Quit));
        Hand.Back();
        Assert.True(Hand.CanTouch("by id"));
    }

    [Fact]
    public async Task Without_its_credentials_a_family_that_has_nothing_to_transfer_can_start_afresh()
    {
        await BootWithout(PlayerPrefsKey.DEVICE_ID);
        await game.Tap("スタート/はじめから");
        // The question's button bears the same text as the one that opened it, so the test waits
        // for the question before tapping that text again.
        await game.Reach("スタート/はじめから確認");
        await game.Tap("もどる");
        await game.Reach(NoAccount);
        await game.Tap("スタート/はじめから");
        await game.Reach("スタート/はじめから確認");
        await game.Tap("スタート/はじめから");
        await game.Until(() => Scenes.Current == SceneName.SCENE_ONBOARDING && Hand.CanTouch("start"));
        Assert.False(Preferences.Has(PlayerPrefsKey.HAS_ACCOUNT));
    }

    [Fact]
    public async Task A_child_back_from_the_menu_finds_the_lobby_open_even_when_the_news_cannot_be_had()
    {
        await game.BootWith("Mika");
        game.House.Server.Faults.Set("/account_infos_flg", "503");
        // The flag is static and read while the title loads, so it must be set before booting. The
        // title resets it, or the lobby would open on the next start too.
        StartMenu.ShouldShowUserSelectWindowOnLoad = true;
        game.Boot();
        await game.Until(() => Lobby() > 0);
        // No title shines through.
        Assert.Equal(1, Lobby());
        await game.Until(() => Hand.CanTouch("Mika"));
        Assert.False(StartMenu.ShouldShowUserSelectWindowOnLoad);

        // Gives 0 as long as there is no lobby, so it can be polled while the scenes are still
        // loading.
        static float Lobby() => World.Current.Scene.AllBelow<UserLobby>().SingleOrDefault()?.Node.Group().Alpha ?? 0;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task The_play_count_lies_behind_the_gate_and_the_back_key_leads_out_step_by_step(bool isAskedByMessage)
    {
        await game.BootWith("Mika");
        if (isAskedByMessage)
            BootByMessage("start-play_count");
        else
            await game.Tap("スタート/プレイかいすう");
        await game.Until(() => Hand.CanTouch("10"));
        WayIn.PassGate();
        await game.Reach("保護者モード/プレイ回数変更/プレイ回数制限とは/タイトル");
        Hand.Back();
        await game.Tap("保護者モード/プレイ回数変更/週ごと");
        // The choice has reached the server at the tap, with no further confirmation.
        Assert.True(Assert.Single(await game.Children()).is_week_limit);
        Hand.Back();
        Assert.True(Hand.CanTouch("start"));
        Hand.Back();
        Assert.True(Hand.Sees(Quit));
    }

    [Theory]
    [InlineData(true, SceneName.SCENE_PARENT)]
    [InlineData(false, SceneName.SCENE_START)]
    public async Task A_message_about_the_settings_opens_them_only_past_the_gate(bool passes, string scene)
    {
        await game.BootWith("Mika");
        BootByMessage("parent-settings");
        await game.Until(() => Hand.CanTouch("10"));
        if (passes)
            WayIn.PassGate();
        else
            Hand.Back();
        Hand.Pass();
        // The option is emptied whether the gate was passed or not, so that a message is followed
        // once and does not come back with the next title.
        Assert.Equal((scene, ""), (Scenes.Current, NotificationManager.Instance!.ReceivedAppLinkOption));
        Assert.Equal(passes, Hand.Sees("SettingWindow"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task The_title_asks_for_an_address_until_it_has_one(bool isAskedByMessage)
    {
        const string Button = "スタート/メールとうろく";
        await game.BootWith("Mika");
        if (isAskedByMessage)
            BootByMessage("start-register_email_popup");
        else
            await game.Tap(Button);
        await game.GiveAddress();
        await game.Until(() => Hand.CanTouch("start"));
        Assert.False(Hand.Sees(Button));

        // With an address stored, the same message must open nothing. The two seconds leave time
        // for a late window to show itself.
        BootByMessage("start-register_email_popup");
        await game.Until(() => Hand.CanTouch("start"));
        Hand.Pass(2);
        Assert.False(Hand.Sees("field") || Hand.Sees(Button));
    }

    [Fact]
    public async Task Notices_open_one_after_the_other()
    {
        // Everything gets this one reply, so it carries the token for the sign-in along with the
        // notices.
        await using var server = BootAgainst("""{"token": "t", "popups": [{"title": "First"}, {"title": "Second"}]}""");
        await game.Reach("First");
        await game.Tap("閉じる");
        await game.Reach("Second");
        Hand.Back();
        Assert.True(Hand.CanTouch("start"));
        Assert.Contains("POST /popup_infos scene=start", server.Notes);
    }

    [Fact]
    public async Task A_sign_in_without_a_token_says_so_and_starts_anew()
    {
        await using var server = BootAgainst("{}");
        await game.Tap("閉じる");
        // The second GET /check shows that closing the message has run the start-up from its
        // beginning.
        await game.Until(() => server.Notes.Count(note => note == "GET /check") == 2);
    }

    [Fact]
    public async Task The_promotion_opens_by_itself_once_and_its_page_gets_the_code_only_when_it_was_just_copied()
    {
        var pages = new OpenedPages();
        // The address already has a query, so the code must be joined with an ampersand. The
        // settings have to be written before the game boots.
        DataFiles.Saved.WriteText("settings.json", """{"kit_home_url": "https://kit.example/?from=title"}""");
        await using var server = BootAgainst("""{"token": "t", "boxcampaign": 17}""");
        await game.Tap("トバリン/コピー");
        Hand.Tap("閉じる");
        Assert.Matches(@"^\d+-\d+-3$", Clipboard.Text);
        Assert.False(Hand.Sees("トバリン/くわしく"), "A page without an address has no button.");
        OpenHomePage();
        Hand.Back();
        Assert.True(Hand.CanTouch("start"));

        // The second start does not open the promotion by itself, so its button is tapped. The
        // clipboard still holds the code, yet the page opens without it: what counts is copying
        // during this showing.
        game.Boot();
        await game.Tap("トバリン/ボタン");
        OpenHomePage();
        Assert.Equal([$"https://kit.example/?from=title&code={Clipboard.Text}", "https://kit.example/?from=title"], pages);

        static void OpenHomePage()
        {
            // The home page lies behind the parental gate, so no page is noted until the gate is
            // passed.
            Hand.Tap("トバリン/ホームページ");
            WayIn.PassGate();
        }
    }

    /// <summary>A part of the account's credentials is lost.</summary>
    private async Task BootWithout(string key)
    {
        await game.BootWith("Mika");
        Preferences.Delete(key);
        // The first boot has already passed the check for credentials, so only a second one can
        // notice that the key is gone.
        game.Boot();
        await game.Reach(NoAccount);
    }

    /// <summary>The family has tapped a message that is about something on the title.</summary>
    private void BootByMessage(string option)
    {
        NotificationManager.Instance!.ReceivedAppLinkOption = option;
        game.Boot();
    }

    /// <summary>A computer with an account, and a server that gives this answer to everything.</summary>
    private NoteTaker BootAgainst(string reply)
    {
        // The caller owns the server and has to dispose of it. The address and the four
        // credentials must be set before booting; with them the game takes the family for a known
        // one and goes to the title.
        var server = new NoteTaker { Reply = reply };
        Urls.SERVER_URL = server.Address;
        foreach (
            var key in (string[])
                [PlayerPrefsKey.HAS_ACCOUNT, PlayerPrefsKey.ACCOUNT_ID, PlayerPrefsKey.DEVICE_ID, PlayerPrefsKey.TOKEN]
        )
            Preferences.Set(key, "1234");
        game.Boot();
        return server;
    }
}

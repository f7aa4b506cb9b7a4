/*
 * Drives the parents' area by taps, typing and the back key, and checks the way out, the hub's
 * entries, its banners, the survey and the handling of failed requests. A test puts its conditions
 * in place first, such as saved links, a server fault or a notification option, because Enter
 * loads the scene straight away. Enter signs the family up if there is no account yet, so tests
 * that need an open survey, or an account before a fault is set, call SignUp themselves. Outcomes
 * are read from the screen, the preferences, opened pages, events and letters.
 */
using Brelvox.Constants;
using Brelvox.Engine.Storage;
using Brelvox.Managers;
using Brelvox.Tests.Start;
using Brelvox.UI;

namespace Brelvox.Tests.Parents;

public sealed class ParentTests : ParentsTest
{
    private const string Settings = "保護者モード/設定/",
        Answer = "保護者モード/アンケート/答える";
    private const string AllLinks = """
        {"kit_site_url": "https://example.org/kit", "goods_shop_url": "https://example.org/shop", "license_url": "https://example.org/l",
         "law_url": "https://example.org/law", "cookie_policy_url": "https://example.org/c", "fanpage_tovarin_url": "https://example.org/fan"}
        """;

    [Theory]
    [InlineData("news line")]
    [InlineData(Hub + "イベント")]
    [InlineData(Hub + "Q&A")]
    [InlineData(Hub + "ファンページ")]
    [InlineData(Hub + "パスコード")]
    [InlineData(Hub + "プレイ回数", null)]
    [InlineData(Hub + "お問い合わせ", "kind")]
    [InlineData(Hub + "お問い合わせ", "why not")]
    [InlineData(Hub + "設定", "アラーム switch")]
    [InlineData(Hub + "設定", Settings + "ユーザー削除", "Ken")]
    [InlineData(Hub + "設定", Settings + "ユーザー編集", "Ken")]
    public async Task The_back_key_leads_out_one_step_at_a_time(params string?[] way)
    {
        // A null in the row is dropped here but still counted by the loop below, so it stands for
        // one more back press without a tap. The play count row taps once and goes back twice,
        // because its introduction lies on top of the page.
        await Enter([.. way.OfType<string>()]);
        foreach (var _ in way)
        {
            // Checked before each press, so a page that closes two steps at once fails here, while
            // the final check catches one that needs too many.
            Assert.False(Hand.CanTouch("news line"));
            Hand.Back();
        }
        Assert.True(Hand.CanTouch("news line"));
        Hand.Back();
        AssertScene(SceneName.MAIN_MENU);
    }

    [Fact]
    public async Task The_back_key_never_declines_to_register_an_address()
    {
        // The first back press brings the warning about leaving and the second returns to the
        // form. Leaving takes two explicit taps, so pressing back repeatedly can't decline by
        // accident.
        const string Form = "保護者モード/register_account/popup/";
        await Enter(Hub + "アカウント");
        Hand.Back();
        Assert.True(Hand.CanTouch(Form + "caution/leave"));
        Hand.Back();
        Assert.True(Hand.CanTouch(Form + "later"));
        await Tap(Form + "later", Form + "caution/leave");
        Assert.True(Hand.CanTouch("news line"));
    }

    [Theory]
    [InlineData("Japanese", true, "ファンページ トバリン グッズ license law cookiepolicy")]
    [InlineData("Japanese", false, "ファンページ")]
    [InlineData("English", true, "About license")]
    [InlineData("Chinese", true, "license")]
    public async Task The_entries_follow_the_language_and_the_addresses_that_are_set(string language, bool hasLinks, string shown)
    {
        // The links must be on disk before Enter. Without them the Japanese hub drops to the fan
        // page entry alone.
        if (hasLinks)
            DataFiles.Saved.WriteText("settings.json", AllLinks);
        await Enter(Hub + "設定", Settings + language, "back button");
        // The order of this list fixes the order in the expected strings: English with links gives
        // "About license", since About comes before license here.
        var entries = "ファンページ About トバリン グッズ license law cookiepolicy".Split();
        Assert.Equal(shown, string.Join(' ', entries.Where(entry => Hand.CanTouch(Hub + entry))));
    }

    [Fact]
    public async Task Another_language_reaches_the_pages_that_were_open_before_and_the_server()
    {
        LocalText.LanguageOfThisRun = "Japanese";
        // Q&A and the passcode page are opened and closed before the language changes, so that the
        // taps below meet pages that were already built in Japanese.
        await Enter(Hub + "Q&A", "back button", Hub + "パスコード", "close", Hub + "設定", Settings + "English", "back button");
        Assert.True(Hand.Sees("About stars and rockets"));
        await Tap("Help", "What age is it for?", "back button", "Set a passcode");
        Assert.False(Hand.Sees("おうちの方へ"));
        Assert.Equal("English", Preferences.Text(PlayerPrefsKey.LOCALE));
    }

    [Fact]
    public async Task A_banner_is_new_until_it_was_tapped_once()
    {
        DataFiles.Saved.WriteText("settings.json", AllLinks);
        await Enter();
        // Five badges match the five banners tapped below: トバリン, グッズ, the news line, イベント and
        // プレイ回数. The second Enter shows that the count stays at zero when the scene is loaded
        // again.
        Assert.Equal(5, Badges());
        await Tap(Hub + "トバリン", Hub + "グッズ", "保護者モード/グッズ/くわしく", "close");
        await Tap("news line", "back button", Hub + "イベント", "back button", Hub + "プレイ回数", "close", "back button");
        Assert.Equal(0, Badges());
        await Enter(Hub + "ファンページ", "保護者モード/ファンページ/tovarin", "back button");
        Assert.Equal(0, Badges());
        Assert.Equal(["https://example.org/kit", "https://example.org/shop", "https://example.org/fan"], OpenedPages);

        int Badges() => Game.World.Scene.WithAllBelow().Count(node => node.Name == "new");
    }

    [Fact]
    public async Task The_title_invites_to_the_fan_page_and_has_its_back_key_again_afterwards()
    {
        DataFiles.Saved.WriteText("settings.json", AllLinks);
        await SignUp();
        Common.ToTovrinPopup.SetTriggerTutorialProgress();
        Game.Boot();
        await Tap("もっと見る");
        WayIn.PassGate();
        await Tap("保護者モード/ファンページ/tovarin");
        // The last two events are compared in order, so showing the invitation has to be logged
        // before the tap on the fan page.
        Assert.Equal(["show_fanpage_after_tutorial", "on_clicked_tvblp_after_tutorial"], Events[^2..]);
        Hand.Back();
        Hand.Back();
        Assert.True(Hand.Sees("ゲーム終了メッセージ"));
    }

    [Fact]
    public async Task A_message_about_the_settings_opens_them_once_and_leads_back_to_the_title()
    {
        // The option is used up by the first Enter. Back then skips both the hub and the main menu
        // and ends at the title, while the second Enter opens the hub as usual.
        NotificationManager.Instance!.ReceivedAppLinkOption = "parent-settings";
        await Enter();
        Assert.True(Hand.CanTouch("アラーム switch"));
        Hand.Back();
        AssertScene(SceneName.SCENE_START);
        await Enter();
        Assert.True(Hand.CanTouch("news line"));
    }

    /// <summary>
    /// These two requests feed mere extras of the hub, so their failure must neither restart the
    /// game nor block the other entries.
    /// </summary>
    [Theory]
    [InlineData("/account_infos_flg", "503")]
    [InlineData("/event_news", "garbage")]
    public async Task The_hub_opens_without_a_badge_that_cannot_be_had(string route, string fault)
    {
        Game.House.Server.Faults.Set(route, fault);
        await Enter(Hub + "Q&A");
        Assert.True(Hand.Sees(nameof(QAWindow)));
    }

    [Theory]
    [InlineData("/sign_in", "503")]
    [InlineData("/account_infos_first", "empty")]
    [InlineData("/account_infos", "garbage", "news line")]
    [InlineData("/event_news_watches", "503", Hub + "イベント")]
    [InlineData("/users/update", "503", Hub + "プレイ回数", "close", "保護者モード/プレイ回数変更/週ごと")]
    [InlineData(
        "/users/delete",
        "503",
        Hub + "設定",
        Settings + "ユーザー削除",
        "Ken",
        Settings + "削除確認/同意",
        Settings + "削除確認/削除する"
    )]
    public async Task A_failed_request_says_so_and_starts_the_game_anew(string route, string fault, params string[] way)
    {
        // Signing up talks to the server too, so it has to be done before the fault is set. A row
        // without taps fails while the hub itself is loading.
        await SignUp();
        Game.House.Server.Faults.Set(route, fault);
        await Enter(way);
        // The failure is announced by one of two dialogs, depending on the request, and either one
        // has to lead to the new start.
        await Game.Until(() => Hand.CanTouch(GiveUp) || Hand.CanTouch(Close));
        await Tap(Hand.CanTouch(GiveUp) ? GiveUp : Close);
        AssertScene(SceneName.SCENE_STARTPRE);
    }

    [Fact]
    public async Task The_survey_comes_until_it_is_answered_and_keeps_an_answer_that_could_not_be_sent()
    {
        await SignUp(hasAnsweredSurvey: false);
        // Tapping the field replaces the choice made just before: the letter below says その他 with
        // the typed text. Until something is typed the answer can't be sent.
        await Enter("家族・友だち", "field");
        Assert.False(Hand.CanTouch(Answer));
        // Forty characters go in and thirty stay, which both the counter and the letter confirm.
        Hand.Write("field", new string('x', 40));
        Assert.True(Hand.Sees("30/30"));
        Game.House.Server.Faults.Set("/questionnaire_answers", "404");
        await Tap(Answer);
        await Game.Until(() => Hand.CanTouch(GiveUp) || Hand.CanTouch(Close));
        await Tap(Hand.CanTouch(GiveUp) ? GiveUp : Close);
        AssertScene(SceneName.SCENE_STARTPRE);

        await Game.House.Restart();
        // The client keeps its own copy of the address, so it is set again after the restart. The
        // trailing slash is cut because the routes begin with one.
        Urls.SERVER_URL = Game.House.Server.Address.ToString().TrimEnd('/');
        // The first tap is already Answer: the form comes back filled in from the temporary save.
        // Finding a single letter shows that the refused attempt wrote none.
        await Enter(Answer, Close, Hub + "Q&A");
        Assert.Contains($"Subject: v2-ja\n\nその他\n{new string('x', 30)}\nそのほかの場所で", Assert.Single(Letters));
        Assert.False(Preferences.Has(PlayerPrefsKey.SURVEY_TEMPORARY_SAVE));
    }

    [Theory]
    [InlineData("English", "A teacher", "v1-en")]
    [InlineData("Chinese", "老师", "v1-zh")]
    public async Task Each_language_has_its_survey(string language, string choice, string title)
    {
        LocalText.Language = language;
        // A temporary save that isn't valid JSON must not keep the survey from opening, being
        // answered and being sent.
        Preferences.Set(PlayerPrefsKey.SURVEY_TEMPORARY_SAVE, "{damaged");
        await SignUp(hasAnsweredSurvey: false);
        await Enter(choice, Answer);
        Assert.Contains($"Subject: {title}\n\n{choice}\n", Assert.Single(Letters));
    }
}

/*
 * Plays the main menu by taps, the back key and a few direct calls, then checks the scene, texts,
 * history and requests that follow. A test shapes the inherited Child and the menu field, often
 * through Add, and Visit then registers both as the /menu reply and opens the scene, so whatever
 * the reply must carry has to be set before Visit. xUnit builds a new instance for each case, so
 * menu starts with zindo alone each time. The focused planet, the preferences and the scene
 * history sit in static state outside the instance.
 */
using Brelvox.Constants;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;
using Brelvox.Managers;
using Brelvox.Models;
using Brelvox.Tests.Start;
using Brelvox.UI;
using Brelvox.UI.Discover;
using Brelvox.UI.Menu;
using Core;
using static Brelvox.Models.SpaceResponse.Expedition;
using static Brelvox.Models.SpaceResponse.Planets;
using Contest = Brelvox.Models.SpaceResponse.TaikaiInfo.Status;

namespace Brelvox.Tests.Screens;

public sealed class MainMenuTests() : ScreenTest(SceneName.MAIN_MENU)
{
    private const string Go = "宇宙/しゅっぱつ";

    /// <summary>
    /// Zindo is in the reply from the start, and Add appends behind it. The user is still missing
    /// here and is filled in by Visit.
    /// </summary>
    private readonly SpaceResponse menu = new() { planets = [new() { id = Planet.zindo, use_life = true }] };

    /// <summary>
    /// Read from a static model, so it still gives an answer after the menu has made way for
    /// another scene.
    /// </summary>
    private static Planet Focus => MainMenuModel.FocusPlanetCode.CurrentValue;

    /// <summary>
    /// The last column is either a scene name or a message, and the test body tells them apart with
    /// Scenes.Exists. Premium opens even when it is missing from the reply, whereas the dungeon and
    /// the contest answer with a message. The waiting row's ５がつ２１にち comes from the result date
    /// 2026-05-21 that Add gives a contest.
    /// </summary>
    [Theory]
    [InlineData(Planet.zindo, true, null, SceneName.SCENE_ZUVARUVIDE)]
    [InlineData(Planet.premium, true, null, SceneName.SCENE_PREMIUM)]
    [InlineData(Planet.premium, false, null, SceneName.SCENE_PREMIUM)]
    [InlineData(Planet.taikai, true, Contest.open, SceneName.SCENE_RIVOZORA)]
    [InlineData(Planet.taikai, true, Contest.result, SceneName.SCENE_RIVOZORA)]
    [InlineData(Planet.taikai, true, Contest.waitingForResult, "けっかは ５がつ２１にちに わかるよ。\nたのしみに まっていてね！")]
    [InlineData(Planet.taikai, true, Contest.unopened, "宇宙/たいかいはおやすみ")]
    [InlineData(Planet.taikai, false, null, "宇宙/たいかいはおやすみ")]
    [InlineData(Planet.dungeon, true, null, SceneName.SCENE_DUNGEONMAP)]
    [InlineData(Planet.dungeon, false, null, "宇宙/まだみつかっていない")]
    [InlineData(Planet.challenge, true, null, SceneName.SCENE_CHALLENGE)]
    [InlineData(Planet.vazirorerez, true, null, SceneName.SCENE_VAZIROREREZ)]
    public async Task Go_leads_to_the_planet_or_says_why_not(Planet planet, bool isFound, Contest? contest, string sceneOrMessage)
    {
        // Stored under the child's id, this marks the contest result popup as already shown, so
        // that it does not cover the cell to be tapped in the result row.
        Preferences.Set(PlayerPrefsKey.SHOWN_MONTHLY_RESULT_RECOMMEND_POPUP + Child.user_id, 1);
        if (isFound)
            Add(planet, contest);
        await Visit();

        await Tap($"{planet} cell");
        // The cell only chooses the planet and this button starts the trip. The two seconds leave
        // time for the launch before the scene is checked.
        await Tap(Go, thenSeconds: 2);

        if (Scenes.Exists(sceneOrMessage))
        {
            Assert.Equal(sceneOrMessage, Scenes.Current);
            // The history ends with the destination itself, after the lobby and the menu.
            Assert.Equal([SceneName.SCENE_START, SceneName.MAIN_MENU, sceneOrMessage], SceneLoader.Instance.PreviousScenes);
        }
        else
        {
            Assert.True(Shows(sceneOrMessage));
            // The back key has to close the message only. Had it reached the menu, the scene would
            // have changed too.
            await PressBackKey();
            Assert.Equal((SceneName.MAIN_MENU, false), (Scenes.Current, Shows(sceneOrMessage)));
        }
    }

    [Fact]
    public async Task The_records_open_from_the_cockpit_and_lead_back_to_it()
    {
        await Visit();
        await Tap("records");

        Assert.Equal([SceneName.MAIN_MENU, SceneName.SCENE_PLAYERGRADES], SceneLoader.Instance.PreviousScenes.TakeLast(2));
    }

    [Fact]
    public async Task The_parents_area_lies_behind_the_gate()
    {
        await Visit();
        await Tap("parents");
        // A second without passing the gate must leave the menu in place. Only after PassGate may
        // the parents' scene load, and Until waits for that.
        await Pass(1);
        Assert.Equal(SceneName.MAIN_MENU, Scenes.Current);

        WayIn.PassGate();
        await Until(() => Scenes.Current == SceneName.SCENE_PARENT);
    }

    [Fact]
    public async Task A_rocket_that_has_started_heeds_neither_taps_nor_the_back_key()
    {
        await Visit();
        // A tap on the window starts the rocket towards the focused zindo. The short waits of 0.2
        // seconds keep the next tap and the back key within the launch.
        await Tap("window", thenSeconds: 0.2);
        await Tap("premium cell", thenSeconds: 0.2);
        await PressBackKey();
        await Pass(1);

        // The premium tap would have moved the focus and the back key would have left for the
        // lobby, so these two values show that both were ignored.
        Assert.Equal((SceneName.SCENE_ZUVARUVIDE, Planet.zindo), (Scenes.Current, Focus));
    }

    [Fact]
    public async Task The_analyzer_s_go_counts_once_for_each_planet_shown()
    {
        await Visit();
        var analyzer = World.Current.Scene.GetBelow<PlanetAnalyzerPresenter>()!;
        var entries = 0;
        analyzer.SetFinishedEntryAnimation(() => entries++);
        // Called directly instead of tapped, so both clicks come with no time between them. The
        // second must not raise the count.
        analyzer.OnClickedGoButton();
        analyzer.OnClickedGoButton();
        await Pass(0.2);
        Assert.Equal((1, 0f), (entries, analyzer.Node.Group().Alpha));

        // Showing another planet arms the button again, so the count goes from 1 to 2.
        await Tap("premium cell");
        analyzer.OnClickedGoButton();
        await Pass(0.2);
        Assert.Equal(2, entries);
    }

    /// <summary>Each case has its own event and all that rank below it.</summary>
    [Theory]
    [InlineData(5, SceneName.SCENE_ZUVARUVIDE, Planet.none)]
    [InlineData(4, SceneName.SCENE_DISCOVER, Planet.dungeon)]
    [InlineData(3, SceneName.SCENE_DISCOVER, Planet.vazirorerez)]
    [InlineData(2, SceneName.SCENE_RETURN, Planet.premium)]
    [InlineData(1, SceneName.GREETING, Planet.none)]
    public async Task Only_the_most_urgent_event_comes_before_the_menu(int events, string scene, Planet focus)
    {
        // The conditions pile up. With events = 3 the tutorial and the dungeon's first visit are
        // off, while vazirorerez's first visit, the find and the 30 days away are all on, and
        // vazirorerez has to win. With events = 1 only the days away remain, which gives the
        // greeting.
        menu.is_tutorial = events >= 5;
        Add(Planet.dungeon).dungeon = new() { is_first = events >= 4 };
        Add(Planet.vazirorerez).extra = new() { is_first = events >= 3 };
        menu.expedition = new()
        {
            type = events >= 2 ? Finding.content : Finding.none,
            treasure = new() { kind = "premium" },
        };
        Child.days_from_last_login = "30";
        // Gives the cases the ids 71 to 75, which keeps anything stored under a user id in one
        // case away from the others.
        Child.user_id = 70 + events;
        await Visit();

        Assert.Equal((scene, focus), (Scenes.Current, Focus));
        // The tutorial scene enters the history itself. The other event scenes leave the menu as
        // the last entry.
        Assert.Equal(menu.is_tutorial ? scene : SceneName.MAIN_MENU, SceneLoader.Instance.PreviousScenes[^1]);
        Assert.Equal(menu.is_tutorial, TutorialStatus.Progress == TutorialStatus.Status.Finished_Entry);
        if (scene == SceneName.SCENE_DISCOVER)
            Assert.Equal(focus, Discover.planet);
    }

    /// <summary>
    /// An open contest takes the window only if no planet was focused before, while a contest with
    /// results wins over both the earlier premium and a find. A find of kind "free" moves the
    /// window to zindo and a dungeon find to the dungeon, but a quiz leaves the earlier planet in
    /// place.
    /// </summary>
    [Theory]
    [InlineData(Planet.none, null, Finding.none, Planet.zindo)]
    [InlineData(Planet.none, Contest.open, Finding.none, Planet.taikai)]
    [InlineData(Planet.none, Contest.waitingForResult, Finding.none, Planet.zindo)]
    [InlineData(Planet.premium, Contest.open, Finding.none, Planet.premium)]
    [InlineData(Planet.premium, null, Finding.content, Planet.zindo)]
    [InlineData(Planet.premium, null, Finding.dungeon, Planet.dungeon)]
    [InlineData(Planet.premium, null, Finding.quiz, Planet.premium)]
    [InlineData(Planet.premium, Contest.result, Finding.content, Planet.taikai)]
    public async Task The_window_shows_the_planet_that_matters_most(Planet before, Contest? contest, Finding found, Planet after)
    {
        // Has to come before Visit, because the menu weighs this earlier focus against the reply
        // while it opens.
        MainMenuModel.SetFocusPlanetCode(before);
        if (contest is not null)
            Add(Planet.taikai, contest);
        menu.expedition = new()
        {
            type = found,
            treasure = new() { kind = "free" },
        };
        await Visit();

        // Only the focus is compared, not the scene, since a content find also leads away to
        // SCENE_RETURN, as the test of the events shows.
        Assert.Equal(after, Focus);
    }

    [Fact]
    public async Task The_analyzer_follows_the_keys()
    {
        Add(Planet.challenge);
        await Visit();
        // Zindo has use_life set in the menu field, hence the heart and star marks. The challenge
        // planet comes from Add without it and shows the opposite marks.
        Assert.True(Shows("星/1") && Shows("アナライザー/ハートあり") && Shows("アナライザー/スターあり"));
        Assert.False(Shows("vazirorerez cell"));

        await Tap("challenge cell");
        Assert.True(Shows("星/6_紹介v2") && Shows("アナライザー/ハートなし") && Shows("アナライザー/スターなし"));

        // The dungeon was never added, so its cell brings up the undiscovered text. The
        // catchphrase and heart mark of the planet shown before must go with it.
        await Tap("dungeon cell");
        Assert.True(Shows("星/undiscovered_紹介v2"));
        Assert.False(Shows("星/6_キャッチコピー") || Shows("アナライザー/ハートなし"));
    }

    [Fact]
    public async Task Contest_results_review_and_news_open_one_after_the_other_and_the_first_two_only_once()
    {
        Add(Planet.taikai, Contest.result);
        MainMenuController.ShowReview = true;
        Child.days_from_last_login = "0";
        Answer("/popup_infos", new { popups = new[] { new { title = "one", body = "" }, new { title = "two", body = "" } } });
        // "Cup" is the title Add gives each contest, so this is the very sentence the popup has to
        // show.
        var announcement = LocalText.Get("diziz/結果発表開始メッセージ", "Cup");
        // Listed in the order in which they must open. The loop relies on it, and all[1] is the
        // review request.
        string[] all = [announcement, "宇宙/レビュー/おねがい", "one", "two"];
        await Visit();

        foreach (var popup in all)
        {
            // Comparing with a single-element list also proves that none of the other three is
            // open yet.
            Assert.Equal([popup], all.Where(Shows));
            // The review request is put off with its own button instead of the common close
            // button, and that choice sends the noreview request checked below.
            await Tap(popup == all[1] ? "宇宙/またこんど" : "閉じる", thenSeconds: 1);
        }
        Assert.Contains("POST /users/noreview user_id=7", Server.Notes);

        await Visit();
        // The announcement and the review request are not repeated on the second visit, but the
        // news starts again from "one".
        Assert.Equal(["one"], all.Where(Shows));
    }

    /// <summary>
    /// A null reply makes the request fail. The error dialog is then given up and no page may open.
    /// </summary>
    [Theory]
    [InlineData("{}", 1)]
    [InlineData(null, 0)]
    public async Task The_store_opens_only_after_the_server_has_taken_the_review(string? reply, int pages)
    {
        var opened = new OpenedPages();
        DataFiles.Saved.WriteText("settings.json", """{"google_store_url": "https://store.example/game"}""");
        Server.Replies["/review"] = reply;
        MainMenuController.ShowReview = true;
        await Visit();

        await Tap("宇宙/レビュー/する", thenSeconds: 2);
        if (reply is null)
            await Tap("通信エラー/やめる");

        Assert.Equal(pages, opened.Count);
    }

    /// <summary>
    /// Stage and course together decide the planet: "normal" with course 2 belongs to premium,
    /// "easy" with 0 to SCENE_ZUVARUVIDE and "ex_hard" with 0 to SCENE_VAZIROREREZ.
    /// </summary>
    [Theory]
    [InlineData("normal", 2, SceneName.SCENE_PREMIUM)]
    [InlineData("easy", 0, SceneName.SCENE_ZUVARUVIDE)]
    [InlineData("ex_hard", 0, SceneName.SCENE_VAZIROREREZ)]
    public async Task An_unfinished_play_goes_on_and_leads_back_to_its_planet(string stage, int course, string planet)
    {
        Preferences.Set(PlayerPrefsKey.UNFINISHED_GAME + 7, $"maze,{stage},{course},False,0,0");
        Preferences.Set(PlayerPrefsKey.UNFINISHED_GAME_DATA + 7, "{}");
        // The saved play has three entries under user id 7, and its date is today by the game's
        // own clock, which tests can set.
        Preferences.Set(PlayerPrefsKey.UNFINISHED_GAME_DATE + 7, GameTime.Today.ToString("yyyy/MM/dd"));
        await Visit();

        await Tap("宇宙/復元ボタン");
        // Cleared ahead of the asserts, so that a failing one leaves no unfinished game behind.
        DataSerializer.ClearUnfinishedGame();

        // The last history entry is the planet and not the menu, although the game was entered
        // from the menu.
        Assert.Equal(
            (SceneName.SCENE_GAME, "maze", planet),
            (Scenes.Current, GameLoader.Qtype, SceneLoader.Instance.PreviousScenes[^1])
        );
    }

    [Fact]
    public async Task A_reply_without_the_child_leads_back_to_the_lobby()
    {
        // Opened without Visit, so no /menu reply with the child has been registered. The menu
        // then shows a message, and closing it leads to the lobby.
        await Open(SceneName.MAIN_MENU);
        await Tap("閉じる", thenSeconds: 1);

        Assert.Equal(SceneName.SCENE_START, Scenes.Current);
    }

    /// <summary>
    /// Small numbers are padded with zeros and large ones stop at 9999, so 123456 does not lose its
    /// leading digits.
    /// </summary>
    [Theory]
    [InlineData(7, "0007")]
    [InlineData(123456, "9999")]
    public async Task Stars_have_four_digits(int stars, string digits)
    {
        Child.star = stars;
        await Visit();

        // Each digit is a node with a label of its own, so the number is put together from the
        // children in their order.
        Assert.Equal(
            digits,
            string.Concat(
                Find("user menu")!.Children.Where(node => node.Name == "digit").Select(node => node.GetBelow<Label>()!.Text)
            )
        );
    }

    /// <summary>
    /// The shares fit a full gauge of 21 lives: 7 / 21 is a third, and 30 is held at 1 instead of
    /// overflowing.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(7, 1 / 3.0)]
    [InlineData(30, 1)]
    public async Task A_weekly_limit_shows_a_count_and_a_gauge_in_place_of_the_hearts(int lives, double share)
    {
        Child.is_week_limit = true;
        Child.week_life = lives;
        await Visit();

        var week = Find("user menu")!.Child("week")!;
        Assert.True(week.IsActive);
        Assert.Equal($"{lives}", week.GetBelow<Label>()!.Text);
        Assert.Equal(share, week.Children.Last(node => node.Name == "gauge").Scale.X, 0.001);
        Assert.Empty(Find("user menu")!.AllBelow<PlayerStatusLifeController>());
    }

    [Fact]
    public async Task The_loading_screen_that_ends_the_story_goes_when_no_tutorial_follows()
    {
        SceneLoader.Instance.ShowAssetBundleLoader();
        await Visit();
        // If the loading screen still covered the menu, this tap would not reach the cell and the
        // focus would stay on zindo.
        await Tap("premium cell");

        Assert.Equal(Planet.premium, Focus);
    }

    [Fact]
    public async Task The_classic_versions_farewell_takes_taps_only_once_it_is_open_and_leaves_the_closing_to_its_opener()
    {
        await Visit();
        var taps = 0;
        var popup = ClassicVersionCloseAnnouncementPopup.Create(World.Current.Scene);
        popup.SetOnClickedOkayButton(() => taps++);
        popup.Show();
        // After 0.1 seconds the popup is still opening, so the first tap must not count. The
        // second one does, and the popup stays visible because its callback here closes nothing.
        await Pass(0.1);

        await Tap("宇宙/わかった");
        Assert.Equal(0, taps);
        await Tap("宇宙/わかった");
        Assert.Equal((1, true), (taps, Shows("宇宙/クラシックおわり")));
    }

    [Fact]
    public async Task A_changed_profile_shows_at_once_and_keeps_the_rocket_chosen_before()
    {
        await Visit();
        // Stands for a rocket chosen earlier in the session. The profile form does not touch it,
        // yet the update request has to send it along as rocket_id=4.
        BaseResponse.RocketId = 4;
        Answer(
            "/update",
            new
            {
                users = new[]
                {
                    new
                    {
                        user_id = 7,
                        nickname = "ケン",
                        partner_id = 3,
                        is_lefty = true,
                    },
                },
            }
        );
        // Measured before the edit, because the reply makes the child left-handed and the go
        // button must then move to the left.
        var goBefore = Find("go")!.CanvasCentre.X;

        await Tap("name");
        World.Current.Scene.GetBelow<UserEdit>()!.SetPartnerId(3);
        await Tap("ユーザー編集/けってい");

        Assert.Contains("rocket_id=4&partner_id=3", Server.Last);
        Assert.True(Shows("ケン") && Shows("partner 3"));
        Assert.True(Find("go")!.CanvasCentre.X < goBefore);
        // A single press reaches the lobby, which shows that the form has closed by itself after
        // saving.
        await PressBackKey();
        Assert.Equal(SceneName.SCENE_START, Scenes.Current);
    }

    [Fact]
    public async Task A_rocket_chosen_in_the_cockpit_is_the_child_s_at_once()
    {
        var rockets = new RocketResponse.Rocket[]
        {
            new() { rocket_id = 1, is_active = true },
            new() { rocket_id = 2, is_active = true },
        };
        Answer("/rockets", new RocketResponse { rockets = rockets });
        await Visit();

        await Tap("rocket", thenSeconds: 1);
        await Tap("rocket 2");
        await Tap("ロケット/これにのる", thenSeconds: 1);

        // The rockets in the reply name no colour, and the request goes out with colour 1.
        Assert.Equal("POST /users/7/rockets rocket_id=2&rocket_color_id=1", Server.Last);
        Assert.False(Shows("rocket 2"));
        // Read from the menu that is already open, without another Visit, so the new rocket must
        // have replaced the old picture in place.
        var pictures = Find("user menu")!.AllBelow<Engine.Canvas.Image>().Select(image => image.Picture);
        Assert.Contains(Make.Art("rockets/rocket_02_body"), pictures);
    }

    [Fact]
    public async Task After_a_refused_birthday_the_back_key_closes_the_message_then_the_form()
    {
        // There is no month 13, so saving the form brings up the warning.
        Child.birthday = "2019-13-01";
        await Visit();
        await Tap("name");
        World.Current.Scene.GetBelow<UserEdit>()!.SetPartnerId(2);
        await Tap("ユーザー編集/けってい");
        Assert.True(Shows("warning"));

        // Each press closes one layer: first the warning with the form left open, then the form
        // with the menu left open.
        await PressBackKey();
        Assert.Equal((false, true), (Shows("warning"), Shows(nameof(UserEdit))));
        await PressBackKey();
        Assert.Equal((SceneName.MAIN_MENU, false), (Scenes.Current, Shows(nameof(UserEdit))));
    }

    [Fact]
    public async Task The_news_are_fetched_once_and_a_broken_picture_keeps_its_text()
    {
        Answer("/user_infos_flg", new { news_flg = true });
        Answer(
            "/user_infos",
            new
            {
                news = new[]
                {
                    new
                    {
                        // This picture cannot be loaded. The text must appear all the same and the
                        // spinner must stop.
                        body = "hello",
                        display_date = "2026-05-01",
                        image_url = Server.Address + "/broken.png",
                    },
                },
            }
        );
        await Visit();
        Assert.True(Shows("badge"));

        await Tap("news");
        await PressBackKey();
        // The second opening must reuse what the first one fetched, so there is one "hello" on
        // screen and one request in the notes.
        await Tap("news");

        Assert.Single(Texts, "hello");
        Assert.Single(Server.Notes, note => note.StartsWith("POST /7/user_infos", StringComparison.Ordinal));
        Assert.False(Shows("spinner") || Shows("badge"));
    }

    /// <summary>
    /// Only the first row meets all the conditions. Each other row changes one of them, the
    /// language, the days away or the life, and that is enough to hold the survey back.
    /// </summary>
    [Theory]
    [InlineData("Japanese", "", 0, true)]
    [InlineData("English", "", 0, false)]
    [InlineData("Japanese", "0", 0, false)]
    [InlineData("Japanese", "", 1, false)]
    public async Task The_survey_is_offered_once_after_a_Japanese_childs_first_day(
        string language,
        string daysAway,
        int life,
        bool isOffered
    )
    {
        LocalText.Language = language;
        Child.days_from_last_login = daysAway;
        Child.life = [life];
        // The second visit expects false in every row, so even the child who was offered the
        // survey does not get it again.
        foreach (var expected in (bool[])[isOffered, false])
        {
            await Visit();
            var controller = World.Current.Scene.GetBelow<MainMenuController>()!;
            controller.Run(controller.ShowTemporarySurveyPopup);
            Assert.Equal(expected, Shows("宇宙/アンケート/おねがい"));
        }
    }

    [Fact]
    public async Task The_survey_opens_behind_the_gate_and_knows_the_account()
    {
        var pages = new OpenedPages();
        // The address ends in an open parameter, and the account id 42 from the preferences is
        // appended to it.
        DataFiles.Saved.WriteText("settings.json", """{"survey_url": "https://survey.example/?id="}""");
        Preferences.Set(PlayerPrefsKey.ACCOUNT_ID, "42");
        Child.days_from_last_login = "";
        Child.life = [0];
        await Visit();
        var controller = World.Current.Scene.GetBelow<MainMenuController>()!;
        controller.Run(controller.ShowTemporarySurveyPopup);
        await Pass(1);

        await Tap("宇宙/アンケート/こたえる");
        // The answer button alone opens nothing. The page follows once the gate is passed.
        Assert.Empty(pages);
        WayIn.PassGate();
        Assert.Equal(["https://survey.example/?id=42"], pages);
    }

    /// <summary>
    /// Appends a planet and returns the same object, so a caller can still set its dungeon or extra
    /// part afterwards. Without a contest status taikai stays null.
    /// </summary>
    private SpaceResponse.Planets Add(Planet code, Contest? contest = null)
    {
        var planet = new SpaceResponse.Planets
        {
            id = code,
            taikai = contest is { } status
                ? new()
                {
                    status = status,
                    title = "Cup",
                    result_date = "2026-05-21",
                }
                : null,
        };
        menu.planets = [.. menu.planets, planet];
        return planet;
    }

    /// <summary>
    /// Makes Child both the user in the reply and the current user, then opens the menu and gives
    /// its opening 1.5 seconds. A test may call it again for a second visit.
    /// </summary>
    private Task Visit()
    {
        BaseResponse.SetCurrentUserInfo(menu.user = Child);
        Answer("/menu", menu);
        return Open(SceneName.MAIN_MENU, seconds: 1.5);
    }
}

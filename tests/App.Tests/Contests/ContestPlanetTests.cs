/*
 * Plays through the contest planet as a child would, by taps and keys on the real screens, against
 * a server whose clock the tests set. Enrol comes first: it sets the date, makes the child and
 * fills the client, the token and the static user id that the rest reads. Open or Arrive then
 * shows the planet, and Listen counts what the partner says. Plays reach the server through the
 * client, while what the game scene would have stored locally is written by the test itself. Dates
 * decide what is on show: the 4th lies within a contest, the 21st after it.
 */
using Brelvox.Constants;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;
using Brelvox.Engine.Storage;
using Brelvox.HTTP;
using Brelvox.Managers;
using Brelvox.Models;
using Brelvox.Tools;
using Brelvox.UI;
using Brelvox.UI.Rivozora;
using Core;
using DataController;

namespace Brelvox.Tests.Contests;

/// <summary>The contest planet with the real server. The game scene is blank: plays are reported by the test.</summary>
public sealed class ContestPlanetTests : IAsyncDisposable
{
    private const string Planet = SceneName.SCENE_RIVOZORA,
        Practice = "diziz/れんしゅう",
        Play = "diziz/ほんばん",
        Results = "diziz/けっかをみる",
        Rankings = "プレイ/ランキング",
        Retry = "通信エラー/もういちど",
        GiveUp = "通信エラー/やめる";
    private const int May = 5,
        June = 6,
        July = 7;

    private readonly OnlineGame game = new();
    private readonly HeardLog log = new();
    /// <summary>
    /// Null until Enrol has run, so a test must enrol before it plays or asks the server for
    /// anything.
    /// </summary>
    private TestClient client = null!;

    /// <summary>
    /// With the other scenes blank, a departure can be checked by Scenes.Current alone, and nothing
    /// there reports a play or moves on by itself.
    /// </summary>
    public ContestPlanetTests() => BlankScenes.Register(Planet);

    private static int Child => BaseResponse.UserId;

    [Theory]
    [InlineData(May, "monthly")]
    [InlineData(June, "worldcup")]
    public async Task A_newcomer_is_greeted_once_and_must_practise_before_the_scored_play(int month, string qtype)
    {
        await Enrol(month);
        await Arrive(messages: 3);
        Assert.Equal((true, false), (Hand.CanTouch(Practice), Hand.CanTouch(Play)));
        await game.Tap(Practice);
        await game.Tap("diziz/れんしゅうスタート");
        await game.Until(() => Scenes.Current == SceneName.SCENE_GAME);
        Assert.Equal(qtype + "practice", GameLoader.Qtype);
        // No practice result was reported, so starting the practice is enough to make the unlock
        // due.
        Assert.True(IsUnlockDue());

        // Expecting no messages is what proves that the greeting comes once. This showing also
        // uses up the unlock.
        await Arrive();
        Assert.False(IsUnlockDue());
        await game.Tap(Play);
        await game.Tap("diziz/ほんばんスタート");
        await game.Until(() => Scenes.Current == SceneName.SCENE_GAME);
        Assert.Equal(qtype, GameLoader.Qtype);

        // In a world cup also the challenges that were not practised are unlocked.
        bool IsUnlockDue() =>
            month == May
                ? MonthlyTopLocalState.ShouldPlayUnlockAnimation(Child, "2026-05-01")
                : WorldCupTopLocalState.ShouldPlayUnlockAnimation(Child, "2026-06-01", 12);
    }

    [Fact]
    public async Task A_result_that_the_server_never_heard_is_told_by_the_next_visit()
    {
        await Enrol(May);
        var play = await client.Start(Child, "monthly", 21, "/taikai");
        var report = new Form();
        foreach (var (name, value) in play.Report(217))
            report.Add(name, value);
        // The server knows that the play began, but its report is only kept on the device, as
        // after a lost connection. The visit below must send it before the score of 217 can be
        // seen.
        UnsentReport.OfContest.Keep(report);

        Open();
        await game.Until(() => Hand.Sees("217"));
        Assert.False(Preferences.Has(Const.PlayerPrefsKey.UNSENT_CONTEST_REPORT + Child));
    }

    /// <summary>
    /// The clock stands in May 2026, so June 2026 lies in the future. The other cases are nothing
    /// at all, a month 13, a year of two digits and a year that is no number.
    /// </summary>
    [Theory]
    [InlineData("", "")]
    [InlineData("2026", "6")]
    [InlineData("2018", "13")]
    [InlineData("18", "4")]
    [InlineData("-", "4")]
    public async Task A_birthday_that_cannot_be_is_not_sent(string year, string month)
    {
        await Enrol(May, birthday: "");
        await Arrive();
        await SubmitBirthday(year, month);
        Assert.True(Hand.Sees("ユーザーロビー/誕生日空白"));
        Assert.DoesNotContain(log.Lines, line => line.Contains("/users/update"));
        // Closing the notice must lead back to the birthday window and not on to the contest.
        await game.Tap("とじる");
        Assert.Equal((true, false), (Hand.CanTouch("diziz/けってい"), Hand.Sees(Practice)));
    }

    [Theory]
    [InlineData(May, false)]
    [InlineData(June, false)]
    [InlineData(June, true)]
    [InlineData(July, true)]
    public async Task A_birthday_chooses_the_course_and_the_welcome_waits_for_a_contest_to_join(
        int month,
        bool comesWhenTheLastOneIsOver
    )
    {
        await Enrol(month, birthday: "");
        var firstDay = game.House.Clock.Now;
        // The clock goes back to the 21st of the month before, when that month's contest is over.
        // For June that is 21 May. Enrol must come earlier, because it sets the clock too.
        if (comesWhenTheLastOneIsOver)
            game.House.Clock.Now = new DateTime(2026, month - 1, 21);
        await Arrive();
        // Enter leads on: to the month, then to the server.
        Hand.Write("year", "2015");
        Hand.Strike(Key.Enter);
        World.Current.Input.Typed("4");
        Hand.Strike(Key.Enter);
        await game.Tap("とじる");
        if (comesWhenTheLastOneIsOver)
        {
            await game.Until(() => !Hand.Sees("birthday board"));
            // Between contests the birthday is accepted but no welcome is spoken. It is heard in
            // full, three messages, at the first opening within the next contest.
            await Listen(messages: 0);
            game.House.Clock.Now = firstDay;
            Open();
        }
        await Listen(messages: comesWhenTheLastOneIsOver ? 3 : 0);
        await game.Until(() => Hand.CanTouch(Practice));
        // Born in April 2015, the child is 11 in 2026 and gets the course from ten years up. The
        // world cup in June does not show that course.
        Assert.Equal((month != June, false), (Hand.Sees("diziz/10さいいじょうコース改行"), Hand.Sees("birthday board")));
    }

    [Fact]
    public async Task A_new_best_is_celebrated_once_and_the_result_is_revealed_after_the_last_day()
    {
        await Enrol(May);
        await Arrive(messages: 3);
        await client.PlayIn("/taikai", Child, "monthly", 21, 720);
        // The local result (400, rank 2) and the server's (720, rank 3) differ, which tells the
        // sources apart: the celebration shows the stored rank 2, the screen behind it the
        // server's numbers. The stored day must be the clock's, or no celebration is due.
        MonthlyTopLocalState.SaveTodayPlayResult(Child, "2026-05-01", "2026-05-04", true, 400, 2);
        Preferences.Set(PlayerPrefsKey.SHOWN_WORLDCUP_RESULT_RECOMMEND_POPUP + Child, 1);

        Open();
        await game.Until(() => Hand.Sees("rank_2"));
        await game.Tap("とじる");
        Assert.All(["720", "rank_3", "diziz/コメント/自己ベスト更新"], sight => Assert.True(Hand.Sees(sight), sight));
        // One scored play closes both buttons, the practice included.
        Assert.False(Hand.CanTouch(Practice) || Hand.CanTouch(Play));
        Assert.False(Preferences.Has(PlayerPrefsKey.SHOWN_WORLDCUP_RESULT_RECOMMEND_POPUP + Child));

        game.House.Clock.Now = new DateTime(2026, May, 21);
        await Arrive();
        // The result opens unasked on this visit. Once it is closed, the button must be able to
        // open it again.
        await game.Tap("もどる");
        Assert.False(Hand.Sees(Practice));
        Hand.Tap(Results);
        Assert.True(Hand.CanTouch("もどる"));
    }

    [Fact]
    public async Task The_carousel_returns_to_the_card_played_last_and_the_partner_names_the_others_once()
    {
        await Enrol(June);
        await Arrive(messages: 3);
        Assert.False(Hand.Sees("arrow_left"));
        // Only 0.1 seconds pass, so the cards are still sliding, and neither the arrow nor the
        // card's button may take a touch meanwhile.
        Hand.Tap("arrow_right", thenWait: 0.1);
        Assert.False(Hand.CanTouch("arrow_right") || Hand.CanTouch(Practice));
        Hand.Pass();
        Hand.Tap("arrow_right");
        // Two steps from the first card reach the last, so no arrow leads further.
        Assert.False(Hand.Sees("arrow_right"));
        Hand.Tap(Practice);
        Hand.Tap("diziz/れんしゅうスタート");
        await client.PlayIn("/taikai", Child, "worldcup", 12, 720);
        // Stage 12 is the third card. The list [10, 11] holds the challenges still unplayed, which
        // the partner names on the next visit.
        WorldCupTopLocalState.SaveProductionPlayResult(Child, "2026-06-01", 12, "2026-06-04", 0, 3, [10, 11]);

        await Arrive();
        await game.Until(() => Hand.Sees(WorldCupTopController.BuildChallengeRecommendationMessage([10, 11])));
        await game.Tap("とじる");
        Assert.Equal((true, false, false), (Hand.Sees("rank_3"), Hand.Sees("arrow_right"), Hand.Sees(Practice)));

        // After leaving, the planet opens at the first card again and the partner is silent: both
        // the remembered card and the message serve one showing.
        Hand.Back();
        await Arrive();
        Hand.Pass(5);
        Assert.Equal((true, false), (Hand.CanTouch(Play), Hand.Sees("arrow_left")));
    }

    [Fact]
    public async Task What_a_world_cup_play_was_worth_stays_secret_until_the_results_are_out()
    {
        await Enrol(June);
        await client.PlayIn("/taikai", Child, "worldcup", 10, 700);
        await Arrive(messages: 1);
        await game.Tap(Results);
        await game.Until(() => Hand.CanTouch("close"));
        // The clock is still at 4 June. The same 700 is shown after the 21st, as the rankings test
        // sees.
        Assert.Equal((true, false), (Hand.Sees("???"), Hand.Sees("700")));
    }

    [Fact]
    public async Task The_rankings_are_fetched_once_a_showing()
    {
        var (otherClient, other) = await game.House.NewChildWithStars(30, "2010-01-01");
        // The other child's play is passed in as a step because it must fall after Enrol has set
        // the clock to 4 June and before the clock moves past the end.
        await PlayWorldCup(before: () => otherClient.PlayIn("/taikai", other, "worldcup", 10, 900));
        await game.Tap(Rankings);
        Assert.Equal((true, false), (Hand.Sees("700"), Hand.Sees("900")));
        await game.Tap("diziz/みんな");
        Assert.True(Hand.Sees("900"));
        await game.Tap("diziz/けっか");
        await game.Tap(Rankings);
        // Coming back from the result tab starts at the child's own ranking again, without 900,
        // and takes no second request. Only closing the window and opening it anew fetches once
        // more.
        Assert.Equal((false, 1), (Hand.Sees("900"), Fetches()));

        await game.Tap("close");
        await game.Tap(Results);
        await game.Tap(Rankings);
        Assert.Equal(2, Fetches());

        int Fetches() => log.Lines.Count(line => line.EndsWith("/202606"));
    }

    [Fact]
    public async Task The_preview_leafs_through_the_games_and_opens_at_the_first_again()
    {
        await Enrol(May);
        await Arrive(messages: 3);
        // The expected names come from the server's own menu, so the test holds for whichever
        // games it offers, as long as there are three.
        var contents = (await client.Get($"/users/{Child}/menu/3"))["taikai"]!.List("categories")[0].List("contents");
        await game.Tap(Practice);
        var preview = OnScreen.Find(nameof(RivozoraPreviewPopup))!;
        foreach (var (page, content) in contents.Index())
        {
            Assert.Contains(preview.AllBelow<Label>(), label => label.Text == GameTexts.NameOf(content.Text("q_type")));
            // Page 0 has only the right arrow, page 1 both and page 2 only the left one.
            Assert.Equal((page > 0, page < 2), (Hand.CanTouch("arrow_left"), Hand.CanTouch("arrow_right")));
            Hand.Tap(page < 2 ? "arrow_right" : "close");
        }
        Hand.Tap(Practice);
        Assert.Equal((false, false), (Hand.Sees("arrow_left"), Hand.Sees("diziz/ほんばんスタート")));
    }

    /// <summary>
    /// The cases are a window left open, a way back already begun and a start of the game already
    /// begun. The last must still end in the game, although the key alone would lead to the menu.
    /// </summary>
    [Theory]
    [InlineData(null, SceneName.MAIN_MENU)]
    [InlineData("back button", SceneName.MAIN_MENU)]
    [InlineData("diziz/れんしゅうスタート", SceneName.SCENE_GAME)]
    public async Task The_back_key_leaves_from_an_open_window_but_never_on_top_of_another_departure(
        string? tappedBefore,
        string scene
    )
    {
        await Enrol(May);
        await Arrive(messages: 3);
        if (tappedBefore != "back button")
            await game.Tap(Practice);
        // After 0.2 seconds the departure is under way but not finished, so the key below falls
        // into the middle of it.
        if (tappedBefore is not null)
            Hand.Tap(tappedBefore, thenWait: 0.2);
        Hand.Strike(Key.Escape);
        Hand.Pass(2);
        Assert.Equal(scene, Scenes.Current);
    }

    [Theory]
    [InlineData("/users/*/menu/3", "503")]
    [InlineData("/users/*/menu/3", "garbage")]
    [InlineData("/users/*/menu/3", "empty")]
    [InlineData("/users/update", "503")]
    [InlineData("/users/update", "garbage")]
    [InlineData("/users/update", "empty")]
    [InlineData("/taikai/*/202606", "503")]
    [InlineData("/taikai/*/202606", "garbage")]
    [InlineData("/taikai/*/202606", "empty")]
    public async Task After_a_server_fault_the_child_can_go_on(string route, string fault)
    {
        game.House.Server.Faults.Set(route, fault);
        if (route.StartsWith("/taikai"))
        {
            await PlayWorldCup();
            await game.Tap(Rankings);
        }
        else
        {
            // Without a birthday the planet asks for one, and that is what leads to a call of the
            // update route.
            await Enrol(May, birthday: "");
            await Arrive();
            if (route == "/users/update")
                await SubmitBirthday("2018", "4");
        }
        await game.Until(() => Hand.CanTouch(GiveUp));
        if (fault == "503")
        {
            // The 503 cases take the way out and end here. Garbage and empty replies go on to the
            // retry below, which can succeed only because the fault is cleared first.
            await game.Tap(GiveUp);
            Assert.Equal((SceneName.SCENE_STARTPRE, false), (Scenes.Current, Hand.Sees(nameof(BlackFader))));
            return;
        }
        game.House.Server.Faults.Clear(route);
        await game.Tap(Retry);
        // One sight for each route: the birthday window after the menu, the notice after the
        // update and the tab in the rankings.
        await game.Until(() => Hand.CanTouch("diziz/けってい") || Hand.CanTouch("とじる") || Hand.CanTouch("diziz/みんな"));
        Hand.Back();
        Assert.Equal(SceneName.MAIN_MENU, Scenes.Current);
    }

    /// <summary>
    /// The replies go from an empty object through an unknown type 9 to unreadable dates and nulls
    /// in the place of a category or a content.
    /// </summary>
    [Theory]
    [InlineData("{}")]
    [InlineData("""{"user": {"user_id": 7}, "taikai": {"type": 9}}""")]
    [InlineData("""{"user": {"user_id": 7, "birthday": "x"}, "taikai": {"type": 1, "end_date": "soon", "categories": [null]}}""")]
    [InlineData(
        """{"user": {"user_id": 7, "birthday": "x"}, "date": "?", "taikai": {"type": 2, "categories": [null, {"contents": [null]}]}}"""
    )]
    public async Task A_reply_that_makes_no_sense_leaves_a_way_back(string reply)
    {
        await Enrol(May);
        await using var liar = new NoteTaker { Reply = reply };
        // Enrol needs the real server to make the child, so the address changes only afterwards.
        Urls.SERVER_URL = liar.Address;
        Open();
        // No sight is certain to appear after such a reply, so a fixed time passes instead of
        // waiting for one.
        Hand.Pass(2);
        Hand.Back();
        Assert.Equal(SceneName.MAIN_MENU, Scenes.Current);
        Assert.Empty(log.Errors);
    }

    public ValueTask DisposeAsync()
    {
        log.Dispose();
        return game.DisposeAsync();
    }

    /// <summary>
    /// Rebuilds the history that a child would have, with the main menu on top, since that is where
    /// the back key is expected to lead. Clearing the list first keeps a second opening in the same
    /// test from adding to the first.
    /// </summary>
    private static void Open()
    {
        var scenes = SceneLoader.Instance;
        scenes.HideAllLoading();
        scenes.ClearPreviousSceneList();
        scenes.AddToPreviousSceneList(SceneName.SCENE_START);
        scenes.AddToPreviousSceneList(SceneName.MAIN_MENU);
        scenes.Replace(Planet, true);
        Hand.Step();
    }

    /// <summary>
    /// An empty birthday makes the planet ask for one. The default makes a child of eight.
    /// </summary>
    private async Task Enrol(int month, string birthday = "2018-04-01")
    {
        game.House.Clock.Now = new DateTime(2026, month, 4, 9, 0, 0);
        (client, var child) = await game.House.NewChildWithStars(30, birthday);
        Preferences.Set(PlayerPrefsKey.TOKEN, client.Token);
        BaseResponse.UserId = child;
    }

    private async Task Arrive(int messages = 0)
    {
        Open();
        Hand.Pass(1.5);
        await Listen(messages);
    }

    /// <param name="messages">How many the partner says, no more and no fewer.</param>
    private async Task Listen(int messages)
    {
        // Too few messages leave the wait for talk_next unfulfilled; one too many leaves the
        // messenger touchable at the end.
        for (var i = 0; i < messages; i++)
        {
            await game.Until(() => Hand.Sees("talk_next"));
            Hand.Tap(nameof(RadioMessenger));
        }
        Hand.Pass();
        Assert.False(Hand.CanTouch(nameof(RadioMessenger)));
    }

    /// <summary>The month is still being typed when the button is pressed.</summary>
    private async Task SubmitBirthday(string year, string month)
    {
        Hand.Write("year", year);
        Hand.Tap("month");
        World.Current.Input.Typed(month);
        await game.Tap("diziz/けってい");
    }

    /// <summary>Ends in the revealed result.</summary>
    private async Task PlayWorldCup(Func<Task>? before = null)
    {
        await Enrol(June);
        // Awaiting null would throw, so a missing step becomes a completed task.
        await (before?.Invoke() ?? Task.CompletedTask);
        await client.PlayIn("/taikai", Child, "worldcup", 10, 700);
        // Plays must be in before the clock passes the end. From the 21st the next arrival reveals
        // the result by itself.
        game.House.Clock.Now = new DateTime(2026, June, 21);
        await Arrive();
        await game.Until(() => Hand.CanTouch("close"));
    }
}

/*
 * Runs whole plays in the app's world against a server in the test's own house, and checks that an
 * interrupted, failed or finished play keeps its score, costs the expected lives and can be taken
 * up again. A test signs in, hands a game over with HandOver or Begin, answers with Solve and ends
 * with SeeResult or GiveUp; Ask then reads what the server kept. Leaving for another scene with
 * Open stands in for closing the app. World, current user, server address and offline flag are
 * shared static state, so the order of calls matters.
 */
using Brelvox.Constants;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;
using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;
using Brelvox.HTTP;
using Brelvox.Managers;
using Brelvox.Models;
using Brelvox.Questions;
using Brelvox.UI;
using Core;
using DataController;
using Games.Kit;

namespace Brelvox.Tests;

/// <summary>Plays from the hand-over to the result: real games, real views, a finger, and the real server.</summary>
public sealed class WholePlayTests : IAsyncDisposable
{
    /// <summary>
    /// The scene that plays come back to. It is registered with an empty builder, so only the
    /// arrival there can be checked, not what it shows.
    /// </summary>
    private const string Planet = SceneName.SCENE_ZUVARUVIDE;

    /// <summary>
    /// The house starts without games and gets just these three, which fixes what a mix can go
    /// through.
    /// </summary>
    private static readonly string[] Shelf = ["rivermaze", "piping", "spotdiff"];

    private readonly OnlineGame game = new(withGames: false);
    private readonly HeardLog log = new();

    /// <summary>
    /// xUnit makes a new instance for each case, so every case starts with its own house, its own
    /// copies of the questions and the same random seed.
    /// </summary>
    public WholePlayTests()
    {
        foreach (var qtype in Shelf)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(QuestionsOf(qtype))!);
            // Some tests overwrite these files, so they work on copies and leave the project's own
            // questions alone.
            File.Copy(Project.QuestionsOf(GameRules.All[qtype]), QuestionsOf(qtype));
        }
        Chance.Seed(1);
        ScreenTemplate.RegisterAll();
        Scenes.Register(Planet, _ => { });
        Scenes.Register(SceneName.SCENE_STARTPRE, _ => { });
    }

    /// <summary>
    /// Looked up on each use, because a new scene brings a new model. Outside the game scene there
    /// is none, so scores have to be read before leaving.
    /// </summary>
    private static GameModel Model => World.Current.Scene.GetBelow<GameModel>()!;

    private static string OnScreen => SolvingFinger.Game!.GetQuestionInfo().name!;

    private SolvingFinger Finger => new(Hand.Step);

    /// <summary>
    /// The play is left after two answers and taken up with the game and stage that were saved, not
    /// with literals. The question and score must be the same, and after a third answer the server
    /// must hold one play that took one life: 3 become 2.
    /// </summary>
    [Fact]
    public async Task A_play_that_is_killed_goes_on_the_same_day_and_counts_once()
    {
        await game.SignIn();
        await Begin("RiverMaze", Stage.easy);
        Solve();
        Solve();
        var (question, score) = (OnScreen, Model.GetCurrentScore());
        Assert.True(score > 0);

        // The scene is changed without the quit dialog, as if the app had been killed, so the
        // saved play must survive.
        await Open(Planet);
        Assert.True(DataSerializer.HasUnfinishedGame());
        await Begin(DataSerializer.UnfinishedGameQtype, DataSerializer.UnfinishedGameStage);
        Assert.Equal((question, score), (OnScreen, Model.GetCurrentScore()));
        Solve();
        score = Model.GetCurrentScore();
        await SeeResult();

        var planet = await Ask();
        var played = planet.contents.Single(content => content.q_type == "rivermaze").played!;
        Assert.Equal((score, 2), (played.score, planet.user!.life.Sum()));
        Assert.Equal(played.best_star, BaseResponse.CurrentUser!.star);
        Assert.False(DataSerializer.HasUnfinishedGame());
        Assert.Empty(log.Errors);
    }

    /// <summary>
    /// The pause runs a preview with rounds of its own. It must add nothing to the log, hide while
    /// the quit question is open, and leave the saved question and score alone.
    /// </summary>
    [Fact]
    public async Task The_pause_shows_another_round_of_the_game_which_is_neither_saved_nor_reported()
    {
        await game.SignIn();
        await Begin("rivermaze", Stage.easy);
        Solve();
        Hand.Back();
        // Taken right after the pause opens, so that a line written by the preview would show up
        // as a surplus one.
        var (question, score, lines) = (OnScreen, Model.GetCurrentScore(), log.Lines.Count());
        var preview = World.Current.Scene.GetBelow<GamePreview>(alsoInactive: true)!;
        Assert.True(Finger.WaitUntil(() => preview.Rounds == 2));
        Assert.Empty(log.Lines.Skip(lines));

        await game.Tap("プレイ/やめる");
        await game.Until(() => Hand.CanTouch("やめない"));
        Assert.False(preview.Node.IsActive);
        await game.Tap("やめない");
        // The round count goes on from 2 to 3, so the preview runs again once quitting is
        // declined.
        Assert.True(Finger.WaitUntil(() => preview.Rounds == 3));

        await Open(Planet);
        Assert.True(DataSerializer.HasUnfinishedGame());
        await Begin("rivermaze", Stage.easy);
        Assert.Equal((question, score), (OnScreen, Model.GetCurrentScore()));
    }

    /// <summary>
    /// The play is over but its report fails: by an error, an unreadable answer, or no answer at
    /// all. Taken up later, it must be out of time at once, so that a failed report can't be used
    /// to gain more time, and be counted once with the same score.
    /// </summary>
    [Theory]
    [InlineData("503", false)]
    [InlineData("503", true)]
    [InlineData("garbage", true)]
    [InlineData("silence", false)]
    public async Task A_finished_play_whose_report_fails_is_reported_later_with_no_time_added(string fault, bool wasResumed)
    {
        await game.SignIn();
        await Begin("rivermaze", Stage.easy);
        Solve();
        if (wasResumed)
        {
            await Open(Planet);
            Assert.True(DataSerializer.HasUnfinishedGame());
            await Begin("rivermaze", Stage.easy);
            Solve();
        }
        var score = Model.GetCurrentScore();
        // Silence is made by holding the request instead of setting a fault. The using statement
        // accepts null and then does nothing, so the other faults pass through the same block.
        using (fault == "silence" ? new SlowLine("/play/finish") : null)
        {
            if (fault != "silence")
                game.House.Server.Faults.Set("/play/finish", fault);
            while (!Model.IsTimeUp())
                Hand.Step();
            if (fault == "silence")
                await game.Tap("通信エラー/まだまっています");
            else
                await GiveUp();
            await game.Until(() => Scenes.Current == SceneName.SCENE_STARTPRE);
        }

        game.House.Server.Faults.Clear("/play/finish");
        Assert.True(DataSerializer.HasUnfinishedGame());
        await Begin("rivermaze", Stage.easy);
        // No time has been stepped for this play since it was taken up, apart from its start, so
        // time must have been up already when it was saved.
        Assert.True(Model.IsTimeUp());
        await SeeResult();
        var planet = await Ask();
        Assert.Equal(
            (score, 2),
            (planet.contents.Single(content => content.q_type == "rivermaze").played!.score, planet.user!.life.Sum())
        );
        Assert.False(DataSerializer.HasUnfinishedGame());
    }

    /// <summary>
    /// After the first failure the play is still offered. Once its second report is given up as
    /// well it is not, so other games can be played, but its data stay stored under the user's id.
    /// </summary>
    [Fact]
    public async Task A_report_that_keeps_failing_does_not_bar_the_way_to_other_games()
    {
        await game.SignIn();
        await Begin("rivermaze", Stage.easy);
        game.House.Server.Faults.Set("/play/finish", "500");
        while (!Model.IsTimeUp())
            Hand.Step();
        await GiveUp();
        Assert.True(DataSerializer.HasUnfinishedGame());
        await HandOver("rivermaze", Stage.easy);
        await GiveUp();
        Assert.False(DataSerializer.HasUnfinishedGame());
        Assert.True(Preferences.Has(PlayerPrefsKey.UNFINISHED_GAME_DATA + BaseResponse.UserId));
    }

    /// <summary>
    /// The answer to the start report lacks a usable play id: none, 0, or text. The error must show
    /// at once, and trying again at the real server must lead to a normal play.
    /// </summary>
    [Theory]
    [InlineData("{}")]
    [InlineData("""{"play_id": 0}""")]
    [InlineData("""{"play_id": "seven"}""")]
    public async Task A_start_that_is_answered_without_a_play_is_told_at_once_and_can_be_tried_again(string reply)
    {
        await game.SignIn();
        await HandOver("rivermaze", Stage.easy);
        // The questions must have come from the real server before the address changes, or the
        // false reply would answer that request instead of the start report.
        await game.Until(() => SolvingFinger.Game?.GetQuestionInfo().name is not null);
        await using (var liar = new NoteTaker { Reply = reply })
        {
            Urls.SERVER_URL = liar.Address;
            await game.Until(() => Hand.CanTouch("通信エラー/もういちど"));
        }
        Urls.SERVER_URL = game.House.Server.Address.ToString().TrimEnd('/');
        await game.Tap("通信エラー/もういちど");
        Solve();
        await SeeResult();
        Assert.True((await Ask()).contents.Single(content => content.q_type == "rivermaze").played!.score > 0);
    }

    /// <summary>
    /// Each story is a list of steps for Live, and isOffered says whether the play can still be
    /// taken up afterwards. Compare the two that end with tomorrow: a play whose time is over and
    /// whose report failed outlives the day, while one that was only closed does not. Leaving the
    /// countdown makes the same difference.
    /// </summary>
    [Theory]
    [InlineData("closed", true)]
    [InlineData("closed, offered, offered", true)]
    [InlineData("solved, closed, resumed, solved, closed", true)]
    [InlineData("solved, closed, fetch fails", true)]
    [InlineData("solved, report fails, tomorrow", true)]
    [InlineData("solved, report fails, countdown left", true)]
    [InlineData("solved, closed, countdown left", false)]
    [InlineData("solved, closed, tomorrow", false)]
    [InlineData("solved, closed, resumed, quit", false)]
    [InlineData("solved, closed, game gone", false)]
    [InlineData("solved, closed, given up elsewhere, resumed, report refused", false)]
    public async Task An_unfinished_play_is_kept_as_long_as_it_can_be_finished(string story, bool isOffered)
    {
        await game.SignIn();
        await Begin("rivermaze", Stage.easy);
        var score = 0;
        foreach (var step in story.Split(", "))
        {
            // These steps only mean something while the play is still offered, so that is checked
            // first; the step name is the message on failure.
            if (step is "offered" or "resumed" or "fetch fails" or "countdown left" or "game gone")
                Assert.True(DataSerializer.HasUnfinishedGame(), step);
            // Live has no case for tomorrow or offered. The first is done here by moving the
            // server's clock, the second is just the check above.
            if (step == "tomorrow")
                game.House.Clock.Now = game.House.Clock.Now.AddDays(1);
            await Live(step);
            // The last solved step sets the score to expect. In stories without one it stays 0, as
            // the play was closed before an answer.
            if (step == "solved")
                score = Model.GetCurrentScore();
        }

        Assert.Equal(isOffered, DataSerializer.HasUnfinishedGame());
        if (!isOffered)
            return;
        await Begin("rivermaze", Stage.easy);
        Assert.Equal(score, Model.GetCurrentScore());
        await SeeResult();
        // Lives are full again on the next day, so a play that is reported then leaves 3 of them
        // instead of 2.
        Assert.Equal(story.EndsWith("tomorrow") ? 3 : 2, (await Ask()).user!.life.Sum());
        Assert.False(DataSerializer.HasUnfinishedGame());
    }

    /// <summary>
    /// The app closes while the start report is still under way, with its answer held back or with
    /// the server failing. The play must go on afterwards, even if its time had run out, and the
    /// two start reports together may cost only one life.
    /// </summary>
    [Theory]
    [InlineData("answer held", false)]
    [InlineData("answer held", true)]
    [InlineData("never arrived", false)]
    public async Task A_play_that_is_closed_during_its_start_report_goes_on_and_takes_one_life(string report, bool untilTimeUp)
    {
        await game.SignIn();
        using (var line = new SlowLine("/play/start"))
        {
            if (report == "never arrived")
                game.House.Server.Faults.Set("/play/start", "503");
            await HandOver("rivermaze", Stage.easy);
            await game.Until(() => line.IsHolding);
            // The answer is given while the start report still hangs, so solving must not have to
            // wait for the server.
            Hand.Pass(1);
            Solve();
            while (untilTimeUp && !Model.IsTimeUp())
                Hand.Step();
            // Inside the using block, so that the answer is still held when the scene goes;
            // leaving the block lets the line go.
            await Open(Planet);
        }
        game.House.Server.Faults.Clear("/play/start");

        Assert.True(DataSerializer.HasUnfinishedGame());
        await Begin("rivermaze", Stage.easy);
        await SeeResult();

        var planet = await Ask();
        Assert.True(planet.contents.Single(content => content.q_type == "rivermaze").played!.score > 0);
        Assert.Equal(2, planet.user!.life.Sum());
        Assert.False(DataSerializer.HasUnfinishedGame());
    }

    /// <summary>
    /// Quitting must lead to the planet and leave nothing to take up, although the start report was
    /// still held when the quit was confirmed.
    /// </summary>
    [Fact]
    public async Task A_play_that_is_quit_during_its_start_report_is_stopped_without_an_error()
    {
        await game.SignIn();
        using (var line = new SlowLine("/play/start"))
        {
            await HandOver("rivermaze", Stage.easy);
            await game.Until(() => line.IsHolding);
            await game.Tap("pause");
            await game.Tap("プレイ/やめる");
            await game.Tap("やめる");
        }

        await game.Until(() => Scenes.Current == Planet);
        Assert.False(DataSerializer.HasUnfinishedGame());
    }

    /// <summary>
    /// Tries the back key 0 to 3 frames after the tap on quit, since the two may meet at different
    /// points of the dialog's opening.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public async Task Quit_and_the_back_key_together_in_the_third_pause_leave_no_veil_behind(int framesBetween)
    {
        await game.SignIn();
        await Begin("rivermaze", Stage.easy);
        // Five strokes open, close, open, close and open the pause, which makes this the third
        // one.
        for (var press = 0; press < 5; press++)
        {
            Hand.Pass(1);
            Hand.Strike(Key.Escape);
        }
        Hand.Pass(1);
        Assert.True(Hand.Sees("プレイ/さいごのおやすみ"));
        Hand.Press("プレイ/やめる");
        Hand.Step();
        Hand.Release();
        for (var frame = 0; frame < framesBetween; frame++)
            Hand.Step();
        Hand.Strike(Key.Escape);
        Hand.Pass(2);
        // Which of the two wins is left open. One of the three buttons has to take touches, which
        // a veil left over the screen would prevent.
        Assert.True(Hand.CanTouch("pause") || Hand.CanTouch("やめない") || Hand.CanTouch("プレイ/つづける"));
    }

    /// <summary>
    /// Four answers take the mix through its three games and back to the first. The fifth question
    /// belongs to spotdiff, and there the mix must go on after it was closed.
    /// </summary>
    [Fact]
    public async Task A_mix_goes_round_its_games_is_resumed_in_the_right_one_and_is_reported()
    {
        await BeginMix();
        var games = new List<string>();
        for (var turn = 0; turn < 4; turn++)
        {
            games.Add(SolvingFinger.Game!.Node.Name);
            Solve();
        }
        Assert.Equal(["rivermaze", "spotdiff", "piping", "rivermaze"], games);

        var question = OnScreen;
        await Open(Planet);
        Assert.True(DataSerializer.HasUnfinishedGame());
        await Begin("mix", Stage.easy);
        // Only the mix and the game of the saved question may have been built, not the ones before
        // it.
        Assert.Equal(["mix", "spotdiff"], game.World.Scene.AllBelow<AbstractGameController>().Select(shown => shown.Node.Name));
        Assert.Equal(question, OnScreen);
        Solve();
        var score = Model.GetCurrentScore();
        await SeeResult();

        // A new factory fetches the game again, so the best score comes from the server's answer
        // and not from the play just ended. The five correct answers are four before the break and
        // one after it.
        var again = new GameFactory("mix", Stage.easy);
        await game.Do(() => again.GetContents(false));
        Assert.Equal((score, 5), (again.GetGame().BestScore(), Model.GetCurrentCorrectCount()));
        Assert.Empty(log.Errors);
    }

    /// <summary>
    /// The second game of the mix gets a question without a board. After it is skipped, piping must
    /// react to taps, and only the two solved questions count.
    /// </summary>
    [Fact]
    public async Task After_a_question_that_cannot_be_read_is_skipped_the_other_games_of_a_mix_take_taps()
    {
        var file = Json.TryParseMap(File.ReadAllText(QuestionsOf("spotdiff")))!;
        file["questions"] = new List<object?> { Json.TryParseMap("""{"sortingnum": 1, "name": "no board"}""") };
        File.WriteAllText(QuestionsOf("spotdiff"), Json.Write(file));
        await BeginMix();
        // Solve would wait for the next question to appear, but the next one can't be read. So
        // only the finger is used, and the log's error is awaited.
        Assert.Null(Finger.Solve());
        await game.Until(() => log.Errors.Any());

        Hand.Pass(11);
        await game.Tap("skip");
        await game.Until(() => SolvingFinger.Game?.Node.Name == "piping");
        Solve();
        Assert.Equal(2, Model.GetCurrentCorrectCount());
    }

    /// <summary>
    /// In turn: a game that does not exist, one without questions, a file that breaks off, and a
    /// file without a single readable question. All of them must end on the planet with a notice,
    /// one logged error and all 3 lives.
    /// </summary>
    [Theory]
    [InlineData("nothing", null)]
    [InlineData("rivermaze", """{"qtype": "rivermaze", "questions": []}""")]
    [InlineData("rivermaze", """{"qtype": "rivermaze", "questions": [{"sortingnum""")]
    [InlineData("rivermaze", """{"qtype": "rivermaze", "questions": [{"sortingnum": 1, "name": "no board"}]}""")]
    public async Task A_game_that_cannot_be_played_leads_back_to_the_planet_and_takes_no_life(string qtype, string? questions)
    {
        if (questions != null)
            File.WriteAllText(QuestionsOf(qtype), questions);
        await game.SignIn();
        // The way back is taken from this list; the planet goes in last and is where the test
        // expects to return.
        SceneLoader.Instance.AddToPreviousSceneList(SceneName.MAIN_MENU);
        SceneLoader.Instance.AddToPreviousSceneList(Planet);
        await HandOver(qtype, Stage.easy);
        await game.Until(() => Scenes.Current == Planet && SceneLoader.Instance.Node.GetBelow<Veil>() is null);
        Assert.True(Hand.Sees("プレイ/いまはあそべない"));
        Assert.Single(log.Errors, line => line.StartsWith($"The game \"{qtype}\" can't be played"));
        Assert.Equal(3, (await Ask()).user!.life.Sum());
    }

    /// <summary>
    /// The weekly game has a countdown veil of its own. When its questions can't be fetched, giving
    /// up must remove that veil too, or it would cover the next scene.
    /// </summary>
    [Fact]
    public async Task Giving_up_on_the_questions_of_a_weekly_game_takes_its_veil_away()
    {
        await game.SignIn();
        game.House.Server.Faults.Set("/extra_play/*/*/*", "500");
        SceneLoader.Instance.LoadingVazirorerezCountdown(true);
        GameLoader.SetGame("piping", Stage.ex_easy, false, false);
        await Open(SceneName.SCENE_GAME);
        await GiveUp();
        Assert.Null(SceneLoader.Instance.Node.GetBelow<Veil>());
    }

    /// <summary>
    /// Each case gives the contest, or null for the weekly game, then the stage, the popup or
    /// message at the end, and the key under which the day of the play is stored. {0} in the key
    /// stands for the user's id. Practice must leave no result on the server.
    /// </summary>
    [Theory]
    [InlineData("monthly", Stage.monthly1, "MonthlyGameResultPopup", "MONTHLY_TOP_LAST_PLAY_DATE_{0}_2026-05-01")]
    [InlineData("monthlypractice", Stage.monthly1, "diziz/ワールドカップ/練習後相棒メッセージ", null)]
    [InlineData("worldcup", Stage.challengey, "WorldCupGameResultPopup", "WORLDCUP_TOP_PRODUCTION_PLAY_DATE_{0}_2026-06-01_11")]
    [InlineData("worldcuppractice", Stage.challengez, "diziz/ワールドカップ/練習後相棒メッセージ", null)]
    [InlineData(null, Stage.ex_easy, "VazirorerezResultPopup", null)]
    [InlineData(null, Stage.ex_veryhard, "VazirorerezRankingPopup", null)]
    public async Task Contests_and_the_weekly_game_are_played_from_the_countdown_to_the_way_back(
        string? contest,
        Stage stage,
        string ending,
        string? dayKey
    )
    {
        var home = contest is null ? SceneName.SCENE_VAZIROREREZ : SceneName.SCENE_RIVOZORA;
        // The home scene is empty but hides the loading screens, which would otherwise stay after
        // the way back.
        Scenes.Register(home, _ => SceneLoader.Instance.HideAllLoading());
        // Also true for the practice, as its name starts the same. Both need a day on which the
        // world cup is open; the clock is set before signing in.
        if (contest?.StartsWith("worldcup") == true)
            game.House.Clock.Now = new DateTime(2026, 6, 2, 9, 0, 0);
        await game.SignIn(stars: 60);
        // A second client with the same token asks the server directly, so the result is checked
        // without what the app remembers.
        var client = new TestClient(game.House.Server.Address) { Token = Preferences.Text(PlayerPrefsKey.TOKEN) };
        GameLoader.SetGame(contest ?? await OpenWeeklyStage(client, stage), stage, false, false);
        await Open(SceneName.SCENE_GAME);
        // Waits for the countdown to appear before waiting for it to go, because the second
        // condition alone would hold before it has begun.
        await game.Until(() => Hand.Sees("countdown"));
        await game.Until(() => !Hand.Sees("countdown"));

        for (var turn = 0; turn < 3; turn++)
            Solve();
        // A pause in the middle must not disturb the play. With the answer after it there are 4,
        // the number the world cup's result shows.
        Hand.Back();
        await game.Tap("プレイ/つづける");
        Solve();
        var score = Model.GetCurrentScore();
        while (!Model.IsTimeUp())
            Hand.Step();
        await game.Until(() => Hand.Sees(ending));
        // In this stage a ranking comes up first and has to be closed before the way back can be
        // touched.
        if (stage == Stage.ex_veryhard)
            await game.Tap("閉じる");
        var isPractice = Const.Qtypes.IsPractiseGame(contest ?? "");
        await game.Until(() => Hand.CanTouch(isPractice ? "とじる" : "もどる"));
        if (contest == "worldcup")
            Assert.Equal("4", OnScreenNumber("プレイ/といたかず"));
        else if (contest == "monthly" || stage == Stage.ex_veryhard)
            Assert.Equal($"{score}", OnScreenNumber("プレイ/スコア"));
        await game.Tap(isPractice ? "とじる" : "もどる");
        await game.Until(() => Scenes.Current == home);

        var planet = await client.Get($"/users/{BaseResponse.UserId}/menu/{(contest is null ? 7 : 3)}");
        // The weekly game keeps its score with the planet's play, while a contest has one result
        // for each stage, found by its number.
        var kept = contest is null
            ? planet["played"]!.Int("score")
            : planet["taikai"]!.List("categories").Single(entry => entry.Int("stage") == (int)stage).Int("result");
        Assert.True(score > 0);
        Assert.Equal(isPractice ? 0 : score, kept);
        if (dayKey is not null)
            Assert.Equal(planet.Text("date"), Preferences.Text(string.Format(dayKey, BaseResponse.UserId)));
        Assert.Empty(log.Errors);

        static string OnScreenNumber(string name) =>
            World.Current.Scene.AllBelow<Label>().Last(label => label.Node.Name == name).Text;
    }

    /// <summary>
    /// A second game is handed over while the first is still in its scene. It must use its own
    /// settings: left-handed, and free, so that only the first play costs a life.
    /// </summary>
    [Fact]
    public async Task A_play_that_follows_another_at_once_has_its_own_hand_over()
    {
        await game.SignIn();
        await Begin("rivermaze", Stage.easy);
        var first = Model;
        GameLoader.SetGame("piping", Stage.easy, isLeftyFlag: true, isFree: true);
        // Open would return at once here, since the game scene is already the current one. The
        // wait below looks for the end of the first model instead.
        Scenes.Load(SceneName.SCENE_GAME);
        await game.Until(() =>
            !first.Alive && log.Lines.Count(line => line.EndsWith("/play/start")) == 2 && !Engine.Net.Http.IsBusy
        );
        Assert.True(SolvingFinger.Game!.IsLefty());
        Assert.Equal(2, (await Ask()).user!.life.Sum());
    }

    /// <summary>
    /// The whole server is replaced after the start, so the finish report gets an answer of the
    /// wrong type. The play must still lead back to the planet and log one error.
    /// </summary>
    [Theory]
    [InlineData("""{"rating": "high"}""")]
    [InlineData("""{"is_review": 1, "score": 1.5}""")]
    public async Task A_result_that_cannot_be_read_leads_back_to_the_planet(string reply)
    {
        await game.SignIn();
        await Begin("rivermaze", Stage.easy);
        await using var liar = new NoteTaker { Reply = reply };
        Urls.SERVER_URL = liar.Address;
        while (!Model.IsTimeUp())
            Hand.Step();
        await game.Until(() => Scenes.Current == Planet);
        Assert.Single(log.Errors, line => line.StartsWith("The result"));
    }

    /// <summary>
    /// Compares the same stage from the server and from the offline source: the points must agree,
    /// and the offline questions must start at the given level. Only easy has a bonus rate, and in
    /// the other stages a mistake costs at least half of a normal answer.
    /// </summary>
    [Theory]
    [InlineData(Stage.easy, 1)]
    [InlineData(Stage.hard, 35)]
    [InlineData(Stage.veryhard, 55)]
    public async Task A_play_without_a_server_has_the_range_and_the_points_of_its_stage(Stage stage, int lowest)
    {
        await game.SignIn();
        // The sources are fetched one after the other, because the offline switch is static and
        // would otherwise apply to both.
        var (online, offline) = (await Source(false), await Source(true));
        Assert.Equal(lowest, offline.Questions(stage).GetLevel(0).LevelNumber());
        Assert.Equal(Points(online), Points(offline));
        Assert.Equal(stage == Stage.easy, online.BonusRate() > 0);
        Assert.Equal(stage != Stage.easy, 2 * online.MinusPoint() >= online.NormalPoint());

        static (int, int, int, int) Points(IGame source) =>
            (source.NormalPoint(), source.HintPoint(), source.MinusPoint(), source.TargetScore());

        async Task<IGame> Source(bool isOffline)
        {
            GameFactory.SetOffline(isOffline);
            try
            {
                var factory = new GameFactory("spotdiff", stage);
                await game.Do(() => factory.GetContents(false));
                return factory.GetGame();
            }
            finally
            {
                // Also set back when the fetch fails, as the static switch would reach into the
                // tests that follow.
                GameFactory.SetOffline(false);
            }
        }
    }

    public ValueTask DisposeAsync()
    {
        log.Dispose();
        return game.DisposeAsync();
    }

    private string QuestionsOf(string qtype) => Path.Combine(game.House.GamesFolder, "Family", qtype, "questions.json");

    /// <summary>
    /// Returns as soon as the scene is current, which says nothing about questions, countdown or
    /// reports. It can't be used to reload the scene that is already shown.
    /// </summary>
    private Task Open(string scene)
    {
        Scenes.Load(scene);
        return game.Until(() => Scenes.Current == scene);
    }

    /// <summary>
    /// The game has to be set before the scene loads, because the scene takes it from there. Tests
    /// that need a moment during loading use this instead of Begin.
    /// </summary>
    private Task HandOver(string qtype, Stage stage)
    {
        GameLoader.SetGame(qtype, stage, false, false);
        SceneLoader.Instance.LoadingCountdown(true, 0);
        return Open(SceneName.SCENE_GAME);
    }

    /// <summary>Until the countdown has faded and the server knows of the play.</summary>
    private async Task Begin(string qtype, Stage stage)
    {
        await HandOver(qtype, stage);
        // Without a model the comparison gives null == false, which is not true, so the wait also
        // covers the time before the model exists.
        await game.Until(() => World.Current.Scene.GetBelow<GameModel>()?.StartIncomplete() == false);
        await game.Do(async () => await Wait.Seconds(1));
    }

    /// <summary>Only the developers' account may ask for a plain mix.</summary>
    private async Task BeginMix()
    {
        SignUpResponse.TestAccount = game.House.Server.TestAccount;
        var users = new UsersResponse();
        // The users are asked for only if the sign-up succeeded. The first one becomes the current
        // user before the mix is handed over.
        await game.Do(async () => await new SignUpResponse().TestSignUp() && await users.GetUsers());
        BaseResponse.SetCurrentUserInfo(users.NewResponse!.users[0]);
        await Begin("mix", Stage.easy);
    }

    /// <summary>
    /// Carries out one step of a story. Names without a case do nothing here, as their work is done
    /// by the caller.
    /// </summary>
    private async Task Live(string step)
    {
        var faults = game.House.Server.Faults;
        switch (step)
        {
            case "solved":
                Solve();
                break;
            case "closed":
                await Open(Planet);
                break;
            case "resumed":
                await Begin("rivermaze", Stage.easy);
                break;
            case "quit":
                await game.Tap("pause");
                await game.Tap("プレイ/やめる");
                await game.Tap("やめる");
                await game.Until(() => Scenes.Current == Planet);
                break;
            case "countdown left":
                // Begin would wait until the countdown is over, so the bare hand-over is used. The
                // back key is struck only when the question is loaded and the countdown still
                // shows.
                await HandOver("rivermaze", Stage.easy);
                await game.Until(() => Hand.Sees("countdown") && SolvingFinger.Game?.GetQuestionInfo().name is not null);
                Hand.Back();
                await game.Until(() => Scenes.Current == Planet);
                break;
            case "fetch fails":
                // The pattern has three parts after /play, so it leaves the start and finish
                // reports alone.
                faults.Set("/play/*/*/*", "503");
                await HandOver("rivermaze", Stage.easy);
                await GiveUp();
                faults.Clear("/play/*/*/*");
                break;
            case "game gone":
                await HandOver("nosuchgame", Stage.easy);
                await game.Until(() => Scenes.Current != SceneName.SCENE_GAME);
                break;
            case "given up elsewhere":
                // Another device of the same child starts the same game, which makes the server
                // refuse the report of the first play later on.
                var other = new TestClient(game.House.Server.Address) { Token = Preferences.Text(PlayerPrefsKey.TOKEN) };
                await other.Start(BaseResponse.UserId, "rivermaze", 1);
                break;
            case "report fails" or "report refused":
                // Only the failing report needs a fault; the refused one is turned down by the
                // server itself. Both end in the same dialog.
                if (step == "report fails")
                    faults.Set("/play/finish", "503");
                while (!Model.IsTimeUp())
                    Hand.Step();
                await GiveUp();
                faults.Clear("/play/finish");
                break;
        }
    }

    /// <summary>Says no in the error dialog, which starts the game anew.</summary>
    private async Task GiveUp()
    {
        // The popup belongs to WWWManager and not to the scene, so it is looked for there.
        await game.Until(() => WWWManager.Instance.Node.GetBelow<ErrorPopup>() is not null);
        WWWManager.Instance.Node.GetBelow<ErrorPopup>()!.OnCancel();
        await game.Until(() => Scenes.Current == SceneName.SCENE_STARTPRE);
    }

    /// <summary>Clears the stages before it, one a day, side by side with another child: nobody has a place in a ranking alone.</summary>
    /// <returns>The week's game.</returns>
    private async Task<string> OpenWeeklyStage(TestClient client, Stage stage)
    {
        var (rivalsClient, rival) = await game.House.NewChildWithStars(60);
        var qtype = (await client.Get($"/users/{BaseResponse.UserId}/menu/7"))["content"]!.Text("q_type");
        // Runs once for each stage before the wanted one and moves the clock on a day after each,
        // so for ex_easy it does nothing. Both children score 900 to clear the stage.
        for (var before = Stage.ex_easy; before < stage; before++, game.House.Clock.Now = game.House.Clock.Now.AddDays(1))
        {
            await client.PlayIn("/extra_play", BaseResponse.UserId, qtype, (int)before, 900);
            await rivalsClient.PlayIn("/extra_play", rival, qtype, (int)before, 900);
        }
        // The rival plays the wanted stage as well, with only 10 points, so that there is a
        // ranking to be placed in.
        await rivalsClient.PlayIn("/extra_play", rival, qtype, (int)stage, 10);
        return qtype;
    }

    /// <summary>
    /// Finger.Solve gives null when it succeeded. The method then waits for another question, so it
    /// can't be used where none follows; the last eight log lines explain a failure.
    /// </summary>
    private void Solve()
    {
        var question = SolvingFinger.Game!.GetQuestionInfo();
        Assert.Null(Finger.Solve());
        Assert.True(
            Finger.WaitUntil(() => SolvingFinger.Game!.GetQuestionInfo() != question),
            string.Join('\n', log.Lines.TakeLast(8))
        );
    }

    /// <summary>
    /// Lets the rest of the time run out frame by frame, then waits for the result, which comes
    /// after the finish report.
    /// </summary>
    private Task SeeResult()
    {
        while (!Model.IsTimeUp())
            Hand.Step();
        return game.Until(() => World.Current.Scene.GetBelow<NormalResultPopup>() is not null);
    }

    /// <summary>
    /// Asks the server anew on each call, so tests compare what was stored there and not what the
    /// app still holds.
    /// </summary>
    private async Task<ZuvaruvideResponse> Ask()
    {
        var planet = new ZuvaruvideResponse();
        await game.Do(() => planet.GetPlanetContents(1));
        return planet.NewResponse!;
    }
}

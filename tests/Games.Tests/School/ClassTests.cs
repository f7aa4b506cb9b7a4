/*
 * Plays a pupil's game against a running server: logging in, homework, best scores, lost
 * connections and lessons. Teach changes the teacher's file in the server's data folder, Seen
 * reads the class register from the same folder, and Hand works the screens in between. Faults set
 * on a route last until they are cleared. game.Until waits for what the game does by itself, while
 * InRealTime is for what the server notices by the wall clock. Each test starts with account 1-A
 * and two rounds of homework.
 */
using System.Net.WebSockets;
using Brelvox.Constants;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.HTTP;
using Brelvox.Server.School;
using Brelvox.UI;
using Brelvox.UI.School;
using DataController;
using Games.Kit;
using School.Sql;
using static Brelvox.UI.School.SchoolProfile;

namespace Brelvox.Tests;

/// <summary>A class account and its lessons, against the real server.</summary>
public sealed class ClassTests : IAsyncDisposable
{
    private const string Password = "green apple",
        GiveUp = "通信エラー/やめる";

    private readonly OnlineGame game = new(withGames: false) { FramesPerLook = 2 };
    private readonly HeardLog log = new();

    public ClassTests()
    {
        ScreenTemplate.RegisterAll();
        Edition.Choose(AppVersion.Pellak);
        Teach(school =>
        {
            school.SetPassword("1-A", Password);
            school.Accounts["1-A"] = school.Accounts["1-A"] with { Homework = 2 };
        });
    }

    /// <summary>
    /// Pairs each route with each fault, which makes nine cases.
    /// </summary>
    public static MatrixTheoryData<string, string> BadLines =>
        new(["login", "login_by_google_auth", "logout"], ["503", "garbage", "empty"]);

    private static SchoolProfile Pupil => SchoolProfile.Instance;

    private static CancellationToken Cancel => TestContext.Current.CancellationToken;

    /// <summary>
    /// Reads the register from disk at each use, so two uses may see different moments. It is null
    /// while the pupil is not in the register.
    /// </summary>
    private PupilStatus? Seen => ClassRegister.Read(game.House.DataFolder).Pupils.GetValueOrDefault("1-A");

    [Fact]
    public async Task Homework_is_counted_by_the_day_and_best_scores_stay()
    {
        await LogIn();
        Assert.Equal(("1-A", true, 2), (Pupil.GetName(), Pupil.HomeworkMode(), Pupil.HomeworkCount()));
        Assert.Null(Pupil.BestScoreOfStage("piping", Stage.junior));
        // Three results against an allowance of two: the third is still accepted, and the count
        // stops at 0 instead of going below it.
        foreach (var score in (int[])[50, 30, 20])
            Assert.Equal(Result.success, await Finish(Stage.junior, score));
        Assert.Equal((0, 50, -1), (Pupil.HomeworkCount(), Best(Stage.junior), Best(Stage.easy)));

        // Moving the server's clock on by a day brings the allowance back to 2, while the best
        // score stays.
        game.House.Clock.Now += TimeSpan.FromDays(1);
        await LogIn();
        Assert.Equal((2, 50), (Pupil.HomeworkCount(), Best(Stage.veryhard)));
        Teach(school => school.Accounts["1-A"] = school.Accounts["1-A"] with { Active = false });
        // The 90 is refused because the account is switched off, so it must not replace the 50 on
        // the client either.
        Assert.Equal((Result.notactive, 50), (await Finish(Stage.junior, 90), Best(Stage.junior)));
    }

    /// <summary>
    /// Two rounds are used up first. A new day gives two more, and an allowance of 3 on the same
    /// day leaves 3 - 2 = 1; with 2 unchanged nothing is left and only the closing button is
    /// offered.
    /// </summary>
    [Theory]
    [InlineData(1, 2, true)]
    [InlineData(0, 3, true)]
    [InlineData(0, 2, false)]
    public async Task A_pupil_who_stayed_logged_in_plays_on_the_next_day_and_when_more_is_allowed(
        int daysLater,
        int homework,
        bool canPlay
    )
    {
        await LogIn();
        foreach (var score in (int[])[50, 30])
            await Finish(Stage.easy, score);
        Assert.Equal(0, Pupil.HomeworkCount());
        game.House.Clock.Now += TimeSpan.FromDays(daysLater);
        Teach(school => school.Accounts["1-A"] = school.Accounts["1-A"] with { Homework = homework });

        // There has been no new login and the client last counted 0, so this tap has to bring in
        // what the server allows now.
        await game.Tap("puzzle");
        await game.Until(() => Hand.CanTouch(canPlay ? "stage 1" : "とじる"));
    }

    [Fact]
    public async Task Only_a_living_token_opens_the_socket_and_no_secret_is_written_down()
    {
        await LogIn();
        var first = Preferences.Text(PlayerPrefsKey.TOKEN);
        Assert.Equal((true, false), (await Opens(first), await Opens("")));
        // A living token is not enough when the request names a foreign origin.
        Assert.False(await Opens(first, origin: "http://page.invalid"));
        await game.Do(Pupil.Logout);
        Assert.False(await Opens(first) || Preferences.Has(PlayerPrefsKey.TOKEN));

        await LogIn();
        var second = Preferences.Text(PlayerPrefsKey.TOKEN);
        // A new password ends the login made with the old one: its token opens no socket and its
        // scores are refused.
        Teach(school => school.SetPassword("1-A", "pear"));
        Assert.Equal((false, Result.fail), (await Opens(second), await Finish(Stage.easy, 5)));
        Assert.Equal(Result.fail, await Ask(done => Pupil.SetUpOnlineProfile("1-A", Password, true, done)));
        Assert.Equal(Result.fail, await Ask(done => Pupil.SetUpOnlineProfile("outside token", done)));

        // Gathers what the client logged, what the server logged and the teacher's file, so that
        // one search covers all three.
        string[] written =
        [
            .. log.Lines,
            .. game.House.Log,
            File.ReadAllText(Path.Combine(game.House.DataFolder, "school.json")),
        ];
        foreach (var secret in (string[])[first, second, Password, "outside token"])
            Assert.DoesNotContain(written, text => text.Contains(secret, StringComparison.Ordinal));
    }

    /// <summary>
    /// After 503 the server has not taken the score and the allowance is still 2. With a spoiled
    /// reply the score had already counted, so 1 is left, and sending it again must not take
    /// another.
    /// </summary>
    [Theory]
    [InlineData("503", 2)]
    [InlineData("garbage", 1)]
    [InlineData("empty", 1)]
    public async Task A_score_that_met_a_bad_line_arrives_with_the_next_login_and_counts_once(string fault, int homeworkLeft)
    {
        await LogIn();
        game.House.Server.Faults.Set("update", fault);
        game.Start(() => Pupil.GameFinished("piping", Stage.hard, 77, _ => { }));
        await game.Tap(GiveUp);
        await game.Until(() => Hand.CanTouch("PC/スタート"));

        game.House.Server.Faults.Clear("update");
        await LogIn();
        Assert.Equal((77, homeworkLeft), (Best(Stage.hard), Pupil.HomeworkCount()));
    }

    [Fact]
    public async Task No_result_waits_for_older_scores()
    {
        await LoseScores(Stage.normal, Stage.hard);
        int?[] atTheResult = [];
        // Updates are held up in this block, so the older scores are still on their way when the
        // new result comes in.
        using (new SlowLine("update"))
        {
            await LogIn();
            game.Start(() =>
                Pupil.GameFinished("piping", Stage.easy, 5, _ => atTheResult = [Best(Stage.easy), Best(Stage.hard)])
            );
            Hand.Pass(1);
        }
        await game.Until(() => Best(Stage.hard) == 77);
        // The callback saw the new 5 but no score yet for hard, which proves that it did not wait
        // for the old 77.
        Assert.Equal([5, LocalProfile.NoScore], atTheResult);
    }

    [Fact]
    public async Task After_a_logout_no_late_reply_brings_the_scores_back()
    {
        await LoseScores(Stage.hard);
        // The logout happens while the update is held up, so its reply can only come in after the
        // block, when nobody is logged in.
        using (new SlowLine("update"))
        {
            await LogIn();
            await game.Do(Pupil.Logout);
        }
        Hand.Pass(1);
        Assert.Null(Best(Stage.hard));
    }

    [Theory]
    [MemberData(nameof(BadLines))]
    public async Task A_login_or_logout_that_is_given_up_ends_on_the_title_without_a_token(string route, string fault)
    {
        game.House.Server.Faults.Set(route, fault);
        // With a fault on the login itself the menu never comes, so the form is sent without
        // waiting for it. The other two routes need a pupil who is logged in.
        if (route == "login")
            await SendLoginForm();
        else
            await LogIn();
        if (route == "logout")
            World.Current.Scene.GetBelow<SchoolMenu>()!.ReturnToStart(logout: true);
        else if (route != "login")
            Pupil.SetUpOnlineProfile("outside token", _ => { });

        await game.Tap(GiveUp);
        await game.Tap("PC/スタート");
        Assert.True(Hand.CanTouch("slot 0"));
        Assert.False(Preferences.Has(PlayerPrefsKey.TOKEN));
    }

    [Theory]
    [InlineData("garbage")]
    [InlineData("empty")]
    public async Task A_pupil_whose_line_is_bad_has_the_menu_and_joins_the_lesson_once_it_is_good(string fault)
    {
        game.House.Server.Faults.Set("/cable", fault);
        await LogIn();
        Teach(school => school.Start(SchoolFile.Lesson, "piping", (int)Stage.normal));
        // The menu must be usable although the lesson's socket is not open.
        await InRealTime(() => Hand.CanTouch("puzzle") && !OnlineLessonSocket.Instance.websocketActive);
        Hand.Tap("puzzle");

        game.House.Server.Faults.Clear("/cable");
        await InRealTime(() => Seen?.Status == "Playing");
        Assert.Empty(log.Errors);
    }

    [Fact]
    public async Task A_lesson_goes_on_when_the_line_drops_and_is_no_homework()
    {
        await LogIn();
        await StartLesson();
        Hand.Pass(1);
        // Kept from here on, because its score is compared again after the scene has been left.
        var play = World.Current.Scene.GetBelow<OnlineGameModel>()!;
        Assert.Null(new SolvingFinger(Hand.Step).Solve());
        await InRealTime(() => Seen is { ClearedQuestions: 1, Questions: 1, Score: > 0 });

        game.House.Server.Faults.Set("/cable", "503");
        // Waits for both ends to notice the break, so that the next question is surely solved
        // offline.
        await InRealTime(() => Seen?.Status == "Offline" && !OnlineLessonSocket.Instance.websocketActive);
        Hand.Pass(2);
        Assert.Null(new SolvingFinger(Hand.Step).Solve());
        Hand.Pass(2);
        game.House.Server.Faults.Clear("/cable");
        // The question solved offline is reported after the reconnect, and play.Alive then shows
        // that the game was not started anew.
        await InRealTime(() => Seen is { Status: "Playing", ClearedQuestions: 2 });
        Assert.True(play.Alive);

        await game.Until(() => Hand.CanTouch("もどる"));
        await InRealTime(() => Seen?.Status == "Finished" && Best(Stage.normal) > 0);
        // The register and the best score both hold the game's own score, and the homework is
        // still 2, since a lesson uses none.
        Assert.Equal(
            (play.GetCurrentScore(), play.GetCurrentScore(), 2),
            (Seen!.Score, Best(Stage.normal), Pupil.HomeworkCount())
        );
        Hand.Tap("もどる");
        await InRealTime(() => Scenes.Current == SceneName.SCHOOL_MENU);
        // Coming back from the background must not turn a finished lesson into a running one,
        // though the order is still in force.
        await MinimiseAndRestore();
        Assert.Equal(("Finished", play.GetCurrentScore()), (Seen.Status, Seen.Score));
        Teach(school => school.Orders.Clear());
        await InRealTime(() => Scenes.Current == SceneName.SCHOOL_MENU && Hand.CanTouch("back button"));
        Assert.Empty(log.Errors);
    }

    [Fact]
    public async Task A_lesson_and_its_points_outlive_the_server_and_the_day()
    {
        // One minute before midnight, so that the two minutes added below change the date in
        // mid-lesson.
        game.House.Clock.Now = game.House.Clock.Now.Date.AddDays(1).AddMinutes(-1);
        await LogIn();
        await StartLesson();
        Hand.Pass(1);
        Assert.Null(new SolvingFinger(Hand.Step).Solve());
        await InRealTime(() => Seen is { Score: > 0 });
        var points = Seen!.Score;

        game.House.Clock.Now += TimeSpan.FromMinutes(2);
        await game.House.Restart();
        // The restarted server may listen on another address, so the client is told where to find
        // it.
        Urls.SERVER_URL = game.House.Server.Address.ToString().TrimEnd('/');
        Assert.Equal(("Offline", points), (Seen.Status, Seen.Score));
        // The lesson from before the restart is kept as LeftOver until the pupil is back in it.
        Assert.NotNull(ClassRegister.Read(game.House.DataFolder).LeftOver);
        await InRealTime(() => Seen.Status == "Playing");
        Assert.Null(ClassRegister.Read(game.House.DataFolder).LeftOver);

        Teach(school => school.Orders.Clear());
        await InRealTime(() => Scenes.Current == SceneName.SCHOOL_MENU);
        await MinimiseAndRestore();
        Assert.Equal(("Waiting", points), (Seen.Status, Seen.Score));
    }

    [Theory]
    [InlineData(true, "PC/accountdisablederror")]
    [InlineData(false, "PC/noaccerror")]
    public async Task A_pupil_whose_login_ends_in_a_lesson_is_told_at_once(bool isSwitchedOff, string words)
    {
        await LogIn();
        await StartLesson();
        // Both changes end the login, by switching the account off or by replacing its password,
        // but each has its own message.
        Teach(school =>
        {
            if (isSwitchedOff)
                school.Accounts["1-A"] = school.Accounts["1-A"] with { Active = false };
            else
                school.SetPassword("1-A", "pear");
        });
        await InRealTime(() => Scenes.Current == SceneName.SCHOOL_START && Hand.Sees(words));
    }

    [Theory]
    [InlineData("""{"error": "the database is busy"}""")]
    [InlineData("""{"status": "ok"}""")]
    public async Task A_server_in_trouble_sends_nobody_away_and_takes_no_stars(string reply)
    {
        await LogIn();
        await Finish(Stage.easy, 50);
        // Answers with readable JSON that says nothing about the pupil, which must not be taken
        // for a lost login or for empty scores.
        await using var broken = new NoteTaker { Reply = reply };
        Urls.SERVER_URL = broken.Address;
        await game.Do(Pupil.AskForHomework);
        Hand.Pass(1);
        // Without this the unchanged state below would prove nothing, as the question might never
        // have been sent.
        Assert.Contains("GET /v1/state", broken.Notes);
        Assert.Equal((SceneName.SCHOOL_MENU, 50, 1), (Scenes.Current, Best(Stage.easy), Pupil.HomeworkCount()));
    }

    [Fact]
    public async Task While_an_editor_has_the_teacher_s_file_a_lesson_goes_on()
    {
        await LogIn();
        await StartLesson();
        File.Delete(Path.Combine(game.House.DataFolder, "school.json"));
        var frames = 0;
        // Fifty frames of at least 10 ms each give the server about half a second to look for the
        // missing file.
        await InRealTime(() => ++frames > 50);
        await game.Do(Pupil.AskForHomework);
        Hand.Pass(1);
        Assert.Equal((SceneName.SCHOOL_ONLINE_GAME, "Playing"), (Scenes.Current, Seen!.Status));
    }

    public async ValueTask DisposeAsync()
    {
        // Attendance ends before the game and its server are taken down.
        Attendance.Instance.End();
        log.Dispose();
        await game.DisposeAsync();
    }

    private static int? Best(Stage stage) => Pupil.BestScoreOfStage("piping", stage);

    /// <summary>The server looks at the teacher's file by the clock on the wall, so the game must not run away meanwhile.</summary>
    private static async Task InRealTime(Func<bool> condition)
    {
        // Checks the condition before each frame and gives up after some 2000 frames, which is 20
        // seconds at the least.
        for (var frame = 0; !condition(); frame++)
        {
            if (frame > 2000)
                Hand.GiveUp("the lesson");
            Hand.Step();
            await Task.Delay(10, Cancel);
        }
    }

    /// <summary>The pupil, who is logged in, is led into it.</summary>
    private async Task StartLesson()
    {
        Teach(school => school.Start(SchoolFile.Lesson, "piping", (int)Stage.normal));
        await InRealTime(() => Seen?.Status == "Playing");
    }

    private async Task MinimiseAndRestore()
    {
        game.World.GoToBackground();
        await InRealTime(() => Seen!.Status == "Paused");
        game.World.ComeToForeground();
        // Waits only for the pause to end, because the status that follows depends on the test:
        // "Finished" or "Waiting".
        await InRealTime(() => Seen!.Status != "Paused");
    }

    /// <summary>
    /// Reads, changes and writes the whole file, so changes made in one call reach the server
    /// together.
    /// </summary>
    private void Teach(Action<SchoolFile> change)
    {
        var school = SchoolFile.Read(game.House.DataFolder);
        change(school);
        school.Write(game.House.DataFolder);
    }

    private async Task SendLoginForm()
    {
        Scenes.Load(SceneName.SCHOOL_START);
        await game.Tap("PC/クラスログイン");
        Hand.Write("PC/ID", "1-A");
        // No button is tapped afterwards, so the ID has to be in before the password.
        Hand.Write("PC/パスワード", Password);
    }

    private async Task LogIn()
    {
        await SendLoginForm();
        await game.Until(() => Scenes.Current == SceneName.SCHOOL_MENU);
    }

    /// <summary>Scores of 77 that the server has not taken, and the title.</summary>
    private async Task LoseScores(params Stage[] stages)
    {
        game.House.Server.Faults.Set("update", "503");
        // Giving up ends on the title, so each score needs a login of its own.
        foreach (var stage in stages)
        {
            await LogIn();
            game.Start(() => Pupil.GameFinished("piping", stage, 77, _ => { }));
            await game.Tap(GiveUp);
            await game.Until(() => Hand.CanTouch("PC/スタート"));
        }
        // Cleared before returning, so that the caller's next login can deliver the scores.
        game.House.Server.Faults.Clear("update");
    }

    private Task<Result> Finish(Stage stage, int score) =>
        Ask(done => game.Start(() => Pupil.GameFinished("piping", stage, score, done)));

    /// <summary>
    /// Turns a callback into a value to await: the result stays null until the answer comes, and
    /// frames run on meanwhile.
    /// </summary>
    private async Task<Result> Ask(Action<Finished> request)
    {
        Result? result = null;
        request(answer => result = answer);
        await game.Until(() => result is not null);
        return result!.Value;
    }

    private async Task<bool> Opens(string token, string? origin = null)
    {
        using var socket = new ClientWebSocket();
        if (origin is not null)
            socket.Options.SetRequestHeader("Origin", origin);
        var address = new Uri($"ws://{game.House.Server.Address.Authority}/cable?token={token}");
        // Any exception while connecting counts as refused; the socket is closed again on return,
        // so no connection outlives the check.
        return await Record.ExceptionAsync(() => socket.ConnectAsync(address, Cancel)) is null;
    }
}

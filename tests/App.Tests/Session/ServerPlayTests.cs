/*
 * Checks a play's source from both ends. Some tests use OnlineGame with its server and read back
 * scores, stars and ratings; the route test puts a NoteTaker in place of the server and compares
 * the requests it wrote down. Fetch is the common way in: it loads the contents through
 * GameFactory and returns the game that starts and finishes the play. The remaining tests need no
 * server and check content, level tables and offline ratings.
 */
using Brelvox.Constants;
using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;
using Brelvox.Models;
using DataController;
using DataController.Json;
using DataController.Sql;

namespace Brelvox.Tests.Session;

/// <summary>A play's source between the session and the server.</summary>
public sealed class ServerPlayTests : IAsyncDisposable
{
    private readonly OnlineGame game = new();

    [Fact]
    public async Task A_play_is_fetched_started_and_finished_and_brings_its_results()
    {
        await game.SignIn();
        var source = await Fetch("game01", Stage.easy);
        Assert.Equal(
            ("game01", Stage.easy, 5, 0.5f, 180f),
            (source.QType(), source.PlayedKind(), source.NormalPoint(), source.BonusRate(), source.Time())
        );
        Assert.True(source.Questions(Stage.easy).NumberOfLevels() > 10);

        var answers = new AnswerData
        {
            q_type = "game01",
            stage = "1",
            answers = [Answer.New("game01_001_1") with { status = Status.Correct, second = 3.5f }],
            score = 85,
        };
        // The start hands out the id and token, and they must be copied into the answers before
        // the finish is sent.
        await game.Do(() => source.PlayStart((id, token, _) => (answers.id, answers.token) = (id, token)));
        Assert.Equal("0 1 1", string.Join(' ', source.Life().Order()));
        // A value the finish cannot leave by chance: the check below expects 0 stars before and 3
        // now, so both must have been set anew.
        BaseResponse.PrevStarCount = 99;
        Assert.True(await game.Do(() => source.PlayFinish(answers)));
        Assert.Equal(
            (85, 85, 0, 3, 5),
            (source.TodayScore(), source.BestScore(), source.BeforeBestScore(), source.BestStarsCount(), source.Rating())
        );
        Assert.Equal((0, 3), (BaseResponse.PrevStarCount, BaseResponse.CurrentUser!.star));
    }

    [Fact]
    public async Task A_report_that_does_not_get_through_starts_nothing_and_has_no_results()
    {
        await game.SignIn();
        var source = await Fetch("game01", Stage.easy);
        HTTP.WWWManager.Instance.EnableApiTestMode();
        // Both routes answer with an error. The start must then not call back, and the finish must
        // return false and leave the results empty.
        game.House.Server.Faults.Set("/play/start", "500");
        game.House.Server.Faults.Set("/play/finish", "500");
        await game.Do(() => source.PlayStart((_, _, _) => Assert.Fail("It has not started.")));
        Assert.False(await game.Do(() => source.PlayFinish(new AnswerData { answers = [] })));
        Assert.Null(source.TodayScore());
    }

    /// <summary>
    /// A star in a request stands for any text, and null means that no such request is sent. The
    /// tiny negative time must be written out in full, not as -1.5E-05. Content, start and finish
    /// do not always share a route: the extra stage of monthly is fetched from extra_play but
    /// reported to taikai, and monthlypractice sends no reports. A dungeon is fetched by its level
    /// 7 instead of its stage.
    /// </summary>
    [Theory]
    [InlineData(
        "rivermaze",
        Stage.hard,
        false,
        "GET /play/rivermaze/3/12",
        "POST /play/start q_type=rivermaze&user_id=12&token=*&start_at=2026-05-04 09:00:00&stage=3",
        "POST /play/finish q_type=rivermaze&stage=3&number=-1&id=7&currentTime=-0.000015&pauseCount=2&score=40&questionsAnswered=1&end_at=2026-05-04 09:00:00&token=t&user_num=2&user_id=12&answers=[{\"name\":\"a\",\"status\":1,\"is_hint\":false,\"second\":2.5,\"stopped\":false,\"answer\":\"\"}]"
    )]
    [InlineData(
        "rivermaze",
        Stage.easy,
        true,
        "GET /play/rivermaze/1/12?is_free=true",
        "POST /play/start q_type=rivermaze&user_id=12&token=*&start_at=2026-05-04 09:00:00&stage=1&is_free=true",
        "POST /play/finish q_type=rivermaze&stage=1&number=-1&id=&currentTime=-0.000015&pauseCount=2&score=40&questionsAnswered=1&end_at=2026-05-04 09:00:00&token=t&user_num=2&user_id=12&is_free=true&answers=*"
    )]
    [InlineData(
        "rivermaze",
        Stage.dungeon,
        false,
        "GET /dungeons/rivermaze/7/12",
        "POST /dungeons/start q_type=rivermaze&user_id=12&token=*&start_at=2026-05-04 09:00:00&number=7",
        "POST /dungeons/finish q_type=rivermaze&stage=30&number=7&*"
    )]
    [InlineData("monthly", Stage.monthly1, true, "GET /taikai/monthly/20/12", "POST /taikai/start *", "POST /taikai/finish *")]
    [InlineData(
        "monthly",
        Stage.ex_normal,
        false,
        "GET /extra_play/monthly/102/12",
        "POST /taikai/start *",
        "POST /taikai/finish *"
    )]
    [InlineData(
        "rivermaze",
        Stage.ex_normal,
        false,
        "GET /extra_play/rivermaze/102/12",
        "POST /extra_play/start *",
        "POST /extra_play/finish *"
    )]
    [InlineData("monthlypractice", Stage.monthly1, false, "GET /taikai/monthlypractice/20/12", null, null)]
    public async Task Each_kind_of_play_has_its_routes_and_forms(
        string qtype,
        Stage stage,
        bool isFree,
        string content,
        string? start,
        string? finish
    )
    {
        // A clock set by hand makes start_at and end_at texts that can be compared.
        GameTime.Calendar = HandClock.OnAMonday;
        // The same reply serves every request, so it carries the fields for content and start
        // together.
        await using var server = new NoteTaker
        {
            Reply = $$"""{"q_type": "{{qtype}}", "number": 7, "play_id": 7, "life": [1, 0]}""",
        };
        Urls.SERVER_URL = server.Address;
        // These values come back in the requests as user_id=12 and user_num=2.
        BaseResponse.SetCurrentUserInfo(new BaseResponse.UserInfo { user_id = 12, order = 2 });

        var source = await Fetch(qtype, stage, isFree, dungeonLevel: 7);
        var answers = new AnswerData
        {
            q_type = qtype,
            stage = $"{(int)stage}",
            id = "7",
            token = "t",
            currentTime = -0.000015f,
            pauseCount = 2,
            score = 40,
            questionsAnswered = 1,
            answers = [new Answer("a", Status.Correct, false, 2.5f, false, "")],
        };
        await game.Do(() => isFree ? source.FreePlayStart((_, _, _) => { }) : source.PlayStart((_, _, _) => { }));
        await game.Do(() => isFree ? source.FreePlayFinish(answers) : source.PlayFinish(answers));
        var wanted = new[] { content, start, finish }.OfType<string>().ToArray();
        Assert.All(
            wanted.Zip(server.Notes),
            pair =>
                Assert.Matches(
                    "^" + System.Text.RegularExpressions.Regex.Escape(pair.First).Replace("\\*", ".*") + "$",
                    pair.Second
                )
        );
        // Zip stops at the shorter list and would pass over a missing request, so the count is
        // checked too. Without a finish, the fetch must be the only request.
        Assert.True(server.Notes.Count >= wanted.Length && (finish != null || server.Notes.Count == 1));
    }

    [Theory]
    [InlineData("""{"bonus_rate": 0}""")]
    [InlineData("""{"add_point": "5"}""")]
    [InlineData("""{"add_point": 5.0}""")]
    [InlineData("""{"questions": {}}""")]
    public void Content_of_the_wrong_kind_is_refused(string content)
    {
        var source = new JsonGame(Json.TryParseMap(content)!, Stage.easy);
        // The getters run from left to right, and the first that refuses its value ends the check.
        Assert.Throws<FormatException>(() => (source.BonusRate(), source.NormalPoint(), source.Questions(Stage.easy)));
    }

    [Fact]
    public void The_level_table_rises_in_every_column()
    {
        foreach (var stage in Enum.GetValues<Stage>())
        {
            var levels = new JsonGame([], stage).PointsToLevel(stage);
            // Equal neighbours pass, since sorting leaves them in place; only a falling value
            // fails. The empty content shows that the table does not depend on it.
            Assert.Equal(levels.Order(), levels);
            Assert.True(levels.Count >= 100);
        }
    }

    /// <summary>
    /// The rows stand on both sides of a limit where they can: on easy, 79 rates 3 and 80 rates 4.
    /// A score of 0 still earns one star, a negative one none.
    /// </summary>
    [Theory]
    [InlineData(Stage.easy, 79, 3, 3)]
    [InlineData(Stage.easy, 80, 4, 3)]
    [InlineData(Stage.normal, 0, 0, 1)]
    [InlineData(Stage.normal, 150, 2, 3)]
    [InlineData(Stage.normal, -1, 0, 0)]
    [InlineData(Stage.veryhard, 799, 3, 3)]
    [InlineData(Stage.junior, 2, 0, 1)]
    public void Offline_scores_have_ratings_and_stars(Stage stage, int score, int rating, int stars) =>
        Assert.Equal((rating, stars), (SqlGame.GetRating(stage, score), SqlGame.GetStarCount(stage, score)));

    public ValueTask DisposeAsync() => game.DisposeAsync();

    private async Task<IGame> Fetch(string qtype, Stage stage, bool isFree = false, int dungeonLevel = 0)
    {
        var factory = new GameFactory(qtype, stage, dungeonLevel: dungeonLevel);
        // The contents must have arrived before GetGame is asked for the game.
        await game.Do(() => factory.GetContents(isFree));
        Assert.False(factory.Cancelled());
        return factory.GetGame();
    }
}

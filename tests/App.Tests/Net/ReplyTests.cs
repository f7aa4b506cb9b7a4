/*
 * Calls the models against the game's own server and checks the fields they read from its replies,
 * from the boot calls to comets, contests and records. Most tests sign in with a chosen number of
 * stars, run a series of calls through Do, which stops at the first failure, and then look at
 * NewResponse. A model's NewResponse is replaced by later calls, so values are checked before the
 * next call or kept in a local. Play takes a stage from loading to the finished report, and tests
 * on results and records build on it.
 */
using Brelvox.HTTP;
using Brelvox.Models;
using Brelvox.Models.Dungeon;
using Brelvox.Utils;
using DataController;
using Planet = Brelvox.Models.SpaceResponse.Planets.Planet;

namespace Brelvox.Tests.Net;

/// <summary>What the real server answers, as the real models read it.</summary>
public sealed class ReplyTests : IAsyncDisposable
{
    /// <summary>
    /// Enough stars for the menu to list all six planets; the menu test also expects this same
    /// number back as the child's star count.
    /// </summary>
    private const int AllPlanets = 60;

    private readonly OnlineGame game = new();

    /// <summary>
    /// Read at each use, because signing in changes the current child.
    /// </summary>
    private static int Me => BaseResponse.UserId;

    [Fact]
    public async Task The_boot_calls_bring_terms_and_refused_words()
    {
        var check = new CheckUpdateResponse();
        await Do(check.GetContents, new InitResponse().GetContents, new ContractResponse().GetBodies);
        Assert.Equal(CheckUpdateResponse.UpdateStatus.No, check.NewResponse!.update);
        Assert.All([ContractResponse.Response!.kiyaku, ContractResponse.Response.policy], Assert.NotEmpty);
        Assert.Equal(["en_US", "ja_JP"], InitResponse.GetBlackList()!.Keys);
    }

    [Fact]
    public async Task The_menu_lists_the_planets_and_a_game_can_be_added_to_one()
    {
        await game.SignIn(AllPlanets);
        var (space, planet) = (new SpaceResponse(), new ZuvaruvideResponse());
        await Do(
            space.GetContents,
            () => space.AcceptReview(Me),
            () => space.RejectReview(Me),
            () => planet.GetPlanetContents(1)
        );
        var planets = space.NewResponse!.planets;
        // Checks the order as well as the ids; the indexes 2, 3 and 4 used below depend on it.
        Assert.Equal(
            [Planet.zindo, Planet.premium, Planet.taikai, Planet.dungeon, Planet.challenge, Planet.vazirorerez],
            planets.Select(one => one.id)
        );
        Assert.Equal(
            (SpaceResponse.TaikaiInfo.Status.open, true, true),
            (planets[2].taikai!.status, planets[3].dungeon!.is_first, planets[4].comet!.can_be_answered)
        );
        Assert.Equal(AllPlanets, space.NewResponse.user!.star);

        // Takes a game the server itself offers as a candidate. After it is posted, the planet is
        // asked for again and must show four games with the chosen one last.
        var chosen = planet.NewResponse!.content_candidates[0].q_type;
        await Do(() => planet.PostSelectionContent(chosen), () => planet.GetPlanetContents(1));
        Assert.Equal((4, chosen), (planet.NewResponse.GetAllQTypes().Length, planet.NewResponse.contents[^1].q_type));
    }

    [Fact]
    public async Task Rockets_are_asked_for_once_and_only_an_earned_one_can_be_taken()
    {
        // With 15 stars the first two rockets are active and the third is not, which gives one
        // rocket that may be taken and one that must be refused.
        await game.SignIn(stars: 15);
        var model = new RocketModel();
        var first = await game.Do(model.GetCachedRockets);
        Assert.Equal([true, true, false], first!.rockets.Take(3).Select(rocket => rocket.is_active));
        // The same object, not just an equal one, shows that the second call was served from the
        // cache.
        Assert.Same(first, await game.Do(model.GetCachedRockets));

        Assert.NotNull(await game.Do(() => model.ChangeRocket(2, 0)));
        WWWManager.Instance.EnableApiTestMode();
        Assert.Null(await game.Do(() => model.ChangeRocket(3, 2)));
        // The refused change to rocket 3 must leave the current choice at rocket 2 with colour 0.
        Assert.Equal((2, 0), (BaseResponse.RocketId, BaseResponse.RocketColorId));
    }

    [Fact]
    public async Task News_is_new_until_its_list_was_opened()
    {
        await game.SignIn();
        var (news, badge, events) = (new NewsResponse(), new NewsBadgeResponse(), new EventNewsResponse());
        await Do(badge.IsNewAccountNews, news.GetNewestAccountNews, () => badge.IsNewUserNews(Me));
        // The account's flag is kept in a static property, while NewResponse holds the answer of
        // the last badge call, here the child's. Both are therefore checked in one go.
        Assert.True(
            NewsBadgeResponse.ExistsNewAccountNews && badge.NewResponse!.news_flg && Assert.Single(news.NewResponse!.news).is_new
        );

        // Opening the two lists is what clears the flags, so the badges have to be asked for after
        // them.
        await Do(news.GetAccountNews, () => news.GetUserNews(Me), badge.IsNewAccountNews, () => badge.IsNewUserNews(Me));
        Assert.False(NewsBadgeResponse.ExistsNewAccountNews || badge.NewResponse.news_flg);
        Assert.All(news.NewResponse.news, item => Assert.NotEmpty(item.body));

        await Do(
            () => news.GetAccountPopupNews("_Start"),
            () => news.GetUserPopupNews(Me),
            () => events.GetNews(),
            () => events.Read(1),
            events.WatchesInBulk
        );
        Assert.False(events.NewResponse!.ExistsNewNews());
    }

    [Fact]
    public async Task What_parents_set_and_write_arrives()
    {
        var (account, setting) = (new SignUpResponse(), new SettingResponse());
        // The value is set and then fetched by a call of its own, so it comes from the server and
        // is not just remembered by the client.
        await Do(account.SignUp, () => setting.SetNotice(true), setting.GetNotice);
        Assert.True(setting.NewResponse!.notice);
        await Do(() => setting.SetNotice(false));
        Assert.False(setting.NewResponse.notice);

        // A refused call still fills NewResponse, so the reason can be shown to the parents.
        Assert.False(await game.Do(() => account.AddSocialMedia("x", 2)));
        Assert.NotEmpty(account.NewResponse!.message);
        // The sign-in comes last because questionnaire_answered is read from its reply and is true
        // only once the survey has arrived. The inquiry's text holds & and =, which would split
        // the form if they were not escaped.
        await Do(
            () => new InquiryResponse().Submit("はは", "a@b.jp", "1", "A & B = ありがとう"),
            () => new SurveyResponse().PostSurveyAnswer("s", new SurveyAnswerModel { data1 = "ともだち" }, null),
            () => account.SignIn()
        );
        var letters = string.Concat(game.House.Letters);
        Assert.True(
            letters.Contains("A & B = ありがとう") && letters.Contains("ともだち") && account.NewResponse.questionnaire_answered
        );
    }

    [Fact]
    public async Task A_comet_is_opened_answered_and_ranked()
    {
        await game.SignIn(AllPlanets);
        var model = new ChallengeMenuResponse();
        await Do(model.GetCometQuestions);
        // No comets are listed until the tutorial is reported as done.
        Assert.Empty(model.NewResponse!.questions);
        await Do(model.PostChallengeTutorialDone, model.GetCometQuestions);
        var comet = model.NewResponse.questions[0];
        var step = comet.sub_questions[0];
        Assert.Equal((true, true, false), (comet.in_progress, step.openable, step.comet_medal!.IsWon));

        var thumbnail = comet.thumbnail_image!;
        // CachedSprite finds the picture by its url, so it has to be saved under exactly that key.
        CacheUtil.SavePNG((await game.Do(() => WWWManager.Instance.RequestSprite(thumbnail.url)))!, thumbnail.url);
        Assert.NotNull(thumbnail.CachedSprite);

        // Asks the server's own puzzle for the solution, so the test holds no fixed answer.
        var solution = new Server.Comets.Comet(comet.id).Puzzle(0).Answer;
        // Opening the step sets selected_question, whose id the answers below are sent with.
        await Do(() => model.PostWatchQuestionArrivals(comet.id), () => model.PostOpenSubQuestions(step.id));
        await Do(
            () => model.PostAnswer(model.selected_question!.id, solution + 1),
            () => model.PostAnswer(model.selected_question!.id, solution)
        );
        // The first answer was one too high, so the right one is the second try: nth is 2 and the
        // medal brings 4 stars.
        Assert.Equal((true, 2, 4), (model.comet_answer!.cleared, model.comet_answer.nth, model.comet_answer.medal!.stars));

        await Do(
            () => model.GetQueriedCometQuestions(comet.id),
            model.GetUserCometMedals,
            () => model.GetResultsAround(step.id, 20)
        );
        // Solving the first step opens the next one, which was not touched by the test.
        Assert.True(
            model.queried_question!.sub_questions[1].openable && model.UserCometMedalResponse!.questions[0].comet_medals[0].IsWon
        );
        var me = Assert.Single(model.cleared_users);
        // The bound is one above the child's own time, so the child falls before it and is listed.
        // With its exact time and answer id as the bound below, nobody comes after it and the list
        // is empty.
        await Do(() => model.GetResultBefore(step.id, me.elapsed_time + 1, me.answer_id, 20));
        Assert.Equal(("Mika", 1), (model.cleared_users[0].nickname, model.cleared_users[0].index));
        await Do(() => model.GetResultAfter(step.id, me.elapsed_time, me.answer_id, 20));
        Assert.Empty(model.cleared_users);
    }

    [Fact]
    public async Task Plays_in_contest_dungeon_and_weekly_game_bring_their_results_and_records()
    {
        await game.SignIn(AllPlanets);
        var (contest, map, weekly) = (new RivozoraResponse(), new DungeonMapResponse(), new VazirorerezResponse());
        // The card is opened before the weekly content is fetched, and is_first is then false.
        await Do(contest.GetRivozoraContents, map.GetContents, weekly.OpenCard, () => weekly.GetPlanetContents(7));
        Assert.Equal(
            (RivozoraResponse.Taikai.Type.Monthly, 3),
            (contest.NewResponse!.taikai!.type, contest.NewResponse.GetAllQTypes().Length)
        );
        Assert.Equal((false, 101), (weekly.NewResponse!.is_first, weekly.NewResponse.content!.stages[0].number));

        var monthly = await Play("monthly", contest.NewResponse.taikai.categories[0].stage);
        Assert.Equal(40, monthly.TaikaiResult()!.taikai!.categories[0].result);
        var tower = map.NewResponse!.dungeon!.dungeons[0];
        var climb = (await Play(tower.q_type, Stage.dungeon, tower.number)).DungeonResults()!;
        // Play answers just the last question of the last level, which takes the count from 0 to
        // the tower's full height.
        Assert.Equal((-1, 0, tower.total_count), (tower.new_play_count, climb.last_current_count, climb.current_clear_count));
        await Play(weekly.NewResponse.content.q_type, Stage.ex_easy);

        var (ranking, top, grades) = (new RankingResponse(), new PlayerGradesTopResponse(), new PlayerGradesResponse());
        // The tower is reset before the records are read: the play count of 1 and the full
        // clear_count below show that a reset leaves the records alone. The contest key is year
        // and month without padding; 20245, for example, is sent as 202405.
        await Do(
            () => map.PostResetTower(tower.q_type, Me, tower.number),
            () => ranking.GetWorldCupRanking(Me, "20265"),
            top.GetTopData
        );
        Assert.Equal(40, ranking.NewResponse!.total_ranking[0].score);
        Assert.Equal(
            (1, 1, 1),
            (top.NewResponse!.taikai_play_count, top.NewResponse.dungeon_play_count, top.NewResponse.extra_play_count)
        );
        // Each fetch replaces NewResponse, so it is checked before the next number is asked for: 3
        // holds the contests, 5 the towers and 7 the weekly games.
        await Do(() => grades.GetPlayerGrades(3));
        Assert.Equal(40, grades.NewResponse!.taikais[0].results!.result);
        await Do(() => grades.GetPlayerGrades(5));
        Assert.Equal(tower.total_count, grades.NewResponse.dungeons[0].clear_count);
        await Do(() => grades.GetPlayerGrades(7));
        Assert.Equal(40, grades.NewResponse.extra_contents[0].stages[0].best_score);
    }

    [Fact]
    public async Task The_records_of_a_planet_add_up()
    {
        await game.SignIn();
        var grades = new PlayerGradesResponse();
        await Do(() => grades.GetPlayerGrades(1));
        foreach (var content in grades.NewResponse!.contents[..2])
            await Play(content.q_type, Stage.easy);
        await Do(() => grades.GetPlayerGrades(1));
        var sum = grades.NewResponse.GetGradesSummary();
        // Two plays of 40 points give 80, and 3 stars each give 6. The 27 also counts what has not
        // been played.
        Assert.Equal((80, 6, 27), (sum.totalScore, sum.earnedStars, sum.totalStars));
    }

    [Fact]
    public async Task Only_the_test_account_may_start_whatever_it_likes()
    {
        await game.SignIn();
        WWWManager.Instance.EnableApiTestMode();
        var locked = new GameFactory("game20", Stage.veryhard);
        await game.Do(() => locked.GetContents(false));
        // The callback runs when a play may begin, so reaching it is the failure here.
        await game.Do(() => locked.GetGame().PlayStart((_, _, _) => Assert.Fail("The stage is not open.")));
        Assert.False(await game.Do(() => new SignUpResponse().Restore("developers", "developers")));

        // Takes the test account from the running server, so that client and server agree on it.
        SignUpResponse.TestAccount = game.House.Server.TestAccount;
        var users = new UsersResponse();
        await Do(new SignUpResponse().TestSignUp, users.GetUsers);
        // The plays below run as the current child, so the test account's first one is selected by
        // hand.
        BaseResponse.SetCurrentUserInfo(users.NewResponse!.users[0]);
        foreach (
            var (qtype, stage) in new[]
            {
                ("game20", Stage.veryhard),
                ("game20", Stage.test),
                ("game20", Stage.dungeon),
                ("worldcup", Stage.challengez),
                ("boss", Stage.hard),
            }
        )
            Assert.Equal([1, 1, 1], (await Play(qtype, stage, tower: 2)).Life());
    }

    public ValueTask DisposeAsync() => game.DisposeAsync();

    /// <summary>
    /// Runs the calls one after another, which lets a later one rely on an earlier one. The error
    /// body is read after the call has ended, so a failure is reported with the server's own words.
    /// </summary>
    private async Task Do(params Func<Task<bool>>[] calls)
    {
        foreach (var call in calls)
            Assert.True(await game.Do(call), WWWManager.Instance.GetLastErrorBody());
    }

    /// <summary>For 40 points, with the last question answered right.</summary>
    private async Task<IGame> Play(string qtype, Stage stage, int tower = 0)
    {
        var factory = new GameFactory(qtype, stage, dungeonLevel: tower);
        await game.Do(() => factory.GetContents(false));
        var source = factory.GetGame();
        var questions = source.Questions(stage);
        // Levels and questions count from zero, so the last of each is at its number minus one.
        var level = questions.GetLevel(questions.NumberOfLevels() - 1);
        var last = Answer.New(level.GetQuestion(level.NumberOfQuestions() - 1).name) with { status = Status.Correct };
        var report = new AnswerData
        {
            q_type = qtype,
            stage = $"{(int)stage}",
            score = 40,
            answers = [last],
        };
        // The start hands out the id and token of this play, and the finish sends them back in the
        // report. The report is thus built first, completed here and sent afterwards.
        await game.Do(() => source.PlayStart((id, token, _) => (report.id, report.token) = (id, token)));
        await Do(() => source.PlayFinish(report));
        // The game keeps the server's reply to the finish, which callers read through methods such
        // as TaikaiResult, DungeonResults and Life.
        return source;
    }
}

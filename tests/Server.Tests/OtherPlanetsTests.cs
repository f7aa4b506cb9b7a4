/*
 * These tests cover the areas that open with stars: contests under /taikai, towers under /dungeons
 * and the week's game under /extra_play, together with the records that list them. Each test
 * starts a house, makes children with a given number of stars, plays through PlayIn with the
 * area's path, and then reads the menu page or the seiseki page of the same number. Contests and
 * weekly games follow house.Clock.Now, so the clock is set before the request that depends on it.
 * Starts that come too early, too late or twice must be refused with code 3002.
 */
using System.Text.Json.Nodes;
using Brelvox.Server;

namespace Brelvox.Tests;

public sealed class OtherPlanetsTests
{
    /// <summary>
    /// Values of the contest's status in the reply to a menu post, as NoticeInMenu returns them.
    /// </summary>
    private const int ResultsAreOut = 3,
        NoContest = 4;

    [Fact]
    public async Task PlanetsAreFoundWithStarsAndCelebratedOneAVisit()
    {
        await using var house = new TestHouse();
        // Each pair stands at or just beside a threshold: 9 stars give planets 1 and 6, the tenth
        // adds 5, 20 adds 2, 30 adds 3, and 59 adds nothing until 60 brings 7.
        foreach (
            var (stars, planets) in new[]
            {
                (9, "1 6"),
                (10, "1 5 6"),
                (20, "1 2 5 6"),
                (30, "1 2 3 5 6"),
                (59, "1 2 3 5 6"),
                (60, "1 2 3 5 6 7"),
            }
        )
        {
            var (client, child) = await house.NewChildWithStars(stars);
            var menu = await client.Post($"/users/{child}/menu", ("", ""));
            Assert.Equal(planets, string.Join(' ', menu.List("planets").Select(planet => planet.Int("id")).Order()));
            // Only the child with 60 stars has two planets to celebrate. They come one to a visit,
            // 5 and then 7, and the third visit has none left.
            if (stars != 60)
                continue;

            Assert.Equal("5", Celebrated(menu));
            Assert.Equal("7", Celebrated(await client.Post($"/users/{child}/menu", ("", ""))));
            Assert.Equal("", Celebrated(await client.Post($"/users/{child}/menu", ("", ""))));
        }

        // The flag sits under dungeon or extra, depending on the planet. A planet with neither
        // gives null, which is not equal to true, so it is left out.
        static string Celebrated(JsonNode menu) =>
            string.Join(
                ' ',
                menu.List("planets")
                    .Where(planet => (planet["dungeon"] ?? planet["extra"])?.Flag("is_first") == true)
                    .Select(planet => planet.Int("id"))
            );
    }

    [Fact]
    public async Task AMonthlyContestTakesOneScoredPlayADayAndKeepsTheBest()
    {
        await using var house = new TestHouse();
        var (client, child) = await house.NewChildWithStars(30, "2018-06-01");
        var top = (await client.Get($"/users/{child}/menu/3"))["taikai"]!;
        // The contest takes plays from the 1st to the 20th, and its results come on the 21st;
        // until then result_status is 0.
        Assert.Equal(
            (1, "2026-05-01", "2026-05-20", "2026-05-21", 0),
            (top.Int("type"), top.Text("start_date"), top.Text("end_date"), top.Text("result_date"), top.Int("result_status"))
        );
        Assert.True(top.Flag("is_monthly_first_play"));
        var course = Assert.Single(top.List("categories"));
        Assert.Equal((21, 0), (course.Int("stage"), course.Int("status")));

        // The coming contest is listed beside the running one, and a dash stands for a contest
        // without a result.
        Assert.Equal(["2026-05-01 -", "2026-06-01 -"], await Records(client, child));

        // A mix of the course's three games, each with points of its own.
        var content = await client.Get($"/taikai/monthly/21/{child}");
        Assert.Equal("monthly2", content.Text("stage"));
        var games = content.List("questions");
        Assert.Equal(course.List("contents").Select(game => game.Text("q_type")), games.Select(game => game.Text("q_type")));
        Assert.Equal("50 30 10 100 60", games[0].Row("points"));
        // Three questions of the second game only, so that the reply can be checked game by game:
        // three right answers in all, and points for the second game alone.
        string[] right = [.. games[1].List("questions").Take(3).Select(question => question.Text("name"))];

        var result = await client.PlayIn("/taikai", child, "monthly", 21, 720, right);
        Assert.Equal((720, 0, 3), (result.Int("score"), result.Int("before_best_score"), result.Int("rating")));
        var played = result["taikai"]!;
        Assert.False(played.Flag("is_monthly_first_play"));
        Assert.Equal(
            (1, 3, "4.5"),
            (
                played.List("categories")[0].Int("status"),
                played.List("categories")[0].Int("count"),
                played.List("categories")[0]["avg_second"]!.ToJsonString()
            )
        );
        Assert.Equal([0, 6, 0], played.List("categories")[0].List("contents").Select(game => game.Int("point")));
        // The day's one scored play is used up, so a second start is refused even with a new
        // token.
        Assert.Equal(
            "3002",
            (await client.Refused(HttpMethod.Post, "/taikai/start", TestClient.StartForm(child, "monthly", 21, "again"))).Code
        );

        house.Clock.Now = house.Clock.Now.AddDays(1);
        // A worse play on the next day is accepted, but the best stays at 720.
        Assert.Equal(720, (await client.PlayIn("/taikai", child, "monthly", 21, 100)).Int("best_score"));

        // Another child of the course does better; the places appear with the results.
        var (other, otherChild) = await house.NewChildWithStars(30, "2018-07-01");
        var better = await other.PlayIn("/taikai", otherChild, "monthly", 21, 800);
        // A place of 0 means that none is given yet, although a better and a worse score are
        // already there.
        Assert.Equal(0, better["taikai"]!["results"]!["rankings"]!.Int("monthly2_ranking_num"));
        house.Clock.Now = new DateTime(2026, 5, 21, 8, 0, 0);
        top = (await client.Get($"/users/{child}/menu/3"))["taikai"]!;
        var places = top["results"]!["rankings"]!;
        // Two children took part, and 720 stands second to 800 both in the course and among
        // children of the same age. Nobody played the other course, so its place stays 0.
        Assert.Equal(
            (1, 2, 2, 0, 2),
            (
                top.Int("result_status"),
                top.Int("participants"),
                places.Int("monthly2_ranking_num"),
                places.Int("monthly1_ranking_num"),
                places.Int("age_ranking_num")
            )
        );
        Assert.Equal(
            "3002",
            (await client.Refused(HttpMethod.Post, "/taikai/start", TestClient.StartForm(child, "monthly", 21, "late"))).Code
        );
        // The records keep the best of both days, 720, and not the later 100.
        Assert.Equal(["2026-05-01 720", "2026-06-01 -"], await Records(client, child));
        Assert.Equal(ResultsAreOut, await NoticeInMenu(client, child));
        (client, child) = await house.NewChildWithStars(30);
        // This child came after the contest had closed, so it lists only the coming one and is
        // told that there is no contest instead of being shown results.
        Assert.Equal(["2026-06-01 -"], await Records(client, child));
        Assert.Equal(NoContest, await NoticeInMenu(client, child));

        // The answer to its play's report may have been lost.
        house.Clock.Now = new DateTime(2026, 5, 20, 20, 0, 0);
        // The clock has gone back to the contest's last evening. The play is started and never
        // finished, yet on the next day the child is told of the results: the start alone counts
        // as taking part.
        await client.Start(child, "monthly", 21, "/taikai");
        house.Clock.Now = house.Clock.Now.AddDays(1);
        Assert.Equal(ResultsAreOut, await NoticeInMenu(client, child));

        // Single throws unless the contest planet is in the menu exactly once, so the child needs
        // enough stars for it.
        static async Task<int> NoticeInMenu(TestClient client, int child) =>
            (await client.Post($"/users/{child}/menu", ("", "")))
                .List("planets")
                .Single(planet => planet.Int("id") == Planets.Contests)["taikai"]!.Int("status");

        // Gives the start date and the result of each listed contest, with a dash where the result
        // is missing.
        static async Task<IEnumerable<string>> Records(TestClient client, int child) =>
            (await client.Get($"/users/{child}/seiseki/3"))
                .List("taikais")
                .Select(contest => $"{contest["start_date"]} {contest["results"]?["result"]?.ToString() ?? "-"}");
    }

    [Fact]
    public async Task ABirthdayAfterAContestLeavesItsPlacesAsTheyAre()
    {
        await using var house = new TestHouse();
        // Both children are seven during the contest. This one turns eight on 1 June, the rival
        // only a month later.
        var (client, child) = await house.NewChildWithStars(30, "2018-06-01");
        await client.PlayIn("/taikai", child, "monthly", 21, 720);
        var (rival, rivalChild) = await house.NewChildWithStars(30, "2018-07-01");
        await rival.PlayIn("/taikai", rivalChild, "monthly", 21, 800);

        // One day before the birthday and one after it. If the age of the day were used, the child
        // would stand alone among the eight-year-olds on 2 June and come first; the place must
        // stay second, by the age at the contest.
        foreach (var day in (DateTime[])[new(2026, 5, 31), new(2026, 6, 2)])
        {
            house.Clock.Now = day;
            var contest = (await client.Get($"/users/{child}/seiseki/3")).List("taikais")[0];
            // The day stands on both sides only so that a failure shows which date it belongs to.
            Assert.Equal((day, 2), (day, contest["results"]!["rankings"]!.Int("age_ranking_num")));
        }
    }

    [Fact]
    public async Task AWorldCupHasThreeChallengesPlayedOnceEach()
    {
        await using var house = new TestHouse();
        house.Clock.Now = new DateTime(2026, 6, 2, 8, 0, 0);
        var (client, child) = await house.NewChildWithStars(30);
        var top = (await client.Get($"/users/{child}/menu/3"))["taikai"]!;
        // Three challenges of three games each, and no game in two of them: nine different names.
        Assert.Equal(
            (2, 9),
            (
                top.Int("type"),
                top.List("categories")
                    .SelectMany(challenge => challenge.List("contents"))
                    .Select(game => game.Text("q_type"))
                    .Distinct()
                    .Count()
            )
        );

        var result = await client.PlayIn("/taikai", child, "worldcup", 11, 800);
        // Lists the challenges still open to the child, here 10 and 12 after playing 11.
        Assert.Equal("10 12", result.Row("unplays"));
        house.Clock.Now = house.Clock.Now.AddDays(1);
        // Unlike a monthly contest, a new day does not open a challenge that was already played.
        Assert.Equal(
            "3002",
            (await client.Refused(HttpMethod.Post, "/taikai/start", TestClient.StartForm(child, "worldcup", 11, "again"))).Code
        );
        result = await client.PlayIn("/taikai", child, "worldcup", 12, 400);
        // The total adds up the challenges played, 800 + 400 = 1200; challenge 10 is still open
        // and adds nothing.
        Assert.Equal((1200, 14), (result["taikai"]!["results"]!.Int("result"), result["taikai"]!["results"]!.Int("grade")));

        // The contest is addressed by year and month, 202606 for June 2026.
        var ranking = await client.Get($"/taikai/{child}/202606");
        var own = ranking.List("total_ranking")[0];
        Assert.Equal((1200, 1, 1), (own.Int("score"), own.Int("ranking"), ranking.Int("total_ranking_num")));
    }

    [Fact]
    public async Task AYearBringsNoGameBackBeforeHalfOfAllHadTheirTurn()
    {
        await using var house = new TestHouse();
        var (client, child) = await house.NewChildWithStars(60);
        var weeks = new List<string>();
        var contests = new List<string[]>();
        // Days 0, 7 and so on up to 364 make 53 weekly visits, which reach from one month into the
        // same month of the next year.
        for (int day = 0; day < 365; day += 7, house.Clock.Now = house.Clock.Now.AddDays(7))
        {
            weeks.Add((await client.Get($"/users/{child}/menu/7"))["content"]!.Text("q_type"));
            var cup = (await client.Get($"/users/{child}/menu/3"))["taikai"]!.List("categories");
            string[] games = [.. cup.SelectMany(part => part.List("contents")).Select(game => game.Text("q_type"))];
            // Several visits fall into one contest, so its games are noted only when they differ
            // from the last ones noted.
            if (contests.Count == 0 || !games.SequenceEqual(contests[^1]))
                contests.Add(games);
        }

        // A week's game must not be among those of the twelve weeks before it. Math.Max keeps the
        // range inside the list at the beginning: week 5 is compared with weeks 0 to 4, week 20
        // with weeks 8 to 19.
        Assert.All(weeks.Index(), week => Assert.DoesNotContain(week.Item, weeks[Math.Max(0, week.Index - 12)..week.Index]));
        // One contest a month, with the month of the first visit met again at the end, makes 13.
        Assert.Equal(13, contests.Count);
        // Only neighbouring contests are compared; a game may come back in a later one.
        Assert.All(contests.Zip(contests.Skip(1)), pair => Assert.Empty(pair.First.Intersect(pair.Second)));
    }

    [Fact]
    public async Task NewGamesChangeNeitherAChildsTowersNorItsWeek()
    {
        await using var house = new TestHouse();
        var (client, child) = await house.NewChildWithStars(60);
        async Task<string[]> Towers() =>
            [
                .. (await client.Get($"/users/{child}/menu/5"))["dungeon"]!
                    .List("dungeons")
                    .Select(tower => $"{tower["q_type"]} {tower["number"]} {tower["is_new"]}"),
            ];
        async Task<string> Week() => (await client.Get($"/users/{child}/menu/7"))["content"]!.Text("q_type");
        // Questions are written first and the server is restarted to load them. A new client is
        // made for the restarted server's address, and it takes over the token so that it still
        // speaks for the same account.
        async Task Add(params string[] games)
        {
            Array.ForEach(games, game => house.WriteQuestions(game));
            await house.Restart();
            client = new TestClient(house.Server.Address) { Token = client.Token };
        }

        Assert.Equal(["game01 1 true"], await Towers());
        string week = await Week();
        // So many new games at once would almost surely shift a choice that was worked out from
        // the current list of games.
        await Add(["rivermaze", .. Enumerable.Range(1, 60).Select(number => $"later{number}")]);
        Assert.Equal(["game01 1 true"], await Towers());
        Assert.Equal(week, await Week());

        // Fills all rooms of the first tower of each game that has towers, straight on the server,
        // which spares the test the many plays this would take.
        foreach (string game in TestHouse.Games.Take(ServerRules.TowerGames))
            house.Server.GiveRooms(child, game, 1, ServerRules.RoomsPerTower);
        await Add("piping");
        // With all first towers done, the next is the second tower of game01, and not a first
        // tower of one of the added games.
        Assert.Equal("game01 2 true", (await Towers())[^1]);
    }

    [Fact]
    public async Task ATowerIsClimbedOverSeveralPlaysAndOpensTheNext()
    {
        await using var house = new TestHouse();
        var (client, child) = await house.NewChildWithStars(10);
        var tower = Assert.Single((await client.Get($"/users/{child}/menu/5"))["dungeon"]!.List("dungeons"));
        string game = tower.Text("q_type");
        Assert.Equal((true, 1, 50), (tower.Flag("is_new"), tower.Int("number"), tower.Int("total_count")));

        var rooms = (await client.Get($"/dungeons/{game}/1/{child}")).List("questions");
        Assert.Equal(50, rooms.Select(room => room.Text("name")).Distinct().Count());
        // The rooms must arrive already in climbing order, because the slices of names below are
        // taken as the rooms climbed one after another.
        Assert.Equal(rooms.Select(room => room.Int("sortingnum")).Order(), rooms.Select(room => room.Int("sortingnum")));
        string[] names = [.. rooms.Select(room => room.Text("name"))];
        var result = await client.PlayIn("/dungeons", child, game, 1, 0, names[..12]);
        // The next tower's game stays empty until all 50 rooms are done.
        Assert.Equal(
            (0, 12, ""),
            (result.Int("last_current_count"), result.Int("current_clear_count"), result.Text("next_q_type"))
        );

        house.Clock.Now = house.Clock.Now.AddDays(1);
        var content = await client.Get($"/dungeons/{game}/1/{child}");
        // The last room has the same name as the day before, so a tower keeps its rooms while it
        // is being climbed.
        Assert.Equal((12, names[49]), (content.Int("current_clear_count"), content.List("questions")[49].Text("name")));
        // Three more rooms, this time in a play that is stopped and not finished. They count all
        // the same, as the 15 in the next play's last_current_count shows, and so does the play
        // itself.
        await client.PlayUntil("/dungeons/stop", child, game, 1, 0, names[12..15]);
        Assert.Equal(2, (await client.Get($"/users/{child}/seiseki/top")).Int("dungeon_play_count"));
        // A tower can be reset only when it is complete; at 15 of 50 rooms this is refused.
        Assert.Equal(
            "3002",
            (
                await client.Refused(
                    HttpMethod.Post,
                    "/dungeon_resets",
                    ("q_type", game),
                    ("user_id", $"{child}"),
                    ("number", "1")
                )
            ).Code
        );
        result = await client.PlayIn("/dungeons", child, game, 1, 0, names[15..]);
        Assert.Equal((15, 50, 1), (result.Int("last_current_count"), result.Int("clear_count"), result.Int("next_number")));
        Assert.NotEqual(game, result.Text("next_q_type"));

        // Sent twice because a repeated reset must be accepted and change nothing more.
        for (int time = 0; time < 2; time++)
            await client.Post("/dungeon_resets", ("q_type", game), ("user_id", $"{child}"), ("number", "1"));
        var towers = (await client.Get($"/users/{child}/menu/5"))["dungeon"]!.List("dungeons");
        // The reset empties the current climb but keeps the 50 rooms once cleared. The second pair
        // is the newly opened tower.
        Assert.Equal([(0, 50), (0, 0)], towers.Select(open => (open.Int("current_clear_count"), open.Int("clear_count"))));
    }

    [Fact]
    public async Task TheWeeksGameOpensStageAfterStage()
    {
        await using var house = new TestHouse();
        var (client, child) = await house.NewChildWithStars(60);
        var top = await client.Get($"/users/{child}/menu/7");
        string game = top["content"]!.Text("q_type");
        Assert.Equal(
            (true, true, 4, ""),
            (top.Flag("is_first"), top.Flag("is_tutorial"), top.List("dummy_contents").Count, top.Text("last_week_content"))
        );
        // Reading the page does not clear is_first; this post does.
        await client.Post($"/users/{child}/menu/7/open", ("", ""));
        Assert.False((await client.Get($"/users/{child}/menu/7")).Flag("is_first"));

        for (int stage = 101; stage <= 104; stage++, house.Clock.Now = house.Clock.Now.AddDays(1))
        {
            // The next stage must be refused while the current one has not been played. Stage 104
            // is the last, so there is none to try after it.
            if (stage < 104)
                Assert.Equal(
                    "3002",
                    (
                        await client.Refused(
                            HttpMethod.Post,
                            "/extra_play/start",
                            TestClient.StartForm(child, game, stage + 1, "early")
                        )
                    ).Code
                );
            // Plays exactly for the target, but never above 750, the best score that the following
            // week must report.
            int target = (await client.Get($"/extra_play/{game}/{stage}/{child}")).Int("target_score");
            var result = await client.PlayIn("/extra_play", child, game, stage, Math.Min(target, 750));
            Assert.Equal(stage == 104 ? 4 : 2, result.Int("rating"));
            Assert.Equal(
                "3002",
                (
                    await client.Refused(HttpMethod.Post, "/extra_play/start", TestClient.StartForm(child, game, stage, "twice"))
                ).Code
            );
        }

        // The Monday after: the old game moves to last_week_content with its best score, and
        // is_first is set again for the new one.
        house.Clock.Now = new DateTime(2026, 5, 11, 8, 0, 0);
        top = await client.Get($"/users/{child}/menu/7");
        Assert.Equal((game, 750, true), (top.Text("last_week_content"), top.Int("last_week_best_score"), top.Flag("is_first")));
        Assert.Equal(game, Assert.Single((await client.Get($"/users/{child}/seiseki/7")).List("extra_contents")).Text("q_type"));
    }

    [Fact]
    public async Task TheRecordsCountPlaysAndListGames()
    {
        await using var house = new TestHouse();
        var (client, child) = await house.NewChildWithStars(10);
        string game = (await client.Get($"/users/{child}/menu/1")).List("contents")[1].Text("q_type");
        await client.Play(child, game, 1, 55);

        var top = await client.Get($"/users/{child}/seiseki/top");
        Assert.Equal(
            (1, 0, true, false),
            (top.Int("zindo_play_count"), top.Int("dungeon_play_count"), top.Flag("is_dungeon_open"), top.Flag("is_premium_open"))
        );
        var games = (await client.Get($"/users/{child}/seiseki/1")).List("contents");
        // Only the three games open to the child can be played; the others are listed without
        // their q_type, so the records do not give away what is to come.
        Assert.Equal([1, 2, 3], games.Where(record => record.Flag("can_play")).Select(record => record.Int("order_num")));
        var toCome = games.Skip(3).ToList();
        Assert.NotEmpty(toCome);
        Assert.All(toCome, record => Assert.Equal("", record.Text("q_type")));
        Assert.Equal(55, games[1].List("stages")[0].Int("best_score"));
        Assert.True(
            ServerRules.RoomsPerTower == (await client.Get($"/users/{child}/seiseki/5")).List("dungeons")[0].Int("total_count")
        );
        // Answers may be left empty. The questionnaire must arrive as exactly one letter that
        // holds the text given.
        await client.Post(
            "/questionnaire_answers",
            ("title", "2026-1"),
            ("data1", "Fun"),
            ("data2", ""),
            ("data3", "Games"),
            ("data4", ""),
            ("data5", "")
        );
        Assert.Contains("Fun", Assert.Single(house.Letters));
    }
}

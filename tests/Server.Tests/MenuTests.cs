/*
 * These tests drive the child's menu over HTTP: the day's games, expeditions, the partner's lines,
 * rockets, the premium planet and rankings. Each one builds its own TestHouse, gets a client and a
 * child from it, and moves house.Clock.Now to pass from day to day. A post to the menu acts as a
 * visit and can change what the next request returns, while the numbered menu pages and the JSON
 * tables are read with Get. What comes back depends on the clock and on earlier plays, so the
 * order of requests inside a test matters.
 */
using System.Text.Json.Nodes;

namespace Brelvox.Tests;

public sealed class MenuTests
{
    [Fact]
    public async Task TwoPlaysADayStartAnExpeditionWithEveryThirdOne()
    {
        await using var house = new TestHouse();
        var (client, child) = await house.NewChild();
        var games = (await client.Get($"/users/{child}/menu/1")).List("contents");
        var leaves = new List<bool>();
        // The clock moves on only after both plays of the day, so the six starts fall in pairs on
        // three days.
        for (int day = 0; day < 3; day++, house.Clock.Now = house.Clock.Now.AddDays(1))
            foreach (var game in games.Take(2))
                leaves.Add((await client.Start(child, game.Text("q_type"), 1)).Reply.Flag("is_expedition"));
        // Starts 3 and 6 carry the expedition. Start 3 is the first of the second day, which shows
        // that the count runs on over midnight; counted anew each day, two plays would never reach
        // three.
        Assert.Equal([false, false, true, false, false, true], leaves);
    }

    [Fact]
    public async Task ExpeditionsBringGamesRiddlesAndTowersAndNeverNothing()
    {
        await using var house = new TestHouse();
        var (client, child) = await house.NewChildWithStars(10);
        async Task<List<string>> Games() =>
            [.. (await client.Get($"/users/{child}/menu/1")).List("contents").Select(game => game.Text("q_type"))];
        // Kept from before any find, so that the games brought by expeditions can be told apart at
        // the end by subtraction.
        var first = await Games();
        // Its discovery comes first.
        await client.Post($"/users/{child}/menu", ("", ""));

        var finds = new List<(int Type, JsonNode Treasure)>();
        // Two days for each game leave room for the riddles and towers that come in between, so
        // that every missing game has been found by the end.
        for (int day = 0; day < 2 * TestHouse.GameCount; day++, house.Clock.Now = house.Clock.Now.AddDays(1))
        {
            // Three starts make one expedition due each day. A play that is stopped counts too, so
            // a report of 0 is enough.
            for (int play = 0; play < 3; play++)
                await client.Post("/play/stop", (await client.Start(child, first[0], 1)).Report(0));
            var expedition = (await client.Post($"/users/{child}/menu", ("", "")))["expedition"]!;
            finds.Add((expedition.Int("type"), expedition["treasure"]!));
            if (expedition.Int("type") != 2)
                continue;
            // The window was closed before the child saw it: it comes again, until the menu is told.
            Assert.True(JsonNode.DeepEquals(expedition, (await client.Post($"/users/{child}/menu", ("", "")))["expedition"]));
            // Sending the id back as seen_expedition is what ends the repetition; type 0 in the
            // reply then means that no expedition is waiting.
            var after = await client.Post($"/users/{child}/menu", ("seen_expedition", $"{expedition.Int("id")}"));
            Assert.Equal(0, after["expedition"]!.Int("type"));
        }
        Assert.Equal([1, 2, 3, 1, 1, 2, 1], finds.Take(7).Select(find => find.Type));

        // Collects one field of the treasures of one type, in the order in which they were found.
        List<string> Of(int type, string what) =>
            [.. finds.Where(find => find.Type == type).Select(find => find.Treasure.Text(what))];
        var games = await Games();
        Assert.Equal(TestHouse.GameCount, games.Count);
        // Both sides are sorted because only the set of games matters here. A game found twice
        // would still fail, since Except yields each game once while the finds would hold it
        // twice.
        Assert.Equal(games.Except(first).Order(), Of(1, "q_type").Order());
        var towers = (await client.Get($"/users/{child}/menu/5"))["dungeon"]!.List("dungeons");
        // The first tower was there without an expedition and is skipped; the others must stand in
        // the order of their finds.
        Assert.Equal(Of(3, "q_type"), towers.Skip(1).Select(tower => tower.Text("q_type")));
        Assert.All(towers, tower => Assert.Equal(1, tower.Int("number")));

        var riddles = Of(2, "url");
        Assert.Equal(riddles.Count, riddles.Distinct().Count());
        // This client has no base address, so the riddle's url must be absolute. GetByteArrayAsync
        // throws on an error status, and eight fetches keep the test short.
        using var http = new HttpClient();
        foreach (string riddle in riddles.Take(8))
            Assert.NotEmpty(await http.GetByteArrayAsync(riddle, TestContext.Current.CancellationToken));
    }

    [Fact]
    public async Task ThePartnersLinesFitTheHourTheSeasonAndTheChild()
    {
        await using var house = new TestHouse();
        var client = await house.SignUp();
        int child = await client.CreateChild(1, "Mika");
        // ToDictionary throws on a repeated key, so this also checks that each key has a single
        // text.
        var texts = (await client.Get("/Jsons/stg/text_main_menu_serifs.json"))
            .List("data")
            .ToDictionary(text => text.Text("key"), text => text.Text("en"));
        Assert.True(texts.Count >= 60);

        // The table's address names no child, so the menu is posted first to make the visit whose
        // lines are then read. The lines come back by falling priority, and a line whose key has
        // no text makes the lookup throw.
        async Task<List<string>> Lines()
        {
            await client.Post($"/users/{child}/menu", ("", ""));
            var rows = (await client.Get("/Jsons/stg/main_menu_serifs.json")).List("data");
            Assert.True(rows.Count > 20);
            return rows.OrderByDescending(row => row.Int("priority")).Select(row => texts[row.Text("detail")]).ToList();
        }

        var first = await Lines();
        // The first greeting must be among the four lines of highest priority; the lines for hour
        // and season only have to be present.
        Assert.Contains("I'm glad you're with me, <user_name>! Let's be a good team!", first.Take(4));
        Assert.Contains("Good morning, <user_name>! Did you sleep well?", first);
        Assert.Contains("It's spring! Have you seen any flowers yet?", first);

        // One moment that meets three conditions at once: months since the last visit, half past
        // midnight, and the first days of January.
        house.Clock.Now = new DateTime(2027, 1, 3, 0, 30, 0);
        var late = await Lines();
        Assert.Contains("It's been so long! You've grown!", late.Take(2));
        Assert.Contains("Awake at this hour? Let's get cozy in bed.", late);
        Assert.Contains("Happy New Year! Let's have fun this year too!", late);
        Assert.DoesNotContain("Good morning, <user_name>! Did you sleep well?", late);
        Assert.DoesNotContain("I'm glad you're with me, <user_name>! Let's be a good team!", late);

        string game = (await client.Get($"/users/{child}/menu/1")).List("contents")[0].Text("q_type");
        // One finished play ends the long absence, so the welcome back must be gone at the next
        // visit.
        await client.Play(child, game, 1, 10);
        Assert.DoesNotContain("It's been so long! You've grown!", await Lines());

        // 29 February exists only in leap years, so this checks that the choice of lines copes
        // with that date and still offers one about snow.
        house.Clock.Now = new DateTime(2028, 2, 29, 9, 0, 0);
        Assert.Contains("What will you build when it snows?", await Lines());

        // A listed table is kept by the game; this one must be asked for at each visit.
        Assert.DoesNotContain(
            (await client.Get("/Jsons/stg/updates.json")).List("data"),
            row => row.Text("table_name") == "main_menu_serifs"
        );
    }

    [Fact]
    public async Task AChildWhoComesOnSaturdaysHearsManyWelcomes()
    {
        await using var house = new TestHouse();
        var (client, child) = await house.NewChild();
        var welcomes = new HashSet<string>();
        for (int week = 0; week < 12; week++)
        {
            // Steps of seven days keep the weekday the same. A welcome chosen by weekday alone
            // would repeat twelve times and leave one entry in the set, where at least six are
            // wanted.
            house.Clock.Now = house.Clock.Now.AddDays(7);
            await client.Post($"/users/{child}/menu", ("", ""));
            var lines = (await client.Get("/Jsons/stg/main_menu_serifs.json")).List("data");
            welcomes.Add(lines.MaxBy(line => line.Int("priority"))!.Text("detail"));
        }
        Assert.True(welcomes.Count >= 6, $"{welcomes.Count} welcomes in twelve weeks");
    }

    [Fact]
    public async Task ThePartnerStopsAskingWhatToPlayWhenNoLifeIsLeft()
    {
        await using var house = new TestHouse();
        var (client, child) = await house.NewChild();
        string[] farewells = ["line70", "line71", "line72"];
        string[] games = [.. (await client.Get($"/users/{child}/menu/1")).List("contents").Select(game => game.Text("q_type"))];
        // Before each play a life is left and no farewell may show; the last play uses up the
        // day's lives.
        foreach (string game in games)
        {
            Assert.Empty(await Farewells());
            await client.Play(child, game, 1, 10);
        }
        Assert.Equal(farewells, await Farewells());
        house.Clock.Now = house.Clock.Now.AddDays(1);
        Assert.Empty(await Farewells());

        // The week's plays are used up, and on the next day there is none to speak of.
        await client.Post("/users/update", ("user_id", $"{child}"), ("is_week_limit", "true"));
        // The games played above already count towards the week, so the loop starts at their
        // number and stops at 21 plays in all. Stopped plays use up the limit as well.
        for (int play = games.Length; play < 21; play++)
            await client.Post("/play/stop", (await client.Start(child, games[0], 1)).Report(0));
        Assert.Equal(farewells, await Farewells());
        house.Clock.Now = house.Clock.Now.AddDays(1);
        // Unlike the day limit above, the week's limit is still in force on the next day, so a
        // farewell remains, but only one of the three.
        Assert.Equal(["line71"], await Farewells());

        // Looks only at the three lines of highest priority, so a farewell further down does not
        // count. The result is sorted to match the order of the expected arrays.
        async Task<IEnumerable<string>> Farewells()
        {
            await client.Post($"/users/{child}/menu", ("", ""));
            var rows = (await client.Get("/Jsons/stg/main_menu_serifs.json")).List("data");
            var first = rows.OrderByDescending(row => row.Int("priority")).Take(3).Select(row => row.Text("detail"));
            return first.Intersect(farewells).Order();
        }
    }

    [Fact]
    public async Task StarsBringRocketsAndThePremiumPlanet()
    {
        await using var house = new TestHouse();
        var (client, child) = await house.NewChild();
        Assert.Empty((await client.Get($"/users/{child}/menu/2")).List("contents"));

        for (int day = 0; day < 7; day++, house.Clock.Now = house.Clock.Now.AddDays(1))
        {
            var game = (await client.Get($"/users/{child}/menu/1")).List("contents")[day % 3];
            // The highest stage open to the child; Last throws if none can be played.
            int stage = game.List("stages").Last(open => open.Flag("can_play")).Int("number");
            var result = await client.Play(child, game.Text("q_type"), stage, 999);
            // The rocket is reported by the very play that brings the stars to 15. In the other
            // plays rocket_id is missing or null, and both read as null here.
            Assert.Equal(result.Int("star") == 15 ? "2" : null, result["rocket_id"]?.ToJsonString());
        }

        // The first active rocket is skipped, so exactly one more, number 2, must have been won.
        Assert.Equal(
            "2",
            string.Join(
                ' ',
                (await client.Get($"/users/{child}/rockets"))
                    .List("rockets")
                    .Where(rocket => rocket.Flag("is_active"))
                    .Skip(1)
                    .Select(rocket => rocket.Int("rocket_id"))
            )
        );
        await client.Post($"/users/{child}/rockets", ("rocket_id", "2"), ("rocket_color_id", "3"));
        var menu = await client.Post($"/users/{child}/menu", ("", ""));
        Assert.Equal((2, 3), (menu["user"]!.Int("rocket_id"), menu["user"]!.Int("rocket_color_id")));
        Assert.Contains(menu.List("planets"), planet => planet.Int("id") == 2);

        var premium = await client.Get($"/users/{child}/menu/2");
        Assert.Equal(["premium", "premium"], premium.List("contents").Select(game => game.Text("kind")));
        Assert.True(premium.Flag("is_tutorial"));
        // Reading the page uses up its tutorial flag, so the first reply is kept in premium and
        // only a second request shows false.
        Assert.False((await client.Get($"/users/{child}/menu/2")).Flag("is_tutorial"));
        var offered = premium.List("content_candidates").Select(game => game.Text("q_type")).ToList();
        Assert.Empty(
            offered.Intersect(
                (await client.Get($"/users/{child}/menu/1")).List("content_candidates").Select(game => game.Text("q_type"))
            )
        );
        await client.Post($"/users/{child}/content_shows", ("q_type", offered[0]));
        // The chosen game comes third, behind the two premium games that were there from the
        // start.
        Assert.Equal(offered[0], (await client.Get($"/users/{child}/menu/2")).List("contents")[2].Text("q_type"));
    }

    [Fact]
    public async Task RankingsHoldTheChildrenOfThisComputerAndNobodyElse()
    {
        await using var house = new TestHouse();
        var (client, six) = await house.NewChild("2020-01-01");
        string game = (await client.Get($"/users/{six}/menu/1")).List("contents")[0].Text("q_type");
        // With nobody to compare with, all three places stay empty.
        Assert.Equal("- - -", (await client.Play(six, game, 1, 30)).Row("rankings"));

        // A brother of the same age, the father, and one who does not want to be seen; each plays on an account of its own.
        foreach (
            var (birthday, score, shown, places) in new[]
            {
                ("2020-02-02", 50, true, "1 1 1"),
                ("1985-01-01", 40, true, "- - 2"),
                ("2018-01-01", 99, false, "- 1 1"),
            }
        )
        {
            var (other, child) = await house.NewChild(birthday);
            await other.Post("/users/update", ("user_id", $"{child}"), ("show_ranking", shown ? "true" : "false"));
            Assert.Contains(
                (await other.Get($"/users/{child}/menu/1")).List("contents"),
                content => content.Text("q_type") == game
            );
            var result = await other.Play(child, game, 1, score);
            Assert.Equal(places, result.Row("rankings"));
            Assert.Equal(birthday != "1985-01-01", result.Flag("is_child"));
        }

        house.Clock.Now = house.Clock.Now.AddDays(1);
        // With 35 the child stands behind the brother's 50 in all three lists and behind the
        // father's 40 in the last, hence 2 2 3. The hidden 99 is not counted, or the last two
        // places would be 3 and 4.
        Assert.Equal("2 2 3", (await client.Play(six, game, 1, 35)).Row("rankings"));
    }
}

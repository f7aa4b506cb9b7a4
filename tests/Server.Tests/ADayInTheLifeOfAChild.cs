/*
 * Drives the server over HTTP as a game client would and checks how lives, stars, games and days
 * change for a child. Each test builds its own TestHouse and signs up a family there, so no child
 * or play carries over from another test. A test reaches a new day or week by setting
 * house.Clock.Now instead of waiting. Replies are read as JSON, and refusals are compared by their
 * code: 3001 when no life is left, 3002 for a second new game on the same day.
 */
using System.Text.Json.Nodes;

namespace Brelvox.Tests;

/// <summary>The whole road over HTTP: sign up, create a child, open the menu, play until the lives are gone, come back the next day.</summary>
public sealed class ADayInTheLifeOfAChild
{
    [Fact]
    public async Task FromSignUpToTheNextDay()
    {
        await using var house = new TestHouse();
        var client = await house.SignUp();

        var slots = (await client.Get($"/users/{client.Token}/select")).List("users");
        Assert.Equal(8, slots.Count);
        // Empty slots are listed too, with user_id 0, so the list has its eight entries before a
        // child exists.
        Assert.All(slots, slot => Assert.Equal(0, slot.Int("user_id")));
        int child = await client.CreateChild(1, "Mika");

        // The first visit: a tutorial, three lives, and a planet with three games, a free one first.
        var menu = await client.Post($"/users/{child}/menu", ("", ""));
        Assert.True(menu.Flag("is_tutorial"));
        // The days since the last login come as text: empty on the first visit, "1" when the child
        // returns the next day.
        Assert.Equal("", menu["user"]!.Text("days_from_last_login"));
        Assert.Equal("1 1 1", menu["user"]!.Row("life"));
        var planet = await client.Get($"/users/{child}/menu/1");
        Assert.Equal(["free", "free", "free"], planet.List("contents").Select(game => game.Text("kind")));
        var games = planet.List("contents").Select(game => game.Text("q_type")).ToList();

        // Three plays: the first opens the second stage, the third sends the partner away.
        var result = await client.Play(child, games[0], 1, 40);
        Assert.Equal(
            (40, 40, 0, 3, 0, 3, 3),
            (
                result.Int("score"),
                result.Int("best_score"),
                result.Int("before_best_score"),
                result.Int("best_star"),
                result.Int("before_best_star"),
                result.Int("star"),
                result.Int("rating")
            )
        );
        var second = await client.Start(child, games[1], 1);
        // A life is taken when a play starts, not when it ends: this reply comes before Finish,
        // yet two of the three lives are gone.
        Assert.Equal("1 0 0", second.Reply.Row("life"));
        Assert.False(second.Reply.Flag("is_expedition"));
        Assert.Equal(1, (await client.Finish(second, 12)).Int("best_star"));
        var third = await client.Start(child, games[2], 1);
        Assert.True(third.Reply.Flag("is_expedition"));
        await client.Finish(third, 20);

        planet = await client.Get($"/users/{child}/menu/1");
        Assert.Equal("0 0 0", planet["user"]!.Row("life"));
        var played = planet.List("contents")[0];
        Assert.Equal(games[0], played["played"]!.Text("q_type"));
        // Without lives the game as a whole can't be played, while the stage flags below still
        // show what has been opened: 40 points on stage 1 opened stage 2 and nothing further.
        Assert.False(played.Flag("can_play"));
        Assert.Equal("3 9", played.Row("star_cnt"));
        Assert.Equal([true, true, false, false], played.List("stages").Select(stage => stage.Flag("can_play")));

        // The partner comes back with a new game, once.
        menu = await client.Post($"/users/{child}/menu", ("", ""));
        Assert.False(menu.Flag("is_tutorial"));
        string found = menu["expedition"]!["treasure"]!.Text("q_type");
        // The found game is added behind the three starting ones, hence index 3.
        Assert.Equal(found, (await client.Get($"/users/{child}/menu/1")).List("contents")[3].Text("q_type"));
        Assert.Equal(0, (await client.Post($"/users/{child}/menu", ("", "")))["expedition"]!.Int("type"));
        // The found game brings no life with it, so starting it is refused until the next day.
        Assert.Equal(
            "3001",
            (await client.Refused(HttpMethod.Post, "/play/start", TestClient.StartForm(child, found, 1, "t"))).Code
        );

        // Tomorrow brings new lives, and the games can be played again.
        house.Clock.Now = house.Clock.Now.AddDays(1);
        menu = await client.Post($"/users/{child}/menu", ("", ""));
        Assert.Equal(
            ("1", 2, "1 1 1"),
            (menu["user"]!.Text("days_from_last_login"), menu["user"]!.Int("continuous_login_days"), menu["user"]!.Row("life"))
        );
        result = await client.Play(child, games[0], 2, 10);
        // The star value adds up over the child's games: 3 and 1 from the first two plays and 1
        // from this one leave 2 for the third play, which ended with 20 points.
        Assert.Equal((1, 7), (result.Int("best_star"), result.Int("star")));
    }

    [Fact]
    public async Task AChildAddsOneGameADayUpToEight()
    {
        await using var house = new TestHouse();
        var (client, child) = await house.NewChild();

        // The count is the number of games before the day's addition. It starts at 3, and the
        // fifth addition, made at 7, gives 8.
        for (int count = 3; count < 8; count++)
        {
            var planet = await client.Get($"/users/{child}/menu/1");
            Assert.Equal(count, planet.List("contents").Count);
            var candidates = planet.List("content_candidates");
            Assert.Equal(6, candidates.Count);
            Assert.All(candidates, game => Assert.True(game.Flag("can_play")));

            // Taking a game from the middle of the list lets the check below show that the others
            // keep their order.
            await client.Post($"/users/{child}/content_shows", ("q_type", Id(candidates[2])));
            // With eight games no candidates are left, so the checks below would fail; the full
            // planet is checked after the loop.
            if (count == 7)
                break;
            var left = (await client.Get($"/users/{child}/menu/1")).List("content_candidates");
            Assert.Equal(candidates.Select(Id).Where(id => id != Id(candidates[2])), left.Select(Id));
            Assert.All(left, game => Assert.False(game.Flag("can_play")));
            Assert.Equal(
                "3002",
                (await client.Refused(HttpMethod.Post, $"/users/{child}/content_shows", ("q_type", Id(left[0])))).Code
            );
            // Reading the planet on the new day is enough to get six playable candidates again;
            // the loop itself never posts to the menu.
            house.Clock.Now = house.Clock.Now.AddDays(1);
        }
        var full = await client.Get($"/users/{child}/menu/1");
        Assert.Equal((8, 0), (full.List("contents").Count, full.List("content_candidates").Count));

        static string Id(JsonNode game) => game.Text("q_type");
    }

    [Fact]
    public async Task AChildUnderTheWeeklyLimitMayPlayAllItsPlaysInOneDay()
    {
        await using var house = new TestHouse();
        var (client, child) = await house.NewChild();
        var games = (await client.Get($"/users/{child}/menu/1")).List("contents").Select(game => game.Text("q_type")).ToList();
        // The weekly limit pools the three daily lives: 3 * 7 = 21 plays, which may all fall on
        // one day.
        await client.Post("/users/update", ("user_id", $"{child}"), ("is_week_limit", "true"));

        // Stopped plays cost a life, and the game can be tried again.
        for (int play = 0; play < 21; play++)
            await client.Post("/play/stop", (await client.Start(child, games[0], 1)).Report(0));

        var user = (await client.Get($"/users/{child}/menu/1"))["user"]!;
        Assert.Equal(0, user.Int("week_life"));
        Assert.Equal(
            "3001",
            (await client.Refused(HttpMethod.Post, "/play/start", TestClient.StartForm(child, games[0], 1, "t"))).Code
        );

        // With daily lives again, the menu must not say that the whole week is over.
        var users = await client.Post("/users/update", ("user_id", $"{child}"), ("is_week_limit", "false"));
        Assert.True(users.List("users")[0].Int("week_life") > 0);
        // This is a Monday, one second after midnight. The full 21 below shows that the plays made
        // before it no longer count.
        house.Clock.Now = new DateTime(2026, 5, 11, 0, 0, 1);
        await client.Post("/users/update", ("user_id", $"{child}"), ("is_week_limit", "true"));
        Assert.Equal(21, (await client.Get($"/users/{child}/menu/1"))["user"]!.Int("week_life"));
    }
}

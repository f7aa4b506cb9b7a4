/*
 * Sends the server requests that it must turn down, and compares the HTTP status and the error
 * code of each reply with those expected. The first test builds three families in different
 * states, runs a table of cases against them one after another, and then shows that the first
 * family's data and its open play are as they were. The cases share one server, so a case that did
 * change something could upset those after it. The second test sends a body too large to accept,
 * with an HttpClient of its own.
 */
using System.Net;
using Brelvox.Server;
using Brelvox.Server.Children;
using Brelvox.Server.Comets;

namespace Brelvox.Tests;

/// <summary>Bad requests get a clear error and change nothing.</summary>
public sealed class RefusalTests
{
    [Fact]
    public async Task BadRequestsAreRefusedAndChangeNothing()
    {
        await using var house = new TestHouse();
        // The case of a free play names this game with stage 4, so the game itself has to exist
        // for the stage to be the reason.
        house.WriteQuestions("taoreru");
        var (client, child) = await house.NewChild();
        var (stranger, strangersChild) = await house.NewChild();
        var contents = (await client.Get($"/users/{child}/menu/1")).List("contents");
        string game = contents[0].Text("q_type");
        // A game that exists but is not on the child's menu, so that its refusal is about the menu
        // and not about an unknown name.
        string elsewhere = TestHouse.Games.Except(contents.Select(content => content.Text("q_type"))).First();
        // Stays open during all the cases. Several of them try to finish it with one thing wrong,
        // and the last assertion finishes it properly.
        var open = await client.Start(child, game, 1);
        await stranger.Post("/accounts/email_regist2", ("email", "home@example.org"));
        // A child with many stars gets as far as contests, weekly games, towers and comets, which
        // the cases about these need.
        var (champion, championsChild) = await house.NewChildWithStars(60, "2018-4-01");
        // Left open too: its report serves the cases with unreadable answers, where nothing but
        // the answers may be wrong.
        var contest = await champion.Start(championsChild, "monthly", 21, "/taikai");
        // Uses up this game's first stage for today, so that the same start in the table comes too
        // late.
        await champion.Play(championsChild, game, 1, 10);
        string week = (await champion.Get($"/users/{championsChild}/menu/7"))["content"]!.Text("q_type");
        string tower = (await champion.Get($"/users/{championsChild}/menu/5"))["dungeon"]!.List("dungeons")[0].Text("q_type");
        // With all its rooms given, the tower has nothing left to climb, and a further start in it
        // must be refused.
        house.Server.GiveRooms(championsChild, tower, 1, ServerRules.RoomsPerTower);
        // Each comet owns a block of IdsPerComet ids, and this is the first id of today's block.
        // Adding IdsPerComet once more gives the same place in the next comet's block, which is
        // the puzzle of the days to come.
        int puzzle = Comet.On(DateOnly.FromDateTime(house.Clock.Now)).Number * CometStep.IdsPerComet;
        // Opens today's puzzle for the champion. The id in the reply belongs to that family, and
        // the stranger tries to answer it.
        var look = await champion.Post(
            "/comet_open_sub_questions",
            ("user_id", $"{championsChild}"),
            ("comet_sub_question_id", $"{puzzle}")
        );
        // Taken after the whole setup and before the first case, so that any difference at the end
        // comes from a refused request.
        string before = (await client.Get($"/users/{client.Token}/select")).ToJsonString();
        var forger = new TestClient(house.Server.Address) { Token = "0123456789abcdef" };
        string menu = $"/users/{child}/menu";

        // A Form of null is sent as GET, an empty one as POST without fields. Most cases differ
        // from a request that would be accepted in a single point, so the code shows which rule
        // refused them. Where the answers are replaced, SkipLast(1) drops the last field of the
        // report and relies on that being the answers. The number 1e999 is valid JSON but lies
        // beyond the range of a double, which ends near 1.8e308. The slashes in the unknown game
        // are written as %2F, so that they belong to its name and not to the route.
        var cases = new (
            string Name,
            TestClient Client,
            string Route,
            (string, string)[]? Form,
            HttpStatusCode Status,
            string Code
        )[]
        {
            ("no token", new TestClient(house.Server.Address), menu, [], HttpStatusCode.Unauthorized, "2001"),
            ("forged token", forger, menu, [], HttpStatusCode.Unauthorized, "2001"),
            ("forged token in the address", client, "/users/0123456789abcdef/select", null, HttpStatusCode.Unauthorized, "2001"),
            ("another family's child", client, $"/users/{strangersChild}/menu", [], HttpStatusCode.Forbidden, "2003"),
            (
                "another family's child renamed",
                client,
                "/users/update",
                [("user_id", $"{strangersChild}"), ("nickname", "x")],
                HttpStatusCode.Forbidden,
                "2003"
            ),
            (
                "another family's child chosen",
                client,
                "/users/choose",
                [("user_ids", $"[{strangersChild}]")],
                HttpStatusCode.Forbidden,
                "2003"
            ),
            ("no child chosen", client, "/users/choose", [("user_ids", "[]")], HttpStatusCode.Forbidden, "2003"),
            (
                "another family's play finished",
                stranger,
                "/play/finish",
                (open with { Child = strangersChild }).Report(80),
                HttpStatusCode.Conflict,
                "3003"
            ),
            ("a score below 0", client, "/play/finish", open.Report(-1), HttpStatusCode.BadRequest, "1001"),
            ("a score beyond any play", client, "/play/finish", open.Report(int.MaxValue), HttpStatusCode.BadRequest, "1001"),
            (
                "a finish with another token",
                client,
                "/play/finish",
                (open with { Token = "other" }).Report(80),
                HttpStatusCode.Conflict,
                "3003"
            ),
            (
                "a finish without a start",
                client,
                "/play/finish",
                (open with { Reply = new System.Text.Json.Nodes.JsonObject { ["play_id"] = 9999 } }).Report(80),
                HttpStatusCode.Conflict,
                "3003"
            ),
            (
                "a stage that is not open",
                client,
                "/play/start",
                TestClient.StartForm(child, game, 2, "a"),
                HttpStatusCode.Conflict,
                "3002"
            ),
            (
                "a game of no planet",
                client,
                "/play/start",
                TestClient.StartForm(child, elsewhere, 1, "b"),
                HttpStatusCode.Conflict,
                "3002"
            ),
            (
                "a game that was played today",
                champion,
                "/play/start",
                TestClient.StartForm(championsChild, game, 1, "c"),
                HttpStatusCode.Conflict,
                "3002"
            ),
            (
                "a contest on a planet not found yet",
                client,
                "/taikai/start",
                TestClient.StartForm(child, "monthly", 20, "d"),
                HttpStatusCode.Conflict,
                "3002"
            ),
            (
                "another game than the week's",
                champion,
                "/extra_play/start",
                TestClient.StartForm(championsChild, TestHouse.Games.First(other => other != week), 101, "e"),
                HttpStatusCode.Conflict,
                "3002"
            ),
            (
                "a tower that was climbed to its top",
                champion,
                "/dungeons/start",
                [.. TestClient.StartForm(championsChild, tower, 30, "f"), ("number", "1")],
                HttpStatusCode.Conflict,
                "3002"
            ),
            (
                "a puzzle of the days to come",
                champion,
                "/comet_open_sub_questions",
                [("user_id", $"{championsChild}"), ("comet_sub_question_id", $"{puzzle + CometStep.IdsPerComet}")],
                HttpStatusCode.Conflict,
                "3002"
            ),
            (
                "another family's puzzle answered",
                stranger,
                "/comet_answers",
                [("comet_open_sub_question_id", $"{look.Int("id")}"), ("answer", "1")],
                HttpStatusCode.Conflict,
                "3003"
            ),
            ("a game that does not exist", client, $"/play/..%2F..%2Fsecret/1/{child}", null, HttpStatusCode.NotFound, "4001"),
            (
                "a rocket not earned",
                client,
                $"/users/{child}/rockets",
                [("rocket_id", "2"), ("rocket_color_id", "1")],
                HttpStatusCode.Conflict,
                "3002"
            ),
            (
                "a slot too many",
                client,
                "/users/create",
                [("order", "9"), ("nickname", "x"), ("birthday", ""), ("show_ranking", "true")],
                HttpStatusCode.BadRequest,
                "1001"
            ),
            ("a form without its fields", client, "/users/update", [], HttpStatusCode.BadRequest, "1001"),
            (
                "a free play of a stage too many",
                client,
                "/play/finish",
                [("user_id", $"{child}"), ("score", "1"), ("is_free", "true"), ("q_type", "taoreru"), ("stage", "4")],
                HttpStatusCode.BadRequest,
                "1001"
            ),
            (
                "answers that cannot be read",
                champion,
                "/taikai/finish",
                [.. contest.Report(10).SkipLast(1), ("answers", """[{"name":"a"}]""")],
                HttpStatusCode.BadRequest,
                "1001"
            ),
            (
                "an answer that took for ever",
                champion,
                "/taikai/finish",
                [.. contest.Report(10).SkipLast(1), ("answers", """[{"name":"a","status":1,"second":1e999}]""")],
                HttpStatusCode.BadRequest,
                "1001"
            ),
            (
                "a form in a forbidden encoding",
                new TestClient(house.Server.Address)
                {
                    Spoil = request => request.Content!.Headers.ContentType!.CharSet = "utf-7",
                },
                "/sign_up",
                [("id", "")],
                HttpStatusCode.BadRequest,
                "1001"
            ),
            (
                "a form that breaks off",
                new TestClient(house.Server.Address) { Spoil = request => request.Content = BrokenForm() },
                "/sign_up",
                [("id", "")],
                HttpStatusCode.BadRequest,
                "1001"
            ),
            (
                "a web page",
                new TestClient(house.Server.Address) { Spoil = request => request.Headers.Add("Origin", "https://example.org") },
                "/sign_up",
                [("id", "")],
                HttpStatusCode.Forbidden,
                "2005"
            ),
            (
                "a picture on a web page",
                new TestClient(house.Server.Address) { Spoil = request => request.Headers.Add("Sec-Fetch-Site", "cross-site") },
                "/accounts/email_connect2?email=home%40example.org",
                null,
                HttpStatusCode.Forbidden,
                "2005"
            ),
            (
                "a page of another server on this computer",
                new TestClient(house.Server.Address) { Spoil = request => request.Headers.Add("Sec-Fetch-Site", "same-site") },
                "/accounts/email_connect2?email=home%40example.org",
                null,
                HttpStatusCode.Forbidden,
                "2005"
            ),
            (
                "a foreign name that points here",
                new TestClient(house.Server.Address) { Spoil = request => request.Headers.Host = "example.org" },
                "/sign_up",
                [("id", "")],
                HttpStatusCode.Forbidden,
                "2005"
            ),
            (
                "another family's address",
                client,
                "/accounts/email_regist2",
                [("email", "Home@example.org")],
                HttpStatusCode.Conflict,
                "2004"
            ),
            ("a contest to come", champion, $"/taikai/{championsChild}/202606", null, HttpStatusCode.Conflict, "3002"),
            ("an unknown route", client, "/book_play/start", [], HttpStatusCode.NotFound, "4001"),
        };
        foreach (var (name, by, route, form, status, code) in cases)
        {
            // The method must follow null and not the number of fields: an empty form is still a
            // POST, though both send no fields.
            var error = await by.Refused(form == null ? HttpMethod.Get : HttpMethod.Post, route, form ?? []);
            // One loop covers the whole table, so the message has to name the case that failed and
            // what came instead.
            Assert.True(error == (status, code), $"{name}: {error}");
        }

        // Both replies are compared as text, so a changed name, a changed star or an added child
        // in this family would show.
        Assert.Equal(before, (await client.Get($"/users/{client.Token}/select")).ToJsonString());
        // A score of 80 still earns 3 stars. Had one of the refused reports closed the play or
        // counted for it, this finish would not come out as the first one.
        Assert.Equal(3, (await client.Finish(open, 80)).Int("best_star"));

        // The body opens a part with --part but ends after 12, without the closing --part-- that
        // multipart needs. The header is correct, so the server begins to read the form and only
        // then finds it broken.
        static StringContent BrokenForm() =>
            new("--part\r\nContent-Disposition: form-data; name=\"id\"\r\n\r\n12")
            {
                Headers = { ContentType = new("multipart/form-data") { Parameters = { new("boundary", "part") } } },
            };
    }

    [Fact]
    public async Task AHugeBodyIsRefused()
    {
        await using var house = new TestHouse();
        var (client, child) = await house.NewChild();
        // Fifty million characters of one byte each, so the body is a little over 50 MB.
        string huge = new('x', 50_000_000);
        // The child and the token are valid ones, which leaves the size as the only reason to
        // refuse.
        using var content = new StringContent($"user_id={child}&nickname={huge}");
        // StringContent calls itself text/plain; without this type the server would not have a
        // form before it.
        content.Headers.ContentType = new("application/x-www-form-urlencoded");
        // Built by hand with the full address, as this request doesn't go through TestClient and
        // its short routes.
        using var request = new HttpRequestMessage(
            HttpMethod.Post,
            new Uri(house.Server.Address, "/api/v4/en_US/google/3012004/users/update")
        )
        {
            Content = content,
        };
        // Has to be set here for the same reason.
        request.Headers.Add("X-Zindo-Auth", client.Token);
        // The client sends the headers first and waits a moment for the server's consent before it
        // sends the body. Otherwise the server could close the connection in the middle of the
        // upload, and the test would see a broken line instead of the reply.
        request.Headers.ExpectContinue = true;

        using var http = new HttpClient();
        using var response = await http.SendAsync(request, TestContext.Current.CancellationToken);

        Assert.Equal(HttpStatusCode.RequestEntityTooLarge, response.StatusCode);
        // The refusal must carry the server's own error code in its body, and not only the bare
        // status.
        Assert.Contains("\"code\":\"1002\"", await response.Content.ReadAsStringAsync(TestContext.Current.CancellationToken));
        // The name that the child had before is still there, so no part of the long one was
        // stored.
        Assert.Equal("Mika", (await client.Get($"/users/{client.Token}/select")).List("users")[0].Text("nickname"));
    }
}

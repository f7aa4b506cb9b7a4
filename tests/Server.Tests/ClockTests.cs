/*
 * Moves the house's clock and time zone about between requests and checks that the server's times,
 * codes, days and games survive it. Each test does something at one moment, lets the clock jump,
 * and then looks at what the server made of it. The order of the jumps and requests is the test
 * itself, so swapping two lines changes what is checked. The local functions read the clock,
 * client and child as they are at the time of the call.
 */
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Brelvox.Server.Children;
using Brelvox.Server.Comets;

namespace Brelvox.Tests;

/// <summary>The computer's clock jumps: with summer time, or because somebody puts it right.</summary>
public sealed partial class ClockTests
{
    /// <summary>
    /// Two fixed offsets without rules of their own, so the change from one to the other happens
    /// exactly where a test assigns the zone.
    /// </summary>
    private static readonly TimeZoneInfo Summer = TimeZoneInfo.CreateCustomTimeZone("summer", TimeSpan.FromHours(2), "", ""),
        Winter = TimeZoneInfo.CreateCustomTimeZone("winter", TimeSpan.FromHours(1), "", "");

    [Fact]
    public async Task FortyMinutesOnACometAreFortyInTheNightWhenSummerTimeEnds()
    {
        await using var house = new TestHouse();
        var (client, child) = await house.NewChild();
        house.Clock.Now = new DateTime(2026, 10, 25, 0, 50, 0);
        house.Clock.Zone = Summer;
        int opened = await Open();
        house.Clock.Now = house.Clock.Now.AddMinutes(40);
        house.Clock.Zone = Winter;
        // 40 minutes are 2400 seconds; the hour by which the zones differ must not show up in
        // them.
        Assert.Equal("2400.0", await ThinkingTime());

        // Someone puts the clock back: the time is unknown, and must not win.
        (client, child) = await house.NewChild();
        opened = await Open();
        house.Clock.Now = house.Clock.Now.AddHours(-3);
        // A negative time is replaced by a whole day, 24 times 3600 seconds, which puts it behind
        // any quicker solver.
        Assert.Equal("86400.0", await ThinkingTime());

        // Taken from the clock at each call, so opening and answering speak of the same comet only
        // while both moments fall into its days.
        Comet TheComet() => Comet.On(DateOnly.FromDateTime(house.Clock.Now));
        async Task<int> Open() =>
            (
                await client.Post(
                    "/comet_open_sub_questions",
                    ("user_id", $"{child}"),
                    ("comet_sub_question_id", $"{TheComet().Number * CometStep.IdsPerComet}")
                )
            ).Int("id");
        async Task<string> ThinkingTime()
        {
            var answer = ("answer", $"{TheComet().Puzzle(0).Answer}");
            var reply = await client.Post("/comet_answers", ("comet_open_sub_question_id", $"{opened}"), answer);
            return reply["thinking_time"]!.ToJsonString();
        }
    }

    /// <param name="later">Between the letter and the sign-in, by a clock that is right.</param>
    [Theory]
    [InlineData(29, false, true)]
    [InlineData(31, false, false)]
    [InlineData(31, true, false)]
    public async Task AMailedCodeLivesHalfAnHourWhateverTheClockDoes(int later, bool wasAYearAhead, bool works)
    {
        await using var house = new TestHouse();
        house.Clock.Now = new DateTime(2026, 10, 25, 0, 50, 0);
        house.Clock.Zone = Summer;
        // The address has to be registered by one client before another device can ask for a code
        // to be sent there.
        await (await house.SignUp()).Post("/accounts/email_regist2", ("email", "home@example.org"));
        if (wasAYearAhead)
            house.Clock.Now = house.Clock.Now.AddYears(1);
        var device = new TestClient(house.Server.Address);
        await device.Get("/accounts/email_connect2?email=home%40example.org");
        // Other letters may have been sent as well; Single demands that exactly one of them holds
        // a code.
        string code = house.Letters.Select(letter => Passcode().Match(letter)).Single(found => found.Success).Groups[1].Value;

        house.Clock.Zone = Winter;
        // In the third case the code was made in 2027 by the wrong clock. Going back a year and on
        // by 31 minutes must leave it as dead as in the second case, not valid for another year.
        house.Clock.Now = house.Clock.Now.AddYears(wasAYearAhead ? -1 : 0).AddMinutes(later);
        (string, string)[] signIn = [("type", "5"), ("mail", "home@example.org"), ("passcode", code)];
        Assert.Equal(works, (await device.Send(HttpMethod.Post, "/sign_in", signIn)).Status == System.Net.HttpStatusCode.OK);
    }

    [Fact]
    public async Task WhatWasPlayedWhileTheClockWasAheadSpoilsNoRealDay()
    {
        await using var house = new TestHouse();
        var today = house.Clock.Now;
        var wrong = new DateTime(2026, 9, 3, 9, 0, 0);
        var (client, child) = await house.NewChildWithStars(30);
        house.Clock.Now = wrong;
        string[] games = [.. (await Planet()).List("contents").Select(game => game.Text("q_type"))];
        // Playing the planet's games uses up the day's lives, which the check for 0 0 0 confirms;
        // without it the later 1 1 1 would prove nothing.
        foreach (string game in games)
            await client.Play(child, game, 1, 50);
        await client.Post($"/users/{child}/content_shows", ("q_type", (await Candidates())[0].Text("q_type")));
        await client.PlayIn("/taikai", child, "worldcup", 10, 300);
        // Started but not finished on purpose: its end comes only after the clock was put right.
        var underWay = await client.Start(child, "worldcup", 11, "/taikai");
        Assert.Equal("0 0 0", (await Planet())["user"]!.Row("life"));

        // The clock is put right in the middle of a play.
        house.Clock.Now = today;
        await client.Finish(underWay, 200, "/taikai");
        await client.Post($"/users/{child}/menu", ("", ""));
        Assert.Equal("1 1 1", (await Planet())["user"]!.Row("life"));
        var contests = (await client.Get($"/users/{child}/seiseki/3")).List("taikais");
        Assert.DoesNotContain(contests, contest => contest.Text("start_date") == "2026-09-01");

        // Now the day in September comes for real, and it must look untouched: full lives, games
        // and candidates that can be played, and no challenge of the cup begun.
        house.Clock.Now = wrong;
        Assert.Equal("1 1 1", (await Planet())["user"]!.Row("life"));
        Assert.All((await Planet()).List("contents"), game => Assert.True(game.Flag("can_play")));
        Assert.All(await Candidates(), game => Assert.True(game.Flag("can_play")));
        var cup = (await client.Get($"/users/{child}/menu/3"))["taikai"]!;
        Assert.All(cup.List("categories"), challenge => Assert.Equal(0, challenge.Int("status")));
        // After this play 11 and 12 are left. So challenge 11, which was started under the wrong
        // date and finished under the right one, does not count as played.
        Assert.Equal("11 12", (await client.PlayIn("/taikai", child, "worldcup", 10, 100)).Row("unplays"));

        Task<JsonNode> Planet() => client.Get($"/users/{child}/menu/1");
        async Task<List<JsonNode>> Candidates() => (await Planet()).List("content_candidates");
    }

    /// <param name="wrong">The years of the starts between two days of play.</param>
    [Theory]
    [InlineData(2015)]
    [InlineData(2031)]
    [InlineData(2031, 2015)]
    [InlineData(2015, 2031, 2014)]
    public async Task StartsInWrongYearsMakeTheChildNoStrangerAndLeaveItsGamesInOrder(params int[] wrong)
    {
        await using var house = new TestHouse();
        var (client, child) = await house.NewChild();
        var today = house.Clock.Now;
        for (int day = 1; day <= 2; day++)
        {
            // The assignment moves today along, so after the loop it is the last real day, from
            // which the checks at the end count on.
            await ComeOn(today = today.AddDays(1));
            string candidate = (await Planet()).List("content_candidates")[0].Text("q_type");
            await client.Post($"/users/{child}/content_shows", ("q_type", candidate));
        }
        // The order of the games after two choices on different days, kept for comparison after
        // each wrong start.
        var games = await Games();

        foreach (int year in wrong)
        {
            // For a year before 2026 the start must give 0 days away and a streak of 1; for a
            // later year it must give something else.
            Assert.Equal(year < today.Year, await ComeOn(new DateTime(year, 1, 1, 9, 0, 0)) == (0, 1));
            Assert.Equal(games, await Games());
        }
        // The first day and the two in the loop make a streak of 3, so the next real day is the
        // fourth. The wrong starts neither break nor lengthen it, and only one day counts as
        // missed.
        Assert.Equal((1, 4), await ComeOn(today.AddDays(1)));
        Assert.Equal((1, 5), await ComeOn(today.AddDays(2)));
        Assert.Equal(games, await Games());

        // Starts the app at the given moment. A text that is no number gives -1 days, so it cannot
        // pass for 0.
        async Task<(int DaysAway, int Streak)> ComeOn(DateTime now)
        {
            house.Clock.Now = now;
            var user = (await client.Post($"/users/{child}/menu", ("", "")))["user"]!;
            return (int.TryParse(user.Text("days_from_last_login"), out int days) ? days : -1, user.Int("continuous_login_days"));
        }
        Task<JsonNode> Planet() => client.Get($"/users/{child}/menu/1");
        async Task<string> Games() => string.Join(' ', (await Planet()).List("contents").Select(game => game.Text("q_type")));
    }

    [GeneratedRegex("code: ([0-9]{6})")]
    private static partial Regex Passcode();
}

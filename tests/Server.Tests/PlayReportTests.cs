/*
 * These tests check how the server books a play from its start to its report: which score stays
 * the best, what a play given up costs, when two starts are the same play, and to which day a late
 * report belongs. Start returns the play with its token and reply, and Finish or a posted Report
 * closes it; between the two a test may move the clock or start another play. The effects are read
 * from the reply of a later play or from the menu and record pages.
 */
using System.Text.Json.Nodes;

namespace Brelvox.Tests;

public sealed class PlayReportTests
{
    [Fact]
    public async Task AWorseScoreLeavesTheBestAndItsStars()
    {
        await using var house = new TestHouse();
        var (client, child) = await house.NewChild();
        var game = (await client.Get($"/users/{child}/menu/1")).List("contents")[0].Text("q_type");
        // Moves the clock before playing, so each call has a new day with fresh lives.
        async Task<JsonNode> PlayTomorrow(int score)
        {
            house.Clock.Now = house.Clock.Now.AddDays(1);
            await client.Post($"/users/{child}/menu", ("", ""));
            return await client.Play(child, game, 1, score);
        }

        var best = await PlayTomorrow(40);
        await PlayTomorrow(1);
        var next = await PlayTomorrow(2);
        // Two worse plays are needed: only the third can show whether the score of 1 replaced the
        // 40 as the best.
        Assert.Equal((40, best.Int("best_star")), (next.Int("before_best_score"), next.Int("before_best_star")));
    }

    /// <summary>
    /// The play is given up either by a stop or merely by the next start, and both must end alike.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task APlayThatWasGivenUpKeepsItsLifeAndCanNoLongerBeFinished(bool isStopped)
    {
        await using var house = new TestHouse();
        var (client, child) = await house.NewChild();
        var game = (await client.Get($"/users/{child}/menu/1")).List("contents")[0].Text("q_type");
        var givenUp = await client.Start(child, game, 1);
        if (isStopped)
            await client.Post("/play/stop", givenUp.Report(0));
        // After a crash the game never says that it stopped: it only starts again.
        var next = await client.Start(child, game, 1);

        // Two of the day's three lives are gone: the play given up has used one, and the new play
        // another.
        Assert.Equal("1 0 0", next.Reply.Row("life"));
        Assert.Equal("3003", (await client.Refused(HttpMethod.Post, "/play/finish", givenUp.Report(999))).Code);
        // The best before this play is still 0, so the refused report of 999 has left no trace.
        Assert.Equal(0, (await client.Finish(next, 40)).Int("before_best_score"));
    }

    [Fact]
    public async Task APlayBegunAtTheSameMomentOfAnotherDayIsANewOne()
    {
        await using var house = new TestHouse();
        var (client, child) = await house.NewChild();
        var game = (await client.Get($"/users/{child}/menu/1")).List("contents")[0].Text("q_type");
        async Task<int> PlayIsRepeated(int score)
        {
            // The token is a time of day without a date. Sent again on the same day it must give
            // the same play_id, as when a request is repeated; on the next day the same token must
            // open a new play, which can then be finished with a score of its own.
            var play = await client.Start(child, game, 1, token: "09:00:00.000");
            Assert.Equal(play.Reply.Int("play_id"), (await client.Start(child, game, 1, token: play.Token)).Reply.Int("play_id"));
            return (await client.Finish(play, score)).Int("score");
        }

        Assert.Equal(20, await PlayIsRepeated(20));
        house.Clock.Now = house.Clock.Now.AddDays(1);
        Assert.Equal(40, await PlayIsRepeated(40));
    }

    [Fact]
    public async Task AReportThatComesAfterMidnightCountsForTheDayOnWhichThePlayBegan()
    {
        await using var house = new TestHouse();
        var (client, child) = await house.NewChildWithStars(60, "2018-06-01");
        // Starts at 23:59 on lastDay and reports at 00:01 on the day after, so the two fall on
        // different days and, for the dates below, also on two sides of a week's or a contest's
        // end.
        async Task<JsonNode> PlayPastMidnight(DateTime lastDay, string area, string game, int stage)
        {
            house.Clock.Now = lastDay.AddDays(1).AddMinutes(-1);
            var play = await client.Start(child, game, stage, area);
            house.Clock.Now = lastDay.AddDays(1).AddMinutes(1);
            return await client.Finish(play, 300, area);
        }

        // The week ends with this Sunday, the contest with its twentieth day.
        string weekly = (await client.Get($"/users/{child}/menu/7"))["content"]!.Text("q_type");
        await PlayPastMidnight(new DateTime(2026, 5, 10), "/extra_play", weekly, 101);
        var week = await client.Get($"/users/{child}/menu/7");
        Assert.Equal(weekly, week.Text("last_week_content"));
        // The 300 points belong to the week that has ended, so the new week's first stage must
        // still be at 0.
        Assert.Equal(0, week["content"]!.List("stages")[0].Int("best_score"));

        await PlayPastMidnight(new DateTime(2026, 5, 20), "/taikai", "monthly", 21);
        var contests = (await client.Get($"/users/{child}/seiseki/3")).List("taikais");
        // The contest was over when the report came, but the play began on its last day, so the
        // result counts.
        Assert.Equal(300, contests[0]["results"]!.Int("result"));

        string game = (await client.Get($"/users/{child}/menu/1")).List("contents")[0].Text("q_type");
        await PlayPastMidnight(new DateTime(2026, 5, 25), "/play", game, 1);
        var today = await client.Get($"/users/{child}/menu/1");
        // The life was taken from the day before: after midnight all three are there, and the game
        // can be played again.
        Assert.Equal((true, "1 1 1"), (today.List("contents")[0].Flag("can_play"), today["user"]!.Row("life")));
    }
}

/*
 * Plays one game on three days in a row with the scores 40, 1 and 2, and checks that the best
 * score outlives the worse ones.
 */
using System.Text.Json.Nodes;

namespace Brelvox.Tests;

public sealed class BestScoreTests
{
    [Fact]
    public async Task AWorseScoreLeavesTheBestAndItsStars()
    {
        await using var house = new TestHouse();
        var (client, child) = await house.NewChild();
        var game = (await client.Get($"/users/{child}/menu/1")).List("contents")[0].Text("q_type");
        async Task<JsonNode> PlayTomorrow(int score)
        {
            house.Clock.Now = house.Clock.Now.AddDays(1);
            await client.Post($"/users/{child}/menu", ("", ""));
            return await client.Play(child, game, 1, score);
        }

        var best = await PlayTomorrow(40);
        await PlayTomorrow(1);
        var next = await PlayTomorrow(2);
        // The third reply tells what stood after the second play, so 40 here shows that the 1
        // replaced neither score nor stars.
        Assert.Equal((40, best.Int("best_star")), (next.Int("before_best_score"), next.Int("before_best_star")));
    }
}

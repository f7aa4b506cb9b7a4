namespace Brelvox.Tests;

public sealed class BestScoreTests
{
    [Fact]
    public async Task AWorseScoreLeavesTheBestAndItsStars()
    {
        await using var house = new TestHouse();
        var (client, child) = await house.NewChild();
        var game = (await client.Get($"/users/{child}/menu/1")).List("contents")[0].Text("q_type");
        var best = await client.Play(child, game, 1, 40);
        await client.Play(child, game, 1, 1);

        var next = await client.Play(child, game, 1, 2);
        Assert.Equal((40, best.Int("best_star")), (next.Int("before_best_score"), next.Int("before_best_star")));
    }
}

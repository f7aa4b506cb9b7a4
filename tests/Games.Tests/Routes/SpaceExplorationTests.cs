/*
 * Tests which rockets reach the goal g, first by the rules alone and then by tapping in a played
 * game. Question turns rows parted by slashes into the map's JSON.
 */
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.SpaceExploration;

namespace Brelvox.Tests.Routes;

public class SpaceExplorationTests
{
    /// <summary>
    /// Cells count from 0, row by row. In "3,d,1,g" the rocket in cell 0 flies right over d and
    /// another rocket to g, while the 1 in cell 2 points down and misses.
    /// </summary>
    [Theory]
    [InlineData("up, down", ".,1,./.,g,./.,0,.", "1 7")]
    [InlineData("left, right", ".,.,./3,g,2/.,.,.", "3 5")]
    [InlineData("the four slants", "7,.,6/.,g,./5,.,4", "0 2 6 8")]
    [InlineData("pointing off the map", "4,0,5/.,g,./6,.,7", "")]
    [InlineData("over a rock and a rocket", "3,d,1,g/.,.,.,./.,.,.,./.,.,.,.", "0")]
    [InlineData("no line goes on in the next row", ".,.,3/g,.,./.,.,.", "")]
    public void Rockets_that_arrive(string rule, string rows, string cells)
    {
        var right = new SpaceExplorationRules().Offers(Question(rows)).Where(offer => offer.IsRight);
        Assert.Equal((rule, cells), (rule, string.Join(' ', right.Select(offer => offer.Name))));
    }

    [Fact]
    public void A_miss_is_only_a_try_and_a_rocket_flies_once()
    {
        using var play = new HandPlay<SpaceExplorationController>(
            "spaceexploration",
            Question("7,.,.,.,./.,.,.,.,./.,.,.,.,./.,.,.,.,./3,.,g,.,.")
        );
        var (game, player) = (play.Game, play.Player);
        var (wrong, right) = (game.Rockets[0], game.Rockets[20]);
        Assert.NotEqual(wrong.PartnerId, right.PartnerId);
        Tap(wrong);
        // Ignored, because the first rocket is still flying.
        Tap(right);
        Assert.Equal((true, false), (wrong.IsLaunched, right.IsLaunched));

        Assert.True(player.WaitUntil(() => game.IsReady));
        Assert.True(wrong.Alive);
        Tap(wrong);
        // Still ready right after the tap, so the rocket that missed did not start again.
        Assert.True(game.IsReady);

        Tap(right);
        player.Steps(90);
        Assert.Equal((1, 0), (player.Right, player.Wrong));

        void Tap(SpaceExplorationRocket rocket) => player.Make(Gesture.Tap(rocket.Node.CanvasCentre));
    }

    private static JsonMap Question(string rows) => Json.TryParseMap($$"""{"map": ["{{rows.Replace("/", "\", \"")}}"]}""")!;
}

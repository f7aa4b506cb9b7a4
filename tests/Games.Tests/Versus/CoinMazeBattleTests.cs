/*
 * Tests the coin race on its board, then as a match with keys and pointer. In a map "/" parts the
 * rows and "," the cells; p and e are the two racers, c is a coin, "|" and "_" are walls, and
 * digits are warps. Tiles are numbered row by row from 0. Start wraps one map in a question and
 * plays it, and Winners reads the result from the labels in the players' menus.
 */
using BoardGame;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;
using Brelvox.Engine.Storage;
using Brelvox.Questions.Play;
using Brelvox.UI;
using DataController;
using Games.CoinMazeBattle;
using Games.Kit;

namespace Brelvox.Tests.Versus;

public sealed class CoinMazeBattleTests
{
    private static IInputSink Input => World.Current.Input;

    /// <param name="steps">Of the first player: Down, Left, Up, Right.</param>
    [Theory]
    [InlineData("the edge holds, and no row runs into the next", "c,p/e,c", "RU", 1, 2)]
    [InlineData("a wall holds from its own cell", "p|_,c/c,e", "RD", 0, 2)]
    [InlineData("and from the other side", "e,c_/c|,p", "LU", 3, 2)]
    [InlineData("the other racer is no obstacle", "p,e,c", "RR", 2, 0)]
    [InlineData("a coin on the start waits for a step onto it", "pc,,ec", "RL", 0, 1)]
    [InlineData("a warp leads to the first partner, and takes no coin there", "p,1,2c,2,e", "R", 2, 1)]
    [InlineData("stepping off and on leads back", "p,3,c,4,e", "RRL", 1, 1)]
    [InlineData("a coin comes before its cell's warp", "p,1c,c,2,e", "R", 1, 1)]
    [InlineData("2 and 3 are no pair, nor 0 and 9", "p,2,0,9,3,ec", "RRR", 3, 1)]
    public void A_racer_walks(string rule, string map, string steps, int tile, int coinsLeft)
    {
        var board = new CoinMazeBattleBoard(Question(map));
        foreach (var step in steps)
            if (board.Step(PlayerIndex.Player1, "DLUR".IndexOf(step)))
                board.Arrive(PlayerIndex.Player1);
        Assert.Equal((rule, tile, coinsLeft), (rule, board.PlayerCurrentTile(PlayerIndex.Player1), board.Coins.Count));
    }

    [Fact]
    public void Two_hands_on_the_keys_race_at_once_and_the_round_ends_once_with_every_coin_counted()
    {
        // Both racers need four steps: the first goes left over an empty cell to three coins, the
        // second goes right to four.
        var (player, game) = Start("c,c,c,,p/e,c,c,c,c");
        // Held through the countdown; the last two coins are taken in the same frame.
        Input.KeyPressed(Key.Left);
        Input.KeyPressed(Key.D);
        Assert.True(player.WaitUntil(() => game.stageFinishedPopup.Alpha > 0));
        Assert.Equal([3, 4], game.playerMenus.Select(menu => menu.PlayerScore));
        Assert.True(player.WaitUntil(() => game.IsDecided));
        Assert.Equal([false, true], Winners(game));

        Hand.Tap("たいせん/もういっかい");
        player.End();
        // The rematch must start from zero and undecided, without faults left from the first
        // round.
        Assert.Equal([0, 0], game.playerMenus.Select(menu => menu.PlayerScore));
        Assert.Equal((false, 0), (game.IsDecided, player.Faults.Count));
    }

    [Fact]
    public void The_mouse_races_beside_the_keys_and_a_tie_goes_to_the_first_player()
    {
        var (player, game) = Start("c,c,p/e,c,c");
        player.WaitUntil(() => game.IsReady);
        Input.KeyPressed(Key.D);
        // Pad 1 is left, in the same order as the board's directions. The hold has to last for two
        // steps, so that both racers end with two coins.
        player.Make(Gesture.Hold(game.playerMenus[0].Pads[1].Node.CanvasCentre, 0.4f));
        Assert.True(player.WaitUntil(() => game.IsDecided));
        player.End();
        Assert.Equal([2, 2], game.playerMenus.Select(menu => menu.PlayerScore));
        Assert.Equal([true, false], Winners(game));
    }

    [Fact]
    public void A_maze_that_cannot_be_read_offers_the_next_one()
    {
        // The first maze has no second racer and can't be read; the one after it is whole.
        var player = new TestPlayer("coinmazebattle", [Question("p,c"), Question("p,c,e")], Stage.test);
        player.Steps(40);
        // Takes the expected fault off the list, so that the empty list at the end speaks for the
        // second maze alone.
        Assert.True(player.Forgive("cannot be read"));
        Hand.Tap("たいせん/もういっかい");
        Assert.True(player.Solve());
        player.End();
        Assert.Empty(player.Faults);
    }

    /// <summary>
    /// A double can't hold long.MaxValue exactly, so an end value that was merely interpolated
    /// would miss it. Halfway the label must show a number strictly in between.
    /// </summary>
    [Fact]
    public void The_largest_number_runs_in_a_label_and_ends_exactly()
    {
        var label = Make.Text(Hand.NewScreen(), "", 40, new(900, 100));
        label.DOTextLong(0, long.MaxValue, 1);
        Hand.Pass(0.5);
        Assert.InRange(long.Parse(label.Text), 1, long.MaxValue - 1);
        Hand.Pass(1);
        Assert.Equal($"{long.MaxValue}", label.Text);
    }

    /// <summary>
    /// Gives one value per menu, in the order of the players.
    /// </summary>
    private static IEnumerable<bool> Winners(CoinMazeBattleController game) =>
        game.playerMenus.Select(menu =>
            menu.Node.AllBelow<Engine.Canvas.Label>().Any(label => label.Text == LocalText.Get("たいせん/かち"))
        );

    private static (TestPlayer, CoinMazeBattleController) Start(string map)
    {
        var player = new TestPlayer("coinmazebattle", [Question(map)], Stage.normal);
        return (player, (CoinMazeBattleController)player.Game);
    }

    private static JsonMap Question(string map) =>
        new()
        {
            ["name"] = map,
            ["sortingnum"] = 1L,
            ["map"] = map.Split('/').ToList<object?>(),
        };
}

/*
 * Checks a puzzle in which bombs hit the eight cells around them and monsters lose a life for each
 * hit. Rule applies taps to the board alone and compares lives and bombs left over; the second
 * test makes a failed and a successful try in the running game.
 */
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.MonsterBomb;

namespace Brelvox.Tests.Logic;

public sealed class MonsterBombTests
{
    /// <summary>
    /// 1 is floor, 0 a stone and m3 a monster with three lives. The lives left are summed over all
    /// monsters, and none falls below zero: in "0 1" both bombs hit cell 4, whose second hit is
    /// lost, while the monster in 8 keeps its life.
    /// </summary>
    [Theory]
    [InlineData("a bomb hits sides and corners", "m1,m1,m1 m1,1,m1 m1,m1,m1", 1, "4", 0, 0)]
    [InlineData("but not across the edge", "1,1,m1 1,1,m1 1,1,m1", 1, "3", 3, 0)]
    [InlineData("two bombs leave one of three lives", "1,1,1 1,m3,1 1,1,1", 3, "0 8", 1, 1)]
    [InlineData("spare hits are lost", "1,1,1 1,m1,1 1,1,m1", 3, "0 1", 1, 1)]
    [InlineData("stones and monsters take no bomb", "0,m1,1 1,1,1 1,1,1", 1, "0 1", 1, 1)]
    [InlineData("an empty stock gives none", "1,1,1 1,m2,1 1,1,1", 1, "0 1", 1, 0)]
    [InlineData("a second tap takes the bomb back", "1,1,1 1,m2,1 1,1,1", 1, "0 0", 2, 1)]
    public void Rule(string rule, string rows, int bombs, string taps, int livesLeft, int bombsLeft)
    {
        var board = new MonsterBombBoard(Question(rows, bombs));
        foreach (var cell in taps.Split(' '))
            board.Apply(int.Parse(cell));
        Assert.Equal((rule, livesLeft, bombsLeft), (rule, board.LivesLeft, board.BombCount));
    }

    [Fact]
    public void A_wrong_try_starts_over_and_a_right_one_may_keep_a_bomb()
    {
        using var play = new HandPlay<MonsterBombController>("monsterbomb", Question("1,1,1 1,m2,1 1,1,1", 3));
        var (game, player) = (play.Game, play.Player);
        void Tap(int cell) => player.Make(Gesture.Tap(game.TargetElements[cell].Node.CanvasCentre));
        void Go() => player.Make(Gesture.Tap(game.GoButton!.CanvasCentre));

        Tap(0);
        Go();
        // Comes after go, so it must place nothing: the stock stays at 2 and the monster loses one
        // life. When the game is ready again, lives and bombs are back to 2 and 3.
        Tap(1);
        player.Steps(20);
        Assert.Equal((1, 2), (game.TargetElements[4].MonsterLife, game.BombCount.Count));
        player.WaitUntil(() => game.IsReady);
        Assert.Equal((2, 3), (game.TargetElements[4].MonsterLife, game.BombCount.Count));

        // Two hits are enough for m2, so the third bomb may stay in the stock.
        Tap(0);
        Tap(1);
        Go();
        player.Steps(60);
        Assert.Equal((1, 0), (player.Right, player.Wrong));
    }

    private static JsonMap Question(string rows, long bombs) =>
        new() { ["bombnum"] = bombs, ["board"] = rows.Split(' ').ToList<object?>() };
}

/*
 * Tests the puzzle of which balloon outlives a volley of arrows and exploding barrels. Small decks
 * are drawn with letters, five cells to a row, and Question turns them into number codes.
 * Broadside works out the survivors and the chained barrels from a deck, and the last test plays
 * whole questions by tapping balloons.
 */
using Brelvox.Engine.Storage;
using Games.Archery;
using Games.BalloonsBombs;
using Games.Kit;

namespace Brelvox.Tests.Logic;

public sealed class BalloonsBombsTests
{
    /// <summary>A letter's place is its code: o balloon, arrows, T barrel, # rock, s the steep arrow 18.</summary>
    private const string Letters = ".o><^v7913T#......s";

    /// <summary>
    /// Cells count from 0, row by row. The digits point as on a number pad: 9 goes up and right,
    /// from 12 over 8 to 4. The steep arrow at 20 passes 11 and 2, so 10 survives. The order of the
    /// survivors is compared too, as in "17 9".
    /// </summary>
    [Theory]
    [InlineData("an arrow pops all before it, none behind it", "o>o.o", "0")]
    [InlineData("a rock stops it", ">o#o.", "3")]
    [InlineData("it passes arrows and barrels", ">^T.o ....o", "9")]
    [InlineData("a diagonal slips between its neighbours", "3#... oo... ..o..", "5")]
    [InlineData("up is towards the first row", "o.o.o ..... ..9..", "0 2")]
    [InlineData("a blast takes eight neighbours and no more", ".o.o. >.T#o .oo.. ..o..", "17 9")]
    [InlineData("a barrel sets off one at its corner", ">T... ..T.. ...o. ....o", "19")]
    [InlineData("but not one two cells away", ">T... ..... .T... .o...", "16")]
    [InlineData("a steep arrow goes one aside for two up", "..o.. ..... oo... ..... s....", "10")]
    public void Survivors(string rule, string rows, string cells) =>
        Assert.Equal((rule, cells), (rule, string.Join(' ', new Broadside(ShipDeck.Read(Question(rows))).Survivors)));

    [Fact]
    public void Only_a_barrel_that_no_arrow_reaches_first_counts_as_chained() =>
        Assert.Equal([7], new Broadside(ShipDeck.Read(Question(">T... ..T.. ....o"))).Chained);

    [Fact]
    public void An_unknown_level_keeps_the_last_size_and_a_short_board_is_refused()
    {
        // Level 20 falls back on the side handed in, here 6. Level 50 needs more than the 25 cells
        // it gets.
        Assert.Equal(6, ShipDeck.Read(Question("o", level: 20, cells: 49), lastSide: 6).Grid.Columns);
        Assert.Throws<FormatException>(() => ShipDeck.Read(Question("o", level: 50)));
    }

    [Theory]
    [InlineData("the only survivor", ">T..# o.... ....o", 1, BalloonLook.Smile, true)]
    [InlineData("a blast bursts it though the barrel is gone", ">T..# o.... ....o", 0, BalloonLook.Injured, false)]
    [InlineData("one of two survivors", "o...o", 0, BalloonLook.Smile, false)]
    public void Only_the_first_tap_counts(string rule, string rows, int tapped, BalloonLook look, bool isRight)
    {
        using var play = new HandPlay<BalloonsBombs>("balloonsbombs", Question(rows));
        var balloons = play.Game.Balloons.ToList();
        play.Player.Make(Gesture.Tap(balloons[tapped].Node.CanvasCentre));
        // With two balloons, 1 - tapped is the other one. Its tap comes second and must not change
        // the verdict, even where it would have been right.
        play.Player.Make(Gesture.Tap(balloons[1 - tapped].Node.CanvasCentre));
        play.Player.WaitUntil(() => play.Player.Right + play.Player.Wrong > 0);
        Assert.Equal((rule, look, isRight), (rule, balloons[tapped].Figure.Look, play.Player.Right == 1));
    }

    /// <summary>
    /// The index in Letters is the code, so T becomes 10. A dot is always 0, because IndexOf stops
    /// at the first one. A letter that isn't listed would become -1.
    /// </summary>
    private static JsonMap Question(string rows, int level = 5, int cells = 25) =>
        new()
        {
            ["level"] = level,
            ["board"] = rows.Replace(" ", "").PadRight(cells, '.').Select(c => (object?)(long)Letters.IndexOf(c)).ToList(),
        };
}

/*
 * Checks a puzzle in which lamps light the floor in four directions without waking a ghost. Rule
 * tries taps on the board alone, Play taps the running game and waits for lamps to go back, and
 * the last test darkens one ray directly. Question reads 1 as floor, 0 as a block and g as a
 * ghost, with | for a wall on the right and _ for one below.
 */
using Brelvox.Engine.Storage;
using Games.GhostMansion;
using Games.Kit;

namespace Brelvox.Tests.Logic;

public sealed class GhostMansionTests
{
    /// <summary>
    /// Light stops at blocks and walls but passes ghosts, so "1,g,g" wakes both. Taps that place
    /// nothing are skipped: with two lamps, "0 2 6" leaves cell 6 dark.
    /// </summary>
    [Theory]
    [InlineData("light goes four ways", "1,1,1 1,1,1 1,1,1", "4", "0 2 6 8", "")]
    [InlineData("the lamp's own walls", "1,1,1 1,1|_,1 1,1,1", "4", "0 2 5 6 7 8", "")]
    [InlineData("the neighbours' walls", "1,1_,1 1|,1,1 1,1,1", "4", "0 1 2 3 6 8", "")]
    [InlineData("a cell is lit before its far wall", "1,1|,1 1_,1,1 1,1,1", "0", "2 4 5 6 7 8", "")]
    [InlineData("a block shields a ghost", "1,0,g 1,0,0 1,0,0", "0", "", "")]
    [InlineData("a ghost does not", "1,g,g 1,0,0 1,0,0", "0", "", "1 2")]
    [InlineData("a cell keeps the other lamp's light", "1,1,1 0,0,0 0,0,0", "0 2 0", "", "")]
    [InlineData("ghosts and blocks take no lamp", "g,0,1 0,0,0 0,0,0", "0 1", "2", "")]
    [InlineData("an empty stock gives none", "1,0,1 0,0,0 1,0,0", "0 2 6", "6", "")]
    public void Rule(string rule, string rows, string taps, string dark, string woken)
    {
        var board = new GhostMansionBoard(Question(rows, 2));
        board.Try(taps);
        Assert.Equal((rule, dark, woken), (rule, string.Join(' ', board.DarkFloors), string.Join(' ', board.WokenGhosts)));
    }

    /// <summary>
    /// In the second case lamps on 0 and 3 leave 7 and 8 dark, so the last one returns to the
    /// stock. In the third, taking back 0 darkens only cell 1, since the lamp on 6 still reaches 0
    /// and 3.
    /// </summary>
    [Theory]
    [InlineData("a lamp that wakes a ghost goes back", 2, "1", 2, "")]
    [InlineData("the last lamp goes back while a floor is dark", 2, "0 3", 1, "0 1 3 6")]
    [InlineData("a tap takes a lamp back, and only its own light", 3, "0 6 0", 2, "0 3 6 7 8")]
    [InlineData("a lit house waits for the last lamp", 3, "0 6", 1, "0 1 3 6 7 8")]
    public void Play(string rule, int lamps, string taps, int left, string lit)
    {
        using var play = new MazePlay<GhostMansionController>("ghostmansion", Question("1,1|,0 1|,g,0 1,1,1", lamps));
        foreach (var cell in taps.Split(' ').Select(int.Parse))
        {
            play.Player.Make(Gesture.Tap(play.Game.TargetElements[cell].Node.CanvasCentre));
            // Long enough for a refused lamp to be back before the next tap.
            play.Wait(1.6f);
        }
        var shown = string.Join(' ', play.Game.Board.Grid.Cells.Where(cell => play.Game.TargetElements[cell].Illuminated));
        Assert.Equal((rule, left, lit, 0), (rule, play.Game.LampCount.Count, shown, play.Player.Right));
    }

    [Fact]
    public void A_single_ray_is_darkened_past_its_own_wall_but_no_other()
    {
        // The ray leaves cell 0 in spite of the wall on its right, darkens cell 1 and ends at that
        // cell's wall, so cell 2 stays lit.
        using var play = new MazePlay<GhostMansionController>("ghostmansion", Question("1|,1|,1 1,1,1 1,1,1", 2));
        play.Game.TargetElements.ForEach(element => element.IlluminateFloor());
        play.Game.Run(() => play.Game.DarkenDirection(0, Core.Direction.Right));
        play.Wait(0.5f);
        Assert.Equal([true, false, true], play.Game.TargetElements.Take(3).Select(element => element.Illuminated));
    }

    private static JsonMap Question(string rows, long lamps) =>
        new() { ["lightnum"] = lamps, ["board"] = rows.Split(' ').ToList<object?>() };
}

/*
 * Tests the maze in which water must reach all animals through wheels that the player turns. A
 * question has the cells, the walls between them and one digit for each wheel; IsSolved judges a
 * bare board, and WaterFlow gives the order in which the cells fill. The played tests turn a
 * wheel, press the go button and wait for the water to run.
 */
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.NemoMaze;

namespace Brelvox.Tests.Routes;

public sealed class NemoMazeTests
{
    /// <summary>
    /// Digit 0 is a falling bar and 1 a rising one. A wheel has two halves: with a falling bar,
    /// water from the left goes down and water from the right goes up. So the fountain at cell 6
    /// reaches the animal at 1 by way of 7, 8 and 5. The wall sign bars the right side of its cell,
    /// and on cell 7 it cuts that way off.
    /// </summary>
    [Theory]
    [InlineData("a falling bar turns water from the left down", "f,w,x x,g,x", ",, ,,", "0", true)]
    [InlineData("a rising one turns it up", "f,w,x x,g,x", ",, ,,", "1", false)]
    [InlineData("a wheel without a direction falls", "f,w,x x,g,x", ",, ,,", "", true)]
    [InlineData("no water goes straight through a wheel", "f,w,g x,.,x", ",, ,,", "0", false)]
    [InlineData("the other half fills from its own side", "x,g,x .,w,. f,.,.", ",, ,, ,,", "0", true)]
    [InlineData("unless a wall keeps the water from it", "x,g,x .,w,. f,.,.", ",, ,, ,|,", "0", false)]
    [InlineData("a wall bars both ways", "g,.,f", "|,,", "", false)]
    [InlineData("water runs on past an animal", "f,g,g", ",,", "", true)]
    [InlineData("rocks let none on", "f,x,g", ",,", "", false)]
    [InlineData("and gives none to a wheel beside it", "f,x,x .,w,g x,.,x", ",, ,, ,,", "0", false)]
    [InlineData("only the last fountain runs", "g,f,x,f", ",,,", "", false)]
    public void Waters(string rule, string maze, string bars, string directions, bool all) =>
        Assert.Equal((rule, all), (rule, new NemoMazeBoard(Question(maze, bars, directions)).IsSolved));

    [Fact]
    public void Water_spreads_ring_by_ring()
    {
        var flow = new WaterFlow(new NemoMazeBoard(Question(".,.,. .,f,. .,.,.", ",, ,, ,,", "")));
        // Each level holds the cells that are one step further from the fountain: the middle, its
        // four neighbours, then the corners.
        Assert.Equal(["4", "1357", "0268"], flow.Levels.Select(level => string.Concat(level.Select(puddle => puddle.Cell))));
    }

    [Fact]
    public void A_board_without_wheels_can_be_handed_in()
    {
        using var play = new MazePlay<NemoMazeController>("nemomaze", Question("f,.,g", ",,", ""));
        play.Player.Make(Gesture.Tap(play.Game.GoButton!.CanvasCentre));
        play.Wait(3);
        Assert.Equal(1, play.Player.Right);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_a_wrong_try_the_water_is_gone_and_the_wheels_stay(bool useScaleAnimation)
    {
        using var play = new MazePlay<NemoMazeController>("nemomaze", Question("f,w,x x,g,x", ",, ,,", "0"));
        play.Game.useScaleAnimation = useScaleAnimation;
        // The wheel starts in the right position, so the first call turns it wrong and the second
        // turns it back. That works just if the wrong try leaves the wheel as it was.
        void TurnAndGo()
        {
            play.Player.Make(Gesture.Tap(play.Game.Field.Find("tile1")!.CanvasCentre));
            play.Wait(0.5f);
            play.Player.Make(Gesture.Tap(play.Game.GoButton!.CanvasCentre));
            play.Wait(3);
        }
        TurnAndGo();
        Assert.Equal((0, 0, "1"), (play.Player.Right, play.Player.Wrong, play.Game.Board.Key));
        Assert.Empty(play.Game.Field.Find("water")!.Children);
        TurnAndGo();
        Assert.Equal(1, play.Player.Right);
    }

    private static JsonMap Question(string maze, string bars, string directions) =>
        new()
        {
            ["maze"] = maze.Split(' ').ToList<object?>(),
            ["bar"] = bars.Split(' ').ToList<object?>(),
            ["bar_dir"] = directions.Select(digit => (object?)(long)(digit - '0')).ToList(),
        };
}

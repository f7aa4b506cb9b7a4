/*
 * Tests a maze walked on a battery of three steps, which has to end each third step on a goal or a
 * charging cell. Cells are joined by the links in "path", each written as two pairs of column and
 * row. The solver covers the rules, a running game the step that fails.
 */
using Brelvox.Engine.Storage;
using Games.HungryMaze;
using Games.Tiles;

namespace Brelvox.Tests.Walking;

public class HungryMazeTests
{
    private const string Line = """["00-10", "20-10", "20-30", "30-40"]""";

    /// <summary>
    /// 1 is an oasis and 0 a plain cell. With two starts the walker begins on the later one, and
    /// the other charges on the way.
    /// </summary>
    [Theory]
    [InlineData("the third step may end on the goal", """["s,0,0,g,0"]""", Line, "Right Right Right")]
    [InlineData("or on an oasis", """["s,0,0,1,g"]""", Line, "Right Right Right Right")]
    [InlineData("but on no plain cell", """["s,0,0,0,g"]""", Line, "none")]
    [InlineData("a start charges too", """["g,0,s,0,s"]""", Line, "Left Left Left Left")]
    [InlineData("neighbours need a link", """["s,g", "0,0"]""", """["00-01", "01-11", "10-11"]""", "Down Right Up")]
    public void Solves(string rule, string maze, string path, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("hungrymaze", $$"""{"maze": {{maze}}, "path": {{path}}}""")));

    [Fact]
    public void The_step_that_empties_the_battery_is_taken_back_and_the_pads_work_again()
    {
        using var play = new MazePlay<HungrymazeController>(
            "hungrymaze",
            Json.TryParseMap($$"""{"maze": ["s,0,0,0,g"], "path": {{Line}}}""")!
        );
        play.Press("right right right");
        Assert.Equal((new TilePosition(2, 0), 1), (play.Game.Board.PlayerPos, play.Game.Board.BatteryCount));
        // The undo leads to column 1 with two steps left, and the step left reaches the start,
        // which charges back to 3.
        play.Press("undo left");
        Assert.Equal((new TilePosition(0, 0), 3), (play.Game.Board.PlayerPos, play.Game.Board.BatteryCount));
    }
}

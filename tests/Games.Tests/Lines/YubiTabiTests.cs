/*
 * Tests the finger-guided walk along a road, first on the maze's geometry alone and then in a
 * running game. Both use the same straight road, 100 wide, from -400,0 to 400,0. Strokes are
 * written in the field's own coordinates and turned into canvas points before they are played.
 */
using System.Numerics;
using Brelvox.Engine.Storage;
using Games.Kit.Paths;
using Games.YubiTabi;

namespace Brelvox.Tests.Lines;

public class YubiTabiTests
{
    private const string Road = """{"width": 100, "roads": ["-400,0 400,0"]}""";

    private static readonly RoadMaze Maze = new(Json.TryParseMap(Road)!);

    [Fact]
    public void The_walker_stops_at_the_last_sample_on_the_road()
    {
        var (target, rayFlag) = Maze.GetNextMovePos(Vector2.Zero, new(0, 120));
        // The road reaches 50 to either side, so 48 is still on it. The flag is false, as the
        // wanted 120 is not reached.
        Assert.Equal(("0,48", false), (Polyline.Write([target]), rayFlag));
    }

    /// <summary>
    /// Offsets are fractions of the goal's size. Downwards the limit lies between 0.2 and 0.3,
    /// while 0.44 upwards is still inside.
    /// </summary>
    [Theory]
    [InlineData(0, -0.2f, true)]
    [InlineData(0, -0.3f, false)]
    [InlineData(0, 0.44f, true)]
    [InlineData(0.39f, 0, true)]
    [InlineData(-0.41f, 0, false)]
    public void The_goal_reaches_further_up_than_down(float x, float y, bool isInside) =>
        Assert.Equal(isInside, Maze.CheckWithinGoal(Maze.Goal + new Vector2(x, y) * RoadMaze.GoalSize));

    /// <summary>
    /// A semicolon lifts the finger. In the shaky case 70 is off the road, yet the walker keeps up.
    /// After straying to 280 the finger must come back to where the walker was left: -150 is too
    /// far away, -400 is not.
    /// </summary>
    [Theory]
    [InlineData("a flick", "-400,0 400,0", true)]
    [InlineData("a shaky hand", "-400,0 -200,70 0,-70 200,70 400,0", true)]
    [InlineData("a broken stroke", "-400,0 0,0;0,20 400,0", true)]
    [InlineData("the walker must be touched", "-200,0 400,0", false)]
    [InlineData("it lets go of a finger that strays", "-400,0 -400,280 -150,280 -150,0 400,0", false)]
    [InlineData("and is picked up again", "-400,0 -400,280 -400,0 400,0", true)]
    public void Strokes(string rule, string strokes, bool arrives)
    {
        using var play = new HandPlay<YubiTabiController>(
            "yubitabi",
            $$"""
            "maze": 0, "named_recipes": {"maze_0": {{Road}} }
            """
        );
        var field = play.Find<YubiTabiMazeField>();
        foreach (var stroke in strokes.Split(';'))
            play.Stroke(0, Polyline.Parse(stroke).Select(field.Node.ToCanvas));
        Assert.Equal((rule, arrives), (rule, field.GoalFlag));
    }
}

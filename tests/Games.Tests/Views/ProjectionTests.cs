/*
 * Tests the game that asks whether a stack of cubes fits through a wall. LevelData is read
 * directly to check the hole and the blocked cells, and then the game is played to see the stack
 * slide, stop and return. Keys adds a wall, written as rows of 0 and 1, to the same stack.
 */
using Brelvox.Engine.Effects;
using Brelvox.Engine.Storage;
using Games.Projection;

namespace Brelvox.Tests.Views;

public class ProjectionTests
{
    // Two cubes in front, one behind the left of them, and two more on top of that one.
    private const string Stack = """ "cubes": [["1,1", "1,0"], ["0,0", "1,0"], ["0,0", "1,0"]], "tiles_row": 5 """;

    /// <summary>
    /// Cells are written as column and row, counted from 0 at the lower left, while the wall's rows
    /// are listed from the top. Without a wall the hole is the stack's own outline, 11 12 13 21.
    /// The second wall opens 11 21 22 23, so 12 and 13 are blocked, which makes 2.
    /// </summary>
    [Theory]
    [InlineData("", "11 12 13 21", 0)]
    [InlineData("11111 11011 11011 10011 11111", "11 21 22 23", 2)]
    [InlineData("1111 1111 1011 1001", "10 11 20", 1)]
    public void The_stack_stands_before_the_middle_of_the_wall(string wall, string hole, int blocked)
    {
        var level = new LevelData(Json.TryParseMap($"{{{Keys(wall)}}}")!);
        Assert.Equal(hole, string.Join(' ', level.Hole.Cells.Order().Select(cell => $"{cell.Column}{cell.Row}")));
        Assert.Equal(blocked, level.Blocked().Count);
    }

    /// <summary>
    /// No wall key at all, three cubes for two tiles, and a figure without a cube.
    /// </summary>
    [Theory]
    [InlineData(Stack)]
    [InlineData(""" "cubes": [["1,1,1"]], "tiles_row": 2, "fakepanel": [] """)]
    [InlineData(""" "cubes": [["0"]], "tiles_row": 3, "fakepanel": [] """)]
    public void Says_what_cannot_be_read(string keys) =>
        Assert.Throws<FormatException>(() => new LevelData(Json.TryParseMap($"{{{keys}}}")!));

    /// <summary>
    /// Both answers are right, so the stop depends on the wall alone: 9 when the stack passes, 5.38
    /// when a cube meets a tile.
    /// </summary>
    [Theory]
    [InlineData("", "true", "Correct True", 9)]
    [InlineData("11111 11011 11011 10011 11111", "false", "Correct False", 5.38f)]
    public void The_stack_slides_until_a_cube_meets_a_tile_and_is_put_back(string wall, string button, string answer, float stop)
    {
        using var play = new SolidPlay<ProjectionController>("projection", Keys(wall));
        var stack = play.Game.blockFactory.Node;
        play.Press(button);
        play.WaitForAnswer();
        Assert.Equal(answer, play.Answers.Single());
        Assert.Equal(stop, stack.Position.Z, 0.01f);
        Assert.True(play.Player.WaitUntil(() => play.Game.IsReady));
        Assert.Equal(-1, stack.Position.Z);
    }

    /// <summary>
    /// The stack passes in both cases, so "false" is a wrong answer and earns no stars.
    /// </summary>
    [Theory]
    [InlineData("true", true)]
    [InlineData("false", false)]
    public void A_stack_that_passes_gets_stars_only_when_the_child_said_so(string button, bool hasStars)
    {
        using var play = new SolidPlay<ProjectionController>("projection", Keys(wall: ""));
        play.Press(button, pause: 1.1f);
        Assert.Equal(hasStars, play.Game.blockFactory.Marker.AllBelow<Particles>().Any());
    }

    /// <summary>
    /// Turns "101 111" into "1,0,1","1,1,1". An empty text gives an empty list, not a list with one
    /// empty row.
    /// </summary>
    private static string Keys(string wall) =>
        $"{Stack}, \"fakepanel\": [{string.Join(',', wall.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(row => $"\"{string.Join(',', row.ToCharArray())}\""))}]";
}

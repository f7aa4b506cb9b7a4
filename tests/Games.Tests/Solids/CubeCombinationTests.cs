/*
 * Tests the game in which a part sinks onto a figure and the whole has to be recognised: reading
 * the layers, finding unfair questions, and the sinking itself. Keys adds the same two false
 * shapes to whatever cubes a test gives.
 */
using Brelvox.Engine.Storage;
using Games.CubeCombination;
using Games.Kit.Solids;

namespace Brelvox.Tests.Solids;

public class CubeCombinationTests
{
    private const string OnTheBackRow = """[["1,1", "1,0"], ["2,2", "0,0"]]""";

    [Fact]
    public void The_last_row_is_in_front_and_a_column_casts_one_shadow()
    {
        // The outer list goes upwards, its rows from back to front. A 1 belongs to the figure, a 2
        // or 3 to the part, and the two part cubes at 1,1 share one shadow on the ground.
        var puzzle = CubeCombinationPuzzle.Read(Question("""[["0, 2", "1,0"], ["3,2", "0,0"]]"""));
        Assert.Equal([new Cube(0, 0, 0)], puzzle.Figure.Cubes);
        Assert.Equal([new Cube(1, 0, 1), new Cube(0, 1, 1), new Cube(1, 1, 1)], puzzle.Part.Cubes);
        Assert.Equal([new Cube(1, 0, 1)], puzzle.Shadows);
    }

    /// <summary>
    /// First a figure cube lies above the part, then the part has an empty place below it, and last
    /// the whole equals the first false shape.
    /// </summary>
    [Theory]
    [InlineData("""[["1,2", "1,0"], ["1,1", "0,0"]]""", "in the way of the part")]
    [InlineData("""[["1,0", "1,0"], ["0,2", "0,0"]]""", "lands on nothing")]
    [InlineData("""[["1,1", "1,0"], ["2,0", "0,0"]]""", "2 right answers")]
    public void The_check_finds_unfair_questions(string cubes, string fault) =>
        Assert.Contains(fault, string.Concat(new CubeCombinationRules().Check(Question(cubes))));

    [Fact]
    public void The_part_sinks_a_step_each_second_and_rests_in_its_place()
    {
        using var play = new SolidPlay<CubeCombinationController>("cubecombination", Keys(OnTheBackRow));
        var part = play.Game.Part!.Node;
        var start = part.Y;
        play.Wait(10);
        // The tolerance of 0.11 allows for one small step more or less.
        Assert.Equal(start - 1, part.Y, 0.11f);
        play.Wait(20);
        Assert.Equal(0, part.Y);
        play.Player.Solve();
        play.WaitForAnswer();
        Assert.Equal(["Correct"], play.Answers);
    }

    private static JsonMap Question(string cubes) => Json.TryParseMap($"{{{Keys(cubes)}}}")!;

    private static string Keys(string cubes) =>
        $""" "cubes": {cubes}, "fakecubes1": [["1,1", "1,0"], ["1,0", "0,0"]], "fakecubes2": [["1,1", "1,1"]] """;
}

/*
 * Tests the counting of stacked cubes: a play in which they fly off after the answer, and the
 * rules that refuse unfair stacks. Each digit in heights is the height of one column, so 21 and 10
 * make 2 + 1 + 1 + 0 = 4 cubes.
 */
using Brelvox.Engine.Storage;
using Games.Count;

namespace Brelvox.Tests.Solids;

public sealed class CountTests
{
    [Theory]
    [InlineData("\"21\", \"10\"", 4, "Correct 4")]
    [InlineData("\"222\", \"232\", \"222\"", 19, "Correct 19")]
    [InlineData("\"222\", \"232\", \"222\"", 17, "Incorrect 17")]
    public void Hidden_cubes_count_too_and_all_fly_off_from_the_top(string heights, int entered, string told)
    {
        using var play = new SolidPlay<CountController>("count", $$""" "recipe": {"heights": [{{heights}}]} """);
        var cubes = play.Game.Plate.Floor.Children.Select(cube => (Node: cube, Layer: cube.Y)).ToList();
        foreach (var gesture in play.Game.Show($"{entered}"))
            play.Make(gesture);
        Assert.True(play.Player.WaitUntil(() => cubes.Exists(cube => cube.Node.Y > 4)));
        // Once the first cube has risen above 4, the lowest layer must still be lying on the
        // floor: the stack goes from the top down.
        Assert.All(cubes.Where(cube => cube.Layer == 0), cube => Assert.Equal(0, cube.Node.Y));
        play.WaitForAnswer();
        Assert.Equal([told], play.Answers);
        Assert.All(cubes, cube => Assert.True(cube.Node.Y > 4));
    }

    /// <summary>
    /// The second stack has a column of five; the third has an empty column walled in by columns of
    /// three.
    /// </summary>
    [Theory]
    [InlineData("\"21\", \"10\"", null)]
    [InlineData("\"51\"", "has cubes too high to fly off")]
    [InlineData("\"333\", \"303\", \"333\"", "has a pit that can't be looked into")]
    public void Unfair_stacks_are_found(string heights, string? fault) =>
        Assert.Equal(
            fault,
            new CountRules().Check(Json.TryParseMap($$"""{"recipe": {"heights": [{{heights}}]} }""")!).SingleOrDefault()
        );
}

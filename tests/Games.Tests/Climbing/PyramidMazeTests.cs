/*
 * Checks the pyramid maze, where a step may go up or down by one block at most. Hand-made mazes
 * are solved or refused, one rule about hidden tops is asked directly, and the rest is played. A
 * cell is its height, with s or g added for start and goal; without digits the height is 0.
 */
using Games.Kit;
using Games.PyramidMaze;

namespace Brelvox.Tests.Climbing;

public class PyramidMazeTests
{
    /// <summary>
    /// In the last case the start is cell 1 and the goal cell 2. They follow each other in the list
    /// but lie in different rows, and the stacks of 5 block the other ways.
    /// </summary>
    [Theory]
    [InlineData("one block up at a time", """["0s,1,2", "0,0,3", "0,0,4g"]""", "Right Right Down Down")]
    [InlineData("one block down, or level", """["2s,4", "1,1g"]""", "Down Right")]
    [InlineData("two up are too many", """["s,2", "2,2g"]""", "none")]
    [InlineData("two down as well", """["2s,0", "0,g"]""", "none")]
    [InlineData("no digits are no blocks", """["s,", "5,1g"]""", "Right Down")]
    [InlineData("heights of two digits", """["9s,10", "1,11g"]""", "Right Down")]
    [InlineData("a row does not go on in the next", """["5,s", "g,5"]""", "none")]
    public void Solves(string rule, string maze, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("pyramidmaze", $$"""{"maze": {{maze}}}""")));

    [Theory]
    [InlineData("""["s,1,g", "1,1,1"]""")]
    [InlineData("""["s,x", "1,g"]""")]
    [InlineData("""["s,-1", "1,g"]""")]
    [InlineData("""["s,2000000000", "1,g"]""")]
    public void Says_what_cannot_be_read(string maze) =>
        Assert.Throws<FormatException>(() => HandMade.Solution("pyramidmaze", $$"""{"maze": {{maze}}}"""));

    /// <summary>
    /// The stack asked about is cell 0 of a two by two grid with height 0; the others are its
    /// neighbours to the right and below and the one across the corner. Being one higher on all
    /// sides hides nothing, two higher on one side is enough.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 1, false)]
    [InlineData(2, 0, 0, true)]
    [InlineData(0, 0, 2, true)]
    public void A_stack_two_higher_hides_the_one_behind_it(int right, int left, int front, bool hides) =>
        Assert.Equal(hides, PyramidMazeRules.HidesATop(new CellGrid(2, 2), [0, right, left, front]));

    [Theory]
    [InlineData("up_right", true)]
    [InlineData("down_left", false)]
    public void The_fox_jumps_on_the_spot_before_a_climb_and_teeters_before_a_drop(string pad, bool jumps)
    {
        // From height 2 on the middle cell, up leads to 4 and down to 0, both too far. Only 3 and
        // 1 at the sides can be entered, hence the two guides once he rests.
        using var play = new MazePlay<PyramidMazeController>("pyramidmaze", """["4g,4,4", "3,2s,1", "0,0,0"]""");
        int Guides() => play.Game.Node.WithAllBelow().Count(node => node.Name == "guide");
        // The short pause looks into the middle of the motion, when the guides are hidden.
        play.Press(pad, pause: 0.05f);
        var dust = play.Game.Node.Find("dust")!.Get<Engine.Canvas.Image>()!;
        Assert.Equal((jumps, 0), (dust.Alpha > 0, Guides()));
        play.Wait(1);
        Assert.Equal((4, 2), (play.Game.Board.CurrentTile, Guides()));
    }

    [Fact]
    public void The_goal_can_be_skipped_to_and_answers_once()
    {
        using var play = new MazePlay<PyramidMazeController>("pyramidmaze", """["s,2", "2,2g"]""");
        // The second call comes before the answer to the first and must not add another.
        play.Game.NextChangedQuestion();
        play.Game.NextChangedQuestion();
        play.Wait(3);
        Assert.Equal(1, play.Player.Right);
    }
}

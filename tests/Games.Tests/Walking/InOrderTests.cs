/*
 * Checks the maze in which numbered keys are taken in order, first on questions written by hand
 * and then in a running play. Solves gives a maze to HandMade.Solution and compares the moves
 * found, while MazePlay presses pads and lets time pass. Rows are comma lists whose outermost
 * cells form a border.
 */
using Games.InOrder;

namespace Brelvox.Tests.Walking;

public class InOrderTests
{
    /// <summary>
    /// The rule stands on both sides only to name the case when it fails. In the third case 1 lies
    /// right of S but is refused until 0 is taken, hence the way down over X.
    /// </summary>
    [Theory]
    [InlineData("without keys the goal is open", """[",,,", ",S,G,", ""]""", "Right")]
    [InlineData("the goal waits for the last key", """[",,,", ",S,G,", ",0,1,", ""]""", "Down Right Up")]
    [InlineData("a key waits for its turn", """[",,,,", ",S,1,G,", ",X,0, ,", ""]""", "Down Right Up Right")]
    [InlineData("a pad that was left has sunk", """[",,,,", ",0,S,G,", ""]""", "none")]
    [InlineData("the border holds no pad", """["X,X,X,X,X", "X,S, ,G,X", "X,X,X,X,X"]""", "none")]
    [InlineData("a short row has its own border", """[",,,,", ",S, ,G,", ",X,X,X", ""]""", "none")]
    public void Solves(string rule, string maze, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("inorder", $$"""{"maze": {{maze}}}""")));

    [Theory]
    [InlineData("""{"maze": [",,,", ",S,G,X,", ""]}""")]
    [InlineData("""{"maze": [",,,,", ",S,?,G,", ""]}""")]
    [InlineData("{}")]
    public void Says_what_cannot_be_read(string question) =>
        Assert.Throws<FormatException>(() => HandMade.Solution("inorder", question));

    [Theory]
    [InlineData("down_right")]
    [InlineData("undo")]
    public void After_time_over_a_pad_does_nothing(string pad)
    {
        // Time runs out after key 0, with 1 next on the right. A pad that still worked would raise
        // CurrentKeyNum to 1 or lower UndoSteps to 0.
        using var play = new MazePlay<InOrderController>("inorder", """[",,,,,", ",S,0,1,G,", ""]""");
        play.Press("down_right");
        play.Game.TimeOver();
        play.Press(pad);
        Assert.Equal((0, 1), (play.Game.Board.CurrentKeyNum, play.Game.UndoSteps));
    }

    [Fact]
    public void Undo_brings_back_the_key_and_the_leaf_that_is_still_sinking()
    {
        using var play = new MazePlay<InOrderController>("inorder", """[",,,,", ",S,0,G,", ""]""");
        // After 0.35 seconds the leaf is still sinking, so undo has to cancel that as well as step
        // back.
        play.Press("down_right", pause: 0.35f);
        Assert.Equal(0, play.Game.Board.CurrentKeyNum);
        play.Press("undo");
        Assert.Equal(1, play.Game.Node.Find("leaf")!.Zoom);
        Assert.True(play.Game.Node.Find("key") is { IsActive: true, Zoom: 1 });
    }

    [Fact]
    public void The_undo_pad_covers_no_corner_of_the_slanted_pads()
    {
        using var play = new MazePlay<InOrderController>("inorder", """[",,,", ",S,G,", ""]""");
        var undo = play.Game.UndoButton!.Node;
        // Compares distances across only: half of both widths must fit between the centres, the
        // pad's width scaled by its zoom. 0.01 allows for float rounding.
        Assert.All(
            undo.Parent!.Children.Where(pad => pad != undo),
            pad => Assert.True(MathF.Abs(pad.X - undo.X) + 0.01f >= (pad.Size.X * pad.Zoom + undo.Size.X) / 2)
        );
    }
}

/*
 * Checks the pyramid maze with a hammer, in which the walker faces a way and can lower the stack
 * before it. Small mazes written by hand go through the solver, and one is played with pads,
 * hammer and undo. A cell is written as its height, with s for the start and g for the goal.
 */
using Core;
using Games.ExPyramidMaze;

namespace Brelvox.Tests.Climbing;

public class ExPyramidMazeTests
{
    /// <summary>
    /// In the second case the stack to the right is two higher, so the first Right only turns;
    /// Break makes 3 into 2, and the next Right climbs it.
    /// </summary>
    [Theory]
    [InlineData("it faces down at first, and each blow takes one block", """["0s,9", "3,2g"]""", "Break Break Down Right")]
    [InlineData("a pad towards a high stack turns it there", """["1s,3", "9,3g"]""", "Right Break Right Down")]
    [InlineData("the goal cannot be hammered", """["0s,0", "2g,0"]""", "none")]
    [InlineData("nor can a drop be mended", """["2s,0", "0,0g"]""", "none")]
    [InlineData("a stack one higher that is faced already can be levelled", """["1s,9", "2,0g"]""", "Break Down Right")]
    public void Solves(string rule, string maze, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("expyramidmaze", $$"""{"maze": {{maze}}}""")));

    [Fact]
    public void Undo_takes_back_blows_and_steps_with_their_facing_but_no_turns()
    {
        // The walker starts on cell 6, the lower left. Cell 5, whose height is watched, lies right
        // of the middle cell 4.
        using var play = new MazePlay<ExPyramidMazeController>("expyramidmaze", """["9g,9,9", "0,0,3", "0s,0,0"]""");
        (int Cell, Direction Facing, int Height, bool Hammer) State()
        {
            var board = (ExPyramidMazeBoard)play.Game.Board;
            return (
                board.CurrentTile,
                board.PlayerFacePos,
                board.TileFloorLayer[5],
                !play.Game.HammerButton.disabledButton!.ActiveSelf
            );
        }
        play.Press("up_right down_right");
        play.TapNamed(ExPyramidMazeBoard.Break);
        // Cell 1 is 9 high, so this press only turns. It gets no undo of its own: the next undo
        // takes back the blow and the facing together.
        play.Press("up_right");
        Assert.Equal((4, Direction.Up, 2, true), State());
        play.Press("undo");
        Assert.Equal((4, Direction.Right, 3, true), State());
        play.Press("undo");
        // The hammer is off here because the walker faces the goal on cell 0.
        Assert.Equal((3, Direction.Up, 3, false), State());
        play.Press("down_left undo");
        Assert.Equal((3, Direction.Up, 3, false), State());
        play.Press("undo");
        Assert.Equal((6, Direction.Down, 3, false), State());
    }
}

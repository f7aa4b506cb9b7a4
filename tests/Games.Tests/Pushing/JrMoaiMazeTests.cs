/*
 * Checks how the statue maze shows a push that fails and how its pads invite the first press. Both
 * tests play the same small maze, in which one push brings the statue to the right edge and the
 * next cannot move it.
 */
using Games.JrMoaiMaze;
using Games.Kit;

namespace Brelvox.Tests.Pushing;

public class JrMoaiMazeTests
{
    private const string Maze = """["s,o,.", ".,.,g"]""";

    [Fact]
    public void A_push_that_moves_nothing_takes_one_and_a_half_steps_and_leaves_all_in_place()
    {
        using var play = new MazePlay<JrMoaiMazeController>("jrmoaimaze", Maze);
        var cells = new CellField(play.Game.Board.Grid);
        play.Press("right");
        // The statue is now in the corner, so this press moves nothing. The game is still busy
        // after the short pause and ready after the next one, with only the first push counted as
        // a step.
        play.Press("right", pause: 0.3f);
        Assert.False(play.Game.IsReady);
        play.Wait(0.25f);
        var (walker, statue) = (play.Game.Node.GetBelow<JrMoaiMazePlayer>()!, play.Game.Node.GetBelow<JrMoaiMazeBlock>()!);
        Assert.Equal(
            (true, 1, cells.At(1), cells.At(2)),
            (play.Game.IsReady, play.Game.UndoSteps, walker.Node.Anchored, statue.Node.Anchored)
        );
    }

    [Fact]
    public void The_pads_beat_through_a_new_question_until_the_first_press_even_a_bump()
    {
        using var play = new MazePlay<JrMoaiMazeController>("jrmoaimaze", Maze);
        play.Game.Restart();
        Assert.Equal(1.2f, LargestZoom(), 0.03f);
        play.Press("up");
        Assert.Equal(1, LargestZoom());

        // Max runs one frame for each item and keeps the peak. Frames may fall just beside the
        // peak, hence the tolerance for 1.2.
        float LargestZoom() =>
            Enumerable
                .Range(0, 40)
                .Max(_ =>
                {
                    play.Player.Steps(1);
                    return play.Game.Node.Find("button area")!.Zoom;
                });
    }
}

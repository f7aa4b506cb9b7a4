/*
 * Plays small mazes through their buttons and checks how presses, undo, restart and the end of
 * time act on a move that is still being shown. Each play is disposed at the end of its test,
 * which also asserts that no fault was logged.
 */
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.ThroughMaze;
using Games.TrampolineMaze;

namespace Brelvox.Tests;

public class PadMazeTests
{
    /// <summary>
    /// Seven cells in one row: the player starts at 0 and the goal is at 6, so three steps do not
    /// end the play.
    /// </summary>
    private const string Corridor = """["s,.,.,.,.,.,g"]""";

    [Theory]
    [InlineData(0.25f, 1)]
    [InlineData(0.8f, 3)]
    public void A_slow_tap_is_one_step_and_a_held_pad_walks_on(float seconds, int steps)
    {
        using var play = new MazePlay<TrampolineMazeController>("trampolinemaze", Corridor);
        play.Hold("right", seconds);
        play.Wait(1);
        Assert.Equal(steps, play.Game.Board.Player);
    }

    [Fact]
    public void Undo_waits_for_the_move_and_skips_bumps()
    {
        using var play = new MazePlay<TrampolineMazeController>("trampolinemaze", Corridor);
        play.Press("right up");
        // The bump upwards left the player on 1. This undo comes while the step to 2 is running
        // and is dropped, not kept for later, or the player would be back on 1. The two undos
        // below then reach 0, so the bump took up none of them.
        play.Press("right undo", pause: 0);
        play.Wait(1);
        Assert.Equal(2, play.Game.Board.Player);
        play.Press("undo undo");
        Assert.Equal(0, play.Game.Board.Player);
    }

    [Fact]
    public void A_restart_on_the_way_to_the_goal_leaves_nothing_of_that_move()
    {
        using var play = new MazePlay<TrampolineMazeController>("trampolinemaze", """["s,j,j,g"]""");
        play.Press("right", pause: 0.3f);
        play.Game.Restart();
        play.Wait(2);
        Assert.Equal(0, play.Player.Right);
        // Compares the walker's place on the screen, as the board alone would not show a movement
        // that went on after the restart.
        Assert.Equal(new CellField(play.Game.Board.Grid).At(0), play.Game.Node.GetBelow<MazeWalker>()!.Node.Anchored);
    }

    [Fact]
    public void An_arrival_after_the_time_is_up_is_no_answer()
    {
        using var play = new MazePlay<TrampolineMazeController>("trampolinemaze", """["s,j,j,j,j,j,j,j,j,g"]""", seconds: 1.5f);
        play.Press("right", pause: 5);
        // That the board is solved shows that the move did lead to the goal, so the missing answer
        // is due to the time.
        Assert.True(play.Game.Board.IsSolved && play.Player.IsOver);
        Assert.Equal(0, play.Player.Right);
    }

    [Fact]
    public void The_jelly_has_won_at_the_press_while_its_last_step_is_still_shown()
    {
        using var play = new MazePlay<ThroughMazeController>(
            "throughmaze",
            Json.TryParseMap("""{"playertype": 0, "maze": ["bbb", "bs.", "bbb"]}""")!
        );
        play.Press("right", pause: 0);
        Assert.True(play.Game.UndoButton!.disabledButton!.ActiveSelf);
        play.Wait(3);
        Assert.Equal(1, play.Player.Right);
    }
}

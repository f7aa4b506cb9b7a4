/*
 * Tests falling, reversed gravity and crushing in the gravity maze, on bare boards and in running
 * play. Maze turns rows into a question and After plays moves and prints the cells;
 * ExGravityMazeTests uses both as well. The play tests watch what a board can't show: animation,
 * undo steps, repeated input and sound.
 */
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Core;
using Games.GravityMaze;
using Games.Kit;

namespace Brelvox.Tests.Falling;

public class GravityMazeTests
{
    /// <summary>
    /// In the first case the player steps from 0 to 1, finds no floor there and falls through 4 to
    /// 7. "Up" reverses gravity, so a floor mark then stops whatever rises from the cell beneath
    /// it.
    /// </summary>
    [Theory]
    [InlineData("off a floor it falls", "s_,.,g/.,.,./.,.,.", "Right", "7:")]
    [InlineData("it lands on a rock", "s_,.,g/.,r,.", "Right", "1: 4")]
    [InlineData("a rock bars the way", "s,r_,g/.,.,.", "Right", "0: 1")]
    [InlineData("a floor is a ceiling too", "._,.,g/.,.,./s,.,.", "Up", "3:")]
    [InlineData("so is the floor of the goal", "g,./.,./s,.", "Up", "2:")]
    [InlineData("rocks stack below the ceiling", ".,.,g/.,r,./s,r,.", "Up", "0: 1 4")]
    [InlineData("and come back", ".,.,g/.,r,./s,r,.", "Up Up", "6: 4 7")]
    [InlineData("a reversal on a rock is refused", ".,g/s,./r,.", "Up", "2: 4")]
    [InlineData("upside down it falls upwards", "._,.,g/s,.,.", "Up Right", "1:")]
    public void Moves_leave_player_and_rocks(string rule, string rows, string moves, string cells) =>
        Assert.Equal((rule, cells), (rule, After(new GravityMazeBoard(Maze(rows)), moves)));

    [Fact]
    public void Only_the_first_two_rocks_of_a_stack_come_down_on_the_player() =>
        Assert.Equal([0, 1], new GravityMazeBoard(Maze("s,g/r,./r,./r,.")).Flip().Crushing);

    [Fact]
    public void A_crush_is_shown_and_taken_back_and_leaves_nothing_to_undo()
    {
        using var play = new MazePlay<GravityMazeController>("gravitymaze", Maze(".,g/s,./r,."));
        var (player, rock) = (play.Game.Node.Find("Player")!, play.Game.Node.Find("Rock")!);
        var before = (player.Anchored, player.Angle, rock.Anchored);
        play.Press("up", pause: 0.4f);
        Assert.True(rock.Y > before.Item3.Y);
        // This press comes while the crush is still shown. The cell on the right is free, so the
        // player would end elsewhere if it counted.
        play.Press("right", pause: 1.5f);
        Assert.Equal(before, (player.Anchored, player.Angle, rock.Anchored));
        Assert.Equal(0, play.Game.UndoSteps);
    }

    [Fact]
    public void A_held_gravity_button_turns_once()
    {
        using var play = new MazePlay<GravityMazeController>("gravitymaze", Maze(".,./s,g"));
        // If holding repeated the press, gravity would turn again and add further undo steps.
        play.Hold("up", 2);
        Assert.Equal(1, play.Game.UndoSteps);
    }

    [Fact]
    public void A_pad_held_against_a_rock_crashes_once_for_each_press()
    {
        using var play = new MazePlay<GravityMazeController>("gravitymaze", Maze(".,.,g/s,r,."));
        int OnsetsWhileHolding(string pad)
        {
            // A new Ear for each hold keeps the counts apart. Its Step drives the gesture, so it
            // hears the game while the pad is down.
            var ear = new Ear();
            Gesture.Hold(play.Game.Node.Find("arrow_" + pad)!.CanvasCentre, 2).Make(World.Current.Input, ear.Step);
            return ear.Onsets;
        }
        Assert.Equal([1, 1], [OnsetsWhileHolding("right"), OnsetsWhileHolding("right")]);
    }

    /// <param name="rows">With "/" between them.</param>
    internal static JsonMap Maze(string rows) => new() { ["maze"] = rows.Split('/').ToList<object?>() };

    /// <returns>The cell of the player, and those of the rocks.</returns>
    internal static string After(GravityBoard board, string moves)
    {
        // What Apply returns is ignored, so a refused move shows up as unchanged cells.
        foreach (var move in moves.Split(' '))
            board.Apply(Enum.Parse<Direction>(move));
        // Without rocks nothing follows the colon, as in "7:".
        return $"{board.Player}:{string.Concat(board.Rocks.Select(rock => " " + rock))}";
    }
}

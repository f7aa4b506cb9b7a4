/*
 * Tests the maze with rotating doors on two levels. The rule cases read a small maze with Read,
 * push the player with Apply and check the doors, the pivot that refuses or the solved state on
 * the bare board. The others run a whole controller in a MazePlay, where presses and waiting times
 * decide whether a push falls into a walk, a turn or the end of a question. Tiles are numbered row
 * by row from 0, so tile 4 is the middle of a 3 by 3 maze.
 */
using Brelvox.Engine.Storage;
using Core;
using Games.Kit;
using Games.RotateDoor;

namespace Brelvox.Tests.Pushing;

public class RotateDoorTests
{
    /// <summary>The door stands at the lower right corner of tile 0.</summary>
    [Theory]
    [InlineData("up against the right arm", """["lr,.,.", ".,s,.", ".,.,g"]""", Direction.Up, "ud")]
    [InlineData("up against the left arm", """["lu,.,.", "s,.,.", ".,.,g"]""", Direction.Up, "ur")]
    [InlineData("down against the left arm", """["slu,.,.", ".,.,.", ".,.,g"]""", Direction.Down, "ld")]
    [InlineData("down against the right arm", """["r,s,.", ".,.,.", ".,.,g"]""", Direction.Down, "d")]
    [InlineData("right against the upper arm", """["pu,.,.", ".,.,.", ".,.,g"]""", Direction.Right, "r")]
    [InlineData("right against the lower arm", """["d,.,.", "s,.,.", ".,.,g"]""", Direction.Right, "r")]
    [InlineData("left against the upper arm", """["u,s,.", ".,.,.", ".,.,g"]""", Direction.Left, "l")]
    [InlineData("left against the lower arm", """["d,.,.", ".,s,.", ".,.,g"]""", Direction.Left, "l")]
    [InlineData("a stone where no arm sweeps", """["blr,.,.", ".,s,.", ".,.,g"]""", Direction.Up, "ud")]
    [InlineData("a stone in another arm's sweep", """["lr,.,.", "b,s,.", ".,.,g"]""", Direction.Up, "jammed")]
    [InlineData("the goal in its sweep", """["lr,.,.", "g,s,.", ".,.,."]""", Direction.Up, "jammed")]
    [InlineData("a stone behind the pushed arm", """["r,b,.", ".,s,.", ".,.,g"]""", Direction.Up, "jammed")]
    [InlineData("another door's arm where one would land", """["lr,.,.", "u,s,.", ".,.,g"]""", Direction.Up, "jammed")]
    [InlineData("an arm before the goal", """["r,g,.", ".,s,.", ".,.,."]""", Direction.Up, "jammed")]
    public void A_push_turns_the_door(string push, string maze, Direction way, string arms)
    {
        var board = Read(maze);
        var before = board.Key;
        // Apply returns false for a jammed push. Otherwise the arms of pivot 0 are listed in the
        // order of Doors.Letters, whose index is cast to Arm, so the two must keep the same order.
        // In the first case the player goes from tile 4 up to tile 1 and lifts the right arm,
        // which swings the left one down: "lr" becomes "ud".
        var after = board.Apply(way) ? string.Concat(Doors.Letters.Where((_, arm) => board.Doors.Has(0, (Arm)arm))) : "jammed";
        // The last pair ties the outcome to the key: a jammed push must leave it as it was, and a
        // turn must change it. The push's name is on both sides so that a failure shows it.
        Assert.Equal((push, arms, arms == "jammed"), (push, after, board.Key == before));
    }

    /// <summary>
    /// The edge between tiles 4 and 1 runs from pivot 0 to pivot 1. The right arm of pivot 0 lies
    /// on it, and its left arm would sweep the stone on tile 3, so pivot 0 refuses; pivot 1 has
    /// just an upward arm.
    /// </summary>
    [Fact]
    public void The_door_that_refuses_is_named_although_another_pivot_stands_at_the_edge() =>
        Assert.Equal(0, Read("""["lr,u,.", "b,s,.", ".,.,g"]""").CheckDoorBlock(Direction.Up)!.Value.Pivot);

    /// <summary>
    /// A door in the last column, two rows of three tiles, and a maze without a goal.
    /// </summary>
    [Theory]
    [InlineData("""["s,.,l", ".,.,.", ".,.,g"]""")]
    [InlineData("""["s,.,.", ".,.,g"]""")]
    [InlineData("""["s,.,.", ".,.,.", ".,.,."]""")]
    public void Says_what_cannot_be_read(string maze) => Assert.Throws<FormatException>(() => Read(maze));

    [Fact]
    public void Touching_the_goal_locks_everything_at_once_and_counts_once()
    {
        using var play = new MazePlay<RotateDoorController>("rotatedoor", """["s,g,.", ".,.,.", ".,.,."]""");
        play.Press("right", pause: 0);
        Assert.False(play.Player.OffersButtons);
        // These presses must be dropped. The player still stands on tile 0, because a goal is
        // touched and not entered, and the win is counted during the wait that follows.
        play.Press("right down right", pause: 0.1f);
        Assert.Equal((0, 0), (play.Game.Board.Player, play.Player.Right));
        play.Wait(5);
        Assert.Equal(1, play.Player.Right);
    }

    [Fact]
    public void A_push_is_taken_during_a_walk_but_not_during_a_turn_and_undo_leads_back_onto_a_tile()
    {
        using var play = new MazePlay<RotateDoorController>("rotatedoor", """[".,.,.,g", "lr,.,.,.", ".,.,.,.", "s,.,.,."]""");
        var doors = play.Game.Board.Doors;
        // From tile 12 the presses lead to 13, 9 and 5. The step to 5 turns the door of tile 4, so
        // the fourth press falls into the turn and is lost; otherwise the player would end on tile
        // 1.
        play.Press("right up up up", pause: 0);
        play.Wait(1);
        Assert.Equal(5, play.Game.Board.Player);
        // Two undos lead from 5 over 9 to 13, and the first of them also turns the door back.
        play.Press("undo undo");
        Assert.Equal(doors, play.Game.Board.Doors);
        Assert.Equal(new CellField(play.Game.Board.Grid).At(13), play.Game.Node.GetBelow<RotateDoorPlayer>()!.Node.Anchored);
    }

    [Fact]
    public void A_question_that_is_ended_from_outside_counts_once()
    {
        using var play = new MazePlay<RotateDoorController>("rotatedoor", """["s,.,.", ".,.,.", ".,.,g"]""");
        play.Game.NextChangedQuestion();
        play.Game.NextChangedQuestion();
        play.Wait(5);
        Assert.Equal(1, play.Player.Right);
    }

    [Fact]
    public void A_goal_that_was_moved_is_touched_and_the_old_one_only_blocks()
    {
        var board = Read("""["s,.,.", ".,.,.", ".,.,g"]""");
        // Tile 8 was the goal when the maze was read. Now it is an obstacle below tile 5, while
        // the push up towards tile 2 solves the maze and leaves the player on 5.
        board.SetPlayerSetting(goal: 2, player: 5);
        Assert.False(board.Apply(Direction.Down));
        board.Apply(Direction.Up);
        Assert.Equal((true, 5), (board.IsSolved, board.Player));
    }

    private static RotateDoorBoard Read(string maze) => new(Json.TryParseMap($$"""{"maze": {{maze}}}""")!);
}

/*
 * Tests the water pipe maze: when a board counts as solved, which slides it allows, and how drags
 * move tiles in play. A question is two grids of equal shape, the maze and the group of each cell,
 * with rows parted by spaces and cells by commas. Cells count from 0, row by row, the ring
 * included.
 */
using System.Numerics;
using Brelvox.Engine.Storage;
using Core;
using Games.Kit;
using Games.WaterPipeMaze;

namespace Brelvox.Tests.Routes;

public sealed class WaterPipeMazeTests
{
    /// <summary>
    /// Each end that water reaches must lead on: T0 next to the flower fails while its lower end
    /// meets X, and passes with a second F there. The + in the dry case is never fed, so its open
    /// ends don't matter.
    /// </summary>
    [Theory]
    [InlineData("a straight line", "X,X,X,X S,_,_,F X,X,X,X", true)]
    [InlineData("a gap leaks", "X,X,X,X S,_,.,F X,X,X,X", false)]
    [InlineData("so does a pipe that turns its back", "X,X,X,X S,_,|,F X,X,X,X", false)]
    [InlineData("and an end at the ring, though the flower is reached", "X,X,X,X S,_,T0,F X,X,X,X", false)]
    [InlineData("a T feeds two flowers", "X,X,X,X S,_,T0,F X,X,F,X", true)]
    [InlineData("a cross needs all four ends", "X,X,X,X S,_,+,F X,X,F,X", false)]
    [InlineData("a dry flower", "X,X,X,X S,_,L2,F X,X,F,X", false)]
    [InlineData("dry pipes may be open", "X,F,X,X S,L3,+,X X,X,X,X", true)]
    [InlineData("the other two corners", "X,X,S,X X,L1,L3,X X,L0,_,F X,X,X,X", true)]
    public void Waters(string rule, string maze, bool solved)
    {
        var groups = string.Join(' ', maze.Split(' ').Select(_ => "0,0,0,0"));
        Assert.Equal((rule, solved), (rule, new WaterPipeMazeBoard(Question(maze, groups)).IsSolved));
    }

    [Theory]
    [InlineData("a group follows its own tiles", 6, Direction.Right, true)]
    [InlineData("one blocked tile holds it", 6, Direction.Down, false)]
    [InlineData("the ring holds it", 7, Direction.Left, false)]
    [InlineData("group 0 is fixed", 12, Direction.Left, false)]
    [InlineData("a loose block slides", 13, Direction.Up, true)]
    public void Slides(string rule, int cell, Direction way, bool moves)
    {
        // Tiles 6 and 7 form group 1. To the right, 6 enters the cell that 7 leaves and 7 enters
        // the empty 8; downwards, 11 is free but 12 is taken, so neither moves.
        var board = new WaterPipeMazeBoard(
            Question("X,X,X,X,X S,_,_,.,F X,.,E,E,X X,X,X,X,X", "X,X,X,X,X S,1,1,.,F X,.,0,2,X X,X,X,X,X")
        );
        Assert.Equal((rule, moves), (rule, board.Apply(new Slide(cell, way))));
    }

    [Fact]
    public void One_drag_takes_a_tile_several_cells_and_it_stays_under_a_resting_finger()
    {
        using var play = new MazePlay<WaterPipeMazeController>(
            "waterpipemaze",
            Question("X,X,X,X,X,X S,_,.,.,.,F X,X,X,X,X,X", "X,X,X,X,X,X S,1,.,.,.,F X,X,X,X,X,X")
        );
        Vector2 At(float cells) => play.Game.Field.ToCanvas(play.Game.Cells.At(7) + new Vector2(cells * play.Game.Cells.Cell, 0));
        // Less than half a cell, so the tile stays in 7.
        play.Player.Make(Gesture.Stroke(0.2f, At(0), At(0.4f)));
        Assert.NotNull(play.Game.Board[7]);
        // 1.6 cells bring it to 9, and the slight movement to and fro at the end must not send it
        // back.
        play.Player.Make(Gesture.Stroke(2, At(0), At(1.6f), At(1.62f), At(1.6f)));
        Assert.NotNull(play.Game.Board[9]);
    }

    [Fact]
    public void A_blocked_slide_is_a_try_too()
    {
        using var play = new MazePlay<WaterPipeMazeController>(
            "waterpipemaze",
            Question("X,X,X S,_,F X,X,X", "X,X,X S,1,F X,X,X")
        );
        var tile = play.Game.Field.ToCanvas(play.Game.Cells.At(4));
        // The pipes already join, but the answer is only handed in after a try, and this drag runs
        // into the ring.
        play.Player.Make(Gesture.Stroke(0.2f, tile, tile + new Vector2(0, 250)));
        play.Wait(3);
        Assert.Equal(1, play.Player.Right);
    }

    private static JsonMap Question(string maze, string groups) =>
        new() { ["maze"] = maze.Split(' ').ToList<object?>(), ["group"] = groups.Split(' ').ToList<object?>() };
}

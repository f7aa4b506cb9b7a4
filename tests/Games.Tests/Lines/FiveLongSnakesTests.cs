/*
 * Drags snakes over small mazes and checks their cells and the face of the head. The face depends
 * on the finger too: a full snake is sad while it is pulled further and sleeps after the lift.
 */
using Games.FiveLongSnakes;

namespace Brelvox.Tests.Lines;

public class FiveLongSnakesTests
{
    /// <summary>
    /// Four columns and three rows: the tested snake's egg at 0,0, a rock at 1,1 and another snake
    /// at 0,2.
    /// </summary>
    private const string Maze = "1,0,0,0/0,r,0,0/7,0,0,0";

    [Theory]
    [InlineData("a rock stops it", "press 0,0; move 1,0 1,1", "0,0 1,0", SnakeStates.Sad)]
    [InlineData("the shake outlasts a step back onto the head", "press 0,0; move 1,0 1,1 1,0", "0,0 1,0", SnakeStates.Sad)]
    [InlineData("another snake stops it", "press 0,0; move 0,2", "0,0 0,1", SnakeStates.Sad)]
    [InlineData("five is all", "press 0,0; move 3,0 3,2", "0,0 1,0 2,0 3,0 3,1", SnakeStates.Sad)]
    [InlineData("a full snake sleeps once it is let go", "stroke 0,0 3,0 3,2", "0,0 1,0 2,0 3,0 3,1", SnakeStates.Sleep2)]
    [InlineData("dragging back cuts it", "press 0,0; move 3,0 0,0", "0,0", SnakeStates.Ready)]
    [InlineData("a touch on the egg cuts all", "stroke 0,0 3,0; tap 0,0", "0,0", SnakeStates.Happy)]
    [InlineData("a stroke picks a snake up on its way", "stroke 0,1 0,0 2,0", "0,0 1,0 2,0", SnakeStates.Eating1)]
    public void Plays(string rule, string steps, string body, SnakeStates face)
    {
        using var play = new PathPlay("fivelongsnakes", "maze", Maze);
        var game = (FiveLongSnakesController)play.Do(steps).Game;
        var snake = game.Board.listSnakes[0];
        // The 4 is the width of Maze: cell 7 becomes 3,1.
        var cells = string.Join(' ', snake.Cells.Select(cell => $"{cell % 4},{cell / 4}"));
        Assert.Equal((rule, body, face), (rule, cells, game.Patch.Snakes[snake].Head.State));
    }

    [Fact]
    public void The_last_cell_wins_while_the_finger_is_down()
    {
        using var play = new PathPlay("fivelongsnakes", "maze", "1,0,0,0,0/6,0,0,0,0");
        // Two snakes of five fill the ten cells. At 3,1 the second has four, so one cell is still
        // free.
        Assert.False(play.Do("stroke 0,0 4,0; press 0,1; move 3,1").IsWon);
        Assert.True(play.Do("move 4,1").IsWon);
    }
}

/*
 * Checks the maze of leaves that drift on with the walker in the direction of the hop until land,
 * another leaf or the edge stops them. Solves covers the rules on written boards. The plays look
 * at undo, a refused move and a restart, where the board and the pictures could come apart.
 */
using Core;
using Games.Kit;
using Games.LotusMaze;

namespace Brelvox.Tests.Walking;

public class LotusMazeTests
{
    /// <summary>
    /// In the fifth case Right lands on the leaf and rides to the right edge, Up steps onto f, Down
    /// takes the same leaf to the bottom row, and Left reaches g.
    /// </summary>
    [Theory]
    [InlineData("water refuses a hop", """["s,r,g"]""", "none")]
    [InlineData("a leaf drifts up to the land", """["s,o,r,r,g"]""", "Right Right")]
    [InlineData("or up to another leaf", """["s,o,r,o,r,g"]""", "Right Right Right")]
    [InlineData("it cannot be stopped on its way", """["s,o,r,r", "r,r,g,r"]""", "none")]
    [InlineData(
        "it stays where it is left, and drifts another way from there",
        """["r,r,f", "s,o,r", "r,r,r", "r,g,r"]""",
        "Right Up Down Left"
    )]
    [InlineData("only the first letter counts, and a capital is water", """["s,Fo,g"]""", "none")]
    public void Solves(string rule, string maze, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("lotusmaze", $$"""{"maze": {{maze}}}""")));

    [Fact]
    public void One_undo_takes_back_the_hop_with_its_drift()
    {
        using var play = new MazePlay<LotusMazeController>("lotusmaze", """["s,o,r,r", "r,r,r,g"]""");
        play.Press("right undo", pause: 1.5f);
        var board = play.Game.Board;
        Assert.Equal((0, TileType.Lotus, TileType.River), (board.NowPos, board[1], board[3]));
        // Single also fails if a second leaf is shown. The leaf is placed relative to its tile, so
        // both positions are added.
        var shown = play.Game.Node.AllBelow<LotusMazeTile>().Single(tile => tile.Leaf.IsActive);
        Assert.Equal(new CellField(board.Grid).At(1), shown.Node.Anchored + shown.Leaf.Anchored);
    }

    [Fact]
    public void After_a_refusal_no_press_counts_until_a_pad_is_let_go()
    {
        using var play = new MazePlay<LotusMazeController>("lotusmaze", """["s,f,g"]""");
        // Move is called directly, so no pad is let go after the refusal. The first press is
        // therefore lost, and its release frees the second.
        play.Game.Move(Direction.Left);
        play.Wait(1);
        play.Press("right");
        Assert.Equal(0, play.Game.Board.NowPos);
        play.Press("right");
        Assert.Equal(1, play.Game.Board.NowPos);
    }

    [Fact]
    public void A_restart_in_mid_drift_keeps_the_walker()
    {
        using var play = new MazePlay<LotusMazeController>("lotusmaze", """["s,o,r,r,r,g"]""");
        // 0.35 seconds catches the drift under way. The second after the restart would give a
        // leftover drift time to carry the walker off.
        play.Press("right", pause: 0.35f);
        play.Game.Restart();
        play.Wait(1);
        Assert.Equal(new CellField(play.Game.Board.Grid).At(0), play.Game.Node.GetBelow<MazeWalker>()!.Node.Anchored);
    }
}

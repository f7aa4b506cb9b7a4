/*
 * Checks the maze in which blocks send out beams that bar the way. The rules are tested by
 * comparing the solver's answer for a small maze with the expected moves, or with "none". The
 * other tests play the game with timed presses, because shocks, lightning and the walker's
 * pictures take time to run. In the mazes the letters u, r, d and l are blocks that beam in that
 * direction, and a wall or another block ends the beam.
 */
using System.Numerics;
using Brelvox.Engine.Canvas;
using Core;
using Games.BlockMaze;
using Games.Kit;
using Games.Kit.Beams;

namespace Brelvox.Tests.Pushing;

public class BlockMazeTests
{
    /// <summary>
    /// The rule is put on both sides of the comparison only so that a failure shows it. In the last
    /// case Right pushes u from cell 4 to 5, where it stops the beam falling from cell 2, and the
    /// goal in cell 8 becomes free to enter.
    /// </summary>
    [Theory]
    [InlineData("a beam bars the way", """[".|,d|,.", "s,.,g"]""", "none")]
    [InlineData("a wall stops it", """[".|,d_|,.", "s,.,g"]""", "Right Right")]
    [InlineData("so does a block", """[".|,d|,.", ".|,l|,.", "s,.,g"]""", "Right Right")]
    [InlineData("a goal in a beam is no win", """["s,g,l"]""", "none")]
    [InlineData("a block is pushed, in any case of letter", """["S_,R,.", ".|,G,."]""", "Right Down")]
    [InlineData("never onto the goal", """["s,u,g"]""", "none")]
    [InlineData("nor two at once", """["s_,u,u,.", ".,g,.,."]""", "none")]
    [InlineData("pushing away the shield is a shock", """[".|,d|,.", "s_,r,._", ".,g,."]""", "none")]
    [InlineData("a block pushed into a beam shields", """[".|,.|,d", "s_,u,.", ".|,.,g"]""", "Right Down Right")]
    public void Solves(string rule, string maze, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("blockmaze", $$"""{"maze": {{maze}}}""")));

    [Fact]
    public void A_shock_takes_back_walker_and_block_and_leaves_the_earlier_steps()
    {
        using var play = new MazePlay<BlockMazeController>("blockmaze", """[".,d,.", ".,r,.", "s,.|,g"]""");
        // Up leads from cell 6 to 3. Right pushes the block from 4 to 5 and puts the walker into
        // the beam from cell 1, so that step is taken back and only the first remains to undo.
        play.Press("up right", pause: 1.5f);
        var cells = new CellField(play.Game.Board.Grid);
        Assert.Equal((3, 1), (play.Game.Board.Player, play.Game.UndoSteps));
        Assert.Equal(cells.At(3), play.Game.Node.GetBelow<BlockMazePlayer>()!.Node.Anchored);
        Assert.Equal(cells.At(4), play.Game.Node.AllBelow<BlockMazeBeamBlock>().Last().Node.Anchored);
    }

    [Fact]
    public void Lightning_flickers_at_its_cloud_and_once_started_without_one()
    {
        using var play = new MazePlay<BlockMazeController>("blockmaze", """[".,d,.", ".,.,.", "s,.,g"]""");
        var lone = BlockMazeBeam.Create(play.Game.Field);
        lone.Lay(default, Direction.Up, 2);
        lone.RunIdleAnim();
        var beams = play.Game.Field.AllBelow<Beam>().ToList();
        var seen = new HashSet<(Beam, Vector2)>();
        // The set keeps each pair of beam and first point once. Six looks, one frame time apart,
        // must find exactly two places for the cloud's beam and two for the lone one.
        for (var look = 0; look < 6; look++)
        {
            seen.UnionWith(beams.Select(beam => (beam, beam.Points[0])));
            play.Wait(BlockMazeBeam.FrameSeconds);
        }
        Assert.Equal([2, 2], seen.CountBy(pair => pair.Item1).Select(count => count.Value));
    }

    [Fact]
    public void A_restart_during_a_shock_takes_nothing_back_on_the_new_board()
    {
        using var play = new MazePlay<BlockMazeController>("blockmaze", """[".,d,.", ".,.,.", "s,.,g"]""");
        // The walker steps into the beam in cell 7, and the restart comes while the shock is still
        // running. If its taking back reached the new board, the later step up to cell 3 would be
        // lost.
        play.Press("right", pause: 0.35f);
        play.Game.Restart();
        play.Wait(0.1f);
        play.Press("up", pause: 2);
        Assert.Equal((3, 1), (play.Game.Board.Player, play.Game.UndoSteps));
    }

    [Fact]
    public void The_bunny_stops_treading_at_the_goal()
    {
        using var play = new MazePlay<BlockMazeController>("blockmaze", """["s,g", ".,.", ".,."]""");
        var image = play.Game.Node.GetBelow<BlockMazePlayer>()!.Body.GetBelow<Image>()!;
        play.Press("right", pause: 0.9f);
        // Assert.Same compares references, so the picture shown has to be the very object that
        // GameArt hands out.
        Assert.Same(GameArt.Get(play.Game, "bunny_proud"), image.Picture);
    }
}

/*
 * Tests the laser game with one beam, from its path on a bare board to taps in a running game.
 * Path gives how the beam ends and the cells of the mirrors it met, in order; the solver gives the
 * mirrors to tap. In play, a tap on a mirror turns it and a tap on the beamer shoots. The nested
 * Play adds the beam and a tap by cell number to HandPlay.
 */
using Brelvox.Engine.Storage;
using DataController;
using Games.Kit.Beams;
using Games.LaserBeam;

namespace Brelvox.Tests.Routes;

public class LaserBeamTests
{
    private const string OneTurn = "..g,...,s.1";

    /// <summary>
    /// A rising mirror turns a beam from the left up, and a falling one turns it down. In the loop
    /// case the beam goes round over 2, 8, 6 and 0 twice and ends when it comes to mirror 2 for the
    /// third time. In the last case three rows make a width of three, so the fourth letters are
    /// dropped, and the goal at cell 8 replaces the one at 1.
    /// </summary>
    [Theory]
    [InlineData("a rising mirror sends a beam from the left upwards", "..g,...,s.0", "r", "Goal 8")]
    [InlineData("a falling one downwards", "s.1,...,..g", "r", "Goal 2")]
    [InlineData("a beam from above goes left or right", ".s.,g0.,...", "d", "Goal 4")]
    [InlineData("any other letter is up", "g1.,.s.,...", "x", "Goal 1")]
    [InlineData("facing the edge", "s.g,...,...", "l", "Edge ")]
    [InlineData("a mirror is met on both faces", ".01.,s00.,.g..,....", "r", "Goal 5 1 2 6 5")]
    [InlineData(
        "the beamer stops no beam, and the third turn at a mirror is a loop",
        "0s1,.g.,1.0",
        "r",
        "Loop 2 8 6 0 2 8 6 0 2"
    )]
    [InlineData("the later goal counts, and long rows are cut", "sg.1,...g,..g0", "r", "Edge ")]
    public void The_beam_goes(string rule, string wall, string direction, string way)
    {
        var board = new LaserBeamBoard(Question(wall, direction));
        var path = board.Path(board.Laser);
        Assert.Equal((rule, way), (rule, $"{path.End} {string.Join(' ', path.Turns)}"));
    }

    /// <summary>
    /// In the second case the beam needs mirror 4 rising to go up and mirror 1 rising to go right,
    /// so both are tapped, in the order in which the beam meets them.
    /// </summary>
    [Theory]
    [InlineData(".11.,s01.,.g..,....", "5")]
    [InlineData(".1g,s1.,...", "4 1")]
    [InlineData("s0.,...,..g", "none")]
    public void Solves(string wall, string solution) =>
        Assert.Equal(solution, HandMade.Solution("laserbeam", Json.Write(Question(wall))));

    /// <summary>
    /// A short row, a wall without a goal, and a direction of more than one letter.
    /// </summary>
    [Theory]
    [InlineData("s.g,..,...", "r")]
    [InlineData("s..,...,...", "r")]
    [InlineData(OneTurn, "right")]
    public void Says_what_cannot_be_read(string wall, string direction) =>
        Assert.Throws<FormatException>(() => new LaserBeamBoard(Question(wall, direction)));

    [Fact]
    public void A_miss_locks_the_mirrors_then_is_undone_and_even_a_dungeon_keeps_the_board()
    {
        using var play = new Play("1.g,...,s.1", stage: Stage.dungeon);
        // Mirror 0 is turned although the beam does not need it, to show that the miss keeps this
        // turn. The tap on 8 comes during the shot and is ignored, so the key is "01".
        play.Tap(0).Tap(6, frames: 15).Tap(8, frames: 60);
        Assert.Equal(("01", 0, 0), (play.Game.Board.Key, play.Beam.Points.Count, play.Player.Wrong));
        Assert.Equal(1, play.Tap(8).Tap(6, frames: 60).Player.Right);
    }

    [Fact]
    public void The_hint_vanishes_during_a_turn_and_then_shows_the_new_way()
    {
        using var play = new Play(OneTurn);
        // Two taps bring the mirror back to falling, so the hint first leaves the field at the
        // bottom. After the third tap it ends at 200,200, the centre of goal cell 2.
        Assert.Empty(play.Tap(8).Tap(8).Beam.Points);
        play.Game.Hint();
        Assert.True(play.Beam.Points[^1].Y < -300);
        Assert.Empty(play.Tap(8, frames: 1).Beam.Points);
        play.Player.Steps(10);
        Assert.Equal(new(200, 200), play.Beam.Points[^1]);
    }

    [Fact]
    public void The_tutorial_wants_one_turn_and_then_the_shot_also_after_a_restart()
    {
        using var play = new Play(OneTurn, sortingnum: 1);
        // The restart takes the turn back, so the shot that follows is refused until mirror 8 has
        // been turned again.
        play.Tap(8).Game.Restart();
        play.Player.Steps(5);
        Assert.Empty(play.Tap(6, frames: 15).Beam.Points);
        // The second tap on 8 must be ignored, or the mirror would fall again and the shot would
        // miss.
        Assert.Equal(1, play.Tap(8).Tap(8).Tap(6, frames: 60).Player.Right);
    }

    [Fact]
    public void After_a_missed_tutorial_shot_mirrors_turn_freely()
    {
        using var play = new Play("1.g,...,s.1", sortingnum: 1);
        // Mirror 0 turns twice and mirror 8 once. The taps after the miss both count, which gives
        // "10".
        Assert.Equal("10", play.Tap(0).Tap(6, frames: 60).Tap(0).Tap(8).Game.Board.Key);
    }

    private static JsonMap Question(string wall, string direction = "r") =>
        new() { ["wall"] = wall, ["beam_direction"] = direction };

    private sealed class Play(string wall, int sortingnum = 2, Stage stage = Stage.normal)
        : HandPlay<LaserBeamController>("laserbeam", Question(wall), sortingnum, stage)
    {
        public Beam Beam => Game.Field.GetBelow<Beam>()!;

        /// <summary>
        /// Returns Play and not the base type, so that Beam can still be read at the end of a
        /// chain.
        /// </summary>
        public Play Tap(int cell, int frames = 10)
        {
            Tap(Game.Field, Game.Board.Grid, cell, frames);
            return this;
        }
    }
}

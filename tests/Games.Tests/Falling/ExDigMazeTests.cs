/*
 * Tests the extended mine, where the miner can also step and dig upwards and pick up pickaxes. The
 * fall simulator is tested alone first, then the state that applies moves, then the controller
 * with presses and waits. In the rows p is a pickaxe to pick up, u one already taken, and s, g and
 * the numbers are the miner, the goal and the rocks.
 */
using Games.ExDigMaze;
using Games.Kit;

namespace Brelvox.Tests.Falling;

public sealed class ExDigMazeTests
{
    /// <summary>
    /// Each result names a piece and how many rows it fell. In the first, rock 2 drops one row to
    /// the floor and rock 1 drops two to lie on it. A plain p is reported as p1.
    /// </summary>
    [Theory]
    [InlineData("a stack settles at once", "1/./2/.", "r1:2 r2:1")]
    [InlineData("rocks that hold each other fall as one", "1,1/1,2/1,1/.,./.,3", "r1:1 r2:1 r3:0")]
    [InlineData("a rock that grips the fixed block stays", "1,1/1,0/1,1/.,.", "r0:0 r1:0")]
    [InlineData("the miner passes what can be picked up", "s/p/u1/g", "g:0 p1:0 s:3 u1:0")]
    [InlineData("the goal falls into his cell", "g/s/1", "g:1 r1:0 s:0")]
    [InlineData("a taken pickaxe holds a rock", "1/./u1", "r1:1 u1:0")]
    [InlineData("a plain and a numbered pickaxe may be one", "p,p1/.,0", "p1:0 r0:0")]
    public void Falls(string rule, string rows, string result)
    {
        var simulator = new DigMazeFallSimulator(rows.Split('/'));
        simulator.Fall();
        // Sorted by ordinal order, so the order in which the simulator lists the pieces does not
        // matter.
        var falls = simulator.FallResult().Select(fall => $"{fall.Key}:{fall.Value}").Order(StringComparer.Ordinal);
        Assert.Equal((rule, result), (rule, string.Join(' ', falls)));
    }

    [Fact]
    public void Prints_the_mine_and_what_fell()
    {
        var simulator = new DigMazeFallSimulator(["1,g", ".,s"]);
        simulator.Fall();
        using var log = new HeardLog();
        simulator.Print();
        simulator.PrintAsRockId();
        simulator.PrintFallResult();
        // Both pieces fell one row. The goal now shares the miner's cell, printed as g|s and, by
        // id, as 1|2.
        Assert.Equal([",   ,   ", ", r1,g|s", ",   ,   ", ",  0,1|2", "r1,1", "g,1"], log.Lines);
    }

    /// <summary>
    /// All begin with 2 pickaxes. In the fourth row the dig costs one and the falling pickaxe gives
    /// one back, so 2 are left. In the seventh, the pickaxe taken on the way stays as a stand and
    /// holds rock 1, which would otherwise crush him as in the row before.
    /// </summary>
    [Theory]
    [InlineData("a step up ends where it began", ".,./s,g", "Up", "cell 2, 2 left")]
    [InlineData("he digs upwards", "1,1/s,0", "Up", "cell 2, 1 left")]
    [InlineData("a pickaxe is taken once", "s,p", "Right Left Right", "cell 1, 3 left")]
    [InlineData("a pickaxe that falls on him is taken", "p,./1,1/s,1", "Right", "cell 4, 2 left")]
    [InlineData("he falls past a pickaxe above the goal", "s/1/p/g", "Down", "solved")]
    [InlineData("a rock that only he holds crushes him", "1,1/s,2", "Right", "crushed by 1")]
    [InlineData("a stand keeps it off", ".,1,1/s,p,2", "Right Right", "cell 4, 2 left")]
    [InlineData("the fixed block does not break", "s,0", "Right", "refused")]
    public void Steps(string rule, string rows, string moves, string end) =>
        Assert.Equal((rule, end), (rule, DigMazeTests.Outcome(new ExDigMazeState(DigMazeTests.Question(rows)), moves)));

    /// <summary>
    /// An unknown letter, a rock number as high as 70000, and a rock that rests on the miner from
    /// the start. The last does not fail for want of a goal, since "s,p" has none either and is
    /// read.
    /// </summary>
    [Theory]
    [InlineData("s,x")]
    [InlineData("s,70000")]
    [InlineData("1/s")]
    public void Says_what_cannot_be_read(string rows) =>
        Assert.Throws<FormatException>(() => new ExDigMazeState(DigMazeTests.Question(rows)));

    /// <summary>
    /// The restart lets rock 1 fall its three rows again. The first press comes 0.1 s into that and
    /// is dropped, not kept for later; the second one counts.
    /// </summary>
    [Fact]
    public void No_step_is_taken_while_the_mine_first_settles()
    {
        using var play = new MazePlay<ExDigMazeController>("exdigmaze", DigMazeTests.Question(".,.,1/.,.,./.,.,./s,.,."));
        play.Game.Restart();
        play.Wait(0.1f);
        play.Press("right");
        Assert.Equal(9, play.Game.Board.Player);
        play.Press("right");
        Assert.Equal(10, play.Game.Board.Player);
    }

    /// <summary>
    /// The board leaves him in cell 2, so the picture must come back down from the step.
    /// </summary>
    [Fact]
    public void After_a_step_up_his_picture_is_back_in_his_cell()
    {
        using var play = new MazePlay<ExDigMazeController>("exdigmaze", DigMazeTests.Question(".,./s,g"));
        play.Press("up");
        Assert.Equal(new CellField(play.Game.Board.Grid).At(2), play.Game.Player.Node.Anchored);
    }

    /// <summary>
    /// The crush has already taken back the second step, which puts him on cell 4 with both
    /// pickaxes. Undo must then take back the first step and not the crushed one once more.
    /// </summary>
    [Fact]
    public void After_a_crush_undo_goes_one_step_further_back()
    {
        using var play = new MazePlay<ExDigMazeController>("exdigmaze", DigMazeTests.Question(".,1,1/s,.,2"));
        play.Press("right right", pause: 2);
        Assert.Equal((4, 2), (play.Game.Board.Player, play.Game.Player.PickelCount));
        play.Press("undo");
        Assert.Equal(3, play.Game.Board.Player);
    }
}

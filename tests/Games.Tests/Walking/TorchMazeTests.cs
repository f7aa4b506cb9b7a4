/*
 * Checks the maze where a walker carries torches on its sides and lights a target beside it with
 * the torch on that side. The digits after P name them: 1 up, 2 right, 3 down, 4 left. Solves
 * covers the rules, and the plays cover the time a torch is in the air, when a step is allowed and
 * undo is not.
 */
using Games.TorchMaze;

namespace Brelvox.Tests.Walking;

public class TorchMazeTests
{
    /// <summary>
    /// In the eighth case torch 2 lights the near target from its left. Below that target torch 1
    /// is kept, since it burns already, and so is there for the last one.
    /// </summary>
    [Theory]
    [InlineData("the torch on the target's side lights it", """["P2,.,T"]""", "Right")]
    [InlineData("no other torch does", """["P134,.,T"]""", "none")]
    [InlineData("nor through a wall", """["P2,r,T"]""", "none")]
    [InlineData("a wall is written on the upper cell", """["Td", ".", "P1"]""", "none")]
    [InlineData("the start lights nothing", """[".,P2,T"]""", "Left Right")]
    [InlineData("one step may light two", """["T,.,T", ".,P24,."]""", "Up")]
    [InlineData("a torch is used up", """["P1,.,.", "T,.,T", ".,.,."]""", "none")]
    [InlineData("a burning target takes no torch", """["P12,.,T,T", "_,.,.,."]""", "Right Down Right Right")]
    [InlineData("there is no way over a cell without floor", """["P2,_,.,T"]""", "none")]
    [InlineData("nor over a target", """["P2,.,T,.,T"]""", "none")]
    [InlineData("cells beyond the first row's length are left out", """["P3", ".,T", "T"]""", "Down")]
    public void Solves(string rule, string maze, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("torchmaze", $$"""{"maze": {{maze}}}""")));

    [Fact]
    public void A_step_is_taken_while_a_torch_flies_but_undo_waits_and_then_brings_it_back()
    {
        using var play = new MazePlay<TorchMazeController>("torchmaze", """["_,T,_,T", "P13,.,.,.", "_,_,T,_"]""");
        var player = play.Game.Node.GetBelow<TorchMazePlayerView>()!;
        // Cells are numbered from 0 in rows of four. The first step lights 1 with the upper torch
        // and the second lights 10 with the lower one, which still flies when the first undo
        // comes. The next undo takes back the second step alone, so 1 stays lit.
        play.Press("right", pause: 0.25f);
        Assert.True(player.IsFireMoving);
        play.Press("right", pause: 0.27f);
        play.Press("undo");
        Assert.Equal(6, play.Game.Board.Player);
        play.Press("undo");
        Assert.Equal((true, false), (play.Game.Board.IsFired(1), play.Game.Board.IsFired(10)));
        Assert.Equal((false, true), (player.Node.Find("torch Up")!.IsActive, player.Node.Find("torch Down")!.IsActive));
    }

    [Fact]
    public void The_first_of_two_torches_to_land_does_not_end_the_wait()
    {
        using var play = new MazePlay<TorchMazeController>("torchmaze", """["P13,.,T"]""");
        var player = play.Game.Node.GetBelow<TorchMazePlayerView>()!;
        // The torches land after 0.2 and 0.6 seconds: at 0.4 one is still in the air, at 0.8 none.
        player.Remove(Core.Direction.Up, 0.2f);
        player.Remove(Core.Direction.Down, 0.6f);
        play.Wait(0.4f);
        Assert.True(player.IsFireMoving);
        play.Wait(0.4f);
        Assert.False(player.IsFireMoving);
    }
}

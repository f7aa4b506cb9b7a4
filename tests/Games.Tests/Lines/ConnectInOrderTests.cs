/*
 * Plays strokes on number chains and compares the cells each chain holds afterwards. Plays runs
 * its cases on the one board drawn below, starting a new game for each. The second test uses a
 * smaller board whose beads could be swapped between chains, and asks both the question check and
 * the game about it.
 */
using Brelvox.Engine.Storage;
using Games.ConnectInOrder;

namespace Brelvox.Tests.Lines;

public class ConnectInOrderTests
{
    // 1 . 2     The cells are 0 to 8. The upper row and the 3 are group 0,
    // . 2 3     the rest is group 1.
    // 1 . .
    private const string Board = """ "array": [[[0,1],[-1,0],[0,2]],[[-1,0],[1,2],[0,3]],[[1,1],[-1,0],[-1,0]]] """;

    /// <summary>
    /// Chains are written as cell numbers without gaps: "012 6" is a first chain over cells 0, 1
    /// and 2 and a second that is still just its head. In "3 doesn't follow 1" the stroke runs
    /// through 6, 7 and 8 and stops before the 3 at cell 5.
    /// </summary>
    [Theory]
    [InlineData("dots are not counted", "stroke 0,0 2,0", "012 6")]
    [InlineData("3 doesn't follow 1", "stroke 0,2 2,2 2,1", "0 678")]
    [InlineData("a refused bead breaks the stroke", "stroke 0,2 2,2 2,1 1,1", "0 678")]
    [InlineData("a stroke must begin on a chain", "stroke 1,0 0,0 0,1", "0 6")]
    [InlineData("another head is not linked", "stroke 0,0 0,2", "03 6")]
    [InlineData("another chain is passed over", "stroke 0,2 0,1; stroke 0,0 0,1 1,0", "01 63")]
    [InlineData("dragging back takes all off but the head", "stroke 0,0 2,0 0,0", "0 6")]
    [InlineData("a stroke from the middle goes on at the tail", "stroke 0,0 2,0; stroke 1,0 2,0 2,1", "0125 6")]
    [InlineData("a tap on the last string takes the tail off", "stroke 0,0 2,0; tap 0.5,0; tap 1.5,0", "01 6")]
    [InlineData("a tap on a loose string beside the tail does not", "stroke 0,0 1,0 1,1 0,1; tap 0,0.5", "0143 6")]
    [InlineData("another group's number is linked, but wins nothing", "stroke 0,0 1,0 1,1 2,1", "0145 6")]
    [InlineData("a dot at the end does no harm", "stroke 0,0 2,0 2,1 2,2; stroke 0,2 1,2 1,1", "won")]
    public void Plays(string rule, string steps, string chains)
    {
        using var play = new DotPlay("connectinorder", Board);
        var isWon = play.Do(steps).IsWon;
        var cells = ((ConnectInOrderController)play.Game).currentBoard.gameState.Select(chain => string.Concat(chain.Cells));
        Assert.Equal((rule, chains), (rule, isWon ? "won" : string.Join(' ', cells)));
    }

    [Fact]
    public void Beads_that_could_change_chains_are_unfair_and_do_not_win()
    {
        const string Twins = """ "array": [[[0,1],[0,2]],[[1,2],[1,1]]] """;
        Assert.Single(new ConnectInOrderRules().Check(Json.TryParseMap($"{{{Twins}}}")!));
        using var play = new DotPlay("connectinorder", Twins);
        // Both chains read 1, 2 and cover the board, but each ends on the other group's 2.
        Assert.False(play.Do("stroke 0,0 0,1; stroke 1,1 1,0").IsWon);
    }
}

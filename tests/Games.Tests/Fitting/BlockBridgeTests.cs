/*
 * Checks where a raft may lie in the river game and when a way from s to g counts as found,
 * missing or lost. One theory lays a single raft on a bare board and reads the route; the other
 * plays drops and reads the player's state. The rule's text stands on both sides of each
 * comparison, so a failure names its case.
 */
using Brelvox.Engine.Storage;
using Games.BlockBridge;
using Games.Kit.Polyominoes;
using Games.Pieces;

namespace Brelvox.Tests.Fitting;

public class BlockBridgeTests
{
    /// <summary>
    /// Route cells are numbered row by row, x + 3y on these boards. The raft 0,1+1,1 covers 3 and 4
    /// and gives 0 3 4 5. In the second case 0 1 4 5 is as short as 0 1 2 5, and the latter must
    /// win.
    /// </summary>
    [Theory]
    [InlineData("a bridge", "s,,/,,g", "0,1+1,1", "0 3 4 5")]
    [InlineData("of equal walks, the one that comes down to the goal", "s,,/,f,g", "1,0+2,0", "0 1 2 5")]
    [InlineData("not on floor", "s,f,/,,g", "1,0+2,0", "refused")]
    [InlineData("not across a wall", "s,|,/,,g", "1,0+2,0", "refused")]
    [InlineData("nor across a bottom wall", "s,_,/,,g", "1,0+1,1", "refused")]
    [InlineData("along a wall", "s,_,/,,g", "1,0+2,0", "0 1 2 5")]
    [InlineData("a wall stops a step right", "s|,,/,,g", "1,0+2,0", "no way")]
    [InlineData("a step left", "g|,,/,,s", "1,0+2,0", "no way")]
    [InlineData("a step down", "s,,_/,,g", "1,0+2,0", "no way")]
    [InlineData("a step up", "g,,_/,,s", "1,0+2,0", "no way")]
    public void Rafts_and_walks_respect_walls(string rule, string rows, string place, string outcome)
    {
        var question = Json.TryParseMap("""{"blocks": [["f,f"]], "rotatebutton": 0}""")!;
        question["board"] = rows.Split('/').ToList<object?>();
        var board = new BlockBridgeBoard(question);
        Assert.False(board.IsSolved);
        var seen =
            !board.Apply(new Laying(0, Polyomino.Parse(place))) ? "refused"
            : board.IsSolved ? string.Join(' ', board.SearchGoalRoute())
            : "no way";
        Assert.Equal((rule, outcome), (rule, seen));
    }

    /// <summary>
    /// Failing needs both pieces laid: the raft on 6 and 7 with the single on 3 leaves goal 5 cut
    /// off, while the raft alone there is not yet a loss.
    /// </summary>
    [Theory]
    [InlineData("a raft may be left over", "0>1,0", false, true)]
    [InlineData("no fuss while one waits", "0>0,2", false, false)]
    [InlineData("all laid and no way", "0>0,2 1>0,1", true, false)]
    [InlineData("put back, it is judged again", "0>0,2 1>0,1 0>0,2", true, false)]
    [InlineData("moved and mended", "0>0,2 1>0,1 0>1,0", false, true)]
    [InlineData("turned in the tray", "0 0>1,0", false, true)]
    public void Every_drop_is_judged(string rule, string steps, bool fails, bool isWon)
    {
        const string River = """ "board": ["s,,", ",,g", ",,"], "blocks": [["f,f"], ["f"]], "rotatebutton": 0 """;
        using var play = new LayingPlay<BlockBridgeBoard>("blockbridge", River);
        play.Do(steps);
        Assert.Equal((rule, fails, isWon), (rule, ((BlockBridgeController)play.Game).Player.IsFailing, play.IsWon()));
    }
}

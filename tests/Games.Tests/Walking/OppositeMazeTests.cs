/*
 * Checks the 3 by 3 maze whose edge doors lead to the opposite edge. The letters t, b, l and r
 * after a cell's mark put a door on that side, and walls through the middle shut out the direct
 * way. A play then checks that board and picture agree when undo comes early.
 */
using Games.Kit;
using Games.OppositeMaze;

namespace Brelvox.Tests.Walking;

public class OppositeMazeTests
{
    /// <summary>
    /// In the second case the door is written on G alone, yet S at the bottom leaves through its
    /// own edge.
    /// </summary>
    [Theory]
    [InlineData("a top door leads to the bottom row", """[".,st,.", "_,_,_", ".,g,."]""", "Up")]
    [InlineData("and back, though written once", """[".,Gt,.", "_,_,_", ".,S,."]""", "Down")]
    [InlineData("a bottom door", """[".,.,g", "_,_,_", ".,.,sb"]""", "Down")]
    [InlineData("a left door leads to the end of its row", """[".,|,.", "sl,|,g", ".,|,."]""", "Left")]
    [InlineData("a right door", """[".,|,.", ".,|,.", "g,|,sr"]""", "Right")]
    [InlineData("an edge without a door is a wall", """["st,|,g", ".,|,.", ".,|,."]""", "none")]
    [InlineData("a wall on the edge does not shut a door", """["g,|,sr|", ".,|,.", ".,|,."]""", "Right")]
    public void Solves(string rule, string maze, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("oppositemaze", $$"""{"maze": {{maze}}}""")));

    [Fact]
    public void A_door_off_its_edge_cannot_be_read() =>
        Assert.Throws<FormatException>(() => HandMade.Solution("oppositemaze", """{"maze": ["s,.,.", ".,t,.", ".,.,g"]}"""));

    [Fact]
    public void An_undo_in_the_doorway_does_not_part_the_walker_from_its_cell()
    {
        using var play = new MazePlay<OppositeMazeController>("oppositemaze", """["st,.,.", "_,_,_", ".,.,g"]""");
        // Without a pause the undo comes while the walker is in the doorway and must change
        // nothing: board and picture both arrive at 6, the lower left cell. Only the later undo
        // brings both to 0.
        play.Press("up undo", pause: 0);
        play.Wait(1);
        var walker = play.Game.Node.GetBelow<OppositeMazePlayer>()!.Node;
        var cells = new CellField(play.Game.Board.Grid);
        Assert.Equal((6, cells.At(6)), (play.Game.Board.Player, walker.Anchored));
        play.Press("undo");
        Assert.Equal((0, cells.At(0)), (play.Game.Board.Player, walker.Anchored));
    }
}

/*
 * Tests a maze in which crocodiles, written as N, E, S or W, watch the line of cells before them
 * and throw back a walker who enters it. The solver covers what ends such a line, the board who
 * attacks, and a running game the attack itself. Cells are numbered row by row from 0.
 */
using Brelvox.Engine.Storage;
using Games.Crocodile;

namespace Brelvox.Tests.Walking;

public class CrocodileTests
{
    /// <summary>
    /// In its cell, "|" is a wall on the left side and "_" one on the lower side.
    /// </summary>
    [Theory]
    [InlineData(
        "a watched line is walked round behind the crocodile",
        """[".,.,P", ".,E,.", ".,.,G"]""",
        "Left Left Down Down Right Right"
    )]
    [InlineData("a wall ends the line", """[".,.,P", "E,.,.|", ".,.,G"]""", "Down Down")]
    [InlineData("so does another crocodile", """["S,.,P", "E,N,.", ".,.,G"]""", "Down Down")]
    [InlineData("a watched goal wins", """["P,G,W", ".,.,.", ".,.,."]""", "Right")]
    [InlineData("the bar is the left side of its cell", """["P,G|", ".,."]""", "Down Right Up")]
    [InlineData("looking down, it sees over a wall in its own cell", """[".,S_,.", "P,.,G", ".,.,."]""", "none")]
    [InlineData("looking left too", """[".,P,.", ".,.,W|", ".,G,."]""", "none")]
    [InlineData("looking up, it does not", """[".,.,.", "P,._,G", ".,N,."]""", "Right Right")]
    [InlineData("of two letters the north comes first", """[".,SN,.", "P,.,G", ".,.,."]""", "Right Right")]
    public void Solves(string rule, string maze, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("crocodile", $$"""{"maze": {{maze}}}""")));

    [Fact]
    public void Of_two_that_watch_a_cell_the_later_one_attacks()
    {
        // The middle cell, 4, is watched by S from cell 1 and by W from cell 5.
        var board = new CrocodileBoard(Json.TryParseMap("""{"maze": ["P,S,.", ".,.,W", ".,.,G"]}""")!);
        Assert.Equal(5, board.GetFacingCroc(4));
    }

    [Fact]
    public void An_attack_throws_the_walker_back_one_cell_and_holds_the_pads_meanwhile()
    {
        using var play = new MazePlay<CrocodileController>("crocodile", """["P,.,.", ".,.,W", ".,.,G"]""");
        play.Press("down_right");
        var boat = play.Game.Node.GetBelow<CrocodilePlayer>()!.Node;
        var before = boat.Anchored;
        play.Press("down_left", pause: 0.1f);
        Assert.NotEqual(before, boat.Anchored);
        // This press falls into the attack. Had it been taken, the walker would stand on cell 2
        // and not on 1.
        play.Press("down_right");
        Assert.Equal((1, before, 0), (play.Game.Board.Player, boat.Anchored, play.Player.Wrong));
    }
}

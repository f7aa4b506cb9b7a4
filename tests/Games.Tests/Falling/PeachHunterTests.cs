/*
 * Checks the slides between floors laid out as a triangle, and how play handles refused slides and
 * the bird. Solver cases compare whole solutions; the rest look at the board or at the walker's
 * animation between presses.
 */
using Brelvox.Engine.Storage;
using Core;
using Games.PeachHunter;

namespace Brelvox.Tests.Falling;

public class PeachHunterTests
{
    /// <summary>
    /// Floors count row by row. In the first case the right slide leads from 0 to 2 and the left
    /// one from 2 to 4, which holds the peach. A left slide keeps the place within the row, a right
    /// one adds one.
    /// </summary>
    [Theory]
    [InlineData("each slide leads to the floor on its side", """["b", "lb", "nNn"]""", "Right Left")]
    [InlineData("a missing slide can't be taken", """["b", "lr", "nNn"]""", "none")]
    [InlineData("a floor without slides ends the way", """["l", "nb", "Nnn"]""", "none")]
    [InlineData("the peach may lie above the last row", """["b", "bB", "nnn"]""", "Right")]
    public void Solves(string rule, string maze, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("peachhunter", $$"""{"maze": {{maze}}}""")));

    [Fact]
    public void Any_floor_of_the_last_row_is_an_end()
    {
        var board = new PeachHunterBoard(Json.TryParseMap("""{"maze": ["b", "bN"]}""")!);
        Assert.True(board.Apply(Direction.Left));
        // Apply only names the landing; playerIndex still holds the floor the slide started from.
        Assert.Equal((1, 0), (board.Landing, board.playerIndex));
    }

    [Fact]
    public void A_slide_ends_the_refusal_before_it()
    {
        using var play = new MazePlay<PeachHunterController>("peachhunter", """["l", "bn", "Nnn"]""");
        var walker = play.Game.Node.GetBelow<PeachHunterPlayer>()!;
        play.Press("right", pause: 0.1f);
        Assert.True(walker.PlayerFailedAnimation);
        play.Press("left", pause: 0.1f);
        Assert.Equal((1, false), (play.Game.Board.playerIndex, walker.PlayerFailedAnimation));
    }

    [Fact]
    public void Presses_count_again_while_the_bird_flies_home()
    {
        using var play = new MazePlay<PeachHunterController>("peachhunter", """["b", "ln", "Nnn"]""");
        // The right slide ends on a floor without slides, so the walker has to be brought back
        // before the left one can lead to 1.
        play.Press("right", pause: 2);
        Assert.False(play.Game.IsReady);
        play.Wait(0.7f);
        play.Press("left");
        Assert.Equal(1, play.Game.Board.playerIndex);
    }
}

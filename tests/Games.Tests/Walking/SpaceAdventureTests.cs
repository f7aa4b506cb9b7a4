/*
 * Checks a ship that flies in lines to a black hole r or the goal g, unless a rock b stops it.
 * Lines are straight at first, and each hole switches between straight and diagonal. Tiles are
 * numbered row by row from 0, in the solutions as in the taps.
 */
using Games.Kit;
using Games.SpaceAdventure;

namespace Brelvox.Tests.Walking;

public class SpaceAdventureTests
{
    /// <summary>
    /// Plain tiles are no stops, or 2 8 would solve the fourth case. In the sixth, hole 1 switches
    /// to diagonal, hole 5 back to straight, and 8 lies below it.
    /// </summary>
    [Theory]
    [InlineData("the treasure can be reached straight away", """["s,.,r", ".,.,.", "g,.,."]""", "6")]
    [InlineData("a rock stops a line", """["s,.,r", "b,.,.", "g,.,."]""", "2 6")]
    [InlineData("also a diagonal one", """["s,.,r", "b,b,.", "g,.,."]""", "none")]
    [InlineData("the first hop is never diagonal", """["s,.,.", ".,.,.", ".,.,g"]""", "none")]
    [InlineData("a black hole hides what is behind it", """["s,r,g", ".,.,.", ".,.,."]""", "none")]
    [InlineData("each hole switches the way", """["s,r,.", ".,.,r", ".,.,g"]""", "1 5 8")]
    [InlineData("no line wraps into the next row", """[".,.,s", "g,.,.", ".,.,."]""", "none")]
    public void Solves(string rule, string maze, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("spaceadventure", $$"""{"maze": {{maze}}}""")));

    [Fact]
    public void Undo_frees_a_stuck_ship_and_puts_it_back_exactly_even_after_a_shake()
    {
        using var play = new MazePlay<SpaceAdventureController>("spaceadventure", """["s,r,.", ".,.,.", "g,.,."]""");
        var (game, ship) = (play.Game, play.Game.Node.GetBelow<Ship>()!.Node.Children[0]);
        var (start, undo) = (ship.CanvasCentre, game.UndoButton!.Node);
        // 4 lies diagonally, so that tap is refused. From hole 1 no diagonal meets a target, so
        // the ship is stuck and the undo pad grows. Undo must bring the straight mode back too.
        play.Player.Make(Gesture.Tap(game.GetTilePosition(4)));
        play.Player.Make(Gesture.Tap(game.GetTilePosition(1)));
        play.Wait(0.8f);
        Assert.True(undo.Zoom > 1);
        play.Press("undo");
        Assert.Equal((1, true), (undo.Zoom, game.Board.is2DControllerBtn));
        Assert.True((start - ship.CanvasCentre).Length() < 0.01f);
    }
}

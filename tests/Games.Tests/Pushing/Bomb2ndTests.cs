/*
 * Checks the maze in which a duckling picks up bombs and spends one on each crate it walks
 * through. P is the start, a a bomb, A a crate and G the goal. Rules are tested through the
 * solver, while the tests of undo play the game and press undo before a step or turn has finished
 * showing.
 */
using Games.Bomb2nd;
using Games.Kit;

namespace Brelvox.Tests.Pushing;

public class Bomb2ndTests
{
    /// <summary>
    /// In the long case the duckling takes the bomb in cell 3, spends it on the crate in 2 and
    /// fetches two more from 1 and 0. On the way back cell 2 is free, so these two suffice for the
    /// crates in 5 and 6.
    /// </summary>
    [Theory]
    [InlineData("a crate needs a bomb", """["P,A,G"]""", "none")]
    [InlineData("which may have to be fetched", """["a,P,A,G"]""", "Left Right Right Right")]
    [InlineData("a bomb is picked up once and breaks one crate", """["P,a,.,A,A,G"]""", "none")]
    [InlineData(
        "a broken crate stays broken",
        """["a,a,A,a,P,A,A,G"]""",
        "Left Left Left Left Right Right Right Right Right Right Right"
    )]
    [InlineData("| is the left side of its cell", """["P,|G", ".,."]""", "Down Right Up")]
    [InlineData("and nothing in the first column", """["|P,G"]""", "Right")]
    [InlineData("_ is the lower side", """["P_,.", "G,."]""", "Right Down Left")]
    public void Solves(string rule, string maze, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("bomb2nd", $$"""{"maze": {{maze}}}""")));

    [Fact]
    public void An_undo_while_the_step_is_still_shown_lands_on_the_cell_and_gives_the_bomb_back()
    {
        using var play = new MazePlay<Bomb2ndController>("bomb2nd", """["P,a,A", ".,.,.", ".,.,G"]""");
        StepRight(play, pause: 0.2f);
        // This step spends the bomb from cell 1 on the crate in cell 2, so the undo has to restore
        // the bomb count, the crate and the drawn bomb, and end the movement exactly on cell 1.
        StepRight(play, pause: 0.17f);
        play.Press("undo");
        var board = play.Game.Board;
        Assert.Equal((1, 1, true), (board.CurrentTile, board.BombCount, board.HasCrate(2)));
        Assert.Equal(board.Grid.InSpace(1), play.Game.Node.GetBelow<Bomb2ndPlayer>()!.Node.Position);
        Assert.Single(play.Game.Node.Find("bombs")!.Children);
    }

    [Fact]
    public void An_undo_in_mid_turn_leaves_the_duckling_as_its_earlier_step_would_have()
    {
        using var play = new MazePlay<Bomb2ndController>("bomb2nd", """["P,.,.", ".,.,.", ".,.,G"]""");
        var duckling = play.Game.Node.Find("character")!.Children[0];
        StepRight(play, pause: 1);
        var facingRight = duckling.Angles;
        play.Player.Make(Gesture.Tap(GamePads.PlaceOf(play.Game.Node, Core.Direction.Down)));
        play.Wait(0.2f);
        // Shows that the turn has really begun; otherwise the undo would have nothing to
        // interrupt.
        Assert.NotEqual(facingRight, duckling.Angles);
        play.Press("undo");
        play.Wait(1);
        // Angles a full turn apart look the same, so the difference is reduced by multiples of
        // 360: 270 and -90 give 0.
        Assert.Equal(0, MathF.IEEERemainder(facingRight.Y - duckling.Angles.Y, 360), 0.01f);
    }

    private static void StepRight(MazePlay<Bomb2ndController> play, float pause)
    {
        play.Player.Make(Gesture.Tap(GamePads.PlaceOf(play.Game.Node, Core.Direction.Right)));
        play.Wait(pause);
    }
}

/*
 * Tests a maze with secret floors, a and b, that are shown while an X-ray button is held. The
 * tutorial opens the X-ray by itself at the beginning, so most tests go through Start, which waits
 * until that is over; the test of the takeover needs that very moment and builds its game
 * directly. The others check when the buttons and the pads are locked and when they are freed.
 */
using Brelvox.Engine.Objects;
using Brelvox.UI.InGame;
using Games.DisappearMaze;

namespace Brelvox.Tests.Walking;

public class DisappearMazeTests
{
    /// <summary>
    /// In the last case start and goal are neighbours in a plain count of the cells, 2 and 3, but
    /// lie in different rows.
    /// </summary>
    [Theory]
    [InlineData("both sets of secret floors bear", """["s,a,b,?,g"]""", "Right Right Right Right")]
    [InlineData("a hole does not", """["s,0,g", "1,a,1"]""", "Down Right Right Up")]
    [InlineData("the edge does not lead round", """["1,0,s", "g,0,0"]""", "none")]
    public void Solves(string rule, string maze, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("disappearmaze", $$"""{"maze": {{maze}}}""")));

    [Fact]
    public void A_held_button_shows_its_own_set_and_locks_the_other_button_and_the_pads()
    {
        using var play = Start("""["s,a,b,g"]""");
        play.Game.Triggers[1].XRayPress(true);
        play.Game.Triggers[0].XRayPress(true);
        play.Press("right");
        Assert.Equal(0, play.Game.Board.Player);
        Assert.Equal(
            ["floor B"],
            play.Game.Node.WithAllBelow().Select(node => node.Name).Where(name => name is "floor A" or "floor B")
        );
        play.Game.Triggers[1].XRayPress(false);
        play.Press("right");
        Assert.Equal(1, play.Game.Board.Player);
    }

    [Fact]
    public void A_child_who_takes_over_the_eye_from_the_tutorial_looks_on_until_letting_go()
    {
        using var play = new MazePlay<DisappearMazeController>("disappearmaze", """["s,a,b,g"]""");
        Assert.True(play.Player.WaitUntil(() => play.Game.IsXRayOn));
        var eye = play.Game.Triggers[0].Node.CanvasCentre;
        World.Current.Input.PointerPressed(eye);
        // Three seconds is longer than the tutorial holds the X-ray open, so by now it is the
        // finger that keeps it on.
        play.Wait(3);
        Assert.True(play.Game.IsXRayOn);
        World.Current.Input.PointerReleased(eye);
        play.Wait(0.1f);
        Assert.False(play.Game.IsXRayOn);
    }

    [Fact]
    public void A_stumble_locks_the_x_ray_for_a_while()
    {
        using var play = Start("""["0,s,a,g"]""");
        // There is no b floor in this maze, so the second button is not shown.
        Assert.False(play.Game.Triggers[1].Node.IsActive);
        play.Press("left", pause: 0.5f);
        Assert.True(play.Game.XRayDisabled);
        play.Wait(0.5f);
        Assert.Equal((false, 1), (play.Game.XRayDisabled, play.Game.Board.Player));
    }

    [Fact]
    public void An_x_ray_let_go_on_the_goal_frees_nothing()
    {
        using var play = Start("""["a,s,g"]""");
        // Without a pause the X-ray is pressed while the step to the goal is under way and let go
        // after it has ended. Letting go usually frees the pads, which must not happen on a
        // finished board.
        play.Press("right", pause: 0);
        play.Game.Triggers[0].XRayPress(true);
        play.Wait(0.3f);
        play.Game.Triggers[0].XRayPress(false);
        Assert.True(play.Game.XRayDisabled);
        Assert.All(play.Game.Screen.Side.AllBelow<LongPressButton>(), pad => Assert.True(pad.disabledButton!.ActiveSelf));
    }

    /// <summary>The tutorial has opened the X-ray by itself, and closed it again.</summary>
    private static MazePlay<DisappearMazeController> Start(string maze)
    {
        var play = new MazePlay<DisappearMazeController>("disappearmaze", maze);
        Assert.True(play.Player.WaitUntil(() => play.Game.IsXRayOn));
        play.Wait(1.6f);
        Assert.False(play.Game.IsXRayOn);
        return play;
    }
}

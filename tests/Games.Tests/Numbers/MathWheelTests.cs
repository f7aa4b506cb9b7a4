/*
 * Tests a game in which wheel wedges add their numbers to stars and a launch wins if no star ends
 * above 0. The solver checks the sums and which wedge meets which star. Played tests drag wheels,
 * compare the picture with the board's rotation, and restart during a flight. A rotation is the
 * number of wedges turned clockwise, wrapping at the wedge count, and "0+" or "0-" turns wheel 0
 * one wedge clockwise or back.
 */
using System.Numerics;
using Games.Kit;
using Games.MathWheel;

namespace Brelvox.Tests.Numbers;

public sealed class MathWheelTests
{
    /// <summary>
    /// Sums are not cut off at 0: 3 - 5 + 3 = 1 fails. After "0+" star 0 meets the last wedge, so
    /// [-2,-3,-1] becomes -1, -2, -3 for stars 1, 2, 3. Four wedges with two stars use wedges 1 and
    /// 3; six with three stars use 0, 2 and 4.
    /// </summary>
    [Theory]
    [InlineData("exactly 0 is enough", "[2]", "[[-2,0]]", "launch")]
    [InlineData("1 is not", "[2]", "[[-1,-1]]", "none")]
    [InlineData("a star climbs back from below 0", "[3]", "[[-5],[3]]", "none")]
    [InlineData("clockwise brings the wedge before", "[1,2,3]", "[[-2,-3,-1]]", "0+ launch")]
    [InlineData("two stars meet the odd wedges of four", "[1,2]", "[[0,-1,0,-2]]", "launch")]
    [InlineData("three stars meet the even wedges of six", "[1,2,3]", "[[0,-1,0,-2,0,-3]]", "0- launch")]
    [InlineData("a wheel that suits no stars adds nothing", "[1,1]", "[[-1,-1,-1]]", "none")]
    public void Shooting(string rule, string stars, string wheels, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("mathwheel", "{" + Keys(stars, wheels) + "}")));

    /// <summary>The drags begin at these resting places, and end so many degrees further clockwise.</summary>
    [Theory]
    [InlineData("on to the next place", "[1,2,3,4]", 0, 30, 1, 1)]
    [InlineData("against the clock", "[1,2,3,4]", 0, -30, 3, 3)]
    [InlineData("past a place, but no event turns it more than 40 degrees", "[1,2,3,4]", 0, 100, 2, 1)]
    [InlineData("clockwise from the last place only by a flick", "[1,2,3,4]", 3, 30, 3, 0)]
    [InlineData("back from the last place", "[1,2,3,4]", 3, -30, 2, 2)]
    [InlineData("clockwise from the bottom", "[1,2,3,4]", 2, 30, 3, 3)]
    [InlineData("round two wedges", "[1,2]", 1, 30, 0, 0)]
    [InlineData("far round two wedges, against the clock", "[1,2]", 0, -120, 1, 1)]
    [InlineData("one wedge", "[1]", 0, 30, 0, 0)]
    public void A_wheel_comes_to_rest(string rule, string wheel, int place, int degrees, int slowly, int flicked)
    {
        const float Grip = 45;
        using var play = Start(wheel, $"[{wheel}]");
        Vector2 OnWheel(float angle) => play.Game.Field.ToCanvas(Polar.Point(angle, 230));
        // Restarts, turns to the starting place, drags, and reads the board once the wheel has
        // settled. The restart makes the slow and the flicked drag independent.
        int PlaceAfter(float seconds)
        {
            play.Game.Restart();
            play.Wait(2);
            for (var i = 0; i < place; i++)
                ((IPlaysMoves)play.Game).Show("0+").ToList().ForEach(play.Make);
            // Zero seconds makes a flick, whose single large step is limited to 40 degrees: a drag
            // of 100 then gets to place 1, a slow one to 2.
            play.Make(Gesture.Stroke(seconds, OnWheel(Grip), OnWheel(Grip + degrees)));
            play.Wait(0.6f);
            return play.Game.Board!.Rotations[0];
        }
        Assert.Equal((rule, slowly, flicked), (rule, PlaceAfter(seconds: 1.5f), PlaceAfter(seconds: 0)));
    }

    [Theory]
    [InlineData("[1]", "[[-1]]")]
    [InlineData("[1,1]", "[[1,2,3,4]]")]
    [InlineData("[1,1,1]", "[[1,2,3,4,5,6]]")]
    [InlineData("[1,1,1,1,1]", "[[1,2,3,4,5]]")]
    public void After_every_turn_the_plate_that_counts_lies_on_its_star_s_ray(string stars, string wheels)
    {
        using var play = Start(stars, wheels);
        var (game, board) = (play.Game, play.Game.Board!);
        var wedges = game.Field.AllBelow<MathWheelWedgeController>().ToList();
        // Gives only the direction from the centre, so plate and rock can be compared though they
        // lie at different distances.
        Vector2 Way(Brelvox.Engine.Objects.Node node) => Vector2.Normalize(node.CanvasCentre - game.Field.CanvasCentre);
        foreach (var turn in Enumerable.Range(1, wedges.Count))
        {
            foreach (var gesture in ((IPlaysMoves)game).Show("0+"))
                play.Make(gesture);
            Assert.Equal(turn % wedges.Count, board.Rotations[0]);
            foreach (var (number, star) in game.Field.AllBelow<MathWheelStarController>().Index())
            {
                // StarPathPos has a value here because each case has a wheel that suits its stars.
                var plate = wedges[board.StarPathPos(number, 0)!.Value].Node.Find("plate")!;
                Assert.True(Vector2.Distance(Way(plate), Way(star.Node.Find("rock")!)) < 0.01f);
            }
        }
    }

    [Fact]
    public void A_restart_during_the_flight_hands_in_nothing()
    {
        // 2 - 1 = 1 is above 0, so the launch is wrong and would hand in "Incorrect" if the
        // restart did not stop it.
        using var play = Start("[2]", "[[-1,-2]]");
        play.Press("go");
        play.Game.Restart();
        play.Wait(5);
        Assert.Empty(play.Answers);
        play.Press("go");
        play.WaitForAnswer();
        Assert.Equal(["Incorrect"], play.Answers);
    }

    private static SolidPlay<MathWheelController> Start(string stars, string wheels)
    {
        var play = new SolidPlay<MathWheelController>("mathwheel", Keys(stars, wheels));
        play.Wait(2);
        return play;
    }

    private static string Keys(string stars, string wheels) => $"\"star\": {stars}, \"wheel\": {wheels}";
}

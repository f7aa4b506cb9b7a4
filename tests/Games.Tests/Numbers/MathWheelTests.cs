using System.Numerics;
using Games.Kit;
using Games.MathWheel;

namespace Brelvox.Tests.Numbers;

public sealed class MathWheelTests
{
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

    [Theory]
    [InlineData(4, -5, 1, 1)]
    [InlineData(4, -170, 1, 2)]
    [InlineData(4, 20, -1, 3)]
    [InlineData(4, -60, -1, 0)]
    [InlineData(4, 40, 1, 0)]
    [InlineData(4, 100, -1, 2)]
    [InlineData(5, 150, 1, 3)]
    [InlineData(1, 30, -1, 0)]
    public void A_wheel_goes_on_to_its_next_place(int wedges, float angle, int way, int target) =>
        Assert.Equal(target, new WheelSnap(wedges).Target(angle, way));

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void Slow_drags_take_a_wheel_all_the_way_round(int way)
    {
        using var play = Start("[1,1,1]", "[[1,2,3]]");
        Vector2 OnWheel(float degrees) => play.Game.Field.ToCanvas(Polar.Point(degrees, 230));
        foreach (var expected in way > 0 ? (int[])[1, 2, 0] : [2, 1, 0])
        {
            play.Make(Gesture.Stroke(1, OnWheel(45), OnWheel(45 + way * 30)));
            play.Wait(0.6f);
            Assert.Equal(expected, play.Game.Board!.Rotations[0]);
        }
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
        Vector2 Way(Brelvox.Engine.Objects.Node node) => Vector2.Normalize(node.CanvasCentre - game.Field.CanvasCentre);
        foreach (var turn in Enumerable.Range(1, wedges.Count))
        {
            foreach (var gesture in ((IPlaysMoves)game).Show("0+"))
                play.Make(gesture);
            Assert.Equal(turn % wedges.Count, board.Rotations[0]);
            foreach (var (number, star) in game.Field.AllBelow<MathWheelStarController>().Index())
            {
                var plate = wedges[board.StarPathPos(number, 0)!.Value].Node.Find("plate")!;
                Assert.True(Vector2.Distance(Way(plate), Way(star.Node.Find("rock")!)) < 0.01f);
            }
        }
    }

    [Fact]
    public void A_restart_during_the_flight_hands_in_nothing()
    {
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

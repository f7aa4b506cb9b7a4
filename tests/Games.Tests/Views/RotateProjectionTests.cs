/*
 * Tests the game in which a figure drifts along a road towards a wall and has to be turned until
 * it fits the hole. The first tests put hand-written questions to the solver and the rule check;
 * the others play a game made by Start, swipe faces and let time pass. Corner fits HighLeft as it
 * stands and HighRight only after a turn, and the tests choose between the two holes for that
 * reason.
 */
using System.Numerics;
using Brelvox.Engine.Space;
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.RotateDice;
using Games.RotateProjection;

namespace Brelvox.Tests.Views;

public class RotateProjectionTests
{
    // Two cubes on the floor across the way, and a third on the far one, which the child sees at the left.
    private const string Corner = "[0,0,0, 0,0,1, 0,1,1]";
    /// <summary>
    /// Rows are listed from the top: HighLeft is open on the left in both rows and on the right
    /// only below. HighRight is its mirror image.
    /// </summary>
    private const string HighLeft = """["1,0","1,1"]""",
        HighRight = """["0,1","1,1"]""";

    /// <summary>
    /// "none" means that no turn helps: the corner of three cubes covers more than one cell from
    /// each side. Two cubes in a row pass a single cell once they stand one behind the other.
    /// </summary>
    [Theory]
    [InlineData(Corner, HighLeft, "Decide")]
    [InlineData(Corner, HighRight, "XPlus Decide")]
    [InlineData("[0,0,0, 0,0,1]", """["1"]""", "YPlus Decide")]
    [InlineData("[0,0,0]", """["1,1","1,1"]""", "Decide")]
    [InlineData("[0,0,0]", HighLeft, "none")]
    [InlineData(Corner, """["1"]""", "none")]
    public void A_figure_passes_when_no_cube_meets_the_wall(string cubes, string hole, string solution) =>
        Assert.Equal(solution, HandMade.Solution("rotateprojection", "{" + Keys(cubes, hole) + "}"));

    [Theory]
    [InlineData(Corner, HighLeft, "fits before it is turned")]
    [InlineData(Corner, HighRight, "room for another outline")]
    [InlineData(Corner, """["1,1,1","1,0,1","1,1,1"]""", "floats in the hole")]
    public void The_check_finds_unfair_walls(string cubes, string hole, string problem) =>
        Assert.Contains(
            new RotateProjectionRules().Check(Json.TryParseMap("{" + Keys(cubes, hole) + "}")!),
            text => text.Contains(problem)
        );

    /// <summary>
    /// Both an unknown name and one written like a path end in a FormatException, so a name cannot
    /// lead to another folder.
    /// </summary>
    [Theory]
    [InlineData("rotateprojection_000_0")]
    [InlineData("../SpotDiff/questions")]
    public void A_name_is_only_looked_up(string name) =>
        Assert.Throws<FormatException>(() => HandMade.Solution("rotateprojection", $$"""{"name": "{{name}}"}"""));

    [Theory]
    [InlineData(FaceGroup.Side, 1, 0)]
    [InlineData(FaceGroup.Side, -1, 0)]
    [InlineData(FaceGroup.Side, 0, 1)]
    [InlineData(FaceGroup.Side, 0, -1)]
    [InlineData(FaceGroup.Rear, 1, 0)]
    [InlineData(FaceGroup.Rear, 0, 1)]
    [InlineData(FaceGroup.Rear, 0, -1)]
    [InlineData(FaceGroup.Top, 1, 1)]
    [InlineData(FaceGroup.Top, -1, 1)]
    [InlineData(FaceGroup.Top, 1, -1)]
    [InlineData(FaceGroup.Top, -1, -1)]
    public void The_touched_face_goes_where_the_finger_goes(FaceGroup face, int right, int up)
    {
        using var play = Start();
        var figure = play.Game.Cubes;
        var way = Vector2.Normalize(new Vector2(right, up));
        var from = figure.PointOn(face);
        // The way out of the touched face; the figure's own axes still agree with the road's
        // before the swipe.
        var outwards = face switch
        {
            FaceGroup.Side => -Vector3.UnitZ,
            FaceGroup.Top => Vector3.UnitY,
            _ => -Vector3.UnitX,
        };
        // Follows the point one unit out from the touched face on the screen, before and after the
        // swipe.
        var before = play.Seen(figure.Node, outwards);
        play.Make(Gesture.Stroke(0, from, from + way * 110));
        // A product of 0.7 allows about 45 degrees between the swipe and the way the face went,
        // since the slanted view rarely makes them equal.
        Assert.True(Vector2.Dot(Vector2.Normalize(play.Seen(figure.Node, outwards) - before), way) > 0.7f);
    }

    [Fact]
    public void A_short_swipe_turns_nothing_and_a_finger_may_slide_onto_the_figure()
    {
        using var play = Start(HighRight);
        var face = play.Game.Cubes.PointOn(FaceGroup.Side);
        // 95 is too short to count as a swipe, while the 110 used below is enough.
        play.Make(Gesture.Stroke(0.2f, face, face - new Vector2(0, 95)));
        Assert.True(play.Game.IsReady);
        // The finger goes down 90 beside the face and turns upwards on it. HighRight needs a turn,
        // so "Correct" shows that this swipe made it.
        play.Make(Gesture.Stroke(0.2f, face + new Vector2(90, 0), face, face + new Vector2(0, 110)));
        play.Wait(0.3f);
        play.Press("go");
        play.WaitForAnswer();
        Assert.Equal(["Correct"], play.Answers);
    }

    [Fact]
    public void The_hole_on_the_screen_is_not_mirrored()
    {
        using var play = Start();
        var wall = play.Game.Node.Find("wall")!.AllBelow<MeshView>().First();
        var space = play.Game.Road.Space;
        // Moves the cube's place onto the wall, finds where that is on the screen and sends a ray
        // from there; no hit means the hole is open.
        bool IsOpenBehind(Vector3 cube) =>
            space.RayAt(space.ToCanvas(cube with { X = SkyRoad.WallX })).Into(wall.Node.Matrix).ToMesh(wall.Mesh!) is null;
        // The child sees +z at the left, and in HighLeft the upper cell is open on the left only.
        Assert.True(IsOpenBehind(new Vector3(0, 0.5f, 0.5f)));
        Assert.False(IsOpenBehind(new Vector3(0, 0.5f, -0.5f)));
    }

    /// <summary>
    /// The speed does not simply grow with the level: 20 has 0.2 but 50 only 0.15. After 4 seconds
    /// level 1 has gone 0.05 × 4 = 0.2.
    /// </summary>
    [Theory]
    [InlineData(1, 0.05f)]
    [InlineData(10, 0.05f)]
    [InlineData(30, 0.1f)]
    [InlineData(50, 0.15f)]
    [InlineData(20, 0.2f)]
    public void The_figure_drifts_at_its_level_s_speed_also_after_a_restart(int level, float speed)
    {
        using var play = Start(level: level);
        // Brings the figure back to StartX, from where the way is measured.
        play.Game.Restart();
        play.Wait(4);
        Assert.Equal(SkyRoad.StartX + speed * 4, play.Game.Cubes.Node.X, 0.01f);
    }

    [Fact]
    public void The_wall_stops_a_figure_that_does_not_fit_and_it_is_judged_only_when_it_is_sent()
    {
        using var play = Start(HighRight, level: 90);
        // The farthest place over 60 seconds is kept, not the last one, so a figure that got
        // through and came back would still be noticed.
        var farthest = SkyRoad.StartX;
        for (var tenth = 0; tenth < 600; tenth++)
        {
            play.Wait(0.1f);
            farthest = MathF.Max(farthest, play.Game.Cubes.Node.X);
        }
        // The figure is two cubes long.
        Assert.InRange(farthest, SkyRoad.WallX - 1.2f, SkyRoad.WallX - 0.1f);
        // Two presses in a row may give one answer only, and not before the sent figure has
        // reached the wall.
        play.Press("go go", 0.6f);
        Assert.Empty(play.Answers);
        play.Wait(0.4f);
        Assert.Equal(["Incorrect"], play.Answers);
    }

    [Fact]
    public void A_figure_that_fits_drifts_through_the_hole_and_has_won()
    {
        using var play = Start(HighLeft, level: 90);
        // After 40 seconds the figure is past the wall but not yet judged; 12 more bring "Correct"
        // without a press on "go".
        play.Wait(40);
        Assert.True(play.Game.Cubes.Node.X > SkyRoad.WallX);
        Assert.Empty(play.Answers);
        play.Wait(12);
        Assert.Equal(["Correct"], play.Answers);
    }

    /// <summary>
    /// The default hole fits the unturned figure, so a test that needs a turn has to pass
    /// HighRight.
    /// </summary>
    private static SolidPlay<RotateProjectionController> Start(string hole = HighLeft, int level = 1) =>
        new("rotateprojection", Keys(Corner, hole, level));

    private static string Keys(string cubes, string hole, int level = 1) =>
        $"\"level\": {level}, \"recipe\": {{\"cubes\": {cubes}, \"hole\": {hole}}}";
}

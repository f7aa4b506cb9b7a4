/*
 * Tests a round maze in which two fish move as twins, each at the point opposite the other, and
 * have to meet in the middle. The solver is asked for the rings passed; the other tests drag the
 * blue fish and look at where both end up. Points are given by angle in degrees and distance from
 * the centre.
 */
using System.Numerics;
using Brelvox.Engine.Storage;
using Games.DiskMaze;
using Games.Kit;
using Games.RotateMaze;

namespace Brelvox.Tests.Falling;

public sealed class DiskMazeTests
{
    /// <summary>
    /// In ring 1 partners lie five apart, as 1 and 6. In ring 0, hole 0 needs both 2 and 3 across
    /// from it, and with 2 alone there is no way. Ring 1 is passed before ring 0.
    /// </summary>
    [Theory]
    [InlineData("each hole has its partner", """ "holes": ["0,2,3", "1,6"] """, "1 0")]
    [InlineData("a single hole stays shut", """ "holes": ["0,2,3", "1"] """, "none")]
    [InlineData("half a partner is too narrow", """ "holes": ["0,2", "1,6"] """, "none")]
    [InlineData("a wall and its copy leave each half a way", """ "holes": ["0,2,3", "1,6"], "walls": ["", "3.5"] """, "1 0")]
    [InlineData("the twin's wall bars the way too", """ "holes": ["0,2,3", "2,7"], "walls": ["", "1,8"] """, "none")]
    public void Solves(string rule, string keys, string ringsPassed)
    {
        var doors = HandMade.Solution("diskmaze", $"{{{keys}}}").Split(' ');
        // Keeps the ring in front of the "@" of each door; "none" has no "@" and stays whole.
        Assert.Equal((rule, ringsPassed), (rule, string.Join(' ', doors.Select(door => door.Split('@')[0]))));
    }

    [Theory]
    [InlineData("2", false)]
    [InlineData("2,7", true)]
    public void A_dragged_fish_passes_only_where_its_twin_does(string holes, bool passes)
    {
        using var play = new MazePlay<DiskMazeController>("diskmaze", Json.TryParseMap($$"""{"holes": ["", "{{holes}}"]}""")!);
        var (game, disk) = (play.Game, play.Game.Wheel.RootDrag);
        // The disk is turned so that the stroke must go through `ToCanvas` to fit the holes.
        disk.Angle = 40;
        Vector2[] way = [Polar.Point(90, 100), Polar.Point(70, 100), Vector2.Zero];
        play.Player.Make(Gesture.Stroke(0.3f, Array.ConvertAll(way, disk.ToCanvas)));
        var blue = game.PlayerBlue.Node.Anchored;
        // Yellow has to be at the exact opposite of blue, whether they passed or not.
        Assert.Equal((passes, -blue, 0), (blue.Length() < 70, game.PlayerYellow.Node.Anchored, play.Player.Right));
    }

    /// <summary>
    /// The twin is 180 degrees ahead, so it reaches the object, between 230 and 240, when blue is
    /// near 55. An angle below 55 therefore means that both got by. The goal ends the drag early by
    /// disabling the fish.
    /// </summary>
    [Theory]
    [InlineData(ObjectTypes.SavePoint, true, 0)]
    [InlineData(ObjectTypes.Wall, false, 0)]
    [InlineData(ObjectTypes.Goal, false, 1)]
    public void What_is_put_in_the_twins_way_counts(ObjectTypes type, bool getsBy, int right)
    {
        using var play = new MazePlay<DiskMazeController>("diskmaze", Json.TryParseMap("""{"holes": ["", ""]}""")!);
        play.Game.AddObjectMidPoint(Polar.Point(230, 100), Polar.Point(240, 100), type);
        for (var angle = 85; angle >= 20 && play.Game.GetPlayerEnabled(); angle -= 5)
            play.Game.OnPlayerDrag(play.Game.PlayerBlue, Polar.Point(angle, 100));
        Assert.Equal(getsBy, Polar.AngleOf(play.Game.PlayerBlue.Node.Anchored) < 55);
        play.Wait(4);
        Assert.Equal(right, play.Player.Right);
    }

    [Fact]
    public void Skip_is_locked_as_soon_as_the_fish_meet()
    {
        using var play = new MazePlay<DiskMazeController>("diskmaze", Json.TryParseMap("""{"holes": ["0,2,3", "0,5"]}""")!);
        // A straight line from 90 to 358 degrees would dip to about 69 from the centre. By way of
        // 45 it stays beyond 91.
        Vector2[] way = [Polar.Point(90, 100), Polar.Point(45, 100), Polar.Point(358, 100), Vector2.Zero];
        play.Stroke(1, Array.ConvertAll(way, play.Game.Wheel.RootDrag.ToCanvas));
        // Checked before the wait, because the right answer is counted only later.
        Assert.False(play.Player.OffersButtons);
        play.Wait(4);
        Assert.Equal(1, play.Player.Right);
    }
}

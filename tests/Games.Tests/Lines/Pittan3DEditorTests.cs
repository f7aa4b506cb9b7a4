/*
 * Drives the level editor of the 3D line game through its own fields, buttons and taps, and judges
 * it by the JSON it writes. The constructor raises a static flag and then opens a play, so the
 * game starts in editor mode. Taps and applied JSON change the question, and Written parses the
 * JSON field again at each use. The last two tests look at the preview instead: the camera's
 * orbit, and the merging and welding of meshes.
 */
using System.Numerics;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Space;
using Brelvox.Engine.Storage;
using Brelvox.UI;
using Games.InGameEditor;
using Games.Kit;
using Games.Kit.Dots;
using Games.Kit.Solids;
using Games.Pittan3D;

namespace Brelvox.Tests.Lines;

public sealed class Pittan3DEditorTests : IDisposable
{
    private readonly DotPlay play;

    public Pittan3DEditorTests()
    {
        // The flag has to stand before the play is made, because the game is built inside that
        // call.
        InGameLevelEditor.IsEditorRun = true;
        play = new DotPlay("pittan3d", """ "block": "2-1", "line": [1,1,0, 1,1,1, 0] """);
    }

    private Pittan3DController Game => (Pittan3DController)play.Game;

    private JsonMap Written => Json.TryParseMap(Game.inGameLevelEditor.GetInputFieldValue("JsonValue"))!;

    public void Dispose() => play.Dispose();

    [Fact]
    public void A_cube_that_is_tapped_onto_the_paper_is_a_sound_question()
    {
        var cube = Lattice.Placements(BlockDrawing.Of(Blocks.Get("1")), Lattice.Dots).First().Order().ToList();
        Hand.Write("LevelValue", "42");
        Hand.Tap("IsRotatingValue");
        // One tap makes a line to be drawn, a second makes it given. All nine lines are tapped
        // once and all but the first once more, so only cube[0] is left to solve.
        cube.Concat(cube.Skip(1)).ToList().ForEach(Tap);

        var rules = new Pittan3DRules();
        Assert.Empty(rules.Check(Written));
        Assert.Equal([$"{cube[0]}"], rules.Solve(Written).Moves);
        Assert.Equal((42, false), (Written.Int("sortingnum"), Written.Flag("is_rotating")));

        Game.inGameLevelEditor.SetDropDownValue("ViewValue", 1);
        Assert.Equal(20, Game.Pen!.Map.Places.Count);
        Hand.Tap("Reset");
        Assert.Empty(Written.List("line"));
    }

    [Fact]
    public void An_older_question_can_be_edited_on_and_a_broken_text_loses_nothing()
    {
        Apply("""{"name": "old", "block": "4-3", "line": [1,1,0, 1,1,1, 0]}""");
        Apply("""{"block": "1", "line": [1,1]}""");
        Assert.True(play.Player.Forgive("can't be read"));
        // The old question's z values 0 and 1 are read as -1 and 0, so this line is already there
        // to be drawn. The tap makes it given, which shows that the broken text replaced nothing.
        Tap(new DotLine(new Dot(1, 1, -1), new Dot(1, 1, 0)));
        Assert.Equal(("old", "4-3"), (Written.Text("name"), Written.Text("block")));
        Assert.Equal("1,1,-1>1,1,0", string.Join(' ', new Pittan3DRules().Read(Written).Given));
    }

    [Fact]
    public void The_camera_circles_the_block_and_finds_back()
    {
        var (camera, orbit) = (Game.Node.GetBelow<Diorama>()!, Game.Preview.Orbit);
        var (place, angles) = (camera.CameraPosition, camera.CameraAngles);
        orbit.RotateAround(90);
        // The same call twice still gives 90 degrees: the angle is set, not added. A camera at (0,
        // h, -10) would then stand at (-10, h, 0).
        orbit.RotateAround(90);
        Assert.Equal(0, Vector3.Distance(angles + new Vector3(0, 90, 0), camera.CameraAngles), 0.01);
        Assert.Equal(0, Vector3.Distance(new Vector3(place.Z, place.Y, -place.X), camera.CameraPosition), 0.01);
        orbit.ResetRotation();
        Assert.Equal((place, angles, 0f), (camera.CameraPosition, camera.CameraAngles, orbit.GetRotation()));
    }

    [Fact]
    public void Two_cubes_are_merged_where_they_stand_and_welded_where_they_touch()
    {
        var platform = Game.Preview.PreviewPlatform;
        platform.Rotation = Quaternion.Identity;
        MeshView Cube(float x) => Make.Solid(platform, CubeMesh.Build(Blocks.Get("1")), Colour.White, new Vector3(x, 0, 0));
        var tool = platform.Add(new Pittan3DTestMerge { mfs = [Cube(0), Cube(1)] });
        var merged = tool.Combine();
        var welded = Pittan3DTestMerge.AutoWeld(merged, tool.threshold, tool.bucketstep);
        // Each cube has 6 faces of 4 corners, so two make 48 points. Welding leaves 8 + 8 - 4 =
        // 12, since four corners coincide.
        Assert.Equal((48, 12), (merged.Positions.Length, welded.Positions.Length));
        Assert.Equal(merged.Indices.Select(i => merged.Positions[i]), welded.Indices.Select(i => welded.Positions[i]));
        Assert.Equal(48, merged.Indices.Distinct().Count());
        Assert.DoesNotContain(tool.mfs, holder => holder.Node.ActiveSelf);
    }

    private void Apply(string json)
    {
        Game.inGameLevelEditor.SetInputFieldValue("JsonValue", json);
        Hand.Tap("Apply Json");
    }

    private void Tap(DotLine line) => play.Make(Gesture.Tap(Game.Pen!.Node.ToCanvas(Game.Pen.Map.Middle(line))));
}

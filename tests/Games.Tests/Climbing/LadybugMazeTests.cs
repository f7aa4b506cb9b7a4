/*
 * Checks the ladybug that climbs along rods in a cube while the player tips the cube. Rods are
 * written as four digits, and Question makes the rows of single digits that a stage consists of.
 * The first test asks the rules for a solution; the others play the game for its camera, its held
 * pads and its built-in editor. The editor test also reads the written stage back, so writer and
 * reader have to agree.
 */
using System.Numerics;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Core;
using Games.InGameEditor;
using Games.Kit;
using Games.LadybugMaze;

namespace Brelvox.Tests.Climbing;

public sealed class LadybugMazeTests
{
    // With two cells a side the ladybug starts at 1, 3, 3.
    [Theory]
    [InlineData("the rod along X lies to the upper left", "1133", "1133", "Left")]
    [InlineData("the rod along Z to the upper right", "3132", "3132", "Up")]
    [InlineData("the rod below takes two turns", "2123", "2123", "Up Up")]
    [InlineData("she climbs a whole run at once", "1133 1233", "1233", "Left")]
    [InlineData("and passes a fork in its middle", "1133 1233 3232", "3232", "none")]
    [InlineData("a gap ends the climb", "1233", "1233", "none")]
    [InlineData("what lay below her lies to the upper left after that turn", "1133 2223", "2223", "Left Left")]
    [InlineData("a short row ends the stage", "3132 113 1133", "1133", "none")]
    [InlineData("the last goal counts", "1133 3132", "1133 3132", "Up")]
    [InlineData("a goal on no rod is never reached", "3132", "1133", "none")]
    public void Solves(string rule, string rods, string goal, string solution)
    {
        // Solve gives null where no turns lead to the goal, which the cases write as none.
        var found = new LadybugMazeRules().Solve(Question(rods, goal));
        Assert.Equal((rule, solution), (rule, found is null ? "none" : string.Join(' ', found.Moves)));
    }

    [Fact]
    public void The_camera_springs_back_when_the_finger_lifts_and_when_a_key_turns_the_cube()
    {
        using var play = new MazePlay<LadybugMazeController>("ladybugmaze", Question("1133 2223", "2223"));
        var (space, input) = (play.Game.Space, World.Current.Input);
        // Both are taken before the first drag, as the values that the camera has to return to.
        var (pose, middle) = ((space.CameraPosition, space.CameraAngles), space.Node.CanvasCentre);
        void Drag()
        {
            input.PointerPressed(middle);
            // Time passes between press and move so that the game sees a drag and not one jump.
            play.Wait(0.1f);
            input.PointerMoved(middle + new Vector2(150, 60));
            play.Wait(0.1f);
            Assert.NotEqual(pose.CameraAngles, space.CameraAngles);
        }
        Drag();
        input.PointerReleased(middle);
        play.Wait(0.1f);
        Assert.Equal(pose, (space.CameraPosition, space.CameraAngles));
        Drag();
        // The cube is turned while the finger is still down. The drag must end there as well, and
        // lifting the finger later must not leave the camera tilted.
        play.Game.Move(Direction.Up);
        input.PointerReleased(middle);
        play.Wait(1);
        Assert.Equal(pose.CameraAngles, space.CameraAngles);
    }

    [Fact]
    public void A_held_pad_tips_the_cube_only_once()
    {
        using var play = new MazePlay<LadybugMazeController>("ladybugmaze", Question("1133 2223", "2223"));
        // Three seconds would be long enough for repeats, but the cube has to stand as after a
        // single Up.
        play.Hold("up_right", 3);
        Assert.Equal(LadybugMazeBoard.TurnOf(Direction.Up), play.Game.Board.Turn);
    }

    [Fact]
    public void The_editor_writes_what_is_left_of_a_full_cube()
    {
        // Set before the game is made, which then has an editor.
        InGameLevelEditor.IsEditorRun = true;
        using var play = new MazePlay<LadybugMazeController>("ladybugmaze", Question("1133", "1133"));
        var editor = play.Game.Editor!;
        // Writes the stage into the text field and reads it from there; where the goal is wrong,
        // the field holds the error message instead.
        string Written()
        {
            editor.DebugStage();
            return play.Game.inGameLevelEditor.GetInputFieldValue("StageText");
        }
        editor.DebugGenerate();
        play.Wait(0.2f);
        // Two cells a side give three points a side: 3 directions with 9 lines of 2 rods each are
        // 54.
        Assert.Equal(54, play.Game.Board.Stage.Rods.Count);
        Assert.StartsWith("\"stage\":[\n[\"1\",\"1\",\"1\",\"1\"],\n[\"1\",\"1\",\"1\",\"2\"],\n", Written());
        Assert.EndsWith("[\"3\",\"3\",\"3\",\"2\"]\n],\"goal\":[[\"1\",\"1\",\"1\",\"1\"]],", Written());

        // A tap on a rod takes it out, so 53 are left and 1112, the goal tried next, lies on no
        // rod.
        play.Player.Make(Gesture.Tap(play.Game.PlaceOf(new Rod(1, 1, 1, 2))));
        editor.DebugGoalPos = "1112";
        Assert.Equal("error:ゴールが正しくありません", Written());

        editor.DebugGoalPos = "3132";
        editor.DebugStageGoal();
        // The editor writes members without braces and with a comma at the end, so braces and a
        // last member, the size, make it a whole question.
        var copied = RodStage.Read(Json.TryParseMap($"{{{Written()} \"masu\": 2}}")!);
        Assert.Equal((53, play.Game.Board.Stage.Goal), (copied.Rods.Count, copied.Goal));
    }

    private static JsonMap Question(string rods, string goal)
    {
        // "1133 3132" becomes two rows of four strings, one for each digit.
        static List<object?> Rows(string names) =>
            [.. names.Split(' ').Select(name => name.Select(object? (digit) => $"{digit}").ToList())];
        return new()
        {
            ["masu"] = "2",
            ["stage"] = Rows(rods),
            ["goal"] = Rows(goal),
        };
    }
}

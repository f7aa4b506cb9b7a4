/*
 * Tests the game in which cubes of the right figure are moved until it equals the left one: its
 * rules, a play with drag and answer, the tags with numbers, the reading of a question and the
 * editor. Most tests start from the question in Keys and change one of its values. Plays run in a
 * SolidPlay, whose controller is looked at directly for the places, turns and colours of the
 * cubes.
 */
using System.Numerics;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Games.CountDifference;
using Games.InGameEditor;

namespace Brelvox.Tests.Solids;

public sealed class CountDifferenceTests
{
    /// <summary>
    /// A left cube has three numbers, a right cube six: where it starts and where it ends. Here
    /// only the third cube moves, from 2,0,0 to 0,1,0, which makes the answer 1.
    /// </summary>
    private const string Keys = """
        "answer_count": 1, "right_rotation": 90, "cubes_left": [0,0,0, 1,0,0, 0,1,0], "cubes_right": [0,0,0,0,0,0, 1,0,0,1,0,0, 2,0,0,0,1,0]
        """;

    /// <summary>
    /// In the second case the right figure, turned half round, already equals the left one, so no
    /// cube need move. In the third the last cube ends at 1,1,0, where the left figure has none. In
    /// the fourth the first two cubes change places, so three move although the answer says 1.
    /// </summary>
    [Theory]
    [InlineData("0,0,0,0,0,0, 1,0,0,1,0,0, 2,0,0,0,1,0", 1, null)]
    [InlineData("0,0,0,0,0,0, 1,0,0,1,0,0, 1,1,0,0,1,0", 1, "has another answer where the figures fit best")]
    [InlineData("0,0,0,0,0,0, 1,0,0,1,0,0, 2,0,0,1,1,0", 1, "does not become the yellow figure")]
    [InlineData("0,0,0,1,0,0, 1,0,0,0,0,0, 2,0,0,0,1,0", 1, "moves another number of cubes than its answer")]
    public void A_question_has_one_answer_however_the_child_turns_it(string right, int answer, string? fault)
    {
        var question = Json.TryParseMap($"{{{Keys}}}")!;
        question["answer_count"] = answer;
        question["cubes_right"] = right.Split(',').Select(object? (number) => int.Parse(number)).ToList();
        Assert.Equal(fault, new CountDifferenceRules().Check(question).SingleOrDefault());
    }

    [Theory]
    [InlineData(1, "Correct")]
    [InlineData(2, "Incorrect")]
    public void A_drag_turns_both_figures_and_any_answer_mends_the_blue_one(int entered, string told)
    {
        using var play = new SolidPlay<CountDifferenceController>("countdifference", Keys);
        var game = play.Game;
        var (input, start) = (World.Current.Input, game.Screen.Board.CanvasCentre);
        input.PointerPressed(start);
        play.Wait(0.1f);
        input.PointerMoved(start + new Vector2(120, 50));
        play.Wait(0.1f);
        input.PointerReleased(start + new Vector2(120, 50));
        play.Wait(0.1f);
        // A drag of 120 turns both figures by -30 degrees, a quarter of a degree per unit. The
        // right one started at 90 and so stands at 60.
        Assert.Equal((-30, 60), (Yaw(game.RootCubesLeft), Yaw(game.RootCubesRight)));

        foreach (var gesture in game.Show($"{entered}"))
            play.Make(gesture);
        var stray = game.cubesRight[2];
        // The stray cube first comes to a place one above its goal 0,1,0. By then both figures
        // have turned back to 0, and it can go straight down. This happens after a wrong answer
        // too.
        Assert.True(play.Player.WaitUntil(() => stray.Node.Position == new Vector3(0, 2, 0)));
        Assert.Equal((0, 0), (Yaw(game.RootCubesLeft), Yaw(game.RootCubesRight)));
        play.WaitForAnswer();
        Assert.Equal([told], play.Answers);
        Assert.Equal([0, 1, 0], stray.ToIntArray());
        Assert.Equal(game.cubesLeft[2].meshRenderer.Colour, stray.meshRenderer.Colour);
    }

    [Fact]
    public void The_numbers_of_cubes_that_land_behind_each_other_can_all_be_read()
    {
        using var play = new SolidPlay<CountDifferenceController>(
            "countdifference",
            """
            "answer_count": 3, "right_rotation": 0, "cubes_left": [0,0,0, 0,0,1, 0,1,0],
            "cubes_right": [3,0,0,0,0,0, 3,0,1,0,0,1, 3,0,2,0,1,0]
            """
        );
        play.Game.Enter(3);
        Assert.True(play.Player.WaitUntil(() => play.Game.Tags.Children.Count == 3));
        var tags = play.Game.Tags.Children;
        // Neighbouring tags may overlap by less than one unit of their width; closer together, a
        // number would cover another.
        foreach (var (one, other) in ((int, int)[])[(0, 1), (0, 2), (1, 2)])
            Assert.True(Vector3.Distance(tags[one].Position, tags[other].Position) > tags[one].Size.X - 1);
    }

    /// <summary>
    /// Four numbers are no whole left cube, nine are one and a half right cubes, and the last list
    /// has one cube more than the pool holds.
    /// </summary>
    [Theory]
    [InlineData("cubes_left", 4)]
    [InlineData("cubes_right", 9)]
    [InlineData("cubes_left", 3 * (LevelData.PoolSize + 1))]
    public void A_list_of_broken_or_too_many_cubes_is_refused(string key, int numbers)
    {
        var question = Json.TryParseMap($"{{{Keys}}}")!;
        question[key] = Enumerable.Repeat<object?>(0, numbers).ToList();
        Assert.Throws<FormatException>(() => LevelData.Read(question));
    }

    [Fact]
    public void The_editor_reads_simulates_copies_and_resets()
    {
        // Set before the play is made, so that the controller starts with its editor.
        InGameLevelEditor.IsEditorRun = true;
        using var play = new SolidPlay<CountDifferenceController>("countdifference", Keys);
        var panel = play.Game.inGameLevelEditor;
        // Reads the panel's text anew on each call and so shows what the last button wrote.
        LevelData Written() => LevelData.Read(Json.TryParseMap(panel.GetInputFieldValue("JsonValue"))!);

        panel.SetInputFieldValue("JsonValue", $$"""{"name": "x0042b7", {{Keys}}}""");
        Hand.Tap("Read From Json");
        // The number 0042 is taken out of the name x0042b7, and the rotation of 90 is shown as a
        // turn to 0.
        Assert.Equal(
            ("0042", "答え = 1", "90 → 0"),
            (
                panel.GetInputFieldValue("QuestionNo"),
                panel.GetDropDownValue("AnswerValue"),
                panel.GetDropDownValue("RotationValue")
            )
        );
        Hand.Tap("Simulate Animation", 3);
        // The numbers from index 12 on are those of the third cube. After the simulation both the
        // text and the cube have its start again, not its end.
        Assert.Equal([2, 0, 0, 0, 1, 0], Written().cubes_right[12..]);
        Assert.Equal([2, 0, 0], play.Game.cubesRight[2].ToIntArray());
        // Text that can't be parsed must leave the loaded cubes as they are.
        panel.SetInputFieldValue("JsonValue", "{ half a text");
        Hand.Tap("Read From Json");
        Assert.Equal([2, 0, 0], play.Game.cubesRight[2].ToIntArray());
        Hand.Write("SortingValue", "250");
        Hand.Tap("Copy to Right Side");
        // Copying gives the right cube the left one's place as both start and end, so nothing is
        // left to move.
        Assert.Equal([0, 1, 0, 0, 1, 0], Written().cubes_right[12..]);
        // The 250 typed above comes back as 99, in the level as well as in the sorting number.
        Assert.Equal((99, 99), (Written().level, Written().sortingnum));
        Hand.Tap("Reset");
        Assert.Equal(("countdifference0001", 0), (Written().name, Written().cubes_left.Length));
        Assert.Empty(play.Answers);
    }

    /// <summary>
    /// Turns the forward axis by the node's rotation and measures its angle in the ground plane, in
    /// whole degrees from -180 to 180. A quarter turn takes Z to X and gives 90.
    /// </summary>
    private static int Yaw(Node root)
    {
        var ahead = Vector3.Transform(Vector3.UnitZ, root.Rotation);
        return (int)MathF.Round(float.RadiansToDegrees(MathF.Atan2(ahead.X, ahead.Z)));
    }
}

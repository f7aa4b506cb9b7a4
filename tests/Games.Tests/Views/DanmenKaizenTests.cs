/*
 * Plays the cutting game as a child does, by drags, taps and waiting, and works its level editor
 * through the panel's fields and buttons. A test first calls Start, or Edit for a game with the
 * editor panel, since the other helpers use the game these put into play. Questions are made from
 * Cube plus further keys, and the editor's result is read back from its JSON text through Written.
 * Waiting stands for play time, so the seconds given have to outlast the doors and animations they
 * follow.
 */
using System.Numerics;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Space;
using Brelvox.Engine.Storage;
using Brelvox.Questions;
using Brelvox.UI.InGame;
using Games.DanmenKaizen;
using Games.InGameEditor;
using Games.Kit;

namespace Brelvox.Tests.Views;

public sealed class DanmenKaizenTests : IDisposable
{
    /// <summary>
    /// Keys without the surrounding braces, so that a test can add its own behind them.
    /// </summary>
    private const string Cube = """
        "id": 1, "level": 1, "subtitle": "", "is_hint": false, "is_touch_hint": 0,
        "answer_choices": [0, 3, 5], "shape_type": 0, "is_left_main_part": true
        """;

    private const string Straight = """ "blade_rotate_around": [0, 0, 0]""";

    /// <summary>
    /// Set by Start, which each test has to reach before it ends, as Dispose relies on it. xUnit
    /// makes a new instance for each test, so no game is carried over.
    /// </summary>
    private SolidPlay<DanmenController> play = null!;

    private DanmenController Game => play.Game;

    private InGameLevelEditor Panel => Game.inGameLevelEditor!;

    /// <summary>
    /// Parsed anew from the panel's text at each use, so it shows the latest edit, while a value
    /// taken earlier stays as it was.
    /// </summary>
    private LevelData Written => LevelData.Read(Json.TryParseMap(Panel.GetInputFieldValue("JsonValue"))!);

    public void Dispose() => play.Dispose();

    /// <summary>
    /// The blades stand straight, slanted, turned by a quarter, and off the centre in custom mode,
    /// because each needs another turn to bring its face to the camera.
    /// </summary>
    [Theory]
    [InlineData(Straight)]
    [InlineData(""" "blade_rotate_around": [0, 45, -45]""")]
    [InlineData(""" "blade_rotate_around": [0, 0, 90]""")]
    [InlineData(""" "blade_rotate_around": [0, 0, 60], "blade_custom_mode": 1, "blade_position": [0.2, 0.3, -3]""")]
    public void After_the_answer_both_faces_look_at_the_camera_and_only_the_main_piece_stays(string blade)
    {
        Start(blade);
        // Taken before the drag, because the answer has to undo the child's turn and bring the
        // pieces back to these places.
        var before = Array.ConvertAll(Game.slicedPieces, piece => piece.Centre);
        Drag(100);
        // A drag of 100 turns the solid by a quarter degree for each unit, against the sign of the
        // way.
        Assert.Equal(-25, Turns.ToAngles(Game.rootObject.Rotation).Y, 0.5f);
        Answer();
        // An unturned camera looks along +Z, so the way back to it is -Z, turned by the camera's
        // angles.
        var toCamera = Vector3.Transform(-Vector3.UnitZ, Turns.FromAngles(Game.game3DCamera.CameraAngles));
        foreach (var (side, piece) in Game.slicedPieces.Index())
        {
            var normal = Vector3.Transform(piece.Mesh.GetSubmesh(1)!.Normals[0], piece.Node.WorldRotation);
            // 0.96 is the cosine of about 16 degrees, the most by which a face may look past the
            // camera.
            Assert.True(Vector3.Dot(normal, toCamera) > 0.96f);
            // Piece 1 is the main part here and stays; piece 0 has moved 4.125 along -Z.
            Assert.True(Vector3.Distance(before[side] + new Vector3(0, 0, side == 1 ? 0 : -4.125f), piece.Centre) < 0.25f);
        }
        Assert.All(Game.lineDotList, dot => Assert.Same(Game.slicedPieces[1].Node, dot.Parent));
    }

    [Fact]
    public void The_plate_and_the_parted_pieces_of_shipped_questions_are_in_view_with_their_faces_to_the_child()
    {
        // One question in ten is tried, beginning with the first.
        const int Every = 10;
        // One game serves for the whole loop: StartLoading puts each question into it, so anything
        // left over from the question before would show as well.
        Start(Straight);
        // Faults are gathered instead of asserted, so that one run names each bad question.
        var faults = new List<string>();
        // Twelve points on the plate's rim; the flat shape's y becomes z because the plate lies
        // level.
        var plate = FlatShapes
            .Regular(12, CakeShop.PlateRadius)
            .Select(point => CakeShop.PlateAt + new Vector3(point.X, 0, point.Y));
        foreach (var question in QuestionFile.Read(Project.QuestionsOf(new DanmenKaizenRules())).Where((_, i) => i % Every == 0))
        {
            Game.StartLoading(question);
            play.Wait(1.2f);
            // Runs the parting of the pieces directly, without an answer. The waits before and
            // after let the question load and the pieces come to rest.
            Game.Run(Game.AnimationSequence);
            play.Wait(1.1f);
            var toCamera = Vector3.Transform(-Vector3.UnitZ, Turns.FromAngles(Game.game3DCamera.CameraAngles));
            foreach (var piece in Game.slicedPieces)
            {
                var points = piece.Mesh.Positions.Select(point => Vector3.Transform(point, piece.Node.Matrix));
                if (!points.All(IsInView))
                    faults.Add($"{question.Text("name")}: {piece.Node.Name} is cut off");
                if (points.Min(point => point.Y) < CakeShop.LoweredTop)
                    faults.Add($"{question.Text("name")}: {piece.Node.Name} sinks into what it stands on");
                if (
                    Vector3.Dot(Vector3.Transform(piece.Mesh.GetSubmesh(1)!.Normals[0], piece.Node.WorldRotation), toCamera)
                    < 0.96f
                )
                    faults.Add($"{question.Text("name")}: {piece.Node.Name} looks away");
            }
            if (!plate.All(IsInView))
                faults.Add($"{question.Text("name")}: the plate is cut off");
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public void A_custom_outline_is_hidden_until_the_hint_shows_it_in_green()
    {
        // There are ten numbers, so the 7 at the end makes no fourth point. The visibility list is
        // shorter than the points: 1 shows a dot, 2 hides it, and the third dot, which has no
        // entry, is shown.
        Start(
            Straight
                + """, "use_custom_line_and_dot": true, "dot_visibility": [1, 2], "custom_line_and_dot_positions": [0,1,1, 0,1,-1, 0,-1,0, 7]"""
        );
        Assert.Equal([true, false, true], Game.lineDotList.Select(dot => dot.ActiveSelf));
        Assert.All(Game.lineRendererList, line => Assert.Equal((3, false), (line.Points.Count, line.IsShown)));
        Game.Hint();
        Assert.Equal([true, true], Game.lineRendererList.Select(line => line.IsShown));
        Assert.True(Game.shapeLineMaterial.Colour.G > 0.9f);
    }

    [Theory]
    [InlineData(0, "bear_glad")]
    [InlineData(1, "bear")]
    public void The_bear_is_glad_only_of_a_right_answer(int choice, string look)
    {
        Start(Straight);
        Game.Show(DanmenKaizenRules.AnswerName(choice)).ToList().ForEach(play.Make);
        play.WaitForAnswer();
        var bear = Game.Node.WithAllBelow().First(node => node.Name == "bear").Get<Image>()!;
        // Compares the picture object itself, which works because GameArt gives back the same one
        // for a name.
        Assert.Same(GameArt.Get(Game, look), bear.Picture);
    }

    [Fact]
    public void A_tap_while_the_doors_close_after_a_skip_answers_nothing()
    {
        Start(Straight);
        Game.Skip();
        // The tap comes straight after the skip, without a wait, while the old cards are still
        // there.
        play.Make(Game.Cards.Tap(0));
        play.Wait(4);
        // "orrect" is found in both "Correct" and "Incorrect", so neither verdict may appear.
        Assert.DoesNotContain(play.Answers, answer => answer.Contains("orrect"));
        Assert.True(Game.IsReady);
    }

    [Fact]
    public void A_blade_that_misses_is_logged_and_keeps_the_doors_closed()
    {
        // The blade stands at x = 2, beside the solid, so there is nothing to cut.
        Start(Straight + """, "blade_custom_mode": true, "blade_position": [2, 0, -3]""");
        Assert.True(play.Player.Forgive("切る処理にエラーが出ました！"));
        Assert.False(Game.IsReady);
    }

    [Fact]
    public void The_first_question_shows_a_finger_until_the_child_drags()
    {
        // The finger belongs to sorting number 1. It is not there after Start's four seconds, but
        // two seconds later it is.
        Start(Straight + """, "sortingnum": 1""");
        Assert.False(PlayAssist.IsShown);
        play.Wait(2);
        Assert.True(PlayAssist.IsShown);
        Drag(60);
        Assert.False(PlayAssist.IsShown);
    }

    [Fact]
    public void The_editor_reads_a_question_without_changing_it_and_a_bad_text_loses_nothing()
    {
        Edit();
        var question = Json.TryParseMap(
            $$"""
            {"sortingnum": 7, "name": "danmen12", {{Cube}}, {{Straight}}, "shape_type": 1, "precut_algo": 2,
             "use_custom_line_and_dot": true, "custom_line_and_dot_positions": [0,1,1, 0,1,-1, 0,-1,0], "dot_visibility": [1, 0, 1]}
            """
        )!;
        // The editor writes id 0 whatever the question had, so the expected text is given the same
        // id.
        var expected = Json.Write((LevelData.Read(question) with { id = 0 }).ToJson());
        // The unreadable text comes second, so the values checked below must have outlived it.
        foreach (var text in new[] { Json.Write(question), "no json" })
        {
            Panel.SetInputFieldValue("JsonValue", text);
            Press("Read From Json");
        }
        Assert.True(play.Player.Forgive("cannot be read"));
        Assert.Equal(
            ("12", 3),
            (Panel.GetInputFieldValue("QuestionNo"), Panel.GetArrayPositionsValue("LineRenderValue")!.Length)
        );
        Assert.False(Panel.DoesUIObjectExist("CustomModeValue"));
        Panel.SetDropDownValue("MainPartValue", 0);
        // Setting the main part back leaves that one change out of the comparison; any other key
        // changed by the editor would make the texts differ.
        Assert.Equal(expected, Json.Write((Written with { is_left_main_part = true }).ToJson()));
        Assert.False(Written.is_left_main_part);
    }

    [Fact]
    public void Two_clicks_lay_the_blade_through_both_points_also_on_a_turned_solid()
    {
        Edit();
        Panel.SetToggleValue("CustomModeValue", true);
        // Turns the solid by about 20 degrees, so a click has to be brought back into the solid's
        // own space to give the right blade.
        Drag(80);
        // One point lies on the top face, the other on the side at x = 1. Both are in the solid's
        // space, and so is the plane they are measured against.
        Vector3[] points = [new(0.3f, 1, 0.4f), new(1, 0.2f, -0.5f)];
        foreach (var point in points)
            play.Make(Gesture.Tap(play.Seen(Game.rootSpawn, point)));
        play.Wait(1);
        Assert.All(points, point => Assert.Equal(0, BladePose.Of(Written).Plane.HeightOf(point), 0.03f));

        // The simulation may light the surface while it runs, but afterwards the text is
        // unchanged, the light is off and no answer has been given.
        var before = Panel.GetInputFieldValue("JsonValue");
        Press("Simulate Animation");
        Assert.True(Game.surfaceMaterial.Lit);
        play.Wait(2);
        Assert.Equal((before, false), (Panel.GetInputFieldValue("JsonValue"), Game.surfaceMaterial.Lit));
        Assert.Empty(play.Answers);
    }

    [Fact]
    public void An_outline_taken_over_from_a_round_line_stays_on_the_cut()
    {
        Edit();
        Panel.SetInputFieldValue(
            "JsonValue",
            $$"""
            {"sortingnum": 7, "name": "danmen12", {{Cube}}, "shape_type": 2, "precut_algo": 1,
             "blade_custom_mode": true, "blade_position": [0, 0.6, -3], "blade_rotate_around": [0, 0, 90]}
            """
        );
        Press("Read From Json");
        // Switching this on copies the outline traced so far into the question as custom points.
        Panel.SetToggleValue("UseCustomLineAndDotValue", true);
        Assert.Equal(100, Written.CustomPoints.Count);
        // The blade lies level at 0.6, so points written in another space or turned the wrong way
        // would leave that height.
        Assert.All(Written.CustomPoints, point => Assert.Equal(0.6f, point.Y, 0.05f));
    }

    [Fact]
    public void A_row_added_to_the_outline_reaches_dots_lines_and_text()
    {
        Edit();
        Panel.SetToggleValue("UseCustomLineAndDotValue", true);
        // Counted before the row is added, because Written changes with it.
        var points = Written.CustomPoints.Count + 1;
        Panel.Node.GetBelow<ObjectArrayPositions>()!.OnAddNewObject();
        Assert.Equal(
            (points, points, points),
            (Written.CustomPoints.Count, Written.dot_visibility.Length, Game.lineDotList.Count)
        );
        Assert.All(Game.lineRendererList, line => Assert.Equal(points, line.Points.Count));
        // Switching off has to empty the written points as well as remove their field.
        Panel.SetToggleValue("UseCustomLineAndDotValue", false);
        Assert.Empty(Written.CustomPoints);
        Assert.False(Panel.DoesUIObjectExist("LineRenderValue"));
    }

    private void Start(string keys)
    {
        play = new("danmen", $"{Cube}, {keys}");
        // Four seconds are enough for the doors to open, so a test begins with a question that can
        // be answered.
        play.Wait(4);
    }

    /// <summary>
    /// Measures from the middle of the camera's window in canvas units; a point exactly on the
    /// border counts as outside.
    /// </summary>
    private bool IsInView(Vector3 point)
    {
        var window = Game.game3DCamera.Node;
        var way = Vector2.Abs(Game.game3DCamera.ToCanvas(point) - window.CanvasCentre);
        return way.X < window.Size.X / 2 && way.Y < window.Size.Y / 2;
    }

    private void Edit()
    {
        // The flag is static and has to be set before Start creates the game.
        InGameLevelEditor.IsEditorRun = true;
        Start(Straight);
    }

    private void Press(string button)
    {
        Hand.Tap(button);
        play.Wait(0.5f);
    }

    private void Drag(float way)
    {
        var from = Game.Screen.Panel.CanvasCentre;
        play.Make(Gesture.Stroke(0.2f, from, from + new Vector2(way, 0)));
        play.Wait(0.1f);
    }

    private void Answer()
    {
        play.Make(Game.Cards.Tap(0));
        play.WaitForAnswer();
    }
}

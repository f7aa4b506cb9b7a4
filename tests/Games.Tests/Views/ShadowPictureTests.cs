/*
 * Checks the stacks of cubes whose shadows are compared, from reading and fairness up to sliders,
 * cards and meshes in a running play. Screw is the right stack in nearly all questions here, and
 * the other constants are wrong stacks chosen for how they relate to it. Start hands out a play
 * whose cards are already open, and Pull moves a slider's knob. Question and Keys write the same
 * fields, with and without the braces.
 */
using System.Numerics;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Space;
using Brelvox.Engine.Storage;
using Brelvox.Questions.Play;
using DataController;
using Games.Kit;
using Games.ShadowPicture;

namespace Brelvox.Tests.Views;

public class ShadowPictureTests
{
    /// <summary>
    /// Layers come first, then rows, then cells. Screw has four cubes, and OtherScrew is its mirror
    /// image from left to right.
    /// </summary>
    private const string Screw = """[["1,1","0,0"],["0,1","0,1"]]""",
        OtherScrew = """[["1,1","0,0"],["1,0","1,0"]]""";
    /// <summary>
    /// TurnedScrew is Screw after a half turn about the upright axis, so it is the same shape.
    /// Corner has three cubes in the lower layer and an empty layer above.
    /// </summary>
    private const string TurnedScrew = """[["0,0","1,1"],["1,0","1,0"]]""",
        Corner = """[["1,1","1,0"],["0,0","0,0"]]""";

    /// <summary>
    /// The fifth case names no slider, so the front shadow decides: its five cubes cover the same
    /// three squares as Screw, although the shadows from the side differ. With both sliders the
    /// mirror image is refused too. The last case is a full block of eight. The first passes
    /// although Corner has one cube fewer than the others.
    /// </summary>
    [Theory]
    [InlineData("both", """[["1,1","1,1"],["0,0","0,0"]]""", null)]
    [InlineData("both", OtherScrew, "shadows are those of the right one")]
    [InlineData("both", TurnedScrew, "only turned")]
    [InlineData("both", """[["1,1,1"]]""", "unequal numbers")]
    [InlineData("", """[["1,1","0,1"],["0,1","0,1"]]""", "shadows are those of the right one")]
    [InlineData("both", """[["1,1","1,1"],["1,1","1,1"]]""", "hides a cube")]
    public void A_wrong_stack_must_be_another_shape_with_another_shadow(string sliders, string fake, string? problem)
    {
        var problems = new ShadowPictureRules().Check(Question(sliders, fake)).ToList();
        if (problem is null)
            Assert.Empty(problems);
        else
            Assert.Contains(problems, text => text.Contains(problem));
    }

    /// <summary>
    /// In Screw and OtherScrew the upper cube of the second row has nothing beneath it.
    /// </summary>
    [Fact]
    public void A_stack_that_overhangs_is_not_fair() =>
        Assert.NotEmpty(new ShadowPictureRules().Shortcuts(Question("both", OtherScrew), new([], 0), number: 80));

    [Fact]
    public void Layers_run_up_and_rows_away_and_each_line_is_centred_by_itself()
    {
        // The first row has three cells, so its cube lies at x -1; the second has two, so its cube
        // lies at -0.5. Blanks are allowed, x counts as empty, and index 1 is the first wrong
        // stack.
        var stack = ShadowPictureQuestion.Read(Question("both", """[["1, 0, x","1,"],["1"]]""")).Stacks[1];
        Assert.Equal([new(-1, -0.5f, -0.5f), new(-0.5f, -0.5f, 0.5f), new Vector3(0, 0.5f, 0)], stack.Places);
    }

    /// <summary>
    /// An empty list has no layers, and a bare string stands where a layer with its rows should be.
    /// </summary>
    [Theory]
    [InlineData("[]")]
    [InlineData("""["1,1"]""")]
    public void Says_what_cannot_be_read(string fake) =>
        Assert.Throws<FormatException>(() => new ShadowPictureRules().Solve(Question("both", fake)));

    [Theory]
    [InlineData("both", true, true)]
    [InlineData("yoko", true, false)]
    [InlineData("tate", false, true)]
    [InlineData("none", false, false)]
    public void The_question_names_its_sliders(string sliders, bool horizontal, bool vertical)
    {
        using var play = Start(sliders);
        Assert.Equal(
            (horizontal, vertical),
            (play.Game.Theatre.Sliders.HorizontalSlider.IsActive, play.Game.Theatre.Sliders.VerticalSlider.IsActive)
        );
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(0, 1)]
    public void The_near_side_follows_the_knob_and_springs_back(int right, int up)
    {
        using var play = Start("both");
        var way = new Vector2(right, up);
        // The point one unit towards -z is the near side, and where it is seen against the
        // figure's origin tells how the figure is turned.
        var figure = play.Game.Theatre.Shadow.Figure;
        Pull(play, right == 1 ? play.Game.Theatre.Sliders.HorizontalSlider : play.Game.Theatre.Sliders.VerticalSlider, way);
        // A dot product above 0.99 allows about 8 degrees between the way of the knob and the way
        // of the near side.
        Assert.True(Vector2.Dot(Vector2.Normalize(play.Seen(figure, -Vector3.UnitZ) - play.Seen(figure)), way) > 0.99f);
        play.Wait(0.6f);
        // With the figure straight again, the near point is seen right in front of the origin.
        Assert.True(Vector2.Distance(play.Seen(figure, -Vector3.UnitZ), play.Seen(figure)) < 0.1f);
    }

    /// <summary>
    /// The same L of three cubes lies in one layer in the first case and stands in two layers in
    /// the second. Lying down, it shows the front just two cubes side by side.
    /// </summary>
    [Theory]
    [InlineData("""["1,1","1,0"]""", """["1,1","0,1"]""", true)]
    [InlineData("""["1","1"],["1","0"]""", """["1","1"],["0","1"]""", false)]
    public void A_figure_that_lies_flat_is_tipped_first(string figure, string fake, bool isTipped)
    {
        var question = Json.TryParseMap(
            $$"""{"sliders": "both", "cubes": [{{figure}}], "fakecubes1": [{{fake}}], "fakecubes2": [{{fake}}]}"""
        )!;
        Assert.Equal(isTipped, ShadowPictureQuestion.Read(question).ShowsMoreWhenTipped);
    }

    [Fact]
    public void The_answer_names_the_card_and_a_second_tap_counts_for_nothing()
    {
        using var play = Start("both");
        play.Make(play.Game.Cards.Tap(1));
        play.Make(play.Game.Cards.Tap(2));
        play.Wait(4);
        Assert.EndsWith(" 1", Assert.Single(play.Answers));
    }

    [Fact]
    public void The_first_game_of_a_mix_deals_its_cards_once()
    {
        var player = new TestPlayer("shadowpicture", [Question("both", OtherScrew)], Stage.normal, mix: true);
        var meshes = new HashSet<object>();
        for (var frame = 0; frame < 150; frame++)
        {
            player.Steps(1);
            // The mesh can still be missing in early frames, which are passed over; a second mesh
            // in the set would mean that the card was dealt again.
            if (((ShadowPictureController)player.Game).AnswerParents[0].Figure.Get<MeshView>()!.Mesh is { } mesh)
                meshes.Add(mesh);
        }
        player.End();
        Assert.Single(meshes);
    }

    /// <summary>
    /// The stroke covers 200 canvas units in 0.2 seconds, beginning at the middle of the knob,
    /// which must exist.
    /// </summary>
    private static void Pull(SolidPlay<ShadowPictureController> play, Slider slider, Vector2 way) =>
        play.Make(Gesture.Stroke(0.2f, slider.Knob!.CanvasCentre, slider.Knob.CanvasCentre + way * 200));

    /// <summary>
    /// Waits for the cards to open, so a test's first tap counts, and fails here if they never do.
    /// </summary>
    private static SolidPlay<ShadowPictureController> Start(string sliders)
    {
        var play = new SolidPlay<ShadowPictureController>("shadowpicture", Keys(sliders, OtherScrew));
        Assert.True(play.Player.WaitUntil(() => play.Game.Cards.IsOpen));
        return play;
    }

    private static JsonMap Question(string sliders, string fake) =>
        Json.TryParseMap("""{"sortingnum": 2, "name": "by hand", """ + Keys(sliders, fake) + "}")!;

    private static string Keys(string sliders, string fake) =>
        $"\"sliders\": \"{sliders}\", \"cubes\": {Screw}, \"fakecubes1\": {fake}, \"fakecubes2\": {Corner}";
}

/*
 * Checks the game in which a ring is pulled down to scan a hidden model before a card is chosen.
 * The first tests work on the model pool and the rules: slices, volumes, and questions that are
 * spoilt or cannot be read. The others run a SolidPlay, where the ring has to move before the
 * choices open, and look at the cards, the arrows, the box and the special modes. Keys gives the
 * models of a question, the hidden one first.
 */
using System.Numerics;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Storage;
using DataController;
using Games.Kit;
using Games.Kit.Solids;
using Games.StereoscopicScan;

namespace Brelvox.Tests.Views;

public class StereoscopicScanTests
{
    private const string Qtype = "stereoscopicscan";
    /// <summary>
    /// These go into questions as model ids, so they must match the pool's numbers.
    /// </summary>
    private const int Ball = 1,
        Cube = 2,
        Cone = 4,
        Doughnut = 11,
        Stairs = 31;

    [Theory]
    [InlineData(0)]
    [InlineData(90)]
    [InlineData(33)]
    public void The_slices_of_every_model_add_up_to_its_volume(float turn) =>
        Assert.All(
            StereoscopicScanModelPool.Ids,
            id =>
            {
                const int Slices = 150;
                var model = StereoscopicScanModelPool.Get(id, turn);
                // Each triangle and the origin span a signed tetrahedron, and a sixth of the sum
                // of their triple products is the volume. This needs closed parts whose triangles
                // are all wound the same way.
                var volume =
                    model.Parts.Sum(part =>
                        part.Indices.Select(i => part.Positions[i])
                            .Chunk(3)
                            .Sum(at => Vector3.Dot(at[0], Vector3.Cross(at[1], at[2])))
                    ) / 6;
                // Cuts through the middle of 150 equal layers and multiplies the areas by the
                // layer height. Holes have negative areas and so take themselves off.
                var sliced =
                    Enumerable.Range(0, Slices).Sum(i => model.Slice((i + 0.5f) * model.Height / Slices).Sum(Rings.Area))
                    * model.Height
                    / Slices;
                Assert.InRange(sliced / volume, 0.98f, 1.02f);
            }
        );

    /// <summary>
    /// Lying flat, the doughnut gives one outline and one hole. Standing, it gives two discs at
    /// half height and one near the bottom. A cut at 1.1 of the height misses it.
    /// </summary>
    [Theory]
    [InlineData(0, 0.5f, 1, 1)]
    [InlineData(90, 0.5f, 2, 0)]
    [InlineData(90, 0.1f, 1, 0)]
    [InlineData(0, 1.1f, 0, 0)]
    public void A_doughnut_is_cut_into_a_ring_or_into_two_discs(float turn, float share, int shapes, int holes)
    {
        var model = StereoscopicScanModelPool.Get(Doughnut, turn);
        var areas = model.Slice(model.Height * share).ConvertAll(Rings.Area);
        Assert.Equal((shapes, holes), (areas.Count(area => area > 0), areas.Count(area => area < 0)));
    }

    /// <summary>
    /// The third choice is the hidden model turned. A cube gives the same slices after a quarter
    /// turn, but a cone turned by 180 gives them in the reverse order.
    /// </summary>
    [Theory]
    [InlineData(Cube, 90, true)]
    [InlineData(Cone, 180, false)]
    public void A_choice_that_scans_like_the_hidden_model_spoils_the_question(int model, int turn, bool isSpoilt)
    {
        var question = Json.TryParseMap($$"""{"models": [{{model}}, {{Ball}}, {{model}}], "rotates": [0, 0, {{turn}}]}""")!;
        Assert.Equal(isSpoilt, new StereoscopicScanRules().Check(question).Any());
    }

    [Fact]
    public void Cup_and_tube_scan_differently_but_their_cards_cannot_be_told_apart() =>
        Assert.NotEmpty(
            new StereoscopicScanRules().Check(
                Json.TryParseMap($"{{{Keys($"{StereoscopicScanModelPool.Tube}, {StereoscopicScanModelPool.Cup}")}}}")!
            )
        );

    /// <summary>
    /// An unknown id, fewer turns than models, a fourth model, and a turn that is no number.
    /// </summary>
    [Theory]
    [InlineData("""{"models": [1, 2, 999], "rotates": [0, 0, 0]}""")]
    [InlineData("""{"models": [1, 2, 3], "rotates": [0, 0]}""")]
    [InlineData("""{"models": [1, 2, 3, 4], "rotates": [0, 0, 0, 0]}""")]
    [InlineData("""{"models": [1, 2, 3], "rotates": [0, "far", 0]}""")]
    public void Says_what_cannot_be_read(string question) =>
        Assert.Throws<FormatException>(() => HandMade.Solution(Qtype, question));

    [Fact]
    public void The_top_step_of_the_stairs_lies_to_the_right_on_the_screen_and_on_the_card()
    {
        using var play = new SolidPlay<StereoscopicScanController>(Qtype, Keys($"{Stairs}"));
        var ring = play.Game.Node.Find("ring")!.CanvasCentre;
        play.Make(Gesture.Stroke(0.3f, ring, ring - new Vector2(0, 120)));
        var cut = play.Game.Node.Find("cut")!.Get<Polygon>()!;
        // The whole outline must lie right of the middle, not just its average.
        Assert.All(Enumerable.Range(0, cut.Count), i => Assert.True(cut.Node.ToCanvas(cut[i]).X > cut.Node.CanvasCentre.X));

        var camera = play.Game.Node.Find("choice0")!.GetBelow<Engine.Space.Diorama>()!;
        // The last part of the stairs is the top step.
        var highest = StereoscopicScanModelPool.Get(Stairs, 0).Parts[^1].Positions;
        Assert.True(highest.Average(corner => camera.ToCanvas(corner).X) > camera.Node.CanvasCentre.X);
    }

    [Fact]
    public void Choices_wait_for_the_slider_and_empty_slots_stay_shut()
    {
        using var play = new SolidPlay<StereoscopicScanController>(Qtype, Keys($"{Cone}"));
        // Pressed before the ring was moved, so it must not count; the next line scans but then
        // picks two slots without a model.
        play.Press("choice0", 1.5f);
        play.Press("ring choice1 choice2", 1.5f);
        Assert.Equal(0, play.Player.Right + play.Player.Wrong);
        play.Press("choice0", 1.5f);
        Assert.Equal(1, play.Player.Right);
    }

    [Theory, InlineData(0), InlineData(1), InlineData(2)]
    public void A_card_is_right_when_it_shows_the_model_in_the_box(int slot)
    {
        using var play = new SolidPlay<StereoscopicScanController>(Qtype, Keys($"{Cone}, {Ball}, {Cube}"));
        static IEnumerable<Vector3> Corners(Engine.Objects.Node view) =>
            view.GetBelow<Engine.Space.MeshView>(alsoInactive: true)!.Mesh!.Positions;
        // The corners in the box are copied once, before any restart, so the box has to keep its
        // model while the cards are shuffled.
        var (cards, inBox) = (play.Game.Selections, Corners(play.Game.SideView.Node).ToList());
        bool ShowsIt(int card) => Corners(cards[card].View.Node).SequenceEqual(inBox);
        // Shuffled until the model is not on the first card, where it would be without a shuffle.
        for (var shuffle = 0; shuffle < 30 && ShowsIt(0); shuffle++)
            play.Game.Restart();
        // Cards are matched by their exact corners, and just one may fit.
        var right = Assert.Single(Enumerable.Range(0, 3), ShowsIt);
        play.Press($"ring choice{slot}", 1.5f);
        Assert.Equal(slot == right ? (1, 0) : (0, 1), (play.Player.Right, play.Player.Wrong));
    }

    /// <summary>
    /// The last two cases go past the ends of the slider: at 420 down the arrows already point back
    /// up, and at 40 above the start they point down.
    /// </summary>
    [Theory]
    [InlineData(120, 150, "down arrow")]
    [InlineData(200, 150, "up arrow")]
    [InlineData(200, 420, "up arrow")]
    [InlineData(100, -40, "down arrow")]
    public void The_arrows_follow_the_ring_and_turn_round_at_its_ends(float first, float then, string running)
    {
        using var play = new SolidPlay<StereoscopicScanController>(Qtype, Keys($"{Cone}"));
        var (input, from) = (Engine.Objects.World.Current.Input, play.Game.Node.Find("ring")!.CanvasCentre);
        IEnumerable<string> Running() =>
            play
                .Game.Node.Find("ring")!
                .AllBelow<StereoscopicScanSliderArrow>()
                .Where(arrow => arrow.IsPlaying)
                .Select(arrow => arrow.Node.Name);
        input.PointerPressed(from);
        foreach (var down in (float[])[first, then])
        {
            input.PointerMoved(from - new Vector2(0, down));
            play.Wait(0.1f);
        }
        // Two arrows of the same name run together, and the other ones stand still.
        Assert.Equal([running, running], Running());
        input.PointerReleased(from - new Vector2(0, then));
        play.Wait(0.1f);
        Assert.Empty(Running());
    }

    [Theory]
    [InlineData(Stage.easy, true)]
    [InlineData(Stage.normal, false)]
    public void Only_an_easy_play_begins_with_the_box_lifted_and_a_restart_ends_that(Stage stage, bool isLifted)
    {
        using var play = new SolidPlay<StereoscopicScanController>(Qtype, Keys($"{Cone}, {Ball}, {Cube}"), stage: stage);
        Assert.Equal(isLifted, play.Game.Node.Find("box")!.Y > 0);
        // The restart puts the box down even in an easy play, and the question must still be
        // solvable afterwards.
        play.Player.Game.Restart();
        Assert.Equal(0, play.Game.Node.Find("box")!.Y);
        play.Player.Solve();
        play.Wait(1.5f);
        Assert.Equal(1, play.Player.Right);
    }

    [Fact]
    public void For_a_screenshot_the_choices_are_up_at_once()
    {
        using var play = new SolidPlay<StereoscopicScanController>(Qtype, Keys($"{Cone}, {Ball}, {Cube}"));
        play.Game.SetScreenshotOn();
        // The restart comes after the switch, and then the choices are open without any pull of
        // the ring.
        play.Game.Restart();
        Assert.All(play.Game.Selections, choice => Assert.True(choice.IsTappable));
        Assert.Equal(0.4f, play.Game.ScanSlider.ScanSlider.Value);
    }

    [Fact]
    public void A_demonstration_scans_and_answers_its_first_question_by_itself()
    {
        using var play = new SolidPlay<StereoscopicScanController>(Qtype, Keys($"{Cone}, {Ball}, {Cube}"), stage: Stage.easy);
        // No gesture is made from here on: the slider must pass 0.9 by itself, the right card must
        // follow, and the slider ends in the middle.
        play.Game.animationMode = true;
        Assert.True(play.Player.WaitUntil(() => play.Game.ScanSlider.ScanSlider.Value > 0.9f));
        play.WaitForAnswer();
        Assert.Equal(["Correct"], play.Answers);
        Assert.Equal(0.5f, play.Game.ScanSlider.ScanSlider.Value);
    }

    /// <summary>
    /// Three turns are written however many models there are, so missing models leave empty slots.
    /// The blank at the start keeps the first quote apart from those that open the string.
    /// </summary>
    private static string Keys(string models) => $$""" "models": [{{models}}], "rotates": [0, 0, 0] """;
}

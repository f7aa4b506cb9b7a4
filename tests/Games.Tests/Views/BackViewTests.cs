/*
 * Plays the back-view game on a small hand-written question and runs its rule check over variants
 * of that question. Keys joins a model and three choices, "-1" to "-3", into one JSON fragment.
 * SolidPlay takes it for a played game, while the check wraps it in braces and parses it. Seen
 * turns the meshes on the stage back into text, so a whole picture can be compared at once.
 */
using System.Numerics;
using Brelvox.Engine.Space;
using Brelvox.Engine.Storage;
using Games.BackView;
using Games.Kit;

namespace Brelvox.Tests.Views;

public class BackViewTests
{
    // From behind, a fish on the left looks to the right and lies over a ball.
    private const string Back = """["fish 0 -5 0 20 1", "ball 1 5 0 20 1"]""",
        BallOnTop = """["ball 1 5 0 20 1", "fish 0 -5 0 20 1"]""",
        FishTurned = """["fish 0 -5 0 20 -1", "ball 1 5 0 20 1"]""";

    [Fact]
    public void The_figure_shows_its_front_and_after_the_tap_the_right_view()
    {
        // The model and choice "-1" are the same list, so "-1" is the right view. The tap goes to
        // "-3", the turned fish, and the stage must still end on the right view.
        using var play = new SolidPlay<BackViewController>("backview", Keys(Back, Back, BallOnTop, FishTurned));
        play.Wait(1);
        Assert.Equal("ball left, fish right looking left", Seen(play.Game));
        play.Make(play.Game.Show("-3").Single());
        play.WaitForAnswer();
        Assert.Equal("fish left looking right, ball right", Seen(play.Game));
        Assert.EndsWith(" by hand-3", Assert.Single(play.Answers));
    }

    [Fact]
    public void Only_the_first_ten_figures_come_part_by_part()
    {
        // The new game already shows figure 1, so the loop begins at 2, and each Skip leads to the
        // next. Seen is read without waiting: up to figure 10 only the fish is there yet, while
        // figure 11 has both parts at once.
        using var play = new SolidPlay<BackViewController>("backview", Keys(Back, Back, BallOnTop, FishTurned));
        for (var reveal = 2; reveal <= 11; reveal++)
        {
            play.Game.Skip();
            Assert.Equal(reveal <= 10 ? "fish right looking left" : "ball left, fish right looking left", Seen(play.Game));
        }
    }

    /// <summary>
    /// The third choice is FishTurned in each case, so giving FishTurned as the second one too
    /// makes two equal choices, which is "too alike".
    /// </summary>
    [Theory]
    [InlineData(Back, Back, BallOnTop, null)]
    [InlineData(Back, BallOnTop, Back, "not the one from behind")]
    [InlineData(Back, Back, FishTurned, "too alike")]
    [InlineData("""["box 0 0 0 20 1", "ball 1 1 0 17 1"]""", Back, BallOnTop, "hides most")]
    public void The_check_finds_what_is_unfair(string model, string first, string second, string? problem)
    {
        // A null problem demands an empty result. Otherwise one matching text is enough, and
        // further problems are allowed.
        var problems = new BackViewRules().Check(Json.TryParseMap($"{{{Keys(model, first, second, FishTurned)}}}")!);
        Assert.True(problem is null ? !problems.Any() : problems.Any(text => text.Contains(problem)));
    }

    private static string Keys(string model, string first, string second, string third) =>
        $$""" "{{Recipes.DraftKey}}": {"parts": {{model}}, "-1": {{first}}, "-2": {{second}}, "-3": {{third}} }""";

    /// <summary>The parts on the stage, the nearest first.</summary>
    private static string Seen(BackViewController game) =>
        string.Join(
            ", ",
            from view in game.MainObj.Node.AllBelow<MeshView>()
            let paper = view.Node
            let nose = Vector3.TransformNormal(Vector3.UnitX, paper.Matrix).X
            let looking = paper.Parent!.Name == "fish" ? (nose < 0 ? " looking left" : " looking right") : ""
            orderby paper.WorldPosition.Z
            select $"{paper.Parent!.Name} {(paper.WorldPosition.X < 0 ? "left" : "right")}{looking}"
        );
}

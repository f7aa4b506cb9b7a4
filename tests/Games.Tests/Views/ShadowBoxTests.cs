/*
 * Checks the shadow puzzle in two ways: the reading and judging of block texts, and the play in
 * which a ghost comes in before the cards open. Question and Keys build the same text, once as a
 * parsed map for the rules and once without braces for SolidPlay. The screen tests depend on time,
 * because taps count for nothing until the cards are open.
 */
using System.Numerics;
using Brelvox.Engine.Storage;
using Games.ShadowBox;

namespace Brelvox.Tests.Views;

public class ShadowBoxTests
{
    /// <summary>
    /// Commas part the cells, and a cell lists its filled levels from 1, so 12 is two cubes high
    /// and 1.3 leaves a gap at level 2. Side 0 shows the cells of a string as columns. Side 1 shows
    /// the strings as columns with the last one first, which is why the 2 in the second string
    /// gives 01.
    /// </summary>
    [Theory]
    [InlineData("""["1,.,12"]""", 0, "00 20 21")]
    [InlineData("""["1,.,12"]""", 1, "00 01")]
    [InlineData("""["1,.",".,2"]""", 0, "00 11")]
    [InlineData("""["1,.",".,2"]""", 1, "01 10")]
    [InlineData("""["1.3,"]""", 0, "00 02")]
    public void The_shadow_is_the_figure_as_the_lamp_sees_it(string blocks, int side, string squares)
    {
        var shadow = ShadowBoxPuzzle.Read(Question(blocks, side)).Shadows[0].AtCorner();
        Assert.Equal(
            squares,
            string.Join(' ', shadow.Cells.Select(cell => $"{cell.Column}{cell.Row}").Order(StringComparer.Ordinal))
        );
    }

    /// <summary>
    /// Flattened, the two rows give levels 1 and 2 in the middle column and 1 in the last, which is
    /// 12,1 again once moved to the corner.
    /// </summary>
    [Fact]
    public void A_wrong_shadow_of_several_rows_is_flattened_and_must_not_be_the_true_one() =>
        Assert.Contains(
            "has two shadows that are alike",
            new ShadowBoxRules().Check(Question("""["12,1"]""", 0, """[".,1,.",".,2,1"]"""))
        );

    /// <summary>
    /// In turn: rows of unequal length, a letter for a level, no rows, and a side that does not
    /// exist.
    /// </summary>
    [Theory]
    [InlineData("""["1,1","1"]""", 0)]
    [InlineData("""["x"]""", 0)]
    [InlineData("[]", 0)]
    [InlineData("""["1"]""", 2)]
    public void Says_what_cannot_be_read(string blocks, int side) =>
        Assert.Throws<FormatException>(() => new ShadowBoxRules().Solve(Question(blocks, side)));

    [Theory]
    [InlineData(0, -1, """["12,1"]""")]
    [InlineData(1, 1, """["1","12"]""")]
    public void On_the_screen_the_tall_end_is_at_the_left_of_figure_and_shadow_alike(int side, int ghostSide, string blocks)
    {
        using var play = new SolidPlay<ShadowBoxController>("shadowbox", Keys(blocks, side));
        Assert.True(play.Player.Miss());
        var solids = play.Game.Node.AllBelow<Engine.Space.MeshView>().ToList();
        // Single needs exactly one textured mesh in the room, and below exactly one in the shadow
        // colour.
        var figure = solids.Single(view => view.Texture is not null);
        var shadow = solids.Single(view => view.Colour == ShadowRoom.ShadowColour);
        Assert.Equal(ghostSide, Math.Sign(play.Game.Player.Node.CanvasCentre.X - play.Seen(figure.Node).X));
        foreach (var view in (Engine.Space.MeshView[])[figure, shadow])
        {
            // The mean of the corners above 0.9 stands for the tall end, and it must be seen to
            // the left of the mesh's own origin.
            var top = view.Mesh!.Positions.Where(corner => corner.Y > 0.9f).ToList();
            Assert.True(play.Seen(view.Node, top.Aggregate(Vector3.Add) / top.Count).X < play.Seen(view.Node).X);
        }
    }

    [Fact]
    public void No_tap_counts_while_the_ghost_comes_in_and_only_one_afterwards()
    {
        using var play = new SolidPlay<ShadowBoxController>("shadowbox", Keys("""["12,1"]""", 0));
        // This tap comes before the cards open and must leave no trace; after three seconds the
        // first of two taps counts.
        play.Make(play.Game.Cards.Tap(0));
        play.Wait(3);
        Assert.Empty(play.Answers);
        play.Make(play.Game.Cards.Tap(0));
        play.Make(play.Game.Cards.Tap(1));
        play.Wait(4);
        Assert.Single(play.Answers);
    }

    [Fact]
    public void The_cards_are_shut_from_the_picture_on_in_which_the_ghost_changes_sides()
    {
        using var play = new SolidPlay<ShadowBoxController>("shadowbox", Keys("""["12,1"]""", 0));
        play.Wait(3);
        Assert.True(play.Game.Cards.IsOpen);
        // The question is changed in place, so the restart finds the other side and the ghost has
        // to move.
        play.Game.GetQuestionInfo().question["camera_index"] = 1L;
        play.Game.Restart();
        // One step is enough, so not even the first picture after the restart may have open cards.
        play.Player.Steps(1);
        Assert.False(play.Game.Cards.IsOpen);
    }

    private static JsonMap Question(string blocks, int side, string fake = """["1"]""") =>
        Json.TryParseMap("{" + Keys(blocks, side, fake) + "}")!;

    private static string Keys(string blocks, int side, string fake = """["1"]""") =>
        $"\"blocks\": {blocks}, \"camera_index\": {side}, \"choicefake1\": {fake}, \"choicefake2\": [\"123\"]";
}

/*
 * Checks that the right grid is the one a camera sees of a figure of cubes, first through the
 * rules and then on the screen. Seen asks the rules which offer matches the view, whatever the
 * question names as its answer, while HandMade.Solution also heeds the named answer. Keys writes a
 * question with two fixed grids and a third that a test may choose.
 */
using System.Numerics;
using Brelvox.Engine.Storage;
using Games.SixSight;

namespace Brelvox.Tests.Views;

public class SixSightTests
{
    // Three cubes on the floor like an L, and a fourth on the one at the far left.
    private const string Figure = "[0,0,0, 1,0,0, 0,0,1, 0,1,1]";
    /// <summary>
    /// The four values run from top left to bottom right, so HighLeft lacks its top right tile and
    /// Flat fills the bottom row.
    /// </summary>
    private const string HighLeft = "[1,0,1,1]",
        HighRight = "[0,1,1,1]",
        Flat = "[0,0,1,1]";

    /// <summary>
    /// The high cube lies at x 0 and z 1, which cameras 0 and 1 see at the right and cameras 2 and
    /// 3 at the left. The pair at x 4 and 5 shows that the distance from zero does not matter.
    /// </summary>
    [Theory]
    [InlineData(Figure, 0, "answer_grid2")]
    [InlineData(Figure, 1, "answer_grid2")]
    [InlineData(Figure, 2, "answer_grid1")]
    [InlineData(Figure, 3, "answer_grid1")]
    [InlineData("[4,0,7, 5,0,7]", 3, "answer_grid3")]
    [InlineData("[]", 0, "none")]
    public void The_right_grid_is_what_the_camera_sees(string cubes, int camera, string solution) =>
        Assert.Equal(solution, Seen(Keys(camera, cubes: cubes)));

    /// <summary>
    /// The 1 at index 1 is the one that counts: 2 and -1 fill nothing, and the fifth value has no
    /// tile. A lone tile matches a lone cube wherever it lies in the grid.
    /// </summary>
    [Fact]
    public void Only_a_1_fills_a_tile_and_spare_values_count_for_nothing() =>
        Assert.Equal("answer_grid3", Seen(Keys(0, cubes: "[0,0,0]", third: "[2,1,-1,0,1]")));

    /// <summary>
    /// Grids 1 and 3 are the same here and both fit the camera, so the named answer has to decide.
    /// </summary>
    [Fact]
    public void The_solution_is_the_grid_that_the_play_takes_for_right() =>
        Assert.Equal("answer_grid3", HandMade.Solution("sixsight", "{" + Keys(2, answer: 2, third: HighLeft) + "}"));

    /// <summary>
    /// Camera 0 sees grid 2 while the key names grid 1. In the second case the key is true, so the
    /// complaint concerns the photo.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "names a grid as right")]
    [InlineData(3, 0, "only turned")]
    public void The_check_finds_a_false_key_and_an_unfair_photo(int camera, int answer, string problem) =>
        Assert.Contains(
            new SixSightRules().Check(Json.TryParseMap("{" + Keys(camera, answer) + "}")!),
            text => text.Contains(problem)
        );

    /// <summary>
    /// A camera past 3, an answer past the third grid, and two numbers where a cube needs three.
    /// </summary>
    [Theory]
    [InlineData(4, 0, Figure)]
    [InlineData(0, 3, Figure)]
    [InlineData(0, 0, "[0,0]")]
    public void Says_what_cannot_be_read(int camera, int answer, string cubes) =>
        Assert.Throws<FormatException>(() => HandMade.Solution("sixsight", "{" + Keys(camera, answer, cubes) + "}"));

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 1)]
    [InlineData(2, 0)]
    [InlineData(3, 0)]
    public void The_photo_on_the_screen_is_the_picture_on_the_right_card(int camera, int answer)
    {
        using var play = new SolidPlay<SixSightController>("sixsight", Keys(camera, answer));
        play.Make(play.Game.Cards.Tap(answer));
        // This second tap comes after the answer and must add nothing to it.
        play.Make(play.Game.Cards.Tap(2));
        play.Wait(1.2f);

        var figure = play.Game.Meadow.Plinth.Figure.Node;
        var cubes = LevelData.Read(play.Game.GetQuestionInfo().question).Figure!;
        var photo = cubes.Cubes.Select(cube => Quarter(play.Seen(figure, cube.Centre - cubes.Middle) - play.Seen(figure)));
        // The first child of a card is not a tile and is skipped.
        var card = play.Game.Cards.Contents[answer].Children.Skip(1).Select(tile => Quarter(tile.Anchored));
        // Sets are compared because two of the four cubes share a quarter of the photo.
        Assert.Equal(card.ToHashSet(), [.. photo]);
        play.WaitForAnswer();
        Assert.Equal(["Correct"], play.Answers);
    }

    /// <summary>
    /// With no right offer, FirstOrDefault gives a default one whose name is null, and that becomes
    /// none.
    /// </summary>
    private static string Seen(string keys) =>
        new SixSightRules().Offers(Json.TryParseMap("{" + keys + "}")!).FirstOrDefault(offer => offer.IsRight).Name ?? "none";

    private static (bool Right, bool Upper) Quarter(Vector2 place) => (place.X > 0, place.Y > 0);

    private static string Keys(int camera, int answer = 0, string cubes = Figure, string third = Flat) =>
        $$"""
            "cubes": {{cubes}}, "camera_index": {{camera}}, "answer_index": {{answer}},
            "answer_grid1": {{HighLeft}}, "answer_grid2": {{HighRight}}, "answer_grid3": {{third}}
            """;
}

/*
 * Checks a game about counting the cubes that are hidden in a stack, given as a square of column
 * heights. Reading and checking are tested on the bare question, the rest in a running game, where
 * qfloor holds the visible cubes by level.
 */
using Brelvox.Engine.Storage;
using DataController;
using Games.HiddenCount;

namespace Brelvox.Tests.Solids;

public sealed class HiddenCountTests
{
    /// <summary>
    /// A cube is hidden when others stand on it, to its right and in front of it. A column thus
    /// hides the least of its height less one and those two neighbours' heights: 2 for each of four
    /// columns in "333 333 333", which makes 8.
    /// </summary>
    [Theory]
    [InlineData("333 333 333", 8, null)]
    [InlineData("210 100 000", 1, null)]
    [InlineData("321 210 107", 4, null)]
    [InlineData("111 111 111", 0, "has an answer that the counter can't hand in")]
    [InlineData("002 101 000", 0, "rises towards the viewer")]
    public void A_cube_is_hidden_by_its_three_neighbours(string rows, int hidden, string? fault)
    {
        Assert.Equal(hidden, HiddenCountStack.Read(Question(rows)).HiddenCubeCount);
        Assert.Equal(fault, new HiddenCountRules().Check(Question(rows)).FirstOrDefault());
    }

    /// <summary>
    /// In turn: four cells, ten cells, which make no square, and a height of 4 on a board of nine,
    /// although the board of sixteen below has such columns.
    /// </summary>
    [Theory]
    [InlineData("21 10")]
    [InlineData("210 100 000 0")]
    [InlineData("410 100 000")]
    public void Boards_beyond_the_limits_are_refused(string rows) =>
        Assert.Throws<FormatException>(() => HiddenCountStack.Read(Question(rows)));

    [Theory]
    [InlineData(12, "Correct 12", false)]
    [InlineData(3, "Incorrect 3", true)]
    public void Only_a_miss_shows_the_number(int entered, string told, bool isShown)
    {
        // Four columns hide three cubes each, which makes 12.
        using var play = new SolidPlay<HiddenCountController>("hiddencount", Keys("4440 4440 3330 0000"));
        play.Game.Enter(entered);
        play.WaitForAnswer();
        Assert.Equal([told], play.Answers);
        Assert.Equal(isShown, play.Game.scoreDisplay.IsActive && play.Game.Score.Text == "12");
    }

    [Theory]
    [InlineData(Stage.easy, true)]
    [InlineData(Stage.hard, false)]
    public void On_the_lower_stages_the_cardboard_flies_in_over_the_gifts(Stage stage, bool fliesIn)
    {
        using var play = new SolidPlay<HiddenCountController>("hiddencount", Keys("210 100 000"), stage: stage);
        // Read before any wait, while cardboard that flies in is still above its place.
        Assert.Equal(fliesIn, play.Game.qfloor[1].surCubeNum[0].Node.Y > 0);
        play.Wait(1);
        // The stack has four cubes, but the one at (-1, 0.5, 1) is hidden and has no node. Adding
        // the floor's position makes the levels comparable.
        Assert.Equal(
            [new(0, 0.5f, 1), new(-1, 0.5f, 0), new(-1, 1.5f, 1)],
            play.Game.qfloor.SelectMany(floor => floor.surCubeNum.Select(cube => floor.Node.Position + cube.Node.Position))
        );
    }

    [Fact]
    public void As_a_later_game_of_a_mix_its_cardboard_is_not_left_off_screen()
    {
        var question = Json.TryParseMap($"{{{Keys("210 100 000")}}}")!;
        var player = HandMade.LaterInMix("hiddencount", question);
        player.Steps(90);
        player.End();
        Assert.Equal(new(-1, 0, 1), ((HiddenCountController)player.Game).qfloor[1].surCubeNum[0].Node.Position);
    }

    /// <summary>
    /// The spaces between rows are dropped, so the reader has to find the board's width from the
    /// number of cells.
    /// </summary>
    private static string Keys(string rows) =>
        $"\"cubelocation\": [{string.Join(',', rows.Replace(" ", "").Select(height => $"\"{height}\""))}]";

    private static JsonMap Question(string rows) => Json.TryParseMap($"{{{Keys(rows)}}}")!;
}

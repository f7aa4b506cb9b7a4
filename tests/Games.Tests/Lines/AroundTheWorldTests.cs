/*
 * Checks the region tour on small hand-written fields. Tours asks the solver, while the map tests
 * build a RegionMap directly and compare refusals and marker cells. The last test plays with real
 * taps and reads both the panels and the board.
 */
using Brelvox.Engine.Storage;
using Games.AroundTheWorld;
using Games.Kit;

namespace Brelvox.Tests.Lines;

public class AroundTheWorldTests
{
    [Theory]
    [InlineData("the goal comes last", "[[0,2],[1,3]]", "2 3 1")]
    [InlineData("corners do not touch", "[[0,2],[3,1]]", "none")]
    [InlineData("the sea is no way", "[[0,-1,2,1]]", "none")]
    [InlineData("no region is entered twice", "[[2,0,3,1]]", "none")]
    [InlineData("numbers may be texts", "[[\"0\",\"2\",\"1\"]]", "2 1")]
    public void Tours(string rule, string field, string tour) =>
        Assert.Equal((rule, tour), (rule, HandMade.Solution("aroundtheworld", $$"""{"field": {{field}}}""")));

    [Theory]
    [InlineData("[[0,1,3]]")]
    [InlineData("[[0,1],[2]]")]
    [InlineData("[[0,0]]")]
    public void Says_what_cannot_be_read(string field) => Assert.Throws<FormatException>(() => Map(field));

    /// <summary>
    /// One size serves the whole map: in the first field region 0 is one cell wide, so the size is
    /// 1 although region 1 could hold 2. Cells 3 and 7 are equally near the middle there, and the
    /// lower wins. A larger square is named by its upper left cell.
    /// </summary>
    [Theory]
    [InlineData("[[0,1,1],[0,1,1],[0,0,0]]", 1, 3)]
    [InlineData("[[0,0,0,0,1,1],[0,0,0,0,1,1]]", 2, 1)]
    public void A_figure_stands_on_the_square_nearest_to_the_middle_of_its_region(string field, int size, int cell)
    {
        var map = Map(field);
        Assert.Equal((size, cell), (map.MarkerSize(), map.GetCenterPosition(0, size)));
    }

    [Fact]
    public void The_goal_too_early_flashes_what_is_left_and_taps_go_on()
    {
        using var play = new HandPlay<AroundTheWorldController>("aroundtheworld", "\"field\": [[0,2],[1,3]]");
        var game = play.Game;
        // The panels come in region order, so index 1 is the goal region, not the field's second
        // cell.
        var cells = game.Node.AllBelow<AroundTheWorldPanelController>().ToList();
        play.Player.Make(Gesture.Tap(cells[1].Node.CanvasCentre));
        Assert.Equal([false, false, true, true], cells.Select(cell => cell.IsWarning));
        Assert.Equal(0, game.Board.Current);
        play.Player.Make(Gesture.Tap(cells[2].Node.CanvasCentre));
        Assert.Equal(2, game.Board.Current);
    }

    private static RegionMap Map(string field) => new(Json.TryParseMap($$"""{"field": {{field}}}""")!);
}

/*
 * Tests the game of breaking blocks with pickaxes, first on the bare board and then through its
 * controller with taps and waits. A board is written as rows parted by "/" and cells parted by
 * ",", and `Question` turns that into the map that both read. A tap names a cell by its index,
 * counted row by row from 0.
 */
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Storage;
using DataController;
using Games.BreakBlock;

namespace Brelvox.Tests.Falling;

public sealed class BreakBlockTests
{
    /// <summary>
    /// In the fifth row the tap breaks c at cell 4. The column drops by one, so Y lands on y and
    /// both break; then g drops beside G and these break too. A solved board need not be empty,
    /// since rocks (b) may remain.
    /// </summary>
    [Theory]
    [InlineData("without a fall nothing chains", "c,y,y", 0, ".yy", false)]
    [InlineData("after any fall all that touches breaks", "g,.,./c,y,y", 3, ".../g..", false)]
    [InlineData("corners do not touch", "y,./c,./g,y", 2, "../y./gy", false)]
    [InlineData("nor do the ends of two rows", "g,.,./c,.,y/y,b,b", 3, ".../g.y/ybb", false)]
    [InlineData("a chain goes on, in either case of letter", "g,./Y,./c,./y,G", 4, "../../../..", true)]
    [InlineData("rocks fall, and may stay", "b,./c,b", 2, "../bb", true)]
    [InlineData("an unknown letter is a colour of its own", "x,.,./c,x,z", 3, ".../..z", false)]
    [InlineData("a column closes all its gaps", "g/./y/./c", 4, "./././g/y", false)]
    public void Cascades(string rule, string rows, int tap, string end, bool isSolved)
    {
        var board = new BreakBlockBoard(Question(rows, 1));
        Assert.True(board.Apply(tap));
        // `MazeMap` holds for each cell the id of the tile now in it, and the id leads to the
        // letter. `Chunk` cuts the flat list back into rows.
        var codes = board.MazeMap.Select(tile => tile == BreakBlockBoard.Blank ? "." : board.GetGroupStr(tile));
        var map = string.Join('/', codes.Chunk(board.Grid.Columns).Select(row => string.Concat(row)));
        Assert.Equal((rule, end, isSolved), (rule, map, board.IsSolved));
    }

    [Theory]
    [InlineData("b,c", 1)]
    [InlineData(".,c", 1)]
    [InlineData("c,c", 0)]
    public void Only_a_block_breaks_and_only_with_a_pickaxe(string rows, int pickaxes) =>
        Assert.False(new BreakBlockBoard(Question(rows, pickaxes)).Apply(0));

    /// <summary>
    /// The first tap leaves one pickaxe, the second uses it up with y still there. That second tap
    /// is undone: g (tile 1) and its pickaxe return, c stays broken, and no wrong answer is
    /// counted.
    /// </summary>
    [Theory]
    [InlineData(Stage.normal)]
    [InlineData(Stage.dungeon)]
    public void The_board_outlasts_a_tap_and_only_the_last_one_is_taken_back(Stage stage)
    {
        using var play = new HandPlay<BreakBlockController>("breakblock", Question("c,g,y", 2), stage: stage);
        var (game, player) = (play.Game, play.Player);
        foreach (var tile in (int[])[0, 1])
        {
            game.OnClickColorTile(tile);
            player.Steps(60);
        }
        Assert.Equal([BreakBlockBoard.Blank, 1, 2], game.Board.MazeMap);
        Assert.Equal((1, 0, true), (game.Board.PickAxeCurrentNum, player.Wrong, game.IsReady));
    }

    /// <summary>
    /// A used icon either shrinks to zoom 0 or fades to alpha 0. Undo must restore zoom, alpha and
    /// height alike, whichever was used, and the icon must be able to vanish again afterwards.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_used_pickaxe_goes_and_an_undo_brings_it_back_whole(bool shrinks)
    {
        using var play = new MazePlay<BreakBlockController>("breakblock", Question("c,g,y", 2));
        var icon = play.Game.PickAxes.Node.Find("pickaxe")!;
        play.Game.PickAxes.useShrinkAnim = shrinks;
        play.Game.OnClickColorTile(0);
        play.Wait(1);
        Assert.Equal(0, shrinks ? icon.Zoom : icon.Group().Alpha);
        play.Game.Undo();
        Assert.Equal((1f, 1f, 0f), (icon.Zoom, icon.Group().Alpha, icon.Anchored.Y));
        play.Game.PickAxes.SetUse(0);
        play.Wait(1);
        Assert.Equal(0, shrinks ? icon.Zoom : icon.Group().Alpha);
    }

    private static JsonMap Question(string rows, long pickaxes) =>
        new()
        {
            ["sortingnum"] = 5L,
            ["breakCount"] = pickaxes,
            ["maze"] = rows.Split('/').ToList<object?>(),
        };
}

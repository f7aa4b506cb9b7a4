/*
 * Tests a puzzle in which a horse jumps as in chess over a board of three by three, and the cell
 * it leaves sinks. A move is written as column and row of its target, so "2-1" is the last cell of
 * the middle row. Solver and board cover the rules; a played game covers an undo during the
 * sinking.
 */
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Storage;
using Games.HorseLabyrinth;
using Games.Kit;
using Games.Tiles;

namespace Brelvox.Tests.Walking;

public class HorseLabyrinthTests
{
    /// <summary>
    /// The codes of all entries are read as one run, three to a row. In the last case g is number 7
    /// counted from 0, which gives column 1 and row 2.
    /// </summary>
    [Theory]
    [InlineData("it jumps over holes", """["s,0,0", "0,0,g", "0,0,0"]""", "2-1")]
    [InlineData("but not into one", """["s,1,1", "1,1,0", "g,0,1"]""", "none")]
    [InlineData("an unknown code is a cell", """["s,0,0", "0,0,?", "g,0,0"]""", "2-1 0-2")]
    [InlineData("the centre of three by three is out of reach", """["s,1,1", "1,g,1", "1,1,1"]""", "none")]
    [InlineData("entries need not be rows, and codes may be left over", """["s,0", "0,0,0,0,0", "g,0,1,"]""", "1-2")]
    public void Solves(string rule, string board, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("horselabyrinth", $$"""{"board": {{board}}}""")));

    [Fact]
    public void The_start_sinks_behind_the_horse()
    {
        var board = new HorseLabyrinthBoard(Json.TryParseMap("""{"board": ["s,0,0", "0,0,1", "g,0,0"]}""")!);
        Assert.False(board.Apply(new TilePosition(0, 2)));
        Assert.True(board.Apply(new TilePosition(2, 1)));
        Assert.Equal([new TilePosition(0, 2)], board.Moves());
    }

    [Fact]
    public void An_undo_saves_the_island_that_is_still_sinking()
    {
        using var play = new HandPlay<HorseLabyrinthController>("horselabyrinth", """ "board": ["s,0,0", "0,0,1", "g,0,0"] """);
        var island = play.Game.Node.Find("0-0")!.Find("island_light")!;
        play.Make(((IPlaysMoves)play.Game).Show("2-1").Single());
        // The undo has to come while the island is partly shrunk; afterwards size and opacity must
        // both be whole again.
        Assert.True(play.Player.WaitUntil(() => island.Zoom < 0.8f));
        play.Tap(play.Game.UndoButton!.Node);
        play.Wait(2);
        Assert.Equal((true, 1f, 1f), (island.IsActive, island.Zoom, island.Get<Image>()!.Alpha));
    }
}

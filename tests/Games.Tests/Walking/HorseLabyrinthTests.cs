using Brelvox.Engine.Storage;
using Games.HorseLabyrinth;
using Games.Kit;

namespace Brelvox.Tests.Walking;

public class HorseLabyrinthTests
{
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
}

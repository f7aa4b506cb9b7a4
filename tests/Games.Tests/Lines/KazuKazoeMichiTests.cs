/*
 * Checks a puzzle in which a road counts upward from tile 1 over neighbouring tiles and must meet
 * each preset number on its way at the right count. Solutions are read as text through PathPlay,
 * while larger boards go straight to the rules with a limit on the search. The plays compare the
 * numbers and blinks on the tiles after a script of touches, and the last test follows the finger
 * that hints at the first step.
 */
using Brelvox.Engine.Storage;
using Games.KazuKazoeMichi;

namespace Brelvox.Tests.Lines;

public class KazuKazoeMichiTests
{
    /// <summary>
    /// The road 0,0 to 2,0 to 2,2 to 0,2 counts 1 to 7 round the right side and solves it, leaving
    /// 0,1 and 1,1 free.
    /// </summary>
    private const string Map = "1,0,3/0,0,0/7,0,5";

    /// <summary>
    /// A solution lists the tiles after the start and ends at the highest number: in "1,0,3/0,0,4"
    /// the tiles 1,0 2,0 2,1 take 2, 3 and 4.
    /// </summary>
    [Theory]
    [InlineData("free tiles may be left over", "1,0,3/0,0,4", "1,0 2,0 2,1")]
    [InlineData("a neighbour may need the long way round", "1,6/0,0/0,0", "0,1 0,2 1,2 1,1 1,0")]
    [InlineData("of several ones the last is the start", "1,2,1,0", "1,0")]
    [InlineData("of two equal numbers either will do", "2,1,2,3", "2,0 3,0")]
    [InlineData("a preset tile is not passed at another count", "1,5,3/0,0,0", "none")]
    [InlineData("the road doesn't wrap round the edge", "0,1/2,0", "none")]
    [InlineData("more counts than tiles", "1,0,2000000000", "none")]
    public void Solves(string rule, string rows, string solution) =>
        Assert.Equal((rule, solution), (rule, PathPlay.Solution("kazukazoemichi", "map", rows)));

    /// <summary>
    /// The road runs from the first to the last tile of the top row and takes end - 1 moves; 100 on
    /// ten columns fills the whole board. Those two tiles are 9 steps apart, and each detour adds
    /// an even number, so the moves must be odd. An end of 99 would need 98 and has no solution.
    /// </summary>
    [Theory, InlineData(10, 100, 99), InlineData(10, 60, 59), InlineData(10, 99, null), InlineData(14, 140, 139)]
    public void Is_quick_on_ten_empty_rows(int columns, int end, int? moves)
    {
        var tiles = new int[columns * 10];
        tiles[0] = 1;
        tiles[columns - 1] = end;
        Assert.Equal(moves, Moves(tiles, columns));
    }

    [Fact]
    public void Does_not_get_stuck_behind_a_bad_first_turn()
    {
        var tiles = new int[100];
        // A tile's number is row * 10 + column, so 83 is column 3 of row 8. From 1 to 81 the road
        // takes 80 moves.
        foreach (var (tile, number) in ((int, int)[])[(83, 1), (32, 45), (52, 49), (23, 81)])
            tiles[tile] = number;
        Assert.Equal(80, Moves(tiles, columns: 10));
    }

    /// <summary>
    /// The three inputs are rows of unequal length, a map without a 1, and a tile that isn't a
    /// number.
    /// </summary>
    [Theory, InlineData("1,0/3"), InlineData("0,2"), InlineData("1,x")]
    public void Says_what_cannot_be_read(string rows) =>
        Assert.Throws<FormatException>(() => PathPlay.Solution("kazukazoemichi", "map", rows));

    /// <param name="tiles">The number on each; "!" marks a blink.</param>
    [Theory]
    [InlineData("a touch next to the head goes on", "tap 1,0; stroke 2,0 2,1", "123 ..4 7.5")]
    [InlineData("any free tile makes the due one blink", "tap 1,0; tap 1,2", "123! ... 7.5")]
    [InlineData("a preset tile out of turn does nothing", "stroke 0,1 0,2", "1.3 2.. 7.5")]
    [InlineData("the head changes nothing, the tile before takes it back", "stroke 0,0 2,0 2,1; tap 2,1; tap 2,0", "123 ... 7.5")]
    [InlineData("the start cuts all off, and the count begins anew", "stroke 0,0 2,0 2,2 1,2; tap 0,0; tap 0,1", "1.3 2.. 7.5")]
    public void Plays(string rule, string steps, string tiles)
    {
        using var play = new PathPlay("kazukazoemichi", "map", Map);
        // Free tiles hold 0 and are shown as a dot. Replacing the digit is enough here, because
        // nine tiles cannot count as far as 10.
        var shown = ((KazuKazoeMichiController)play.Do(steps).Game).AllTiles.Select(tile =>
            $"{tile.NumberTile}{(tile.IsBlinking ? "!" : "")}".Replace('0', '.')
        );
        Assert.Equal((rule, tiles), (rule, string.Join(' ', shown.Chunk(3).Select(row => string.Concat(row)))));
    }

    [Theory]
    [InlineData("not before four seconds", 1, "wait 2", false)]
    [InlineData("then on the first question", 1, "wait 3", true)]
    [InlineData("and on no other", 2, "wait 3", false)]
    [InlineData("the first step ends it", 1, "wait 3; tap 1,0", false)]
    [InlineData("for good", 1, "tap 1,0; restart; wait 4.3", false)]
    [InlineData("a restart takes it away", 1, "wait 3; restart; wait 2", false)]
    [InlineData("and it comes again on the new board", 1, "wait 3; restart; wait 4.3", true)]
    public void The_finger_shows_the_first_step(string rule, int sortingnum, string steps, bool isShown)
    {
        using var play = new PathPlay("kazukazoemichi", "map", Map, sortingnum);
        Assert.Equal((rule, isShown), (rule, play.Do(steps).Game.Node.AllBelow<RoadHint>().Any(hint => hint.IsShown)));
        // Whatever the hint did and whatever was drawn before, the board must still be winnable by
        // a stroke from the start.
        Assert.Equal("won", play.After("stroke 0,0 2,0 2,2 0,2"));
    }

    /// <summary>
    /// Returns the number of moves, or null when the solver finds none. The tiles are cut into
    /// comma-separated rows, the form in which a question holds its map. Both tests that call this
    /// ask for an answer within the limit.
    /// </summary>
    private static int? Moves(int[] tiles, int columns)
    {
        var question = new JsonMap { ["map"] = tiles.Chunk(columns).Select(row => string.Join(',', row)).ToList<object?>() };
        return new KazuKazoeMichiRules().Solve(question, limit: 20_000)?.Moves.Count;
    }
}

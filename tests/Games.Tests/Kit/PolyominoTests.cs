/*
 * Checks how polyominoes turn, flip and count their poses, and how many ways a set of them tiles a
 * room. Shapes and rooms are drawn as text with "/" between the rows, which the helpers at the end
 * turn into squares.
 */
using Games.Kit.Dots;
using Games.Kit.Polyominoes;

namespace Brelvox.Tests;

public class PolyominoTests
{
    [Fact]
    public void Turns_clockwise_flips_left_to_right_and_keeps_the_order_of_its_squares()
    {
        var hook = Shape("#./#./##");
        Assert.Equal(Shape("###/#.."), hook.Turned());
        Assert.Equal(Shape("..#/###"), hook.Turned(-1));
        Assert.Equal(Shape(".#/.#/##"), hook.Flipped());
        // Equality does not look at the order of the squares, so this needs its own check: the top
        // left square (0,0) is still the first after the turn, now at (2,0).
        Assert.Equal(new Dot(2, 0), hook.Turned().Squares[0]);
    }

    [Theory]
    [InlineData("##/##", 1, 1)]
    [InlineData("##./.##", 2, 4)]
    [InlineData("###/.#.", 4, 4)]
    [InlineData("#./#./##", 4, 8)]
    public void Counts_each_pose_once(string rows, int turned, int flipped) =>
        Assert.Equal(
            (turned, flipped),
            (Shape(rows).Poses(Freedom.Turns).Count(), Shape(rows).Poses(Freedom.TurnsAndFlips).Count())
        );

    /// <summary>
    /// For "o#oo" with "## #", the domino on the first two or the middle two squares leaves two
    /// places each for the single; on the last two it forces the single onto "#". That makes 2 + 2
    /// + 1 = 5.
    /// </summary>
    [Theory]
    [InlineData("equal pieces are not exchanged", "####/####", "## ## ## ##", Freedom.Turns, 5)]
    [InlineData("nor turned where they may not be", "####/####", "## ## ## ##", Freedom.Fixed, 1)]
    [InlineData("a mirror image does not fit", ".##/##.", "##./.##", Freedom.Turns, 0)]
    [InlineData("unless it is flipped", ".##/##.", "##./.##", Freedom.TurnsAndFlips, 1)]
    [InlineData("no square stays open", "###", "##", Freedom.Turns, 0)]
    [InlineData("no piece is left over", "##", "## #", Freedom.Turns, 0)]
    [InlineData("squares marked o may stay open", "o#oo", "## #", Freedom.Turns, 5)]
    [InlineData("equal pieces on such squares count once too", "ooooo", "## ##", Freedom.Turns, 3)]
    public void Tiles(string rule, string room, string pieces, Freedom freedom, int ways)
    {
        var shapes = pieces.Split(' ').Select(Shape).ToList();
        // The first set is what may be covered, the last one what must be.
        var all = Tiling.All(Squares(room, "#o").ToHashSet(), shapes, freedom, Squares(room, "#")).ToList();
        // The rule stands on both sides so that a failure names its case.
        Assert.Equal((rule, ways), (rule, all.Count));
        // Pairs by position, so a way has to list its pieces in the order in which they were
        // given.
        Assert.All(all.SelectMany(way => way.Zip(shapes)), pair => Assert.True(pair.Second.IsLike(pair.First, freedom)));
    }

    private static Polyomino Shape(string rows) => new(Squares(rows, "#"));

    /// <summary>
    /// Reads row by row from the top, with X as the column and Y growing downwards: "#./##" gives
    /// (0,0), (0,1), (1,1).
    /// </summary>
    private static IEnumerable<Dot> Squares(string rows, string marks) =>
        from row in rows.Split('/').Index()
        from mark in row.Item.Index()
        where marks.Contains(mark.Item)
        select new Dot(mark.Index, row.Index);
}

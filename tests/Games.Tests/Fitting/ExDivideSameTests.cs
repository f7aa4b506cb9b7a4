/*
 * Checks the dividing game on a lattice of triangles: which triangle a touch hits, how shapes
 * turn, how a figure is trimmed and what the editor writes out. A cell x,y points up when x + y is
 * even and down when it is odd, and most cases rest on that. KitePlay, at the end, turns the
 * places in the step scripts into canvas points and prints the six cells of the hexagon as two
 * rows.
 */
using System.Numerics;
using Brelvox.Engine.Storage;
using Games.DivideSame;
using Games.ExDivideSame;
using Games.InGameEditor;
using Games.Kit.Paths;
using Games.Kit.Polyominoes;

namespace Brelvox.Tests.Fitting;

public sealed class ExDivideSameTests
{
    private const string Hexagon = """ "blocks": ["1,1,1", "2,2,2"], "hint": [""] """;

    /// <summary>Places are half sides and rows from the middle of the upper left triangle's box.</summary>
    [Theory]
    [InlineData("the foot of a triangle that points up", "tap 0.6,0.35", "0../...")]
    [InlineData("above it lies its neighbour", "tap 0.4,-0.35", ".0./...")]
    [InlineData("the empty corner of its box", "tap -0.6,-0.35", ".../...")]
    [InlineData("down through a shared side", "stroke 0,0 0,1", "0../0..")]
    [InlineData("a jump of the mouse leaves no hole", "press 0,0; move 2,0; lift", "000/...")]
    [InlineData("through the tips it spares the four beside them", "stroke 1,0 1,1", ".0./.0.")]
    [InlineData("both halves", "stroke 0,0 2,0; stroke 2,1 0,1", "won")]
    public void A_touch_counts_on_the_triangle_that_is_seen_there(string rule, string steps, string colours)
    {
        using var play = new KitePlay();
        var shown = play.Do($"{steps}; wait 0.5").IsWon ? "won" : play.Colours;
        Assert.Equal((rule, colours), (rule, shown));
    }

    /// <summary>
    /// The counts are the distinct poses among six turns. A diamond or a bar of four looks the same
    /// after half a turn, which leaves 3; the bar's mirror image is a different shape and doubles
    /// that to 6, while the diamond is its own mirror image.
    /// </summary>
    [Theory]
    [InlineData("a triangle", "0,0", 2, 2)]
    [InlineData("a diamond", "0,0+1,0", 3, 3)]
    [InlineData("a hexagon", "0,0+1,0+2,0+0,1+1,1+2,1", 1, 1)]
    [InlineData("a bar of four", "0,0+1,0+2,0+3,0", 3, 6)]
    [InlineData("a bar of five with one on it", "0,0+1,0+2,0+3,0+4,0+0,1", 6, 12)]
    public void Shapes_turn_by_sixths(string name, string shape, int turned, int flippedToo)
    {
        int Count(Freedom freedom) => TriangleLattice.Triangles.Poses(Polyomino.Parse(shape), freedom).Count();
        Assert.Equal((name, turned, flippedToo), (name, Count(Freedom.Turns), Count(Freedom.TurnsAndFlips)));
    }

    [Fact]
    public void A_figure_that_begins_with_a_downward_triangle_keeps_it()
    {
        // The first used cell is 2,1, an odd sum and so a downward triangle. Trimming to 0,0 would
        // make it point up, so one empty column has to stay and the figure begins at 1,0.
        var question = Json.TryParseMap("""{"blocks": ["0,0,0,0", "0,0,1,1"]}""")!;
        Assert.Equal("1,0+2,0", $"{DivideSameBoard.ReadBlocksInfo(question, TriangleLattice.Triangles).Figure}");
    }

    [Fact]
    public void The_author_paints_a_question()
    {
        // The flag is set before the play is built, because the editor is read from that very
        // game.
        InGameLevelEditor.IsEditorRun = true;
        using var play = new KitePlay();
        var editor = play.Do("wait 4; stroke 0,0 2,0; stroke 4,4 5,4").Game.Editor!;
        const string Rows = """["1,1,1,0,0,0","0,0,0,0,0,0","0,0,0,0,0,0","0,0,0,0,0,0","0,0,0,0,2,2"]""";
        Assert.Equal($$"""{"hint":[""],"blocks":{{Rows}}}""", editor.OutPutJson());
        // Another grid size drops what was painted: the output becomes eight rows of twelve zeros.
        editor.OnClickChangeGrid(1);
        Assert.Equal(Enumerable.Repeat("0,0,0,0,0,0,0,0,0,0,0,0", 8), Json.TryParseMap(editor.OutPutJson())!.Texts("blocks"));
    }

    private sealed class KitePlay() : StrokePlay<ExDivideSameController>("exdividesame", Hexagon, sortingnum: 2, seconds: 1000)
    {
        public string Colours =>
            string.Concat(Enumerable.Range(0, 6).Select(cell => Game.Board[cell]?.ToString() ?? ".")).Insert(3, "/");

        protected override Vector2 OnCanvas(Vector2 steps)
        {
            // Neighbouring columns are half a side apart and rows a triangle's height, as the
            // boxes overlap sideways.
            var step = new Vector2(TriangleLattice.Side / 2, TriangleLattice.Height);
            var upperLeft = TriangleLattice.SizeOf(Game.Board.Division.Figure) * new Vector2(-0.5f, 0.5f);
            // From the figure's upper left corner, one half side right and half a row down is the
            // middle of the first box. Y grows upwards here, so a place further down must come in
            // with a smaller Y.
            return Game.Node.GetBelow<CellPen>()!.Field.ToCanvas(upperLeft + (steps + new Vector2(1, -0.5f)) * step);
        }
    }
}

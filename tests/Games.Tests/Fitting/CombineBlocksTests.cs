/*
 * Checks how pieces are turned, dropped and taken off in the suitcase game, and how its board is
 * read. Most cases play scripted steps through LayingPlay and compare the board's key, which lists
 * each piece's cells in piece order, parted by semicolons, with nothing for a piece that is not
 * laid. The rest look at the finger's exact place, the picture just after a restart, the first tap
 * and the parsing of board codes.
 */
using System.Numerics;
using Brelvox.Engine.Storage;
using Brelvox.Engine.Tweens;
using Games.CombineBlocks;
using Games.Kit;
using Games.Kit.Dots;

namespace Brelvox.Tests.Fitting;

public class CombineBlocksTests
{
    /// <summary>The opening turn lays the upright bar down, with its first square on the right.</summary>
    private const string Suitcase = """
        "board": ["0,0,1", "1,0,1", "1,1,1"], "block": [[1,0,0, 1,0,0, 0,0,0], ["0","1"]], "rotate_first": false
        """;

    /// <summary>
    /// A drop names the cell for the piece's first square. That square is on the right after the
    /// opening turn, so 0&gt;1,0 covers 0,0 and 1,0; after the half turn it is on the left and
    /// 0&gt;0,0 covers the same two. One more quarter puts it on top, giving 1,0+1,1, and the
    /// single on 0,0 fills the last gap.
    /// </summary>
    [Theory]
    [InlineData("after the opening turn", "0>1,0", "0,0+1,0;", false)]
    [InlineData("the first tap then makes half a turn", "0 0>0,0", "0,0+1,0;", false)]
    [InlineData("the second a quarter", "0 0 0>1,0 1>0,0", "1,0+1,1;0,0", true)]
    [InlineData("not on a fixed block", "0>1,1", ";", false)]
    [InlineData("not on another piece", "1>0,0 0>1,0", ";0,0", false)]
    [InlineData("a tap on a laid piece neither turns it nor frees its cells", "0>1,0 0 1>0,0", "0,0+1,0;", false)]
    [InlineData("a piece that is taken off frees them", "0>1,0 0>2,2 1>0,0", ";0,0", false)]
    public void Plays(string rule, string steps, string laid, bool isWon)
    {
        using var play = new LayingPlay<CombineBlocksBoard>("combineblocks", Suitcase);
        play.Do(steps);
        Assert.Equal((rule, laid, isWon), (rule, play.Game.Board.Key, play.IsWon()));
    }

    /// <summary>
    /// Offsets are in cells from the middle of gap 1,0, so the border lies at 0.5. At -0.51 the
    /// first square goes to 0,0 and pushes the other off the board.
    /// </summary>
    [Theory]
    [InlineData("in the corner of its gap", -0.49f, 0.49f, "0,0+1,0;")]
    [InlineData("over the gap beside it, where it does not fit", -0.51f, 0, ";")]
    [InlineData("over a fixed block", 0.51f, 0, ";")]
    [InlineData("on the suitcase's rim", 0, 0.51f, ";")]
    public void The_held_square_lands_on_the_gap_under_the_finger(string rule, float right, float up, string laid)
    {
        using var play = new LayingPlay<CombineBlocksBoard>("combineblocks", Suitcase);
        play.Player.Steps(40);
        var (piece, meant) = (play.Game.Pieces[0], play.Game.OnCanvas(new Dot(1, 0)));
        // The cell's size is measured between two neighbouring cells on the canvas, which keeps
        // the offsets independent of the board's scale.
        var cell = meant.X - play.Game.OnCanvas(new Dot(0, 0)).X;
        var finger = meant + new Vector2(right, up) * cell;
        play.Player.Make(Gesture.Stroke(0.4f, piece.Node.ToCanvas(piece.PlaceOf(0)), finger));
        Assert.Equal((rule, laid), (rule, play.Game.Board.Key));
    }

    [Fact]
    public void A_piece_that_lies_turned_at_the_start_lies_so_in_the_first_picture()
    {
        using var play = new LayingPlay<CombineBlocksBoard>("combineblocks", Suitcase.Replace("false", "true"));
        play.Player.Steps(40);
        // As the button does, after this frame's other tweens.
        Tween.Sequence(play.Game).Call(play.Game.Restart);
        // A single step follows the restart, so a turn still being animated would show up as an
        // angle other than 0.
        play.Player.Steps(1);
        Assert.All(play.Game.Pieces, piece => Assert.Equal(0, piece.Node.Find("body")!.Angle));
    }

    /// <summary>
    /// A corner of three squares looks different in each of its four quarter turns, so a tap that
    /// changes nothing cannot hide behind symmetry.
    /// </summary>
    [Fact]
    public void However_the_pieces_lie_after_the_opening_a_first_tap_turns_each()
    {
        const string Corner = "[1,1,0, 1,0,0, 0,0,0]";
        using var play = new LayingPlay<CombineBlocksBoard>(
            "combineblocks",
            $$""" "board": ["0,0,0", "0,0,0", "0,0,0"], "block": [{{Corner}}, {{Corner}}, {{Corner}}, {{Corner}}], "rotate_first": true """
        );
        play.Player.Steps(40);
        var before = play.Game.Pieces.ConvertAll(piece => piece.Shape);
        play.Do("0 1 2 3");
        Assert.All(play.Game.Pieces.Zip(before), turned => Assert.NotEqual(turned.Second, turned.First.Shape));
    }

    /// <summary>
    /// The x takes no cell: the codes close up to 1, 0, 1 and fill the two-wide board in order,
    /// which puts the one free cell at 1,0 instead of 0,1.
    /// </summary>
    [Fact]
    public void An_unknown_code_moves_the_later_cells_up()
    {
        var question = Json.TryParseMap("""{"board": ["1,x", "0,1"], "block": [[1]], "rotate_first": true}""")!;
        Assert.Equal("1,0", $"{new CombineBlocksBoard(question).Tiles.Single()}");
    }
}

/*
 * Tests the puzzle of turning tiles until touching corners show the same colour. A tile's code is
 * a kind, a shape (* for a square, u or d for a triangle) and one colour per corner. The first
 * tests turn single tiles and look at their guides, the next check and refuse whole questions, and
 * the last plays against the clock. Places count from 1, so 5 is the middle of three by three.
 */
using Brelvox.Engine.Storage;
using Games.ColorPuzzle;

namespace Brelvox.Tests.Logic;

public sealed class ColorPuzzleTests
{
    /// <summary>
    /// The only free tile is in the middle. The one above it has 1 and 0 at its lower corners,
    /// which asks for 0 and 1 at the middle tile's upper ones.
    /// </summary>
    private const string OneSquare = "h*----,g*--10,h*---- h*----,TILE,h*---- h*----,h*----,h*----";

    [Theory]
    [InlineData("r*0123", 1, "3012")]
    [InlineData("r*0123", 4, "0123")]
    [InlineData("ru012", 1, "201")]
    [InlineData("rd012", 2, "120")]
    public void A_turn_moves_each_colour_to_the_next_corner(string code, int turns, string shown) =>
        Assert.Equal(shown, ColorPuzzleDataGenerator.ConstructTile(1, code).Turned(turns).CurrentRotation());

    /// <summary>
    /// A square's corners run clockwise from the upper left. The tile above thus gives its corners
    /// 3 and 2 to the middle's 0 and 1, hence "32--". A tile of kind f gives no guide, and neither
    /// does a triangle below a square.
    /// </summary>
    [Theory]
    [InlineData("r*0000", 2, "g*0123", "32--")]
    [InlineData("r*0000", 4, "g*0123", "1--2")]
    [InlineData("r*0000", 6, "g*0123", "-03-")]
    [InlineData("r*0000", 8, "g*0123", "--10")]
    [InlineData("r*0000", 8, "f*0123", "----")]
    [InlineData("ru000", 2, "gd012", "-2-")]
    [InlineData("ru000", 4, "gd012", "21-")]
    [InlineData("ru000", 6, "gd012", "-02")]
    [InlineData("ru000", 8, "gd012", "0-1")]
    [InlineData("rd000", 2, "gu012", "02-")]
    [InlineData("rd000", 4, "gu012", "1-2")]
    [InlineData("rd000", 6, "gu012", "-10")]
    [InlineData("rd000", 8, "gu012", "--1")]
    [InlineData("r*000", 8, "gu012", "---")]
    public void A_guide_shows_at_the_corners_that_it_touches(string middle, int place, string neighbour, string guides)
    {
        var tiles = new Dictionary<int, TileBase> { [place] = ColorPuzzleDataGenerator.ConstructTile(place, neighbour) };
        Assert.Equal(guides, new string(ColorPuzzleDataGenerator.ConstructTile(5, middle).GetGuideColors(tiles, 3, 3)));
    }

    /// <summary>
    /// One turn makes 1230 into 0123, which fits the tile above. In the last case no turn brings a
    /// 0 to the corner, so there are no ways at all, and that is the only fault reported.
    /// </summary>
    [Theory]
    [InlineData("r*1230", "r*0123", "")]
    [InlineData("r*1230", "r*3012", "asks for an answer whose corners don't agree")]
    [InlineData("r*1220", "r*1220", "is solved from the start, asks for an answer whose corners don't agree")]
    [InlineData("r*2323", "r*3232", "has not just one way in which all corners agree")]
    public void The_stored_answer_is_held_against_the_corners(string tile, string answer, string faults) =>
        Assert.Equal(faults, string.Join(", ", new ColorPuzzleRules().Check(Question(tile, answer))));

    /// <summary>
    /// An unknown kind, an unknown shape, too few corners, and a colour above 3.
    /// </summary>
    [Theory]
    [InlineData("x*0123")]
    [InlineData("r?0123")]
    [InlineData("r*01")]
    [InlineData("r*0124")]
    public void A_bad_code_is_refused(string tile) =>
        Assert.Throws<FormatException>(() => new ColorPuzzleBoard(Question(tile, "r*0123")));

    [Theory]
    [InlineData(30, 1)]
    [InlineData(14, 0)]
    public void A_board_counts_only_if_its_pause_ends_in_time(int framesLeft, int right)
    {
        static MazePlay<ColorPuzzleController> Start() => new("colorpuzzle", Question("r*1230", "r*0123"), seconds: 4);
        var frames = 0;
        // An untouched play is run to its end to count its frames, so the test needn't know the
        // length of a frame. The second play can then be tapped exactly framesLeft before that
        // end.
        using (var idle = Start())
            for (; !idle.Player.IsOver; frames++)
                idle.Player.Steps(1);

        using var play = Start();
        play.Player.Steps(frames - framesLeft);
        play.Tap("5", pause: 0.3f);
        // One turn solves the board while time is still left in both cases. Only what happens
        // afterwards decides whether it counts.
        Assert.True(play.Game.Board.IsSolved && !play.Player.IsOver);
        play.Wait(2);
        Assert.Equal(right, play.Player.Right);
    }

    private static JsonMap Question(string tile, string answer) =>
        new()
        {
            ["level"] = 2L,
            ["tiles"] = OneSquare.Replace("TILE", tile).Split(' ').ToList<object?>(),
            ["answer"] = OneSquare.Replace("TILE", answer).Split(' ').ToList<object?>(),
        };
}

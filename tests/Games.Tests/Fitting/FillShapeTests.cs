/*
 * Checks the game in which bubbles must form a set number of copies of a shape. The first two
 * theories judge fixed mazes and the fairness of questions without any play. The others run
 * strokes through PaintingPlay and read the bubbles, the guiding finger or the shape on the card.
 * Keys and Rows, at the end, turn the short mazes into the question's text.
 */
using Brelvox.Engine.Storage;
using Games.FillShape;
using Games.Kit;

namespace Brelvox.Tests.Fitting;

public class FillShapeTests
{
    /// <summary>
    /// Turned copies count and mirrored ones do not. Groups are joined through sides, so two pairs
    /// touching at a corner are two copies, but sharing a side makes them one group of four. In the
    /// last case the copies' 3 by 3 boxes overlap at 2,2, which belongs to the first copy alone.
    /// </summary>
    [Theory]
    [InlineData("turned", "www/w..", "x./x./xx", 1, true)]
    [InlineData("mirrored", "www/..w", "x./x./xx", 1, false)]
    [InlineData("copies that touch at a corner", "ww../..WW", "xx", 2, true)]
    [InlineData("copies that share a side", "ww./.ww", "xx", 2, false)]
    [InlineData("a stray bubble", "ww.w", "xx", 1, false)]
    [InlineData("a copy too few", "ww...", "xx", 2, false)]
    [InlineData("one copy in the other's free corner", "..w../..w../www.w/....w/..www", "x../x../xxx", 2, true)]
    public void Judges(string rule, string maze, string shape, int copies, bool isSolved)
    {
        var board = new FillShapeBoard(Json.TryParseMap($"{{{Keys(maze, shape, copies)}}}")!);
        Assert.Equal((rule, isSolved), (rule, board.IsSolved));
    }

    /// <summary>
    /// With 0,0 and 0,1 fixed, both the right copy x../xxx and the mirrored xxx/x.. could be
    /// completed. Fixing 1,1 too rules the mirrored one out.
    /// </summary>
    [Theory]
    [InlineData("w../w..", false)]
    [InlineData("w../ww.", true)]
    public void A_question_must_not_look_solved_with_a_mirrored_copy(string maze, bool isFair)
    {
        var question = Json.TryParseMap($"{{\"name\": \"by hand\", \"sortingnum\": 5, {Keys(maze, "x../xxx", 1)}}}")!;
        Assert.Equal(isFair, !new FillShapeRules().Check(question).Any());
    }

    /// <summary>The fixed bubble is written as its face: Normal, Happy, Over.</summary>
    [Theory]
    [InlineData("a stroke from an empty cell only places", "tap 2,1; wait 0.3; stroke 1,1 2,1 3,1", "N.../.ooo/....")]
    [InlineData(
        "a stroke from a bubble only removes",
        "tap 1,1; wait 0.3; tap 3,1; wait 0.3; stroke 1,1 2,1 3,1",
        "N.../..../...."
    )]
    [InlineData("from a fixed bubble, the first open cell decides", "tap 1,0; wait 0.3; stroke 0,0 1,0 2,0", "N.../..../....")]
    [InlineData("a hole takes no bubble", "stroke 2,0 3,0 3,1", "N.o./...o/....")]
    [InlineData("a right group is happy", "stroke 0,0 1,0 2,0", "Hoo./..../....")]
    [InlineData("the right size in the wrong form is not", "stroke 0,0 1,0 1,1", "No../.o../....")]
    [InlineData("too large", "stroke 0,0 1,0 1,1 2,1", "Oo../.oo./....")]
    [InlineData("a growing bubble takes no touch", "tap 1,1; tap 1,1", "N.../.o../....")]
    [InlineData("a fast stroke loses no cell", "press 0,2; move 3,2; lift", "N.../..../oooo")]
    [InlineData("a fast stroke ends where it wins", "stroke 0,0 1,0 2,0; press 0,2; move 3,2; lift", "won")]
    [InlineData("a restart takes the placed ones", "stroke 0,0 1,0 2,0; restart", "N.../..../....")]
    [InlineData("a mouse without its button does nothing", "move 1,1 2,1", "N.../..../....")]
    [InlineData("a copy needs no fixed bubble", "stroke 0,0 1,0 2,0; stroke 1,2 2,2 3,2", "won")]
    public void Plays(string rule, string steps, string bubbles)
    {
        using var play = new PaintingPlay<FillShapeController>("fillshape", Keys("w..e/..../....", "xxx", 2));
        var game = play.Game;
        // Fixed bubbles show their mood's first letter and placed ones an o; a hole looks like an
        // empty cell, a dot.
        object Sign(int cell) =>
            game.Board.IsFixed(cell) ? game.GetTile(cell).faceScript!.Mood.ToString()[0]
            : game.Board.IsSelected(cell) ? 'o'
            : '.';
        Assert.Equal((rule, bubbles), (rule, play.After(steps, Sign)));
    }

    /// <summary>
    /// A restart changes no bubble here, so the guide must survive it; the tap that places one
    /// removes it.
    /// </summary>
    [Fact]
    public void The_finger_stays_through_a_restart_and_goes_at_the_first_change()
    {
        using var play = new PaintingPlay<FillShapeController>("fillshape", Keys("w../...", "xxx", 1), sortingnum: 1);
        play.Do("wait 4; restart");
        Assert.NotNull(play.Game.Node.Find("guide"));
        play.Do("tap 1,0");
        Assert.Null(play.Game.Node.Find("guide"));
    }

    [Fact]
    public void A_tap_on_the_card_turns_the_shape()
    {
        using var play = new PaintingPlay<FillShapeController>("fillshape", Keys("w../...", "xxx", 1));
        var card = play.Game.answerScript.Node;
        // Counts the different x places among the card's tiles: a lying bar of three gives 3, a
        // standing one 1.
        int Columns() => card.AllBelow<FillShapeTileScript>().DistinctBy(tile => tile.Node.X).Count();
        Assert.Equal(3, Columns());
        play.Make(Gesture.Tap(card.CanvasCentre));
        play.Do("wait 0.5");
        Assert.Equal(1, Columns());
    }

    /// <summary>
    /// The keys come without outer braces, so a caller that parses them itself has to add these.
    /// </summary>
    private static string Keys(string maze, string shape, int copies) =>
        $"\"maze\": {Rows(maze)}, \"answershape\": {Rows(shape)}, \"answerblocknum\": {copies}";

    /// <summary>
    /// Each row's characters are joined with commas and quoted: "w../..." becomes
    /// ["w,.,.",".,.,."].
    /// </summary>
    private static string Rows(string rows) =>
        $"[{string.Join(',', rows.Split('/').Select(row => $"\"{string.Join(',', row.ToCharArray())}\""))}]";
}

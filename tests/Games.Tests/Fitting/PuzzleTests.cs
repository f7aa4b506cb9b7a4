/*
 * Checks the rules of a puzzle frame at three levels: PuzzleRules judges whether a question's
 * decoys are fair, the PuzzleBoard constructor refuses impossible frames, and a played
 * PuzzleController shows what happens after a wrong frame. The played tests and the fairness test
 * share Question, which writes a question with four equal decoys that differ from Figures on one
 * chosen seam.
 */
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.Puzzle;

namespace Brelvox.Tests.Fitting;

public sealed class PuzzleTests
{
    /// <summary>
    /// Three digits and a blank make four characters for each seam, so seam n begins at index 4n:
    /// seam 11 at 44, the last group of the 47 characters.
    /// </summary>
    private const string Figures = "000 000 000 000 000 000 000 000 000 000 000 000";

    /// <param name="seam">The one on which the decoys for the upper left cell differ.</param>
    [Theory]
    [InlineData("a figure that the frame shows half of", 0, 9, true)]
    [InlineData("a figure that is not on the piece", 11, 9, false)]
    [InlineData("a figure between two gaps", 0, 2, false)]
    public void A_decoy_must_clash_with_the_frame(string rule, int seam, int secondGap, bool isFair) =>
        Assert.Equal((rule, isFair), (rule, !new PuzzleRules().Check(Question(seam, secondGap)).Any()));

    [Theory]
    [InlineData("""{"level": 20, "ans1": 1}""")]
    [InlineData("""{"level": 5, "ans1": 5}""")]
    [InlineData("""{"level": 50, "ans1": 3, "ans2": 3}""")]
    public void A_frame_that_cannot_be_filled_is_refused(string question) =>
        Assert.Throws<FormatException>(() => new PuzzleBoard(Json.TryParseMap(question)!));

    [Fact]
    public void After_a_wrong_frame_the_right_piece_is_locked_and_the_wrong_one_is_back()
    {
        using var play = new HandPlay<PuzzleController>("puzzle", Question(0, 9));
        var (game, player) = (play.Game, play.Player);
        void Carry(int piece, Node to)
        {
            player.Make(Gesture.Stroke(0.2f, game.RestPieces[piece].Node.CanvasCentre, to.CanvasCentre));
            player.Steps(70);
        }

        // Before the first full frame a piece moves freely: piece 1 goes from gap 9 to gap 1,
        // piece 10 is turned away from that taken gap, and piece 1 can still return to the tray.
        Carry(1, game.Gaps[9]);
        Carry(1, game.Gaps[1]);
        Carry(10, game.Gaps[1]);
        Assert.True(game.RestPieces[10].IsHome);
        Carry(1, game.RestPieces[1].Home);
        Assert.True(game.RestPieces[1].IsHome);
        // Now the frame is full but wrong. Piece 10 flies home, while piece 1 is right and stays
        // locked in cell 1, so the next carry to gap 9 does not move it.
        Carry(1, game.Gaps[1]);
        Carry(10, game.Gaps[9]);
        Assert.True(game.RestPieces[10].IsHome);
        Carry(1, game.Gaps[9]);
        Assert.Equal((1, 0), (game.Board.CellOf(1), player.Right));
        Carry(9, game.Gaps[9]);
        // The earlier wrong frame is not counted: a frame completed later still gives one right
        // and no wrong.
        player.Steps(40);
        Assert.Equal((1, 0), (player.Right, player.Wrong));
    }

    [Fact]
    public void The_next_piece_can_be_picked_up_while_the_wrong_frame_still_shakes()
    {
        using var play = new HandPlay<PuzzleController>("puzzle", Question(0, 9));
        var (game, player) = (play.Game, play.Player);
        void Carry(int piece, int cell, float seconds) =>
            player.Make(Gesture.Stroke(seconds, game.RestPieces[piece].Node.CanvasCentre, game.Gaps[cell].CanvasCentre));

        Carry(1, 1, 0.2f);
        player.Steps(15);
        Carry(10, 9, 0.2f);
        // The wrong frame has just been filled, so the game is not ready yet. The next stroke
        // still has to grip piece 9; it lasts 2.2 seconds, so that it begins during the shake and
        // ends long after.
        Assert.False(game.IsReady);
        Carry(9, 9, 2.2f);
        player.Steps(60);
        Assert.Equal((1, 0), (player.Right, player.Wrong));
    }

    private static JsonMap Question(int seam, int secondGap)
    {
        var decoy = $$"""{"cell": 0, "figures": "{{Figures.Remove(seam * 4, 1).Insert(seam * 4, "1")}}"}""";
        return Json.TryParseMap(
            $$"""
            {"name": "by hand", "sortingnum": 50, "level": 50, "ans1": 1, "ans2": {{secondGap}},
             "recipe": {"theme": "sea", "figures": "{{Figures}}", "decoys": [{{string.Join(',', Enumerable.Repeat(decoy, 4))}}]} }
            """
        )!;
    }
}

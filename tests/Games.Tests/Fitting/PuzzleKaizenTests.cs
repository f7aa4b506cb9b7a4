/*
 * Plays a puzzle with two gaps by scripted strokes and checks when a full frame is judged and
 * whether an AnswerLight shows the right piece afterwards. Each test starts a HandPlay on the map
 * from Question, lets Carry turn text such as "10>1" into strokes, and then reads the counts or
 * the lights. The rule text stands on both sides of the comparison, so a failing case names
 * itself.
 */
using Brelvox.Engine.Storage;
using DataController;
using Games.Kit;
using Games.PuzzleKaizen;

namespace Brelvox.Tests.Fitting;

public sealed class PuzzleKaizenTests
{
    /// <param name="carries">"10>1" carries piece 10 to gap 1, "10>0" back to the tray. The gaps are 1 and 9.</param>
    [Theory]
    [InlineData("a wrong piece is replaced in time", "10>1 10>0 1>1 9>9", 1, 0)]
    [InlineData("the right one is replaced", "1>1 1>0 10>1 9>9", 0, 1)]
    [InlineData("the right pieces in each other's gaps", "1>9 9>1", 0, 1)]
    [InlineData("a piece that went home leaves its old gap alone", "10>1 10>0 1>1 10>0 9>9", 1, 0)]
    [InlineData("a full frame cannot be mended into a second answer", "1>1 10>9 10>0 9>9", 0, 1)]
    public void The_full_frame_is_the_answer(string rule, string carries, int right, int wrong)
    {
        // Nothing is counted until both gaps are filled. In the first case piece 10 has left gap 1
        // before piece 9 arrives, so the first full frame holds 1 and 9.
        using var play = new HandPlay<PuzzleController>("puzzlekaizen", Question());
        Carry(play, carries);
        play.Player.Steps(75);
        Assert.Equal((rule, right, wrong), (rule, play.Player.Right, play.Player.Wrong));
    }

    [Theory]
    [InlineData(Stage.normal, 1)]
    [InlineData(Stage.dungeon, 0)]
    public void The_right_piece_is_lit_unless_the_same_question_comes_again(Stage stage, int lit)
    {
        using var play = new HandPlay<PuzzleController>("puzzlekaizen", Question(), stage: stage);
        Carry(play, "1>1 10>9");
        Assert.Equal(lit, play.Game.Node.AllBelow<AnswerLight>().Count());
    }

    /// <summary>
    /// Key 0 is not among the gaps, so its lookup gives null and the piece's Home becomes the
    /// target. Positions are read just before each stroke, after the ten steps that followed the
    /// last one.
    /// </summary>
    private static void Carry(HandPlay<PuzzleController> play, string carries)
    {
        foreach (var carry in carries.Split(' ').Select(carry => Array.ConvertAll(carry.Split('>'), int.Parse)))
        {
            var piece = play.Game.RestPieces[carry[0]];
            var to = play.Game.Gaps.GetValueOrDefault(carry[1]) ?? piece.Home;
            play.Make(Gesture.Stroke(0.2f, piece.Node.CanvasCentre, to.CanvasCentre));
            play.Player.Steps(10);
        }
    }

    private static JsonMap Question()
    {
        // Twelve groups of zeros. A decoy swaps the first digit for a 1 and so differs at a single
        // place.
        var figures = string.Join(' ', Enumerable.Repeat("000", 12));
        var decoys = string.Join(',', Enumerable.Repeat($$"""{"cell": 0, "figures": "1{{figures[1..]}}"}""", 4));
        return Json.TryParseMap(
            $$"""
            {"name": "by hand", "sortingnum": 50, "level": 50, "ans1": 1, "ans2": 9,
             "recipe": {"theme": "toys", "figures": "{{figures}}", "decoys": [{{decoys}}]} }
            """
        )!;
    }
}

using Brelvox.Engine.Storage;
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
        using var play = new HandPlay<PuzzleController>("puzzlekaizen", Question());
        var (game, player) = (play.Game, play.Player);
        foreach (var carry in carries.Split(' ').Select(carry => Array.ConvertAll(carry.Split('>'), int.Parse)))
        {
            var piece = game.RestPieces[carry[0]];
            var to = game.Gaps.GetValueOrDefault(carry[1]) ?? piece.Home;
            player.Make(Gesture.Stroke(0.2f, piece.Node.CanvasCentre, to.CanvasCentre));
            player.Steps(10);
        }
        player.Steps(75);
        Assert.Equal((rule, right, wrong), (rule, player.Right, player.Wrong));
    }

    private static JsonMap Question()
    {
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

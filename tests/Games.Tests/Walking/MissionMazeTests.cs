/*
 * Checks where a mouse ends up that runs straight on and spends one turn card at each stop until
 * none is left. The answer is the cheese it ends on, written as column,row. Question builds the
 * JSON for the written cases and for the plays, which cover tapping and the look of the cards
 * inside a mix.
 */
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Storage;
using Game.MissionMaze;
using Games.Kit;

namespace Brelvox.Tests.Walking;

public class MissionMazeTests
{
    /// <summary>
    /// The mouse starts in the third row, so with heading u it meets the 2 in the middle, where the
    /// first card is spent.
    /// </summary>
    private const string Cross = """["0,t,0", "t,2,t", "0,s,0", "0,t,0"]""";

    /// <summary>
    /// Turns are seen from the mouse. With "r,b" and "r" it runs up to the middle, right to 2,1 and
    /// back to the middle; a right turn while running left is up, so it ends on 1,0.
    /// </summary>
    [Theory]
    [InlineData("right is clockwise", Cross, """["r"]""", "u", "2,1")]
    [InlineData("left is not", Cross, """["l"]""", "u", "0,1")]
    [InlineData("forward goes on", Cross, """["f"]""", "u", "1,0")]
    [InlineData("back runs over the start", Cross, """["b"]""", "u", "1,3")]
    [InlineData("running down, its right is the child's left", """["0,s,0", "t,2,t"]""", """["r"]""", "d", "0,1")]
    [InlineData("a cheese takes a card, a block does not", """["s,1,t,t", "0,0,t,0"]""", """["r"]""", "r", "2,1")]
    [InlineData("one entry may hold several cards", Cross, """["r,b", "r"]""", "u", "1,0")]
    [InlineData("no card counts as one right turn", Cross, "[]", "u", "2,1")]
    [InlineData("a leg stops at the edge", """["s,0,0", "t,0,t"]""", """["r"]""", "r", "2,1")]
    public void The_mouse_ends_on(string rule, string board, string cards, string heading, string cheese) =>
        Assert.Equal((rule, cheese), (rule, HandMade.Solution("missionmaze", Question(board, cards, heading))));

    [Fact]
    public void Only_the_first_tap_is_judged_but_later_ones_move_the_mark()
    {
        // The right cheese is 2,1. The mark ends there, yet the play counts one wrong answer and
        // no right one, so moving the mark leaves the verdict alone.
        using var play = new MazePlay<MissionMazeController>("missionmaze", Json.TryParseMap(Question(Cross, """["r"]""", "u"))!);
        foreach (var cell in (string[])["1,1", "0,1", "2,1"])
            play.Player.Make(Gesture.Tap(play.Game.Node.Find(cell)!.CanvasCentre));
        bool IsMarked(string cheese) => play.Game.Node.Find(cheese)!.Find("cheese")!.Get<Image>()!.Alpha == 1;
        Assert.Equal((false, true), (IsMarked("0,1"), IsMarked("2,1")));
        play.Wait(5);
        Assert.Equal((0, 1), (play.Player.Right, play.Player.Wrong));
    }

    [Fact]
    public void As_a_later_game_of_a_mix_it_shows_its_cards()
    {
        var question = Json.TryParseMap(Question(Cross, """["r"]""", "u"))!;
        var player = HandMade.LaterInMix("missionmaze", question);
        player.Steps(30);
        player.End();
        Assert.Equal(0, ((MissionMazeController)player.Game).Strip.X);
    }

    /// <summary>
    /// Board and cards are JSON already and go in as they are; the heading is a bare letter and
    /// gets its quotes here.
    /// </summary>
    private static string Question(string board, string cards, string heading) =>
        $$"""{"board": {{board}}, "instruction": {{cards}}, "firstDirection": "{{heading}}"}""";
}

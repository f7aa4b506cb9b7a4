/*
 * Tests the game of finding the shorter way from home to goal, in layers: the map as read, the
 * route built by taps, the walker's frame count, and the whole play with its verdict and tutorial
 * finger. One small map serves them all. The board and path tests share its parsed form, while
 * tests that change or play the question parse the text again.
 */
using Brelvox.Engine.Storage;
using Brelvox.Questions.Play;
using Brelvox.UI.InGame;
using DataController;
using Games.Kit;
using Games.ShortCut;

namespace Brelvox.Tests.Lines;

public class ShortCutTests
{
    // 0 - - - 2      Home is 0 and the goal 8. The slanting road passes the hidden point 4.
    // |   \   |
    // 6 - 7 - 8
    private const string Map = """
        {"name": "by hand", "sortingnum": 2,
         "node": [[1,0,1],[0,0,0],[1,1,1]], "tateLine": [[1,1,1],[0,0,0]], "yokoLine": [[1,0],[1,1],[1,1]],
         "across": [[[1],[0],[0]],[[0],[1,2],[0]],[[0],[0],[2]]],
         "route": [[1,0,0],[0,0,0],[0,0,2]], "delay": [[1,0,2],[0,0,0],[0,0,3]]}
        """;

    private static readonly ShortCutQuestion Question = Read(Map);

    /// <summary>
    /// A mark counts only at a visible point, and its road runs on to the next visible one: 0 to 2
    /// passes 1. Marks at the hidden points 1, 3 and 4 start nothing.
    /// </summary>
    [Fact]
    public void Roads_pass_hidden_points_and_begin_at_none() =>
        Assert.Equal([(0, 2), (0, 6), (0, 8), (2, 8), (6, 7), (7, 8)], Question.Roads.Order());

    /// <summary>
    /// Each route begins with home, 0, before any tap. In "6 7 0 2" the tap on 0 cuts the route
    /// back to home, and 2 then follows from there.
    /// </summary>
    [Theory]
    [InlineData("a point without a road to the end is out of reach", "7", "0")]
    [InlineData("home alone stays", "0", "0")]
    [InlineData("the end steps back", "6 7 7", "0 6")]
    [InlineData("an earlier point cuts back", "6 7 0 2", "0 2")]
    [InlineData("nothing follows the goal", "2 8 8 7", "0 2 8")]
    [InlineData("the tutorial takes only the right point", "2 6 8", "0 8", true)]
    public void Taps(string rule, string taps, string route, bool isTutorial = false)
    {
        var board = new ShortCutBoard(Question, isTutorial);
        foreach (var point in taps.Split(' '))
            board.SelectNode(int.Parse(point));
        Assert.Equal((rule, route), (rule, string.Join(' ', board.Route)));
    }

    [Fact]
    public void A_road_between_points_that_do_not_follow_each_other_stays_idle()
    {
        var board = new ShortCutBoard(Question);
        board.SelectNode(2);
        board.SelectNode(8);
        // The route is 0 2 8. The slanting road joins 0 and 8, which are both on it, but they
        // aren't next to each other there.
        Assert.Equal([(0, 2), (2, 8)], Question.Roads.Where(board.CheckIsActive).Order());
    }

    [Fact]
    public void A_walker_makes_two_units_a_frame_and_rests_at_each_point() =>
        Assert.Equal(101 + 51, new ShortCutPath(Question, [0, 6, 7]).CountFrames());

    /// <summary>
    /// In order: the route's numbers skip 2, a slanting road loses its mark at point 8, a key is
    /// missing, and hidden point 6 leaves the road down from 0 without an end.
    /// </summary>
    [Theory]
    [InlineData("[0,0,2]],", "[0,0,3]],")]
    [InlineData("[[0],[0],[2]]", "[[0],[0],[0]]")]
    [InlineData("\"tateLine\"", "\"other\"")]
    [InlineData("[1,1,1]], \"tate", "[0,1,1]], \"tate")]
    public void Says_what_cannot_be_read(string good, string bad) =>
        Assert.Throws<FormatException>(() => Read(Map.Replace(good, bad)));

    [Theory]
    [InlineData(false, "8", 1)]
    [InlineData(false, "6 7 8", 0)]
    [InlineData(true, "8", 0)]
    public void Only_the_stored_route_is_right_whoever_comes_first(bool storesTheDetour, string taps, int right)
    {
        var question = Json.TryParseMap(Map)!;
        // Swapping the two makes 0 2 8 the stored answer. The rules object to that, and a player
        // who takes the direct road is still counted wrong.
        if (storesTheDetour)
            (question["route"], question["delay"]) = (question["delay"], question["route"]);
        Assert.Equal(storesTheDetour, new ShortCutRules().Check(question).Any());
        using var play = new MazePlay<ShortCutController>("shortcut", question);
        foreach (var point in taps.Split(' '))
            play.Player.Make(((IPlaysMoves)play.Game).Show(point).Single());
        play.Wait(4);
        // The verdict must not fall at once: none after 4 seconds, exactly one after 5.5.
        Assert.Equal(0, play.Player.Right + play.Player.Wrong);
        play.Wait(1.5f);
        Assert.Equal((right, 1 - right), (play.Player.Right, play.Player.Wrong));
    }

    [Fact]
    public void The_tutorial_finger_comes_a_second_after_the_start_and_goes_at_the_goal()
    {
        var player = new TestPlayer("shortcut", [Json.TryParseMap(Map)!], Stage.easy);
        ((ShortCutController)player.Game).IsTutorial = true;
        player.Game.Restart();
        player.Steps(45);
        Assert.False(PlayAssist.IsShown);
        player.Steps(30);
        Assert.True(PlayAssist.IsShown);
        player.Solve();
        Assert.False(PlayAssist.IsShown);
        player.Game.Restart();
        // After the restart a single step is enough, so the wait at the start isn't repeated.
        player.Steps(1);
        Assert.True(PlayAssist.IsShown);
        player.End();
    }

    private static ShortCutQuestion Read(string json) => new(Json.TryParseMap(json)!);
}

/*
 * Checks the coin line from its arithmetic to the animations. Scores works on the board alone,
 * while the other tests play a game in which Send draws a line and presses the go button. A line
 * starts at 0 and applies the tiles in the order it meets them. A score that reaches the target is
 * right; a lower one leads to another try, after which the meter and the line must be cleared.
 */
using Brelvox.Engine.Storage;
using Brelvox.UI.InGame;
using Games.GetRich;
using Games.Kit;
using Games.Kit.Paths;

namespace Brelvox.Tests.Lines;

public class GetRichTests
{
    /// <summary>
    /// Places count from the middle tile, with y upwards, so -1,1 is the +2 and 1,-1 the +4.
    /// </summary>
    private const string Board = """
        "board": ["+2,*3,-5", "n0,+1,n0", "-1,*2,+4,"]
        """;

    /// <summary>
    /// From -1,1 to 0,1 the score is (0 + 2) * 3 = 6, and the other way 0 * 3 + 2 = 2. The graze
    /// and the miss put the reach of the middle tile between 0.34 and 0.36. The last line takes +2
    /// and +1 and ends short of the +4.
    /// </summary>
    [Theory]
    [InlineData("add, then multiply", "-1,1 0,1", 6)]
    [InlineData("the order of travel decides", "0,1 -1,1", 2)]
    [InlineData("below zero is multiplied too", "-1,-1 1,-1", 2)]
    [InlineData("a graze counts", "-1,0.34 1,0.34", 1)]
    [InlineData("a miss does not", "-1,0.36 1,0.36", 0)]
    [InlineData("the line ends at its goal", "-1,1 0.6,-0.6", 3)]
    public void Scores(string rule, string line, int score)
    {
        var board = new GetRichBoard(Json.TryParseMap($"{{{Board}}}")!);
        var ends = Polyline.Parse(line);
        Assert.Equal((rule, score), (rule, board.Score(board.Route(ends[0], ends[1]))));
    }

    /// <summary>
    /// A line may be given as one stroke or as two taps. The third press begins a new line that has
    /// no end yet, so the 6 of the first two taps is lost.
    /// </summary>
    [Theory]
    [InlineData("two taps", "-1,1;0,1", 1)]
    [InlineData("a shaky first tap is still a tap", "-1,1 -0.9,1;0,1", 1)]
    [InlineData("a broken stroke goes on at the flag", "-1,1 -0.5,0.5;-0.5,0.5 0,1", 1)]
    [InlineData("a third press starts over", "-1,1;0,1;1,-1", 0)]
    public void Strokes(string rule, string strokes, int right)
    {
        using var play = new HandPlay<GetRichController>("getrich", Board + ", \"border_score\": 6");
        Send(play, strokes);
        play.Player.Steps(90);
        Assert.Equal((rule, right), (rule, play.Player.Right));
    }

    /// <summary>
    /// The score runs 2, 6, 1: it passes the target of 2 but ends below it. The star is still on
    /// when the redo begins, and must be off a little later. The failed try counts as neither right
    /// nor wrong.
    /// </summary>
    [Fact]
    public void A_try_that_passed_the_target_and_fell_back_fails_and_leaves_nothing_lit()
    {
        using var play = new HandPlay<GetRichController>("getrich", Board + ", \"border_score\": 2");
        Send(play, "-1,1 1,1");
        var meter = play.Find<CoinMeter>();
        Assert.True(play.Player.WaitUntil((play.Game).IsRedoQuestion));
        Assert.Equal(("+1", true), (play.Find<PiggyBank>().Score, meter.StarAnimFlag));
        play.Player.Steps(60);
        Assert.Equal((0, false, 0, 0), (meter.Filled, meter.StarAnimFlag, play.Player.Right, play.Player.Wrong));
        Assert.False(play.Find<GetRichField>().HasLine);
    }

    [Fact]
    public void Without_a_target_one_point_is_enough()
    {
        using var play = new HandPlay<GetRichController>("getrich", Board);
        Send(play, "-1,0 1,0");
        Assert.True(play.Player.WaitUntil(() => play.Player.Right == 1));
    }

    [Fact]
    public void The_meter_of_a_high_target_is_full_when_the_answer_is_right()
    {
        using var play = new HandPlay<GetRichController>(
            "getrich",
            """ "board": ["+9,*6,n0", "n0,n0,n0", "n0,n0,n0"], "border_score": 54 """
        );
        Send(play, "-1,1 0,1");
        Assert.True(play.Player.WaitUntil(() => play.Player.Right == 1));
        // With the target met, the coins stop one short, at 53 of 54, and the star is lit. In the
        // next test 54 points stay below a target of 60 and fill 54.
        Assert.Equal((53, true), (play.Find<CoinMeter>().Filled, play.Find<CoinMeter>().StarAnimFlag));
    }

    [Fact]
    public void After_a_failed_try_a_tall_meter_is_empty_and_the_board_open_after_two_seconds()
    {
        using var play = new HandPlay<GetRichController>(
            "getrich",
            """ "board": ["+9,*6,n0", "n0,n0,n0", "n0,n0,n0"], "border_score": 60 """
        );
        Send(play, "-1,1 0,1");
        Assert.True(play.Player.WaitUntil(play.Game.IsRedoQuestion));
        Assert.Equal(54, play.Find<CoinMeter>().Filled);
        // All 54 coins must have drained and the board must take input again within this time.
        play.Wait(2.2f);
        Assert.Equal((0, true), (play.Find<CoinMeter>().Filled, play.Game.IsReady));
    }

    [Fact]
    public void The_target_springs_once_and_beats_until_the_next_try()
    {
        using var play = new HandPlay<GetRichController>("getrich", Board);
        var bank = play.Find<PiggyBank>();
        var target = bank.Node.Find("target")!;
        bank.PlayBorderScoreSpringAnimation();
        // Waits for the peak instead of a fixed step, then checks that the target has settled at
        // its normal size.
        Assert.True(play.Player.WaitUntil(() => target.Zoom > 2.9f));
        play.Player.Steps(30);
        Assert.Equal(1, target.Zoom, 0.001f);
        bank.PlayBorderScoreIdleAnimation();
        Assert.True(play.Player.WaitUntil(() => target.Zoom > 1.25f));
        // The beat goes on until it is reset, so seven steps later the size must be back at 1.
        bank.Reset();
        play.Player.Steps(7);
        Assert.Equal(1, target.Zoom, 0.001f);
    }

    /// <summary>
    /// Strokes are divided by ";" and drawn one after another. The go button is tapped once at the
    /// end, so each call is one complete try.
    /// </summary>
    private static void Send(HandPlay<GetRichController> play, string strokes)
    {
        foreach (var stroke in strokes.Split(';'))
            play.Stroke(0.1f, Polyline.Parse(stroke).Select(play.Find<GetRichField>().OnCanvas));
        play.Player.Make(Gesture.Tap(play.Find<GoButton>().Node.CanvasCentre));
    }
}

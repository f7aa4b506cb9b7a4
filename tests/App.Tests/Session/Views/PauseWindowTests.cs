/*
 * Drives a play's pause window by its buttons, by the back key and by putting the program away,
 * and checks the clock, the time scale and the music around it. Each test starts a SamplePlay on
 * the Child, with Begin when the play should be running and with Open when the countdown or a
 * restored state matters. Presses go through the Child, while Hand moves time on and tells what is
 * visible. xUnit makes a new instance for each case, so no case inherits another's Child.
 */
using Brelvox.Engine.Time;
using Brelvox.Tools;
using DataController;

namespace Brelvox.Tests.Session.Views;

public sealed class PauseWindowTests : IDisposable
{
    private const string Window = "pause window",
        GoOn = "プレイ/つづける",
        Stop = "プレイ/やめる",
        Question = "やめない";

    private readonly Child child = new();

    public static TheoryData<string, Stage> ScoredPlays =>
        new()
        {
            { "game", Stage.easy },
            { "monthly", Stage.monthly1 },
            { "game", Stage.ex_easy },
        };

    [Theory]
    [MemberData(nameof(ScoredPlays))]
    public void A_pause_stops_clock_and_music_three_times_and_then_the_child_can_only_leave(string qtype, Stage stage)
    {
        child.Begin(new SamplePlay(qtype, stage));
        // Each row holds the number of pauses left that the window must show, a way in and a way
        // out. The count falls from 3 to 1 whichever way the pause was opened, so button, back key
        // and background draw on the same allowance.
        foreach (
            var (left, pause, goOn) in ((string, Action, Action)[])
                [
                    ("3", () => child.Press("pause"), () => child.Press(GoOn)),
                    ("2", child.PressBackKey, child.PressBackKey),
                    ("1", child.PutAway, child.PressBackKey),
                ]
        )
        {
            pause();
            var time = child.Timer.Text;
            // Putting the program away during a pause must not use up another one: the next row
            // expects exactly one less.
            child.PutAway();
            Hand.Pass(3);
            Assert.Equal((time, 0f, ""), (child.Timer.Text, GameTime.Scale, child.Music));
            Assert.True(Hand.Sees(left) && !Hand.CanTouch("right"));
            goOn();
            // More than a full second, so that the clock's text, which counts in seconds, has to
            // differ from the one noted during the pause.
            Hand.Pass(1.1);
            Assert.Equal((1f, "space"), (GameTime.Scale, child.Music));
            Assert.NotEqual(time, child.Timer.Text);
        }
        child.Press("pause");
        // With the allowance used up, the back key no longer closes the window, and quitting is
        // the way that remains.
        child.PressBackKey();
        Assert.True(Hand.Sees(Window) && !Hand.Sees(GoOn));
        child.Press(Stop);
        child.Arrive();
    }

    [Theory]
    [MemberData(nameof(ScoredPlays))]
    public void Quitting_asks_first_and_leaves_time_running_and_no_music_behind_even_when_the_program_is_put_away(
        string qtype,
        Stage stage
    )
    {
        child.Begin(new SamplePlay(qtype, stage));
        child.Press("pause");
        child.Press(Stop);
        child.PutAway();
        // Here the back key answers the question and leaves the window behind it open; the next
        // press closes the window itself.
        child.PressBackKey();
        Hand.Pass(0.5);
        Assert.True(Hand.Sees(Window) && !Hand.Sees(Question));
        child.PressBackKey();
        Assert.False(Hand.Sees(Window));

        child.Press("pause");
        child.Press(Stop);
        // The question has to be touchable before its quitting button is pressed, as that button
        // is part of it.
        Hand.Until(() => Hand.CanTouch(Question), "the question");
        child.Press("やめる");
        child.PutAway();
        child.Arrive();
        Assert.Equal((1f, ""), (GameTime.Scale, child.Music));
    }

    [Fact]
    public void Nothing_pauses_the_countdown_or_a_play_whose_time_is_up()
    {
        child.Open(new SamplePlay("game", Stage.easy) { Seconds = 1.5f });
        // This falls into the countdown. Had it opened the pause window, "right" could not be
        // touched in the next step.
        child.PutAway();
        child.Press("right");
        // The last answer is still being scored when the clock reaches 0.
        Hand.Until(() => child.Timer.Text == "0:00", "the last second");
        Hand.Pass(0.6);
        child.Press("pause");
        Assert.False(Hand.Sees(Window));
        child.SitThroughResult();
    }

    [Fact]
    public void A_restored_play_has_the_pauses_it_had_left()
    {
        child.Open(new SamplePlay("game", Stage.easy) { IsRestore = true });
        // After this call the first pause already lacks the go-on button, as the fourth one does
        // in a play that was not restored.
        child.View.RestoreScoreAndPlayCount(40, 4, 0, 0);
        child.Press("pause");
        Assert.True(Hand.Sees(Window) && !Hand.Sees(GoOn));
    }

    [Fact]
    public void A_practice_can_always_go_on_but_is_no_longer_paused_by_the_background_after_three_times()
    {
        child.Begin(new SamplePlay("monthlypractice", Stage.monthly1));
        // Four rounds are one more than a scored play allows, so a go-on button in the last round
        // shows that there is no limit.
        for (var i = 0; i < 4; i++)
        {
            child.Press("pause");
            Assert.True(Hand.Sees("∞"));
            child.Press(GoOn);
        }
        child.PutAway();
        Assert.False(Hand.Sees(Window));
    }

    [Fact]
    public void A_contest_s_pause_opens_at_the_game_on_screen_and_leafs_through_the_mix()
    {
        using var log = new HeardLog();
        // The mix comes down to two pages, alpha and beta: names are compared without regard to
        // case, and the empty one is dropped. Gamma, set afterwards as the game on screen, becomes
        // the third page, and the pause opens there.
        child.Begin(new SamplePlay("worldcup", Stage.challengex) { Mix = ["Alpha", "beta", "alpha", ""] });
        child.View.SetQtype("Gamma");
        child.Press("pause");
        Assert.Equal("arrow_left gamma", Page());
        child.Press("arrow_left");
        Assert.Equal("arrow_left beta arrow_right", Page());
        child.Press("arrow_left");
        Assert.Equal("alpha arrow_right", Page());
        // A game that cannot be found is logged but keeps its page, as the check for beta above
        // shows.
        Assert.Contains("ERROR: beta が見つかりませんでした！！", log.Lines);

        // Keeps a fixed order of names and drops the unseen ones, so a missing arrow marks the
        // first or last page.
        string Page() => string.Join(' ', ((string[])["arrow_left", "alpha", "beta", "gamma", "arrow_right"]).Where(Hand.Sees));
    }

    public void Dispose() => child.Dispose();
}

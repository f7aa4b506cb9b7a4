/*
 * Checks what a player sees and can touch during a sample play: countdown, timer, score, bonus
 * sign, buttons and the weekly bar. Each test gets its own Child, which opens the play or begins
 * it after the countdown, presses buttons by name and fails on errors logged behind the screen.
 * Some tests call the view directly to set a time or a score that would take long to reach by
 * playing.
 */
using Brelvox.Constants;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Time;
using Brelvox.Tools;
using Core;
using DataController;
using ButtonStatus = Core.ViewButtonManager.ButtonStatus;

namespace Brelvox.Tests.Session.Views;

public sealed class HudViewTests : IDisposable
{
    private static readonly SamplePlay Normal = new("game", Stage.normal);

    private readonly Child child = new();

    [Fact]
    public void The_countdown_says_three_two_one_over_a_covered_board_and_then_the_play_begins()
    {
        child.Open(Normal with { BestScore = null });
        // Open has already passed the first second, so every check falls in the middle of a
        // number's second, at 1.5, 2.5 and 3.5.
        foreach (var number in (string[])["3", "2", "1"])
        {
            Hand.Pass(0.5);
            Assert.True(Hand.Sees(number), number);
            Assert.False(Hand.CanTouch("right") || Hand.CanTouch("pause"));
            Assert.Equal("", child.Music);
            Hand.Pass(0.5);
        }
        Hand.Pass(0.6);
        Assert.True(Hand.CanTouch("right"));
        Assert.Equal(("0:44", "space"), (child.Timer.Text, child.Music));
    }

    /// <summary>
    /// The text drops the fraction, but the colour goes by the exact time: 30.01 and 30 both read
    /// 0:30, and only 30 warns. In the same way 10.5 is still a warning and 10 is danger.
    /// </summary>
    [Theory]
    [InlineData(180, "3:00", "plain")]
    [InlineData(65.5f, "1:05", "plain")]
    [InlineData(30.01f, "0:30", "plain")]
    [InlineData(30, "0:30", "warning")]
    [InlineData(10.5f, "0:10", "warning")]
    [InlineData(10, "0:10", "danger")]
    [InlineData(9.99f, "0:09", "danger")]
    public void The_timer_tells_minutes_and_seconds_and_warns_by_its_colour(float playtime, string text, string colour)
    {
        child.Open(Normal);
        child.View.OnTimeUpdate(playtime);
        Assert.Equal(text, child.Timer.Text);
        Assert.Equal(
            colour switch
            {
                "warning" => BaseColors.WARNING_TIME,
                "danger" => BaseColors.DANGER_TIME,
                _ => Colour.White,
            },
            child.Timer.Colour
        );
    }

    /// <summary>
    /// A null loss means that no points are looked for; in that row the wrong answer leaves the
    /// score at 1. The last row hides both points and score behind question marks.
    /// </summary>
    [Theory]
    [InlineData("game", Stage.normal, "+10", "10", "-5", "5")]
    [InlineData("worldcup", Stage.challengex, "+1", "1", null, "1")]
    [InlineData("game", Stage.ex_veryhard, "+???", "????", "-???", "????")]
    public void An_answer_shows_its_mark_and_points_and_changes_the_score_when_they_go(
        string qtype,
        Stage stage,
        string gain,
        string afterRight,
        string? loss,
        string afterWrong
    )
    {
        child.Begin(new SamplePlay(qtype, stage));
        Answer("right", "correct", gain, afterRight);
        Answer("wrong", "incorrect", loss, afterWrong);

        void Answer(string button, string mark, string? points, string score)
        {
            var before = child.Score.Text;
            child.Press(button);
            Assert.False(Hand.Sees(mark));
            // Press has already waited 0.1 seconds, so the mark is looked for at 1.3 seconds, with
            // the old score still standing. At 1.7 the mark has gone and the score has changed.
            Hand.Pass(1.2);
            Assert.True(Hand.Sees(mark) && (points is null || Hand.Sees(points)));
            Assert.Equal(before, child.Score.Text);
            Hand.Pass(0.4);
            Assert.False(Hand.Sees(mark));
            Assert.Equal(score, child.Score.Text);
        }
    }

    /// <summary>
    /// Only a score above the best changes the colour, not an equal one. A best of 0 is shown as
    /// "-" and is not counted as beaten, and null shows no best at all.
    /// </summary>
    [Theory]
    [InlineData(15, 16, true)]
    [InlineData(15, 15, false)]
    [InlineData(0, 16, false)]
    [InlineData(null, 16, false)]
    public void The_score_changes_colour_when_it_beats_a_best_score(int? best, int score, bool stands)
    {
        child.Open(Normal with { BestScore = best });
        child.View.RestoreScoreAndPlayCount(score, 1, 3, 0);
        Assert.Equal(stands ? BaseColors.HIGH_SCORE : BaseColors.GAME_FONT, child.Score.Colour);
        Assert.Equal((best is not null, best == 0), (Hand.Sees("best"), Hand.Sees("-")));
    }

    [Fact]
    public void A_bonus_question_is_announced_until_it_is_answered_and_leaves_the_board_free()
    {
        child.Begin(Normal);
        child.Press("wrong");
        // The bonus question can come only from the second wrong answer on.
        child.Press("wrong");
        Hand.Pass(3);
        var sign = child.View.Node.Find("bonus")!;
        Assert.True(sign.IsActive);
        Assert.InRange(sign.CanvasCentre.Y, 540 - 155, 540);
        child.Press("right");
        Hand.Pass(2);
        Assert.False(sign.IsActive);
    }

    [Fact]
    public void Hint_and_skip_wait_for_their_time_and_a_disabled_button_stays_so_until_it_is_forced()
    {
        child.Begin(Normal);
        child.View.SetHintStatus(ButtonStatus.Free, false);
        // Being set free is not enough before the time: the hint stays shut until 5 seconds and
        // the skip until 10.
        Assert.Equal("restart", Usable());
        Hand.Pass(5);
        Assert.Equal("hint restart", Usable());
        Hand.Pass(5);
        child.Press("hint");
        Assert.Equal("restart skip", Usable());
        child.View.SetSkipStatus(ButtonStatus.Disable, false);
        child.View.SetSkipStatus(ButtonStatus.Free, false);
        // Disable holds against a plain Free. Only the forced call below opens the skip again.
        Assert.Equal("restart", Usable());
        child.View.SetSkipStatus(ButtonStatus.Free, true);
        child.Press("skip");
        Assert.Equal("restart", Usable());
    }

    [Fact]
    public void A_short_move_locks_the_buttons_without_a_flicker()
    {
        child.Begin(Normal);
        var face = child.View.Node.Find("restart")!.Child("button_blue")!;
        child.Press("move");
        Assert.Equal("", Usable());
        // Looks at every frame for a second, because a face that vanished and came back would
        // escape a single look at the end.
        for (var end = GameTime.Real + 1; GameTime.Real < end; child.World.Step())
            Assert.True(face.ActiveSelf);
        Assert.Equal("restart", Usable());

        child.View.SetRestartStatus(ButtonStatus.Busy, false);
        Hand.Pass(2);
        // A lock that lasts does change the face, so the steady face above belongs to short locks
        // only.
        Assert.False(face.ActiveSelf);
    }

    [Fact]
    public void The_weekly_bar_follows_the_score_and_reaching_the_target_ends_the_play()
    {
        child.Begin(new SamplePlay("game", Stage.ex_easy));
        var filled = child.View.Node.Find("gauge")!.Child("filled")!;
        // The scores follow from 10 for a right answer and 5 off for a wrong one. The last step
        // goes from 25 to 30 and not 35, as the bar ends at the target.
        foreach (
            var (button, score) in ((string, float)[])[("right", 10), ("wrong", 5), ("right", 15), ("right", 25), ("right", 30)]
        )
        {
            child.Press(button);
            Hand.Pass(1.6);
            Assert.Equal(Gauge.Length * score / SamplePlay.Target, filled.Size.X, 0.5);
        }
        Hand.Pass(0.3);
        Assert.True(Hand.Sees("finish") && !Hand.Sees("times up"));
    }

    [Fact]
    public void The_weekly_bar_of_a_play_that_goes_on_stands_where_it_was()
    {
        child.Open(new SamplePlay("game", Stage.ex_easy) { IsRestore = true });
        child.View.RestoreScoreAndPlayCount(newscore: 15, correctCount: 2, playCount: 3, targetScore: 60);
        // A single step must do: the bar stands at 15 of 60, a quarter, without growing there from
        // zero.
        Hand.Step();
        Assert.Equal(Gauge.Length / 4, child.View.Node.Find("gauge")!.Child("filled")!.Size.X, 0.5);
    }

    public void Dispose() => child.Dispose();

    /// <summary>
    /// Names the buttons that can be touched, in this fixed order, so one text states which are
    /// open and which are shut. It is empty when all are locked.
    /// </summary>
    private string Usable() => string.Join(' ', ((string[])["hint", "restart", "skip"]).Where(Hand.CanTouch));
}

/*
 * Follows whole plays through FakePlay, from the first question to the report. The tests act
 * through the game, let time pass, and then read the lines of the view, the loaded questions and
 * the reports. Since a score holds the play for 1.5 seconds, the time passed after an answer
 * decides which step is seen. Tests of saved plays hand the JSON of one model to the model of a
 * second play.
 */
using Brelvox.Constants;
using Brelvox.Engine.Objects;
using Core;
using DataController;
using ButtonStatus = Core.ViewButtonManager.ButtonStatus;

namespace Brelvox.Tests.Session;

public class PlayTests
{
    /// <summary>
    /// The first question is one load already; starting over makes it two, while a kept board stays
    /// at one.
    /// </summary>
    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 1)]
    public void A_wrong_try_in_a_dungeon_starts_over_unless_the_game_keeps_its_board(bool keepsBoard, int loads)
    {
        var play = new FakePlay(stage: Stage.dungeon).Start();
        play.Game.KeepsBoard = keepsBoard;
        play.Game.Commit();
        play.Game.TryAgain();
        Assert.Equal((loads, true), (play.Game.Loaded.Count, play.Game.TakesInput));
    }

    [Fact]
    public void A_resumed_play_has_only_the_pauses_that_were_left()
    {
        var before = new FakePlay().Start();
        before.Game.Pause();
        Assert.Equal(2, before.Game.Resume());
        var saved = before.Model.ToJson();

        var after = new FakePlay();
        // Restoring has to come before the countdown, so that the play begins with the saved
        // state. The first pause then leaves 1 and not 2, since one was used before saving.
        after.Start(() => after.Model.RestoreScore(saved));
        after.Game.Pause();
        Assert.Equal(1, after.Game.Resume());
    }

    [Fact]
    public void Answers_score_and_bring_the_next_question_of_the_earned_level()
    {
        var play = new FakePlay().Start();
        Assert.StartsWith("a", play.Game.Now);
        play.Game.Answer(true, "x");
        Assert.True(play.Game.IsAnswering);
        play.Pass(1.6);
        Assert.Equal(["right 10 10"], play.View.Told);
        Assert.Equal(2, play.Game.Loaded.Count);
        play.Game.Answer(true);
        play.Pass(1.6);
        // The second right answer brings 20 points, which opens the level of the b questions. The
        // wrong one leaves 17, below that mark, so an a question returns.
        Assert.StartsWith("b", play.Game.Now);
        play.Game.Answer(false);
        play.Pass(1.6);
        Assert.Equal("wrong 3 17", play.View.Told[^1]);
        Assert.StartsWith("a", play.Game.Now);
    }

    [Theory]
    [InlineData(false, false, 3, "wrong 3 0")]
    [InlineData(true, false, 3, "right 10 13")]
    [InlineData(true, true, 3, "right 5 8")]
    public void An_answer_brings_its_points(bool correct, bool hinted, int before, string told)
    {
        var play = new FakePlay().Start();
        // Goes straight to the model to set the starting score, so the view hears nothing of it
        // and Told holds just the answer under test. With 3 points before, a wrong answer gives 0,
        // a right one 13, and a right one after a hint 8.
        play.Model.Answer(true, "", before);
        if (hinted)
            play.Game.Hint();
        play.Game.Answer(correct);
        play.Pass(0.1);
        Assert.Equal([told], play.View.Told);
    }

    [Fact]
    public void From_the_second_wrong_answer_on_the_easiest_comes_and_may_be_a_bonus_question()
    {
        var play = new FakePlay { Rate = 1 }.Start();
        play.Game.Answer(false);
        play.Pass(1.6);
        play.Game.Answer(false);
        play.Pass(1.6);
        // The score stops at 0 although the line still names the 3 points. With a bonus rate of 1
        // the second wrong answer brings the bonus question, which is then worth 20 instead of 10.
        Assert.Equal(["wrong 3 0", "wrong 3 0 bonus next"], play.View.Told);
        play.Game.Answer(true);
        play.Pass(1.6);
        Assert.Equal("right 20 20", play.View.Told[^1]);
    }

    [Fact]
    public void A_second_answer_to_the_same_question_counts_for_nothing()
    {
        var play = new FakePlay().Start();
        play.Game.Answer(true);
        play.Game.Answer(true);
        play.Pass(1.6);
        Assert.Single(play.View.Told);
        Assert.Equal(2, play.Game.Loaded.Count);
    }

    [Fact]
    public void Time_up_waits_for_the_answer_being_scored_and_then_reports_the_play_once()
    {
        var play = new FakePlay { Seconds = 3 }.Start();
        play.Pass(2.5);
        play.Game.Answer(true);
        // Now 3.7 seconds have passed, more than the 3 of the play, but the answer given at 2.5 is
        // being scored until about 4. The end has to wait for it, or its points would be missing
        // from the result.
        play.Pass(1.2);
        Assert.DoesNotContain("time up", play.View.Told);
        play.Pass(1);
        Assert.Equal(["right 10 10", "time up", "result 10"], play.View.Told);
        Assert.Equal(["finish"], play.Reports);
        Assert.Equal(Status.Correct, Assert.Single(play.Finished[0].answers).status);
        // An answer after the end must add no line to the three already told.
        play.Game.Answer(true);
        play.Pass(2);
        Assert.Equal(3, play.View.Told.Count);
    }

    [Fact]
    public void A_finish_that_does_not_get_through_shows_no_result_and_keeps_the_saved_play()
    {
        DataSerializer serializer = null!;
        var play = new FakePlay { Seconds = 1, FinishArrives = false };
        play.Start(() => serializer = new DataSerializer(play.Model));
        serializer.SaveGame(true);
        play.Pass(2);
        // The time runs out as usual, but without a finish that got through there is no result
        // line, and the saved play has to stay so that it can be reported later.
        Assert.Equal(["time up"], play.View.Told);
        Assert.True(DataSerializer.HasUnfinishedGame());
    }

    [Fact]
    public void A_free_play_ends_on_its_planet_without_a_result()
    {
        // The end of a free play loads a scene, so the scenes must be known beforehand.
        BlankScenes.Register();
        var play = new FakePlay { Seconds = 1, IsFree = true }.Start();
        play.Pass(2);
        Assert.Equal(["time up"], play.View.Told);
        Assert.Equal((1, SceneName.SCENE_ZUVARUVIDE), (play.Reports.Count, Scenes.Current));
    }

    [Theory]
    [InlineData(Stage.normal, 0)]
    [InlineData(Stage.ex_easy, 10)]
    public void A_finished_play_that_is_reported_later_reports_the_same_answers(Stage stage, int target)
    {
        var before = new FakePlay(stage: stage)
        {
            Target = target,
            Seconds = 3,
            FinishArrives = false,
        }.Start();
        before.Pass(2.5);
        before.Game.Answer(true, "x");
        before.Pass(3);

        var after = new FakePlay(stage: stage) { Target = target };
        after.Start(() => after.Model.RestoreScore(before.Model.ToJson()));
        // This play has the usual 180 seconds, so a report within one second comes from the
        // restored state and not from its own time running out.
        after.Pass(1);
        Assert.Equal(Status.Correct, before.Finished[0].answers[0].status);
        Assert.Equal(before.Finished[0].answers, after.Finished[0].answers);
    }

    /// <summary>
    /// Saving closes the question on the board: with no verdict yet it is stored as correct with
    /// the text 復旧 (recovery), while an answer already judged wrong keeps its status and its text
    /// "x".
    /// </summary>
    [Theory]
    [InlineData(false, Status.Correct, "復旧")]
    [InlineData(true, Status.Incorrect, "x")]
    public void In_the_background_an_open_answer_counts_as_given_and_a_scored_one_keeps_its_verdict(
        bool isScored,
        Status status,
        string text
    )
    {
        var play = new FakePlay().Start();
        if (isScored)
            play.Game.Answer(false, "x");
        play.Steps(1);
        new DataSerializer(play.Model).SaveGame(false);
        Assert.Equal((status, text), (play.Model.Answers[^1].status, play.Model.Answers[^1].answer));
    }

    [Fact]
    public void In_the_dungeon_a_wrong_answer_starts_the_question_over_and_a_move_does_not()
    {
        var play = new FakePlay(stage: Stage.dungeon).Start();
        play.Game.Commit();
        play.Game.MoveOn();
        // A finished move loads nothing. Only the wrong answer loads the question again, and in
        // the dungeon it does so without a score line in the view.
        Assert.Equal(["a1"], play.Game.Loaded);
        play.Game.Answer(false);
        play.Pass(0.8);
        Assert.Equal(["a1", "a1 again"], play.Game.Loaded);
        Assert.Empty(play.View.Told);
    }

    /// <summary>
    /// The hint opens after 5 seconds and the skip after 10, so at 5.2 just the hint is free. The
    /// other rows show what stays shut however long one waits: the hint when it is switched off or
    /// on veryhard, the skip in the dungeon.
    /// </summary>
    [Theory]
    [InlineData(Stage.normal, true, 5.2, ButtonStatus.Free, ButtonStatus.Busy)]
    [InlineData(Stage.normal, true, 10.2, ButtonStatus.Free, ButtonStatus.Free)]
    [InlineData(Stage.normal, false, 10.2, ButtonStatus.Disable, ButtonStatus.Free)]
    [InlineData(Stage.veryhard, true, 10.2, ButtonStatus.Disable, ButtonStatus.Free)]
    [InlineData(Stage.dungeon, true, 10.2, ButtonStatus.Free, ButtonStatus.Disable)]
    public void Hint_and_skip_unlock_after_their_time(
        Stage stage,
        bool useHint,
        double after,
        ButtonStatus hint,
        ButtonStatus skip
    )
    {
        var play = new FakePlay(stage: stage);
        play.Start(() => play.Game.useHint = useHint);
        play.Game.Pause();
        // Paused time must not count towards unlocking: after 20 seconds no button is free, and
        // the waiting starts with the resume.
        play.Pass(20);
        Assert.Equal(0, play.View.Buttons.Values.Count(status => status == ButtonStatus.Free));
        play.Game.SoftResume();
        play.Pass(after);
        Assert.Equal((hint, skip), (play.View.Buttons["hint"], play.View.Buttons["skip"]));
    }

    [Fact]
    public void An_extra_stage_ends_when_its_target_is_reached()
    {
        var play = new FakePlay(stage: Stage.ex_easy) { Target = 10 }.Start();
        play.Game.Answer(true);
        play.Pass(2);
        // One right answer reaches the target of 10, so the play ends with "cleared" in place of
        // "time up" and reports that single answer.
        Assert.Equal(["right 10 10", "cleared", "result 10"], play.View.Told);
        Assert.Equal(Status.Correct, Assert.Single(play.Finished[0].answers).status);
    }
}

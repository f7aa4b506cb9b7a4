/*
 * Drives the question model through fake plays and checks the order of questions, the points, the
 * reports and the saved state. Most tests write the answers as a string of moves, which Make
 * carries out one by one while game time passes. Interrupt does the same and then saves, so that a
 * second play can be restored from what was stored. The mix test asks the model directly instead.
 * The store and the calendar are static, so the constructor sets both before each case.
 */
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;
using Brelvox.Models;
using Core;
using DataController;

namespace Brelvox.Tests.Session;

/// <summary>Which question comes next and what it brings, in each kind of play, also after an interruption.</summary>
public sealed class ChoiceTests
{
    private readonly HandClock clock = HandClock.OnAMonday;

    public ChoiceTests()
    {
        PlayerData.Open(null);
        GameTime.Calendar = clock;
    }

    /// <param name="moves">+ right, - wrong, h right after a hint, s skipped.</param>
    /// <param name="asked">A dot stands for any question of its level.</param>
    [Theory]
    [InlineData(Stage.normal, "+++-", "a. a. b. c1 b.", 27, "")]
    [InlineData(Stage.normal, "hs-", "a. a. a. a.", 2, "")]
    [InlineData(Stage.test, "+-s+++", "a1 a2 a3 b1 b2 c1", 37, "")]
    [InlineData(Stage.junior, "++++++", "a1 a2 a3 b1 b2 c1", 60, "result 60")]
    [InlineData(Stage.dungeon, "+-+++", "a3 b1 b1 again b2 c1", 40, "result 40")]
    [InlineData(Stage.ex_hard, "+++", "a. a. b.", 30, "result 30")]
    public void Each_kind_of_play_has_its_order_its_points_and_its_end(
        Stage stage,
        string moves,
        string asked,
        int score,
        string result
    )
    {
        // The scores add up from 10 for a right answer, 5 after a hint, 0 for a skip and -3 for a
        // wrong one: "hs-" gives 5 + 0 - 3 = 2. In the dungeon a wrong answer costs nothing but
        // brings the same question again. Levels follow the score in a normal play: 30 reaches c,
        // and 27 falls back to b. Only ex_hard stops at the target of 30; junior and dungeon go on
        // to their last question.
        var play = new FakePlay(stage: stage) { Target = 30, Room = 3 };
        Make(play.Start(), moves);
        Assert.Matches($"^{asked}$", string.Join(' ', play.Game.Loaded));
        Assert.Equal(
            (score, result),
            (play.Model.GetCurrentScore(), play.View.Told.Find(told => told.StartsWith("result")) ?? "")
        );
        Assert.Equal(result == "" ? 0 : 1, play.Reports.Count);
    }

    /// <summary>
    /// The third question pays 15 even after a hint, against 10 for a plain right answer once the
    /// bonus is gone. Wrong answers at zero take nothing away, or "-+" would end below 10.
    /// </summary>
    [Theory]
    [InlineData("--h", 15)]
    [InlineData("---+", 10)]
    [InlineData("-+", 10)]
    public void A_bonus_question_follows_two_wrong_answers_and_is_gone_after_a_third(string moves, int score) =>
        Assert.Equal(score, Make(new FakePlay { Rate = 1 }.Start(), moves).Model.GetCurrentScore());

    /// <summary>It stays on the screen, in a test play until the time is up.</summary>
    [Theory]
    [InlineData(Stage.junior)]
    [InlineData(Stage.test)]
    public void The_last_question_stays_skipped(Stage stage)
    {
        var play = Make(new FakePlay(stage: stage) { Seconds = 20 }.Start(), "+++++s");
        Assert.Equal(
            (false, 0),
            (play.Game.TakesInput, play.View.Buttons.Values.Count(status => status == ViewButtonManager.ButtonStatus.Free))
        );
        // The six moves took 10.2 of the 20 seconds, so this runs the clock out.
        play.Pass(20);
        var last = Assert.Single(play.Finished).answers[^1];
        Assert.Equal(("c1", Status.Skipped), (last.name, last.status));
        // The time on a question ends with the skip, not with the end of the play.
        Assert.InRange(last.second, 0, 1);
    }

    [Theory]
    [InlineData("")]
    [InlineData("a2")]
    public void Each_question_of_a_level_is_asked_before_any_comes_again(string first)
    {
        var play = new FakePlay();
        var asked = Make(play.Start(() => play.Model.SetFirstQuestion(first)), "sssss").Game.Loaded;
        // Five skips load six questions, two rounds of three. Skipping earns nothing, so the play
        // stays in level a, and a chosen first question counts as part of its round.
        Assert.All(asked.Chunk(3), round => Assert.Equal(["a1", "a2", "a3"], round.Order()));
    }

    [Theory]
    [InlineData("mix", "x1 y1 x2 y2 x2", 22)]
    [InlineData("monthlypractice", "x1 y1 x2 y2 x2", 22)]
    public void A_mix_takes_its_games_in_turn_each_with_its_own_points(string qtype, string asked, int score)
    {
        // Capital Q and P are the places to fill in. Replace minds the case, so q_type and points
        // stay whole.
        const string Part =
            """{"sortingnum": 1, "q_type": "Q", "points": [P], "questions": [{"sortingnum": 1, "name": "Q1"}, {"sortingnum": 1, "name": "Q1"}, {"sortingnum": 2, "name": "Q2"}, {"sortingnum": 2, "name": "Q2"}]}""";
        var parts = $"{Part.Replace("Q", "x").Replace("P", "10")}, {Part.Replace("Q", "y").Replace("P", "1")}";
        // The second level begins at 11, which x1 and y1 reach together with 10 + 1. Two more
        // answers make 22, and the fifth question is asked but not answered.
        var source = new QuietSource(qtype, Stage.easy, Json.TryParseMap($$"""{"levels": [0, 11], "questions": [{{parts}}]}""")!);
        var model = new FakePlay().Model;
        new PlayStart(new PlayPlan(qtype, Stage.easy, source), model, new FakeView(), new Node("fake").Add<FakeGame>()).Connect();
        var names = new List<string?> { model.NextQuestion()!.name };
        for (var i = 0; i < 4; i++)
        {
            model.Answer(true, "");
            names.Add(model.NextQuestion()!.name);
        }
        Assert.Equal((asked, score), (string.Join(' ', names), model.GetCurrentScore()));
    }

    /// <summary>
    /// The question on the screen at the break comes back, except in junior: there a1 was answered,
    /// a2 was open, and a3 comes next. The records hold the earlier answers too: "ssss" gives four
    /// skips and the one stopped at the end.
    /// </summary>
    [Theory]
    [InlineData(Stage.normal, "++", null, 3)]
    [InlineData(Stage.normal, "ssss", null, 5)]
    [InlineData(Stage.ex_easy, "+-", null, 3)]
    [InlineData(Stage.junior, "+", "a3", 3)]
    public void An_interrupted_play_goes_on_where_it_was(Stage stage, string moves, string? next, int records)
    {
        var before = Interrupt(stage, moves);
        Assert.True(DataSerializer.HasUnfinishedGame());
        Assert.Equal(("fake", stage), (DataSerializer.UnfinishedGameQtype, DataSerializer.UnfinishedGameStage));

        var after = new FakePlay(stage: stage);
        after.Start(() => after.Model.RestoreScore(DataSerializer.serializedModel));
        Assert.Equal((next ?? before.Game.Now, before.Model.GetCurrentScore()), (after.Game.Now, after.Model.GetCurrentScore()));
        after.Game.Run(after.Game.OnGameStopped);
        var report = after.Finished[0];
        Assert.Equal(
            (records, after.Game.Now, 1),
            (report.answers.Count, report.answers[^1].name, report.answers.Count(answer => answer.stopped))
        );
        // The clock goes on from the saved time and does not start afresh.
        Assert.InRange(report.currentTime, 170, 179);
    }

    [Theory]
    [InlineData("tomorrow")]
    [InlineData("another child")]
    [InlineData("damaged")]
    public void An_interrupted_play_is_not_offered(string when)
    {
        Interrupt(Stage.normal, "+");
        if (when == "tomorrow")
            clock.Now = clock.Now.AddDays(1);
        // The stored game's key ends in the user id, so another id finds nothing under its own.
        if (when == "another child")
            BaseResponse.UserId++;
        if (when == "damaged")
            Preferences.Set(Constants.PlayerPrefsKey.UNFINISHED_GAME + BaseResponse.UserId, "fake,normal,x,False,0,0");
        Assert.False(DataSerializer.HasUnfinishedGame());
    }

    /// <summary>
    /// In the dungeon a wrong answer reopens the same question. Here that step comes only after the
    /// time is up, and it must leave the finished play closed.
    /// </summary>
    [Fact]
    public void A_wrong_answer_at_time_up_opens_neither_the_board_nor_the_buttons_again()
    {
        var play = new FakePlay(stage: Stage.dungeon) { Seconds = 1 };
        play.Start().Game.Commit();
        play.Game.useRestart = true;
        play.Pass(1.5);
        play.Game.TryAgain();
        play.Steps(2);
        Assert.Equal((false, Status.TimeUp), (play.Game.TakesInput, Assert.Single(play.Finished).answers[^1].status));
        Assert.DoesNotContain(ViewButtonManager.ButtonStatus.Free, play.View.Buttons.Values);
    }

    private static FakePlay Interrupt(Stage stage, string moves)
    {
        // The target of 100 is out of reach for these moves, so the play is still under way when
        // it is saved.
        var play = Make(new FakePlay(stage: stage) { Target = 100 }.Start(), moves);
        new DataSerializer(play.Model).SaveGame(true);
        return play;
    }

    private static FakePlay Make(FakePlay play, string moves)
    {
        foreach (var move in moves)
        {
            // No else here: a hint is followed by a right answer in the same move, as 'h' is not
            // '-'.
            if (move == 'h')
                play.Game.Hint();
            if (move == 's')
                play.Game.Skip();
            else
                play.Game.Answer(move != '-');
            // This gives the next question time to come up before the next move, so after n moves
            // n + 1 questions have been loaded unless the play has ended.
            play.Pass(1.7);
        }
        return play;
    }
}

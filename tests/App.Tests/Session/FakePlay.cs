/*
 * Runs a play inside a test from made-up questions and records what comes out of it. A test sets
 * the public fields, calls Start, then answers through FakeGame and moves time on with Steps or
 * Pass. FakePlay is itself the source handed to the plan, so stop and finish reports land in its
 * lists, while FakeView turns score changes and endings into short lines of text. Game stays null
 * until Start has run.
 */
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;
using Core;
using DataController;

namespace Brelvox.Tests.Session;

/// <summary>A play with questions made up on the spot, a view that shows nothing, and a game that answers what it is told.</summary>
internal sealed class FakePlay(string qtype = "fake", Stage stage = Stage.normal) : QuietSource(qtype, stage, Content)
{
    public readonly List<string> Reports = [];
    public readonly List<AnswerData> Finished = [];
    public readonly World World = new();
    public readonly FakeView View = new();
    public bool FinishArrives = true,
        IsFree;
    public float Rate,
        Seconds = 180;
    public int Target,
        Room = 1;

    private GameModel? model;

    /// <summary>
    /// Made on first use and then kept, so a test can reach the model in the callback of Start or
    /// afterwards and get the same one.
    /// </summary>
    public GameModel Model => model ??= new Node("play").Add<GameModel>();
    public FakeGame Game { get; private set; } = null!;

    /// <summary>
    /// The tests count on these numbers: a right answer gives 10, or 5 after a hint, a wrong one
    /// takes 3, and a bonus question gives 20.
    /// </summary>
    private static JsonMap Content =>
        new()
        {
            ["questions"] = new List<object?>
            {
                Ask(1, "a1", 0.5),
                Ask(1, "a2", 0.9),
                Ask(1, "a3", 0.4),
                Ask(2, "b1", 0.5),
                Ask(2, "b2", 0.7),
                Ask(3, "c1", 0.5),
            },
            ["levels"] = new List<object?> { 10L, 20L, 30L },
            ["add_point"] = 10L,
            ["hint_point"] = 5L,
            ["remove_point"] = 3L,
            ["bonus_add_point"] = 20L,
            ["bonus_hint_point"] = 15L,
        };

    private static JsonMap Ask(int level, string name, double ease) =>
        new()
        {
            ["sortingnum"] = (long)level,
            ["name"] = name,
            ["predict_score"] = ease,
        };

    /// <summary>
    /// The fields are read into the plan here, so they must be set before. The callback runs once
    /// everything is connected but before the countdown, which is the place to restore a saved
    /// score or change the game.
    /// </summary>
    public FakePlay Start(Action? beforeStart = null)
    {
        Chance.Seed(1);
        Game = new Node("fake").Add<FakeGame>();
        var plan = new PlayPlan(QType(), PlayedKind(), this)
        {
            Seconds = Seconds,
            TargetScore = Target,
            BonusRate = Rate,
            IsFree = IsFree,
            Room = Room,
        };
        new PlayStart(plan, Model, View, Game).Connect();
        beforeStart?.Invoke();
        Game.Run(Game.StartCountdown);
        Model.SetTokens("7", "token", false);
        Steps(3);
        return this;
    }

    public void Steps(int frames) => World.Steps(frames);

    /// <summary>
    /// Rounds up to whole frames, so at least the wanted time goes by.
    /// </summary>
    public void Pass(double seconds) => Steps((int)Math.Ceiling(seconds / GameTime.FrameStep));

    public override Task PlayStop(AnswerData questionData) => Report("stop", questionData);

    public override async Task<bool> PlayFinish(AnswerData questionData)
    {
        // The report is noted before the outcome is given, so a finish that does not get through
        // is still found in Reports and Finished.
        await Report("finish", questionData);
        return FinishArrives;
    }

    private Task Report(string what, AnswerData data)
    {
        Reports.Add(what);
        Finished.Add(data);
        return Task.CompletedTask;
    }
}

internal sealed class FakeGame : SimpleGameController
{
    public readonly List<string> Loaded = [];

    public string Now => question.name!;
    public bool IsAnswering => answering;
    public bool KeepsBoard { get; set; }

    protected override bool KeepsBoardAfterWrongTry => KeepsBoard;

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        // A question that is started over is told apart by its ending, as in "a1 again".
        Loaded.Add(question.Text("name") + (restarted ? " again" : ""));
    }

    public void Commit() => OnClickAnswer();

    public void Answer(bool correct, string text = "")
    {
        Commit();
        Run(() => SubmitAnswer(correct, text));
    }

    public void TryAgain() => IncorrectAnswerFinished();

    public void MoveOn() => MoveFinished();
}

internal sealed class FakeView : QuietView
{
    public readonly List<string> Told = [];
    public readonly Dictionary<string, ViewButtonManager.ButtonStatus> Buttons = [];

    public override async Task ChangeScore(
        bool correct,
        int newscore,
        int points,
        int correctCount,
        int targetScore,
        bool isBonusQuestion
    )
    {
        // The line is written before the wait, so tests can read it at once. The next question
        // comes only after the 1.5 seconds, which is why many tests pass 1.6.
        Told.Add($"{(correct ? "right" : "wrong")} {points} {newscore}{(isBonusQuestion ? " bonus next" : "")}");
        await Wait.Seconds(1.5);
    }

    public override void OnTimesUp() => Told.Add("time up");

    public override void OnCleared() => Told.Add("cleared");

    public override void OnResult(int score, IGame gameData) => Told.Add($"result {score}");

    public override void SetHintStatus(ViewButtonManager.ButtonStatus status, bool force) => Buttons["hint"] = status;

    public override void SetRestartStatus(ViewButtonManager.ButtonStatus status, bool force) => Buttons["restart"] = status;

    public override void SetSkipStatus(ViewButtonManager.ButtonStatus status, bool force) => Buttons["skip"] = status;
}

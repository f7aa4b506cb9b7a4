using Brelvox.Engine.Drawing;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;
using Core;
using DataController;

namespace Brelvox.Tests.Session;

/// <summary>A play with questions made up on the spot, a view that shows nothing, and a game that answers what it is told.</summary>
internal sealed class FakePlay : IGame
{
    public readonly List<string> Reports = [];
    public readonly List<AnswerData> Finished = [];
    public readonly World World = new();
    public readonly FakeView View = new();
    public bool FinishArrives = true;
    public float Rate;
    public int Target;
    public float Seconds = 180;
    public IReadOnlyList<int> Levels = [10, 20, 30];

    public FakePlay(string qtype = "fake", Stage stage = Stage.normal, params (int Level, string Name, double Ease)[] questions)
    {
        (Qtype, Stage) = (qtype, stage);
        Chance.Seed(1);
        Asked = questions.Length > 0 ? questions : [(1, "a1", 0.5), (1, "a2", 0.9), (1, "a3", 0.4), (2, "b1", 0.5), (2, "b2", 0.7), (3, "c1", 0.5)];
        Model = new Node("play").Add<GameModel>();
    }

    public string Qtype { get; }
    public Stage Stage { get; }
    public (int Level, string Name, double Ease)[] Asked { get; }
    public GameModel Model { get; }
    public FakeGame Game { get; private set; } = null!;

    public FakePlay Start(Action? beforeStart = null)
    {
        Model.SetUp(Qtype, Stage, this, [[10, 5, 3, 20, 15]], Target, Rate, Seconds, 0, false);
        Game = new Node("fake").Add<FakeGame>();
        Game.Set(Model, View, Qtype, Stage, false, false);
        beforeStart?.Invoke();
        Game.Run(Game.StartCountdown);
        Model.SetTokens("7", "token", false);
        Steps(3);
        return this;
    }

    public void Steps(int frames)
    {
        for (var i = 0; i < frames; i++) World.Step();
    }

    public void Pass(double seconds) => Steps((int)Math.Ceiling(seconds / GameTime.FrameStep));

    public IQuestionManager Questions(Stage stage)
    {
        var manager = new QuestionManager();
        foreach (var (level, name, ease) in Asked)
        {
            var question = new Question();
            question.Parse(new JsonMap { ["sortingnum"] = (long)level, ["name"] = name, ["predict_score"] = ease });
            manager.AddQuestion(question);
        }
        return manager;
    }

    public Task PlayStop(AnswerData questionData) => Report("stop", questionData);

    public async Task<bool> PlayFinish(AnswerData questionData)
    {
        await Report("finish", questionData);
        return FinishArrives;
    }

    public IReadOnlyList<int> PointsToLevel(Stage stage) => Levels;
    public float BonusRate() => Rate;
    public int TargetScore() => Target;
    public float? Time() => Seconds;
    public string QType() => Qtype;
    public Stage PlayedKind() => Stage;
    public string Token() => "";
    public string PlayID() => "";
    public bool IsEnd() => false;
    public int NormalPoint() => 10;
    public int HintPoint() => 5;
    public int MinusPoint() => 3;
    public int BonusScore() => 20;
    public int BonusHintScore() => 15;
    public string Bgm() => "";
    public string StartQuestion() => "";
    public int? TodayScore() => null;
    public int? BestScore() => null;
    public int? BeforeBestScore() => null;
    public int? BestStarsCount() => null;
    public int? BeforeBestStarsCount() => null;
    public int? TotalStarsCount() => null;
    public int Rating() => 0;
    public int BestRating() => 0;
    public int Ranking() => 0;
    public int BeforeRanking() => 0;
    public int? RocketId() => null;
    public int? RocketColorId() => null;
    public IReadOnlyList<int?> Rankings() => [];
    public bool IsChild() => true;
    public bool IsReview() => false;
    public IReadOnlyList<int> Life() => [];
    public IReadOnlyList<int> UnplayChallengeStages() => [];
    public void PlayResume(string qtype, Stage stage) => Reports.Add("resume");
    public Task PlayStart(OnTokenReceived onTokenReceived) => Task.CompletedTask;
    public Task FreePlayStart(OnTokenReceived onTokenReceived) => Task.CompletedTask;
    public Task FreePlayStop(AnswerData questionData) => Task.CompletedTask;
    public Task<bool> FreePlayFinish(AnswerData questionData) => Task.FromResult(true);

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

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        Loaded.Add(question.Text("name") + (restarted ? " again" : ""));
    }

    public void Commit() => OnClickAnswer();

    public void Answer(bool correct, string text = "")
    {
        Commit();
        Run(() => SubmitAnswer(correct, text));
    }

    public void MoveOn() => MoveFinished();
}

internal sealed class FakeView : GameView
{
    public readonly List<string> Told = [];
    public readonly Dictionary<string, ViewButtonManager.ButtonStatus> Buttons = [];

    public Task StartCountdown() => Task.CompletedTask;
    public async Task ChangeScore(bool correct, int newscore, int points, int correctCount, int targetScore, bool isBonusQuestion)
    {
        Told.Add($"{(correct ? "right" : "wrong")} {points} {newscore}{(isBonusQuestion ? " bonus next" : "")}");
        await Wait.Seconds(1.5);
    }

    public void OnTimesUp() => Told.Add("time up");
    public void OnCleared() => Told.Add("cleared");
    public void OnResult(int score, IGame gameData) => Told.Add($"result {score}");
    public void SetHintStatus(ViewButtonManager.ButtonStatus status, bool force) => Buttons["hint"] = status;
    public void SetRestartStatus(ViewButtonManager.ButtonStatus status, bool force) => Buttons["restart"] = status;
    public void SetSkipStatus(ViewButtonManager.ButtonStatus status, bool force) => Buttons["skip"] = status;
    public void SetContents(string qtype, Stage stage, AbstractGameController gameController, string bgm, int? bestScore, int courseIndex, bool isFreePlay, bool isGameDebug, bool isRestore) { }
    public void SetQtype(string qtype) { }
    public void SetBackgroundColor(Colour? colour) { }
    public void SetTitle(string title) { }
    public void SetSubtitle(string subtitle) { }
    public void RestoreScoreAndPlayCount(int newscore, int correctCount, int playCount, int targetScore) { }
    public void OnTimeUpdate(float playtime) { }
    public void HintProgress(float progress) { }
    public void SkipProgress(float progress) { }
    public void ToggleTitleActive(bool active) { }
}

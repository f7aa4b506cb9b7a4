using Brelvox.HTTP;

namespace Core;

/// <summary>What an answer brought. <see cref="isBonusQuestion"/> is about the next question.</summary>
public readonly record struct Points(int newscore, int points, int correctCount, int targetScore, bool isBonusQuestion);

/// <summary>The state of one timed play and its decisions: clock, score, choice of the next question, records, reports.</summary>
public partial class GameModel : Component
{
    /// <summary>Points of one game.</summary>
    public record struct Score(int normal, int hint, int minus, int bonus, int bonusHint);

    /// <summary>Seconds of a play whose content names no length.</summary>
    public const float UsualTime = 180;

    private const float HintAfter = 5,
        SkipAfter = 10;
    private const int PausesPerPlay = 3,
        WrongAnswersBeforeBonus = 2;

    protected float bonusRate;
    protected bool isBonusQuestion;
    protected float playTime = UsualTime;
    protected int newScore,
        correctCount,
        questionsAnswered;
    protected bool timesUp;

    private string qtype = "";
    private Stage stage;
    private int courseIndex,
        dungeonLevel,
        targetScore,
        consecutiveWrongAnswers,
        pauseCount = PausesPerPlay;
    private string playId = "",
        token = "";
    private int[] currentQuestionLevels = [0];
    private IReadOnlyList<int> ptToLevel = [];
    private Score[] scores = [];
    private bool mixGame,
        practiseGame,
        freePlay,
        expedition;

    /// <summary>Place in the level for plays that go through their questions in order; questions asked so far in a contest practice.</summary>
    private int questionNum;

    /// <summary>Which game of a mix is on.</summary>
    private int gameNum;
    private float currentQuestionStartTime;
    private List<Answer> answers = [];

    private IGame game = null!;
    private IQuestionManager questionManager = null!;
    private IQuestionLevel levelManager = null!;
    private MixQuestionManager? mixQuestionManager;
    private OnGameFinished? onGameFinished;
    private OnResult? onResult;
    private bool incorrectAnswerOnFinish,
        started,
        isStartUnderWay,
        restoredScore,
        answering,
        isPausing,
        isFirstQuestion = true,
        dungeonPlayAfterReset;
    private string startQuestion = "";
    private int startDungeonNum;

    /// <summary>What the server knows this play by.</summary>
    public string Token => token;

    public bool IsAnswering => answering;

    /// <summary>The question on screen was answered or skipped; the next one is about to come, if there is one.</summary>
    public bool IsScored { get; private set; }

    /// <summary>One for each question shown so far; the last may still be open.</summary>
    public IReadOnlyList<Answer> Answers => answers;

    /// <summary>During a pause, and behind the error dialog.</summary>
    private bool IsHeld => isPausing || WWWManager.IsAsking;

    public void SetUp(
        string qtype,
        Stage stage,
        IGame game,
        int[][] scores,
        int targetScore,
        float bonusRate,
        float playTime,
        int courseIndex,
        bool freePlay
    )
    {
        this.qtype = qtype;
        this.stage = stage;
        this.game = game;
        this.targetScore = targetScore;
        this.bonusRate = bonusRate;
        this.playTime = playTime;
        this.courseIndex = courseIndex;
        this.freePlay = freePlay;
        this.scores = [.. scores.Select(row => new Score(row[0], row[1], row[2], row[3], row[4]))];
        questionManager = game.Questions(stage);
        ptToLevel = game.PointsToLevel(stage);
        answers = [];
        if (Const.Qtypes.IsMixGame(qtype))
        {
            mixGame = true;
            practiseGame = Const.Qtypes.IsPractiseGame(qtype);
            mixQuestionManager = (MixQuestionManager)questionManager;
            currentQuestionLevels = new int[mixQuestionManager.Qtypes().Length];
        }
        else
            currentQuestionLevels = [0];
        if (currentQuestionLevels.Length == 0 || questionManager.NumberOfLevels() == 0)
            throw new FormatException("There are no questions.");
        SelectLevel(0);
    }

    public void SetTokens(string playId, string token, bool expedition)
    {
        this.playId = playId;
        this.token = token;
        this.expedition = expedition;
    }

    /// <summary>The reports of a stop and of the finish wait for this one: its answer tells which play they are about.</summary>
    public async Task ReportStart(Func<Task> report)
    {
        isStartUnderWay = true;
        try
        {
            await report();
        }
        finally
        {
            // Also after an answer that can't be read: the end of the play must not wait for another.
            isStartUnderWay = false;
        }
    }

    public void SetPauseCount(int value) => pauseCount = value;

    public int GetPauseCount() => pauseCount;

    public void ReducePauseCount() => pauseCount--;

    public void Pause() => isPausing = true;

    public void Resume() => isPausing = false;

    public bool IsTimeUp() => timesUp;

    public string GetQtype() => qtype;

    public int GetCurrentScore() => newScore;

    public int GetCurrentCorrectCount() => correctCount;

    public void SetAnswering(bool value) => answering = value;

    /// <summary>The time is over and the score is final, but the server does not know it yet.</summary>
    public event Action? TimeUpIsToBeReported;

    public void AddOnGameFinishedEvent(OnGameFinished handler) => onGameFinished += handler;

    /// <summary>The time ran out during a wrong answer that kept its question.</summary>
    public void IncorrectAnswerOnFinish()
    {
        answering = false;
        incorrectAnswerOnFinish = true;
    }

    /// <summary>Starts with the question of this name (developer tools).</summary>
    public void SetFirstQuestion(string name) => startQuestion = name;

    public void SetDungeonQuestion(int dungeonLevel, int startDungeonNum, bool dungeonPlayAfterReset)
    {
        this.dungeonLevel = dungeonLevel;
        this.startDungeonNum = startDungeonNum;
        this.dungeonPlayAfterReset = dungeonPlayAfterReset;
    }

    public void OnUsedSkip()
    {
        CloseAnswer(Status.Skipped);
        IsScored = true;
    }

    /// <summary>The question on screen gets no answer any more. One that was answered or skipped keeps its verdict.</summary>
    private void CloseAnswer(Status status)
    {
        if (!IsScored)
            UpdateAnswer(status, "");
    }

    public void SetUsedHint()
    {
        if (answers.Count > 0)
            answers[^1] = answers[^1] with { is_hint = true };
    }

    public virtual Points Answer(bool correct, string? answerContents)
    {
        var row = scores[gameNum];
        int points;
        if (correct)
        {
            var hinted = answers[^1].is_hint;
            points = (isBonusQuestion, hinted) switch
            {
                (true, true) => row.bonusHint,
                (true, false) => row.bonus,
                (false, true) => row.hint,
                _ => row.normal,
            };
            isBonusQuestion = false;
            consecutiveWrongAnswers = 0;
            newScore += points;
            correctCount++;
        }
        else
        {
            points = row.minus;
            CountWrongAnswer();
            newScore = Math.Max(0, newScore - points);
        }
        questionsAnswered++;
        IsScored = true;
        UpdateAnswer(correct ? Status.Correct : Status.Incorrect, answerContents);
        return new Points(newScore, points, correctCount, targetScore, isBonusQuestion);
    }

    /// <summary>Points of the game's choice, halved after a hint; every such answer counts as solved.</summary>
    public virtual Points Answer(bool correct, string? answerContents, int gamePoints)
    {
        var points = answers[^1].is_hint ? gamePoints / 2 : gamePoints;
        newScore += points;
        correctCount++;
        questionsAnswered++;
        IsScored = true;
        UpdateAnswer(correct ? Status.Correct : Status.Incorrect, answerContents);
        return new Points(newScore, points, correctCount, targetScore, isBonusQuestion);
    }

    public virtual async Task StartTimer(OnTimeUpdate onUpdate, OnTimesUp onTimesUp, OnCleared onCleared, OnResult onResult)
    {
        this.onResult = onResult;
        started = true;
        while (!timesUp)
        {
            // The end of the play would take a designer's work with it.
            if (!IsHeld && !Games.InGameEditor.InGameLevelEditor.IsEditorRun)
                playTime -= GameTime.FixedStep;
            if (playTime < 0)
                break;
            onUpdate(playTime);
            await Wait.FixedStep();
        }
        // The last question of a dungeon ended the play by itself and reports it.
        if (timesUp)
            return;

        timesUp = true;
        onGameFinished?.Invoke();
        if (answering)
        {
            await Wait.Until(() => !answering);
            if (incorrectAnswerOnFinish)
                CloseAnswer(Status.TimeUp);
        }
        else
            CloseAnswer(Status.TimeUp);
        if (stage.IsExtra() && newScore >= targetScore)
            onCleared();
        else
            onTimesUp();
        await Finish(isOutOfQuestions: false);
    }

    /// <summary>The child leaves before the end.</summary>
    public async Task OnStop()
    {
        timesUp = true;
        DataSerializer.RemoveRecord();
        CloseAnswer(Status.Stopped);
        await Wait.Until(() => !isStartUnderWay);
        await (freePlay ? game.FreePlayStop(OnGameFinished()) : game.PlayStop(OnGameFinished()));
    }

    public Task EnableHint(Action onHint, Action<float> onHintProgress) =>
        Unlock(
            HintAfter,
            onHintProgress,
            () =>
            {
                if (!answers[^1].is_hint)
                    onHint();
            }
        );

    public Task EnableSkip(Action onSkip, Action<float> onSkipProgress) => Unlock(SkipAfter, onSkipProgress, onSkip);

    protected virtual AnswerData OnGameFinished() => SoFar();

    /// <summary>What a report would tell now.</summary>
    public AnswerData SoFar() =>
        new()
        {
            q_type = qtype,
            stage = ((int)stage).ToString(),
            id = playId,
            currentTime = playTime,
            pauseCount = pauseCount,
            score = newScore,
            correctCount = correctCount,
            questionsAnswered = questionsAnswered,
            answers = [.. answers],
            token = token,
            course_num = courseIndex,
            dungeon = stage == Stage.dungeon,
            isExpedition = expedition,
            dungeonLevel = dungeonLevel,
        };

    private async Task Finish(bool isOutOfQuestions)
    {
        // A report that did not get through leaves the saved play, so that nothing the child did is lost.
        if (!isOutOfQuestions)
            TimeUpIsToBeReported?.Invoke();
        await Wait.Until(() => !isStartUnderWay);
        if (!await (freePlay ? game.FreePlayFinish(OnGameFinished()) : game.PlayFinish(OnGameFinished())))
            return;
        if (freePlay && !isOutOfQuestions)
            SceneLoader.Instance.LoadingGradient(
                true,
                0.3f,
                () => SceneLoader.Instance.Replace(SceneName.SCENE_ZUVARUVIDE, false)
            );
        else
            onResult?.Invoke(newScore, game);
        DataSerializer.RemoveRecord();
    }

    private async Task Unlock(float after, Action<float> onProgress, Action onUnlocked)
    {
        await Wait.Until(() => started);
        var name = answers.Count > 0 ? answers[^1].name : "";
        for (var elapsed = 0f; elapsed <= after; elapsed += IsHeld ? 0 : GameTime.FixedStep)
        {
            onProgress(elapsed / after);
            await Wait.FixedStep();
        }
        if (!answering && answers.Count > 0 && answers[^1].name == name)
            onUnlocked();
    }

    /// <summary>From the second wrong answer in a row on, the next question may be a bonus question. A wrong bonus answer starts the count anew.</summary>
    private void CountWrongAnswer()
    {
        if (isBonusQuestion)
        {
            consecutiveWrongAnswers = 0;
            isBonusQuestion = false;
        }
        else if (bonusRate != 0)
        {
            consecutiveWrongAnswers++;
            if (consecutiveWrongAnswers >= WrongAnswersBeforeBonus)
                isBonusQuestion = Chance.Share() <= bonusRate;
        }
    }
}

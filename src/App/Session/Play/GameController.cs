using ButtonStatus = Core.ViewButtonManager.ButtonStatus;

namespace Core;

/// <summary>
/// The question cycle that all mini-games share. A game builds its board in <see cref="LoadQuestion"/>, says when the child commits
/// (<see cref="OnClickAnswer"/>) and hands in the answer (<see cref="SubmitAnswer(bool, string?)"/>); the next question follows by itself.
/// Everything a game starts for one question ends when the next one loads or this one starts over.
/// </summary>
public abstract partial class GameController<T> : AbstractGameController where T : Question, new()
{
    private const double DungeonRetrySeconds = 0.75;

    protected T question = new();
    protected GameView view = null!;
    protected GameModel model = null!;
    protected Stage stage;

    /// <summary>Kept for a restart.</summary>
    protected JsonMap nextQuestion = [];
    protected bool usedHint;

    /// <summary>An answer (or a move that locks the board) is under way.</summary>
    protected bool answering;
    protected bool isFirstQuestion = true;
    protected bool isTutorial;

    /// <summary>The countdown is over.</summary>
    protected bool gameReady;
    protected bool restarted;
    protected bool isScreenshot;
    protected string[] mixQtypes = [];
    protected bool mixController;
    protected int mixGameIndex;

    /// <summary>The easiest level: games show their guiding finger there.</summary>
    protected bool isSortingNumOne;

    private Routine? hintCountdown, skipCountdown;
    private bool buttonSizeSet, isLefty, isLeftySet, submitted;

    /// <summary>The game has a hint to show.</summary>
    public bool useHint { get; set; }

    /// <summary>The question can be started over.</summary>
    public bool useRestart { get; set; }

    public bool useMultitouch { get; set; }

    /// <summary>Whether taps reach the board: not while an answer is scored, nor after the end.</summary>
    public bool TakesInput { get; private set; } = true;

    private bool IsBeingPlayed => IsActive && gameReady && !model.IsTimeUp();

    public override void Set(GameModel model, GameView view, string qtype, Stage stage, bool mixController, bool isLefty)
    {
        AndroidEscapeKeyManager.Instance.onEscape = null;
        this.model = model;
        this.view = view;
        this.stage = stage;
        this.mixController = mixController;
        this.isLefty = isLefty;
        isLeftySet = true;
        if (isLefty) SetToLeftHandMode();
        var name = Node.Name.ToLowerInvariant();
        view.SetTitle(LocalText.Language == "Khmer" ? TitleOf(name) : GameTexts.RulesOf(name));
        AddQuestionAnsweredEvent(NextQuestion);
        model.AddOnGameFinishedEvent(OnGameFinished);
    }

    public override async Task StartCountdown()
    {
        Load();
        await view.StartCountdown();
        model.Run(() => model.StartTimer(view.OnTimeUpdate, view.OnTimesUp, view.OnCleared, view.OnResult));
    }

    public override void Load()
    {
        if (!mixController) NextQuestion();
    }

    public override void NextQuestion()
    {
        SetFlagsToFalse();
        model.SetAnswering(false);
        if (model.IsTimeUp()) return;
        if (model.NextQuestion() is not { } next)
        {
            if (stage == Stage.test) view.SetTitle("お疲れ様です！:3");
            return;
        }
        SetQuestion(next);
        Log.Info($"Loaded:{question.name}, {question.sortingnum}");
        view.SetSubtitle(LocalText.Language == "Japanese" ? next.question.Text("subtitle") : "");
        TryLoadQuestion(next.question);
    }

    public override void SetQuestion(Question question)
    {
        this.question = new T();
        this.question.Parse(question.question);
    }

    public override void LoadQuestion(JsonMap question)
    {
        BeginScope();
        nextQuestion = question;
        isSortingNumOne = question.Int("sortingnum") == 1;
        SetButtonStatus();
        LetInputThrough(!model.IsTimeUp());
        questionLoaded?.Invoke(question, restarted);
    }

    public override void OnStartedGame()
    {
        gameReady = true;
        view.ToggleTitleActive(true);
        if (isFirstQuestion && stage is Stage.easy or Stage.normal) tutorial?.Invoke();
    }

    /// <summary>The child commits: nothing more can be touched until the answer is scored or the controls are handed back.</summary>
    protected void OnClickAnswer()
    {
        if (isFirstQuestion)
        {
            isFirstQuestion = false;
            foreach (var hint in Node.AllBelow<GestureHint>().ToList()) hint.CancelHint();
            view.ToggleTitleActive(false);
        }
        answering = true;
        model.SetAnswering(true);
        Busy();
        LetInputThrough(false);
        onClickAnswer?.Invoke();
    }

    /// <summary>Scores the answer, shows it, and loads the next question. A second answer to the same question counts for nothing.</summary>
    public override Task SubmitAnswer(bool correct, string? answerData) =>
        !correct && stage == Stage.dungeon ? SubmitOnce(RetryInDungeon) : Score(correct, answerData);

    /// <summary>The same with points of the game's own choice.</summary>
    public Task SubmitAnswer(bool correct, string? answerData, int gamePoints) =>
        SubmitOnce(() => ShowScore(correct, model.Answer(correct, answerData, gamePoints)));

    /// <summary>The answer was wrong, but the child keeps trying on the same board (in the dungeon the question starts over).</summary>
    public void IncorrectAnswerFinished() => HandBack(stage == Stage.dungeon);

    /// <summary>This was a move, not an answer: the controls come back and the board stays as it is, in every kind of play.</summary>
    protected void MoveFinished() => HandBack(startOver: false);

    public override void Restart()
    {
        restarted = true;
        TryLoadQuestion(nextQuestion);
    }

    public override void Skip()
    {
        if (onSkipOverride is not null)
        {
            onSkipOverride();
            return;
        }
        isFirstQuestion = false;
        model.OnUsedSkip();
        NextQuestion();
    }

    public override void Hint()
    {
        model.SetUsedHint();
        usedHint = true;
    }

    public override void Pause() => model.Pause();

    public override int Resume()
    {
        model.Resume();
        model.ReducePauseCount();
        return model.GetPauseCount();
    }

    public override void SoftResume() => model.Resume();

    public override async Task OnGameStopped()
    {
        OnGameFinished();
        await model.OnStop();
    }

    public override void OnGameFinished()
    {
        Busy();
        if (!answering) LetInputThrough(false);
        onGameFinished?.Invoke();
    }

    public override void Busy() => SetAll(ButtonStatus.Busy);

    public override void Free() => SetAll(ButtonStatus.Free);

    private protected Task Score(bool correct, string? answerData) => SubmitOnce(() => ShowScore(correct, model.Answer(correct, answerData)));

    /// <summary>Khmer letters need more room.</summary>
    protected static string TitleOf(string qtype) =>
        LocalText.Language == "Khmer" ? $"<size=75>{LocalText.Get(qtype + "Title")}</size>" : LocalText.Get(qtype + "Title");

    protected override void OnCreated()
    {
        World.Current.WentToBackground += WentToBackground;
        World.Current.CameToForeground += CameToForeground;
    }

    protected override void OnDestroyed()
    {
        World.Current.WentToBackground -= WentToBackground;
        World.Current.CameToForeground -= CameToForeground;
        Node.Scope?.End();
        AASHandleCollection.RemoveAssetInGame();
    }

    /// <summary>A question that cannot be read must not take the play with it: the child can still skip it or leave.</summary>
    private void TryLoadQuestion(JsonMap content)
    {
        try { LoadQuestion(content); }
        catch (FormatException fault) when (gameReady || !NeedsReadableStart) { Log.Error($"The question \"{content.Text("name")}\" cannot be read: {fault.Message}"); }
    }

    /// <summary>What the old question still had under way ends here; the framework's own routines belong to no question.</summary>
    private void BeginScope()
    {
        Node.Scope?.End();
        Node.Scope = new Scope();
        submitted = false;
    }

    private async Task SubmitOnce(Func<Task> answer)
    {
        if (submitted || model.IsTimeUp() && !model.IsAnswering) return;
        submitted = true;
        // On the model, since the next question may belong to another game and switch this one off.
        await model.Run(answer);
    }

    private async Task ShowScore(bool correct, Points points)
    {
        await view.ChangeScore(correct, points.newscore, points.points, points.correctCount, points.targetScore, points.isBonusQuestion);
        questionAnswered?.Invoke();
    }

    private async Task RetryInDungeon()
    {
        await Wait.Seconds(DungeonRetrySeconds);
        answering = false;
        Free();
        EndWrongAnswer();
        Restart();
    }

    private void HandBack(bool startOver)
    {
        answering = false;
        Free();
        EndWrongAnswer();
        LetInputThrough(!model.IsTimeUp());
        if (model.GetQtype() == "laserbeam")
        {
            restarted = true;
            questionLoaded?.Invoke(nextQuestion, true);
        }
        else if (startOver) Restart();
        else questionLoaded?.Invoke(nextQuestion, restarted);
    }

    private void EndWrongAnswer()
    {
        if (model.IsTimeUp()) model.IncorrectAnswerOnFinish();
        else model.SetAnswering(false);
    }

    /// <summary>For every load of a question: restart as the game wants it, hint and skip after their time.</summary>
    private void SetButtonStatus()
    {
        view.SetRestartStatus(ButtonStatus.Free, true);
        view.SetHintStatus(ButtonStatus.Free, true);
        if (!restarted) view.SetSkipStatus(ButtonStatus.Free, true);
        view.SetRestartStatus(useRestart ? ButtonStatus.Free : ButtonStatus.Disable, false);
        if (stage != Stage.veryhard && useHint)
        {
            hintCountdown?.Stop();
            view.SetHintStatus(ButtonStatus.Busy, false);
            hintCountdown = Run(() => model.EnableHint(() => view.SetHintStatus(ButtonStatus.Free, false), view.HintProgress), scope: null);
        }
        else view.SetHintStatus(ButtonStatus.Disable, false);
        if (stage == Stage.dungeon) view.SetSkipStatus(ButtonStatus.Disable, false);
        else if (!restarted)
        {
            skipCountdown?.Stop();
            view.SetSkipStatus(ButtonStatus.Busy, false);
            skipCountdown = Run(() => model.EnableSkip(() => view.SetSkipStatus(ButtonStatus.Free, false), view.SkipProgress), scope: null);
        }
    }

    private void SetAll(ButtonStatus status)
    {
        if (view is null) return;
        view.SetHintStatus(status, false);
        view.SetRestartStatus(status, false);
        view.SetSkipStatus(status, false);
    }

    private void LetInputThrough(bool open)
    {
        TakesInput = open;
        Node.Group().CatchesPointer = open;
    }

    private void WentToBackground()
    {
        if (IsBeingPlayed) onBackground?.Invoke();
    }

    private void CameToForeground()
    {
        if (IsBeingPlayed) onReturn?.Invoke();
    }
}

/// <summary>The base of the games that need no question record of their own.</summary>
public abstract class SimpleGameController : GameController<Question>;

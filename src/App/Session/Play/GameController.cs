namespace Core;

/// <summary>
/// The question cycle that all mini-games share. A game builds its board in <see cref="LoadQuestion"/>, says when the child commits
/// (<see cref="OnClickAnswer"/>) and hands in the answer (<see cref="SubmitAnswer(bool, string?)"/>); the next question follows by itself.
/// Everything a game starts for one question ends when the next one loads or this one starts over.
/// </summary>
public abstract partial class GameController<T> : AbstractGameController
    where T : Question, new()
{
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

    private bool buttonSizeSet,
        isLefty,
        isLeftySet,
        submitted;

    /// <summary>The game has a hint to show.</summary>
    public bool useHint { get; set; }

    /// <summary>The question can be started over.</summary>
    public bool useRestart { get; set; }

    /// <summary>Two children press at once. A computer has one pointer, so the pads of each get keys of their own.</summary>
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
        if (isLefty)
            SetToLeftHandMode();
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
        if (!mixController)
            NextQuestion();
    }

    public override void NextQuestion()
    {
        SetFlagsToFalse();
        model.SetAnswering(false);
        if (model.IsTimeUp())
            return;
        if (model.NextQuestion() is not { } next)
        {
            // The last question is still on the screen. Skipped, it must not be answered after all.
            Busy();
            LetInputThrough(false);
            if (stage == Stage.test)
                view.SetTitle("お疲れ様です！:3");
            return;
        }
        SetQuestion(next);
        if (!GamePreview.IsRunning)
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
        OpenQuestion(question);
    }

    public override void OnStartedGame()
    {
        gameReady = true;
        view.ToggleTitleActive(true);
        if (isFirstQuestion && stage is Stage.easy or Stage.normal)
            tutorial?.Invoke();
    }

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
        if (!answering)
            LetInputThrough(false);
        onGameFinished?.Invoke();
    }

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

    /// <summary>Taps reach the board again, and the listeners hear of the question.</summary>
    private protected void OpenQuestion(JsonMap question)
    {
        LetInputThrough(!model.IsTimeUp());
        questionLoaded?.Invoke(question, restarted);
    }

    /// <summary>A question that cannot be read must not take the play with it: the child can still skip it or leave.</summary>
    private void TryLoadQuestion(JsonMap content)
    {
        try
        {
            LoadQuestion(content);
        }
        catch (Exception fault) when (gameReady || !NeedsReadableStart)
        {
            Log.Error($"The question \"{content.Text("name")}\" cannot be read: {fault.Message}");
            if (fault is not FormatException)
                Log.Info($"{fault}");
            // What is left on the screen belongs to the question before, and must not answer this one.
            LetInputThrough(false);
        }
    }

    /// <summary>What the old question still had under way ends here; the framework's own routines belong to no question.</summary>
    private void BeginScope()
    {
        Node.Scope?.End();
        Node.Scope = new Scope();
        submitted = false;
    }

    private void LetInputThrough(bool open)
    {
        TakesInput = open;
        Node.Group().CatchesPointer = open;
    }

    private void WentToBackground()
    {
        if (IsBeingPlayed)
            onBackground?.Invoke();
    }

    private void CameToForeground()
    {
        if (IsBeingPlayed)
            onReturn?.Invoke();
    }
}

namespace Core;

/// <summary>A mini-game as the play around it sees it. Games derive from <see cref="SimpleGameController"/>.</summary>
public abstract class AbstractGameController : Component
{
    /// <summary>Set by a loader that can still turn back: a first question that can't be read then fails the countdown, before a life is taken.</summary>
    public bool NeedsReadableStart { get; set; }

    /// <summary>Makes what stays from question to question: screen, partner, buttons. It runs once, before the created hook.</summary>
    /// <remarks>Nothing of it is active yet: <c>AllBelow</c> and <c>GetBelow</c> find it only when asked for the inactive too.</remarks>
    public virtual void Furnish() { }

    public abstract void Set(GameModel model, GameView view, string qtype, Stage stage, bool mixController, bool isLefty);
    public abstract void SetMixQtypes(string[] mixQtypes);
    public abstract void SetMixGameIndex(int mixGameIndex);
    public abstract string[] GetMixQtypes();
    public abstract Task StartCountdown();
    public abstract void Load();
    public abstract void NextQuestion();
    public abstract void SetQuestion(Question question);

    /// <summary>A game calls the base first, then builds its board.</summary>
    public abstract void LoadQuestion(JsonMap question);
    public abstract void OnStartedGame();
    public abstract void Pause();

    /// <returns>The pauses left.</returns>
    public abstract int Resume();
    public abstract void SoftResume();
    public abstract Task OnGameStopped();
    public abstract void OnGameFinished();
    public abstract void Busy();
    public abstract void Free();
    public abstract void Restart();
    public abstract void Skip();
    public abstract void Hint();
    public abstract Task SubmitAnswer(bool correct, string? answerData);
    public abstract void SetScreenshotOn();
    public abstract void SetFlagsToFalse();
    public abstract void SetFirstQuestionFrag(bool value);
    public abstract int SetPauseCount(int value);
    public abstract bool IsIPhoneX();
    public abstract bool IsButtonSizeSet();
    public abstract void ButtonSizeSet();
    public abstract Question GetQuestionInfo();
    public abstract void AddSkipOverride(OnSkipOverride handler);
    public abstract void AddOnFinshedEvent(OnGameFinished handler);
    public abstract void AddOnQuestionLoadedEvent(QuestionLoaded handler);
    public abstract void AddOnClickAnswerEvent(OnClickAnswer handler);
    public abstract void AddQuestionAnsweredEvent(QuestionAnswered handler);
    public abstract void AddOnSendToBackgroundEvent(OnSendToBackground handler);
    public abstract void PlayAudio(SoundClip? clip);
    public abstract void PlayAudioLoop(SoundClip? clip);
    public abstract void StopAudio();
    public abstract bool IsLefty();
    public abstract bool IsLeftySet();

    /// <summary>Games mirror their layout here.</summary>
    public abstract void SetToLeftHandMode();
}

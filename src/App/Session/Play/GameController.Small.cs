namespace Core;

// Who listens to a game, and the small things it can be asked.
public abstract partial class GameController<T>
{
    private OnTutorial? tutorial;
    private QuestionLoaded? questionLoaded;
    private QuestionAnswered? questionAnswered;
    private OnClickAnswer? onClickAnswer;
    private OnSkipOverride? onSkipOverride;
    private OnSendToBackground? onBackground;
    private OnReturnFromBackground? onReturn;
    private OnGameFinished? onGameFinished;

    public override void AddOnFinshedEvent(OnGameFinished handler) => onGameFinished += handler;

    public override void AddOnQuestionLoadedEvent(QuestionLoaded handler) => questionLoaded += handler;

    public override void AddOnClickAnswerEvent(OnClickAnswer handler) => onClickAnswer += handler;

    public override void AddOnSendToBackgroundEvent(OnSendToBackground handler) => onBackground += handler;

    public void AddOnReturnFromBackground(OnReturnFromBackground handler) => onReturn += handler;

    // Of these there is one handler each: a later one takes its place.
    public override void AddQuestionAnsweredEvent(QuestionAnswered handler) => questionAnswered = handler;

    public override void AddSkipOverride(OnSkipOverride handler) => onSkipOverride = handler;

    public void AddTutorial(OnTutorial handler) => tutorial = handler;

    public override void SetMixQtypes(string[] mixQtypes) => this.mixQtypes = mixQtypes;

    public override string[] GetMixQtypes() => mixQtypes;

    public override void SetMixGameIndex(int mixGameIndex) => this.mixGameIndex = mixGameIndex;

    public override void SetScreenshotOn() => isScreenshot = true;

    public override void SetFlagsToFalse() => restarted = usedHint = answering = false;

    public override void SetFirstQuestionFrag(bool value) => isFirstQuestion = value;

    public override int SetPauseCount(int value)
    {
        model.SetPauseCount(value);
        return value;
    }

    public override bool IsIPhoneX() => World.Current.ScreenPixels == (2436, 1125);

    public override bool IsButtonSizeSet() => buttonSizeSet;

    public override void ButtonSizeSet() => buttonSizeSet = true;

    public override Question GetQuestionInfo() => question;

    public override bool IsLefty() => isLefty;

    public override bool IsLeftySet() => isLeftySet;

    public override void SetToLeftHandMode() { }

    public void SetBackgroundColor(Colour? colour) => view.SetBackgroundColor(colour);

    public override void PlayAudio(SoundClip? clip)
    {
        if (clip is not null)
            AudioManager.Instance?.PlaySE(clip);
    }

    public override void PlayAudioLoop(SoundClip? clip)
    {
        if (clip is not null)
            AudioManager.Instance?.PlaySE(clip, loop: true);
    }

    public override void StopAudio() => AudioManager.Instance?.StopSE();

    /// <exception cref="ArgumentException">The text names no direction.</exception>
    public Direction ParseDirection(string text) => Enum.Parse<Direction>(text);
}

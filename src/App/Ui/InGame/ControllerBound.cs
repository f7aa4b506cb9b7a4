namespace Brelvox.UI.InGame;

/// <summary>
/// A widget on a game's screen. It finds the game above it and follows the play: off when an answer is committed or the play ends, on with each
/// question.
/// </summary>
public abstract class ControllerBound : Component
{
    protected AbstractGameController? Controller { get; private set; }

    public abstract void Reset();

    public abstract void Disable();

    protected virtual void OnClickAnswer() => Disable();

    /// <summary>Adapts the panel to the hand, once a play: the first widget to start does it for all.</summary>
    protected virtual void LayOutPanel(bool isLefty) { }

    protected override void OnCreated() => Node.OutlivesQuestions = true;

    protected override void OnStart()
    {
        Controller = Node.GetAbove<AbstractGameController>();
        if (Controller is null)
            return;
        Controller.AddOnFinshedEvent(() => IfAlive(Disable));
        Controller.AddOnClickAnswerEvent(() => IfAlive(OnClickAnswer));
        Controller.AddOnQuestionLoadedEvent((_, _) => IfAlive(Reset));
    }

    protected static void Play(SoundClip? sound)
    {
        if (sound is not null)
            AudioManager.Instance?.PlaySE(sound);
    }

    protected void LayOutOnce()
    {
        if (Controller is not { } controller || controller.IsButtonSizeSet())
            return;
        controller.ButtonSizeSet();
        Run(async () =>
        {
            await Wait.Until(controller.IsLeftySet);
            LayOutPanel(controller.IsLefty());
        });
    }

    /// <summary>A widget that was made for one question is gone before the play is.</summary>
    private void IfAlive(Action action)
    {
        if (Alive)
            action();
    }
}

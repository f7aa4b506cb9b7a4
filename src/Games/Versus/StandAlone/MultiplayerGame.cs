namespace BoardGame;

public enum PlayMode
{
    Local,
    Online,
    AI,
}

/// <summary>The base of a game that the <see cref="MultiplayerGameLoader"/> plays.</summary>
public abstract class MultiplayerGame : IMultiplayerGameController
{
    public PlayMode playMode { get; private set; }

    /// <summary>Tells the server that the play has begun; it takes no result of a play that it does not know.</summary>
    public Func<Task> ReportStart { get; set; } = () => Task.CompletedTask;

    public void SetPlayMode(PlayMode mode) => playMode = mode;

    public override async Task StartCountdown()
    {
        await base.StartCountdown();
        await ReportStart();
    }

    /// <summary>The loader has loaded the first question already when the countdown asks for it.</summary>
    public override void Load()
    {
        if (nextQuestion.Count == 0)
            base.Load();
    }

    /// <summary>Pauses are never used up.</summary>
    public override int Resume()
    {
        model.Resume();
        return model.GetPauseCount();
    }

    protected static void SetCanvasGroupsVisible(CanvasGroup group, bool isVisible) =>
        IMultiplayerGame.SetCanvasGroupsVisible(group, isVisible);
}

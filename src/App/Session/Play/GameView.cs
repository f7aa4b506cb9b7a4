namespace Core;

public static class ViewButtonManager
{
    /// <summary>Free: can be used. Busy: shown, but not usable now. Disable: not offered.</summary>
    public enum ButtonStatus
    {
        Free,
        Busy,
        Disable,
    }
}

/// <summary>What a play shows around the game: time, score, hint, skip, pause and the result.</summary>
public interface GameView
{
    void SetContents(
        string qtype,
        Stage stage,
        AbstractGameController gameController,
        string bgm,
        int? bestScore,
        int courseIndex,
        bool isFreePlay,
        bool isGameDebug,
        bool isRestore
    );
    void SetQtype(string qtype);

    /// <summary>Calls the controller's <see cref="AbstractGameController.OnStartedGame"/> at its end; then the clock starts.</summary>
    Task StartCountdown();
    void SetBackgroundColor(Colour? colour);
    void SetTitle(string title);
    void SetSubtitle(string subtitle);

    /// <summary>Shows what an answer brought, to its end.</summary>
    Task ChangeScore(bool correct, int newscore, int points, int correctCount, int targetScore, bool isBonusQuestion);

    /// <param name="playCount">Pauses left.</param>
    void RestoreScoreAndPlayCount(int newscore, int correctCount, int playCount, int targetScore);
    void OnTimeUpdate(float playtime);
    void OnTimesUp();
    void OnCleared();
    void OnResult(int score, IGame gameData);

    /// <param name="force">The reset at the load of a question: it also ends the state Disable.</param>
    void SetHintStatus(ViewButtonManager.ButtonStatus status, bool force);
    void SetRestartStatus(ViewButtonManager.ButtonStatus status, bool force);
    void SetSkipStatus(ViewButtonManager.ButtonStatus status, bool force);

    /// <summary>How far the unlocking has come, 0 to 1.</summary>
    void HintProgress(float progress);
    void SkipProgress(float progress);
    void ToggleTitleActive(bool active);
}

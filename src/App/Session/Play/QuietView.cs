/*
 * Lets a game run where no play screen exists, by answering the calls on its view with nothing.
 * PlayStart.Connect and the controllers call it like any other view, and what they pass in, such
 * as contents, title or restored score, is dropped. Subclasses can take up the virtual calls, as
 * PreviewPlay does for the background colour.
 */
namespace Core;

/// <summary>A view without clock, score or buttons, for previews, tools and tests. Who needs more overrides it.</summary>
public abstract class QuietView : GameView
{
    /// <summary>
    /// Already complete, so whoever awaits it goes on at once.
    /// </summary>
    public virtual Task StartCountdown() => Task.CompletedTask;

    /// <summary>
    /// Left to the subclass because the returned task sets the pace: PreviewPlay holds it open
    /// through praise and fade.
    /// </summary>
    public abstract Task ChangeScore(
        bool correct,
        int newscore,
        int points,
        int correctCount,
        int targetScore,
        bool isBonusQuestion
    );

    public void SetContents(
        string qtype,
        Stage stage,
        AbstractGameController gameController,
        string bgm,
        int? bestScore,
        int courseIndex,
        bool isFreePlay,
        bool isGameDebug,
        bool isRestore
    ) { }

    public void SetQtype(string qtype) { }

    public virtual void SetBackgroundColor(Colour? colour) { }

    public void SetTitle(string title) { }

    public void SetSubtitle(string subtitle) { }

    public void RestoreScoreAndPlayCount(int newscore, int correctCount, int playCount, int targetScore) { }

    public void OnTimeUpdate(float playtime) { }

    public virtual void OnTimesUp() { }

    public virtual void OnCleared() { }

    public virtual void OnResult(int score, IGame gameData) { }

    public virtual void SetHintStatus(ViewButtonManager.ButtonStatus status, bool force) { }

    public virtual void SetRestartStatus(ViewButtonManager.ButtonStatus status, bool force) { }

    public virtual void SetSkipStatus(ViewButtonManager.ButtonStatus status, bool force) { }

    public void HintProgress(float progress) { }

    public void SkipProgress(float progress) { }

    public void ToggleTitleActive(bool active) { }
}

using Brelvox.Engine.Drawing;
using Brelvox.Engine.Time;
using Core;
using DataController;

namespace Brelvox.Questions.Play;

/// <summary>Shows nothing and counts the answers.</summary>
internal sealed class SilentView : GameView
{
    public int Right { get; private set; }
    public int Wrong { get; private set; }

    public bool OffersButtons { get; private set; }

    public Task StartCountdown() => Started();

    public async Task ChangeScore(bool correct, int newscore, int points, int correctCount, int targetScore, bool isBonusQuestion)
    {
        if (correct)
            Right++;
        else
            Wrong++;
        await Wait.Seconds(1.5);
    }

    public AbstractGameController? Game { get; set; }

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

    public void SetBackgroundColor(Colour? colour) { }

    public void SetTitle(string title) { }

    public void SetSubtitle(string subtitle) { }

    public void RestoreScoreAndPlayCount(int newscore, int correctCount, int playCount, int targetScore) { }

    public void OnTimeUpdate(float playtime) { }

    public void OnTimesUp() { }

    public void OnCleared() { }

    public void OnResult(int score, IGame gameData) { }

    public void SetHintStatus(ViewButtonManager.ButtonStatus status, bool force) { }

    public void SetRestartStatus(ViewButtonManager.ButtonStatus status, bool force) =>
        OffersButtons = status != ViewButtonManager.ButtonStatus.Busy;

    public void SetSkipStatus(ViewButtonManager.ButtonStatus status, bool force) { }

    public void HintProgress(float progress) { }

    public void SkipProgress(float progress) { }

    public void ToggleTitleActive(bool active) { }

    private async Task Started()
    {
        await Wait.Seconds(1);
        Game?.OnStartedGame();
    }
}

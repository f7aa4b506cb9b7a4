/*
 * Plays the part of a game's screen when there is none: it counts answers, waits where a screen
 * would animate, and notes when the buttons may be pressed.
 */
using Brelvox.Engine.Time;
using Core;

namespace Brelvox.Questions.Play;

/// <summary>Shows nothing and counts the answers.</summary>
internal sealed class SilentView : QuietView
{
    public int Right { get; private set; }
    public int Wrong { get; private set; }

    public bool OffersButtons { get; private set; }

    public override Task StartCountdown() => Started();

    public override async Task ChangeScore(
        bool correct,
        int newscore,
        int points,
        int correctCount,
        int targetScore,
        bool isBonusQuestion
    )
    {
        if (correct)
            Right++;
        else
            Wrong++;
        // The count has already gone up when this wait begins.
        await Wait.Seconds(1.5);
    }

    /// <summary>
    /// Set it before the countdown's second is over: while it is null, the countdown ends without
    /// starting a game.
    /// </summary>
    public AbstractGameController? Game { get; set; }

    public override void SetRestartStatus(ViewButtonManager.ButtonStatus status, bool force) =>
        OffersButtons = status != ViewButtonManager.ButtonStatus.Busy;

    private async Task Started()
    {
        await Wait.Seconds(1);
        Game?.OnStartedGame();
    }
}

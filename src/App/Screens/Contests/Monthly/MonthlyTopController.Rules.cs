/*
 * Holds the monthly screen's decisions as static functions of plain values, which read neither
 * preferences nor the view. The controller's other methods gather contest data and local marks,
 * pass them in, and turn the answers into buttons, bubbles and animations.
 */
namespace Brelvox.UI.Rivozora;

/// <summary>
/// CanPlay implies CanPractice, and CanViewResult excludes both, because published results disable
/// the buttons.
/// </summary>
public readonly record struct ButtonPresentationState(
    bool ButtonsDisabled,
    bool RequiresPracticeFirst,
    bool CanPractice,
    bool CanPlay,
    bool CanViewResult
);

public enum SpeechBubbleMessageKind
{
    None,
    FinalDay,
    BestUpdated,
    BestNotUpdated,
}

public sealed partial class MonthlyTopController
{
    /// <param name="categoryStatus">0 while today's scored play is still to be made.</param>
    public static ButtonPresentationState EvaluateButtonPresentationState(
        int resultStatus,
        bool hasCategory,
        int categoryStatus,
        bool hasResult,
        bool isMonthlyFirstPlay,
        bool hasCompletedPractice
    )
    {
        // With no results out, a course of status 0 and a first play without practice, practice is
        // open and play is locked; once practice is completed, both are open.
        var isDisabled = resultStatus > 0 || !hasCategory || categoryStatus != 0;
        var requiresPracticeFirst = isMonthlyFirstPlay && !hasCompletedPractice;
        return new ButtonPresentationState(
            isDisabled,
            requiresPracticeFirst,
            CanPractice: !isDisabled,
            CanPlay: !isDisabled && !requiresPracticeFirst,
            CanViewResult: resultStatus > 0 && hasCategory && hasResult
        );
    }

    public static SpeechBubbleMessageKind DetermineSpeechBubbleMessageKind(
        int resultStatus,
        bool hasCategory,
        int categoryStatus,
        bool hasPlayedToday,
        bool isFinalDay,
        bool wasBestUpdatedToday
    )
    {
        // A bubble comments on today's scored play, so it needs one made and results still
        // pending. The final day is checked first and outranks the news about the best.
        if (!hasCategory || resultStatus > 0 || categoryStatus == 0 || !hasPlayedToday)
            return SpeechBubbleMessageKind.None;
        if (isFinalDay)
            return SpeechBubbleMessageKind.FinalDay;
        return wasBestUpdatedToday ? SpeechBubbleMessageKind.BestUpdated : SpeechBubbleMessageKind.BestNotUpdated;
    }

    /// <summary>
    /// A rise in either number is enough; equal values give false, so a play that changes nothing
    /// is not celebrated.
    /// </summary>
    public static bool ShouldAnimateBestResult(
        int currentBestScore,
        int currentBestRank,
        int previousBestScore,
        int previousBestRank
    ) => previousBestScore < currentBestScore || previousBestRank < currentBestRank;
}

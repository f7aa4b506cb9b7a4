/*
 * Keeps in local preferences, for one child in one contest, the outcome of the last saved play and
 * the flags that decide which animations are due. The methods reach the stored values through Of,
 * which ties them to a user and a contest's start date, and then read or write by key prefix.
 * SaveTodayPlayResult stores the play's date beside its flags, and the readers compare that date
 * with the one they are given, so the flags lapse on another day without being erased. The two
 * unlock flags are written together, through SetUnlock.
 */
namespace Brelvox.UI.Rivozora;

/// <summary>What the monthly contest's screen remembers on this computer, for each child and each contest. Dates are the server's texts.</summary>
public sealed class MonthlyTopLocalState : ContestLocalState<MonthlyTopLocalState>, IContestKeys
{
    /// <summary>
    /// These texts are part of the stored keys, so changing one leaves the values already saved on
    /// a computer out of reach.
    /// </summary>
    private const string PlayedDateKeyPrefix = "MONTHLY_TOP_LAST_PLAY_DATE";
    private const string BestUpdatedKeyPrefix = "MONTHLY_TOP_LAST_PLAY_BEST_UPDATED";
    private const string PreviousBestScoreKeyPrefix = "MONTHLY_TOP_PREVIOUS_BEST_SCORE";
    private const string PreviousBestRankKeyPrefix = "MONTHLY_TOP_PREVIOUS_BEST_RANK";
    private const string BestResultAnimationPendingKeyPrefix = "MONTHLY_TOP_BEST_RESULT_ANIMATION_PENDING";
    private const string PlayUnlockAnimationPendingKeyPrefix = "MONTHLY_TOP_PLAY_UNLOCK_ANIMATION_PENDING";
    private const string PlayUnlockAnimationShownKeyPrefix = "MONTHLY_TOP_PLAY_UNLOCK_ANIMATION_SHOWN";

    public static string PracticeCompletedKeyPrefix => "MONTHLY_TOP_PRACTICE_COMPLETED";
    public static string FirstPlayFlowShownKeyPrefix => "MONTHLY_TOP_FIRST_PLAY_FLOW_SHOWN";
    public static string IntroMessageShownKeyPrefix => "MONTHLY_TOP_INTRO_MESSAGE_SHOWN";

    public static void SaveTodayPlayResult(
        int userId,
        string startDate,
        string date,
        bool bestUpdated,
        int previousBestScore,
        int previousBestRank
    )
    {
        var facts = Of(userId, startDate);
        // Without a date nothing at all is written, so an earlier play's values stay whole.
        if (!facts.IsUsable || string.IsNullOrEmpty(date))
            return;
        Preferences.Set(facts.Key(PlayedDateKeyPrefix), date);
        // A new best over 700 points at rank 2 writes 1, 700, 2, 1; a play without a new best
        // writes 0 in the first and last places. The two flags start equal but part later, when
        // the animation has been shown.
        facts.Write(
            (BestUpdatedKeyPrefix, bestUpdated ? 1 : 0),
            (PreviousBestScoreKeyPrefix, previousBestScore),
            (PreviousBestRankKeyPrefix, previousBestRank),
            (BestResultAnimationPendingKeyPrefix, bestUpdated ? 1 : 0)
        );
    }

    /// <summary>
    /// The dates are compared as plain texts, so both must be written in the same format. An empty
    /// date is refused first, so it cannot match a date that was never stored.
    /// </summary>
    public static bool HasPlayedToday(int userId, string startDate, string date) =>
        Of(userId, startDate) is { IsUsable: true } facts
        && !string.IsNullOrEmpty(date)
        && facts.Text(PlayedDateKeyPrefix) == date;

    public static bool WasBestUpdatedToday(int userId, string startDate, string date) =>
        HasPlayedToday(userId, startDate, date) && Of(userId, startDate).IsSet(BestUpdatedKeyPrefix);

    /// <summary>A new best is celebrated on the day of its play only.</summary>
    public static bool TryGetBestResultAnimationState(
        int userId,
        string startDate,
        string date,
        out int previousBestScore,
        out int previousBestRank
    )
    {
        var facts = Of(userId, startDate);
        var isDue = WasBestUpdatedToday(userId, startDate, date) && facts.IsSet(BestResultAnimationPendingKeyPrefix);
        // The old score and rank outlive their day in storage, so they are handed out only while
        // the animation is due.
        previousBestScore = isDue ? facts.Number(PreviousBestScoreKeyPrefix) : 0;
        previousBestRank = isDue ? facts.Number(PreviousBestRankKeyPrefix) : 0;
        return isDue;
    }

    /// <summary>
    /// Only the pending flag falls; WasBestUpdatedToday goes on answering true for that day.
    /// </summary>
    public static void ClearBestResultAnimationPending(int userId, string startDate) =>
        Of(userId, startDate).Write((BestResultAnimationPendingKeyPrefix, 0));

    public static bool ShouldPlayUnlockAnimation(int userId, string startDate) =>
        Of(userId, startDate).IsSet(PlayUnlockAnimationPendingKeyPrefix);

    public static void RequestPlayUnlockAnimation(int userId, string startDate) =>
        SetUnlock(userId, startDate, pending: 1, shown: 0);

    public static void MarkPlayUnlockAnimationShown(int userId, string startDate) =>
        SetUnlock(userId, startDate, pending: 0, shown: 1);

    /// <summary>
    /// Drops a pending request too, because both flags are written as 0.
    /// </summary>
    public static void ClearPlayUnlockAnimationShown(int userId, string startDate) =>
        SetUnlock(userId, startDate, pending: 0, shown: 0);

    /// <summary>A practice counts from its start.</summary>
    public static bool HasCompletedPractice(int userId, string startDate) =>
        Of(userId, startDate).IsSet(PracticeCompletedKeyPrefix);

    /// <summary>
    /// Takes both flags at once so that no caller changes one and forgets the other: 1 and 0 when
    /// requested, 0 and 1 when shown, 0 and 0 when cleared.
    /// </summary>
    private static void SetUnlock(int userId, string startDate, int pending, int shown) =>
        Of(userId, startDate).Write((PlayUnlockAnimationPendingKeyPrefix, pending), (PlayUnlockAnimationShownKeyPrefix, shown));
}

/*
 * Writes the outcome of a child's play in a monthly contest to local preferences, one value per
 * key, and then saves them together. BuildKey makes the keys from a prefix, the user and the
 * contest's start date.
 */
namespace Brelvox.UI.Rivozora;

/// <summary>What the monthly contest's screen remembers on this computer, for each child and each contest.</summary>
public static class MonthlyTopLocalState
{
    private const string PlayedDateKeyPrefix = "MONTHLY_TOP_LAST_PLAY_DATE";
    private const string BestUpdatedKeyPrefix = "MONTHLY_TOP_LAST_PLAY_BEST_UPDATED";
    private const string PreviousBestScoreKeyPrefix = "MONTHLY_TOP_PREVIOUS_BEST_SCORE";
    private const string PreviousBestRankKeyPrefix = "MONTHLY_TOP_PREVIOUS_BEST_RANK";
    private const string BestResultAnimationPendingKeyPrefix = "MONTHLY_TOP_BEST_RESULT_ANIMATION_PENDING";

    /// <param name="startDate">Of the contest, as the server writes it.</param>
    public static void SaveTodayPlayResult(
        int userId,
        string startDate,
        string date,
        bool bestUpdated,
        int previousBestScore,
        int previousBestRank
    )
    {
        // Refuses the whole result when any part of its identity is missing, so no key is made
        // without a real user or contest.
        if (userId < 1 || string.IsNullOrEmpty(startDate) || string.IsNullOrEmpty(date))
            return;
        Preferences.Set(Key(PlayedDateKeyPrefix), date);
        Preferences.Set(Key(BestUpdatedKeyPrefix), bestUpdated ? 1 : 0);
        Preferences.Set(Key(PreviousBestScoreKeyPrefix), previousBestScore);
        Preferences.Set(Key(PreviousBestRankKeyPrefix), previousBestRank);
        Preferences.Set(Key(BestResultAnimationPendingKeyPrefix), bestUpdated ? 1 : 0);
        Preferences.Save();

        // Fixes the user and the contest once, so the five values cannot end up under different
        // ones.
        string Key(string prefix) => BuildKey(prefix, userId, startDate);
    }

    /// <summary>
    /// Prefix P, user 7 and start S give P_7_S. The user keeps children on one computer apart, and
    /// the start date keeps one contest from overwriting another. Readers must build the same text
    /// to find a value.
    /// </summary>
    public static string BuildKey(string prefix, int userId, string startDate) => $"{prefix}_{userId}_{startDate}";
}

namespace Brelvox.UI.Rivozora;

/// <summary>What the world cup's screen remembers on this computer, for each child, each world cup and each of its challenges.</summary>
public static class WorldCupTopLocalState
{
    private const string ProductionPlayDateKeyPrefix = "WORLDCUP_TOP_PRODUCTION_PLAY_DATE";
    private const string ProductionPreviousRankKeyPrefix = "WORLDCUP_TOP_PRODUCTION_PREVIOUS_RANK";
    private const string ProductionCurrentRankKeyPrefix = "WORLDCUP_TOP_PRODUCTION_CURRENT_RANK";
    private const string ProductionUnplaysKeyPrefix = "WORLDCUP_TOP_PRODUCTION_UNPLAYS";
    private const string ProductionRankAnimationPendingKeyPrefix = "WORLDCUP_TOP_PRODUCTION_RANK_ANIMATION_PENDING";
    private const string ProductionPartnerMessagePendingKeyPrefix = "WORLDCUP_TOP_PRODUCTION_PARTNER_MESSAGE_PENDING";

    /// <param name="startDate">Of the world cup, as the server writes it.</param>
    /// <param name="unplays">The challenges that are still to be played.</param>
    public static void SaveProductionPlayResult(
        int userId,
        string startDate,
        int stage,
        string date,
        int previousRank,
        int currentRank,
        IEnumerable<int> unplays
    )
    {
        if (userId < 1 || string.IsNullOrEmpty(startDate) || !IsChallengeStage(stage))
            return;
        Preferences.Set(Key(ProductionPlayDateKeyPrefix), date);
        Preferences.Set(Key(ProductionPreviousRankKeyPrefix), Math.Max(0, previousRank));
        Preferences.Set(Key(ProductionCurrentRankKeyPrefix), Math.Max(0, currentRank));
        Preferences.Set(Key(ProductionUnplaysKeyPrefix), string.Join(',', unplays));
        Preferences.Set(Key(ProductionRankAnimationPendingKeyPrefix), ShouldAnimateRank(currentRank, previousRank) ? 1 : 0);
        Preferences.Set(Key(ProductionPartnerMessagePendingKeyPrefix), 1);
        Preferences.Save();

        string Key(string prefix) => BuildStageKey(prefix, userId, startDate, stage);
    }

    public static bool IsChallengeStage(int stage) => (Stage)stage is >= Stage.challengex and <= Stage.challengez;

    /// <summary>A higher rank is a better one; 0 is none.</summary>
    public static bool ShouldAnimateRank(int currentRank, int previousRank) => currentRank > Math.Max(0, previousRank);

    public static string BuildStageKey(string prefix, int userId, string startDate, int stage) =>
        $"{prefix}_{userId}_{startDate}_{stage}";
}

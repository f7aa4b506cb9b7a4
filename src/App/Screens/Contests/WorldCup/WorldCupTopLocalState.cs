/*
 * Stores flags, ranks and dates in the preferences under keys made of a prefix, the child, the
 * start date and the stage. SaveProductionPlayResult writes the facts of a scored play and raises
 * a flag for the partner's message, and one for the rank animation if the rank rose. The two
 * TryGet methods hand the facts out only while their flag is up and the day matches; the Clear
 * methods lower the flag and leave the facts in place. The unlock animation has its own pair of
 * flags, which SetUnlock writes together. The last played stage is a plain static field, shared by
 * all children until the program ends.
 */
namespace Brelvox.UI.Rivozora;

/// <summary>
/// What the world cup's screen remembers on this computer, for each child, each world cup and each of its challenges. Dates are the server's texts.
/// </summary>
public sealed class WorldCupTopLocalState : ContestLocalState<WorldCupTopLocalState>, IContestKeys
{
    /// <summary>
    /// Pending and shown are written as a pair and are never both 1: a request gives 1 and 0, the
    /// start of the animation 0 and 1, a clear 0 and 0.
    /// </summary>
    private const string PlayUnlockAnimationPendingKeyPrefix = "WORLDCUP_TOP_PLAY_UNLOCK_ANIMATION_PENDING";
    private const string PlayUnlockAnimationShownKeyPrefix = "WORLDCUP_TOP_PLAY_UNLOCK_ANIMATION_SHOWN";
    /// <summary>
    /// One date serves both the rank animation and the partner's message, as IsDue compares it for
    /// either flag.
    /// </summary>
    private const string ProductionPlayDateKeyPrefix = "WORLDCUP_TOP_PRODUCTION_PLAY_DATE";
    private const string ProductionPreviousRankKeyPrefix = "WORLDCUP_TOP_PRODUCTION_PREVIOUS_RANK";
    private const string ProductionCurrentRankKeyPrefix = "WORLDCUP_TOP_PRODUCTION_CURRENT_RANK";
    private const string ProductionUnplaysKeyPrefix = "WORLDCUP_TOP_PRODUCTION_UNPLAYS";
    private const string ProductionRankAnimationPendingKeyPrefix = "WORLDCUP_TOP_PRODUCTION_RANK_ANIMATION_PENDING";
    private const string ProductionPartnerMessagePendingKeyPrefix = "WORLDCUP_TOP_PRODUCTION_PARTNER_MESSAGE_PENDING";

    /// <summary>Never stored: it only brings the child back to the card that it left from.</summary>
    private static int lastPlayedStage;

    public static string PracticeCompletedKeyPrefix => "WORLDCUP_TOP_PRACTICE_COMPLETED";
    public static string FirstPlayFlowShownKeyPrefix => "WORLDCUP_TOP_FIRST_PLAY_FLOW_SHOWN";
    public static string IntroMessageShownKeyPrefix => "WORLDCUP_TOP_INTRO_MESSAGE_SHOWN";

    /// <param name="unplays">The challenges that are still to be played.</param>
    public static void SaveProductionPlayResult(
        int userId,
        string startDate,
        int stage,
        string? date,
        int previousRank,
        int currentRank,
        IEnumerable<int>? unplays
    )
    {
        // Without a usable child, start date and challenge nothing is written, so earlier facts
        // stay as they are.
        if (!CanUseStageKey(userId, startDate, stage))
            return;
        var facts = Of(userId, startDate, stage);
        // An unknown date is stored as empty text, which MatchesDate accepts on any day.
        Preferences.Set(facts.Key(ProductionPlayDateKeyPrefix), date ?? "");
        Preferences.Set(facts.Key(ProductionUnplaysKeyPrefix), SerializeStages(unplays));
        // Written after the date and the stages, so that a raised flag finds them in place. Ranks
        // below 0 become 0: from -1 to 3 is stored as 0 and 3 with the animation pending, while
        // from 5 to 3 leaves it off.
        facts.Write(
            (ProductionPreviousRankKeyPrefix, Math.Max(0, previousRank)),
            (ProductionCurrentRankKeyPrefix, Math.Max(0, currentRank)),
            (ProductionRankAnimationPendingKeyPrefix, ShouldAnimateRank(currentRank, previousRank) ? 1 : 0),
            (ProductionPartnerMessagePendingKeyPrefix, 1)
        );
    }

    public static bool TryGetRankAnimationState(
        int userId,
        string startDate,
        int stage,
        string date,
        out int previousRank,
        out int currentRank
    )
    {
        var facts = Of(userId, startDate, stage);
        // Does not lower the flag. The caller does that with ClearRankAnimationPending, so asking
        // twice gives the same answer.
        var isDue = IsDue(facts, ProductionRankAnimationPendingKeyPrefix, date);
        // When nothing is due both ranks come out as 0, even if old ones are still stored.
        previousRank = isDue ? facts.Number(ProductionPreviousRankKeyPrefix) : 0;
        currentRank = isDue ? facts.Number(ProductionCurrentRankKeyPrefix) : 0;
        return isDue;
    }

    public static void ClearRankAnimationPending(int userId, string startDate, int stage)
    {
        // A stage that is no challenge is ignored, so no flag is written under a key that IsDue
        // would refuse anyway.
        if (IsChallengeStage(stage))
            Of(userId, startDate, stage).Write((ProductionRankAnimationPendingKeyPrefix, 0));
    }

    public static bool TryGetPartnerMessageState(int userId, string startDate, int stage, string date, out int[] unplays)
    {
        var facts = Of(userId, startDate, stage);
        var isDue = IsDue(facts, ProductionPartnerMessagePendingKeyPrefix, date);
        unplays = isDue ? DeserializeStages(facts.Text(ProductionUnplaysKeyPrefix)) : [];
        return isDue;
    }

    public static void ClearPartnerMessagePending(int userId, string startDate, int stage)
    {
        // Lowers only the message's flag; a rank animation of the same play stays due.
        if (IsChallengeStage(stage))
            Of(userId, startDate, stage).Write((ProductionPartnerMessagePendingKeyPrefix, 0));
    }

    /// <summary>
    /// Looks at the pending flag alone. The shown flag has no say in it.
    /// </summary>
    public static bool ShouldPlayUnlockAnimation(int userId, string startDate, int stage) =>
        Of(userId, startDate, stage).IsSet(PlayUnlockAnimationPendingKeyPrefix);

    /// <summary>
    /// Also takes back the shown flag, so a challenge whose animation has played before can get it
    /// again.
    /// </summary>
    public static void RequestPlayUnlockAnimation(int userId, string startDate, int stage) =>
        SetUnlock(Of(userId, startDate, stage), pending: 1, shown: 0);

    public static void MarkPlayUnlockAnimationShown(int userId, string startDate, int stage) =>
        SetUnlock(Of(userId, startDate, stage), pending: 0, shown: 1);

    public static void ClearPlayUnlockAnimationShown(int userId, string startDate, int stage) =>
        SetUnlock(Of(userId, startDate, stage), pending: 0, shown: 0);

    /// <summary>A practice counts from its start, and for all challenges.</summary>
    /// <param name="stage">Also looks for a practice that is stored under this challenge.</param>
    public static bool HasCompletedPractice(int userId, string startDate, int? stage = null) =>
        Of(userId, startDate).IsSet(PracticeCompletedKeyPrefix) || Of(userId, startDate, stage).IsSet(PracticeCompletedKeyPrefix);

    public static void SetLastPlayedStage(int stage)
    {
        // Any other value is dropped and the earlier stage stays; only ClearLastPlayedStage goes
        // back to 0.
        if (IsChallengeStage(stage))
            lastPlayedStage = stage;
    }

    /// <returns>0 for none.</returns>
    public static int GetLastPlayedStage() => lastPlayedStage;

    public static void ClearLastPlayedStage() => lastPlayedStage = 0;

    public static bool IsChallengeStage(int stage) => ((Stage)stage).IsChallenge();

    public static bool CanUseKey(int userId, string startDate) => Of(userId, startDate).IsUsable;

    /// <summary>
    /// Both halves are needed: CanUseKey knows nothing of the stage.
    /// </summary>
    public static bool CanUseStageKey(int userId, string startDate, int stage) =>
        CanUseKey(userId, startDate) && IsChallengeStage(stage);

    /// <summary>A higher rank is a better one; 0 is none.</summary>
    public static bool ShouldAnimateRank(int currentRank, int previousRank) => currentRank > Math.Max(0, previousRank);

    /// <summary>A date that is not known matches any.</summary>
    public static bool MatchesDate(string? savedDate, string? currentDate) =>
        string.IsNullOrEmpty(savedDate) || string.IsNullOrEmpty(currentDate) || savedDate == currentDate;

    /// <summary>
    /// The stages 1 and 3 become "1,3"; null is treated like an empty list. DeserializeStages reads
    /// this form back.
    /// </summary>
    public static string SerializeStages(IEnumerable<int>? stages) => string.Join(',', stages ?? []);

    /// <summary>Skips whatever is no challenge.</summary>
    public static int[] DeserializeStages(string? value) =>
        [.. (value ?? "").Split(',').Select(part => int.TryParse(part, out var stage) ? stage : 0).Where(IsChallengeStage)];

    public static string BuildStageKey(string prefix, int userId, string startDate, int stage) =>
        Of(userId, startDate, stage).Key(prefix);

    /// <summary>
    /// Facts without a stage count as stage 0. The stage, the flag and the date must all agree, so
    /// a flag from another day stays raised but has no effect.
    /// </summary>
    private static bool IsDue(ContestFacts facts, string pendingPrefix, string date) =>
        IsChallengeStage(facts.Stage ?? 0)
        && facts.IsSet(pendingPrefix)
        && MatchesDate(facts.Text(ProductionPlayDateKeyPrefix), date);

    /// <summary>
    /// Writing both flags in one call keeps an old value of the other from staying behind.
    /// </summary>
    private static void SetUnlock(ContestFacts facts, int pending, int shown) =>
        facts.Write((PlayUnlockAnimationPendingKeyPrefix, pending), (PlayUnlockAnimationShownKeyPrefix, shown));
}

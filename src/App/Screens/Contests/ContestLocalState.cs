/*
 * Keeps a child's progress in one contest as numbers in the preferences, where 1 means done and 0
 * means not done. Each call builds a ContestFacts through Of and reads or writes through it. The
 * type argument supplies the key prefixes, so kinds of contest stay apart only as long as their
 * prefixes differ.
 */
namespace Brelvox.UI.Rivozora;

/// <summary>Under which names a kind of contest stores what all kinds remember.</summary>
public interface IContestKeys
{
    static abstract string PracticeCompletedKeyPrefix { get; }
    static abstract string FirstPlayFlowShownKeyPrefix { get; }
    static abstract string IntroMessageShownKeyPrefix { get; }
}

/// <summary>What every contest remembers of a child: that it has practised, and what the partner has told it.</summary>
public abstract class ContestLocalState<TKeys>
    where TKeys : IContestKeys
{
    public static void MarkPracticeCompleted(int userId, string startDate) =>
        Of(userId, startDate).Write((TKeys.PracticeCompletedKeyPrefix, 1));

    public static void ClearPracticeCompleted(int userId, string startDate) =>
        Of(userId, startDate).Write((TKeys.PracticeCompletedKeyPrefix, 0));

    /// <summary>
    /// Also false without a usable child or start date: the flow could not be marked as shown then,
    /// and would return at every showing.
    /// </summary>
    public static bool ShouldPlayFirstPlayFlow(int userId, string startDate) =>
        Of(userId, startDate).IsUnset(TKeys.FirstPlayFlowShownKeyPrefix);

    public static void MarkFirstPlayFlowShown(int userId, string startDate) =>
        Of(userId, startDate).Write((TKeys.FirstPlayFlowShownKeyPrefix, 1));

    /// <summary>
    /// Writes 0 and keeps the key, which is enough because the check above compares the number with
    /// 0.
    /// </summary>
    public static void ClearFirstPlayFlowShown(int userId, string startDate) =>
        Of(userId, startDate).Write((TKeys.FirstPlayFlowShownKeyPrefix, 0));

    public static bool ShouldPlayIntroMessageFlow(int userId, string startDate) =>
        Of(userId, startDate).IsUnset(TKeys.IntroMessageShownKeyPrefix);

    public static void MarkIntroMessageFlowShown(int userId, string startDate) =>
        Of(userId, startDate).Write((TKeys.IntroMessageShownKeyPrefix, 1));

    public static void ClearIntroMessageFlowShown(int userId, string startDate) =>
        Of(userId, startDate).Write((TKeys.IntroMessageShownKeyPrefix, 0));

    /// <summary>
    /// Prefix "p", child 7 and start date "d" give "p_7_d". Usability is not checked here, only
    /// when flags are read or written.
    /// </summary>
    public static string BuildKey(string prefix, int userId, string startDate) => Of(userId, startDate).Key(prefix);

    /// <summary>
    /// A stage adds a fourth part to the key, so what is stored for one challenge does not mix with
    /// the facts of the whole contest.
    /// </summary>
    private protected static ContestFacts Of(int userId, string startDate, int? stage = null) => new(userId, startDate, stage);
}

using static Brelvox.Models.RivozoraResponse;
using LocalState = Brelvox.UI.Rivozora.WorldCupTopLocalState;

namespace Brelvox.UI.Rivozora;

/// <summary>What a challenge's card offers, and which animations it still owes the child.</summary>
/// <param name="ShowResult">It was played: its numbers stand in place of its buttons.</param>
/// <param name="Rank">0 is none.</param>
public readonly record struct WorldCupChallengeActionState(
    bool ShowResult,
    bool CanPractice,
    bool CanPlay,
    bool ShouldPlayUnlockAnimation,
    bool ShouldPlayPlayLoopAnimation,
    bool ShouldPlayPracticeLoopAnimation,
    int Count,
    float AverageSecond,
    int Rank,
    int PreviousRank,
    bool ShouldPlayRankAnimation
)
{
    /// <summary>A child in its first world cup has to practise once, any challenge.</summary>
    public static bool IsPlayUnlocked(int userId, Taikai taikai) =>
        !taikai.is_worldcup_first_play || HasCompletedAnyPractice(userId, taikai);

    /// <summary>One for each challenge. A rank animation that has nothing to show is ticked off on the way.</summary>
    /// <param name="date">Today, as the server says.</param>
    public static WorldCupChallengeActionState[] BuildActionStates(int userId, Taikai taikai, string date)
    {
        var isUnlocked = IsPlayUnlocked(userId, taikai);
        return Array.ConvertAll(taikai.categories, Build);

        WorldCupChallengeActionState Build(Category category)
        {
            var stage = (int)category.stage;
            var isPlayed = category.status > 0;
            var isOpen = taikai.result_status <= 0 && !isPlayed;
            var canPlay = isOpen && isUnlocked;
            var unlocks = canPlay && LocalState.ShouldPlayUnlockAnimation(userId, taikai.start_date, stage);
            var rank = isPlayed ? Math.Max(0, category.rate) : 0;
            var previousRank = rank;
            if (rank >= 1 && LocalState.TryGetRankAnimationState(userId, taikai.start_date, stage, date, out var stored, out _))
            {
                previousRank = stored;
                if (!LocalState.ShouldAnimateRank(rank, previousRank))
                    LocalState.ClearRankAnimationPending(userId, taikai.start_date, stage);
            }
            return new WorldCupChallengeActionState(
                ShowResult: isPlayed,
                CanPractice: isOpen,
                CanPlay: canPlay,
                ShouldPlayUnlockAnimation: unlocks,
                ShouldPlayPlayLoopAnimation: canPlay && !unlocks,
                ShouldPlayPracticeLoopAnimation: isOpen && !isUnlocked,
                category.count,
                category.avg_second,
                rank,
                previousRank,
                ShouldPlayRankAnimation: LocalState.ShouldAnimateRank(rank, previousRank)
            );
        }
    }

    private static bool HasCompletedAnyPractice(int userId, Taikai taikai) =>
        LocalState.HasCompletedPractice(userId, taikai.start_date)
        || taikai.categories.Any(category => LocalState.HasCompletedPractice(userId, taikai.start_date, (int)category.stage));
}

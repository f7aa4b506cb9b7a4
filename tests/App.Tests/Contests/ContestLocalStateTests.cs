/*
 * Pins down which contest results are kept between runs, under which keys, and when they are
 * reported as due. The tests write through the monthly or world cup state class, or straight into
 * Preferences, and then ask the same class with a matching or a differing child, contest, stage or
 * day. All of it rests on shared static storage, so the constructor opens PlayerData before each
 * case.
 */
using Brelvox.Engine.Storage;
using Monthly = Brelvox.UI.Rivozora.MonthlyTopLocalState;
using WorldCup = Brelvox.UI.Rivozora.WorldCupTopLocalState;

namespace Brelvox.Tests.Contests;

public sealed class ContestLocalStateTests
{
    private const string Start = "2026-06-01",
        Today = "2026-06-04";

    public ContestLocalStateTests() => PlayerData.Open(null);

    [Theory]
    [InlineData(0, Start)]
    [InlineData(7, "")]
    public void Without_a_child_or_a_contest_nothing_is_written_and_nothing_is_due(int child, string start)
    {
        Monthly.MarkPracticeCompleted(child, start);
        Monthly.SaveTodayPlayResult(child, start, Today, true, 1, 1);
        WorldCup.SaveProductionPlayResult(child, start, 10, Today, 0, 2, [11]);

        // The keys are spelled out, so a change of their format must be repeated here: Has is also
        // false for a key that is no longer in use.
        Assert.False(Preferences.Has($"MONTHLY_TOP_PRACTICE_COMPLETED_{child}_{start}"));
        Assert.False(Preferences.Has($"MONTHLY_TOP_LAST_PLAY_DATE_{child}_{start}"));
        Assert.False(Preferences.Has($"WORLDCUP_TOP_PRODUCTION_PLAY_DATE_{child}_{start}_10"));
        Assert.False(Monthly.ShouldPlayFirstPlayFlow(child, start) || WorldCup.ShouldPlayIntroMessageFlow(child, start));
    }

    [Fact]
    public void A_new_best_is_due_once_on_its_day_for_its_child_and_contest()
    {
        Monthly.SaveTodayPlayResult(7, Start, Today, true, 1200, 3);

        Assert.Equal((true, 1200, 3), Due(7, Start, Today));
        // Each call changes one part only: the day, the child or the contest.
        Assert.All(
            [Due(7, Start, "2026-06-05"), Due(8, Start, Today), Due(7, "2026-07-01", Today)],
            due => Assert.Equal((false, 0, 0), due)
        );
        Monthly.ClearBestResultAnimationPending(7, Start);
        Assert.Equal(((false, 0, 0), true), (Due(7, Start, Today), Monthly.WasBestUpdatedToday(7, Start, Today)));

        static (bool, int, int) Due(int child, string start, string date) =>
            (Monthly.TryGetBestResultAnimationState(child, start, date, out var score, out var rank), score, rank);
    }

    /// <summary>
    /// A rise is a greater number: 0 to 2 is due, 3 to 2 is not. An empty day matches the stored
    /// one.
    /// </summary>
    [Theory]
    [InlineData(11, 0, 2, Today, true)]
    [InlineData(11, -1, 2, "", true)]
    [InlineData(11, 3, 3, Today, false)]
    [InlineData(11, 3, 2, Today, false)]
    [InlineData(11, -1, 0, Today, false)]
    [InlineData(11, 0, 2, "2026-06-05", false)]
    [InlineData(13, 0, 2, Today, false)]
    public void Only_a_challenges_risen_rank_is_due_and_only_on_its_day(
        int stage,
        int before,
        int now,
        string askedOn,
        bool isDue
    )
    {
        WorldCup.SaveProductionPlayResult(7, Start, stage, Today, before, now, []);

        Assert.Equal(isDue, WorldCup.TryGetRankAnimationState(7, Start, stage, askedOn, out var previous, out var current));
        // A rank stored as -1 is also read back as 0.
        Assert.Equal((0, isDue ? now : 0), (previous, current));
    }

    [Fact]
    public void What_earlier_runs_stored_is_read_as_far_as_it_makes_sense()
    {
        Preferences.Set("WORLDCUP_TOP_PRODUCTION_PARTNER_MESSAGE_PENDING_7_2026-06-01_10", 1);
        // The x and the 5 are dropped on reading, which leaves 11 and 12 in their order.
        Preferences.Set("WORLDCUP_TOP_PRODUCTION_UNPLAYS_7_2026-06-01_10", "11,x,5,12");
        Preferences.Set("WORLDCUP_TOP_PRACTICE_COMPLETED_7_2026-06-01_11", 1);

        Assert.True(WorldCup.TryGetPartnerMessageState(7, Start, 10, Today, out var unplays));
        Assert.Equal([11, 12], unplays);
        Assert.Equal((true, false), (WorldCup.HasCompletedPractice(7, Start, 11), WorldCup.HasCompletedPractice(7, Start, 10)));
        // Without a stage the mark counts for stage 10 too.
        WorldCup.MarkPracticeCompleted(7, Start);
        Assert.True(WorldCup.HasCompletedPractice(7, Start, 10));
    }
}

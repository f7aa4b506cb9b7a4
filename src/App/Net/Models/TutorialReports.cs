/*
 * Reports the plays of the first tutorial to the analytics, and stays silent while
 * TutorialStatus.Progress is None or no analytics instance exists. Start, time-up and finish share
 * Report, which adds the game and the running play count.
 */
namespace Brelvox.Models;

/// <summary>What the analytics hear of the plays of a child's first steps.</summary>
public static class TutorialReports
{
    public static void StageSelectShown()
    {
        if (TutorialStatus.Progress != TutorialStatus.Status.None)
            AnalyticsManager.Instance?.LogEvent(AnalyticsActions.TUTORIAL, "progress", "show_stage_select");
    }

    /// <summary>Counts the play too.</summary>
    public static void GameStarted(string qtype) => Report(AnalyticsActions.GAME_START, qtype, counts: true);

    public static void TimeUp(string qtype) => Report("game_time_up", qtype);

    public static void GameFinished(string qtype)
    {
        Report(AnalyticsActions.GAME_FINISH, qtype);
        // Sent on top of the finish event, and decided by Progress at the moment of the call:
        // moving Progress before or after this call changes which play counts as completion.
        if (TutorialStatus.Progress == TutorialStatus.Status.Finished_PlayFirstTime)
            AnalyticsManager.Instance?.LogEvent(AnalyticsActions.TUTORIAL_COMPLETION);
    }

    private static void Report(string progress, string qtype, bool counts = false)
    {
        // Leaving here also skips GetTutorialGameCount, so a play outside the tutorial is not
        // counted.
        if (TutorialStatus.Progress == TutorialStatus.Status.None || AnalyticsManager.Instance is not { } analytics)
            return;
        analytics.LogEvent(
            AnalyticsActions.TUTORIAL,
            new Dictionary<string, string>
            {
                ["progress"] = progress,
                ["qtype"] = qtype,
                ["tutorial_game_count"] = analytics.GetTutorialGameCount(counts),
            }
        );
    }
}

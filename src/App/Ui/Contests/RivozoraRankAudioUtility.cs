/*
 * Picks a sound name by rank: 0 and below share the first, 5 and above the last, so no rank is
 * without one.
 */
namespace Brelvox.UI.Rivozora;

public static class RivozoraRankAudioUtility
{
    /// <summary>The fanfare of a contest's rank.</summary>
    public static string GetSeName(int rank) =>
        rank switch
        {
            <= 1 => AudioName.SE_WC_1_GOOD,
            2 => AudioName.SE_WC_2_GREAT,
            3 => AudioName.SE_WC_4_EXCELLENT,
            4 => AudioName.SE_WC_5_BRILLIANT,
            _ => AudioName.SE_WC_6_UNBELIEVABLE,
        };
}

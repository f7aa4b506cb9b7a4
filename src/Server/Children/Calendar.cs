using Brelvox.Server.Data;

namespace Brelvox.Server.Children;

/// <summary>Notices when the computer's clock was ahead and has been put right. What was played on days still to come must not use up the real ones.</summary>
public sealed class Calendar(Store store)
{
    /// <summary>The day of a play that counts for none. Its stars and scores stay.</summary>
    public static readonly DateOnly NoDay = DateOnly.MinValue;

    private DateOnly shown;

    /// <summary>To be told before each request.</summary>
    public void TurnTo(DateOnly today)
    {
        if (today == shown)
            return;
        store.InOneGo(() =>
        {
            store.Run($"update play set day = {NoDay} where day > {today} and state <> 'open'");
            // An open one may still be finished, and belongs to the contest or the week it was started in.
            store.Run($"update play set takes_life = 0 where day > {today}");
            // The days themselves stay: a planet's games stand in their order, also after a start with a clock that was behind.
            store.Run($"update planet_game set is_chosen = 0 where since > {today}");
            store.Run($"update school_play set day = {NoDay} where day > {today}");
            return true;
        });
        shown = today;
    }
}

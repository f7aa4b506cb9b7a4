using System.Text.Json.Nodes;
using Brelvox.Server.Web;

namespace Brelvox.Server.Children;

/// <summary>The plays a child has left today and this week. They are counted, not stored: a new day brings new lives by itself.</summary>
public sealed record Lives(bool IsWeekLimit, int LeftToday, int LeftThisWeek)
{
    public bool HasOne => (IsWeekLimit ? LeftThisWeek : LeftToday) > 0;

    public bool AreUsedToday => LeftToday < ServerRules.LivesPerDay;

    /// <summary>0 would tell a child with daily lives that the whole week is over, so it never gets 0.</summary>
    public int ShownForWeek => IsWeekLimit ? LeftThisWeek : Math.Max(1, LeftThisWeek);

    public static Lives Of(Child child, Call call)
    {
        var monday = Week.MondayOf(call.Today);
        int UsedSince(DateOnly day) =>
            (int)
                call.Store.Number(
                    $"select count(*) from play where child = {child.Id} and day >= {day} and day <= {call.Today} and takes_life"
                );
        return new Lives(
            child.IsWeekLimit,
            Math.Max(0, ServerRules.LivesPerDay - UsedSince(call.Today)),
            Math.Max(0, ServerRules.LivesPerWeek - UsedSince(monday))
        );
    }

    /// <summary>One entry for each life of the day: 1 can be used, 0 is spent.</summary>
    public JsonArray ToJson() =>
        Json.List(Enumerable.Range(1, ServerRules.LivesPerDay).Select(life => life <= LeftToday ? 1 : 0));
}

using System.Data.Common;
using System.Text.Json.Nodes;
using Brelvox.Server.Data;
using Brelvox.Server.Web;

namespace Brelvox.Server.Children;

/// <summary>One line of a comparison: a child of this computer and its score.</summary>
public sealed record RankedChild(long Id, string Nickname, string Birthday, int Score)
{
    public static RankedChild Read(DbDataReader row) =>
        new(row.Get<long>("id"), row.Get<string>("nickname"), row.Get<string>("birthday"), row.Get<int>("score"));
}

/// <summary>
/// A child's places among the children of this computer, and nobody else. Who is alone in a list has no place in it.
/// </summary>
public sealed class Rankings
{
    private readonly Child child;
    private readonly DateOnly day;
    private readonly List<RankedChild> all;

    /// <param name="day">Counts for the ages. Of a contest it is the last one, so that no birthday changes a place.</param>
    public Rankings(Child child, DateOnly day, IEnumerable<RankedChild> all)
    {
        this.child = child;
        this.day = day;
        this.all = all.OrderByDescending(other => other.Score).ToList();
    }

    public bool IsChild => IsChildAge(child.Age(day));

    public List<RankedChild> SameAge => child.Age(day) is { } age ? all.Where(other => AgeOf(other) == age).ToList() : [];

    public List<RankedChild> AgeGroup => all.Where(other => IsChildAge(AgeOf(other)) == IsChild).ToList();

    public List<RankedChild> Total => all;

    public List<RankedChild> Children => all.Where(other => IsChildAge(AgeOf(other))).ToList();

    /// <summary>The place in a list from 1; null when the child is not in it, or alone.</summary>
    public int? PlaceIn(List<RankedChild> list) =>
        list.Count > 1 && list.Find(other => other.Id == child.Id) is { } own
            ? 1 + list.Count(other => other.Score > own.Score)
            : null;

    /// <summary>Places among the same age, in the age group and overall.</summary>
    public JsonArray Places() =>
        Json.List(new[] { SameAge, AgeGroup, Total }.Select(list => PlaceIn(list) is { } place ? (JsonNode)place : null));

    private static bool IsChildAge(int? age) => age is null or < ServerRules.AdultAge;

    private int? AgeOf(RankedChild other) => Child.AgeOn(other.Birthday, day);
}

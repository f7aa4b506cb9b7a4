/*
 * Holds one row of the child table and answers what follows from it: age, stars, things already
 * seen, and the user record sent to the client. Requests reach a child through Of, which ties it
 * to the asking account; Of, AtMenu and AllOf all build the record with Read. The record is a
 * snapshot, so after an update it must be loaded again to show the new values. Stars and seen
 * marks are not part of it and are queried at each call.
 */
using System.Data.Common;
using System.Text.Json.Nodes;
using Brelvox.Server.Data;
using Brelvox.Server.Web;

namespace Brelvox.Server.Children;

/// <summary>A child of an account, as the database holds it.</summary>
public sealed record Child(
    long Id,
    long Account,
    int Slot,
    string Nickname,
    string Birthday,
    int Partner,
    int Rocket,
    int RocketColor,
    bool IsLefty,
    bool ShowRanking,
    bool IsWeekLimit,
    DateOnly? LastVisit,
    int? DaysAway,
    int VisitStreak,
    bool IsActive
)
{
    /// <summary>The child a request is about, named by the address or by "user_id". It must belong to the account that asks.</summary>
    public static Child Of(Call call)
    {
        string id = call.Find("user") ?? call.Text("user_id");
        // An id that is no number, an unknown id and a child of another account all end in the
        // same refusal, so callers never get null.
        return
            long.TryParse(id, out long number)
            && call.Store.Row($"select * from child where id = {number} and account = {call.Account}", Read) is { } child
            ? child
            : throw Refusal.NotYours();
    }

    /// <summary>The child that opened the main menu last: the asset host is not told who asks.</summary>
    public static Child? AtMenu(Call call) => call.Store.Row($"select * from child where id = {call.ChildAtMenu}", Read);

    /// <summary>
    /// Ordered by slot; an account without children gives an empty list.
    /// </summary>
    public static List<Child> AllOf(Call call) =>
        call.Store.Rows($"select * from child where account = {call.Account} order by slot", Read);

    /// <summary>Stars over all stages of all games.</summary>
    public int Stars(Store store) => (int)store.Number($"select sum(stars) from best where child = {Id}");

    public int? Age(DateOnly today) => AgeOn(Birthday, today);

    /// <summary>
    /// Works on the birthday text alone, so it needs no Child.
    /// </summary>
    public static int? AgeOn(string birthday, DateOnly today)
    {
        // A birthday that was not given is stored as empty text. It does not parse, and the age is
        // then unknown rather than 0.
        if (!DateOnly.TryParse(birthday, out var born))
            return null;
        int years = today.Year - born.Year;
        // The difference of the years is one too high until the birthday has come: born in October
        // and asked in March ten years on, the difference is 10 and the age 9. Someone born on 29
        // February turns a year older on 28 February in a common year, because AddYears moves the
        // day there.
        return born.AddYears(years) > today ? years - 1 : years;
    }

    /// <summary>Whether the child has met something for the first time; only the first call says yes.</summary>
    public bool SeesFirst(Store store, string what) =>
        store.Run($"insert or ignore into seen (child, what) values ({Id}, {what})") > 0;

    /// <summary>
    /// Only looks and leaves no mark, unlike SeesFirst, so a screen can ask again and again without
    /// using up the first time.
    /// </summary>
    public bool HasSeen(Store store, string what) =>
        store.Number($"select count(*) from seen where child = {Id} and what = {what}") > 0;

    /// <summary>The user record of the replies.</summary>
    public JsonObject ToJson(Call call)
    {
        var lives = Lives.Of(this, call);
        // FreeSlot has the same keys, and the list of slots mixes both, so a key added here
        // belongs there too. days_from_last_login is text: the number as a string, or empty when
        // no value is stored.
        return new JsonObject
        {
            ["user_id"] = Id,
            ["order"] = Slot,
            ["nickname"] = Nickname,
            ["birthday"] = Birthday,
            ["is_active"] = IsActive,
            ["life"] = lives.ToJson(),
            ["week_life"] = lives.ShownForWeek,
            ["star"] = Stars(call.Store),
            ["partner_id"] = Partner,
            ["partner_status"] = 1,
            ["rocket_id"] = Rocket,
            ["rocket_color_id"] = RocketColor,
            ["is_lefty"] = IsLefty,
            ["is_week_limit"] = IsWeekLimit,
            ["continuous_login_days"] = VisitStreak,
            ["days_from_last_login"] = DaysAway?.ToString() ?? "",
            ["show_ranking"] = ShowRanking,
        };
    }

    /// <summary>A slot that waits for a child.</summary>
    public static JsonObject FreeSlot(int slot) =>
        new()
        {
            ["user_id"] = 0,
            ["order"] = slot,
            ["nickname"] = "",
            ["birthday"] = "",
            ["is_active"] = false,
            ["life"] = new JsonArray(),
            ["week_life"] = 0,
            ["star"] = 0,
            ["partner_id"] = 1,
            ["partner_status"] = 2,
            ["rocket_id"] = 1,
            ["rocket_color_id"] = 1,
            ["is_lefty"] = false,
            ["is_week_limit"] = false,
            ["continuous_login_days"] = 0,
            ["days_from_last_login"] = "",
            ["show_ranking"] = false,
        };

    /// <summary>
    /// Columns are found by name, so their order in the table does not matter. The arguments go by
    /// position and must follow the record's parameters: swapping two neighbours of the same type,
    /// such as is_lefty and show_ranking, would still compile. Only last_visit and days_away are
    /// read as values that may be missing.
    /// </summary>
    public static Child Read(DbDataReader row) =>
        new(
            row.Get<long>("id"),
            row.Get<long>("account"),
            row.Get<int>("slot"),
            row.Get<string>("nickname"),
            row.Get<string>("birthday"),
            row.Get<int>("partner"),
            row.Get<int>("rocket"),
            row.Get<int>("rocket_color"),
            row.Get<bool>("is_lefty"),
            row.Get<bool>("show_ranking"),
            row.Get<bool>("is_week_limit"),
            row.Maybe<DateOnly>("last_visit"),
            row.Maybe<int>("days_away"),
            row.Get<int>("visit_streak"),
            row.Get<bool>("is_active")
        );
}

using System.Globalization;
using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Nodes;
using Brelvox.Server.Children;
using Brelvox.Server.Data;
using Brelvox.Server.Games;
using Brelvox.Server.Web;

namespace Brelvox.Server.Areas;

/// <summary>
/// The asset host: small tables that the game keeps a copy of. The partner's lines on the main menu come from `tables/partner_lines.json`.
/// Which lines fit depends on the hour, the season and the child, so that table is not listed among the updates: the game then asks for it at every visit.
/// </summary>
internal static class MasterData
{
    private const string Lines = "main_menu_serifs",
        Texts = "text_main_menu_serifs",
        Constants = "const_values";

    /// <summary>The occasion of a child without a life left.</summary>
    private const string Tired = "tired";

    /// <summary>Besides, it has played today: a week's plays may have been used up before.</summary>
    private const string PlayedOut = "played out";

    /// <summary>In place of the days since the last visit, when there was none.</summary>
    private const int Never = -1;

    public static void Map(Routes routes) =>
        routes.Asset(
            "/Jsons/stg/{table}.json",
            call => new JsonObject
            {
                ["data"] = call.Text("table") switch
                {
                    "updates" => Json.List([Update(Texts), Update(Constants)]),
                    Constants => new JsonArray(),
                    Lines => LinesOfNow(call),
                    Texts => Json.List(AllLines().Select(LineText)),
                    _ => throw Refusal.NotFound("no such table"),
                },
            }
        );

    /// <summary>The game compares the time only with the one it saw last. A mark of the content serves as well, and cannot be forgotten.</summary>
    private static JsonObject Update(string table) =>
        new()
        {
            ["table_name"] = table,
            ["update_at"] = Convert.ToHexStringLower(SHA256.HashData(Tables.Bytes("partner_lines")!))[..16],
        };

    private static JsonElement.ArrayEnumerator AllLines() => Tables.Read("partner_lines").EnumerateArray();

    private static JsonObject LineText(JsonElement line) =>
        new()
        {
            ["key"] = line.GetProperty("key").GetString(),
            ["ja"] = line.GetProperty("ja").GetString(),
            ["en"] = line.GetProperty("en").GetString(),
            ["zh_CN"] = line.GetProperty("zh").GetString(),
        };

    /// <summary>The lines that fit this moment, special ones first, otherwise in a new order at each visit.</summary>
    private static JsonArray LinesOfNow(Call call)
    {
        var child = Child.AtMenu(call);
        string[] occasions = child == null ? [] : Occasions(call, child);
        int daysAway = child == null ? Never : DaysAway(call, child);
        var order = new Random(Seeds.Number(call.Now.ToString("O")));
        return Json.List(
            AllLines()
                .Where(line => Fits(line, call.Now, daysAway, occasions))
                .Select(line => new JsonObject
                {
                    ["priority"] = (Weight(line) * 1000) + order.Next(1000),
                    ["use_ja"] = true,
                    ["use_en"] = true,
                    ["use_zh"] = true,
                    ["use_rindle"] = IsSaidBy(line, 1),
                    ["use_kestle"] = IsSaidBy(line, 2),
                    ["use_wobin"] = IsSaidBy(line, 3),
                    ["animation_type"] = line.GetProperty("animation").GetString(),
                    ["date_format"] = "",
                    ["start_date"] = "",
                    ["end_date"] = "",
                    ["text_type"] = "master",
                    ["detail"] = line.GetProperty("key").GetString(),
                })
        );
    }

    /// <summary>Who comes back from a play has long been welcomed.</summary>
    private static int DaysAway(Call call, Child child) =>
        child.DaysAway is not { } days ? Never
        : Lives.Of(child, call).AreUsedToday ? 0
        : days;

    /// <summary>The game celebrates other planets by itself; that the premium one is open, only the partner tells.</summary>
    private static string[] Occasions(Call call, Child child)
    {
        var lives = Lives.Of(child, call);
        if (!lives.HasOne)
            return lives.AreUsedToday ? [Tired, PlayedOut] : [Tired];
        return child.HasFound(call, Planets.Premium) && !child.HasSeen(call.Store, Menu.PremiumVisit) ? ["new planet"] : [];
    }

    /// <summary>
    /// "occasion" names what a line is for; a tired child is no longer asked what to play.
    /// "first" marks lines for a child's first day, "away" holds the fewest and most days since the last visit,
    /// "hours" and "season" a begin and an end, which may lie beyond midnight or New Year.
    /// </summary>
    private static bool Fits(JsonElement line, DateTime now, int daysAway, string[] occasions)
    {
        if (line.TryGetProperty("occasion", out var own))
            return occasions.Contains(own.GetString());
        if (occasions.Contains(Tired) && IsWelcome(line))
            return false;
        if (line.TryGetProperty("first", out _) && daysAway != Never)
            return false;
        if (line.TryGetProperty("away", out var away) && (daysAway < away[0].GetInt32() || daysAway > away[1].GetInt32()))
            return false;
        return IsWithin(line, "hours", now.ToString("HH:mm", CultureInfo.InvariantCulture))
            && IsWithin(line, "season", now.ToString("MM-dd", CultureInfo.InvariantCulture));
    }

    private static bool IsWithin(JsonElement line, string name, string now)
    {
        if (!line.TryGetProperty(name, out var span))
            return true;
        string from = span[0].GetString()!,
            to = span[1].GetString()!;
        bool isAfterFrom = string.CompareOrdinal(now, from) >= 0,
            isBeforeTo = string.CompareOrdinal(now, to) <= 0;
        return string.CompareOrdinal(from, to) <= 0 ? isAfterFrom && isBeforeTo : isAfterFrom || isBeforeTo;
    }

    /// <summary>A child who was away is welcomed first. One who comes every day would soon know that by heart, and hears all that fits the day.</summary>
    private static int Weight(JsonElement line) =>
        line.TryGetProperty("occasion", out _) ? 4
        : IsWelcome(line) && !IsDaily(line) ? 3
        : IsDaily(line) || line.TryGetProperty("hours", out _) || line.TryGetProperty("season", out _) ? 2
        : 1;

    private static bool IsDaily(JsonElement line) => line.TryGetProperty("away", out var away) && away[1].GetInt32() == 1;

    private static bool IsWelcome(JsonElement line) => line.TryGetProperty("first", out _) || line.TryGetProperty("away", out _);

    private static bool IsSaidBy(JsonElement line, int partner) =>
        !line.TryGetProperty("partner", out var own) || own.GetInt32() == partner;
}

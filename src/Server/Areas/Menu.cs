using System.Text.Json.Nodes;
using Brelvox.Server.Children;
using Brelvox.Server.Web;

namespace Brelvox.Server.Areas;

/// <summary>The main menu and the two game planets.</summary>
internal static class Menu
{
    /// <summary>Marks a child that has been on the premium planet.</summary>
    public const string PremiumVisit = "premium planet";

    public static void Map(Routes routes)
    {
        routes.Post("/users/{user}/menu", Open);
        routes.Get("/users/{user}/menu/1", call => Contents(call, Planets.Main, isOpen: true));
        routes.Get(
            "/users/{user}/menu/2",
            call => Contents(call, Planets.Premium, Child.Of(call).HasFound(call, Planets.Premium))
        );
        routes.Post("/users/{user}/content_shows", Choose);
    }

    private static JsonObject Open(Call call)
    {
        CountVisit(call);
        var child = Child.Of(call);
        call.ChildAtMenu = child.Id;
        Expedition.NoteSeen(call, child);
        new GamePlanet(call, child, Planets.Main).Settle();
        bool isTutorial = IsTutorial(call, child);
        int discovered = isTutorial ? 0 : Discovery(call, child);
        return new JsonObject
        {
            ["user"] = child.ToJson(call),
            ["planets"] = Json.List(Found(call, child, discovered)),
            ["expedition"] =
                (isTutorial || discovered != 0 ? null : Expedition.Return(call, child)) ?? new JsonObject { ["type"] = 0 },
            ["is_tutorial"] = isTutorial,
        };
    }

    /// <summary>The tutorial is due until the first play.</summary>
    private static bool IsTutorial(Call call, Child child) =>
        call.Store.Number($"select count(*) from play where child = {child.Id}") == 0;

    /// <summary>
    /// The first visit of a day fixes how long the child was away; it stays so until tomorrow.
    /// All days are kept, so that a start with a wrong clock hides none of the others.
    /// </summary>
    private static void CountVisit(Call call)
    {
        var child = Child.Of(call);
        if (child.LastVisit == call.Today)
            return;
        // Of data that were repaired, only the last visit may be left.
        var visits = call.Store.Rows(
            $"""
            select day from visit where child = {child.Id} and day <> {call.Today}
            union select last_visit from child where id = {child.Id} and last_visit is not null order by day desc
            """,
            row => row.GetFieldValue<DateOnly>(0)
        );
        var past = visits.Where(day => day < call.Today).ToList();
        int? daysAway =
            past.Count > 0 ? call.Today.DayNumber - past[0].DayNumber
            : visits.Count > 0 ? 0
            : null;
        int streak = 1 + past.TakeWhile((day, index) => day.AddDays(index + 1) == call.Today).Count();
        call.Store.Run($"insert or ignore into visit (child, day) values ({child.Id}, {call.Today})");
        call.Store.Run(
            $"update child set last_visit = {call.Today}, days_away = {daysAway}, visit_streak = {streak} where id = {child.Id}"
        );
    }

    /// <summary>
    /// A planet whose discovery the game celebrates now, or 0. The game follows one such event at each visit, so the others wait for the next one.
    /// </summary>
    private static int Discovery(Call call, Child child) =>
        Array.Find(
            [Planets.Dungeon, Planets.Weekly],
            planet => child.HasFound(call, planet) && child.SeesFirst(call.Store, $"planet {planet}")
        );

    /// <summary>The planets the child has found. One that is missing counts as undiscovered.</summary>
    private static IEnumerable<JsonNode> Found(Call call, Child child, int discovered)
    {
        JsonObject[] all =
        [
            new() { ["id"] = Planets.Main, ["use_life"] = true },
            new() { ["id"] = Planets.Premium, ["use_life"] = true },
            new()
            {
                ["id"] = Planets.Contests,
                ["use_life"] = false,
                ["taikai"] = Contests.Notice(call, child),
            },
            new()
            {
                ["id"] = Planets.Dungeon,
                ["use_life"] = true,
                ["dungeon"] = new JsonObject { ["is_first"] = discovered == Planets.Dungeon },
            },
            new()
            {
                ["id"] = Planets.Challenge,
                ["use_life"] = false,
                ["comet"] = Challenge.Notice(call, child),
            },
            new()
            {
                ["id"] = Planets.Weekly,
                ["use_life"] = true,
                ["extra"] = new JsonObject { ["is_first"] = discovered == Planets.Weekly },
            },
        ];
        return all.Where(planet => child.HasFound(call, planet["id"]!.GetValue<int>()));
    }

    private static JsonObject Contents(Call call, int number, bool isOpen)
    {
        var child = Child.Of(call);
        var planet = new GamePlanet(call, child, number);
        if (isOpen)
            planet.Settle();
        return new JsonObject
        {
            ["user"] = child.ToJson(call),
            ["date"] = Json.Day(call.Today),
            ["is_tutorial"] =
                number == Planets.Main ? IsTutorial(call, child) : isOpen && child.SeesFirst(call.Store, PremiumVisit),
            ["contents"] = Json.List(isOpen ? planet.Contents() : []),
            ["content_candidates"] = Json.List(isOpen ? planet.CandidateContents() : []),
        };
    }

    /// <summary>Puts a game the child has chosen on the planet that offers it.</summary>
    private static JsonObject Choose(Call call)
    {
        var child = Child.Of(call);
        string qtype = call.Text("q_type");
        if (GamePlanet.Of(call, child, qtype) != null)
            return new JsonObject();

        int[] open = child.HasFound(call, Planets.Premium) ? [Planets.Main, Planets.Premium] : [Planets.Main];
        var planet =
            open.Select(number => new GamePlanet(call, child, number)).FirstOrDefault(planet => planet.Offers(qtype))
            ?? throw Refusal.NotOpen("the game is not offered today");
        planet.Choose(qtype);
        return new JsonObject();
    }
}

using System.Text.Json.Nodes;
using Brelvox.Server.Children;
using Brelvox.Server.Web;

namespace Brelvox.Server.Areas;

/// <summary>The main menu and the two game planets.</summary>
internal static class Menu
{
    private const int FoundGame = 1;

    public static void Map(Routes routes)
    {
        routes.Post("/users/{user}/menu", Open);
        routes.Get("/users/{user}/menu/1", call => Contents(call, GamePlanet.Main, isOpen: true));
        routes.Get("/users/{user}/menu/2", call => Contents(call, GamePlanet.Premium, GamePlanet.IsPremiumOpen(call, Child.Of(call))));
        routes.Post("/users/{user}/content_shows", Choose);
    }

    private static JsonObject Open(Call call)
    {
        CountVisit(call);
        var child = Child.Of(call);
        call.ChildAtMenu = child.Id;
        new GamePlanet(call, child, GamePlanet.Main).Settle();
        bool isTutorial = IsTutorial(call, child);
        return new JsonObject
        {
            ["user"] = child.ToJson(call),
            ["planets"] = Planets(call, child),
            ["expedition"] = (isTutorial ? null : BringTreasure(call, child)) ?? new JsonObject { ["type"] = 0 },
            ["is_tutorial"] = isTutorial,
        };
    }

    /// <summary>The tutorial is due until the first play.</summary>
    private static bool IsTutorial(Call call, Child child) => call.Store.Number($"select count(*) from play where child = {child.Id}") == 0;

    /// <summary>The first visit of a day fixes how long the child was away; it stays so until tomorrow.</summary>
    private static void CountVisit(Call call)
    {
        var child = Child.Of(call);
        if (child.LastVisit == call.Today) return;
        int? daysAway = child.LastVisit is { } last ? Math.Max(0, call.Today.DayNumber - last.DayNumber) : null;
        int streak = daysAway == 1 ? child.VisitStreak + 1 : 1;
        call.Store.Run($"update child set last_visit = {call.Today}, days_away = {daysAway}, visit_streak = {streak} where id = {child.Id}");
    }

    /// <summary>The planets the child has found. One that is missing counts as undiscovered.</summary>
    private static JsonArray Planets(Call call, Child child)
    {
        var planets = new JsonArray { new JsonObject { ["id"] = GamePlanet.Main, ["use_life"] = true } };
        if (GamePlanet.IsPremiumOpen(call, child)) planets.Add((JsonNode)new JsonObject { ["id"] = GamePlanet.Premium, ["use_life"] = true });
        return planets;
    }

    /// <summary>What the partner found, once its play is over: a new game, which then is on its planet.</summary>
    private static JsonObject? BringTreasure(Call call, Child child)
    {
        long play = call.Store.Number($"select id from play where child = {child.Id} and expedition = 'away' and (state <> 'open' or day < {call.Today})");
        if (play == 0) return null;
        call.Store.Run($"update play set expedition = 'back' where id = {play}");

        long finds = call.Store.Number($"select count(*) from play where child = {child.Id} and expedition = 'back'");
        bool isPremium = GamePlanet.IsPremiumOpen(call, child) && finds % ServerRules.PremiumFindEvery == 0;
        if (new GamePlanet(call, child, isPremium ? GamePlanet.Premium : GamePlanet.Main).Find() is not { } found) return null;
        return new JsonObject
        {
            ["type"] = FoundGame,
            ["treasure"] = new JsonObject { ["q_type"] = found.QType, ["kind"] = found.Kind, ["url"] = "" },
        };
    }

    private static JsonObject Contents(Call call, int number, bool isOpen)
    {
        var child = Child.Of(call);
        var planet = new GamePlanet(call, child, number);
        if (isOpen) planet.Settle();
        return new JsonObject
        {
            ["user"] = child.ToJson(call),
            ["date"] = call.Today.ToString("yyyy-MM-dd"),
            ["is_tutorial"] = number == GamePlanet.Main ? IsTutorial(call, child) : isOpen && child.SeesFirst(call.Store, "premium planet"),
            ["contents"] = Json.List(isOpen ? planet.Contents() : []),
            ["content_candidates"] = Json.List(isOpen ? planet.CandidateContents() : []),
        };
    }

    /// <summary>Puts a game the child has chosen on the planet that offers it.</summary>
    private static JsonObject Choose(Call call)
    {
        var child = Child.Of(call);
        string qtype = call.Text("q_type");
        if (GamePlanet.Of(call, child, qtype) != null) return new JsonObject();

        int[] open = GamePlanet.IsPremiumOpen(call, child) ? [GamePlanet.Main, GamePlanet.Premium] : [GamePlanet.Main];
        var planet = open.Select(number => new GamePlanet(call, child, number)).FirstOrDefault(planet => planet.Offers(qtype))
            ?? throw Refusal.NotOpen("the game is not offered today");
        planet.Choose(qtype);
        return new JsonObject();
    }
}

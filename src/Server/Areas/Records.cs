/*
 * Builds the replies of the records screens: a summary over the planets and a detailed list for
 * one of them. Both start from Lists, which lays down the user and the four lists; Top asks it for
 * planet 0, so the lists stay empty, and then adds play counts and open flags. The counts come
 * from the play table, where the area and the state decide what counts.
 */
using System.Text.Json.Nodes;
using Brelvox.Server.Children;
using Brelvox.Server.Web;

namespace Brelvox.Server.Areas;

/// <summary>What a child has reached on each planet.</summary>
internal static class Records
{
    public static void Map(Routes routes)
    {
        routes.Get("/users/{user}/seiseki/top", Top);
        routes.Get(
            "/users/{user}/seiseki/{planet}",
            call => Lists(call, Child.Of(call), call.Number("planet", Planets.Main, Planets.Weekly))
        );
    }

    private static JsonObject Top(Call call)
    {
        var child = Child.Of(call);
        var reply = Lists(call, child, planet: 0);
        reply["date"] = Json.Day(call.Today);
        // Each name makes two keys: "zindo" gives "zindo_play_count" and "is_zindo_open". All the
        // counts are queried while the array is built, before the first pass.
        foreach (
            var (name, planet, plays) in new[]
            {
                ("zindo", Planets.Main, GamePlays(call, child, Planets.Main)),
                ("premium", Planets.Premium, GamePlays(call, child, Planets.Premium)),
                ("dungeon", Planets.Dungeon, Climbs(call, child)),
                ("taikai", Planets.Contests, Plays(call, child, PlayArea.Contests)),
                ("extra", Planets.Weekly, Plays(call, child, PlayArea.Weekly)),
            }
        )
        {
            reply[name + "_play_count"] = plays;
            reply[$"is_{name}_open"] = child.HasFound(call, planet);
        }
        // Stands outside the loop because this planet reports medals instead of a number of plays.
        reply["comet_medal_count"] = Challenge.MedalCount(call, child);
        reply["is_comet_open"] = child.HasFound(call, Planets.Challenge);
        return reply;
    }

    /// <summary>The four lists every reply has; a planet fills its own, and 0 fills none.</summary>
    private static JsonObject Lists(Call call, Child child, int planet) =>
        new()
        {
            ["user"] = child.ToJson(call),
            ["contents"] = Json.List(planet is Planets.Main or Planets.Premium ? Games(new GamePlanet(call, child, planet)) : []),
            ["taikais"] = Json.List(planet == Planets.Contests ? Contests.History(call, child) : []),
            ["dungeons"] = Json.List(planet == Planets.Dungeon ? Dungeon.Records(call, child) : []),
            ["extra_contents"] = Json.List(planet == Planets.Weekly ? Weekly.Records(call, child) : []),
        };

    /// <summary>The games that were found, then a nameless place for each that is still to be found.</summary>
    private static IEnumerable<JsonNode> Games(GamePlanet planet)
    {
        var found = planet.Contents();
        // Unknown is called once for each place, not shared: every place gets its own order
        // number, and a JSON node can have only one parent.
        var toCome = Enumerable.Range(0, planet.GamesToCome()).Select(_ => GameRecord.Unknown());
        // The numbering runs on through both parts. With 3 games found and 2 to come, order_num
        // goes from 1 to 5 and can_play is true for the first 3.
        foreach (var (index, game) in found.Concat(toCome).Index())
        {
            game["order_num"] = index + 1;
            // Here it says whether the record can be opened, not whether the game can be played today.
            game["can_play"] = index < found.Count;
            yield return game;
        }
    }

    /// <summary>
    /// Only finished plays count here; open and stopped ones are left out.
    /// </summary>
    private static long Plays(Call call, Child child, string area) =>
        call.Store.Number($"select count(*) from play where child = {child.Id} and area = {area} and state = 'finished'");

    /// <summary>A climb that was stopped counts too: its rooms stay cleared.</summary>
    private static long Climbs(Call call, Child child) =>
        call.Store.Number(
            $"select count(*) from play where child = {child.Id} and area = {PlayArea.Dungeon} and state <> 'open'"
        );

    /// <summary>
    /// Both game planets store their plays under the same area, so the planet has to come from
    /// planet_game. The join needs the child as well as the game: by game alone, the rows of other
    /// children would multiply the count. A play whose game has no planet_game row for this child
    /// is not counted.
    /// </summary>
    private static long GamePlays(Call call, Child child, int planet) =>
        call.Store.Number(
            $"""
            select count(*) from play join planet_game on planet_game.child = play.child and planet_game.q_type = play.q_type
            where play.child = {child.Id} and area = {PlayArea.Planets} and state = 'finished' and planet = {planet}
            """
        );
}

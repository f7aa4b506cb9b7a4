using System.Text.Json.Nodes;
using Brelvox.Server.Comets;
using Brelvox.Server.Pictures;
using Brelvox.Server.Web;

namespace Brelvox.Server.Children;

/// <summary>
/// What the partner brings from an expedition: a game, a riddle on a sheet, or a tower. There is always another riddle, so it never comes back with nothing.
/// A play's "expedition" is "away", then "back" with a game, "riddle" or "tower".
/// Games and towers stay with the child. A riddle is nowhere but in the reply, so it comes again until the child has seen it.
/// </summary>
internal static class Expedition
{
    /// <summary>The menu's request names the riddle that the child has just seen.</summary>
    public static void NoteSeen(Call call, Child child)
    {
        if (call.Find("seen_expedition") is { } play)
            call.Store.Run(
                $"update play set expedition = 'riddle' where child = {child.Id} and id = {play} and expedition = 'away'"
            );
    }

    /// <returns>Null while nobody is due back. The partner returns once its play is over.</returns>
    public static JsonObject? Return(Call call, Child child)
    {
        long play = call.Store.Number(
            $"select id from play where child = {child.Id} and expedition = 'away' and (state <> 'open' or day < {call.Today})"
        );
        if (play == 0)
            return null;
        long games = Returns(call, child, "back"),
            riddles = Returns(call, child, "riddle"),
            towers = Returns(call, child, "tower");
        var turn = ServerRules.Finds[(games + riddles + towers) % ServerRules.Finds.Length];
        var (with, treasure) =
            (turn == Find.Tower ? Tower(call, child) : null)
            ?? (turn == Find.Riddle ? null : Game(call, child, games + 1))
            ?? Riddle(call, (int)riddles);
        if (with == "riddle")
            treasure["id"] = play;
        else
            call.Store.Run($"update play set expedition = {with} where id = {play}");
        return treasure;
    }

    private static long Returns(Call call, Child child, string with) =>
        call.Store.Number($"select count(*) from play where child = {child.Id} and expedition = {with}");

    /// <returns>Null when the child knows all games.</returns>
    private static (string, JsonObject)? Game(Call call, Child child, long count)
    {
        bool isPremium = child.HasFound(call, Planets.Premium) && count % ServerRules.PremiumFindEvery == 0;
        return new GamePlanet(call, child, isPremium ? Planets.Premium : Planets.Main).Find() is var (qtype, kind)
            ? ("back", Treasure(Find.Game, qtype, kind))
            : null;
    }

    private static (string, JsonObject)? Tower(Call call, Child child) =>
        child.HasFound(call, Planets.Dungeon) && Children.Tower.FindAnother(call, child) is { } tower
            ? ("tower", Treasure(Find.Tower, tower.QType))
            : null;

    private static (string, JsonObject) Riddle(Call call, int number) =>
        ("riddle", Treasure(Find.Riddle, url: Gallery.Address(call, CometPictures.RiddleName(number, call.Language))));

    private static JsonObject Treasure(Find type, string qtype = "", string kind = "", string url = "") =>
        new()
        {
            ["type"] = (int)type,
            ["treasure"] = new JsonObject
            {
                ["q_type"] = qtype,
                ["kind"] = kind,
                ["url"] = url,
            },
        };
}

/*
 * Serves the map of towers and carries a climb through its plays. Prepare hands out the rooms,
 * Start opens a play through PlayReport, and Stop or Finish turns the answers sent with the call
 * into a new count of cleared rooms. The tower holds that count between plays, so the next play
 * continues from it. Start files the tower under the play's q_type and stage, and Stop and Finish
 * look it up by these, not by the request. A fully cleared tower takes no new play until a reset
 * puts its count back to 0.
 */
using System.Text.Json.Nodes;
using Brelvox.Server.Children;
using Brelvox.Server.Games;
using Brelvox.Server.Pictures;
using Brelvox.Server.Web;

namespace Brelvox.Server.Areas;

/// <summary>The dungeon: towers of fifty rooms, climbed over several plays. A cleared tower brings the next one.</summary>
internal static class Dungeon
{
    public static void Map(Routes routes)
    {
        routes.Get("/users/{user}/menu/5", Top);
        routes.Get("/dungeons/{q_type}/{number}/{user}", Prepare);
        routes.Post("/dungeons/start", Start);
        routes.Post("/dungeons/stop", Stop);
        routes.Post("/dungeons/finish", Finish);
        // A tower at 30 of 50 rooms is refused, one at 50 passes. With call.EverythingOpen a tower
        // can be reset midway as well.
        routes.Post(
            "/dungeon_resets",
            call =>
            {
                var child = Child.Of(call);
                var tower = Asked(call, child);
                // Asked again because the answer was lost, it stands at 0 already.
                if (tower.Cleared > 0 && !tower.IsCleared && !call.EverythingOpen)
                    throw Refusal.NotOpen("the tower is not cleared yet");
                tower.Keep(call, child, cleared: 0);
                return new JsonObject();
            }
        );
    }

    /// <summary>The towers of the records screen.</summary>
    public static IEnumerable<JsonNode> Records(Call call, Child child) =>
        Tower
            .OpenTo(call, child)
            .Select(tower => new JsonObject
            {
                ["q_type"] = tower.QType,
                ["number"] = tower.Number,
                ["clear_count"] = tower.Best,
                ["total_count"] = ServerRules.RoomsPerTower,
            });

    private static JsonObject Top(Call call)
    {
        var child = Child.Of(call);
        return new JsonObject
        {
            ["user"] = child.ToJson(call),
            ["date"] = Json.Day(call.Today),
            ["dungeon"] = new JsonObject
            {
                ["is_tutorial"] = child.SeesFirst(call.Store, "dungeon map"),
                ["dungeons"] = Json.List(Tower.OpenTo(call, child).Select(tower => OnMap(call, tower))),
            },
        };
    }

    /// <summary>
    /// can_play mirrors the IsCleared check in Start, so the two must change together, or the map
    /// offers a tower that Start refuses.
    /// </summary>
    private static JsonObject OnMap(Call call, Tower tower) =>
        new()
        {
            ["q_type"] = tower.QType,
            ["number"] = tower.Number,
            ["is_new"] = tower.IsNew,
            ["can_play"] = !tower.IsCleared,
            ["clear_count"] = tower.Best,
            ["total_count"] = ServerRules.RoomsPerTower,
            ["current_clear_count"] = tower.Cleared,
            ["thumbnail"] = Gallery.Address(call, Gallery.TowerName(tower)),
        };

    /// <summary>
    /// For calls that name the tower themselves. A tower that is not found ends in a refusal, so
    /// callers need no null check.
    /// </summary>
    private static Tower Asked(Call call, Child child) =>
        Tower.Find(call, child, call.Text("q_type"), call.Number("number", 1))
        ?? throw Refusal.NotOpen("the tower is not open yet");

    private static JsonObject Prepare(Call call)
    {
        var child = Child.Of(call);
        var tower = Asked(call, child);
        var game = call.Games.Questions(tower.QType)!;
        // The first stage's rule holds whatever the tower's number. PlayContent.Of is not given
        // that number, so it is added to the content afterwards.
        var rule = ServerRules.Stages[0];
        var content = PlayContent.Of(tower.QType, "dungeon", rule, game.PointsOn(rule), tower.Rooms(game));
        content["number"] = tower.Number;
        content["current_clear_count"] = tower.Cleared;
        return content;
    }

    private static JsonObject Start(Call call)
    {
        var child = Child.Of(call);
        var tower = Asked(call, child);
        // The tower's number is passed as the play's stage, which is how Stop and Finish find the
        // tower again.
        return PlayReport.Start(
            call,
            child,
            PlayArea.Dungeon,
            tower.QType,
            tower.Number,
            takesLife: true,
            check: () =>
            {
                child.MustHaveFound(call, Planets.Dungeon);
                if (tower.IsCleared)
                    throw Refusal.NotOpen("the tower must be reset first");
            }
        );
    }

    /// <summary>Whoever stops keeps the rooms won until then: the next play goes on from there.</summary>
    private static JsonObject Stop(Call call)
    {
        var child = Child.Of(call);
        var play = PlayReport.Of(call, child, PlayArea.Dungeon);
        // A play in another state, or one whose tower is no longer found, leaves the count
        // untouched, but the call still goes on to PlayReport.Stop.
        if (play.State == "open" && Tower.Find(call, child, play.QType, play.Stage) is { } tower)
            tower.Keep(call, child, tower.ClearedWith(call.Games.Questions(tower.QType)!, Answer.AllOf(call)));
        return PlayReport.Stop(call, child, PlayArea.Dungeon);
    }

    private static JsonObject Finish(Call call)
    {
        var child = Child.Of(call);
        int score = PlayReport.Score(call);
        var answers = Answer.AllOf(call);
        return PlayReport.Finish(
            call,
            child,
            PlayArea.Dungeon,
            play =>
            {
                var tower = Tower.Find(call, child, play.QType, play.Stage) ?? throw Refusal.NotOpen("the tower is gone");
                int cleared = tower.ClearedWith(call.Games.Questions(tower.QType)!, answers);
                // Must be read before Keep, because the new count may open another tower.
                var towersBefore = Tower.OpenTo(call, child);
                tower.Keep(call, child, cleared);
                // The old count serves as the index of the first new tower: with 3 open before and
                // 4 after, index 3 is the new one. This needs OpenTo to list new towers last. If
                // none opened, next is null and the reply carries "" and 0.
                var next = Tower.OpenTo(call, child).ElementAtOrDefault(towersBefore.Count);

                var reply = new PlayResult(score, 0, 1, 0) { AllStars = child.Stars(call.Store) }.ToJson();
                reply["q_type"] = tower.QType;
                reply["number"] = tower.Number;
                // The tower object was read before Keep, so its Best may be lower than the rooms
                // just cleared.
                reply["clear_count"] = Math.Max(tower.Best, cleared);
                reply["current_clear_count"] = cleared;
                // Counts on Keep leaving this object as it was: a climb from 10 to 18 rooms
                // reports 10 here and 18 above.
                reply["last_current_count"] = tower.Cleared;
                reply["total_count"] = ServerRules.RoomsPerTower;
                reply["next_q_type"] = next?.QType ?? "";
                reply["next_number"] = next?.Number ?? 0;
                return reply;
            }
        );
    }
}

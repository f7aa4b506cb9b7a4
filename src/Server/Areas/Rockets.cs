using System.Text.Json.Nodes;
using Brelvox.Server.Children;
using Brelvox.Server.Web;

namespace Brelvox.Server.Areas;

/// <summary>The rockets a child earns with its stars.</summary>
internal static class Rockets
{
    public static void Map(Routes routes)
    {
        routes.Get("/users/{user}/rockets", call => List(call, Child.Of(call)));
        routes.Post(
            "/users/{user}/rockets",
            call =>
            {
                var child = Child.Of(call);
                int color = call.Number("rocket_color_id", 1, ServerRules.RocketColors);
                call.Store.Run($"update child set rocket = {Earned(call, child)}, rocket_color = {color} where id = {child.Id}");
                return List(call, child);
            }
        );
    }

    /// <summary>The rocket a request names, when the child has earned it.</summary>
    public static int Earned(Call call, Child child)
    {
        int rocket = call.Number("rocket_id", 1, ServerRules.RocketStars.Length);
        return rocket <= CountFor(child.Stars(call.Store)) ? rocket : throw Refusal.NotOpen("the rocket is not earned yet");
    }

    /// <summary>How many rockets that many stars have brought; also the number of the newest.</summary>
    public static int CountFor(int stars) => ServerRules.RocketStars.Count(needed => stars >= needed);

    private static JsonObject List(Call call, Child child)
    {
        int stars = child.Stars(call.Store);
        var rockets = ServerRules.RocketStars.Select(
            (needed, index) =>
                new JsonObject
                {
                    ["rocket_id"] = index + 1,
                    ["stars"] = needed,
                    ["is_active"] = stars >= needed,
                }
        );
        return new JsonObject { ["rockets"] = Json.List(rockets) };
    }
}

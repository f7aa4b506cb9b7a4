using System.Text.Json.Nodes;
using Brelvox.Server.Web;

namespace Brelvox.Server.School;

/// <summary>The event server of the boss prototype. Whoever waits on its socket hears of the next start that the teacher orders.</summary>
internal static class BossEvent
{
    public static void Map(Routes routes, ServerOptions options)
    {
        routes.Asset("/api/values", _ => new JsonArray(SchoolFile.Boss));
        routes.Socket("/user", _ => line => Attend(line, options.DataFolder));
    }

    private static async Task Attend(Line line, string folder)
    {
        var bygone = LastOrder(folder);
        await line.Send("welcome");
        while (Classroom.Parse(await line.Receive())?["type"]?.ToString() != "registeruser") { }
        while (true)
        {
            if (LastOrder(folder) is { } order && order != bygone)
            {
                // The event counts its stages from 0.
                await line.Send($"start, {order.Stage - 1}");
                break;
            }
            await Task.Delay(Classroom.BetweenLooks, line.Ended);
        }
        // Hanging up at once could cut off the announcement.
        await Task.Delay(Timeout.Infinite, line.Ended);
    }

    private static Order? LastOrder(string folder) => SchoolFile.TryRead(folder)?.Orders.GetValueOrDefault(SchoolFile.Boss);
}

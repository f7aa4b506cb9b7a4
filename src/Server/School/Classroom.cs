using System.Collections.Concurrent;
using System.Text.Json;
using System.Text.Json.Nodes;
using Brelvox.Server.Data;
using Brelvox.Server.Web;

namespace Brelvox.Server.School;

/// <summary>
/// The lesson's socket. It looks at the teacher's order again and again, and tells each pupil what that pupil doesn't know yet: so one who
/// comes late joins in, and one whose line dropped neither starts twice nor misses the stop.
/// </summary>
internal sealed class Classroom
{
    public static readonly TimeSpan BetweenLooks = TimeSpan.FromSeconds(0.1);

    /// <summary>A pupil needs this long to get back to the menu.</summary>
    private static readonly TimeSpan AfterStop = TimeSpan.FromSeconds(1);

    private readonly ServerOptions options;
    private readonly Dictionary<string, PupilStatus> statuses = [];

    /// <summary>The lesson that each login has begun to play, by its token.</summary>
    private readonly ConcurrentDictionary<string, Order?> joined = new();

    /// <summary>A lesson that nobody stopped last time must not pull in today's class.</summary>
    private readonly Order? forgotten;

    private Classroom(ServerOptions options)
    {
        this.options = options;
        forgotten = ReadOrder(otherwise: null);
    }

    public static void Map(Routes routes, ServerOptions options) => routes.Socket("/cable", new Classroom(options).Admit);

    private Func<Line, Task> Admit(Call call)
    {
        string token = call.Find("token") ?? "";
        return ClassAccounts.OfToken(call, token) is (var id, { Active: true })
            ? line => Attend(line, id, token)
            : throw Refusal.NotSignedIn();
    }

    private async Task Attend(Line line, string id, string token)
    {
        try
        {
            await line.Send("""{"type":"welcome"}""");
            while (Parse(await line.Receive())?["command"]?.ToString() != "subscribe") { }
            await line.Send("""{"type":"confirm_subscription"}""");
            var seat = new Seat(id, token) { Told = joined.GetValueOrDefault(token) };
            await await Task.WhenAny(Listen(line, seat), Instruct(line, seat));
        }
        finally
        {
            Note(id, last => (last ?? new PupilStatus("")) with { Status = "Offline" });
        }
    }

    private async Task Listen(Line line, Seat seat)
    {
        while (true)
        {
            if (Parse(Parse(await line.Receive())?["data"]?.ToString()) is not { } data || data["status"] is not { } status)
                continue;
            if ($"{status}" == "Countdown")
                joined[seat.Token] = seat.Told;
            Note(
                seat.Id,
                _ => new PupilStatus(
                    string.Concat($"{status}".Where(char.IsAsciiLetter).Take(20)),
                    (int)Number(data["score"]),
                    (int)Number(data["questions"]),
                    (int)Number(data["cleared_questions"]),
                    Number(data["time"])
                )
            );
        }
    }

    private async Task Instruct(Line line, Seat seat)
    {
        if (seat.Told != null)
            await Say(line, new JsonObject { ["type"] = "tell_me_status" });
        while (true)
        {
            var order = ReadOrder(otherwise: seat.Told);
            if (seat.Told != null && seat.Told != order)
            {
                await Say(line, new JsonObject { ["type"] = "lesson_stop" });
                joined[seat.Token] = seat.Told = null;
                await Task.Delay(AfterStop, line.Ended);
            }
            else if (order != null && order != seat.Told && order != forgotten)
            {
                seat.Told = order;
                await Say(line, StartOf(order));
            }
            await Task.Delay(BetweenLooks, line.Ended);
        }
    }

    private static JsonObject StartOf(Order order) =>
        new()
        {
            ["type"] = "lesson_start",
            ["qtype"] = order.Qtype,
            ["stage"] = $"{order.Stage}",
        };

    private static Task Say(Line line, JsonObject message) => line.Send(new JsonObject { ["message"] = message }.ToJsonString());

    private Order? ReadOrder(Order? otherwise) => SchoolFile.ReadOrder(options.DataFolder, SchoolFile.Lesson, otherwise);

    private void Note(string id, Func<PupilStatus?, PupilStatus> change)
    {
        lock (statuses)
        {
            statuses[id] = change(statuses.GetValueOrDefault(id));
            try
            {
                JsonFile.Write(PupilStatus.PathIn(options.DataFolder), statuses);
            }
            catch (Exception error) when (Store.IsDiskTrouble(error))
            {
                options.Log($"Server: the lesson's state could not be written: {error.Message}");
            }
        }
    }

    private static double Number(JsonNode? node) =>
        node is JsonValue value && value.TryGetValue(out double number) && double.IsFinite(number) ? number : 0;

    public static JsonObject? Parse(string? text)
    {
        try
        {
            return JsonNode.Parse(text ?? "", documentOptions: new() { AllowDuplicateProperties = false }) as JsonObject;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private sealed record Seat(string Id, string Token)
    {
        /// <summary>The lesson whose start this pupil was sent last.</summary>
        public Order? Told { get; set; }
    }
}

using System.Text.Json;
using System.Text.Json.Nodes;
using Brelvox.Server.Data;
using Brelvox.Server.Web;

namespace Brelvox.Server.School;

/// <summary>
/// The lesson's socket. It looks at the teacher's file again and again, and tells each pupil what that pupil doesn't know yet: so one who
/// comes late joins in, and one whose line dropped neither starts twice nor misses the stop. Whose login counts no more is hung up on.
/// </summary>
internal sealed class Classroom
{
    public static readonly TimeSpan BetweenLooks = TimeSpan.FromSeconds(0.1);

    /// <summary>A pupil needs this long to get back to the menu.</summary>
    private static readonly TimeSpan AfterStop = TimeSpan.FromSeconds(1);

    /// <summary>Whoever comes back later has come to another lesson.</summary>
    private static readonly TimeSpan LongestBreak = TimeSpan.FromHours(1);

    private readonly ServerOptions options;

    /// <summary>Many lines change it: only <see cref="Note"/> touches it.</summary>
    private readonly ClassRegister register;

    /// <summary>Logged in before this server started.</summary>
    private readonly HashSet<string> oldLogins;

    /// <summary>The account of each open line: several windows may share one.</summary>
    private readonly List<string> present = [];

    private Classroom(ServerOptions options)
    {
        this.options = options;
        register = ClassRegister.ReadAfterEnd(options.DataFolder);
        if (options.Clock.GetUtcNow() - register.LastChange > LongestBreak)
            register.Logins.Clear();
        oldLogins = [.. register.Logins.Keys];
        if (SchoolFile.TryRead(options.DataFolder) is { Accounts.Count: > 0 })
            Note(() => { });
    }

    public static void Map(Routes routes, ServerOptions options) => routes.Socket("/cable", new Classroom(options).Admit);

    private Func<Line, Task> Admit(Call call)
    {
        string token = call.Find("token") ?? "";
        return ClassAccounts.OfToken(call, token) is (var id, { Active: true } account)
            ? line => Attend(line, new Seat(id, account.Salt, Convert.ToHexString(Secrets.OfToken(token))))
            : throw Refusal.NotSignedIn();
    }

    private async Task Attend(Line line, Seat seat)
    {
        await line.Send("""{"type":"welcome"}""");
        while (Parse(await line.Receive())?["command"]?.ToString() != "subscribe") { }
        Note(() => Enter(seat));
        try
        {
            await line.Send("""{"type":"confirm_subscription"}""");
            await await Task.WhenAny(Listen(line, seat), Instruct(line, seat));
        }
        finally
        {
            Note(() => Leave(seat));
        }
    }

    private void Enter(Seat seat)
    {
        present.Add(seat.Id);
        if (oldLogins.Contains(seat.Login))
            register.LeftOver = null;
        register.Logins.TryAdd(seat.Login, null);
        seat.Told = register.Logins[seat.Login];
    }

    private void Leave(Seat seat)
    {
        present.Remove(seat.Id);
        if (!present.Contains(seat.Id))
            register.Pupils[seat.Id] = StatusOf(seat) with { Status = PupilStatus.Offline };
    }

    private async Task Listen(Line line, Seat seat)
    {
        while (true)
            if (Parse(Parse(await line.Receive())?["data"]?.ToString()) is { } data && data["status"] is { } status)
                Note(() => Hear(seat, string.Concat($"{status}".Where(char.IsAsciiLetter).Take(20)), data));
    }

    private void Hear(Seat seat, string status, JsonObject data)
    {
        var pupil = StatusOf(seat);
        if (status == PupilStatus.Countdown)
        {
            register.Logins[seat.Login] = seat.Told;
            pupil = new PupilStatus(status, Lesson: seat.Told);
        }
        // Only a play tells numbers. They stay while its window is away, or closed.
        else if (data.ContainsKey("score"))
            pupil = pupil with
            {
                Score = (int)Number(data["score"]),
                Questions = (int)Number(data["questions"]),
                ClearedQuestions = (int)Number(data["cleared_questions"]),
                Time = Number(data["time"]),
            };
        register.Pupils[seat.Id] = pupil with { Status = seat.Told == null ? WithoutLesson(status) : status };
    }

    /// <summary>A game goes on answering for the last play when a stop has led it back to the menu.</summary>
    private static string WithoutLesson(string status) =>
        status is PupilStatus.Playing or PupilStatus.Countdown ? PupilStatus.Waiting : status;

    private async Task Instruct(Line line, Seat seat)
    {
        if (seat.Told != null)
            await Say(line, new JsonObject { ["type"] = "tell_me_status" });
        while (true)
        {
            if (SchoolFile.TryRead(options.DataFolder) is { } school)
            {
                if (!seat.IsOf(school))
                    return;
                await Follow(line, seat, school.Orders.GetValueOrDefault(SchoolFile.Lesson));
            }
            await Task.Delay(BetweenLooks, line.Ended);
        }
    }

    private async Task Follow(Line line, Seat seat, Order? order)
    {
        if (seat.Told != null && seat.Told != order?.Id)
        {
            await Say(line, new JsonObject { ["type"] = "lesson_stop" });
            Note(() => Stop(seat));
            await Task.Delay(AfterStop, line.Ended);
        }
        else if (order != null && order.Id != seat.Told && order.Id != register.LeftOver)
        {
            seat.Told = order.Id;
            await Say(line, StartOf(order));
        }
    }

    private void Stop(Seat seat)
    {
        register.Logins[seat.Login] = seat.Told = null;
        var pupil = StatusOf(seat);
        register.Pupils[seat.Id] = pupil with { Status = WithoutLesson(pupil.Status) };
    }

    private static JsonObject StartOf(Order order) =>
        new()
        {
            ["type"] = "lesson_start",
            ["qtype"] = order.Qtype,
            ["stage"] = $"{order.Stage}",
        };

    private static Task Say(Line line, JsonObject message) => line.Send(new JsonObject { ["message"] = message }.ToJsonString());

    private PupilStatus StatusOf(Seat seat) => register.Pupils.GetValueOrDefault(seat.Id) ?? new PupilStatus(PupilStatus.Waiting);

    private void Note(Action change)
    {
        lock (register)
        {
            change();
            register.LastChange = options.Clock.GetUtcNow();
            try
            {
                register.Write(options.DataFolder);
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

    /// <param name="Login">The hash of the token.</param>
    private sealed record Seat(string Id, byte[] Salt, string Login)
    {
        /// <summary>The lesson whose start this pupil was sent last.</summary>
        public string? Told { get; set; }

        /// <summary>The account is still there and switched on, and has the password of this login.</summary>
        public bool IsOf(SchoolFile school) =>
            school.Accounts.GetValueOrDefault(Id) is { Active: true } account && Secrets.Same(account.Salt, Salt);
    }
}

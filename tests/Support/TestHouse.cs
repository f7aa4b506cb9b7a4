/*
 * Runs a real local server on a temporary folder and lets tests talk to it over HTTP. TestHouse
 * writes the question files and starts the server when it is first asked for; its sign-up methods
 * hand out a TestClient that carries the session token. A play goes through two requests: the
 * start gives a StartedPlay, whose token and reply then fill the form of the final report. Replies
 * come back as JSON nodes, which the JsonReading methods read by name. Disposing of the house ends
 * the server and deletes the folder.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Text.Json.Nodes;
using Brelvox.Server;

namespace Brelvox.Tests;

/// <summary>A server with a few made-up games, its own data folder and a clock turned by hand.</summary>
public sealed class TestHouse : IAsyncDisposable
{
    public const int GameCount = 24;

    private readonly string folder = Directory.CreateTempSubdirectory("server-test-").FullName;
    /// <summary>
    /// Null until the Server property is first read, and again after a restart.
    /// </summary>
    private LocalServer? server;

    public TestHouse(bool withGames = true)
    {
        if (withGames)
            foreach (string qtype in Games)
                WriteQuestions(qtype);
    }

    /// <summary>
    /// Two digits each, from "game01" to "game24".
    /// </summary>
    public static IEnumerable<string> Games => Enumerable.Range(1, GameCount).Select(number => $"game{number:00}");

    public HandClock Clock { get; } = HandClock.OnAMonday;

    public string DataFolder => Path.Combine(folder, "data");

    /// <summary>Set it for other games than made-up ones.</summary>
    public string GamesFolder
    {
        // An object initializer runs after the constructor, so made-up games land in this default
        // folder even when another one is set. A later WriteQuestions goes to the folder that was
        // set.
        get => field ?? Path.Combine(folder, "games");
        init;
    }

    public bool AsksSurvey { get; init; } = true;

    public ConcurrentQueue<string> Log { get; } = [];

    /// <summary>The e-mails that the server has written, the newest last.</summary>
    public string[] Letters =>
        Path.Combine(DataFolder, "outbox") is var outbox && Directory.Exists(outbox)
            ? [.. Directory.GetFiles(outbox).Order().Select(File.ReadAllText)]
            : [];

    /// <summary>
    /// Reading this starts the server if none is running, so the init properties are all set by
    /// then. The log queue, the clock and the folders are the same for each server that this house
    /// starts.
    /// </summary>
    public LocalServer Server =>
        server ??= LocalServer.Start(
            new ServerOptions
            {
                DataFolder = DataFolder,
                GamesFolder = GamesFolder,
                Clock = Clock,
                AsksSurvey = AsksSurvey,
                Log = Log.Enqueue,
            }
        );

    /// <summary>Ends the server; the next use of it starts a new one on the same data.</summary>
    public async Task Restart()
    {
        if (server != null)
            await server.DisposeAsync();
        // Makes the next read of Server start a new one. A TestClient from before keeps the
        // address that it was given.
        server = null;
    }

    public async Task<TestClient> SignUp()
    {
        var client = new TestClient(Server.Address);
        // Goes out without a session header, as the token is still empty; the reply brings the one
        // that later requests carry.
        var account = await client.Post("/sign_up", ("id", ""), ("num", ""), ("apps_flyer_id", "x"));
        client.Token = account.Text("token");
        return client;
    }

    /// <summary>A new account with one child, who has been to the menu.</summary>
    public async Task<(TestClient Client, int Child)> NewChild(string birthday = "")
    {
        var client = await SignUp();
        int child = await client.CreateChild(1, "Mika", birthday);
        await client.Post($"/users/{child}/menu", ("", ""));
        return (client, child);
    }

    /// <summary>A child with a record that would take weeks to play.</summary>
    public async Task<(TestClient Client, int Child)> NewChildWithStars(int stars, string birthday = "")
    {
        var (client, child) = await NewChild(birthday);
        // Given on the server object itself, not by a request, so no plays have to be reported.
        Server.GiveStars(child, stars);
        return (client, child);
    }

    /// <summary>
    /// Writes questions for numbers 1 to 100, perNumber of each: by default 300, from
    /// "game01_001_1" to "game01_100_3" for game01. Calling it again for the same game replaces its
    /// file.
    /// </summary>
    public void WriteQuestions(string qtype, int perNumber = 3)
    {
        string game = Path.Combine(GamesFolder, "Family", qtype);
        Directory.CreateDirectory(game);
        var questions = Enumerable
            .Range(1, 100)
            .SelectMany(number =>
                Enumerable
                    .Range(1, perNumber)
                    .Select(item =>
                        (JsonNode)
                            new JsonObject
                            {
                                ["sortingnum"] = number,
                                ["name"] = $"{qtype}_{number:000}_{item}",
                                ["predict_score"] = 0.5,
                            }
                    )
            );
        File.WriteAllText(
            Path.Combine(game, "questions.json"),
            new JsonObject { ["qtype"] = qtype, ["questions"] = new JsonArray([.. questions]) }.ToJsonString()
        );
    }

    public async ValueTask DisposeAsync()
    {
        if (server != null)
            await server.DisposeAsync();
        // Comes after the server has ended, since a running one could still be using files in
        // here. The folder goes with all its data, so nothing can be read from it afterwards.
        Directory.Delete(folder, recursive: true);
    }
}

/// <summary>A clock that moves only when told to.</summary>
public sealed class HandClock(DateTime start) : TimeProvider
{
    /// <summary>A new one that shows an ordinary school day, at nine in the morning.</summary>
    public static HandClock OnAMonday => new(new DateTime(2026, 5, 4, 9, 0, 0));

    /// <summary>
    /// Changing this moves the time for whoever holds this clock, a running server included. Its
    /// kind must not be Local, unless the machine itself is at UTC: GetUtcNow gives it a zero
    /// offset, which DateTimeOffset refuses for a local time with another one.
    /// </summary>
    public DateTime Now { get; set; } = start;

    /// <summary>Where it hangs. <see cref="Now"/> is local time only as long as this is UTC.</summary>
    public TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Utc;

    public override TimeZoneInfo LocalTimeZone => Zone;

    /// <summary>
    /// Takes Now as UTC whatever the zone: with Now at 9:00 and a zone nine hours ahead, local time
    /// is 18:00.
    /// </summary>
    public override DateTimeOffset GetUtcNow() => new(Now, TimeSpan.Zero);
}

/// <summary>Speaks to the server as the game does: versioned addresses, forms, the session token in its header.</summary>
public sealed class TestClient(Uri address)
{
    /// <summary>
    /// Shared by all clients, so the session token is put on each request and not among the default
    /// headers, where accounts would mix.
    /// </summary>
    private static readonly HttpClient Http = new();

    public string Token { get; set; } = "";

    public string Locale { get; set; } = "en_US";

    /// <summary>Does to each request what the game never would.</summary>
    public Action<HttpRequestMessage>? Spoil { get; init; }

    public async Task<int> CreateChild(int slot, string name, string birthday = "")
    {
        var reply = await Post(
            "/users/create",
            ("order", $"{slot}"),
            ("nickname", name),
            ("birthday", birthday),
            ("show_ranking", "true")
        );
        // The reply lists users, and the new child is found by its slot. Single throws unless
        // exactly one user has that slot.
        return reply.List("users").Single(user => user.Int("order") == slot).Int("user_id");
    }

    /// <summary>Plays a game from start to result; gives the result.</summary>
    public async Task<JsonNode> Play(int child, string qtype, int stage, int score) =>
        await Finish(await Start(child, qtype, stage), score);

    public async Task<StartedPlay> Start(int child, string qtype, int stage, string area = "/play", string? token = null)
    {
        // A caller may pass a token of its own, for instance to send the same start twice;
        // otherwise each start gets a fresh one.
        token ??= Guid.NewGuid().ToString("N");
        var reply = await Post(area + "/start", StartForm(child, qtype, stage, token));
        return new StartedPlay(child, qtype, stage, token, reply);
    }

    public Task<JsonNode> Finish(StartedPlay play, int score, string area = "/play") =>
        Post(area + "/finish", play.Report(score));

    /// <summary>Plays in another area than the planets; the questions answered right are told by name.</summary>
    public Task<JsonNode> PlayIn(string area, int child, string qtype, int stage, int score, params string[] right) =>
        PlayUntil(area + "/finish", child, qtype, stage, score, right);

    /// <param name="end">The route of the last report, such as "/dungeons/stop".</param>
    public async Task<JsonNode> PlayUntil(string end, int child, string qtype, int stage, int score, params string[] right)
    {
        // For "/dungeons/stop" the area is "/dungeons", so the play starts at "/dungeons/start"
        // and the last report goes to "/dungeons/stop".
        string area = end[..end.LastIndexOf('/')];
        string token = Guid.NewGuid().ToString("N");
        // Dungeons take the stage under the name "number" when they start; other areas call it
        // "stage".
        string place = area == "/dungeons" ? "number" : "stage";
        var start = await Post(
            area + "/start",
            ("q_type", qtype),
            ("user_id", $"{child}"),
            ("token", token),
            ("start_at", ""),
            (place, $"{stage}")
        );
        // Names go into the JSON unescaped, so they must hold no quotes or backslashes. With no
        // names the list becomes "[]". The score is sent as given and isn't worked out from these
        // answers.
        string answers = string.Join(
            ',',
            right.Select(name => $$"""{"name":"{{name}}","status":1,"is_hint":false,"second":4.5,"stopped":false,"answer":""}""")
        );
        // Takes the usual report and swaps only its answers field; the rest, with the play id from
        // the start reply, stays as it is.
        var report = new StartedPlay(child, qtype, stage, token, start)
            .Report(score)
            .Select(field => field.Item1 == "answers" ? ("answers", $"[{answers}]") : field);
        return await Post(end, [.. report]);
    }

    public static (string, string)[] StartForm(int child, string qtype, int stage, string token) =>
        [
            ("q_type", qtype),
            ("user_id", $"{child}"),
            ("token", token),
            ("start_at", "2026-05-04 09:00:00"),
            ("stage", $"{stage}"),
        ];

    public async Task<JsonNode> Get(string route) => Read(await Send(HttpMethod.Get, route));

    public async Task<JsonNode> Post(string route, params (string Name, string Value)[] form) =>
        Read(await Send(HttpMethod.Post, route, form));

    /// <summary>The error a refused request brings: its status and code.</summary>
    public async Task<(HttpStatusCode Status, string Code)> Refused(
        HttpMethod method,
        string route,
        params (string Name, string Value)[] form
    )
    {
        // Uses Send and not Post, because Post fails the test on any status but 200. The body has
        // to be JSON with a non-empty message and a code.
        var (status, body) = await Send(method, route, form);
        var error = JsonNode.Parse(body)!;
        Assert.NotEqual(HttpStatusCode.OK, status);
        Assert.NotEmpty(error.Text("message"));
        return (status, error.Text("code"));
    }

    /// <summary>
    /// Returns whatever status comes; Get and Post check it through Read.
    /// </summary>
    public async Task<(HttpStatusCode Status, string Body)> Send(
        HttpMethod method,
        string route,
        params (string Name, string Value)[] form
    )
    {
        // A route without a leading slash, such as "ping", becomes "/v1/ping"; "/Jsons" and
        // "/Pictures" routes stay as they are; others, such as "/sign_up", become
        // "/api/v4/en_US/google/3012004/sign_up" with the default locale.
        string prefix =
            !route.StartsWith('/') ? "/v1/"
            : route.StartsWith("/Jsons") || route.StartsWith("/Pictures") ? ""
            : $"/api/v4/{Locale}/google/3012004";
        using var request = new HttpRequestMessage(method, new Uri(address, prefix + route));
        if (Token.Length > 0)
            request.Headers.Add("X-Zindo-Auth", Token);
        // A form given with another method is left out.
        if (method == HttpMethod.Post)
            request.Content = new FormUrlEncodedContent(form.Select(field => KeyValuePair.Create(field.Name, field.Value)));
        // Runs last, so that it can change the finished request, headers and form included.
        Spoil?.Invoke(request);
        using var response = await Http.SendAsync(request, TestContext.Current.CancellationToken);
        return (response.StatusCode, await response.Content.ReadAsStringAsync(TestContext.Current.CancellationToken));
    }

    private static JsonNode Read((HttpStatusCode Status, string Body) reply)
    {
        // Puts the body into the failure message, so that a failed test shows what the server
        // answered.
        Assert.True(reply.Status == HttpStatusCode.OK, $"{reply.Status}: {reply.Body}");
        return JsonNode.Parse(reply.Body)!;
    }
}

public sealed record StartedPlay(int Child, string QType, int Stage, string Token, JsonNode Reply)
{
    /// <summary>
    /// Reads play_id from the start reply, so it throws if that reply has none. The answers list is
    /// empty here; PlayUntil puts in its own.
    /// </summary>
    public (string, string)[] Report(int score) =>
        [
            ("q_type", QType),
            ("stage", $"{Stage}"),
            ("number", "-1"),
            ("id", $"{Reply.Int("play_id")}"),
            ("currentTime", "0"),
            ("pauseCount", "3"),
            ("score", $"{score}"),
            ("questionsAnswered", "1"),
            ("end_at", "2026-05-04 09:03:00"),
            ("token", Token),
            ("user_num", "1"),
            ("user_id", $"{Child}"),
            ("answers", "[]"),
        ];
}

/// <summary>
/// These throw when the name is missing or the value is of another kind: Int takes 5 but not "5". A
/// test thus stops at the wrong reply and doesn't go on with a default.
/// </summary>
public static class JsonReading
{
    public static int Int(this JsonNode node, string name) => node[name]!.GetValue<int>();

    public static string Text(this JsonNode node, string name) => node[name]!.GetValue<string>();

    public static bool Flag(this JsonNode node, string name) => node[name]!.GetValue<bool>();

    /// <summary>The values of a list as one text, such as "1 1 0".</summary>
    public static string Row(this JsonNode node, string name) =>
        string.Join(' ', node[name]!.AsArray().Select(item => item?.ToJsonString() ?? "-"));

    /// <summary>
    /// The list is a copy, but its nodes still belong to the reply; a JSON null in it stays null.
    /// </summary>
    public static List<JsonNode> List(this JsonNode node, string name) => node[name]!.AsArray().Select(item => item!).ToList();
}

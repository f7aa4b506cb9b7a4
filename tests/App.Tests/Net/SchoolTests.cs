/*
 * Checks the client's side of school use: routes sent to a school's server, a proxy named in a
 * saved file, and a live lesson over a web socket. The first two write a file to DataFiles.Saved
 * and look at the request or answer that follows. The lesson test runs a small server, Teacher,
 * which speaks through Say and collects what the client sends in Heard. Its steps build on one
 * another, because the socket is a shared instance that keeps the state of the lesson.
 */
using System.Collections.Concurrent;
using System.Net.WebSockets;
using System.Text;
using Brelvox.Constants;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.HTTP;
using Brelvox.Managers;
using Microsoft.AspNetCore.Builder;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;

namespace Brelvox.Tests.Net;

public sealed class SchoolTests : IAsyncDisposable
{
    private readonly OnlineGame game = new();

    [Fact]
    public async Task School_routes_go_to_the_school_server_with_their_values_intact()
    {
        await using var school = new NoteTaker();
        // Names the school's server and must be saved before the first school request. The form
        // gets school=true in front, and a request without a form goes out as a GET.
        DataFiles.Saved.WriteText("settings.json", $$"""{"school_server_asia": "{{school.Address}}"}""");
        await game.Do(() => WWWManager.Instance.SendData(new Form { { "account", "1くみ" }, { "password", "a+b" } }, "login"));
        await game.Do(() => WWWManager.Instance.SendData(null, "logout"));
        Assert.Equal(["POST /v1/login school=true&account=1くみ&password=a+b", "GET /v1/logout"], school.Notes);
    }

    [Fact]
    public async Task The_proxy_of_the_file_is_used_and_a_bad_one_is_named()
    {
        await using var proxy = new NoteTaker();
        // Names under .invalid do not resolve, so an answer can come only through the proxy.
        Urls.SERVER_URL = "http://school.invalid";
        // The line break at the end must not spoil the address.
        DataFiles.Saved.WriteText("proxy.txt", proxy.Address + "\n");
        Assert.Equal("{}", (await game.Do(() => new ProxyClient("logout", "").Request())).Text);
        DataFiles.Saved.WriteText("proxy.txt", "no address");
        Assert.Equal(
            new WWWAnswer(null, "Invalid URI", Timeout: true),
            await game.Do(() => new ProxyClient("logout", "").Request())
        );
    }

    [Fact]
    public async Task A_lesson_is_joined_started_asked_about_stopped_and_lost()
    {
        await using var teacher = new Teacher();
        using var log = new HeardLog();
        Urls.SERVER_URL = teacher.Address;
        Preferences.Set(PlayerPrefsKey.TOKEN, "s3cr/et+");
        // The lesson switches to these scenes by itself, so they need builders, even empty ones.
        foreach (var scene in (string[])[SceneName.SCHOOL_ONLINE_GAME, SceneName.SCHOOL_MENU])
            Scenes.Register(scene, _ => { });
        var socket = OnlineLessonSocket.Instance;
        socket.Connect();
        // Query is set after the socket is accepted, so once it is there Say has a line to write
        // to.
        await game.Until(() => teacher.Query != null);
        Assert.Equal("/cable?token=s3cr%2Fet%2B", teacher.Query);

        await Exchange("subscribe", """{"type": "welcome"}""");
        await Exchange("""{"status":"Waiting","action":"status"}""", """{"type": "confirm_subscription", "message": {}}""");
        // Only the last start is valid. The ones before it have a stage that is a number instead
        // of a string, a stage that is no number, unknown games and a stage out of range. The
        // repeated token in several spellings and the very long text are there for the log check
        // at the end.
        await Exchange(
            """{"status":"Countdown","action":"status"}""",
            "rubbish of s3cr/et+",
            """{"type": "hello", "to": ["s3cr\/et+", "s3cr/et\u002B", "s3cr%2fet%2B"]}""",
            $$"""{"type": "hello", "to": "{{new string('x', 900_000)}}"}""",
            """{"type": 7}""",
            Start("\"mix\"", "2"),
            Start("\"mix\"", "\"two\""),
            Start("\"nothing\"", "\"2\""),
            Start("\"Monthly\"", "\"2\""),
            Start("\"mix\"", "\"101\""),
            Start("\"boss\"", "\"2\"")
        );
        await game.Until(() => Scenes.Current == SceneName.SCHOOL_ONLINE_GAME);
        Assert.Equal((true, "boss"), (socket.GameActive, Core.GameLoader.Qtype));

        socket.OnGameStart(() => socket.SendQuestionUpdate(true, 30, 4, 3, 12.5f));
        await Exchange("""{"action":"status","status":"Playing","score":0,"questions":0,"cleared_questions":0,"time":0.0}""");
        // The start sent during a running lesson must draw no answer; an extra one would stay in
        // the queue and fail the next exchange.
        await Exchange(
            """{"action":"status","status":"Finished","score":30,"questions":4,"cleared_questions":3,"time":12.5}""",
            Start("\"mix\"", "\"1\""),
            """{"message": {"type": "tell_me_status"}}"""
        );
        game.World.GoToBackground();
        await Exchange("""{"status":"Paused","action":"status"}""");

        const string Stop = """{"message": {"type": "lesson_stop"}}""";
        // A new start follows the stop at once. The scene must still be the game after the pass
        // below, so the earlier stop may not pull the new lesson back to the menu.
        await Exchange("""{"status":"Countdown","action":"status"}""", Stop, Start("\"mix\"", "\"1\""));
        Hand.Pass(1);
        Assert.Equal((SceneName.SCHOOL_ONLINE_GAME, "mix"), (Scenes.Current, Core.GameLoader.Qtype));
        await teacher.Say(Stop);
        await game.Until(() => !socket.GameActive);
        // As a play does whose countdown ends in this moment.
        SceneLoader.Instance.LoadingGradient(false, 0.3f);
        await game.Until(() => Scenes.Current == SceneName.SCHOOL_MENU);
        var isLost = false;
        // Subscribed before the line is cut, or the event could be missed.
        socket.OnErrorEvent += () => isLost = true;
        teacher.Leave();
        await game.Until(() => isLost);
        // "s3cr" is common to all spellings of the token, and the limit shows that the 900,000
        // characters were not logged in full.
        Assert.DoesNotContain(log.Lines, line => line.Contains("s3cr") || line.Length > 10_000);

        // The values are put in as raw JSON, so callers bring their own quotes: "\"2\"" gives a
        // string and "2" a number.
        static string Start(string qtype, string stage) =>
            $$$"""{"message": {"type": "lesson_start", "qtype": {{{qtype}}}, "stage": {{{stage}}}}}""";

        // Sends the messages, then takes exactly one answer from the queue. Surplus answers stay
        // there and show up in the next exchange.
        async Task Exchange(string answer, params string[] messages)
        {
            foreach (var message in messages)
                await teacher.Say(message);
            string? heard = null;
            await game.Until(() => teacher.Heard.TryDequeue(out heard));
            var frame = Json.TryParseMap(heard)!;
            // The subscription has a command and no data, so the command is compared in its place.
            Assert.Equal(
                ("""{"channel":"RoomChannel"}""", answer),
                (frame.Text("identifier"), frame.Text("data", frame.Text("command")))
            );
        }
    }

    public ValueTask DisposeAsync() => game.DisposeAsync();

    /// <summary>The other end of the lesson's line.</summary>
    private sealed class Teacher : IAsyncDisposable
    {
        private readonly WebApplication app;
        private WebSocket? line;

        public Teacher()
        {
            var builder = WebApplication.CreateSlimBuilder();
            builder.Logging.ClearProviders();
            app = builder.Build();
            app.UseWebSockets();
            app.Run(async http =>
            {
                // Set before Query, which the test waits for.
                line = await http.WebSockets.AcceptWebSocketAsync();
                Query = $"{http.Request.Path}{http.Request.QueryString}";
                var buffer = new byte[4096];
                // A received part counts as a whole message, so this holds for texts of up to 4096
                // bytes. The loop ends when the client closes.
                while (await line.ReceiveAsync(buffer, default) is { MessageType: WebSocketMessageType.Text } part)
                    Heard.Enqueue(Encoding.UTF8.GetString(buffer, 0, part.Count));
            });
            // Port 0 lets the system pick a free one; Address shows it once the app has started.
            app.Urls.Add("http://127.0.0.1:0");
            app.Start();
        }

        public string Address => app.Urls.Single();

        public string? Query { get; private set; }

        /// <summary>
        /// Filled by the server's thread and emptied by the test's, hence the concurrent queue.
        /// </summary>
        public ConcurrentQueue<string> Heard { get; } = [];

        public Task Say(string text) => line!.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, true, default);

        /// <summary>
        /// Drops the connection without the closing handshake, as a lost line would.
        /// </summary>
        public void Leave() => line!.Abort();

        public ValueTask DisposeAsync() => app.DisposeAsync();
    }
}

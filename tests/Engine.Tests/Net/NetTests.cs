/*
 * Sends real requests from Http and SocketLine to a small web server on this machine and compares
 * what both sides saw. The constructor starts a server for each test object, and a request goes to
 * the delegate that the field serve holds at that moment. A test therefore sets serve, directly or
 * through Exchange or AcceptSocket, before the client calls. Until then, Silence leaves a request
 * open until the client gives up.
 */
using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Text;
using Brelvox.Engine.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;

namespace Brelvox.Tests.Net;

public sealed class NetTests : IAsyncDisposable
{
    private const int PatienceMilliseconds = 60_000;

    private readonly WebApplication server;
    private RequestDelegate serve = Silence;

    public NetTests()
    {
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        server = builder.Build();
        server.UseWebSockets();
        // The lambda reads the field at each request, so a test can change the answer while the
        // server runs; passing serve itself would keep Silence.
        server.Run(http => serve(http));
        // Port 0 lets the system choose a free one; after the start, Urls holds the real number,
        // which Address reads.
        server.Urls.Add("http://127.0.0.1:0");
        server.Start();
    }

    private string Address => server.Urls.Single() + "/";

    public ValueTask DisposeAsync() => server.DisposeAsync();

    [Fact]
    public async Task A_form_with_a_file_is_sent_in_parts()
    {
        // The form's own content type must win over the JSON one in the headers.
        var call = new HttpCall(Address)
        {
            Headers = { new("Content-Type", "application/json; charset=UTF-8") },
            Fields = { new("name", "Mika") },
            Files = { new("drawing", "a cat"u8.ToArray(), "cat.png", "image/png") },
        };

        var seen = await Exchange(call, 200, "{}");

        Assert.Matches("(?s)^POST multipart/form-data.*Mika.*image/png.*filename=cat.png.*a cat", seen.Request);
    }

    [Fact]
    public async Task A_form_keeps_the_order_of_its_fields_and_escapes_them()
    {
        var call = new HttpCall(Address)
        {
            Headers = { new("Content-Type", "application/json; charset=UTF-8"), new("X-Zindo-OS", "android") },
        };
        call.Fields.AddRange([new("b", "1&a=2"), new("", ""), new("a", "た ろ+")]);

        var seen = await Exchange(call, 200, "{}");

        // The ampersand and equals sign inside a value become %26 and %3D, a space becomes a plus
        // and a plus %2B; the empty pair stays as a bare equals sign.
        Assert.Equal("POST application/x-www-form-urlencoded android b=1%26a%3D2&=&a=%E3%81%9F+%E3%82%8D%2B", seen.Request);
        Assert.Equal((HttpOutcome.Answered, "{}"), (seen.Reply.Outcome, seen.Reply.Text));
    }

    [Fact]
    public async Task A_get_without_content_still_tells_its_content_type()
    {
        var call = new HttpCall(Address)
        {
            Headers = { new("Content-Type", "application/json; charset=UTF-8"), new("X-Zindo-OS", "android") },
        };

        Assert.Equal("GET application/json; charset=UTF-8 android ", (await Exchange(call, 200, "{}")).Request);
    }

    [Fact]
    public async Task Outcomes_are_told_apart()
    {
        var refused = (await Exchange(new HttpCall(Address), 503, "closed")).Reply;
        Assert.Equal((HttpOutcome.BadStatus, 503, "closed"), (refused.Outcome, refused.Status, refused.Text));

        // Exchange has replaced serve, so the silent answer is put back, and the limit of one
        // second ends the wait.
        serve = Silence;
        var silent = await Http.Send(new HttpCall(Address) { TimeoutSeconds = 1 }, TestContext.Current.CancellationToken);
        Assert.Equal((HttpOutcome.TimedOut, Http.RequestTimeout), (silent.Outcome, silent.Error));

        // Its port is taken, so that no other program can answer there, but it doesn't listen.
        using var deaf = new Socket(SocketType.Stream, ProtocolType.Tcp);
        deaf.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        var nobody = await Http.Send(new HttpCall($"http://{deaf.LocalEndPoint}/"), TestContext.Current.CancellationToken);
        Assert.Equal((HttpOutcome.Failed, Http.CannotConnect), (nobody.Outcome, nobody.Error));

        var noAddress = await Http.Send(new HttpCall("file:///etc/passwd"), TestContext.Current.CancellationToken);
        Assert.Equal((HttpOutcome.Failed, "Invalid URI"), (noAddress.Outcome, noAddress.Error));
    }

    /// <summary>
    /// A null means that /there hears nothing and the call ends with CannotConnect. Even with the
    /// same port, localhost counts as another host than the loopback number in Address: a GET goes
    /// there without its key, and a POST is not followed, not even as a GET. On the asked host, 307
    /// keeps method and form while 302 turns POST into GET. The last row leads back to itself, so
    /// following must end somewhere.
    /// </summary>
    [Theory]
    [InlineData("GET", 302, "there", "there: GET key ")]
    [InlineData("POST", 307, "there", "there: POST key num=1")]
    [InlineData("POST", 302, "there", "there: GET key ")]
    [InlineData("GET", 302, "http://localhost:PORT/there", "there: GET - ")]
    [InlineData("POST", 302, "http://localhost:PORT/there", null)]
    [InlineData("POST", 308, "http://localhost:PORT/there", null)]
    [InlineData("GET", 302, "file:///etc/passwd", null)]
    [InlineData("GET", 302, "/", null)]
    public async Task Only_the_host_that_was_asked_gets_the_headers_and_the_form(
        string method,
        int status,
        string place,
        string? heard
    )
    {
        var there = "";
        serve = async http =>
        {
            if (http.Request.Path == "/there")
                there =
                    $"there: {http.Request.Method} {http.Request.Headers["X-Zindo-Auth"].FirstOrDefault() ?? "-"} {await new StreamReader(http.Request.Body).ReadToEndAsync()}";
            else
                (http.Response.StatusCode, http.Response.Headers.Location) = (
                    status,
                    place.Replace("PORT", $"{new Uri(Address).Port}", StringComparison.Ordinal)
                );
        };
        var call = new HttpCall(Address) { Headers = { new("X-Zindo-Auth", "key") } };
        if (method == "POST")
            call.Fields.Add(new("num", "1"));

        var reply = await Http.Send(call, TestContext.Current.CancellationToken);

        Assert.Equal(heard ?? "", there);
        Assert.Equal(heard is null ? Http.CannotConnect : "", reply.Error);
    }

    [Fact(Timeout = PatienceMilliseconds)]
    public async Task A_socket_gives_its_texts_when_asked_and_tells_when_the_server_is_gone()
    {
        var cancel = TestContext.Current.CancellationToken;
        // The server must be ready to accept before Open is called, or the handshake would meet
        // Silence.
        var accepted = AcceptSocket();
        using var line = new SocketLine();
        await line.Open(Address.Replace("http", "ws", StringComparison.Ordinal));
        Assert.True(line.IsOpen, line.Error);
        var theirs = await accepted.WaitAsync(cancel);

        line.Send("one");
        line.Send("two");
        Assert.Equal("one", await Read(theirs, cancel));
        Assert.Equal("two", await Read(theirs, cancel));
        await theirs.SendAsync(Encoding.UTF8.GetBytes("welcome"), WebSocketMessageType.Text, true, cancel);
        // The text arrives in the background, so Take is asked again until it gives one; null
        // means nothing is waiting.
        await Until(() => line.Take() == "welcome", cancel);
        Assert.Null(line.Take());

        // Closes the server's side without waiting for the client's answer; even this normal end
        // must show up as an error on the line.
        await theirs.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, cancel);
        await Until(() => line.Error != null, cancel);
        Assert.False(line.IsOpen);
    }

    [Fact]
    public async Task A_socket_follows_no_redirect()
    {
        // If the client followed, /there would accept it and no error with 302 could come up.
        serve = async http =>
        {
            if (http.WebSockets.IsWebSocketRequest && http.Request.Path == "/there")
                await http.WebSockets.AcceptWebSocketAsync();
            else
                http.Response.Redirect("/there");
        };
        using var line = new SocketLine();
        await line.Open(Address.Replace("http", "ws", StringComparison.Ordinal));
        Assert.Contains("302", line.Error);
    }

    [Fact]
    public async Task A_socket_to_elsewhere_must_be_encrypted()
    {
        using var line = new SocketLine();
        // The address is not on this machine, unlike in the other socket tests, where plain ws is
        // let through.
        await line.Open("ws://192.0.2.1/");
        Assert.Contains("secure", line.Error);
    }

    private static Task Silence(HttpContext http) => Task.Delay(Timeout.Infinite, http.RequestAborted);

    private async Task<(string Request, HttpReply Reply)> Exchange(HttpCall call, int status, string answer)
    {
        var request = "";
        serve = async http =>
        {
            var body = await new StreamReader(http.Request.Body).ReadToEndAsync();
            // Noted before the answer is written, so request is filled when Send returns.
            request = $"{http.Request.Method} {http.Request.ContentType} {http.Request.Headers["X-Zindo-OS"]} {body}";
            http.Response.StatusCode = status;
            await http.Response.WriteAsync(answer);
        };
        var reply = await Http.Send(call);
        return (request, reply);
    }

    private Task<WebSocket> AcceptSocket()
    {
        var accepted = new TaskCompletionSource<WebSocket>();
        serve = async http =>
        {
            // Works for one connection, as SetResult throws the second time. The handler then
            // stays in Silence, because the socket ends with its request.
            accepted.SetResult(await http.WebSockets.AcceptWebSocketAsync());
            await Silence(http);
        };
        return accepted.Task;
    }

    private static async Task<string> Read(WebSocket socket, CancellationToken cancel)
    {
        var buffer = new byte[100];
        // One receive is enough for these short texts; a message above 100 bytes would come in
        // pieces.
        var part = await socket.ReceiveAsync(buffer, cancel);
        return Encoding.UTF8.GetString(buffer, 0, part.Count);
    }

    private static async Task Until(Func<bool> condition, CancellationToken cancel)
    {
        // Has no limit of its own: the token, cancelled by the test's Timeout, ends the wait.
        while (!condition())
            await Task.Delay(1, cancel);
    }
}

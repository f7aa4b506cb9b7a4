using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Text;
using Brelvox.Engine.Net;

namespace Brelvox.Tests.Net;

public sealed class NetTests : IDisposable
{
    private readonly HttpListener server = new();
    private readonly string address;

    public NetTests()
    {
        address = $"http://127.0.0.1:{FreePort()}/";
        server.Prefixes.Add(address);
        server.Start();
    }

    public void Dispose() => server.Close();

    [Fact]
    public async Task A_form_with_a_file_is_sent_in_parts()
    {
        var call = new HttpCall(address)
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
        var call = new HttpCall(address)
        {
            Headers = { new("Content-Type", "application/json; charset=UTF-8"), new("X-Zindo-OS", "android") },
        };
        call.Fields.AddRange([new("b", "1&a=2"), new("", ""), new("a", "た ろ+")]);

        var seen = await Exchange(call, 200, "{}");

        Assert.Equal("POST application/x-www-form-urlencoded android b=1%26a%3D2&=&a=%E3%81%9F+%E3%82%8D%2B", seen.Request);
        Assert.Equal((HttpOutcome.Answered, "{}"), (seen.Reply.Outcome, seen.Reply.Text));
    }

    [Fact]
    public async Task A_get_without_content_still_tells_its_content_type()
    {
        var call = new HttpCall(address)
        {
            Headers = { new("Content-Type", "application/json; charset=UTF-8"), new("X-Zindo-OS", "android") },
        };

        Assert.Equal("GET application/json; charset=UTF-8 android ", (await Exchange(call, 200, "{}")).Request);
    }

    [Fact]
    public async Task Outcomes_are_told_apart()
    {
        var refused = (await Exchange(new HttpCall(address), 503, "closed")).Reply;
        Assert.Equal((HttpOutcome.BadStatus, 503, "closed"), (refused.Outcome, refused.Status, refused.Text));

        var silent = await Http.Send(new HttpCall(address) { TimeoutSeconds = 1 }, TestContext.Current.CancellationToken);
        Assert.Equal((HttpOutcome.TimedOut, Http.RequestTimeout), (silent.Outcome, silent.Error));

        var nobody = await Http.Send(new HttpCall($"http://127.0.0.1:{FreePort()}/"), TestContext.Current.CancellationToken);
        Assert.Equal((HttpOutcome.Failed, Http.CannotConnect), (nobody.Outcome, nobody.Error));

        var noAddress = await Http.Send(new HttpCall("file:///etc/passwd"), TestContext.Current.CancellationToken);
        Assert.Equal((HttpOutcome.Failed, "Invalid URI"), (noAddress.Outcome, noAddress.Error));
    }

    [Fact]
    public async Task A_socket_gives_its_texts_when_asked_and_tells_when_the_server_is_gone()
    {
        var accepted = AcceptSocket();
        using var line = new SocketLine();
        await line.Open(address.Replace("http", "ws", StringComparison.Ordinal));
        Assert.True(line.IsOpen, line.Error);
        var theirs = await accepted;

        line.Send("one");
        line.Send("two");
        Assert.Equal("one", await Read(theirs));
        Assert.Equal("two", await Read(theirs));
        await theirs.SendAsync(Encoding.UTF8.GetBytes("welcome"), WebSocketMessageType.Text, true, CancellationToken.None);
        await Until(() => line.Take() == "welcome");
        Assert.Null(line.Take());

        await theirs.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, CancellationToken.None);
        await Until(() => line.Error != null);
        Assert.False(line.IsOpen);
    }

    [Fact]
    public async Task A_socket_to_elsewhere_must_be_encrypted()
    {
        using var line = new SocketLine();
        await line.Open("ws://192.0.2.1/");
        Assert.Contains("secure", line.Error);
    }

    private async Task<(string Request, HttpReply Reply)> Exchange(HttpCall call, int status, string answer)
    {
        var sending = Http.Send(call);
        var context = await server.GetContextAsync();
        var body = await new StreamReader(context.Request.InputStream).ReadToEndAsync();
        var request =
            $"{context.Request.HttpMethod} {context.Request.ContentType} {context.Request.Headers["X-Zindo-OS"]} {body}";
        context.Response.StatusCode = status;
        context.Response.Close(Encoding.UTF8.GetBytes(answer), willBlock: true);
        return (request, await sending);
    }

    private async Task<WebSocket> AcceptSocket() => (await (await server.GetContextAsync()).AcceptWebSocketAsync(null)).WebSocket;

    private static async Task<string> Read(WebSocket socket)
    {
        var buffer = new byte[100];
        var part = await socket.ReceiveAsync(buffer, CancellationToken.None);
        return Encoding.UTF8.GetString(buffer, 0, part.Count);
    }

    private static async Task Until(Func<bool> condition)
    {
        for (var tries = 0; !condition(); tries++)
        {
            Assert.True(tries < 500);
            await Task.Delay(10, TestContext.Current.CancellationToken);
        }
    }

    private static int FreePort()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }
}

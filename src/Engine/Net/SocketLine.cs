using System.Collections.Concurrent;
using System.Net.WebSockets;
using System.Text;

namespace Brelvox.Engine.Net;

/// <summary>A WebSocket that the game asks once a frame: nothing of it runs between two frames.</summary>
public sealed class SocketLine : IDisposable
{
    private const int LongestMessage = 1 << 20;
    private readonly ClientWebSocket socket = new();
    private readonly CancellationTokenSource closing = new();
    private readonly ConcurrentQueue<string> received = new();
    private HttpMessageInvoker? way;
    private Task sending = Task.CompletedTask;

    /// <summary>What broke the connection, or null.</summary>
    public string? Error { get; private set; }

    /// <summary>True once the server has accepted the connection, and as long as it stands.</summary>
    public bool IsOpen => socket.State == WebSocketState.Open && Error == null;

    /// <summary>Ends when the connection is open or has failed (see <see cref="Error"/>). Unencrypted lines are for this computer only.</summary>
    public async Task Open(string url)
    {
        try
        {
            var address = new Uri(url);
            if (address.Scheme != Uri.UriSchemeWss && !(address.Scheme == Uri.UriSchemeWs && address.IsLoopback))
                throw new UriFormatException("The address is not a secure WebSocket.");
            // What the class does is for the server that was asked. And a school's proxy can't reach this computer's own.
            way = new HttpMessageInvoker(new SocketsHttpHandler { AllowAutoRedirect = false, UseProxy = !address.IsLoopback });
            await socket.ConnectAsync(address, way, closing.Token).ConfigureAwait(false);
            _ = Receive();
        }
        catch (Exception e) when (IsLineTrouble(e))
        {
            Fail(e);
        }
    }

    /// <summary>The next text, if one has come.</summary>
    public string? Take() => received.TryDequeue(out var text) ? text : null;

    /// <summary>Texts leave in the order given.</summary>
    public void Send(string text) => sending = SendAfter(sending, Encoding.UTF8.GetBytes(text));

    public void Dispose()
    {
        closing.Cancel();
        socket.Dispose();
        way?.Dispose();
    }

    private async Task SendAfter(Task earlier, byte[] text)
    {
        await earlier.ConfigureAwait(false);
        if (!IsOpen)
            return;
        try
        {
            await socket.SendAsync(text, WebSocketMessageType.Text, endOfMessage: true, closing.Token).ConfigureAwait(false);
        }
        catch (Exception e) when (IsLineTrouble(e))
        {
            Fail(e);
        }
    }

    private async Task Receive()
    {
        var buffer = new byte[4096];
        using var message = new MemoryStream();
        try
        {
            while (true)
            {
                var part = await socket.ReceiveAsync(buffer, closing.Token).ConfigureAwait(false);
                if (part.MessageType == WebSocketMessageType.Close)
                    throw new IOException("The server closed the connection.");
                message.Write(buffer, 0, part.Count);
                if (message.Length > LongestMessage)
                    throw new IOException("A message was too long.");
                if (!part.EndOfMessage)
                    continue;
                if (part.MessageType == WebSocketMessageType.Text)
                    received.Enqueue(Encoding.UTF8.GetString(message.GetBuffer(), 0, (int)message.Length));
                message.SetLength(0);
            }
        }
        catch (Exception e) when (IsLineTrouble(e))
        {
            Fail(e);
        }
    }

    private void Fail(Exception e)
    {
        if (!closing.IsCancellationRequested)
            Error ??= e.Message;
    }

    private static bool IsLineTrouble(Exception e) =>
        e
            is WebSocketException
                or IOException
                or OperationCanceledException
                or ObjectDisposedException
                or InvalidOperationException
                or UriFormatException;
}

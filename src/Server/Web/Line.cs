/*
 * Wraps an accepted WebSocket so that a talk deals in whole texts. Receive gathers the parts of a
 * text in one buffer that belongs to the line, so calls of it must not overlap.
 */
using System.Net.WebSockets;
using System.Text;

namespace Brelvox.Server.Web;

/// <summary>A WebSocket that carries short texts. Once it has ended, every call throws; <see cref="Routes.Socket"/> expects that.</summary>
public sealed class Line(WebSocket socket, CancellationToken ended)
{
    private readonly byte[] buffer = new byte[4096];

    public CancellationToken Ended => ended;

    public Task Send(string text) => socket.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, true, ended);

    public async Task<string> Receive()
    {
        // Parts of 3000 and 1096 bytes still make a text if the second ends it; with the buffer
        // full and no end, the loop stops and throws.
        for (int length = 0; length < buffer.Length; )
        {
            var part = await socket.ReceiveAsync(buffer.AsMemory(length), ended);
            if (part.MessageType == WebSocketMessageType.Close)
                break;
            length += part.Count;
            if (part.EndOfMessage)
                return Encoding.UTF8.GetString(buffer, 0, length);
        }
        throw new WebSocketException("The line was closed, or a text was too long.");
    }
}

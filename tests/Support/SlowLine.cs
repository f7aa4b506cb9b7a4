using System.Collections.Concurrent;
using Brelvox.Engine.Net;

namespace Brelvox.Tests;

/// <summary>The server does what one route asks, but the game hears of it only when this is disposed of. Its time goes on meanwhile.</summary>
public sealed class SlowLine : IDisposable
{
    private readonly ConcurrentQueue<HeldReply> held = new();

    public SlowLine(string route) =>
        Http.Courier = reply =>
        {
            if (reply.Call.Url.EndsWith(route, StringComparison.Ordinal))
                held.Enqueue(reply);
            else
                reply.HandOver();
        };

    public bool IsHolding => !held.IsEmpty;

    public void Dispose()
    {
        Http.Courier = null;
        while (held.TryDequeue(out var reply))
            reply.HandOver();
    }
}

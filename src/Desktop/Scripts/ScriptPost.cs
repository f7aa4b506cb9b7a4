using System.Collections.Concurrent;
using Brelvox.Engine.Net;
using Brelvox.Engine.Time;

namespace Brelvox.Desktop;

/// <summary>Hands the server's replies to the game a fixed game time late, so that things happen meanwhile, and the same things in every run.</summary>
internal sealed class ScriptPost : IDisposable
{
    private readonly ConcurrentQueue<HeldReply> arrived = new();
    private readonly Queue<(double Since, HeldReply Reply)> held = new();

    public ScriptPost() => Http.Courier = arrived.Enqueue;

    public double LagSeconds { get; set; }

    public Ledger? Ledger { get; set; }

    /// <summary>Before each frame, once no request is under way.</summary>
    public void Deliver()
    {
        while (arrived.TryDequeue(out var reply))
        {
            held.Enqueue((GameTime.Real, reply));
            Ledger?.NoteRequest(reply.Call);
        }
        while (held.TryPeek(out var first) && first.Since + LagSeconds <= GameTime.Real)
        {
            var (call, reply, handOver) = held.Dequeue().Reply;
            handOver();
            if (reply is not null)
                Ledger?.NoteReply(call, reply);
        }
    }

    public void Dispose()
    {
        Http.Courier = null;
        Ledger = null;
        LagSeconds = 0;
        Deliver();
    }
}

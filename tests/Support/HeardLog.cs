/*
 * Collects log lines from construction until disposal; without the disposal the static event would
 * keep this object and go on filling it.
 */
using System.Collections.Concurrent;
using Brelvox.Engine.Storage;

namespace Brelvox.Tests;

/// <summary>What the game has written to its log while this was there.</summary>
public sealed class HeardLog : IDisposable
{
    /// <summary>
    /// Concurrent, so that lines can arrive from other threads while a test reads.
    /// </summary>
    private readonly ConcurrentQueue<(LogLevel Level, string Text)> heard = [];

    public HeardLog() => Log.Written += Hear;

    public IEnumerable<string> Lines => heard.Select(line => line.Text);

    public IEnumerable<string> Errors => heard.Where(line => line.Level == LogLevel.Error).Select(line => line.Text);

    public void Dispose() => Log.Written -= Hear;

    private void Hear(LogLevel level, string text) => heard.Enqueue((level, text));
}

using System.Collections.Concurrent;

namespace Brelvox.Server.School;

/// <summary>
/// After several wrong passwords in a row an account takes one try a second, so that nobody can go through them all. It counts by account: a
/// whole class may come from one address.
/// </summary>
internal sealed class PasswordTries
{
    private const int TriesAtOnce = 5;

    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(1);

    private readonly ConcurrentDictionary<string, Queue> queues = new();

    /// <param name="id">Of an account that exists: each keeps a queue for good.</param>
    /// <param name="gone">Whoever hangs up leaves the queue.</param>
    public async Task<bool> IsRight(string id, ClassAccount account, string password, CancellationToken gone)
    {
        var queue = queues.GetOrAdd(id, _ => new Queue());
        // One after the other: of many sent at once, each would still find the count at 0.
        await queue.Turn.WaitAsync(gone);
        try
        {
            if (queue.WrongInARow >= TriesAtOnce)
                await Task.Delay(Pause, gone);
            bool isRight = account.HasPassword(password);
            queue.WrongInARow = isRight ? 0 : queue.WrongInARow + 1;
            return isRight;
        }
        finally
        {
            queue.Turn.Release();
        }
    }

    private sealed class Queue
    {
        public SemaphoreSlim Turn { get; } = new(1);

        public int WrongInARow { get; set; }
    }
}

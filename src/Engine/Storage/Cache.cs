using System.Collections.Concurrent;

namespace Brelvox.Engine.Storage;

/// <summary>
/// Keeps what has been read, each thing by its name, until memory runs short between two scenes. Then it is read anew when needed,
/// so it must not be changed.
/// </summary>
public sealed class Cache<T>
{
    private readonly Func<string, T> read;
    private readonly ConcurrentDictionary<string, T> known = new();

    /// <summary>One lives as long as the program: make it static.</summary>
    public Cache(Func<string, T> read)
    {
        this.read = read;
        Caches.Forgotten += known.Clear;
    }

    public T this[string name] => known.GetOrAdd(name, read);
}

public static class Caches
{
    internal static event Action? Forgotten;

    public static void ForgetAll() => Forgotten?.Invoke();
}

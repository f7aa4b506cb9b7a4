namespace Core;

/// <summary>The one source of chance for play: seeded anew at each start of the program, and by tests with a fixed number.</summary>
public static class Chance
{
    private static Random random = new(Environment.TickCount);

    /// <summary>What a preview draws must not change what a play draws next.</summary>
    private static readonly Random ForPreviews = new(1);

    private static Random Source => World.IsAside ? ForPreviews : random;

    public static void Seed(int seed) => random = new Random(seed);

    public static int Below(int limit) => Source.Next(limit);

    /// <summary>From 0 to 1, both included.</summary>
    public static float Share() => Source.Next(1 << 24) / (float)((1 << 24) - 1);
}

namespace Core;

/// <summary>The one source of chance for play: seeded anew at each start of the program, and by tests with a fixed number.</summary>
public static class Chance
{
    private static Random random = new(Environment.TickCount);

    public static void Seed(int seed) => random = new Random(seed);

    public static int Below(int limit) => random.Next(limit);

    /// <summary>From 0 to 1, both included.</summary>
    public static float Share() => random.Next(1 << 24) / (float)((1 << 24) - 1);
}

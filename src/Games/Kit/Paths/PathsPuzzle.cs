namespace Games.Kit.Paths;

/// <summary>Several paths are to be laid on a grid so that no two pass through one cell.</summary>
public abstract class PathsPuzzle(CellGrid grid)
{
    private const int BlindPlays = 20;

    public CellGrid Grid => grid;

    /// <summary>How many paths there are to lay.</summary>
    public abstract int Count { get; }

    /// <returns>The cells of each path; null when there is no way, or none within the limit of positions.</returns>
    public abstract List<int[]>? Find(int limit);

    /// <summary>The share of plays in which a child gets stuck who lays path after path without looking ahead.</summary>
    public double Traps()
    {
        var random = new Random(1);
        var order = Enumerable.Range(0, Count).ToArray();
        var stuck = 0;
        for (var play = 0; play < BlindPlays; play++)
        {
            random.Shuffle(order);
            stuck += LayBlindly(order, random) < Count ? 1 : 0;
        }
        return (double)stuck / BlindPlays;
    }

    /// <summary>One play of such a child.</summary>
    /// <returns>How many paths it has laid when one finds no room.</returns>
    public abstract int LayBlindly(int[] order, Random random);
}

namespace Games.Logic;

/// <summary>
/// Gives each slot of a puzzle (a bed, a tile, an area) one of its options. It reasons as a child would: the slot with the fewest fitting options comes first.
/// </summary>
public sealed class SlotSearch
{
    public const int Open = -1;

    private readonly IReadOnlyList<int> options;
    private readonly Func<int[], int, bool> fits;
    private readonly int mostWays,
        limit;
    private readonly int[] chosen;
    private readonly List<int> order = [];

    /// <param name="options">How many each slot has.</param>
    /// <param name="fits">Whether the option just chosen for a slot goes with the others, some of which are still <see cref="Open"/>.</param>
    public SlotSearch(IReadOnlyList<int> options, Func<int[], int, bool> fits, int mostWays = 1, int limit = 200_000)
    {
        (this.options, this.fits, this.mostWays, this.limit) = (options, fits, mostWays, limit);
        chosen = [.. options.Select(_ => Open)];
        Fill();
    }

    /// <summary>The first solution, in the order in which it was worked out.</summary>
    public IReadOnlyList<(int Slot, int Option)>? Way { get; private set; }

    public int Ways { get; private set; }

    /// <summary>The options weighed for the slots that were taken up.</summary>
    public int Positions { get; private set; }

    /// <summary>How often nothing was forced, and an option had to be tried out.</summary>
    public int Trials { get; private set; }

    /// <summary>There are no solutions but the <see cref="Ways"/> that were counted.</summary>
    public bool IsComplete => Ways < mostWays && Positions <= limit;

    private void Fill()
    {
        if (order.Count == chosen.Length)
        {
            Way ??= order.ConvertAll(slot => (slot, chosen[slot]));
            Ways++;
            return;
        }
        var (next, fitting) = Tightest();
        Positions += options[next];
        Trials += fitting.Count > 1 ? 1 : 0;
        order.Add(next);
        foreach (var option in fitting.TakeWhile(_ => IsComplete))
        {
            chosen[next] = option;
            Fill();
        }
        chosen[next] = Open;
        order.Remove(next);
    }

    private (int Slot, List<int> Fitting) Tightest()
    {
        (int Slot, List<int>? Fitting) best = default;
        for (var slot = 0; slot < chosen.Length && best.Fitting is not []; slot++)
        {
            if (chosen[slot] != Open)
                continue;
            var fitting = Fitting(slot);
            if (best.Fitting is null || fitting.Count < best.Fitting.Count)
                best = (slot, fitting);
        }
        return (best.Slot, best.Fitting!);
    }

    private List<int> Fitting(int slot)
    {
        List<int> fitting = [];
        for (var option = 0; option < options[slot]; option++)
        {
            chosen[slot] = option;
            if (fits(chosen, slot))
                fitting.Add(option);
        }
        chosen[slot] = Open;
        return fitting;
    }
}

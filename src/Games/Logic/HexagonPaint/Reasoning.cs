namespace Games.HexagonPaint;

/// <summary>Works a level out from its numbers alone, without a look at the stored solution.</summary>
public sealed class Reasoning(HexagonPaintQuestion level)
{
    /// <summary>How often no single number told how to go on.</summary>
    public int Guesses { get; private set; }

    /// <summary>Every choice of panels that meets all numbers.</summary>
    public IEnumerable<int[]> Solutions() => From(new bool?[level.Panels.Count]);

    /// <summary>Whether it can be worked out without trying, and without reading more than two numbers together.</summary>
    public bool YieldsToPairs()
    {
        var painted = new bool?[level.Panels.Count];
        while (Conclude(painted))
        {
            if (!painted.Contains(null))
                return true;
            if (!level.Numbers.Any(one => level.Numbers.Any(other => Compare(painted, one, other))))
                break;
        }
        return false;
    }

    private static int[] Open(bool?[] painted, Clue number) => Array.FindAll(number.RefPanels, panel => painted[panel] is null);

    private static int Missing(bool?[] painted, Clue number) =>
        number.TargetNumber - number.RefPanels.Count(panel => painted[panel] == true);

    /// <summary>The other number bounds the honey on the panels that both count. That may settle those that only the one counts.</summary>
    /// <returns>Whether it did.</returns>
    private static bool Compare(bool?[] painted, Clue one, Clue other)
    {
        int[] own = [.. Open(painted, one).Except(other.RefPanels)];
        var shared = Open(painted, one).Length - own.Length;
        var mostShared = Math.Min(shared, Missing(painted, other));
        var leastShared = Missing(painted, other) - (Open(painted, other).Length - shared);
        var needsAll = Missing(painted, one) - mostShared == own.Length;
        if (own.Length == 0 || !needsAll && Missing(painted, one) != leastShared)
            return false;
        Array.ForEach(own, panel => painted[panel] = needsAll);
        return true;
    }

    private IEnumerable<int[]> From(bool?[] painted)
    {
        if (!Conclude(painted))
            return [];
        var open = Array.IndexOf(painted, null);
        if (open < 0)
            return
            [
                [.. level.Moves().Where(panel => painted[panel] == true)],
            ];
        Guesses++;
        return ((bool[])[true, false]).SelectMany(guess => From([.. painted[..open], guess, .. painted[(open + 1)..]]));
    }

    /// <summary>A number that is met needs no more panels; one that has none to spare needs them all.</summary>
    /// <returns>False when a number can't be met any more.</returns>
    private bool Conclude(bool?[] painted)
    {
        for (var hasLearnt = true; hasLearnt; )
        {
            hasLearnt = false;
            foreach (var number in level.Numbers)
            {
                var open = Open(painted, number);
                var missing = Missing(painted, number);
                if (missing < 0 || missing > open.Length)
                    return false;
                if (open.Length == 0 || missing > 0 && missing < open.Length)
                    continue;
                Array.ForEach(open, panel => painted[panel] = missing > 0);
                hasLearnt = true;
            }
        }
        return true;
    }
}

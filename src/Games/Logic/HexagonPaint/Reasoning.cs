namespace Games.HexagonPaint;

/// <summary>Works a level out from its numbers alone, without a look at the stored solution.</summary>
public sealed class Reasoning(HexagonPaintQuestion level)
{
    /// <summary>How often no single number told how to go on.</summary>
    public int Guesses { get; private set; }

    /// <summary>Every choice of panels that meets all numbers.</summary>
    public IEnumerable<int[]> Solutions() => From(new bool?[level.Panels.Count]);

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
                var open = Array.FindAll(number.RefPanels, panel => painted[panel] is null);
                var missing = number.TargetNumber - number.RefPanels.Count(panel => painted[panel] == true);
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

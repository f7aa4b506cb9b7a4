namespace Brelvox.Desktop;

/// <summary>Finds what someone probably meant.</summary>
public static class Nearest
{
    /// <returns>" Did you mean a, b or c?", or nothing when no name comes near.</returns>
    public static string Hint(string word, IEnumerable<string> names)
    {
        var near = names
            .Select(name => (Name: name, Distance: Distance(word.ToLowerInvariant(), name.ToLowerInvariant())))
            .Where(pair => pair.Distance <= Math.Max(2, word.Length / 2))
            .OrderBy(pair => pair.Distance)
            .ThenBy(pair => Math.Abs(pair.Name.Length - word.Length))
            .ThenBy(pair => pair.Name, StringComparer.Ordinal)
            .Take(3)
            .Select(pair => pair.Name)
            .ToArray();
        return near.Length switch
        {
            0 => "",
            1 => $" Did you mean {near[0]}?",
            _ => $" Did you mean {string.Join(", ", near[..^1])} or {near[^1]}?",
        };
    }

    /// <summary>Letters to add, drop or change; a missing start or end costs less, so that "river" finds "rivermaze".</summary>
    private static int Distance(string a, string b)
    {
        if (a.Length > 2 && b.Contains(a, StringComparison.Ordinal))
            return 1;
        var row = Enumerable.Range(0, b.Length + 1).ToArray();
        for (var i = 1; i <= a.Length; i++)
        {
            var diagonal = row[0];
            row[0] = i;
            for (var j = 1; j <= b.Length; j++)
            {
                var changed = diagonal + (a[i - 1] == b[j - 1] ? 0 : 1);
                diagonal = row[j];
                row[j] = Math.Min(changed, Math.Min(row[j], row[j - 1]) + 1);
            }
        }
        return row[^1];
    }
}

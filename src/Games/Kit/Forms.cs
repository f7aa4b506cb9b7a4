namespace Games.Kit;

/// <summary>What leaves a puzzle the same puzzle. Where things fall, that is the mirror alone.</summary>
[Flags]
public enum Symmetry
{
    Turns = 1,

    /// <summary>Left and right change places.</summary>
    Mirror = 2,
    All = Turns | Mirror,
}

/// <summary>Texts for <see cref="GameRules.Form"/>: a thing is written down in each of its poses, and the first in the alphabet stands for all.</summary>
public static class Forms
{
    /// <param name="rows">From the top; cells between commas, or else one letter each.</param>
    /// <param name="turned">For cells that point somewhere: what one reads after a quarter turn clockwise.</param>
    /// <param name="mirrored">What it reads when left and right have changed places.</param>
    public static string OfRows(
        IReadOnlyList<string> rows,
        Symmetry symmetry = Symmetry.All,
        Func<string, string>? turned = null,
        Func<string, string>? mirrored = null
    )
    {
        var hasCommas = rows.Any(row => row.Contains(','));
        var cells = rows.SelectMany(
            (row, y) => (hasCommas ? row.Split(',') : row.Select(letter => $"{letter}")).Select((cell, x) => (x, y, cell))
        );
        return OfCells(cells, symmetry, turned, mirrored);
    }

    /// <summary>For rows with commas that are seen from the side, and in which it does not matter which group has which number or colour.</summary>
    /// <param name="kept">The codes that are no groups.</param>
    public static string OfGroups(IEnumerable<string> rows, params string[] kept)
    {
        string Numbered(List<string[]> pose)
        {
            List<string> codes = [.. kept, .. pose.SelectMany(row => row)];
            return string.Join('/', pose.Select(row => string.Join(',', row.Select(code => codes.IndexOf(code)))));
        }
        return Of(
            rows.Select(row => row.Split(',')).ToList(),
            pose => pose,
            pose => pose.ConvertAll(row => Enumerable.Reverse(row).ToArray()),
            Numbered,
            Symmetry.Mirror
        );
    }

    /// <summary>For things that lie anywhere, with Y growing downward. A wall between two cells is a thing too, at doubled coordinates.</summary>
    public static string OfCells(
        IEnumerable<(int X, int Y, string What)> cells,
        Symmetry symmetry = Symmetry.All,
        Func<string, string>? turned = null,
        Func<string, string>? mirrored = null
    ) =>
        Of(
            cells.ToList(),
            pose => pose.ConvertAll(cell => (-cell.Y, cell.X, turned?.Invoke(cell.What) ?? cell.What)),
            pose => pose.ConvertAll(cell => (-cell.X, cell.Y, mirrored?.Invoke(cell.What) ?? cell.What)),
            Write,
            symmetry
        );

    /// <summary>The same for anything that can be turned by a quarter and mirrored.</summary>
    public static string Of<T>(
        T thing,
        Func<T, T> turned,
        Func<T, T> mirrored,
        Func<T, string> write,
        Symmetry symmetry = Symmetry.All
    )
    {
        List<T> poses = [thing];
        while (symmetry.HasFlag(Symmetry.Turns) && poses.Count < 4)
            poses.Add(turned(poses[^1]));
        if (symmetry.HasFlag(Symmetry.Mirror))
            poses.AddRange(poses.ConvertAll(pose => mirrored(pose)));
        return poses.Select(write).Min(StringComparer.Ordinal)!;
    }

    private static string Write(List<(int X, int Y, string What)> cells)
    {
        if (cells.Count == 0)
            return "";
        var (left, top) = (cells.Min(cell => cell.X), cells.Min(cell => cell.Y));
        return string.Join(
            ';',
            cells.Select(cell => $"{cell.X - left},{cell.Y - top}:{cell.What}").Order(StringComparer.Ordinal)
        );
    }
}

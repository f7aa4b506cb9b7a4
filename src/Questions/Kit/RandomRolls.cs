using Games.Rolling;

namespace Brelvox.Questions;

/// <summary>Draws the paths of rolling cubes for the makers.</summary>
public static class RandomRolls
{
    private const int TriesPerRoll = 12;

    /// <summary>A path that never meets itself, and that a child can follow at a glance: it runs beside itself only in a U-turn.</summary>
    /// <param name="letters">The rolls to choose from; one that stands twice comes twice as often.</param>
    /// <param name="longestSide">Of the board, in cells.</param>
    /// <param name="fits">Says of the path so far whether it may go on like this.</param>
    /// <returns>Null when it ran into a corner.</returns>
    public static string? Walk(Random random, int rolls, string letters, int longestSide, Func<RollPath, bool>? fits = null)
    {
        var walked = "";
        for (var tries = 0; walked.Length < rolls && tries < rolls * TriesPerRoll; tries++)
        {
            var longer = walked + random.OneOf(letters);
            var path = new RollPath(longer);
            if (path.CrossesItself || TouchesItself(path) || Math.Max(path.Width, path.Depth) > longestSide)
                continue;
            if (fits?.Invoke(path) ?? true)
                walked = longer;
        }
        return walked.Length == rolls ? walked : null;
    }

    private static bool TouchesItself(RollPath path) =>
        path.Cells.SkipLast(4).Any(cell => Math.Abs(cell.X - path.Cells[^1].X) + Math.Abs(cell.Z - path.Cells[^1].Z) == 1);
}

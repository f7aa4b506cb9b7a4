/*
 * Turns paths over a grid into a question of numbered nodes, where each path is a group of its
 * own. Write picks the nodes that show a number and counts them along the path; the others keep
 * the entry for no group and 0. Stretches sets the grid, the paths and the density for each range
 * of difficulty.
 */
using Brelvox.Engine.Storage;
using Games.ConnectInOrder;

namespace Brelvox.Questions.Lines;

/// <summary>Numbers both ends of each path, and the recipe's share of the nodes between them.</summary>
public sealed class ConnectInOrderMaker() : ManyPathsMaker(new ConnectInOrderRules())
{
    /// <summary>
    /// Both ends count towards it, so at most seven nodes between them can carry a number.
    /// </summary>
    private const int HighestNumber = 9;

    public override int ThinkingSeconds => 12;

    protected override bool PathsMayCurl => true;

    protected override IReadOnlyList<Stretch<PathsRecipe>> Stretches { get; } =
    [
        Numbers(1, 1, new(new(3, 2), 1, 3..3, Density: 1)),
        Numbers(2, 4, new(new(3, 2), 1, 4..6, Density: 0.5)),
        Numbers(5, 9, new(new(3, 3), 1, 6..9, Density: 0.4)),
        Numbers(10, 14, new(new(3, 3), 2, 3..6, Density: 0.6)),
        Numbers(15, 18, new(new(4, 3), 2, 4..8, 0.2, 0.5), blindPresses: 26),
        Numbers(19, 28, new(new(4, 3), 2, 4..8, 0.2, 0.5), blindPresses: 34),
        Numbers(29, 40, new(new(4, 4), 2, 6..10, 0.4, 0.45), blindPresses: 50),
        Numbers(41, 54, new(new(5, 4), 3, 4..9, 0.6, 0.45), blindPresses: 40),
        Numbers(55, 68, new(new(5, 5), 3, 5..11, 0.75, 0.45)),
        Numbers(69, 82, new(new(6, 5), 4, 4..11, 0.85, 0.45)),
        Numbers(83, 93, new(new(6, 6), 4, 5..12, 0.9, 0.45)),
        Numbers(94, 100, new(new(6, 6), 5, 4..11, 0.9, 0.45)),
    ];

    protected override JsonMap? Write(PathsRecipe recipe, List<List<int>> paths, Random random)
    {
        var nodes = recipe.Grid.Cells.Select(_ => (List<object?>)[LevelData.NoGroup, 0]).ToArray();
        // The two reds are the hardest to tell apart, so the second comes last.
        var groups = Enumerable.Range(0, Math.Max(paths.Count, LevelData.Groups - 1)).Shuffled(random);
        foreach (var (path, group) in paths.Zip(groups))
        {
            // FindAll keeps the order of the path, so the numbers rise from one end to the other.
            // At a density of 0.5, a path of 6 cells gets its two ends and on average two more. A
            // density of 1 takes every cell, as NextDouble stays below 1.
            var numbered = path.FindAll(cell => cell == path[0] || cell == path[^1] || random.NextDouble() < recipe.Density);
            if (numbered.Count > HighestNumber)
                return null;
            foreach (var (place, cell) in numbered.Index())
                nodes[cell] = [group, place + 1];
        }
        return new() { ["array"] = Lists(recipe.Grid, nodes) };
    }
}

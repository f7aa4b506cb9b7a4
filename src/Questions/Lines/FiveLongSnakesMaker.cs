/*
 * Turns paths laid by the base class into a maze of numbers, rock and grass. Write marks one end
 * of each path with a number, then gives rock only to cells that no path runs through, so the laid
 * paths stay open as an answer. The table sets the grid, the number of paths and the share of
 * rocks by question number.
 */
using Brelvox.Engine.Storage;
using Games.FiveLongSnakes;

namespace Brelvox.Questions.Lines;

/// <summary>Keeps one end of each snake, and puts rocks on the recipe's share of the cells that none needs.</summary>
public sealed class FiveLongSnakesMaker() : ManyPathsMaker(new FiveLongSnakesRules())
{
    private static readonly Range Five = FiveLongSnakesSnakeTile.FullLength..FiveLongSnakesSnakeTile.FullLength;

    protected override bool PathsMayCurl => true;

    protected override IReadOnlyList<Stretch<PathsRecipe>> Stretches { get; } =
    [
        Numbers(1, 1, new(new(3, 3), 1, Five)),
        Numbers(2, 4, new(new(3, 3), 1, Five, Density: 0.6)),
        Numbers(5, 14, new(new(4, 3), 2, Five, Density: 0.6)),
        Numbers(15, 26, new(new(5, 4), 3, Five, 0.3, 0.7)),
        Numbers(27, 39, new(new(5, 5), 4, Five, 0.6, 0.7)),
        Numbers(40, 54, new(new(6, 5), 5, Five, 0.8, 0.75)),
        Numbers(55, 69, new(new(7, 5), 6, Five, 0.9, 0.8)),
        Numbers(70, 85, new(new(7, 6), 7, Five, 0.95, 0.85)),
        Numbers(86, 100, new(new(8, 6), 8, Five, 1, 0.9)),
    ];

    protected override JsonMap Write(PathsRecipe recipe, List<List<int>> paths, Random random)
    {
        var needed = paths.SelectMany(path => path).ToHashSet();
        var cells = recipe
            .Grid.Cells.Select(cell =>
                !needed.Contains(cell) && random.NextDouble() < recipe.Density
                    ? FiveLongSnakesBoard.Rock
                    : FiveLongSnakesBoard.Grass
            )
            .ToArray();
        // The numbers run on from a random first one, in the order of the starting cells: two
        // paths with a first of 1 are marked 1 and 2.
        var first = random.Next(FiveLongSnakesSnakeTile.Colours) + 1;
        foreach (var (place, path) in paths.OrderBy(path => path[0]).Index())
            cells[path[0]] = $"{first + place}";
        return new() { ["maze"] = Rows(recipe.Grid, cells) };
    }
}

using Brelvox.Engine.Storage;
using Games.Gardener;
using Games.Kit;

namespace Brelvox.Questions.Logic;

/// <param name="MostTrials">How often a child may have to try a bed out.</param>
/// <param name="Stones">Beds that stay empty are given away so.</param>
public sealed record GardenRecipe(int Level, int Side, int Count, int Beds, int MostTrials = 0, int Stones = 0)
{
    public int Rows => Level == 1 ? 2 : Side;

    /// <summary>Small boards can mostly be filled in several ways; where the count is half a line, the empty beds are a second way.</summary>
    public int MostWays => Level < 30 ? 4 : 2;
}

/// <summary>Divides the garden by chance, and keeps it when there are few ways to fill it and they can be reasoned out.</summary>
public sealed class GardenerMaker() : BoardMaker<GardenRecipe>(new GardenerRules())
{
    public override int ThinkingSeconds => 12;

    protected override IReadOnlyList<Stretch<GardenRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 2, new(1, 3, 2, 3, MostTrials: 3)),
        new(2, 3, 2, 3, new(5, 3, 2, 4, MostTrials: 3)),
        new(4, 5, 2, 3, new(5, 3, 1, 5, MostTrials: 3)),
        new(6, 8, 2, 4, new(5, 3, 2, 5, MostTrials: 3, Stones: 1)),
        new(9, 9, 2, 5, new(10, 3, 2, 6, MostTrials: 3)),
        new(10, 10, 2, 5, new(10, 3, 2, 6, MostTrials: 3, Stones: 1)),
        new(11, 12, 2, 6, new(20, 3, 2, 7, MostTrials: 3, Stones: 1)),
        new(13, 14, 2, 5, new(30, 4, 2, 7, MostTrials: 1, Stones: 1)),
        new(15, 25, 2, 6, new(30, 4, 2, 8, Stones: 1)),
        new(26, 37, 3, 6, new(40, 4, 2, 9, MostTrials: 1, Stones: 1)),
        new(38, 49, 3, 7, new(50, 4, 2, 10, MostTrials: 2)),
        new(50, 62, 4, 8, new(60, 5, 2, 13, MostTrials: 2, Stones: 1)),
        new(63, 76, 5, 9, new(70, 5, 3, 13, MostTrials: 3)),
        new(77, 92, 5, 11, new(80, 6, 3, 17, MostTrials: 4, Stones: 1)),
        new(93, 100, 6, 13, new(90, 7, 3, 22, MostTrials: 6, Stones: 2)),
    ];

    protected override JsonMap? Draw(GardenRecipe recipe, Random random)
    {
        var grid = new CellGrid(recipe.Side, recipe.Rows);
        var beds = RandomAreas.Grow(random, grid, recipe.Beds);
        JsonMap Question(IEnumerable<int> stones) =>
            new()
            {
                ["level"] = recipe.Level,
                ["count"] = recipe.Count,
                ["board"] = beds.Select(bed => stones.Contains(bed) ? $"{bed}*" : $"{bed}")
                    .Chunk(grid.Columns)
                    .Select(row => (object?)string.Join(',', row))
                    .ToList(),
            };
        if (new GardenerBoard(Question([])).Solve(SearchLimit) is not { } taps)
            return null;
        var empty = beds.Except(taps.Select(cell => beds[cell]));
        var question = Question([
            .. empty.OrderBy(bed => beds.Count(other => other == bed) + random.NextDouble()).Take(recipe.Stones),
        ]);
        var search = new GardenerBoard(question).Search(recipe.MostWays + 1);
        return search.IsComplete && search.Trials <= recipe.MostTrials ? question : null;
    }
}

/*
 * Lays a random road through a grid and writes the step count on some of its cells, always
 * including the first and the last. Draw then has the ways through the finished board counted, and
 * returns null when that count gives no result within the recipe's bound and the search limit.
 */
using Brelvox.Engine.Storage;
using Games.KazuKazoeMichi;
using Games.Kit;
using Games.Kit.Paths;

namespace Brelvox.Questions.Lines;

/// <param name="Steps">From one preset number to the next.</param>
/// <param name="MostWays">The fewer ways there are, the further the child has to think ahead.</param>
/// <param name="StartsRight">As the guiding finger shows.</param>
public sealed record KazuKazoeMichiRecipe(
    int Level,
    CellGrid Grid,
    Range Length,
    Range Steps,
    int MostWays,
    bool StartsRight = false
);

/// <summary>
/// Hides most of a random road and leaves numbers along it as the clues.
/// </summary>
public sealed class KazuKazoeMichiMaker() : BoardMaker<KazuKazoeMichiRecipe>(new KazuKazoeMichiRules())
{
    private const int AnyLength = 100;

    public override int ThinkingSeconds => 10;

    protected override int MostTries => 8192;

    protected override int SearchLimit => 1000;

    protected override IReadOnlyList<Stretch<KazuKazoeMichiRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, AnyLength, new(1, new(3, 3), 5..5, 2..2, 1, StartsRight: true)),
        new(2, 6, 1, AnyLength, new(1, new(3, 3), 6..7, 2..3, 3)),
        new(7, 12, 1, AnyLength, new(1, new(3, 3), 8..9, 3..4, 2)),
        new(13, 19, 1, AnyLength, new(1, new(4, 3), 9..11, 3..4, 2)),
        new(20, 29, 1, AnyLength, new(2, new(4, 4), 11..14, 3..4, 2)),
        new(30, 39, 1, AnyLength, new(2, new(5, 4), 15..18, 3..5, 2)),
        new(40, 49, 1, AnyLength, new(3, new(5, 5), 19..22, 3..5, 2)),
        new(50, 59, 1, AnyLength, new(3, new(5, 5), 22..24, 4..6, 2)),
        new(60, 72, 1, AnyLength, new(4, new(6, 5), 26..29, 4..7, 2)),
        new(73, 86, 1, AnyLength, new(4, new(6, 6), 32..35, 5..7, 2)),
        new(87, 100, 1, AnyLength, new(4, new(7, 6), 39..42, 5..8, 1)),
    ];

    protected override JsonMap? Draw(KazuKazoeMichiRecipe recipe, Random random)
    {
        var grid = recipe.Grid;
        var road = RandomPath.Of(grid, random.Within(recipe.Length), random);
        // Neighbours on the road differ by 1 only within a row, so this asks for a first step to
        // the right.
        if (recipe.StartsRight && road[1] != road[0] + 1)
            return null;
        var numbers = new int[grid.Count];
        // Counts start at 1, and cells left at 0 carry no number. A road of 5 with steps of 2 gets
        // 1 and 3 here and 5 below. The bound keeps a number off the cell just before the end, so
        // the last gap can differ from Steps: a road of 6 with steps of 2 gives 1, 3 and 6.
        for (var count = 1; count < road.Count - 1; count += random.Within(recipe.Steps))
            numbers[road[count - 1]] = count;
        numbers[road[^1]] = road.Count;
        var question = new JsonMap
        {
            ["level"] = recipe.Level,
            ["map"] = numbers.Chunk(grid.Columns).Select(row => string.Join(',', row)).ToList<object?>(),
        };
        var board = new KazuKazoeMichiBoard(new LevelData(question));
        return PathSearch.Count(board, recipe.MostWays, SearchLimit) is null ? null : question;
    }
}

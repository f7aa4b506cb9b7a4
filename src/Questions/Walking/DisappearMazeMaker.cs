/*
 * Makes mazes whose floors form a tree, with start and goal on two of its tips. Draw lets Grow
 * choose the floors, gives each a random code from the recipe and then plays the solution on a
 * real board. The walk shows whether the way uses every lettered code and bends often enough; if
 * not, Draw returns null instead of a question.
 */
using Brelvox.Engine.Storage;
using Games.DisappearMaze;
using Games.Kit;

namespace Brelvox.Questions.Walking;

/// <param name="Floors">At most so many, with start and goal.</param>
/// <param name="Codes">Each further floor is one of these: a code that stands twice comes twice as often.</param>
/// <param name="Turns">The way bends at least so often.</param>
public sealed record DisappearMazeRecipe(int Columns, int Rows, int Floors, string Codes, int Turns);

/// <summary>Floors grow like a tree, so there is one way, and every branch beside it ends over the chasm.</summary>
public sealed class DisappearMazeMaker() : BoardMaker<DisappearMazeRecipe>(new DisappearMazeRules())
{
    protected override IReadOnlyList<Stretch<DisappearMazeRecipe>> Stretches { get; } =
    [
        new(1, 1, 3, 3, new(3, 3, 4, "a", 1)),
        new(2, 9, 4, 6, new(4, 3, 8, "aa1", 1)),
        new(10, 14, 5, 8, new(4, 4, 11, "aaa1", 2)),
        new(15, 19, 5, 8, new(5, 5, 18, "aaa1", 3)) { FewestBlindPresses = 96 },
        new(20, 39, 7, 10, new(5, 5, 18, "aaaa1", 4)) { FewestBlindPresses = 98 },
        new(40, 44, 5, 7, new(4, 4, 12, "ab", 2)) { FewestBlindPresses = 42 },
        new(45, 59, 8, 11, new(5, 5, 18, "aabb1", 4)) { FewestBlindPresses = 82 },
        new(60, 79, 10, 14, new(6, 6, 25, "aaabbb1", 6)) { FewestBlindPresses = 105 },
        new(80, 100, 14, 20, new(7, 7, 34, "aaaaabbbbb1", 8)) { FewestBlindPresses = 145 },
    ];

    protected override JsonMap? Draw(DisappearMazeRecipe recipe, Random random)
    {
        var grid = new CellGrid(recipe.Columns, recipe.Rows);
        var floors = Grow(grid, recipe.Floors, random);
        // A tip has just one neighbouring floor. Grow yields at least two floors here, and a tree
        // of that size has two tips or more, so both indexes below exist.
        var ends = floors.Where(floor => grid.Neighbours(floor).Count(floors.Contains) == 1).Shuffled(random).ToList();
        var cells = grid.Cells.Select(cell => floors.Contains(cell) ? random.OneOf(recipe.Codes) : '0').ToArray();
        (cells[ends[0]], cells[ends[1]]) = ('s', 'g');
        var question = new JsonMap
        {
            ["maze"] = cells.Chunk(grid.Columns).Select(row => string.Join(',', row)).ToList<object?>(),
        };
        var board = new DisappearMazeBoard(question);
        var way = board.Solve()!;
        // Apply moves the player as a side effect of the filter, and the code is read right after
        // each move. The order matters, and ToList makes the walk happen just once. The starting
        // tile is not included.
        var walked = way.Where(board.Apply).Select(_ => cells[board.Player]).ToList();
        // Compares each step with the one after it: right, right, down, right has 2 turns.
        var turns = way.Zip(way.Skip(1)).Count(steps => steps.First != steps.Second);
        // Each letter in Codes must be stepped on at least twice; digits are exempt. A letter
        // repeated in Codes is only checked again.
        var needsEveryXRay = recipe.Codes.Where(char.IsLetter).All(set => walked.Count(code => code == set) >= 2);
        return needsEveryXRay && turns >= recipe.Turns ? question : null;
    }

    /// <summary>
    /// The count is an upper limit, as growth ends early when no cell fits.
    /// </summary>
    private static List<int> Grow(CellGrid grid, int count, Random random)
    {
        const int NewestFew = 3;
        List<int> floors = [random.Next(grid.Count)];
        while (floors.Count < count)
        {
            // A new floor may touch only one existing floor, since touching two would close a loop
            // and open a second way. The list follows the order of growth, so its last entries lie
            // beside the newest floors, which favours long corridors over bushy ones.
            var buds = floors
                .SelectMany(grid.Neighbours)
                .Where(cell => !floors.Contains(cell) && grid.Neighbours(cell).Count(floors.Contains) == 1)
                .TakeLast(NewestFew)
                .ToList();
            if (buds.Count == 0)
                break;
            floors.Add(random.OneOf(buds));
        }
        return floors;
    }
}

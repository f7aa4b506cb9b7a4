/*
 * Makes boards of scattered islands that are crossed in knight's jumps. Draw picks the islands at
 * random, uses two sweeps of ByDistance to set start and goal far apart, and writes the board.
 * Forks then follows the solution to count the places with a choice. Draw returns null if too few
 * islands can be reached or the way has too few forks.
 */
using Brelvox.Engine.Storage;
using Games.HorseLabyrinth;
using Games.Kit;

namespace Brelvox.Questions.Walking;

/// <param name="Forks">On the way, the pony has a choice at least so often.</param>
public sealed record HorseLabyrinthRecipe(int Side, int Islands, int Forks);

public sealed class HorseLabyrinthMaker() : BoardMaker<HorseLabyrinthRecipe>(new HorseLabyrinthRules())
{
    /// <summary>
    /// Also handed to Solve when Forks looks for the way.
    /// </summary>
    protected override int SearchLimit => 3000;

    protected override IReadOnlyList<Stretch<HorseLabyrinthRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 2, new(3, 5, 0)),
        new(2, 3, 3, 4, new(3, 6, 0)),
        new(4, 9, 3, 4, new(4, 7, 1)),
        new(10, 14, 4, 5, new(4, 10, 2)),
        new(15, 19, 4, 5, new(5, 15, 3)) { FewestBlindPresses = 85 },
        new(20, 29, 4, 5, new(5, 16, 3)) { FewestBlindPresses = 88 },
        new(30, 34, 5, 6, new(5, 17, 3)) { FewestBlindPresses = 90 },
        new(35, 49, 5, 7, new(5, 18, 4)) { FewestBlindPresses = 95 },
        new(50, 64, 7, 9, new(5, 18, 4)) { FewestBlindPresses = 100 },
        new(65, 79, 8, 10, new(6, 23, 5)) { FewestBlindPresses = 120 },
        new(80, 100, 10, 14, new(7, 28, 6)) { FewestBlindPresses = 120 },
    ];

    protected override JsonMap? Draw(HorseLabyrinthRecipe recipe, Random random)
    {
        var grid = new CellGrid(recipe.Side, recipe.Side);
        var islands = grid.Cells.Shuffled(random).Take(recipe.Islands).ToList();
        // The second sweep starts from an end of the first, and so finds a long way.
        var start = ByDistance(grid, islands, islands[0])[^1];
        var reached = ByDistance(grid, islands, start);
        // With 16 islands, the sweep must reach 14 or more, so hardly any lie idle. The lower
        // bound of 2 matters only for recipes of fewer than 4 islands.
        if (reached.Count < Math.Max(2, recipe.Islands - 2))
            return null;
        var cells = grid.Cells.Select(cell => islands.Contains(cell) ? "1" : "0").ToArray();
        (cells[start], cells[reached[^1]]) = ("s", "g");
        var question = new JsonMap
        {
            ["board"] = cells.Chunk(grid.Columns).Select(row => string.Join(',', row)).ToList<object?>(),
        };
        return Forks(new HorseLabyrinthBoard(question)) >= recipe.Forks ? question : null;
    }

    private static List<int> ByDistance(CellGrid grid, List<int> islands, int from)
    {
        return Flood.From(from, here => islands.Where(cell => IsJump(here, cell)));

        // The product is 2 only for a shift of 1 one way and 2 the other. A straight shift gives
        // 0, a diagonal step 1, and two diagonal steps 4.
        bool IsJump(int one, int other) =>
            Math.Abs((grid.Column(one) - grid.Column(other)) * (grid.Row(one) - grid.Row(other))) == 2;
    }

    /// <summary>
    /// Plays the solver's way on the given board and so changes it. Without a solution there are no
    /// jumps to follow, and the result is 0.
    /// </summary>
    private int Forks(HorseLabyrinthBoard board)
    {
        var forks = 0;
        foreach (var jump in board.Solve(SearchLimit) ?? [])
        {
            // Moves are counted before the jump is applied, as the choice belongs to the island
            // the pony leaves. Three possible moves still make one fork.
            forks += board.Moves().Count() > 1 ? 1 : 0;
            board.Apply(jump);
        }
        return forks;
    }
}

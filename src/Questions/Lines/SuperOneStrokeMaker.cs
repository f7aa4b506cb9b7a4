/*
 * Makes boards on which one stroke has to run through the cells. Draw lays a random path first and
 * derives the board from it, so the cells off the path become the gaps, and numbers are then
 * spread along it by Split. The finished map is handed to PathSearch, which decides whether the
 * board is kept. A null from Draw rejects the attempt.
 */
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.Kit.Paths;
using Games.SuperOneStroke;
using static Games.SuperOneStroke.SuperOneStrokeRules;

namespace Brelvox.Questions.Lines;

/// <param name="MostWays">The fewer ways there are, the further the child has to think ahead.</param>
public sealed record SuperOneStrokeRecipe(CellGrid Grid, Range Gaps, Range Numbers, int MostWays);

public sealed class SuperOneStrokeMaker() : BoardMaker<SuperOneStrokeRecipe>(new SuperOneStrokeRules())
{
    private const int AnyLength = 35,
        Blind = 70;

    public override int ThinkingSeconds => 10;

    protected override int MostTries => 4096;

    protected override int SearchLimit => 4000;

    /// <summary>
    /// Within each grid size the gaps dwindle while the numbers increase; the next larger grid then
    /// starts again with many gaps.
    /// </summary>
    protected override IReadOnlyList<Stretch<SuperOneStrokeRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, AnyLength, new(Small, 4..4, 2..2, 1)),
        new(2, 5, 1, AnyLength, new(Small, 2..3, 2..2, 2)),
        new(6, 14, 1, AnyLength, new(Small, 0..1, 2..3, 2)),
        new(15, 24, 1, AnyLength, new(Middle, 6..8, 2..3, 3)) { FewestBlindPresses = Blind },
        new(25, 39, 1, AnyLength, new(Middle, 3..5, 3..4, 3)) { FewestBlindPresses = Blind },
        new(40, 54, 1, AnyLength, new(Middle, 0..2, 4..5, 3)) { FewestBlindPresses = Blind },
        new(55, 69, 1, AnyLength, new(Large, 7..10, 4..6, 3)) { FewestBlindPresses = Blind },
        new(70, 84, 1, AnyLength, new(Large, 3..5, 6..8, 3)) { FewestBlindPresses = Blind },
        new(85, 100, 1, AnyLength, new(Large, 0..2, 8..9, 2)) { FewestBlindPresses = Blind },
    ];

    protected override JsonMap? Draw(SuperOneStrokeRecipe recipe, Random random)
    {
        var grid = recipe.Grid;
        // The path covers all cells but the gaps: on a grid of 25 cells, 3 gaps would ask for a
        // path of 22.
        var path = RandomPath.Of(grid, grid.Count - random.Within(recipe.Gaps), random);
        // A board that doesn't reach all four sides would stand off centre.
        if (path.DistinctBy(grid.Column).Count() < grid.Columns || path.DistinctBy(grid.Row).Count() < grid.Rows)
            return null;
        var codes = grid
            .Cells.Select(cell => path.Contains(cell) ? SuperOneStrokeBoard.Plain : SuperOneStrokeBoard.NoCell)
            .ToArray();
        codes[path[0]] = SuperOneStrokeBoard.Start;
        codes[path[^1]] = SuperOneStrokeBoard.Goal;
        // Each number lies somewhere in a stretch of its own, so that they spread over the whole path.
        foreach (var (i, stretch) in Split(path[1..], random.Within(recipe.Numbers)).Index())
            codes[random.OneOf(stretch)] = SuperOneStrokeBoard.Numbered + (i + 1);
        var question = new JsonMap { ["map"] = codes.Chunk(grid.Columns).Select(row => string.Join(',', row)).ToList<object?>() };
        // The search reads the very map that will be stored. A null count rejects the board;
        // otherwise the count itself is not used.
        return PathSearch.Count(new SuperOneStrokeBoard(question), recipe.MostWays, SearchLimit) is null ? null : question;
    }

    /// <summary>
    /// Multiplying before dividing spreads the remainder and leaves no cell out or in two parts: 10
    /// cells in 3 parts are cut at 0, 3, 6 and 10, giving 3, 3 and 4 cells. With fewer cells than
    /// parts some stretches would be empty, and there would be nothing to pick from.
    /// </summary>
    private static IEnumerable<List<int>> Split(List<int> cells, int parts) =>
        Enumerable.Range(0, parts).Select(part => cells[(part * cells.Count / parts)..((part + 1) * cells.Count / parts)]);
}

/*
 * Makes two sides of sweets to compare. Draw takes one heap of cells around the middle and picks
 * some that are filled on one side only. The rest is the same on both sides, so the totals are
 * equal or one apart. The one-sided cells are then paired up as moves, with s and a number on the
 * left and f and the same number on the right.
 */
using Brelvox.Engine.Storage;
using Games.ArrangeWatermelon;
using Games.Kit;

namespace Brelvox.Questions.Numbers;

/// <param name="Shared">About so many cells are filled on both sides.</param>
/// <param name="MostMoves">The most sweets that lie elsewhere on the other side.</param>
/// <param name="HasHoles">The sides differ anywhere, not only at their rims.</param>
public sealed record SweetRecipe(CellGrid Grid, int Shared, int FewestMoves, int MostMoves, bool HasHoles = false);

/// <summary>Both sides are one heap with a few sweets of their own, so that comparing is quicker than counting.</summary>
public sealed class ArrangeWatermelonMaker() : BoardMaker<SweetRecipe>(new ArrangeWatermelonRules())
{
    public override int ThinkingSeconds => 4;

    protected override IReadOnlyList<Stretch<SweetRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(new(3, 2), 2, 0, 0)),
        new(2, 9, 1, 1, new(new(3, 3), 3, 1, 1)),
        new(10, 24, 1, 1, new(new(4, 3), 6, 1, 2)),
        new(25, 39, 1, 1, new(new(4, 4), 8, 2, 2)),
        new(40, 59, 1, 1, new(new(5, 5), 13, 2, 3)),
        new(60, 79, 1, 1, new(new(5, 5), 15, 3, 4, HasHoles: true)),
        new(80, 100, 1, 1, new(new(6, 6), 22, 4, 5, HasHoles: true)),
    ];

    protected override JsonMap? Draw(SweetRecipe recipe, Random random)
    {
        var grid = recipe.Grid;
        double Distance(int cell, double column, double row) => double.Hypot(grid.Column(cell) - column, grid.Row(cell) - row);
        var moves = random.Next(recipe.FewestMoves, recipe.MostMoves + 1);
        var extra = random.Next(2);
        // With 2 moves and an extra sweet, 5 cells are one-sided: 2 on one side and 3 on the
        // other.
        var own = 2 * moves + extra;
        // The grid must hold Shared + 2 * MostMoves + 2 cells, or the heap can come out too small;
        // 15 and 4 just fill the 5 by 5 grid.
        var heap = grid
            .Cells.OrderBy(cell => Distance(cell, (grid.Columns - 1) / 2.0, (grid.Rows - 1) / 2.0) + random.NextDouble() * 0.8)
            .Take(recipe.Shared + random.Next(2) + own)
            .ToList();
        // Without holes the choice is among the outermost cells of the heap, with one to spare so
        // that it varies.
        var differing = (recipe.HasHoles ? heap : heap.TakeLast(own + 1)).Shuffled(random).Take(own).ToList();
        var leftCount = moves + extra * random.Next(2);
        var (onlyLeft, onlyRight) = (differing[..leftCount], differing[leftCount..]);
        var left = heap.Except(onlyRight).ToDictionary(cell => cell, _ => "x");
        var right = heap.Except(onlyLeft).ToDictionary(cell => cell, _ => "x");
        // Both lists hold at least as many cells as there are moves, so a pair is always found; an
        // extra sweet stays x.
        for (var key = 1; key <= moves; key++)
        {
            var (from, to) = onlyLeft
                .SelectMany(_ => onlyRight, (from, to) => (from, to))
                .MinBy(move => Distance(move.from, grid.Column(move.to), grid.Row(move.to)));
            (left[from], left[to]) = ($"s{key}", $"f{key}");
            onlyLeft.Remove(from);
            onlyRight.Remove(to);
        }
        List<object?> Rows(Dictionary<int, string> side) =>
            [
                .. grid
                    .Cells.Select(cell => side.GetValueOrDefault(cell, "_"))
                    .Chunk(grid.Columns)
                    .Select(row => string.Join(',', row)),
            ];
        return new JsonMap { ["left"] = Rows(left), ["right"] = Rows(right) };
    }
}

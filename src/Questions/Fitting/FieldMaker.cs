using Brelvox.Engine.Storage;
using Games.Kit;
using Games.SquarePuzzle;

namespace Brelvox.Questions.Fitting;

/// <param name="Largest">The area of a bed.</param>
/// <param name="Hidden">Numbers shown as "?".</param>
public sealed record FieldRecipe(int Side, int Largest, int Holes, int Hidden);

/// <summary>Covers the field with rectangles by chance and writes each one's size somewhere into it. The rules drop a field with a second solution.</summary>
public abstract class FieldMaker(SquarePuzzleRules rules) : BoardMaker<FieldRecipe>(rules)
{
    /// <summary>Beds of one cell take no thought.</summary>
    private const int MostSingles = 1;

    protected override JsonMap? Draw(FieldRecipe recipe, Random random)
    {
        var grid = new CellGrid(recipe.Side, recipe.Side);
        var values = new string?[grid.Count];
        for (var hole = 0; hole < recipe.Holes; hole++)
            values[random.Next(grid.Count)] = $"{SquarePuzzleBoard.NoCell}";
        List<int> numbered = [];
        foreach (var first in grid.Cells.Where(cell => values[cell] is null))
        {
            var fitting = Plot.From(grid, first)
                .Where(plot => plot.Area <= recipe.Largest && plot.Cells(grid).All(cell => values[cell] is null))
                .ToList();
            var cells = fitting.MaxBy(plot => Weight(plot) * random.NextDouble()).Cells(grid).ToList();
            cells.ForEach(cell => values[cell] = "0");
            numbered.Add(random.OneOf(cells));
            values[numbered[^1]] = $"{cells.Count}";
        }
        if (values.Count(value => value == "1") > MostSingles || numbered.Count <= recipe.Hidden)
            return null;
        foreach (var cell in numbered.Shuffled(random).Take(recipe.Hidden))
            values[cell] += "?";
        var columns = grid.Cells.GroupBy(grid.Column, cell => values[cell]).Select(column => string.Join(' ', column.Reverse()));
        return new JsonMap { ["newJson"] = 1, ["field"] = columns.ToList<object?>() };
    }

    /// <summary>Broad beds are drawn more often than strips, and a single cell only where nothing else fits.</summary>
    private static double Weight(Plot plot) => plot.Area == 1 ? 0 : Math.Min(plot.Columns, plot.Rows) + 2;
}

/*
 * Builds a level from a random path over a grid: a scattered line for the way, indexes into it for
 * the gates, and points on unused cells for the storms. Draw returns null when the path has no
 * room for the gates, or when the first recipe's level has a detour. The level is stored under the
 * draft key.
 */
using System.Numerics;
using Brelvox.Engine.Storage;
using Games.JunbanPlane;
using Games.Kit;
using Games.Kit.Paths;

namespace Brelvox.Questions.Lines;

/// <param name="Length">Of the way, in cells.</param>
public sealed record JunbanPlaneRecipe(CellGrid Grid, int Length, int Gates, int Storms);

/// <summary>Lays a winding way over a coarse grid, hangs gates along it and puts storms beside it.</summary>
public sealed class JunbanPlaneMaker() : BoardMaker<JunbanPlaneRecipe>(new JunbanPlaneRules())
{
    private const float Cell = 3,
        Scatter = 0.5f;

    private const int Any = 20;

    public override int ThinkingSeconds => 6;

    protected override IReadOnlyList<Stretch<JunbanPlaneRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, Any, new(new(4, 3), 8, 3, 0)),
        new(2, 7, 1, Any, new(new(5, 4), 9, 3, 0)),
        new(8, 14, 1, Any, new(new(5, 4), 11, 3, 1)),
        new(15, 24, 1, Any, new(new(5, 4), 15, 4, 0)),
        new(25, 34, 1, Any, new(new(6, 4), 18, 5, 2)),
        new(35, 44, 1, Any, new(new(6, 5), 22, 6, 2)),
        new(45, 54, 1, Any, new(new(7, 5), 26, 7, 3)),
        new(55, 64, 1, Any, new(new(7, 5), 28, 8, 4)),
        new(65, 74, 1, Any, new(new(8, 6), 34, 9, 6)),
        new(75, 88, 1, Any, new(new(8, 6), 37, 10, 7)),
        new(89, 100, 1, Any, new(new(8, 6), 40, 12, 8)),
    ];

    protected override JsonMap? Draw(JunbanPlaneRecipe recipe, Random random)
    {
        var grid = recipe.Grid;
        var cells = new CellField(grid.Columns, grid.Rows, Cell);
        var path = RandomPath.Of(grid, recipe.Length, random);
        // Things on cells that share a side would leave a gap too narrow for a child's hand.
        List<int> stops = [0];
        // False sorts before true, so the path's last cell is tried first and the others follow at
        // random. The list already holds the start, hence it is full at Gates + 1 entries.
        foreach (
            var stop in Enumerable.Range(1, path.Count - 1).OrderBy(stop => stop < path.Count - 1).ThenBy(_ => random.Next())
        )
            if (stops.Count <= recipe.Gates && !stops.Exists(other => grid.Neighbours(path[other]).Contains(path[stop])))
                stops.Add(stop);
        if (stops.Count <= recipe.Gates)
            return null;
        // Each coordinate moves by at most 0.25, half of Scatter, to either side of the cell's
        // centre.
        Vector2 Scattered(int cell) =>
            cells.At(cell) + new Vector2(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f) * Scatter;
        // The whole path is kept free of storms, even the part cut off after the last gate. On 8
        // by 6 cells a way of 40 leaves just the 8 that the last recipe needs.
        var storms = grid.Cells.Except(path).Shuffled(random).Take(recipe.Storms);
        var level = new JsonMap
        {
            ["size"] = Polyline.Write([cells.Size]),
            ["way"] = Polyline.Write(path.Take(stops.Max() + 1).Select(Scattered)),
            ["gates"] = stops.Skip(1).Order().Cast<object?>().ToList(),
            ["storms"] = Polyline.Write(storms.Select(cell => cells.At(cell))),
        };
        // Records compare by value, so this holds for any recipe equal to the first.
        var isFirst = recipe == Stretches[0].Recipe;
        return isFirst && JunbanPlaneRules.Detours(new SkyLevel(level)) > 0 ? null : new JsonMap { [Recipes.DraftKey] = level };
    }
}

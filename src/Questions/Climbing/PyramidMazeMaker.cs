using Core;
using Games.Kit;
using Games.PyramidMaze;

namespace Brelvox.Questions.Climbing;

/// <param name="Wear">How often a stack of the even slope is changed before the search begins, for each cell.</param>
/// <param name="Twists">Steps that lead towards the viewer, and so away from the summit.</param>
public sealed record PyramidMazeRecipe(int Size, int Wear, int Twists) : MazeRecipe(Twists);

/// <summary>Wears down an even slope that rises towards the far corner. A sketch's cell holds its height, then its mark.</summary>
public class PyramidMazeMaker(PyramidMazeRules rules) : MazeMaker<PyramidMazeRecipe, PyramidMazeBoard>(rules)
{
    /// <summary>Blocks for each step. A steeper pyramid would have to be drawn smaller.</summary>
    private const double Slope = 0.75;

    public PyramidMazeMaker()
        : this(new PyramidMazeRules()) { }

    public override int ThinkingSeconds => 6;

    protected override int MostChanges => 2000;

    protected override int MostTries => 256;

    protected override int Choice => 1;

    protected override IReadOnlyList<Stretch<PyramidMazeRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 2, new(2, 3, 0)),
        new(2, 6, 3, 4, new(3, 4, 0)),
        new(7, 14, 5, 8, new(4, 4, 1)),
        new(15, 29, 8, 10, new(5, 4, 1)),
        new(30, 49, 11, 14, new(6, 4, 2)),
        new(50, 64, 14, 17, new(6, 4, 3)),
        new(65, 84, 17, 22, new(7, 4, 4)),
        new(85, 100, 22, 28, new(8, 4, 6)),
    ];

    protected override MazeSketch[] Sketch(PyramidMazeRecipe recipe, Random random)
    {
        var grid = new CellGrid(recipe.Size, recipe.Size);
        int Far(int cell) => 2 * (recipe.Size - 1) - grid.Column(cell) - grid.Row(cell);
        var spread = (recipe.Size - 1) / 2;
        var start = random.OneOf([.. grid.Cells.Where(cell => Far(cell) <= spread)]);
        var sketch = new MazeSketch(grid);
        foreach (var cell in grid.Cells)
            sketch[cell] = $"{Math.Round(Far(cell) * Slope)}";
        sketch[start] += "s";
        sketch[0] += "g";
        for (var change = 0; change < recipe.Wear * grid.Count; change++)
        {
            var worn = sketch.Copy();
            Change([worn], random);
            if (Rules.Solve(Write([worn]), SearchLimit) is not null)
                sketch = worn;
        }
        return [sketch];
    }

    /// <summary>One stack grows or shrinks, unless that hides another or lifts it above the goal.</summary>
    protected override void Change(MazeSketch[] floors, Random random)
    {
        const int Attempts = 20;
        var sketch = floors[0];
        var heights = sketch.Grid.Cells.Select(cell => int.Parse(sketch[cell].TrimEnd('s', 'g'))).ToArray();
        for (var attempt = 0; attempt < Attempts; attempt++)
        {
            var cell = random.Next(heights.Length);
            var before = heights[cell];
            heights[cell] += random.OneOf([-2, -1, 1, 2]);
            if (IsPyramid(sketch.Grid, heights))
            {
                sketch[cell] = heights[cell] + sketch[cell][$"{before}".Length..];
                return;
            }
            heights[cell] = before;
        }
    }

    protected override bool IsTwist(PyramidMazeBoard before, Direction way, PyramidMazeBoard after) =>
        way is Direction.Down or Direction.Right;

    private static bool IsPyramid(CellGrid grid, int[] heights) =>
        heights.Min() >= 0
        && heights[^1] <= 1
        && heights.Max() == heights[0]
        && heights[0] >= grid.Rows
        && heights[0] <= 2 * grid.Rows * Slope
        && !PyramidMazeRules.HidesATop(grid, heights);
}

using Brelvox.Engine.Storage;
using Core;
using Games.Kit;
using Games.TwinMaze;

namespace Brelvox.Questions.Pushing;

/// <param name="Shift">By how many cells the starts may differ from maze to maze.</param>
/// <param name="Needles">In each maze. What looks free and hurts is the wrong turn of this game.</param>
/// <param name="Gaps">In each maze.</param>
/// <param name="Decoys">Further goals in each maze.</param>
/// <param name="Twists">Places where a way is free for the first piece, but not for all.</param>
public sealed record TwinMazeRecipe(int Mazes, int Columns, int Rows, int Shift, int Needles, int Gaps, int Decoys, int Twists)
    : MazeRecipe(Twists);

public sealed class TwinMazeMaker() : MazeMaker<TwinMazeRecipe, TwinMazeBoard>(new TwinMazeRules())
{
    protected override int MostChanges => 1500;

    protected override int MostTries => 192;

    /// <summary>Only what is free in all mazes can be walked, and that is little.</summary>
    protected override double Breadth => 1.8;

    protected override IReadOnlyList<Stretch<TwinMazeRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 2, new(2, 3, 3, 0, 0, 1, 0, 1)),
        new(2, 7, 3, 5, new(2, 3, 3, 0, 1, 1, 0, 1)),
        new(8, 14, 4, 6, new(2, 4, 4, 0, 1, 1, 0, 2)),
        new(15, 29, 6, 8, new(2, 5, 6, 0, 5, 2, 0, 3)) { FewestBlindPresses = 80 },
        new(30, 49, 8, 10, new(2, 6, 7, 1, 6, 2, 0, 4)) { FewestBlindPresses = 100 },
        new(50, 64, 8, 10, new(3, 6, 6, 0, 3, 1, 0, 5)) { FewestBlindPresses = 100 },
        new(65, 84, 10, 13, new(2, 7, 8, 1, 8, 2, 1, 7)) { FewestBlindPresses = 100 },
        new(85, 100, 12, 15, new(2, 7, 9, 1, 9, 3, 1, 9)) { FewestBlindPresses = 120 },
    ];

    protected override MazeSketch[] Sketch(TwinMazeRecipe recipe, Random random)
    {
        // Start and goal lie in the part that all mazes have in common, and equally far apart in each.
        var common = new CellGrid(recipe.Columns - recipe.Shift, recipe.Rows - recipe.Shift);
        var ends = common.Cells.Shuffled(random).Take(2).ToList();
        return [.. Enumerable.Range(0, recipe.Mazes).Select(_ => OneMaze())];

        MazeSketch OneMaze()
        {
            var sketch = new MazeSketch(new CellGrid(recipe.Columns, recipe.Rows));
            var right = random.Next(recipe.Shift + 1);
            var down = random.Next(recipe.Shift + 1);
            foreach (var (cell, thing) in ends.Zip(["s", "g"]))
                sketch.Pin(sketch.Grid.At(common.Column(cell) + right, common.Row(cell) + down)!.Value, thing);
            return sketch
                .Scatter("n", recipe.Needles, random)
                .Scatter("-", recipe.Gaps, random)
                .Scatter("g", recipe.Decoys, random);
        }
    }

    protected override JsonMap Write(MazeSketch[] floors) =>
        new() { ["maze"] = floors.Select(maze => maze.Rows(separator: "")).ToList<object?>() };

    protected override bool IsTwist(TwinMazeBoard before, Direction way, TwinMazeBoard after) =>
        Ways.All.Any(other =>
            before.Ahead(before.Mazes[0], other) is CellType.Empty or CellType.Goal && !before.Copy().Apply(other)
        );
}

using Brelvox.Engine.Storage;
using Core;
using Games.ExTwinMaze;
using Games.Kit;

namespace Brelvox.Questions.Pushing;

/// <param name="Shift">By how many cells the starts may differ from each other's mirror image.</param>
/// <param name="Tornadoes">In each maze.</param>
/// <param name="Decoys">Further goals in each maze.</param>
/// <param name="Twists">Places where a tornado bars a way for one player only. Without tornadoes: steps to the side.</param>
public sealed record ExTwinMazeRecipe(int Columns, int Rows, int Shift, int Tornadoes, int Decoys, int Twists)
    : MazeRecipe(Twists);

public sealed class ExTwinMazeMaker() : MazeMaker<ExTwinMazeRecipe, ExTwinMazeBoard>(new ExTwinMazeRules())
{
    protected override int MostChanges => 800;

    protected override int MostTries => 640;

    protected override int Choice => 1;

    /// <summary>Only what is free in both mazes can be walked, and that is little.</summary>
    protected override double Breadth => 1.8;

    protected override IReadOnlyList<Stretch<ExTwinMazeRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 3, new(3, 3, 0, 0, 0, 1)),
        new(2, 7, 3, 5, new(3, 3, 0, 1, 0, 1)),
        new(8, 14, 4, 6, new(3, 4, 0, 2, 0, 2)),
        new(15, 29, 6, 8, new(4, 5, 0, 3, 0, 3)) { FewestBlindPresses = 80 },
        new(30, 49, 8, 10, new(5, 5, 0, 4, 0, 5)) { FewestBlindPresses = 80 },
        new(50, 69, 10, 12, new(5, 7, 0, 5, 1, 7)),
        new(70, 87, 10, 13, new(6, 8, 1, 6, 1, 8)),
        new(88, 100, 14, 18, new(6, 8, 0, 7, 2, 11)),
    ];

    /// <summary>The mirrored player has the left maze, so that the one next to the pads follows them.</summary>
    protected override MazeSketch[] Sketch(ExTwinMazeRecipe recipe, Random random)
    {
        var common = new CellGrid(recipe.Columns - recipe.Shift, recipe.Rows - recipe.Shift);
        var ends = common.Cells.Shuffled(random).Take(2).ToList();
        return [OneMaze("S", column => common.Columns - 1 - column), OneMaze("s", column => column)];

        MazeSketch OneMaze(string player, Func<int, int> column)
        {
            var sketch = new MazeSketch(new CellGrid(recipe.Columns, recipe.Rows));
            var right = random.Next(recipe.Shift + 1);
            var down = random.Next(recipe.Shift + 1);
            foreach (var (cell, thing) in ends.Zip([player, "g"]))
                sketch.Pin(sketch.Grid.At(column(common.Column(cell)) + right, common.Row(cell) + down)!.Value, thing);
            return sketch.Scatter("t", recipe.Tornadoes, random).Scatter("g", recipe.Decoys, random);
        }
    }

    protected override JsonMap Write(MazeSketch[] floors) =>
        new() { ["maze"] = floors.Select(maze => maze.Rows(separator: "")).ToList<object?>() };

    protected override bool IsTwist(ExTwinMazeBoard before, Direction way, ExTwinMazeBoard after) =>
        before.Mazes[0].With('t').Any()
            ? Ways.All.Any(pad => before.PlayerList.Count(twin => before.HitsTornado(twin, pad)) == 1)
            : !way.IsVertical();
}

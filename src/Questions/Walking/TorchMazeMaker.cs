/*
 * Holds the recipes and random starting sketches for mazes in which a walker lights targets with
 * torches. Sketch puts the torches into the walker's own mark, and Write spells out the walls with
 * the letters this game reads. IsTwist uses Lights to find steps that leave a target unlit
 * although another step would light one.
 */
using Brelvox.Engine.Storage;
using Core;
using Games.Kit;
using Games.TorchMaze;

namespace Brelvox.Questions.Walking;

/// <param name="Targets">The walker has as many torches, so none may be wasted.</param>
/// <param name="Twists">Steps that pass up a target which another step would light at once.</param>
public sealed record TorchMazeRecipe(int Size, int Targets, int Walls, int Ponds, int Twists) : MazeRecipe(Twists);

public sealed class TorchMazeMaker() : MazeMaker<TorchMazeRecipe, TorchMazeBoard>(new TorchMazeRules())
{
    public override int ThinkingSeconds => 9;

    protected override int MostChanges => 700;

    protected override IReadOnlyList<Stretch<TorchMazeRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 2, new(3, 1, 0, 0, 0)),
        new(2, 9, 3, 5, new(3, 2, 1, 0, 0)),
        new(10, 19, 5, 9, new(4, 2, 4, 1, 1)),
        new(20, 39, 9, 14, new(4, 3, 4, 0, 1)),
        new(40, 59, 14, 20, new(5, 4, 7, 1, 2)),
        new(60, 79, 20, 28, new(6, 4, 11, 2, 3)),
        new(80, 100, 28, 42, new(7, 4, 16, 3, 4)),
    ];

    protected override MazeSketch[] Sketch(TorchMazeRecipe recipe, Random random)
    {
        // With 2 targets, a shuffle to "3142" is cut to "31" and sorted to "13", so the walker's
        // mark is "P13". There are four digits to take from, so Targets can't go above 4 without
        // running short of torches.
        var torches = string.Concat("1234".Shuffled(random).Take(recipe.Targets).Order());
        var sketch = new MazeSketch(new CellGrid(recipe.Size, recipe.Size));
        sketch.Scatter("P" + torches, 1, random).Scatter("T", recipe.Targets, random).Scatter("_", recipe.Ponds, random);
        return [sketch.ScatterWalls(recipe.Walls, random)];
    }

    protected override JsonMap Write(MazeSketch[] floors) => new() { ["maze"] = floors[0].Rows(rightWall: 'r', downWall: 'd') };

    /// <summary>
    /// CanStep has to be asked before Lights, which reads the neighbouring cell's value and would
    /// throw where the grid has none.
    /// </summary>
    protected override bool IsTwist(TorchMazeBoard before, Direction way, TorchMazeBoard after) =>
        !Lights(before, way) && Ways.All.Any(other => before.CanStep(other) && Lights(before, other));

    /// <summary>
    /// Tries each way as a torch at the cell the step leads to; one that finds a target is enough.
    /// </summary>
    private static bool Lights(TorchMazeBoard board, Direction way) =>
        Ways.All.Any(torch => board.TargetOf(torch, board.Grid.Next(board.Player, way)!.Value) != null);
}

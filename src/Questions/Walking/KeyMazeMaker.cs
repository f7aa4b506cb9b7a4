/*
 * Holds the recipes and random starting sketches from which key mazes are made. A stretch supplies
 * a recipe, Sketch scatters its marks and walls over a square grid, and IsTwist tells which moves
 * count toward the recipe's Twists.
 */
using Core;
using Games.KeyMaze;
using Games.Kit;

namespace Brelvox.Questions.Walking;

/// <param name="Gates">For each key.</param>
/// <param name="Twists">Gates that are opened.</param>
public sealed record KeyMazeRecipe(int Size, int Keys, int Gates, int Walls, int Twists) : MazeRecipe(Twists);

public sealed class KeyMazeMaker() : MazeMaker<KeyMazeRecipe, KeyMazeBoard>(new KeyMazeRules())
{
    protected override int Choice => 1;

    protected override int MostChanges => 1000;

    protected override int SearchLimit => 1500;

    protected override IReadOnlyList<Stretch<KeyMazeRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 3, new(3, 1, 1, 3, 1)),
        new(2, 4, 4, 5, new(3, 1, 2, 3, 1)),
        new(5, 9, 4, 7, new(4, 2, 2, 8, 2)),
        new(10, 19, 6, 9, new(4, 2, 2, 7, 2)),
        new(20, 34, 8, 12, new(5, 2, 3, 13, 2)),
        new(35, 54, 10, 14, new(5, 3, 3, 12, 3)),
        new(55, 74, 13, 17, new(6, 3, 4, 20, 3)),
        new(75, 89, 15, 19, new(6, 4, 3, 20, 4)),
        new(90, 100, 18, 24, new(7, 4, 4, 30, 4)),
    ];

    protected override MazeSketch[] Sketch(KeyMazeRecipe recipe, Random random)
    {
        var sketch = new MazeSketch(new CellGrid(recipe.Size, recipe.Size)).Scatter("s", 1, random).Scatter("g", 1, random);
        // The key's number is the mark itself, so size 7 with 4 keys and 4 gates asks for four
        // marks each of "1" to "4": 16 marks, besides "s" and "g", for 49 cells.
        for (var key = 1; key <= recipe.Keys; key++)
            sketch.Scatter($"{key}", recipe.Gates, random);
        return [sketch.ScatterWalls(recipe.Walls, random)];
    }

    /// <summary>
    /// The old board is asked about the new position, so a gate that this very move opens is still
    /// seen as locked.
    /// </summary>
    protected override bool IsTwist(KeyMazeBoard before, Direction way, KeyMazeBoard after) =>
        before.IsGateLocked(after.PlayerPos);
}

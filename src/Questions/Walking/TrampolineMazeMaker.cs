/*
 * Holds the recipes and random starting sketches for mazes in which trampolines carry the walker
 * over walls. Sketch scatters start, goal, trampolines and walls on a square grid, and IsTwist
 * follows the route of a single move to see whether it flew over a wall.
 */
using Core;
using Games.Kit;
using Games.TrampolineMaze;

namespace Brelvox.Questions.Walking;

/// <param name="Twists">Moves that fly over a wall.</param>
public sealed record TrampolineMazeRecipe(int Size, int Trampolines, int Walls, int Twists) : MazeRecipe(Twists);

public sealed class TrampolineMazeMaker() : MazeMaker<TrampolineMazeRecipe, TrampolineMazeBoard>(new TrampolineMazeRules())
{
    public override int ThinkingSeconds => 6;

    /// <summary>
    /// Trampolines grow from 1 on 9 cells to 25 on 81. Size 3 has 12 borders between neighbouring
    /// cells and size 9 has 144, against 3 and 44 walls.
    /// </summary>
    protected override IReadOnlyList<Stretch<TrampolineMazeRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 2, new(3, 1, 3, 1)),
        new(2, 7, 3, 5, new(3, 1, 4, 1)),
        new(8, 14, 4, 6, new(4, 3, 7, 2)),
        new(15, 24, 5, 7, new(5, 5, 11, 2)) { FewestBlindPresses = 80 },
        new(25, 39, 7, 9, new(5, 5, 12, 3)) { FewestBlindPresses = 80 },
        new(40, 59, 9, 12, new(6, 9, 17, 4)) { FewestBlindPresses = 95 },
        new(60, 79, 12, 16, new(7, 14, 22, 6)) { FewestBlindPresses = 120 },
        new(80, 91, 16, 20, new(8, 19, 33, 7)) { FewestBlindPresses = 150 },
        new(92, 100, 20, 25, new(9, 25, 44, 9)) { FewestBlindPresses = 150 },
    ];

    protected override MazeSketch[] Sketch(TrampolineMazeRecipe recipe, Random random) =>
        [
            new MazeSketch(new CellGrid(recipe.Size, recipe.Size))
                .Scatter("s", 1, random)
                .Scatter("g", 1, random)
                .Scatter("j", recipe.Trampolines, random)
                .ScatterWalls(recipe.Walls, random),
        ];

    /// <summary>
    /// The last cell of the route is where the move ends, so a wall beyond it isn't crossed and
    /// must not count. Of a route of three cells, the first two are checked; a route of one cell is
    /// never a twist.
    /// </summary>
    protected override bool IsTwist(TrampolineMazeBoard before, Direction way, TrampolineMazeBoard after) =>
        before.Route(way).SkipLast(1).Any(trampoline => before.Walls.Blocks(trampoline, way));
}

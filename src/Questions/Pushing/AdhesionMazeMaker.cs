/*
 * Supplies what is special to mazes with sticking blocks, while the inherited MazeMaker does the
 * making: the search limits, the recipes by stretch, a random first sketch, and the test for a
 * twist.
 */
using Core;
using Games.AdhesionMaze;
using Games.Kit;

namespace Brelvox.Questions.Pushing;

/// <param name="Twists">Moves after which something sticks.</param>
public sealed record AdhesionMazeRecipe(int Size, int Blocks, int Walls, int Twists) : MazeRecipe(Twists);

public sealed class AdhesionMazeMaker() : MazeMaker<AdhesionMazeRecipe, AdhesionMazeBoard>(new AdhesionMazeRules())
{
    protected override int SearchLimit => 800;

    protected override int MostChanges => 600;

    protected override int MostTries => 640;

    protected override int Choice => 1;

    protected override double Breadth => 3;

    /// <summary>
    /// The first two numbers of the stretches run from 1 to 100 without a gap or an overlap; keep
    /// that when moving a border.
    /// </summary>
    protected override IReadOnlyList<Stretch<AdhesionMazeRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 3, new(3, 1, 0, 1)),
        new(2, 5, 3, 5, new(4, 2, 0, 2)),
        new(6, 14, 5, 7, new(4, 2, 3, 2)),
        new(15, 29, 7, 10, new(5, 3, 5, 2)),
        new(30, 49, 9, 13, new(5, 3, 6, 3)),
        new(50, 69, 13, 17, new(6, 4, 8, 3)),
        new(70, 87, 16, 21, new(6, 5, 8, 4)),
        new(88, 100, 20, 26, new(7, 6, 11, 5)),
    ];

    /// <summary>
    /// A single floor. The last recipe, for example, scatters one "s", six "b" and 11 walls over 7
    /// by 7 cells.
    /// </summary>
    protected override MazeSketch[] Sketch(AdhesionMazeRecipe recipe, Random random) =>
        [
            new MazeSketch(new CellGrid(recipe.Size, recipe.Size))
                .Scatter("s", 1, random)
                .Scatter("b", recipe.Blocks, random)
                .ScatterWalls(recipe.Walls, random),
        ];

    /// <summary>
    /// Compares the counts before and after the move, so a move that attaches two blocks at once is
    /// still one twist.
    /// </summary>
    protected override bool IsTwist(AdhesionMazeBoard before, Direction way, AdhesionMazeBoard after) =>
        after.ListAttachedBlocks.Count > before.ListAttachedBlocks.Count;
}

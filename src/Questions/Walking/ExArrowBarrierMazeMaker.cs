/*
 * Makes square mazes of arrow tiles, rotation tiles and walls. Sketch scatters all marks over one
 * floor, and Change either turns its arrows or leaves the alteration to the base class, which also
 * writes the question. IsTwist decides which moves count towards the recipe's twists, and its rule
 * depends on whether the board has rotation tiles at all.
 */
using Core;
using Games.ExArrowBarrierMaze;
using Games.Kit;
using static Games.ExArrowBarrierMaze.ExArrowBarrierMazeBoard;

namespace Brelvox.Questions.Walking;

/// <param name="Singles">Tiles with one arrow.</param>
/// <param name="Doubles">Tiles with two.</param>
/// <param name="Twists">Moves onto a rotation tile after which other pads work; on a board without one, onto an arrow tile.</param>
public sealed record ExArrowBarrierMazeRecipe(int Size, int Singles, int Doubles, int Rotations, int Walls, int Twists)
    : MazeRecipe(Twists);

public sealed class ExArrowBarrierMazeMaker()
    : MazeMaker<ExArrowBarrierMazeRecipe, ExArrowBarrierMazeBoard>(new ExArrowBarrierMazeRules())
{
    public override int ThinkingSeconds => 10;

    protected override int Choice => 1;

    protected override int MostTries => 512;

    protected override int MostChanges => 1200;

    /// <summary>
    /// Only the first row has no rotation tiles, so its twists are counted by the looser rule in
    /// IsTwist. The last row asks for 2 + 8 + 6 + 9 = 25 marks on 49 cells, which leaves at least
    /// 24 bare.
    /// </summary>
    protected override IReadOnlyList<Stretch<ExArrowBarrierMazeRecipe>> Stretches { get; } =
    [
        new(1, 1, 3, 3, new(3, 2, 0, 0, 0, 2)),
        new(2, 5, 3, 4, new(3, 2, 0, 1, 0, 1)),
        new(6, 14, 4, 6, new(3, 1, 2, 2, 2, 1)),
        new(15, 29, 6, 8, new(4, 2, 3, 2, 3, 2)),
        new(30, 44, 8, 10, new(4, 2, 3, 3, 4, 3)),
        new(45, 62, 10, 13, new(5, 3, 5, 4, 6, 3)),
        new(63, 82, 13, 17, new(6, 4, 7, 6, 10, 4)),
        new(83, 100, 17, 22, new(7, 6, 9, 8, 15, 6)),
    ];

    protected override MazeSketch[] Sketch(ExArrowBarrierMazeRecipe recipe, Random random) =>
        [
            new MazeSketch(new CellGrid(recipe.Size, recipe.Size))
                .Scatter("s", 1, random)
                .Scatter("g", 1, random)
                .Scatter("x", recipe.Rotations, random)
                .ScatterArrows(recipe.Singles, 1, Pointers, random)
                .ScatterArrows(recipe.Doubles, 2, Pointers, random)
                .ScatterWalls(recipe.Walls, random),
        ];

    protected override void Change(MazeSketch[] floors, Random random)
    {
        // Turning arrows keeps to the Pointers marks and is chosen one time in four.
        if (random.Next(4) == 0)
            floors[0].TurnArrows(Pointers, random);
        else
            base.Change(floors, random);
    }

    /// <summary>
    /// The held arrow must differ after the move. If the board has any rotation tile, the move must
    /// also end on one, so a change made by an arrow tile counts only on boards without them.
    /// </summary>
    protected override bool IsTwist(ExArrowBarrierMazeBoard before, Direction way, ExArrowBarrierMazeBoard after) =>
        after.HoldArrow != before.HoldArrow
        && (after.CheckIsRotation(after.CurrentTile) || !after.Grid.Cells.Any(after.CheckIsRotation));
}

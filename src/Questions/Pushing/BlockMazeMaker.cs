/*
 * Gives the inherited MazeMaker its recipes, first sketches and twist test for mazes in which
 * blocks with beams are pushed. A recipe's number of walls also decides which kind of twist its
 * boards can have.
 */
using Core;
using Games.BlockMaze;
using Games.Kit;

namespace Brelvox.Questions.Pushing;

/// <param name="Twists">Pushes. A board without walls teaches the beam alone: its twist is to arrive without a push.</param>
public sealed record BlockMazeRecipe(int Size, int Blocks, int Walls, int Twists) : MazeRecipe(Twists);

public sealed class BlockMazeMaker() : MazeMaker<BlockMazeRecipe, BlockMazeBoard>(new BlockMazeRules())
{
    protected override int SearchLimit => 700;

    protected override int MostChanges => 900;

    protected override int MostTries => 640;

    protected override int Choice => 1;

    protected override double Breadth => 3;

    protected override IReadOnlyList<Stretch<BlockMazeRecipe>> Stretches { get; } =
    [
        new(1, 1, 4, 6, new(3, 1, 0, 1)),
        new(2, 5, 4, 7, new(3, 1, 1, 1)),
        new(6, 14, 6, 9, new(4, 2, 2, 1)),
        new(15, 29, 8, 11, new(4, 3, 3, 2)),
        new(30, 49, 10, 14, new(5, 4, 5, 3)),
        new(50, 69, 14, 18, new(5, 5, 6, 4)),
        new(70, 87, 16, 21, new(6, 6, 10, 5)),
        new(88, 100, 20, 26, new(6, 7, 11, 6)),
    ];

    protected override MazeSketch[] Sketch(BlockMazeRecipe recipe, Random random)
    {
        var sketch = new MazeSketch(new CellGrid(recipe.Size, recipe.Size)).Scatter("s", 1, random).Scatter("g", 1, random);
        // GetItems draws with repetition, so a sketch may hold the same beam letter twice and lack
        // another.
        foreach (var letter in random.GetItems<char>(BlockMazeBoard.BeamLetters, recipe.Blocks))
            sketch.Scatter($"{letter}", 1, random);
        return [sketch.ScatterWalls(recipe.Walls, random)];
    }

    /// <summary>
    /// With walls, a move is a twist when a block lies ahead of it. Without any, as in the first
    /// stretch, only a move that leaves the board solved with all blocks on their first places
    /// counts, so pushing a block away for good spoils it.
    /// </summary>
    protected override bool IsTwist(BlockMazeBoard before, Direction way, BlockMazeBoard after) =>
        before.Walls.All.Any()
            ? before.BlockAhead(way) != null
            : after.IsSolved && after.Blocks.All(block => block.Pos == block.FirstPos);
}

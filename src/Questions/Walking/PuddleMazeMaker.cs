/*
 * Holds the recipes and random starting sketches for mazes with puddles that are jumped. Sketch
 * scatters start, goal and puddles on a square grid without walls, Write gives the question its
 * "board", and IsTwist recognises the jumps that the recipe counts.
 */
using Brelvox.Engine.Storage;
using Core;
using Games.Kit;
using Games.PuddleMaze;

namespace Brelvox.Questions.Walking;

/// <param name="Twists">Jumps.</param>
public sealed record PuddleMazeRecipe(int Size, int Puddles, int Twists) : MazeRecipe(Twists);

public sealed class PuddleMazeMaker() : MazeMaker<PuddleMazeRecipe, PuddleMazeBoard>(new PuddleMazeRules())
{
    public override int ThinkingSeconds => 5;

    protected override int Choice => 1;

    protected override double Breadth => 1.8;

    /// <summary>
    /// Puddles take a growing share of the grid, from 3 of 9 cells to 56 of 100.
    /// </summary>
    protected override IReadOnlyList<Stretch<PuddleMazeRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 2, new(3, 3, 1)),
        new(2, 6, 3, 4, new(4, 7, 2)),
        new(7, 14, 4, 6, new(5, 13, 2)),
        new(15, 29, 6, 8, new(6, 19, 3)),
        new(30, 49, 8, 11, new(7, 26, 5)),
        new(50, 69, 11, 14, new(8, 35, 7)),
        new(70, 87, 14, 17, new(9, 45, 9)),
        new(88, 100, 17, 21, new(10, 56, 11)),
    ];

    protected override MazeSketch[] Sketch(PuddleMazeRecipe recipe, Random random) =>
        [
            new MazeSketch(new CellGrid(recipe.Size, recipe.Size))
                .Scatter("s", 1, random)
                .Scatter("g", 1, random)
                .Scatter("p", recipe.Puddles, random),
        ];

    /// <summary>
    /// Cells without a mark are written as empty text, and the rows go under "board" rather than
    /// "maze".
    /// </summary>
    protected override JsonMap Write(MazeSketch[] floors) => new() { ["board"] = floors[0].Rows(plain: "") };

    /// <summary>
    /// The board before the move is asked, since what lies ahead depends on where the walker stood;
    /// null means no puddle there, so a plain step.
    /// </summary>
    protected override bool IsTwist(PuddleMazeBoard before, Direction way, PuddleMazeBoard after) =>
        before.PuddleAhead(way) is not null;
}

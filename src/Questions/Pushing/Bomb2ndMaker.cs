/*
 * Gives the inherited MazeMaker its recipes, first sketches and twist test for mazes with bombs
 * and crates. The recipe hands its number of bombs to MazeRecipe as the number of twists, and
 * IsTwist recognises a twist by the crate that used to stand in the way. Write turns the one floor
 * into the game's own format, with each row reversed.
 */
using Brelvox.Engine.Storage;
using Core;
using Games.Bomb2nd;
using Games.Kit;

namespace Brelvox.Questions.Pushing;

/// <param name="Bombs">Each of them is needed.</param>
public sealed record Bomb2ndRecipe(int Size, int Bombs, int Crates, int Walls) : MazeRecipe(Bombs);

public sealed class Bomb2ndMaker() : MazeMaker<Bomb2ndRecipe, Bomb2ndBoard>(new Bomb2ndRules())
{
    protected override int SearchLimit => 1200;

    protected override int MostChanges => 900;

    protected override int MostTries => 640;

    protected override int Choice => 1;

    protected override IReadOnlyList<Stretch<Bomb2ndRecipe>> Stretches { get; } =
    [
        new(1, 1, 3, 4, new(3, 1, 1, 3)),
        new(2, 7, 5, 7, new(4, 1, 2, 7)),
        new(8, 14, 7, 10, new(4, 2, 3, 7)),
        new(15, 29, 8, 12, new(5, 1, 5, 11)),
        new(30, 49, 11, 15, new(5, 2, 7, 11)),
        new(50, 69, 14, 19, new(6, 3, 10, 17)),
        new(70, 89, 18, 24, new(6, 4, 12, 18)),
        new(90, 100, 23, 30, new(8, 4, 18, 42)),
    ];

    /// <summary>
    /// The last recipe puts 24 letters on 64 cells: one "P", one "G", four bombs and 18 crates.
    /// Walls are scattered after the letters.
    /// </summary>
    protected override MazeSketch[] Sketch(Bomb2ndRecipe recipe, Random random) =>
        [
            new MazeSketch(new CellGrid(recipe.Size, recipe.Size))
                .Scatter("P", 1, random)
                .Scatter("G", 1, random)
                .Scatter("a", recipe.Bombs, random)
                .Scatter("A", recipe.Crates, random)
                .ScatterWalls(recipe.Walls, random),
        ];

    /// <summary>In a mirror, each "|" stands in the cell to the right of its wall, as this game wants it.</summary>
    protected override JsonMap Write(MazeSketch[] floors) =>
        new()
        {
            ["maze"] = floors[0].Rows().ConvertAll(row => (object?)string.Join(',', Enumerable.Reverse($"{row}".Split(',')))),
        };

    /// <summary>
    /// The tile comes from the board after the move, the crate from the one before: the move has
    /// ended where a crate stood.
    /// </summary>
    protected override bool IsTwist(Bomb2ndBoard before, Direction way, Bomb2ndBoard after) => before.HasCrate(after.CurrentTile);
}

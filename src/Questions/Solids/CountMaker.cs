/*
 * Draws a random stack of cubes and hands it on as a draft of column heights, one string per row
 * of depth, cut to the box around the stack.
 */
using Brelvox.Engine.Storage;
using Games.Count;
using Games.Kit;
using Games.Kit.Solids;

namespace Brelvox.Questions.Solids;

/// <summary>
/// The stack gets FewestCubes plus a draw below Counts, so 3 with Counts 3 means three to five
/// cubes.
/// </summary>
public sealed record CountRecipe(int FewestCubes, Cube Room, int Counts = CountRules.Band);

public sealed class CountMaker() : BoardMaker<CountRecipe>(new CountRules())
{
    protected override IReadOnlyList<Stretch<CountRecipe>> Stretches { get; } =
    [
        new(1, 2, 1, 1, new(3, new(3, 3, 1), Counts: 3)),
        new(3, 14, 1, 1, new(3, new(3, 3, 3))),
        new(15, 29, 1, 1, new(8, new(3, 2, 3))),
        new(30, 49, 1, 1, new(8, new(3, 4, 3))),
        new(50, 64, 1, 1, new(13, new(3, 3, 3))),
        new(65, 79, 1, 1, new(13, new(4, 4, 3))),
        new(80, 100, 1, 1, new(18, new(4, 4, 4))),
    ];

    protected override JsonMap? Draw(CountRecipe recipe, Random random)
    {
        var stack = RandomFigures.Stack(random, recipe.FewestCubes + random.Next(recipe.Counts), recipe.Room);
        int Height(int x, int z) => stack.Cubes.Count(cube => cube.X == x && cube.Z == z);
        // Each column is a single digit, such as 210 for heights two, one and none, so heights
        // must stay below ten.
        var rows = Enumerable
            .Range(stack.Min.Z, stack.Size.Z)
            .Select(object? (z) => string.Concat(Enumerable.Range(stack.Min.X, stack.Size.X).Select(x => Height(x, z))));
        return new JsonMap { [Recipes.DraftKey] = new JsonMap { [CountStack.HeightsKey] = rows.ToList() } };
    }
}

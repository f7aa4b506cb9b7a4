/*
 * Builds heaps of cubes on a square floor, in which a number of cubes drawn beforehand is hidden
 * from view. Draw adds cubes at random tiles through TryCube until that number is reached, then
 * tries some more to vary the heap without changing the answer. The heights, tile by tile, are the
 * whole question.
 */
using Brelvox.Engine.Storage;
using Games.HiddenCount;

namespace Brelvox.Questions.Solids;

/// <param name="ExtraTries">How often a cube that hides nothing more is tried once the answer is reached.</param>
public sealed record HiddenCountRecipe(int Side, int FewestHidden, int ExtraTries, int Counts = HiddenCountRules.Band);

/// <summary>Draws the answer first, then heaps up cubes from the far corner until so many are hidden.</summary>
public sealed class HiddenCountMaker() : BoardMaker<HiddenCountRecipe>(new HiddenCountRules())
{
    private const int MostTriesPerStack = 2000;

    protected override IReadOnlyList<Stretch<HiddenCountRecipe>> Stretches { get; } =
    [
        new(1, 2, 1, 1, new(3, 1, 4, Counts: 2)),
        new(3, 19, 1, 1, new(3, 1, 30)),
        new(20, 39, 1, 1, new(4, 1, 50)),
        new(40, 64, 1, 1, new(4, 6, 50)),
        new(65, 79, 1, 1, new(5, 6, 80)),
        new(80, 92, 1, 1, new(5, 11, 80)),
        new(93, 100, 1, 1, new(5, 16, 80)),
    ];

    protected override JsonMap? Draw(HiddenCountRecipe recipe, Random random)
    {
        var wanted = recipe.FewestHidden + random.Next(recipe.Counts);
        var heights = new int[recipe.Side * recipe.Side];
        // The loop relies on the stack seeing each later change to this array.
        var stack = new HiddenCountStack(heights);
        // TryCube undoes whatever goes beyond the wanted count, so the loop can only end on
        // exactly that count. The cap gives up on heaps that get stuck below it.
        for (var tries = 0; stack.HiddenCubeCount < wanted; tries++)
        {
            if (tries == MostTriesPerStack)
                return null;
            TryCube();
        }
        for (var extra = random.Next(recipe.ExtraTries); extra > 0; extra--)
            TryCube();
        return new JsonMap { [HiddenCountStack.Key] = heights.Select(object? (height) => $"{height}").ToList() };

        // Puts the cube down first and judges the heap with it, then takes it back if the tile is
        // too high, the heap no longer falls towards the viewer, or too many cubes are hidden.
        void TryCube()
        {
            var tile = random.Next(heights.Length);
            heights[tile]++;
            if (heights[tile] > recipe.Side || !stack.FallsTowardsViewer || stack.HiddenCubeCount > wanted)
                heights[tile]--;
        }
    }
}

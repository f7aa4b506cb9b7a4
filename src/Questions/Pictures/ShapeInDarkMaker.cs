/*
 * Makes questions with a set of silhouettes, one of which is the answer. Draw takes familiar
 * things when Sides is 0, and otherwise imps, which Imps derives from one random parent by
 * changing some limbs. Lineup then settles which choice is the true one.
 */
using Brelvox.Engine.Storage;
using Games.ShapeInDark;

namespace Brelvox.Questions.Pictures;

/// <param name="Sides">Of the imps; 0 hides familiar things.</param>
/// <param name="Changes">In so many limbs each choice differs from their common parent.</param>
/// <param name="IsSubtle">A limb is changed for one that looks like it.</param>
public sealed record ShapeInDarkRecipe(int Sides, int Changes = 1, bool IsSubtle = false);

public sealed class ShapeInDarkMaker() : BoardMaker<ShapeInDarkRecipe>(new ShapeInDarkRules())
{
    public override int ThinkingSeconds => 5;

    protected override IReadOnlyList<Stretch<ShapeInDarkRecipe>> Stretches { get; } =
    [
        new(1, 14, 1, 1, new(0)),
        new(15, 24, 1, 1, new(3, 3)),
        new(25, 39, 1, 1, new(4, 2)),
        new(40, 54, 1, 1, new(4)),
        new(55, 69, 1, 1, new(5)),
        new(70, 84, 1, 1, new(5, IsSubtle: true)),
        new(85, 100, 1, 1, new(6, IsSubtle: true)),
    ];

    protected override JsonMap? Draw(ShapeInDarkRecipe recipe, Random random)
    {
        var choices = recipe.Sides == 0 ? Silhouette.Things.Keys.Shuffled(random) : Imps(recipe, random);
        var lineup = Lineup.Of(random, choices.Take(LevelData.MostChoices));
        // Changes are random, so two imps can come out alike; such a draw is dropped, as is one
        // with too few choices.
        return lineup.All.Distinct().Count() < LevelData.MostChoices
            ? null
            : new JsonMap { ["choices"] = lineup.All.ToList<object?>(), ["answer"] = lineup.True };
    }

    private static IEnumerable<string> Imps(ShapeInDarkRecipe recipe, Random random)
    {
        var kinds = Silhouette.LimbCount;
        var parent = Enumerable.Range(0, recipe.Sides).Select(_ => random.Next(kinds)).ToArray();
        var sides = Enumerable.Range(0, recipe.Sides).Shuffled(random).ToArray();
        for (var choice = 0; choice < LevelData.MostChoices; choice++)
        {
            int[] limbs = [.. parent];
            for (var change = 0; change < recipe.Changes; change++)
            {
                // Each choice starts one side further: with 4 sides and 2 changes, choice 0
                // changes sides[0] and sides[1], choice 1 sides[1] and sides[2].
                var side = sides[(choice + change) % sides.Length];
                // Limbs next to each other in number count as alike, going round at the end. With
                // 8 kinds, steps 1 and 7 turn limb 7 into 0 or 6, while the plain steps 2 to 6
                // avoid both neighbours.
                var step = recipe.IsSubtle ? random.OneOf([1, kinds - 1]) : random.Next(2, kinds - 1);
                limbs[side] = (limbs[side] + step) % kinds;
            }
            yield return Silhouette.AddressOf(limbs);
        }
    }
}

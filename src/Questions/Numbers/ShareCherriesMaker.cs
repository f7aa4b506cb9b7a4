using Brelvox.Engine.Storage;
using Games.ShareCherries;

namespace Brelvox.Questions.Numbers;

/// <param name="Used">Bunches that are dealt out to the plates.</param>
/// <param name="Spare">Bunches that stay on the tree.</param>
public sealed record CherryRecipe(int Plates, int Used, int Spare, int Smallest, int Largest);

/// <summary>Deals bunches out to the plates, and asks for what has come to lie on each.</summary>
public sealed class ShareCherriesMaker() : BoardMaker<CherryRecipe>(new ShareCherriesRules())
{
    protected override IReadOnlyList<Stretch<CherryRecipe>> Stretches { get; } =
    [
        Numbers(1, 1, new(Plates: 1, Used: 1, Spare: 1, Smallest: 1, Largest: 3)),
        Numbers(2, 3, new(Plates: 1, Used: 2, Spare: 1, Smallest: 1, Largest: 3)),
        Numbers(4, 6, new(Plates: 2, Used: 2, Spare: 1, Smallest: 1, Largest: 4)),
        Numbers(7, 14, new(Plates: 2, Used: 3, Spare: 0, Smallest: 1, Largest: 5)),
        Numbers(15, 25, new(Plates: 2, Used: 4, Spare: 0, Smallest: 1, Largest: 5)),
        Numbers(26, 37, new(Plates: 2, Used: 4, Spare: 1, Smallest: 1, Largest: 5)),
        Numbers(38, 49, new(Plates: 3, Used: 5, Spare: 1, Smallest: 1, Largest: 5)),
        Numbers(50, 59, new(Plates: 2, Used: 5, Spare: 1, Smallest: 1, Largest: 6)),
        Numbers(60, 72, new(Plates: 3, Used: 6, Spare: 1, Smallest: 1, Largest: 6)),
        Numbers(73, 86, new(Plates: 3, Used: 7, Spare: 1, Smallest: 2, Largest: 6)),
        Numbers(87, 100, new(Plates: 3, Used: 9, Spare: 0, Smallest: 2, Largest: 6)),
    ];

    protected override JsonMap? Draw(CherryRecipe recipe, Random random)
    {
        var bunches = Enumerable
            .Range(0, recipe.Used + recipe.Spare)
            .Select(_ => random.Next(recipe.Smallest, recipe.Largest + 1))
            .ToList();
        var want = new int[recipe.Plates];
        foreach (var (place, size) in bunches.Take(recipe.Used).Index())
            want[place % recipe.Plates] += size;
        random.Shuffle(want);
        return bunches.Distinct().Count() < 2
            ? null
            : new JsonMap { ["cherries"] = bunches.Order().Cast<object?>().ToList(), ["want"] = want.Cast<object?>().ToList() };
    }

    private static Stretch<CherryRecipe> Numbers(int first, int last, CherryRecipe recipe) =>
        new(first, last, recipe.Used, recipe.Used + recipe.Spare, recipe);
}

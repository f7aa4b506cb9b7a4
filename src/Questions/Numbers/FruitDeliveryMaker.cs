using Brelvox.Engine.Storage;
using Games.FruitDelivery;

namespace Brelvox.Questions.Numbers;

/// <param name="Kinds">Different fruits among the wanted ones.</param>
public sealed record OrderRecipe(int Wants, int Kinds, int Fruits);

public sealed class FruitDeliveryMaker() : BoardMaker<OrderRecipe>(new FruitDeliveryRules())
{
    protected override int Choice => 1;

    protected override IReadOnlyList<Stretch<OrderRecipe>> Stretches { get; } =
    [
        Numbers(1, 1, new(Wants: 1, Kinds: 1, Fruits: 1)),
        Numbers(2, 3, new(Wants: 1, Kinds: 1, Fruits: 2)),
        Numbers(4, 4, new(Wants: 1, Kinds: 1, Fruits: 3)),
        Numbers(5, 6, new(Wants: 2, Kinds: 1, Fruits: 3)),
        Numbers(7, 10, new(Wants: 2, Kinds: 2, Fruits: 4)),
        Numbers(11, 12, new(Wants: 3, Kinds: 1, Fruits: 5)),
        Numbers(13, 16, new(Wants: 3, Kinds: 2, Fruits: 6)),
        Numbers(17, 18, new(Wants: 3, Kinds: 3, Fruits: 6)),
        Numbers(19, 21, new(Wants: 4, Kinds: 2, Fruits: 7)),
        Numbers(22, 24, new(Wants: 4, Kinds: 3, Fruits: 8)),
        Numbers(25, 28, new(Wants: 5, Kinds: 3, Fruits: 8)),
    ];

    protected override JsonMap? Draw(OrderRecipe recipe, Random random)
    {
        var kinds = Enum.GetValues<Fruit>();
        var want = random.GetItems(kinds, recipe.Wants).Order().ToArray();
        Fruit[] fruits = [.. want, .. random.GetItems(kinds, recipe.Fruits - recipe.Wants)];
        var hasUnwantedKind = fruits.Except(want).Any();
        if (want.Distinct().Count() != recipe.Kinds || recipe.Fruits > recipe.Wants && !hasUnwantedKind)
            return null;
        random.Shuffle(fruits);
        return new JsonMap { ["fruits"] = Write(fruits), ["want"] = Write(want) };
    }

    private static Stretch<OrderRecipe> Numbers(int first, int last, OrderRecipe recipe) =>
        new(first, last, recipe.Wants, recipe.Wants, recipe);

    private static string Write(Fruit[] fruits) => string.Join(',', fruits.Select(fruit => (char)fruit));
}

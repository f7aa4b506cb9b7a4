using Brelvox.Engine.Storage;
using Games.Kit;
using Games.TapInOrder;

namespace Brelvox.Questions.Falling;

/// <param name="MostLuck">How often a child who never looks ahead may get through.</param>
public sealed record TapInOrderRecipe(int Columns, int Rows, int Colours, double MostLuck);

/// <summary>Deals the colours in their order onto columns picked by lot, and keeps the boards with enough dead ends.</summary>
public sealed class TapInOrderMaker() : BoardMaker<TapInOrderRecipe>(new TapInOrderRules())
{
    private static readonly TapInOrderRecipe Tutorial = new(2, 2, 3, 1);

    /// <summary>What stands above a bottom row of 1 and 2, where the tutorial looks for them.</summary>
    private static readonly string[] TutorialTops = ["3,*", "*,3", "3,1", "1,3"];

    protected override IReadOnlyList<Stretch<TapInOrderRecipe>> Stretches { get; } =
    [
        new(1, 1, 3, 4, Tutorial),
        new(2, 6, 6, 6, new(3, 2, 3, 1)),
        new(7, 14, 9, 9, new(3, 3, 3, 1)),
        new(15, 24, 9, 9, new(3, 3, 3, 0.6)),
        new(25, 39, 12, 12, new(3, 4, 3, 0.5)),
        new(40, 43, 12, 12, new(3, 4, 4, 0.6)),
        new(44, 59, 16, 16, new(4, 4, 3, 0.25)),
        new(60, 69, 16, 16, new(4, 4, 4, 0.25)),
        new(70, 79, 20, 20, new(4, 5, 3, 0.12)),
        new(80, 89, 20, 20, new(4, 5, 4, 0.12)),
        new(90, 100, 24, 24, new(4, 6, 4, 0.06)),
    ];

    protected override JsonMap? Draw(TapInOrderRecipe recipe, Random random)
    {
        if (recipe == Tutorial)
            return new JsonMap
            {
                ["map"] = new List<object?> { random.OneOf(TutorialTops), "1,2" },
            };
        var order = Enumerable.Range(0, recipe.Columns * recipe.Rows).Select(rock => rock % recipe.Columns).ToArray();
        random.Shuffle(order);
        var columns = order.Index().ToLookup(rock => rock.Item, rock => rock.Index % recipe.Colours + 1);
        var rows = Enumerable
            .Range(0, recipe.Rows)
            .Reverse()
            .Select(height => string.Join(',', Enumerable.Range(0, recipe.Columns).Select(x => columns[x].ElementAt(height))));
        var question = new JsonMap { ["map"] = rows.ToList<object?>() };
        return Guessing.Luck(new TapInOrderBoard(question)) <= recipe.MostLuck ? question : null;
    }
}

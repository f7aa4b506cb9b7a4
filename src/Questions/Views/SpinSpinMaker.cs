using Brelvox.Engine.Storage;
using Games.Kit;
using Games.SpinSpin;

namespace Brelvox.Questions.Views;

/// <param name="Shapes">So many of the shapes come up, the plainest first.</param>
/// <param name="Turns">The sides to which a plate may stand.</param>
/// <param name="Pairs">Layers with a second plate on the other side.</param>
public sealed record SpinSpinRecipe(int Layers, int Shapes, int[] Turns, int Pairs = 0);

/// <summary>The three pictures are one figure with one layer changed in each; a lot says which of them is on the stick.</summary>
public sealed class SpinSpinMaker() : BoardMaker<SpinSpinRecipe>(new SpinSpinRules())
{
    private static readonly int[] Right = [0],
        Both = [0, 180],
        Askew = [0, 180, 30, 210];

    public override int ThinkingSeconds => 5;

    protected override IReadOnlyList<Stretch<SpinSpinRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(1, 4, Right)),
        new(2, 7, 1, 1, new(1, 12, Both)),
        new(8, 16, 1, 1, new(2, 6, Right)),
        new(17, 29, 1, 1, new(2, 10, Both)),
        new(30, 46, 1, 1, new(3, 12, Both)),
        new(47, 52, 1, 1, new(1, 8, Both, Pairs: 1)),
        new(53, 64, 1, 1, new(2, 12, Both, Pairs: 1)),
        new(65, 76, 1, 1, new(4, 12, Askew)),
        new(77, 88, 1, 1, new(3, 12, Both, Pairs: 2)),
        new(89, 100, 1, 1, new(4, 12, Askew, Pairs: 3)),
    ];

    protected override JsonMap? Draw(SpinSpinRecipe recipe, Random random)
    {
        int[] layers = [.. Enumerable.Range(0, recipe.Layers)];
        random.Shuffle(layers);
        var paired = layers[..recipe.Pairs];
        SpinPart[] AnyLayer(int layer)
        {
            var part = AnyPart(recipe, random, layer);
            return paired.Contains(layer)
                ? [part, AnyPart(recipe, random, layer) with { Turn = (part.Turn + 180) % 360 }]
                : [part];
        }
        var parent = layers.SelectMany(AnyLayer).ToList();
        SpinFigure Varied()
        {
            var changed = random.Next(parent.Count);
            return new([
                .. parent.Select(
                    (part, i) => i == changed ? AnyPart(recipe, random, part.Layer) with { Turn = part.Turn } : part
                ),
            ]);
        }
        if (Lineup.Draw(random, 3, Varied, figure => figure.Key) is not { Fakes: [var a, var b] } lineup)
            return null;
        return new JsonMap
        {
            ["fakeAnsA"] = a.Key,
            ["fakeAnsB"] = b.Key,
            [Recipes.DraftKey] = lineup.True.Write(),
            [Recipes.NamedDraftsKey] = new JsonMap { [a.Key] = a.Write(), [b.Key] = b.Write() },
        };
    }

    private static SpinPart AnyPart(SpinSpinRecipe recipe, Random random, int layer) =>
        new((SpinShape)random.Next(recipe.Shapes), layer, random.Next(recipe.Layers > 1 ? 1 : 2, 4), random.OneOf(recipe.Turns));
}

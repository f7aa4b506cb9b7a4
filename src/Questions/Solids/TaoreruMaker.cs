using Brelvox.Engine.Storage;
using Games.Kit;
using Games.Taoreru;
using Games.Towers;

namespace Brelvox.Questions.Solids;

/// <param name="MostMargin">No tower falls more plainly.</param>
/// <param name="Misleads">A hasty look is as often wrong as right: a counterweight holds a piece that juts out, or all lie well and yet lean together.</param>
public sealed record TaoreruRecipe(TowerPlan Plan, double MostMargin, bool Misleads = true);

public sealed class TaoreruMaker() : BoardMaker<TaoreruRecipe>(new TaoreruRules())
{
    private const int TowersADraw = 100;
    private const double LeastMargin = TowerRules.LeastMargin + 0.01;

    private bool falls,
        hasOverhang;

    public override int ThinkingSeconds => 4;

    /// <summary>There are four sets to take from.</summary>
    protected override int Choice => 1;

    protected override int MostTries => 2000;

    protected override IReadOnlyList<Stretch<TaoreruRecipe>> Stretches { get; } =
    [
        new(1, 3, 1, 1, new(new(2, 3, 1, 1, 5), 0.8, Misleads: false)),
        new(4, 14, 1, 1, new(new(3, 3, 1, 1, 6), 0.7, Misleads: false)),
        new(15, 29, 1, 1, new(new(4, 3, 1, 1), 0.7)),
        new(30, 44, 1, 1, new(new(4, 4, 1, 2), 0.6)),
        new(45, 59, 1, 1, new(new(4, 4, 2, 1), 0.6)),
        new(60, 79, 1, 1, new(new(4, 5, 2, 1), 0.6)),
        new(80, 100, 1, 1, new(new(5, 5, 2, 1), 0.6)),
    ];

    /// <summary>Some kinds of towers are much harder to come by. So that neither guessing nor a hasty look pays, a whole set of each is made, and they take turns.</summary>
    public override List<JsonMap> Make()
    {
        (bool Falls, bool HasOverhang)[] kinds = [(true, true), (false, true), (true, false), (false, false)];
        var sets = kinds
            .Select(kind =>
            {
                (falls, hasOverhang) = kind;
                return base.Make();
            })
            .ToList();
        return [.. sets[0].Select((_, i) => sets[i % sets.Count][i])];
    }

    protected override JsonMap? Draw(TaoreruRecipe recipe, Random random)
    {
        var overhang = recipe.Misleads ? hasOverhang : (bool?)null;
        for (var i = 0; i < TowersADraw; i++)
            if (RandomTowers.Stack(recipe.Plan, random, Fits) is { } tower)
                return new JsonMap { ["ans"] = falls, [Recipes.DraftKey] = tower.Write() };
        return null;

        bool Fits(Tower tower)
        {
            // What is laid on top takes no overhang away.
            if (overhang == false && tower.HasOverhang)
                return false;
            var margin = tower.WeakestJoint.Margin;
            if (tower.Pieces.Count < recipe.Plan.Pieces)
                return margin >= (overhang == true ? -recipe.MostMargin : 0);
            return (falls ? -margin >= LeastMargin && -margin <= recipe.MostMargin : margin >= LeastMargin)
                && (overhang is null || tower.HasOverhang == overhang)
                && tower.Stands != falls;
        }
    }
}

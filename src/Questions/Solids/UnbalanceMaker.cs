using Brelvox.Engine.Storage;
using Games.Kit;
using Games.Towers;
using Games.Unbalance;

namespace Brelvox.Questions.Solids;

/// <summary>What the two marked pieces do, from what is seen at a glance to what must be weighed.</summary>
public enum Marked
{
    /// <summary>Nothing lies on the one that can go.</summary>
    Plain,

    /// <summary>"Take the one that carries nothing" fails: the right one carries something, or the wrong one is a counterweight.</summary>
    Tricky,

    /// <summary>As well, what the wrong one leaves behind looks as if it might stand.</summary>
    Close,
}

public sealed record UnbalanceRecipe(TowerPlan Plan, Marked Marked);

public sealed class UnbalanceMaker() : BoardMaker<UnbalanceRecipe>(new UnbalanceRules())
{
    private const int TowersADraw = 80;
    private const double Firm = TowerRules.LeastMargin + 0.01,
        NearMiss = -0.6;

    public override int ThinkingSeconds => 5;

    /// <summary>Each tower is let fall twice to see how it looks, which takes its time.</summary>
    protected override int Choice => 2;

    protected override int MostTries => 1000;

    protected override IReadOnlyList<Stretch<UnbalanceRecipe>> Stretches { get; } =
    [
        new(1, 4, 1, 1, new(new(3, 3, 1, 1, 7), Marked.Plain)),
        new(5, 12, 1, 1, new(new(4, 3, 1, 2, 6), Marked.Plain)),
        new(13, 29, 1, 1, new(new(4, 3, 1, 2, 6), Marked.Tricky)),
        new(30, 44, 1, 1, new(new(5, 4, 1, 2), Marked.Tricky)),
        new(45, 59, 1, 1, new(new(5, 4, 2, 2), Marked.Tricky)),
        new(60, 79, 1, 1, new(new(6, 4, 2, 2), Marked.Close)),
        new(80, 100, 1, 1, new(new(8, 4, 3, 3), Marked.Close)),
    ];

    protected override JsonMap? Draw(UnbalanceRecipe recipe, Random random)
    {
        // Left to itself, the one that can go is mostly the upper one.
        var isLower = recipe.Marked != Marked.Plain && random.Next(2) == 0;
        for (var i = 0; i < TowersADraw; i++)
        {
            if (RandomTowers.Stack(recipe.Plan, random, sofar => sofar.Holds(Firm)) is not { } tower)
                continue;
            var pairs = Pairs(tower, recipe.Marked)
                .FindAll(pair =>
                    !isLower || UnbalanceRules.HeightOf(tower, pair.Right) < UnbalanceRules.HeightOf(tower, pair.Wrong)
                );
            if (pairs.Count == 0)
                continue;
            var (right, wrong) = random.OneOf(pairs);
            var answer = random.Next(UnbalanceRules.Colours.Count);
            int[] marked = answer == 0 ? [right, wrong] : [wrong, right];
            var ordered = new Tower([
                .. marked.Union(Enumerable.Range(0, tower.Pieces.Count)).Select(piece => tower.Pieces[piece]),
            ]);
            return new JsonMap { ["ans"] = UnbalanceRules.Colours[answer], [Recipes.DraftKey] = ordered.Write() };
        }
        return null;
    }

    private static List<(int Right, int Wrong)> Pairs(Tower tower, Marked marked)
    {
        var all = Enumerable.Range(0, tower.Pieces.Count).ToList();
        var spare = all.FindAll(piece => tower.Without(piece).Holds(Firm));
        var needed = all.FindAll(piece =>
            !tower.Without(piece).Holds(-Firm) && (marked != Marked.Close || tower.Without(piece).Holds(NearMiss))
        );
        return
        [
            .. from right in spare
            from wrong in needed
            where (marked != Marked.Plain) == (tower.Carries(right) || !tower.Carries(wrong))
            select (right, wrong),
        ];
    }
}

using Brelvox.Engine.Storage;
using Games.Kit;
using Games.Taoreru;
using Games.Towers;

namespace Brelvox.Questions.Solids;

/// <summary>The tower's margin, to the one side or the other, lies between the two numbers.</summary>
public sealed record TaoreruRecipe(TowerPlan Plan, double LeastMargin, double MostMargin);

public sealed class TaoreruMaker() : BoardMaker<TaoreruRecipe>(new TaoreruRules())
{
    private const int TowersADraw = 100;

    private bool falls;

    public override int ThinkingSeconds => 4;

    protected override int MostTries => 200;

    protected override IReadOnlyList<Stretch<TaoreruRecipe>> Stretches { get; } =
    [
        new(1, 3, 1, 1, new(new(2, 3, 1, 1, 5), 0.3, 0.8)),
        new(4, 14, 1, 1, new(new(3, 3, 1, 1, 6), 0.15, 0.6)),
        new(15, 29, 1, 1, new(new(3, 4, 1, 1), 0.12, 0.45)),
        new(30, 44, 1, 1, new(new(4, 4, 1, 2), 0.11, 0.4)),
        new(45, 59, 1, 1, new(new(4, 4, 2, 1), 0.11, 0.35)),
        new(60, 79, 1, 1, new(new(5, 4, 3, 1), 0.11, 0.3)),
        new(80, 100, 1, 1, new(new(6, 5, 3, 2), 0.11, 0.26)),
    ];

    /// <summary>Towers that fall are much easier to come by. So that guessing never pays, a whole set of each kind is made, and they take turns.</summary>
    public override List<JsonMap> Make()
    {
        falls = true;
        var falling = base.Make();
        falls = false;
        return [.. base.Make().Select((standing, i) => i % 2 == 0 ? falling[i] : standing)];
    }

    protected override JsonMap? Draw(TaoreruRecipe recipe, Random random)
    {
        for (var i = 0; i < TowersADraw; i++)
        {
            // Every other tower may lean a little while it is built: a later piece can be its counterweight.
            var leaning = i % 2 == 0 ? -0.2 : recipe.LeastMargin;
            var tower = RandomTowers.Stack(
                recipe.Plan,
                random,
                sofar => sofar.Pieces.Count < recipe.Plan.Pieces ? sofar.Holds(leaning) : Fits(sofar)
            );
            if (tower is not null)
                return new JsonMap { ["ans"] = falls, [Recipes.DraftKey] = tower.Write() };
        }
        return null;

        bool Fits(Tower tower) =>
            falls
                ? tower.Holds(-recipe.MostMargin) && !tower.Holds(-recipe.LeastMargin)
                : tower.Holds(recipe.LeastMargin) && (recipe.MostMargin >= Tower.Firmest || !tower.Holds(recipe.MostMargin));
    }
}

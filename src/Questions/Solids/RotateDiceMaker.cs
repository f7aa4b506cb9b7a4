/*
 * Makes questions about a die rolled along a path from a given starting position. Draw picks the
 * number of rolls, has RandomRolls find a walk with the allowed letters, and adds a random start
 * for the die. Longer walks and six buttons instead of three make the later stretches harder.
 */
using Brelvox.Engine.Storage;
using Games.RotateDice;

namespace Brelvox.Questions.Solids;

/// <param name="Pairs">Three buttons instead of six.</param>
public sealed record RotateDiceRecipe(int FewestRolls, int MostRolls, string Letters, bool Pairs);

public sealed class RotateDiceMaker() : BoardMaker<RotateDiceRecipe>(new RotateDiceRules())
{
    private const int LongestSide = 5;

    public override int ThinkingSeconds => 9;

    protected override int MostTries => 40_000;

    protected override IReadOnlyList<Stretch<RotateDiceRecipe>> Stretches { get; } =
    [
        new(1, 2, 1, 1, new(1, 1, "RF", true)),
        new(3, 11, 1, 1, new(2, 2, "RFL", true)),
        new(12, 24, 1, 1, new(3, 4, "RFLB", true)),
        new(25, 39, 1, 1, new(2, 4, "RFLB", false)),
        new(40, 59, 1, 1, new(4, 6, "RFLB", false)),
        new(60, 79, 1, 1, new(7, 9, "RFLB", false)),
        new(80, 100, 1, 1, new(10, 13, "RFLB", false)),
    ];

    protected override JsonMap? Draw(RotateDiceRecipe recipe, Random random)
    {
        var rolls = random.Next(recipe.FewestRolls, recipe.MostRolls + 1);
        // No walk for this draw means no question, and the next try starts afresh.
        if (RandomRolls.Walk(random, rolls, recipe.Letters, LongestSide) is not { } instructions)
            return null;
        int[] pairs = [1, 2, 3];
        random.Shuffle(pairs);
        // Each of 1, 2 and 3 stands for itself or for its complement to Dice.Sum, so no two digits
        // come from the same pair. Six orders times eight choices give 48 equally likely starts.
        var initPos = string.Concat(pairs.Select(low => random.Next(2) == 0 ? low : Dice.Sum - low));
        return new JsonMap
        {
            ["instructions"] = instructions,
            ["initPos"] = initPos,
            ["is_family_choices"] = recipe.Pairs,
        };
    }
}

using Brelvox.Engine.Storage;
using Games.Kit.Rolling;
using Games.Stamp;

namespace Brelvox.Questions.Solids;

/// <param name="Sides">Where the stamp may be at the start.</param>
/// <param name="EarliestPrint">So many rolls at least have to be followed.</param>
public sealed record StampRecipe(int FewestRolls, int MostRolls, string Letters, string Sides, int EarliestPrint);

public sealed class StampMaker() : BoardMaker<StampRecipe>(new StampRules())
{
    private const int LongestSide = 5;

    public override int ThinkingSeconds => 7;

    protected override int MostTries => 40_000;

    protected override IReadOnlyList<Stretch<StampRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(2, 3, "R", "TR", 1)),
        new(2, 9, 1, 1, new(3, 3, "RLF", "TFRL", 1)),
        new(10, 19, 1, 1, new(4, 4, "RLFB", "TFRL", 2)),
        new(20, 39, 1, 1, new(5, 6, "RLFB", "TFRLB", 3)),
        new(40, 59, 1, 1, new(7, 8, "RLFB", "TFRLB", 5)),
        new(60, 79, 1, 1, new(9, 10, "RLFB", "TFRLB", 7)),
        new(80, 100, 1, 1, new(11, 14, "RLFB", "TFRLB", 9)),
    ];

    protected override JsonMap? Draw(StampRecipe recipe, Random random)
    {
        var question = new JsonMap { ["instructions"] = "", ["initPos"] = $"{recipe.Sides[random.Next(recipe.Sides.Length)]}" };
        var side = StampPuzzle.Read(question).InitPos;
        var rolls = random.Next(recipe.FewestRolls, recipe.MostRolls + 1);
        if (RandomRolls.Walk(random, rolls, recipe.Letters, LongestSide, PrintsLateAndOnce) is not { } instructions)
            return null;
        question["instructions"] = instructions;
        return question;

        bool PrintsLateAndOnce(RollPath path) =>
            new StampPuzzle(path, side).Prints is var prints
            && prints.Count <= 1
            && prints.All(roll => roll >= recipe.EarliestPrint);
    }
}

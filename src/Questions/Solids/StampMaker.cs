/*
 * Makes questions about a stamp rolled along a path that prints at just one roll. Draw fixes the
 * length and the printing roll, then tries up to 40 walks, each with a newly drawn starting side,
 * and returns the first that fits or null.
 */
using Brelvox.Engine.Storage;
using Games.Rolling;
using Games.Stamp;

namespace Brelvox.Questions.Solids;

/// <param name="Sides">Where the stamp may be at the start.</param>
public sealed record StampRecipe(int FewestRolls, int MostRolls, string Letters, string Sides);

public sealed class StampMaker() : BoardMaker<StampRecipe>(new StampRules())
{
    private const int LongestSide = 5,
        WalksADraw = 40;

    public override int ThinkingSeconds => 7;

    protected override int MostTries => 40_000;

    protected override IReadOnlyList<Stretch<StampRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(2, 3, "R", "TR")),
        new(2, 4, 1, 1, new(2, 3, "RLFB", "TFRL")),
        new(5, 11, 1, 1, new(3, 4, "RLFB", "TFRL")),
        new(12, 24, 1, 1, new(5, 6, "RLFB", "TFRLB")),
        new(25, 39, 1, 1, new(6, 7, "RLFB", "TFRLB")),
        new(40, 54, 1, 1, new(7, 8, "RLFB", "TFRLB")),
        new(55, 79, 1, 1, new(9, 10, "RLFB", "TFRLB")),
        new(80, 100, 1, 1, new(11, 14, "RLFB", "TFRLB")),
    ];

    /// <summary>The lot names the roll that prints, and a path is sought for it: left to itself, a path prints early.</summary>
    protected override JsonMap? Draw(StampRecipe recipe, Random random)
    {
        var rolls = random.Next(recipe.FewestRolls, recipe.MostRolls + 1);
        // The + 1 lets the last roll be the printing one too.
        var print = random.Next(StampRules.FirstInDoubt(rolls), rolls + 1);
        for (var i = 0; i < WalksADraw; i++)
        {
            var question = new JsonMap { ["instructions"] = "", ["initPos"] = $"{random.OneOf(recipe.Sides)}" };
            // Reading the unfinished question yields the side in the puzzle's own type, which Fits
            // needs before there are any instructions.
            var side = StampPuzzle.Read(question).InitPos;
            // Also holds for paths still shorter than the printing roll: with print = 5, a path of
            // 4 rolls must have no print, and from 5 rolls on the prints must be exactly [5]. The
            // stamp must not end where it covers the starting cell.
            bool Fits(RollPath path) =>
                !StampRules.IsCovered(path.Cells[^1], path.Cells[0])
                && new StampPuzzle(path, side).Prints.SequenceEqual(path.Ways.Count < print ? [] : [print]);
            if (RandomRolls.Walk(random, rolls, recipe.Letters, LongestSide, Fits) is not { } instructions)
                continue;
            question["instructions"] = instructions;
            return question;
        }
        return null;
    }
}

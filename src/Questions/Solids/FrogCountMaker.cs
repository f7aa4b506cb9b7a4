/*
 * Makes boards of numbered cells with frogs on some of them, where the number of frogs is the
 * answer. Draw fixes that number, then has Island deal out up to 40 boards and returns the first
 * that passes the rules' check and offers no shortcut. If none does, the try ends with null.
 */
using Brelvox.Engine.Storage;
using Games.FrogCount;

namespace Brelvox.Questions.Solids;

public sealed record FrogCountRecipe(
    int Rows,
    int Columns,
    int Highest,
    int Buttons,
    int FewestFrogs = FrogCountRules.Fewest,
    int Counts = FrogCountRules.Band
);

/// <summary>Draws the answer first, then tries a few islands for it: else the numbers that fit most easily would come most often.</summary>
public sealed class FrogCountMaker() : BoardMaker<FrogCountRecipe>(new FrogCountRules())
{
    private const int IslandsPerAnswer = 40;
    private const double MoveSeconds = 0.5;

    protected override IReadOnlyList<Stretch<FrogCountRecipe>> Stretches { get; } =
    [
        new(1, 2, 1, 1, new(2, 2, 2, 2, Counts: 2)),
        new(3, 14, 1, 1, new(2, 4, 2, 2)),
        new(15, 29, 1, 1, new(3, 3, 2, 3)),
        new(30, 49, 1, 1, new(3, 3, 3, 3)),
        new(50, 59, 1, 1, new(3, 4, 3, 4)),
        new(60, 79, 1, 1, new(3, 4, 3, 4, 7)),
        new(80, 100, 1, 1, new(4, 4, 3, 4, 7)),
    ];

    protected override JsonMap? Draw(FrogCountRecipe recipe, Random random)
    {
        // Next(Counts) gives 0 to Counts - 1, so 7 frogs at least and a Counts of 2 would mean 7
        // or 8.
        var frogs = recipe.FewestFrogs + random.Next(recipe.Counts);
        // Records compare by value, so this finds the recipe's stretch; its last number is the one
        // the shortcuts are judged by.
        var number = Stretches.First(stretch => stretch.Recipe == recipe).Last;
        // Islands are dealt lazily, one at a time until one passes. Check must come first, since
        // the result of Solve is then used as not null.
        return Enumerable
            .Range(0, IslandsPerAnswer)
            .Select(_ => Island(recipe, frogs, random))
            .FirstOrDefault(island => !Rules.Check(island).Any() && !Rules.Shortcuts(island, Rules.Solve(island)!, number).Any());
    }

    private static JsonMap Island(FrogCountRecipe recipe, int frogs, Random random)
    {
        // The first cells get the frogs, so the shuffle below is what scatters them. There must be
        // at least as many cells as frogs, or "ans" would not match the board.
        var cells = Enumerable
            .Range(0, recipe.Rows * recipe.Columns)
            .Select(cell => random.Next(recipe.Highest + 1) + (cell < frogs ? "f" : ""))
            .ToArray();
        random.Shuffle(cells);
        return new JsonMap
        {
            ["puzzle"] = cells.Chunk(recipe.Columns).Select(object? (row) => string.Join(',', row)).ToList(),
            ["buttons"] = recipe.Buttons,
            ["move_time"] = MoveSeconds,
            ["ans"] = frogs,
        };
    }
}

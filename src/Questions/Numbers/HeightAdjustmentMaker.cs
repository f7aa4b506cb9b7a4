using Brelvox.Engine.Storage;
using Games.HeightAdjustment;

namespace Brelvox.Questions.Numbers;

/// <param name="MostParts">The most towers that one button raises.</param>
/// <param name="Cuts">Whether the shortest way lets a tower grow past the target; null for either.</param>
public sealed record HeightRecipe(int Towers, int Buttons, int MostParts, int Lowest, int Highest, bool? Cuts);

public sealed class HeightAdjustmentMaker() : BoardMaker<HeightRecipe>(new HeightAdjustmentRules())
{
    private const int MostAdded = 3,
        FewestBlind = 60;

    public override int ThinkingSeconds => 12;

    protected override IReadOnlyList<Stretch<HeightRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 2, new(1, 1, 1, 3, 4, false)),
        new(2, 6, 2, 3, new(2, 2, 1, 3, 4, false)),
        new(7, 12, 2, 3, new(2, 2, 2, 3, 4, false)),
        new(13, 14, 2, 4, new(1, 1, 1, 3, 5, true)),
        new(15, 27, 2, 3, new(3, 3, 2, 4, 5, false)) { FewestBlindPresses = FewestBlind },
        new(28, 39, 2, 4, new(3, 3, 2, 4, 5, true)) { FewestBlindPresses = FewestBlind },
        new(40, 49, 3, 4, new(3, 3, 2, 4, 5, null)) { FewestBlindPresses = FewestBlind },
        new(50, 64, 3, 4, new(3, 3, 3, 4, 5, true)) { FewestBlindPresses = FewestBlind },
        new(65, 79, 4, 5, new(3, 3, 3, 4, 5, true)) { FewestBlindPresses = FewestBlind },
        new(80, 100, 4, 6, new(4, 4, 3, 4, 5, true)),
    ];

    protected override JsonMap? Draw(HeightRecipe recipe, Random random)
    {
        var target = random.Next(recipe.Lowest, recipe.Highest + 1);
        string Button(int _)
        {
            var towers = Enumerable.Range(1, recipe.Towers).Shuffled(random).Take(random.Next(recipe.MostParts) + 1).Order();
            return string.Join(',', towers.Select(tower => $"{tower}x{random.Next(Math.Min(MostAdded, target - 1)) + 1}"));
        }
        var question = new JsonMap
        {
            ["blocks"] = new List<object?>
            {
                string.Join(',', Enumerable.Range(0, recipe.Towers).Select(_ => random.Next(target))),
            },
            ["buttons"] = Enumerable.Range(0, recipe.Buttons).Select(Button).ToList<object?>(),
            ["answerHeight"] = target,
        };
        var board = new HeightAdjustmentBoard(question);
        if (board.Solve() is not { } way)
            return null;
        var cuts = board.Heights.Where((height, tower) => height + way.Sum(button => board.Added(button, tower)) > target).Any();
        return cuts == (recipe.Cuts ?? cuts) ? question : null;
    }
}

using Brelvox.Engine.Storage;
using Games.MathWheel;

namespace Brelvox.Questions.Numbers;

/// <param name="Strongest">The most that a wedge takes away.</param>
/// <param name="MostAdded">The most that one adds.</param>
/// <param name="Wedges">Of each wheel.</param>
public sealed record WheelRecipe(int Stars, int Strongest, int MostAdded, params int[] Wedges);

/// <summary>Draws the wheels, turns them by chance, and gives each star the number that they then take from it. No other position may do.</summary>
public sealed class MathWheelMaker() : BoardMaker<WheelRecipe>(new MathWheelRules())
{
    private const int FewestBlind = 60;

    public override int ThinkingSeconds => 12;

    // The last move is the launch.
    protected override IReadOnlyList<Stretch<WheelRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 2, new(1, 3, 0, 2)),
        new(2, 4, 2, 2, new(2, 6, 0, 2)),
        new(5, 12, 2, 2, new(3, 5, 0, 3)),
        new(13, 14, 2, 3, new(2, 5, 2, 4)),
        new(15, 24, 2, 3, new(2, 3, 1, 4, 4)) { FewestBlindPresses = FewestBlind },
        new(25, 34, 2, 3, new(3, 3, 0, 6, 3)) { FewestBlindPresses = FewestBlind },
        new(35, 44, 3, 4, new(3, 3, 1, 3, 6)) { FewestBlindPresses = FewestBlind },
        new(45, 52, 3, 5, new(2, 4, 2, 4, 4)) { FewestBlindPresses = FewestBlind },
        new(53, 59, 3, 4, new(5, 3, 0, 5, 5)) { FewestBlindPresses = FewestBlind },
        new(60, 69, 3, 5, new(4, 4, 1, 4, 4)) { FewestBlindPresses = FewestBlind },
        new(70, 79, 3, 5, new(3, 5, 2, 6, 3)),
        new(80, 89, 3, 4, new(3, 4, 2, 3, 3, 3)),
        new(90, 100, 4, 7, new(4, 4, 2, 4, 4, 4)),
    ];

    protected override JsonMap? Draw(WheelRecipe recipe, Random random)
    {
        List<object?> Wheel(int wedges) =>
            [.. Enumerable.Range(0, wedges).Select(_ => random.Next(-recipe.Strongest, recipe.MostAdded + 1))];
        var question = new JsonMap
        {
            ["star"] = Enumerable.Repeat<object?>(0, recipe.Stars).ToList(),
            ["wheel"] = recipe.Wedges.Select(Wheel).ToList<object?>(),
        };
        var board = new MathWheelBoard(question);
        foreach (var (wheel, wedges) in recipe.Wedges.Index())
            board.UpdateStarPath(wheel, random.Next(wedges));
        question["star"] = Enumerable.Range(0, recipe.Stars).Select(object? (star) => -board.Total(star)).ToList();
        return Rules.PossibleAnswers(question) == recipe.Wedges.Aggregate((all, wedges) => all * wedges) ? question : null;
    }
}

/*
 * Makes flat line puzzles: the outline of a random polyomino, with lines added as tails or inner
 * walls and others taken away. Draw builds the figure in that order, rejects it with null if it
 * has come apart, and only then lets GivenLines choose the lines that are shown. The preview's
 * rotation is picked separately and doesn't alter the stored lines.
 */
using Brelvox.Engine.Storage;
using Games.Kit.Dots;
using Games.Kit.Polyominoes;
using Games.Pittan;

namespace Brelvox.Questions.Lines;

/// <summary>The outline of so many squares, with further lines as tails and inner walls; some lines of the outline may be left out.</summary>
public sealed record PittanRecipe(int Squares, int Tails, int Gaps, double GivenShare, int[] Rotations);

public sealed class PittanMaker() : BoardMaker<PittanRecipe>(new PittanRules())
{
    /// <summary>
    /// Squares lie between the dots, so there is one fewer to a side than there are dots.
    /// </summary>
    private const int Squares = LevelData.Dots - 1;

    public override int ThinkingSeconds => 10;

    protected override int MostTries => 4000;

    protected override IReadOnlyList<Stretch<PittanRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 2, new(3, 0, 0, 0.75, [0])),
        new(2, 9, 2, 5, new(4, 0, 0, 0.55, [0])),
        new(10, 19, 5, 9, new(5, 2, 0, 0.4, [0])),
        new(20, 29, 3, 7, new(4, 1, 0, 0.45, [90, 270])),
        new(30, 39, 6, 10, new(5, 2, 0, 0.4, [90, 270])),
        new(40, 59, 9, 14, new(7, 4, 1, 0.3, [90, 180, 270])),
        new(60, 79, 13, 20, new(9, 7, 2, 0.2, [90, 180, 270])),
        new(80, 100, 19, 30, new(12, 11, 4, 0, [90, 180, 270])),
    ];

    protected override JsonMap? Draw(PittanRecipe recipe, Random random)
    {
        // The upper bound of Next is exclusive, so the seed runs from 1 to Squares - 2 and never
        // lies on the border.
        var seed = new Dot(random.Next(1, Squares - 1), random.Next(1, Squares - 1));
        var figure = DotLine.Outline(
            Polyomino.Grow(seed, recipe.Squares, square => square is { X: >= 0 and < Squares, Y: >= 0 and < Squares }, random)!
        );
        for (var i = 0; i < recipe.Tails; i++)
        {
            // Listed anew for each tail, so that a tail may start from an earlier one as well as
            // from the outline.
            var beside = LevelData
                .Lines.Except(figure)
                .Where(line => figure.Any(other => other.Touches(line.A) || other.Touches(line.B)))
                .ToList();
            figure.Add(random.OneOf(beside));
        }
        for (var i = 0; i < recipe.Gaps; i++)
            figure.Remove(figure.ElementAt(random.Next(figure.Count)));
        // Taking lines away may split the figure. Testing the A ends is enough, because each line
        // joins its own B to its A.
        if (!Stroke.Reachable(figure.First().A, figure).IsSupersetOf(figure.Select(line => line.A)))
            return null;

        var given = GivenLines.Choose(figure, LevelData.Placements(figure), recipe.GivenShare, random);
        return new JsonMap
        {
            ["preview_rotation"] = random.OneOf(recipe.Rotations),
            ["is_preview_centered"] = true,
            ["line"] = figure
                .Order()
                .SelectMany(line => new object?[] { line.A.X, line.A.Y, line.B.X, line.B.Y, given.Contains(line) ? 1 : 0 })
                .ToList(),
        };
    }
}

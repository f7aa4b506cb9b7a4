/*
 * Turns paths over a grid into a question that shows a pair of equal marks for each path. Write
 * leaves 0 in every other cell, so the course of a path is not given away, and it never refuses a
 * set of paths.
 */
using Brelvox.Engine.Storage;
using Games.ConnectMark;

namespace Brelvox.Questions.Lines;

/// <summary>Keeps the ends of the paths.</summary>
public sealed class ConnectMarkMaker() : ManyPathsMaker(new ConnectMarkRules())
{
    public override int ThinkingSeconds => 11;

    protected override IReadOnlyList<Stretch<PathsRecipe>> Stretches { get; } =
    [
        Numbers(1, 1, new(new(3, 3), 1, 3..5)),
        Numbers(2, 4, new(new(3, 3), 2, 3..6)),
        Numbers(5, 11, new(new(4, 3), 2, 3..8)),
        Numbers(12, 14, new(new(4, 4), 3, 3..9, 0.2)),
        Numbers(15, 22, new(new(5, 4), 3, 3..11, 0.5), blindPresses: 10),
        Numbers(23, 28, new(new(5, 4), 3, 4..11, 0.5), blindPresses: 15),
        Numbers(29, 35, new(new(5, 5), 4, 3..13, 0.7), blindPresses: 18),
        Numbers(36, 49, new(new(5, 5), 4, 3..13, 0.7), blindPresses: 20),
        Numbers(50, 64, new(new(6, 5), 4, 4..16, 0.85), blindPresses: 24),
        Numbers(65, 78, new(new(6, 5), 5, 3..16, 0.95)),
        Numbers(79, 90, new(new(6, 6), 5, 4..18, 1)),
        Numbers(91, 100, new(new(7, 6), 5, 4..22, 1)),
    ];

    protected override JsonMap Write(PathsRecipe recipe, List<List<int>> paths, Random random)
    {
        var marks = new int[recipe.Grid.Count];
        // The marks run from 1 because 0 stands for an empty cell. The shuffle gives no mark to
        // two paths. Zip stops at the shorter side, so there must be at least as many kinds as
        // paths, or the surplus paths would go unmarked.
        foreach (var (path, mark) in paths.Zip(Enumerable.Range(1, ConnectMarkQuestion.Kinds).Shuffled(random)))
            marks[path[0]] = marks[path[^1]] = mark;
        return new() { ["array"] = Lists(recipe.Grid, marks.Cast<object?>()) };
    }
}

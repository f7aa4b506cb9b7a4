using Brelvox.Engine.Storage;
using Games.Kit;
using Games.MathMaze;
using Games.Tiles;

namespace Brelvox.Questions.Walking;

/// <param name="Signs">A tile draws one of these; each kind comes up on the winning way.</param>
/// <param name="Largest">Of the numbers that are added and taken away.</param>
/// <param name="Ways">So many ways lead to the door, and only one of them with 0.</param>
public sealed record MathMazeRecipe(int Columns, int Rows, Range Moves, int SidePaths, string Signs, int Largest, Range Ways);

/// <summary>Deals sums to all tiles alike, so that none shows the way, and then looks for the start number that makes the route win.</summary>
public sealed class MathMazeMaker() : BoardMaker<MathMazeRecipe>(new MathMazeRules())
{
    /// <summary>On the winning way a child never has to count below 0 or beyond this.</summary>
    private const int MostCarried = 20;

    private const int Deals = 20;

    public override int ThinkingSeconds => 10;

    protected override IReadOnlyList<Stretch<MathMazeRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 2, new(3, 1, 2..2, 0, "-", 3, 1..1)),
        new(2, 4, 2, 2, new(2, 2, 2..2, 2, "-", 5, 2..2)),
        new(5, 11, 3, 4, new(3, 2, 3..4, 4, "-", 3, 2..4)),
        new(12, 14, 3, 5, new(3, 2, 3..5, 4, "--+", 4, 2..4)),
        new(15, 19, 3, 5, new(3, 3, 3..5, 7, "--+", 4, 3..7)) { FewestBlindPresses = 55 },
        new(20, 34, 4, 5, new(3, 3, 4..5, 7, "--+", 4, 4..8)) { FewestBlindPresses = 60 },
        new(35, 44, 5, 7, new(3, 3, 5..7, 7, "--+", 6, 5..10)) { FewestBlindPresses = 75 },
        new(45, 49, 4, 5, new(3, 2, 4..5, 3, "--*", 8, 3..4)),
        new(50, 64, 5, 7, new(3, 3, 5..7, 6, "---+*", 7, 5..10)) { FewestBlindPresses = 80 },
        new(65, 84, 6, 9, new(4, 3, 6..9, 8, "----++*", 8, 7..14)) { FewestBlindPresses = 100 },
        new(85, 100, 8, 11, new(4, 4, 8..11, 10, "----++*", 9, 10..20)) { FewestBlindPresses = 100 },
    ];

    protected override JsonMap? Draw(MathMazeRecipe recipe, Random random)
    {
        var sketch = new RouteSketch(
            new CellGrid(recipe.Columns, recipe.Rows),
            random.Within(recipe.Moves),
            recipe.SidePaths,
            random
        );
        if (!sketch.FillsGrid)
            return null;
        for (var deal = 0; deal < Deals; deal++)
        {
            var things = sketch.Tiles.ToDictionary(cell => cell, _ => Sum(recipe, random));
            var sums = sketch.Route[1..^1].ConvertAll(cell => MathMazeCell.Read(things[cell]));
            var start = Enumerable.Range(1, 9).FirstOrDefault(number => EndsAtZero(number, sums));
            if (start == 0 || recipe.Signs.Any(sign => !sums.Exists(sum => sum.CalcSymbol == sign)))
                continue;
            things[sketch.Route[0]] = $"s{start}";
            things[sketch.Route[^1]] = "g";
            var question = new JsonMap { ["board"] = sketch.Rows(things, plain: "e", none: "n"), ["path"] = sketch.Paths() };
            var ways = RouteSketch.Walks<MathMazeBoard, TilePosition>(new(question)).Where(walk => walk.IsGoal).ToList();
            var fits = ways.Count >= recipe.Ways.Start.Value && ways.Count <= recipe.Ways.End.Value;
            return fits && ways.Count(way => way.IsSolved) == 1 ? question : null;
        }
        return null;
    }

    private static string Sum(MathMazeRecipe recipe, Random random)
    {
        var sign = random.OneOf(recipe.Signs);
        return $"{sign}{random.Within(sign == '*' ? 2..3 : 1..recipe.Largest)}";
    }

    private static bool EndsAtZero(int carried, List<MathMazeCell> sums)
    {
        foreach (var sum in sums)
        {
            // Multiplying nothing would be a step without a sum.
            if (carried == 0 && sum.CalcSymbol == '*')
                return false;
            carried = sum.Calculation(carried);
            if (carried is < 0 or > MostCarried)
                return false;
        }
        return carried == 0;
    }
}

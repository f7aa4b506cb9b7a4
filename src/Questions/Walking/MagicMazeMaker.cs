using Brelvox.Engine.Storage;
using Core;
using Games.Kit;
using Games.MagicMaze;

namespace Brelvox.Questions.Walking;

/// <param name="SpareGems">Gems beyond one for each circle. They lure, and bar the way of a walker who has one.</param>
/// <param name="Forks">Places on the winning way, at least, where another step is allowed too.</param>
public sealed record MagicMazeRecipe(int Columns, int Rows, Range Moves, int SidePaths, int Circles, int SpareGems, int Forks);

/// <summary>Lays gems and circles in turn along a route, and keeps the board when its side ways don't win too.</summary>
public sealed class MagicMazeMaker() : BoardMaker<MagicMazeRecipe>(new MagicMazeRules())
{
    private const int MostWinningWays = 2;

    protected override IReadOnlyList<Stretch<MagicMazeRecipe>> Stretches { get; } =
    [
        new(1, 1, 3, 4, new(3, 2, 3..4, 0, 1, 0, 0)) { FirstMove = "Right" },
        new(2, 5, 4, 5, new(3, 2, 4..5, 2, 1, 0, 1)),
        new(6, 14, 5, 8, new(3, 3, 5..8, 4, 2, 0, 1)),
        new(15, 24, 7, 9, new(4, 3, 7..9, 6, 2, 0, 2)),
        new(25, 39, 8, 11, new(4, 3, 8..10, 7, 2, 1, 3)),
        new(40, 59, 11, 14, new(4, 4, 11..14, 8, 3, 1, 4)),
        new(60, 79, 13, 17, new(5, 4, 13..17, 11, 4, 1, 5)),
        new(80, 100, 17, 22, new(5, 5, 17..22, 14, 5, 2, 7)),
    ];

    protected override JsonMap? Draw(MagicMazeRecipe recipe, Random random)
    {
        var sketch = new RouteSketch(
            new CellGrid(recipe.Columns, recipe.Rows),
            random.Within(recipe.Moves),
            recipe.SidePaths,
            random
        );
        if (!sketch.FillsGrid)
            return null;
        var route = sketch.Route;
        var things = new Dictionary<int, string> { [route[0]] = "s", [route[^1]] = "g" };
        var stops = route[1..^1].Shuffled(random).Take(2 * recipe.Circles).OrderBy(route.IndexOf);
        foreach (var (i, cell) in stops.Index())
            things[cell] = i % 2 == 0 ? "a" : "c";
        foreach (var cell in sketch.Tiles.Except(route).Shuffled(random).Take(recipe.SpareGems))
            things[cell] = "a";
        var question = new JsonMap { ["maze"] = sketch.Rows(things, plain: "f", none: "*"), ["path"] = sketch.Paths() };
        var board = new MagicMazeBoard(question);
        var wins = RouteSketch.Walks<MagicMazeBoard, Direction>(board).Count(walk => walk.IsSolved);
        return wins <= MostWinningWays && Forks(board) >= recipe.Forks ? question : null;
    }

    private static int Forks(MagicMazeBoard board)
    {
        var forks = 0;
        foreach (var way in board.Solve() ?? [])
        {
            if (Ways.All.Count(other => board.Copy().Apply(other)) > 1)
                forks++;
            board.Apply(way);
        }
        return forks;
    }
}

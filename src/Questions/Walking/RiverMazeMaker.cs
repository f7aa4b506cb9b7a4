/*
 * Makes river mazes by drawing paths between neighbouring cells at random and keeping one
 * connected group of cells as stones. Draw gives up with null when that group is too small or
 * leaves a row or column empty. Otherwise it deals start, goal and switches to random stones and
 * writes "maze" and "path".
 */
using Brelvox.Engine.Storage;
using Core;
using Games.Kit;
using Games.RiverMaze;

namespace Brelvox.Questions.Walking;

/// <summary>Of the places between two neighbouring tiles, <see cref="Paths"/> in a hundred hold a path.</summary>
public sealed record RiverMazeRecipe(int Columns, int Rows, int Switches, int Paths);

public sealed class RiverMazeMaker() : BoardMaker<RiverMazeRecipe>(new RiverMazeRules())
{
    /// <summary>
    /// Draw plans no winning route, so a good board comes up only by luck and may take very many
    /// tries.
    /// </summary>
    protected override int MostTries => 300_000;

    protected override IReadOnlyList<Stretch<RiverMazeRecipe>> Stretches { get; } =
    [
        new(1, 1, 3, 3, new(3, 2, 0, 60)),
        new(2, 9, 3, 6, new(3, 3, 1, 75)),
        new(10, 19, 5, 9, new(4, 3, 1, 75)),
        new(20, 39, 7, 13, new(4, 4, 2, 70)),
        new(40, 59, 10, 17, new(5, 4, 3, 70)),
        new(60, 79, 14, 22, new(5, 5, 4, 70)),
        new(80, 100, 18, 40, new(6, 5, 5, 70)),
    ];

    protected override JsonMap? Draw(RiverMazeRecipe recipe, Random random)
    {
        var grid = new CellGrid(recipe.Columns, recipe.Rows);
        // Looking only right and down visits each neighbouring pair once. A grid of 3 by 2 has 7
        // such pairs, so with Paths at 60 about four of them hold a path.
        var paths = (
            from cell in grid.Cells
            from way in (Direction[])[Direction.Right, Direction.Down]
            where grid.Next(cell, way) is not null && random.Next(100) < recipe.Paths
            select (From: cell, To: grid.Next(cell, way)!.Value)
        ).ToList();
        var stones = JoinedTo(random.Next(grid.Count), paths).ToArray();
        // No stones that nothing leads to, and no empty row or column that would push the board off the middle.
        if (
            stones.Length < recipe.Switches + 2
            || stones.DistinctBy(grid.Column).Count() < grid.Columns
            || stones.DistinctBy(grid.Row).Count() < grid.Rows
        )
            return null;
        // After the shuffle the first stones take the marks in order and the others become "n".
        // With 2 switches, stones 0 to 3 get "s", "g", "w" and "w". The size check above ensures
        // that there are enough stones for all marks.
        random.Shuffle(stones);
        string[] marks = ["s", "g", .. Enumerable.Repeat("w", recipe.Switches)];
        var cells = Enumerable.Repeat(".", grid.Count).ToArray();
        foreach (var (i, stone) in stones.Index())
            cells[stone] = i < marks.Length ? marks[i] : "n";
        // Testing one end of a path is enough, because JoinedTo leaves no path with just one end
        // among the stones.
        return new JsonMap
        {
            ["maze"] = cells.Chunk(grid.Columns).Select(row => string.Join(',', row)).ToList<object?>(),
            ["path"] = RouteSketch.Write(grid, paths.Where(path => stones.Contains(path.From))),
        };
    }

    private static HashSet<int> JoinedTo(int cell, List<(int From, int To)> paths)
    {
        HashSet<int> joined = [cell];
        // A path with exactly one end in the set brings in the other end, whichever way it was
        // written. Each round adds a cell, so the loop ends. From cell 0, the paths 0-1, 1-4 and
        // 2-5 give 0, 1 and 4.
        while (paths.FindIndex(path => joined.Contains(path.From) != joined.Contains(path.To)) is var i and >= 0)
            joined.UnionWith([paths[i].From, paths[i].To]);
        return joined;
    }
}

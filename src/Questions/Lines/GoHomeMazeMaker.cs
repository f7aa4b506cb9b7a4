/*
 * Writes starts and goals at the ends of the given paths, then adds walls one at a time between
 * neighbouring cells that no path crosses. Write keeps a wall only if the cells on both sides
 * still connect and the value from Worth doesn't fall. Worth reads a finished question back
 * through the rules, so each trial builds the whole maze again.
 */
using Brelvox.Engine.Storage;
using Games.GoHomeMaze;
using Games.Kit;

namespace Brelvox.Questions.Lines;

/// <summary>Puts walls beside the cords, where they lengthen the ways and tempt a robot to take another's passage.</summary>
public sealed class GoHomeMazeMaker() : ManyPathsMaker(new GoHomeMazeRules())
{
    /// <summary>So many steps of detour are worth a board on which every blind play gets stuck.</summary>
    private const int WorthOfTraps = 30;

    private readonly GoHomeMazeRules rules = new();

    public override int ThinkingSeconds => 10;

    protected override IReadOnlyList<Stretch<PathsRecipe>> Stretches { get; } =
    [
        Numbers(1, 1, new(new(3, 3), 1, 3..4)),
        Numbers(2, 6, new(new(3, 3), 1, 4..7, Density: 0.3)),
        Numbers(7, 14, new(new(4, 3), 2, 3..7, Density: 0.25)),
        Numbers(15, 28, new(new(5, 4), 2, 6..11, 0.3, 0.25), blindPresses: 6),
        Numbers(29, 42, new(new(5, 4), 3, 4..9, 0.5, 0.25), blindPresses: 14),
        Numbers(43, 56, new(new(6, 5), 3, 6..13, 0.7, 0.25)),
        Numbers(57, 70, new(new(6, 5), 4, 4..11, 0.8, 0.25)),
        Numbers(71, 85, new(new(7, 6), 4, 6..14, 0.9, 0.25)),
        Numbers(86, 100, new(new(8, 6), 5, 5..14, 0.95, 0.25)),
    ];

    protected override JsonMap? Write(PathsRecipe recipe, List<List<int>> paths, Random random)
    {
        var grid = recipe.Grid;
        var cells = grid.Cells.Select(_ => "f").ToArray();
        foreach (var (place, path) in paths.Index())
            (cells[path[0]], cells[path[^1]]) = ($"s{place + 1}", "g");
        // The first question shows how a cord begins.
        if (recipe.Density == 0)
            cells[paths[0][1]] = "p";
        JsonMap Question() => new() { ["maze"] = Rows(grid, cells) };
        // A draft with a shortest way of only 1 is refused before any wall is tried.
        if (rules.Read(Question()).ShortestWays().Min() == 1)
            return null;

        var spare = SpareEdges(grid, paths).Shuffled(random).ToList();
        // The bracket counts the pairs of neighbours in the grid: 4 by 3 cells have 24 - 4 - 3 =
        // 17, and a density of 0.25 asks for 4 walls. It's a ceiling, as the spare edges may run
        // out first.
        var wanted = (int)(recipe.Density * (2 * grid.Count - grid.Columns - grid.Rows));
        var best = Worth(Question());
        foreach (var (cell, next) in spare.TakeWhile(_ => wanted > 0))
        {
            var before = cells[cell];
            // The wall is added to the text of the lower-numbered cell, as its right or bottom
            // side, so one cell can carry both.
            cells[cell] += next == cell + 1 ? "|" : "_";
            var question = Question();
            var isOneRoom = new GoHomeMazeBoard(question.Texts("maze")).Walls.Steps(cell, other => other == next) is not null;
            // A wall of equal worth is kept too. Worth is only asked once the wall is known not to
            // split the room.
            if (isOneRoom && Worth(question) is var worth && worth >= best)
                (best, wanted) = (worth, wanted - 1);
            else
                cells[cell] = before;
        }
        return Question();
    }

    private static IEnumerable<(int Cell, int Next)> SpareEdges(CellGrid grid, List<List<int>> paths)
    {
        // A path may cross an edge in either direction, so both orders are looked up below, while
        // next > cell lists each edge once.
        var used = paths.SelectMany(path => path.Zip(path.Skip(1))).ToHashSet();
        return from cell in grid.Cells
            from next in grid.Neighbours(cell)
            where next > cell && !used.Contains((cell, next)) && !used.Contains((next, cell))
            select (cell, next);
    }

    private double Worth(JsonMap question)
    {
        var puzzle = rules.Read(question);
        return puzzle.ShortestWays().Sum() + WorthOfTraps * puzzle.Traps();
    }
}

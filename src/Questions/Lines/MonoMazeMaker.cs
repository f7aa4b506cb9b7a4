/*
 * Grows a path node by node and asks the solver after each change whether the shortest solution
 * still has the expected number of nodes. Draw first lays the path by backtracking, then fills the
 * cells around it, and last turns some of these into extra end nodes. All steps work on one shared
 * array of characters, where capitals are ends, small letters are ordinary nodes and a space is a
 * gap. A draft with too much blue, too many gaps or too few decoys is dropped.
 */
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.MonoMaze;

namespace Brelvox.Questions.Lines;

/// <param name="Length">Of the shortest path, in nodes.</param>
/// <param name="Decoys">End nodes beside the two of that path.</param>
public sealed record MonoMazeRecipe(CellGrid Grid, Range Length, int Decoys, int MostGaps);

/// <summary>Lays a path that has no short cut, then fills the board around it with nodes that open none.</summary>
public sealed class MonoMazeMaker() : BoardMaker<MonoMazeRecipe>(new MonoMazeRules())
{
    private const int AnyLength = 56,
        TriesForEachNode = 12,
        Blind = 70;
    private const char Gap = ' ';

    /// <summary>Of the nodes around the path. Blue ones open fewer short cuts, but between fields of blue the path is seen at a glance.</summary>
    private const double MostBlue = 0.5;

    protected override int MostTries => 2048;

    protected override IReadOnlyList<Stretch<MonoMazeRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, AnyLength, new(new(3, 3), 4..4, 0, 0)),
        new(2, 7, 1, AnyLength, new(new(3, 3), 5..6, 0, 0)),
        new(8, 14, 1, AnyLength, new(new(4, 3), 6..8, 0, 0)),
        new(15, 25, 1, AnyLength, new(new(4, 4), 8..10, 0, 1)) { FewestBlindPresses = Blind },
        new(26, 36, 1, AnyLength, new(new(5, 4), 10..12, 0, 1)) { FewestBlindPresses = Blind },
        new(37, 47, 1, AnyLength, new(new(5, 5), 12..14, 1, 1)) { FewestBlindPresses = Blind },
        new(48, 58, 1, AnyLength, new(new(6, 5), 14..17, 1, 2)) { FewestBlindPresses = Blind },
        new(59, 69, 1, AnyLength, new(new(6, 6), 16..19, 2, 2)) { FewestBlindPresses = Blind },
        new(70, 80, 1, AnyLength, new(new(7, 6), 19..22, 2, 3)) { FewestBlindPresses = Blind },
        new(81, 90, 1, AnyLength, new(new(7, 7), 22..25, 3, 3)) { FewestBlindPresses = Blind },
        new(91, 100, 1, AnyLength, new(new(8, 7), 25..30, 3, 4)) { FewestBlindPresses = Blind },
    ];

    protected override JsonMap? Draw(MonoMazeRecipe recipe, Random random)
    {
        var grid = recipe.Grid;
        var length = random.Within(recipe.Length);
        var maze = grid.Cells.Select(_ => Gap).ToArray();
        JsonMap Question() => new() { ["maze"] = maze.Chunk(grid.Columns).Select(row => new string(row)).ToList<object?>() };
        // A search without a result gives null, which equals no number, so such a board fails the
        // test as well.
        bool Takes(int nodes) => new MonoMazeBoard(Question()).Solve(SearchLimit)?.Count == nodes;
        // The node stays only if the shortest solution keeps its length; otherwise the old content
        // returns.
        bool TryNode(int cell, char node)
        {
            var before = maze[cell];
            maze[cell] = node;
            if (!Takes(length))
                maze[cell] = before;
            return maze[cell] == node;
        }

        // One budget for the whole recursion: a length of 10 allows 120 tries, after which every
        // open branch fails and backtracks.
        var triesLeft = length * TriesForEachNode;
        var path = new List<int>();
        // Each new cell is written as a capital, so that the path so far can be solved as a board
        // of its own. Before going on, it becomes a small letter, except for the first, which
        // remains an end. On failure the cell is a gap again, so other branches can use it.
        bool Lay(int cell)
        {
            var node = MonoMazeBoard.IsBlueAt(path.Count, startsBlue: false) ? 'b' : 'r';
            path.Add(cell);
            maze[cell] = char.ToUpperInvariant(node);
            if (triesLeft-- > 0 && (path.Count == 1 || Takes(path.Count)))
            {
                if (path.Count == length)
                    return true;
                if (path.Count > 1)
                    maze[cell] = node;
                if (grid.Neighbours(cell).Where(next => maze[next] == Gap).Shuffled(random).Any(Lay))
                    return true;
            }
            maze[cell] = Gap;
            path.Remove(cell);
            return false;
        }

        if (!Lay(random.Next(grid.Count)))
            return null;
        var around = grid.Cells.Except(path).Shuffled(random).ToList();
        // Two times in three red is tried before blue. A cell where neither colour fits stays
        // empty and counts as a gap.
        var gaps = around.Count(cell => !(random.Next(3) == 0 ? "br" : "rb").Any(node => TryNode(cell, node)));
        if (around.Count(cell => maze[cell] == 'b') > around.Count * MostBlue)
            return null;
        // This is asked cell by cell while decoys are being made, so a new decoy also keeps later
        // ones from standing beside it.
        bool IsApartFromEnds(int cell) => maze[cell] != Gap && !grid.Neighbours(cell).Any(next => char.IsUpper(maze[next]));
        var decoys = around
            .Where(cell => IsApartFromEnds(cell) && TryNode(cell, char.ToUpperInvariant(maze[cell])))
            .Take(recipe.Decoys)
            .Count();
        return gaps <= recipe.MostGaps && decoys == recipe.Decoys ? Question() : null;
    }
}

using Brelvox.Engine.Storage;
using Games.Kit;
using Games.Kit.Paths;

namespace Brelvox.Questions;

/// <param name="Length">Of each path, in cells.</param>
/// <param name="LeastTraps">See <see cref="PathsPuzzle.Traps"/>.</param>
/// <param name="Density">How thickly the game strews what it has beside the paths' ends: walls, rocks, numbers.</param>
public sealed record PathsRecipe(CellGrid Grid, int Paths, Range Length, double LeastTraps = 0, double Density = 0);

/// <summary>Lets paths grow side by side until they have no room left, and has the game write a question that they solve.</summary>
public abstract class ManyPathsMaker(ManyPathsRules rules) : BoardMaker<PathsRecipe>(rules)
{
    protected override int SearchLimit => 3000;

    /// <summary>Where only its ends are given, a path that touches itself has a short cut.</summary>
    protected virtual bool PathsMayCurl => false;

    /// <param name="blindPresses">How many paths somebody draws at least who takes the nearest way each time.</param>
    protected static Stretch<PathsRecipe> Numbers(int first, int last, PathsRecipe recipe, int blindPresses = 0) =>
        new(first, last, 1, recipe.Grid.Count, recipe) { FewestBlindPresses = blindPresses };

    protected static List<object?> Rows(CellGrid grid, IEnumerable<string> cells) =>
        [.. cells.Chunk(grid.Columns).Select(row => string.Join(',', row))];

    protected static List<object?> Lists(CellGrid grid, IEnumerable<object?> cells) =>
        [.. cells.Chunk(grid.Columns).Select(row => row.ToList())];

    /// <returns>Null when the paths make no good question.</returns>
    protected abstract JsonMap? Write(PathsRecipe recipe, List<List<int>> paths, Random random);

    protected sealed override JsonMap? Draw(PathsRecipe recipe, Random random) =>
        Lay(recipe, random) is { } paths
        && Write(recipe, paths, random) is { } question
        && rules.Read(question).Traps() >= recipe.LeastTraps
            ? question
            : null;

    private List<List<int>>? Lay(PathsRecipe recipe, Random random)
    {
        var grid = recipe.Grid;
        var taken = grid.Cells.Shuffled(random).Take(recipe.Paths).ToHashSet();
        var paths = taken.Select(seed => new List<int> { seed }).ToList();
        bool Grows(List<int> path)
        {
            path.Reverse();
            var free = grid.Neighbours(path[^1])
                .Where(next => !taken.Contains(next) && (PathsMayCurl || grid.Neighbours(next).Count(path.Contains) == 1))
                .ToList();
            if (free.Count == 0)
                return false;
            path.Add(random.OneOf(free));
            return taken.Add(path[^1]);
        }

        // Traps come from a crowded board; an easy one may leave room.
        var longest = recipe.LeastTraps > 0 ? recipe.Length.End.Value : random.Within(recipe.Length);
        var growing = paths.ToList();
        while (growing.Count > 0)
        {
            var path = random.OneOf(growing);
            // The second try is at its other end.
            if (path.Count == longest || !(Grows(path) || Grows(path)))
                growing.Remove(path);
        }
        return paths.TrueForAll(path => path.Count >= recipe.Length.Start.Value) ? paths : null;
    }
}

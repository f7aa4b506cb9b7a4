/*
 * Makes a maze by lot. Draw shuffles one s, one g and the recipe's number of w tiles among plain n
 * tiles, then decides for each two neighbours whether a path joins them. Plain tiles that no path
 * touches are blanked at the end.
 */
using Brelvox.Engine.Storage;
using Games.RiverMaze;

namespace Brelvox.Questions.Mazes;

/// <summary>Of the places between two neighbouring tiles, <see cref="Paths"/> in a hundred hold a path.</summary>
public sealed record RiverMazeRecipe(int Columns, int Rows, int Switches, int Paths);

public sealed class RiverMazeMaker() : BoardMaker<RiverMazeRecipe>(new RiverMazeRules())
{
    protected override IReadOnlyList<Stretch<RiverMazeRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 3, new(3, 2, 0, 80)),
        new(2, 9, 3, 6, new(3, 3, 1, 75)),
        new(10, 19, 5, 9, new(4, 3, 1, 75)),
        new(20, 39, 7, 13, new(4, 4, 2, 70)),
        new(40, 59, 10, 17, new(5, 4, 3, 70)),
        new(60, 79, 14, 22, new(5, 5, 4, 70)),
        new(80, 100, 18, 40, new(6, 5, 5, 70)),
    ];

    protected override JsonMap Draw(RiverMazeRecipe recipe, Random random)
    {
        var cells = Enumerable.Repeat("n", recipe.Columns * recipe.Rows).ToArray();
        cells[0] = "s";
        cells[1] = "g";
        Array.Fill(cells, "w", 2, recipe.Switches);
        random.Shuffle(cells);
        var paths = new List<object?>();
        // Looking only right and down meets each pair of neighbours once.
        for (var y = 0; y < recipe.Rows; y++)
            for (var x = 0; x < recipe.Columns; x++)
            {
                if (x + 1 < recipe.Columns && random.Next(100) < recipe.Paths) paths.Add($"{x}{y}-{x + 1}{y}");
                if (y + 1 < recipe.Rows && random.Next(100) < recipe.Paths) paths.Add($"{x}{y}-{x}{y + 1}");
            }
        // Finding a tile in the path text needs coordinates of one digit: column 1, row 0 is the
        // 10 in 00-10 and 10-20. Only n tiles are blanked, so s, g and w stay even without a path.
        for (var i = 0; i < cells.Length; i++)
            if (cells[i] == "n" && !paths.Cast<string>().Any(path => path.Contains($"{i % recipe.Columns}{i / recipe.Columns}"))) cells[i] = ".";
        return new JsonMap { ["maze"] = cells.Chunk(recipe.Columns).Select(row => string.Join(',', row)).ToList<object?>(), ["path"] = paths };
    }
}

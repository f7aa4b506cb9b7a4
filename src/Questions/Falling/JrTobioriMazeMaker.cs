/*
 * Makes small mazes of floors with gaps, walls and nests. Draw builds one code per cell in a
 * shared array, in a fixed order: floors, walls, start and goal, then nests. The local functions
 * Write and Read turn the array as it stands into a question and a board, so the maze can be
 * solved and searched for traps while it is still being built.
 */
using Brelvox.Engine.Storage;
using Games.JrTobioriMaze;
using Games.Kit;

namespace Brelvox.Questions.Falling;

/// <param name="Gaps">In the floor of each row.</param>
public sealed record JrTobioriMazeRecipe(int Columns, int Rows, int Gaps, int Walls, int Nests);

public sealed class JrTobioriMazeMaker() : BoardMaker<JrTobioriMazeRecipe>(new JrTobioriMazeRules())
{
    protected override IReadOnlyList<Stretch<JrTobioriMazeRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(3, 2, 1, 0, 0)),
        new(2, 3, 2, 4, new(3, 2, 1, 0, 0)),
        new(4, 6, 2, 4, new(4, 2, 2, 1, 1)),
        new(7, 10, 3, 5, new(4, 3, 2, 2, 1)),
        new(11, 15, 4, 7, new(5, 3, 2, 3, 2)),
        new(16, 20, 5, 8, new(6, 4, 2, 4, 2)),
        new(21, 24, 7, 11, new(7, 4, 3, 6, 2)),
    ];

    protected override JsonMap? Draw(JrTobioriMazeRecipe recipe, Random random)
    {
        var grid = new CellGrid(recipe.Columns, recipe.Rows);
        var cells = grid.Cells.Select(_ => "").ToArray();
        var lastRow = grid.Count - grid.Columns;
        // The last row is left out and gets no floor marks. In the others the first Gaps cells
        // after the shuffle stay open: 4 columns with 2 gaps leave 2 floors.
        foreach (var row in Enumerable.Range(0, lastRow).Chunk(grid.Columns))
        {
            random.Shuffle(row);
            foreach (var cell in row.Skip(recipe.Gaps))
                cells[cell] += "_";
        }
        // A wall stands on a floor, not between two gaps.
        bool Stands(int cell) => cell >= lastRow || cells[cell].Contains('_') || cells[cell + 1].Contains('_');
        // A wall belongs to the right side of its cell, so the last column has none; there, cell +
        // 1 would already be in the next row.
        var sides = grid.Cells.Where(cell => grid.Column(cell) < grid.Columns - 1 && Stands(cell)).ToArray();
        random.Shuffle(sides);
        // Each nest needs a room of its own on the ground.
        var onGround = sides.Where(cell => cell >= lastRow).Take(recipe.Nests);
        // Union keeps the ground walls in front and drops their repeats. With 3 walls and 2 nests,
        // up to two go on the ground and the rest come from the shuffled sides.
        foreach (var cell in onGround.Union(sides).Take(recipe.Walls))
            cells[cell] += "|";
        var (start, goal) = (random.Next(grid.Columns), lastRow + random.Next(grid.Columns));
        // A start above a gap is turned down.
        if (!cells[start].Contains('_'))
            return null;
        cells[start] += "s";
        cells[goal] += "g";
        if (Read().Solve() is null)
            return null;
        // The lowest trap first: a nest there also frees the cells that lead down to it.
        var nests = 0;
        // The board is read anew each round, because the nest just added changes which cells are
        // traps. The maze is kept only if exactly the wanted number of nests clears them all.
        for (; Read().Traps() is [_, ..] traps; nests++)
            cells[traps.MaxBy(grid.Row)] += "r";
        return nests == recipe.Nests ? Write() : null;

        JrTobioriMazeBoard Read() => new(Write());
        JsonMap Write() =>
            new()
            {
                ["maze"] = cells
                    .Select(code => code == "" ? "." : code)
                    .Chunk(grid.Columns)
                    .Select(row => string.Join(',', row))
                    .ToList<object?>(),
            };
    }
}

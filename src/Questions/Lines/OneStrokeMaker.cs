/*
 * Makes boards out of the cells of a random path, so that path itself is a way to cover them.
 * CoveringMaker draws the path, has a subclass write it as a question, and reads that back to
 * measure how often blind play would succeed. The two subclasses supply the recipes and the
 * format, and both mark the path's first cell as the start.
 */
using Brelvox.Engine.Storage;
using Games.JrOneStroke;
using Games.Kit;
using Games.Kit.Paths;
using Games.OneStroke;

namespace Brelvox.Questions.Lines;

/// <param name="MostLuck">The chance that a finger which turns blindly covers the board.</param>
public sealed record OneStrokeRecipe(int Columns, int Rows, Range Cells, double MostLuck);

/// <summary>Lays a winding path, and keeps its cells as the board.</summary>
public abstract class CoveringMaker(PathRules rules) : BoardMaker<OneStrokeRecipe>(rules)
{
    protected const int AnyLength = 25;

    protected override int SearchLimit => 4000;

    protected override JsonMap? Draw(OneStrokeRecipe recipe, Random random)
    {
        var grid = new CellGrid(recipe.Columns, recipe.Rows);
        var path = RandomPath.Of(grid, random.Within(recipe.Cells), random);
        // A board that doesn't reach all four sides would stand off centre.
        if (path.DistinctBy(grid.Column).Count() < grid.Columns || path.DistinctBy(grid.Row).Count() < grid.Rows)
            return null;
        var question = Write(grid, path);
        return Luck(((PathRules)Rules).Read(question)) <= recipe.MostLuck ? question : null;
    }

    /// <summary>
    /// Only the first cell of the path is told apart in what the subclasses write; the order of the
    /// others is lost, so a board may have further solutions.
    /// </summary>
    protected abstract JsonMap Write(CellGrid grid, List<int> path);

    /// <summary>
    /// Walks through all plays by recursion and averages the chances of the next moves, each taken
    /// as equally likely: one move that surely wins and one that surely fails give 0.5.
    /// </summary>
    private static double Luck(PathBoard board)
    {
        if (board.IsSolved)
            return 1;
        // Once a path has begun, a board that can't be finished counts as 0 without further
        // search.
        if (board.Head is not null && board.FewestCellsToGo() is null)
            return 0;
        var lucks = new List<double>();
        // The moves are listed first because the loop changes the board they come from.
        foreach (var cell in board.Moves().ToList())
        {
            board.Apply(cell);
            lucks.Add(Luck(board));
            // Takes the step back, so the next move starts from the same position.
            board.CutTo(board.Path.Count - 1);
        }
        // Without a move the default 0 is averaged, where an empty list would throw.
        return lucks.DefaultIfEmpty().Average();
    }
}

public sealed class OneStrokeMaker() : CoveringMaker(new OneStrokeRules())
{
    public override int ThinkingSeconds => 6;

    protected override IReadOnlyList<Stretch<OneStrokeRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, AnyLength, new(3, 3, 5..5, 1)),
        new(2, 8, 1, AnyLength, new(3, 3, 6..8, 1)),
        new(9, 14, 1, AnyLength, new(4, 4, 9..10, 0.4)),
        new(15, 29, 1, AnyLength, new(4, 4, 11..12, 0.15)),
        new(30, 49, 1, AnyLength, new(4, 4, 13..14, 0.08)),
        new(50, 66, 1, AnyLength, new(5, 5, 17..18, 0.025)),
        new(67, 84, 1, AnyLength, new(5, 5, 19..20, 0.012)),
        new(85, 100, 1, AnyLength, new(5, 5, 21..23, 0.006)),
    ];

    /// <summary>
    /// Only the number of columns is stored as the size; the recipes above are all square.
    /// </summary>
    protected override JsonMap Write(CellGrid grid, List<int> path) =>
        new()
        {
            ["size"] = grid.Columns,
            ["map"] = grid
                .Cells.Select(cell =>
                    (object?)(
                        cell == path[0] ? 2
                        : path.Contains(cell) ? 1
                        : 0
                    )
                )
                .ToList(),
        };
}

public sealed class JrOneStrokeMaker() : CoveringMaker(new JrOneStrokeRules())
{
    protected override IReadOnlyList<Stretch<OneStrokeRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, AnyLength, new(3, 1, 3..3, 1)),
        new(2, 3, 1, AnyLength, new(2, 2, 3..4, 1)),
        new(4, 9, 1, AnyLength, new(3, 2, 4..6, 1)),
        new(10, 16, 1, AnyLength, new(3, 3, 6..8, 0.6)),
        new(17, 24, 1, AnyLength, new(4, 3, 9..11, 0.35)),
    ];

    protected override JsonMap Write(CellGrid grid, List<int> path)
    {
        // The values of TileType are themselves the characters of the maze text, so the cast below
        // writes them directly.
        TileType TypeOf(int cell) =>
            cell == path[0] ? TileType.Start
            : path.Contains(cell) ? TileType.Star
            : TileType.None;
        var rows = grid.Cells.Select(cell => (char)TypeOf(cell)).Chunk(grid.Columns);
        return new() { ["maze"] = rows.Select(row => (object?)new string(row)).ToList() };
    }
}

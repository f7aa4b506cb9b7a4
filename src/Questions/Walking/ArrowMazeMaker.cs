/*
 * Makes mazes of one-way streets, in which neighbouring cells are joined by a street that runs in
 * one direction. Sketch sets the marks s and g and lays walls on half of the streets. Write does
 * not treat these walls as obstacles: each one reverses its street, and every cell is written with
 * the letters of the ways that lead out of it. IsTwist uses Distance to find the moves that lead
 * away from the goal.
 */
using Brelvox.Engine.Storage;
using Core;
using Games.ArrowMaze;
using Games.Kit;

namespace Brelvox.Questions.Walking;

/// <param name="Twists">Moves that lead away from the thief.</param>
public sealed record ArrowMazeRecipe(int Columns, int Rows, int Twists) : MazeRecipe(Twists);

/// <summary>In its sketches a wall stands for a street that runs left or up.</summary>
public sealed class ArrowMazeMaker() : MazeMaker<ArrowMazeRecipe, ArrowMazeBoard>(new ArrowMazeRules())
{
    public override int ThinkingSeconds => 6;

    protected override int Choice => 1;

    /// <summary>More than 30 crossings dazzle, so the longest ways leave few of them to the wrong turns.</summary>
    protected override double Breadth => 1.75;

    /// <summary>
    /// The grid stops growing at 6 by 5, which is 30 crossings; the rows after that raise only the
    /// other numbers.
    /// </summary>
    protected override IReadOnlyList<Stretch<ArrowMazeRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 3, new(3, 2, 0)),
        new(2, 6, 3, 5, new(3, 3, 1)),
        new(7, 14, 5, 7, new(4, 3, 1)),
        new(15, 27, 6, 8, new(4, 4, 2)),
        new(28, 41, 8, 10, new(5, 4, 2)),
        new(42, 57, 10, 12, new(5, 5, 3)),
        new(58, 73, 12, 14, new(6, 5, 4)),
        new(74, 88, 14, 16, new(6, 5, 5)),
        new(89, 100, 16, 17, new(6, 5, 6)),
    ];

    protected override MazeSketch[] Sketch(ArrowMazeRecipe recipe, Random random)
    {
        var grid = new CellGrid(recipe.Columns, recipe.Rows);
        // Counts the borders between neighbouring cells: 3 columns by 2 rows give 12 - 3 - 2 = 7
        // streets, of which 7 / 2 = 3 get a wall.
        var streets = 2 * grid.Count - grid.Columns - grid.Rows;
        return [new MazeSketch(grid).Scatter("s", 1, random).Scatter("g", 1, random).ScatterWalls(streets / 2, random)];
    }

    protected override JsonMap Write(MazeSketch[] floors)
    {
        var sketch = floors[0];
        var reversed = new EdgeWalls(CellCodes.ByCommas(sketch.Rows().Cast<string>()));
        // Without a wall the ways right and down are open, with one the ways left and up. A wall
        // between two cells side by side thus closes the left one's way right and opens the right
        // one's way left. At the edge there is no next cell, so nothing is open.
        bool IsOpen(int cell, Direction way) =>
            sketch.Grid.Next(cell, way) != null && reversed.Blocks(cell, way) == (way is Direction.Left or Direction.Up);
        // An empty code would turn the cell's arrows to the right.
        string Code(int cell) =>
            sketch[cell] + string.Concat(Ways.All.Where(way => IsOpen(cell, way)).Select(way => "udlr"[(int)way]))
                is { Length: > 0 } code
                ? code
                : ".";
        var rows = sketch.Grid.Cells.Select(Code).Chunk(sketch.Grid.Columns);
        return new() { ["maze"] = rows.Select(row => (object?)row.ToList<object?>()).ToList() };
    }

    protected override bool IsTwist(ArrowMazeBoard before, Direction way, ArrowMazeBoard after) =>
        Distance(after) > Distance(before);

    /// <summary>
    /// Columns plus rows between player and goal, whatever way the streets run: 2 columns and 1 row
    /// apart make 3.
    /// </summary>
    private static int Distance(ArrowMazeBoard board) =>
        Math.Abs(board.Grid.Column(board.CurrentTile) - board.Grid.Column(board.GoalTile))
        + Math.Abs(board.Grid.Row(board.CurrentTile) - board.Grid.Row(board.GoalTile));
}

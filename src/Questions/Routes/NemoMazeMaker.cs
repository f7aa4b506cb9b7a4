/*
 * Makes pools in which wheels steer the water to the animals. Draw places wheels, rocks and walls,
 * then AllFlows works out the water for each setting of the wheels. Animals are seated one after
 * another, and each cuts the list of right settings down to those that reach it too. Last comes a
 * start that is far enough from the settings left. A setting is a number whose bit n tells whether
 * wheel n is turned, and it serves as the index of its flow.
 */
using System.Numerics;
using Brelvox.Engine.Storage;
using Core;
using Games.Kit;
using Games.NemoMaze;

namespace Brelvox.Questions.Routes;

/// <param name="Turns">So many wheels at least stand wrong.</param>
public sealed record NemoMazeRecipe(int Columns, int Rows, int Wheels, int Rocks, int Animals, int Turns);

/// <summary>Draws a pool, floods it with every setting of its wheels, and seats the animals where the fewest settings reach them all.</summary>
public sealed class NemoMazeMaker() : BoardMaker<NemoMazeRecipe>(new NemoMazeRules())
{
    /// <summary>
    /// The chance that an edge becomes a wall where one is allowed.
    /// </summary>
    private const double WallShare = 0.75;

    protected override IReadOnlyList<Stretch<NemoMazeRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(3, 3, 1, 0, 1, 1)),
        new(2, 4, 1, 1, new(3, 3, 2, 0, 1, 1)),
        new(5, 7, 1, 1, new(3, 3, 1, 2, 1, 1)),
        new(8, 14, 1, 2, new(4, 3, 2, 1, 2, 1)),
        new(15, 29, 2, 2, new(4, 4, 4, 1, 2, 2)) { FewestBlindPresses = 16 },
        new(30, 49, 2, 3, new(5, 4, 5, 1, 2, 2)) { FewestBlindPresses = 20 },
        new(50, 69, 3, 4, new(5, 5, 6, 2, 3, 3)),
        new(70, 84, 4, 5, new(6, 5, 7, 2, 3, 4)),
        new(85, 100, 5, 7, new(7, 5, 8, 2, 4, 5)),
    ];

    protected override int Choice => 1;

    protected override JsonMap? Draw(NemoMazeRecipe recipe, Random random)
    {
        var grid = new CellGrid(recipe.Columns, recipe.Rows);
        var maze = DrawCells(grid, recipe, random);
        var bars = DrawBars(grid, maze, random);
        // Bit by bit, setting 5 of three wheels gives 1, 0, 1. The cells are read at the call, so
        // the last question shows the animals seated since the first.
        JsonMap Question(int setting) =>
            new()
            {
                ["maze"] = Rows(maze, grid),
                ["bar"] = Rows(bars, grid),
                ["bar_dir"] = Enumerable.Range(0, recipe.Wheels).Select(wheel => (object?)(setting >> wheel & 1)).ToList(),
            };

        // Starting from 0 makes the index of a flow equal to its setting. This counts on
        // WheelIndex having the same order as "bar_dir".
        var flows = AllFlows(new NemoMazeBoard(Question(0)));
        // MinBy takes the first of equals, so this shuffle decides between seats that are equally
        // good. The eighth below is rounded down: with fewer than eight cells, not one may stay
        // dry.
        var floor = grid.Cells.Where(cell => maze[cell] == ".").Shuffled(random).ToList();
        // A pool with many cells that no water can ever reach is smaller than it looks.
        if (floor.Count(cell => !flows.Any(flow => flow.Reaches(cell))) > floor.Count / 8)
            return null;
        // The settings that reach all animals seated so far; before the first animal that is all
        // of them.
        var right = Enumerable.Range(0, flows.Length).ToList();
        for (var animal = 0; animal < recipe.Animals; animal++)
        {
            // Only cells that some right setting still reaches are offered, so the list of right
            // settings never runs empty and its minimum can be taken below.
            var seats = floor.FindAll(cell => right.Exists(setting => flows[setting].Reaches(cell)));
            if (seats.Count == 0)
                return null;
            // The seat that leaves the fewest right settings wins: a cell reached by 2 of them
            // goes before one reached by 4.
            var seat = seats.MinBy(cell => right.Count(setting => flows[setting].Reaches(cell)));
            maze[seat] = "g";
            right.RemoveAll(setting => !flows[setting].Reaches(seat));
            // The neighbours go as well, so that no two animals sit side by side.
            floor.RemoveAll(cell => cell == seat || grid.Neighbours(seat).Contains(cell));
        }
        // Some wheels stand right already, or turning them all would do.
        var starts = Enumerable
            .Range(0, flows.Length)
            .Where(start => right.Min(setting => BitOperations.PopCount((uint)(start ^ setting))) >= recipe.Turns)
            .Where(start => recipe.Wheels < 3 || !right.Contains(flows.Length - 1 - start))
            .ToList();
        // Settings differ by as many turns as they have unequal bits: 5 and 6, or 101 and 110, are
        // two apart. From three wheels on, a start whose exact opposite is right, as 2 is for 5,
        // has been dropped.
        return starts.Count == 0 ? null : Question(random.OneOf(starts));
    }

    /// <summary>
    /// Wheels and rocks are no floor, so no wall is drawn at their sides.
    /// </summary>
    private static bool IsFloor(string code) => code is "." or "f";

    private static List<object?> Rows(string[] codes, CellGrid grid) =>
        [.. codes.Chunk(grid.Columns).Select(row => string.Join(',', row))];

    private static string[] DrawCells(CellGrid grid, NemoMazeRecipe recipe, Random random)
    {
        var maze = Enumerable.Repeat(".", grid.Count).ToArray();
        var cells = grid.Cells.ToArray();
        random.Shuffle(cells);
        // A wheel in a corner has hardly a choice.
        foreach (var cell in cells.Where(cell => grid.Neighbours(cell).Length > 2).Take(recipe.Wheels))
            maze[cell] = "w";
        random.Shuffle(cells);
        // The first cell gets the one "f" and the others the rocks, hence one more than the
        // recipe's rocks. Wheels are passed over, as they are no longer ".".
        foreach (var (index, cell) in cells.Where(cell => maze[cell] == ".").Take(recipe.Rocks + 1).Index())
            maze[cell] = index == 0 ? "f" : "x";
        return maze;
    }

    /// <summary>Walls stand only between plain cells, and never close a room off.</summary>
    private static string[] DrawBars(CellGrid grid, string[] maze, Random random)
    {
        // Looking only right and down meets each pair of neighbours once. False sorts before true,
        // so the edges that must stay open come first and join their cells before any wall is
        // considered; within both groups chance decides.
        var edges =
            from cell in grid.Cells
            from side in (Direction[])[Direction.Right, Direction.Down]
            let next = grid.Next(cell, side)
            where next is not null && maze[cell] != "x" && maze[next.Value] != "x"
            let mayBeWall = IsFloor(maze[cell]) && IsFloor(maze[next.Value])
            orderby mayBeWall, random.Next()
            select (cell, side, next.Value, mayBeWall);
        var bars = Enumerable.Repeat("", grid.Count).ToArray();
        // At first each cell is a room of its own. Cells with the same number are joined by some
        // open way.
        var rooms = grid.Cells.ToArray();
        foreach (var (cell, side, next, mayBeWall) in edges)
        {
            // A wall is allowed only where both cells are already joined by another way. Otherwise
            // the edge stays open, and one room takes over the other's number. A cell may get both
            // signs, one for its right side and one for its lower side.
            if (mayBeWall && rooms[cell] == rooms[next] && random.NextDouble() < WallShare)
                bars[cell] += side == Direction.Right ? "|" : "_";
            else
                rooms.AsSpan().Replace(rooms[next], rooms[cell]);
        }
        return bars;
    }

    /// <returns>By setting: each bit says that one wheel was turned.</returns>
    private static WaterFlow[] AllFlows(NemoMazeBoard start)
    {
        // Two to the power of the wheels: eight wheels make 256 flows.
        var flows = new WaterFlow[1 << start.WheelIndex.Count];
        for (var setting = 0; setting < flows.Length; setting++)
        {
            // Each setting starts from a fresh copy, so the turns of one do not carry over to the
            // next.
            var board = (NemoMazeBoard)start.Copy();
            for (var wheel = 0; wheel < start.WheelIndex.Count; wheel++)
                if ((setting >> wheel & 1) == 1)
                    board.Apply(start.WheelIndex[wheel]);
            flows[setting] = new WaterFlow(board);
        }
        return flows;
    }
}

/*
 * Makes sliding pipe puzzles by starting from a solved maze and moving tiles away from their
 * places. LayNetwork joins a source to the flowers, Draw fills part of the rest, Loosen decides
 * which tiles can move, and random moves on a WaterPipeMazeBoard do the mixing. The solved codes
 * and the group numbers stay keyed by the starting cell throughout, so Write can print any
 * position by asking where each tile came from. A null from a step abandons the attempt.
 */
using Brelvox.Engine.Storage;
using Core;
using Games.Kit;
using Games.WaterPipeMaze;

namespace Brelvox.Questions.Routes;

/// <summary>Columns and rows are those of the bed, without its ring.</summary>
/// <param name="Groups">How many things can be moved.</param>
/// <param name="Joints">How many more tiles hang on them.</param>
/// <param name="Free">Empty cells.</param>
public sealed record WaterPipeMazeRecipe(int Columns, int Rows, int Flowers, int Groups, int Joints, int Free);

/// <summary>Lays a sound network, fills the bed with blocks and spare pipes, loosens some tiles and slides them about.</summary>
public sealed class WaterPipeMazeMaker() : BoardMaker<WaterPipeMazeRecipe>(new WaterPipeMazeRules())
{
    private const int Shuffles = 60;

    /// <summary>
    /// LayNetwork takes the first code whose open sides match exactly and fails if none does, so
    /// the list has to cover every set of two or more sides: six pairs, four triples and all four.
    /// </summary>
    private static readonly string[] PipeCodes = ["_", "|", "L0", "L1", "L2", "L3", "T0", "T1", "T2", "T3", "+"];

    protected override IReadOnlyList<Stretch<WaterPipeMazeRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(2, 2, 1, 1, 0, 2)) { FirstMove = "6 Down" },
        new(2, 5, 1, 3, new(3, 2, 1, 2, 0, 3)),
        new(6, 9, 1, 2, new(3, 3, 1, 1, 1, 5)),
        new(10, 14, 2, 3, new(3, 3, 2, 2, 0, 4)),
        new(15, 29, 3, 5, new(3, 3, 1, 3, 1, 4)),
        new(30, 49, 4, 7, new(4, 3, 2, 4, 1, 4)),
        new(50, 69, 6, 9, new(4, 3, 2, 5, 2, 4)),
        new(70, 84, 7, 11, new(4, 4, 2, 5, 3, 5)),
        new(85, 100, 9, 15, new(5, 4, 3, 6, 4, 6)),
    ];

    protected override int SearchLimit => 2500;

    protected override int Choice => 1;

    protected override JsonMap? Draw(WaterPipeMazeRecipe recipe, Random random)
    {
        var grid = new CellGrid(recipe.Columns + 2, recipe.Rows + 2);
        // Cells on the rim have fewer than four neighbours and become the ring; the others start
        // empty.
        var maze = grid.Cells.Select(cell => grid.Neighbours(cell).Length < 4 ? "X" : ".").ToArray();
        // The shuffled order is kept by the lists made from it, which is what makes the empty
        // cells and the loosened tiles random further down.
        var bed = grid.Cells.Where(cell => maze[cell] == ".").Shuffled(random).ToList();
        if (!LayNetwork(grid, maze, recipe.Flowers, random))
            return null;
        var network = bed.FindAll(cell => maze[cell] != ".");
        var spare = bed.Except(network).ToList();
        // The network must fill at least 65 percent of the cells that will hold tiles. A 3 by 3
        // bed with 4 free cells needs 3.25, so four or more pipes, while the free cells allow at
        // most five.
        if (spare.Count < recipe.Free || network.Count < (bed.Count - recipe.Free) * 0.65)
            return null;
        foreach (var cell in spare.Skip(recipe.Free))
            maze[cell] = random.Next(3) == 0 ? random.OneOf(PipeCodes) : "E";
        if (Loosen(grid, bed.FindAll(cell => maze[cell] != "."), recipe, random) is not { } groups)
            return null;
        var board = new WaterPipeMazeBoard(Write(grid, maze, cell => groups.ContainsKey(cell) ? cell : null, groups));
        // Draws 60 or 61 moves, so the count can be odd or even; where a tile can only go to and
        // fro, an even count alone would bring it home. The moves are listed anew after each step,
        // and mixing stops early if there are none.
        for (var shuffle = random.Next(Shuffles, Shuffles + 2); shuffle > 0 && board.Moves().ToList() is [_, ..] moves; shuffle--)
            board.Apply(random.OneOf(moves));
        return Write(grid, maze, cell => board[cell]?.Start, groups);
    }

    /// <param name="origin">Where in the solved maze the tile that stands on a cell comes from.</param>
    private static JsonMap Write(CellGrid grid, string[] solved, Func<int, int?> origin, Dictionary<int, int> groups)
    {
        // A cell with a tile shows that tile's value, a cell its tile has left shows as empty, and
        // the ring and the free cells keep their code in both maps.
        List<object?> Rows(Func<int, string> ofTile) =>
            [
                .. grid
                    .Cells.Select(cell =>
                        origin(cell) is { } tile ? ofTile(tile)
                        : groups.ContainsKey(cell) ? "."
                        : solved[cell]
                    )
                    .Chunk(grid.Columns)
                    .Select(row => string.Join(',', row)),
            ];
        return new JsonMap { ["maze"] = Rows(tile => solved[tile]), ["group"] = Rows(tile => $"{groups[tile]}") };
    }

    /// <summary>A pipe wanders from the source to a flower; each further one branches off what is there.</summary>
    private static bool LayNetwork(CellGrid grid, string[] maze, int flowers, Random random)
    {
        // Three neighbours means on the ring but not in a corner, so a gate has a bed cell next to
        // it.
        var gates = grid.Cells.Where(cell => grid.Neighbours(cell).Length == 3).ToList();
        var source = random.OneOf(gates);
        maze[source] = "S";
        var open = new Dictionary<int, HashSet<Direction>> { [source] = [] };
        for (var flower = 0; flower < flowers; flower++)
        {
            var pipes = open.Keys.Where(cell => maze[cell] == ".").ToList();
            var cell = flower == 0 ? source : random.OneOf(pipes);
            // Until the countdown reaches zero the pipe prefers bed cells, afterwards the ring,
            // and it takes any unused neighbour when the preferred kind is not at hand. Reaching
            // the ring makes a flower and ends the pipe.
            for (var fewest = random.Next(flower == 0 ? 2 : 0, grid.Columns + 2); maze[cell] != "F"; fewest--)
            {
                var wanted = fewest > 0 ? "." : "X";
                var ways = Ways.All.Where(way => grid.Next(cell, way) is { } to && !open.ContainsKey(to)).ToList();
                var best = ways.FindAll(way => maze[grid.Next(cell, way)!.Value] == wanted);
                ways = best.Count > 0 ? best : ways;
                if (ways.Count == 0)
                    return false;
                var onward = random.OneOf(ways);
                open[cell].Add(onward);
                cell = grid.Next(cell, onward)!.Value;
                open[cell] = [onward.Opposite()];
                if (maze[cell] == "X")
                    maze[cell] = "F";
            }
        }
        foreach (var (cell, sides) in open.Where(pipe => maze[pipe.Key] == "."))
            maze[cell] = PipeCodes.First(code => sides.SetEquals(Ways.All.Where(Pipe.Parse(code).GetIsPathWay)));
        return true;
    }

    /// <returns>The group of each tile; null when there are too few.</returns>
    private static Dictionary<int, int>? Loosen(CellGrid grid, List<int> tiles, WaterPipeMazeRecipe recipe, Random random)
    {
        // The first tiles get groups of their own, numbered from 1, and 0 marks a fixed tile. With
        // 3 groups and 1 joint, four tiles end up movable.
        var groups = tiles.Index().ToDictionary(tile => tile.Item, tile => tile.Index < recipe.Groups ? tile.Index + 1 : 0);
        for (var joint = 0; joint < recipe.Joints; joint++)
        {
            // Pairs each fixed tile with a loosened neighbour; free cells and the ring are not in
            // the dictionary and count as 0.
            var pairs = (
                from tile in tiles
                where groups[tile] == 0
                from other in grid.Neighbours(tile)
                where groups.GetValueOrDefault(other) > 0
                select (tile, other)
            ).ToList();
            if (pairs.Count == 0)
                return null;
            var (loosened, holder) = random.OneOf(pairs);
            groups[loosened] = groups[holder];
        }
        return groups;
    }
}

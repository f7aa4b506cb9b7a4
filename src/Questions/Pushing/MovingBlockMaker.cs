/*
 * Makes sliding puzzles from the solved position. Draw grows a floor, turns some joints between
 * its cells into walls, and moves blocks at random through the open joints. Two arrays run in
 * step: floor[i] is the hole of block i and blocks[i] the cell where it is now; from index Shapes
 * on, the blocks are obstacles without a hole. Unfit floors give null, and the number of moves
 * needed is not checked in Draw.
 */
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.MovingBlock;

namespace Brelvox.Questions.Pushing;

/// <param name="Level">Chooses the shapes; there are three from 40 on, and four from 80.</param>
/// <param name="Floor">Cells that are no gaps.</param>
public sealed record MovingBlockRecipe(int Level, int Columns, int Rows, int Floor, int Shapes, int Obstacles = 0, int Walls = 0);

/// <summary>Lays a floor, starts with every block in its hole, and slides them about backwards.</summary>
public sealed class MovingBlockMaker() : BoardMaker<MovingBlockRecipe>(new MovingBlockRules())
{
    /// <summary>
    /// Counts attempts, not slides: a drawn joint often has no block that may move through it.
    /// </summary>
    private const int Shuffles = 400;

    protected override int SearchLimit => 5000;

    protected override int MostTries => 40_000;

    protected override IReadOnlyList<Stretch<MovingBlockRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(1, 3, 3, 5, Shapes: 1)),
        new(2, 4, 2, 2, new(1, 3, 3, 6, Shapes: 2)),
        new(5, 7, 2, 2, new(1, 3, 3, 6, Shapes: 1, Obstacles: 1)),
        new(8, 10, 2, 3, new(1, 3, 3, 7, Shapes: 2, Walls: 2)),
        new(11, 19, 3, 4, new(1, 3, 3, 7, Shapes: 2, Obstacles: 1, Walls: 1)),
        new(20, 39, 4, 6, new(20, 4, 3, 9, Shapes: 2, Obstacles: 2, Walls: 1)),
        new(40, 59, 6, 8, new(40, 4, 4, 10, Shapes: 3, Obstacles: 2, Walls: 2)),
        new(60, 79, 8, 11, new(60, 4, 4, 10, Shapes: 3, Obstacles: 3, Walls: 2)),
        new(80, 92, 9, 13, new(80, 4, 4, 10, Shapes: 4, Obstacles: 2, Walls: 1)),
        new(93, 100, 12, 18, new(80, 4, 4, 10, Shapes: 4, Obstacles: 3, Walls: 1)),
    ];

    protected override JsonMap? Draw(MovingBlockRecipe recipe, Random random)
    {
        var grid = new CellGrid(recipe.Columns, recipe.Rows);
        var floor = GrowFloor(grid, recipe.Floor, random);
        // A floor that misses a whole column or row would make the board smaller than the recipe
        // says.
        if (floor.DistinctBy(grid.Column).Count() < grid.Columns || floor.DistinctBy(grid.Row).Count() < grid.Rows)
            return null;
        // Taking just the higher neighbour lists each joint once, lower cell first, which the wall
        // marks below rely on.
        var joints = floor
            .SelectMany(
                cell => grid.Neighbours(cell).Where(next => next > cell && floor.Contains(next)),
                (cell, next) => (cell, next)
            )
            .ToArray();
        random.Shuffle(joints);
        // The first joints are the walls, both here and when the codes are written. Seven floor
        // cells need six open joints to hang together, so with two walls there must be at least
        // eight joints.
        var open = joints[recipe.Walls..];
        if (!IsOnePiece(floor, open))
            return null;

        // The first cells of the floor are the holes, in the order of the blocks.
        var blocks = floor[..(recipe.Shapes + recipe.Obstacles)];
        for (var shuffle = 0; shuffle < Shuffles; shuffle++)
        {
            // The joint is turned so that the block is at its from end. Nothing moves if both ends
            // are taken or both are empty. A shape may not enter its own hole, so once it has
            // left, it stays out; obstacles may go anywhere.
            var (one, other) = random.OneOf(open);
            var (from, to) = blocks.Contains(one) ? (one, other) : (other, one);
            if (
                Array.IndexOf(blocks, from) is var block and >= 0
                && !blocks.Contains(to)
                && (block >= recipe.Shapes || to != floor[block])
            )
                blocks[block] = to;
        }

        var codes = grid.Cells.Select(_ => "s").ToArray();
        foreach (var (i, cell) in floor.Index())
            codes[cell] = i < recipe.Shapes ? $"{(char)('a' + i)}" : "*";
        // Blocks are appended to the ground set before, so the order of these loops matters: block
        // B on hole a gives "aB".
        foreach (var (i, cell) in blocks.Index())
            codes[cell] += i < recipe.Shapes ? (char)('A' + i) : 'X';
        // Sorting puts the right-hand neighbour before the lower one, so a cell with both walls
        // reads "aB|_".
        foreach (var (cell, next) in joints[..recipe.Walls].Order())
            codes[cell] += next == cell + 1 ? '|' : '_';
        return new JsonMap
        {
            ["level"] = recipe.Level,
            ["blocks"] = codes.Chunk(grid.Columns).Select(row => (object?)string.Join(',', row)).ToList(),
        };
    }

    /// <returns>Cells that hang together, in an order drawn by lot.</returns>
    private static int[] GrowFloor(CellGrid grid, int count, Random random)
    {
        // Except also removes duplicates, so each bordering cell has the same chance, however many
        // floor cells it touches. A count above the grid's size would leave nothing to draw from
        // and throw.
        int[] floor = [random.Next(grid.Count)];
        while (floor.Length < count)
            floor = [.. floor, .. random.GetItems(floor.SelectMany(grid.Neighbours).Except(floor).ToArray(), 1)];
        // Draw takes the leading cells as holes; in order of growth they would cluster around the
        // first cell.
        random.Shuffle(floor);
        return floor;
    }

    /// <summary>
    /// Each round adds the far end of one joint that leads out of the reached cells, until none
    /// does.
    /// </summary>
    private static bool IsOnePiece(int[] floor, (int One, int Other)[] joints)
    {
        HashSet<int> reached = [floor[0]];
        while (joints.Where(joint => reached.Contains(joint.One) != reached.Contains(joint.Other)).ToList() is [var joint, ..])
            reached.UnionWith([joint.One, joint.Other]);
        return reached.Count == floor.Length;
    }
}

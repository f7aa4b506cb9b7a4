/*
 * Makes a walled box holding a cat, loose blocks and inner walls, with one gap in the border. Draw
 * fills a grid by chance, lets a TurnBlocksBoard pull everything down, copies the resting places
 * back and only then cuts the gap. The grid is indexed row first, and each thing has its own
 * number in it, with 0 for a free cell. TryPlace depends on that 0, and Written gives both the
 * board and the final question their form.
 */
using Brelvox.Engine.Storage;
using Games.TurnBlocks;

namespace Brelvox.Questions.Falling;

/// <param name="Walls">Inside the border.</param>
/// <param name="LongestCat">In cells.</param>
public sealed record TurnBlocksRecipe(int Size, int Walls, int Blocks, int LongestCat);

/// <summary>Throws walls, blocks and the cat into a box with one opening, and lets them come to rest.</summary>
public sealed class TurnBlocksMaker() : BoardMaker<TurnBlocksRecipe>(new TurnBlocksRules())
{
    private const int Wall = (int)PieceType.Wall,
        Answer = (int)PieceType.Answer;

    /// <summary>
    /// Offsets are never negative, so TryPlace has to check only the far edges. The single cell
    /// must stay first, as Draw uses it for walls. Both two-cell shapes stand here twice and so
    /// make up 4 of 12 draws.
    /// </summary>
    private static readonly (int X, int Y)[][] Shapes =
    [
        [(0, 0)],
        [(0, 0), (1, 0)],
        [(0, 0), (0, 1)],
        [(0, 0), (1, 0)],
        [(0, 0), (0, 1)],
        [(0, 0), (1, 0), (2, 0)],
        [(0, 0), (0, 1), (0, 2)],
        [(0, 0), (1, 0), (0, 1)],
        [(0, 0), (1, 0), (1, 1)],
        [(0, 0), (0, 1), (1, 1)],
        [(1, 0), (0, 1), (1, 1)],
        [(0, 0), (1, 0), (0, 1), (1, 1)],
    ];

    public override int ThinkingSeconds => 10;

    protected override int SearchLimit => 1500;

    protected override int MostTries => 70_000;

    protected override IReadOnlyList<Stretch<TurnBlocksRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(4, 0, 0, 2)),
        new(2, 5, 2, 2, new(4, 0, 1, 2)),
        new(6, 14, 2, 3, new(5, 1, 1, 2)),
        new(15, 29, 4, 5, new(5, 1, 2, 2)) { FewestBlindPresses = 30 },
        new(30, 44, 5, 6, new(6, 2, 2, 3)) { FewestBlindPresses = 40 },
        new(45, 59, 7, 8, new(6, 2, 3, 3)) { FewestBlindPresses = 50 },
        new(60, 79, 9, 10, new(7, 4, 3, 4)) { FewestBlindPresses = 80 },
        new(80, 100, 11, 14, new(7, 3, 4, 3)) { FewestBlindPresses = 150 },
    ];

    protected override JsonMap? Draw(TurnBlocksRecipe recipe, Random random)
    {
        var size = recipe.Size;
        var cells = new int[size, size];
        for (var i = 0; i < size; i++)
            cells[i, 0] = cells[0, i] = cells[i, size - 1] = cells[size - 1, i] = Wall;
        var isUpright = random.Next(2) == 0;
        // The length is drawn from 1 up to LongestCat, both included.
        var cat = Enumerable.Range(0, random.Next(recipe.LongestCat) + 1).Select(i => isUpright ? (0, i) : (i, 0)).ToArray();
        // The cat goes first, while the box is emptiest, then the walls, then the blocks. Blocks
        // are numbered upwards from Answer + 1, so that touching ones stay distinct.
        var things = Enumerable
            .Repeat((Value: Wall, Shape: Shapes[0]), recipe.Walls)
            .Prepend((Value: Answer, Shape: cat))
            .Concat(Enumerable.Range(Answer + 1, recipe.Blocks).Select(value => (Value: value, Shape: random.OneOf(Shapes))));
        if (!things.All(thing => TryPlace(cells, thing.Value, thing.Shape, random)))
            return null;

        // The border is still closed, so nothing can drop out while the things settle.
        var board = new TurnBlocksBoard(Written(cells));
        board.BringBlocksDown();
        for (var y = 0; y < size; y++)
        {
            // Each cell takes the number of the group now resting there. Otherwise a wall stays a
            // wall and the rest becomes free, which wipes the places the things fell from.
            for (var x = 0; x < size; x++)
                cells[y, x] =
                    board.Groups.FirstOrDefault(group => group.Cells.Contains((x, y)))?.Value ?? (cells[y, x] == Wall ? Wall : 0);
        }
        // The cat leaves head or tail first.
        var (along, edge) = (random.Next(1, size - 1), random.Next(2) * (size - 1));
        // The gap lies in the top or bottom row for an upright cat and in a side column for a
        // lying one. In a box of size 5, along runs from 1 to 3, which spares the corners, and
        // edge is 0 or 4.
        if (isUpright)
            cells[edge, along] = 0;
        else
            cells[along, edge] = 0;
        return Written(cells);
    }

    /// <summary>
    /// Casting a two-dimensional array walks it row by row, so the list holds the top row first.
    /// </summary>
    private static JsonMap Written(int[,] cells) =>
        new() { ["board"] = cells.Cast<int>().Select(value => (object?)(long)value).ToList() };

    private static bool TryPlace(int[,] cells, int value, (int X, int Y)[] shape, Random random)
    {
        var size = cells.GetLength(0);
        // Cell number i stands for column i % size and row i / size: with size 5, 7 is column 2 of
        // row 1. Border cells are tried too but are already taken by walls.
        var fits = Enumerable
            .Range(0, size * size)
            .Select(i => Array.ConvertAll(shape, cell => (X: cell.X + i % size, Y: cell.Y + i / size)))
            .Where(placed => placed.All(cell => cell.X < size && cell.Y < size && cells[cell.Y, cell.X] == 0))
            .ToList();
        if (fits.Count == 0)
            return false;
        foreach (var (x, y) in random.OneOf(fits))
            cells[y, x] = value;
        return true;
    }
}

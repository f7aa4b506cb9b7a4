/*
 * Draws maps of regions on a coarse grid of blocks and writes each as a finer grid for the board.
 * Draw gives some corners to the sea, sows one seed for each region, lets the regions grow until
 * no block is free, and then splits the blocks into cells. The finished map is measured for luck,
 * and one outside the recipe's bounds comes back as null.
 */
using Brelvox.Engine.Storage;
using Games.AroundTheWorld;
using Games.Kit;

namespace Brelvox.Questions.Lines;

/// <param name="Grid">In blocks of two by two cells: no deck and no doorway is narrower than a finger.</param>
/// <param name="Gaps">Corners that are left to the sea.</param>
/// <param name="MostLuck">The chance with which a walk without thought may succeed.</param>
public sealed record AroundTheWorldRecipe(CellGrid Grid, int Regions, int Gaps, double MostLuck);

/// <summary>Lets regions grow from seeds, the smallest first, and keeps the maps that few tours solve.</summary>
public sealed class AroundTheWorldMaker() : BoardMaker<AroundTheWorldRecipe>(new AroundTheWorldRules())
{
    /// <summary>
    /// Free must stay below zero, since only a region numbered 0 or more may claim a block, and
    /// must differ from RegionMap.NoRegion, or the growth would fill the sea too.
    /// </summary>
    private const int Block = 2,
        Free = -2,
        Any = 20;

    public override int ThinkingSeconds => 10;

    protected override IReadOnlyList<Stretch<AroundTheWorldRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, Any, new(new(3, 2), 3, 0, 1)),
        new(2, 6, 1, Any, new(new(4, 3), 4, 0, 1)),
        new(7, 14, 1, Any, new(new(4, 3), 5, 1, 0.5)),
        new(15, 24, 1, Any, new(new(5, 4), 8, 1, 0.08)),
        new(25, 36, 1, Any, new(new(5, 4), 8, 0, 0.07)),
        new(37, 49, 1, Any, new(new(6, 5), 9, 3, 0.06)),
        new(50, 62, 1, Any, new(new(6, 5), 10, 2, 0.04)),
        new(63, 75, 1, Any, new(new(7, 5), 12, 2, 0.02)),
        new(76, 88, 1, Any, new(new(8, 6), 14, 4, 0.008)),
        new(89, 100, 1, Any, new(new(8, 6), 16, 2, 0.003)),
    ];

    protected override JsonMap? Draw(AroundTheWorldRecipe recipe, Random random)
    {
        var grid = recipe.Grid;
        var blocks = grid.Cells.Select(_ => Free).ToArray();
        foreach (var corner in grid.Cells.Where(cell => grid.Neighbours(cell).Length == 2).Shuffled(random).Take(recipe.Gaps))
            blocks[corner] = RegionMap.NoRegion;
        foreach (var (id, seed) in grid.Cells.Where(cell => blocks[cell] == Free).Shuffled(random).Take(recipe.Regions).Index())
            blocks[seed] = id;
        while (blocks.Contains(Free))
        {
            // A claim costs the region's size plus a lot from 0 up to, but not including, 2. A
            // region of 3 blocks can thus go before one of 2, but never before one of 1 that also
            // has a free neighbour.
            var (cell, region) = grid
                .Cells.Where(cell => blocks[cell] == Free)
                .SelectMany(cell => grid.Neighbours(cell).Select(next => (Cell: cell, Region: blocks[next])))
                .Where(claim => claim.Region >= 0)
                .MinBy(claim => blocks.Count(id => id == claim.Region) + 2 * random.NextDouble());
            blocks[cell] = region;
        }
        // A grid of 3 by 2 blocks becomes 6 by 4 cells; the cell in column 5, row 3 takes the id
        // of the block in column 2, row 1.
        var fine = new CellGrid(grid.Columns * Block, grid.Rows * Block);
        var ids = fine.Cells.Select(cell => blocks[grid.At(fine.Column(cell) / Block, fine.Row(cell) / Block)!.Value]);
        var question = new JsonMap
        {
            ["field"] = ids.Chunk(fine.Columns).Select(row => row.Cast<object?>().ToList()).ToList<object?>(),
        };
        // A luck of 0 is refused as well, whatever the recipe allows.
        var luck = Guessing.Luck(new AroundTheWorldBoard(new RegionMap(question)));
        return luck > 0 && luck <= recipe.MostLuck ? question : null;
    }
}

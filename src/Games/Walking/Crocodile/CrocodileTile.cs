/*
 * Lays the ground of one cell and puts up the barriers on its sides. Create goes through the four
 * sides and calls AddWall where the cell's codes ask for water or where the grid ends.
 */
namespace Games.Crocodile;

/// <summary>A cell of the swamp, with the logs and the water that stand along its sides.</summary>
public sealed class CrocodileTile : Component
{
    private static readonly Vector2 WallSize = new(200, 200);

    private SlantedBoard swamp = null!;
    private int cell;
    private bool isGoal;

    public static void Create(SlantedBoard swamp, CrocodileBoard board, int cell)
    {
        var (grid, codes) = (board.Grid, board.Codes);
        var tile = Make.Box(swamp.Ground, "tile", new Vector2(swamp.Field.Cell), swamp.Field.At(cell)).Add<CrocodileTile>();
        (tile.swamp, tile.cell, tile.isGoal) = (swamp, cell, board.IsGoal(cell));
        Make.Picture(tile.Node, GameArt.Get(tile, grid.IsEven(cell) ? "sand" : "moss"), "ground", tile.Node.Size);
        foreach (var side in Ways.All)
        {
            // A barrier between two cells is coded on one of them only, as the left side of a cell
            // or its lower side, so it is not drawn twice.
            var water = side == Direction.Left && codes.Has(cell, '|') || side == Direction.Down && codes.Has(cell, '_');
            var isExit = tile.isGoal && side == Direction.Down;
            // The outer edge is closed with logs, but the goal's lower side stays open as the way
            // out, unless a code closes it.
            if (water || grid.Next(cell, side) is null && !isExit)
                tile.AddWall(side, water);
        }
    }

    private static string AnyLog() =>
        Chance.Share() switch
        {
            < 0.4f => "log_0",
            < 0.8f => "log_1",
            _ => "log_2",
        };

    private void AddWall(Direction side, bool water)
    {
        // At the goal even a coded barrier is drawn as logs.
        var isWater = water && !isGoal;
        var look = isWater ? $"water_{Chance.Below(2)}" : AnyLog();
        var wall = Make.Picture(swamp.Figures, GameArt.Get(this, look), "wall", WallSize, swamp.At(swamp.Field.Side(cell, side)));
        wall.Mirrored = !side.IsVertical();
        if (isWater)
            wall.Node.Breathe(1.08f, 0.5f).Delay(Chance.Share());
    }
}

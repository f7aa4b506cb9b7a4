namespace Games.GoHomeMaze;

/// <summary>One robot's cord: its cells from the robot to the plug.</summary>
public sealed class GoHomeMazeHistory(int tileNum, int startTile, IReadOnlySet<int> goalTiles)
{
    private readonly List<int> tiles = [startTile];

    /// <summary>The robot's number.</summary>
    public int TileNum => tileNum;

    public IReadOnlyList<int> tileList => tiles;

    public int End => tiles[^1];

    public bool isConnected => goalTiles.Contains(End);

    public void AddList(int tile) => tiles.Add(tile);

    /// <summary>Whether the cord goes on behind this cell.</summary>
    public bool IsRemoveHistory(int tile) => tile != End && tiles.Contains(tile);

    /// <summary>Cuts off all that lies behind this cell.</summary>
    public void RemoveHistroy(int tile)
    {
        var kept = tiles.IndexOf(tile) + 1;
        tiles.RemoveRange(kept, tiles.Count - kept);
    }

    /// <summary>Where the cord turns, and where it ends.</summary>
    public List<Vector2> MakePosList(CellField cells) =>
        [
            .. tiles
                .Where((tile, i) => tile == End || (i > 0 && tile - tiles[i - 1] != tiles[i + 1] - tile))
                .Select(tile => cells.At(tile)),
        ];
}

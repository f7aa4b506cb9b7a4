using static Games.RittaiCrash.RittaiCrashItemType;

namespace Games.RittaiCrash;

/// <summary>A cell as its code describes it: its pieces, and its walls on both levels.</summary>
public sealed class RittaiCrashTileScript
{
    public const int Lower = 0,
        Upper = 1;

    private readonly RittaiCrashItemType[] allItemList;

    /// <param name="isOdd">The floor is a chessboard.</param>
    public RittaiCrashTileScript(string tileString, bool isOdd)
    {
        var floor = isOdd ? None : Tile;
        (RittaiCrashItemType Type, RittaiCrashItemType[] Items) setUp = tileString.Replace(" ", "").ToLowerInvariant() switch
        {
            "" => (floor, [floor]),
            "x" => (Wall, [Wall]),
            "s" => (Rock, [Wall, Rock]),
            "g" => (Goal, [Wall, Goal]),
            "r" => (Brick, [Brick]),
            "b" => (Bridge, [floor, Bridge]),
            "h" => (Start, [floor]),
            "i" => (Start, [Wall]),
            "ll" => (StairLeft, [floor, StairLeft]),
            "lr" => (StairRight, [floor, StairRight]),
            "lu" => (StairFront, [floor, StairFront]),
            "ld" => (StairBack, [floor, StairBack]),
            _ => (None, []),
        };
        (TileType, allItemList) = setUp;
    }

    public RittaiCrashItemType TileType { get; private set; }

    /// <summary>From the ground up.</summary>
    public IReadOnlyList<RittaiCrashItemType> Items => allItemList;

    /// <summary>The bricks of one number fall together. Null without bricks, and for a lone one.</summary>
    public int? BrickGroup { get; set; }

    public bool HasBlock => allItemList is [Wall, ..];

    public bool HasBrick => TileType is Brick or BrickSide or BrickFront;

    public bool HasBridge => TileType is Bridge or BridgeSide or BridgeFront;

    /// <summary>The way in which its stair rises.</summary>
    public Direction? Stair =>
        TileType switch
        {
            StairLeft => Direction.Left,
            StairRight => Direction.Right,
            StairFront => Direction.Up,
            StairBack => Direction.Down,
            _ => null,
        };

    /// <summary>Bricks and bridges run towards the first neighbour of their kind that they are shown.</summary>
    public void TurnTowards(RittaiCrashTileScript neighbour, Direction way)
    {
        if (TileType == Brick && neighbour.HasBrick)
            allItemList[^1] = TileType = way.IsVertical() ? BrickFront : BrickSide;
        else if (TileType == Bridge && neighbour.HasBridge)
            allItemList[^1] = TileType = way.IsVertical() ? BridgeFront : BridgeSide;
    }

    /// <param name="isBroken">Its bricks lie fallen.</param>
    public bool HasWall(int level, Direction side, bool isBroken) =>
        TileType switch
        {
            Rock => true,
            BrickSide or BrickFront => level == (isBroken ? Upper : Lower),
            BridgeSide => level == Upper && side.IsVertical(),
            BridgeFront => level == Upper && !side.IsVertical(),
            _ when HasBlock => level == Lower,
            _ => level == Upper && allItemList is [None or Tile, ..],
        };
}

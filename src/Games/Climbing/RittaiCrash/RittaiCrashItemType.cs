namespace Games.RittaiCrash;

/// <summary>The type of a cell, and of each piece on it. "Side" runs from left to right, "Front" from top to bottom.</summary>
public enum RittaiCrashItemType
{
    /// <summary>As a piece: the floor of the odd cells.</summary>
    None,
    Tile,
    Goal,
    Rock,
    StairLeft,
    StairRight,
    StairFront,
    StairBack,
    Bridge,
    BridgeSide,
    BridgeFront,
    Brick,
    BrickSide,
    BrickFront,
    BrickBroken,
    BrickBrokenSide,
    BrickBrokenFront,
    Wall,
    Start,
}

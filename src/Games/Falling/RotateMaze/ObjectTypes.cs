namespace Games.RotateMaze;

/// <summary>What can be placed in a ring maze.</summary>
public enum ObjectTypes
{
    Wall,
    SavePoint,
    Goal,
    DebugPoint,
}

/*
 * Names the four kinds of maze node, and tells for each whether it is blue and whether it is an
 * end.
 */
namespace Games.MonoMaze;

public enum CellType
{
    StartGoalRed = 5,
    StartGoalBlue = 6,
    Red = 7,
    Blue = 8,
}

public static class CellTypes
{
    public static bool IsBlue(this CellType type) => type is CellType.Blue or CellType.StartGoalBlue;

    public static bool IsEnd(this CellType type) => type is CellType.StartGoalRed or CellType.StartGoalBlue;
}

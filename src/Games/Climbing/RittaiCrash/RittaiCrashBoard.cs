/*
 * Keeps one standing in a fixed maze: a move asks the maze for the next standing and swaps it in,
 * or returns false and leaves the standing as it was.
 */
namespace Games.RittaiCrash;

public sealed class RittaiCrashBoard(RittaiCrashMaze maze) : PadBoard
{
    public RittaiCrashMaze Maze => maze;

    public Standing Standing { get; private set; } = maze.Beginning;

    public override bool IsSolved => maze[Standing.PlayerPos].TileType == RittaiCrashItemType.Goal;

    public override string Key => $"{Standing.PlayerPos} {Standing.PlayerCurrentFloor} {Standing.Broken}";

    public override bool Apply(Direction move)
    {
        if (maze.Step(Standing, move) is not { } next)
            return false;
        Standing = next;
        return true;
    }
}

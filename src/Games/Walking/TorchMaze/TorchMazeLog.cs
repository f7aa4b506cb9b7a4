/*
 * Turns a refused step, or the targets beside the player, into log lines. Refusal tests the wall
 * first, then the neighbouring cell, then the edge of the grid, so one refusal writes one line,
 * while TargetsAround writes up to four. Both only read the board.
 */
namespace Games.TorchMaze;

/// <summary>Tells the log why a step was not taken, and what the walker found after one.</summary>
internal static class TorchMazeLog
{
    private static readonly (Direction Way, string Target, string Wall)[] Sides =
    [
        (Direction.Right, "右にターゲットあり", "右に壁があります。"),
        (Direction.Left, "左にターゲットあり", "左に壁があります"),
        (Direction.Up, "上にターゲットあり", "上に壁があります"),
        (Direction.Down, "下にターゲットあり", "下に壁があります。"),
    ];

    /// <summary>
    /// First throws when way has no row in Sides, so a direction that is passed here needs one.
    /// </summary>
    public static void Refusal(TorchMazeBoard board, Direction way)
    {
        if (board.Walls.Blocks(board.Player, way))
            Log.Info(Sides.First(side => side.Way == way).Wall);
        else if (board.Grid.Next(board.Player, way) is { } next)
            Log.Info(board.HasTarget(next) ? "CANNOT MOVE. TARGET." : "NOT AVAILABLE.");
        else
            Log.Info($"CANNOT MOVE {way.ToString().ToUpperInvariant()}.");
    }

    /// <summary>Also those behind a wall.</summary>
    public static void TargetsAround(TorchMazeBoard board)
    {
        foreach (var side in Sides)
        {
            if (board.Grid.Next(board.Player, side.Way) is { } next && board.HasTarget(next))
                Log.Info(side.Target);
        }
    }
}

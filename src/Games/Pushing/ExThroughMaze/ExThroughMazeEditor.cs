using Games.InGameEditor;
using Games.ThroughMaze;

namespace Games.ExThroughMaze;

/// <summary>The editor of the maze without turns, with this game's pieces and their first angle.</summary>
public sealed class ExThroughMazeEditor(InGameLevelEditor panel, Func<bool> isStill, Action<JsonMap> show)
    : ThroughMazeEditor(panel, isStill, show, TurningShapes.Count, TurningShapes.Angles)
{
    protected override (int X, int Y)[] ShapeOf(int playerType, int angle) => TurningShapes.GetPlayerPosList(playerType, angle);
}

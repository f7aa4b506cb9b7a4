using Games.InGameEditor;
using Games.MoaiMaze;

namespace Games.ExMoaiMaze;

/// <summary>The statue maze's editor with a brush for each walker's start. Nothing is painted under a walker.</summary>
public sealed class ExMoaiMazeEditor(InGameLevelEditor panel, Func<MoaiMazeBoard?> boardAtRest, Action<MoaiMazeBoard> show)
    : MoaiMazeEditor(panel, boardAtRest, show, "1 start", "2 start")
{
    protected override MoaiMazeBoard Read(JsonMap question) => new ExMoaiMazeBoard(question);

    protected override bool IsTaken(int cell, MoaiMazeBoard board) => base.IsTaken(cell, board) || board.WalkersOn(cell) > 0;
}

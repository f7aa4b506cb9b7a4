/*
 * Ties the question type to its controller and board, without undo.
 */
namespace Games.TwinMaze;

public sealed class TwinMazeTemplate : PadMazeTemplate<TwinMazeController, TwinMazeBoard>
{
    public override string Qtype => "twinmaze";

    protected override bool HasUndo => false;
}

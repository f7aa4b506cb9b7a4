/*
 * Joins the question type "puddlemaze" to its controller and board, without undo.
 */
namespace Games.PuddleMaze;

public sealed class PuddleMazeTemplate : PadMazeTemplate<PuddleMazeController, PuddleMazeBoard>
{
    public override string Qtype => "puddlemaze";

    protected override bool HasUndo => false;
}

/*
 * Ties the question type to its controller and board, without undo.
 */
namespace Games.KaidanMaze;

public sealed class KaidanMazeTemplate : PadMazeTemplate<KaidanMazeController, KaidanMazeBoard>
{
    public override string Qtype => "kaidanmaze";

    protected override bool HasUndo => false;

    protected override bool WalksOn => true;
}

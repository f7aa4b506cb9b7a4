/*
 * Joins the question type "oppositemaze" to its controller and its board.
 */
namespace Games.OppositeMaze;

public sealed class OppositeMazeTemplate : PadMazeTemplate<OppositeMazeController, OppositeMazeBoard>
{
    public override string Qtype => "oppositemaze";
}

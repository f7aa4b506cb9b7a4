/*
 * Ties the tree house to its question type, with its controller's colour and preview number.
 */
namespace Games.JrTobioriMaze;

public sealed class JrTobioriMazeTemplate() : TwoPadTemplate<JrTobioriMazeController, JrTobioriMazeBoard>("#d9a05f")
{
    public override string Qtype => "jrtobiorimaze";

    public override int PreviewNumber => 5;
}

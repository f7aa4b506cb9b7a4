/*
 * Ties controller and board to the question type, with the same name and preview number as the
 * controller's Game attribute.
 */
namespace Games.TsuraraMaze;

public sealed class TsuraraMazeTemplate : PadMazeTemplate<TsuraraMazeController, TsuraraMazeBoard>
{
    public override string Qtype => "tsuraramaze";

    public override int PreviewNumber => 2;
}

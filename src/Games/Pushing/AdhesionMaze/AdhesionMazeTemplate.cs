/*
 * Ties the maze's controller and board to its question type for previews.
 */
namespace Games.AdhesionMaze;

public sealed class AdhesionMazeTemplate : PadMazeTemplate<AdhesionMazeController, AdhesionMazeBoard>
{
    public override string Qtype => "adhesionmaze";

    public override int PreviewNumber => 4;
}

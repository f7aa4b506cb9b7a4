/*
 * Ties exdigmaze questions to their controller and gives the frame colour.
 */
using Games.DigMaze;

namespace Games.ExDigMaze;

public sealed class ExDigMazeTemplate : DigTemplate<ExDigMazeController>
{
    public override string Qtype => "exdigmaze";

    protected override Colour Frame => Colour.Hex("#ff9a6b");
}

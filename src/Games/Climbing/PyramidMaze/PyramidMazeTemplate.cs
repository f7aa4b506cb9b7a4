/*
 * Repeats the controller's slanted arrows and its undo and walk-on settings, so a change to these
 * belongs in both.
 */
namespace Games.PyramidMaze;

public sealed class PyramidMazeTemplate : PadMazeTemplate<PyramidMazeController, PyramidMazeBoard>
{
    public override string Qtype => "pyramidmaze";

    protected override bool HasUndo => false;

    protected override bool WalksOn => true;

    protected override Node Pads(GameScreen screen, Action<Direction> onPress) => GamePads.SlantedArrows(screen, onPress);
}

/*
 * Lays out the treasure mine with pads that lack the up arrow, since DigMazeBoard offers no upward
 * move.
 */
namespace Games.DigMaze;

public sealed class DigMazeTemplate : DigTemplate<DigMazeController>
{
    public override string Qtype => "digmaze";

    protected override Colour Frame => Colour.Hex("#8fd66a");

    protected override Node Pads(GameScreen screen, Action<Direction> onPress)
    {
        var pads = base.Pads(screen, onPress);
        pads.Find("arrow_up")!.SetActive(false);
        pads.Y += pads.Size.Y * pads.Zoom / 8;
        return pads;
    }
}

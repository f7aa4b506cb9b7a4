/*
 * Gives the shared archery scene its panel colour and a tray with eight arrow buttons around a
 * quiver.
 */
using Games.Archery;

namespace Games.NumberBalloon;

public sealed class NumberBalloonTemplate : ArcheryTemplate<NumberBalloonController>
{
    public override string Qtype => "numberballoon";

    protected override Colour PanelColour => Colour.Hex("#dcd0ff");

    /// <summary>Like a compass: each arrow lies where it points.</summary>
    protected override void FillTray(NumberBalloonController game, Node tray)
    {
        var (pitch, middle) = (new Vector2(124, 84), new Vector2(0, 7));
        // Each arrow's way is scaled by the pitch: (1, 0) lands at (124, 7). Buttons are 8
        // narrower than the pitch, which leaves a gap.
        foreach (var arrow in Pieces.EightArrows)
            game.AddButton(tray, arrow, pitch - new Vector2(8, 0), middle + arrow.Way() * pitch);
        ArcheryArt.Add(tray, Pictures.Get($"{Folder}/art/quiver"), "quiver", 80, middle);
    }
}

/*
 * Fills the booth's tray for a given controller with four arrows and the quiver, and hands it the
 * stock count that it shows through ArrowCount.
 */
using Games.Archery;

namespace Games.KillBalloon;

public sealed class KillBalloonTemplate : ArcheryTemplate<KillBalloonController>
{
    public override string Qtype => "killballoon";

    protected override Colour PanelColour => Colour.Hex("#a4ecd9");

    protected override void FillTray(KillBalloonController game, Node tray)
    {
        AddFourArrows(game, tray);
        ArcheryArt.Add(tray, Pictures.Get($"{Folder}/art/quiver"), "quiver", 116, new Vector2(-62, StockY));
        game.ArrowCount = new StockCount(tray, new Vector2(50, StockY));
    }
}

/*
 * Fills the tray of a controller handed in from outside, with the same sizes and places as the
 * controller's own FillTray, and leaves the two stock counts on it.
 */
using Games.Archery;

namespace Games.SuperKillBalloon;

public sealed class SuperKillBalloonTemplate : ArcheryTemplate<SuperKillBalloonController>
{
    public override string Qtype => "superkillballoon";

    protected override Colour PanelColour => Colour.Hex("#ffc27a");

    protected override void FillTray(SuperKillBalloonController game, Node tray)
    {
        const float PictureSize = 100;
        AddFourArrows(game, tray);
        // Places count from the tray's middle, so 58 - half lies 58 inside the left edge and half
        // - 162 lies 162 inside the right one.
        var half = tray.Size.X / 2;
        ArcheryArt.Add(tray, Pictures.Get($"{Folder}/art/quiver"), "quiver", PictureSize, new Vector2(58 - half, StockY));
        game.ArrowCount = new StockCount(tray, new Vector2(146 - half, StockY));
        game.AddButton(tray, Piece.Bomb, new Vector2(PictureSize), new Vector2(half - 162, StockY));
        game.BombCount = new StockCount(tray, new Vector2(half - 64, StockY));
    }
}

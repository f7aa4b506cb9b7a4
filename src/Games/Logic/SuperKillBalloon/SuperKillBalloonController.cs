using Games.Archery;

namespace Games.SuperKillBalloon;

/// <summary>A canyon: rocks stop the arrows, and bombs burst what no arrow reaches.</summary>
[Game("superkillballoon")]
public sealed class SuperKillBalloonController : ArcheryGame
{
    protected override Colour PanelColour => Colour.Hex("#ffc27a");

    protected override Colour FrameColour => Colour.Hex("#a85c38");

    protected override IReadOnlyList<Colour> BalloonColours { get; } =
        Array.ConvertAll(["#4fd8d0", "#6ab8ff", "#8fe06a"], Colour.Hex);

    protected override void FillTray(Node tray)
    {
        const float PictureSize = 100;
        AddFourArrows(tray);
        var half = tray.Size.X / 2;
        ArcheryArt.Add(tray, Art("quiver"), "quiver", PictureSize, new Vector2(58 - half, StockY));
        ArrowCount = new StockCount(tray, new Vector2(146 - half, StockY));
        AddButton(tray, Piece.Bomb, new Vector2(PictureSize), new Vector2(half - 162, StockY));
        BombCount = new StockCount(tray, new Vector2(half - 64, StockY));
    }

    protected override ArcheryBoard Read(JsonMap question) => new SuperKillBalloonRules().Read(question);

    /// <summary>On a first board with one arrow, the finger would show the whole answer.</summary>
    protected override void Guide() { }
}

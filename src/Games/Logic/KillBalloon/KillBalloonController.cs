/*
 * Dresses the shared archery game as a fair booth, with its colours, balloons and a tray of four
 * arrows, quiver and stock count. The board is read through KillBalloonRules, so that play and
 * rules agree on what a question means.
 */
using Games.Archery;

namespace Games.KillBalloon;

/// <summary>A booth at the fair: a few arrows must burst all balloons.</summary>
[Game("killballoon")]
public sealed class KillBalloonController : ArcheryGame
{
    protected override Colour PanelColour => Colour.Hex("#a4ecd9");

    protected override Colour FrameColour => Colour.Hex("#e8506a");

    protected override IReadOnlyList<Colour> BalloonColours { get; } =
        Array.ConvertAll(["#ff7a8a", "#ffc93c", "#58c4ff", "#7fdd6a", "#c99bff"], Colour.Hex);

    protected override void FillTray(Node tray)
    {
        AddFourArrows(tray);
        ArcheryArt.Add(tray, Art("quiver"), "quiver", 116, new Vector2(-62, StockY));
        ArrowCount = new StockCount(tray, new Vector2(50, StockY));
    }

    protected override ArcheryBoard Read(JsonMap question) => new KillBalloonRules().Read(question);
}

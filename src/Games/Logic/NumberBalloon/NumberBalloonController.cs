using Games.Archery;

namespace Games.NumberBalloon;

/// <summary>A castle in the clouds: imps that take several hits must burst, and the hearts among them must not.</summary>
[Game("numberballoon")]
public sealed class NumberBalloonController : ArcheryGame
{
    protected override float WrongSeconds => 0.6f;

    protected override Colour PanelColour => Colour.Hex("#dcd0ff");

    protected override Colour FrameColour => Colour.Hex("#7f8fe0");

    protected override IReadOnlyList<Colour> BalloonColours { get; } = [Colour.Hex("#9a6cf0")];

    /// <summary>Like a compass: each arrow lies where it points.</summary>
    protected override void FillTray(Node tray)
    {
        var (pitch, middle) = (new Vector2(124, 84), new Vector2(0, 7));
        foreach (var arrow in Pieces.EightArrows)
            AddButton(tray, arrow, pitch - new Vector2(8, 0), middle + arrow.Way() * pitch);
        ArcheryArt.Add(tray, Art("quiver"), "quiver", 80, middle);
    }

    protected override ArcheryBoard Read(JsonMap question) => new NumberBalloonBoard(question);

    protected override BalloonElement CreateElement(Spot spot) => new BalloonElement_NB { Controller = this, Spot = spot };
}

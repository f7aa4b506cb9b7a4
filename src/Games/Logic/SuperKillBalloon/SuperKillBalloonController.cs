using Games.Archery;

namespace Games.SuperKillBalloon;

/// <summary>A canyon: rocks stop the arrows, and bombs burst what no arrow reaches.</summary>
public sealed class SuperKillBalloonController : ArcheryGame
{
    protected override Colour FrameColour => Colour.Hex("#a85c38");

    protected override IReadOnlyList<Colour> BalloonColours { get; } =
        Array.ConvertAll(["#4fd8d0", "#6ab8ff", "#8fe06a"], Colour.Hex);

    protected override ArcheryBoard Read(JsonMap question) => new SuperKillBalloonRules().Read(question);

    /// <summary>On a first board with one arrow, the finger would show the whole answer.</summary>
    protected override void Guide() { }
}

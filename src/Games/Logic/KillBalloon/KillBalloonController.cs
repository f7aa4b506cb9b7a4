using Games.Archery;

namespace Games.KillBalloon;

/// <summary>A booth at the fair: a few arrows must burst all balloons.</summary>
public sealed class KillBalloonController : ArcheryGame
{
    protected override Colour FrameColour => Colour.Hex("#e8506a");

    protected override IReadOnlyList<Colour> BalloonColours { get; } =
        Array.ConvertAll(["#ff7a8a", "#ffc93c", "#58c4ff", "#7fdd6a", "#c99bff"], Colour.Hex);

    protected override ArcheryBoard Read(JsonMap question) => new KillBalloonRules().Read(question);
}

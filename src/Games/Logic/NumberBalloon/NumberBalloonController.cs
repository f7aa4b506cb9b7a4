using Games.Archery;

namespace Games.NumberBalloon;

/// <summary>A castle in the clouds: imps that take several hits must burst, and the hearts among them must not.</summary>
public sealed class NumberBalloonController : ArcheryGame
{
    protected override float WrongSeconds => 0.6f;

    protected override Colour FrameColour => Colour.Hex("#7f8fe0");

    protected override IReadOnlyList<Colour> BalloonColours { get; } = [Colour.Hex("#9a6cf0")];

    protected override ArcheryBoard Read(JsonMap question) => new NumberBalloonBoard(question);

    protected override BalloonElement CreateElement(Spot spot) => new BalloonElement_NB { Controller = this, Spot = spot };
}

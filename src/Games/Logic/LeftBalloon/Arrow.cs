using Games.Archery;

namespace Games.LeftBalloon;

/// <summary>An arrow that lies ready, and bursts the balloons on its way once it is shot.</summary>
public sealed class Arrow(ArrowPlace place, IReadOnlyList<Balloon> balloons) : Component
{
    private const float Speed = 1300,
        FlightSeconds = 1,
        FadeSeconds = 0.15f;

    /// <summary>From the arrow's middle to that of a balloon which its tip touches.</summary>
    private const float Reach = BalloonScene.ArrowLength / 2 + BalloonScene.Radius;

    /// <param name="reverse">Left and right of its way change places.</param>
    public void Shot(bool reverse)
    {
        var flight = reverse ? place with { Angle = 180 - place.Angle } : place;
        Node.GetAbove<LeftBalloonController>()!.PlayAudio(ArcheryArt.Shot);
        Node.MoveBy(flight.Way * Speed * FlightSeconds, FlightSeconds).Ease(Ease.Linear);
        Node.FadeTo(0, FadeSeconds).Delay(FlightSeconds - FadeSeconds);
        foreach (var balloon in balloons.Where(balloon => flight.Hits(balloon.Node.Anchored)))
            After(MathF.Max(0, flight.WayTo(balloon.Node.Anchored) - Reach) / Speed, balloon.BangBalloon);
    }
}

namespace Games.Kit;

/// <summary>A maze in which one press of a direction pad is one move.</summary>
public abstract class PadMaze<TBoard> : BoardGame<TBoard, Direction>
    where TBoard : Board<Direction>
{
    /// <summary>The pad that the guiding finger shows on the easiest questions; null in a game without the finger.</summary>
    protected virtual Direction? Finger => null;

    protected override IEnumerable<Gesture> Gestures(Direction way) => [Gesture.Tap(GamePads.PlaceOf(Node, way))];

    protected override Direction Parse(string move) => ParseDirection(move);

    protected override void Guide()
    {
        if (Finger is { } way)
            PlayAssist.Tap(GamePads.PadOf(way));
    }
}

namespace Games.Kit;

/// <summary>What a finger does on the canvas: a tap, or a stroke through several points.</summary>
public readonly record struct Gesture(IReadOnlyList<Vector2> Points, float Seconds = 0)
{
    public static Gesture Tap(Vector2 at) => new([at]);

    public static Gesture Stroke(float seconds, params Vector2[] points) => new(points, seconds);
}

/// <summary>
/// A game that can say where on the screen a move of its rules is made. The tests play every game this way, and the guiding finger shows it.
/// </summary>
public interface IPlaysMoves
{
    /// <summary>The board is there and takes the next move.</summary>
    bool IsReady { get; }

    /// <param name="move">As the solver writes it.</param>
    IEnumerable<Gesture> Show(string move);
}

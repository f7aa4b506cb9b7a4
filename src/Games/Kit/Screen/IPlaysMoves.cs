namespace Games.Kit;

/// <summary>What a finger does on the canvas: a tap, a press that is held, or a stroke through several points.</summary>
public readonly record struct Gesture(IReadOnlyList<Vector2> Points, float Seconds = 0)
{
    public static Gesture Tap(Vector2 at) => new([at]);

    public static Gesture Hold(Vector2 at, float seconds) => new([at], seconds);

    public static Gesture Stroke(float seconds, params Vector2[] points) => new(points, seconds);

    /// <summary>The finger stays off the screen.</summary>
    public static Gesture Rest(float seconds) => new([], seconds);

    /// <param name="nextFrame">Lets one frame of the game pass.</param>
    public void Make(IInputSink input, Action nextFrame)
    {
        foreach (var _ in Frames(input))
            nextFrame();
    }

    /// <summary>Makes the gesture bit by bit: a frame has to pass after each.</summary>
    /// <returns>Where the finger is down; null while it is off the screen.</returns>
    public IEnumerable<Vector2?> Frames(IInputSink input)
    {
        var frames = Math.Max(1, (int)(Seconds / GameTime.FrameStep / Math.Max(1, Points.Count - 1)));
        Vector2? start = Points.Count > 0 ? Points[0] : null;
        if (start is { } pressed)
            input.PointerPressed(pressed);
        for (var frame = 0; frame < (Points.Count > 1 ? 1 : frames); frame++)
            yield return start;
        for (var i = 1; i < Points.Count; i++)
        {
            for (var frame = 1; frame <= frames; frame++)
            {
                var at = Vector2.Lerp(Points[i - 1], Points[i], (float)frame / frames);
                input.PointerMoved(at);
                yield return at;
            }
        }
        if (start is null)
            yield break;
        input.PointerReleased(Points[^1]);
        yield return null;
    }
}

/// <summary>
/// A game that can say where on the screen a move of its rules is made. Tests, scripts and the preview play every game this way.
/// </summary>
public interface IPlaysMoves
{
    /// <summary>The board is there and takes the next move.</summary>
    bool IsReady { get; }

    /// <summary>What the child presses when it takes the board for solved; null where the game sees that by itself.</summary>
    Node? GoButton => null;

    /// <summary>Each gesture is made before the next is asked for, so a game may look at what came of it.</summary>
    /// <param name="move">As the solver writes it.</param>
    IEnumerable<Gesture> Show(string move);
}

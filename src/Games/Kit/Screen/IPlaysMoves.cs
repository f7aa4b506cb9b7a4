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
        var frames = (int)(Seconds / GameTime.FrameStep / Math.Max(1, Points.Count - 1));
        if (Points.Count > 0)
            input.PointerPressed(Points[0]);
        nextFrame();
        for (var frame = 1; frame < frames && Points.Count <= 1; frame++)
            nextFrame();
        frames = Math.Max(1, frames);
        for (var i = 1; i < Points.Count; i++)
        {
            for (var frame = 1; frame <= frames; frame++)
            {
                input.PointerMoved(Vector2.Lerp(Points[i - 1], Points[i], (float)frame / frames));
                nextFrame();
            }
        }
        if (Points.Count == 0)
            return;
        input.PointerReleased(Points[^1]);
        nextFrame();
    }
}

/// <summary>
/// A game that can say where on the screen a move of its rules is made. Tests and scripts play every game this way.
/// </summary>
public interface IPlaysMoves
{
    /// <summary>The board is there and takes the next move.</summary>
    bool IsReady { get; }

    /// <summary>Each gesture is made before the next is asked for, so a game may look at what came of it.</summary>
    /// <param name="move">As the solver writes it.</param>
    IEnumerable<Gesture> Show(string move);
}

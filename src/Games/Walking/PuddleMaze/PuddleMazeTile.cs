namespace Games.PuddleMaze;

/// <summary>A cell with a puddle, on which raindrops draw their rings.</summary>
public sealed class PuddleMazeTile : Component
{
    private const float FrameSeconds = 0.8f;
    private const int Frames = 3;

    /// <param name="variant">Any number: puddles with different ones neither look alike nor ripple together.</param>
    public void SetPuddle(int variant)
    {
        var puddle = Make.Picture(Node, null, "puddle", Node.Size);
        puddle.Mirrored = variant % 2 == 0;
        var rings = Enumerable.Range(variant, Frames).Select(frame => $"puddle_{frame % Frames}");
        GameArt.Loop(this, puddle, FrameSeconds, [.. rings]);
    }

    public void Wobble() => Node.PunchScale(0.12f, 0.4f, 5);
}

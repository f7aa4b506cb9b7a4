/*
 * Shows one trampoline and plays its spring by swapping pictures in equal steps while the node's
 * scale is punched.
 */
namespace Games.TrampolineMaze;

/// <summary>A cell with a trampoline.</summary>
public sealed class TrampolineMazeTile : Component
{
    /// <summary>
    /// The first picture stands twice to keep the mat down for half the time: 0.2 seconds make four
    /// steps of 0.05. The last one is the picture at rest.
    /// </summary>
    private static readonly string[] Frames = ["trampoline_down", "trampoline_down", "trampoline_up", "trampoline"];

    private Image jump = null!;

    /// <summary>The mat gives way and springs back.</summary>
    public void Spring(float seconds)
    {
        var frames = Tween.Sequence(this);
        foreach (var frame in Frames)
            frames.Call(() => jump.Picture = GameArt.Get(this, frame)).Wait(seconds / Frames.Length);
        Node.PunchScale(0.1f, seconds * 2);
    }

    protected override void OnCreated() => jump = Make.Picture(Node, GameArt.Get(this, "trampoline"), "jump", Node.Size);
}

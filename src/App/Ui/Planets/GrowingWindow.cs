namespace Brelvox.UI;

/// <summary>A view over the whole screen that opens from its middle, as through a growing opening. The content stands still meanwhile.</summary>
public sealed class GrowingWindow
{
    private const float Time = 0.2f;

    private readonly Node rtMask;

    public GrowingWindow(Node parent)
    {
        rtMask = Make.Box(parent, "mask", Vector2.Zero);
        rtMask.Add<ClipBox>();
        Content = Make.Box(rtMask, "content", World.Current.CanvasSize);
    }

    public Node Content { get; }

    public Tween Open() => Grow(World.Current.CanvasSize).From(Vector2.Zero);

    public Tween Close() => Grow(Vector2.Zero);

    private ValueTween<Vector2> Grow(Vector2 size)
    {
        rtMask.KillTweens();
        return rtMask.SizeTo(size, Time).Ease(Ease.Linear);
    }
}

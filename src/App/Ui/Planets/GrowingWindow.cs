namespace Brelvox.UI;

/// <summary>A view over the whole screen that opens from its middle, as through a growing opening. The content stands still meanwhile.</summary>
public sealed class GrowingWindow
{
    private const float Time = 0.2f;

    private readonly Node mask;

    public GrowingWindow(Node parent)
    {
        mask = Make.Box(parent, "mask", Vector2.Zero);
        mask.Add<ClipBox>();
        Content = Make.Box(mask, "content", World.Current.CanvasSize);
    }

    public Node Content { get; }

    public Tween Open() => Grow(World.Current.CanvasSize).From(Vector2.Zero);

    public Tween Close() => Grow(Vector2.Zero);

    private ValueTween<Vector2> Grow(Vector2 size)
    {
        mask.KillTweens();
        return mask.SizeTo(size, Time).Ease(Ease.Linear);
    }
}

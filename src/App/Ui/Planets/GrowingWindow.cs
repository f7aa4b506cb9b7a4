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

    public Tween Open()
    {
        mask.Size = Vector2.Zero;
        return mask.SizeTo(World.Current.CanvasSize, Time).Ease(Ease.Linear);
    }

    public Tween Close() => mask.SizeTo(Vector2.Zero, Time).Ease(Ease.Linear);
}

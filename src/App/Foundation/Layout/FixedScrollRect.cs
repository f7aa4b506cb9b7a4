namespace Brelvox;

/// <summary>Lets the scroll view of its object come to rest on a whole item.</summary>
public sealed class FixedScrollRect : Component
{
    /// <summary>How fast it settles.</summary>
    private const float POWER = 5;

    /// <summary>Units a second; a faster glide is left alone.</summary>
    private const float Flung = 100;

    /// <summary>From one item to the next, in the direction of scrolling.</summary>
    public float ItemSize { get; set; } = 100;

    public bool isDrag => Get<ScrollView>()!.IsDragging;

    protected override void OnLateFrame()
    {
        var view = Get<ScrollView>()!;
        if (view.IsDragging || view.Velocity.Length() > Flung)
            return;
        var rest = Vector2.Clamp(Vector2.Round(view.Offset / ItemSize) * ItemSize, Vector2.Zero, view.Range);
        view.Offset = Vector2.Lerp(view.Offset, rest, POWER * GameTime.FrameStep);
    }
}

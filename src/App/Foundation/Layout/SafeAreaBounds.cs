namespace Brelvox.Utils;

/// <summary>On a screen at least twice as wide as high, narrows its full-screen object to 16:9.</summary>
public sealed class SafeAreaBounds : Component
{
    public const float MAX_ASPECT_RATIO = 16f / 9;

    /// <summary>Stretches an object over its parent, with these distances from the edges.</summary>
    public static void SetStretchedRectOffset(Node rect, float left, float top, float right, float bottom)
    {
        rect.AnchorMin = Vector2.Zero;
        rect.AnchorMax = Vector2.One;
        rect.SizeDelta = -new Vector2(left + right, top + bottom);
        rect.Anchored = new Vector2(left, bottom) + rect.SizeDelta * rect.Pivot;
    }

    protected override void OnEnabled()
    {
        if (World.Current.Aspect < 2)
            return;
        var screen = World.Current.CanvasSize;
        var inset = (screen.X - screen.Y * MAX_ASPECT_RATIO) / 2;
        SetStretchedRectOffset(Node, inset, 0, inset, 0);
    }
}

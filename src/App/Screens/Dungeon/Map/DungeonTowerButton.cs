namespace Brelvox.UI.Dungeon;

/// <summary>The whole tower takes the tap, but only its signs swell under the finger.</summary>
public sealed class DungeonTowerButton : PressEffect
{
    private float shownZoom = 1;

    public DungeonTowerButton() => (AnimatedScale, AnimTime) = (1.3f, 0.08f);

    public Node[] rectTransforms { get; init; } = [];

    protected override void OnLateFrame()
    {
        if (shownZoom == Node.Zoom)
            return;
        shownZoom = Node.Zoom;
        foreach (var sign in rectTransforms)
            sign.Zoom = shownZoom;
    }
}

/*
 * Scales a header node between zero and the zoom it was built with, switching its alpha halfway
 * through.
 */
namespace Brelvox.UI.Dungeon;

/// <summary>A piece of the header that pops in and out. It starts hidden.</summary>
public sealed class HeaderComponent : Component
{
    private const float Seconds = 0.3f;

    private float normalScale;

    public bool startAlphaOn { get; init; }

    public void Toggle(bool on)
    {
        // Stops an earlier shrinking, whose end would otherwise deactivate a node that has just
        // been shown again.
        Node.KillTweens();
        Node.TakeInput(on);
        if (on)
            Node.SetActive(true);
        Node.ScaleTo(on ? normalScale : 0, Seconds).OnComplete(() => Node.SetActive(on));
        // A jump without duration, 0.15 seconds into the scaling.
        Node.FadeTo(on ? 1 : 0, 0).Delay(Seconds / 2);
    }

    /// <summary>Fully there at once.</summary>
    public void AlphaOn()
    {
        Node.KillTweens();
        Node.SetActive(true);
        Node.Zoom = normalScale;
        Node.Group().Alpha = 1;
    }

    protected override void OnCreated()
    {
        // Must be read before the zoom is set to 0, or Toggle would grow the node to nothing.
        normalScale = Node.Zoom;
        Node.Zoom = 0;
        Node.Group().Alpha = startAlphaOn ? 1 : 0;
        Node.SetActive(false);
    }
}

namespace Games.TsuraraMaze;

/// <summary>An icicle between the floors. Its place is its tip.</summary>
public sealed class Tsurara : Component
{
    private const float FallSeconds = 0.5f,
        Length = 124,
        StuckDepth = 22,
        SunkDepth = 45;

    private Image image = null!;
    private Node? snow;
    private Vector2 hanging,
        landed;
    private bool fillsHole;

    public bool IsFalling { get; private set; }

    /// <param name="above">The middle of its cell on the upper floor, and <paramref name="below"/> on the lower one.</param>
    public void Initialize(Vector2 above, Vector2 below, bool fillsHole)
    {
        this.fillsHole = fillsHole;
        hanging = above - new Vector2(0, Length + 40);
        landed = below - new Vector2(0, fillsHole ? SunkDepth : StuckDepth);
        image = Make.Picture(Node, GameArt.Get(this, "icicle"), "icicle", new Vector2(Length), new Vector2(0, Length / 2));
    }

    public void Show(bool dropped)
    {
        Node.Anchored = dropped ? landed : hanging;
        image.Enabled = !(dropped && fillsHole);
        if (!dropped)
            snow.OrNull()?.Destroy();
    }

    public void SetLight(Colour light) => image.Colour = light;

    /// <param name="onLanding">Called a moment before it has come to rest.</param>
    public void Fall(Action onLanding)
    {
        IsFalling = true;
        Node.AnchoredTo(landed, FallSeconds).OnComplete(() => IsFalling = false);
        After(
            FallSeconds - 0.1f,
            () =>
            {
                image.Enabled = !fillsHole;
                snow = Effects.Smoke(Node).Node;
                snow.Zoom = 0.4f;
                onLanding();
            }
        );
    }
}

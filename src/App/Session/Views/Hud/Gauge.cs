namespace Core;

/// <summary>A bar that fills from the left.</summary>
public sealed class Gauge
{
    /// <summary>Of the part that fills.</summary>
    public const float Length = 712;

    private const float Height = 60,
        Rim = 11;

    private readonly Node window;

    public Gauge(Node parent, Vector2 at)
    {
        var size = new Vector2(Length, Height);
        Node = Make.Box(parent, "gauge", size, at);
        Glow = Make.Picture(Node, "panels/progress_glow", size + new Vector2(Rim * 6));
        Glow.BorderScale = Glow.Node.Size.Y / 80;
        Glow.Alpha = 0;
        PlayLook.Pill(Node, Colour.Hex("#5566cc"), size + new Vector2(Rim * 2));
        PlayLook.Pill(Node, PlayLook.Night, size + new Vector2(Rim));
        window = Make.Box(Node, "filled", size with { X = 0 });
        window.Anchor = window.Pivot = new Vector2(0, 0.5f);
        window.Add<ClipBox>();
        AddLayer("panels/progress_fill", size);
        Stripe = AddLayer("panels/progress_stripe", size - new Vector2(Height * 0.6f, 0));
        Stripe.Tiled = true;
        Stripe.Alpha = 0;
        Flash = AddLayer("panels/progress_flash", size);
        Flash.Alpha = 0;
    }

    public Node Node { get; }

    // Unseen until they are faded in: behind the bar, and over its filled part.
    public Image Glow { get; }
    public Image Stripe { get; }
    public Image Flash { get; }

    /// <summary>0 to 1.</summary>
    public float Fill
    {
        get => window.Size.X / Length;
        set => window.Size = window.Size with { X = Length * value };
    }

    /// <summary>Where the fill ends at this share, from the bar's middle.</summary>
    public static float EdgeAt(float share) => Length * (share - 0.5f);

    public Tween FillTo(float share, float seconds) =>
        Tween.To(Node, () => Fill, fill => Fill = fill, share, seconds).Ease(Ease.Linear);

    private Image AddLayer(string art, Vector2 size)
    {
        var layer = Make.Picture(window, art, size, new Vector2(Length / 2, 0));
        layer.Node.Anchor = new Vector2(0, 0.5f);
        layer.BorderScale = Height / 40;
        return layer;
    }
}

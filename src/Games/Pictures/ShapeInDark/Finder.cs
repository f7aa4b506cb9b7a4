namespace Games.ShapeInDark;

/// <summary>The play area, and the light that the child carries over it by its handle.</summary>
public sealed class Finder : Component, IPointerDown, IDrag, IDragEnd
{
    /// <summary>From the handle up to the middle of the lens, so that the finger hides nothing.</summary>
    public const float LensHeight = 150;

    private static readonly Heartbeat Pulse = new(new(1.1f), Seconds: 0.2f, Beats: 2, Pause: 0.5f, Ease.OutCubic);
    private static readonly Vector2 FrameSize = new(260, 320);
    private static readonly float[] LensSizes = [212, 180, 152, 128, 108];

    private Tween? signalIdling;

    public Node signalRect { get; init; } = null!;
    public Image finderImage { get; init; } = null!;
    public Node Lens { get; init; } = null!;

    /// <summary>The lamp that says: this is the shape.</summary>
    public Node onIcon { get; init; } = null!;
    public Vector2 defaultSignalPos { get; init; }

    /// <summary>A light that is let go outside of this returns to its place.</summary>
    public Area Keeps { get; init; }

    public event Action? Dropped;

    /// <param name="screen">Where the light may stay.</param>
    /// <param name="rest">The handle's place when nobody holds it.</param>
    public static Finder Create(Node panel, Area screen, Vector2 rest)
    {
        var area = Make.Box(panel, "draggable area", panel.Size);
        area.Add<HitArea>();
        var signal = Make.Box(area, "signal", Vector2.Zero, rest);
        // The light stays above the cards when it is carried over them.
        signal.Add(new DrawOrder { Order = 1 });
        signal.Group().CatchesPointer = false;
        var lens = Make.Box(signal, "lens", Vector2.One, new Vector2(0, LensHeight));
        lens.Add(new RoundBox { Colour = Colour.Hex("#fff6cf") });
        lens.Add<ClipShape>();
        var frame = Make.Picture(signal, null, "finder", FrameSize, new Vector2(0, LensHeight - 30));
        var lampPlace = new Vector2(0, 12);
        Make.Ornament(signal, "effects/lamp_off", 58, lampPlace);
        var lamp = Make.Ornament(signal, "effects/glow", 150, lampPlace).Node;
        Make.Ornament(lamp, "effects/lamp_on", 66);
        return area.Add(
            new Finder
            {
                signalRect = signal,
                finderImage = frame,
                Lens = lens,
                onIcon = lamp,
                defaultSignalPos = rest,
                Keeps = Area.At(screen.Centre - new Vector2(0, LensHeight), screen.Size),
            }
        );
    }

    /// <summary>At rest, and pulsing until it is picked up.</summary>
    public void Reset(Level level)
    {
        GoHome();
        signalRect.Group().Alpha = 1;
        signalRect.Zoom = 1;
        finderImage.Picture = GameArt.Get(this, $"finder_{(int)level}");
        finderImage.UseNaturalSize();
        Lens.Size = new Vector2(LensSizes[(int)level]);
        signalIdling = Pulse.Start(signalRect);
    }

    public void GoHome()
    {
        signalRect.Anchored = defaultSignalPos;
        onIcon.SetActive(false);
    }

    public void OnPointerDown(PointerEvent e)
    {
        signalIdling?.Kill();
        signalRect.Zoom = 1;
        OnDrag(e);
    }

    public void OnDrag(PointerEvent e)
    {
        if (Node.GetAbove<ShapeInDarkController>()!.IsReady)
            signalRect.Anchored = Node.ToLocal(e.At);
    }

    public void OnDragEnd(PointerEvent e)
    {
        if (!Node.GetAbove<ShapeInDarkController>()!.IsReady)
            return;
        Dropped?.Invoke();
        var place = Node.ToLocal(e.At);
        signalRect.Anchored = Keeps.Contains(place) ? place : defaultSignalPos;
    }
}

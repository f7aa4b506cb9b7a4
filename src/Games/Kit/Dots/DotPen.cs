namespace Games.Kit.Dots;

/// <summary>
/// Turns what a finger does on a board of dots into taps and steps from dot to dot, and shows the line that hangs from the last dot.
/// What a step means is up to the game.
/// </summary>
public sealed class DotPen : Component, IPointerDown, IDrag, IPointerUp, IPointerClick
{
    /// <summary>A dot is reached from this near, as a share of the spacing. The room left between two dots keeps a trembling finger from hopping to and fro.</summary>
    private const float Reach = 0.33f;

    /// <summary>A stroke may start this far from its dot; and a dot that is passed this near counts, when the stroke goes on to a dot behind it.</summary>
    private const float Brush = 0.44f;

    /// <summary>A small child's tap slips; up to so many canvas units it is still a tap.</summary>
    private const float TapSlip = 26;

    private Dot? brushed;
    private bool isStroke,
        hasLeftDot,
        isBroken;

    public DotMap Map { get; set; } = null!;

    /// <summary>From the last dot to the finger.</summary>
    public InkLine Band { get; set; } = null!;

    /// <summary>Whether a stroke that begins between the dots takes the first one it passes.</summary>
    public bool PicksUpDots { get; set; } = true;

    /// <summary>Whether a stroke begins at the nearest dot, however far away that is.</summary>
    public bool StartsAtNearest { get; set; }

    /// <summary>Where it says no, the finger passes over the second dot and the stroke stays at the first.</summary>
    public Func<Dot, Dot, bool> MayStep { get; set; } = (_, _) => true;

    /// <summary>While it is set, a press starts no stroke; taps still count.</summary>
    public bool IsLocked { get; set; }

    /// <summary>The dot that the stroke goes on from.</summary>
    public Dot? Held { get; private set; }

    /// <summary>Where the finger is on the canvas, while it is down.</summary>
    public Vector2? Tip { get; private set; }

    /// <summary>With the point in the map's coordinates.</summary>
    public event Action<Vector2>? Tapped;

    /// <summary>From one dot to the next, neighbours or not. Both are the same when the finger has left its dot and come back.</summary>
    public event Action<Dot, Dot>? Stepped;

    /// <summary>The finger has come onto this dot (true) or left it (false).</summary>
    public event Action<Dot, bool>? Touched;

    /// <summary>A stroke that held a dot is over, also when the finger was lost.</summary>
    public event Action? Lifted;

    /// <summary>The finger is off the screen, whatever it did. It comes before <see cref="Lifted"/> and <see cref="Tapped"/>.</summary>
    public event Action? Released;

    /// <summary>Ends the stroke although the finger is still down.</summary>
    public void Break()
    {
        LeaveDot();
        isBroken = true;
        Held = null;
        Band.Hide();
    }

    public void OnPointerDown(PointerEvent e)
    {
        Tip = e.At;
        isStroke = false;
        isBroken = IsLocked;
        var point = Node.ToLocal(e.At);
        if (!isBroken && (StartsAtNearest ? Map.Nearest(point) : Map.DotAt(point, Brush)) is { } dot)
            Hold(dot);
    }

    public void OnDrag(PointerEvent e)
    {
        Tip = e.At;
        isStroke |= Vector2.Distance(e.At, e.PressedAt) > TapSlip;
        if (!isStroke || isBroken)
            return;
        var point = Node.ToLocal(e.At);
        // A drag goes on below a window and after the time is up, but must not draw there.
        if (e.Over == Node)
            Follow(point);
        if (Held is { } dot)
            Band.Stretch(Map[dot], point);
    }

    public void OnPointerUp(PointerEvent e)
    {
        var drew = isStroke && Held is not null;
        Tip = null;
        Break();
        Released?.Invoke();
        if (drew && !Node.IsGoing)
            Lifted?.Invoke();
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (!isStroke)
            Tapped?.Invoke(Node.ToLocal(e.PressedAt));
    }

    private void Follow(Vector2 point)
    {
        var near = Map.DotAt(point, Brush);
        if (near != Held)
            LeaveDot();
        if (near is not { } dot)
            return;
        if (Held is { } held && brushed is { } between && dot != held && !Map.Joins(held, dot) && Map.Joins(between, dot))
            Step(between);
        if (isBroken)
            return;
        brushed = Held is { } from && Map.Joins(from, dot) ? dot : null;
        if (Map.DotAt(point, Reach) is null)
            return;
        if (Held is null && PicksUpDots)
            Hold(dot);
        else if (Held is not null && (dot != Held || hasLeftDot))
            Step(dot);
    }

    private void Step(Dot to)
    {
        var from = Held!.Value;
        if (!MayStep(from, to))
            return;
        Hold(to);
        Stepped?.Invoke(from, to);
    }

    private void Hold(Dot dot)
    {
        LeaveDot();
        Held = dot;
        brushed = null;
        hasLeftDot = false;
        Touched?.Invoke(dot, true);
    }

    private void LeaveDot()
    {
        if (Held is { } dot && !hasLeftDot)
            Touched?.Invoke(dot, false);
        hasLeftDot = true;
    }
}

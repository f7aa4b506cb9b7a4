using System.Numerics;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;
using Brelvox.Engine.Time;
using Brelvox.Engine.Tweens;

namespace Brelvox.Engine.Canvas;

/// <summary>
/// A window onto something larger that the finger or the mouse wheel pushes about. It glides on after a push and springs back from beyond its ends.
/// A drag takes the click from a button inside. It works on real time, and rests where it is when switched off.
/// </summary>
public class ScrollView : Component, IPointerEnter, IDragBegin, IDragWhole, IDragEnd, IWheel
{
    /// <summary>Share of the speed that is left after a second of gliding.</summary>
    private const float Glide = 0.135f;

    /// <summary>How hard it springs back.</summary>
    private const float Spring = 20;

    /// <summary>How far it follows the finger beyond an end: at first so much of the way, never more than its own size.</summary>
    private const float Give = 0.55f;

    private const float WheelStep = 120,
        WheelSeconds = 0.15f;

    private Vector2 grip,
        lastOffset,
        rideEnd;
    private Tween? ride;

    /// <summary>After each movement, whatever caused it.</summary>
    public event Action? Scrolled;

    public event Action? DragBegan;
    public event Action? DragEnded;

    public bool Vertical { get; set; } = true;

    public bool Horizontal { get; set; }

    /// <summary>Off: it stops dead at its ends.</summary>
    public bool IsElastic { get; set; } = true;

    /// <summary>A bar at its edge tells that there is more, and where. Counts when the view is created.</summary>
    public bool HasBar { get; set; } = true;

    /// <summary>The usual one shows on light panels and on the night sky.</summary>
    public Colour BarColour { get; init; } = Colour.Hex("#7f96dc");

    public float BarWidth { get; init; } = 14;

    /// <summary>What is moved: a child as large as the whole. Unset, one is made that hangs from the upper left corner.</summary>
    public Node Content { get; set; } = null!;

    public bool IsDragging { get; private set; }

    /// <summary>Units in a second, counted like <see cref="Offset"/>.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>
    /// How far the content has been pushed from its start, towards its right end (x) and its lower end (y).
    /// Below 0 or above <see cref="Range"/> it is pulled beyond an end.
    /// </summary>
    public Vector2 Offset
    {
        get
        {
            var content = ContentArea;
            var window = Node.Box;
            return new Vector2(window.Min.X - content.Min.X, content.Max.Y - window.Max.Y);
        }
        set
        {
            var way = value - Offset;
            if (way.LengthSquared() < 1e-6f)
                return;
            Content.Anchored += new Vector2(-way.X, way.Y);
            OnMoved();
            Scrolled?.Invoke();
        }
    }

    /// <summary>The offset at which the right and the lower end come into view.</summary>
    public Vector2 Range => Vector2.Max(Vector2.Zero, ContentArea.Size - Node.Size);

    /// <summary>1 shows the upper end, 0 the lower one.</summary>
    public float VerticalPosition
    {
        get => Range.Y > 0 ? 1 - Offset.Y / Range.Y : 1;
        set => Stop(Offset with { Y = (1 - value) * Range.Y });
    }

    /// <summary>0 shows the left end, 1 the right one.</summary>
    public float HorizontalPosition
    {
        get => Range.X > 0 ? Offset.X / Range.X : 0;
        set => Stop(Offset with { X = value * Range.X });
    }

    /// <summary>Moves over time, as far as the ends allow. A finger stops it.</summary>
    public Tween ScrollTo(Vector2 offset, float seconds)
    {
        Stop(Offset);
        rideEnd = Within(offset);
        return ride = Tween.To(Node, () => Offset, now => Offset = now, rideEnd, seconds).RealTime();
    }

    public virtual void OnWheel(float notches)
    {
        var from = ride is { IsOver: false } ? rideEnd : Offset;
        ScrollTo(from + (Vertical ? Vector2.UnitY : Vector2.UnitX) * notches * WheelStep, WheelSeconds);
    }

    void IPointerEnter.OnPointerEnter(PointerEvent e)
    {
        // A touch holds what glides, also on a button inside.
        if (e.At == e.PressedAt)
            Stop(Offset);
    }

    public virtual void OnDragBegin(PointerEvent e)
    {
        Stop(Offset);
        IsDragging = true;
        grip = Pulled(Offset) + ToOffset(e.At);
        lastOffset = Offset;
        DragBegan?.Invoke();
    }

    void IDragWhole.OnDragWhole(PointerEvent e)
    {
        if (!IsDragging)
            return;
        var wanted = grip - ToOffset(e.At);
        var within = Within(wanted);
        var offset = IsElastic ? within + Yield(wanted - within) : within;
        Offset = new Vector2(Horizontal ? offset.X : Offset.X, Vertical ? offset.Y : Offset.Y);
    }

    public virtual void OnDragEnd(PointerEvent e)
    {
        if (!IsDragging)
            return;
        IsDragging = false;
        DragEnded?.Invoke();
    }

    protected override void OnCreated()
    {
        Content ??= new Node("content", Node)
        {
            Anchor = new Vector2(0, 1),
            Pivot = new Vector2(0, 1),
            Size = Node.Size,
        };
        Node.GetOrAdd<ClipBox>();
        if (Get<Graphic>() is null)
            Node.Add<HitArea>();
        if (HasBar)
            new Node("scroll bar", Node).Add(new ScrollBar(this));
    }

    protected override void OnDisabled()
    {
        IsDragging = false;
        Velocity = Vector2.Zero;
        ride?.Kill();
    }

    protected override void OnFrame()
    {
        if (IsDragging)
        {
            Velocity = Vector2.Lerp(Velocity, (Offset - lastOffset) / GameTime.FrameStep, 0.4f);
            lastOffset = Offset;
            return;
        }
        if (ride is { IsOver: false })
            return;
        var offset = Offset;
        var beyond = offset - Within(offset);
        if (Velocity == Vector2.Zero && beyond.LengthSquared() < 1e-3f)
            return;
        var (x, speedX) = Move(offset.X, beyond.X, Velocity.X);
        var (y, speedY) = Move(offset.Y, beyond.Y, Velocity.Y);
        Velocity = new Vector2(Horizontal ? speedX : 0, Vertical ? speedY : 0);
        Offset = new Vector2(Horizontal ? x : offset.X, Vertical ? y : offset.Y);
    }

    /// <summary>The content stands elsewhere now.</summary>
    protected virtual void OnMoved() { }

    private Area ContentArea => Painter.BoundsOf(Content.Box, Content.Local);

    private Vector2 Within(Vector2 offset) => Vector2.Clamp(offset, Vector2.Zero, Range);

    private void Stop(Vector2 at)
    {
        ride?.Kill();
        Velocity = Vector2.Zero;
        Offset = at;
    }

    private Vector2 ToOffset(Vector2 canvasPoint)
    {
        var local = Node.ToLocal(canvasPoint);
        return local with { Y = -local.Y };
    }

    private (float Offset, float Speed) Move(float offset, float beyond, float speed)
    {
        const float Step = GameTime.FrameStep;
        if (beyond == 0)
        {
            speed *= MathF.Pow(Glide, Step);
            if (MathF.Abs(speed) < 5)
                speed = 0;
            return (offset + speed * Step, speed);
        }
        var end = offset - beyond;
        if (!IsElastic)
            return (end, 0);
        // A damped spring: it never swings past the end.
        var pull = speed + Spring * beyond;
        var rest = MathF.Exp(-Spring * Step);
        beyond = (beyond + pull * Step) * rest;
        speed = (speed - Spring * pull * Step) * rest;
        return MathF.Abs(beyond) < 0.5f && MathF.Abs(speed) < 20 ? (end, 0) : (end + beyond, speed);
    }

    /// <summary>How far the content gives way when the finger goes so far beyond an end.</summary>
    private Vector2 Yield(Vector2 pull)
    {
        var size = Vector2.Max(Node.Size, Vector2.One);
        var share = Vector2.Abs(pull) * Give / size;
        return pull * Give / (Vector2.One + share);
    }

    /// <summary>Where the finger would have to be for this offset: the other way round.</summary>
    private Vector2 Pulled(Vector2 offset)
    {
        var within = Within(offset);
        var beyond = offset - within;
        var size = Vector2.Max(Node.Size, Vector2.One);
        return within + beyond / (Give * Vector2.Max(new Vector2(0.05f), Vector2.One - Vector2.Abs(beyond) / size));
    }
}

using System.Numerics;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;

namespace Brelvox.Engine.Canvas;

/// <summary>From its lowest value to its highest one.</summary>
public enum SliderWay
{
    Right,
    Left,
    Up,
    Down,
}

/// <summary>
/// A value set by moving a knob along the object's box; a press beside the knob takes it there.
/// Without a knob it shows how far something has come.
/// </summary>
public sealed class Slider : Control, IPointerDown, IPointerUp, IDragWhole
{
    private float value;
    private float grip;

    /// <summary>Whoever set it: the finger or code.</summary>
    public event Action<float>? Changed;

    /// <summary>The finger has let it go.</summary>
    public event Action? Released;

    public SliderWay Way { get; set; }

    public float Min { get; set; }

    public float Max { get; set; } = 1;

    public bool WholeNumbers { get; set; }

    /// <summary>A child of this object that shows the value by its place.</summary>
    public Node? Knob { get; set; }

    /// <summary>A child that reaches from the lowest value to the present one.</summary>
    public Node? Bar { get; set; }

    /// <summary>How far the lowest and the highest value lie inside the box.</summary>
    public float Margin { get; set; }

    public float Value
    {
        get => value;
        set => Set(value, notify: true);
    }

    /// <summary>The value as a share of the way, 0 to 1.</summary>
    public float Share
    {
        get => Max == Min ? 0 : (value - Min) / (Max - Min);
        set => Value = Min + (Max - Min) * value;
    }

    public void SetSilently(float value) => Set(value, notify: false);

    void IPointerDown.OnPointerDown(PointerEvent e)
    {
        if (!Reacts)
            return;
        var isOnKnob = Knob is not null && Knob.Box.Contains(Knob.ToLocal(e.At));
        grip = isOnKnob ? ShareAt(e.At) - Share : 0;
        if (!isOnKnob)
            Share = ShareAt(e.At);
    }

    void IPointerUp.OnPointerUp(PointerEvent e) => Released?.Invoke();

    void IDragWhole.OnDragWhole(PointerEvent e)
    {
        if (Reacts)
            Share = ShareAt(e.At) - grip;
    }

    protected override void OnCreated() => SetSilently(value);

    private bool IsUpright => Way is SliderWay.Up or SliderWay.Down;

    private bool IsBackward => Way is SliderWay.Left or SliderWay.Down;

    private void Set(float wanted, bool notify)
    {
        wanted = Math.Clamp(wanted, MathF.Min(Min, Max), MathF.Max(Min, Max));
        if (WholeNumbers)
            wanted = MathF.Round(wanted);
        var isNew = wanted != value;
        value = wanted;
        Show();
        if (isNew && notify)
            Changed?.Invoke(value);
    }

    private float ShareAt(Vector2 canvasPoint)
    {
        var box = Node.Box;
        var from =
            (Node.ToLocal(canvasPoint) - box.Min - new Vector2(Margin))
            / Vector2.Max(box.Size - new Vector2(2 * Margin), Vector2.One);
        var share = IsUpright ? from.Y : from.X;
        return IsBackward ? 1 - share : share;
    }

    private void Show()
    {
        if (Node is null)
            return;
        var at = IsBackward ? 1 - Share : Share;
        var size = IsUpright ? Node.Size.Y : Node.Size.X;
        // Anchors follow when the slider changes its size; the margin is a share of it.
        if (size > 0)
            at = (Margin + at * (size - 2 * Margin)) / size;
        if (Knob is not null)
            (Knob.AnchorMin, Knob.AnchorMax) = IsUpright
                ? (new(0.5f, at), new(0.5f, at))
                : (new Vector2(at, 0.5f), new Vector2(at, 0.5f));
        if (Bar is null)
            return;
        var (from, to) = IsBackward ? (at, 1f) : (0f, at);
        (Bar.AnchorMin, Bar.AnchorMax) = IsUpright ? (new(0, from), new(1, to)) : (new Vector2(from, 0), new Vector2(to, 1));
    }
}

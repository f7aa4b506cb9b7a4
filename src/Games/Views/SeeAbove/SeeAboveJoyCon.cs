namespace Games.SeeAbove;

/// <summary>The stick. A touch counts only if it began while the stick was enabled.</summary>
public sealed class SeeAboveJoyCon : Component, IPointerDown, IDragWhole, IPointerUp
{
    /// <summary>So far the knob goes from the middle, in the stick's own units.</summary>
    public const float Radius = 90;

    private const float PlateSize = 290,
        KnobSize = 112;

    private Node joystickKnob = null!,
        upDirectionalArrow = null!;
    private bool disabled = true,
        isHeld;

    /// <summary>True at the touch, false when it is let go.</summary>
    public event Action<bool>? Held;

    /// <summary>The knob's offset from the middle; null when it is let go.</summary>
    public event Action<Vector2?>? Moved;

    public static SeeAboveJoyCon Create(Node parent, float size, Vector2 at)
    {
        var node = Make.Box(parent, "stick", new Vector2(PlateSize), at);
        node.Zoom = size / PlateSize;
        var stick = node.Add<SeeAboveJoyCon>();
        node.Add(new Image { Picture = GameArt.Get(stick, "stick_ring") });
        stick.joystickKnob = Make.Picture(node, GameArt.Get(stick, "stick_knob"), "knob", new Vector2(KnobSize)).Node;
        stick.upDirectionalArrow = Make.Ornament(node, "icons/arrow_up", KnobSize).Node;
        stick.upDirectionalArrow.SetActive(false);
        return stick;
    }

    public bool IsEnabled => !disabled;

    public void Enable() => disabled = false;

    /// <summary>An arrow slides up from the knob, again and again, until the stick is touched.</summary>
    public async Task BeckonUntilHeld()
    {
        const float Seconds = 0.8f,
            Growth = 1.4f;
        var arrow = upDirectionalArrow;
        (arrow.Y, arrow.Zoom, arrow.Group().Alpha) = (KnobSize / 2, 1, 1);
        arrow.SetActive(true);
        var hint = Tween
            .Sequence(arrow)
            .Append(arrow.MoveYTo(PlateSize / 2, Seconds))
            .Join(arrow.ScaleTo(Growth, Seconds))
            .Join(arrow.FadeTo(0, Seconds).Ease(Ease.InCubic))
            .Loop();
        await Wait.Until(() => isHeld);
        hint.Kill();
        arrow.SetActive(false);
    }

    public void Disable()
    {
        LetGo();
        disabled = true;
    }

    /// <summary>Steering begins with the knob where it is, and the hum stays as it is.</summary>
    public void OnPress()
    {
        if (disabled)
            return;
        isHeld = true;
        Moved?.Invoke(joystickKnob.Anchored);
    }

    public void OnPointerDown(PointerEvent e)
    {
        if (disabled)
            return;
        isHeld = true;
        Held?.Invoke(true);
        OnDragWhole(e);
    }

    public void OnDragWhole(PointerEvent e)
    {
        if (!isHeld)
            return;
        var point = Node.ToLocal(e.At);
        joystickKnob.Anchored = point.Length() <= Radius ? point : Vector2.Normalize(point) * Radius;
        Moved?.Invoke(joystickKnob.Anchored);
    }

    public void OnPointerUp(PointerEvent e) => LetGo();

    private void LetGo()
    {
        if (!isHeld)
            return;
        isHeld = false;
        joystickKnob.Anchored = Vector2.Zero;
        Held?.Invoke(false);
        Moved?.Invoke(null);
    }
}

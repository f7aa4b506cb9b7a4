using System.Numerics;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;

namespace Brelvox.Engine.Pointer;

/// <summary>
/// Turns raw input into clean events, once a frame. Press: enter, down. Release: up, then click (pressed and released on the same thing, no drag
/// taken over by another) or drop (on what lies below), drag end, exit. Every drag and release follows its press.
/// </summary>
public sealed class PointerSystem : IInputSink
{
    /// <summary>The finger must move so far before it drags.</summary>
    private const float DragStart = 10;

    /// <summary>Longest step on the way between two frames; well below half the smallest cell.</summary>
    private const float WalkStep = 12;

    /// <summary>So soon the second click of a double click follows.</summary>
    private const double DoubleClickTime = 0.3;

    private readonly World world;
    private readonly HitTest hitTest = new();
    private readonly Queue<Input> queue = new();
    private readonly HashSet<Key> held = [],
        pressedNow = [];
    private readonly List<Node> hits = [];
    private List<Node> entered = [],
        entering = [];
    private Vector2 at,
        pressedAt,
        lastDrag,
        lastWhole;
    private bool isDown;
    private Node? pressed,
        clickable,
        draggable;
    private bool isDragging,
        escapeLeftField;
    private double ignoresUntil;
    private ITextTarget? focus;

    internal PointerSystem(World world) => this.world = world;

    private enum What
    {
        Move,
        Press,
        Release,
        Leave,
        Wheel,
        KeyDown,
        KeyUp,
        Text,
    }

    /// <summary>Any key but the back key, when no text field has the focus.</summary>
    public event Action<Key>? KeyWasPressed;
    public event Action<Key>? KeyWasReleased;

    /// <summary>What is typed when no text field has the focus.</summary>
    public event Action<string>? TextWasTyped;

    /// <summary>Before anything on the screen hears of it.</summary>
    public event Action<Vector2>? Pressing;

    public bool IsDown => isDown;

    public Vector2 At => at;

    /// <summary>The text field that gets what is typed.</summary>
    public ITextTarget? Focus
    {
        get => focus;
        set
        {
            if (focus == value)
                return;
            var old = focus;
            focus = value;
            Try(() => old?.LoseFocus());
            Try(() => value?.GainFocus());
        }
    }

    /// <summary>A key pressed and released within one frame counts for that frame.</summary>
    public bool IsHeld(Key key) => held.Contains(key) || pressedNow.Contains(key);

    /// <summary>All objects under a point, foremost first.</summary>
    public IReadOnlyList<Node> AllAt(Vector2 canvasPoint)
    {
        var all = new List<Node>();
        hitTest.At(world.Root, canvasPoint, all);
        return all;
    }

    /// <summary>
    /// For a screen that changes at a click: whoever clicked twice, out of habit, did not mean what lies there now. A press at the same place is
    /// dropped for a moment.
    /// </summary>
    public void IgnoreSecondClick() => ignoresUntil = GameTime.Real + DoubleClickTime;

    /// <summary>A press there would be dropped now.</summary>
    public bool Ignores(Vector2 canvasPoint) =>
        GameTime.Real < ignoresUntil && Vector2.Distance(canvasPoint, pressedAt) < DragStart;

    void IInputSink.PointerMoved(Vector2 to) => queue.Enqueue(new Input(What.Move, to));

    void IInputSink.PointerPressed(Vector2 to) => queue.Enqueue(new Input(What.Press, to));

    void IInputSink.PointerReleased(Vector2 to) => queue.Enqueue(new Input(What.Release, to));

    void IInputSink.PointerLeft() => queue.Enqueue(new Input(What.Leave));

    void IInputSink.WheelTurned(float notches) => queue.Enqueue(new Input(What.Wheel, Notches: notches));

    void IInputSink.KeyPressed(Key key, bool withShift, bool isForInputMethod) =>
        queue.Enqueue(new Input(What.KeyDown, Key: key, Shift: withShift, IsForInputMethod: isForInputMethod));

    void IInputSink.KeyReleased(Key key) => queue.Enqueue(new Input(What.KeyUp, Key: key));

    void IInputSink.Typed(string text) => queue.Enqueue(new Input(What.Text, Text: text));

    /// <summary>All that has come in since the last frame.</summary>
    /// <returns>Whether mouse or keys have done anything.</returns>
    internal bool HandOut()
    {
        var hasInput = queue.Count > 0;
        pressedNow.Clear();
        while (queue.TryDequeue(out var input))
            Handle(input);
        SendWhole();
        return hasInput;
    }

    private void Handle(Input input)
    {
        switch (input.What)
        {
            case What.Move:
                Move(input.At);
                break;
            case What.Press:
                Press(input.At);
                break;
            case What.Release:
                Release(input.At, inWindow: true);
                break;
            case What.Leave:
                Release(at, inWindow: false);
                break;
            case What.Wheel:
                TurnWheel(input.Notches);
                break;
            case What.KeyDown:
                KeyDown(input.Key, input.Shift, input.IsForInputMethod);
                break;
            case What.KeyUp:
                KeyUp(input.Key);
                break;
            case What.Text:
                if (focus is { } field)
                    Try(() => field.Type(input.Text));
                else
                    Try(() => TextWasTyped?.Invoke(input.Text));
                break;
        }
    }

    /// <summary>The scene is going, and hears of the finger no more. To what stays, the finger has left the window.</summary>
    internal void Forget()
    {
        Release(at, inWindow: false);
        focus = null;
    }

    private void TurnWheel(float notches)
    {
        if (isDown)
            return;
        LookBelow();
        Send<IWheel>(Nearest<IWheel>(Top), (target, _) => target.OnWheel(notches));
        hits.Clear();
    }

    private void KeyDown(Key key, bool shift, bool isForInputMethod)
    {
        // An Escape that leaves a field is not the back key too, however long it is held.
        if (key == Key.Escape && focus is not null && (!focus.IsWaiting || isForInputMethod))
            escapeLeftField = true;
        if (key != Key.Escape || !escapeLeftField)
        {
            held.Add(key);
            pressedNow.Add(key);
        }
        if (focus is { } field)
        {
            if (!isForInputMethod)
                Try(() => field.Press(key, shift));
        }
        else if (key != Key.Escape)
            Try(() => KeyWasPressed?.Invoke(key));
    }

    private void KeyUp(Key key)
    {
        if (key == Key.Escape)
            escapeLeftField = false;
        if (held.Remove(key) && key != Key.Escape)
            Try(() => KeyWasReleased?.Invoke(key));
    }

    private void Press(Vector2 to)
    {
        // A release got lost, perhaps outside the window.
        if (isDown)
            Release(at, inWindow: false);
        if (Ignores(to))
            return;
        at = pressedAt = lastDrag = lastWhole = to;
        isDown = true;
        Try(() => Pressing?.Invoke(to));
        LookBelow();
        var top = Top;
        // A field commits its text before the button that was pressed hears of it.
        if (focus is not null && top?.GetAbove<ITextTarget>() != focus && !(focus.IsWaiting && Pressable(top) is null))
            Focus = null;
        UpdateEntered();
        pressed = Pressable(top);
        clickable = Nearest<IPointerClick>(top);
        draggable = NearestDraggable(top);
        Send<IPointerDown>(pressed, static (target, e) => target.OnPointerDown(e));
    }

    private void Move(Vector2 to)
    {
        if (!isDown)
        {
            at = to;
            return;
        }
        var from = at;
        var steps = Math.Max(1, (int)MathF.Ceiling(Vector2.Distance(from, to) / WalkStep));
        for (var i = 1; i <= steps && isDown; i++)
        {
            at = Vector2.Lerp(from, to, (float)i / steps);
            if (!isDragging && draggable.IsAlive() && Vector2.Distance(at, pressedAt) >= DragStart)
            {
                isDragging = true;
                Send<IDragBegin>(draggable, static (target, e) => target.OnDragBegin(e));
            }
            LookBelow();
            UpdateEntered();
            if (!isDragging)
                continue;
            Send<IDrag>(draggable, static (target, e) => target.OnDrag(e), at - lastDrag);
            lastDrag = at;
        }
    }

    private void Release(Vector2 to, bool inWindow)
    {
        if (!isDown)
            return;
        Move(to);
        SendWhole();
        if (!isDown)
            return;
        LookBelow();
        var top = inWindow ? Top : null;
        var takenOver = isDragging && draggable != pressed;
        var (oldPressed, oldClickable, oldDraggable) = (pressed, clickable, draggable);
        isDown = false;
        Send<IPointerUp>(oldPressed, static (target, e) => target.OnPointerUp(e));
        if (oldClickable.IsAlive() && !takenOver && Nearest<IPointerClick>(top) == oldClickable)
            Send<IPointerClick>(oldClickable, static (target, e) => target.OnPointerClick(e));
        else if (isDragging && inWindow)
            Send<IPointerDrop>(Nearest<IPointerDrop>(top), static (target, e) => target.OnPointerDrop(e));
        if (isDragging)
            Send<IDragEnd>(oldDraggable, static (target, e) => target.OnDragEnd(e));
        isDragging = false;
        hits.Clear();
        UpdateEntered();
        pressed = clickable = draggable = null;
    }

    private void SendWhole()
    {
        if (!isDown || !isDragging || lastWhole == at)
            return;
        Send<IDragWhole>(draggable, static (target, e) => target.OnDragWhole(e), at - lastWhole);
        lastWhole = at;
    }

    private Node? Top => hits.Count > 0 ? hits[0] : null;

    private void LookBelow() => hitTest.At(world.Root, at, hits);

    /// <summary>Exit for what the finger has left, then enter for what it has come to, innermost first.</summary>
    private void UpdateEntered()
    {
        entering.Clear();
        for (var node = Top; node is not null; node = node.Parent)
            if (node.Get<IPointerEnter>() is not null || node.Get<IPointerExit>() is not null)
                entering.Add(node);
        (entered, entering) = (entering, entered);
        var (now, before) = (entered.ToArray(), entering.ToArray());
        foreach (var node in before)
            if (!now.Contains(node))
                Send<IPointerExit>(node, static (target, e) => target.OnPointerExit(e));
        foreach (var node in now)
            if (!before.Contains(node))
                Send<IPointerEnter>(node, static (target, e) => target.OnPointerEnter(e));
    }

    private static Node? Nearest<T>(Node? from)
        where T : class
    {
        for (var node = from; node is not null; node = node.Parent)
            if (Handles<T>(node))
                return node;
        return null;
    }

    private static Node? Pressable(Node? from) => Nearest<IPointerDown>(from) ?? Nearest<IPointerClick>(from);

    private static Node? NearestDraggable(Node? from)
    {
        for (var node = from; node is not null; node = node.Parent)
            if (Handles<IDrag>(node) || Handles<IDragWhole>(node) || Handles<IDragBegin>(node))
                return node;
        return null;
    }

    /// <summary>Components that are switched off let the event climb on.</summary>
    private static bool Handles<T>(Node node)
        where T : class
    {
        var components = node.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is T && components[i].IsActive)
                return true;
        return false;
    }

    /// <summary>Hands an event to every active component of the object that takes it. What was destroyed in the same frame hears nothing more.</summary>
    private void Send<T>(Node? node, Action<T, PointerEvent> hand, Vector2 delta = default)
        where T : class
    {
        if (node is not { IsActive: true, IsGoing: false })
            return;
        PointerEvent? e = null;
        var components = node.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is not T target || !components[i].IsActive)
                continue;
            e ??= new PointerEvent
            {
                At = at,
                Delta = delta,
                PressedAt = pressedAt,
                Over = Top,
                Pressed = pressed,
                Dragged = isDragging ? draggable : null,
            };
            try
            {
                hand(target, e);
            }
            catch (Exception error)
            {
                Log.Error($"{components[i]} failed on a {typeof(T).Name}", error);
            }
        }
    }

    private static void Try(Action action)
    {
        try
        {
            action();
        }
        catch (Exception error)
        {
            Log.Error("Input could not be handled", error);
        }
    }

    private readonly record struct Input(
        What What,
        Vector2 At = default,
        Key Key = default,
        bool Shift = false,
        bool IsForInputMethod = false,
        string Text = "",
        float Notches = 0
    );
}

/// <summary>Something that takes typed text while it has the focus.</summary>
public interface ITextTarget
{
    /// <summary>It has the keyboard, but the player has not begun: Escape is the back key, and a press on nothing ends no editing.</summary>
    bool IsWaiting => false;

    void GainFocus();
    void LoseFocus();
    void Type(string text);
    void Press(Key key, bool withShift);
}

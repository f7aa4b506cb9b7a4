namespace Brelvox.UI.InGame;

/// <summary>Acts at once and goes on while it is held: direction pads, undo. A key can hold it too.</summary>
public class LongPressButton : ControllerBound, IPointerDown, IPointerExit, IPointerClick
{
    private bool disabled;
    private double nextTime;

    public event Action? onPress;
    public event Action? onRelease;

    /// <summary>Seconds between two actions while held.</summary>
    public float intervalAction { get; set; } = 0.1f;

    /// <summary>The first repeat waits at least so many seconds.</summary>
    public float LeastHold { get; set; }
    public bool fixableButtonSize { get; set; } = true;
    public bool fixableButtonPosition { get; set; } = true;

    /// <summary>Shown over the button while it is held, and while it can't be used.</summary>
    public Node? pressedButton { get; set; }
    public Node? disabledButton { get; set; }
    public SoundClip? onPointerDown { get; set; }

    /// <summary>This key presses it as a finger would.</summary>
    public Key? Key { get; set; }

    public bool Pressed { get; private set; }

    /// <summary>A key, and whatever holds it down, reaches only what a finger could press: nothing under a window, nothing while the board is locked.</summary>
    private bool IsWithinReach =>
        World.Current.Pointer.AllAt(Node.CanvasCentre) is [var top, ..] && top.GetAbove<LongPressButton>() == this;

    public virtual void OnPointerDown(PointerEvent e) => Press();

    public virtual void OnPointerExit(PointerEvent e) => Release();

    public virtual void OnPointerClick(PointerEvent e) => Release();

    public void PressByKey()
    {
        if (IsWithinReach)
            Press();
    }

    public void ReleaseByKey()
    {
        if (Pressed)
            Release();
    }

    public override void Reset()
    {
        disabled = false;
        pressedButton?.SetActive(false);
        disabledButton?.SetActive(false);
    }

    public override void Disable()
    {
        disabled = true;
        Pressed = false;
        pressedButton?.SetActive(false);
        disabledButton?.SetActive(true);
    }

    /// <summary>Fits the panel that holds the buttons to the screen's shape and the child's hand.</summary>
    public void FixRect(bool isLefty)
    {
        if (Node.Parent is not { } panel)
            return;
        var (scale, shift) = World.Current.Aspect switch
        {
            > 2.165f => (1f, 34f),
            > 2.055f => (1f, 25f),
            > 1.777f => (0.95f, 20f),
            > 1.6f => (0.85f, 0f),
            > 1.5f => (0.8f, 0f),
            _ => (0.75f, 0f),
        };
        if (fixableButtonSize)
            panel.Scale = new Vector3(scale, scale, 1);
        if (!fixableButtonPosition)
            return;
        var x = panel.Anchored.X - shift;
        if (isLefty)
        {
            panel.Anchor = Vector2.Zero;
            x = (fixableButtonSize ? scale : 1) * panel.Size.X - x;
        }
        panel.Anchored = panel.Anchored with { X = x };
    }

    protected override void LayOutPanel(bool isLefty) => FixRect(isLefty);

    protected override void OnStart()
    {
        base.OnStart();
        LayOutOnce();
    }

    protected override void OnEnabled()
    {
        World.Current.WentToBackground += Release;
        World.Current.Pointer.KeyWasPressed += KeyDown;
        World.Current.Pointer.KeyWasReleased += KeyUp;
    }

    protected override void OnDisabled()
    {
        World.Current.WentToBackground -= Release;
        World.Current.Pointer.KeyWasPressed -= KeyDown;
        World.Current.Pointer.KeyWasReleased -= KeyUp;
        Pressed = false;
        pressedButton?.SetActive(false);
    }

    protected override void OnFrame()
    {
        if (disabled || !Pressed || nextTime >= GameTime.Real || !IsWithinReach)
            return;
        nextTime = GameTime.Real + intervalAction;
        onPress?.Invoke();
    }

    private void Press()
    {
        if (disabled)
            return;
        if (!Pressed)
        {
            pressedButton?.SetActive(true);
            Play(onPointerDown);
        }
        Pressed = true;
        nextTime = GameTime.Real + MathF.Max(intervalAction, LeastHold);
        onPress?.Invoke();
    }

    private void Release()
    {
        if (disabled)
            return;
        if (Pressed)
            pressedButton?.SetActive(false);
        onRelease?.Invoke();
        Pressed = false;
    }

    private void KeyDown(Key key)
    {
        if (key == Key)
            PressByKey();
    }

    private void KeyUp(Key key)
    {
        if (key == Key)
            ReleaseByKey();
    }
}

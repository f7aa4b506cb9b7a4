namespace Games.FrogCount;

/// <summary>Turns the scene to one of its four views.</summary>
public sealed class FrogCountCameraButton : Component, IPointerDown, IPointerExit, IPointerClick
{
    private const float PressedZoom = 1.1f,
        ReleaseSeconds = 0.1f,
        SecondsBetweenChanges = 1;

    private double oldClickTime = double.NegativeInfinity;

    public required FrogCountController controller { get; init; }
    public required Direction direction { get; init; }
    public required Node disabledImage { get; init; }
    public required Node activeImage { get; init; }

    /// <summary>This is the present view.</summary>
    public bool active { get; private set; }

    public bool disabled { get; private set; }

    private bool CanBePressed => !active && !disabled;

    public void ToggleDisabled(bool disabled)
    {
        this.disabled = disabled;
        disabledImage.SetActive(disabled);
        Node.Zoom = 1;
    }

    public void ToggleActive(bool active)
    {
        this.active = active;
        activeImage.SetActive(active);
    }

    public void OnPointerDown(PointerEvent e)
    {
        if (CanBePressed)
            Node.Zoom = PressedZoom;
    }

    public void OnPointerExit(PointerEvent e) => Node.Zoom = 1;

    public void OnPointerClick(PointerEvent e)
    {
        if (CanBePressed)
            Run(InvokeEvent);
    }

    protected override void OnStart()
    {
        controller.AddOnFinshedEvent(() => ToggleDisabled(true));
        controller.AddOnClickAnswerEvent(() => ToggleDisabled(true));
    }

    private async Task InvokeEvent()
    {
        await Node.ScaleTo(1, ReleaseSeconds).Ease(Ease.OutBack);
        await Wait.Frame();
        // An answer may have been handed in meanwhile, and its view must not be turned away.
        if (disabled || GameTime.Real - oldClickTime <= SecondsBetweenChanges)
            return;
        oldClickTime = GameTime.Real;
        controller.SwitchCamera(direction);
    }
}

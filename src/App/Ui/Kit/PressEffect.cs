namespace Brelvox.UI;

public enum SEType
{
    Select,
    Cancel,
    None,
}

/// <summary>
/// What all buttons share: they grow while pressed, sound and spring back on a tap, report it when the spring has ended,
/// and then report no further tap for a short while. All on real time, so they work during a pause.
/// </summary>
public abstract class PressEffect : Component, IPointerDown, IPointerExit, IPointerClick
{
    private const float PressTime = 0.05f;

    private bool cooldown,
        isPressed;
    private Tween? tween;

    public event Action? OnPointerClickFinished;

    /// <summary>Of the spring-back after a tap.</summary>
    public Ease EaseType { get; set; } = Ease.Linear;
    public float AnimTime { get; set; } = 0.05f;
    public float AnimatedScale { get; set; } = 1.1f;
    public float DefalutScale { get; set; } = 1;

    /// <summary>Seconds without a second report.</summary>
    public float InvokeTime { get; set; } = 0.5f;
    public SEType SE { get; set; } = SEType.Select;

    /// <summary>The report comes a moment after the tap. The back key may have closed the window meanwhile, and then it has won.</summary>
    private bool IsStillOffered => IsActive && Node.IsInteractable() && Node.GetAbove<Popup>() is not { IsClosing: true };

    public virtual void OnPointerDown(PointerEvent e)
    {
        isPressed = true;
        ScaleTo(AnimatedScale, PressTime, Ease.Linear);
    }

    public virtual void OnPointerExit(PointerEvent e)
    {
        if (!isPressed)
            return;
        isPressed = false;
        ScaleTo(DefalutScale, PressTime, Ease.Linear);
    }

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (!Node.IsInteractable())
            return;
        isPressed = false;
        PlaySE();
        ScaleTo(DefalutScale, AnimTime, EaseType).OnComplete(Report);
    }

    /// <summary>Switched off it shows at the given opacity and takes no taps.</summary>
    public void Interactable(bool enable, float opacity = 0.5f)
    {
        var group = Node.Group();
        group.Alpha = enable ? 1 : opacity;
        group.CatchesPointer = enable;
    }

    public void KillTween() => tween?.Kill();

    /// <summary>Ends the wait between two reports.</summary>
    public void Prepare() => cooldown = false;

    protected virtual void PlaySE()
    {
        if (SE != SEType.None)
            AudioManager.Instance?.PlaySE(SE == SEType.Select ? AudioName.SE_SELECT_PROMENU : AudioName.SE_BACK_PROMENU);
    }

    protected override void OnCreated() => Node.OutlivesQuestions = true;

    protected override void OnEnabled() => cooldown = false;

    /// <summary>A button that vanishes under the finger never hears of its release.</summary>
    protected override void OnDisabled()
    {
        if (!isPressed)
            return;
        isPressed = false;
        KillTween();
        Node.Zoom = DefalutScale;
    }

    private Tween ScaleTo(float scale, float seconds, Ease ease)
    {
        KillTween();
        return tween = Node.ScaleTo(scale, seconds).Ease(ease).RealTime();
    }

    protected void Report()
    {
        if (cooldown || !IsStillOffered)
            return;
        cooldown = true;
        OnPointerClickFinished?.Invoke();
        Run(async () =>
        {
            await Wait.RealSeconds(InvokeTime);
            Prepare();
        });
    }
}

namespace Core;

public delegate void OnSkipPressed();
public delegate void OnRestartPressed();
public delegate void OnHintPressed();

/// <summary>A bar of skip, restart and hint buttons for a screen without a view. Each hands its presses to the first who asked for them.</summary>
public class ButtonManager : Component
{
    private OnSkipPressed? onSkipPressed;
    private OnRestartPressed? onRestartPressed;
    private OnHintPressed? onHintPressed;
    private bool skipUsable = true,
        restartUsable = true,
        hintUsable = true;

    public Node? skipButton { get; set; }
    public Node? resetButton { get; set; }
    public Node? hintButton { get; set; }

    public virtual void ToggleSkipUsable(bool usable) => skipUsable = usable;

    public virtual void ToggleRestartUsable(bool usable) => restartUsable = usable;

    public virtual void ToggleHintUsable(bool usable) => hintUsable = usable;

    public virtual void ToggleSkipActive(bool active) => skipButton?.SetActive(active);

    public virtual void ToggleRestartActive(bool active) => resetButton?.SetActive(active);

    public virtual void ToggleHintActive(bool active) => hintButton?.SetActive(active);

    public virtual void AddSkipEvent(OnSkipPressed handler) => onSkipPressed ??= handler;

    public virtual void AddRestartEvent(OnRestartPressed handler) => onRestartPressed ??= handler;

    public virtual void AddHintEvent(OnHintPressed handler) => onHintPressed ??= handler;

    public void Skip()
    {
        if (skipUsable)
            onSkipPressed?.Invoke();
    }

    public void Restart()
    {
        if (restartUsable)
            onRestartPressed?.Invoke();
    }

    public void Hint()
    {
        if (hintUsable)
            onHintPressed?.Invoke();
    }
}

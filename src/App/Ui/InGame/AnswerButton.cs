namespace Brelvox.UI.InGame;

/// <summary>What true/false and choice buttons share: they show being pressed, and follow the play.</summary>
public abstract class AnswerButton : ControllerBound, IPointerDown, IPointerExit, IPointerClick
{
    protected bool pressed, disabled, selected;

    public event Action? onClicked;

    public Node? pressedButton { get; set; }
    public Node? disabledButton { get; set; }

    public bool Selected => selected;

    public virtual void OnPointerDown(PointerEvent e)
    {
        if (disabled) return;
        pressed = true;
        pressedButton?.SetActive(true);
    }

    public virtual void OnPointerExit(PointerEvent e) => LetGo();

    public abstract void OnPointerClick(PointerEvent e);

    public abstract void Select();

    public override void Reset()
    {
        pressed = disabled = selected = false;
        pressedButton?.SetActive(false);
        disabledButton?.SetActive(false);
    }

    protected void Clicked() => onClicked?.Invoke();

    protected override void OnEnabled() => World.Current.WentToBackground += LetGo;

    protected override void OnDisabled() => World.Current.WentToBackground -= LetGo;

    protected static void Play(SoundClip? sound)
    {
        if (sound is not null) AudioManager.Instance?.PlaySE(sound);
    }

    private void LetGo()
    {
        if (disabled) return;
        pressed = false;
        pressedButton?.SetActive(false);
    }
}

/// <summary>One of two answers; a tap is the answer.</summary>
public sealed class TrueFalseButton : AnswerButton
{
    public SoundClip? submit { get; set; }

    public override void OnPointerClick(PointerEvent e)
    {
        if (disabled) return;
        selected = true;
        Play(submit);
        Clicked();
    }

    /// <summary>The chosen answer keeps its normal look.</summary>
    public override void Select()
    {
        selected = disabled = true;
        pressed = false;
        pressedButton?.SetActive(false);
        disabledButton?.SetActive(false);
    }

    public override void Disable()
    {
        selected = pressed = false;
        disabled = true;
        pressedButton?.SetActive(false);
        disabledButton?.SetActive(true);
    }

    protected override void OnClickAnswer()
    {
        if (selected) Select();
        else Disable();
    }
}

/// <summary>Can be chosen and taken back until the answer is handed in.</summary>
public sealed class ChoiceButton : AnswerButton
{
    public Node? selectedButton { get; set; }
    public SoundClip? select { get; set; }
    public SoundClip? deselect { get; set; }

    public override void OnPointerClick(PointerEvent e)
    {
        if (disabled) return;
        // When the tap itself is the answer, the button still ends up looking chosen.
        Clicked();
        if (selected)
        {
            Deselect();
            Play(deselect);
        }
        else
        {
            Select();
            Play(select);
        }
    }

    public override void Select()
    {
        selected = true;
        Show(isSelected: true, isDisabled: false);
    }

    public void Deselect()
    {
        selected = false;
        Show(isSelected: false, isDisabled: false);
    }

    public override void Disable()
    {
        Show(isSelected: selected, isDisabled: !selected);
        selected = pressed = false;
        disabled = true;
    }

    public override void Reset()
    {
        base.Reset();
        selectedButton?.SetActive(false);
    }

    private void Show(bool isSelected, bool isDisabled)
    {
        pressedButton?.SetActive(false);
        selectedButton?.SetActive(isSelected);
        disabledButton?.SetActive(isDisabled);
    }
}

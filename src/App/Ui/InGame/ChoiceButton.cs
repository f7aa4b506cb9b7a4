namespace Brelvox.UI.InGame;

/// <summary>Can be chosen and taken back until the answer is handed in.</summary>
public sealed class ChoiceButton : AnswerButton
{
    public Node? selectedButton { get; set; }
    public SoundClip? select { get; set; }
    public SoundClip? deselect { get; set; }

    public override void OnPointerClick(PointerEvent e)
    {
        if (disabled)
            return;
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
        // The time may run out after the answer: the choice must still be seen then.
        if (disabled && !selected)
            return;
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

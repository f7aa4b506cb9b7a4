/*
 * Answers with a single tap, where the tapped button marks itself selected and then raises
 * onClicked. When the controller reports the answer, OnClickAnswer locks both kinds: the selected
 * one keeps its look, the other shows its disabled overlay.
 */
namespace Brelvox.UI.InGame;

/// <summary>One of two answers; a tap is the answer.</summary>
public sealed class TrueFalseButton : AnswerButton
{
    public SoundClip? submit { get; set; }

    public override void OnPointerClick(PointerEvent e)
    {
        if (disabled)
            return;
        // Set before Clicked, so that an OnClickAnswer raised during that call already finds this
        // button selected.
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
        if (selected)
            Select();
        else
            Disable();
    }
}

/*
 * Holds the pressed, disabled and selected state of an answer button and the overlays for the
 * first two. Pointer down shows the press; leaving the button or sending the app to the background
 * takes it back through LetGo. Subclasses decide what a click and a selection mean, and raise
 * onClicked through Clicked.
 */
namespace Brelvox.UI.InGame;

/// <summary>What true/false and choice buttons share: they show being pressed, and follow the play.</summary>
public abstract class AnswerButton : ControllerBound, IPointerDown, IPointerExit, IPointerClick
{
    protected bool pressed,
        disabled,
        selected;

    public event Action? onClicked;

    public Node? pressedButton { get; set; }
    public Node? disabledButton { get; set; }

    public bool Selected => selected;

    public virtual void OnPointerDown(PointerEvent e)
    {
        if (disabled)
            return;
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

    /// <summary>
    /// An event can be raised only by the class that declares it, so subclasses need this method.
    /// </summary>
    protected void Clicked() => onClicked?.Invoke();

    protected override void OnEnabled() => World.Current.WentToBackground += LetGo;

    protected override void OnDisabled() => World.Current.WentToBackground -= LetGo;

    private void LetGo()
    {
        // Once disabled, the look was set by the subclass and must stay as it is.
        if (disabled)
            return;
        pressed = false;
        pressedButton?.SetActive(false);
    }
}

/*
 * Reports on the press itself: OnPointerDown lets the base class start its growth, then sounds and
 * calls Report at once if the node is interactable.
 */
namespace Brelvox.UI;

/// <summary>A button that acts on the press, before the finger lifts.</summary>
public sealed class PointerDownEventListener : PressEffect
{
    public PointerDownEventListener()
    {
        InvokeTime = 0;
        SE = SEType.Cancel;
    }

    public event Action? OnPointerDownFinished
    {
        add => OnPointerClickFinished += value;
        remove => OnPointerClickFinished -= value;
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (!Node.IsInteractable())
            return;
        PlaySE();
        Report();
    }

    /// <summary>
    /// Empty, because the base version would sound and report again on release.
    /// </summary>
    public override void OnPointerClick(PointerEvent e) { }
}

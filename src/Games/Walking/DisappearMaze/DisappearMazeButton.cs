/*
 * Turns pointer events into opening and closing the X-ray through the controller. Touch notes
 * whether a finger is down, and XRayPress decides whether the change may happen, which the
 * tutorial uses too. ShowOn changes only this button's own state and picture.
 */
namespace Games.DisappearMaze;

/// <summary>Keeps the X-ray open while it is held.</summary>
public sealed class DisappearMazeButton(DisappearMazeController controller, bool buttonA)
    : Component,
        IPointerDown,
        IPointerUp,
        IPointerExit
{
    private const float RingSeconds = 0.6f,
        SecondRingDelay = 0.2f;

    private static readonly Colour DisabledColor = new(0.502f, 0.502f, 0.502f);

    private Image buttonImage = null!;
    private Node rings = null!;
    private bool isTouched;

    public bool XrayOn { get; private set; }

    public void OnPointerDown(PointerEvent e) => Touch(true);

    public void OnPointerUp(PointerEvent e) => Touch(false);

    /// <summary>
    /// A finger that slides off the button lets go of it, just as if it were lifted.
    /// </summary>
    public void OnPointerExit(PointerEvent e) => Touch(false);

    public void XRayPress(bool on)
    {
        // A repeated press or release does nothing, so the controller hears of each change once.
        // Only opening can be refused; an open X-ray can be closed even when the buttons are
        // locked.
        if (on == XrayOn || on && controller.XRayDisabled)
            return;
        ShowOn(on);
        if (on)
            controller.OpenXRay(buttonA);
        else
            controller.CloseXRay();
    }

    /// <summary>Lets go after the tutorial, unless the child holds the button by now.</summary>
    public void EndShowing() => XRayPress(isTouched);

    /// <summary>The button alone, without the machine.</summary>
    public void ShowOn(bool on)
    {
        XrayOn = on;
        buttonImage.Picture = GameArt.Get(this, (buttonA ? "button_a" : "button_b") + (on ? "_on" : ""));
        // The rings loop without end, so the old ones have to go before new ones start.
        rings.DestroyChildren();
        if (on)
            AnimateRings();
    }

    public void ToggleDisabled(bool disable) => buttonImage.Colour = disable ? DisabledColor : Colour.White;

    protected override void OnCreated()
    {
        rings = new Node("rings", Node);
        buttonImage = Make.Picture(Node, null, "image", Node.Size);
        ShowOn(false);
    }

    private void Touch(bool on)
    {
        // Noted even when the press is refused, so that EndShowing can tell that a child took the
        // button over during the tutorial.
        isTouched = on;
        XRayPress(on);
    }

    private void AnimateRings()
    {
        foreach (var delay in (float[])[0, SecondRingDelay])
        {
            var ring = Make.Picture(rings, GameArt.Get(this, "ring"), "ring", Node.Size * 0.85f);
            // The rings grow to 1.445 times the button's size and would otherwise catch the
            // pointer meant for it.
            ring.CatchesPointer = false;
            ring.Node.ScaleTo(1.7f, RingSeconds).Delay(delay).Loop();
            ring.FadeTo(0, RingSeconds).Ease(Ease.InQuad).Delay(delay).Loop();
        }
    }
}

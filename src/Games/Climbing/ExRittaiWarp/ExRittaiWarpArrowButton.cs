/*
 * Turns a press on one of the two arrows into a request to move the view. A press counts only if
 * it began while the arrow was on and the view at rest, and if the finger was still there on
 * release. ChangeSprite is the one way back to the unpressed state, for the pointer events as well
 * as for the controller.
 */
namespace Games.ExRittaiWarp;

public enum Arrow
{
    Left,
    Right,
}

/// <summary>Moves the view by one maze when it is let go; a finger that slides off takes the press back.</summary>
public sealed class ExRittaiWarpArrowButton : Component, IPointerDown, IPointerExit, IPointerClick
{
    private Image arrowImage = null!;
    private bool isArrowPressed,
        isOn;

    public required Arrow Direction { get; init; }

    public required ExRittaiWarpController Controller { get; init; }

    public void ChangeSprite(bool active)
    {
        (isOn, isArrowPressed) = (active, false);
        Show(active ? "arrow" : "arrow_off");
    }

    public void OnPointerDown(PointerEvent e)
    {
        if (!isOn || Controller.IsStageChanging)
            return;
        isArrowPressed = true;
        Show("arrow_pressed");
        Controller.PlayAudio(GameSounds.Get(this, "arrow"));
    }

    public void OnPointerExit(PointerEvent e) => ChangeSprite(isOn);

    public void OnPointerClick(PointerEvent e)
    {
        // Must be read before the reset, which clears it.
        var wasPressed = isArrowPressed;
        ChangeSprite(isOn);
        if (wasPressed)
            Controller.SwitchStageFromArrow(Direction);
    }

    protected override void OnCreated()
    {
        arrowImage = Node.Add<Image>();
        // Both arrows share one set of pictures, flipped for the left one.
        arrowImage.Mirrored = Direction == Arrow.Left;
        ChangeSprite(false);
    }

    private void Show(string picture) => arrowImage.Picture = GameArt.Get(this, picture);
}

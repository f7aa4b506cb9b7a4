/*
 * Shows one cell of the comb, with honey that swells or shrinks and two frames that blink, one for
 * a bee still in range and one for a bee with too much. It does not know whether it is full; the
 * caller picks Select or Deselect. Both blinks run through one sequence, so the latest replaces
 * the one before.
 */
namespace Games.HexagonPaint;

/// <summary>A cell of the comb that the child fills with honey.</summary>
public sealed class HexagonPaintPanel : Component, IPointerClick
{
    private const float RANGE_ANIMATION_INTERVAL = 0.2f,
        SelectSeconds = 0.12f,
        DeselectSeconds = 0.06f;

    private Image objectSelected = null!,
        objectTarget = null!,
        objectOver = null!;
    private Sequence? seqRangeAnimation;

    public required Action OnPointerClicked { get; init; }

    public void OnPointerClick(PointerEvent e) => OnPointerClicked();

    public void Select() => Pour(1, SelectSeconds);

    public void Deselect() => Pour(0, DeselectSeconds);

    public void TargetRangeAnimation() => Blink(objectTarget);

    public void OverRangeAnimation() => Blink(objectOver);

    protected override void OnCreated()
    {
        // The boxes are 240 high but rows lie about 173 apart, so they overlap, and a tap near a
        // corner must go by the drawn shape.
        Make.Picture(Node, GameArt.Get(this, "cell"), "cell", Node.Size).HitsShapeOnly = true;
        objectSelected = Overlay("honey");
        objectTarget = Overlay("range");
        objectOver = Overlay("range_over");
        // Size 0 is the empty cell, from which the first Select lets the honey grow.
        objectSelected.Node.Zoom = 0;
        objectTarget.Enabled = objectOver.Enabled = false;
    }

    private Image Overlay(string art)
    {
        var image = Make.Picture(Node, GameArt.Get(this, art), art, Node.Size);
        image.CatchesPointer = false;
        return image;
    }

    private void Pour(float size, float seconds)
    {
        // On a quick second tap the old scaling must stop, or both would pull at the size; the new
        // one goes on from the size reached.
        objectSelected.Node.KillTweens();
        objectSelected.Node.ScaleTo(size, seconds);
    }

    private void Blink(Image frame)
    {
        seqRangeAnimation?.Kill();
        // A blink killed midway may have left its frame on, so both are cleared before the new one
        // starts.
        objectTarget.Enabled = objectOver.Enabled = false;
        seqRangeAnimation = Tween
            .Sequence(this)
            .Call(() => frame.Enabled = true)
            .Wait(RANGE_ANIMATION_INTERVAL)
            .Call(() => frame.Enabled = false)
            .Wait(RANGE_ANIMATION_INTERVAL)
            .Loop(2);
    }
}

/*
 * Shows a scripted hand that fades in over a slider's knob, drags it through a list of values and
 * fades out. Create leaves the hand invisible and deaf to the pointer; Slide then runs AppearOver,
 * the strokes and Leave, while MoveOnto keeps the hand on the knob.
 */
using Brelvox.UI.InGame;

namespace Games.Views;

/// <summary>A hand that takes a slider's knob along, so that a child sees what the slider does.</summary>
public class SliderHand : Component
{
    private const float InScale = 1.25f,
        MarkAlpha = 0.8f,
        FadeSeconds = 0.5f;

    public static T Create<T>(Node parent)
        where T : SliderHand, new()
    {
        var node = Make.Box(parent, "scripted hand", Vector2.Zero);
        node.Group().CatchesPointer = false;
        node.Group().Alpha = 0;
        Make.Picture(node, "icons/ripple", new Vector2(130)).Alpha = MarkAlpha;
        Make.Picture(node, "icons/finger", new Vector2(170)).Node.Pivot = TapAssistFinger.Tip;
        return node.Add<T>();
    }

    /// <summary>Takes the knob to each of these values in turn, and leaves.</summary>
    /// <param name="pause">After each stroke.</param>
    public async Task Slide(Slider slider, float pause, params (float Value, float Seconds)[] strokes)
    {
        await AppearOver(slider.Knob!);
        foreach (var (value, seconds) in strokes)
        {
            void Lead(float now)
            {
                // The value goes first, as it moves the knob that the hand then follows.
                slider.Value = now;
                MoveOnto(slider.Knob!);
            }
            await Tween.Count(Node, slider.Value, value, seconds, Lead);
            await Wait.Seconds(pause);
        }
        await Leave();
    }

    protected async Task AppearOver(Node target)
    {
        MoveOnto(target);
        await Tween.Sequence(Node).Append(Node.FadeTo(1, FadeSeconds)).Join(Node.ScaleTo(1, FadeSeconds).From(InScale));
    }

    protected async Task Leave() =>
        await Tween.Sequence(Node).Append(Node.FadeTo(0, FadeSeconds)).Join(Node.ScaleTo(InScale, FadeSeconds));

    /// <summary>
    /// Shifts by the gap between the two centres on the canvas, so the hand and its target may have
    /// different parents.
    /// </summary>
    private void MoveOnto(Node target) => Node.Anchored += target.CanvasCentre - Node.CanvasCentre;
}

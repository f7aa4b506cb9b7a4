/*
 * Shows a dawn sky at once, without a fade, and lets the loading label blink only after a second
 * of waiting.
 */
namespace Brelvox.UI;

/// <summary>Covers the weekly content's start.</summary>
public sealed class VazirorerezCountdownFader : Veil
{
    private CanvasGroup label = null!;

    public void Show()
    {
        Node.SetActive(true);
        BlinkWhenLong(label);
    }

    public void Hide() => HideNow(null);

    protected override void OnCreated()
    {
        Cover(Node, "background", "scenery/sky_dawn", Colour.White);
        label = LoadingLabel(y: 0);
    }
}

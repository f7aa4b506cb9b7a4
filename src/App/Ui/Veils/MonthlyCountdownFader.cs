/*
 * Fades a dawn sky in as one group, and tells of loading only when the wait grows long. Hide takes
 * it away at once.
 */
namespace Brelvox.UI;

/// <summary>Covers the start of a monthly contest's game.</summary>
public class MonthlyCountdownFader : Veil
{
    private CanvasGroup label = null!;

    public void Show(float duration, Action? onFinishedFadeIn)
    {
        var root = Node.Group();
        var fade = NewFade();
        root.Alpha = duration > 0 ? 0 : 1;
        Node.SetActive(true);
        BlinkWhenLong(label);
        if (duration > 0)
            fade.Append(root.FadeTo(1, duration).Ease(Ease.Linear)).OnComplete(() => onFinishedFadeIn?.Invoke());
    }

    public void Hide(Action? onFinishedFadeOut) => HideNow(onFinishedFadeOut);

    protected override void OnCreated()
    {
        Paint();
        label = LoadingLabel(y: 0);
    }

    /// <summary>
    /// A subclass overrides this to change the background alone; the label and the fades stay as
    /// they are.
    /// </summary>
    protected virtual void Paint() => Cover(Node, "background", "scenery/sky_dawn", Colour.White);
}

namespace Brelvox.UI;

/// <summary>Covers the start of a monthly contest's game.</summary>
public class MonthlyCountdownFader : Veil
{
    public void Show(float duration, Action? onFinishedFadeIn)
    {
        var root = Node.Group();
        var fade = NewFade();
        root.Alpha = duration > 0 ? 0 : 1;
        Node.SetActive(true);
        if (duration > 0)
            fade.Append(root.FadeTo(1, duration).Ease(Ease.Linear)).OnComplete(() => onFinishedFadeIn?.Invoke());
    }

    public void Hide(Action? onFinishedFadeOut) => HideNow(onFinishedFadeOut);

    protected override void OnCreated() => Cover(Node, "background", "scenery/sky_dawn", Colour.White);
}

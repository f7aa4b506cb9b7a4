namespace Brelvox.UI;

/// <summary>Between choosing a stage and its first question; the colour tells the kind of game.</summary>
public sealed class CountdownFader : Veil
{
    private Graphic imageMainBackground = null!;
    private CanvasGroup label = null!;

    public void Show(int kindIndex, Action? onFinishedFadeIn)
    {
        imageMainBackground.Colour = BaseColors.BackgroundOf(kindIndex);
        Node.SetActive(true);
        BlinkWhenLong(label);
        onFinishedFadeIn?.Invoke();
    }

    public void Hide(Action? onFinishedFadeOut) => HideNow(onFinishedFadeOut);

    protected override void OnCreated()
    {
        imageMainBackground = Make.Cover(Node, "background").Add<Fill>();
        label = LoadingLabel(y: 0);
    }
}

namespace Brelvox.UI;

/// <summary>The dim layer behind a window. Each call ends what an earlier one still had under way.</summary>
public sealed class PopupBackground : Component
{
    private const float FadeTime = 0.2f;

    private Tween? fade;

    /// <summary>An optional layer that flashes over the dim colour.</summary>
    public Node? flasher { get; set; }

    public static PopupBackground Create(Node parent)
    {
        var node = Make.Cover(parent, "dim");
        node.Add<Fill>();
        var background = node.Add<PopupBackground>();
        node.SetActive(false);
        return background;
    }

    public void Show(float alpha)
    {
        Node.SetActive(true);
        if (Get<Fill>() is { } fill)
            fill.Colour = Colour.Black.WithAlpha(alpha);
        Node.Group().Alpha = 0;
        // At once: a second tap must not open another window behind this one.
        SetCanvasGroupEnable(true);
        StartFade(1);
    }

    public void Hide() =>
        StartFade(0)
            .OnComplete(() =>
            {
                SetCanvasGroupEnable(false);
                Node.SetActive(false);
                flasher?.SetActive(false);
            });

    public void ShowFlasher()
    {
        if (flasher is null)
            return;
        flasher.SetActive(true);
        flasher.FadeTo(1, FadeTime).From(0).Ease(Ease.Linear).RealTime();
    }

    /// <summary>Whether taps stop here.</summary>
    public void SetCanvasGroupEnable(bool enable) => Node.TakeInput(enable);

    private Tween StartFade(float alpha)
    {
        fade?.Kill();
        return fade = Node.FadeTo(alpha, FadeTime).Ease(Ease.Linear).RealTime();
    }
}

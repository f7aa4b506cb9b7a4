/*
 * Darkens the screen and pops up a panel with a turning spinner. Show and Hide run mirrored
 * sequences on the fade kept by the base class, while the spinner turns on a tween of its own that
 * both must end themselves.
 */
namespace Brelvox.UI;

/// <summary>The school edition's requests.</summary>
public sealed class RedConnectingFader : Veil
{
    private CanvasGroup image = null!;
    private Node rectPanel = null!,
        iconLoading = null!;
    private Tween? spin;

    public void Show(float duration, Action? onFinishedFadeIn)
    {
        Node.SetActive(true);
        var fade = NewFade();
        if (duration > 0)
            fade.Append(image.FadeTo(1, duration).Ease(Ease.Linear))
                .Append(rectPanel.ScaleTo(1, 0.2f).Ease(Ease.OutBack))
                .OnComplete(() => onFinishedFadeIn?.Invoke());
        spin?.Kill();
        iconLoading.Angle = 0;
        spin = iconLoading.KeepTurning(4);
    }

    public void Hide(float duration, Action? onFinishedFadeOut)
    {
        // HideNow ends only the fade and the blink of the base class, so the spinner has to be
        // stopped here, before either way out.
        spin?.Kill();
        if (!IsShown || duration <= 0)
        {
            HideNow(onFinishedFadeOut);
            return;
        }
        // The panel shrinks first and the cover fades after it, so a duration of 0.3 takes 0.5 s
        // in all.
        NewFade()
            .Append(rectPanel.ScaleTo(0, 0.2f).Ease(Ease.InBack))
            .Append(image.FadeTo(0, duration).Ease(Ease.Linear))
            .OnComplete(() => HideNow(onFinishedFadeOut));
    }

    protected override void OnCreated()
    {
        var cover = Make.Cover(Node, "image");
        cover.Add<Fill>().Colour = Colour.Black.WithAlpha(0.6f);
        image = cover.Group();
        // Show doesn't reset opacity or zoom, so its first fade relies on the zeros set here.
        image.Alpha = 0;
        rectPanel = Make.Picture(Node, "panels/panel_popup", new Vector2(760, 360)).Node;
        rectPanel.Zoom = 0;
        iconLoading = Make.Picture(rectPanel, "effects/spinner", new Vector2(120), new Vector2(0, 50)).Node;
        iconLoading.Get<Image>()!.Colour = Colour.Hex("#e2446a");
        Word(rectPanel, "ローディング/せつぞく中", new Vector2(0, -80), Make.Ink);
    }
}

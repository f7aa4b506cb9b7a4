/*
 * Fades a sky over the screen, then stars with the child's rocket, and lets a loading label blink
 * once all are in. Show resets the layers and picks the rocket anew, and Hide runs the fade
 * backwards and ends in HideNow, which switches the node off before the callback.
 */
namespace Brelvox.UI;

/// <summary>Covers every change of scene with the child's rocket on its way.</summary>
public sealed class GradientFader : Veil
{
    private CanvasGroup image = null!,
        gradient = null!,
        label = null!;
    private RocketPicture rocket = null!;

    public void Show(float duration, Action? onFinishedFadeIn)
    {
        EndBlink();
        var fade = NewFade();
        image.Alpha = gradient.Alpha = label.Alpha = 0;
        Node.Group().CatchesPointer = true;
        rocket.Set(BaseResponse.RocketId, BaseResponse.RocketColorId);
        Node.SetActive(true);
        if (duration <= 0)
            return;
        // The stars wait for the last 30 percent: with a duration of 1 the sky rises from 0 to 1 s
        // and the stars from 0.7 to 1 s.
        fade.Append(image.FadeTo(1, duration).Ease(Ease.Linear))
            .Join(gradient.FadeTo(1, duration * 0.3f).Delay(duration * 0.7f).Ease(Ease.Linear))
            .OnComplete(() =>
            {
                Blink(label);
                onFinishedFadeIn?.Invoke();
            });
    }

    public void Hide(float duration, Action? onFinishedFadeOut)
    {
        if (!IsShown || duration <= 0)
        {
            HideNow(onFinishedFadeOut);
            return;
        }
        EndBlink();
        NewFade()
            .Append(image.FadeTo(0, duration).Ease(Ease.Linear))
            .Join(gradient.FadeTo(0, duration * 0.3f).Ease(Ease.Linear))
            .OnComplete(() => HideNow(onFinishedFadeOut));
    }

    /// <summary>Only the sky stays, so that no rocket flashes up after another veil.</summary>
    public void HideRocket() => gradient.Alpha = 0;

    protected override void OnCreated()
    {
        image = Cover(Node, "image", "scenery/sky", Colour.White);
        gradient = Cover(Node, "gradient", "scenery/stars_near", Colour.White);
        gradient.Get<Image>()!.Tiled = true;
        // As a child of the stars' node the rocket shares their opacity, which is why HideRocket
        // only has to set that.
        rocket = RocketPicture.Create(gradient.Node, 300);
        rocket.HasFlame = true;
        rocket.Node.Angle = -30;
        label = LoadingLabel();
    }
}

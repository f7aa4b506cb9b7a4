/*
 * Dims the screen with a see-through cover and a loading label while the server is awaited. During
 * wraps a request: it takes away the back key's handler, raises the black cover through
 * SceneLoader, awaits the request and undoes both in a finally block, so that a failed request
 * leaves neither behind. Show and Hide do the fading on this veil's own node, and each first ends
 * the blink and the fade of an earlier call.
 */
namespace Brelvox.UI;

/// <summary>Covers a short wait for the server.</summary>
public sealed class BlackFader : Veil
{
    private const float RequestFadeTime = 0.1f;

    private CanvasGroup image = null!,
        label = null!;

    /// <summary>Covers the screen while a request is under way. The back key rests meanwhile, so that it can't close the window that waits.</summary>
    public static async Task<T> During<T>(Func<Task<T>> request)
    {
        var keys = AndroidEscapeKeyHandler.Instance;
        var onEscape = keys.GetOnEscape();
        keys.SetOnEscape(null);
        SceneLoader.Instance.LoadingBlack(true, RequestFadeTime);
        try
        {
            return await request();
        }
        finally
        {
            SceneLoader.Instance.LoadingBlack(false, RequestFadeTime);
            // Only an empty handler is refilled: if something set its own while the request ran,
            // that one stays.
            keys.onEscape ??= onEscape;
        }
    }

    /// <inheritdoc cref="During{T}"/>
    public static Task During(Func<Task> request) =>
        During(async () =>
        {
            await request();
            return true;
        });

    public void Show(float duration, Action? onFinishedFadeIn)
    {
        EndBlink();
        var fade = NewFade();
        image.Alpha = label.Alpha = 0;
        Node.SetActive(true);
        if (duration <= 0)
            return;
        fade.Append(image.FadeTo(1, duration).Ease(Ease.Linear))
            .OnComplete(() =>
            {
                Blink(label);
                onFinishedFadeIn?.Invoke();
            });
    }

    public void Hide(float duration, Action? onFinishedFadeOut)
    {
        // Nothing is left to fade here, yet the callback still runs, so whoever waits for it goes
        // on.
        if (!IsShown || duration <= 0)
        {
            HideNow(onFinishedFadeOut);
            return;
        }
        EndBlink();
        label.Alpha = 0;
        NewFade().Append(image.FadeTo(0, duration).Ease(Ease.Linear)).OnComplete(() => HideNow(onFinishedFadeOut));
    }

    protected override void OnCreated()
    {
        var cover = Make.Cover(Node, "image");
        cover.Add<Fill>().Colour = Colour.Hex("#0d1433").WithAlpha(0.7f);
        image = cover.Group();
        label = LoadingLabel();
    }
}

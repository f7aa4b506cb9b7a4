/*
 * Holds the veils that cover the screen during scene changes, requests and the start of games.
 * Each builds its layers once in OnCreated, and Show and Hide then only change opacity, position
 * or colour and switch the node on or off. Fades go through NewFade, which ends the one before, so
 * a new call takes over from one still running. A callback given to Hide runs after the node is
 * off, so it may show the veil again.
 */
namespace Brelvox.UI;

/// <summary>Covers every change of scene.</summary>
public sealed class GradientFader : Veil
{
    private CanvasGroup image = null!, gradient = null!, label = null!;

    public void Show(float duration, Action? onFinishedFadeIn)
    {
        // An old blink or fade would go on writing opacities, so both end before the layers are
        // set to 0.
        EndBlink();
        var fade = NewFade();
        image.Alpha = gradient.Alpha = label.Alpha = 0;
        Node.SetActive(true);
        if (duration <= 0) return;
        // The sky takes the whole duration and the stars its last 30 percent: with 0.5 s they
        // start at 0.35 s and both end together.
        fade.Append(image.FadeTo(1, duration).Ease(Ease.Linear))
            .Join(gradient.FadeTo(1, duration * 0.3f).Delay(duration * 0.7f).Ease(Ease.Linear))
            .OnComplete(() =>
            {
                onFinishedFadeIn?.Invoke();
                Blink(label);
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
        // Here both start together, so the stars are gone after 30 percent of the time and the
        // bare sky fades on alone.
        NewFade().Append(image.FadeTo(0, duration).Ease(Ease.Linear)).Join(gradient.FadeTo(0, duration * 0.3f).Ease(Ease.Linear))
            .OnComplete(() => HideNow(onFinishedFadeOut));
    }

    protected override void OnCreated()
    {
        image = Cover(Node, "image", "scenery/sky", Colour.White);
        gradient = Cover(Node, "gradient", "scenery/stars_near", Colour.White);
        gradient.Get<Image>()!.Tiled = true;
        label = LoadingLabel(Node);
    }
}

/// <summary>Covers a short wait for the server.</summary>
public sealed class BlackFader : Veil
{
    private CanvasGroup image = null!, label = null!;

    public void Show(float duration, Action? onFinishedFadeIn)
    {
        EndBlink();
        var fade = NewFade();
        image.Alpha = label.Alpha = 0;
        Node.SetActive(true);
        if (duration <= 0) return;
        fade.Append(image.FadeTo(1, duration).Ease(Ease.Linear)).OnComplete(() =>
        {
            onFinishedFadeIn?.Invoke();
            Blink(label);
        });
    }

    public void Hide(float duration, Action? onFinishedFadeOut)
    {
        // A veil that is not up has no picture to fade, but the callback must still run, or the
        // caller's next step would never come.
        if (!IsShown || duration <= 0)
        {
            HideNow(onFinishedFadeOut);
            return;
        }
        EndBlink();
        // The label is no part of the image's group, so the fade below would leave it standing. It
        // goes dark only after EndBlink, since the loop could light it again.
        label.Alpha = 0;
        NewFade().Append(image.FadeTo(0, duration).Ease(Ease.Linear)).OnComplete(() => HideNow(onFinishedFadeOut));
    }

    protected override void OnCreated()
    {
        var cover = Make.Cover(Node, "image");
        cover.Add<Fill>().Colour = Colour.Hex("#0d1433").WithAlpha(0.7f);
        image = cover.Group();
        label = LoadingLabel(Node);
    }
}

/// <summary>Between choosing a stage and its first question; the colour tells the kind of game.</summary>
public sealed class CountdownFader : Veil
{
    private Graphic imageMainBackground = null!;

    public void Show(int kindIndex, Action? onFinishedFadeIn)
    {
        // The index is clamped, so -1 takes the first colour and one past the end takes the last,
        // instead of throwing.
        imageMainBackground.Colour = BaseColors.STAGESELECT_BACKGROUNDS[Math.Clamp(kindIndex, 0, BaseColors.STAGESELECT_BACKGROUNDS.Length - 1)];
        Node.SetActive(true);
        onFinishedFadeIn?.Invoke();
    }

    public void Hide(Action? onFinishedFadeOut) => HideNow(onFinishedFadeOut);

    protected override void OnCreated() => imageMainBackground = Make.Cover(Node, "background").Add<Fill>();
}

/// <summary>Covers the start of a monthly contest's game.</summary>
public class MonthlyCountdownFader : Veil
{
    public void Show(float duration, Action? onFinishedFadeIn)
    {
        var root = Node.Group();
        // Taken before the opacity is set, so that an earlier fade can't overwrite it.
        var fade = NewFade();
        // Without a duration the veil is opaque at once, and the callback, which hangs on the
        // fade, does not run.
        root.Alpha = duration > 0 ? 0 : 1;
        Node.SetActive(true);
        if (duration > 0) fade.Append(root.FadeTo(1, duration).Ease(Ease.Linear)).OnComplete(() => onFinishedFadeIn?.Invoke());
    }

    public void Hide(Action? onFinishedFadeOut) => HideNow(onFinishedFadeOut);

    protected override void OnCreated() => Cover(Node, "background", "scenery/sky_dawn", Colour.White);
}

/// <summary>Covers the start of a world cup's game, with a background for each of its stages.</summary>
public sealed class WorldCupCountdownFader : MonthlyCountdownFader
{
    /// <summary>
    /// One background for each world cup stage, in the order of the Stage values from challengex
    /// on; OnCreated fills it before Show can use it.
    /// </summary>
    private readonly Node[] objectCountdownGradientBackgrounds = new Node[3];

    public void Show(float duration, Stage stage, Action? onFinishedFadeIn)
    {
        // Exactly one index can match: challengex + 1 lights the second background and turns the
        // others off. A stage outside the three turns all off, and the plain night colour remains.
        for (var i = 0; i < objectCountdownGradientBackgrounds.Length; i++)
            objectCountdownGradientBackgrounds[i].SetActive(stage == Stage.challengex + i);
        // With two arguments this is the inherited Show, which does the fading. The background is
        // chosen first, so it never changes in view.
        Show(duration, onFinishedFadeIn);
    }

    protected override void OnCreated()
    {
        Make.Cover(Node, "night").Add<Fill>().Colour = Colour.Hex("#1f2a66");
        string[] tints = ["#7fd6ff", "#ff9aa8", "#ffd75e"];
        for (var i = 0; i < tints.Length; i++) objectCountdownGradientBackgrounds[i] = Cover(Node, $"stage {i + 1}", "scenery/sky", Colour.Hex(tints[i])).Node;
    }
}

/// <summary>Covers the weekly content's start.</summary>
public sealed class VazirorerezCountdownFader : Veil
{
    public void Show() => Node.SetActive(true);

    public void Hide() => HideNow(null);

    protected override void OnCreated() => Cover(Node, "background", "scenery/sky_dawn", Colour.White);
}

/// <summary>The three partners look on while the dungeon opens.</summary>
public sealed class DungeonFader : Veil
{
    private Node faces = null!;

    public void Show(Action? onFinished)
    {
        EndFade();
        Node.SetActive(true);
        // The faces start 500 units away from their place and slide back in 0.2 s, going a little
        // too far before they settle.
        faces.Anchored = new Vector2(0, -500);
        NewFade().Append(faces.AnchoredTo(Vector2.Zero, 0.2f).Ease(Ease.OutBack));
        // Called at once, not after the slide, so the loading behind the veil need not wait for
        // the faces.
        onFinished?.Invoke();
    }

    public void Hide(Action? onFinished)
    {
        EndFade();
        Node.SetActive(false);
        onFinished?.Invoke();
    }

    protected override void OnCreated()
    {
        Make.Cover(Node, "night").Add<Fill>().Colour = Colour.Hex("#21074f");
        faces = new Node("faces", Node);
        // Centres the middle partner: i = 0, 1, 2 gives x = -420, 0, 420, with the pictures
        // partner_1 to partner_3.
        for (var i = 0; i < 3; i++) Make.Picture(faces, $"partners/partner_{i + 1}", new Vector2(360), new Vector2((i - 1) * 420, 0));
    }
}

/// <summary>The school edition's requests.</summary>
public sealed class RedConnectingFader : Veil
{
    private CanvasGroup image = null!;
    private Node rectPanel = null!, iconLoading = null!;
    private Tween? spin;

    public void Show(float duration, Action? onFinishedFadeIn)
    {
        Node.SetActive(true);
        var fade = NewFade();
        // The panel pops up only once the cover is dark, so the callback comes 0.2 s after the
        // duration given.
        if (duration > 0)
            fade.Append(image.FadeTo(1, duration).Ease(Ease.Linear)).Append(rectPanel.ScaleTo(1, 0.2f).Ease(Ease.OutBack))
                .OnComplete(() => onFinishedFadeIn?.Invoke());
        // A second Show without a Hide would otherwise leave two tweens turning the same icon.
        spin?.Kill();
        iconLoading.Angle = 0;
        // One full turn in four seconds at an even pace; the loop has no visible seam, as -360
        // degrees looks the same as 0.
        spin = iconLoading.SpinTo(-360, 4).Ease(Ease.Linear).Loop();
    }

    public void Hide(float duration, Action? onFinishedFadeOut)
    {
        // The spin is unknown to the base class, so HideNow would not end it.
        spin?.Kill();
        if (!IsShown || duration <= 0)
        {
            HideNow(onFinishedFadeOut);
            return;
        }
        // The reverse of Show: the panel shrinks away before the cover clears.
        NewFade().Append(rectPanel.ScaleTo(0, 0.2f).Ease(Ease.InBack)).Append(image.FadeTo(0, duration).Ease(Ease.Linear))
            .OnComplete(() => HideNow(onFinishedFadeOut));
    }

    protected override void OnCreated()
    {
        var cover = Make.Cover(Node, "image");
        cover.Add<Fill>().Colour = Colour.Black.WithAlpha(0.6f);
        image = cover.Group();
        // Show animates towards 1 without setting a start, so the cover and the panel have to
        // begin at 0.
        image.Alpha = 0;
        rectPanel = Make.Picture(Node, "panels/panel_popup", new Vector2(760, 360)).Node;
        rectPanel.Zoom = 0;
        iconLoading = Make.Picture(rectPanel, "effects/spinner", new Vector2(120), new Vector2(0, 50)).Node;
        Make.Text(rectPanel, LocalText.Get("ローディング/せつぞく中"), 48, new Vector2(640, 70), new Vector2(0, -80), Make.Ink);
    }
}

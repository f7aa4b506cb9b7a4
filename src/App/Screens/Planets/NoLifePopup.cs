/*
 * Tells the child that no play is left, with a text and a narration chosen by the lives left in
 * the week, above a small endless scene. Create builds the parts once through Build; SetValues
 * then fills in text, partner and close action and starts the voice. The first Show starts the
 * loops through Animate, Hide pauses them and later Shows resume them, all by the one TweenId that
 * Endless gives them.
 */
using Brelvox.UI.SeasonalDesign;

namespace Brelvox.UI.Zuvaruvide;

/// <summary>No play is left for today, or for this week. The partner paces up and down under the evening sky.</summary>
public sealed class NoLifePopup : Popup
{
    private const string TweenId = "NoLifeAnimation";
    private const float Stride = 240,
        StrideTime = 1.2f,
        RockTime = 0.3f,
        BlinkTime = 0.6f;
    /// <summary>
    /// One delay for each drop of sweat: Build makes as many drops as there are entries, and
    /// Animate pairs them by position.
    /// </summary>
    private static readonly float[] SweatDelays = [0.3f, 0, 0.7f];
    private static readonly Vector2[] StarPlaces = [new(-390, 110), new(380, 20), new(-330, -10), new(250, 130)];

    private Node partner = null!,
        closeButton = null!;
    private Node[] sweats = [],
        parts = [];
    private Image[] frames = [];
    private Label noLifeText = null!;
    private Action? onClosedCallback;
    /// <summary>
    /// Set by the first Show. Running Animate twice would put a second set of loops on the same
    /// nodes.
    /// </summary>
    private bool hasAnimations;

    public static NoLifePopup Create(Node parent) =>
        Create<NoLifePopup>(parent, new Vector2(1120, 880), (popup, panel) => popup.Build(panel));

    /// <summary>
    /// Zero means that the week is used up; any other number means that just today is over.
    /// </summary>
    public static string GetNoLifeText(int weekLife) =>
        weekLife != 0 ? "ジンドトピア/きょうはおしまい！またあしたあそんでね！" : "ジンドトピア/こんしゅうはおしまい";

    public void SetValues(int partnerId, int weekLife, Action? callback)
    {
        noLifeText.Text = LocalText.Get(GetNoLifeText(weekLife));
        onClosedCallback = callback;
        var known = PartnerIds.Nearest(partnerId);
        for (var i = 0; i < frames.Length; i++)
        {
            frames[i].Picture = Make.Art($"partners/partner_{known}_walk_{i + 1}");
            // The slots must follow one another, two for each partner in the order of their
            // numbers: known 3 gives RindleSorry1 + 4 and + 5.
            frames[i].InSlot(DesignTemplete.Target.RindleSorry1 + (known - 1) * frames.Length + i);
        }
        // When the week is over, the promise to meet again is left out; Say skips the null.
        Say(AudioName.NARRATION_EMPTY_LIFE_POPUP_PLAY_LIMIT, weekLife != 0 ? AudioName.NARRATION_EMPTY_LIFE_POPUP_SEE_YOU : null);
    }

    public override void Show()
    {
        base.Show();
        closeButton.FadeTo(1, 0.2f).From(0);
        if (hasAnimations)
            World.Current.Tweens.Resume(TweenId);
        else
            Animate();
        hasAnimations = true;
    }

    public override void Hide()
    {
        World.Current.Tweens.Pause(TweenId);
        closeButton.FadeTo(0, 0.2f);
        base.Hide();
    }

    /// <summary>
    /// The button doesn't hide the window itself: GamePlanet passes Hide as the callback, and
    /// without a callback a tap does nothing.
    /// </summary>
    public void OnCloseButton() => onClosedCallback?.Invoke();

    /// <summary>The music makes room meanwhile. Both go on when the window closes, or the music would stay quiet.</summary>
    private static void Say(params string?[] narrations)
    {
        // If a voice is already speaking, these narrations are dropped, not queued.
        if (AudioManager.Instance is not { } audio || audio.IsPlayingOneShotVoice())
            return;
        audio.Run(
            async () =>
            {
                audio.BGMVolumeDown();
                foreach (var narration in narrations.OfType<string>())
                {
                    audio.PlayNarration(narration);
                    await Wait.Until(() => !audio.IsPlayingOneShotVoice());
                }
                audio.BGMVolumeUpToDefault();
            },
            scope: null
        );
    }

    private static void Swap(Node shown, Node hidden)
    {
        shown.Group().Alpha = 1;
        hidden.Group().Alpha = 0;
        // The frame was left tilted by 20 degrees when it last rocked, so it is set upright before
        // it is seen again.
        shown.Angle = 0;
    }

    private void Build(Node panel)
    {
        var evening = Make.Picture(
                panel,
                Pictures.Get("App/Screens/Planets/art/evening"),
                "evening",
                new Vector2(960, 400),
                new Vector2(0, 170)
            )
            .InSlot(DesignTemplete.Target.SorryPopupBackground)
            .Node;
        parts = [.. StarPlaces.Select(at => Make.Picture(evening, "effects/sparkle", new Vector2(64), at).Node)];
        // The first star alone is lit at the start, which is where the blinking in Animate begins.
        foreach (var part in parts.Skip(1))
            part.Group().Alpha = 0;
        // The partner starts where the pacing loop begins and ends, so it doesn't jump when the
        // loop starts over.
        partner = Make.Box(evening, "partner", new Vector2(280), new Vector2(-Stride, -30));
        frames = [Make.Picture(partner, null, "one", partner.Size), Make.Picture(partner, null, "two", partner.Size)];
        sweats =
        [
            .. SweatDelays.Select(
                (_, i) => Make.Picture(partner, "effects/sweat", new Vector2(44), new Vector2(-140 + i * 30, 50 + i * 42)).Node
            ),
        ];
        noLifeText = Make.Text(panel, "", 52, new Vector2(920, 170), new Vector2(0, -126), Make.Ink);
        closeButton = Make.Button(
            panel,
            "orange",
            LocalText.Get("閉じる"),
            new Vector2(420, 120),
            new Vector2(0, -292),
            OnCloseButton,
            SEType.Cancel
        ).Node;
    }

    private void Animate()
    {
        var one = frames[0].Node;
        var two = frames[1].Node;
        Endless()
            .Call(() => Swap(one, two))
            .Append(one.SpinTo(-20, RockTime).From(0))
            .Call(() => Swap(two, one))
            .Append(two.SpinTo(20, RockTime).From(0));
        foreach (var (sweat, delay) in sweats.Zip(SweatDelays))
            Endless().Append(sweat.FadeTo(0, 1)).Join(sweat.ScaleTo(1.2f, 1)).Delay(delay);
        // The negative X scale mirrors the partner for the way back, and the sweat with it, as the
        // drops are its children. There and back takes 2.4 seconds.
        Endless()
            .Call(() => partner.Scale = Vector3.One)
            .Append(partner.MoveXTo(Stride, StrideTime).Ease(Ease.Linear))
            .Call(() => partner.Scale = new Vector3(-1, 1, 1))
            .Append(partner.MoveXTo(-Stride, StrideTime).Ease(Ease.Linear));
        // One star fades out before the next fades in, and the first comes back at the end, so the
        // loop closes without a jump. Four stars make eight fades of 0.6 seconds, 4.8 in all.
        var blinking = Endless().Append(parts[0].FadeTo(0, BlinkTime));
        foreach (var part in parts.Skip(1))
            blinking.Append(part.FadeTo(1, BlinkTime)).Append(part.FadeTo(0, BlinkTime));
        blinking.Append(parts[0].FadeTo(1, BlinkTime));
    }

    private Sequence Endless() => Tween.Sequence(this).Loop().Id(TweenId);
}

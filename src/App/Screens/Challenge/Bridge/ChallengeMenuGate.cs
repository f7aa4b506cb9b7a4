/*
 * Moves two mirrored halves to shut or clear the screen, and tells callers when they may change
 * what lies behind. OpenGate, CloseGate and PlaySequence all end in SetGateState, which drops
 * requests that match isGateOpen and hands the rest to Open or Close. The blocker catches input
 * from an accepted request until the movement is over. For the legend, Close passes both the
 * callback and the release of the blocker on to the captain's half of the class.
 */
namespace Brelvox.UI.Challenge;

/// <summary>The gate that closes before the screen whenever a puzzle is entered or left. The legend's is of gold.</summary>
public sealed partial class ChallengeMenuGate : Component
{
    private const float MoveTime = 0.55f,
        OpeningDelay = 1;

    /// <summary>The right half closes a little too far, so that no light falls through the seam.</summary>
    private const float Overlap = -2.5f;

    /// <summary>Half of the widest screen, which is 2340 wide, and what the overlap takes.</summary>
    private const float HalfWidth = 1170 - Overlap;

    private Image leftGateImage = null!,
        rightGateImage = null!;
    /// <summary>
    /// One lies behind the halves and one before them; both are transparent until an opening asks
    /// for the white fade.
    /// </summary>
    private Fill imageWhiteInitial = null!,
        imageWhiteFadeout = null!;
    private HitArea blocker = null!;

    /// <summary>Changes when it is asked to, not when it has moved.</summary>
    public bool isGateOpen { get; private set; } = true;

    public static ChallengeMenuGate Create(Node parent) => Make.Cover(parent, "gate").Add<ChallengeMenuGate>();

    /// <summary>A gate that is already as asked does nothing and calls nothing back.</summary>
    /// <param name="callback">Of an opening: at its start, before the delay. Of a closing: when it is shut and the captain has spoken.</param>
    public void SetGateState(
        bool shouldOpen,
        Action? callback,
        float duration,
        float delay,
        bool showWhiteFadeout,
        Action? onFinallyOpened,
        bool isGoldenGate,
        bool isLegendCaptainSpeak
    )
    {
        // This stands before the check, so a request that moves nothing still changes the art of
        // the halves.
        leftGateImage.Picture = rightGateImage.Picture = Props.Art(isGoldenGate ? "gate_gold" : "gate");
        if (shouldOpen == isGateOpen)
            return;
        // Set before the movement starts, so that a repeated request during it is dropped as well.
        isGateOpen = shouldOpen;
        blocker.CatchesPointer = true;
        if (shouldOpen)
            Open(callback, duration, delay, showWhiteFadeout, onFinallyOpened);
        else
            Close(callback, duration, isLegendCaptainSpeak);
    }

    public void OpenGate(
        Action? callback,
        bool showWhiteFadeout,
        Action? onFinallyOpened,
        bool isGoldenGate,
        bool isLegendCaptainSpeak = false
    ) =>
        SetGateState(
            true,
            callback,
            MoveTime,
            OpeningDelay,
            showWhiteFadeout,
            onFinallyOpened,
            isGoldenGate,
            isLegendCaptainSpeak
        );

    public void CloseGate(Action? callback, bool isGoldenGate, bool isLegendCaptainSpeak = false) =>
        SetGateState(false, callback, MoveTime, 0, false, null, isGoldenGate, isLegendCaptainSpeak);

    /// <summary>Closes, calls back, and opens again.</summary>
    public void PlaySequence(Action? callback, bool showWhiteFadeout, Action? onFinallyOpened, bool isGoldenGate) =>
        CloseGate(
            () =>
            {
                callback?.Invoke();
                // The closing has already set isGateOpen to false, so this request passes the
                // check. The callback before it runs behind a shut gate, and the opening delay
                // gives one more second before the halves part.
                OpenGate(null, showWhiteFadeout, onFinallyOpened, isGoldenGate);
            },
            isGoldenGate
        );

    protected override void OnCreated()
    {
        // The order of creation is the order of the layers: white light, halves, white light,
        // announcement, and the blocker above them all.
        imageWhiteInitial = White("light behind");
        leftGateImage = Half("left half", side: -1);
        rightGateImage = Half("right half", side: 1);
        imageWhiteFadeout = White("light before");
        CreateAnnouncement();
        blocker = Make.Cover(Node, "blocker").Add(new HitArea { CatchesPointer = false });
    }

    private void Open(Action? callback, float duration, float delay, bool showWhiteFadeout, Action? onFinallyOpened)
    {
        var opening = Tween
            .Sequence(this)
            .Wait(delay)
            .Call(() => Props.Play(AudioName.SE_GATE_OPEN))
            .Append(MoveHalves(-HalfWidth, HalfWidth, duration));
        if (showWhiteFadeout)
        {
            // The light behind can appear at once because the shut halves hide it. With the usual
            // times they part from 1 to 1.55 s while the front light rises within 0.4 s. Then the
            // rear light goes out unseen, and the front one fades until 2.55 s. Input stays
            // blocked until then, against 1.55 s without the fade.
            imageWhiteInitial.Alpha = 1;
            opening
                .Join(imageWhiteFadeout.FadeTo(1, 0.4f).Ease(Ease.InQuad))
                .Call(() => imageWhiteInitial.Alpha = 0)
                .Append(imageWhiteFadeout.FadeTo(0, 1));
        }
        opening
            .OnStart(() => callback?.Invoke())
            .OnComplete(() =>
            {
                blocker.CatchesPointer = false;
                onFinallyOpened?.Invoke();
            });
    }

    private void Close(Action? onClosed, float duration, bool isLegendCaptainSpeak)
    {
        var closing = Tween
            .Sequence(this)
            .Call(() => Props.Play(AudioName.SE_GATE_CLOSE))
            .Append(MoveHalves(0, Overlap, duration))
            .Wait(0.05f);
        if (isLegendCaptainSpeak)
        {
            // The captain's tap invokes this later. The early return keeps the normal ending off,
            // which would otherwise call back as soon as he had started to speak.
            callback = onClosed;
            closing.Append(CaptainAnnounceLegendQuestion());
            return;
        }
        closing.OnComplete(() =>
        {
            blocker.CatchesPointer = false;
            onClosed?.Invoke();
        });
    }

    /// <summary>
    /// The positions are those of the inner edges. Shut means 0 and -2.5; open means -1172.5 and
    /// 1172.5, just past the 1170 of half the widest screen.
    /// </summary>
    private Sequence MoveHalves(float left, float right, float seconds) =>
        Tween
            .Sequence(this)
            .Append(leftGateImage.Node.AnchoredXTo(left, seconds).Snap().Ease(Ease.Linear))
            .Join(rightGateImage.Node.AnchoredXTo(right, seconds).Snap().Ease(Ease.Linear));

    /// <summary>
    /// A half starts in its open place, which agrees with the initial isGateOpen.
    /// </summary>
    private Image Half(string name, int side)
    {
        var half = Make.Picture(
            Node,
            null,
            name,
            new Vector2(HalfWidth, World.Current.CanvasSize.Y),
            new Vector2(side * HalfWidth, 0)
        );
        // The pivot sits on the inner edge, so x = 0 puts that edge on the middle of the screen
        // whatever the width of the half.
        half.Node.Pivot = new Vector2(side < 0 ? 1 : 0, 0.5f);
        half.Mirrored = side > 0;
        return half;
    }

    private Fill White(string name) =>
        Make.Cover(Node, name).Add(new Fill { Colour = Colour.White.WithAlpha(0), CatchesPointer = false });
}

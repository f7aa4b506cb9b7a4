/*
 * Runs a talk as a chain of callbacks. SetValues loads the texts and picks the face, then Show
 * opens the window and starts the first message; SetValues has to come first, since Show doesn't
 * rewind the index. Typing reports each character, which may sound, and the end of each message,
 * which brings up the enter mark. That mark is also the state that lets a tap go on to Next, and
 * once the messages run out, Next calls Hide, which reports the end through onFinishedMessage.
 * Opening and closing share one motion, so each kills the other before it starts.
 */
namespace Brelvox.UI;

/// <param name="name">Of the language, as in "English".</param>
public sealed record OverrideMessageTextInfo(string name, int fontSize);

/// <summary>
/// A partner speaks to the child: the window opens, messages are typed out with little voice sounds, a tap goes on, and after the last one the window closes.
/// </summary>
public sealed class RadioMessenger : Component, IPointerClick
{
    /// <summary>Low enough to hide the child's bar.</summary>
    private const float FootY = 20;

    private const float BesideFace = 165,
        DefaultTextMessageFontSize = 50;

    /// <summary>
    /// Picked by partner number minus one, so the order must be that of the partners.
    /// </summary>
    private static readonly string[] Voices = ["rindle", "kestle", "wobin"];

    private CanvasGroup canvasGroupRoot = null!,
        canvasGroupPartnerDisplay = null!;
    private Node rectMessageWindow = null!,
        animatorEnter = null!;
    private Typing typing = null!;
    private Tween? motion;
    private Label textMessage = null!;
    private PartnerFaceController[] partnerFaceControllers = [];
    private SoundClip[] randomTextStreamAudioClips = [];
    private IReadOnlyList<string> messages = [];
    private int index,
        characterPrintedCount;
    private bool isSkippable = true;

    public Action? onFinishedMessage { get; set; }

    /// <summary>Languages whose letters need another size. The first entry of a language counts.</summary>
    public List<OverrideMessageTextInfo> overrideMessageTextInfos { get; } = [];

    /// <summary>The face that speaks; null without one.</summary>
    public PartnerFaceController? Face { get; private set; }

    /// <summary>At the lower edge of its parent.</summary>
    public static RadioMessenger Create(Node parent)
    {
        var node = Make.Cover(parent, "RadioMessenger");
        return node.Add<RadioMessenger>();
    }

    /// <param name="partnerId">1 to 3, or -1 for a talk without a face.</param>
    public void SetValues(IReadOnlyList<string> messages, int partnerId, bool isSkippable = true)
    {
        // The list is kept, not copied, so a change to it during the talk would show in the
        // messages still to come.
        this.messages = messages;
        this.isSkippable = isSkippable;
        index = characterPrintedCount = 0;
        textMessage.Text = "";
        // Looked up on each call, so entries must be added before it. A language without an entry
        // goes back to size 50, even if the last talk used another.
        var special = overrideMessageTextInfos.Find(info => info.name == LocalText.Language);
        textMessage.Style = textMessage.Style with { Size = special?.fontSize ?? DefaultTextMessageFontSize };
        animatorEnter.SetActive(false);
        foreach (var face in partnerFaceControllers)
            face.Node.SetActive(false);
        // The faces were built in the order 1 to 3, so partner 2 is at index 1. Any number outside
        // the range counts as no face, not only -1.
        Face = partnerId is >= 1 and <= 3 ? partnerFaceControllers[partnerId - 1] : null;
        // Moves the text aside for the face, or centres it when there is none.
        textMessage.Node.X = Face is null ? 0 : BesideFace;
        if (Face is null)
            return;
        Face.Node.SetActive(true);
        Face.IdleAnimtion(true, EyesDirection.Center);
        randomTextStreamAudioClips = SoundFiles.Talk(Voices[partnerId - 1]);
    }

    public void SetOnFinishedMessage(Action? action) => onFinishedMessage = action;

    public void Show()
    {
        motion?.Kill();
        canvasGroupRoot.Alpha = 1;
        canvasGroupPartnerDisplay.Alpha = 0;
        // Flat at first; as the pivot is at the foot, the window grows upwards from its lower
        // edge.
        rectMessageWindow.Scale = new Vector3(1, 0, 1);
        motion = Tween
            .Sequence(Node)
            .Append(rectMessageWindow.ScaleYTo(1, 0.2f).Ease(Ease.OutCubic))
            .Append(canvasGroupPartnerDisplay.FadeTo(1, 0.2f).Ease(Ease.Linear))
            .OnComplete(() =>
            {
                // Input opens only now, so a tap can't interfere while the window is still
                // growing.
                SetCanvasGroupEnable(true);
                Next();
            });
    }

    /// <summary>A tap anywhere on the window.</summary>
    public void OnClickedDisplay()
    {
        // A tap does one of three things: during typing it completes the text, if that is allowed;
        // with the enter mark showing it goes on; in any other state, such as closing, it does
        // nothing.
        if (typing.IsTyping)
        {
            if (isSkippable)
                typing.Skip();
        }
        else if (animatorEnter.ActiveSelf)
            Next();
    }

    public void Hide()
    {
        motion?.Kill();
        typing.Skip();
        SetCanvasGroupEnable(false);
        // Comes after Skip, because a completion raised by it would switch the mark on again
        // through OnPrintCompleted.
        animatorEnter.SetActive(false);
        textMessage.Text = "";
        motion = Tween
            .Sequence(Node)
            .Append(canvasGroupPartnerDisplay.FadeTo(0, 0.2f).Ease(Ease.Linear))
            .Append(rectMessageWindow.ScaleYTo(0, 0.2f).Ease(Ease.OutCubic))
            .OnComplete(() =>
            {
                // The listener is told last, when the window is already invisible, so it can start
                // something new at once.
                canvasGroupRoot.Alpha = 0;
                onFinishedMessage?.Invoke();
            });
    }

    void IPointerClick.OnPointerClick(PointerEvent e) => OnClickedDisplay();

    protected override void OnCreated()
    {
        Node.Add<HitArea>();
        canvasGroupRoot = Node.Group();
        canvasGroupRoot.Alpha = 0;
        SetCanvasGroupEnable(false);
        // Leaves at least 40 on either side: a canvas 1400 wide gives 1320, one of 1920 the full
        // 1700.
        var width = MathF.Min(World.Current.CanvasSize.X - 80, 1700);
        var foot = new Vector2(0.5f, 0);
        rectMessageWindow = new Node("window", Node)
        {
            Anchor = foot,
            Pivot = foot,
            Size = new Vector2(width, 300),
            Anchored = new Vector2(0, FootY),
        };
        rectMessageWindow.Add<Image>().Picture = Make.Art("panels/panel_popup");
        textMessage = Make.Text(
            rectMessageWindow,
            "",
            DefaultTextMessageFontSize,
            new Vector2(width - 460, 210),
            new Vector2(BesideFace, 4),
            Make.Ink
        );
        textMessage.Style = textMessage.Style with { AlignX = AlignX.Left, LineSpacing = 1.15f };
        typing = textMessage.Node.Add<Typing>();
        typing.OnCharacter = _ => OnCharacterPrinted();
        typing.OnCompleted = OnPrintCompleted;
        // Near the left edge: in a window 1700 wide the face is centred at -655, and the text,
        // 1240 wide, at 165.
        var display = Make.Box(rectMessageWindow, "partner", new Vector2(330), new Vector2(-width / 2 + 195, 40));
        canvasGroupPartnerDisplay = display.Group();
        // All faces are made once and SetValues only switches between them, so a new talk builds
        // nothing.
        partnerFaceControllers = [.. PartnerIds.All.Select(partner => PartnerFaceController.Create(display, partner, 330))];
        animatorEnter = Make.Picture(
            rectMessageWindow,
            "icons/talk_next",
            new Vector2(70),
            new Vector2(width / 2 - 90, -95)
        ).Node;
        animatorEnter.AnchoredYTo(-108, 0.5f).Ease(Ease.InOutSine).Loop(Loops.Yoyo).InSteps();
        animatorEnter.SetActive(false);
    }

    private void Next()
    {
        // Hiding the mark first keeps a second tap from going on again before the next text is
        // complete.
        animatorEnter.SetActive(false);
        // Two messages are typed at index 0 and 1; the third call finds index 2 and closes. An
        // empty list closes right after opening, so the listener still hears of the end.
        if (index < messages.Count)
            typing.Type(messages[index++]);
        else
            Hide();
    }

    /// <summary>Every second character sounds.</summary>
    private void OnCharacterPrinted()
    {
        // The count goes up before the audio check, so it advances without sound too. It runs on
        // from one message to the next and restarts only in SetValues.
        if (++characterPrintedCount % 2 != 0 || AudioManager.Instance is not { } audio)
            return;
        // Draws one of the partner's clips by chance; while none are loaded, a common typing sound
        // stands in.
        if (randomTextStreamAudioClips.Length > 0)
            audio.PlaySE(randomTextStreamAudioClips[Core.Chance.Below(randomTextStreamAudioClips.Length)]);
        else
            audio.PlaySE(AudioName.SE_RENEW_TEXT_STREAM);
    }

    private void OnPrintCompleted() => animatorEnter.SetActive(true);

    private void SetCanvasGroupEnable(bool enable) => Node.TakeInput(enable);
}

/*
 * Lets the captain rise before the shut golden gate, speak in a bubble and wait for a tap. Close
 * in the other half of the class stores the callback and appends CaptainAnnounceLegendQuestion to
 * its sequence. When the typing is complete, OnTypingCompleted opens the way for the tap, and
 * TapToProceedAnnouncement sends the captain off and invokes the callback. The blocker is shared
 * with the gate and is released here, not in Close.
 */
namespace Brelvox.UI.Challenge;

// Before the golden gate the captain announces the legend, and waits for a tap.
public sealed partial class ChallengeMenuGate
{
    private const float CaptainMoveToPosY = 200,
        CaptainHiddenPostY = -300,
        ArrowY = -100;

    private Node announcementCanvasGroup = null!,
        announcementBubble = null!,
        captainImage = null!;
    private Label announcementText = null!;
    private Image announcementClickNextImage = null!;
    private Typing typingEffect = null!;
    private Tween? arrowNextSeq,
        captainJumpingSeq;
    private Action? callback;
    /// <summary>
    /// True from the last typed letter until the first tap that counts.
    /// </summary>
    private bool isPrintCompleted;

    public void TapToProceedAnnouncement()
    {
        if (!isPrintCompleted)
            return;
        // Cleared at once, so that a second tap during the farewell does not start it again and
        // call back twice.
        isPrintCompleted = false;
        announcementCanvasGroup.TakeInput(false);
        Props.Play(AudioName.SE_SELECT_PROMENU);
        // The jumping loops and writes the same height as the farewell, so it has to stop before
        // the captain moves down.
        captainJumpingSeq?.Kill();
        Tween
            .Sequence(this)
            .Append(captainImage.AnchoredYTo(250, 0.2f))
            .Join(announcementBubble.ScaleTo(0, 0.2f))
            .Append(captainImage.AnchoredYTo(CaptainHiddenPostY, 0.2f))
            .OnComplete(() =>
            {
                arrowNextSeq?.Kill();
                announcementCanvasGroup.Reveal(false);
                callback?.Invoke();
            });
    }

    /// <summary>
    /// The lines before the return run when the gate begins to close, while the returned steps wait
    /// until it is shut.
    /// </summary>
    private Sequence CaptainAnnounceLegendQuestion()
    {
        announcementBubble.Zoom = 0;
        announcementText.Text = "";
        announcementClickNextImage.Alpha = 0;
        isPrintCompleted = false;
        // This loop starts on its own at once, beside the closing. With the usual 0.55 s of
        // movement and 0.05 s of rest, the captain's rise of 0.4 s and the bubble's 0.2 s end at
        // 1.2 s, so the first wait of 1.5 s keeps the jumps clear of his entrance. A round lasts
        // 1.5 + 4 * 0.1 = 1.9 s.
        var jumping = Tween.Sequence(this).Wait(1.5f);
        for (var jump = 0; jump < 2; jump++)
            jumping.Append(captainImage.AnchoredYTo(220, 0.1f)).Append(captainImage.AnchoredYTo(CaptainMoveToPosY, 0.1f));
        captainJumpingSeq = jumping.Loop();
        return Tween
            .Sequence(this)
            .Call(() => announcementCanvasGroup.Group().Alpha = 1)
            .Append(captainImage.AnchoredYTo(230, 0.2f))
            .Append(captainImage.AnchoredYTo(CaptainMoveToPosY, 0.2f))
            .Call(() => Props.Play(AudioName.SE_BACKVIEW_SHUTSUGEN))
            .Append(announcementBubble.ScaleTo(1, 0.2f))
            .Call(() =>
            {
                typingEffect.Type(LocalText.Get("raveru/メニューゲート/レジェンドオープニング"));
                Props.Play(AudioName.SE_CAPTAIN_SPEECH);
            });
    }

    private static void OnCharacterPrinted(string printedCharacter) => Props.Play(AudioName.SE_RENEW_TEXT_STREAM);

    private void OnTypingCompleted()
    {
        isPrintCompleted = true;
        // The blocker was created after the announcement and lies over it, so it must let go
        // before a tap can reach the captain's canvas.
        blocker.CatchesPointer = false;
        announcementCanvasGroup.TakeInput(true);
        announcementClickNextImage.Alpha = 1;
        var arrow = announcementClickNextImage.Node;
        arrowNextSeq = Tween
            .Sequence(this)
            .Append(arrow.AnchoredYTo(ArrowY - 5, 0.2f))
            .Append(arrow.AnchoredYTo(ArrowY, 0.2f))
            .Wait(0.2f)
            .Loop();
    }

    private void CreateAnnouncement()
    {
        var foot = new Vector2(0.5f, 0);
        announcementCanvasGroup = Make.Cover(Node, "announcement");
        announcementCanvasGroup.Add<HitArea>();
        // The press belongs to the whole cover, so a tap anywhere counts.
        announcementCanvasGroup.Press(TapToProceedAnnouncement, SEType.None).AnimatedScale = 1;
        announcementCanvasGroup.Reveal(false);
        captainImage = Props
            .Picture(announcementCanvasGroup, "captain_legend", new Vector2(440), new Vector2(-480, CaptainHiddenPostY))
            .Node;
        announcementBubble = Make.Picture(
            announcementCanvasGroup,
            "panels/speech_bubble",
            new Vector2(920, 310),
            new Vector2(220, 200)
        ).Node;
        // Heights now count from the lower edge. The captain is 440 high, so at a centre of -300
        // his top is at -80, out of sight.
        captainImage.Anchor = announcementBubble.Anchor = foot;
        announcementText = Make.Text(announcementBubble, "", 46, new Vector2(780, 230), new Vector2(-20, 6), Make.Ink)
            .AlignLeft();
        typingEffect = announcementText.Typed();
        typingEffect.OnCharacter = OnCharacterPrinted;
        typingEffect.OnCompleted = OnTypingCompleted;
        announcementClickNextImage = Make.Picture(
            announcementBubble,
            Make.Art("icons/talk_next"),
            "go on",
            new Vector2(64),
            new Vector2(400, ArrowY)
        );
    }
}

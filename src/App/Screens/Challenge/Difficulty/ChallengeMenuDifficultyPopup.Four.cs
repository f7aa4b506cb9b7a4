/*
 * Lays out and animates the four-step layout of the popup. ShowDifficultyItems resets cards and
 * arrows, places the open steps on the first page and, once the legend is visible, drops in the
 * arrow to its page; OnSwitchPage goes there and back. Input is off during these changes and
 * returns when the sequence is complete. The show_animation flags of the steps are spent on the
 * way, so whoever needs them must read them first. StartInstructionAnimation runs beside all this
 * and types the captain's line.
 */
namespace Brelvox.UI.Challenge;

// Four steps: only the open ones are seen, the legend has a page of its own, and the captain comments.
public sealed partial class ChallengeMenuDifficultyPopup
{
    /// <summary>
    /// Serves both as the place of the legend's step and as the number of ordinary steps before it,
    /// as in items[..Legend].
    /// </summary>
    private const int Legend = (int)QuestionDifficulty.VeryHard;
    private const float TransitionDelay = 1.5f,
        RoomForArrow = 56;

    /// <summary>Where the arrows wait, unseen, before they drop in.</summary>
    private const float pageBtnPosY = 150;

    private Image captainAnnouncerRenewalImage = null!;
    private Label announcementTextRenewal = null!;
    private Typing? typingEffect;
    private Node nextPageButtonRect = null!,
        prevPageButtonRect = null!;
    /// <summary>
    /// Runs on from one line of text to the next; only whether it is odd or even matters.
    /// </summary>
    private int typedCharCount;

    /// <summary>
    /// True turns to the legend's page, false back to the first. Whatever is still running is
    /// stopped first, so an old sequence can't move the cards or switch the input on in between.
    /// </summary>
    public void OnSwitchPage(bool nextPage)
    {
        StopAll();
        SetCanvasGroupEnable(false);
        ShowCaptain(isLegendPage: nextPage);
        var turn = NewSequence();
        // On the way back the legend leaves, and then the whole first page is built anew by
        // ShowDifficultyItems, which also switches the input on again.
        if (!nextPage)
        {
            turn.Append(Lift(prevPageButtonRect))
                .Append(items[Legend].HideItemAnimation())
                .Wait(0.5f)
                .OnComplete(() => ShowDifficultyItems(false, false, false));
            return;
        }
        // A sequence of its own, so the arrow rises while the cards are leaving one after another
        // in the other sequence.
        NewSequence().Append(Lift(nextPageButtonRect));
        foreach (var item in items[..Legend])
            turn.Append(item.HideItemAnimation());
        turn.Wait(0.5f)
            .Call(() =>
            {
                // Hidden for good only after they have faded, and before the legend comes in on
                // the same spot.
                foreach (var item in items[..Legend])
                    item.Hide();
                Run(() => StartInstructionAnimation(QuestionDifficulty.VeryHard, 0, false));
            })
            .Append(items[Legend].ShowItemAnimation())
            .Append(ArrowButtonPageAnimation(false, null))
            .OnComplete(() => SetCanvasGroupEnable(true));
    }

    private void CreateFourStepParts(Node left, Node right)
    {
        var bubble = Make.Picture(left, "panels/speech_bubble", new Vector2(left.Size.X - 70, 196), new Vector2(-8, -244)).Node;
        Make.Ornament(bubble, "panels/speech_tail", 64, new Vector2(bubble.Size.X / 2 + 16, 0)).Node.Angle = -90;
        announcementTextRenewal = Make.Text(bubble, "", 44, bubble.Size - new Vector2(90, 50), new Vector2(0, 4), Make.Ink);
        typingEffect = announcementTextRenewal.Typed();
        typingEffect.OnCharacter = OnTypingCharacterPrinted;
        captainAnnouncerRenewalImage = Props.Picture(
            Make.Box(right, "captain's place", Vector2.Zero, new Vector2(0, -185)),
            "captain",
            new Vector2(330)
        );
        nextPageButtonRect = Arrow("arrow_right", side: 1);
        prevPageButtonRect = Arrow("arrow_left", side: -1);

        Node Arrow(string icon, int side)
        {
            // The box marks the final place, and the button moves inside it: at 150 it waits
            // above, at 0 it has arrived.
            var place = Make.Box(left, "page arrow", Vector2.Zero, new Vector2(side * (left.Size.X / 2 - 72), ItemsY));
            return Make.RoundButton(place, "orange", icon, 116, new Vector2(0, pageBtnPosY), () => OnSwitchPage(side > 0)).Node;
        }
    }

    private void ShowDifficultyItems(bool isVeryHardPage, bool isTransitionDelayed, bool isBackFromQuestionAnswered)
    {
        SetCanvasGroupEnable(false);
        ShowCaptain(isLegendPage: false);
        foreach (var arrow in (Node[])[nextPageButtonRect, prevPageButtonRect])
        {
            // Both arrows go back to their waiting place, whichever page was left and however far
            // their animation had come.
            arrow.Reveal(false);
            arrow.Anchored = new Vector2(0, pageBtnPosY);
        }
        // The blinking may have been stopped on pink.
        nextPageButtonRect.Get<Image>()!.Picture = Make.Art("panels/round_orange");
        foreach (var (step, item) in items.Index())
        {
            item.Hide();
            item.Setup(Steps[step]);
        }
        // The legend stands alone on its page, hence in the middle.
        items[Legend].SetItemAnchorPosition(0);
        // Searches backwards from the legend, so the highest open step is found. If none is open,
        // -1 becomes 0 and the first step counts.
        var lastOpen = Math.Max(0, Array.FindLastIndex(Steps, Legend, step => step.openable));
        // Has to follow the loop above, since Setup puts the plain look back. A step that is done
        // already isn't highlighted.
        if (!Steps[lastOpen].IsDone)
            items[lastOpen].SetCurrentHighlightDifficultyItemDesign((QuestionDifficulty)lastOpen);
        if (isVeryHardPage)
        {
            OnSwitchPage(true);
            return;
        }
        var delay = isTransitionDelayed ? TransitionDelay : 0;
        // Read before ShowFirstPage and MakeRoomForArrow clear the flags. The search begins at 1,
        // as the first step has none before it that could open it.
        var opened = Array.FindIndex(Steps, 1, step => step.show_animation);
        var show = ShowFirstPage(opened, delay);
        if (Steps[Legend].visible)
            MakeRoomForArrow(show, delay);
        show.OnComplete(() => SetCanvasGroupEnable(true));
        // Of a comet that has gone by, later steps were open before.
        var current = isBackFromQuestionAnswered && opened > 0 ? opened : lastOpen;
        Run(() => StartInstructionAnimation((QuestionDifficulty)current, delay, isBackFromQuestionAnswered));
    }

    /// <summary>The open steps stand in the middle. For one that has just opened, those before it move aside.</summary>
    /// <param name="opened">The one that has just opened, or -1.</param>
    private Sequence ShowFirstPage(int opened, float delay)
    {
        // While the legend is visible, the ordinary steps all get a place. Otherwise only the open
        // ones count, and a step that has just opened is first left out: with steps 0 to 2 open
        // and 2 new, two cards stand at half a pitch left and right, then move to -pitch and 0
        // while the new one gets +pitch.
        var hasLegend = Steps[Legend].visible;
        var all = hasLegend ? Legend : Steps[..Legend].Count(step => step.openable);
        var standing = hasLegend || opened < 0 ? all : opened;
        var show = NewSequence();
        for (var step = 0; step < Legend; step++)
        {
            if (step > 0 && Steps[step].show_animation)
            {
                // Cleared as soon as the show is planned, so the step doesn't make its entrance
                // again when the page is next built.
                Steps[step].show_animation = false;
                standing = all;
                show.Wait(delay).Append(items[0].SlideTo(PlaceOf(0, standing)));
                if (step > 1)
                    show.Join(items[1].SlideTo(PlaceOf(1, standing)));
            }
            items[step].SetItemAnchorPosition(PlaceOf(step, standing));
            // With the legend visible the cards fade in together; without it they appear one after
            // another, which lets a new step wait until the others have moved aside.
            if (hasLegend)
                show.Join(items[step].Show(0.3f, Steps[step].openable));
            else
                show.Append(items[step].Show(0, Steps[step].openable));
        }
        return show;
    }

    /// <summary>
    /// Centres a number of cards around 0: one stands at 0, two at minus and plus half a pitch,
    /// three at -pitch, 0 and pitch.
    /// </summary>
    private float PlaceOf(int step, int standing) => (step - (standing - 1) / 2f) * pitch;

    /// <summary>
    /// Moves the three cards to the left by RoomForArrow, all at once, and then drops the arrow in.
    /// </summary>
    private void MakeRoomForArrow(Sequence show, float delay)
    {
        var legend = Steps[Legend];
        show.Wait(delay).Append(items[0].SlideTo(PlaceOf(0, Legend) - RoomForArrow));
        for (var step = 1; step < Legend; step++)
            show.Join(items[step].SlideTo(PlaceOf(step, Legend) - RoomForArrow));
        if (legend.show_animation)
            show.Call(() => Props.Play(AudioName.SE_POPUP_FALL));
        // The arrow blinks only while the legend is unsolved. The flag is cleared after the sound
        // has been decided on.
        show.Append(ArrowButtonPageAnimation(true, legend.IsDone ? null : StartNextPageButtonBlinkingAnimation));
        legend.show_animation = false;
    }

    /// <summary>
    /// Drops the arrow a little below its place, lets it bounce above and settle at 0, half a
    /// second in all. It takes input only after that.
    /// </summary>
    private Sequence ArrowButtonPageAnimation(bool isNextPage, Action? onCompleteCallBack)
    {
        var arrow = isNextPage ? nextPageButtonRect : prevPageButtonRect;
        return Tween
            .Sequence(this)
            .Call(() => arrow.Group().Alpha = 1)
            .Append(arrow.AnchoredYTo(-10, 0.3f))
            .Append(arrow.AnchoredYTo(10, 0.1f))
            .Append(arrow.AnchoredYTo(0, 0.1f))
            .Call(() =>
            {
                onCompleteCallBack?.Invoke();
                IdlePageButtonAnimation(arrow);
                arrow.TakeInput(true);
            });
    }

    /// <summary>
    /// The counterpart of the drop: input goes first, then the arrow rises to its waiting place
    /// while it fades.
    /// </summary>
    private Sequence Lift(Node arrow) =>
        Tween
            .Sequence(this)
            .Call(() => arrow.TakeInput(false))
            .Append(arrow.AnchoredYTo(pageBtnPosY, 0.3f))
            .Join(arrow.FadeTo(0, 0.3f));

    /// <summary>
    /// One round takes two seconds and ends at 0, where the next begins, so the loop has no jump.
    /// </summary>
    private void IdlePageButtonAnimation(Node buttonRect)
    {
        var bobbing = NewSequence();
        foreach (var y in (float[])[5, 0, -5, 0])
            bobbing.Append(buttonRect.AnchoredYTo(y, 0.5f).Ease(Ease.Linear));
        bobbing.Loop();
    }

    /// <summary>
    /// Changes colour four times in 0.8 seconds, ends on orange and rests for two seconds before
    /// the next round.
    /// </summary>
    private void StartNextPageButtonBlinkingAnimation()
    {
        var face = nextPageButtonRect.Get<Image>()!;
        var blinking = NewSequence();
        foreach (var colour in (string[])["pink", "orange", "pink", "orange"])
            blinking.Call(() => face.Picture = Make.Art("panels/round_" + colour)).Wait(0.2f);
        blinking.Wait(2).Loop();
    }

    private void ShowCaptain(bool isLegendPage)
    {
        captainAnnouncerRenewalImage.Picture = Props.Art(isLegendPage ? "captain_legend" : "captain");
        // A hop may have been stopped in the air, so he is put back on the ground.
        captainAnnouncerRenewalImage.Node.Anchored = Vector2.Zero;
    }

    /// <summary>The captain says his line, and hops.</summary>
    private async Task StartInstructionAnimation(
        QuestionDifficulty currentDifficulty,
        float delayTransition,
        bool isBackFromQuestionAnswered
    )
    {
        // The answer is passed on only when the child comes back from a question; otherwise Choose
        // would comment on an answer from earlier.
        var key = CaptainMessages.Choose(
            Steps[..items.Length],
            currentDifficulty,
            isBackFromQuestionAnswered ? cometAnswer : null
        );
        var message = LocalText.Get(key);
        // Stays silent when there is no text, when a line is still being typed, or when the words
        // for a solved comet are standing there already, so turning pages doesn't repeat them.
        if (
            message == ""
            || typingEffect!.IsTyping
            || (key == CaptainMessages.AllSolved && announcementTextRenewal.Text == message)
        )
            return;
        // Emptied before the wait, so the former line doesn't stand beside the new page.
        announcementTextRenewal.Text = "";
        await Wait.Seconds(delayTransition);
        typingEffect.Type(message);
        var captain = captainAnnouncerRenewalImage.Node;
        // Not awaited: the method ends while he is still hopping.
        _ = NewSequence()
            .Wait(delayTransition)
            .Append(captain.AnchoredYTo(12, 0.08f).Ease(Ease.Linear))
            .Append(captain.AnchoredYTo(0, 0.08f).Ease(Ease.Linear))
            .Loop(2);
    }

    private void OnTypingCharacterPrinted(string character)
    {
        // The first character is silent and the second sounds, and so on in turn; a sound at each
        // one would come too densely.
        if (typedCharCount++ % 2 == 1)
            Props.Play(AudioName.SE_CAPTAIN_TALK);
    }
}

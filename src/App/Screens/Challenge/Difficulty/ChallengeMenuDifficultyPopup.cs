/*
 * Lets the player pick the difficulty of a question and hands the choice to a callback. Create
 * builds the layout for the given number of steps and leaves it hidden; Setup must supply the
 * callback and the question before Show plays the entrance. A tap reaches OnPressedDifficulty,
 * which either invokes the callback or explains why the step is still locked. Sequences are
 * collected in one list, so that Hide and an accepted tap can stop them together.
 */
namespace Brelvox.UI.Challenge;

/// <summary>The choice of a step, on the two monitors. The scene has one for questions of three steps and one for those of four.</summary>
public sealed partial class ChallengeMenuDifficultyPopup : Component
{
    private const float ItemsY = 110;

    /// <summary>
    /// Holds finished sequences too, until StopAll empties it.
    /// </summary>
    private readonly List<Tween> running = [];
    private ChallengeMenuDifficultyItem[] items = [];
    private ChallengeMenuQuestionItem selectedItem = null!;
    private ChallengeMenuDifficultyNotAvailablePopup notAvailablePopup = null!;
    private Action<CometQuestion, QuestionDifficulty>? callback;
    private CometQuestion question = new();
    private CometAnswer? cometAnswer;
    /// <summary>
    /// Kept apart from the running list because it has to outlive the StopAll in Hide and is ended
    /// by the next Show or Hide.
    /// </summary>
    private Tween? fadeOut;

    /// <summary>From the middle of one item to the middle of the next.</summary>
    private float pitch;

    /// <summary>
    /// Reads through to the current question, so replacing the question also replaces the steps.
    /// </summary>
    private CometSubQuestion[] Steps => question.sub_questions;

    public static ChallengeMenuDifficultyPopup Create(Node parent, int steps)
    {
        var popup = Make.Cover(parent, $"{steps} steps").Add<ChallengeMenuDifficultyPopup>();
        var left = Monitors.Left(popup.Node, "steps");
        var right = Monitors.Right(popup.Node, "comet");
        var cardWidth = right.Size.X - 36;
        popup.selectedItem = ChallengeMenuQuestionItem.Create(
            right,
            "chosen comet",
            new Vector2(cardWidth, cardWidth * 0.75f + 66),
            new Vector2(0, 175)
        );
        // Three items share the left monitor less a margin of 150, but never lie more than 390
        // apart. A width of 1200 gives a pitch of 350 and items 330 wide at x -350, 0 and 350; a
        // width of 1500 would give 450 and is cut to 390.
        popup.pitch = MathF.Min(390, (left.Size.X - 150) / 3);
        popup.items =
        [
            .. Enumerable
                .Range(0, steps)
                .Select(step =>
                    ChallengeMenuDifficultyItem.Create(
                        left,
                        (QuestionDifficulty)step,
                        popup.pitch - 20,
                        steps == 3 ? new Vector2((step - 1) * popup.pitch, 70) : new Vector2(0, ItemsY),
                        () => popup.OnPressedDifficulty(step)
                    )
                ),
        ];
        if (steps == 3)
            popup.CreateThreeStepParts(left, right);
        else
            popup.CreateFourStepParts(left, right);
        popup.notAvailablePopup = ChallengeMenuDifficultyNotAvailablePopup.Create(World.Current.Scene);
        popup.Node.Reveal(false);
        return popup;
    }

    public void Setup(Action<CometQuestion, QuestionDifficulty> callback, CometQuestion question)
    {
        this.callback = callback;
        this.question = question;
        selectedItem.SetValues(question, null);
        if (ChallengeMenu.IS_RENEWAL)
            announcementTextRenewal.Text = "";
        else
            ShowStatus();
    }

    /// <summary>
    /// Swaps the data only. The card and the status label keep what Setup gave them, while the
    /// three-step items read the new steps at the next Show.
    /// </summary>
    public void RefreshQuestion(CometQuestion question, CometAnswer? cometAnswer) =>
        (this.question, this.cometAnswer) = (question, cometAnswer);

    /// <param name="isTransitionDelayed">The gate is still shut: what is worth seeing waits until it has opened.</param>
    public void Show(bool isTransitionDelayed, bool isBackFromVeryHardProblem, bool isBackFromQuestionAnswered)
    {
        // A fade-out still under way must end before the items are shown, or its completion would
        // hide them again. The fade runs to 0, hence the alpha of 1 afterwards.
        fadeOut?.Kill(complete: true);
        Node.Group().Alpha = 1;
        if (ChallengeMenu.IS_RENEWAL)
            ShowDifficultyItems(isBackFromVeryHardProblem, isTransitionDelayed, isBackFromQuestionAnswered);
        else
            ShowThreeItems();
    }

    public void Hide()
    {
        // Left running, they would end by letting the hidden popup take taps.
        StopAll();
        SetCanvasGroupEnable(false);
        fadeOut?.Kill();
        fadeOut = Node.FadeTo(0, 0.35f)
            .OnComplete(() =>
            {
                // The items stay until the fade is over, so that they fade with the popup instead
                // of vanishing at once.
                foreach (var item in items)
                    item.Hide();
            });
    }

    public void OnPressedDifficulty(int diff)
    {
        // Locked items take taps as well, and answer with a notice instead of the callback.
        if (!items[diff].IsActive)
        {
            ShowNotice();
            return;
        }
        StopAll();
        callback?.Invoke(question, (QuestionDifficulty)diff);
        AnalyticsManager.Instance?.LogSelectContent("challenge", $"{question.id}");
    }

    public void SetCanvasGroupEnable(bool enable) => Node.TakeInput(enable);

    private void ShowNotice()
    {
        // Tested from the harder step down, so that the notice names the step to try next: Hard
        // open gives only a log entry, Medium open points to the step after it, and neither open
        // gives the message for the first step.
        if (items[(int)QuestionDifficulty.Hard].IsActive)
            Log.Error("should not go here");
        else if (items[(int)QuestionDifficulty.Medium].IsActive)
            notAvailablePopup.Show(LocalText.Get("raveru/モード選択/つぎは、マスターにちょうせんしてみよう！"));
        else
            notAvailablePopup.Show(LocalText.Get(CaptainMessages.FirstStep));
    }

    /// <summary>One that <see cref="Hide"/> ends.</summary>
    private Sequence NewSequence()
    {
        // Looping sequences never end by themselves, so whatever is started here relies on
        // StopAll.
        var sequence = Tween.Sequence(this);
        running.Add(sequence);
        return sequence;
    }

    private void StopAll()
    {
        StopAllRoutines();
        // Null unless the layout has created a typing effect; the three-step layout doesn't.
        typingEffect?.Skip();
        foreach (var tween in running)
            tween.Kill();
        running.Clear();
    }
}

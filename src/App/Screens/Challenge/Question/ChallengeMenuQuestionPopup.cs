/*
 * Holds the state of one open step and reacts to the presses on its screen. SetQuestion stores the
 * step and the callbacks and refreshes everything through Init; Show then reveals the screen with
 * an empty answer, and Hide puts it back with the panel lowered. Two things decide how the panel
 * looks and what it accepts: CanBeAnswered and isMinimized. ShowPanelState turns both into
 * pictures, texts and input, and so must run after either has changed.
 */
namespace Brelvox.UI.Challenge;

/// <summary>The screen of one puzzle: the child looks, scribbles, and types a number.</summary>
public sealed partial class ChallengeMenuQuestionPopup : Component
{
    private const float Dimmed = 0.3f;

    /// <summary>From here on <c>options</c> no longer counts buttons, but tells the answer's length.</summary>
    private const int TypedFrom = 10;

    private CometQuestion question = new();
    private CometSubQuestion subQuestion = new();
    private int openQuestionId;
    private Action<CometQuestion, CometSubQuestion, bool, CometAnswer?>? onCorrectlyAnswered;
    private Action<CometQuestion, CometSubQuestion>? onPressedBack;
    /// <summary>
    /// True while only the strip is in view, which is also the state that Hide leaves behind for
    /// the next opening.
    /// </summary>
    private bool isMinimized = true;

    /// <summary>The next digit begins a new answer.</summary>
    private bool shouldRemoveOld;

    /// <summary>
    /// The values serve as numbers too: they give each tool its place in the strip and are the
    /// argument of OnPressedTool.
    /// </summary>
    public enum ToolTypes
    {
        Pencil,
        Eraser,
        Clear,
    }

    public ChallengeMenuResponse challengeMenuResponse { get; set; } = new();

    private bool CanBeAnswered => question.in_progress && !subQuestion.IsDone;

    /// <param name="openQuestionId">What the server has called this opening of the step.</param>
    /// <param name="onCorrectlyAnswered">Called once when the step has ended, solved or not.</param>
    public void SetQuestion(
        CometQuestion question,
        int subQuestionIndex,
        int openQuestionId,
        Action<CometQuestion, CometSubQuestion, bool, CometAnswer?> onCorrectlyAnswered,
        Action<CometQuestion, CometSubQuestion> onPressedBack
    )
    {
        this.question = question;
        subQuestion = question.sub_questions[subQuestionIndex];
        this.openQuestionId = openQuestionId;
        this.onCorrectlyAnswered = onCorrectlyAnswered;
        this.onPressedBack = onPressedBack;
        shouldRemoveOld = true;
        EnableSending(true);
        Init();
    }

    public void Show()
    {
        Node.Reveal(true);
        scrollRectQuestions.VerticalPosition = 1;
        inputFieldAnswer.Text = "";
        AudioManager.Instance?.PlayBGM(AudioName.BGM_CHALLENGE_QUESTION);
    }

    public void Hide()
    {
        StopHints();
        Node.Reveal(false);
        isMinimized = true;
        ShowPanelState();
        // Tweens go first, or a slide still under way would move the panel or the puzzle again
        // after they have been put back.
        rectAnswerPanel.KillTweens();
        rectAnswerPanel.Anchored = new Vector2(0, -PadHeight);
        scrollRectQuestions.Node.KillTweens();
        (scrollRectQuestions.Node.Zoom, scrollRectQuestions.Node.Y) = (1, PuzzleY);
    }

    public void OnPressedBack()
    {
        // Input is shut off before the callback, so that no further tap lands on the screen while
        // it is being left.
        Node.TakeInput(false);
        onPressedBack?.Invoke(question, subQuestion);
    }

    public void OnPressedNumber(int number)
    {
        // A choice always starts from nothing, so each digit replaces the last. A typed answer
        // grows up to MaxLength: with a limit of 3, "12" and 3 give "123", and another digit
        // leaves "123" as it is.
        var before = shouldRemoveOld || subQuestion.options < TypedFrom ? "" : inputFieldAnswer.Text;
        shouldRemoveOld = false;
        var text = before.Length < inputFieldAnswer.MaxLength ? $"{before}{number}" : before;
        // Going through a number drops leading zeros: "0" and 5 make "05", which is shown as 5.
        // Text that can't be parsed gives way to the new digit alone.
        inputFieldAnswer.Text = long.TryParse(text, out var value) ? $"{value}" : $"{number}";
        StopMinimizeOffTutorial();
    }

    public void OnPressedErase()
    {
        // Cutting the last character off an empty text would throw.
        if (inputFieldAnswer.Text == "")
            return;
        // What is left after erasing is the child's own answer now; were the flag still set, the
        // next digit would replace it instead of joining it.
        shouldRemoveOld = false;
        inputFieldAnswer.Text = inputFieldAnswer.Text[..^1];
        StopMinimizeOffTutorial();
    }

    public void OnPressedMinimize()
    {
        // The same button serves two ends: it moves the panel while the step is open, and shows
        // the answer sheet once it is over.
        if (CanBeAnswered)
            MinimizeAnswerPopup();
        else
            OnPressedAnswerSheet();
    }

    public void OnPressedContent()
    {
        if (!isMinimized)
            MinimizeAnswerPopup();
    }

    public void OnPressedAnswerSheet() => ShowAnswerSheetAfterCongratsPopup(null);

    public void OnPressedTool(int toolTypes)
    {
        if ((ToolTypes)toolTypes == ToolTypes.Clear)
            imageDrawing.ClearDrawing();
        // Clear isn't a lasting mode: it empties the sheet and, not being the eraser, leaves the
        // pencil chosen.
        imageDrawing.Erases = (ToolTypes)toolTypes == ToolTypes.Eraser;
        cgPencilTool.Get<Image>()!.Picture = Make.Art(imageDrawing.Erases ? "panels/round_white" : "panels/round_orange");
        cgEraseTool.Get<Image>()!.Picture = Make.Art(imageDrawing.Erases ? "panels/round_orange" : "panels/round_white");
    }

    /// <summary>A choice of n has only the numbers from 1 to n.</summary>
    private bool IsOffered(int number) => subQuestion.options >= TypedFrom || (number >= 1 && number <= subQuestion.options);

    private void Init()
    {
        imageQuestion.Picture = subQuestion.question_image?.sprite;
        var isChoice = subQuestion.options < TypedFrom;
        // With options = 3 the keys 1, 2 and 3 are lit while 4 to 9 and 0 are dimmed; from
        // TypedFrom on all ten are lit.
        foreach (var (place, button) in buttonNumbers.Index())
            button.Interactable(IsOffered((place + 1) % 10), Dimmed);
        // The number of digits in options is the limit: 100 allows three digits, 9999 four.
        inputFieldAnswer.MaxLength = isChoice ? 1 : $"{subQuestion.options}".Length;
        // A new step begins with an empty sheet and the pencil in hand.
        OnPressedTool((int)ToolTypes.Clear);
        RefreshAnswerPanel();
        PrepareHints();
    }

    private void RefreshAnswerPanel()
    {
        RefreshRemainingMoves();
        goAnswerButtons[0].SetActive(CanBeAnswered);
        goAnswerButtons[1].SetActive(!CanBeAnswered);
        ShowPanelState();
    }

    private void RefreshRemainingMoves()
    {
        foreach (var (slot, move) in remainingMoves.Index())
            move.SetState(ChallengeMenuRemainingMove.StateOf(slot, subQuestion));
    }

    /// <summary>Lowers the panel when it is raised, and raises it when it is lowered.</summary>
    private void MinimizeAnswerPopup()
    {
        // Flipped first, because the targets of the tweens and ShowPanelState below all read the
        // new value.
        isMinimized = !isMinimized;
        rectAnswerPanel.KillTweens();
        rectAnswerPanel.AnchoredYTo(isMinimized ? -PadHeight : 0, PanelSeconds).Snap().Ease(Ease.InOutQuad);
        var puzzle = scrollRectQuestions.Node;
        puzzle.ScaleTo(isMinimized ? 1 : RaisedZoom, PanelSeconds).Ease(Ease.InOutQuad);
        // Raised, the window of 930 shrinks to about 577 and its centre goes from 75 to 245, so
        // its lower edge rises from -390 to about -43, clear of the panel coming up.
        puzzle.MoveYTo(isMinimized ? PuzzleY : RaisedPuzzleY, PanelSeconds).Ease(Ease.InOutQuad);
        ShowPanelState();
        // The first toggle of a step ends the blinking and may call up the arrow; the later ones
        // end the arrow.
        if (isMinimizeOffTutorialDone)
            StopMinimizeOffTutorial();
        else
            StopMinimizeOnTutorial();
    }

    private void ShowPanelState()
    {
        imageMinimizeButton.Picture = ButtonFace(isMinimized ? "up_off" : "down_off");
        textMinimizeButton.Text =
            !CanBeAnswered ? LocalText.Get("raveru/問題画面/かいせつ")
            : isMinimized ? "▲ " + LocalText.Get("raveru/問題画面/こたえる")
            : "▼ " + LocalText.Get("raveru/問題画面/かんがえる");
        textMinimizeButton.Style = textMinimizeButton.Style with { Colour = Make.InkOn(isMinimized ? "orange" : "blue") };
        foreach (var tool in (Node[])[cgPencilTool, cgEraseTool, imageClearTool])
            tool.Group().Alpha = isMinimized ? 1 : Dimmed;
        cgPencilTool.TakeInput(isMinimized);
        cgEraseTool.TakeInput(isMinimized);
        // Drawing and typing exclude each other: the sheet takes input only while the panel is
        // lowered, the pad only while it is raised.
        imageDrawing.Node.TakeInput(isMinimized);
        numberPad.TakeInput(!isMinimized);
    }

    private void ShowAnswerSheetAfterCongratsPopup(Action? callback)
    {
        // Remembered before the sheet opens, since opening puts the sheet's own Hide on the back
        // key; closing gives the key back to this screen.
        var backKey = AndroidEscapeKeyHandler.Instance.GetOnEscape();
        answerSheetPopup.SetOnWindowOpened(() => BackKey.Set(answerSheetPopup.Hide));
        answerSheetPopup.SetOnWindowClosed(() => BackKey.Set(backKey));
        answerSheetPopup.Setup(subQuestion.answer_images, callback);
        answerSheetPopup.Show();
    }
}

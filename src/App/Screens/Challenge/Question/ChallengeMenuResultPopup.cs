/*
 * Shows the verdict on an answer, typed out page by page. Setup must come first: it stores the
 * pages and chooses the buttons; Show(bool) then picks the face and opens the popup, at once for a
 * wrong answer and after a second of fireworks for a right one. OnOpened types the first page, and
 * when a page is fully printed OnPrintCompleted either offers the arrow to go on or, on the last
 * page, hands over to the base class. Setup and Show should be given the same isCorrect, as each
 * steers its own half of the look.
 */
namespace Brelvox.UI.Challenge;

/// <summary>The captain's word on an answer, in one page or several.</summary>
public sealed class ChallengeMenuResultPopup : CaptainPopup
{
    private Node goButtonCloseOnCorrect = null!,
        goButtonCloseOnWrong = null!,
        goButtonAnswerSheet = null!,
        goButtonNext = null!;
    private ChallengeMenuWinningEffects winningEffects = null!;
    private string[] textContent = [];
    private int contentIndex;
    /// <summary>
    /// isPrintCompleted is false while a page is being typed, and Next does nothing until it turns
    /// true.
    /// </summary>
    private bool isPrintCompleted,
        isCorrect;
    private Action? onClickedClose,
        onAnswerSheetCallback;

    protected override float FooterY => -10;

    /// <summary>
    /// An empty array counts as being on the last page too, since 0 &gt;= -1, so the arrow isn't
    /// offered for it.
    /// </summary>
    private bool IsLastPage => contentIndex >= textContent.Length - 1;

    public static ChallengeMenuResultPopup Create(Node parent) =>
        Create<ChallengeMenuResultPopup>(
            parent,
            PanelSize,
            (popup, panel) =>
            {
                popup.winningEffects = ChallengeMenuWinningEffects.Create(panel.Parent!.Parent!);
                popup.Furnish(panel);
                popup.goButtonAnswerSheet = popup.FooterButton(
                    "blue",
                    "raveru/問題画面/かいせつ",
                    -250,
                    () => popup.onAnswerSheetCallback?.Invoke()
                );
                // Two buttons close the popup: one on the right, beside the answer sheet's button,
                // and one in the middle, where it stands alone after a wrong answer.
                popup.goButtonCloseOnCorrect = popup.FooterButton("green", "raveru/結果/とじる", 250, popup.OnClickedClose);
                popup.goButtonCloseOnWrong = popup.FooterButton("orange", "raveru/結果/とじる", 0, popup.OnClickedClose);
                popup.goButtonNext = Make.RoundButton(
                    panel,
                    "orange",
                    "arrow_right",
                    110,
                    new Vector2(500, -185),
                    popup.Next
                ).Node;
            }
        );

    public void Setup(string content, bool isCorrect, Action? answerSheetCallback) =>
        Setup([content], isCorrect, answerSheetCallback);

    public void Setup(string[] content, bool isCorrect, Action? answerSheetCallback)
    {
        (textContent, onAnswerSheetCallback) = (content, answerSheetCallback);
        (contentIndex, isPrintCompleted) = (0, false);
        // Emptied here, so that the former verdict doesn't show while the popup opens.
        textResult.Text = "";
        goButtonNext.SetActive(false);
        goButtonCloseOnCorrect.SetActive(isCorrect);
        goButtonAnswerSheet.SetActive(isCorrect);
        goButtonCloseOnWrong.SetActive(!isCorrect);
    }

    public void SetOnClickedClosed(Action? action) => onClickedClose = action;

    public void Show(bool isCorrect)
    {
        this.isCorrect = isCorrect;
        imageNPCFace.Picture = Props.Art(isCorrect ? "captain_cheer" : "captain_sorry");
        if (!isCorrect)
        {
            Show();
            return;
        }
        // The fireworks have the first second to themselves.
        popupBackground.Show(0.8f);
        winningEffects.Show();
        // Only the background is up so far; the panel opens through the Show without arguments
        // when the wait is over.
        Tween.Sequence(this).Wait(1).OnComplete(Show);
    }

    public void Next()
    {
        if (!isPrintCompleted)
            return;
        // On the first page the first press shows the answer sheet and stays there. The callback
        // is cleared before it is called, so the next press finds null and turns the page.
        if (contentIndex == 0 && onAnswerSheetCallback is { } showSheet)
        {
            onAnswerSheetCallback = null;
            showSheet();
        }
        else if (!IsLastPage)
        {
            contentIndex++;
            // Hidden as soon as the last page is reached; before that it stays, but presses wait
            // for the print.
            goButtonNext.SetActive(!IsLastPage);
            TypePage();
        }
    }

    public void OnClickedClose() => onClickedClose?.Invoke();

    public override void Hide()
    {
        winningEffects.Hide();
        base.Hide();
    }

    protected override void OnOpened()
    {
        TypePage();
        Props.Play(isCorrect ? AudioName.SE_CAPTAIN_SPEECH : AudioName.SE_CAPTAIN_SORRY);
    }

    protected override void OnPrintCompleted()
    {
        isPrintCompleted = true;
        // The base class hears of the print's end only on the last page; until then the arrow is
        // offered instead.
        if (IsLastPage)
            base.OnPrintCompleted();
        else
            goButtonNext.SetActive(true);
    }

    private void TypePage()
    {
        isPrintCompleted = false;
        typingEffect.Type(textContent.ElementAtOrDefault(contentIndex) ?? "");
    }
}

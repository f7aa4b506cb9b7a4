/*
 * Takes a typed number through sending, suspense and verdict. OnPressedAnswer starts
 * EnumProcessAnswer, with a warning first if this is the last try. The reply then leads to the
 * medal and the solution, to a consolation followed by these, or to another try. The back key's
 * handler is taken away at the start and handed along, so that the path which returns to the
 * question can restore it.
 */
namespace Brelvox.UI.Challenge;

// Sending an answer, and what the child is shown then. The back key rests all the while, except on the solution.
public sealed partial class ChallengeMenuQuestionPopup
{
    private const float ShortestSuspense = 1.5f,
        LongestSuspense = 3;

    public void OnPressedAnswer()
    {
        // Empty text, anything but a whole number and numbers beyond the range of int all send
        // nothing.
        if (!int.TryParse(inputFieldAnswer.Text, out var answer))
            return;
        // Only the last try needs a confirmation: with a maximum of 3 and 2 answers given, 2 + 1
        // equals 3 and the warning appears.
        if (subQuestion.answers_count + 1 != subQuestion.maximum_answers)
        {
            Props.Play(AudioName.SE_SELECT_PROMENU);
            Run(() => EnumProcessAnswer(answer));
            return;
        }
        var backKey = TakeBackKey();
        warningPopup.SetValues(LocalText.Get("raveru/送信画面/この答えで本当に良いですか？"));
        warningPopup.SetOnClickedDenyButton(Close);
        warningPopup.SetOnClickedAllowButton(() =>
        {
            // Close must come first, because it restores the handler that EnumProcessAnswer takes
            // in its turn. The other way round, that method would find null and later restore
            // null.
            Close();
            Run(() => EnumProcessAnswer(answer));
        });
        warningPopup.Show();

        void Close()
        {
            warningPopup.Hide();
            BackKey.Set(backKey);
        }
    }

    private static Action? TakeBackKey()
    {
        var backKey = AndroidEscapeKeyHandler.Instance.GetOnEscape();
        BackKey.Set(null);
        return backKey;
    }

    private async Task EnumProcessAnswer(int answer)
    {
        // Stays off until OfferAnotherTry, so that the same answer can't be sent twice.
        EnableSending(false);
        var backKey = TakeBackKey();
        processingPopup.Show();
        if (!await challengeMenuResponse.PostAnswer(openQuestionId, answer))
            return;
        var reply = challengeMenuResponse.comet_answer!;
        var medal = new ChallengeMenu.ChallengeImageLoaderObj(null, reply.medal?.image?.url, null, shouldOnlyCache: true);
        // The answer counts even if its medal doesn't come.
        if (ChallengeMenu.ShouldDownloadImage(medal))
            await ChallengeMenu.EnumLoadImage(medal);
        // Comes on top of the time spent on posting and on loading the medal.
        await Wait.Seconds(Props.Between(ShortestSuspense, LongestSuspense));
        processingPopup.Hide();

        // A miss is counted at once, because the tries left are worked out from it below. After a
        // success the count waits for HandBack.
        if (reply.cleared)
            subQuestion.cleared = true;
        else
            subQuestion.answers_count = reply.nth;
        if (reply.cleared)
            Award(reply);
        else if (subQuestion.IsDone)
            Console(LocalText.Get("raveru/問題画面/おしい！でもよくがんばったね！"), () => Award(reply));
        else
            OfferAnotherTry(backKey);
        shouldRemoveOld = true;
        RefreshRemainingMoves();
    }

    private void OfferAnotherTry(Action? backKey)
    {
        // With a maximum of 3, the first miss leaves 2 and takes the plural text, the second
        // leaves 1 and takes the singular.
        var left = subQuestion.maximum_answers - subQuestion.answers_count;
        Console(
            LocalText.Get(left == 1 ? "raveru/問題画面/おしい！(Singular)" : "raveru/問題画面/おしい！(Plural)", left),
            () =>
            {
                MinimizeAnswerPopup();
                EnableSending(true);
                BackKey.Set(backKey);
            }
        );
    }

    private void Console(string words, Action then)
    {
        popupResult.Setup(words, isCorrect: false, answerSheetCallback: null);
        // What follows waits until the player closes the window, so the next popup doesn't cover
        // the words.
        popupResult.SetOnClickedClosed(() =>
        {
            popupResult.Hide();
            then();
        });
        popupResult.Show(isCorrect: false);
    }

    /// <summary>The medal, then the solution, then back to the menu.</summary>
    private void Award(CometAnswer reply)
    {
        // Also reached after a failed last try, with cleared false. HandBack is passed on to the
        // solution and doesn't run here.
        congratulationsPopup.Setup(reply.medal, reply.cleared, () => ShowAnswerSheetAfterCongratsPopup(HandBack));
        congratulationsPopup.Show();

        void HandBack()
        {
            // Set before the callback, so that the receiver already finds the final count in
            // subQuestion.
            subQuestion.answers_count = reply.nth;
            onCorrectlyAnswered?.Invoke(question, subQuestion, reply.cleared, reply);
        }
    }

    private void EnableSending(bool enable) => buttonAnswer.Node.TakeInput(enable);
}

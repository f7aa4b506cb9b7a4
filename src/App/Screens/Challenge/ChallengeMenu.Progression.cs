/*
 * Leads through one question: the list gives way to the difficulty popup, the chosen step is
 * fetched behind the shut gate and shown in the question popup, and its end leads back to the
 * difficulty popup or through the ending to the list. The handlers start routines whose awaits
 * keep animations, requests and exchanges of screens in order. They share difficultyPopup and
 * IS_RENEWAL, which OnPressedQuestion sets, so that method has to come first. BackKey gets its
 * action when a screen is ready to be left.
 */
namespace Brelvox.UI.Challenge;

// From the tap on a comet through the gate to its puzzle, and back.
// The list is replaced again and again meanwhile, so its records are always looked up anew by their ids.
public sealed partial class ChallengeMenu
{
    /// <summary>
    /// Used as indexes into sub_questions, so the steps have to stand in the order of
    /// QuestionDifficulty.
    /// </summary>
    private const int Master = (int)QuestionDifficulty.Medium,
        Ultra = (int)QuestionDifficulty.Hard,
        Legend = (int)QuestionDifficulty.VeryHard;

    private ChallengeMenuDifficultyPopup difficultyPopup = null!;

    /// <summary>Opens the step that follows the one that has ended.</summary>
    /// <returns>False when none follows: the question is over.</returns>
    public static bool UnlockNext(CometSubQuestion[] steps, int ended, bool isCorrect)
    {
        // Below Ultra the next step opens even after a failure. Ultra leads on to Legend if it was
        // solved and IS_RENEWAL is set; a solved Ultra without IS_RENEWAL gives false, and so does
        // Legend.
        var goesOn = ended < Ultra || (ended == Ultra && IS_RENEWAL && isCorrect);
        if (!goesOn)
            return false;
        var next = steps[ended + 1];
        next.show_animation = next.openable = true;
        if (ended == Ultra)
            next.visible = true;
        // Ultra has just been opened here; Legend stays shut until Ultra is solved.
        if (ended == Master && IS_RENEWAL)
            steps[Legend].openable = false;
        return true;
    }

    public void OnPressedQuestion(CometQuestion question)
    {
        SetCanvasGroupEnable(false);
        // UnlockNext reads this static flag later, so it has to fit the question now pressed.
        IS_RENEWAL = question.sub_questions.Length > FewestSteps;
        difficultyPopup = IS_RENEWAL ? difficultyPopupFourSubQuestions : difficultyPopupThreeSubQuestions;
        difficultyPopup.Setup(OnChoseDifficulty, question);
        BackKey.Set(null);
        Run(async () =>
        {
            HideQuestions(null);
            await SwitchMonitors();
            FillItems();
            difficultyPopup.RefreshQuestion(Listed(question), challengeMenuResponse.comet_answer);
            difficultyPopup.Show(false, false, false);
            AwaitChoice();
        });
    }

    public void OnPressedBackFromDifficultyPopup()
    {
        EndChoice();
        Run(async () =>
        {
            difficultyPopup.Hide();
            await SwitchMonitors();
            ReturnToList();
        });
    }

    /// <summary>They go dark, and are half lit again when this ends.</summary>
    private Task SwitchMonitors() => Wait.Callback(lit => background.SwitchSceneSequence(null, lit, MonitorSpeed));

    /// <summary>
    /// An id that is not found gives -1, which becomes 0, the first step.
    /// </summary>
    private static int StepOf(CometQuestion question, CometSubQuestion subQuestion) =>
        Math.Max(0, Array.FindLastIndex(question.sub_questions, step => step.id == subQuestion.id));

    /// <summary>The list's newest record of this question; the one given when the list has lost it.</summary>
    private CometQuestion Listed(CometQuestion question) =>
        challengeMenuResponse.questions.LastOrDefault(other =>
            other.id == question.id && other.sub_questions.Length == question.sub_questions.Length
        ) ?? question;

    private void AwaitChoice()
    {
        BackKey.Set(OnPressedBackFromDifficultyPopup);
        cgStatus.TakeInput(true);
    }

    /// <summary>
    /// Callers run it before their first await, so that a second tap cannot start another passage.
    /// </summary>
    private void EndChoice()
    {
        BackKey.Set(null);
        cgStatus.TakeInput(false);
        difficultyPopup.SetCanvasGroupEnable(false);
    }

    private void OnChoseDifficulty(CometQuestion question, QuestionDifficulty difficulty) =>
        Run(async () =>
        {
            EndChoice();
            var isLegend = difficulty == QuestionDifficulty.VeryHard;
            // Has to be read before EnumOpenQuestion sets opened, or the first visit to Legend
            // would not be announced.
            var isAnnounced = isLegend && !question.sub_questions[Legend].opened;
            await Wait.Callback(shut => menuGate.CloseGate(shut, isLegend, isAnnounced));
            difficultyPopup.Hide();
            await EnumOpenQuestion(question, difficulty);
        });

    /// <summary>
    /// Runs behind the shut gate: posts the opening, loads the step's pictures into memory and
    /// exchanges the bridge for the popup before the gate opens. A cancelled request ends it before
    /// anything is exchanged.
    /// </summary>
    private async Task EnumOpenQuestion(CometQuestion question, QuestionDifficulty difficulty)
    {
        var subQuestion = question.sub_questions[(int)difficulty];
        subQuestion.opened = true;
        var model = challengeMenuResponse;
        if (!await model.PostOpenSubQuestions(subQuestion.id))
            return;
        foreach (var image in PicturesOf(subQuestion))
        {
            image.sprite = await FetchPicture(image.url);
            if (image.sprite is null)
                return;
        }
        // The popup gets the response that made the request, since selected_question is read from
        // that one, even if the field has changed meanwhile.
        questionPopup.challengeMenuResponse = model;
        questionPopup.SetQuestion(
            question,
            (int)difficulty,
            model.selected_question!.id,
            OnCorrectlyAnswered,
            OnPressedBackFromQuestionPopup
        );
        questionPopup.Show();
        ShowBridge(false);
        await OpenGate(showWhiteFadeout: true, isGoldenGate: difficulty == QuestionDifficulty.VeryHard);
        // Set after the gate has opened, so that going back cannot cut into the opening.
        BackKey.Set(questionPopup.OnPressedBack);
    }

    private Task OpenGate(bool showWhiteFadeout, bool isGoldenGate) =>
        Wait.Callback(opened => menuGate.OpenGate(null, showWhiteFadeout, opened, isGoldenGate));

    /// <summary>Ends when the gate is shut. It opens again by itself, on what stands behind it by then.</summary>
    private Task PassGate(bool isGoldenGate) =>
        Wait.Callback(shut => menuGate.PlaySequence(shut, showWhiteFadeout: true, onFinallyOpened: null, isGoldenGate));

    private void OnPressedBackFromQuestionPopup(CometQuestion question, CometSubQuestion subQuestion) =>
        Run(async () =>
        {
            var isLegend = StepOf(question, subQuestion) == Legend;
            BackKey.Set(null);
            await Wait.Callback(shut => menuGate.CloseGate(shut, isLegend));
            // The shut gate hides the puzzle by now, so its pictures can go.
            ForgetPictures(subQuestion);
            if (!await EnumPreloadMedals(question.id))
                return;
            LeaveQuestion();
            After(0.2, DelayedPlayBGM);
            FillItems();
            difficultyPopup.RefreshQuestion(Listed(question), challengeMenuResponse.comet_answer);
            difficultyPopup.Show(true, isLegend, false);
            await OpenGate(showWhiteFadeout: false, isLegend);
            AwaitChoice();
        });

    /// <summary>A step has ended: solved, or out of tries.</summary>
    private void OnCorrectlyAnswered(
        CometQuestion question,
        CometSubQuestion subQuestion,
        bool isCorrect,
        CometAnswer? cometAnswer
    ) =>
        Run(async () =>
        {
            var step = StepOf(question, subQuestion);
            await PassGate(isGoldenGate: step == Legend);
            // Has to follow PassGate without another await, as the gate opens by itself and would
            // show the finished puzzle again.
            LeaveQuestion();
            if (cometAnswer?.medal is { } won && subQuestion.comet_medal is { } medal)
                (medal.code, medal.image, medal.is_shining, medal.name) = (won.code, won.image, won.is_shining, won.name);
            ForgetPictures(subQuestion);
            // A step without a medal skips the requests and goes on with the list as it is.
            if (subQuestion.comet_medal is not null && !await EnumPreloadMedals(question.id))
                return;

            // Looked up after the preload, which may have put a new record in the list; unlocking
            // a step of the old one would not reach it.
            var fresh = Listed(question);
            UpdateMedalCount();
            if (!UnlockNext(fresh.sub_questions, step, isCorrect))
            {
                await EnumShowEnding(fresh, fresh.sub_questions[step], isCorrect);
                return;
            }
            Run(() => RefreshQuestion(true));
            difficultyPopup.RefreshQuestion(fresh, cometAnswer);
            difficultyPopup.Show(IS_RENEWAL, false, IS_RENEWAL);
            DelayedPlayBGM();
            AwaitChoice();
        });

    /// <returns>False when a request was cancelled, which has led the child elsewhere already.</returns>
    private async Task<bool> EnumPreloadMedals(int questionId)
    {
        // The requests fill this response, while the list is searched in the field, which may hold
        // another one after the await.
        var model = challengeMenuResponse;
        if (!await model.GetQueriedCometQuestions(questionId))
            return false;
        var queried = model.queried_question!;
        var place = Array.FindIndex(challengeMenuResponse.questions, question => question.id == queried.id);
        if (place >= 0)
            challengeMenuResponse.questions[place] = queried;
        if (!await model.GetUserCometMedals())
            return false;
        // Carries the fresh medals over into the past questions. The shorter length limits the
        // loop: with 4 past medals and 3 steps, the first 3 are looked at. A step without a medal
        // keeps the past one.
        foreach (var past in model.UserCometMedalResponse!.questions.Where(past => past.id == queried.id))
            for (var step = 0; step < Math.Min(past.comet_medals.Length, queried.sub_questions.Length); step++)
                past.comet_medals[step] = queried.sub_questions[step].comet_medal ?? past.comet_medals[step];
        await EnumDownloadImages(false);
        return true;
    }

    /// <summary>
    /// Reads the list anew first, so that the way back shows its current state, then plays the
    /// ending with the bridge hidden. PassGate returns with the gate shut; the ending has to go and
    /// the bridge to return right then, before the gate opens by itself.
    /// </summary>
    private async Task EnumShowEnding(CometQuestion question, CometSubQuestion subQuestion, bool isCorrect)
    {
        var isLegend = StepOf(question, subQuestion) == Legend;
        if (!await FetchQuestions())
            return;
        await EnumDownloadImages(false);
        FillItems();
        ShowBridge(false);
        // Failure is tested first, so a failed Legend gets the failure message and not its own.
        var message =
            !isCorrect ? "raveru/エンディング画面/不正解"
            : isLegend ? "raveru/エンディング画面/クリア/レジェンド"
            : "raveru/エンディング画面/クリア/ウルトラ";
        await Wait.Callback(done => endingScene.Show(done, [LocalText.Get(message)]));
        await PassGate(isLegend);
        endingScene.Hide();
        ShowBridge(true);
        ReturnToList();
        DelayedPlayBGM();
    }

    /// <summary>
    /// Undoes the exchange made in EnumOpenQuestion; its callers run it while the gate is shut.
    /// </summary>
    private void LeaveQuestion()
    {
        questionPopup.Hide();
        ShowBridge(true);
    }

    /// <summary>What is covered anyway need not be drawn.</summary>
    private void ShowBridge(bool isShown) => cgUserInterface.Reveal(isShown);
}

namespace Brelvox.UI.Challenge;

// From the tap on a comet through the gate to its puzzle, and back.
// The list is replaced again and again meanwhile, so its records are always looked up anew by their ids.
public sealed partial class ChallengeMenu
{
    private const int Master = (int)QuestionDifficulty.Medium,
        Ultra = (int)QuestionDifficulty.Hard,
        Legend = (int)QuestionDifficulty.VeryHard;

    private ChallengeMenuDifficultyPopup difficultyPopup = null!;

    /// <summary>Opens the step that follows the one that has ended.</summary>
    /// <returns>False when none follows: the question is over.</returns>
    public static bool UnlockNext(CometSubQuestion[] steps, int ended, bool isCorrect)
    {
        var goesOn = ended < Ultra || (ended == Ultra && IS_RENEWAL && isCorrect);
        if (!goesOn)
            return false;
        var next = steps[ended + 1];
        next.show_animation = next.openable = true;
        if (ended == Ultra)
            next.visible = true;
        if (ended == Master && IS_RENEWAL)
            steps[Legend].openable = false;
        return true;
    }

    public void OnPressedQuestion(CometQuestion question)
    {
        SetCanvasGroupEnable(false);
        IS_RENEWAL = question.sub_questions.Length > FewestSteps;
        difficultyPopup = IS_RENEWAL ? difficultyPopupFourSubQuestions : difficultyPopupThreeSubQuestions;
        difficultyPopup.Setup(OnChoseDifficulty, question);
        BackKey.Set(null);
        background.SwitchSceneSequence(
            () => HideQuestions(null),
            () =>
            {
                FillItems();
                difficultyPopup.RefreshQuestion(Listed(question), challengeMenuResponse.comet_answer);
                difficultyPopup.Show(false, false, false);
                AwaitChoice();
            },
            MonitorSpeed
        );
    }

    public void OnPressedBackFromDifficultyPopup()
    {
        EndChoice();
        background.SwitchSceneSequence(difficultyPopup.Hide, ReturnToList, MonitorSpeed);
    }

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

    private void EndChoice()
    {
        BackKey.Set(null);
        cgStatus.TakeInput(false);
        difficultyPopup.SetCanvasGroupEnable(false);
    }

    private void OnChoseDifficulty(CometQuestion question, QuestionDifficulty difficulty)
    {
        EndChoice();
        var isLegend = difficulty == QuestionDifficulty.VeryHard;
        menuGate.CloseGate(
            () =>
            {
                difficultyPopup.Hide();
                Run(() => EnumOpenQuestion(question, difficulty));
            },
            isGoldenGate: isLegend,
            isLegendCaptainSpeak: isLegend && !question.sub_questions[Legend].opened
        );
    }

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
        questionPopup.challengeMenuResponse = model;
        questionPopup.SetQuestion(
            question,
            (int)difficulty,
            model.selected_question!.id,
            OnCorrectlyAnswered,
            OnPressedBackFromQuestionPopup
        );
        menuGate.OpenGate(
            () =>
            {
                questionPopup.Show();
                ShowBridge(false);
            },
            showWhiteFadeout: true,
            onFinallyOpened: () => BackKey.Set(questionPopup.OnPressedBack),
            isGoldenGate: difficulty == QuestionDifficulty.VeryHard
        );
    }

    private void OnPressedBackFromQuestionPopup(CometQuestion question, CometSubQuestion subQuestion)
    {
        var isLegend = StepOf(question, subQuestion) == Legend;
        BackKey.Set(null);
        menuGate.CloseGate(
            () =>
            {
                ForgetPictures(subQuestion);
                Run(() => EnumPreloadMedals(question.id, OpenOnDifficulties));
            },
            isLegend
        );

        void OpenOnDifficulties() =>
            menuGate.OpenGate(
                () =>
                {
                    LeaveQuestion();
                    After(0.2, DelayedPlayBGM);
                    FillItems();
                    difficultyPopup.RefreshQuestion(Listed(question), challengeMenuResponse.comet_answer);
                    difficultyPopup.Show(true, isLegend, false);
                },
                showWhiteFadeout: false,
                onFinallyOpened: AwaitChoice,
                isGoldenGate: isLegend
            );
    }

    /// <summary>A step has ended: solved, or out of tries.</summary>
    private void OnCorrectlyAnswered(
        CometQuestion question,
        CometSubQuestion subQuestion,
        bool isCorrect,
        CometAnswer? cometAnswer
    )
    {
        var step = StepOf(question, subQuestion);
        menuGate.PlaySequence(
            () =>
            {
                LeaveQuestion();
                if (cometAnswer?.medal is { } won && subQuestion.comet_medal is { } medal)
                    (medal.code, medal.image, medal.is_shining, medal.name) = (won.code, won.image, won.is_shining, won.name);
                ForgetPictures(subQuestion);
                if (subQuestion.comet_medal is null)
                    GoOn();
                else
                    Run(() => EnumPreloadMedals(question.id, GoOn));
            },
            showWhiteFadeout: true,
            onFinallyOpened: null,
            isGoldenGate: step == Legend
        );

        void GoOn()
        {
            var fresh = Listed(question);
            UpdateMedalCount();
            if (!UnlockNext(fresh.sub_questions, step, isCorrect))
            {
                Run(() => EnumShowEnding(fresh, fresh.sub_questions[step], isCorrect));
                return;
            }
            Run(() => RefreshQuestion(true));
            difficultyPopup.RefreshQuestion(fresh, cometAnswer);
            difficultyPopup.Show(IS_RENEWAL, false, IS_RENEWAL);
            DelayedPlayBGM();
            AwaitChoice();
        }
    }

    private async Task EnumPreloadMedals(int questionId, Action onFinished)
    {
        var model = challengeMenuResponse;
        if (!await model.GetQueriedCometQuestions(questionId))
            return;
        var queried = model.queried_question!;
        var place = Array.FindIndex(challengeMenuResponse.questions, question => question.id == queried.id);
        if (place >= 0)
            challengeMenuResponse.questions[place] = queried;
        if (!await model.GetUserCometMedals())
            return;
        foreach (var past in model.UserCometMedalResponse!.questions.Where(past => past.id == queried.id))
            for (var step = 0; step < Math.Min(past.comet_medals.Length, queried.sub_questions.Length); step++)
                past.comet_medals[step] = queried.sub_questions[step].comet_medal ?? past.comet_medals[step];
        await EnumDownloadImages(false);
        onFinished();
    }

    private async Task EnumShowEnding(CometQuestion question, CometSubQuestion subQuestion, bool isCorrect)
    {
        var isLegend = StepOf(question, subQuestion) == Legend;
        if (!await FetchQuestions())
            return;
        await EnumDownloadImages(false);
        FillItems();
        ShowBridge(false);
        var message =
            !isCorrect ? "raveru/エンディング画面/不正解"
            : isLegend ? "raveru/エンディング画面/クリア/レジェンド"
            : "raveru/エンディング画面/クリア/ウルトラ";
        endingScene.Show(() => menuGate.PlaySequence(BackToList, true, null, isLegend), [LocalText.Get(message)]);

        void BackToList()
        {
            endingScene.Hide();
            ShowBridge(true);
            ReturnToList();
            DelayedPlayBGM();
        }
    }

    private void LeaveQuestion()
    {
        questionPopup.Hide();
        ShowBridge(true);
    }

    /// <summary>What is covered anyway need not be drawn.</summary>
    private void ShowBridge(bool isShown) => cgUserInterface.Reveal(isShown);
}

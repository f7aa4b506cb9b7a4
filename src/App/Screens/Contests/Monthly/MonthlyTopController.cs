/*
 * Runs the monthly contest's screen, from filling it with the server's data to handing over to the
 * game. Show stores the data, applies header, best result and buttons at once, and then starts a
 * sequence that plays messages, popups and animations one after another. The fields carry what was
 * decided while the screen was filled into that sequence. Marks in LocalState carry practice,
 * unlocking and today's best from one visit to the next.
 */
using static Brelvox.Models.RivozoraResponse;
using static Brelvox.UI.Rivozora.ContestTexts;
using LocalState = Brelvox.UI.Rivozora.MonthlyTopLocalState;

namespace Brelvox.UI.Rivozora;

/// <summary>The monthly contest's screen: one course of three games, any number of practices, and one scored play a day.</summary>
public sealed partial class MonthlyTopController : ContestTopController
{
    private readonly MonthlyTopView view;
    private readonly MonthlyResultPopup monthlyResultPopup;
    /// <summary>
    /// Taken once per Show and kept, because taking it marks it as heard and a second call would
    /// give None. Both the practice button and the radio message read it.
    /// </summary>
    private Greeting greeting;
    /// <summary>
    /// ApplyButtonStates sets these and RunShowSequenceAsync acts on them later. At most one is
    /// true: the first two need CanPlay and exclude each other, and the third needs play to be
    /// locked.
    /// </summary>
    private bool shouldPlayUnlockAnimation,
        shouldPlayButtonLoopAnimation,
        shouldPlayPracticeButtonLoopAnimation;

    /// <summary>From before today's play, while its new best is still to be celebrated.</summary>
    private (int Score, int Rank)? previousBest;

    public MonthlyTopController(Node parent, Node sky, ContestWindows windows)
        : base(parent, windows)
    {
        view = new MonthlyTopView(ViewLayer, sky);
        monthlyResultPopup = new MonthlyResultPopup(windows.Results);
    }

    /// <summary>
    /// Only the first category counts here; an empty list gives null, which the rules treat as
    /// having no course.
    /// </summary>
    private Category? Course => Contest.categories.FirstOrDefault();
    private (int Score, int Rank) CurrentBest => (Contest.results?.result ?? 0, Contest.results?.rank ?? 0);
    private bool HasResult => Course is not null && Contest.results is not null;
    /// <summary>
    /// False when either date gives no day, so missing dates never count as the final day.
    /// </summary>
    private bool IsFinalDay => Day(Date) is { } today && today == Day(Contest.end_date);

    /// <summary>
    /// Worked out anew at every read, so the answer changes as soon as practice is marked
    /// completed.
    /// </summary>
    private ButtonPresentationState Buttons =>
        EvaluateButtonPresentationState(
            Contest.result_status,
            Course is not null,
            Course?.status ?? 0,
            Contest.results is not null,
            Contest.is_monthly_first_play,
            LocalState.HasCompletedPractice(UserId, StartDate)
        );

    /// <param name="date">Today, as the server says.</param>
    public void Show(
        BaseResponse.UserInfo user,
        Taikai taikai,
        string date,
        BirthdaySubmit onClickedSubmitButton,
        bool skipSceneIntro = false
    )
    {
        BeginShowing(user, taikai, date);
        // Has to come after BeginShowing, whose user and contest it reads, and before
        // ApplyButtonStates, which needs the greeting.
        greeting = TakeGreeting<LocalState>(Contest.is_monthly_first_play);
        view.SetVisible(true);
        view.HideSpeechBubble();
        ApplyHeader();
        // Without a birthday the screen stops here: the sections stay hidden, no button is bound
        // and no sequence starts.
        if (!HasBirthday)
        {
            view.SetSectionsVisible(false, false);
            ShowBirthdayBoard(onClickedSubmitButton);
            return;
        }
        // The intro plays while today's scored play is open or there is no course. With a status
        // other than 0 the sections are there from the start.
        var playsIntro = !skipSceneIntro && Course is null or { status: 0 };
        if (playsIntro)
            view.PrepareSectionsForSceneIntro(true, true);
        else
            view.SetSectionsVisible(true, true);
        view.SetContents(Course?.contents ?? []);
        ApplyBestResult();
        ApplyButtonStates();
        // The intro starts before the sequence and is handed to it, so the partner can speak while
        // the sections come in.
        var sceneIntro = playsIntro ? Run(() => view.PlaySceneIntroAnimationAsync(taikai.participants)) : null;
        Run(() => RunShowSequenceAsync(sceneIntro));
    }

    public override void Hide()
    {
        view.SetVisible(false);
        base.Hide();
    }

    /// <summary>
    /// Opens the preview only; practice is recorded and the game loaded when the start callback
    /// runs.
    /// </summary>
    public void OnClickedPracticeButton()
    {
        if (Course is { } course)
            ShowPreview(course, isPractice: true, () => StartPractice(course.stage));
    }

    public void OnClickedPlayButton()
    {
        if (Course is { } course)
            ShowPreview(course, isPractice: false, () => StartPlay(course.stage));
    }

    /// <summary>
    /// Checked here as well, since the popup is given both the course and the results.
    /// </summary>
    public void OnClickedViewResultButton()
    {
        if (HasResult)
            monthlyResultPopup.Show(Contest.title, Contest.subtitle, StartDate, Contest.end_date, Course, Contest.results);
    }

    private void ApplyHeader() =>
        view.SetHeader(
            GetLocalizedFormat($"diziz/{Day(StartDate)?.Month}月", Contest.title),
            Contest.subtitle,
            FormatDateRange(StartDate, Contest.end_date),
            FormatParticipants(Contest.participants),
            FormatDaysLeft(Date, Contest.end_date),
            CourseOf(Course?.stage)
        );

    /// <summary>
    /// While a new best is waiting to be celebrated, the old one is shown, so that the later
    /// animation has somewhere to start. With 800 stored from before and 950 now, the screen shows
    /// 800 until the animation runs. Without a stored state for today, or without a rise, the
    /// current best appears at once and previousBest becomes null, which also drops a value left
    /// from an earlier showing.
    /// </summary>
    private void ApplyBestResult()
    {
        var isCelebrated =
            LocalState.TryGetBestResultAnimationState(UserId, StartDate, Date, out var score, out var rank)
            && ShouldAnimateBestResult(CurrentBest.Score, CurrentBest.Rank, score, rank);
        previousBest = isCelebrated ? (score, rank) : null;
        var shown = previousBest ?? CurrentBest;
        view.SetBestResult(PlayLook.BestText(shown.Score), shown.Rank);
    }

    private void ApplyButtonStates()
    {
        var buttons = Buttons;
        // The unlock mark is asked for only when play is possible, so the animation is not ticked
        // off during a showing in which play stays locked.
        shouldPlayUnlockAnimation = buttons.CanPlay && LocalState.ShouldPlayUnlockAnimation(UserId, StartDate);
        shouldPlayButtonLoopAnimation = buttons.CanPlay && !shouldPlayUnlockAnimation;
        shouldPlayPracticeButtonLoopAnimation = buttons.RequiresPracticeFirst && buttons.CanPractice;
        LogButtonStates(buttons);
        // The result button takes the place of practice and play; the two sets are not shown
        // together.
        view.SetPlayButtonsVisible(!buttons.CanViewResult);
        view.BindViewResultButton(buttons.CanViewResult, OnClickedViewResultButton, showGrow: buttons.CanViewResult);
        view.practiceButtonView.Bind(
            buttons.CanPractice,
            OnClickedPracticeButton,
            showGrow: greeting == Greeting.FirstPlay && buttons.CanPractice
        );
        // When the unlock animation is due, the play button is first bound as inactive;
        // PlayUnlockFlowAsync receives the click handler later.
        view.playButtonView.Bind(shouldPlayButtonLoopAnimation, OnClickedPlayButton, showGrow: shouldPlayButtonLoopAnimation);
    }

    /// <summary>
    /// A missing course is logged with status -1 to tell it from a real 0, although the rules are
    /// given 0 for both.
    /// </summary>
    private void LogButtonStates(ButtonPresentationState buttons) =>
        Log.Info(
            $"[MonthlyTop] ApplyButtonStates userId={UserId} startDate={StartDate} resultStatus={Contest.result_status} "
                + $"categoryNull={Course is null} categoryStatus={Course?.status ?? -1} "
                + $"isMonthlyFirstPlay={Contest.is_monthly_first_play} "
                + $"hasCompletedPractice={LocalState.HasCompletedPractice(UserId, StartDate)} "
                + $"requiresPracticeFirst={buttons.RequiresPracticeFirst} buttonsDisabled={buttons.ButtonsDisabled} "
                + $"canPractice={buttons.CanPractice} canPlay={buttons.CanPlay} canViewResult={buttons.CanViewResult} "
                + $"shouldAnimatePlayUnlock={shouldPlayUnlockAnimation} "
                + $"shouldPlayButtonLoopAnimation={shouldPlayButtonLoopAnimation} "
                + $"shouldPlayPracticeButtonLoopAnimation={shouldPlayPracticeButtonLoopAnimation}"
        );

    /// <summary>An animation is ticked off as it begins: one that the child leaves is not shown again.</summary>
    private async Task RunShowSequenceAsync(Routine? sceneIntro)
    {
        // Awaited, so the practice button starts to pulse only after the partner has finished
        // speaking.
        await ShowFirstRadioMessageAsync();
        if (shouldPlayPracticeButtonLoopAnimation)
            view.practiceButtonView.PlayLoopAnimation();
        // Waits until the popup is closed. Without results the reveal is null and the sequence
        // moves straight on.
        await ShowResultPopupAsync(monthlyResultPopup, HasResult ? RevealResult : null);
        // Nothing below starts before the sections have come in; if the intro is already over,
        // this passes at once.
        if (sceneIntro is not null)
            await sceneIntro;
        if (shouldPlayUnlockAnimation)
        {
            LocalState.MarkPlayUnlockAnimationShown(UserId, StartDate);
            await view.playButtonView.PlayUnlockFlowAsync(OnClickedPlayButton);
        }
        // Not reached in the same showing as the unlock flow, since the two flags exclude each
        // other.
        if (shouldPlayButtonLoopAnimation)
            view.playButtonView.PlayLoopAnimation();
        if (previousBest is { } previous)
        {
            LocalState.ClearBestResultAnimationPending(UserId, StartDate);
            await view.PlayBestResultAnimationAsync(previous.Score, CurrentBest.Score, previous.Rank, CurrentBest.Rank);
        }
        // Said when today's scored play is done and the results are still pending. The final day
        // has its own wording, because no further play follows it.
        if (Course is { status: not 0 } && Contest.result_status <= 0)
            await SayInPopup(
                LocalText.Get(IsFinalDay ? "diziz/月例大会/最終日終了メッセージ" : "diziz/月例大会/当日終了メッセージ")
            );
        // Comes last, so the bubble appears only after the radio, the popups and the animations
        // are through.
        RefreshSpeechBubble();
    }

    /// <summary>
    /// ShowResultPopupAsync registers its close callback before calling this, and the sequence goes
    /// on only when that callback runs.
    /// </summary>
    private void RevealResult() =>
        monthlyResultPopup.ShowWithAnimation(
            Contest.title,
            Contest.subtitle,
            StartDate,
            Contest.end_date,
            Course,
            Contest.results
        );

    /// <summary>
    /// A first play sets the introduction between two further messages, and Greeting.Intro brings
    /// the introduction alone. With no greeting the list is empty, so SayOnRadio returns without
    /// opening the radio.
    /// </summary>
    private Task ShowFirstRadioMessageAsync()
    {
        var intro = GetLocalizedMessage("diziz/月例大会/初回相棒メッセージ2", Contest.title, Contest.subtitle);
        return SayOnRadio(
            greeting switch
            {
                Greeting.FirstPlay =>
                [
                    GetLocalizedMessage("diziz/月例大会/初回相棒メッセージ1"),
                    intro,
                    GetLocalizedMessage("diziz/月例大会/初回相棒メッセージ4"),
                ],
                Greeting.Intro => [intro],
                _ => [],
            }
        );
    }

    private void RefreshSpeechBubble()
    {
        var kind = DetermineSpeechBubbleMessageKind(
            Contest.result_status,
            Course is not null,
            Course?.status ?? 0,
            LocalState.HasPlayedToday(UserId, StartDate, Date),
            IsFinalDay,
            LocalState.WasBestUpdatedToday(UserId, StartDate, Date)
        );
        // Falls back to the contest's last day when no result date can be read. Only the final-day
        // message uses it.
        var resultDay = Day(Contest.result_date) ?? Day(Contest.end_date);
        var message = kind switch
        {
            SpeechBubbleMessageKind.FinalDay => LocalText.Get("diziz/コメント/最終日", resultDay?.Month, resultDay?.Day),
            SpeechBubbleMessageKind.BestUpdated => LocalText.Get("diziz/コメント/自己ベスト更新"),
            SpeechBubbleMessageKind.BestNotUpdated => LocalText.Get("diziz/コメント/自己ベスト未更新"),
            _ => null,
        };
        if (message is null)
            view.HideSpeechBubble();
        else
            view.ShowSpeechBubble(message);
    }

    private void StartPractice(Stage stage)
    {
        // Has to be read before the next line, because Buttons depends on the practice mark:
        // afterwards a first practice would look as if play had been open all along. If play was
        // locked, this practice opens it and the unlock animation is requested for the next visit;
        // if it was open already, the shown mark is cleared instead.
        var before = Buttons;
        LocalState.MarkPracticeCompleted(UserId, StartDate);
        if (before.CanPlay)
            LocalState.ClearPlayUnlockAnimationShown(UserId, StartDate);
        else
            LocalState.RequestPlayUnlockAnimation(UserId, StartDate);
        // Comes after the marks are written, since it leads to the change of scene.
        HandOver(Const.Qtypes.MONTHLY_PRACTICE, stage, DrawVeil);
    }

    private void StartPlay(Stage stage) => HandOver(Const.Qtypes.MONTHLY, stage, DrawVeil);

    /// <summary>
    /// Has the shape HandOver expects: it draws the countdown's veil and passes on the action that
    /// replaces the scene once the veil is closed.
    /// </summary>
    private static void DrawVeil(Action then) => SceneLoader.Instance.LoadingMonthlyCountdown(true, Rivozora.VeilSeconds, then);
}

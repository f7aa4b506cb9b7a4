/*
 * Drives the world cup screen from its data to the start of a game. Show fills the view and then
 * either asks for the birthday or runs RunShowSequenceAsync, which plays messages, popups and card
 * animations one after another. A card's button goes through Offer to a preview, and from there to
 * StartPractice or StartPlay, which both end in Start. What a start leaves in LocalState decides
 * the focus and the animations of a later showing. ApplyTopViewValues reads actionStates once for
 * each showing, and the animations work from that copy.
 */
using static Brelvox.Models.RivozoraResponse;
using static Brelvox.UI.Rivozora.ContestTexts;
using LocalState = Brelvox.UI.Rivozora.WorldCupTopLocalState;

namespace Brelvox.UI.Rivozora;

/// <summary>The world cup's screen: three challenges, each with any number of practices and one scored play.</summary>
public sealed class WorldCupTopController : ContestTopController
{
    private readonly WorldCupTopView view;
    private readonly WorldCupResultPopup worldCupResultPopup;
    /// <summary>
    /// Matches Challenges by position, which is how the animation methods zip the two. It must be
    /// rebuilt whenever the contest changes.
    /// </summary>
    private WorldCupChallengeActionState[] actionStates = [];
    private Greeting greeting;

    public WorldCupTopController(Node parent, Node sky, ContestWindows windows)
        : base(parent, windows)
    {
        view = new WorldCupTopView(ViewLayer, sky, OnClickedResultButton);
        worldCupResultPopup = new WorldCupResultPopup(windows.Results);
    }

    private Category[] Challenges => Contest.categories;

    private WorldCupOutcome Outcome =>
        new(UserId, User.nickname, Contest.subtitle, StartDate, Contest.end_date, Challenges, Contest.results);

    /// <returns>Empty when no challenge is left.</returns>
    public static string BuildChallengeRecommendationMessage(int[] unplays) =>
        FormatUnplayedChallengeNames(unplays) is { Length: > 0 } names
            ? string.Format(GetLocalizedFormat("diziz/ワールドカップ/{0}にもちょうせんしよう！", "{0}"), names)
            : "";

    /// <summary>
    /// Puts each name in quotation marks and joins them with " and " in English and with nothing in
    /// other languages, where the marks alone keep the names apart.
    /// </summary>
    public static string FormatUnplayedChallengeNames(int[] unplays)
    {
        var joint = LocalText.Language == "English" ? " and " : "";
        // Empty names have to go before the marks are added. Otherwise a pair of marks around
        // nothing would make the text non-empty, and the recommendation would be shown without a
        // name.
        var names = unplays
            .Select(GetLocalizedChallengeName)
            .Where(name => name != "")
            .Select(name => Converter.GetQuotationLeft() + name + Converter.GetQuotationRight());
        return string.Join(joint, names);
    }

    /// <param name="date">Today, as the server says.</param>
    public void Show(BaseResponse.UserInfo user, Taikai taikai, string date, BirthdaySubmit onClickedSubmitButton)
    {
        // Has to come first, because the steps below read the contest, the user and the dates from
        // the base class.
        BeginShowing(user, taikai, date);
        // Taken here and kept in the field until ShowFirstRadioMessageAsync turns it into
        // messages.
        greeting = TakeGreeting<LocalState>(Contest.is_worldcup_first_play);
        ApplyTopViewValues();
        // ApplyTopViewValues has already shown or prepared the sections, so they are hidden again
        // behind the birthday board. Neither the intro nor the sequence is started on this path.
        if (!HasBirthday)
        {
            view.SetSectionsVisible(false, false);
            ShowBirthdayBoard(onClickedSubmitButton);
            return;
        }
        // The intro is started before the sequence and handed to it as a routine, so it can run
        // while the radio message is up.
        var sceneIntro = ShouldPlaySceneIntro() ? Run(() => view.PlaySceneIntroAnimationAsync(taikai.participants)) : null;
        Run(() => RunShowSequenceAsync(sceneIntro));
    }

    public override void Hide()
    {
        view.SetVisible(false);
        base.Hide();
    }

    public void OnClickedPracticeButton(Stage stage) => Offer(stage, isPractice: true, () => StartPractice(stage));

    public void OnClickedPlayButton(Stage stage) => Offer(stage, isPractice: false, () => StartPlay(stage));

    public void OnClickedResultButton()
    {
        // Before the end of the contest the popup gets the same outcome, but shows only the scores
        // along with the date of the results.
        if (IsOver)
            worldCupResultPopup.Show(Outcome);
        else
            worldCupResultPopup.ShowChallengeScoresOnly(Outcome, Contest.result_date);
    }

    private void ApplyTopViewValues()
    {
        view.SetVisible(true);
        view.SetHeader(
            Contest.subtitle,
            FormatDateRange(StartDate, Contest.end_date),
            FormatParticipants(Contest.participants),
            FormatDaysLeft(Date, Contest.end_date)
        );
        // Must be built before the carousel is filled, since each card takes the state at its own
        // index.
        actionStates = WorldCupChallengeActionState.BuildActionStates(UserId, Contest, Date);
        view.carouselView.SetValues(
            Challenges,
            actionStates,
            OnClickedPracticeButton,
            OnClickedPlayButton,
            GetInitialFocusStage()
        );
        // Asks the same question as Show does after this. The two answers must agree: prepared
        // sections stay out of sight until the intro brings them in.
        if (ShouldPlaySceneIntro())
            view.PrepareSectionsForSceneIntro(true, true);
        else
            view.SetSectionsVisible(true, true);
    }

    /// <summary>
    /// With result_status 0, the statuses 1, 0, 1 play the intro and 1, 1, 1 do not. A contest
    /// without challenges plays it as well, and a result_status above 0 rules it out in each case.
    /// </summary>
    private bool ShouldPlaySceneIntro() =>
        Contest.result_status <= 0 && (Challenges.Length == 0 || Challenges.Any(challenge => challenge.status == 0));

    /// <summary>
    /// The card that was last started wins, then the first challenge with status 0. If neither is
    /// found the result is null, and the carousel falls back to its first card.
    /// </summary>
    private Stage? GetInitialFocusStage() =>
        (
            FindCategory((Stage)LocalState.GetLastPlayedStage()) ?? Array.Find(Challenges, challenge => challenge.status == 0)
        )?.stage;

    private Category? FindCategory(Stage stage) => Array.Find(Challenges, challenge => challenge.stage == stage);

    /// <summary>An animation or message is ticked off as it begins: one that the child leaves is not shown again.</summary>
    private async Task RunShowSequenceAsync(Routine? sceneIntro)
    {
        // Each step waits for the one before, so that messages and popups do not cover each other.
        await ShowFirstRadioMessageAsync();
        await ShowResultPopupAsync(worldCupResultPopup, RevealResult);
        // The unlock and rank animations play on the cards, so the intro has to be over before
        // they begin.
        if (sceneIntro is not null)
            await sceneIntro;
        await PlayPlayButtonUnlockFlowAsync();
        await PlayRankAnimationAsync();
        await ShowChallengeRecommendationAsync();
    }

    private void RevealResult() => worldCupResultPopup.ShowWithAnimation(Outcome);

    private Task ShowFirstRadioMessageAsync()
    {
        var intro = GetLocalizedMessage("diziz/ワールドカップ/初回相棒メッセージ2", FormatDay(Contest.end_date));
        // A first play gets the intro text as the second of three messages, the Intro greeting
        // gets it alone, and other greetings give an empty list.
        return SayOnRadio(
            greeting switch
            {
                Greeting.FirstPlay =>
                [
                    GetLocalizedMessage("diziz/talk/firstvisit"),
                    intro,
                    GetLocalizedMessage("diziz/ワールドカップ/初回相棒メッセージ3", User.nickname),
                ],
                Greeting.Intro => [intro],
                _ => [],
            }
        );
    }

    private async Task PlayPlayButtonUnlockFlowAsync()
    {
        // Awaiting inside the loop unlocks the cards one by one, in the order of Challenges.
        foreach (var (challenge, state) in Challenges.Zip(actionStates))
        {
            if (!state.ShouldPlayUnlockAnimation)
                continue;
            LocalState.MarkPlayUnlockAnimationShown(UserId, StartDate, (int)challenge.stage);
            await view.carouselView.PlayPlayButtonUnlockFlowAsync(challenge.stage);
        }
    }

    private async Task PlayRankAnimationAsync()
    {
        foreach (var (challenge, state) in Challenges.Zip(actionStates))
        {
            if (!state.ShouldPlayRankAnimation)
                continue;
            // Clearing the flag does not lose the ranks: the animation takes them from the state
            // that was read before.
            LocalState.ClearRankAnimationPending(UserId, StartDate, (int)challenge.stage);
            await view.carouselView.PlayRankAnimationAsync(challenge.stage, state.PreviousRank, state.Rank);
        }
    }

    /// <summary>One at a visit; a further one waits for the next.</summary>
    private async Task ShowChallengeRecommendationAsync()
    {
        foreach (var challenge in Challenges)
        {
            // The first challenge in the order of Challenges whose message is due is taken, and
            // unplays is filled by the same call.
            if (!LocalState.TryGetPartnerMessageState(UserId, StartDate, (int)challenge.stage, Date, out var unplays))
                continue;
            LocalState.ClearPartnerMessagePending(UserId, StartDate, (int)challenge.stage);
            // When no name is left there is nothing to say, but the flag is cleared and the
            // visit's one turn is used up all the same.
            if (BuildChallengeRecommendationMessage(unplays) is { Length: > 0 } message)
                await SayInPopup(message);
            return;
        }
    }

    private void Offer(Stage stage, bool isPractice, Action start)
    {
        // A stage that the contest does not list has nothing to preview, so it starts at once.
        if (FindCategory(stage) is { } challenge)
            ShowPreview(challenge, isPractice, start);
        else
            start();
    }

    private void StartPractice(Stage stage)
    {
        // Asked before MarkPracticeCompleted, so the answer is the state before this practice. If
        // play was still locked, this practice requests the unlock animation; if not, both unlock
        // flags of this stage are lowered.
        if (WorldCupChallengeActionState.IsPlayUnlocked(UserId, Contest))
            LocalState.ClearPlayUnlockAnimationShown(UserId, StartDate, (int)stage);
        else
            RequestPlayUnlockAnimationForAllChallenges();
        LocalState.MarkPracticeCompleted(UserId, StartDate);
        Start(Const.Qtypes.WORLDCUP_PRACTICE, stage);
    }

    private void StartPlay(Stage stage) => Start(Const.Qtypes.WORLDCUP, stage);

    private void RequestPlayUnlockAnimationForAllChallenges()
    {
        // A practice counts for all challenges, so each one with a status below 1 gets its own
        // request, not just the one practised.
        foreach (var challenge in Challenges.Where(challenge => challenge.status < 1))
            LocalState.RequestPlayUnlockAnimation(UserId, StartDate, (int)challenge.stage);
    }

    private void Start(string qtype, Stage stage)
    {
        // GetInitialFocusStage reads this at the next showing, so it has to be set before the
        // screen is handed over.
        LocalState.SetLastPlayedStage((int)stage);
        HandOver(qtype, stage, then => SceneLoader.Instance.LoadingWorldCupCountdown(true, stage, Rivozora.VeilSeconds, then));
    }
}

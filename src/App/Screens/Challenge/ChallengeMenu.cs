/*
 * Runs the challenge screen from arrival to departure. OnStart starts Arrive, which fetches the
 * comet list, loads the pictures and then calls Show; that leads through a tutorial, an
 * announcement or straight on to OpenMonitors, whose callback fades the list in. The shared state
 * is challengeMenuResponse, which FetchQuestions replaces as a whole, so a method that spans
 * several awaits keeps the model it began with in a local. Input and the back key are handed over
 * by hand: a method that leaves the list switches them off, and ReturnToList brings them back.
 */
namespace Brelvox.UI.Challenge;

/// <summary>The challenge planet, aboard the captain's ship: the arrival, the list of comets, the medal collection and the way out.</summary>
public sealed partial class ChallengeMenu : Component
{
    private const float VeilTime = 0.3f,
        ListFadeTime = 0.5f,
        LampInterval = 0.1f,
        MonitorSpeed = 0.75f;
    /// <summary>
    /// A comet with fewer steps than this gets no card in FillItems, though it stays in the model
    /// and still counts for the ranking.
    /// </summary>
    private const int FewestSteps = 3;

    private ChallengeMenuResponse challengeMenuResponse = new();
    /// <summary>
    /// Kept only so that OnPressedBack can stop the download when the child leaves before it has
    /// ended.
    /// </summary>
    private Routine? downloadPastThumbnailsRoutine;
    /// <summary>
    /// The fade that FadeList made last. It is kept so that the next fade or the way out can end
    /// it, together with what hangs on its completion.
    /// </summary>
    private Tween? listFade;

    /// <summary>The question that was pressed last has four steps.</summary>
    public static bool IS_RENEWAL { get; set; }

    /// <summary>
    /// Picks one of three openings. The tutorial goes before an arrival, and of several unwatched
    /// arrivals only the last in list order is announced.
    /// </summary>
    public void Show(bool showTutorial)
    {
        mainCanvasGroup.Group().Alpha = 1;
        if (showTutorial)
            Run(FirstVisitAction);
        else if (challengeMenuResponse.questions.LastOrDefault(question => question.to_be_watched_arrival) is { } arrived)
            Run(() => EnumShowNewProblem(arrived.id));
        else
            OpenMonitors();
    }

    /// <summary>The tutorial together with its requests, for a child that has a list already.</summary>
    public async Task EnumShowTutorial()
    {
        // The post has to succeed before the list is asked for anew; a failure of either ends the
        // method without a popup.
        if (!await challengeMenuResponse.PostChallengeTutorialDone() || !await FetchQuestions())
            return;
        await EnumDownloadImages(false);
        await EnumShowTutorialOnlineVersion();
    }

    /// <summary>
    /// Puts the comets in order, fills the cards and fades them in. Pictures should be loaded by
    /// then, because the cards read them once, while being filled.
    /// </summary>
    public void ShowQuestions()
    {
        // The latest end date comes first. Ordinal comparison goes character by character, so this
        // is the order of time only while the dates are written year first with padded digits. The
        // sorted list goes back into the model because OpenRanking reverses it.
        var questions = challengeMenuResponse.questions = [
            .. challengeMenuResponse.questions.OrderByDescending(question => question.end_date, StringComparer.Ordinal),
        ];
        FillItems();
        if (questions.Length > 0)
            imageTip.Picture = questions[0].tip_image?.sprite;
        // Both groups start from zero, so the fade looks the same whether or not they were visible
        // before.
        cgRootQuestions.Group().Alpha = cgMedalMenu.Group().Alpha = 0;
        // Input comes on only when the fade is complete, so a card that is still half transparent
        // can't be pressed.
        FadeList(1).OnComplete(() => SetCanvasGroupEnable(true));
    }

    /// <summary>
    /// Fades the list out. The callback runs when the fade starts, not when it ends, so whatever it
    /// opens appears while the list is still going.
    /// </summary>
    public void HideQuestions(Action? callback)
    {
        SetCanvasGroupEnable(false);
        FadeList(0).OnStart(() => callback?.Invoke());
    }

    /// <summary>
    /// With false, only the cards are filled again from the model at hand. With true, list and
    /// pictures are loaded first; if the list fails, the cards stay as they were.
    /// </summary>
    public async Task RefreshQuestion(bool requestServerData)
    {
        if (requestServerData)
        {
            if (!await FetchQuestions())
                return;
            await EnumDownloadImages(false);
        }
        FillItems();
    }

    /// <summary>
    /// Writes the number from its last digit: for 42, place 0 gets "2" and place 1 gets "4". Digits
    /// beyond CounterDigits are dropped from the front, and the highest place is shown only when
    /// the number is long enough to fill it.
    /// </summary>
    public void UpdateMedalCount()
    {
        var text = $"{challengeMenuResponse.medal_count}";
        for (var place = 0; place < Math.Min(text.Length, CounterDigits); place++)
            imagesMedalCountDigits[place].Text = $"{text[^(place + 1)]}";
        imagesMedalCountDigits[^1].Node.SetActive(text.Length >= CounterDigits);
    }

    /// <summary>Opens the medal collection.</summary>
    public void OnPressedRanking()
    {
        // Input and back key go off before the first await, so a second press can't start the
        // collection twice or leave the screen while it loads.
        SetCanvasGroupEnable(false);
        BackKey.Set(null);
        Run(EnumShowCollection);
    }

    /// <summary>Who has solved the comets, and how fast.</summary>
    public void OpenRanking()
    {
        if (challengeMenuResponse.questions.Length > 0)
            rankingPopup.ShowLatest(
                new() { user = challengeMenuResponse.user, questions = [.. challengeMenuResponse.questions.Reverse()] }
            );
    }

    /// <summary>
    /// Serves the close button and the back key alike, since EnumShowCollection sets it as the
    /// key's action while the collection is open.
    /// </summary>
    public void OnPressedClosedRanking()
    {
        collectionPopup.Hide(null);
        ReturnToList();
    }

    public void OnPressedBack()
    {
        BackKey.Set(null);
        // The fade of ShowQuestions switches the input on when it completes. It is killed here so
        // that it can't undo the next line during the way out.
        listFade?.Kill();
        SetCanvasGroupEnable(false);
        downloadPastThumbnailsRoutine?.Stop();
        SceneLoader.Instance.LoadingGradient(true, VeilTime, SceneLoader.Instance.GoBackToPreviousScene);
    }

    /// <summary>
    /// Plays at once in spite of its name, and stays silent while there is no AudioManager.
    /// </summary>
    public static void DelayedPlayBGM() => AudioManager.Instance?.PlayBGM(AudioName.BGM_CHALLENGE_MENU);

    /// <summary>
    /// Switches the four groups together, so that list, medal button and status can't disagree
    /// about taking input.
    /// </summary>
    public void SetCanvasGroupEnable(bool enable)
    {
        mainCanvasGroup.TakeInput(enable);
        cgRootQuestions.TakeInput(enable);
        cgMedalMenu.TakeInput(enable);
        cgStatus.TakeInput(enable);
    }

    protected override void OnStart() => Run(Arrive);

    /// <summary>Here and not at the back button: an error dialog or a link may lead away too.</summary>
    protected override void OnDestroyed() => CacheUtil.ClearCache();

    private async Task Arrive()
    {
        DelayedPlayBGM();
        if (!await FetchQuestions())
            return;
        // The scene has filled the bar; now its pictures begin.
        SceneLoader.Instance.UpdateDownloadingProgress(0);
        // Taken before the second fetch, because that replaces the model and the new list may no
        // longer be empty. The value decides later whether Show starts the tutorial.
        var isFirstVisit = challengeMenuResponse.questions.Length == 0;
        if (isFirstVisit && !(await challengeMenuResponse.PostChallengeTutorialDone() && await FetchQuestions()))
            return;
        UpdateMedalCount();
        await EnumDownloadImages(true);
        // Started only after the awaited pictures have been loaded, so the screen opens without
        // waiting for the older ones.
        downloadPastThumbnailsRoutine = Run(DownloadPastThumbnails);
        SceneLoader.Instance.HideAssetBundleLoader();
        SceneLoader.Instance.LoadingGradient(false, VeilTime, () => Show(isFirstVisit));
        await Wait.Frame();
        if (challengeMenuResponse.user is { } user)
            playerStatus.SetValues(user);
        playerStatus.Show(false);
    }

    /// <summary>Replaces the model by a new list; what was fetched on the old one is gone.</summary>
    private async Task<bool> FetchQuestions()
    {
        // The request leaves its result on the object that asked. The local makes sure that
        // NewResponse is read from that same object, and the field changes only after success.
        var asking = challengeMenuResponse;
        if (!await asking.GetCometQuestions())
            return false;
        challengeMenuResponse = asking.NewResponse!;
        return true;
    }

    private async Task FirstVisitAction()
    {
        await radioMessenger.Say(
            [
                LocalText.Get("raveru/talk/firstvisit_1", BaseResponse.Nickname),
                LocalText.Get("raveru/talk/firstvisit_2", BaseResponse.Nickname),
            ],
            isSkippable: true
        );
        await EnumShowTutorialOnlineVersion();
    }

    private Task EnumShowTutorialOnlineVersion() => Announce(tutorialPopup);

    private async Task EnumShowNewProblem(int comet_question_id)
    {
        if (await challengeMenuResponse.PostWatchQuestionArrivals(comet_question_id))
            await Announce(newProblemPopup);
    }

    /// <summary>The captain's hologram presents a popup. However that is closed, the monitors wake up afterwards.</summary>
    private async Task Announce(ChallengeMenuNoticePopup popup)
    {
        // Each Wait.Callback holds the method until the callback it hands over is called, so
        // hologram, popup and monitors follow one another.
        await Wait.Callback(characterPanel.Show);
        // While the popup is open, the back key closes it instead of leaving the screen;
        // afterwards the key stays empty until ReturnToList sets it.
        BackKey.Set(popup.Hide);
        await Wait.Callback(closing => popup.Show(onClosedCallback: null, closing));
        BackKey.Set(null);
        await Wait.Callback(characterPanel.Hide);
        OpenMonitors();
    }

    private void OpenMonitors() => background.Show(ReturnToList, LampInterval, MonitorSpeed);

    private void ReturnToList()
    {
        ShowQuestions();
        BackKey.Set(OnPressedBack);
    }

    private async Task EnumShowCollection()
    {
        const float Blink = 0.1f;
        // Medals, pictures and popup must come from one model, even if the field is replaced
        // during an await.
        var model = challengeMenuResponse;
        SceneLoader.Instance.LoadingBlack(true, Blink);
        // The medals are requested once for each model. A new list from FetchQuestions brings a
        // new model, and with it a new request.
        if (model.UserCometMedalResponse is null && !await model.GetUserCometMedals())
        {
            SceneLoader.Instance.LoadingBlack(false, Blink);
            return;
        }
        await Wait.Seconds(Blink);
        await EnumDownloadImages(false);
        // The download in the background may still be under way.
        await MultipleDownloadImages(PastPictures(model), false);
        await Wait.Seconds(Blink);
        SceneLoader.Instance.LoadingBlack(false, Blink);
        // Setup goes before Show, which reads the medals that Setup has stored.
        collectionPopup.Setup(model);
        HideQuestions(() =>
        {
            BackKey.Set(OnPressedClosedRanking);
            collectionPopup.Show();
        });
    }

    private void FillItems()
    {
        // Filtering comes before the places are dealt out, so a comet that is left out makes no
        // gap. With two playable comets the cards 0 and 1 are filled, and the rest get null and
        // become empty.
        var playable = challengeMenuResponse.questions.Where(question => question.sub_questions.Length >= FewestSteps).ToList();
        foreach (var (place, item) in questionItems.Index())
            item.SetValues(playable.ElementAtOrDefault(place), OnPressedQuestion);
        UpdateMedalCount();
    }

    /// <summary>
    /// Ends the fade under way before starting another, so two can't pull at the same alpha. The
    /// tween is returned for the caller to hang its OnStart or OnComplete on.
    /// </summary>
    private Tween FadeList(float alpha)
    {
        listFade?.Kill();
        return listFade = Tween
            .Sequence(this)
            .Append(cgRootQuestions.FadeTo(alpha, ListFadeTime))
            .Join(cgMedalMenu.FadeTo(alpha, ListFadeTime));
    }
}

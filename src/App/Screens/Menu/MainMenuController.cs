/*
 * Runs a visit to the main menu. OnCreated builds the corner buttons without actions, and OnStart
 * begins StartAsync, which loads the data and then passes a row of gates: missing user, tutorial,
 * a scene that comes first, news. Only when all are passed does it lift the veil, start the
 * popups, bind the buttons and set the model to DataInitialized. The model's reply is shared by
 * all the steps, so it must be loaded before they use it.
 */
using Brelvox.UI.Greeting;
using Brelvox.UI.OnBoarding;
using Brelvox.UI.Start;
using Brelvox.UI.Zuvaruvide;
using static Brelvox.Models.SpaceResponse.Planets;

namespace Brelvox.UI.Menu;

/// <summary>A visit to the main menu: asks the server, sends the child elsewhere when something comes first, or else opens the menu.</summary>
public sealed partial class MainMenuController(Node cockpit, Node popups) : Component
{
    private const float VeilTime = 0.3f;

    private MainMenuModel mainMenuModel = null!;
    private ChildNewsButtonController childNewsButton = null!,
        parentButton = null!;
    private ButtonEventListener backButton = null!;
    private ChildNewsWindow? childNewsWindow;
    private ParentalGatePopup? parentalGatePopup;

    /// <summary>The last play asked for a review of the game: the menu does so once.</summary>
    public static bool ShowReview { get; set; }

    /// <summary>The main game planet had no games and sent the child back. The menu says so once, and doesn't send it there again.</summary>
    public static bool CameFromEmptyPlanet { get; set; }

    private SpaceResponse Reply => mainMenuModel.SpaceResponse;

    private static SceneLoader Scenes => SceneLoader.Instance;

    public static void OnClickedBackButton() =>
        Scenes.LoadingGradient(
            true,
            VeilTime,
            () =>
            {
                // Set before going back, so that the start menu finds it when it loads.
                StartMenu.ShouldShowUserSelectWindowOnLoad = true;
                Scenes.GoBackToPreviousScene();
            }
        );

    /// <summary>
    /// The window is made on the first tap and kept. While it is open the back key hides it; once
    /// it closes, TakeBackKey makes the key leave the menu again. The badge goes out at the tap,
    /// without asking the server.
    /// </summary>
    public void OnClickedNewsButton()
    {
        var window = childNewsWindow ??= ChildNewsWindow.Create(popups);
        window.SetOnClickedCloseButton(window.Hide);
        window.SetOnWindowClosed(TakeBackKey);
        Run(() => window.Show(BaseResponse.UserId, () => BackKey.Set(window.Hide)));
        childNewsButton.SetValues(isNew: false);
    }

    public void OnClickedParentalButton() =>
        (parentalGatePopup ??= ParentalGatePopup.Create(popups)).Guard(() =>
            Scenes.LoadingGradient(true, VeilTime, () => Scenes.Replace(SceneName.SCENE_PARENT, true))
        );

    /// <summary>
    /// A running contest goes before the expedition. Divert calls this ahead of the return scene,
    /// so the focus is already set when the child comes back.
    /// </summary>
    public void SetFocusPlanetCodeBeforeReturn()
    {
        if (mainMenuModel.IsContestOn)
            MainMenuModel.SetFocusPlanetCode(Planet.taikai);
        else
            mainMenuModel.SetFocusPlanetCodeByExpedition();
    }

    protected override void OnCreated()
    {
        // The old handler is dropped here; a new one comes with BindButtons, or with the message
        // shown when there is no user.
        BackKey.Set(null);
        mainMenuModel = Get<MainMenuModel>()!;
        // Reach runs from 664 to 934 with the screen's width, so the corner lies at 606 to 876 and
        // the inner button 130 nearer the middle. The buttons on the left mirror these by turning
        // X round.
        var corner = new Vector2(Cockpit.Reach - BadgeButton.Size / 2, Cockpit.TopRow);
        backButton = Make.RoundButton(
            cockpit,
            "white",
            "back",
            BadgeButton.Size,
            corner with
            {
                X = -corner.X,
            },
            null,
            SEType.Cancel
        );
        var inner = corner - new Vector2(Cockpit.ButtonStep, 0);
        Make.RoundButton(cockpit, "white", "records", BadgeButton.Size, inner with { X = -inner.X }, null)
            .Node.Add<LoadPlayerGradesButton>();
        childNewsButton = ChildNewsButtonController.Create(cockpit, "news", Make.Art("icons/news"), inner);
        parentButton = ChildNewsButtonController.Create(cockpit, "parents", MainMenuTemplate.Art("parents"), corner);
    }

    protected override void OnStart() => Run(StartAsync);

    private static void TakeBackKey() => BackKey.Set(OnClickedBackButton);

    private async Task StartAsync()
    {
        // Read and cleared before any return below, so it counts for this visit only, however the
        // visit ends.
        var wasPlanetEmpty = CameFromEmptyPlanet;
        CameFromEmptyPlanet = false;
        // Another child may have left its offer unanswered.
        DataSerializer.ClearUnfinishedGame();
        // Here and at the two news requests, a false result ends the visit's start: nothing after
        // it runs.
        if (!await mainMenuModel.GetDataAsync())
            return;
        if (Reply.user is not { } user)
        {
            Scenes.HideAllLoading();
            ShowMessage("宇宙/よめない", OnClickedBackButton);
            return;
        }
        AnalyticsManager.Instance?.SetProperty("star", $"{user.star}");
        // A child sent back from the empty planet skips this step, since BeginTutorial would lead
        // to that planet again; the menu opens with a message instead.
        if (Reply.is_tutorial && !wasPlanetEmpty)
        {
            // Who has just left the tutorial's planet wants another child's rocket, not the same talk again.
            if (ZuvaruvideTutorialController.IsPlayingTutorial())
                OnClickedBackButton();
            else
                BeginTutorial();
            return;
        }
        // A new child's story ends behind it, and counts on the tutorial's planet to take it away.
        Scenes.HideAssetBundleLoader();
        AudioManager.Instance?.PlayBGM(AudioName.BGM_MAIN_MENU);
        // Comes before the offer and the news, so a child who is sent elsewhere sees no popup of
        // this menu first.
        if (Divert(user) is { } scene)
        {
            Scenes.Replace(scene, false);
            return;
        }
        if (DataSerializer.HasUnfinishedGame())
            OfferUnfinishedGame();

        var flag = new NewsBadgeResponse();
        var news = new NewsResponse();
        if (!await flag.IsNewUserNews(user.user_id))
            return;
        // Popup news is requested only if the days since the last login are filled in. Otherwise
        // NewResponse stays unset and ShowInfos gets an empty list.
        if (!string.IsNullOrEmpty(user.days_from_last_login) && !await news.GetUserPopupNews(user.user_id))
            return;
        await Get<MainMenuPartnerSerifModel>()!.InitializeAsync();

        // The popups wait for the veil's callback, while the lines below run on without waiting
        // for them.
        Scenes.LoadingGradient(false, VeilTime, () => Run(() => ShowInfos(news.NewResponse?.popups ?? [], wasPlanetEmpty)));
        BindButtons(flag.NewResponse!.news_flg);
        AnalyticsManager.Instance?.SetProperty("is_week_limit", $"{user.is_week_limit}");
        mainMenuModel.SetState(MainMenuState.DataInitialized);
    }

    private static void BeginTutorial()
    {
        TutorialStatus.Progress = TutorialStatus.Status.Finished_Entry;
        OpeningStateManager.Instance?.SetState(OpeningState.OpeningCompleted);
        AnalyticsManager.Instance?.SetProperty("is_tutorial", "False");
        Scenes.Replace(SceneName.SCENE_ZUVARUVIDE, true);
    }

    /// <summary>One event a visit; the others wait for the next.</summary>
    /// <returns>The scene that comes before the menu, with all it needs handed over; or null.</returns>
    private string? Divert(BaseResponse.UserInfo user)
    {
        // If both planets are newly discovered, the dungeon is shown and the other has to wait.
        // The planet is handed over before the scene's name is returned, because StartAsync
        // replaces the scene at once.
        if (mainMenuModel.IsDungeonDiscovered() || mainMenuModel.IsVazirorerezDiscovered())
        {
            Discover.Discover.planet = mainMenuModel.IsDungeonDiscovered() ? Planet.dungeon : Planet.vazirorerez;
            MainMenuModel.SetFocusPlanetCode(Discover.Discover.planet);
            return SceneName.SCENE_DISCOVER;
        }
        if (mainMenuModel.ExistsNewQuestion())
        {
            SetFocusPlanetCodeBeforeReturn();
            // Relies on ExistsNewQuestion being true only when the reply holds an expedition.
            Return.SetData(Reply.expedition!);
            return SceneName.SCENE_RETURN;
        }
        return new GreetingModel().IsDue(user) ? SceneName.GREETING : null;
    }

    /// <summary>
    /// Meant to run once a visit: the back button's handler is added, not replaced, so a second
    /// call would make one tap go back twice. Until then the two badge buttons have no action and
    /// taps on them do nothing.
    /// </summary>
    private void BindButtons(bool hasNews)
    {
        TakeBackKey();
        backButton.OnPointerClickFinished += OnClickedBackButton;
        childNewsButton.SetValues(hasNews);
        childNewsButton.SetOnClickedOwn(() =>
        {
            AnalyticsManager.Instance?.LogEvent("on_clicked_mainmenu_usernews_button");
            OnClickedNewsButton();
        });
        parentButton.SetValues(NewsBadgeResponse.ExistsNewAccountNews);
        parentButton.SetOnClickedOwn(OnClickedParentalButton);
    }
}

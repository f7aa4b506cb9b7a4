/*
 * Signs a known account in and makes the title usable. Build creates the page and its windows,
 * with buttons that do nothing yet; OnStart runs Arrive, which checks the stored credentials,
 * fetches news, signs in and loads the users, and after that Init connects the buttons and the
 * veil lifts. Missing or refused credentials lead to a known family, a transfer or a new start
 * instead. The lobby and the play count window share usersResponse, and BackKey has to be set
 * again as windows open and close.
 */
using Brelvox.HTTP;
using Brelvox.UI.Menu;
using Brelvox.UI.OnBoarding;
using Brelvox.UI.SeasonalDesign;

namespace Brelvox.UI.Start;

/// <summary>The title of a computer that holds an account: it signs in behind the veil, and leads to the lobby and to the parents' pages.</summary>
public sealed partial class StartMenu : TitleScreen
{
    private const float FadeTime = 0.2f,
        BlackVeilTime = 0.1f;

    private Node page = null!,
        objectParentButtonBadge = null!,
        objectPlayCountButtonBadge = null!;
    private Label textVersionNum = null!,
        textID = null!;
    private StartButtonController startButtonConroller = null!;
    private ButtonEventListener parentButton = null!,
        restoreButton = null!,
        playCountButton = null!;
    private AccountRegisterButton accountRegisterButton = null!;
    private UserLobby userLobbyWindow = null!;
    private PlayCountWindow playCountWindow = null!;
    private FanpageWindow? fanpageWindow;
    private ParentalGatePopup parentalGatePopup = null!;
    private NewsPopup newsPopup = null!;
    /// <summary>
    /// Serves as the requester and, after each successful GetUsers, is replaced by the answer,
    /// which then makes the next request.
    /// </summary>
    private UsersResponse usersResponse = new();
    private Tween? fade;

    /// <summary>The next title opens the lobby at once: a child comes back from the main menu.</summary>
    public static bool ShouldShowUserSelectWindowOnLoad { get; set; }

    protected override string Music => CanChangeBGM() ? AudioName.BGM_BRELVOX_CHRISTMAS : AudioName.BGM_BRELVOX;

    private static bool HasCredentials =>
        Preferences.Has(PlayerPrefsKey.ACCOUNT_ID)
        && Preferences.Has(PlayerPrefsKey.DEVICE_ID)
        && Preferences.Has(PlayerPrefsKey.TOKEN);

    /// <summary>
    /// DesignChanger asks the same of the tutorial and the calendar, so the music changes on the
    /// days the look does.
    /// </summary>
    public static bool CanChangeBGM() =>
        TutorialStatus.Progress == TutorialStatus.Status.None && Designs.Christmas.IsInSeason(GameTime.LocalNow);

    protected override void Build(Node page)
    {
        this.page = page;
        textVersionNum = TitleArt.SmallPrint(page, 0);
        textID = TitleArt.SmallPrint(page, 1);
        page.Add(new DisplayEnvironment(TitleArt.SmallPrint(page, 2)));
        startButtonConroller = StartButtonController.Create(page);
        parentButton = TitleArt.SideButton(page, Scenery.Art("family"), "スタート/おうちのかた", -1, null);
        playCountButton = TitleArt.SideButton(page, Make.Art("icons/life"), "スタート/プレイかいすう", -2, null);
        restoreButton = TitleArt.SideButton(page, Scenery.Art("transfer"), "スタート/ひきつぎ", 1, null);
        accountRegisterButton = AccountRegisterButton.Create(page);
        objectParentButtonBadge = Badge(parentButton);
        objectPlayCountButtonBadge = Badge(playCountButton);
        // The windows hang on Node and not on page, so FadePage can fade the title out without
        // taking the lobby with it.
        userLobbyWindow = UserLobby.Create(Node);
        playCountWindow = PlayCountWindow.Create(Node);
        fanpageWindow = FanpageWindow.HasKitPage ? FanpageWindow.Create(Node) : null;
        newsPopup = NewsPopup.Create(Node);
        parentalGatePopup = ParentalGatePopup.Create(Node);
        // Last, because the banner is handed the parental gate.
        AddSurveyBanner();
    }

    protected override void OnStart() => Run(Arrive);

    private static Node Badge(ButtonEventListener button)
    {
        var badge = Scenery.Prop(button.Node, "icons/new", 66, new Vector2(54, 54)).Node;
        badge.SetActive(false);
        return badge;
    }

    private async Task Arrive()
    {
        Launch.IsExpedition = false;
        MainMenuModel.SetFocusPlanetCode(SpaceResponse.Planets.Planet.none);
        if (!HasCredentials)
        {
            if (ReturnsToKnownFamily())
                return;
            OnClickedRestoreButton(force: true);
            Uncover(() => After(0.1, ShowNoTokenError));
            return;
        }
        textID.Text = "ID: " + Preferences.Text(PlayerPrefsKey.ACCOUNT_ID);
        var badge = new NewsBadgeResponse();
        // NewResponse is read only after a check that came back true; otherwise the badge stays
        // hidden.
        objectParentButtonBadge.SetActive(await badge.IsNewAccountNews() && badge.NewResponse!.news_flg);
        var news = new NewsResponse();
        if (!await news.GetAccountPopupNews(SceneName.SCENE_START) || !await SignInThenGetUsers())
            return;

        // Comes after SignInThenGetUsers, which passes the account's address to SetAccountInfo.
        accountRegisterButton.SetStatus(BaseResponse.LinkedEMail);
        objectPlayCountButtonBadge.SetActive(Preferences.Int(PlayerPrefsKey.FIRST_TIME_PLAY_COUNT_SETTING) == 0);
        // Before Uncover, so the buttons work, and a lobby due at once is open, when the title
        // comes into sight.
        Init();
        Uncover(() => Run(() => ShowPopups(news.NewResponse!.popups)));
        if (LocalText.Language == "Japanese" && PRStatus.EnableTovarinCP)
            ShowTovarinPRTypeA();
        NotificationManager.Instance?.SetBadgeCount(0);
    }

    /// <summary>The title of a computer without an account offers the children that are still here.</summary>
    private static bool ReturnsToKnownFamily()
    {
        if (KnownFamily.Find() is null)
            return false;
        StartAnew();
        return true;
    }

    /// <returns>False when a request was cancelled.</returns>
    private async Task<bool> SignInThenGetUsers()
    {
        var account = new SignUpResponse();
        // An answer without a token is not cancelled. Its message stands on this screen, so the veil must still come down.
        if (!await account.SignIn(reportPopup, SignUpResponse.WrongCredentials) && WWWManager.Instance.cancelled)
        {
            // The order matters: ReturnsToKnownFamily clears stored preferences when it finds a
            // family, so it may run only once the refusal is known to be about the credentials.
            if (WWWManager.Instance.refusedWith == SignUpResponse.WrongCredentials && !ReturnsToKnownFamily())
                Uncover(OfferWayOut);
            return false;
        }
        if (!await usersResponse.GetUsers())
            return false;
        usersResponse = usersResponse.NewResponse!;

        var signedIn = account.NewResponse!;
        BaseResponse.SetAccountInfo(signedIn.social.email);
        AnalyticsManager.Instance?.SetProperty("linked_email", $"{signedIn.social.email}");
        // Entries with an id of 0 or less don't count: ids 5, 8 and 0 give 2.
        AnalyticsManager.Instance?.SetProperty("created_user_count", $"{usersResponse.users.Count(user => user.user_id > 0)}");
        AnalyticsManager.Instance?.SetUserId(signedIn.id);
        return true;
    }

    /// <summary>
    /// Runs once for each title. The three side buttons gather handlers with +=, so a second call
    /// would make one tap act twice.
    /// </summary>
    private void Init()
    {
        BackKey.Set(ShowQuitAppPopup);
        textVersionNum.Text = VersionLine;
        startButtonConroller.onClickedStartButton = OnClickedStartButton;
        parentButton.OnPointerClickFinished += OnClickedParentalButton;
        restoreButton.OnPointerClickFinished += () => OnClickedRestoreButton(force: false);
        playCountButton.OnPointerClickFinished += OnClickedPlayCountButton;
        if (!ShouldShowUserSelectWindowOnLoad)
            return;
        // The flag is static and outlives this screen; left set, it would open the lobby at every
        // later title.
        ShouldShowUserSelectWindowOnLoad = false;
        OnClickedStartButton();
        // It stands open before the veil lifts, so that no title shines through.
        page.KillTweens(complete: true);
        userLobbyWindow.Node.KillTweens(complete: true);
    }

    /// <summary>
    /// Init calls this too, so a return from the main menu also logs LOGIN. The back key gives up
    /// the quit question until CloseLobby sets it again.
    /// </summary>
    private void OnClickedStartButton()
    {
        BackKey.Set(null);
        FadePage(0);
        userLobbyWindow.Show(usersResponse, CloseLobby);
        AnalyticsManager.Instance?.LogEvent(AnalyticsActions.LOGIN);
    }

    private void CloseLobby()
    {
        userLobbyWindow.Hide();
        FadePage(1);
        BackKey.Set(ShowQuitAppPopup);
    }

    private void FadePage(float alpha)
    {
        // A lobby closed within 0.2 seconds would otherwise leave two fades pulling at the page.
        fade?.Kill();
        // Set at once and not at the end of the fade, so a second tap can't reach a title that is
        // going away.
        page.Group().CatchesPointer = alpha > 0;
        fade = page.FadeTo(alpha, FadeTime).Ease(Ease.Linear);
    }

    private void OnClickedParentalButton() => parentalGatePopup.Guard(() => GoTo(SceneName.SCENE_PARENT));

    private void OnClickedPlayCountButton() => parentalGatePopup.Guard(() => Run(ShowPlayCountWindow));

    private async Task ShowPlayCountWindow()
    {
        SceneLoader.Instance.LoadingBlack(true, BlackVeilTime);
        // Asked again for fresh counts. The lobby reads the same field when it opens, so it gets
        // this answer too.
        if (!await usersResponse.GetUsers())
            return;
        usersResponse = usersResponse.NewResponse!;
        SceneLoader.Instance.LoadingBlack(false, BlackVeilTime);
        playCountWindow.SetValues(usersResponse);
        // Assigned with = and before Show, so opening the window again replaces these actions, and
        // they are in place when it opens.
        playCountWindow.onClickedBackButton = playCountWindow.Hide;
        playCountWindow.onWindowOpened = _ =>
        {
            objectPlayCountButtonBadge.SetActive(false);
            BackKey.Set(playCountWindow.Hide);
        };
        playCountWindow.onWindowClosed = () => BackKey.Set(ShowQuitAppPopup);
        playCountWindow.Show();
    }
}

public sealed class StartScene : ScreenTemplate
{
    public override string Name => SceneName.SCENE_START;

    public override void Build(Node root) => root.Add<StartMenu>();
}

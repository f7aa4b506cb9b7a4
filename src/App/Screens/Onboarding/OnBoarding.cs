/*
 * Runs the title screen up to the first account. Build places the buttons, and OnStart asks for
 * permission to notify, uncovers the page and offers a known family its return. The start button
 * goes through CreateAccount and, if no e-mail is linked, through its registration to
 * LoadNextScene, which hands over to the entry of the name. HAS_ACCOUNT in the preferences tells
 * whether the credentials are stored, and is checked both before and after signing up.
 */
using Brelvox.UI.Start;

namespace Brelvox.UI.OnBoarding;

/// <summary>The title of a computer without an account. Its start button makes one, and sends the first child on its way.</summary>
public sealed partial class OnBoarding : TitleScreen
{
    private const float BlackVeilTime = 0.1f;

    protected override string Music => AudioName.BGM_BRELVOX;

    protected override void Build(Node page)
    {
        TitleArt.SmallPrint(page, 0).Text = VersionLine;
        StartButtonController.Create(page).onClickedStartButton = () => Run(OnClickedStartButton);
        TitleArt.SideButton(page, Scenery.Art("transfer"), "スタート/ひきつぎ", 1, () => OnClickedRestoreButton(force: false));
    }

    protected override void OnStart() =>
        Run(async () =>
        {
            Preferences.Set(PlayerPrefsKey.REMINDER, 1);
            // Awaited before the page is uncovered, so the title appears only when the question
            // about notifications is done.
            await SimpleLocalNotificationWrapper.RequestNotificationPermission();
            await Wait.EndOfFrame();
            Uncover(null);
            // Must come before OfferReturn, which takes the action away again while its question
            // is open.
            BackKey.Set(ShowQuitAppPopup);
            if (KnownFamily.Find() is { } family)
                OfferReturn(family);
        });

    private static void LoadNextScene()
    {
        // Set before the state changes, so the next step finds a tutorial not yet begun.
        TutorialStatus.Progress = TutorialStatus.Status.None;
        OpeningStateManager.Instance?.SetState(OpeningState.RegisterUserName);
    }

    /// <summary>Half of the Japanese families get it: those with an even account id.</summary>
    private static void SetDayOneReminder()
    {
        // A missing id counts as 1, which is odd, so it brings neither a reminder nor a warning.
        // Id 1000 gets the reminder in Japanese, 1001 doesn't.
        if (!long.TryParse(Preferences.Text(PlayerPrefsKey.ACCOUNT_ID, "1"), out var id))
            Log.Warn("The account id is no number, so no reminder is set.");
        else if (id % 2 == 0 && LocalText.Language == "Japanese")
            LocalNotificationReminders.SetDayOneReminder();
    }

    private async Task OnClickedStartButton()
    {
        // A further press after the account is stored does nothing, so it can't make a second one.
        if (Preferences.Has(PlayerPrefsKey.HAS_ACCOUNT))
            return;
        SceneLoader.Instance.LoadingBlack(true, BlackVeilTime);
        AudioManager.Instance?.PlaySE(AudioName.SE_RENEW_START_UP);
        var isCreated = await CreateAccount();
        // The veil is lifted before the result is looked at, so a failed attempt doesn't leave the
        // screen black.
        SceneLoader.Instance.LoadingBlack(false, BlackVeilTime);
        if (!isCreated)
            return;
        BaseResponse.UserOrder = 1;
        if (BaseResponse.LinkedEMail)
            LoadNextScene();
        else
            RegisterEMailManager.Open(onClosed: LoadNextScene);
        // Needs the account id, so it comes after CreateAccount. It doesn't wait for the e-mail
        // window to close.
        SetDayOneReminder();
    }

    private async Task<bool> CreateAccount()
    {
        var request = new SignUpResponse();
        if (!await request.SignUp())
            return false;
        if (!Preferences.Has(PlayerPrefsKey.HAS_ACCOUNT))
        {
            // The answer lacked the credentials: nothing is stored, and the button can be pressed again.
            warningPopup.ShowFormError(LocalText.Get("通信エラー/すこしたってからアクセスしてください"));
            return false;
        }
        var account = request.NewResponse!;
        BaseResponse.SetAccountInfo(account.social.email);
        // The account exists by now, so missing analytics still count as success.
        if (AnalyticsManager.Instance is not { } analytics)
            return true;
        // The id and the properties are set before the two events, so that these are logged with
        // them.
        analytics.SetUserId(account.id);
        analytics.SetProperty("is_tutorial", "True");
        analytics.SetProperty("linked_email", $"{account.social.email}");
        analytics.LogEvent(AnalyticsActions.SIGN_UP);
        analytics.LogEvent(AnalyticsActions.LOGIN);
        return true;
    }
}

public sealed class OnBoardingScene : ScreenTemplate
{
    public override string Name => SceneName.SCENE_ONBOARDING;

    /// <summary>
    /// The component does the rest itself, beginning with Build and OnStart.
    /// </summary>
    public override void Build(Node root) => root.Add<OnBoarding>();
}

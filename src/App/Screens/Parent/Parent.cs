/*
 * Runs the hub. Start signs in, fetches the news and their badge, lets Init fill the page, and has
 * the veil lifted. After that the Open methods show the windows; those that need fresh data fetch
 * it behind BlackFader and open nothing when that fails. The latest answers are kept in the
 * response fields, which only a successful request replaces. Prepared ties a window to the hub and
 * has to come before the window is shown.
 */
using Brelvox.HTTP;

namespace Brelvox.UI.Parent;

public sealed class ParentScene : ScreenTemplate
{
    public override string Name => SceneName.SCENE_PARENT;

    public override void Build(Node root) => root.Add<Parent>();
}

/// <summary>The hub of the parents' area, behind the gate: it signs in behind the veil, and opens the area's windows.</summary>
public sealed partial class Parent : Component
{
    public const string FanpageBannerCallID = "parents_menu_top_banner";

    private const string SettingsOption = "parent-settings";

    /// <summary>
    /// A request for news or for the badge is made on the answer already held, which then offers
    /// the new one as NewResponse. After a failure the old one stays in use.
    /// </summary>
    private NewsResponse newsResponse = new();
    private NewsBadgeResponse newsBadgeResponse = new();
    private SignUpResponse signUpResponse = new();
    private bool notificationsEnabledByOS;

    public static bool IsJapanese => LocalText.Language == "Japanese";

    public static bool IsEnglish => LocalText.Language == "English";

    public async Task OpenAccountWindowWithUpdateAccount()
    {
        // The sign-in is repeated so that the window gets a fresh answer about the account; if it
        // fails, the window stays closed.
        if (await BlackFader.During(SignIn))
            Prepared(accountWindow).Show(signUpResponse);
    }

    protected override void OnCreated()
    {
        AudioManager.Instance?.PlayBGM(AudioName.BGM_PROMENU_BGM);
        // The hub has no handler for the back key until Init sets one, after the sign-in and the
        // news.
        BackKey.Set(null);
        Build();
    }

    protected override void OnStart() => Run(Start);

    private static void OnClickedTopBackButton() => ParentParts.Leave(SceneLoader.Instance.GoBackToPreviousScene);

    private async Task Start()
    {
        if (!await SignIn())
        {
            // An answer without a token is not cancelled: its message waits behind the veil.
            if (!WWWManager.Instance.cancelled)
                ParentParts.Uncover();
            return;
        }
        // Fetched before Init, because SetOneNews reads the flag there.
        await FetchNewsBadge();
        if (!await newsResponse.GetNewestAccountNews())
            return;
        newsResponse = newsResponse.NewResponse!;
        var notifications = NotificationManager.Instance!;
        notificationsEnabledByOS = notifications.NotificationsEnabled();
        BaseResponse.SetAccountInfo(signUpResponse.social.email);
        Init();

        if (notifications.ReceivedAppLinkOption == SettingsOption)
        {
            // Emptied so that the same notification doesn't open the settings again the next time
            // the hub starts.
            notifications.ReceivedAppLinkOption = "";
            OpenSettingsFromNotification();
            ParentParts.Uncover();
        }
        else if (signUpResponse.questionnaire_answered)
            ParentParts.Uncover(OfferNotificationsOnce);
        else
        {
            SurveyWindow.Create(surveyWindowPrent, popups.reportPopup);
            ParentParts.Uncover();
        }
        // Comes after the call that lifts the veil, so the page doesn't wait for a badge. No error
        // is shown, and a failure leaves the badge as it was.
        await ShowEventBadge();
    }

    private void Init()
    {
        settingWindow.SetOnChangedLanguage(() =>
        {
            qaWindow.ShowAfterRest();
            inquiryWindow.ShowAfterRest();
        });
        BackKey.Set(OnClickedTopBackButton);
        // Goes by the preference that PlayCountWindow.Show sets to 1, so the badge is gone once
        // that window has been opened.
        objectPlayCountBadge.SetActive(Preferences.Int(PlayerPrefsKey.FIRST_TIME_PLAY_COUNT_SETTING) == 0);
        SetOneNews();
        ShowEntriesOfLanguage();
        AnalyticsManager.Instance?.LogEvent("open_parents_page");
    }

    private async Task<bool> SignIn()
    {
        var request = new SignUpResponse();
        if (!await request.SignIn(popups.reportPopup))
            return false;
        signUpResponse = request.NewResponse!;
        return true;
    }

    /// <summary>Nothing depends on the badge: when it can't be had, it stays as it was.</summary>
    private async Task FetchNewsBadge()
    {
        if (await newsBadgeResponse.IsNewAccountNews())
            newsBadgeResponse = newsBadgeResponse.NewResponse!;
    }

    private async Task ShowEventBadge()
    {
        var events = new EventNewsResponse();
        if (await events.GetNews(showErrorPopup: false))
            eventNewsBadge.SetActive(events.NewResponse!.ExistsNewNews());
    }

    private void OfferNotificationsOnce()
    {
        // Nothing is offered when the system already allows notifications, or when the preference
        // exists, whatever its value.
        if (!notificationsEnabledByOS && !Preferences.Has(PlayerPrefsKey.SHOWN_PUSH_DESCRIPTION))
            popups.ShowEnableNotificationsPopup();
    }

    /// <summary>The usual callbacks. The hub is not drawn while the window covers it.</summary>
    private T Prepared<T>(T window)
        where T : ParentWindow
    {
        window.LendBackKey();
        // Added before the caller's Show, or the opening would pass unnoticed and the hub would
        // stay drawn.
        window.onWindowOpened += _ => page.SetActive(false);
        window.onWindowClosed += () => page.SetActive(true);
        return window;
    }

    private async Task OpenNews()
    {
        var isFetched = await BlackFader.During(async () =>
        {
            if (!await newsResponse.GetAccountNews())
                return false;
            // The result is ignored, as a missing badge mustn't keep the news closed. Coming after
            // the news, it brings the flag that SetOneNews uses if the language is changed later.
            await FetchNewsBadge();
            return true;
        });
        if (!isFetched)
            return;
        newsResponse = newsResponse.NewResponse!;
        Prepared(newsWindow).Show();
        newsWindow.SetValues(newsResponse.news);
    }

    private async Task OpenEventNews()
    {
        var request = new EventNewsResponse();
        if (!await BlackFader.During(() => request.GetNews()))
            return;
        var events = request.NewResponse!;
        // New events are reported as watched before they are shown. If that fails, the window
        // stays closed and the badge stays on; without new events the second request is skipped.
        if (events.ExistsNewNews() && !await BlackFader.During(events.WatchesInBulk))
            return;
        eventNewsBadge.SetActive(false);
        eventNewsWindow.SetValues(events);
        Prepared(eventNewsWindow).Show();
        // An empty list doesn't report that it has opened.
        BackKey.Set(eventNewsWindow.Hide);
    }

    private void OpenSettings()
    {
        Prepared(settingWindow).onClickedBackButton += () =>
        {
            if (!settingWindow.hasChangedLanguage)
                return;
            // The entries change at once, as they need only the language; the news have to be
            // fetched again.
            ShowEntriesOfLanguage();
            Run(ReloadNews);
        };
        settingWindow.Show();
        settingWindow.SetValues(notificationsEnabledByOS);
    }

    private void OpenSettingsFromNotification()
    {
        // Coming from a notification, both the button and the back key lead to the start scene
        // instead of the hub, so the window isn't Prepared.
        settingWindow.SetOnClickedBackButton(() => ParentParts.LeaveFor(SceneName.SCENE_START, addToBackQueue: true));
        BackKey.Set(settingWindow.OnClickedBackButton);
        settingWindow.Show();
        settingWindow.SetValues(notificationsEnabledByOS);
    }

    private async Task ReloadNews()
    {
        // The contract's bodies are asked for only when the news came. If either request fails,
        // the old news line stays.
        if (
            !await BlackFader.During(async () =>
                await newsResponse.GetNewestAccountNews() && await new ContractResponse().GetBodies()
            )
        )
            return;
        newsResponse = newsResponse.NewResponse!;
        SetOneNews();
    }

    private void OpenAccount()
    {
        if (BaseResponse.LinkedEMail)
            Run(OpenAccountWindowWithUpdateAccount);
        else
            RegisterEMailManager.Open(onClosed: null);
    }

    private void OpenQuestions()
    {
        Prepared(qaWindow).Show();
        qaWindow.SetValues();
    }

    private void OpenContact()
    {
        Prepared(inquiryWindow).Show();
        inquiryWindow.SetValues();
    }

    private async Task OpenPlayCount()
    {
        var request = new UsersResponse();
        if (!await BlackFader.During(request.GetUsers))
            return;
        objectPlayCountBadge.SetActive(false);
        playCountWindow.SetValues(request.NewResponse!);
        Prepared(playCountWindow).Show();
    }

    private void OpenPasscodeSetting()
    {
        var gate = popups.parentalGatePopup;
        gate.ShowWithBackKey();
        gate.OnClickedPasscodeSetting();
        // Closing the gate and passing it end alike: it hides, and the hub is there as before.
        gate.SetOnClickedCloseButton(gate.Hide);
        gate.SetOnCorrected(gate.Hide);
    }

    private void OpenKitPage()
    {
        Retire(tovarinBannerOneTimeBadge, PlayerPrefsKey.ENABLE_TOVARIN_BANNER_ONETIME_BADGE);
        AnalyticsManager.Instance?.LogEvent("on_clicked_tovarin_banner");
        OutsidePage.Kit.Open();
    }

    private void OpenGoods()
    {
        Retire(goodsBannerOneTimeBadge, PlayerPrefsKey.ENABLE_GOODS_BANNER_ONETIME_BADGE);
        goodsPopup.SetOnClickedCloseButton(goodsPopup.Hide);
        goodsPopup.SetOnClickedGoodsShopDetail(() =>
        {
            AnalyticsManager.Instance?.LogEvent(AnalyticsActions.ON_CLICKED_GOODS_SHOP);
            OutsidePage.GoodsShop.Open();
        });
        goodsPopup.ShowWithBackKey();
        AnalyticsManager.Instance?.LogEvent(AnalyticsActions.ON_CLICKED_GOODS_BANNER);
    }

    /// <summary>
    /// ShowEntriesOfLanguage reads the same key, so hiding the badge without storing 1 would last
    /// only until its next call.
    /// </summary>
    private static void Retire(Node badge, string key)
    {
        Preferences.Set(key, 1);
        Preferences.Save();
        badge.SetActive(false);
    }
}

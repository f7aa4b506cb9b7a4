using System.Globalization;
using Brelvox.Common;
using Brelvox.UI.OnBoarding;

namespace Brelvox.UI.Start;

/// <summary>
/// The first scene, and the one a failed request leads back to: it settles the language, asks the server what is new, and picks the title to
/// show.
/// </summary>
public sealed class StartPre : Component
{
    private const int FramesForServices = 120;

    private WarningPopup warningPopup = null!;
    private Node objectMiniLoading = null!;
    private bool hasCompletedCheckingUpdate;

    /// <summary>The first start takes the computer's language. Names that an earlier version stored are brought up to date.</summary>
    public static void SetDefaultLanguage()
    {
        var stored = Preferences.Text(PlayerPrefsKey.LOCALE, "NONE");
        var language = stored switch
        {
            "NONE" when Device.Language.StartsWith("zh", StringComparison.Ordinal) => "Chinese",
            "NONE" when Device.Language.StartsWith("ja", StringComparison.Ordinal) => "Japanese",
            "NONE" or "en_US" => "English",
            "ja_JP" => "Japanese",
            "zh_CN" => "Chinese",
            _ => stored,
        };
        Preferences.Set(PlayerPrefsKey.LOCALE, language);
        LocalText.Language = LocalText.LanguageOfThisRun ?? language;
    }

    /// <summary>The sky and the game's name, in the player's language.</summary>
    internal static void BuildFirstPicture(Node parent)
    {
        SetDefaultLanguage();
        Scenery.Sky(parent);
        TitleArt.Logo(parent, new Vector2(0, 60));
    }

    protected override void OnCreated()
    {
        // It settles the language, so it comes before any text is looked up, those of the veils too.
        BuildFirstPicture(Node);
        _ = ServicesInitializer.Instance;
        objectMiniLoading = Scenery.MiniLoading(Node);
        warningPopup = WarningPopup.Create(Node);
    }

    protected override void OnStart() => Run(Boot);

    private async Task Boot()
    {
        AudioManager.Instance?.StopBGM();
        BackKey.Set(null);
        SceneLoader.Instance.HideAllLoading();
        SceneLoader.Instance.ClearPreviousSceneList();
        // An onboarding that was broken off must be able to begin again.
        OpeningStateManager.Instance?.SetState(OpeningState.None);

        var check = new CheckUpdateResponse();
        if (!await check.GetContents())
            return;
        CheckNewVersionApp(check.NewResponse!);
        await Wait.Until(() => hasCompletedCheckingUpdate);

        var init = new InitResponse();
        if (!await init.GetContents())
            return;
        PRStatus.SetBoxCampaign(init.NewResponse!.boxcampaign);

        if (!await new ContractResponse().GetBodies())
            return;
        if (!ServicesInitializer.IsDependenciesAvailable)
            await Wait.Frames(FramesForServices);

        // On an object that outlives this scene: nobody waits for the tables.
        SceneLoader.Instance.Run(() => MasterDataManager.Instance.InitializeAsync());
        SceneLoader.Instance.HideAllLoading();
        GoToNextScene();
    }

    private void CheckNewVersionApp(CheckUpdateResponse answer)
    {
        var isForced = answer.update == CheckUpdateResponse.UpdateStatus.Must;
        if (!isForced && answer.update != CheckUpdateResponse.UpdateStatus.Should)
        {
            hasCompletedCheckingUpdate = true;
            return;
        }
        var usual = LocalText.Get(
            isForced
                ? "スプラッシュ/新しいバージョンがあります。"
                : "スプラッシュ/新しいバージョンがあります。アップデートしますか？"
        );
        var later = isForced ? null : LocalText.Get("スプラッシュ/あとで");
        var update = Urls.StorePage == "" ? null : LocalText.Get("スプラッシュ/アップデート");
        warningPopup.SetValues(answer.message == "" ? usual : answer.message, later, update, true);
        warningPopup.SetOnClickedAllowButton(() => OutsideLink.Open(Urls.StorePage));
        warningPopup.SetOnClickedDenyButton(() =>
        {
            warningPopup.Hide();
            hasCompletedCheckingUpdate = true;
        });
        warningPopup.Show();
    }

    private void GoToNextScene()
    {
        objectMiniLoading.Destroy();
        if (AppLinksAction.EnabledLink() && AppLinksAction.BootFromLink())
            return;
        SceneLoader.Instance.LoadingGradient(
            true,
            0.3f,
            () =>
            {
                var isNew = !Preferences.Has(PlayerPrefsKey.HAS_ACCOUNT);
                if (isNew)
                    Preferences.Set(
                        PlayerPrefsKey.SIGNUP_TIME,
                        GameTime.LocalNow.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture)
                    );
                AnalyticsManager.Instance?.SetProperty("is_tutorial", $"{isNew}");
                AnalyticsManager.Instance?.SetProperty("is_first_sign_up_session", $"{isNew}");
                SceneLoader.Instance.Replace(isNew ? SceneName.SCENE_ONBOARDING : SceneName.SCENE_START, addToBackQueue: !isNew);
            }
        );
    }
}

public sealed class StartPreScene : ScreenTemplate
{
    public override string Name => SceneName.SCENE_STARTPRE;

    public override void Build(Node root) => root.Add<StartPre>();
}

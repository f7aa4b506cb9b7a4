/*
 * Sets up the contest scene and decides which contest screen fills it. OnCreated builds the layers
 * and the back button; StartAsync then resends an unsent report, fetches the contents, preloads
 * the game bundles and starts lifting the veil before Init runs. Init hands the chosen controller
 * the shared sky, the windows and one delegate for the birthday. That delegate leads back to
 * RegisterBirthday, which validates, saves and then shows the thanks.
 */
using static Brelvox.Models.RivozoraResponse;

namespace Brelvox.UI.Rivozora;

public sealed class RivozoraScene : ScreenTemplate
{
    public override string Name => SceneName.SCENE_RIVOZORA;

    public override void Build(Node root) => root.Add<Rivozora>();
}

/// <summary>The contest planet: it asks which contest is held and shows that one's screen. The birthday and the way out are the same for both.</summary>
public sealed class Rivozora : Component
{
    public const float VeilSeconds = 0.3f;

    private RivozoraResponse rivozoraResponse = new();
    /// <summary>
    /// Set in OnCreated, like the three fields below; Init and RegisterBirthday rely on that having
    /// run.
    /// </summary>
    private RivozoraBackgroundController backgroundController = null!;
    private CommonButtonController backButtonController = null!;
    private Node screen = null!;
    private ContestWindows windows = null!;

    public static void OnClickedBackButton()
    {
        // The handler is taken off the back key before the fade starts, so a second press during
        // the fade does not start another departure.
        BackKey.Set(null);
        WorldCupTopLocalState.ClearLastPlayedStage();
        SceneLoader.Instance.LoadingGradient(true, VeilSeconds, SceneLoader.Instance.GoBackToPreviousScene);
    }

    protected override void OnCreated()
    {
        backgroundController = RivozoraBackgroundController.Create(Node);
        screen = Make.Cover(Node, "screen");
        // Made without an action: Init supplies it once the contents are there.
        backButtonController = Make.BackButton(Node, null).Node.Add<CommonButtonController>();
        windows = new ContestWindows(Make.Cover(Node, "windows"));
        AudioManager.Instance?.PlayBGM(AudioName.BGM_WORLDCUP_TOP);
        BackKey.Set(null);
    }

    protected override void OnStart() => Run(StartAsync);

    private async Task StartAsync()
    {
        // The contents are requested only after the resend has returned true. If either call
        // returns false, nothing below runs and no contest screen is built.
        if (!await UnsentReport.OfContest.SendAgain() || !await rivozoraResponse.GetRivozoraContents())
            return;
        // The first object only carried the request; from here on the field holds the reply that
        // Init reads.
        rivozoraResponse = rivozoraResponse.NewResponse!;
        var scenes = SceneLoader.Instance;
        await scenes.PreLoadAssetBundleGames(rivozoraResponse.GetAllQTypes());
        scenes.HideAssetBundleLoader();
        scenes.LoadingGradient(false, VeilSeconds);
        Init();
    }

    private void Init()
    {
        // Both ways back are set before the reply is checked, so the child can still leave when
        // the user or the contest is missing.
        BackKey.Set(OnClickedBackButton);
        backButtonController.SetClickedOwn(OnClickedBackButton);
        backgroundController.Apply(rivozoraResponse.taikai?.type ?? default);
        if (rivozoraResponse is not { user: { } user, taikai: { } taikai })
        {
            Log.Warn("The contest planet's reply lacks the child or the contest.");
            return;
        }
        // The ids are bound here, so the birthday form needs to know nothing but year, month and
        // callback.
        BirthdaySubmit submit = (year, month, callback) =>
            Run(() => RegisterBirthday(user.user_id, user.partner_id, year, month, callback));
        switch (taikai.type)
        {
            case Taikai.Type.WorldCup:
                new WorldCupTopController(screen, backgroundController.Sky, windows).Show(
                    user,
                    taikai,
                    rivozoraResponse.date,
                    submit
                );
                break;
            case Taikai.Type.Monthly:
                // A stage remembered from a world cup is dropped here, as a monthly contest has no
                // use for it.
                WorldCupTopLocalState.ClearLastPlayedStage();
                new MonthlyTopController(screen, backgroundController.Sky, windows).Show(
                    user,
                    taikai,
                    rivozoraResponse.date,
                    submit
                );
                break;
        }
    }

    /// <param name="callback">Runs when the child has closed the thanks.</param>
    private async Task RegisterBirthday(int userId, int partnerId, string birthYear, string birthMonth, Action? callback)
    {
        if (!ValidateBirthday(partnerId, birthYear, birthMonth))
            return;
        // The form asks for no day, so the first of the month is sent: 2015 and 04 become
        // 2015-04-01.
        if (!await BlackFader.During(() => new UsersResponse().EditBirthday(userId, $"{birthYear}-{birthMonth}-01")))
            return;
        windows.PartnerMessage.Show(partnerId, [LocalText.Get("diziz/ワールドカップ/誕生日登録完了メッセージ")]);
        // Assigned even when null, so that a callback from an earlier message does not stay on the
        // shared window.
        windows.PartnerMessage.onPopupClosed = callback;
    }

    private bool ValidateBirthday(int partnerId, string birthYear, string birthMonth)
    {
        var (isValid, message) = Validator.ValidateBirthday(birthYear, birthMonth, null, allowedAllEmpty: false);
        if (!isValid)
            windows.PartnerMessage.Show(partnerId, [message]);
        return isValid;
    }
}

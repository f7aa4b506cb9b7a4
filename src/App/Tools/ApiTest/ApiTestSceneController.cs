using Brelvox.HTTP;

namespace Brelvox.ApiTest;

/// <summary>Owns the data and the services of the API test scene. While it is there, this device knows only the developers' account.</summary>
public sealed class ApiTestSceneController : Component, ApiTestExecutionService.IHost
{
    private readonly ApiTestSessionService sessionService;
    private readonly ApiTestExecutionService executionService;
    private ApiTestSceneView sceneView = null!;
    private WWWManager? requests;
    private Action? bringBackPreferences;

    public ApiTestSceneController()
    {
        sessionService = new ApiTestSessionService(Context, State, SelectUser);
        executionService = new ApiTestExecutionService(
            this,
            sessionService,
            new GameplayApiTestHarness(sessionService, Context, SelectUser)
        );
    }

    public ApiTestContext Context { get; } = new();

    public ApiTestSceneState State { get; } = new();

    public IReadOnlyList<ApiTestCaseDefinition> Cases { get; private set; } = [];

    public Dictionary<string, ApiTestResult> Results { get; } = [];

    /// <summary>Nothing new begins now.</summary>
    public bool IsBusy => State.IsRunning || State.IsStopping;

    public BaseResponse.UserInfo? SelectedTargetUser => sessionService.GetSelectedTargetUser();

    public void RequestValidateSession() => RunAlone(() => sessionService.ValidateSessionRoutine(updateStatusLine: true));

    public void RequestDiscoverContext() => RunAlone(() => sessionService.DiscoverContextRoutine(updateStatusLine: true));

    public void RequestRunSuite(ApiTestSuite suite) => Run(() => executionService.RunSuiteRoutine(suite, isRunAll: false));

    public void RequestRunFullAuto() => Run(executionService.RunFullRoutine);

    public void RequestRunSingleCase(ApiTestCaseDefinition? testCase)
    {
        if (testCase is not null)
            Run(() => executionService.RunSingleCaseRoutine(testCase));
    }

    /// <summary>A run ends its case and clears up first: cut off, it would leave its sandbox user behind.</summary>
    public void ResetContext()
    {
        if (State.IsStopping)
            return;
        State.IsStopping = true;
        Run(async () =>
        {
            await Wait.Until(() => !State.IsRunning);
            WWWManager.Instance.EnableApiTestMode();
            // An earlier run may have failed to delete its user, and this is the last that knows of it.
            await sessionService.CleanupTargetUserRoutine();
            sessionService.ResetContext();
            executionService.ResetResultState();
            State.StatusLine = "Context reset.";
            State.IsStopping = false;
        });
    }

    public void SelectUser(BaseResponse.UserInfo? user)
    {
        if (user is null)
            return;
        Context.ActiveUser = user;
        BaseResponse.SetCurrentUserInfo(user);
    }

    public void ReloadCatalog()
    {
        Cases = ApiTestCatalog.Load();
        Results.Clear();
        executionService.ResetResultState();
        State.SelectedCaseKey = Cases.Count > 0 ? Cases[0].UniqueKey : "";
    }

    protected override void OnCreated()
    {
        ReloadCatalog();
        sceneView = new ApiTestSceneView(this);
        SceneLoader.Instance.HideAllLoading();
    }

    protected override void OnEnabled()
    {
        requests = WWWManager.Instance;
        requests.EnableApiTestMode();
        UseTestAccount();
    }

    protected override void OnDisabled()
    {
        requests.OrNull()?.DisableApiTestMode();
        bringBackPreferences?.Invoke();
    }

    protected override void OnLateFrame() => sceneView.Draw();

    private void UseTestAccount()
    {
        bringBackPreferences = Preferences.SetAside();
        Preferences.Set(PlayerPrefsKey.LOCALE, LocalText.Language);
        if (SignUpResponse.TestAccount is not { Length: > 0 } account)
            return;
        Preferences.Set(PlayerPrefsKey.ACCOUNT_ID, account);
        Preferences.Set(PlayerPrefsKey.DEVICE_ID, account);
    }

    /// <summary>Counts as a run: a case is judged by the last request, so nothing else may send beside it.</summary>
    private void RunAlone(Func<Task> steps)
    {
        if (IsBusy)
            return;
        State.IsRunning = true;
        Run(async () =>
        {
            try
            {
                await steps();
            }
            finally
            {
                State.IsRunning = false;
            }
        });
    }
}

namespace Brelvox.Managers;

/// <summary>The one way from scene to scene, with a back stack and the veils that cover changes, requests and the start of a game.</summary>
public sealed class SceneLoader : OldSingletonComponent<SceneLoader>
{
    private const string defaultScene = SceneName.SCENE_STARTPRE;
    private const double LongAwayMinutes = 60;

    private readonly List<string> previousScenesList = [];
    private DateTime? dtNowPause;
    private DateTime lastFrameAt = GameTime.LocalNow;
    private Routine? waitsBehindBlack;
    private GradientFader gradient = null!;
    private BlackFader black = null!;
    private CountdownFader countdown = null!;
    private DungeonFader dungeonCountdown = null!;
    private WorldCupCountdownFader worldCupCountdown = null!;
    private MonthlyCountdownFader monthlyCountdown = null!;
    private VazirorerezCountdownFader vazirorerezCountdown = null!;
    private RedConnectingFader redConnecting = null!;
    private AssetBundleDownloadingFader assetBundleDownloading = null!;

    /// <summary>The black veil is up.</summary>
    public bool IsWaitingForServer { get; private set; }

    /// <summary>Bottom first.</summary>
    public IReadOnlyList<string> PreviousScenes => previousScenesList;

    public void Replace(string sceneName, bool addToBackQueue)
    {
        sceneName = Edition.SceneFor(sceneName);
        if (Scenes.Load(sceneName) && addToBackQueue)
            previousScenesList.Add(sceneName);
    }

    /// <summary>For the scenes that were made for download. They are all on this computer.</summary>
    /// <returns>False when there is no such scene: nothing changes then.</returns>
    public bool ReplaceAB(string sceneName, bool addToBackQueue)
    {
        if (!Scenes.Exists(sceneName))
            return false;
        Replace(sceneName, addToBackQueue);
        return true;
    }

    public void GoBackToPreviousScene()
    {
        if (previousScenesList.Count < 2)
        {
            Replace(defaultScene, false);
            return;
        }
        if (Scenes.Load(previousScenesList[^2]))
            previousScenesList.RemoveAt(previousScenesList.Count - 1);
    }

    /// <summary>Back to the scene that opened this one, whether this one was put on the back stack or not.</summary>
    public void ReturnToOpener()
    {
        if (previousScenesList is [.., var top] && top != Scenes.Current)
            Scenes.Load(top);
        else
            GoBackToPreviousScene();
    }

    /// <summary>Lays a scene over the present one, unless it is there already. It goes with the next change of scene.</summary>
    public void Hover(string sceneName)
    {
        if (sceneName != Scenes.Current && World.Current.Scene.Child(sceneName) is null)
            Scenes.Find(sceneName)?.Invoke(Make.Cover(World.Current.Scene, sceneName));
    }

    /// <summary>Takes away what <see cref="Hover"/> has laid over the scene.</summary>
    public void Dispose(string sceneName) => World.Current.Scene.Child(sceneName)?.Destroy();

    public void AddToPreviousSceneList(string sceneName) => previousScenesList.Add(sceneName);

    public void ClearPreviousSceneList() => previousScenesList.Clear();

    public string GetActiveScecneName() => Scenes.Current;

    public void LoadingGradient(bool active, float duration, Action? action = null)
    {
        if (active)
            gradient.Show(duration, action);
        else
            gradient.Hide(duration, action);
    }

    /// <summary>For a screen that is ready while the gradient veil still fades. The next veil stops taps again.</summary>
    public void LetTapsThroughGradient() => gradient.Node.Group().CatchesPointer = false;

    public void LoadingBlack(bool active, float duration, Action? action = null)
    {
        IsWaitingForServer = active;
        waitsBehindBlack = active ? Routine.Current : null;
        if (active)
            black.Show(duration, action);
        else
            black.Hide(duration, action);
    }

    public void LoadingCountdown(bool active, int kindIndex, Action? action = null)
    {
        if (active)
            countdown.Show(kindIndex, action);
        else
            countdown.Hide(action);
    }

    public void LoadingDungeonCountdown(bool active, Action? onFinished = null)
    {
        if (active)
            dungeonCountdown.Show(onFinished);
        else
            dungeonCountdown.Hide(onFinished);
    }

    public void LoadingWorldCupCountdown(bool active, Stage stage, float duration, Action? action = null)
    {
        if (active)
            worldCupCountdown.Show(duration, stage, action);
        else
            worldCupCountdown.Hide(action);
    }

    public void LoadingMonthlyCountdown(bool active, float duration, Action? action = null)
    {
        if (active)
            monthlyCountdown.Show(duration, action);
        else
            monthlyCountdown.Hide(action);
    }

    public void LoadingVazirorerezCountdown(bool active)
    {
        if (active)
            vazirorerezCountdown.Show();
        else
            vazirorerezCountdown.Hide();
    }

    public void LoadingRedConnecting(bool active, float duration, Action? action = null)
    {
        if (active)
            redConnecting.Show(duration, action);
        else
            redConnecting.Hide(duration, action);
    }

    public void ShowAssetBundleLoader() => assetBundleDownloading.Show();

    public void HideAssetBundleLoader()
    {
        if (assetBundleDownloading.IsSeen)
            gradient.HideRocket();
        assetBundleDownloading.Hide();
    }

    public void UpdateDownloadingProgress(float progress) => assetBundleDownloading.ProgressUpdate(progress, 0, 0);

    /// <summary>All but the dungeon's and the weekly content's, which end by themselves.</summary>
    public void HideAllLoading()
    {
        LoadingGradient(false, 0);
        LoadingBlack(false, 0);
        LoadingCountdown(false, 0);
        LoadingWorldCupCountdown(false, default, 0);
        LoadingMonthlyCountdown(false, 0);
        LoadingRedConnecting(false, 0);
        HideAssetBundleLoader();
    }

    public void LoadAssetBundleScene(string sceneName) => Run(() => assetBundleDownloading.LoadAssetBundleScene(sceneName));

    public Task PreLoadAssetBundleGames(string[] qtypes) => assetBundleDownloading.PreloadGames(qtypes);

    protected override void Init()
    {
        base.Init();
        Node.AnchorMin = Vector2.Zero;
        Node.AnchorMax = Vector2.One;
        // Of a computer that slept the game hears only when it wakes.
        World.Current.WentToBackground += () => dtNowPause = lastFrameAt;
        World.Current.CameToForeground += ComeBack;
        World.Current.SceneChanging += DropVeilsOfPlay;
        var canvas = Make.Cover(Node, "LoadingCanvas");
        gradient = New<GradientFader>(canvas);
        countdown = New<CountdownFader>(canvas);
        dungeonCountdown = New<DungeonFader>(canvas);
        worldCupCountdown = New<WorldCupCountdownFader>(canvas);
        monthlyCountdown = New<MonthlyCountdownFader>(canvas);
        vazirorerezCountdown = New<VazirorerezCountdownFader>(canvas);
        assetBundleDownloading = New<AssetBundleDownloadingFader>(canvas);
        redConnecting = New<RedConnectingFader>(canvas);
        black = New<BlackFader>(canvas);
    }

    protected override void OnFrame()
    {
        lastFrameAt = GameTime.LocalNow;
        // A window that closes takes its routines along, also the one that was to lift the veil.
        if (waitsBehindBlack is { WasStopped: true })
            LoadingBlack(false, 0);
    }

    /// <summary>A play lifts the veil under which it begins. When something else led away before it stood, nobody else would.</summary>
    private void DropVeilsOfPlay()
    {
        if (SceneName.IsPlay(Scenes.Current))
            return;
        LoadingCountdown(false, 0);
        LoadingDungeonCountdown(false);
        LoadingWorldCupCountdown(false, default, 0);
        LoadingMonthlyCountdown(false, 0);
        LoadingVazirorerezCountdown(false);
    }

    private static T New<T>(Node canvas)
        where T : Veil, new()
    {
        var node = Make.Cover(canvas, typeof(T).Name);
        var veil = node.Add<T>();
        node.SetActive(false);
        return veil;
    }

    /// <summary>After an hour away everything may have changed; only a play in the game scene goes on.</summary>
    private void ComeBack()
    {
        var away = dtNowPause is { } since ? (GameTime.LocalNow - since).TotalMinutes : 0;
        dtNowPause = null;
        if (away >= LongAwayMinutes && Scenes.Current != SceneName.SCENE_GAME)
            Replace(defaultScene, true);
    }
}

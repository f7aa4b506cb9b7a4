using Brelvox.Engine.Time;
using Brelvox.UI.Menu;
using Brelvox.UI.Zuvaruvide;
using R3;

namespace Brelvox.UI.GamePlanets;

/// <summary>A planet full of games: a tile for each, the way into a play, and what the child sees on coming back.</summary>
public abstract class GamePlanet : Component
{
    private const int MostReloads = 3;

    /// <summary>A game just added, which pops in after the scene has been loaded anew.</summary>
    private static readonly Dictionary<int, string> Selected = [];
    private static int reloads;

    private GameSelectionView gameSelectionView = null!;
    private GameDecisionView gameDecisionView = null!;
    private StageSelectWindow stageSelectWindow = null!;
    private NoLifePopup noLifePopup = null!;
    private NormalResultNoAnimPopup resultPopup = null!;
    private Label textDateBoard = null!;
    private PlayerStatus playerStatus = null!;
    private CancellationTokenSource life = new();

    protected GameGridController gameGridController = null!;
    protected CanvasGroup gameGridCanvasGroup = null!;
    protected ZuvaruvideResponse response = new();

    /// <summary>As in the server's routes.</summary>
    protected abstract int PlanetId { get; }
    protected abstract string SceneOfPlanet { get; }
    protected abstract string Music { get; }

    /// <summary>With more games the tile to choose a further one goes away.</summary>
    protected abstract int MostGamesForChoice { get; }

    protected bool IsInTutorial => TutorialStatus.Progress != TutorialStatus.Status.None;

    public bool HasNoLife() => response.user is not { } user || !Lives.HasLife(user.life, user.is_week_limit, user.week_life);

    public void OnClickedBackButton() => SceneLoader.Instance.LoadingGradient(true, 0.3f, SceneLoader.Instance.GoBackToPreviousScene);

    protected abstract void BuildScenery(Node root);

    /// <summary>After the planet is on screen and has celebrated. True when the scene is being left.</summary>
    protected virtual Task<bool> WelcomeAsync() => Task.FromResult(false);

    protected override void OnCreated()
    {
        BuildScenery(Node);
        var canvas = World.Current.CanvasSize;
        var columns = canvas.X >= 1700 ? 4 : 3;
        gameGridController = GameGridController.Create(Node, new Vector2(canvas.X - 100, 780), new Vector2(0, 10), columns);
        // Nine tiles in three columns are higher than the screen of a tablet.
        if (columns == 3) gameGridController.Node.Zoom = 0.88f;
        gameGridCanvasGroup = gameGridController.Node.Group();
        var board = Make.Picture(Node, "panels/header_bar", new Vector2(620, 92), new Vector2(0, 475));
        textDateBoard = Make.Text(board.Node, "", 44, new Vector2(560, 70));
        Make.RoundButton(Node, "white", "back", 116, new Vector2(-canvas.X / 2 + 95, 475), OnClickedBackButton, SEType.Cancel);
        playerStatus = PlayerStatus.Create(Node);
        gameSelectionView = GameSelectionView.Create(Node);
        gameDecisionView = GameDecisionView.Create(Node);
        stageSelectWindow = StageSelectWindow.Create(Node);
        resultPopup = NormalResultNoAnimPopup.Create(Node);
        noLifePopup = NoLifePopup.Create(Node);
        AudioManager.Instance?.PlayBGM(Music, 0, AudioManager.BGM_FADE_SPEED_RATE_HIGH);
        AndroidEscapeKeyHandler.Instance.SetOnEscape(null);
    }

    protected override void OnStart() => Run(StartAsync);

    protected override void OnDestroyed() => life.Cancel();

    private async Task StartAsync()
    {
        if (IsInTutorial) BlockGrid(3);
        var model = new ZuvaruvideResponse();
        if (!await model.GetPlanetContents(PlanetId)) return;
        response = model.NewResponse!;
        if (response.contents.Length == 0 && PlanetId == 1)
        {
            await FillEmptyPlanet();
            return;
        }
        reloads = 0;
        var scenes = SceneLoader.Instance;
        await scenes.PreLoadAssetBundleGames(response.GetAllQTypes());
        scenes.HideAssetBundleLoader();
        var uncovered = false;
        scenes.LoadingGradient(false, 0.3f, () => uncovered = true);
        AnalyticsManager.Instance?.SetProperty("star", $"{response.user?.star ?? 0}");
        Fill();
        await Wait.Until(() => uncovered);
        await PlayStageClearAnimation();
        await PlayGameSelectedAnimation();
        if (await WelcomeAsync() || !Launch.IsExpedition) return;
        scenes.LoadingGradient(true, 0.3f, () => scenes.Replace(SceneName.SCENE_LAUNCH, false));
    }

    /// <summary>The menu's request brings the first games. A planet that stays empty leads back instead of loading for ever.</summary>
    private async Task FillEmptyPlanet()
    {
        if (!await new SpaceResponse().GetContents()) return;
        var scenes = SceneLoader.Instance;
        if (++reloads < MostReloads)
        {
            scenes.Replace(SceneOfPlanet, false);
            return;
        }
        reloads = 0;
        scenes.HideAllLoading();
        var report = ReportPopup.Create(Node);
        report.SetValues(LocalText.Get("ジンドトピア/ゲームがない"), null, false);
        report.SetOnClickedCloseButton(OnClickedBackButton);
        report.Show();
    }

    private void Fill()
    {
        AndroidEscapeKeyHandler.Instance.SetOnEscape(OnClickedBackButton);
        textDateBoard.Text = LocalText.Get("ジンドトピア/{0}のもんだい", Converter.ConvertDateFormat(response.date, true, true));
        if (response.user is { } user)
        {
            playerStatus.SetValues(user);
            playerStatus.Show(false);
        }
        gameGridController.Clear();
        var cleared = ClearedGame.Peek(PlanetId == 2)?.Qtype;
        Selected.TryGetValue(PlanetId, out var selected);
        foreach (var content in response.contents)
        {
            gameGridController.AddGameElement(content, content.q_type == cleared, () =>
            {
                BlockGrid(1);
                OnSelectedGame(content);
            });
            if (content.q_type == selected) gameGridController.GetGameElementsDir()[content.q_type].ToZeroScale();
        }
        PrepareGameSelection();
    }

    private void PrepareGameSelection()
    {
        if (response.contents.Length == 0) return;
        if (response.contents.Length <= MostGamesForChoice)
            gameGridController.AddGameSelectionElement(false, () =>
            {
                BlockGrid(1);
                ShowGameSelectionView();
            });
        gameSelectionView.Initialize(response.content_candidates);
        var token = life.Token;
        gameSelectionView.OnCloseAsObservable.Subscribe(_ => Run(() => gameSelectionView.HideAsync(token)));
        gameSelectionView.OnGameSelectAsObservable.Subscribe(content =>
        {
            if (!content.can_play) return;
            gameDecisionView.Initialize(content);
            Run(() => gameDecisionView.ShowAsync(token));
        });
        gameDecisionView.OnCloseAsObservable.Subscribe(_ => Run(() => gameDecisionView.HideAsync(token)));
        gameDecisionView.OnGameDecideAsObservable.Subscribe(content => Run(() => PostSelectionGameRoutine(content.q_type)));
    }

    private async Task PostSelectionGameRoutine(string qtype)
    {
        var scenes = SceneLoader.Instance;
        scenes.LoadingGradient(true, 0.3f);
        // A cancelled request has led the child elsewhere.
        if (!await response.PostSelectionContent(qtype)) return;
        Selected[PlanetId] = qtype;
        scenes.Replace(SceneOfPlanet, false);
    }

    private void OnSelectedGame(ZuvaruvideResponse.Content content)
    {
        if (!string.IsNullOrEmpty(content.played?.q_type)) ShowResultView(content.played);
        else if (HasNoLife()) ShowNoLifePopup();
        else ShowStageSelectView(content);
    }

    private void ShowGameSelectionView() => Run(() => gameSelectionView.ShowAsync(life.Token));

    private void ShowResultView(ZuvaruvideResponse.PlayData playData)
    {
        resultPopup.Show();
        resultPopup.SetValues(playData);
        resultPopup.SetOnPopupOpened(() => AndroidEscapeKeyHandler.Instance.SetOnEscape(resultPopup.Hide));
        resultPopup.SetOnPopupClosed(GiveBackKeyBack);
    }

    private void ShowNoLifePopup()
    {
        noLifePopup.Show();
        noLifePopup.SetValues(response.user?.partner_id ?? 1, response.user?.week_life ?? 1, noLifePopup.Hide);
        noLifePopup.SetOnPopupOpened(() => AndroidEscapeKeyHandler.Instance.SetOnEscape(noLifePopup.Hide));
        noLifePopup.SetOnPopupClosed(() => AndroidEscapeKeyHandler.Instance.SetOnEscape(OnClickedBackButton));
    }

    private void ShowStageSelectView(ZuvaruvideResponse.Content content)
    {
        var user = response.user!;
        stageSelectWindow.SetValues(content.q_type, content.kind, content.stages, user.life, user.is_week_limit, user.week_life, BaseResponse.IsLefty);
        stageSelectWindow.SetClickedBackButton(stageSelectWindow.Hide);
        stageSelectWindow.SetOnWindowOpened(() => AndroidEscapeKeyHandler.Instance.SetOnEscape(stageSelectWindow.Hide));
        stageSelectWindow.SetOnWindowClosed(GiveBackKeyBack);
        stageSelectWindow.Show();
    }

    private void GiveBackKeyBack() => AndroidEscapeKeyHandler.Instance.SetOnEscape(IsInTutorial ? null : OnClickedBackButton);

    private void BlockGrid(double seconds)
    {
        gameGridCanvasGroup.CatchesPointer = false;
        After(seconds, () => gameGridCanvasGroup.CatchesPointer = true);
    }

    /// <summary>The game just played shows its new stars; all others step back meanwhile.</summary>
    private async Task PlayStageClearAnimation()
    {
        if (ClearedGame.Take(PlanetId == 2) is not { } cleared) return;
        await Wait.Frame();
        var screen = Node.Group();
        screen.CatchesPointer = false;
        var tiles = gameGridController.GetGameElementsDir();
        if (response.contents.FirstOrDefault(content => content.q_type == cleared.Qtype) is { } content && tiles.TryGetValue(cleared.Qtype, out var played))
        {
            var others = tiles.Values.Where(tile => tile != played).ToList();
            others.ForEach(tile => tile.ToDark(0.5f));
            await Wait.Seconds(0.5);
            await played.PlayAppealAnimation();
            await Wait.Seconds(0.3);
            for (var i = 0; i < cleared.Stars; i++)
            {
                played.PlayStarAnimation(i, 0.4f);
                await Wait.Seconds(0.3);
            }
            if (cleared.Stars != 3) await Wait.Seconds(0.2);
            else if (content.stages.Length == (int)cleared.Stage) await played.PlayCompletedAnimation();
            else await played.PlayStageClearAnimation();
            played.ToDark(0.5f, force: true);
            others.ForEach(tile => tile.ToNatural(0.25f));
            await Wait.Seconds(0.25);
        }
        screen.CatchesPointer = true;
    }

    private async Task PlayGameSelectedAnimation()
    {
        if (!Selected.TryGetValue(PlanetId, out var qtype) || !gameGridController.GetGameElementsDir().TryGetValue(qtype, out var tile)) return;
        await tile.PlaySelectedAnimation();
        Selected.Remove(PlanetId);
    }
}

namespace Brelvox.UI;

/// <summary>Where a play is started from a planet: the game, its stages, and the lives.</summary>
public sealed class StageSelectWindow : Component
{
    private GrowingWindow window = null!;
    private GameCard card = null!;
    private StageGridController stageGridController = null!;
    private LifeDisplay lives = null!;

    public Action? onClickedBackButton { get; set; }
    public Action? onWindowClosed { get; set; }
    public Action? onWindowOpened { get; set; }
    public bool isFreePlay { get; set; }

    public static StageSelectWindow Create(Node parent)
    {
        var node = Make.Cover(parent, "StageSelectWindow");
        var window = node.Add<StageSelectWindow>();
        node.SetActive(false);
        return window;
    }

    public static bool HasLife(IReadOnlyList<int> lifeStatuses, bool isWeekLimit, int weekLife) =>
        Lives.HasLife(lifeStatuses, isWeekLimit, weekLife);

    public void SetValues(
        string qtype,
        string kind,
        IReadOnlyList<ZuvaruvideResponse.Stage> stages,
        IReadOnlyList<int> lifeStatuses,
        bool isWeekLimit,
        int weekLife,
        bool isLefty
    )
    {
        isFreePlay = false;
        card.Set(qtype, ZuvaruvideResponse.Content.GetKindIndex(kind));
        stageGridController.SetStages(
            stages,
            stage =>
                OnSelectedStage(
                    qtype,
                    kind,
                    stage.number,
                    stage.is_locked,
                    stage.can_play,
                    lifeStatuses,
                    isWeekLimit,
                    weekLife,
                    isLefty
                )
        );
        lives.Set(lifeStatuses, isWeekLimit, weekLife);
    }

    public void Show()
    {
        var opening = window.Open();
        Node.SetActive(true);
        opening.OnComplete(() =>
        {
            card.ShowPreview();
            onWindowOpened?.Invoke();
        });
    }

    public void Hide() =>
        window
            .Close()
            .OnStart(card.HidePreview)
            .OnEnd(() =>
            {
                Node.SetActive(false);
                onWindowClosed?.Invoke();
            });

    public void SetClickedBackButton(Action? action) => onClickedBackButton = action;

    public void SetOnWindowOpened(Action? action) => onWindowOpened = action;

    public void SetOnWindowClosed(Action? action) => onWindowClosed = action;

    public void OnClicledBackButton() => onClickedBackButton?.Invoke();

    public void OnSelectedStage(
        string qtype,
        string kind,
        int stageNum,
        bool isLocked,
        bool canPlay,
        IReadOnlyList<int> lifeStatuses,
        bool isWeekLimit,
        int weekLife,
        bool isLefty
    )
    {
        if (isLocked || !canPlay || !HasLife(lifeStatuses, isWeekLimit, weekLife))
            return;
        TutorialReports.GameStarted(qtype);
        AnalyticsManager.Instance?.LogSelectContent(Scenes.Current == SceneName.SCENE_PREMIUM ? "premium" : "zuvaruvide", qtype);
        // It goes on covering the planet, whose buttons must not take a tap either.
        Node.Group().Interactable = false;
        var kindIndex = ZuvaruvideResponse.Content.GetKindIndex(kind);
        card.LeaveForPlay()
            .OnComplete(() =>
            {
                BaseResponse.CountStarsFromNow();
                GameLoader.SetGame(qtype, (Stage)stageNum, isLefty, isFreePlay);
                GameLoader.SetCourseIndex(kindIndex);
                SceneLoader.Instance.LoadingCountdown(true, kindIndex);
                SceneLoader.Instance.Replace(SceneName.SCENE_GAME, false);
            });
    }

    protected override void OnCreated()
    {
        window = new GrowingWindow(Node);
        card = new GameCard(window.Content, OnClicledBackButton);
        stageGridController = StageGridController.Create(card.Footer, new Vector2(0, 15));
        var corner = Make.Picture(
            card.Main,
            "panels/header_bar",
            new Vector2(270, 100),
            new Vector2(window.Content.Size.X / 2 - 165, 455)
        ).Node;
        lives = new LifeDisplay(corner, 70, Vector2.Zero);
    }
}

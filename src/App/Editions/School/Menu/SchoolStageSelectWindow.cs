using DataController.Sql;

namespace Brelvox.UI.School;

/// <summary>Where a play is started in a school or the kids' store: the game, and all its stages with the stars of the child's profile.</summary>
public sealed class SchoolStageSelectWindow : Component
{
    /// <summary>Gives a school's plays their colour.</summary>
    private const int CourseIndex = 1;

    private const int NeverPlayed = -1;

    private GrowingWindow window = null!;
    private GameCard card = null!;
    private Node stageGridTransform = null!;

    public Action? onClickedBackButton { get; set; }
    public Action? onWindowClosed { get; set; }
    public Action? onWindowOpened { get; set; }

    public static SchoolStageSelectWindow Create(Node parent)
    {
        var node = Make.Cover(parent, nameof(SchoolStageSelectWindow));
        node.SetActive(false);
        return node.Add<SchoolStageSelectWindow>();
    }

    public void Show(string qtype, int stageCount, ClassType type, bool isLefty)
    {
        Node.SetActive(true);
        Node.Group().Interactable = false;
        card.Set(qtype, CourseIndex);
        stageGridTransform.DestroyChildren();
        for (var number = 1; number <= stageCount; number++)
        {
            if (number > 1)
                Make.Picture(stageGridTransform, "panels/stage_line", new Vector2(84, 28));
            AddStage(qtype, number, type, isLefty);
        }
        window
            .Open()
            .OnComplete(() =>
            {
                Node.Group().Interactable = true;
                card.ShowPreview();
                onWindowOpened?.Invoke();
            });
    }

    /// <summary>Its back button and the back key close it. Afterwards the key does again what it does now.</summary>
    public void ShowWithBackKey(string qtype, int stageCount, ClassType type, bool isLefty)
    {
        if (Node.ActiveSelf)
            return;
        var backKeyAfter = AndroidEscapeKeyHandler.Instance.GetOnEscape();
        BackKey.Set(null);
        SetClickedBackButton(Hide);
        SetOnWindowOpened(() => BackKey.Set(Hide));
        SetOnWindowClosed(() => BackKey.Set(backKeyAfter));
        Show(qtype, stageCount, type, isLefty);
    }

    public void Hide()
    {
        Node.Group().Interactable = false;
        card.HidePreview();
        window
            .Close()
            .OnComplete(() =>
            {
                Node.SetActive(false);
                onWindowClosed?.Invoke();
            });
    }

    public void SetClickedBackButton(Action? action) => onClickedBackButton = action;

    public void SetOnWindowOpened(Action? action) => onWindowOpened = action;

    public void SetOnWindowClosed(Action? action) => onWindowClosed = action;

    public void OnClicledBackButton() => onClickedBackButton?.Invoke();

    protected override void OnCreated()
    {
        // While it grows and shrinks, the menu around it takes no taps either.
        Node.Add<HitArea>();
        window = new GrowingWindow(Node);
        card = new GameCard(window.Content, OnClicledBackButton);
        stageGridTransform = Make.Box(card.Footer, "stages", new Vector2(1400, 340), new Vector2(0, -4));
        stageGridTransform.Add(new RowLayout { Spacing = new Vector2(10, 0), Align = new Vector2(0.5f) });
    }

    private void AddStage(string qtype, int number, ClassType type, bool isLefty)
    {
        var stage = type == ClassType.Junior ? Stage.junior : (Stage)number;
        var best = SchoolProfile.Instance.BestScoreOfStage(qtype, stage) ?? NeverPlayed;
        var button = SchoolStageGridElement.Create(stageGridTransform);
        button.SetValues(number, stage, SqlGame.GetStarCount(stage, best));
        button.SetClickedOwn(() => StartGame(qtype, stage, type, isLefty));
    }

    private void StartGame(string qtype, Stage stage, ClassType type, bool isLefty)
    {
        Node.Group().Interactable = false;
        card.LeaveForPlay()
            .OnComplete(() =>
            {
                GameLoader.SetGame(qtype, stage, isLefty, isFree: false);
                GameLoader.SetCourseIndex(CourseIndex);
                SceneLoader.Instance.LoadingCountdown(true, CourseIndex);
                SceneLoader.Instance.Replace(type == ClassType.Monitor ? SceneName.SCENE_DEVELOP : SceneName.SCENE_GAME, false);
            });
    }
}

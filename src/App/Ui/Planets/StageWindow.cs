namespace Brelvox.UI;

/// <summary>
/// What all windows in which a play is started share: a game's card that grows over the whole screen, and the way into the play.
/// While it grows and shrinks, neither the window nor what lies below it takes taps.
/// </summary>
public abstract class StageWindow : Component
{
    private GrowingWindow window = null!;

    public Action? onClickedBackButton { get; set; }
    public Action? onWindowClosed { get; set; }
    public Action? onWindowOpened { get; set; }

    protected GameCard Card { get; private set; } = null!;

    public void SetClickedBackButton(Action? action) => onClickedBackButton = action;

    public void SetOnWindowOpened(Action? action) => onWindowOpened = action;

    public void SetOnWindowClosed(Action? action) => onWindowClosed = action;

    public void OnClicledBackButton() => onClickedBackButton?.Invoke();

    public void Show()
    {
        // This ends a closing that is still under way, which switches the window off.
        var opening = window.Open();
        Node.SetActive(true);
        Node.Group().Interactable = false;
        opening.OnComplete(() =>
        {
            Node.Group().Interactable = true;
            Card.ShowPreview();
            onWindowOpened?.Invoke();
        });
    }

    public void Hide()
    {
        Node.Group().Interactable = false;
        Card.HidePreview();
        window
            .Close()
            .OnEnd(() =>
            {
                // The screen below has its back button at the same place.
                World.Current.Pointer.IgnoreSecondClick();
                Node.SetActive(false);
                onWindowClosed?.Invoke();
            });
    }

    /// <summary>It starts closed.</summary>
    protected static T Create<T>(Node parent)
        where T : StageWindow, new()
    {
        var window = Make.Cover(parent, typeof(T).Name).Add<T>();
        window.Node.SetActive(false);
        return window;
    }

    /// <param name="courseIndex">Gives the play its colour.</param>
    protected void StartPlay(
        string qtype,
        Stage stage,
        int courseIndex,
        bool isLefty,
        bool isFree = false,
        string scene = SceneName.SCENE_GAME
    )
    {
        Node.Group().Interactable = false;
        Card.LeaveForPlay()
            .OnComplete(() =>
            {
                GameLoader.SetGame(qtype, stage, isLefty, isFree);
                GameLoader.SetCourseIndex(courseIndex);
                SceneLoader.Instance.LoadingCountdown(true, courseIndex);
                SceneLoader.Instance.Replace(scene, false);
            });
    }

    protected override void OnCreated()
    {
        Node.Add<HitArea>();
        window = new GrowingWindow(Node);
        Card = new GameCard(window.Content, OnClicledBackButton);
    }
}

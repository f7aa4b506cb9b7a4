using R3;

namespace Brelvox.UI;

/// <summary>One game that could be added, with a button to take it.</summary>
public sealed class GameDecisionView : Component
{
    private readonly Subject<ZuvaruvideResponse.Content> gameDecideSubject = new();
    private readonly Subject<Unit> closeSubject = new();
    private CanvasGroup cgMine = null!;
    private GrowingWindow window = null!;
    private GameCard card = null!;
    private StageGridController stageGridController = null!;
    private ZuvaruvideResponse.Content? shown;

    public Observable<ZuvaruvideResponse.Content> OnGameDecideAsObservable => gameDecideSubject;

    public Observable<Unit> OnCloseAsObservable => closeSubject;

    public static GameDecisionView Create(Node parent) => Make.Cover(parent, "GameDecisionView").Add<GameDecisionView>();

    public void Initialize(ZuvaruvideResponse.Content content)
    {
        shown = content;
        stageGridController.SetStages(content.q_type, content.stages, null);
        card.Set(content.q_type, ZuvaruvideResponse.Content.GetKindIndex(content.kind));
        SetVisible(false);
    }

    public async Task ShowAsync(CancellationToken token)
    {
        SetVisible(true);
        await window.Open();
        token.ThrowIfCancellationRequested();
        if (shown is not null) card.ShowPreview(shown.q_type);
    }

    public async Task HideAsync(CancellationToken token)
    {
        card.HidePreview();
        await window.Close();
        token.ThrowIfCancellationRequested();
        SetVisible(false);
    }

    public void OnDecideButtonClicked(ZuvaruvideResponse.Content content) => gameDecideSubject.OnNext(content);

    public void OnCloseButtonClicked() => closeSubject.OnNext(Unit.Default);

    protected override void OnCreated()
    {
        cgMine = Node.Group();
        window = new GrowingWindow(Node);
        card = new GameCard(Make.Box(window.Content, "card", window.Content.Size));
        Make.RoundButton(window.Content, "white", "back", 120, new Vector2(-window.Content.Size.X / 2 + 110, 450), OnCloseButtonClicked, SEType.Cancel);
        stageGridController = StageGridController.Create(window.Content, new Vector2(0, -170));
        Make.Button(window.Content, "orange", LocalText.Get("ジンドトピア/これにする"), new Vector2(560, 150), new Vector2(0, -415), () =>
        {
            if (shown is not null) OnDecideButtonClicked(shown);
        });
        SetVisible(false);
    }

    protected override void OnDestroyed()
    {
        gameDecideSubject.Dispose();
        closeSubject.Dispose();
    }

    private void SetVisible(bool visible) => (cgMine.Alpha, cgMine.CatchesPointer) = (visible ? 1 : 0, visible);
}

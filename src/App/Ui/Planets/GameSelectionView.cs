using R3;

namespace Brelvox.UI;

/// <summary>The games that can be added to a planet, in a list.</summary>
public sealed class GameSelectionView : Component
{
    private readonly Subject<ZuvaruvideResponse.Content> gameSelectSubject = new();
    private readonly Subject<Unit> closeSubject = new();
    private CanvasGroup cgMine = null!;
    private ScrollView scrollRect = null!;
    private Node cells = null!;

    public Observable<ZuvaruvideResponse.Content> OnGameSelectAsObservable => gameSelectSubject;

    public Observable<Unit> OnCloseAsObservable => closeSubject;

    public static GameSelectionView Create(Node parent) => Make.Cover(parent, "GameSelectionView").Add<GameSelectionView>();

    public void Initialize(IEnumerable<ZuvaruvideResponse.Content> contents)
    {
        cells.DestroyChildren();
        foreach (var content in contents)
        {
            var cell = Make.Box(cells, content.q_type, GameSelectionCellView.Size).Add<GameSelectionCellView>();
            cell.Initialize(content, () => OnCellClicked(content));
        }
        SetVisible(false);
    }

    public async Task ShowAsync(CancellationToken token)
    {
        scrollRect.VerticalPosition = 1;
        cgMine.CatchesPointer = true;
        await cgMine.FadeTo(1, 0.2f).From(0).Ease(Ease.Linear);
        token.ThrowIfCancellationRequested();
    }

    public async Task HideAsync(CancellationToken token)
    {
        await cgMine.FadeTo(0, 0.2f).From(1).Ease(Ease.Linear);
        token.ThrowIfCancellationRequested();
        cgMine.CatchesPointer = false;
    }

    public void OnCellClicked(ZuvaruvideResponse.Content content) => gameSelectSubject.OnNext(content);

    public void OnCloseButtonClicked() => closeSubject.OnNext(Unit.Default);

    protected override void OnCreated()
    {
        cgMine = Node.Group();
        var canvas = World.Current.CanvasSize;
        Make.Cover(Node, "sky").Add<Image>().Picture = Make.Art("scenery/sky");
        Make.Text(Node, LocalText.Get("ジンドトピア/どのゲームであそぶ"), 66, new Vector2(canvas.X - 400, 110), new Vector2(0, 455));
        Make.RoundButton(Node, "white", "back", 120, new Vector2(-canvas.X / 2 + 110, 455), OnCloseButtonClicked, SEType.Cancel);
        var view = Make.Box(Node, "list", new Vector2(canvas.X - 120, 880), new Vector2(0, -70));
        view.Add<ClipBox>();
        cells = new Node("cells", view) { Anchor = new Vector2(0.5f, 1), Pivot = new Vector2(0.5f, 1), Size = new Vector2(view.Size.X, 100) };
        var columns = Math.Max(2, (int)(view.Size.X / (GameSelectionCellView.Size.X + 40)));
        cells.Add<GridLayout>(grid => (grid.Columns, grid.Cell, grid.Spacing, grid.FitsHeight, grid.Align, grid.Padding) =
            (columns, GameSelectionCellView.Size, new Vector2(40, 36), true, new Vector2(0.5f, 1), new Vector4(0, 40, 0, 20)));
        scrollRect = view.Add<ScrollView>(scroll => scroll.Content = cells);
        SetVisible(false);
    }

    protected override void OnDestroyed()
    {
        gameSelectSubject.Dispose();
        closeSubject.Dispose();
    }

    private void SetVisible(bool visible) => (cgMine.Alpha, cgMine.CatchesPointer) = (visible ? 1 : 0, visible);
}

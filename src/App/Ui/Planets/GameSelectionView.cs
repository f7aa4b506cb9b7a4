using R3;

namespace Brelvox.UI;

/// <summary>The games that can be added to a planet, in a list.</summary>
public sealed class GameSelectionView : GameChoiceView
{
    private const float Gap = 40;

    private ScrollView scrollRect = null!;
    private Node cells = null!;

    public Observable<ZuvaruvideResponse.Content> OnGameSelectAsObservable => Chosen;

    public static GameSelectionView Create(Node parent) => Make.Cover(parent, "GameSelectionView").Add<GameSelectionView>();

    public void Initialize(IEnumerable<ZuvaruvideResponse.Content> contents)
    {
        cells.DestroyChildren();
        foreach (var (place, content) in contents.Index())
        {
            var cell = Make.Box(cells, $"candidate {place + 1}", GameTileFace.Size).Add<GameSelectionCellView>();
            cell.Initialize(content, () => OnCellClicked(content));
        }
        SetVisible(false);
    }

    public async Task ShowAsync(CancellationToken token)
    {
        scrollRect.VerticalPosition = 1;
        cgMine.CatchesPointer = true;
        await cgMine.FadeTo(1, 0.2f).From(0).Ease(Ease.Linear).Until(token);
    }

    public async Task HideAsync(CancellationToken token)
    {
        await cgMine.FadeTo(0, 0.2f).From(1).Ease(Ease.Linear).Until(token);
        cgMine.CatchesPointer = false;
    }

    public void OnCellClicked(ZuvaruvideResponse.Content content) => Chosen.OnNext(content);

    protected override void OnCreated()
    {
        var canvas = World.Current.CanvasSize;
        Make.Sky(Node);
        Make.Text(Node, LocalText.Get("ジンドトピア/どのゲームであそぶ"), 66, new Vector2(canvas.X - 400, 110), new Vector2(0, 455));
        Make.BackButton(Node, OnCloseButtonClicked);
        scrollRect = Make.Box(Node, "list", new Vector2(canvas.X - 120, 920), new Vector2(0, -80)).Add<ScrollView>();
        cells = scrollRect.Content;
        cells.Add(new GridLayout
        {
            Columns = (int)(cells.Size.X / (GameTileFace.Size.X + Gap)),
            Cell = GameTileFace.Size,
            Spacing = new Vector2(Gap),
            Padding = new Vector4(0, Gap, 0, Gap),
            Align = new Vector2(0.5f, 1),
            FitsHeight = true,
        });
        SetVisible(false);
    }
}

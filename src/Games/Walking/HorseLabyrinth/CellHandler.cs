namespace Games.HorseLabyrinth;

/// <summary>A floating island, or the gap where none is.</summary>
public sealed class CellHandler : Component, IPointerClick
{
    private static readonly Vector2 IslandSize = new(252, 308),
        IslandPlace = new(0, -42);

    private Action onClicked = null!;
    private Image island = null!;
    private Node gap = null!,
        sunk = null!,
        marker = null!;
    private Node? carrot;
    private Tween? sequence;
    private string plainArt = "";

    /// <param name="isLight">The grass is chequered, which makes the jumps easier to count.</param>
    public void SetCell(CellType type, bool isLight, Action onClicked)
    {
        (this.onClicked, plainArt) = (onClicked, isLight ? "island_light" : "island_dark");
        Node.Add<HitArea>();
        gap = Show("gap", Node.Size).Node;
        sunk = Show("sunk", Node.Size).Node;
        island = Show(plainArt, IslandSize);
        marker = Show("marker", Node.Size).Node;
        marker.Pulse(1.06f, 0.5f);
        if (type != CellType.Carrot)
            return;
        carrot = Show("carrot", new Vector2(200)).Node;
        carrot.Y = 30;
        carrot.Hover(10, 0.8f);
    }

    /// <summary>At once, also while it is still sinking.</summary>
    public void SetType(CellType type)
    {
        sequence?.Kill();
        island.Picture = GameArt.Get(this, type == CellType.Horse ? "island_cracked" : plainArt);
        (island.Node.Anchored, island.Node.Zoom, island.Alpha) = (IslandPlace, 1, 1);
        island.Node.SetActive(type is not (CellType.None or CellType.Fall));
        gap.SetActive(type == CellType.None);
        sunk.SetActive(type == CellType.Fall);
    }

    public void Mark(bool canBeReached) => marker.SetActive(canBeReached);

    public void SinkCell(Action onFalling) =>
        sequence = Tween
            .Sequence(this)
            .Append(island.Node.ShakePosition(15, 0.4f))
            .Call(onFalling)
            .Append(island.Node.ScaleTo(0, 0.5f))
            .Join(island.FadeTo(0, 0.4f))
            .Call(0.6f, () => sunk.SetActive(true))
            .Call(0.7f, () => island.Node.SetActive(false));

    public void GiveCarrot() => carrot?.SetActive(false);

    public void OnPointerClick(PointerEvent e) => onClicked();

    private Image Show(string art, Vector2 size)
    {
        var image = Make.Picture(Node, GameArt.Get(this, art), art, size);
        image.CatchesPointer = false;
        return image;
    }
}

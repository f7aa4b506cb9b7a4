using Games.Kit.Dots;

namespace Games.ByMySide;

/// <summary>A cell of the drawn garden. A seed keeps showing its number, and lights a hose towards each route tile that it counts.</summary>
public sealed class ByMySideTileDragController : Component, IPointerEnter, IPointerClick
{
    private const float LineWidth = 30;

    private static readonly Colour Lawn = Colour.Hex("#d5f5c0"),
        Ink = Colour.Hex("#ffd76b");

    private readonly List<ByMySideTileDragController> SeedTile = [];
    private readonly Dictionary<Direction, ByMySideTileDragController> activeSideTile = [];
    private readonly Dictionary<Direction, Image> connectorImage = [],
        goalaroundImage = [];
    private ByMySideDragController controller = null!;
    private CellField cells;
    private InkLine line = null!;
    private SeedFigure? figure;
    private int seedNum = -1;

    public int tileNum { get; private set; }
    public bool isStart { get; private set; }
    public bool isGoal { get; private set; }
    public bool isSelected { get; private set; }
    public bool isSeed => figure is not null;
    public bool isBloom => activeSideTile.Count == seedNum;

    public void Init(ByMySideDragController controller, int index, CellField cells)
    {
        (this.controller, tileNum, this.cells) = (controller, index, cells);
        Node.Size = new Vector2(cells.Cell);
        Node.Anchored = cells.At(index);
        Node.Add<HitArea>();
        var floor = Lay(MazePictures.Art("floor_tint"), Vector2.Zero, InkLine.Ground);
        floor.Colour = Lawn;
        line = InkLine.Create(Node, Vector2.Zero, Vector2.Zero, LineWidth, Ink);
    }

    public void SetStart() => isStart = true;

    public void SetGoal()
    {
        isGoal = true;
        Lay(GameArt.Get(this, "rocket"), Vector2.Zero);
        foreach (var way in Ways.All)
        {
            var fence = goalaroundImage[way] = LayOnSide("bar_1", way, order: 0);
            fence.Node.Angle += 90;
        }
    }

    public void SetSeed(int number)
    {
        seedNum = number;
        figure = SeedFigure.Create(Node);
        foreach (var way in Ways.All)
            connectorImage[way] = LayOnSide("hose", way, InkLine.Order);
        CheckBloom();
    }

    public void SetAsSide(ByMySideTileDragController seed) => SeedTile.Add(seed);

    /// <summary>Nothing reaches over the edge of the board, and no hose to another seed.</summary>
    public void CheckBlock()
    {
        foreach (var way in Ways.All)
        {
            var next = cells.Grid.Next(tileNum, way);
            if (next is null || controller.CheckIsSeed(next.Value))
                connectorImage.GetValueOrDefault(way)?.Enabled = false;
            if (next is null)
                goalaroundImage.GetValueOrDefault(way)?.Enabled = false;
        }
    }

    public void RemoveGoalBlock(bool trigger)
    {
        foreach (var fence in goalaroundImage.Values)
            fence.Enabled = trigger;
        CheckBlock();
    }

    public void OnPointerEnter(PointerEvent e) => controller.Enter(this);

    public void OnPointerClick(PointerEvent e) => controller.OnBacked(this);

    /// <param name="previous">Null for the route's first tile.</param>
    public void Select(ByMySideTileDragController? previous)
    {
        isSelected = true;
        if (previous is not null)
        {
            line.Stretch(previous.Node.Anchored - Node.Anchored, Vector2.Zero);
            AudioManager.Instance?.PlaySE(AudioName.SE_PIECE);
        }
        foreach (var seed in SeedTile)
            seed.ActivateSeed(this);
    }

    public void OnRelease()
    {
        isSelected = false;
        line.Hide();
    }

    /// <summary>Forgets the tiles that have left the route.</summary>
    public void RemoveSideSeed()
    {
        foreach (var way in Ways.All.Where(way => activeSideTile.GetValueOrDefault(way) is { isSelected: false }))
            activeSideTile.Remove(way);
        CheckBloom();
    }

    /// <summary>A blossom opens at the end of each lit hose.</summary>
    public void BloomAll()
    {
        foreach (var way in activeSideTile.Keys)
            Lay(GameArt.Get(this, "blossom"), CellField.Way(way) * cells.Cell)
                .Node.ScaleTo(0.6f, 0.3f)
                .From(0)
                .Ease(Ease.OutBack);
    }

    private void ActivateSeed(ByMySideTileDragController tile)
    {
        activeSideTile[Ways.All.First(way => cells.Grid.Next(tileNum, way) == tile.tileNum)] = tile;
        CheckBloom();
    }

    private void CheckBloom()
    {
        figure!.Show(seedNum - activeSideTile.Count, $"{seedNum}");
        foreach (var (way, connector) in connectorImage)
            connector.Picture = GameArt.Get(this, activeSideTile.ContainsKey(way) ? "hose_on" : "hose");
    }

    private Image LayOnSide(string art, Direction side, int order)
    {
        var way = CellField.Way(side);
        var image = Lay(GameArt.Get(this, art), way * cells.Cell / 2, order);
        image.Node.Angle = way.Degrees();
        return image;
    }

    private Image Lay(Picture picture, Vector2 at, int order = 0)
    {
        var image = Make.Picture(Node, picture, "image", Node.Size, at);
        image.UseNaturalSize();
        image.CatchesPointer = false;
        image.Node.Add<DrawOrder>().Order = order;
        return image;
    }
}

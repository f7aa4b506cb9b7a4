using Games.Kit.Dots;

namespace Games.ByMySide;

/// <summary>
/// A cell of the drawn garden. A seed keeps showing its number; the cells beside it have a drop, which shines while the route runs over it.
/// The goal stands behind a fence on each of its sides.
/// </summary>
public sealed class ByMySideTileDragController : Component
{
    private const float BloomSeconds = 0.3f;

    private static readonly Colour Lawn = Colour.Hex("#8fc7b5"),
        DarkLawn = Colour.Hex("#7ab8ab");

    private readonly List<Image> connectorImage = [],
        goalaroundImage = [];
    private Image? drop;
    private int tileNum,
        seedNum;

    public SeedFigure? Seed { get; private set; }

    public bool IsFenced => goalaroundImage.Exists(fence => fence.Enabled);

    public static ByMySideTileDragController Create(Node parent, ByMySideBoard board, int cell)
    {
        var cells = new CellField(board.Grid);
        var tile = Make.Box(parent, $"tile {cell}", new Vector2(cells.Cell), cells.At(cell)).Add<ByMySideTileDragController>();
        tile.tileNum = cell;
        tile.Lay(MazePictures.Art("floor_tint"), Vector2.Zero, InkLine.Ground - 1).Colour = board.Grid.IsEven(cell)
            ? Lawn
            : DarkLawn;
        if (cell == board.Start)
            tile.Lay(GameArt.Get(tile, "trodden"), Vector2.Zero, InkLine.Ground);
        if (board.IsSeed(cell))
            tile.SetSeed(board);
        else
            tile.SetAsSide(board);
        if (board.Goals.Contains(cell))
            tile.SetGoal(board);
        return tile;
    }

    public void Show(ByMySideBoard board)
    {
        var isSelected = board.Holds(tileNum);
        foreach (var connector in connectorImage)
            connector.Picture = GameArt.Get(this, isSelected ? "hose_on" : "hose");
        drop?.Picture = GameArt.Get(this, isSelected ? "plate_on" : "plate");
        Seed?.Show(board.Missing(tileNum), $"{seedNum}");
        RemoveGoalBlock(!board.IsCorrect);
    }

    /// <summary>A drop that watered a seed turns into a blossom.</summary>
    public void Bloom(float delay)
    {
        if (drop is null)
            return;
        var blossom = Lay(GameArt.Get(this, "blossom"), Vector2.Zero, order: 0).Node;
        blossom.Zoom = 0;
        blossom.ScaleTo(0.6f, BloomSeconds).Delay(delay).Ease(Ease.OutBack);
    }

    /// <param name="trigger">True shows the fence, false opens the goal.</param>
    private void RemoveGoalBlock(bool trigger)
    {
        foreach (var fence in goalaroundImage)
            fence.Enabled = trigger;
    }

    private void SetSeed(ByMySideBoard board)
    {
        Lay(GameArt.Get(this, "bed"), Vector2.Zero, InkLine.Ground);
        Seed = SeedFigure.Create(Node);
        seedNum = board.Missing(tileNum) + board.Neighbours(tileNum).Count(board.Holds);
    }

    private void SetAsSide(ByMySideBoard board)
    {
        foreach (var way in Ways.All.Where(way => board.Grid.Next(tileNum, way) is { } next && board.IsSeed(next)))
            connectorImage.Add(LayOnSide("hose", way, InkLine.Order));
        if (connectorImage.Count > 0)
            drop = Lay(GameArt.Get(this, "plate"), Vector2.Zero, InkLine.Order + 1);
    }

    private void SetGoal(ByMySideBoard board)
    {
        Lay(GameArt.Get(this, "rocket"), Vector2.Zero, order: 0).Node.Zoom = 0.8f;
        foreach (var way in Ways.All.Where(way => board.Grid.Next(tileNum, way) is not null))
        {
            var fence = LayOnSide("bar_1", way, order: 0);
            fence.Node.Angle += 90;
            goalaroundImage.Add(fence);
        }
    }

    private Image LayOnSide(string art, Direction side, int order)
    {
        var way = CellField.Way(side);
        var image = Lay(GameArt.Get(this, art), way * Node.Size / 2, order);
        image.Node.Angle = way.Degrees();
        return image;
    }

    private Image Lay(Picture picture, Vector2 at, int order)
    {
        var image = Make.Picture(Node, picture, "image", Node.Size, at);
        image.UseNaturalSize();
        image.Node.Add<DrawOrder>().Order = order;
        return image;
    }
}

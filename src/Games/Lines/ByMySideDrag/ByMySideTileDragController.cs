using Games.Kit.Dots;

namespace Games.ByMySide;

/// <summary>A cell of the drawn garden. A seed keeps showing its number, and the goal stands behind a fence on each of its sides.</summary>
public sealed class ByMySideTileDragController : Component
{
    private const float BloomSeconds = 0.3f;

    private static readonly Colour Lawn = Colour.Hex("#8fc7b5"),
        DarkLawn = Colour.Hex("#7ab8ab");

    private List<Image> goalaroundImage = [];
    private WaterDrop? drop;
    private int tileNum;

    public SeedFigure? Seed { get; private set; }

    public bool IsFenced => goalaroundImage.Exists(fence => fence.Enabled);

    public static ByMySideTileDragController Create(Node parent, ByMySideBoard board, int cell)
    {
        var cells = new CellField(board.Grid);
        var lawn = MazePictures.Tile(parent, cells, cell, board.Grid.IsEven(cell) ? Lawn : DarkLawn);
        lawn.Node.Add<DrawOrder>().Order = InkLine.Ground - 1;
        var tile = Make.Box(parent, $"tile {cell}", new Vector2(cells.Cell), cells.At(cell)).Add<ByMySideTileDragController>();
        tile.tileNum = cell;
        tile.Furnish(board);
        return tile;
    }

    public void Show(ByMySideBoard board)
    {
        drop?.ButtonPressed(board.Holds(tileNum));
        Seed?.Show(board.Missing(tileNum), $"{board.SeedNum(tileNum)}");
    }

    /// <param name="trigger">True shows the goal's fence, false takes it away.</param>
    public void RemoveGoalBlock(bool trigger)
    {
        foreach (var fence in goalaroundImage)
            fence.Enabled = trigger;
    }

    /// <summary>A drop that watered a seed turns into a blossom.</summary>
    public void Bloom(float delay)
    {
        if (drop is null)
            return;
        var blossom = Garden.Lay(this, "blossom", order: 0).Node;
        blossom.Zoom = 0;
        blossom.ScaleTo(0.6f, BloomSeconds).Delay(delay).Ease(Ease.OutBack);
    }

    private void Furnish(ByMySideBoard board)
    {
        if (tileNum == board.Start)
            Garden.Lay(this, "trodden", InkLine.Ground);
        if (board.IsSeed(tileNum))
        {
            Garden.Lay(this, "bed", InkLine.Ground);
            Seed = SeedFigure.Create(Node);
        }
        drop = WaterDrop.Create(Node, board, tileNum);
        if (!board.Goals.Contains(tileNum))
            return;
        Garden.Lay(this, "rocket", order: 0).Node.Zoom = 0.8f;
        goalaroundImage = [.. Ways.All.Where(way => board.Grid.Next(tileNum, way) is not null).Select(CreateFence)];
    }

    private Image CreateFence(Direction side)
    {
        var fence = Garden.LayOnSide(this, "bar_1", order: 0, side);
        fence.Node.Angle += 90;
        return fence;
    }
}

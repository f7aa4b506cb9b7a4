using Games.Kit.Dots;

namespace Games.ByMySide;

/// <summary>One cell of the garden: a seed, a fenced goal or lawn. Beside a seed it has a plate, from which a hose leads to the pot.</summary>
public sealed class ByMySideTileController : Component
{
    private const float BlinkSeconds = 0.25f;
    private const int Blinks = 2;

    private static readonly Vector2 Size = new(CellField.UsualCell);

    private readonly List<Image> sideLineImages = [];
    private Image selectedImage = null!;
    private Image? plate;
    private int tileNum;

    public SeedFigure? Seed { get; private set; }

    public GoalFence? Fence { get; private set; }

    public bool IsSelected => selectedImage.Enabled;

    public static ByMySideTileController Create(Node parent, ByMySideBoard board, int cell)
    {
        var name =
            cell == board.Path[0] ? "Start"
            : board.Goals.Contains(cell) ? "Goal"
            : board.IsSeed(cell) ? $"Seed_{board.Missing(cell) + board.Neighbours(cell).Count(board.Holds)}"
            : "NormalTile";
        var tile = Make.Box(parent, name, Size, new CellField(board.Grid).At(cell)).Add<ByMySideTileController>();
        tile.tileNum = cell;
        tile.Furnish(board);
        return tile;
    }

    public void Show(ByMySideBoard board)
    {
        StopAllRoutines();
        selectedImage.Enabled = board.Holds(tileNum);
        ShowPlate(IsSelected);
        foreach (var line in sideLineImages)
            line.Picture = GameArt.Get(this, IsSelected ? "hose_on" : "hose");
        Fence?.UnlockBiriBiri(board.Bloomed);
        if (Seed is null)
            return;
        var missing = board.Missing(tileNum);
        Seed.Show(missing, missing < 0 ? $"+{-missing}" : $"{missing}");
    }

    /// <summary>A free plate blinks: there is still something to step on.</summary>
    public void HintAnim()
    {
        if (IsSelected || plate is null)
            return;
        StopAllRoutines();
        Run(async () =>
        {
            for (var frame = 0; frame < 2 * Blinks; frame++)
            {
                ShowPlate(frame % 2 == 1);
                await Wait.Seconds(BlinkSeconds);
            }
            ShowPlate(false);
        });
    }

    private void Furnish(ByMySideBoard board)
    {
        selectedImage = Lay("trodden", InkLine.Ground);
        if (board.IsSeed(tileNum))
        {
            Lay("bed", InkLine.Ground);
            Seed = SeedFigure.Create(Node);
            return;
        }
        foreach (var way in Ways.All.Where(way => board.Grid.Next(tileNum, way) is { } next && board.IsSeed(next)))
        {
            var toSeed = CellField.Way(way);
            var line = Lay("hose", InkLine.Order);
            line.Node.Anchored = toSeed * Size / 2;
            line.Node.Angle = toSeed.Degrees();
            sideLineImages.Add(line);
        }
        if (sideLineImages.Count > 0)
            plate = Lay("plate", InkLine.Order + 1);
        if (board.Goals.Contains(tileNum))
            Fence = GoalFence.Create(Node, board.Seeds.Length);
    }

    private void ShowPlate(bool isPressed) => plate?.Picture = GameArt.Get(this, isPressed ? "plate_on" : "plate");

    private Image Lay(string art, int order)
    {
        var image = Make.Picture(Node, GameArt.Get(this, art), art, Size);
        image.UseNaturalSize();
        image.Node.Add<DrawOrder>().Order = order;
        return image;
    }
}

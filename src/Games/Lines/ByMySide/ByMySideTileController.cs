using Games.Kit.Dots;

namespace Games.ByMySide;

/// <summary>One cell of the garden: a seed, a fenced goal or lawn. Beside a seed it has a drop to step on.</summary>
public sealed class ByMySideTileController : Component
{
    private const float BlinkSeconds = 0.25f;
    private const int Blinks = 2;

    private static readonly Vector2 Size = new(CellField.UsualCell);

    private Image selectedImage = null!;
    private WaterDrop? drop;
    private int tileNum;

    public SeedFigure? Seed { get; private set; }

    public GoalFence? Fence { get; private set; }

    public bool IsSelected => selectedImage.Enabled;

    public static ByMySideTileController Create(Node parent, ByMySideBoard board, int cell)
    {
        var name =
            cell == board.Start ? "Start"
            : board.Goals.Contains(cell) ? "Goal"
            : board.IsSeed(cell) ? $"Seed_{board.SeedNum(cell)}"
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
        drop?.ButtonPressed(IsSelected);
        Fence?.UnlockBiriBiri(board.Bloomed);
        if (Seed is null)
            return;
        var missing = board.Missing(tileNum);
        Seed.Show(missing, missing < 0 ? $"+{-missing}" : $"{missing}");
    }

    /// <summary>A free drop blinks: there is still something to step on.</summary>
    public void HintAnim()
    {
        if (IsSelected || drop is null)
            return;
        StopAllRoutines();
        Run(async () =>
        {
            for (var frame = 0; frame < 2 * Blinks; frame++)
            {
                drop.ShowPlate(frame % 2 == 1);
                await Wait.Seconds(BlinkSeconds);
            }
            drop.ShowPlate(false);
        });
    }

    private void Furnish(ByMySideBoard board)
    {
        selectedImage = Garden.Lay(this, "trodden", InkLine.Ground);
        if (board.IsSeed(tileNum))
        {
            Garden.Lay(this, "bed", InkLine.Ground);
            Seed = SeedFigure.Create(Node);
        }
        drop = WaterDrop.Create(Node, board, tileNum);
        if (board.Goals.Contains(tileNum))
            Fence = GoalFence.Create(Node, board.Seeds.Length);
    }
}

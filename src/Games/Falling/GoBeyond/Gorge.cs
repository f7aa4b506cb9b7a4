/*
 * Works out the scale of a question and lays its scenery. The cell size comes first, as large as
 * the space between the banks allows, and the floor, road and stop are measured from it. The
 * controller then puts the heap into BlockRect and drives Bus to GoalX.
 */
namespace Games.GoBeyond;

/// <summary>The scene of one question: two banks, the line of the road between them, the bus and its stop.</summary>
public sealed class Gorge
{
    private const float FloorHeight = 40,
        Headroom = 30,
        LargestCell = 240,
        LeastBank = 215;

    private static readonly Vector2 BankSize = new(900),
        GoalSize = new(234, 252),
        DashSize = new(40, 16);

    /// <param name="field">Has the size of what can be seen.</param>
    public Gorge(Node field, GoBeyondBoard board, int artSet, Func<string, Picture> art)
    {
        var grid = board.Heap.Grid;
        var room = field.Size - new Vector2(LeastBank * 2, FloorHeight + Headroom);
        // A field of 1000 by 700 with 4 columns and 3 rows leaves 570 by 630, so a cell is 142.5
        // and the width decides.
        var cell = MathF.Min(LargestCell, MathF.Min(room.X / grid.Columns, room.Y / grid.Rows));
        var edge = grid.Columns * cell / 2;
        var floor = FloorHeight - field.Size.Y / 2;
        // The road is the upper edge of row FlatRowNum. Above, with that row being 2, it lies one
        // cell over the floor.
        var road = floor + (grid.Rows - board.FlatRowNum) * cell;
        GoalX = edge + LeastBank / 2;

        Make.Picture(field, art("floor"), "floor", new Vector2(edge * 2, 200), new Vector2(0, floor - 100));
        Make.Picture(field, art($"goal_{artSet}"), "goal", GoalSize, new Vector2(GoalX + 10, road + GoalSize.Y / 2 - 6));
        foreach (var side in (int[])[-1, 1])
        {
            // Puts the bank's top level with the road and its inner side against the heap.
            var at = new Vector2(side * (edge + BankSize.X / 2), road - BankSize.Y / 2);
            Make.Picture(field, art($"bank_{artSet}"), "bank", BankSize, at).Mirrored = side > 0;
        }
        BlockRect = Make.Box(field, "blocks", Vector2.Zero, new Vector2(0, floor + grid.Rows * cell / 2));
        BlockRect.Zoom = cell / CellField.UsualCell;
        // Only whole dashes are laid: 570 / 48 gives 11.
        var dashes = new CellField((int)(edge * 2 / (DashSize.X * 1.2f)), 1, DashSize.X * 1.2f);
        foreach (var dash in dashes.Grid.Cells)
            Make.Picture(field, art("dash"), "dash", DashSize, dashes.At(dash) with { Y = road }).CatchesPointer = false;
        Bus = Make.Box(field, "player", Vector2.Zero, new Vector2(-GoalX, road - 4)).Add<GoBeyondPlayer>();
    }

    /// <summary>The heap's place, scaled for cells of the usual size.</summary>
    public Node BlockRect { get; }

    public GoBeyondPlayer Bus { get; }
    public float GoalX { get; }
}

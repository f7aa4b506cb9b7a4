/*
 * Runs a river-crossing puzzle in which sets of blocks are laid on water cells to open a path.
 * CreateBoard draws the ground, prepares a hidden highlight on each layable cell, then puts walls,
 * bath and capybara on a second layer. While a set is carried, ChangeTileSprite lights the cells
 * that it would cover. Landed reacts to each drop, and Celebrate walks the capybara along the
 * route that the board finds.
 */
using Games.Kit.Dots;
using Games.Pieces;

namespace Games.BlockBridge;

/// <summary>The child lays rafts on the river until the capybara can walk to its bath. There is no wrong answer.</summary>
[Game("blockbridge", Preview = 5)]
public sealed class BlockBridgeController : SlotGame<BlockBridgeBoard, BlockBridgeBlockSet>
{
    private static readonly Colour[] Colours = Array.ConvertAll(
        ["#ffb03a", "#ff7070", "#b88cf5", "#ffe14d", "#ff9ad0", "#c98f5a"],
        Colour.Hex
    );

    private static readonly Vector2 WallSize = new(220, 56),
        FigureSize = new(224);

    private readonly Dictionary<Dot, Image> highlights = [];
    private BlockBridgeGoal goal = null!;

    public BlockBridgePlayer Player { get; private set; } = null!;

    protected override Picture? Top => Art("planks");

    public override void Furnish() => Furnish(Colour.Hex("#ffd9b8"), frame: "river", tray: "jetty");

    protected override BlockBridgeBoard Read(JsonMap question) => new(question);

    protected override void CreateBoard()
    {
        highlights.Clear();
        var size = new Vector2(Cells.Cell);
        foreach (var cell in Board.Grid.Cells)
            Make.Picture(Ground, Art(GroundOf(cell)), "ground", size, Cells.At(cell));
        foreach (var pos in Board.Tiles.Order())
        {
            highlights[pos] = Make.Picture(AddTarget(pos), Art("highlight"), "highlight", size);
            highlights[pos].Node.SetActive(false);
        }
        // This layer lies over the cells that take the rafts, so it must let the pointer through
        // to them.
        var aboveRafts = Table.AddBoard(Cells);
        aboveRafts.Group().CatchesPointer = false;
        CreateWalls(aboveRafts);
        goal = Make.Box(aboveRafts, "goal", FigureSize, Cells.At(Board.GoalTilePos)).Add<BlockBridgeGoal>();
        goal.Initialize(Math.Min(Board.Grid.Columns, Board.Grid.Rows));
        Player = Make.Box(aboveRafts, "player", FigureSize, Cells.At(Board.StartTilePos))
            .Add(new BlockBridgePlayer { Play = Play });
        Player.Initialize();
    }

    protected override BlockBridgeBlockSet CreateSet(int index, ButtonState rotateState) =>
        new()
        {
            Colour = Colours[index % Colours.Length],
            RotateState = rotateState,
            Play = Play,
        };

    protected override void ChangeTileSprite(Laying? move)
    {
        // With no move, or a move without a place, the comparison with true fails and every
        // highlight goes dark.
        foreach (var (pos, highlight) in highlights)
            highlight.Node.SetActive(move?.Place?.Squares.Contains(pos) == true);
    }

    protected override void Landed()
    {
        // Failure is shown only once the last piece is down and the board is still unsolved;
        // earlier drops just sound.
        if (Board.IsAllLaid && !Board.IsSolved)
        {
            Player.StartFailed();
            Buddy.Startle();
        }
        else
            Play("drop");
    }

    protected override async Task Celebrate()
    {
        await base.Celebrate();
        // The await holds back the bath sound until the walk is over and the goal has changed its
        // picture.
        await Player.MoveToGoal(Board.SearchGoalRoute().ConvertAll(Cells.At), goal);
        Play("bath");
    }

    private string GroundOf(int cell) =>
        cell == Board.StartTilePos || cell == Board.GoalTilePos ? "paving"
        : Board.IsFloor(cell) ? $"island_{(Board.Grid.IsEven(cell) ? 0 : 1)}"
        : "water";

    private void CreateWalls(Node parent)
    {
        // Looking only right and down reaches a wall from its left or upper cell, so an edge
        // shared by two cells isn't drawn twice. The picture is wider than tall, hence the quarter
        // turn for walls on a right side.
        foreach (var way in (Direction[])[Direction.Right, Direction.Down])
        foreach (var cell in Board.Grid.Cells.Where(cell => Board.HasWall(cell, way)))
            Make.Picture(parent, Art("wall"), "wall", WallSize, Cells.Side(cell, way)).Node.Angle = way.IsVertical() ? 0 : 90;
    }
}

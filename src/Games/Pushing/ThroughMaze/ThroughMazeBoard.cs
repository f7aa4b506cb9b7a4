namespace Games.ThroughMaze;

public enum TileType
{
    Block = 'b',
    Block_Start = 'B',
    Floor = '.',
    Floor_Start = 's',
}

/// <summary>
/// A piece of several cells in a maze of blocks. It never steps out of the maze: when a step brings it onto the border
/// and all of it can follow in a straight line, it has got through.
/// </summary>
public class ThroughMazeBoard : PadBoard
{
    private static readonly Direction[] ExitOrder = [Direction.Left, Direction.Right, Direction.Up, Direction.Down];

    private readonly bool[] isFloor;

    public ThroughMazeBoard(JsonMap question)
        : this(question, PlayerShapes.GetPlayerPosList(question.Int("playertype", -1))) { }

    protected ThroughMazeBoard(JsonMap question, (int X, int Y)[] shape)
    {
        var codes = CellCodes.ByCharacters(question.Texts("maze"));
        Grid = codes.Grid;
        var types = Grid.Cells.Select(cell => (TileType)codes[cell][0]).ToList();
        if (!types.TrueForAll(Enum.IsDefined))
            throw new FormatException("A maze consists of \"b\", \"B\", \".\" and \"s\".");
        isFloor = [.. types.Select(type => type is TileType.Floor or TileType.Floor_Start)];
        Shape = shape;
        var start = codes.Last("start", code => (TileType)code[0] is TileType.Floor_Start or TileType.Block_Start);
        PlayerPos = (Grid.Column(start), Grid.Row(start));
        if (!CanMoveToNextPosition(PlayerPos, shape))
            throw new FormatException("The piece does not fit at its start.");
    }

    public CellGrid Grid { get; }

    public (int X, int Y)[] Shape { get; private set; }

    /// <summary>The anchor. Where the piece does not cover it, it may lie on a block.</summary>
    public (int X, int Y) PlayerPos { get; private set; }

    /// <summary>The side through which the piece leaves, once it does.</summary>
    public Direction? GoalDir { get; private set; }

    public IEnumerable<int> PlayerCells => Shape.Select(offset => Grid.At(PlayerPos.X + offset.X, PlayerPos.Y + offset.Y)!.Value);

    /// <summary>The cells of the border that the leaving piece passes.</summary>
    public IEnumerable<int> GoalPosList => PlayerCells.Select(cell => WalkToExit(cell, GoalDir!.Value)!.Value).Distinct();

    public override bool IsSolved => GoalDir is not null;

    public override string Key => $"{PlayerPos.X},{PlayerPos.Y}{(IsSolved ? "!" : "")}";

    public bool IsFloor(int cell) => isFloor[cell];

    public bool IsGoal(int cell) => isFloor[cell] && SidesOf(cell).Any();

    /// <summary>The sides of the maze that a cell lies on.</summary>
    public IEnumerable<Direction> SidesOf(int cell) => ExitOrder.Where(side => Grid.Next(cell, side) is null);

    public override bool Apply(Direction move)
    {
        var (columns, rows) = move.Step();
        return Place((PlayerPos.X + columns, PlayerPos.Y + rows), Shape);
    }

    /// <summary>A cell that slides this way has left the maze there. Here that is so on any side of the border.</summary>
    protected virtual bool IsOut(int cell, Direction way) => IsGoal(cell);

    /// <returns>False when the piece does not fit so.</returns>
    protected bool Place((int X, int Y) anchor, (int X, int Y)[] shape)
    {
        if (IsSolved || !CanMoveToNextPosition(anchor, shape))
            return false;
        (PlayerPos, Shape) = (anchor, shape);
        GoalDir = GoalCheck();
        return true;
    }

    protected bool CanMoveToNextPosition((int X, int Y) anchor, (int X, int Y)[] shape)
    {
        foreach (var (x, y) in shape)
        {
            if (Grid.At(anchor.X + x, anchor.Y + y) is not { } cell || !isFloor[cell])
                return false;
        }
        return true;
    }

    private Direction? GoalCheck()
    {
        foreach (var (x, y) in Shape)
        {
            foreach (var side in ExitOrder)
            {
                if (Grid.Next(Grid.At(PlayerPos.X + x, PlayerPos.Y + y)!.Value, side) is null && CanMoveToGoal(side))
                    return side;
            }
        }
        return null;
    }

    private bool CanMoveToGoal(Direction way) => PlayerCells.All(cell => WalkToExit(cell, way) is not null);

    /// <returns>Null when a block is in the way.</returns>
    private int? WalkToExit(int cell, Direction way) =>
        !isFloor[cell] ? null
        : IsOut(cell, way) ? cell
        : WalkToExit(Grid.Next(cell, way)!.Value, way);
}

using Games.Kit.Dots;
using Games.Kit.Polyominoes;
using Games.Pieces;

namespace Games.BlockBridge;

/// <summary>The marks in a cell's code.</summary>
public static class BlockType
{
    public const char Start = 's',
        Goal = 'g',
        Floor = 'f',
        Block = 'f',
        RightWall = '|',
        BottomWall = '_';
}

/// <summary>Floor, holes and walls. Sets laid into the holes become floor, and the board is solved when the goal can be walked to.</summary>
public sealed class BlockBridgeBoard : LayingBoard
{
    private const int Unreached = 0;

    private readonly CellCodes codes;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public BlockBridgeBoard(JsonMap question)
        : this(question, CellCodes.ByCommas(question.Texts("board"))) { }

    private BlockBridgeBoard(JsonMap question, CellCodes codes)
        : base(codes.Grid, codes.Squares(IsHole), ReadPieces(question, BlockType.Block), ReadFreedom(question))
    {
        this.codes = codes;
        StartTilePos = codes.Last("start", code => code.Contains(BlockType.Start));
        GoalTilePos = codes.Last("goal", code => code.Contains(BlockType.Goal));
    }

    public int StartTilePos { get; }
    public int GoalTilePos { get; }

    /// <summary>Nobody sets out before a set has been dropped.</summary>
    public override bool IsSolved => Covered.Any() && CanGoToGoalCheck();

    public bool IsFloor(int cell) => !IsHole(codes[cell]);

    public bool HasWall(int cell, Direction way) =>
        way is Direction.Right or Direction.Down
            ? codes.Has(cell, way.IsVertical() ? BlockType.BottomWall : BlockType.RightWall)
            : Grid.Next(cell, way) is { } next && HasWall(next, way.Opposite());

    public bool CanGoToGoalCheck() => DistMap()[GoalTilePos] != Unreached;

    /// <summary>A bridge can always be built in the order in which it is walked, so only waiting sets that touch what is reached are tried.</summary>
    public override IEnumerable<Laying> Moves()
    {
        var distMap = DistMap();
        var shore = Grid.Cells.Where(cell => distMap[cell] != Unreached).SelectMany(Steps).ToHashSet();
        return base.Moves()
            .Where(move => !IsLaid(move.Piece) && move.Place!.Squares.Any(square => shore.Contains(CellOf(square))));
    }

    public override IEnumerable<Laying> Presses() => base.Moves();

    /// <summary>A shortest walk on a solved board, start first. From the goal backwards it prefers up, down, left, right.</summary>
    public List<int> SearchGoalRoute()
    {
        var distMap = DistMap();
        List<int> walkList = [GoalTilePos];
        for (var distance = distMap[GoalTilePos] - 1; distance > Unreached; distance--)
            walkList.Add(Steps(walkList[^1]).First(next => distMap[next] == distance));
        walkList.Reverse();
        return walkList;
    }

    /// <summary>A set never lies across a wall.</summary>
    protected override bool Allows(Polyomino place) =>
        !place.Squares.Any(square =>
            HasWall(CellOf(square), Direction.Right) && place.Squares.Contains(square with { X = square.X + 1 })
            || HasWall(CellOf(square), Direction.Down) && place.Squares.Contains(square with { Y = square.Y + 1 })
        );

    private static bool IsHole(string code) => !code.AsSpan().ContainsAny(BlockType.Floor, BlockType.Start, BlockType.Goal);

    private int CellOf(Dot square) => square.Y * Grid.Columns + square.X;

    /// <summary>The neighbours that no wall parts from it.</summary>
    private IEnumerable<int> Steps(int cell)
    {
        foreach (var way in Ways.All)
            if (Grid.Next(cell, way) is { } next && !HasWall(cell, way))
                yield return next;
    }

    /// <summary>For each cell, the number of cells on a shortest walk to it.</summary>
    private int[] DistMap()
    {
        var bridged = Covered.Select(CellOf).ToHashSet();
        var distMap = new int[Grid.Count];
        foreach (
            var (cell, steps) in Flood.WithSteps(
                StartTilePos,
                now => Steps(now).Where(next => IsFloor(next) || bridged.Contains(next))
            )
        )
            distMap[cell] = steps + 1;
        return distMap;
    }
}

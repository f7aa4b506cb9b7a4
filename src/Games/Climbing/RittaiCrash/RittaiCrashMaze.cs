using static Games.RittaiCrash.RittaiCrashItemType;
using static Games.RittaiCrash.RittaiCrashTileScript;

namespace Games.RittaiCrash;

/// <summary>All that a move changes.</summary>
/// <param name="Broken">The numbers of the groups of bricks that have fallen.</param>
public readonly record struct Standing(int PlayerPos, int PlayerCurrentFloor, CellSet Broken);

/// <summary>
/// A maze on two levels, joined by stairs. A row of bricks is a wall below and a way above; pushed over, it is a way below and a gap above.
/// </summary>
public sealed class RittaiCrashMaze
{
    private readonly RittaiCrashTileScript[] tileMap;

    /// <exception cref="FormatException">There is no start.</exception>
    public RittaiCrashMaze(CellCodes codes)
    {
        Grid = codes.Grid;
        tileMap = [.. Grid.Cells.Select(cell => new RittaiCrashTileScript(codes[cell], !Grid.IsEven(cell)))];
        SetUpNeighboursTile();
        SetBrickGroup();
        var start = Array.FindLastIndex(tileMap, tile => tile.TileType == Start);
        if (start < 0)
            throw new FormatException("The maze has no start.");
        Beginning = new Standing(start, tileMap[start].HasBlock ? Upper : Lower, default);
    }

    public CellGrid Grid { get; }

    public Standing Beginning { get; }

    public RittaiCrashTileScript this[int cell] => tileMap[cell];

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public static RittaiCrashMaze Read(JsonMap question) =>
        question.GetValueOrDefault("puzzle") is List<object?>
            ? new(CellCodes.ByCommas(question.Texts("puzzle"), cutsLongRows: true))
            : throw new FormatException("Json maze is null.");

    /// <returns>Null for a bump.</returns>
    public Standing? Step(Standing from, Direction way)
    {
        var (cell, level, broken) = from;
        if (Grid.Next(cell, way) is not { } next)
            return null;
        if (!IsHasWall(cell, level, way, broken) && !IsHasWall(next, level, way.Opposite(), broken))
            return new(next, level, broken);
        if (IsHasStair(cell, level, way))
            return new(next, level == Lower ? Upper : Lower, broken);
        if (IsHasBrickWall(next, level, broken))
            return new(next, level, broken.With(tileMap[next].BrickGroup!.Value));
        return null;
    }

    public bool IsBroken(int cell, CellSet broken) => tileMap[cell].BrickGroup is { } group && broken.Has(group);

    /// <summary>A stair begins or ends on this cell.</summary>
    public bool IsOnStair(int cell) => Ways.All.Any(way => IsHasStair(cell, Lower, way) || IsHasStair(cell, Upper, way));

    private bool IsHasWall(int cell, int level, Direction side, CellSet broken) =>
        tileMap[cell].HasWall(level, side, IsBroken(cell, broken));

    private bool IsHasStair(int cell, int level, Direction way) =>
        level == Lower ? tileMap[cell].Stair == way : Neighbour(cell, way)?.Stair == way.Opposite();

    /// <summary>Bricks stand there, and fall when they are walked into.</summary>
    private bool IsHasBrickWall(int cell, int level, CellSet broken) =>
        level == Lower && tileMap[cell].BrickGroup is not null && !IsBroken(cell, broken);

    private RittaiCrashTileScript? Neighbour(int cell, Direction way) => Grid.Next(cell, way) is { } next ? tileMap[next] : null;

    private void SetUpNeighboursTile()
    {
        foreach (var cell in Grid.Cells.Where(cell => tileMap[cell].TileType is Brick or Bridge))
        foreach (var way in Ways.All)
        {
            if (Neighbour(cell, way) is { } neighbour)
                tileMap[cell].TurnTowards(neighbour, way);
        }
    }

    /// <summary>A brick joins the one before it in its own run; one that has none begins a group.</summary>
    private void SetBrickGroup()
    {
        var groups = 0;
        foreach (var cell in Grid.Cells.Where(cell => tileMap[cell].TileType is BrickSide or BrickFront))
        {
            var before = Neighbour(cell, tileMap[cell].TileType == BrickFront ? Direction.Up : Direction.Left);
            tileMap[cell].BrickGroup = before?.BrickGroup ?? groups++;
        }
    }
}

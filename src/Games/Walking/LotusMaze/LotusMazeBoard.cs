namespace Games.LotusMaze;

public enum TileType
{
    Floor = 'f',
    Goal = 'g',
    Lotus = 'o',
    River = 'r',
    Start = 's',
}

/// <summary>A walker hops over land and leaves. A leaf that it lands on drifts on with it for as long as there is open water ahead.</summary>
public sealed class LotusMazeBoard : PadBoard
{
    private readonly TileType[] firstTypes;
    private CellSet leaves;

    public LotusMazeBoard(JsonMap question)
    {
        var codes = CellCodes.ByCommas(question.Texts("maze"));
        Grid = codes.Grid;
        firstTypes = [.. Grid.Cells.Select(cell => TypeOf(codes[cell]))];
        NowPos = codes.Last("start", code => TypeOf(code) == TileType.Start);
        _ = codes.Last("goal", code => TypeOf(code) == TileType.Goal);
        foreach (var cell in Grid.Cells.Where(cell => firstTypes[cell] == TileType.Lotus))
            leaves = leaves.With(cell);
    }

    public CellGrid Grid { get; }

    public int NowPos { get; private set; }

    /// <summary>The way of the last hop; an undo brings back the one before.</summary>
    public Direction Facing { get; private set; } = Direction.Down;

    public override bool IsSolved => firstTypes[NowPos] == TileType.Goal;

    public override string Key => $"{NowPos} {leaves}";

    /// <summary>What the cell is now.</summary>
    public TileType this[int cell] =>
        leaves.Has(cell) ? TileType.Lotus
        : firstTypes[cell] == TileType.Lotus ? TileType.River
        : firstTypes[cell];

    public override bool Apply(Direction move)
    {
        if (Grid.Next(NowPos, move) is not { } landing || this[landing] == TileType.River)
            return false;
        (NowPos, Facing) = (landing, move);
        if (this[landing] != TileType.Lotus)
            return true;
        NowPos = CanLotusMoveCheck(landing, move);
        leaves = leaves.Without(landing).With(NowPos);
        return true;
    }

    /// <returns>Where a leaf that sets off from the cell comes to rest.</returns>
    private int CanLotusMoveCheck(int cell, Direction way) =>
        Grid.Next(cell, way) is { } next && this[next] == TileType.River ? CanLotusMoveCheck(next, way) : cell;

    private static TileType TypeOf(string code) =>
        code is [var first, ..] && Enum.IsDefined((TileType)first) ? (TileType)first : TileType.River;
}

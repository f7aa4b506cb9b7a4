namespace Games.NemoMaze;

public enum TileState
{
    /// <summary>Rocks: water gets in among them, and never out.</summary>
    Empty,
    Fountain,

    /// <summary>An animal of any kind.</summary>
    Otter,
    Wheel,
    Normal,
}

/// <summary>A pool with a fountain, walls, and wheels whose diagonal bars turn the water. A move turns the wheel in one cell.</summary>
public sealed class NemoMazeBoard : Board<int>
{
    private readonly TileState[] tiles;
    private bool[] isRotateRight;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public NemoMazeBoard(JsonMap question)
    {
        var maze = CellCodes.ByCommas(question.Texts("maze"));
        Grid = maze.Grid;
        Bars = new EdgeWalls(CellCodes.ByCommas(question.Texts("bar").Take(Grid.Rows)));
        if (Bars.Grid != Grid)
            throw new FormatException("\"bar\" and \"maze\" differ in shape.");
        tiles = [.. Grid.Cells.Select(cell => StateOf(maze[cell]))];
        FountainIndex = Math.Max(0, Array.LastIndexOf(tiles, TileState.Fountain));
        OtterIndex = [.. Grid.Cells.Where(cell => tiles[cell] == TileState.Otter)];
        WheelIndex = [.. Grid.Cells.Where(cell => tiles[cell] == TileState.Wheel)];
        isRotateRight = new bool[Grid.Count];
        var directions = question.Ints("bar_dir");
        foreach (var (wheel, cell) in WheelIndex.Index())
            isRotateRight[cell] = directions.ElementAtOrDefault(wheel) == 0;
    }

    public CellGrid Grid { get; }
    public EdgeWalls Bars { get; }

    /// <summary>Of several fountains only the last gives water.</summary>
    public int FountainIndex { get; }
    public IReadOnlyList<int> OtterIndex { get; }
    public IReadOnlyList<int> WheelIndex { get; }

    public override bool IsSolved => OtterIndex.All(new WaterFlow(this).Reaches);

    public override string Key => string.Concat(WheelIndex.Select(cell => isRotateRight[cell] ? '0' : '1'));

    public TileState this[int cell] => tiles[cell];

    /// <summary>The bar runs from the upper left corner to the lower right one.</summary>
    public bool IsRotateRight(int cell) => isRotateRight[cell];

    /// <summary>The other side of the wheel's half that this side belongs to.</summary>
    public Direction Across(int wheel, Direction side) =>
        side switch
        {
            Direction.Left => isRotateRight[wheel] ? Direction.Down : Direction.Up,
            Direction.Right => isRotateRight[wheel] ? Direction.Up : Direction.Down,
            Direction.Up => isRotateRight[wheel] ? Direction.Right : Direction.Left,
            _ => isRotateRight[wheel] ? Direction.Left : Direction.Right,
        };

    /// <returns>1 for the half of a wheel that has its right side; else 0.</returns>
    public int HalfOf(int cell, Direction side) =>
        tiles[cell] == TileState.Wheel && (side == Direction.Right || Across(cell, side) == Direction.Right) ? 1 : 0;

    public override IEnumerable<int> Moves() => WheelIndex;

    public override bool Apply(int move)
    {
        if (tiles[move] != TileState.Wheel)
            return false;
        isRotateRight[move] = !isRotateRight[move];
        return true;
    }

    public override Board<int> Copy()
    {
        var copy = (NemoMazeBoard)MemberwiseClone();
        copy.isRotateRight = [.. isRotateRight];
        return copy;
    }

    private static TileState StateOf(string code) =>
        code.ToLowerInvariant() switch
        {
            "f" => TileState.Fountain,
            "g" => TileState.Otter,
            "w" => TileState.Wheel,
            "." or "" => TileState.Normal,
            _ => TileState.Empty,
        };
}

namespace Games.SpaceExploration;

public enum RocketDirection
{
    Up,
    Down,
    Left,
    Right,
    TopLeft,
    TopRight,
    BottomLeft,
    BottomRight,
}

public enum TileTypes
{
    Empty,
    DummyPlanet,
    Goal,
}

/// <summary>Rockets and planets on a square of cells. Nothing stops a rocket but the goal.</summary>
public sealed class StarMap
{
    public const string GoalCode = "g",
        DummyCode = "d";

    /// <summary>One for each pilot.</summary>
    public const int NumOfRokets = 5;

    /// <summary>By <see cref="RocketDirection"/>; rows count downwards.</summary>
    public static readonly (int X, int Y)[] Steps = [(0, -1), (0, 1), (-1, 0), (1, 0), (-1, -1), (1, -1), (-1, 1), (1, 1)];

    private readonly CellCodes codes;

    /// <exception cref="FormatException">The map cannot be read.</exception>
    public StarMap(JsonMap question)
    {
        codes = CellCodes.ByCommas(question.Texts("map"));
        GoalPosition = codes.Last("goal", code => code == GoalCode);
        Rockets = [.. Grid.Cells.Where(cell => codes[cell] is [>= '0' and <= '7'])];
        if (Rockets.Count > NumOfRokets)
            throw new FormatException($"The map has more than {NumOfRokets} rockets.");
    }

    public CellGrid Grid => codes.Grid;

    public int GoalPosition { get; }

    /// <summary>Their cells, in reading order.</summary>
    public IReadOnlyList<int> Rockets { get; }

    public RocketDirection DirectionOf(int rocket) => (RocketDirection)int.Parse(codes[rocket]);

    public TileTypes TypeOf(int cell) =>
        codes[cell] switch
        {
            GoalCode => TileTypes.Goal,
            DummyCode => TileTypes.DummyPlanet,
            _ => TileTypes.Empty,
        };

    /// <summary>The cells ahead, up to the edge.</summary>
    public static IEnumerable<int> Line(CellGrid grid, int cell, RocketDirection direction)
    {
        var (x, y) = Steps[(int)direction];
        while (grid.At(grid.Column(cell) + x, grid.Row(cell) + y) is { } next)
            yield return cell = next;
    }

    /// <returns>Null when the rocket misses the goal.</returns>
    public int? GetArrivalTile(int rocket) =>
        Line(Grid, rocket, DirectionOf(rocket)).Cast<int?>().FirstOrDefault(cell => TypeOf(cell!.Value) == TileTypes.Goal);

    /// <summary>In cells, as the crow flies.</summary>
    public float Distance(int one, int other) =>
        new Vector2(Grid.Column(one) - Grid.Column(other), Grid.Row(one) - Grid.Row(other)).Length();
}

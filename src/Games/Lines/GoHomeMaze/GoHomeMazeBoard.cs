namespace Games.GoHomeMaze;

/// <summary>Robots, outlets, walls and cords. Any outlet serves any robot.</summary>
public sealed class GoHomeMazeBoard
{
    public const int MostRobots = 5;

    /// <exception cref="FormatException">The rows are uneven, a robot's number is wrong, or the cord that is given is broken.</exception>
    public GoHomeMazeBoard(IEnumerable<string> maze)
    {
        var codes = CellCodes.ByCommas(maze);
        Grid = codes.Grid;
        List<int> Beginning(char kind) => [.. Grid.Cells.Where(cell => codes[cell].StartsWith(kind))];
        // The first character of a code is never a wall.
        var marks = Grid.Cells.Select(cell => string.Concat(codes[cell].Skip(1)));
        Walls = new EdgeWalls(new CellCodes([.. marks.Chunk(Grid.Columns)]));
        goalTiles = Beginning('g').ToHashSet();
        historyList =
        [
            .. Beginning('s')
                .Select(cell => new GoHomeMazeHistory(Robot(codes[cell]), cell, goalTiles))
                .OrderBy(cord => cord.TileNum),
        ];
        if (historyList.Count == 0 || historyList.DistinctBy(cord => cord.TileNum).Count() < historyList.Count)
            throw new FormatException("The maze needs robots, each with a number of its own.");
        foreach (var cell in Beginning('p'))
        {
            if (historyList[0] is not { TileNum: 1 } first || !IsOpen(first.End, cell))
                throw new FormatException("The \"p\" cells must make a cord from robot 1, in reading order.");
            first.AddList(cell);
        }
    }

    public CellGrid Grid { get; }

    public EdgeWalls Walls { get; }

    public IReadOnlySet<int> goalTiles { get; }

    /// <summary>By the robots' numbers.</summary>
    public IReadOnlyList<GoHomeMazeHistory> historyList { get; }

    /// <param name="diff">Column and row of a tile, less those of its neighbour.</param>
    /// <returns>The side on which the neighbour lies; null when it is none.</returns>
    public static Direction? FourDirectionDitector(Vector2 diff) =>
        Ways.All.Where(way => -diff == new Vector2(way.Step().Columns, way.Step().Rows)).Cast<Direction?>().FirstOrDefault();

    public bool IsClearGame() => historyList.All(cord => cord.isConnected);

    public GoHomeMazeHistory? CordAt(int tile) => historyList.FirstOrDefault(cord => cord.tileList.Contains(tile));

    /// <summary>They are neighbours with no wall between them.</summary>
    public bool IsOpen(int one, int other) => Ways.All.Any(way => Walls.Through(one, way) == other);

    /// <summary>The cells to step through from a cord's end to a neighbour; to a diagonal one round each corner that has no wall, the sideways one first.</summary>
    public List<int> MoveTileList(int end, int tile)
    {
        if (IsOpen(end, tile))
            return [tile];
        var across = Grid.Column(tile) - Grid.Column(end);
        if (Math.Abs(across) != 1 || Math.Abs(Grid.Row(tile) - Grid.Row(end)) != 1)
            return [];
        int[] corners = [end + across, tile - across];
        return
        [
            .. corners.Where(corner => IsOpen(end, corner) && IsOpen(corner, tile)).SelectMany(corner => new[] { corner, tile }),
        ];
    }

    private static int Robot(string code) =>
        code is [_, var digit, ..] && digit - '0' is var number and >= 1 and <= MostRobots
            ? number
            : throw new FormatException($"\"{code}\" names no robot from 1 to {MostRobots}.");
}

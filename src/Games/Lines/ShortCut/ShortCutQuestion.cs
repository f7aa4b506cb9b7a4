/*
 * Reads a question's JSON tables into a grid, a list of roads and two routes, and throws
 * FormatException where they do not fit. The constructor does the work in a fixed order: the first
 * row and the row count give the grid, the node table tells which points are shown, and roads and
 * routes are then checked against it. Straight roads come from tateLine and yokoLine, others from
 * matching ids in across. Afterwards nothing changes, so board, race and rules can each read the
 * same question.
 */
namespace Games.ShortCut;

/// <summary>Points on a grid, the roads between them, the shortest route and a detour. A point is the number of its cell.</summary>
public sealed class ShortCutQuestion
{
    /// <summary>The area that the grid is fitted into, in the units in which the walkers' pace is given.</summary>
    private static readonly Vector2 DrawRectSize = new(350, 300);

    private readonly int[][] node;
    private readonly List<(int From, int To)> roads = [];
    private readonly ILookup<int, int> connectedNodes;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public ShortCutQuestion(JsonMap question)
    {
        if (question.List("node") is not [List<object?> { Count: > 0 } firstRow, ..] rows)
            throw new FormatException("The question has no \"node\".");
        Grid = new CellGrid(firstRow.Count, rows.Count);
        // The smaller side keeps the cells square and the whole grid inside the area: 5 columns
        // and 4 rows give 70 by 75, so the cell is 70.
        var cell = DrawRectSize / new Vector2(Grid.Columns, Grid.Rows);
        Field = new CellField(Grid.Columns, Grid.Rows, MathF.Min(cell.X, cell.Y));
        node = Table(question, "node", Grid, Question.ParseInt);
        // Roads down start in every row but the last, so this table may be one row shorter than
        // the grid; yokoLine may likewise lack the last column.
        AddStraightRoads(Table(question, "tateLine", Grid with { Rows = Grid.Rows - 1 }, Question.ParseInt), Direction.Down);
        AddStraightRoads(
            Table(question, "yokoLine", Grid with { Columns = Grid.Columns - 1 }, Question.ParseInt),
            Direction.Right
        );
        FindNodePair(Table(question, "across", Grid, ReadIds));
        // Each road is entered in both directions, since it can be walked either way. This must
        // follow both road steps, as the lookup does not see later additions.
        connectedNodes = roads
            .Concat(roads.Select(road => (From: road.To, To: road.From)))
            .ToLookup(road => road.From, road => road.To);
        routeCoord = FindRouteCoord(Table(question, "route", Grid, Question.ParseInt));
        delayedRouteCoord = FindRouteCoord(Table(question, "delay", Grid, Question.ParseInt));
        // Home and Goal are the ends of this route. The detour is not held to this, and may be
        // empty.
        if (routeCoord.Count < 2)
            throw new FormatException("\"route\" needs a home and a goal.");
    }

    public CellGrid Grid { get; }

    /// <summary>Where the points lie for the walkers.</summary>
    public CellField Field { get; }

    public IReadOnlyList<(int From, int To)> Roads => roads;

    public IReadOnlyList<int> routeCoord { get; }

    public IReadOnlyList<int> delayedRouteCoord { get; }

    public int Home => routeCoord[0];

    public int Goal => routeCoord[^1];

    public bool IsShown(int point) => At(node, point) != 0;

    /// <summary>
    /// A point without roads gives an empty sequence, because a lookup does not throw on a missing
    /// key.
    /// </summary>
    public IEnumerable<int> ConnectedNodes(int point) => connectedNodes[point].Where(IsShown);

    /// <summary>
    /// Requires at least the size of the given grid. Surplus rows are dropped unread, while surplus
    /// cells in a kept row are still read and so must be readable.
    /// </summary>
    private static T[][] Table<T>(JsonMap question, string key, CellGrid least, Func<object?, T> read)
    {
        if (question.GetValueOrDefault(key) is not List<object?> rows || rows.Count < least.Rows)
            throw new FormatException($"\"{key}\" must hold {least.Rows} rows.");
        T[] Row(object? row) =>
            row is List<object?> cells && cells.Count >= least.Columns
                ? [.. cells.Select(read)]
                : throw new FormatException($"Each row of \"{key}\" must hold {least.Columns} entries.");
        return [.. rows.Take(least.Rows).Select(Row)];
    }

    /// <summary>
    /// An empty list, or one whose first id is not above zero, means that no such road ends here.
    /// </summary>
    private static int[] ReadIds(object? entry) =>
        entry is not List<object?> ids ? throw new FormatException("\"across\" must hold a list for each point.")
        : ids is [var first, ..] && Question.ParseInt(first) > 0 ? [.. ids.Select(Question.ParseInt)]
        : [];

    private T At<T>(T[][] table, int point) => table[Grid.Row(point)][Grid.Column(point)];

    /// <summary>A road runs on to the next point that is shown.</summary>
    private void AddStraightRoads(int[][] lines, Direction way)
    {
        // The test for a next point must precede At: on the last row or column there is none, and
        // the table may have no entry there.
        foreach (
            var from in Grid.Cells.Where(point => IsShown(point) && Grid.Next(point, way) is not null && At(lines, point) > 0)
        )
        {
            var to = Grid.Next(from, way);
            // Hidden points are passed over: with points 0, 1 and 2 in a row and 1 hidden, a road
            // from 0 becomes (0, 2). Running off the grid makes the question unreadable.
            while (to is { } passed && !IsShown(passed))
                to = Grid.Next(passed, way);
            roads.Add((from, to ?? throw new FormatException("A road leads to no point.")));
        }
    }

    /// <summary>Two points with the same id are joined. A road that ends at a hidden point goes on with the next one that begins at one.</summary>
    private void FindNodePair(int[][][] across)
    {
        // Points are grouped by id and the first two of a group become the road's ends. A pair
        // with both ends hidden is dropped.
        var pairs = Grid
            .Cells.SelectMany(point => At(across, point).Select(id => (Id: id, Point: point)))
            .GroupBy(end => end.Id, end => end.Point)
            .Select(ends =>
                ends.ToList() is [var from, var to, ..]
                    ? (From: from, To: to)
                    : throw new FormatException($"The road {ends.Key} has only one end.")
            )
            .Where(pair => IsShown(pair.From) || IsShown(pair.To))
            .ToList();
        // FindAll returns a list of its own, so pairs may change during the loop.
        foreach (var tail in pairs.FindAll(pair => !IsShown(pair.From)))
        {
            var head = pairs.FindIndex(pair => IsShown(pair.From) && !IsShown(pair.To));
            if (head < 0)
                continue;
            // With 7 and 9 hidden, (3, 7) and (9, 12) become (3, 12); the hidden ends need not be
            // the same point. The head is replaced before the tail is removed, as removal could
            // shift its index.
            pairs[head] = (pairs[head].From, tail.To);
            pairs.Remove(tail);
        }
        roads.AddRange(pairs);
    }

    private List<int> FindRouteCoord(int[][] numbers)
    {
        var points = new SortedDictionary<int, int>();
        foreach (var point in Grid.Cells.Where(point => At(numbers, point) > 0))
            points[At(numbers, point)] = point;
        // Keys are distinct and above zero, so the largest equals their count just when they run
        // from 1 without a gap: 1, 2, 4 has largest 4 but count 3. An empty table gives 0 for both
        // and yields an empty route.
        if (points.Keys.LastOrDefault() != points.Count || !points.Values.All(IsShown))
            throw new FormatException("A route must number shown points from 1, without a gap.");
        return [.. points.Values];
    }
}

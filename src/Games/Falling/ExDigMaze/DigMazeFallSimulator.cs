/*
 * Lets the bodies of a mine fall on a grid, with each body a set of bits and one row down a left
 * shift by the number of columns. Dig takes bodies out, Fall moves the rest until nothing moves,
 * and after_tiles then holds the result. Fall first groups the bodies that hold each other in a
 * ring, then drops each group as a unit. FallResult compares with the state that Fall saved at its
 * start, so it is empty before the first Fall.
 */
namespace Games.ExDigMaze;

/// <summary>Finds where everything in a mine comes to rest. Bodies that hold each other when the fall begins fall as one.</summary>
public sealed class DigMazeFallSimulator(CellGrid grid, IEnumerable<Body> tiles)
{
    /// <summary>
    /// With 4 columns and 12 cells this is 15 shifted by 8, which sets bits 8 to 11.
    /// </summary>
    private readonly UInt128 bottomRow = (Body.Bit(grid.Columns) - 1) << (grid.Count - grid.Columns);
    private Body[] initial_tiles = [];

    /// <param name="map">Rows as in a question.</param>
    public DigMazeFallSimulator(IEnumerable<string> map)
        : this(CellCodes.ByCommas(map)) { }

    private DigMazeFallSimulator(CellCodes codes)
        : this(codes.Grid, Body.Read(codes)) { }

    public Body[] after_tiles { get; set; } = [.. tiles];

    /// <summary>Only the miner and what he can pick up pass through each other.</summary>
    public static bool CanFall(string rock, string under_rock) =>
        (rock[0], under_rock[0]) is ('g' or 'p' or 'u', 's') or ('s', 'g' or 'p' or 'u');

    public void Dig(string dig_number) => after_tiles = Array.FindAll(after_tiles, body => body.Name != dig_number);

    public void Fall()
    {
        // The sort below makes a new array, so Move, which writes into after_tiles, leaves this
        // one as it was for FallResult.
        initial_tiles = after_tiles;
        // A body's id is its place in reading order.
        after_tiles = [.. after_tiles.OrderBy(body => body.FirstCell)];
        // Edges lead from the lower body to the upper, so the groups come with supports before
        // what rests on them. A stack can thus follow its support down within one pass.
        var components = SccsResolver().Sccs();
        // A group may land on one that moves later in the same pass, so passes repeat until one
        // moves nothing.
        for (var hasMoved = true; hasMoved; )
        {
            hasMoved = false;
            foreach (var group in components)
            {
                var distance = MoveDistance(group);
                hasMoved |= distance > 0;
                Move(group, distance);
            }
        }
    }

    /// <summary>How many rows each body fell in the last <see cref="Fall"/>, 0 included.</summary>
    public Dictionary<string, int> FallResult() =>
        initial_tiles
            .Join(
                after_tiles,
                body => body.Name,
                body => body.Name,
                (was, now) => (was.Name, (now.FirstCell - was.FirstCell) / grid.Columns)
            )
            .ToDictionary();

    public void Print() => PrintRows(id => after_tiles[id].Name);

    public void PrintAsRockId() => PrintRows(id => $"{id}");

    public void PrintFallResult()
    {
        foreach (var (name, distance) in FallResult().Where(fall => fall.Value > 0))
            Log.Info($"{name},{distance}");
    }

    /// <summary>An edge leads from each body to those that it holds.</summary>
    private StronglyConnectedComponents SccsResolver()
    {
        // Nodes are indexes into after_tiles, so the order of that array must not change while the
        // groups are in use.
        var graph = new StronglyConnectedComponents(after_tiles.Length);
        for (var upper = 0; upper < after_tiles.Length; upper++)
        {
            for (var lower = 0; lower < after_tiles.Length; lower++)
            {
                if (upper != lower && Meets(after_tiles[upper], after_tiles[lower], rows: 1))
                    graph.Add(lower, upper);
            }
        }
        return graph;
    }

    /// <summary>
    /// The count ends at the latest when a member reaches the bottom row. In a mine of 4 columns
    /// and 3 rows, a lone body at cell 1 passes cell 5 and is held at cell 9, so the distance is 2.
    /// </summary>
    private int MoveDistance(IReadOnlyList<int> group)
    {
        var distance = 0;
        while (!IsHeld(group, distance))
            distance++;
        return distance;
    }

    private bool IsHeld(IReadOnlyList<int> group, int afterRows)
    {
        for (var member = 0; member < group.Count; member++)
        {
            var body = after_tiles[group[member]];
            if (body.Name == Body.FixedBlock || (body.Cells << afterRows * grid.Columns & bottomRow) != 0)
                return true;
            // Looks one row beyond the tried distance for something to rest on. Members of the
            // group do not count, since they fall along.
            for (var other = 0; other < after_tiles.Length; other++)
            {
                if (Meets(body, after_tiles[other], afterRows + 1) && !group.Contains(other))
                    return true;
            }
        }
        return false;
    }

    /// <summary>
    /// The multiplication binds first, then the shift, then the mask: the body is moved down by
    /// whole rows and compared with the other where it lies now.
    /// </summary>
    private bool Meets(Body body, Body other, int rows) =>
        (body.Cells << rows * grid.Columns & other.Cells) != 0 && !CanFall(body.Name, other.Name);

    private void Move(IReadOnlyList<int> group, int move_distance)
    {
        for (var member = 0; member < group.Count; member++)
        {
            // Body is a readonly struct, so the moved copy is written back into the array through
            // the ref.
            ref var body = ref after_tiles[group[member]];
            body = body with { Cells = body.Cells << move_distance * grid.Columns };
        }
    }

    private void PrintRows(Func<int, string> write)
    {
        string Cell(int cell) =>
            string.Join('|', Enumerable.Range(0, after_tiles.Length).Where(id => after_tiles[id].Covers(cell)).Select(write));
        foreach (var row in grid.Cells.Chunk(grid.Columns))
            Log.Info(string.Concat(row.Select(cell => $",{Cell(cell), 3}")));
    }
}

namespace Games.Archery;

/// <param name="Start">Seconds after the first launch.</param>
/// <param name="Cells">How far it gets.</param>
public readonly record struct ArrowFlight(int From, Piece Arrow, float Start, float Cells, float Seconds);

/// <summary>An arrow or a blast reaches a cell, so many seconds after the first launch.</summary>
public readonly record struct Hit(int Cell, float Time);

/// <summary>All that happens when the arrows of a board are shot, one after another in reading order.</summary>
public sealed class Volley
{
    public const float LaunchSeconds = 0.5f;

    private const float FlightSeconds = 1.2f,
        BlastSeconds = 0.2f;

    /// <summary>The cells that an arrow flies when nothing stops it.</summary>
    private const float StraightCells = 16,
        DiagonalCells = 12;

    /// <summary>An arrow's tip touches a thing so many cells before the arrow is there.</summary>
    private const float TipCells = 0.6f;

    private readonly PriorityQueue<int, float> coming = new();
    private readonly int[] counts;

    /// <param name="pieces">For each cell, what has been put on it.</param>
    public Volley(CellGrid grid, IReadOnlyList<Spot> spots, IReadOnlyList<Piece?> pieces)
    {
        counts = new int[grid.Count];
        foreach (var cell in grid.Cells)
            if (pieces[cell] is { } arrow and not Piece.Bomb)
                Shoot(cell, arrow, grid, spots);
        while (coming.TryDequeue(out var cell, out var time))
        {
            Hits.Add(new Hit(cell, time));
            var isBomb = spots[cell].Ground == Ground.Bomb || pieces[cell] == Piece.Bomb;
            if (++counts[cell] == 1 && isBomb)
                coming.EnqueueRange(grid.Around(cell).Where(near => spots[near].Ground != Ground.Rock), time + BlastSeconds);
        }
    }

    public List<ArrowFlight> Flights { get; } = [];

    /// <summary>In their order, those on empty cells too.</summary>
    public List<Hit> Hits { get; } = [];

    /// <summary>Until the last arrow has had its turn and the last chain of bombs has ended.</summary>
    public float Seconds => MathF.Max(Flights.Count * LaunchSeconds, Hits.LastOrDefault().Time);

    public int HitsOn(int cell) => counts[cell];

    private void Shoot(int from, Piece arrow, CellGrid grid, IReadOnlyList<Spot> spots)
    {
        var start = Flights.Count * LaunchSeconds;
        var cells = arrow.IsDiagonal() ? DiagonalCells : StraightCells;
        var pace = FlightSeconds / cells;
        foreach (var (passed, cell) in grid.Ray(from, arrow).Index())
        {
            var distance = passed + 1 - TipCells;
            coming.Enqueue(cell, start + distance * pace);
            if (spots[cell].Ground != Ground.Rock)
                continue;
            cells = distance;
            break;
        }
        Flights.Add(new ArrowFlight(from, arrow, start, cells, cells * pace));
    }
}

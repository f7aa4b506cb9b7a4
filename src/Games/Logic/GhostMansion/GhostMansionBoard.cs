namespace Games.GhostMansion;

/// <summary>All lamps must stand, light every floor and wake no ghost. A move is a floor cell: its lamp is put down, or taken back.</summary>
public sealed class GhostMansionBoard : Board<int>
{
    private readonly CellCodes codes;

    // Sets of cells, one bit each: a board has 64 at most.
    private readonly ulong[] shine;
    private readonly ulong ghosts,
        floors;
    private ulong lamps;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public GhostMansionBoard(JsonMap question)
    {
        var cells = question.Texts("board").SelectMany(row => row.Split(',')).ToList();
        codes = new CellCodes([.. cells.Chunk(CellGrid.Square(cells.Count, 3, 8).Columns)]);
        MaxLampCount = question.Int("lightnum");
        if (MaxLampCount is < 1 or > short.MaxValue)
            throw new FormatException("\"lightnum\" is no number of lamps.");
        Walls = new EdgeWalls(codes);
        ghosts = Bits(Grid.Cells.Where(HasGhost));
        floors = Bits(Grid.Cells.Where(CanClick));
        shine = [.. Grid.Cells.Select(cell => Bits(Rays(cell).SelectMany(ray => ray).Append(cell)))];
    }

    public CellGrid Grid => codes.Grid;
    public EdgeWalls Walls { get; }
    public int MaxLampCount { get; }
    public int LampsLeft => MaxLampCount - BitOperations.PopCount(lamps);
    public IEnumerable<int> WokenGhosts => CellsOf(Light & ghosts);
    public IEnumerable<int> DarkFloors => CellsOf(floors & ~Light);

    public override bool IsSolved => LampsLeft == 0 && !WokenGhosts.Any() && !DarkFloors.Any();

    public override string Key => $"{lamps:x}";

    private ulong Light => CellsOf(lamps).Aggregate(0UL, (light, lamp) => light | shine[lamp]);

    public bool HasBlock(int cell) => codes.Has(cell, '0');

    public bool HasGhost(int cell) => codes.Has(cell, 'g') && !HasBlock(cell);

    public bool CanClick(int cell) => !HasBlock(cell) && !HasGhost(cell);

    public bool HasLamp(int cell) => Has(lamps, cell);

    public bool Lights(int lamp, int cell) => Has(shine[lamp], cell);

    /// <summary>The cells that a lamp here lights in each of the four directions, nearest first.</summary>
    public List<List<int>> Rays(int cell) => [.. Ways.All.Select(way => Ray(cell, way).ToList())];

    /// <param name="passesOwnWall">The wall that is written on the cell itself, to its right or below it, stops nothing.</param>
    public IEnumerable<int> Ray(int cell, Direction way, bool passesOwnWall = false)
    {
        var first = passesOwnWall && way is Direction.Right or Direction.Down ? Grid.Next(cell, way) : Walls.Through(cell, way);
        for (var next = first; next is { } reached && !HasBlock(reached); next = Walls.Through(reached, way))
            yield return reached;
    }

    /// <summary>The places for one more lamp that wake nobody.</summary>
    public override IEnumerable<int> Moves() =>
        CellsOf(LampsLeft > 0 ? floors & ~lamps : 0).Where(cell => (shine[cell] & ghosts) == 0);

    public override bool Apply(int cell)
    {
        if (!CanClick(cell) || !HasLamp(cell) && LampsLeft == 0)
            return false;
        lamps ^= 1UL << cell;
        return true;
    }

    public override Board<int> Copy() => (GhostMansionBoard)MemberwiseClone();

    public override IReadOnlyList<int>? Solve(int limit = 200_000) => Search(limit).Way;

    /// <returns>The way places all lamps that are left, also those that no floor needs.</returns>
    public (List<int>? Way, int Needed, int Positions) Search(int limit)
    {
        var places = Moves().ToList();
        var lighters = Array.ConvertAll(shine, light => light & Bits(places));
        var positions = 0;
        for (var needed = 0; needed <= LampsLeft && LampsLeft <= places.Count; needed++)
            if (Cover(floors & ~Light, needed, 0) is { } way)
                return ([.. way.Union(places).Take(LampsLeft)], needed, positions);
        return (null, 0, positions);

        // Light goes both ways, so a dark cell's own shine names the lamps that could reach it.
        List<int>? Cover(ulong dark, int stock, ulong tried)
        {
            if (dark == 0)
                return [];
            if (stock == 0 || ++positions > limit)
                return null;
            var hardest = CellsOf(dark).MinBy(cell => BitOperations.PopCount(lighters[cell] & ~tried));
            foreach (var lamp in CellsOf(lighters[hardest] & ~tried))
            {
                if (Cover(dark & ~shine[lamp], stock - 1, tried) is { } rest)
                    return [lamp, .. rest];
                tried |= 1UL << lamp;
            }
            return null;
        }
    }

    private static bool Has(ulong cells, int cell) => (cells >> cell & 1) == 1;

    private static ulong Bits(IEnumerable<int> cells) => cells.Aggregate(0UL, (bits, cell) => bits | 1UL << cell);

    private static IEnumerable<int> CellsOf(ulong bits)
    {
        for (; bits != 0; bits &= bits - 1)
            yield return BitOperations.TrailingZeroCount(bits);
    }
}

namespace Games.ExDigMaze;

/// <summary>A rigid thing in the mine. Its first letter tells what it is: s the miner, g the goal, p a pickaxe, u a taken one, r a rock.</summary>
/// <param name="Cells">One bit for each cell that it covers.</param>
public readonly record struct Body(string Name, UInt128 Cells)
{
    public const string Miner = "s",
        Goal = "g",
        FixedBlock = "r0";

    private const int MostCells = 128;

    public bool IsRock => Name[0] == 'r';

    public int FirstCell => (int)UInt128.TrailingZeroCount(Cells);

    public static UInt128 Bit(int cell) => UInt128.One << cell;

    /// <summary>Cells with one name make one body. Each plain "p" is a pickaxe of its own.</summary>
    /// <exception cref="FormatException">The mine is too large.</exception>
    public static Body[] Read(CellCodes codes)
    {
        if (codes.Grid.Count > MostCells)
            throw new FormatException($"A mine has {MostCells} cells at most.");
        var pickaxes = 0;
        string NameOf(string code) =>
            code switch
            {
                "p" => $"p{++pickaxes}",
                Goal or ['r' or 'p' or 's' or 'u', ..] => code,
                _ => "r" + code,
            };
        return
        [
            .. codes
                .Grid.Cells.Where(cell => codes[cell] != ".")
                .GroupBy(cell => NameOf(codes[cell]))
                .Select(cells => new Body(cells.Key, cells.Aggregate(UInt128.Zero, (bits, cell) => bits | Bit(cell)))),
        ];
    }

    public bool Covers(int cell) => (Cells & Bit(cell)) != 0;
}

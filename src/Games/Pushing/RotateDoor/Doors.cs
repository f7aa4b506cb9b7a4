namespace Games.RotateDoor;

/// <summary>Clockwise. An arm that turns clockwise sweeps the quadrant of its own number, else the one before it.</summary>
public enum Arm
{
    Left,
    Up,
    Right,
    Down,
}

/// <summary>
/// All revolving doors of a board, as a value. A door is known by the tile at whose lower right corner its pivot stands.
/// </summary>
/// <param name="Bits">A character for each tile: the arms of its door, and whether an arm lies on its right edge and on its lower edge.</param>
public readonly record struct Doors(int Size, string Bits)
{
    /// <summary>How a question writes the arms.</summary>
    public const string Letters = "lurd";

    private const int ArmBits = 15,
        RightEdge = 16,
        LowerEdge = 32;

    public static IReadOnlyList<Arm> Arms { get; } = Enum.GetValues<Arm>();

    public IEnumerable<int> Pivots => Enumerable.Range(0, Bits.Length).Where(IsPivot);

    /// <summary>Arms of two doors lie on one edge.</summary>
    public bool Overlap => Bits.Sum(tile => int.PopCount(tile & ArmBits) - int.PopCount(tile & ~ArmBits)) > 0;

    /// <exception cref="FormatException">A pivot stands on the board's rim.</exception>
    public static Doors Read(CellCodes codes)
    {
        var grid = codes.Grid;
        var doors = new Doors(grid.Columns, new string('\0', grid.Count));
        foreach (var tile in grid.Cells)
        {
            var arms = Arms.Where(arm => codes.Has(tile, Letters[(int)arm])).Sum(Bit);
            if (arms == 0)
                continue;
            if (grid.At(grid.Column(tile) + 1, grid.Row(tile) + 1) is null)
                throw new FormatException("A door stands in the last row or column.");
            doors = doors.With(tile, arms);
        }
        return doors;
    }

    public bool Has(int pivot, Arm arm) => pivot >= 0 && (Bits[pivot] & Bit(arm)) != 0;

    /// <summary>An arm lies between a tile and its neighbour.</summary>
    public bool LieBetween(int tile, int neighbour) =>
        (Bits[Math.Min(tile, neighbour)] & (Math.Abs(tile - neighbour) == 1 ? RightEdge : LowerEdge)) != 0;

    /// <summary>An arm would hit a blocked tile on its way, or land on another door's arm.</summary>
    /// <param name="pushed">It sweeps the tile that the walker steps into, and the arm behind it the one that the walker leaves: neither counts here.</param>
    public bool AreJammed(int pivot, Arm pushed, bool clockwise, Func<int, bool> isBlocked)
    {
        foreach (var arm in Arms)
        {
            var landing = Turned(arm, clockwise);
            if (!Has(pivot, arm) || landing == pushed)
                continue;
            if (arm != pushed && isBlocked(Quadrant(pivot, clockwise ? arm : landing)))
                return true;
            if (IsTaken(pivot, landing) && !Has(pivot, landing))
                return true;
        }
        return false;
    }

    public Doors Turn(int pivot, bool clockwise)
    {
        var arms = 0;
        foreach (var arm in Arms)
            if (Has(pivot, arm))
                arms |= Bit(Turned(arm, clockwise));
        return With(pivot, arms);
    }

    private static int Bit(Arm arm) => 1 << (int)arm;

    private static Arm Turned(Arm arm, bool clockwise) => (Arm)(((int)arm + (clockwise ? 1 : 3)) % 4);

    private bool IsPivot(int tile) => (Bits[tile] & ArmBits) != 0;

    /// <summary>Some door's arm lies where this arm of the door would.</summary>
    private bool IsTaken(int pivot, Arm arm) => EdgeOf(pivot, arm) is var (tile, bit) && (Bits[tile] & bit) != 0;

    private int Quadrant(int pivot, Arm clockwiseOf) =>
        pivot
        + clockwiseOf switch
        {
            Arm.Left => 0,
            Arm.Up => 1,
            Arm.Right => Size + 1,
            _ => Size,
        };

    private (int Tile, int Bit) EdgeOf(int pivot, Arm arm) =>
        arm switch
        {
            Arm.Left => (pivot, LowerEdge),
            Arm.Up => (pivot, RightEdge),
            Arm.Right => (pivot + 1, LowerEdge),
            _ => (pivot + Size, RightEdge),
        };

    private Doors With(int pivot, int arms)
    {
        var bits = Bits.ToCharArray();
        foreach (var arm in Arms)
        {
            var (tile, edge) = EdgeOf(pivot, arm);
            if ((arms & Bit(arm)) != 0)
                bits[tile] |= (char)edge;
            else if (Has(pivot, arm))
                bits[tile] &= (char)~edge;
        }
        bits[pivot] = (char)(bits[pivot] & ~ArmBits | arms);
        return this with { Bits = new string(bits) };
    }
}

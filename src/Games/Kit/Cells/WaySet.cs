namespace Games.Kit;

/// <summary>Some of the four directions, as a value.</summary>
/// <param name="Bits">From the lowest: up, right, down, left.</param>
public readonly record struct WaySet(int Bits)
{
    public static readonly WaySet All = new(0b1111);

    private static readonly Direction[] Clockwise = [Direction.Up, Direction.Right, Direction.Down, Direction.Left];

    public int Count => int.PopCount(Bits);

    /// <param name="pointers">The marks that mean up, right, down and left. All others in the code are passed over.</param>
    public static WaySet Read(string code, string pointers) =>
        new(pointers.Select((mark, bit) => code.Contains(mark) ? 1 << bit : 0).Sum());

    public string Write(string pointers)
    {
        var bits = Bits;
        return string.Concat(pointers.Where((_, bit) => (bits >> bit & 1) != 0));
    }

    public bool Has(Direction way) => (Bits >> Array.IndexOf(Clockwise, way) & 1) != 0;

    /// <summary>After a quarter turn clockwise.</summary>
    public WaySet Turned() => new((Bits << 1 | Bits >> 3) & All.Bits);
}

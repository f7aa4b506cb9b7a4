namespace Games.SymetryFlip;

/// <summary>One of the mirror line's eight positions. It fixes the line and the side that is kept: the upper one at 0, the right one at 2.</summary>
public readonly record struct Pole(int Index)
{
    public const int Positions = 8;

    private static readonly (int X, int Y)[] KeptSides = [(0, 1), (1, 1), (1, 0), (1, -1), (0, -1), (-1, -1), (-1, 0), (-1, 1)];

    public static IEnumerable<Pole> All => Enumerable.Range(0, Positions).Select(index => new Pole(index));

    /// <summary>As the canvas counts it; the positions follow each other clockwise.</summary>
    public float Angle => Index * -360f / Positions;

    public Pole Turned(int steps) => new(((Index + steps) % Positions + Positions) % Positions);

    /// <summary>The side that has just received the mirror image is the one that the next flip keeps.</summary>
    public Pole AfterFlips(int flips) => Turned(flips * Positions / 2);

    public bool Keeps(Quarter quarter) => Height(quarter) > 0;

    public Quarter Mirror(Quarter quarter)
    {
        var (x, y) = KeptSides[Index];
        var across = 2 * Height(quarter) / (x * x + y * y);
        return new Quarter(quarter.X - across * x, quarter.Y - across * y);
    }

    private int Height(Quarter quarter) => quarter.X * KeptSides[Index].X + quarter.Y * KeptSides[Index].Y;
}

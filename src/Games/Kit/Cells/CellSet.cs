namespace Games.Kit;

/// <summary>Some cells of a board, as a value: copies of a board can share it, and its text fits into a board's key.</summary>
public readonly record struct CellSet(BigInteger Bits)
{
    public int Count => (int)BigInteger.PopCount(Bits);

    public bool Has(int cell) => !(Bits >> cell).IsEven;

    public CellSet With(int cell) => new(Bits | BigInteger.One << cell);

    public CellSet Without(int cell) => new(Bits & ~(BigInteger.One << cell));

    public CellSet Toggled(int cell) => new(Bits ^ BigInteger.One << cell);

    public override string ToString() => Bits.ToString("x");
}

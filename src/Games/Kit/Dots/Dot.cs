namespace Games.Kit.Dots;

/// <summary>A dot as its question names it: column from the left, row from the top, and on a slanted lattice a third number.</summary>
public readonly record struct Dot(int X, int Y, int? Z = null) : IComparable<Dot>
{
    public static Dot Parse(string text)
    {
        var numbers = Array.ConvertAll(text.Split(','), int.Parse);
        return new Dot(numbers[0], numbers[1], numbers.Length > 2 ? numbers[2] : null);
    }

    /// <summary>In reading order.</summary>
    public int CompareTo(Dot other) => (Y, X, Z ?? 0).CompareTo((other.Y, other.X, other.Z ?? 0));

    public override string ToString() => Z is null ? $"{X},{Y}" : $"{X},{Y},{Z}";
}

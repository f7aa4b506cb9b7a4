namespace Games.Kit.Dots;

/// <summary>The line between two dots. It has no direction: <see cref="A"/> is the end that comes first in reading order.</summary>
public readonly record struct DotLine : IComparable<DotLine>
{
    public DotLine(Dot one, Dot other) => (A, B) = one.CompareTo(other) <= 0 ? (one, other) : (other, one);

    public Dot A { get; }
    public Dot B { get; }

    public Dot[] Ends => [A, B];

    /// <summary>Every line across and down between the dots of a grid, in reading order.</summary>
    public static IEnumerable<DotLine> OfGrid(int columns, int rows)
    {
        for (var y = 0; y < rows; y++)
        for (var x = 0; x < columns; x++)
        {
            if (x + 1 < columns)
                yield return new DotLine(new Dot(x, y), new Dot(x + 1, y));
            if (y + 1 < rows)
                yield return new DotLine(new Dot(x, y), new Dot(x, y + 1));
        }
    }

    /// <summary>Top, bottom, left and right side of the square whose upper left corner this is.</summary>
    public static DotLine[] AroundSquare(Dot corner)
    {
        var right = corner with { X = corner.X + 1 };
        var below = corner with { Y = corner.Y + 1 };
        var opposite = new Dot(corner.X + 1, corner.Y + 1);
        return [new(corner, right), new(below, opposite), new(corner, below), new(right, opposite)];
    }

    /// <summary>The rim of some squares, each named by its upper left corner.</summary>
    public static HashSet<DotLine> Outline(IEnumerable<Dot> squares)
    {
        var rim = new HashSet<DotLine>();
        foreach (var square in squares)
            rim.SymmetricExceptWith(AroundSquare(square));
        return rim;
    }

    public bool Touches(Dot dot) => dot == A || dot == B;

    public Dot OtherEnd(Dot end) => end == A ? B : A;

    public DotLine Map(Func<Dot, Dot> move) => new(move(A), move(B));

    public int CompareTo(DotLine other) => (A, B).CompareTo((other.A, other.B));

    public override string ToString() => Stroke.Write(Ends);
}

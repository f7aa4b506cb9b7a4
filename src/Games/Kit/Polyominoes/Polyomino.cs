using Games.Kit.Dots;

namespace Games.Kit.Polyominoes;

/// <summary>What may be done to a piece besides moving it.</summary>
public enum Freedom
{
    Fixed,
    Turns,
    TurnsAndFlips,
}

/// <summary>
/// Squares on a grid, columns from the left and rows from the top; two are equal when they cover the same squares.
/// Moving, turning and flipping keep the order of <see cref="Squares"/>, so a square's colour or mark can be looked up by its index.
/// </summary>
public sealed class Polyomino : IEquatable<Polyomino>
{
    private string? text;

    /// <exception cref="FormatException">There are no squares.</exception>
    public Polyomino(IEnumerable<Dot> squares)
    {
        Squares = [.. squares];
        if (Squares.Count == 0)
            throw new FormatException("A piece has no squares.");
        Corner = new Dot(Squares.Min(square => square.X), Squares.Min(square => square.Y));
        Box = new CellGrid(Squares.Max(square => square.X) - Corner.X + 1, Squares.Max(square => square.Y) - Corner.Y + 1);
    }

    public IReadOnlyList<Dot> Squares { get; }

    /// <summary>The upper left of its <see cref="Box"/>.</summary>
    public Dot Corner { get; }

    public CellGrid Box { get; }

    /// <summary>The squares of a grid whose cell numbers pass a test.</summary>
    public static IEnumerable<Dot> SquaresOf(CellGrid grid, Func<int, bool> belongs) =>
        grid.Cells.Where(belongs).Select(cell => new Dot(grid.Column(cell), grid.Row(cell)));

    /// <summary>Reads what <see cref="ToString"/> writes.</summary>
    public static Polyomino Parse(string text) => new(text.Split('+').Select(Dot.Parse));

    /// <summary>Squares that hang together, by chance.</summary>
    /// <param name="isFree">Whether a square may be taken.</param>
    /// <param name="neighbours">For cells that are no squares.</param>
    /// <returns>Null when it was shut in before it had its size.</returns>
    public static List<Dot>? Grow(Dot seed, int size, Func<Dot, bool> isFree, Random random, Func<Dot, Dot[]>? neighbours = null)
    {
        List<Dot> squares = [seed];
        while (squares.Count < size)
        {
            var beside = squares
                .SelectMany(neighbours ?? Neighbours)
                .Distinct()
                .Where(square => isFree(square) && !squares.Contains(square))
                .ToList();
            if (beside.Count == 0)
                return null;
            squares.Add(beside[random.Next(beside.Count)]);
        }
        return squares;
    }

    public static Dot[] Neighbours(Dot square) =>
        [new(square.X - 1, square.Y), new(square.X + 1, square.Y), new(square.X, square.Y - 1), new(square.X, square.Y + 1)];

    public Polyomino Moved(int columns, int rows) => Map(square => new Dot(square.X + columns, square.Y + rows));

    public Polyomino AtCorner() => Moved(-Corner.X, -Corner.Y);

    /// <summary>Moved so that its square of this index lies on that one.</summary>
    public Polyomino With(int index, Dot on) => Moved(on.X - Squares[index].X, on.Y - Squares[index].Y);

    /// <param name="quarters">Clockwise; below 0 the other way.</param>
    /// <returns>It lies at the corner.</returns>
    public Polyomino Turned(int quarters = 1) =>
        quarters % 4 == 0 ? AtCorner() : Map(square => new Dot(-square.Y, square.X)).Turned(quarters - 1);

    /// <returns>Left and right exchanged; it lies at the corner.</returns>
    public Polyomino Flipped() => Map(square => new Dot(-square.X, square.Y)).AtCorner();

    /// <summary>The different ways it can lie, each at the corner.</summary>
    public IEnumerable<Polyomino> Poses(Freedom freedom) =>
        freedom switch
        {
            Freedom.Fixed => [AtCorner()],
            Freedom.Turns => Enumerable.Range(0, 4).Select(Turned).Distinct(),
            _ => Poses(Freedom.Turns).Union(Flipped().Poses(Freedom.Turns)),
        };

    public bool IsLike(Polyomino other, Freedom freedom) => Poses(freedom).Contains(other.AtCorner());

    public bool FitsIn(IReadOnlySet<Dot> room) => Squares.All(room.Contains);

    /// <summary>Every way to lay it wholly on these squares.</summary>
    public IEnumerable<Polyomino> Placements(IReadOnlySet<Dot> room, Freedom freedom) =>
        Poses(freedom).SelectMany(pose => room.Order().Select(square => pose.With(0, square))).Where(laid => laid.FitsIn(room));

    public bool Equals(Polyomino? other) => ToString() == other?.ToString();

    public override bool Equals(object? obj) => Equals(obj as Polyomino);

    public override int GetHashCode() => ToString().GetHashCode();

    /// <summary>In reading order, as in "0,0+1,0+1,1".</summary>
    public override string ToString() => text ??= string.Join('+', Squares.Order());

    private Polyomino Map(Func<Dot, Dot> change) => new(Squares.Select(change));
}

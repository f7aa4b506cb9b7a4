using Games.Kit.Dots;

namespace Games.Pittan3D;

/// <summary>
/// The slanted paper: eight columns of six dots, every second column half a step lower. x leads to the lower right, y to the upper right, z straight up.
/// Many triples are seen at the same point; a dot is named by the one whose x is y or y + 1.
/// </summary>
public static class Lattice
{
    public const int Columns = 8,
        Rows = 6;

    private static readonly float ColumnWidth = MathF.Sqrt(3) / 2;

    public static IReadOnlySet<Dot> Dots { get; } =
        Enumerable.Range(0, Columns * Rows).Select(index => At(index % Columns, index / Columns)).ToHashSet();

    public static IReadOnlySet<DotLine> Lines { get; } =
        Dots.SelectMany(dot =>
                new[] { Moved(dot, 1, 0, 0), Moved(dot, 0, 1, 0), Moved(dot, 0, 0, 1) }
                    .Where(Dots.Contains)
                    .Select(next => new DotLine(dot, next))
            )
            .ToHashSet();

    public static Dot At(int column, int row) => new((column + 1) / 2, column / 2, -row);

    public static int Column(Dot dot) => dot.X + dot.Y;

    public static int Row(Dot dot) => -dot.Z!.Value;

    /// <summary>The dot at which a point of space is seen, on the paper or beyond its rim.</summary>
    public static Dot Seen(int x, int y, int z)
    {
        var ownX = (x + y + 1) >> 1;
        return new Dot(ownX, x + y - ownX, z + ownX - x);
    }

    public static Dot Moved(Dot dot, int x, int y, int z) => Seen(dot.X + x, dot.Y + y, dot.Z!.Value + z);

    /// <summary>In steps between neighbours, y up.</summary>
    public static Vector2 Place(Dot dot) => new(Column(dot) * ColumnWidth, -Row(dot) + (dot.Y - dot.X) / 2f);

    /// <summary>A drawing at every place where it has room among these dots.</summary>
    public static IEnumerable<HashSet<DotLine>> Placements(IReadOnlyCollection<DotLine> drawing, IReadOnlySet<Dot> paper)
    {
        var anchor = drawing.First().A;
        var corners = drawing.SelectMany(line => line.Ends).Distinct().ToList();
        foreach (var target in paper)
        {
            Dot Shift(Dot dot) => Moved(dot, target.X - anchor.X, target.Y - anchor.Y, Row(anchor) - Row(target));
            if (corners.TrueForAll(dot => paper.Contains(Shift(dot))))
                yield return [.. drawing.Select(line => line.Map(Shift))];
        }
    }
}

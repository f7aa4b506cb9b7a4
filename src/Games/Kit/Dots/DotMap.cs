using Games.Kit.Paths;

namespace Games.Kit.Dots;

/// <summary>Where the dots of a board lie, and which of them a line can join. It tells what a finger means by a point.</summary>
public sealed class DotMap
{
    /// <param name="places">About the origin.</param>
    /// <param name="lines">Those with an end that has no place are left out.</param>
    /// <param name="spacing">The distance between the nearest dots.</param>
    public DotMap(IReadOnlyDictionary<Dot, Vector2> places, IEnumerable<DotLine> lines, float spacing)
    {
        Places = places;
        Lines = lines.Where(line => line.Ends.All(places.ContainsKey)).ToHashSet();
        Spacing = spacing;
        Size = places.Values.Aggregate(Vector2.Zero, (most, place) => Vector2.Max(most, Vector2.Abs(place))) * 2;
    }

    public IReadOnlyDictionary<Dot, Vector2> Places { get; }
    public IReadOnlySet<DotLine> Lines { get; }
    public float Spacing { get; }

    /// <summary>From the middle of the outermost dots.</summary>
    public Vector2 Size { get; }

    public Vector2 this[Dot dot] => Places[dot];

    /// <summary>Dots in rows and columns, joined across and down.</summary>
    public static DotMap Grid(int columns, int rows, float spacing)
    {
        var field = new CellField(columns, rows, spacing);
        var places = Enumerable
            .Range(0, columns * rows)
            .ToDictionary(index => new Dot(index % columns, index / columns), field.At);
        return new DotMap(places, DotLine.OfGrid(columns, rows), spacing);
    }

    public bool Joins(Dot one, Dot other) => Lines.Contains(new DotLine(one, other));

    public Vector2 Middle(DotLine line) => (this[line.A] + this[line.B]) / 2;

    /// <param name="reach">As a share of the spacing, below a half.</param>
    public Dot? DotAt(Vector2 point, float reach)
    {
        foreach (var (dot, place) in Places)
            if (Vector2.Distance(place, point) <= reach * Spacing)
                return dot;
        return null;
    }

    public Dot Nearest(Vector2 point) => Places.MinBy(dot => Vector2.Distance(dot.Value, point)).Key;

    /// <summary>Of the lines that pass within reach, the one whose middle is nearest.</summary>
    /// <param name="reach">As a share of the spacing.</param>
    /// <param name="among">Null: all.</param>
    public DotLine? LineAt(Vector2 point, float reach, IEnumerable<DotLine>? among = null) =>
        (among ?? Lines)
            .Where(line => Distance(point, line) <= reach * Spacing)
            .OrderBy(line => Vector2.Distance(point, Middle(line)))
            .Cast<DotLine?>()
            .FirstOrDefault();

    public float Distance(Vector2 point, DotLine line) => Polyline.Distance(point, this[line.A], this[line.B]);
}

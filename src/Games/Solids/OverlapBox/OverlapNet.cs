using Games.Kit.Dots;
using Games.Nets;

namespace Games.OverlapBox;

/// <summary>A net with one face too many.</summary>
public sealed class OverlapNet
{
    private const char Empty = '.';

    private readonly List<string> field;
    private readonly int numFaces;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public OverlapNet(JsonMap question)
    {
        field = question.Texts("field");
        if (field.Count == 0 || field.Exists(row => row.Length != field[0].Length))
            throw new FormatException("\"field\" must hold rows of one length.");
        numFaces = question.Int("numFaces", 6);
        var shape = numFaces switch
        {
            6 => Shape.Cube,
            4 => Shape.Tetrahedron,
            _ => Shape.Octahedron,
        };
        var baseCell = CellsWith('B').LastOrDefault(CellOf(question, "base"));
        BaseParity = shape == Shape.Cube ? 0 : (baseCell.X + baseCell.Y) % 2;
        var heading = BaseParity == 0 ? Net.Up : Net.Down;
        var baseShape = ShapeAt(baseCell, heading) ?? throw new FormatException("The net has no base face.");
        Net = new Net(shape, ShapeAt).Grow(baseCell, baseShape, heading);
        if (Net.Faces.Sum(CountNeighbours) != 2 * (Net.Faces.Count - 1))
            throw new FormatException("The faces of \"field\" form a ring.");
        Hint = Net.At(CellOf(question, "hint")) is { Parent: not null } hint ? hint : null;
        var marked = CellsWith('C').Select(Net.At).OfType<NetFace>().ToList();
        // Tall and wide faces have no letter that marks them.
        Twins = marked.Count > 0 ? marked : [.. Net.Overlaps.Take(1).SelectMany(pair => new[] { pair.Earlier, pair.Later })];
    }

    public Net Net { get; }

    /// <summary>1 when the base is a triangle that points down.</summary>
    public int BaseParity { get; }

    /// <summary>Selected from the start, and for good.</summary>
    public NetFace? Hint { get; }

    /// <summary>The faces that coincide, as the question has it.</summary>
    public IReadOnlyList<NetFace> Twins { get; }

    /// <summary>How the solid is turned to show the overlap; null where it stays as it is.</summary>
    public Vector3? AngleToMoveOverlappedToUp =>
        Twins.Count == 0 ? null : OverlapTurns.For(numFaces, BaseParity, Net.Outwards(Twins[0]));

    public bool IsSamePosition(NetFace one, NetFace other) => Net.IsSame(Net.Outwards(one), Net.Outwards(other));

    /// <summary>A box is judged by how it folds, a net of triangles by its marks.</summary>
    public bool IsCorrect(NetFace one, NetFace other) =>
        Net.Shape == Shape.Cube ? IsSamePosition(one, other) : CodeAt(one.Cell) == 'C' && CodeAt(other.Cell) == 'C';

    /// <summary>Questions count rows and columns from 1.</summary>
    private static Dot CellOf(JsonMap question, string what) => new(question.Int(what + "J") - 1, question.Int(what + "I") - 1);

    private char CodeAt(Dot cell) =>
        cell.Y >= 0 && cell.Y < field.Count && cell.X >= 0 && cell.X < field[0].Length ? field[cell.Y][cell.X] : Empty;

    private IEnumerable<Dot> CellsWith(char code) =>
        from row in field.Index()
        from cell in row.Item.Index()
        where cell.Item == code
        select new Dot(cell.Index, row.Index);

    private FaceShape? ShapeAt(Dot cell, int heading) =>
        CodeAt(cell) switch
        {
            Empty => null,
            _ when numFaces != 6 => FaceShape.Triangle,
            'B' or 'C' or 'S' => FaceShape.Square,
            var code => (code == 'T') == (heading is Net.Up or Net.Down) ? FaceShape.LongRect : FaceShape.Rect,
        };

    private int CountNeighbours(NetFace face) =>
        face.Shape.Sides.Count(side => CodeAt(Net.Beside(face.Cell, (face.Heading + side.Turn) % 360)) != Empty);
}

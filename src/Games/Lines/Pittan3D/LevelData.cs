using Games.Kit.Dots;
using Games.Pittan;

namespace Games.Pittan3D;

/// <summary>A question: the drawing of a block on the slanted paper, and the block that is shown as its model.</summary>
public sealed class LevelData
{
    /// <summary>How much of the paper is shown, by the size category of the figure.</summary>
    private static readonly (int Columns, int Rows)[] Views = [(5, 4), (6, 5), (7, 6), (Lattice.Columns, Lattice.Rows)];

    private readonly Dictionary<DotLine, ConnectionStates> figure = [];

    public LevelData(JsonMap question)
    {
        block = question.ContainsKey("block")
            ? question.Text("block")
            : throw new FormatException("The question names no block.");
        is_rotating = question.Flag("is_rotating", true);
        // Older questions count z from one step higher. The key's value says nothing.
        var lowered = question.ContainsKey("is_new_json") ? 0 : 1;
        foreach (var segment in question.Runs("line", 7))
        {
            var line = new DotLine(
                new Dot(segment[0], segment[1], segment[2] - lowered),
                new Dot(segment[3], segment[4], segment[5] - lowered)
            );
            if (Lattice.Lines.Contains(line))
                figure[line] = FigureCopyRules.StateOf(segment[6]);
        }
        Paper = PaperAround(figure.Keys);
    }

    public string block { get; }

    public bool is_rotating { get; }

    /// <summary>The dots that are shown and take input.</summary>
    public IReadOnlySet<Dot> Paper { get; }

    /// <summary>A small figure gets few dots, which are then shown larger.</summary>
    public static HashSet<Dot> PaperAround(IEnumerable<DotLine> figure)
    {
        var dots = figure.SelectMany(line => line.Ends).DefaultIfEmpty(Lattice.At(0, 0)).ToList();
        var (left, right) = (dots.Min(Lattice.Column), dots.Max(Lattice.Column));
        var (top, bottom) = (dots.Min(Lattice.Row), dots.Max(Lattice.Row));
        int Extent(Func<Dot, int> axis) => dots.Max(axis) - dots.Min(axis);
        var size = Math.Max(Extent(dot => dot.X) + Extent(dot => dot.Y), Extent(Lattice.Row));
        var sizeCategory = Math.Clamp(size - 2, 0, Views.Length - 1);
        var (columns, rows) = Views[sizeCategory];
        var firstColumn = Math.Clamp((left + right + 1 - columns) / 2, 0, Lattice.Columns - columns);
        var firstRow = Math.Clamp((top + bottom + 1 - rows) / 2, 0, Lattice.Rows - rows);
        return
        [
            .. Enumerable
                .Range(0, columns * rows)
                .Select(index => Lattice.At(firstColumn + index % columns, firstRow + index / columns)),
        ];
    }

    public TracingBoard NewBoard() => new(Lattice.Lines, figure);
}

using Games.Kit.Dots;

namespace Games.Pittan;

/// <summary>A question: a figure on six by six dots, and how its model is shown.</summary>
public sealed class LevelData
{
    public const int Dots = 6;

    public static readonly IReadOnlySet<DotLine> Lines = DotLine.OfGrid(Dots, Dots).ToHashSet();

    private readonly Dictionary<DotLine, ConnectionStates> figure = [];

    public LevelData(JsonMap question)
    {
        preview_rotation = question.Int("preview_rotation");
        is_preview_centered = question.Flag("is_preview_centered");
        var segments = question.Runs("line", 5);
        foreach (var segment in segments)
            Add(new Dot(segment[0], segment[1]), new Dot(segment[2], segment[3]), segment[4]);
        var corners = segments
            .SelectMany(segment => new Vector2[] { new(segment[0], segment[1]), new(segment[2], segment[3]) })
            .DefaultIfEmpty();
        Middle = Area.Around(corners).Centre;
    }

    /// <summary>Degrees, counter-clockwise. The board always wants the figure unturned.</summary>
    public int preview_rotation { get; }

    public bool is_preview_centered { get; }

    /// <summary>Of the box around the figure, in columns and rows.</summary>
    public Vector2 Middle { get; }

    /// <summary>Segments that start on no dot. They are left out.</summary>
    public List<(Dot Start, Dot End)> Rejected { get; } = [];

    /// <summary>Every way to lay a figure on the board, turned or not: the child isn't told how far the model is turned.</summary>
    public static IEnumerable<HashSet<DotLine>> Placements(IEnumerable<DotLine> figure)
    {
        var turned = figure.ToList();
        for (var turn = 0; turn < 4 && turned.Count > 0; turn++)
        {
            turned = turned.ConvertAll(line => line.Map(dot => new Dot(Dots - 1 - dot.Y, dot.X)));
            for (var down = -turned.Min(line => line.A.Y); down < Dots - turned.Max(line => line.B.Y); down++)
            for (var right = -turned.Min(line => line.A.X); right < Dots - turned.Max(line => line.B.X); right++)
                yield return [.. turned.Select(line => line.Map(dot => new Dot(dot.X + right, dot.Y + down)))];
        }
    }

    public TracingBoard NewBoard() => new(Lines, figure);

    private void Add(Dot start, Dot end, int state)
    {
        var line = new DotLine(start, end);
        if (start.X is < 0 or >= Dots || start.Y is < 0 or >= Dots)
            Rejected.Add((start, end));
        else if (Lines.Contains(line))
            figure[line] = FigureCopyRules.StateOf(state);
        else
            throw new FormatException($"The line {line} joins no neighbouring dots.");
    }
}

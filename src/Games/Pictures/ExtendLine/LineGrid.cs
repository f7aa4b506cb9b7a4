using Games.Kit.Dots;

namespace Games.ExtendLine;

/// <summary>Which of a line's points a picture shows: the short line, the extended one, or whichever is written last.</summary>
public enum LineView
{
    Board,
    RightPanel,
    WrongPanel,
}

/// <summary>Any of its points may be missing from the question.</summary>
public sealed record GridLine(Dot? Start = null, Dot? End = null, Dot? StartGoal = null, Dot? EndGoal = null);

/// <summary>
/// Straight lines on a square of dots. A cell lists the line ends on its dot, three letters each:
/// the line's name, 1 for its start or 2 for its end, and s for where that is now or g for where it goes.
/// </summary>
public sealed record LineGrid(int Side, IReadOnlyList<GridLine> Lines)
{
    private const int GroupLength = 3;

    /// <summary>The lines that have both ends, whichever way they run.</summary>
    public HashSet<(Dot From, Dot To)> Segments =>
        [
            .. from line in Lines
            where line is { Start: not null, End: not null }
            select Segment(line.Start!.Value, line.End!.Value),
        ];

    /// <exception cref="FormatException">The key holds no square grid.</exception>
    public static LineGrid Read(JsonMap question, string key, LineView view)
    {
        var rows = question.List(key).ConvertAll(row => row as List<object?> ?? []);
        if (rows.Count < 2 || rows.Exists(row => row.Count < rows.Count))
            throw new FormatException($"\"{key}\" must be a square of cells.");
        var lines = new OrderedDictionary<char, GridLine>();
        for (var y = 0; y < rows.Count; y++)
        for (var x = 0; x < rows.Count; x++)
            foreach (var group in $"{rows[y][x]}".Chunk(GroupLength).Where(group => group.Length == GroupLength))
                lines[group[0]] = Apply(lines.GetValueOrDefault(group[0], new()), group[1], group[2], new Dot(x, y), view);
        return new(rows.Count, [.. lines.Values]);
    }

    public static (Dot From, Dot To) Segment(Dot one, Dot other) => one.CompareTo(other) < 0 ? (one, other) : (other, one);

    /// <summary>Every dot of the grid on the straight line through two dots, in their direction.</summary>
    public static List<Dot> DotsAlong(Dot start, Dot end, int side)
    {
        var steps = Math.Max(1, (int)BigInteger.GreatestCommonDivisor(end.X - start.X, end.Y - start.Y));
        return
        [
            .. from i in Enumerable.Range(-side, 2 * side + 1)
            let dot = new Dot(start.X + i * (end.X - start.X) / steps, start.Y + i * (end.Y - start.Y) / steps)
            where dot.X >= 0 && dot.X < side && dot.Y >= 0 && dot.Y < side
            select dot,
        ];
    }

    public bool IsOnEdge(Dot dot) => dot.X == 0 || dot.Y == 0 || dot.X == Side - 1 || dot.Y == Side - 1;

    private static GridLine Apply(GridLine line, char end, char moment, Dot dot, LineView view) =>
        (end, moment, view) switch
        {
            ('1', 'g', LineView.Board) => line with { StartGoal = dot },
            ('2', 'g', LineView.Board) => line with { EndGoal = dot },
            (_, 's', LineView.RightPanel) => line,
            ('1', 's' or 'g', _) => line with { Start = dot },
            ('2', 's' or 'g', _) => line with { End = dot },
            _ => line,
        };
}

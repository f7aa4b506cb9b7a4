namespace Games.Kit.Dots;

public enum ConnectionStates
{
    /// <summary>Belongs to the figure and is not drawn yet.</summary>
    Answer,

    /// <summary>Belongs to the figure, is there from the start and cannot be changed.</summary>
    Prefilled,
    Empty,

    /// <summary>Drawn by the child, rightly or not.</summary>
    Filled,
}

/// <summary>
/// A figure that is to be completed with lines between neighbouring dots. It is solved when all its lines are there and no other.
/// A move draws one line or takes it away, whether by a tap or as a stretch of a longer stroke.
/// </summary>
/// <param name="lines">Every place where a line can be.</param>
/// <param name="figure">Its lines, each <see cref="ConnectionStates.Answer"/> or <see cref="ConnectionStates.Prefilled"/>.</param>
public sealed class TracingBoard(IReadOnlySet<DotLine> lines, IReadOnlyDictionary<DotLine, ConnectionStates> figure)
    : Board<DotLine>
{
    private HashSet<DotLine> drawn = [];

    public IReadOnlyDictionary<DotLine, ConnectionStates> Figure => figure;

    public IEnumerable<DotLine> Given => FigureLines(ConnectionStates.Prefilled);

    /// <summary>Lines of the figure that are still missing, and wrong ones that are drawn.</summary>
    public int RemainingLines => Moves().Count();

    public override bool IsSolved => RemainingLines == 0;

    public override string Key => string.Join(' ', drawn.Order());

    public ConnectionStates StateOf(DotLine line) =>
        drawn.Contains(line) ? ConnectionStates.Filled : figure.GetValueOrDefault(line, ConnectionStates.Empty);

    public override IEnumerable<DotLine> Moves() =>
        drawn
            .Where(line => !figure.ContainsKey(line))
            .Concat(FigureLines(ConnectionStates.Answer).Where(line => !drawn.Contains(line)));

    public override bool Apply(DotLine move) =>
        lines.Contains(move) && StateOf(move) != ConnectionStates.Prefilled && (drawn.Remove(move) || drawn.Add(move));

    public override TracingBoard Copy() => new(lines, figure) { drawn = [.. drawn] };

    /// <summary>Each remaining line takes one move, so there is nothing to search.</summary>
    public override IReadOnlyList<DotLine> Solve(int limit = 200_000) => [.. Moves().Order()];

    private IEnumerable<DotLine> FigureLines(ConnectionStates state) =>
        figure.Where(line => line.Value == state).Select(line => line.Key);
}

namespace Games.Piping;

/// <summary>
/// Panels with a piece of track each, numbered from 1 in reading order. A move is a tap that turns one.
/// The track must lead from the start's left side to the goal's right side.
/// </summary>
public sealed class PipingBoard : Board<int>
{
    private static readonly (string Tag, Angle Curve, Angle Straight)[] AngleTags =
    [
        ("0", Angle.curvLeftBottom, Angle.vertical),
        ("90", Angle.curvBottomRight, Angle.horizontal),
        ("180", Angle.curvRightTop, Angle.vertical),
        ("270", Angle.curvTopLeft, Angle.horizontal),
    ];

    private readonly bool[] locked;
    private Angle[] panelAngles;
    private bool isSolved;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public PipingBoard(JsonMap question)
    {
        var codes = CellCodes.ByCommas(question.Texts("pipe"));
        Grid = codes.Grid;
        var cells = Grid.Cells.Select(cell => codes[cell].Split('-')).ToList();
        panelAngles = [.. cells.Select(AngleOf)];
        locked = [.. cells.Select(tags => tags.Contains("l"))];
        StartPanelId = cells.FindLastIndex(tags => tags.Contains("s")) + 1;
        GoalPanelId = cells.FindLastIndex(tags => tags.Contains("g") && !tags.Contains("s")) + 1;
        if (StartPanelId == 0 || GoalPanelId == 0)
            throw new FormatException("The track needs a start and a goal.");
    }

    public CellGrid Grid { get; }
    public int StartPanelId { get; }
    public int GoalPanelId { get; }

    public IEnumerable<int> Ids => Enumerable.Range(1, Grid.Count);

    /// <summary>The track is looked at after a tap only, never as it was loaded.</summary>
    public override bool IsSolved => isSolved;

    public override string Key => string.Concat(panelAngles.Select(angle => (int)angle)) + isSolved;

    public Angle this[int id] => panelAngles[id - 1];

    public bool IsLocked(int id) => locked[id - 1];

    /// <returns>Null beyond the edge.</returns>
    public int? Neighbour(int id, Direction way) => Grid.Next(id - 1, way) + 1;

    /// <returns>The train's way as the pieces lie now, or null when it does not get home.</returns>
    public List<Passage>? Route()
    {
        var route = new List<Passage>();
        var heading = Direction.Right;
        for (int? at = StartPanelId; at is { } id && !route.Exists(passed => passed.Id == id); at = Neighbour(id, heading))
        {
            if (this[id].Leads(heading) is not { } onward)
                break;
            route.Add(new Passage(id, heading, onward));
            if (id == GoalPanelId)
                return onward == Direction.Right ? route : null;
            heading = onward;
        }
        return null;
    }

    public override IEnumerable<int> Moves() => Ids.Where(id => !IsLocked(id));

    public override bool Apply(int move)
    {
        if (isSolved || IsLocked(move))
            return false;
        panelAngles[move - 1] = this[move].Turned();
        isSolved = Route() is not null;
        return true;
    }

    public override PipingBoard Copy()
    {
        var copy = (PipingBoard)MemberwiseClone();
        copy.panelAngles = [.. panelAngles];
        return copy;
    }

    public override IReadOnlyList<int>? Solve(int limit = 200_000) =>
        // A track that is whole from the start needs a tap all the same; a few are enough, so the plain search will do.
        Route() is null
            ? new TrackPlanner(this, limit).Taps
            : base.Solve(limit);

    internal static Angle AngleOf(string[] tags)
    {
        var isCurve = tags.Contains("c");
        if (!isCurve && !tags.Contains("b"))
            throw new FormatException($"\"{string.Join('-', tags)}\" is no piece of track.");
        foreach (var (tag, curve, straight) in AngleTags)
        {
            if (tags.Contains(tag))
                return isCurve ? curve : straight;
        }
        Log.Warn("角度情報が正しくありません");
        return Angle.curvTopLeft;
    }
}

namespace Games.Piping;

/// <summary>A train enters its start panel from the left, and leaves its goal panel to the right.</summary>
public readonly record struct Journey(int StartPanelId, int GoalPanelId);

/// <summary>Panels with a piece of track each, numbered from 1 in reading order. A move is a tap that turns one.</summary>
public abstract class TrackBoard : Board<int>
{
    private static readonly (string Tag, Angle Curve, Angle Straight)[] AngleTags =
    [
        ("0", Angle.curvLeftBottom, Angle.vertical),
        ("90", Angle.curvBottomRight, Angle.horizontal),
        ("180", Angle.curvRightTop, Angle.vertical),
        ("270", Angle.curvTopLeft, Angle.horizontal),
    ];

    private readonly List<string[]> tags;
    private readonly bool[] locked;
    private Angle[] panelAngles;

    /// <param name="read">Makes a piece of a panel's tags, as <see cref="AngleOf"/> does.</param>
    /// <exception cref="FormatException">The question cannot be read.</exception>
    protected TrackBoard(JsonMap question, Func<string[], Angle> read)
    {
        var codes = CellCodes.ByCommas(question.Texts("pipe"));
        Grid = codes.Grid;
        tags = [.. Grid.Cells.Select(cell => codes[cell].Split('-'))];
        panelAngles = [.. tags.Select(read)];
        locked = [.. tags.Zip(panelAngles, (panel, angle) => panel.Contains("l") || angle.IsCross())];
    }

    public CellGrid Grid { get; }

    public IEnumerable<int> Ids => Enumerable.Range(1, Grid.Count);

    public override string Key => string.Concat(panelAngles.Select(angle => (int)angle));

    public Angle this[int id] => panelAngles[id - 1];

    public bool IsLocked(int id) => locked[id - 1];

    /// <summary>In how many ways it can be made to lie.</summary>
    public int Lies(int id) =>
        IsLocked(id) ? 1
        : this[id].IsCurve() ? 4
        : 2;

    /// <returns>Null beyond the edge.</returns>
    public int? Neighbour(int id, Direction way) => Grid.Next(id - 1, way) + 1;

    /// <returns>The train's way as the pieces lie now, or null when it does not get home.</returns>
    public List<Passage>? Route(Journey journey)
    {
        var route = new List<Passage>();
        var heading = Direction.Right;
        for (int? at = journey.StartPanelId; at is { } id; at = Neighbour(id, heading))
        {
            if (this[id].Leads(heading) is not { } onward || !MayEnter(route, id, heading))
                break;
            route.Add(new Passage(id, heading, onward));
            if (id == journey.GoalPanelId && onward == Direction.Right)
                return route;
            heading = onward;
        }
        return null;
    }

    /// <summary>A train comes to no panel twice, except to a double cross from another side.</summary>
    public bool MayEnter(List<Passage> route, int id, Direction heading) =>
        !route.Exists(passed =>
            passed.Id == id && (this[id] != Angle.crossTwice || passed.In.IsVertical() == heading.IsVertical())
        );

    public override IEnumerable<int> Moves() => Ids.Where(id => !IsLocked(id));

    public override bool Apply(int id)
    {
        if (IsLocked(id))
            return false;
        panelAngles[id - 1] = this[id].Turned();
        return true;
    }

    public override TrackBoard Copy()
    {
        var copy = (TrackBoard)MemberwiseClone();
        copy.panelAngles = [.. panelAngles];
        return copy;
    }

    /// <summary>For <see cref="MazeForm.Of"/> with the pointers "URDL": the panels. How the loose ones lie at first makes no new puzzle.</summary>
    public IEnumerable<(int X, int Y, string What)> Parts() =>
        Ids.Select(id =>
            MazeForm.On(
                Grid,
                id - 1,
                IsLocked(id) ? this[id].OpenSides()
                    : this[id].IsCurve() ? "c"
                    : "b"
            )
        );

    /// <summary>The same for a train's platform and its home, which lie beside the panels.</summary>
    public IEnumerable<(int X, int Y, string What)> Ends(Journey journey, string mark) =>
        [(-1, 2 * Grid.Row(journey.StartPanelId - 1), mark), (2 * Grid.Columns - 1, 2 * Grid.Row(journey.GoalPanelId - 1), mark)];

    /// <exception cref="FormatException">It is neither a curve nor a straight piece.</exception>
    protected static Angle AngleOf(string[] tags)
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

    /// <summary>The last panel whose tags fit.</summary>
    /// <exception cref="FormatException">There is none.</exception>
    protected int Last(string what, Predicate<string[]> fits) =>
        tags.FindLastIndex(fits) is var cell and >= 0 ? cell + 1 : throw new FormatException($"The track has no {what}.");
}
